/*
 * Sends the requests of the team battle and sorts the replies: a success goes to the caller's
 * callback, anything else to a refusal handler that by default shows a tip. The senders all end in
 * SendRequest and differ in the mask and in what a refusal does. Init ties two kinds of sync to
 * the holders of the team's and the player's records. The invitation functions read these holders
 * to decide whether the player can be led into the team's room.
 */
#include "teambattle/NetMsg_TeamBatlle.h"

#include "core/GameDebug.h"
#include "core/SceneHelper.h"
#include "net/DataSynHelper.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/TeamBattleTipMessages.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <utility>

using namespace teamBattle;

namespace
{

enum class Mask
{
    Shown,
    None,
};

void Run(const NetMsg_TeamBatlle::Callback& callback, const TeamBattleRspMsg& reply)
{
    if (callback)
    {
        callback(reply);
    }
}

/// After a time-out the request is sent again; of other failures the player hears from the network.
void SendRequest(const TeamBattleReqMsg& request, Mask mask, NetMsg_TeamBatlle::Callback onSuccess,
                 NetMsg_TeamBatlle::Callback onRefusal = NetMsg_TeamBatlle::ShowErrorResult)
{
    const auto handle = [onSuccess = std::move(onSuccess),
                         onRefusal = std::move(onRefusal)](const std::shared_ptr<TeamBattleRspMsg>& reply)
    {
        // Without a reply neither callback runs, so a caller can't count on one of them to tidy
        // up.
        if (reply)
        {
            Run(reply->rsttype() == SUCCESS ? onSuccess : onRefusal, *reply);
        }
    };
    RequestSender::SendMessage<TeamBattleRspMsg>(MsgDef::MSG_TEAM_BATTLE, request, handle, {}, mask == Mask::None);
}

TeamBattleReqMsg RequestOf(TBRequestType type)
{
    TeamBattleReqMsg request;
    request.set_reqtype(type);
    return request;
}

} // namespace

void NetMsg_TeamBatlle::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::TEAM_BATTLE_TEAM, DataSynHelper::WrapSynFunc<TBTeamItemHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::USER_TEAM_BATTLE, DataSynHelper::WrapSynFunc<UserTeamBattleDataHolder>());
    TBTeamItemHolder::Instance().InitEvent();
    TeamBattleTipMessages::Instance().InitEvent();
}

void NetMsg_TeamBatlle::ShowErrorResult(const Reply& reply)
{
    // Two refusals have texts of the client's own; for the others the text that came with the
    // reply is shown.
    switch (reply.rsttype())
    {
    case DIAMOND_NOT_ENOUGH:
        return UIMsgTips::Show(TextKey::NotEnoughGold);
    case VIP_NOT_ENOUGH:
        return UIMsgTips::Show(TextKey::VipTooLow);
    default:
        UIMsgTips::Show(reply.tipmsg());
    }
}

// --- requests

TeamBattleReqMsg NetMsg_TeamBatlle::RequestForFight(TBRequestType type)
{
    // The monster goes out as loopid and the wave as battletime. Both are those last stored in
    // TeamBattleModulesData, so the fight must be set there before this is called.
    const TeamBattleModulesData& fight = TeamBattleModulesData::GetCurData();
    TeamBattleReqMsg request = RequestOf(type);
    request.set_teamid(fight.TeamID());
    request.set_hardid(fight.HardID());
    request.set_loopid(fight.MonsterID());
    request.set_battletime(fight.CurWave());
    return request;
}

void NetMsg_TeamBatlle::SendEntryView(Callback onSuccess)
{
    // To bring the records up to date without opening a screen, pass a callback that does nothing,
    // as TeamBattleChallengeView does.
    if (!onSuccess)
    {
        onSuccess = [](const Reply&) { TeamBattleMainLogic::Show(); };
    }
    SendRequest(RequestOf(SYN_TEAM_BATTLE), Mask::Shown, std::move(onSuccess));
}

void NetMsg_TeamBatlle::SendSetFastJoin(const Request& request, Callback onSuccess)
{
    SendRequest(request, Mask::Shown, std::move(onSuccess));
}

void NetMsg_TeamBatlle::SendInBattle(const Request& request, Callback onSuccess)
{
    SendRequest(request, Mask::Shown, std::move(onSuccess));
}

void NetMsg_TeamBatlle::SendBuyGoods(const Request& request, Callback onSuccess)
{
    SendRequest(request, Mask::Shown, std::move(onSuccess));
}

void NetMsg_TeamBatlle::SendBuyTimes(const Request& request, Callback onSuccess)
{
    SendRequest(request, Mask::Shown, std::move(onSuccess));
}

void NetMsg_TeamBatlle::Sender::operator()(const Request& request, Callback onSuccess) const
{
    SendRequest(request, Mask::None, std::move(onSuccess));
}

void NetMsg_TeamBatlle::ReportFight(bool isWin)
{
    TeamBattleReqMsg request = RequestForFight(INFORM_FIGHT_RESULT);
    request.set_fightresult(isWin ? 1 : 0);
    SendBattleFinish(request);
}

