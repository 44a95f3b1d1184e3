/*
 * Stores season records as they arrive and picks the player's own match out of the bracket. The
 * two Syn methods here apply the record before they raise their event, so listeners that read the
 * holder see the new state. GCompHolderVisitor forwards to the singletons, and it alone puts a
 * placeholder where the season is missing.
 */
#include "guild/competition/GCompHolders.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "playerdata/GameData.h"

#include <algorithm>
#include <tuple>

bool GCompBaseInfoHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool applied = m_data.Syn(record);
    UIEventMgr::Raise(GCompEvent::BaseInfoChange);
    return applied;
}

bool GCompMatchHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool applied = m_data.Syn(record);
    UIEventMgr::Raise(GCompEvent::MatchesStatusChange);
    return applied;
}

std::shared_ptr<const GCompMatchData> GCompMatchHolder::GetMyMatch() const
{
    const auto bracket = GetMatchSyn();
    if (!bracket)
    {
        return nullptr;
    }
    const auto match = std::ranges::find_if(
        bracket->matches, [&](const auto& candidate)
        { return candidate->matchId == bracket->matchId && GCompUtil::MatchInActiveStatus(candidate->curStatus); });
    return match == bracket->matches.end() ? nullptr : *match;
}

std::shared_ptr<const GCompMatchData> GCompMatchHolder::GetMyLatestMatch() const
{
    const auto bracket = GetMatchSyn();
    // GetMyMatch comes first, so an active match wins. Without a bracket its null is returned
    // here, which keeps the search below from dereferencing one.
    if (const auto match = GetMyMatch(); match || !bracket)
    {
        return match;
    }
    const auto match = std::ranges::find(bracket->matches, bracket->matchId, &GCompMatchData::matchId);
    return match == bracket->matches.end() ? nullptr : *match;
}

std::shared_ptr<const GCompBaseInfoSyn> GCompHolderVisitor::GetBaseInfoSyn()
{
    // Made once and shared by all callers; its stage Empty fails every test for a real stage.
    static const auto noSeason =
        std::make_shared<const GCompBaseInfoSyn>(GCompBaseInfoSyn{.currentStageType = GCompStageType::Empty});
    const auto season = GCompBaseInfoHolder::Instance().GetBaseInfo();
    return season ? season : noSeason;
}

std::shared_ptr<const GCompMatchSyn> GCompHolderVisitor::GetMatchSyn()
{
    return GCompMatchHolder::Instance().GetMatchSyn();
}

std::shared_ptr<const GCompDetailInfoSyn> GCompHolderVisitor::GetDetailInfoSyn()
{
    return GCompDetailInfoHolder::Instance().GetDetailInfoSyn();
}

std::vector<std::shared_ptr<GCompOnlineMemberSyn>>& GCompHolderVisitor::GetOnlineMembers()
{
    auto& members = GCompOnlineMemberHolder::Instance().GetOnlineMembers();
    const std::string self = NSGameData::GameData::GetMainRoleUserIDbyDataHolder();
    const auto own = std::ranges::find(members, self, &GCompOnlineMemberSyn::userId);
    if (own != members.end())
    {
        // This changes the holder's list itself, not a copy.
        members.erase(own);
    }
    // The tuple compares inTeam first and userId only on a tie, so the same members come out in
    // the same order at each call.
    std::ranges::sort(members, {}, [](const auto& member) { return std::tie(member->inTeam, member->userId); });
    return members;
}
