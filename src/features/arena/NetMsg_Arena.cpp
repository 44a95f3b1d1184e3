/*
 * Builds the arena's requests, sends them all under one message id and acts on the replies. Each
 * sender starts from Request, adds the fields its type needs and goes through Send, which drops an
 * empty reply, so the handlers can read theirs without a check. What comes back goes straight to a
 * window, a callback or ArenaMgr; nothing is kept here.
 */
#include "arena/NetMsg_Arena.h"

#include "arena/ArenaMgr.h"
#include "arena/ArenaScoreView.h"
#include "arena/UIArenaEnemyInfo.h"
#include "battle/rules/HurtValue.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIMsgTips.h"

#include <optional>
#include <string_view>
#include <utility>

using namespace ArenaService;

namespace
{

/// Pushes bring nothing that the client would show, but from then on the manager hears of events.
void OnMsgArenaData(int32_t, std::string_view)
{
    // Called for its effect alone; what it returns isn't used.
    ArenaMgr::Instance();
}

// The reward is empty when the window is merely opened, and holds the claimed id after a claim, so
// both ways share one call.
void ShowArenaScore(const MsgArenaResponse& reply, std::optional<int32_t> reward = {})
{
    ArenaScoreLogic::ShowArenaView(reply.currentscore(), {reply.getcount().begin(), reply.getcount().end()}, reward);
}

} // namespace

void NetMsg_Arena::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_ARENA, OnMsgArenaData);
}

MsgArenaRequest NetMsg_Arena::Request(eArenaType type)
{
    MsgArenaRequest request;
    request.set_arenatype(type);
    return request;
}

void NetMsg_Arena::Send(const MsgArenaRequest& request, std::function<void(const Reply&)> handle,
                        std::function<void(int32_t, const std::string&)> onFailure)
{
    // The handler is moved into the callback, which then owns it, so it doesn't depend on the
    // caller's copy. A failure goes to onFailure as it is.
    RequestSender::SendMessage<MsgArenaResponse>(
        MsgDef::MSG_ARENA, request,
        [handle = std::move(handle)](const Reply& reply)
        {
            if (reply)
            {
                handle(reply);
            }
        },
        std::move(onFailure));
}

void NetMsg_Arena::SendMsgEnemyInfo(const std::string& userId)
{
    MsgArenaRequest request = Request(ENEMY_INFO);
    request.set_userid(userId);
    Send(request,
         [](const Reply& reply)
         {
             if (reply->has_arenadata())
             {
                 UIArenaEnemyInfo::Show(reply->arenadata());
             }
         });
}

void NetMsg_Arena::SendMsgArenaFightStart(const std::string& userId,
                                          const std::vector<BattleCommon::BattleHeroPosition>& atkList,
                                          std::function<void()> success)
{
    MsgArenaRequest request = Request(ARENA_FIGHT_START);
    request.set_userid(userId);
    request.mutable_atkidlist()->Add(atkList.begin(), atkList.end());
    Send(request,
         [success = std::move(success)](const Reply& reply)
         {
             // Both are needed: the server must have agreed, and calling an empty std::function
             // would throw. With another result the callback isn't called.
             if (reply->arenaresulttype() == ARENA_SUCCESS && success)
             {
                 success();
             }
         });
}

void NetMsg_Arena::SendMsgArenaFightFinish(const std::string& userId, int32_t win,
                                           const std::vector<battle::HurtValue>& hurtValues)
{
    MsgArenaRequest request = Request(ARENA_FIGHT_FINISH);
    request.set_userid(userId);
    request.set_win(win);
    for (const battle::HurtValue& hurt : hurtValues)
    {
        *request.add_hurtvalue() = battle::HurtValue::createServiceHurtValue(hurt);
    }
    Send(request,
         [win](const Reply& reply)
         {
             // The result is the one that was sent, captured with the request. A lost fight shows
             // no change of rank, even if the reply has a history.
             if (win == 1 && reply->has_history())
             {
                 ArenaMgr::ShowRankChangeView(reply->history());
             }
         });
}

void NetMsg_Arena::SendArenaScore()
{
    Send(Request(SCORE), [](const Reply& reply) { ShowArenaScore(*reply); });
}

void NetMsg_Arena::SendMsgArenaScoreReward(int32_t id)
{
    MsgArenaRequest request = Request(GET_REWARD);
    request.set_rewardid(id);
    Send(request,
         [id](const Reply& reply)
         {
             // Success returns from inside the branch, so the tip below is for the other results
             // only.
             if (reply->arenaresulttype() == ARENA_SUCCESS)
             {
                 // The id goes along so that the score's window knows which reward was just
                 // claimed.
                 return ShowArenaScore(*reply, id);
             }
             UIMsgTips::ShowText(TextKey::ArenaActionFailed);
         });
}
