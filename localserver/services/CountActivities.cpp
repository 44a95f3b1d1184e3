/*
 * Keeps one running count for each activity of a week and hands out gifts when the count reaches
 * the tiers of that activity. BeginCounting writes a fresh record, deeds and logins raise its
 * count through Count, and TakeTier marks a tier as taken and returns its gift as text. Answer
 * uses TakeTier for a request, and EndCounting passes it to TakeRest for what is left when the
 * activity ends. The synced record under ActivityCountType is the shared state; only the last
 * login days are kept apart in CountActivityState.
 */
#include "activity/count/ActivityCountTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/Updates.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activity/activity.pb.h"
#include "util/GameTypes.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

using activity::ActivityCommonReqMsg;
using activity::ActivityCommonRspMsg;

namespace localserver
{

/// By activity, the last day on which he logged in.
struct CountActivityState
{
    std::map<int32_t, int32_t> lastLogin;
};
RECORD_FIELDS(CountActivityState, lastLogin)

namespace
{

auto RowsOf(const Player& player)
{
    return player.world.tables.Get<ActivityCountTypeCfg>(ConfigMgr::Instance().m_ActivityCountTypeCfg);
}

auto TiersOf(const Player& player)
{
    return player.world.tables.Get<ActivityCountTypeSubCfg>(ConfigMgr::Instance().m_ActivityCountTypeSubCfg);
}

Json::Object BeginCounting(Player& player, int32_t activity)
{
    // Forgets the login day of an earlier run. Otherwise a run that begins on a day already noted
    // would not count that day's login.
    player.states.Get<CountActivityState>().lastLogin.erase(activity);
    const std::string id = std::to_string(activity);
    Json::Array tiers;
    for (const auto& tier : TiersOf(player))
    {
        if (tier->parentCfg == activity)
        {
            // The tier's own count stays 0 in this file: IsReached compares the count of the whole
            // activity with the tier's awardCount.
            tiers.push_back({{"cfgId", std::to_string(tier->id)}, {"count", 0}, {"taken", false}});
        }
    }
    return {{"id", id}, {"cfgId", id}, {"count", 0}, {"subItemList", tiers}};
}

/// How much a deed counts for an activity of this type.
int64_t Worth(const Player& player, ActivityType type, const Deed& deed)
{
    // A deed of the wrong kind is worth 0, which Count then ignores, so CountDeed can offer each
    // deed to each row.
    switch (type)
    {
    case ActivityType::GOUNT_CONSUME:
        return deed.kind == Deed::Spend && deed.what == static_cast<int32_t>(eSpecialItemId::Gold) ? deed.count : 0;
    case ActivityType::COUNT_COPY:
        return PassesIn(CopyType::COPY_TYPE_NORMAL, player, deed);
    case ActivityType::COUNT_ELITE_COPY:
        return PassesIn(CopyType::COPY_TYPE_ELITE, player, deed);
    case ActivityType::COUNT_GAMBLE:
        return deed.kind == Deed::Recruit ? deed.count : 0;
    case ActivityType::COUNT_GAMBEL_GOLD:
        // Draws of the PRIMARY kind don't count here, while COUNT_GAMBLE above takes draws of any
        // kind.
        return deed.kind == Deed::Recruit && deed.what != GambleService::PRIMARY ? deed.count : 0;
    case ActivityType::COUNT_RECHARGE:
        return deed.kind == Deed::Charge ? deed.count : 0;
    default:
        return 0;
    }
}

void Count(Player& player, const ActivityCountTypeCfg& row, int64_t more)
{
    // An activity without a record isn't running for this player, so nothing is counted and no
    // record is made by accident.
    if (more <= 0 || !player.records.Find(DataSyn::ActivityCountType, row.id))
    {
        return;
    }
    Json::Object& record = player.records.Change(DataSyn::ActivityCountType, row.id);
    // The count isn't capped at the highest tier; it simply goes on growing.
    record["count"] = NumberIn(record, "count") + more;
}

void CountDeed(Player& player, const Deed& deed)
{
    for (const auto& row : RowsOf(player))
    {
        Count(player, *row, Worth(player, row->activityType, deed));
    }
}

/// Once a day: when he comes, or at midnight if he is there.
void CountLogin(Player& player)
{
    const int32_t today = player.world.clock.Today();
    for (const auto& row : RowsOf(player))
    {
        // A missing entry starts as 0, so the first login of a run differs from today and counts.
        int32_t& last = player.states.Get<CountActivityState>().lastLogin[ParseInt(row->id)];
        if (row->activityType == ActivityType::COUNT_LOGIN && last != today)
        {
            // The day is noted even when the activity has no record and Count does nothing.
            // BeginCounting erases such a note again. Coming twice on one day, or coming and then
            // staying, adds 1 only once for that day.
            last = today;
            Count(player, *row, 1);
        }
    }
}

/// Its gift waits for him.
bool IsReached(const Player& player, const ActivityCountTypeItem& item, const ActivityCountTypeSubItem& entry)
{
    // A tier that the table doesn't have is not reached. With an awardCount of 10, a count of 9 is
    // too little and 10 is enough.
    const auto tier = TiersOf(player).Find(entry.cfgId);
    return tier && !entry.taken && item.count >= tier->awardCount;
}

bool HasCountGift(const Player& player, const std::string& activity)
{
    const auto item = player.records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, activity);
    return std::ranges::any_of(item.subItemList, [&](const auto& entry) { return IsReached(player, item, *entry); });
}

// Returns the gift's text, or an empty one when the tier is unknown, not reached or already taken.
// The goods themselves are left to the caller, which is why both Answer and TakeRest can use it.
std::string TakeTier(Player& player, const std::string& activity, const std::string& tierId)
{
    const auto item = player.records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, activity);
    const auto entry = std::ranges::find(item.subItemList, tierId, &ActivityCountTypeSubItem::cfgId);
    if (entry == item.subItemList.end() || !IsReached(player, item, **entry))
    {
        return {};
    }
    (*entry)->taken = true;
    // The mark was set on the item that was read from the record; it has to be written back, or
    // the tier could be taken again.
    player.records.Set(DataSyn::ActivityCountType, activity, item);
    // The row is there: IsReached has just found it by the same id.
    return TiersOf(player).Find(tierId)->awardGift;
}

