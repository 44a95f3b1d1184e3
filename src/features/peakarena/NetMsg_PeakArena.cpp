/*
 * Sends the arena's requests and stores what the replies bring in PeakArenaDataMgr, whose FireData
 * then tells the listeners. Requests that change this shared state go through SendReq, which runs
 * the receiver before the success action, so the latter finds the new data. Those whose reply is
 * only handed to the caller go through SendMessage. The fight requests name the current enemy, so
 * ReqEnemyInfo or ReqChallenge has to have stored one before. Init also registers a handler for
 * arena messages that come through MessageMonitor.
 */
#include "peakarena/NetMsg_PeakArena.h"

#include "campaign/NetMsg_Copy.h"
#include "core/GameDebug.h"
#include "engine/time/Clock.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "peakarena/PeakArenaBattleHeros.h"
#include "peakarena/UIPeakArenaRecord.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>

using namespace PeakArenaService;

namespace
{

using NetMsg_PeakArena::Action;
using NetMsg_PeakArena::Failure;
using NetMsg_PeakArena::Handler;

// Kept in DefaultSingletonPool, so the time survives from one call of ReqSwitchTeamOrder to the
// next.
struct TeamOrderGate
{
    float timeCache = 0; // of the last exchange
};

// Without a userId the field stays unset, rather than being sent as an empty text.
MsgArenaRequest PeakRequest(eArenaType type, const std::string& userId = {})
{
    MsgArenaRequest request;
    request.set_arenatype(type);
    if (!userId.empty())
    {
        request.set_userid(userId);
    }
    return request;
}

// An answer that arrives may still be a refusal; only this result counts as granted.
bool IsGranted(const MsgArenaResponse& reply)
{
    return reply.arenaresulttype() == ARENA_SUCCESS;
}

void LogFailure(const std::string& text)
{
    GameDebug::Log("Fail---- ErrorMsg:" + text);
}

/// Counts, prices and the waiting, which refusals tell as well: perhaps they have changed.
bool IsAboutCounts(int32_t type)
{
    return type == GET_DATA || type == CLEAR_TIME || type == ARENA_FIGHT_FINISH || type == BUY_CHALLENGE_COUNT;
}

/// Other replies reach the receiver only when the request was granted.
void SendReq(const MsgArenaRequest& request, Handler receive, Action success = {}, Failure failure = {})
{
    // Adds the request's type to what a failure is told, so one function can serve several
    // requests.
    const auto fail = [type = request.arenatype(), failure = std::move(failure)](int32_t code, const std::string& text)
    {
        if (failure)
        {
            failure(type, code, text);
        }
    };
    RequestSender::SendMessage<MsgArenaResponse>(
        MsgDef::MSG_PEAK_ARENA, request,
        [receive = std::move(receive), success = std::move(success), fail,
         isAboutCounts = IsAboutCounts(request.arenatype())](const std::shared_ptr<MsgArenaResponse>& reply)
        {
            // A refusal or a missing reply has no error code of its own here, so it is reported as
            // this one with an empty text.
            constexpr int32_t Forbidden = 403;
            const bool isGranted = reply && IsGranted(*reply);
            // A refused BUY_CHALLENGE_COUNT, for example, first gives its counts to the receiver
            // and then calls the failure. A refused CHANGE_ENEMY goes straight to the failure, as
            // does a missing reply of either kind.
            if (receive && reply && (isGranted || isAboutCounts))
            {
                receive(*reply);
            }
            if (!isGranted)
            {
                return fail(Forbidden, {});
            }
            if (success)
            {
                success();
            }
        },
        [fail](int32_t code, const std::string& text)
        {
            // A timeout is logged but not told to the caller.
            if (code != NetworkTask::TimeOutCode) // then the request is sent again
            {
                fail(code, text);
            }
            LogFailure(text);
        });
}

// Gives granted replies to the handler and keeps nothing itself. A refusal shows a tip, while a
// missing reply or an error in transport leaves the handler uncalled without one. The handler is
// called untested, so it must not be empty.
void SendMessage(const MsgArenaRequest& request, Handler handler)
{
    RequestSender::SendMessage<MsgArenaResponse>(
        MsgDef::MSG_PEAK_ARENA, request,
        [handler = std::move(handler)](const std::shared_ptr<MsgArenaResponse>& reply)
        {
            if (reply && IsGranted(*reply))
            {
                handler(*reply);
            }
            else if (reply)
            {
                UIMsgTips::Show(TextKey::ArenaActionFailed);
            }
        },
        [](int32_t, const std::string& text) { LogFailure(text); });
}

// Lets a plain action serve as a failure, dropping type, code and text. The action may be empty,
// since it is tested when called.
Failure Calling(Action action)
{
    return [action = std::move(action)](int32_t, int32_t, const std::string&)
    {
        if (action)
        {
            action();
        }
    };
}

/// Counts, prices and the waiting, as far as the reply has them.
void TakeCounts(const MsgArenaResponse& reply)
{
    // A field that the reply lacks keeps its old value, while a 0 that was sent is taken. A reply
    // with nothing but challengecount 3 changes challengeCount alone.
    PeakArenaData& data = PeakArenaDataMgr::Data();
    const auto take = [](bool isThere, int32_t value, int32_t& field) { field = isThere ? value : field; };
    take(reply.has_maxchallengecount(), reply.maxchallengecount(), data.maxChallengeCnt);
    take(reply.has_currentbuycost(), reply.currentbuycost(), data.currentBuyCost);
    take(reply.has_buycount(), reply.buycount(), data.buyCount);
    take(reply.has_challengecount(), reply.challengecount(), data.challengeCount);
    take(reply.has_gaincurrencyperhour(), reply.gaincurrencyperhour(), data.gainCurrencyPerHour);
    take(reply.has_resetcost(), reply.resetcost(), data.resetCost);
    if (reply.has_cdtime())
    {
        PeakArenaDataMgr::UpdateCdTime(reply.cdtime());
    }
}

void TakeCountsAndFire(const MsgArenaResponse& reply)
{
    TakeCounts(reply);
    PeakArenaDataMgr::FireData();
}

// Stores without firing, so each user of it has to see to FireData. The positions are checked
// before the teams become visible to others.
void ProcessMainViewData(const MsgArenaResponse& reply)
{
    TakeCounts(reply);
    if (reply.has_arenadata())
    {
        PeakArenaSide own(reply.arenadata());
        std::ranges::for_each(own.teams, [](const auto& team) { team->CheckPosition(); });
        PeakArenaDataMgr::Data().peakArenaInfo = std::move(own);
    }
}

// Replaces the whole list, so a reply without enemies empties it. Each entry is copied because the
// reply doesn't outlive the call.
void TakeEnemies(const MsgArenaResponse& reply)
{
    auto& enemies = PeakArenaDataMgr::Data().enemyList;
    enemies.clear();
    for (const ArenaInfo& enemy : reply.listinfo())
    {
        enemies.push_back(std::make_shared<ArenaInfo>(enemy));
    }
    PeakArenaDataMgr::FireData();
}

// A reply without arena data clears the current enemy. Nothing is fired here.
void TakeEnemy(const MsgArenaResponse& reply)
{
    PeakArenaDataMgr::Data().SetCurEnemy(reply.has_arenadata() ? std::make_shared<PeakArenaSide>(reply.arenadata())
                                                               : nullptr);
}

void TakeSeries(const MsgArenaResponse& reply)
{
    TakeCounts(reply);
    // Read without asking whether it was sent, so a reply without it resets the value to the
    // default. The place below is kept instead.
    PeakArenaDataMgr::Data().lastPlaceUp = reply.placeup();
    if (reply.has_place())
    {
        PeakArenaDataMgr::Data().SetPlace(reply.place());
    }
}

// Handles the arena messages registered in Init. Those that can't be read or weren't granted are
// dropped, and so are types without a case, as their replies are dealt with by the functions that
// sent the request.
void OnMsgArenaData(int32_t, std::string_view bytes)
{
    const auto reply = ProtobufHelper::DeSerialize<MsgArenaResponse>(bytes);
    if (!reply || !IsGranted(*reply))
    {
        return;
    }
    switch (reply->arenatype())
    {
    case GET_DATA:
        ProcessMainViewData(*reply);
        return PeakArenaDataMgr::FireData();
    case CHANGE_ENEMY:
        return TakeEnemies(*reply);
    case ENEMY_INFO:
        if (reply->has_arenadata()) // a series needs its enemy until it ends
        {
            TakeEnemy(*reply);
        }
        return;
    default:
        return;
    }
}

/// Empty when there is none.
std::string CurrentEnemy()
{
    const auto& enemy = PeakArenaDataMgr::Data().curEnemy();
    return enemy ? enemy->info->userid() : "";
}

} // namespace

