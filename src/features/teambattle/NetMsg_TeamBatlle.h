#pragma once

#include <functional>
#include <string>

namespace teamBattle
{
class TeamBattleReqMsg;
class TeamBattleRspMsg;
enum TBRequestType : int;
} // namespace teamBattle

/// What the client asks of the team battle's service. Callers build their requests; what the server then changes comes
/// as records. The callback runs when the server agrees. A refusal is shown, and changes nothing.
namespace NetMsg_TeamBatlle
{
using Request = teamBattle::TeamBattleReqMsg;
using Reply = teamBattle::TeamBattleRspMsg;
using Callback = std::function<void(const Reply&)>;

/// Once per login.
void Init();

/// A request that says which fight it is about: that of TeamBattleModulesData.
Request RequestForFight(teamBattle::TBRequestType type);

/// Brings the records up to date. Without a callback it opens the main screen.
void SendEntryView(Callback onSuccess = {});
/// Whether others may join the player's team freely.
void SendSetFastJoin(const Request& request, Callback onSuccess = {});
void SendInBattle(const Request& request, Callback onSuccess = {});

/// These cost something, so they aren't sent in the background.
void SendBuyGoods(const Request& request, Callback onSuccess = {});
void SendBuyTimes(const Request& request, Callback onSuccess = {});

/// Sends a request in the background. Its many names say what is asked.
struct Sender
{
    void operator()(const Request& request, Callback onSuccess = {}) const;
};
inline constexpr Sender SendMessage, SendStopSynData, SendSaveTeamInfo, SendCreateTeam, SendFastJoinTeam,
    SendKickPlayer, SendInvitePlayer, SendBattleFinish, SendLeaveTeam, SendSaveTeamPos;

// In the background too:

/// How the fight in progress has ended.
void ReportFight(bool isWin);
/// Nobody hears of a refusal.
void SendAddRobot(Callback onSuccess = {});
/// The teams that can be joined come after a refusal too.
void SendRequestJoinTeamList(const Request& request, Callback onReply);
/// onRefresh comes last, after a refusal too, when the reply has a new list of teams.
void SendJoinTeam(const Request& request, Callback onRefresh, Callback onSuccess);

/// Accepts an invitation and leads into the team's room.
void SendInviteMsg(const std::string& teamId, const std::string& hardId);
/// The room of the player's team before its next wave. Nothing when he has another team or none, or when all waves are
/// won.
void EntryInTeam(const std::string& teamId, const std::string& hardId);
/// The same when the player is in this team; else the refusal is shown.
void CheckAndEntryView(const std::string& teamId, const std::string& hardId, const Reply& refusal);
/// Whether the player is in the team that the server has told of last. The ids are for the log.
bool CheckInTeam(const std::string& teamId, const std::string& hardId);

void ShowErrorResult(const Reply& reply);
} // namespace NetMsg_TeamBatlle
