/*
 * Builds the tower's requests and sends them all through SendBattleTowerReq under one message id,
 * with the request type telling them apart. A reply is checked first, which also stores any
 * settings it brings; then the request's own handler puts the body into BattleTowerDataMgr, and
 * last the caller's success or failure callback runs. Callbacks can therefore rely on the data
 * being up to date. Handlers see refusals too, so those that must not act on one ask IsGranted
 * themselves.
 */
#include "pve/battletower/NetMsg_BattleTower.h"

#include "core/CommonConst.h"
#include "core/GameDebug.h"
#include "net/RequestSender.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/BattleTowerSweepLogic.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <utility>

using namespace BattleTowerServer;
using Tower = BattleTowerDataMgr;

namespace
{

using Success = NetMsg_BattleTower::Success;
using Failure = NetMsg_BattleTower::Failure;
/// Gets each reply that answers the request, refusals too.
using ReplyHandler = std::function<void(const BattleTowerCommonRspMsg& reply)>;

// Null when the reply has no body, which is usual for a refusal; handlers have to reckon with
// that.
template <class Body>
std::shared_ptr<Body> BodyOf(const BattleTowerCommonRspMsg& reply)
{
    return reply.has_rspbody() ? ProtobufHelper::DeSerialize<Body>(reply.rspbody()) : nullptr;
}

/// For replies that go into the data as they are.
template <class Body>
void Store(const BattleTowerCommonRspMsg& reply)
{
    Tower::Instance().UpdateBattleTowerData(BodyOf<Body>(reply));
}

template <class Body>
void StoreRoles(const BattleTowerCommonRspMsg& reply)
{
    const auto body = BodyOf<Body>(reply);
    if (body)
    {
        // Changes the roles in place, so it has to come before the body is handed to the data and
        // its listeners.
        ClearUnsafePictures(*body->mutable_rankingroleinfomsg());
    }
    Tower::Instance().UpdateBattleTowerData(body);
}

bool IsGranted(const BattleTowerCommonRspMsg& reply)
{
    // Any state other than RSP_FAIL counts as granted.
    return reply.rspstate() != RSP_FAIL;
}

/// Whether the reply answers the request and grants it. The server may send its settings with any answer.
bool CheckResponse(ERequestType type, int32_t command, int32_t seqId, const BattleTowerCommonRspMsg* reply)
{
    using engine::LogKind;
    // The numbers in braces choose the arguments by position: {3} is the request type, the last
    // one, though it stands before {2}, the reply.
    GameDebug::LogWithFormat(LogKind::Information,
                             "BattleTower request success,cmd={0},seqID={1},request type={3},response={2}", command,
                             seqId, reply ? reply->ShortDebugString() : "", static_cast<int32_t>(type));
    if (!reply)
    {
        GameDebug::LogError("response error: empty response!");
        return false;
    }
    // A reply of another type is dropped before its settings are looked at, and the request counts
    // as failed.
    if (reply->reqtype() != type)
    {
        GameDebug::LogWithFormat(LogKind::Error, "response type error reqty={0},response type={1}",
                                 static_cast<int32_t>(type), reply->reqtype());
        return false;
    }
    // Done before the refusal is acted on, so settings that come with a refusal are kept. Without
    // settings a null goes in, and the second argument still tells the data whether the request
    // was refused.
    Tower::Instance().UpdateBattleTowerData(
        reply->has_config() ? std::make_shared<BattleTowerConfig>(reply->config()) : nullptr, !IsGranted(*reply));
    if (!IsGranted(*reply))
    {
        GameDebug::LogWithFormat(LogKind::Warning, "operation failed,response type={0}", reply->reqtype());
        return false;
    }
    return true;
}

/// What the server says about a refusal.
std::string TipsOf(const BattleTowerCommonRspMsg* reply)
{
    if (!reply || reply->tips().empty())
    {
        return {};
    }
    GameDebug::LogWarning(reply->tips());
    // Remembered beyond this request. A refusal without a tip leaves the earlier text in place.
    Tower::battleTowerData().LastErrorTip = reply->tips();
    return reply->tips();
}

/// The one way of all requests.
void SendBattleTowerReq(ERequestType type, const google::protobuf::Message* body, ReplyHandler handleResp,
                        Success success, Failure onFailed)
{
    BattleTowerCommonReqMsg request;
    request.set_reqtype(type);
    if (body)
    {
        request.set_reqbody(ProtobufHelper::Serialize(*body));
    }
    // From here on onFailed can be called without a check, so a caller may pass {} for the usual
    // message.
    if (!onFailed)
    {
        onFailed = NetMsg_BattleTower::HandleError;
    }
    // The reply comes after this function has returned, so all is captured by value. onFailed is
    // copied and not moved, because onFailure below needs it as well.
    const auto onReply = [=, handleResp = std::move(handleResp), success = std::move(success)](
                             int32_t command, int32_t seqId, const std::shared_ptr<BattleTowerCommonRspMsg>& reply)
    {
        const bool isSuccess = CheckResponse(type, command, seqId, reply.get());
        // Runs for refusals as well, but not for a missing reply or one of another type. It stands
        // before the callbacks so that they read the new data.
        if (handleResp && reply && reply->reqtype() == type)
        {
            handleResp(*reply);
        }
        if (!isSuccess)
        {
            // The code -1 marks a failure found in the reply itself, as opposed to the network
            // codes that onFailure passes on.
            onFailed(type, -1, TipsOf(reply.get()));
        }
        else if (success)
        {
            success();
        }
    };
    const auto onFailure = [=](int32_t code, const std::string& text)
    {
        if (code != NetworkTask::TimeOutCode) // then it is sent again, and the reply decides
        {
            onFailed(type, code, text);
        }
    };
    RequestSender::SendMessage<BattleTowerCommonRspMsg>(MsgDef::MSG_BATTLE_TOWER, request, onReply, onFailure);
}

} // namespace

