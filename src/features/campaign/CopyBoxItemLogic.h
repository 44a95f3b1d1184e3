#pragma once

#include "engine/scene/SceneObject.h"

#include <memory>

struct CopyCfg;

/// The chest of a level, on its chapter's map. A tap opens CopyBoxLogic's pop-up.
class CopyBoxItemLogic
{
public:
    using Level = std::shared_ptr<const CopyCfg>;
    static constexpr const char* m_TemplatePath = "Assets/Prefab/UI/MainCity/CopyChapterReward/ChestParent.prefab";

    void InitView();
    /// Whoever shows the chest puts it where the map's levels are. None without a template.
    engine::SceneObject* GetBoxItem() const;
    void SetActive(bool isActive);
    /// It is this level's from now on.
    void Update(const Level& level);
    /// Shows the same chest as it is now.
    void UpdateInternal();
    /// Whether it can be seen.
    bool IsActive() const;

    /// Paints any chest made of this template: one that can be taken jumps.
    static void ShowChest(engine::SceneObject& chest, bool canTake, bool isTaken);

private:
    engine::Ref<engine::SceneObject> boxItem;
    Level copyData;
};