void NetMsg_PeakArena::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_PEAK_ARENA, OnMsgArenaData);
}

// The listeners aren't told unless success does it, as in RefreshMainView. A refusal can still
// bring new counts before failure runs.
void NetMsg_PeakArena::SendMsgGetPeakArenaData(Action success, Action failure)
{
    SendReq(PeakRequest(GET_DATA), ProcessMainViewData, std::move(success), Calling(std::move(failure)));
}

void NetMsg_PeakArena::RefreshMainView()
{
    SendMsgGetPeakArenaData(PeakArenaDataMgr::FireData);
}

void NetMsg_PeakArena::ReqChangeEnemys(Action success, Action failure)
{
    SendReq(PeakRequest(CHANGE_ENEMY), TakeEnemies, std::move(success), Calling(std::move(failure)));
}

// The window gets its own copy of the reply, since it stays open longer than the reply lives. The
// refresh follows as the success action, after the window has been asked to show.
void NetMsg_PeakArena::ReqBattleRecord()
{
    const auto show = [](const MsgArenaResponse& reply)
    { UIManager::Instance().ShowView<UIPeakArenaRecord>({.data = std::make_shared<const MsgArenaResponse>(reply)}); };
    SendReq(PeakRequest(ARENA_RECORD), show, RefreshMainView);
}

