/*
 * Starts and ends the fights of a match day with the server, reports how both sides stand and
 * takes in what the server pushes. Requests, replies and pushes share one command and are told
 * apart by their reqtype. What belongs to the match, such as both guilds' names and scores, ends
 * up in GCompMatchBattleSynDataHolder, which other code reads; some pushes are raised as events as
 * well. Failures of the start and end requests go through WhenFinal, which lets a time-out pass in
 * silence.
 */
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"

#include "core/UIEventMgr.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "lineup/ArmyInfo.h"
#include "net/DataSynHelper.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <utility>

using DataSynHelper::WrapSynFunc;
using groupCompetition::GCBattleCommonReqMsg;
using groupCompetition::GCBattleCommonRspMsg;

namespace
{

using Reply = std::shared_ptr<GCBattleCommonRspMsg>;

template <class F>
void SendForBattle(const GCBattleCommonReqMsg& message, F onReply, RequestSender::FailCallback onFailure,
                   bool isInBackground)
{
    RequestSender::SendMessage<GCBattleCommonRspMsg>(MsgDef::MSG_GROUP_COMPETITION_BATTLE, message, std::move(onReply),
                                                     std::move(onFailure), isInBackground);
}

/// A request that has timed out is sent again, and its reply decides.
RequestSender::FailCallback WhenFinal(std::function<void()> onFailure)
{
    // The function is called unchecked and must not be empty; the callers here pass lambdas that
    // look after their own optional parts.
    return [onFailure = std::move(onFailure)](int32_t code, const std::string&)
    {
        // Acting on a time-out as well could run the failure path now and the success path later,
        // for one and the same request.
        if (code != NetworkTask::TimeOutCode)
        {
            onFailure();
        }
    };
}

/// The screens of the search have nothing left to close them by. The end of the round may have cut it short.
void TellOfNoBattle()
{
    constexpr int32_t Seconds = 10;
    // The text is chosen when the box opens. Both search screens are closed whatever the answer
    // was, since nothing here tells which of the two searches was running.
    UIMsgBox::ShowCountTimeMsgBox(Text(IsRoundOver() ? TextKey::RoundIsOver : TextKey::MatchingFailed), Seconds,
                                  [](eMsgBoxType)
                                  {
                                      UIManager::Instance().CloseView(ViewID::GCompPersonalMatching);
                                      UIManager::Instance().CloseView(ViewID::GCompGroupMatching);
                                  });
}

std::shared_ptr<MatchGroupInfo> GroupsOf(const groupCompetition::GCMatchGroupInfo& message)
{
    return std::make_shared<MatchGroupInfo>(MatchGroupInfo{.MyGroupName = message.mygroupname(),
                                                           .EnemyGroupName = message.enemygroupname(),
                                                           .MyGroupIcon = message.mygroupicon(),
                                                           .EnemyGroupIcon = message.enemygroupicon(),
                                                           .MyGroupScore = message.mygroupscore(),
                                                           .EnemyGroupScore = message.enemygroupscore()});
}

// Shows the tip of a granted request as well as that of a refused one; a missing reply or an empty
// tip shows nothing.
void TellTip(const Reply& reply)
{
    if (reply && !reply->tipmsg().empty())
    {
        UIMsgTips::Show(reply->tipmsg());
    }
}

} // namespace

void NetMsg_GroupCompetitionBattle::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_GROUP_COMPETITION_BATTLE, OnPushMessageReceived);
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompMatchEnemy, WrapSynFunc<GCompMatchBattleSynDataHolder>());
    NetMsg_Data_Syn::AddDataSyn(DataSyn::GCompMember, WrapSynFunc<GCompMemberDataHolder>());
}

void NetMsg_GroupCompetitionBattle::OnPushMessageReceived(int32_t /*command*/, std::string_view message)
{
    using groupCompetition::GCPushBattleResultRspMsg;
    using groupCompetition::GCPushHpInfoRspMsg;
    using groupCompetition::GCPushMemberScoreRspMsg;

    // A message that can't be parsed is dropped before the holder is touched.
    const auto push = ProtobufHelper::DeSerialize<GCBattleCommonRspMsg>(message);
    if (!push)
    {
        return;
    }
    GCompMatchBattleSynDataHolder& match = GCompMatchBattleSynDataHolder::Instance();
    switch (push->reqtype())
    {
    case groupCompetition::PUSH_MEMBER_SCORE:
        // The part is copied into a message of its own, because the holder may keep it after push
        // has ended with this method.
        match.SetTeamBattleResult(std::make_shared<GCPushMemberScoreRspMsg>(push->pushmemeberscorersp()));
        break;
    case groupCompetition::PUSH_BATTLE_RESULT:
        // The holder comes before the event, so that a listener who reads it already finds the new
        // result.
        match.UpdateResult(push->pushbattleresultrsp());
        UIEventMgr::Raise(MatchEvent::BATTLE_RESULT_CHANGE,
                          std::make_shared<GCPushBattleResultRspMsg>(push->pushbattleresultrsp()));
        break;
    case groupCompetition::PUSH_HP_INFO:
        UIEventMgr::Raise(MatchEvent::HP_INFO_CHANGE, std::make_shared<GCPushHpInfoRspMsg>(push->pushhpinforsp()));
        break;
    default:
        break;
    }
}

