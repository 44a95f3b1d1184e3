/*
 * Sends the tower's requests and turns what the server says into changes in TowerMgr and in the
 * windows. It all runs over MSG_TOWER with one request and one response type, told apart by
 * towertype. A reply goes to the handler named with its request; a push comes in through
 * OnMsgTowerData, which shares handlers with the replies. New data goes into TowerMgr before a
 * window is opened or refreshed, as the windows are told to show what is there. Init is needed for
 * pushes, not for replies.
 */
#include "pve/tower/NetMsg_Tower.h"

#include "battle/Battle.h"
#include "battle/rules/HurtValue.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "items/rewards/ShowRewardLogic.h"
#include "lineup/ArmyInfo.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/RewardText.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/TowerViewLogic.h"
#include "pve/tower/UITowerFightPanel.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <string_view>
#include <utility>

using namespace TowerService;

namespace
{

using Reply = std::shared_ptr<MsgTowerResponse>;
using RewardID = ShowRewardLogic::RewardID;

/// None when the reply has no record.
TowerMgr::Data RecordOf(const Reply& reply)
{
    // Points at the record inside the reply but shares ownership of the whole reply, so the
    // message lives as long as someone holds the record. Nothing is copied.
    return reply->has_towerdata() ? TowerMgr::Data(reply, &reply->towerdata()) : nullptr;
}

void TakeAndShow(const Reply& reply)
{
    const TowerMgr::Data record = RecordOf(reply);
    // Stores null when the reply has no record, which drops the one known so far; then no window
    // is opened.
    TowerMgr::Instance().SetTowerData(record);
    if (record)
    {
        TowerViewLogic::Show(record);
    }
}

void ShowRewards(RewardID kind, std::vector<TagItemInfo> rewards)
{
    // Entries with a count of 0 or less are dropped. The list is taken by value, so the caller's
    // own isn't changed.
    std::erase_if(rewards, [](const TagItemInfo& reward) { return reward.itemNum <= 0; });
    ShowRewardLogic::ShowRewardView(kind, rewards,
                                    {.isButtonShow = true, .clickShowTip = true, .showTip = true, .showAtOnce = false});
}

void ShowFault(TextKey text)
{
    UIMsgBox::Show(Text(text));
}

// --- what replies and pushes say

void ShowEnemy(const Reply& reply)
{
    // Without an army there is no one to show, and the fight panel stays closed.
    if (reply->armyinfo().empty())
    {
        return;
    }
    if (const auto army =
            TowerMgr::Instance().addTagEnenmyData(reply->towerid(), ArmyInfo::fromJson(reply->armyinfo())))
    {
        UITowerFightPanel::Show(army, reply->towerid());
    }
}

void EndFight(const Reply& reply)
{
    TowerMgr::Instance().SetTowerData(RecordOf(reply));
    TowerViewLogic::Refresh(); // the player may be back already
}

void GiveAward(const Reply& reply)
{
    TakeAndShow(reply);
    TowerViewLogic::refreshTowerCoin();
    ShowRewards(RewardID::Tower, ParseRewards(reply->awardliststr(), ',', '_'));
}

/// The floor had opened its gift already.
void RefuseAward()
{
    ShowFault(TextKey::TowerRewardFailed);
    TowerViewLogic::Refresh();
}

// Null counts as a refusal, and so does each result other than TOWER_SUCCESS. The null check is
// needed since requirestAward hands this function straight to RequestSender, without the filter in
// Send.
void HandleAward(const Reply& reply)
{
    reply && reply->towerresulttype() == TOWER_SUCCESS ? GiveAward(reply) : RefuseAward();
}

void BeginAnew(const Reply& reply)
{
    // Comes before TakeAndShow, so that clearing can't touch the new record.
    TowerMgr::Instance().reset();
    TakeAndShow(reply);
    TowerViewLogic::refreshTowerCoin(); // gifts that still waited are opened
}

void HandleReset(const Reply& reply)
{
    if (reply->towerresulttype() == TOWER_SUCCESS)
    {
        BeginAnew(reply);
    }
    // The server's text is shown after success and failure alike. A pushed reset shows a fixed
    // text instead, and only on failure.
    UIMsgTips::ShowText(reply->tipmsg());
}

void HandleSweep(const Reply& reply)
{
    // TOWER_FAIL alone stops here; other results go on to the rewards. HandleReset is stricter and
    // wants TOWER_SUCCESS.
    if (reply->towerresulttype() == TOWER_FAIL)
    {
        UIMsgTips::ShowText(reply->tipmsg());
        return;
    }
    // A sweep's reply may come without a record. The check keeps TakeAndShow from replacing the
    // known one with null.
    if (reply->has_towerdata())
    {
        TakeAndShow(reply);
    }
    TowerViewLogic::refreshTowerCoin();
    std::vector<TagItemInfo> rewards;
    for (const RewardInfoMsg& reward : reply->sweeprspmsg().rewardinfolist())
    {
        rewards.push_back({.itemID = reward.type(), .itemNum = reward.count()});
    }
    ShowRewards(RewardID::Common, std::move(rewards));
}

void OnMsgTowerData(int32_t, std::string_view message)
{
    const Reply push = ProtobufHelper::DeSerialize<MsgTowerResponse>(message);
    if (!push)
    {
        return;
    }
    switch (push->towertype())
    {
    case TOWER_PANEL_INFO:
        return TakeAndShow(push);
    case TOWER_END_FIGHT:
        return EndFight(push);
    case TOWER_GET_REWARD:
        return HandleAward(push);
    case TOWER_RESET_DATA:
        return push->towerresulttype() == TOWER_SUCCESS ? BeginAnew(push) : ShowFault(TextKey::TowerResetFailed);
    case TOWER_REQUIRE_ENEMY:
        return ShowEnemy(push);
    default: // nothing that a push would tell
        return;
    }
}

// --- requests

MsgTowerRequest Request(eTowerType type)
{
    MsgTowerRequest request;
    request.set_towertype(type);
    return request;
}

// Drops null replies, so handlers passed in here may use theirs unchecked. A handler is a plain
// function pointer and can't carry state from the caller.
void Send(const MsgTowerRequest& request, void (*handle)(const Reply&))
{
    RequestSender::SendMessage<MsgTowerResponse>(MsgDef::MSG_TOWER, request,
                                                 [handle](const Reply& reply)
                                                 {
                                                     if (reply)
                                                     {
                                                         handle(reply);
                                                     }
                                                 });
}

// Takes the list by value and moves its entries out, appending them to whatever the field already
// holds.
template <class Changes>
void Add(TowerMgr::ChangeList changes, Changes& to)
{
    for (TagTowerHeroChange& change : changes)
    {
        *to.Add() = std::move(change);
    }
}

/// How full the gauge of a side's magic weapon is; the default once its main role is gone.
float GaugeOf(ePlayerCamp camp, float otherwise)
{
    const Character* const unit = Battle::Current().units.GetMainPlayWithCamp(camp);
    return unit ? unit->Force().MagicPercent : otherwise;
}

} // namespace

