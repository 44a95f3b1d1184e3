/*
 * Fills the lower part of the fix-equip page and handles its clicks, with one panel each for
 * coins, for items and for the next quality. BindElements has to come first, since everything else
 * reaches its widgets through the root stored there. The coin and quality panels hand their clicks
 * to callbacks from outside, while the item panel keeps the piece and acts itself. There the slots
 * hold what is chosen, their sum goes into the piece as added exp, and bar and price are read back
 * from the piece.
 */
#include "equipment/fix/FixEquipControlPanels.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipMainData.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "equipment/fix/FixEquipWidgets.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <fmt/format.h>

using engine::Label;
using engine::Sprite;
using FixEquipWidgets::ShowPrice;
using UIUtility::Find;

// --- for coins

void FixNormEquipControlPanel::BindElements(SceneObject& root, std::function<void()> upgrade,
                                            std::function<void()> upgradeToMax)
{
    Bind(root);
    UIUtility::SetClick(root, "Btn_Strengthen", std::move(upgrade));
    UIUtility::SetClick(root, "Btn_OneKey", std::move(upgradeToMax));
}

void FixNormEquipControlPanel::UpdateView(const FixEquipItemData& item) const
{
    RefreshCost(item);
    // MaxLevel is already the lower of the quality's cap and the main role's level. At level 30 of
    // 30 the prices and the button for all levels give way to the tip.
    const bool canRise = item.CurrentLevel() < item.MaxLevel();
    for (const char* part : {"Btn_OneKey", "OnkeyGold", "StrengthenGold"})
    {
        Find(*m_Root, part)->SetActive(canRise);
    }
    Find(*m_Root, "Tips")->SetActive(!canRise);
}

void FixNormEquipControlPanel::RefreshCost(const FixEquipItemData& item) const
{
    const int32_t plan = item.EquipCfg().levelCostPlanId;
    // Without a row for this level both prices stay as they were.
    if (const auto row = FixNormEquipCostData::GetLevelCostCfg(plan, item.CurrentLevel()))
    {
        // Their names say the opposite.
        ShowPrice(*Find<Label>(*m_Root, "OnkeyGold/number"), *Find<Sprite>(*m_Root, "OnkeyGold/icon"), row->costType,
                  row->costCount);
        // The sum up to the cap is shown in the currency of the current level's row, so a plan has
        // to keep one currency over all these levels.
        ShowPrice(*Find<Label>(*m_Root, "StrengthenGold/number"), *Find<Sprite>(*m_Root, "StrengthenGold/icon"),
                  row->costType,
                  FixNormEquipCostData::GetAmountCostByPlanId(plan, item.CurrentLevel(), item.MaxLevel()));
    }
}

// --- for items

void FixExpEquipControlPanel::BindElements(SceneObject& root)
{
    Bind(root);
    // The handlers hold this, so the panel must stay at its address for as long as the buttons can
    // be clicked.
    UIUtility::SetClick(root, "bottem/Btn_Strengthen", [this] { OnItemUpgradeClick(); });
    UIUtility::SetClick(root, "bottem/Btn_FastAdd", [this] { OnQuickAddClick(); });
}

void FixExpEquipControlPanel::AddSlots()
{
    constexpr size_t Consume_SLOT_SIZE = 4;
    // The list in the main data outlives the screen. Without this a second screen would add its
    // four slots to the four of the first, and the list would hold eight.
    FixEquipMainData::Instance().CleanCurConsumeItemList();
    while (m_ConsumeItemList.size() < Consume_SLOT_SIZE)
    {
        m_ConsumeItemList.emplace_back(ConsumeSimpleItem::Create(Find(*m_Root, "Grid")));
        // Registered once, so the shared list matches the screen only while a slot keeps the same
        // data object.
        FixEquipMainData::Instance().AddConsumeItemData(m_ConsumeItemList.back()->ItemData());
    }
    Find<engine::Grid>(*m_Root, "Grid")->LayOutNow();
}

// The slots are made at the first piece and reused for later ones. The piece is shared with the
// caller, so the added exp set here is seen there too.
void FixExpEquipControlPanel::UpdateView(const Item& item)
{
    m_ItemData = item;
    if (m_ConsumeItemList.empty())
    {
        AddSlots();
    }
    CleanAddedConsumItems();
    ShowExp();
}

void FixExpEquipControlPanel::CleanAddedConsumItems()
{
    m_ItemData->CleanAddExp();
    int32_t index = 0;
    for (const auto& slot : m_ConsumeItemList)
    {
        slot->InitView(index++, m_ItemData->ConsumeItemType());
    }
}

