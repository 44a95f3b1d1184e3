/*
 * Runs the daily charge activity out of a record kept with each player. Beginning it fills the
 * record with the goals of the current day out of seven, charge deeds raise the count there, and a
 * goal that the count has reached can be taken once. Client requests and the end of the activity
 * both take gifts through TakeForCharge, so the same conditions hold for both. The goal table is
 * only read.
 */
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
    // The remainder runs from 0 to 6 while the table counts its days from 1: day number 9 makes 9
    // % 7 = 2 and picks the goals of day "3".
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

void CountCharge(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(DailyCharge);
    // Without a record there is nothing to count into, so charges made before the activity begins
    // are lost to it.
    if (deed.kind != Deed::Charge || !player.records.Find(DataSyn::ActivityDailyRechargeType, id))
    {
        return;
    }
    Json::Object& record = player.records.Change(DataSyn::ActivityDailyRechargeType, id);
    record["finishCount"] = NumberIn(record, "finishCount") + deed.count;
}

/// Its gift waits for him.
bool IsReached(const Player& player, const ActivityDailyChargeTypeItem& item,
               const ActivityDailyChargeTypeSubItem& entry)
{
    // A goal that the table doesn't have is never reached. With a goal of 60, a count of 59 fails
    // and 60 passes.
    const auto goal = ChargeGoalsOf(player).Find(entry.cfgId);
    return goal && !entry.isGet && item.finishCount >= goal->count;
}

bool HasChargeGift(const Player& player)
{
    const auto item = player.records.Get<ActivityDailyChargeTypeItem>(DataSyn::ActivityDailyRechargeType,
                                                                      std::to_string(DailyCharge));
    return std::ranges::any_of(item.subItemList, [&](const auto& entry) { return IsReached(player, item, *entry); });
}

std::string TakeForCharge(Player& player, const std::string& activity, const std::string& goalId)
{
    const auto item = player.records.Get<ActivityDailyChargeTypeItem>(DataSyn::ActivityDailyRechargeType, activity);
    const auto entry = std::ranges::find(item.subItemList, goalId, &ActivityDailyChargeTypeSubItem::cfgId);
    // Covers an unknown goal, one already taken and one not reached yet. The empty id tells the
    // caller that nothing was taken.
    if (entry == item.subItemList.end() || !IsReached(player, item, **entry))
    {
        return {};
    }
    (*entry)->isGet = true;
    // Stored before the gift's id goes out, so that a second request for the same goal stops at
    // isGet.
    player.records.Set(DataSyn::ActivityDailyRechargeType, activity, item);
    // IsReached has already found this goal in the table, so the lookup has a row here.
    return ChargeGoalsOf(player).Find(goalId)->giftId;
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
    MarkWhile(services, std::to_string(DailyCharge), HasChargeGift);
    services.Add(MsgDef::MSG_ACTIVITY_DAILY_CHARGE_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 {
                     const std::string gift = TakeForCharge(player, request.activityid(), request.subitemid());
                     AnswerActivity(request, reply, GiveTaken(player, gift));
                 });
    services.onDeed.push_back(CountCharge);
}

} // namespace localserver
