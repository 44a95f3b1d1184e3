#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/SceneObject.h"
#include "equipment/fix/FixEquipItemData.h"

#include <memory>
#include <string>

class UpgradeEffect;

/// The card that tells what a fix-equip is and adds. After a rise it counts up, level by level.
class FixEquipDescribe
{
public:
    using Item = std::shared_ptr<const FixEquipItemData>;

    ~FixEquipDescribe() { m_CancelEffect(); }

    void BindElements(engine::SceneObject& root);
    void UpdateView(const Item& item);
    /// The piece is about to rise: the next look at it shows how.
    void MarkCurrentParam();
    /// Shows the end at once.
    void StopUpdateEffect();

    void Show() const;
    void Hide();

private:
    using PropertyList = FixEquipItemData::PropertyList;

    void ShowLevel(int32_t level) const;
    void ShowProperties(const PropertyList& list) const;
    void PlayQuickToUpdateEffect(int32_t gained);
    void RepeatToUpgrade();

    engine::Ref<engine::SceneObject> m_Root;
    engine::Ref<UpgradeEffect> m_UpgradeEffect;
    Item m_ItemData;

    std::string m_MarkedId; // of the piece that rises; empty for none
    int32_t m_LastUpdateLv = 0;
    PropertyList m_LastUpdateProperty; // without what its level adds
    RemovalAction m_CancelEffect;
};
