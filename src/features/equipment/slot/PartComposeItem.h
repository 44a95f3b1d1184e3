#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <functional>

/// An item among the recipes: a step of the way there, or a material with what the bag has of it.
class PartComposeItem : public engine::Component
{
    COMPONENT(PartComposeItem, engine::Component)

public:
    static constexpr const char* PathIcon =
        "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Compose/Part_PathItem.prefab";
    static constexpr const char* MateIcon =
        "Assets/Prefab/UI/MainCity/RoleInfo/Role/Equip/Compose/Part_MateItem.prefab";

    /// None when the template is missing.
    static PartComposeItem* Create(engine::SceneObject* parent, const char* path);

    void SetPathItemData(int32_t item, bool isSelected);
    void SetMateData(int32_t item, int32_t needed);
    /// It goes into what is being made.
    void ShowComposeEffect() const;

    std::function<void(int32_t item)> OnClick;

    void OnWake() override;

private:
    void SetIcon(int32_t item);

    int32_t id = 0;
};