void NetMsg_Tower::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_TOWER, OnMsgTowerData);
}

void NetMsg_Tower::SendMsgGetTowerPanel()
{
    Send(Request(TOWER_PANEL_INFO), TakeAndShow);
}

void NetMsg_Tower::requreTowerId(int32_t floor)
{
    MsgTowerRequest request = Request(TOWER_REQUIRE_ENEMY);
    request.set_towerid(floor);
    Send(request, ShowEnemy);
}

// Reports both sides in one request: the player's changes and gauge go into towerdata, the enemy's
// into the request itself. The two set_magicpercent calls thus fill different messages. The gauges
// are read from the current battle; if a side's main role is gone, TowerMgr's stored value stands
// in for the player and 0 for the enemy.
void NetMsg_Tower::SendTowerEndFight(towerSucess result, const std::vector<battle::HurtValue>& hurts)
{
    const TowerMgr& tower = TowerMgr::Instance();
    MsgTowerRequest request = Request(TOWER_END_FIGHT);
    TagTowerData& own = *request.mutable_towerdata();
    own.set_userid(GameData::MainRole()->UUID());
    own.set_currtowerid(tower.selectTowerId);
    Add(TowerMgr::getPlayerHeroChange(hurts), *own.mutable_herochagemap());
    own.set_magicpercent(GaugeOf(ePlayerCamp::Me, tower.GetMainRoleDieMagicPer()));

    const auto& enemy = tower.getCurrEnemyData();
    // Empty if no enemy is known; the changes are then still collected and sent.
    const std::string enemyId = enemy && enemy->player ? enemy->player->roleBaseInfo->id : std::string();
    Add(TowerMgr::getEnemyHeroChange(enemyId, hurts, ePlayerCamp::Enemy), *request.mutable_enemyherochangelist());
    request.set_win(static_cast<int32_t>(result));
    request.set_magicpercent(GaugeOf(ePlayerCamp::Enemy, 0));
    Send(request, EndFight);
}

void NetMsg_Tower::requirestAward(int32_t floor)
{
    MsgTowerRequest request = Request(TOWER_GET_REWARD);
    request.set_towerid(floor);
    const auto onFailure = [](int32_t code, const std::string&)
    {
        if (code != NetworkTask::TimeOutCode) // then the request is sent again
        {
            // Other failures end like a refused award, with the message and a refresh of the
            // window.
            RefuseAward();
        }
    };
    RequestSender::SendMessage<MsgTowerResponse>(MsgDef::MSG_TOWER, request, HandleAward, onFailure);
}

void NetMsg_Tower::resetTower()
{
    Send(Request(TOWER_RESET_DATA), HandleReset);
}

void NetMsg_Tower::SendTowerSweepReqMsg()
{
    Send(Request(TOWER_SWEEP), HandleSweep);
}
