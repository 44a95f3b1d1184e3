#include "activity/recharge/ActivityDailyChargeTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyRecharge/activityDailyRecharge.pb.h"

#include <algorithm>

using activityDailyRecharge::ActivityCommonReqMsg;
using activityDailyRecharge::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t DailyCharge = 1111;

auto ChargeGoalsOf(const Player& player)
{
    return player.world.tables.Get<ActivityDailyChargeTypeSubItemCfg>(
        ConfigMgr::Instance().m_ActivityDailyChargeTypeSubCfg);
}

/// Other gifts on each of seven days.
Json::Object BeginCharging(Player& player)
{
    const std::string day = std::to_string(1 + player.world.clock.Today() % 7);
    Json::Array goals;
    for (const auto& goal : ChargeGoalsOf(player))
    {
        if (goal->type == DailyCharge && goal->day == day)
        {
            goals.push_back({{"cfgId", std::to_string(goal->id)}, {"isGet", false}});
        }
    }
    const std::string id = std::to_string(DailyCharge);
    return {{"id", id}, {"userId", player.id}, {"cfgId", id}, {"finishCount", 0}, {"subItemList", goals}};
}

/// Marks the tab when he can claim something new.
void CountCharge(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(DailyCharge);
    if (deed.kind != Deed::Charge || !player.records.Find(DataSyn::ActivityDailyRechargeType, id))
    {
        return;
    }
    auto item = player.records.Get<ActivityDailyChargeTypeItem>(DataSyn::ActivityDailyRechargeType, id);
    const int32_t before = item.finishCount;
    item.finishCount += static_cast<int32_t>(deed.count);
    player.records.Set(DataSyn::ActivityDailyRechargeType, id, item);
    for (const auto& entry : item.subItemList)
    {
        const auto goal = ChargeGoalsOf(player).Find(entry->cfgId);
        if (goal && before < goal->count && goal->count <= item.finishCount)
        {
            MarkActivity(player, DailyCharge);
        }
    }
}

std::string TakeForCharge(Player& player, const std::string& activity, const std::string& goalId)
{
    const auto goal = ChargeGoalsOf(player).Find(goalId);
    const auto item = player.records.Get<ActivityDailyChargeTypeItem>(DataSyn::ActivityDailyRechargeType, activity);
    const auto entry = std::ranges::find(item.subItemList, goalId, &ActivityDailyChargeTypeSubItem::cfgId);
    if (!goal || entry == item.subItemList.end() || (*entry)->isGet || item.finishCount < goal->count)
    {
        return {};
    }
    (*entry)->isGet = true;
    player.records.Set(DataSyn::ActivityDailyRechargeType, activity, item);
    return goal->giftId;
}

void EndCharging(Player& player)
{
    SendRest(player, "每日充值", TakeRest(player, DailyCharge, ChargeGoalsOf(player), TakeForCharge));
}

} // namespace

void AddChargeActivities(Services& services)
{
    RunActivity(services, {.id = DailyCharge,
                           .days = 1,
                           .syncType = DataSyn::ActivityDailyRechargeType,
                           .begin = BeginCharging,
                           .end = EndCharging});
    services.Add(MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 {
                     const std::string gift = TakeForCharge(player, request.activityid(), request.subitemid());
                     AnswerActivity(request, reply, GiveTaken(player, gift));
                 });
    services.onDeed.push_back(CountCharge);
}

} // namespace localserver
