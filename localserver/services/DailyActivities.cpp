/*
 * Runs a set of targets that lasts one day and begins anew on the next. BeginDay builds the record
 * from the table, CountForDay moves its targets on with each deed, and TakeDailyGift yields the
 * gift of a target, both for a request and for the leftovers that EndDay sends. WorthAt says what
 * a deed is worth, judged by the place a target leads to. The state lives in the synced record
 * under ActivityDailyType.
 */
#include "activity/daily/ActivityDailyTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Targets.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyType/activityDailyType.pb.h"

#include <algorithm>

using activityDailyType::ActivityCommonReqMsg;
using activityDailyType::ActivityCommonRspMsg;

namespace localserver
{

// Returns how many steps a deed brings for targets that lead to this place, 0 if none. It lies
// outside the unnamed namespace, so other sources can call it too.
int64_t WorthAt(const Player& player, GoToType place, const Deed& deed)
{
    switch (place)
    {
    case GoToType::NONE: // he only has to come
        // The comparison itself is the worth: 1 for entering the game, 0 for anything else.
        return deed.kind == Deed::EnterGame;
    case GoToType::TO_COPY:
        // Normal and elite levels count alike for these targets, hence the sum.
        return PassesIn(CopyType::COPY_TYPE_NORMAL, player, deed) + PassesIn(CopyType::COPY_TYPE_ELITE, player, deed);
    case GoToType::TO_GAMBLE:
        return deed.kind == Deed::Recruit ? deed.count : 0;
    default:
        return 0;
    }
}

namespace
{

constexpr int32_t DailyTargets = 1051;

auto DailyRows(const Player& player)
{
    return player.world.tables.Get<ActivityDailyTypeSubCfg>(ConfigMgr::Instance().m_ActivityDailyTypeSubCfg);
}

Json::Object BeginDay(Player& player)
{
    ActivityDailyTypeItem item;
    // The record id and the table id are the same text, since there is just this one activity;
    // later reads look it up by that text.
    item.id = item.cfgid = std::to_string(DailyTargets);
    item.subItemList = BeginTargets<ActivityDailyTypeSubItem>(DailyRows(player), DailyTargets);
    return JsonRecord::WriteValues(RecordTypeOf<ActivityDailyTypeItem>(), &item);
}

void CountForDay(Player& player, const Deed& deed)
{
    const std::string id = std::to_string(DailyTargets);
    const auto item = player.records.Get<ActivityDailyTypeItem>(DataSyn::ActivityDailyType, id);
    // The record is written back only if CountForTargets returns true, so that a deed without
    // effect doesn't set a synced record anew.
    if (CountForTargets(player, DailyRows(player), item.subItemList, deed))
    {
        player.records.Set(DataSyn::ActivityDailyType, id, item);
    }
}

bool HasDailyGift(const Player& player)
{
    const auto item =
        player.records.Get<ActivityDailyTypeItem>(DataSyn::ActivityDailyType, std::to_string(DailyTargets));
    return std::ranges::any_of(item.subItemList,
                               [&](const auto& target) { return IsReached(DailyRows(player), *target); });
}

std::string TakeDailyGift(Player& player, const std::string& activity, const std::string& targetId)
{
    // The activity id comes from the caller: from the request in AnswerDaily, and by way of
    // TakeRest at the end of the day.
    return TakeTarget<ActivityDailyTypeItem>(player, DataSyn::ActivityDailyType, DailyRows(player), activity, targetId);
}

void EndDay(Player& player)
{
    SendRest(player, "每日目标", TakeRest(player, DailyTargets, DailyRows(player), TakeDailyGift));
}

void AnswerDaily(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    const std::string gift = TakeDailyGift(player, request.activityid(), request.subitemid());
    AnswerActivity(request, reply, GiveTaken(player, gift));
}

} // namespace

void AddDailyActivities(Services& services)
{
    // No rest is given, and one day is the whole run, so EndDay is the last chance for gifts that
    // weren't taken.
    RunActivity(
        services,
        {.id = DailyTargets, .days = 1, .syncType = DataSyn::ActivityDailyType, .begin = BeginDay, .end = EndDay});
    MarkWhile(services, std::to_string(DailyTargets), HasDailyGift);
    services.Add(MsgDef::MSG_ACTIVITY_DAILY_TYPE, AnswerDaily);
    services.onDeed.push_back(CountForDay);
    // Whoever is in the game at midnight doesn't enter it again, so the new day is counted as an
    // entry for him. Without this, the target of coming would stay open until his next login.
    services.onNewDay.push_back([](Player& player) { CountForDay(player, {Deed::EnterGame}); });
}

} // namespace localserver