void NetMsg_BattleTower::ReqMainViewData(Success success, Failure onFailed)
{
    SendBattleTowerReq(OPEN_MAIN_VIEW, nullptr, Store<OpenMainViewRspMsg>, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::ReqChanllengeViewData(Success success, Failure onFailed)
{
    const auto handle = [](const BattleTowerCommonRspMsg& reply)
    {
        const auto body = BodyOf<OpenChallengeViewRspMsg>(reply);
        // A copyID of -1 in the log means that the reply had no body.
        GameDebug::LogWithFormat(engine::LogKind::Information, "OpenChallengeView return copyID:{0}",
                                 body ? body->copyid() : -1);
        Tower::Instance().UpdateBattleTowerData(body);
    };
    SendBattleTowerReq(OPEN_CHALLENGE_VIEW, nullptr, handle, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::GetFriendRankInfo(int32_t pageIndex, Success success, Failure onFailed)
{
    GetFriendBattleTowerRankInfoReqMsg body;
    body.set_pageindex(pageIndex);
    SendBattleTowerReq(GET_FRIEND_RANK_LIST, &body, StoreRoles<GetFriendBattleTowerRankInfoRspMsg>, std::move(success),
                       std::move(onFailed));
}

void NetMsg_BattleTower::GetStrategyList(int32_t floor, Success success, Failure onFailed)
{
    GetStrategyListReqMsg body;
    body.set_floor(floor);
    SendBattleTowerReq(GET_STRATEGY_LIST, &body, StoreRoles<GetStrategyListRspMsg>, std::move(success),
                       std::move(onFailed));
}

void NetMsg_BattleTower::ReqLuckViewData(Success success, Failure onFailed)
{
    SendBattleTowerReq(OPEN_TRY_LUCK_VIEW, nullptr, Store<OpenTryLuckViewRspMsg>, std::move(success),
                       std::move(onFailed));
}

void NetMsg_BattleTower::UseLuckKey(EKeyType type, int32_t useNum, Success success, Failure onFailed)
{
    UseLuckyKeyReqMsg body;
    body.set_keytype(type);
    body.set_usenum(useNum);
    // The key type and number are kept from the request and stored with the reply, so the data
    // learns what was asked for along with the result.
    const auto handle = [type, useNum](const BattleTowerCommonRspMsg& reply) {
        Tower::Instance().UpdateBattleTowerData(UseLuckyKeyReply{BodyOf<UseLuckyKeyRspMsg>(reply), type, useNum});
    };
    SendBattleTowerReq(USE_LUCKY_KEY, &body, handle, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::SweepStart(int32_t floor, Success success, Failure onFailed)
{
    SweepStartReqMsg body;
    // Floors start at 1; 0 or less is sent as 1.
    body.set_floor(std::max(floor, 1));
    const auto handle = [](const BattleTowerCommonRspMsg& reply)
    {
        const auto started = BodyOf<SweepStartRspMsg>(reply);
        // A sweep that takes no time gives the countdown nothing to count, so its end is signalled
        // here. The signal merely schedules the report, so the data below is updated before the
        // report goes out.
        if (started && started->totalneedseconds() == 0)
        {
            BattleTowerSweepLogic::SignalSweepEnd();
        }
        Tower::Instance().UpdateBattleTowerData(started);
    };
    SendBattleTowerReq(SWEEP_START, &body, handle, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::SweepEnd(Success success, Failure onFailed)
{
    SendBattleTowerReq(SWEEP_END, nullptr, Store<SweepEndRspMsg>, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::Reset(Success success, Failure onFailed)
{
    const auto handle = [](const BattleTowerCommonRspMsg& reply)
    {
        // A refused reset must not touch the stored progress, and the handler is called for
        // refusals too.
        if (IsGranted(reply))
        {
            Store<ResetRspMsg>(reply);
        }
    };
    SendBattleTowerReq(RESET_BATTLE_TOWER_DATA, nullptr, handle, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::ChallengeStart(int32_t floor, std::optional<int32_t> copyId, Success success, Failure onFailed)
{
    ChallengeStartReqMsg body;
    body.set_floor(floor);
    // Without a copy id the field stays unset, which the server can tell from an id of 0.
    if (copyId)
    {
        body.set_copyid(*copyId);
    }
    const auto handle = [](const BattleTowerCommonRspMsg& reply)
    {
        if (IsGranted(reply))
        {
            // Goes straight to the data object, unlike the other handlers, which go through the
            // manager.
            Tower::battleTowerData().Update(BodyOf<ChallengeStartRspMsg>(reply));
        }
    };
    SendBattleTowerReq(CHALLENGE_START, &body, handle, std::move(success), std::move(onFailed));
}

bool NetMsg_BattleTower::ChallengeEnd(const std::vector<RankingHeroInfoMsg>& heroes, bool isWin, int32_t floor,
                                      Success success, Failure onFailed)
{
    // Reads and clears the flag in one step, so a started challenge can be ended once. A second
    // call, or one without a start, sends nothing, returns false and runs neither callback.
    if (!std::exchange(Tower::battleTowerData().isStartChallenage, false))
    {
        GameDebug::LogError("can not send challenge end request!");
        return false;
    }
    ChallengeEndReqMsg body;
    body.set_floor(floor);
    body.set_result(isWin);
    body.mutable_rankingheroinfomsg()->Assign(heroes.begin(), heroes.end());
    // The outcome and the floor travel with the reply into the data, as they were when the fight
    // ended.
    const auto handle = [isWin, floor](const BattleTowerCommonRspMsg& reply) {
        Tower::Instance().UpdateBattleTowerData(ChallengeEndReply{BodyOf<ChallengeEndRspMsg>(reply), isWin, floor});
    };
    SendBattleTowerReq(CHALLENGE_END, &body, handle, std::move(success), std::move(onFailed));
    // True means that the request was handed over for sending, not that the server has accepted
    // it.
    return true;
}

void NetMsg_BattleTower::ChallengeBossStart(int32_t bossId, Success success, Failure onFailed)
{
    ChallengeBossStartReqMsg body;
    body.set_bossid(bossId);
    // Needs no handler: apart from settings, the reply changes no data here, and the caller's
    // callbacks do the rest.
    SendBattleTowerReq(CHALLENGE_BOSS_START, &body, {}, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::ChallengeBossEnd(bool isWin, int32_t bossId, Success success, Failure onFailed)
{
    ChallengeBossEndReqMsg body;
    body.set_bossid(bossId);
    body.set_result(isWin);
    const auto handle = [isWin, bossId](const BattleTowerCommonRspMsg& reply)
    {
        // The boss id goes along so that the data knows which boss the result belongs to.
        Tower::Instance().UpdateBattleTowerData(
            ChallengeBossEndReply{BodyOf<ChallengeBossEndRspMsg>(reply), isWin, bossId});
    };
    SendBattleTowerReq(CHALLENGE_BOSS_END, &body, handle, std::move(success), std::move(onFailed));
}

void NetMsg_BattleTower::HandleError(RequestType, int32_t, const std::string& text)
{
    // The text is empty when the server refused without a tip, and the general network message
    // then stands in for it.
    UIMsgTips::ShowText(text.empty() ? Text(GlobalDefine::GlobalMarcos::NetErrorTip) : text);
}