void EndCounting(Player& player, int32_t activity)
{
    // TakeRest gets TakeTier itself, so leftover tiers pass the same checks as requested ones.
    SendRest(player, RowsOf(player).Find(activity)->title, TakeRest(player, activity, TiersOf(player), TakeTier));
}

void Answer(Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
{
    const std::string gift = TakeTier(player, request.activityid(), request.subitemid());
    AnswerActivity(request, reply, GiveTaken(player, gift));
}

} // namespace

/// What the gifts for draws bring less than they did when he earned them.
void MakeUpForDraws(Player& player)
{
    // Only tiers that are reached but not taken are made up for. Someone who has reached 11 and 12
    // and taken neither gets 80 + 160 = 240 gold in one mail; if he has taken 11, he gets 160.
    // Nothing here notes that the mail was sent, so a second call with the same record would send
    // it again.
    constexpr const char* Draws = "1002";
    const std::map<std::string, int32_t> missing{{"11", 80}, {"12", 160}, {"13", 400}};
    const auto item = player.records.Get<ActivityCountTypeItem>(DataSyn::ActivityCountType, Draws);
    int32_t gold = 0;
    for (const auto& entry : item.subItemList)
    {
        const auto tier = TiersOf(player).Find(entry->cfgId);
        const auto less = missing.find(entry->cfgId);
        if (tier && less != missing.end() && !entry->taken && item.count >= tier->awardCount)
        {
            gold += less->second;
        }
    }
    if (gold > 0)
    {
        SendMail(player, {.title = "召唤有礼",
                          .content = "活动奖励的元宝已经调整。你在调整之前就达到了目标，这是补给你的差额，请收下。",
                          .goods = fmt::format("{}~{}", static_cast<int32_t>(eSpecialItemId::Gold), gold)});
    }
}

void AddCountActivities(Services& services)
{
    // Days and rest add up to 7 for each of them: 1004 counts for 3 days and rests for 4, the
    // others have no rest.
    for (const auto& [activity, days] : {std::pair(1001, 7), {1002, 7}, {1003, 7}, {1004, 3}})
    {
        // The callbacks keep their own copy of the id, because they are called after the loop
        // variable is gone.
        RunActivity(services, {.id = activity,
                               .days = days,
                               .rest = 7 - days,
                               .syncType = DataSyn::ActivityCountType,
                               .begin = [id = activity](Player& player) { return BeginCounting(player, id); },
                               .end = [id = activity](Player& player) { EndCounting(player, id); }});
        MarkWhile(services, std::to_string(activity),
                  [id = std::to_string(activity)](const Player& player) { return HasCountGift(player, id); });
    }
    services.Add(MsgDef::MSG_ACTIVITY_COUNTTYPE, Answer);
    services.onNewDay.push_back(CountLogin);
    // Entering the game must go to CountLogin, which looks at the day; CountDeed has no worth for
    // it.
    services.onDeed.push_back([](Player& player, const Deed& deed)
                              { deed.kind == Deed::EnterGame ? CountLogin(player) : CountDeed(player, deed); });
}

} // namespace localserver
