#pragma once

#include "peakarena/PeakArenaDataMgr.h"

#include <cstdint>
#include <functional>
#include <string>

namespace PeakArenaService
{
class MsgArenaResponse;
}

/// What the client asks about the peak arena. Replies go into the data of PeakArenaDataMgr.
namespace NetMsg_PeakArena
{
using Action = std::function<void()>;
/// The kind of the request (an eArenaType), a code and a text: 403 and none for what the server has refused.
using Failure = std::function<void(int32_t type, int32_t code, const std::string& text)>;
using Handler = std::function<void(const PeakArenaService::MsgArenaResponse& reply)>;

/// Once per login.
void Init();

/// Everything about the player. The windows aren't told.
void SendMsgGetPeakArenaData(Action success, Action failure = {});
/// The same, and they are told: the logs may show places that he has lost.
void RefreshMainView();
void ReqChangeEnemys(Action success = {}, Action failure = {});
/// Opens the window with the latest series.
void ReqBattleRecord();
/// The rival becomes the current enemy.
void ReqEnemyInfo(const std::string& userId, Action success);
void ReqChallenge(const std::string& userId, Action success);
void ResetCDTime(Action success = {}, Failure failure = {});
void ReqBuyMoreTimes();
/// Exchanges two of the player's teams by their places. Nothing within a tenth of a second after the last call.
void ReqSwitchTeamOrder(int32_t first, int32_t second, Action success = {});
/// Stores the player's teams; a box tells when that fails.
void ReqChangeEmbattle(const PeakArenaDataMgr::Teams& teams, Action success);

// --- the series against the current enemy

void ReqFightStart(Action afterCopyReply, Failure failure = {});
void ReqContinueBattle(Action success, Failure failure = {});
void SendPeakArenaFightFinish(bool isWin, Action success, Failure failure = {});

// --- a refusal is shown, and the handler doesn't run

void SendRequestScoreData(Handler handler);
void SendGetScoreReward(int32_t scoreRewardId, Handler handler);
void SendGetAllScoreReward(Handler handler);
void SendGetBattlefield(Handler handler);
void SendGetBattlefieldDetail(uint32_t recordId, Handler handler);
/// Of one battle of a series, from 0.
void SendGetBattlefileHurt(uint32_t recordId, int32_t index, Handler handler);
} // namespace NetMsg_PeakArena
