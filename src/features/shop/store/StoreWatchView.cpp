/*
 * Lists the rewards of the awakening draw in a popup with two tabs. Opening it hides a tab that
 * would be empty, selects the goods and fills the list. A click on the other tab fills it again
 * through BindingData, which takes the rows from StoreWatchLogic and has ShowDrawReward draw them.
 */
#include "shop/store/StoreWatchView.h"

#include "core/ErrorBox.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "items/widgets/PartItemIcon.h"
#include "shop/store/StoreWatchLogic.h"
#include "shop/store/StoreWidgets.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/store/WakenLotteryTables.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"

COMPONENT_TYPE(StoreWatchView) {}

namespace
{

constexpr const char* RewardCell = "Assets/Prefab/UI/MainCity/Store/Part_StoreWatch.prefab";

void ShowDrawReward(const StoreHelper::Reward& reward, engine::Sprite& cell)
{
    const auto item = ItemCfgHelper::GetConfig(reward->rewardItemId);
    if (!item)
    {
        // The cell keeps what it showed before, and the remaining rewards are still drawn.
        GameUtil::ShowError("item配置表错误：没有id为" + std::to_string(reward->rewardItemId) +
                            Text(TextKey::AmongGoods));
        return;
    }
    StoreWidgets::IconOf(*cell.Owner(), true).SetData(item->id, reward->count);
    UIUtility::Find<engine::Label>(*cell.Owner(), "Name")->SetText(StoreWidgets::NameOf(*item));
}

} // namespace

void StoreWatchView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
    for (const bool pieces : {false, true})
    {
        OnClick(pieces ? "offset/Btn_Fixequip" : "offset/Btn_Goods",
                [this, pieces]
                {
                    // A click on the tab already shown does nothing, so the list keeps its scroll
                    // position, which BindingData would reset.
                    if (pieces != m_arePieces)
                    {
                        BindingData(pieces);
                    }
                });
    }
}

void StoreWatchView::OnShowView()
{
    Find("offset/Btn_Goods")->SetActive(!StoreWatchLogic::FilterRewardType(false).empty());
    Find("offset/Btn_Fixequip")->SetActive(!StoreWatchLogic::FilterRewardType(true).empty());
    // The toggle may still stand on the pieces from the last time, so it is set back to match the
    // list filled next.
    Find<engine::Toggle>("offset/Btn_Goods")->SetValue(true);
    BindingData(false);
}

void StoreWatchView::BindingData(bool pieces)
{
    m_arePieces = pieces;
    UITableExtension::UpdateContainer<Sprite>(
        Find<Grid>("offset/Scroll View/Grid"), StoreWatchLogic::FilterRewardType(pieces),
        UIPoolManager::Instance().GetUITemplate(RewardCell, Id), ShowDrawReward, true);
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
