/*
 * Holds the record of the player's team and has its free places filled with robots. Syn compares
 * the members before and after a sync; when their number has changed it refreshes the room, starts
 * the countdown anew and, at three members, adds the tip that the team is full. When the countdown
 * ends, TimerUpdate asks for one robot. The new member shows up in a later sync, which leads
 * through Syn again.
 */
#include "teambattle/TBTeamItemHolder.h"

#include "core/GameDebug.h"
#include "core/TimerManager.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "teambattle/UserTeamBattleDataHolder.h"

#include <algorithm>

using GameFramework::TimerInfo;
using GameFramework::TimerManager;

namespace
{

constexpr size_t FullTeam = 3;
constexpr float SecondsToRobot = 20;

std::vector<std::string> NamesIn(const std::shared_ptr<TBTeamItem>& team)
{
    std::vector<std::string> names;
    if (team)
    {
        for (const auto& member : team->teamMembers)
        {
            // A member without static data still gets an entry, because Syn takes the length of
            // this list for the size of the team.
            names.push_back(member->userStaticTeam ? member->userStaticTeam->playerName : "");
        }
    }
    return names;
}

} // namespace

std::shared_ptr<StaticMemberTeamInfo> TBTeamItem::Find(const std::string& userId) const
{
    const auto found = std::ranges::find(teamMembers, userId, [](const auto& member) { return member->userID; });
    return found == teamMembers.end() ? nullptr : *found;
}

void TBTeamItemHolder::InitEvent()
{
    untilLogout.Run(); // a second login without a logout
    // Has to be set before StartTimeStick, which would otherwise call InitEvent again without end.
    m_TimeInfo = std::make_shared<TimerInfo>([this] { TimerUpdate(); }, SecondsToRobot);
    untilLogout += TimerManager::Instance()->AddTimerEvent(m_TimeInfo);
    StartTimeStick();
}

size_t TBTeamItemHolder::Size() const
{
    const auto team = get();
    return team ? team->teamMembers.size() : 0;
}

bool TBTeamItemHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // Taken before the record is applied, since afterwards the old members can no longer be asked
    // for.
    const std::vector<std::string> before = NamesIn(get());
    const bool isApplied = dataSingleHolder.Syn(record);
    const std::vector<std::string> now = NamesIn(get());
    // A sync that leaves the number of members as it was doesn't touch the countdown.
    if (now.size() == before.size())
    {
        return isApplied;
    }
    std::string newcomer;
    // From {A} to {A, B} the newcomer is B. From nobody to {A} there is none, as a team of one has
    // just been made. When several come at once, the first in the list is named.
    if (now.size() > 1 && now.size() > before.size())
    {
        const auto isNew = [&](const std::string& name) { return std::ranges::count(before, name) == 0; };
        const auto found = std::ranges::find_if(now, isNew);
        newcomer = found == now.end() ? "" : *found;
    }
    TeamBattleChallengeLogic::MemberChangeFreshViewData(newcomer);
    StartTimeStick();
    // Reached only when the size has changed, so later syncs of a full team don't add the tip
    // again.
    if (now.size() == FullTeam)
    {
        AddToTipsList();
    }
    return isApplied;
}

bool TBTeamItemHolder::CheckRobot(const std::string& userId) const
{
    const auto team = get();
    // The robot flag is in members, while names and size come from teamMembers.
    return team && std::ranges::any_of(team->members, [&](const TeamMember& member)
                                       { return member.userID == userId && member.isRobot; });
}

// --- robots

void TBTeamItemHolder::StartTimeStick()
{
    if (!m_TimeInfo)
    {
        return InitEvent(); // which comes back here
    }
    const auto team = get();
    // Each change of size gives people the full time again: if a mate joins after 15 seconds, the
    // next robot is asked for 20 seconds later.
    m_TimeInfo->stop = !team || team->teamID.empty() || Size() >= FullTeam;
    m_TimeInfo->passTime = 0;
}

void TBTeamItemHolder::TimerUpdate()
{
    // StartTimeStick went by the team's record. The player's changes in syncs of its own, which
    // don't pass through here, so it is asked when the time is up.
    const auto player = UserTeamBattleDataHolder::Instance().get();
    if (player && !player->teamID.empty() && Size() < FullTeam)
    {
        AddTeamRobot();
    }
    else
    {
        m_TimeInfo->stop = true;
    }
}

void TBTeamItemHolder::AddTeamRobot()
{
    NetMsg_TeamBatlle::SendAddRobot([](const auto&) { TeamBattleChallengeLogic::MemberChangeFreshViewData({}); });
}

void TBTeamItemHolder::GuildAddRobot()
{
    if (Size() == 0)
    {
        GameDebug::Log("there is no team to fill with robots");
        return;
    }
    // Counts by itself, because Size grows only when a sync arrives. A team of one sends two
    // requests.
    for (size_t size = Size(); size < FullTeam; ++size)
    {
        AddTeamRobot();
    }
}

// --- the tip that the team is full

void TBTeamItemHolder::AddToTipsList() const
{
    // Used without a check below: Syn calls this only when the team has three members.
    const auto team = get();
    const auto player = UserTeamBattleDataHolder::Instance().get();
    const std::string monster = player ? player->MonsterOf(team->hardID) : "";
    const auto group = monster.empty() ? nullptr : TBMonsterCombinationCfgHelper::Instance().GetCfgByMonsterID(monster);
    if (!group)
    {
        GameDebug::Log("nobody knows what the full team", team->teamID, "fights");
        return;
    }
    TeamBattleTipMessages& tips = TeamBattleTipMessages::Instance();
    tips.AddFullMemberMessage({.m_TeamID = team->teamID, .m_HardID = team->hardID, .m_MonsterName = group->name});
    tips.CheckAndShowMessage();
}
