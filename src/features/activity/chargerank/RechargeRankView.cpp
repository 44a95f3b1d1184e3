/*
 * Shows the ranking by charged gold inside the activity window. Refresh sends a request, and
 * nothing is drawn until the reply is stored; then the head, the first place's rewards, the
 * player's own place and the list are filled from it. The list asks back through CountOfRows and
 * CellForRow, which read the stored reply.
 */
#include "activity/chargerank/RechargeRankView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/chargerank/PartRankItem.h"
#include "activity/chargerank/RechargerankRewardLogic.h"
#include "items/rewards/RewardCells.h"
#include "protocol/activityChargeRank/activityChargeRank.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "vip/VipLogic.h"

#include <algorithm>

using UIUtility::Find;

namespace
{

constexpr const char* Places = "offset/BottemPanel/ListView";

} // namespace

RechargeRankView::RechargeRankView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::RechargeRankTemplatePath)
{
}

void RechargeRankView::OnBind()
{
    // From here on the list gets its rows from this view, also before a reply has come.
    Find<ListView>(Content(), Places)->Init(*this);
    UIUtility::SetClick(Content(), "offset/TopPanel/btnRule", RechargerankRewardLogic::ShowView);
    UIUtility::SetClick(Content(), "offset/TopPanel/btnRecharge", [] { VipLogic::ShowView(eTabVip::Recharge); });
}

void RechargeRankView::Refresh()
{
    // The weak pointer expires when the task is over, so it tells whether a request is still under
    // way. Without this check, records that arrive with a reply would start the next request, and
    // so on without end.
    if (!m_request.expired())
    {
        return; // the records that come with the reply end up here too
    }
    constexpr int32_t LastPlace = 100;
    m_request = NetMsg_RechargeRank::RequestRechargeRank(
        [this, content = engine::Ref(&Content())](const NetMsg_RechargeRank::Reply& ranking)
        {
            // The reply may come after the window is gone. The reference to the content tells so,
            // and it must be tested before anything of this view is touched.
            if (content) // which lives as long as this view
            {
                // Stored first, because the own place and the list rows are read from it.
                m_ranking = ranking;
                ShowRanking();
            }
        },
        activityChargeRank::ChargeRank, 1, LastPlace);
}

void RechargeRankView::ShowRanking() const
{
    const auto row = baseItem->Cfg();
    if (!row)
    {
        return; // the server has taken it from the table
    }
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));
    ShowTopRewards();
    ShowOwnPlace();
    Find<ListView>(Content(), Places)->Refresh(true);
}

void RechargeRankView::ShowTopRewards() const
{
    constexpr float Scale = 0.8f;
    // Place 1 lies in the first tier, which begins with 0. With no such tier the table of rewards
    // stays as it is.
    if (const auto first = ActivityChargeRankSubCfgHelper::Instance().GetRankSubCfg(1))
    {
        RewardCells::Show(*Find(Content(), "offset/TopPanel/Table"), first->row->Rewards(), ViewID::ActivityMain,
                          Scale);
    }
}

void RechargeRankView::ShowOwnPlace() const
{
    UIUtility::SetText(Content(), "offset/TopPanel/Recharged/HasRecharge", std::to_string(baseItem->finishCount));
    // The server's number counts from 1; 0 or less is shown as not ranked.
    const int32_t place = m_ranking->selfrank();
    UIUtility::SetText(Content(), "offset/TopPanel/MyRank/Rank",
                       place > 0 ? std::to_string(place) : Text(TextKey::NotRanked));
}

uint32_t RechargeRankView::CountOfRows(ListView&)
{
    constexpr int32_t Fewest = 3; // places that are still free
    // Two players give three rows, the third one free; five players give five. Before the first
    // reply there are none, which keeps CellForRow from using an empty ranking.
    return m_ranking ? static_cast<uint32_t>(std::max(m_ranking->items_size(), Fewest)) : 0;
}

std::shared_ptr<Cell> RechargeRankView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell("PartRankItem",
                             [] {
                                 return UIPoolManager::Instance().GetUITemplate(
                                     ActivityUtil::RechargeRankItemTemplatePath, ViewID::ActivityMain);
                             });
    if (cell)
    {
        // Rows count from 0 and places from 1: with two players, row 1 is the second player at
        // place 2, and row 2 is free at place 3.
        const bool isTaken = row < m_ranking->items_size();
        cell->Content()->GetOrAdd<PartRankItem>()->SetData(isTaken ? &m_ranking->items(row) : nullptr, row + 1);
    }
    return cell;
}
