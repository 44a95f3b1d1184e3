/*
 * Keeps the one difficulty that is ticked and founds a team for it. Show and SetSelectHard store
 * the id, TeamBattleCreateView reads it back while drawing its rows, and ClickCreateBtnEvent sends
 * it. Entering the new room waits for the server's answer.
 */
#include "teambattle/TeamBattleCreateLogic.h"

#include "core/ScriptOverride.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleCreateView.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"

void TeamBattleCreateLogic::Show(const std::string& hardId)
{
    SCRIPT_OVERRIDE("TeamBattleCreateLogic", "Show", hardId);
    // Stored before the window opens, because its rows compare themselves with this id as soon as
    // they are drawn.
    Instance().m_SelectHardID = hardId;
    UIManager::Instance().ShowView<TeamBattleCreateView>();
}

void TeamBattleCreateLogic::SetSelectHard(const std::string& hardId)
{
    SCRIPT_OVERRIDE("TeamBattleCreateLogic", "SetSelectHard", hardId);
    const auto* const view = UIManager::Instance().GetView<TeamBattleCreateView>();
    // The new id is stored first and the old one compared afterwards: going from "3" to "5"
    // redraws an open window, ticking "5" again doesn't.
    if (std::exchange(Instance().m_SelectHardID, hardId) != hardId && view)
    {
        view->UpdateView();
    }
}

void TeamBattleCreateLogic::ClickCreateBtnEvent()
{
    // A copy, so that a tick changed while the request is under way can't send the player into the
    // room with another difficulty.
    const std::string hardId = Instance().m_SelectHardID;
    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::CREATE_TEAM);
    request.set_hardid(hardId);
    NetMsg_TeamBatlle::SendCreateTeam(request,
                                      [hardId](const auto&)
                                      {
                                          // The team's id comes from the player's record, not from
                                          // the answer; without a record no room is entered.
                                          if (const auto player = UserTeamBattleDataHolder::Instance().get())
                                          {
                                              NetMsg_TeamBatlle::EntryInTeam(player->teamID, hardId);
                                          }
                                      });
}
