/*
 * Draws the reward window, a column of tabs beside a scrolled list of the chosen page's rewards. A
 * refresh takes the rows from GCompRewardLogic, fills one item per reward, rewinds the list and
 * then marks the tabs. A click on a tab goes back to GCompRewardLogic, which stores the type and
 * calls the refresh again if the page is a different one.
 */
#include "guild/competition/GCompRewardView.h"

#include "activity/ActivityUtil.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "guild/competition/GCompRewardLogic.h"
#include "guild/competition/GCompTables.h"
#include "items/rewards/RewardCells.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

#include <algorithm>

COMPONENT_TYPE(GCompRewardView) {}
COMPONENT_TYPE(GCompRewardItem) {}

void GCompRewardView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void GCompRewardView::UpdateView() const
{
    UITableExtension::UpdateContainer<GCompRewardItem>(
        Find<Grid>("offset/Scroll View/Grid"), GCompRewardLogic::Instance().ViewData().GetRewardItem(),
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_GCRewardItem, Id),
        [](const auto& reward, const GCompRewardItem& row) { row.UpdateView(*reward); }, true);
    // Comes after the rows are filled, so that a page scrolled far down doesn't leave the next one
    // starting in its middle.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
    UpdateTabs();
}

void GCompRewardView::UpdateTabs() const
{
    UITableExtension::UpdateContainer<Toggle>(
        Find<Table>("offset/LeftButtonList"), GCompRewardViewData::GetRewardTypeList(),
        UIPoolManager::Instance().GetUITemplate(GCompTemplate::Part_RewardLeft, Id),
        [](GCompRewardType type, Toggle& tab)
        {
            UIUtility::SetText(*tab.Owner(), "Label", GCompUtil::GetTitleByRewardType(type));
            UIUtility::SetClick(*tab.Owner(), {}, [type] { GCompRewardLogic::Instance().OnToggleChange(type); });
            // The mark follows the stored type and not the click, so it is also right when the
            // window is opened on a certain page.
            tab.SetValue(type == GCompRewardLogic::Instance().ViewData().rewardType);
        },
        true);
}

void GCompRewardItem::UpdateView(const IGCompRewardItem& reward) const
{
    constexpr float IconScale = 0.8f;

    std::vector<TagItemInfo> items;
    std::ranges::transform(reward.RewardList(), std::back_inserter(items),
                           [](const ActivityCfgGoods& goods)
                           { return TagItemInfo{.itemID = goods.goodsId, .itemNum = goods.goodsCount}; });
    RewardCells::Show(*UIUtility::Find(*Owner(), "Table"), items, GCompRewardView::Id, IconScale);

    // Rank rewards have no description; their label is hidden instead of standing there empty.
    const std::string whom = reward.Desc().value_or("");
    UIUtility::SetText(*Owner(), "Desc", whom);
    UIUtility::Find(*Owner(), "Desc")->SetActive(!whom.empty());
    ShowRanks(reward);
}

// An icon takes the place of the numbers. Without one, "4-10" gives 4 and 10 and shows RankTable
// with both, while "5" gives 5 and 5 and shows RankSingle.
void GCompRewardItem::ShowRanks(const IGCompRewardItem& reward) const
{
    constexpr int32_t LastWithMark = 3;

    const std::string mark = reward.IconName();
    UIUtility::Find<engine::Sprite>(*Owner(), "RankSign")->SetSpriteName(mark);
    UIUtility::Find(*Owner(), "RankSign")->SetActive(!mark.empty());

    const RankFromTo ranks = mark.empty() ? reward.Ranking().value_or(RankFromTo()) : RankFromTo();
    const bool isRange = ranks.from != ranks.to;
    UIUtility::SetText(*Owner(), "RankSingle", std::to_string(ranks.from));
    // A single rank from 1 to 3 is not written out as a number; 4 is the first that is.
    UIUtility::Find(*Owner(), "RankSingle")->SetActive(!isRange && ranks.from > LastWithMark);
    UIUtility::SetText(*Owner(), "RankTable/RankLabel", std::to_string(ranks.from));
    UIUtility::SetText(*Owner(), "RankTable/RankLabel2", std::to_string(ranks.to));
    UIUtility::Find(*Owner(), "RankTable")->SetActive(isRange);
    // Laid out last, since the new texts can change the width of both labels.
    UIUtility::Find<engine::Table>(*Owner(), "RankTable")->LayOutNow();
}