void NetMsg_TeamBatlle::SendAddRobot(Callback onSuccess)
{
    // The empty handler takes the place of ShowErrorResult, and Run passes over it. The timer in
    // TBTeamItemHolder asks again and again, so a tip for each refusal would pester the player.
    SendRequest(RequestOf(ADD_ROBOT), Mask::None, std::move(onSuccess), {});
}

void NetMsg_TeamBatlle::SendRequestJoinTeamList(const Request& request, Callback onReply)
{
    // This replaces the default handler, so it has to show the error itself. It holds a copy of
    // onReply, because the success path needs the callback as well.
    const auto refuse = [onReply](const Reply& reply)
    {
        ShowErrorResult(reply);
        Run(onReply, reply);
    };
    SendRequest(request, Mask::None, onReply, refuse);
}

void NetMsg_TeamBatlle::SendJoinTeam(const Request& request, Callback onRefresh, Callback onSuccess)
{
    // Builds a handler that runs its first step and then, if the reply asks for it, onRefresh. It
    // is used twice, with onSuccess and with ShowErrorResult, so onRefresh is copied into each
    // handler and not moved.
    const auto then = [onRefresh = std::move(onRefresh)](const Callback& first)
    {
        return [onRefresh, first](const Reply& reply)
        {
            Run(first, reply);
            if (reply.refreshjoinable())
            {
                Run(onRefresh, reply);
            }
        };
    };
    SendRequest(request, Mask::None, then(onSuccess), then(ShowErrorResult));
}

// --- invitations

void NetMsg_TeamBatlle::SendInviteMsg(const std::string& teamId, const std::string& hardId)
{
    TeamBattleReqMsg request = RequestOf(ACCEPT_INVITE);
    request.set_hardid(hardId);
    request.set_teamid(teamId);
    const auto refuse = [teamId, hardId](const Reply& refusal)
    {
        // Whoever accepts twice is in the team already.
        if (UserTeamBattleDataHolder::Instance().get() || TBTeamItemHolder::Instance().get())
        {
            return CheckAndEntryView(teamId, hardId, refusal);
        }
        // With neither record at hand nothing can be checked yet, so they are fetched first. The
        // refusal travels along, so that the tip still tells why the invitation failed. Handing
        // over a callback also keeps SendEntryView from opening the main screen.
        SendEntryView([teamId, hardId, refusal](const Reply&) { CheckAndEntryView(teamId, hardId, refusal); });
    };
    SendRequest(
        request, Mask::Shown, [teamId, hardId](const Reply&) { EntryInTeam(teamId, hardId); }, refuse);
}

void NetMsg_TeamBatlle::CheckAndEntryView(const std::string& teamId, const std::string& hardId, const Reply& refusal)
{
    // CheckInTeam only says that he is in some team; the comparison makes sure that it is this
    // one. It must come second, because a true answer from CheckInTeam is what guarantees that the
    // team's record exists.
    const bool isHis = CheckInTeam(teamId, hardId) && TBTeamItemHolder::Instance().get()->teamID == teamId;
    isHis ? EntryInTeam(teamId, hardId) : ShowErrorResult(refusal);
}

bool NetMsg_TeamBatlle::CheckInTeam(const std::string& teamId, const std::string& hardId)
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    const auto team = TBTeamItemHolder::Instance().get();
    // The two records are synced separately and can disagree for a while. If the team's still says
    // "t1" when the player's teamID is already empty, he counts as being in no team.
    const bool isIn = player && team && !team->teamID.empty() && team->teamID == player->teamID &&
                      team->Find(GameData::GetMainRoleUserIDbyDataHolder());
    if (!isIn)
    {
        GameDebug::Log("the player isn't in team", teamId, "of difficulty", hardId);
    }
    return isIn;
}

void NetMsg_TeamBatlle::EntryInTeam(const std::string& teamId, const std::string& hardId)
{
    if (SceneHelper::IsInBattleScene())
    {
        return; // the answer was slow, and he fights elsewhere
    }
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Without a player's record the monster stays empty, and the condition below then ends at its
    // first test, before it uses player.
    const std::string monster = player ? player->MonsterOf(hardId) : "";
    const int32_t wave = player ? player->NextWave() : 0;
    // The first wave can be entered before the team's record has arrived; from the second on it
    // has to be there. When a monster has 3 waves and all are won, NextWave is 4, which is above
    // the total, and no room opens.
    const bool hasTeam = wave == 1 || TBTeamItemHolder::Instance().get();
    if (monster.empty() || player->teamID != teamId || !hasTeam ||
        wave > TBMonsterCombinationCfgHelper::Instance().GetTotalWave(monster))
    {
        GameDebug::Log("there is no room of team", teamId, "for difficulty", hardId, "and wave", wave);
        return;
    }
    if (!UIManager::Instance().IsOnShowing(ViewID::UI_TeamBattleMainView))
    {
        TeamBattleMainLogic::Show(); // which brings the room back after a fight
    }
    TeamBattleChallengeLogic::Show(hardId, monster, wave);
}
