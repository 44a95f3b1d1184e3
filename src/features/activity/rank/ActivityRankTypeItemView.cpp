/*
 * Shows a contest's page: its head with the countdown, a row for each group of places, and the
 * player's own standing. Refresh draws what the tables give at once and asks UserRankInfoMgr for
 * the standing, which UpdateRankInfo writes when the answer comes. Which ranking is shown and
 * opened depends on the contest's subRankType.
 */
#include "activity/rank/ActivityRankTypeItemView.h"

#include "activity/centre/ActivityHead.h"
#include "activity/rank/UserRankInfoMgr.h"
#include "engine/ui/ScrollView.h"
#include "hero/FightPowerHelper.h"
#include "hero/HeroMgr.h"
#include "navigation/GotoUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/RankService/RankService.pb.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>

using UIUtility::Find;
using UIUtility::SetText;

namespace
{

int32_t OwnPlace(ActivityRankTypeSubType ranking)
{
    // The manager starts with an empty message, so this can be read before the first answer. The
    // places are then 0.
    const RankService::BaseRankInfo& places = *UserRankInfoMgr::Instance().rankInfo;
    return ranking == ActivityRankTypeSubType::POWER   ? places.team()
           : ranking == ActivityRankTypeSubType::ARENA ? places.jobcurrent()
                                                       : 0;
}

void OpenRanking(ActivityRankTypeSubType ranking)
{
    // The power ranking is open to whoever asks. The other one goes by career, so a player without
    // one gets a hint instead of the screen.
    if (ranking == ActivityRankTypeSubType::POWER)
    {
        GotoUtil::GoToView(GoToType::TO_POWER_RANK);
    }
    else if (GameData::MainRole()->Career() != eCareerType::None)
    {
        GotoUtil::GoToView(GoToType::TO_ARENA_RANK);
    }
    else
    {
        UIMsgTips::Show(TextKey::ChooseCareerForRanking);
    }
}

} // namespace

ActivityRankTypeItemView::ActivityRankTypeItemView()
    : ActivityItemView(ActivityUtil::commonTitleTemplatePath, ActivityUtil::rankTypeContainerTemplatePath)
{
}

void ActivityRankTypeItemView::HideAllSubItem()
{
    // The rows are hidden before the base class hides the rest of the page.
    m_places.Hide();
    ActivityItemView::HideAllSubItem();
}

void ActivityRankTypeItemView::OnBind()
{
    UIUtility::SetClick(Content(), "offset/Btn_Rank",
                        [this]
                        {
                            if (const auto row = baseItem->Cfg()) // the server may have taken it from the table
                            {
                                OpenRanking(row->subRankType);
                            }
                        });
}

void ActivityRankTypeItemView::Refresh()
{
    const auto row = baseItem->Cfg();
    ActivityHead::Show(Title(), *row);
    ActivityHead::CountDown(Title(), baseItem->cfgId, row->version, ActivityUtil::PeriodOf(*row));

    auto places = baseItem->GetSubCfgs();
    // The tables' order isn't relied on: the rows are shown by rising id, and those with equal ids
    // stay as they came.
    std::ranges::stable_sort(places, {}, &ActivityRankTypeSubCfg::id);
    // The contest's id goes along with each row, because the server may have set other rewards for
    // this contest.
    m_places.Show(*Find(Content(), "offset/Scroll View/Grid"), places,
                  [this](ActivityRankReward& shown, const auto& tier) { shown.UpdateData(baseItem->cfgId, *tier); });
    Find<engine::ScrollView>(Content(), "offset/Scroll View")->ResetPosition();

    // The answer can come when the page's content is already destroyed. The ref tells this, and
    // without the check the labels would be written through a dead object.
    UserRankInfoMgr::Instance().RequestUserRankInfo(
        [this, content = engine::Ref(&Content())]
        {
            if (content)
            {
                UpdateRankInfo();
            }
        });
}

void ActivityRankTypeItemView::UpdateRankInfo() const
{
    // Looked up again, since the row may have gone from the table between the request and its
    // answer.
    const auto row = baseItem->Cfg();
    if (!row)
    {
        return;
    }
    const auto ranking = row->subRankType;
    Find(Content(), "offset/Fighting")->SetActive(ranking == ActivityRankTypeSubType::POWER);
    Find(Content(), "offset/CareerInfo")->SetActive(ranking == ActivityRankTypeSubType::ARENA);
    // Both texts are written whatever the ranking is; the two lines above decide which of them is
    // seen.
    SetText(Content(), "offset/Fighting/Label", std::to_string(FightPowerHelper::GetNormalCopyFiveRoleFightPower()));
    SetText(Content(), "offset/CareerInfo/Label", HeroMgr::GetJobName(GameData::MainRole()->Career()));
    const int32_t place = OwnPlace(ranking);
    // Places count from 1, so 0 means none: 7 is shown as "7", 0 as the text for not ranked.
    SetText(Content(), "offset/Rank/MyRank", place >= 1 ? std::to_string(place) : Text(TextKey::NotRanked));
}
