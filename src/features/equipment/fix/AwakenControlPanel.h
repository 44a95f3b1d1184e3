#pragma once

#include "equipment/fix/ConsumeSimpleItem.h"
#include "equipment/fix/FixEquipDescribe.h"

#include <functional>
#include <string>

/// The page for stars: what the next one costs and brings.
class AwakenControlPanel
{
public:
    using Item = FixEquipDescribe::Item;

    void BindElements(engine::SceneObject& root, std::function<void()> awaken, std::function<void()> giveUpStar);
    void UpdateView(const Item& item);
    void SetRedPointState(bool isShown) const;

private:
    void ShowSide(const char* side, const FixEquipItemData& item, int32_t star) const;
    void ShowDescription(const FixEquipItemData& item) const;

    engine::Ref<engine::SceneObject> m_Root;
    FixEquipDescribe m_AwakenDesc; // with all stars
    FixEquipCosts m_costs{2, "AwakenItem_"};
};
