/*
 * Fetches the audition's ranking and keeps it for the screen. ShowView asks the server,
 * PushServerDataIntoViewData copies the reply into m_viewData, and only then is the window opened,
 * so it finds its data ready. ShowLastSessionData leads to the bracket of the season before if its
 * matches are known.
 */
#include "guild/competition/GCompAuditionLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompAuditionView.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompTables.h"
#include "guild/competition/GCompUtil.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace
{

GCompGroupInfo AsGroupInfo(const groupCompetition::SelectionGroupData& guild)
{
    GCompGroupInfo info;
    info.groupName = guild.name();
    info.gCompPower = static_cast<int64_t>(guild.fighting());
    info.upNum = static_cast<int32_t>(guild.upnum());
    info.rank = static_cast<int32_t>(guild.ranking());
    return info;
}

} // namespace

int32_t GCompAuditionViewData::AuditionEndCd() const
{
    // With 90,500 ms left this gives 90; a time already past is raised to 0 first.
    const int64_t left = auditionEnd - TimeUtil::GetServerTime();
    return static_cast<int32_t>(std::max<int64_t>(left, 0) / TimeUtil::ONE_SECOND_MILLIS);
}

LocalTime GCompAuditionViewData::AuditionEndDate() const
{
    return TimeUtil::GetDateByStamp(auditionEnd);
}

bool GCompAuditionViewData::IsFirstSession()
{
    return GCompHolderVisitor::GetBaseInfoSyn()->session < 2;
}

int32_t GCompAuditionViewData::UpdateFrequency()
{
    // The table's value is divided by 60 and a remainder is dropped: 300 becomes 5, 90 becomes 1.
    // Without a row it is 0.
    const auto times = GCompTimeCfgHelper::Instance().GetTimeCfg();
    return times ? times->auditionFlush / 60 : 0;
}

void GCompAuditionLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompAuditionLogic", "ShowView");
    if (!OpenLevelLimitHelper::CheckOpenIsTips(eOpenLevelType::GROUP_COMPETITION, true))
    {
        return;
    }
    groupCompetition::CommonGetDataReqMsg request;
    request.set_reqtype(groupCompetition::GetSelectionData);
    const auto receive = [](const groupCompetition::CommonGetDataRspMsg& reply)
    {
        // A reply without a ranking brings a tip to show instead, and the window isn't opened.
        if (!reply.has_selectiondata())
        {
            UIMsgTips::Show(reply.tipmsg());
            return;
        }
        Instance().PushServerDataIntoViewData(reply.selectiondata());
        UIManager::Instance().ShowView<GCompAuditionView>();
    };
    NetMsg_GroupCompetition::GetData(request, receive, NetMsg_GroupCompetition::TellServerError);
}

void GCompAuditionLogic::PushServerDataIntoViewData(const groupCompetition::SelectionRspData& ranking)
{
    // The list gets its length first, since transform writes into elements that must already
    // exist.
    m_viewData.rankGroupList.assign(ranking.rankings_size(), {});
    std::ranges::transform(ranking.rankings(), m_viewData.rankGroupList.begin(), AsGroupInfo);
    // Without it the former values stay.
    if (ranking.has_owngroupdata())
    {
        m_viewData.myGroupInfo = AsGroupInfo(ranking.owngroupdata());
    }
    m_viewData.auditionEnd = static_cast<int64_t>(ranking.selectionendtime());
}

void GCompAuditionLogic::ShowLastSessionData()
{
    const auto last = GCompAuditionHolder::Instance().GetAuditionSyn();
    // A missing record and one without matches both lead to the tip.
    if (last && !last->lastMatches.empty())
    {
        GCompMainLogic::ShowLastSessionView();
    }
    else
    {
        UIMsgTips::Show(TextKey::NoLastSeason);
    }
}