// Stores the enemy silently; ReqChallenge also fires the data.
void NetMsg_PeakArena::ReqEnemyInfo(const std::string& userId, Action success)
{
    SendReq(PeakRequest(ENEMY_INFO, userId), TakeEnemy, std::move(success));
}

void NetMsg_PeakArena::ReqChallenge(const std::string& userId, Action success)
{
    const auto receive = [](const MsgArenaResponse& reply)
    {
        TakeEnemy(reply);
        PeakArenaDataMgr::FireData();
    };
    SendReq(PeakRequest(ARENA_FIGHT_PREPARE, userId), receive, std::move(success));
}

// Even a refusal updates the counts and fires them before failure runs.
void NetMsg_PeakArena::ResetCDTime(Action success, Failure failure)
{
    SendReq(PeakRequest(CLEAR_TIME), TakeCountsAndFire, std::move(success), std::move(failure));
}

void NetMsg_PeakArena::ReqBuyMoreTimes()
{
    SendReq(PeakRequest(BUY_CHALLENGE_COUNT), TakeCountsAndFire);
}

// Exchanges two teams by their indexes, counted from 0. Calls that come too early or name a team
// that isn't there end silently, without either sending or calling success.
void NetMsg_PeakArena::ReqSwitchTeamOrder(int32_t first, int32_t second, Action success)
{
    constexpr float Pause = 0.1f; // seconds
    const float now = engine::Clock::GameTime();
    float& last = DefaultSingletonPool::Get<TeamOrderGate>().timeCache;
    // After an exchange at 5.00 seconds, one at 5.05 is dropped and one at 5.20 goes through.
    if (now - last < Pause)
    {
        return;
    }
    last = now;
    // A copy of the list, so the stored order stays as it is until the exchange is granted.
    PeakArenaDataMgr::Teams order = PeakArenaDataMgr::Data().peakArenaInfo.teams;
    if (std::min(first, second) < 0 || std::max(first, second) >= std::ssize(order))
    {
        return;
    }
    std::swap(order[first], order[second]);
    MsgArenaRequest request = PeakRequest(SWITCH_OVER);
    // The new order is sent as the ids of all teams. With ids 7, 8, 9 and indexes 0 and 2, that is
    // 9, 8, 7.
    for (const auto& team : order)
    {
        request.add_reorder(team->TeamID());
    }
    // Repeats the exchange on the stored teams by index. The upper bound is tested again because
    // the list may be shorter by now; that neither index is negative was settled before sending.
    const auto receive = [first, second](const MsgArenaResponse&)
    {
        auto& teams = PeakArenaDataMgr::Data().peakArenaInfo.teams;
        if (std::max(first, second) < std::ssize(teams)) // the window may have closed meanwhile
        {
            std::swap(teams[first], teams[second]);
        }
        PeakArenaDataMgr::FireData();
    };
    SendReq(request, receive, std::move(success));
}

