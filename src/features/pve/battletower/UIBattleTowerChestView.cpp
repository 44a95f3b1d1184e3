/*
 * Builds one cell per row of the chest table and shows on each how many keys the player holds for
 * it. The cells are made once, in binding; later data changes only the counts and the tip. A press
 * on a chest goes through UseKeys, which works out the number of keys and fires OnUseLuck for its
 * subscribers.
 */
#include "pve/battletower/UIBattleTowerChestView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"

#include <algorithm>

using BattleTowerServer::EKeyType;
using CONFIG_battleTower::BattleTowerChestCfg;

COMPONENT_TYPE(BattleTowerChestItem) {}

void BattleTowerChestItem::UpdateItem(const BattleTowerChestCfg& chest)
{
    engine::SceneObject& cell = *Owner();
    UIUtility::Find<engine::Sprite>(cell, "BaoXiangMing")->SetSpriteName(chest.NameIcon);
    GameUtil::LoadPic(UIUtility::Find(cell, "YaoShi"), chest.Quality);
    UIUtility::Find<engine::Sprite>(cell, "BaoXiang/Background")->SetSpriteName(chest.Icon);
    // SetCount looks up the keys by this type, so a cell must be filled before it is counted.
    type = chest.chestType;
}

void BattleTowerChestItem::SetCount(IBattleTowerData& data)
{
    UIUtility::SetText(*Owner(), "Label", std::to_string(data.LuckKeyNumber(type)));
}

COMPONENT_TYPE(UIBattleTowerChestView) {}

void UIBattleTowerChestView::OnBindViewElements()
{
    SceneObject* const list = Find("ScrollView/Tabel");
    for (const auto& row : BattleTowerChestCfg::Values())
    {
        SceneObject* const cell = UIUtility::AddChildToTarget(
            list,
            UIPoolManager::Instance().GetUITemplate("Assets/Prefab/UI/MainCity/BattleTower/PART_BT_Chest.prefab", Id));
        cell->SetName("Chest_" + std::to_string(row->Id));
        auto* const chest = cell->GetOrAdd<BattleTowerChestItem>();
        chest->UpdateItem(*row);
        // The handler gets its own copy of the type, so UpdateItem has to come first; before it
        // the type is still zero.
        UIUtility::SetClick(*cell, "BaoXiang", [this, type = chest->type] { UseKeys(type); });
        m_chests.emplace_back(chest);
    }
    list->Get<Grid>()->LayOutNow();
}

void UIBattleTowerChestView::InitReactiveEvents()
{
    OntipBtnClick = Clicks("TipBtn");
    OnbackBtnClick = OnClose = Clicks("FanHui");
    OnUseLuck = {};
}

void UIBattleTowerChestView::UpdateDataAndUI(const BattleTowerDataMgr::Data& data)
{
    for (const Ref<BattleTowerChestItem>& chest : m_chests)
    {
        chest->SetCount(*data);
    }
    // Without a tip the label keeps the text it had.
    if (const auto tip = data->BoxTipCfg())
    {
        Find<Label>("BoxTip")->SetText(*tip);
    }
}

void UIBattleTowerChestView::UseKeys(EKeyType type) const
{
    if (const BattleTowerDataMgr::Data data = DataSample())
    {
        // The smaller of the limit and the stock: with a limit of 10, 3 keys give 3 and 25 keys
        // give 10. Without keys the event still fires, with 0.
        OnUseLuck.Fire({type, std::min(data->MaxUseKey(), data->LuckKeyNumber(type))});
    }
}