void NetMsg_GroupCompetitionBattle::SendGCBattleStartRequest(StartAction onSuccessAct, Action failAct, Action hasRspAct)
{
    const auto start = [onSuccessAct = std::move(onSuccessAct), hasRspAct = std::move(hasRspAct)](const Reply& reply)
    {
        // Comes before the reply is looked at, so it runs for a refusal and even for a missing
        // reply.
        if (hasRspAct)
        {
            hasRspAct();
        }
        // A missing reply, a refusal and an army that can't be read end alike: the player is told
        // and onSuccessAct doesn't run. failAct stays out of it too, as it belongs to failures of
        // the sending.
        if (!reply || !reply->issuccess())
        {
            return TellOfNoBattle();
        }
        const groupCompetition::GCBattleStartRspMsg& sides = reply->battlestartrsp();
        const Army ours = ArmyInfo::fromJson(sides.minearmyinfo());
        const Army enemies = ArmyInfo::fromJson(sides.enemyarmyinfo());
        if (!ours || !enemies)
        {
            return TellOfNoBattle();
        }
        if (onSuccessAct)
        {
            // The armies are handed over as arguments. The guilds' names and scores are stored
            // only afterwards, so onSuccessAct can't count on finding those of this fight in the
            // holder while it runs.
            onSuccessAct(ours, enemies);
            GCompMatchBattleSynDataHolder::Instance().SetGroupInfo(GroupsOf(sides.matchgroupinfo()));
        }
    };
    const auto fail = [failAct = std::move(failAct)]
    {
        if (failAct)
        {
            failAct();
        }
        TellOfNoBattle();
    };
    GCBattleCommonReqMsg message;
    message.set_reqtype(groupCompetition::BATTLE_START);
    SendForBattle(message, start, WhenFinal(fail), false);
}

void NetMsg_GroupCompetitionBattle::SendBattleEndRequest(groupCompetition::GCBattleResult result, Action act)
{
    GCBattleCommonReqMsg message;
    message.set_reqtype(groupCompetition::BATTLE_END);
    message.mutable_battleendreq()->set_result(result);
    // Wraps act so that an empty one does no harm, and is copied into both ways out: after a
    // reply, even a refused one, and after a final failure. After a time-out it keeps waiting for
    // the reply.
    const auto goOn = [act = std::move(act)]
    {
        if (act)
        {
            act();
        }
    };
    SendForBattle(
        message,
        [goOn](const Reply& reply)
        {
            TellTip(reply);
            goOn();
        },
        WhenFinal(goOn), false);
}

void NetMsg_GroupCompetitionBattle::SendGCUploadHpInfoRequest(float mineHpPercent, float enemyHpPercent)
{
    GCBattleCommonReqMsg message;
    message.set_reqtype(groupCompetition::UPLOAD_HP_INFO);
    message.mutable_uploadhpinforeq()->set_minehppercent(mineHpPercent);
    message.mutable_uploadhpinforeq()->set_enemyhppercent(enemyHpPercent);
    // The null handler must be one that SendMessage takes for no callback, as F becomes the type
    // of nullptr. The shares are sent as given, without being held between 0 and 1, and neither a
    // refusal nor a failure is told from here.
    SendForBattle(message, nullptr, {}, true);
}

void NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest()
{
    GCBattleCommonReqMsg message;
    message.set_reqtype(groupCompetition::MATCH_GROUP_SOCRE);
    const auto receive = [](const Reply& reply)
    {
        TellTip(reply);
        // Protobuf gives a default message for a part that wasn't sent, so without the last test a
        // reply lacking the scores would overwrite the stored ones with zeros.
        if (reply && reply->issuccess() && reply->has_matchgroupscorersp())
        {
            GCompMatchBattleSynDataHolder::Instance().UpdateMatchGroupScore(reply->matchgroupscorersp());
        }
    };
    SendForBattle(message, receive, {}, true);
}