// Sends only the id, the weapon with its level, and the heroes with their positions. The stored
// teams are replaced when the change is granted, so a refusal leaves them untouched.
void NetMsg_PeakArena::ReqChangeEmbattle(const PeakArenaDataMgr::Teams& teams, Action success)
{
    MsgArenaRequest request = PeakRequest(CHANGE_HERO);
    for (const auto& team : teams)
    {
        const TeamInfo& from = team->Message();
        TeamInfo& to = *request.add_teams();
        to.set_teamid(from.teamid());
        to.set_magicid(from.magicid());
        to.set_magiclevel(from.magiclevel());
        *to.mutable_heroids() = from.heroids();
        *to.mutable_heropositions() = from.heropositions();
    }
    const auto receive = [teams](const MsgArenaResponse&)
    {
        PeakArenaDataMgr::UpdateTeams(teams);
        PeakArenaDataMgr::FireData();
    };
    // A refusal comes with an empty text and shows the general message; an error in transport
    // shows its own text if it has one.
    const auto tell = [](int32_t, int32_t, const std::string& text)
    { UIMsgBox::Show(text.empty() ? Text(TextKey::ArenaActionFailed) : text); };
    SendReq(request, receive, std::move(success), tell);
}

// Two requests in a row: the copy's information is asked for only after the start was granted, and
// afterCopyReply runs when that second answer is in. It is therefore not passed as the success
// action, which would run too early. It must not be empty. The failure covers the first request
// only.
void NetMsg_PeakArena::ReqFightStart(Action afterCopyReply, Failure failure)
{
    const auto receive = [afterCopyReply = std::move(afterCopyReply)](const MsgArenaResponse& reply)
    {
        TakeCounts(reply);
        NetMsg_Copy::ReqPeakCopyInfo([afterCopyReply](const auto&) { afterCopyReply(); });
    };
    SendReq(PeakRequest(ARENA_FIGHT_START, CurrentEnemy()), receive, {}, std::move(failure));
}

// Without a current enemy nothing is sent, and neither success nor failure runs.
void NetMsg_PeakArena::ReqContinueBattle(Action success, Failure failure)
{
    if (const std::string enemy = CurrentEnemy(); !enemy.empty())
    {
        SendReq(PeakRequest(FIGHT_CONTINUE, enemy), {}, std::move(success), std::move(failure));
    }
}

// Like ReqContinueBattle, it does nothing without an enemy. The current enemy must therefore stay
// set until the result has been sent.
void NetMsg_PeakArena::SendPeakArenaFightFinish(bool isWin, Action success, Failure failure)
{
    const std::string enemy = CurrentEnemy();
    if (enemy.empty())
    {
        return;
    }
    MsgArenaRequest request = PeakRequest(ARENA_FIGHT_FINISH, enemy);
    request.set_win(isWin);
    for (HurtRecord& record : PeakArenaBattleHeros::Instance().GetBattleHurtRecord())
    {
        *request.add_hurtrecord() = std::move(record);
    }
    // For this type a refused reply reaches TakeSeries too, before failure runs.
    SendReq(request, TakeSeries, std::move(success), std::move(failure));
}

// This and the functions below leave PeakArenaDataMgr alone: whoever asks gets the granted reply
// and has to keep what he needs of it.
void NetMsg_PeakArena::SendRequestScoreData(Handler handler)
{
    SendMessage(PeakRequest(GET_SCORE_REWARD_VIEW), std::move(handler));
}

void NetMsg_PeakArena::SendGetScoreReward(int32_t scoreRewardId, Handler handler)
{
    MsgArenaRequest request = PeakRequest(GET_SCORE_REWARD);
    request.set_scorerewardid(static_cast<uint32_t>(scoreRewardId));
    SendMessage(request, std::move(handler));
}

void NetMsg_PeakArena::SendGetAllScoreReward(Handler handler)
{
    SendMessage(PeakRequest(GET_ALL_SCORE_REWARD), std::move(handler));
}

void NetMsg_PeakArena::SendGetBattlefield(Handler handler)
{
    SendMessage(PeakRequest(GET_RECORD), std::move(handler));
}

void NetMsg_PeakArena::SendGetBattlefieldDetail(uint32_t recordId, Handler handler)
{
    MsgArenaRequest request = PeakRequest(GET_RECORD_DETAIL);
    request.set_recordid(recordId);
    SendMessage(request, std::move(handler));
}

// The index picks one entry within the record. It must not be negative, as the cast would turn -1
// into 4294967295.
void NetMsg_PeakArena::SendGetBattlefileHurt(uint32_t recordId, int32_t index, Handler handler)
{
    MsgArenaRequest request = PeakRequest(GET_HURT_DETAIL);
    request.set_recordid(recordId);
    request.set_hurtindex(static_cast<uint32_t>(index));
    SendMessage(request, std::move(handler));
}