// Sums up from zero instead of adding a difference, so it may run after any change and any number
// of times. A slot's Exp is added once, not times its Count, so it has to be the slot's total: 100
// and 50 in two slots give 150.
void FixExpEquipControlPanel::RefreshPanelView()
{
    m_ItemData->CleanAddExp();
    for (const auto& slot : m_ConsumeItemList)
    {
        m_ItemData->PlusExp(slot->ItemData()->Exp);
    }
    ShowExp();
}

// Only the exp being added is paid for, not what the piece already holds: 150 added at 2 per exp
// costs 300.
int64_t FixExpEquipControlPanel::Cost() const
{
    return m_ItemData->AddExp() * m_ItemData->EquipCfg().costPerExp;
}

void FixExpEquipControlPanel::ShowExp() const
{
    const int64_t now = m_ItemData->Exp();
    const int32_t needed =
        FixExpEquipCostData::GetLvExpByPlanId(m_ItemData->EquipCfg().levelCostPlanId, m_ItemData->CurrentLevel());
    // Exp includes what is chosen, so it can exceed the level's need: 150 of 100 fills the bar to
    // 1 while the text still reads 150/100. A need of 0 shows a full bar and avoids the division.
    Find<engine::ProgressBar>(*m_Root, "Exp_icon/pro")
        ->SetValue(needed > 0 ? std::min(static_cast<float>(now) / static_cast<float>(needed), 1.0f) : 1);
    Find<Label>(*m_Root, "Exp_icon/exp")->SetText(fmt::format("{}/{}", now, needed));
    ShowPrice(*Find<Label>(*m_Root, "bottem/SpeedGold/number"), FixEquipCostType::COIN, Cost());
}

// Empty slots are left out, and with nothing chosen a toast is all that happens. The slots are not
// emptied here; the next UpdateView does that.
void FixExpEquipControlPanel::OnItemUpgradeClick() const
{
    std::vector<FixEquipMainLogic::SelectItem> eaten;
    for (const auto& slot : m_ConsumeItemList)
    {
        if (slot->ItemData()->Count > 0)
        {
            eaten.push_back({slot->ItemData()->ItemId, slot->ItemData()->Count});
        }
    }
    if (eaten.empty())
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("FIXEQUIP_LEVELUP_ITEMLACK"));
    }
    else if (FixEquipMainLogic::CheckExpItemCanUpdate(*m_ItemData, Cost()))
    {
        FixEquipMainLogic::SendExpUpgrade(m_ItemData, eaten);
    }
}

void FixExpEquipControlPanel::OnQuickAddClick()
{
    const FixEquipItemData& item = *m_ItemData;
    if (item.IsReachMaxLv())
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("FIXEQUIP_QUICKADD_LEVELCAP"));
        return;
    }
    // Must come before Exp is read, because Exp includes the chosen items and the slots are filled
    // from scratch below. With 500 to the cap, 100 held and 150 chosen, 400 are missing; without
    // this it would be 250.
    CleanAddedConsumItems();
    const int64_t missing =
        FixExpEquipCostData::GetLvExpToMax(item.EquipCfg().levelCostPlanId, item.CurrentLevel(), item.MaxLevel()) -
        item.Exp();
    // What has been full since its cap was lower rises with its next meal.
    const int64_t needed = std::max<int64_t>(missing, 1);
    const auto chosen = FixEquipMainLogic::GetConsumeItemListForExp(needed, item.ConsumeItemType());
    if (chosen.empty())
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("FIXEQUIP_QUICKADD_ITEMLACK"));
    }
    // Fewer stacks than slots leave the rest empty, more than the slots can hold are dropped, and
    // an empty choice skips the loop.
    for (size_t i = 0; i < std::min(chosen.size(), m_ConsumeItemList.size()); ++i)
    {
        m_ConsumeItemList[i]->UpdateView(chosen[i].modelId, chosen[i].count);
    }
    // Bar and price follow the new contents only through this sum.
    RefreshPanelView();
}

// --- to the next quality

void FixAdvanceControlPanel::BindElements(SceneObject& root, std::function<void()> advance)
{
    Bind(root);
    UIUtility::SetClick(root, "Btn_SpeciaAdvanced", std::move(advance));
}

// The costs come from the row of the current quality. Without such a row the former ones stay.
void FixAdvanceControlPanel::UpdateView(const FixEquipItemData& item)
{
    if (const auto row = item.QualityCfg())
    {
        m_costs.Update(*Find<engine::Grid>(*m_Root, "Grid"), row->itemsNeedStr);
        ShowPrice(*Find<Label>(*m_Root, "SpeedGold/number"), *Find<Sprite>(*m_Root, "SpeedGold/icon"), row->costType,
                  row->costCount);
    }
}

void FixAdvanceControlPanel::SetUpgradeButtonRedPointState(bool isShown) const
{
    Find(*m_Root, "Btn_SpeciaAdvanced/HotPoint")->SetActive(isShown);
}
