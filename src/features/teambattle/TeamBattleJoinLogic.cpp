/*
 * Fetches the teams a player can join and keeps them together with the chosen difficulty for the
 * view. Requests go out through NetMsg_TeamBatlle, and the state changes in their callbacks, after
 * which the view is opened or redrawn. Joining a team, by choice or by the server's pick, ends
 * with EntryInTeam. The state lives in the singleton, so the callbacks reach it through
 * Instance().
 */
#include "teambattle/TeamBattleJoinLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleCreateLogic.h"
#include "teambattle/TeamBattleJoinView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <functional>

using namespace teamBattle;

namespace
{

/// Of one difficulty; that of all has no id.
TeamBattleReqMsg ListRequest(TBRequestType type, const std::string& hardId)
{
    TeamBattleReqMsg request;
    request.set_reqtype(type);
    // For "-1" the field stays unset, so that the marker itself isn't sent as an id.
    if (hardId != TeamBattleJoinLogic::AllDifficulties)
    {
        request.set_hardid(hardId);
    }
    return request;
}

TeamBattleJoinLogic::Teams TeamsOf(const TeamBattleRspMsg& reply)
{
    TeamBattleJoinLogic::Teams teams;
    for (const TeamItem& team : reply.canjointeams())
    {
        // The teams are copied out of the reply, so the list can be kept after the callback
        // returns.
        teams.push_back(std::make_shared<TeamItem>(team));
    }
    return teams;
}

void RequestTeams(const std::string& hardId, const std::function<void(const TeamBattleJoinLogic::Teams&)>& onReply)
{
    NetMsg_TeamBatlle::SendRequestJoinTeamList(ListRequest(GET_CAN_JION_TEAMS, hardId),
                                               [onReply](const TeamBattleRspMsg& reply) { onReply(TeamsOf(reply)); });
}

void RedrawTeams()
{
    // A reply may come when there is no view; the new state is then kept without being drawn.
    if (auto* const view = UIManager::Instance().GetView<TeamBattleJoinView>())
    {
        view->UpdateView();
    }
}

} // namespace

void TeamBattleJoinLogic::Show(const std::string& hardId)
{
    SCRIPT_OVERRIDE("TeamBattleJoinLogic", "Show", hardId);
    RequestTeams(hardId,
                 [hardId](const Teams& teams)
                 {
                     // Both are set before the view opens, so that it finds the difficulty and its
                     // teams together. Until the reply comes, nothing opens.
                     Instance().m_SelectHardID = hardId;
                     Instance().m_TeamList = teams;
                     UIManager::Instance().ShowView<TeamBattleJoinView>();
                 });
}

void TeamBattleJoinLogic::UpdateTeamList(const Teams& teams)
{
    SCRIPT_OVERRIDE("TeamBattleJoinLogic", "UpdateTeamList", teams);
    Instance().m_TeamList = teams;
    RedrawTeams();
}

void TeamBattleJoinLogic::SetSelectHardID(const std::string& hardId)
{
    SCRIPT_OVERRIDE("TeamBattleJoinLogic", "SetSelectHardID", hardId);
    Instance().m_SelectHardID = hardId;
    RedrawTeams();
}

void TeamBattleJoinLogic::ClickTargetEvent(const std::string& hardId)
{
    // The choice moves only with the reply. Until then, the heading and the rows stay those of the
    // former difficulty.
    RequestTeams(hardId,
                 [hardId](const Teams& teams)
                 {
                     SetSelectHardID(hardId);
                     UpdateTeamList(teams);
                 });
}

void TeamBattleJoinLogic::ClickUpdateBtnEvent() const
{
    // Asks for the difficulty chosen at the tap and replaces just the teams; the choice stays as
    // it is.
    RequestTeams(m_SelectHardID,
                 [](const Teams& teams)
                 {
                     UpdateTeamList(teams);
                     UIMsgTips::Show(TextKey::TeamsRefreshed);
                 });
}

void TeamBattleJoinLogic::ClickCreateBtnEvent() const
{
    TeamBattleCreateLogic::Show(m_SelectHardID);
}

void TeamBattleJoinLogic::ClickFastJoinBtnEvent()
{
    const auto enter = [](const TeamBattleRspMsg&)
    {
        // The reply itself isn't read: the team to enter comes from the holder, which must have it
        // by now. If it holds none, nothing is entered.
        if (const auto team = TBTeamItemHolder::Instance().get())
        {
            NetMsg_TeamBatlle::EntryInTeam(team->teamID, team->hardID);
        }
    };
    NetMsg_TeamBatlle::SendFastJoinTeam(ListRequest(JOIN_TEAM, m_SelectHardID), enter);
}

void TeamBattleJoinLogic::ClickJoinTeam(const std::string& hardId, const std::string& teamId)
{
    SCRIPT_OVERRIDE("TeamBattleJoinLogic", "ClickJoinTeam", hardId, teamId);
    TeamBattleReqMsg request;
    // The kind of list decides the request, while the ids are those of the tapped team. With "-1"
    // chosen, a tap on a team of difficulty "5" sends JION_TEAM_ALL_HARD with the hard id "5".
    request.set_reqtype(Instance().CheckIsSingle() ? JION_TEAM_SINGLE_HARD : JION_TEAM_ALL_HARD);
    request.set_hardid(hardId);
    request.set_teamid(teamId);
    NetMsg_TeamBatlle::SendJoinTeam(
        request, [](const TeamBattleRspMsg& reply) { UpdateTeamList(TeamsOf(reply)); },
        [hardId, teamId](const TeamBattleRspMsg&) { NetMsg_TeamBatlle::EntryInTeam(teamId, hardId); });
}
