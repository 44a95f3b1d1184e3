/*
 * Sends the random boss requests and takes in what the server pushes. Each sender fills a
 * RandomMsgRequest and passes it to SendRandomBossRequest, which sorts the outcome into success,
 * refusal or no answer and calls back accordingly. Requests and pushes share the id
 * MSG_RANDOM_BOSS, and the type inside tells them apart. Pushed finds and battle counts land in
 * RBModuleFindBossData, from which RBEntryLogic later announces a boss. Init has to run before
 * pushes and finished sweeps are noticed.
 */
#include "randomboss/NetMsg_RandomBoss.h"

#include "campaign/CopySweepLogic.h"
#include "core/UIEventMgr.h"
#include "net/DataSynHelper.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/RandomBoss/RandomBoss.pb.h"
#include "randomboss/RBEntryLogic.h"
#include "randomboss/RandomBossData.h"
#include "ui/UIMsgTips.h"

using RandomBoss::RandomBossMsgResponse;
using RandomBoss::RandomBossPushMsg;
using RandomBoss::RandomMsgRequest;

namespace
{

using Success = std::function<void(const RandomBossMsgResponse&)>;

RandomMsgRequest GetRandomMsgRequest(RandomBoss::MsgType type, const std::string& bossID)
{
    RandomMsgRequest request;
    request.set_msgtype(type);
    request.set_bossid(bossID);
    return request;
}

// Exactly one of success and fail fits a reply, and a reply that is null counts as a failure
// without a tip. When no reply comes at all, neither runs and the matter goes to unanswered, so a
// caller that must hear of every outcome has to pass both fail and unanswered.
void SendRandomBossRequest(const RandomMsgRequest& request, Success success, NetMsg_RandomBoss::Action fail = {},
                           RequestSender::FailCallback unanswered = {})
{
    const auto receive =
        [success = std::move(success), fail = std::move(fail)](const std::shared_ptr<RandomBossMsgResponse>& reply)
    {
        if (reply && reply->issuccess())
        {
            success(*reply);
            return;
        }
        // The caller's own handling comes before the tip, so whatever it opens or refreshes is
        // already under way when the tip is shown.
        if (fail)
        {
            fail();
        }
        if (reply)
        {
            UIMsgTips::Show(reply->tips());
        }
    };
    RequestSender::SendMessage<RandomBossMsgResponse>(MsgDef::MSG_RANDOM_BOSS, request, receive, std::move(unanswered));
}

// Fits a plain action to the success signature by dropping the reply. An empty action is allowed
// here, unlike in the senders that pass on part of the reply and call their function unchecked.
Success Calling(NetMsg_RandomBoss::Action action)
{
    return [action = std::move(action)](const auto&)
    {
        if (action)
        {
            action();
        }
    };
}

void OnMsgRandomBossData(int32_t, std::string_view bytes)
{
    const auto message = ProtobufHelper::DeSerialize<RandomBossPushMsg>(bytes);
    // Bytes that can't be parsed are dropped, and what is known of the bosses stays.
    if (!message)
    {
        return;
    }
    // Only these two types are taken from a push; others pass without effect.
    if (message->msgtype() == RandomBoss::FIND_BOSS)
    {
        RBModuleFindBossData::Instance().SetModuleFindBossId(message->bossid());
    }
    else if (message->msgtype() == RandomBoss::UPDATE_BATTLE_COUNT)
    {
        RBModuleFindBossData::Instance().SetChallengeCount(message->battlecount().maxcount(),
                                                           message->battlecount().curcount());
    }
}

} // namespace

void NetMsg_RandomBoss::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::RANDOM_BOSS_DATA, DataSynHelper::WrapSynFunc<RandomBossDataHolder>());
    MessageMonitor::AddMessageEvent(MsgDef::MSG_RANDOM_BOSS, OnMsgRandomBossData);
    // A find pushed during a sweep is only stored; the end of the sweep is what brings up its
    // announcement.
    UIEventMgr::Register(CopySweepViewEnum::sweepFinish, [] { RBEntryLogic::CheckAndShowEntryView(); });
}

void NetMsg_RandomBoss::SendEntryView(Action onSuccessCallback, Action onFailCallback)
{
    RandomMsgRequest request;
    // The list concerns all bosses, so this request is built without a boss id.
    request.set_msgtype(RandomBoss::GET_BOSS_LIST);
    SendRandomBossRequest(request, Calling(std::move(onSuccessCallback)), std::move(onFailCallback));
}

void NetMsg_RandomBoss::SendInviteBattle(const std::string& bossID, const std::vector<std::string>& userIDs,
                                         RBInviteType type, Action onSuccessCallback)
{
    RandomMsgRequest request = GetRandomMsgRequest(RandomBoss::INVITE_FRIEND_BATTLE, bossID);
    // The kind of invitation is set even when userIDs is empty, so the server still learns whom it
    // was meant for.
    request.mutable_friends()->set_type(static_cast<int32_t>(type));
    for (const std::string& id : userIDs)
    {
        request.mutable_friends()->add_friendid(id);
    }
    SendRandomBossRequest(request, Calling(std::move(onSuccessCallback)));
}

void NetMsg_RandomBoss::SendAcceptBattle(const std::string& bossID, Action onSuccessCallback)
{
    SendRandomBossRequest(GetRandomMsgRequest(RandomBoss::ACCEPTED_INVITED, bossID),
                          Calling(std::move(onSuccessCallback)));
}

void NetMsg_RandomBoss::SendEmbattle(const std::string& bossID,
                                     std::function<void(const std::string& army)> onSuccessCallback)
{
    // The army is passed by reference into the reply, so a receiver that needs it later has to
    // copy it.
    SendRandomBossRequest(GetRandomMsgRequest(RandomBoss::APPLY_BATTLE, bossID),
                          [onSuccessCallback = std::move(onSuccessCallback)](const RandomBossMsgResponse& reply)
                          { onSuccessCallback(reply.army()); });
}

void NetMsg_RandomBoss::SendEndbattle(const std::string& bossID, int64_t curHP,
                                      std::function<void(const RandomBoss::BattleRewardInfo& reward)> onSuccessCallback)
{
    RandomMsgRequest request = GetRandomMsgRequest(RandomBoss::END_BATTLE, bossID);
    request.set_curhp(curHP);
    // The callback is copied into each of the three handlers, not moved, since any of them may be
    // the one to run. On a timeout it stays silent, because an answer to the repeated request will
    // still call it; calling here too would end the fight twice.
    const auto unanswered = [onSuccessCallback](int32_t code, const std::string&)
    {
        if (code != NetworkTask::TimeOutCode) // then the request is sent again
        {
            onSuccessCallback({});
        }
    };
    SendRandomBossRequest(
        request, [onSuccessCallback](const RandomBossMsgResponse& reply) { onSuccessCallback(reply.reward()); },
        [onSuccessCallback] { onSuccessCallback({}); }, unanswered);
}

void NetMsg_RandomBoss::SendCrusadeView(
    const std::string& bossID, std::function<void(const std::vector<std::string>& battleInfo)> onSuccessCallback)
{
    SendRandomBossRequest(GetRandomMsgRequest(RandomBoss::GET_BATTLE_INFO, bossID),
                          [onSuccessCallback = std::move(onSuccessCallback)](const RandomBossMsgResponse& reply) {
                              // The reply's repeated field is copied into a vector that lives only
                              // for this call.
                              onSuccessCallback({reply.battleinfo().begin(), reply.battleinfo().end()});
                          });
}
