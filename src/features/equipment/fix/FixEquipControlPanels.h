#pragma once

#include "engine/scene/SceneObject.h"
#include "equipment/fix/ConsumeSimpleItem.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

class FixEquipItemData;

// What can be done with the selected fix-equip, in the lower part of its page: one of these is there at a time.

class FixEquipControlPanel
{
public:
    void Show() const { m_Root->SetActive(true); }
    void Hide() const { m_Root->SetActive(false); }
    bool IsShow() const { return m_Root->IsActive(); }

protected:
    using SceneObject = engine::SceneObject;
    using Item = std::shared_ptr<FixEquipItemData>;

    void Bind(SceneObject& root)
    {
        m_Root = &root;
        Hide(); // until there is a piece for it
    }

    engine::Ref<SceneObject> m_Root;
};

/// Raises it for coins, by one level or as far as it goes.
class FixNormEquipControlPanel : public FixEquipControlPanel
{
public:
    void BindElements(SceneObject& root, std::function<void()> upgrade, std::function<void()> upgradeToMax);
    void UpdateView(const FixEquipItemData& item) const;
    void RefreshCost(const FixEquipItemData& item) const;
};

/// Feeds it with items.
class FixExpEquipControlPanel : public FixEquipControlPanel
{
public:
    void BindElements(SceneObject& root);
    /// With empty slots.
    void UpdateView(const Item& item);
    /// After a change of what the slots hold.
    void RefreshPanelView();

private:
    void AddSlots();
    void CleanAddedConsumItems();
    void ShowExp() const;
    int64_t Cost() const;
    void OnItemUpgradeClick() const;
    void OnQuickAddClick();

    Item m_ItemData;
    std::vector<engine::Ref<ConsumeSimpleItem>> m_ConsumeItemList;
};

/// Takes it to its next quality.
class FixAdvanceControlPanel : public FixEquipControlPanel
{
public:
    void BindElements(SceneObject& root, std::function<void()> advance);
    void UpdateView(const FixEquipItemData& item);
    void SetUpgradeButtonRedPointState(bool isShown) const;

private:
    FixEquipCosts m_costs{4, {}};
};
