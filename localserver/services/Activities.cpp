/*
 * Runs the activities that come and go by the calendar, and keeps the red point of the activity
 * centre. RunActivity hangs each plan on two hooks: LookAfter for a single player and LookAfterAll
 * at midnight, where a contest is paid first. Both compare the run noted in ActivityState::begun
 * with the one that PresentRun works out from today's date, and call End and Begin where they
 * differ. The red point joins two lists: marked, which AnswerSeen clears once the player has
 * looked, and gifts, which MarkWhile keeps in step with what waits for him.
 */
#include "localserver/services/Activities.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "activity/count/ActivityCountTypeCfg.h"
#include "activity/rate/ActivityRateTypeCfg.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RedPointService/RedPointService.pb.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <chrono>
#include <fmt/format.h>
#include <iterator>
#include <limits>
#include <map>
#include <optional>
#include <utility>
#include <vector>

using RedPointService::RedPointServiceRequest;
using RedPointService::RedPointServiceResponse;

namespace localserver
{

// Two lists light the same red point because they go out differently: looking clears marked, while
// an entry in gifts goes only when the gift does.
struct ActivityState
{
    std::map<int32_t, int32_t> begun; // by activity, the first day of the run that he takes part in
    std::vector<std::string> marked;  // what he hasn't seen yet
    std::vector<std::string> gifts;   // where gifts wait for him; not saved, as each settling works it out
};
// As gifts is left out, it is empty after loading, and the first settling finds the difference and
// fills it again.
RECORD_FIELDS(ActivityState, begun, marked)

namespace
{

constexpr int32_t CentreRedPoint = 137;
// Both the id of the plan and the key of the row in ActivityRateTypeCfg that holds the hours.
constexpr int32_t DoubleDrops = 1031;

/// Midnight of a day of Clock::Today, as the client's tables write it.
std::string MidnightOf(int32_t day)
{
    // The day counts from 1 January 1970: day 20000 is 4 October 2024 and gives "202410040000".
    const std::chrono::year_month_day date = std::chrono::sys_days(std::chrono::days(day));
    return fmt::format("{:04}{:02}{:02}0000", static_cast<int>(date.year()), static_cast<unsigned>(date.month()),
                       static_cast<unsigned>(date.day()));
}

// Takes away what Begin has set up. The plan's own end comes first, while the records are still
// there for it to read. The entry in begun is left to LookAfter.
void End(Player& player, const ActivityPlan& plan)
{
    const std::string id = std::to_string(plan.id);
    if (plan.end)
    {
        plan.end(player);
    }
    player.records.Remove(DataSyn::ActivityModifiedCfg, id);
    player.records.Remove(plan.syncType, id);
    std::erase(player.states.Get<ActivityState>().marked, id);
    if (plan.redPoint != 0)
    {
        player.SetRedPoint(plan.redPoint, false);
    }
}

void Begin(Player& player, const ActivityPlan& plan, int32_t firstDay)
{
    const std::string id = std::to_string(plan.id);
    const std::string start = MidnightOf(firstDay);
    // The end is the midnight after the last day: 7 days from day 19999 last from "202410030000"
    // to "202410100000".
    const std::string end = MidnightOf(firstDay + plan.days);
    // Without days of its own, the second period ends with the first.
    const std::string viceEnd = plan.viceDays > 0 ? MidnightOf(firstDay + plan.viceDays) : end;
    player.records.Set(DataSyn::ActivityModifiedCfg, id,
                       ActivityModifyItem{.id = plan.id,
                                          .startTime = start,
                                          .endTime = end,
                                          .version = std::numeric_limits<int32_t>::max(),
                                          .startViceTime = start,
                                          .endViceTime = viceEnd});
    if (plan.begin)
    {
        player.records.Change(plan.syncType, id) = plan.begin(player);
    }
    // A plan with a red point of its own lights that one; the others are marked in the centre.
    plan.redPoint == 0 ? MarkActivity(player, plan.id) : player.SetRedPoint(plan.redPoint, true);
}

/// The first day of the run that is on; nothing while the activity rests.
std::optional<int32_t> PresentRun(const World& world, const ActivityPlan& plan)
{
    const int32_t today = world.clock.Today();
    // Runs follow each other from day 0 in steps of days plus rest, so they are the same for
    // everybody and nothing about them needs saving. The sum must not be 0. With 5 days and 2 of
    // rest, day 20000 belongs to the run from 19999, which is on until 20003; 20004 and 20005 are
    // rest.
    const int32_t firstDay = today - today % (plan.days + plan.rest);
    return today < firstDay + plan.days ? std::optional(firstDay) : std::nullopt;
}

/// The run that he takes part in is over.
bool IsOver(Player& player, const ActivityPlan& plan)
{
    const auto& begun = player.states.Get<ActivityState>().begun;
    const auto run = begun.find(plan.id);
    // During the rest PresentRun gives nothing, which also differs from the noted day. Whoever has
    // not begun has nothing that could be over.
    return run != begun.end() && PresentRun(player.world, plan) != run->second;
}

void LookAfter(Player& player, const ActivityPlan& plan)
{
    auto& begun = player.states.Get<ActivityState>().begun;
    // The old run has to end first, since End removes the records under the same id that Begin
    // writes. Once the entry is erased, the next run can begin in the same call.
    if (IsOver(player, plan))
    {
        End(player, plan);
        begun.erase(plan.id);
    }
    // The entry in begun makes it harmless to call this again during a run. Somebody who comes
    // late gets the first day of the run, not today, and so the same dates as the others.
    if (const auto run = PresentRun(player.world, plan); run && !begun.contains(plan.id))
    {
        Begin(player, plan, *run);
        begun[plan.id] = *run;
    }
}

/// A contest is paid before anybody's score begins anew, to those for whom it ends: somebody may have just come.
void LookAfterAll(const std::vector<Player*>& everybody, const ActivityPlan& plan)
{
    const auto isOver = [&plan](Player* player) { return IsOver(*player, plan); };
    // One for whom it is over means that the list isn't empty, so front() below is valid. A plan
    // with a rank needs a payPlace as well.
    if (plan.rank && std::ranges::any_of(everybody, isOver))
    {
        int32_t place = 0;
        for (Player* const player : plan.rank(*everybody.front()))
        {
            // Those who are not paid count too, so that the others keep their places: if the
            // second of three is already in the new run, places 1 and 3 are paid.
            ++place;
            if (isOver(player))
            {
                plan.payPlace(*player, place);
            }
        }
    }
    // Only now, as LookAfter ends the old run and replaces its entry in begun, after which isOver
    // would find nobody to pay.
    for (Player* const player : everybody)
    {
        LookAfter(*player, plan);
    }
}

/// The activities that share a tab with this one, and itself.
std::vector<std::string> TabOf(Player& player, const std::string& activity)
{
    const auto rows = player.world.tables.Get<ActivityCountTypeCfg>(ConfigMgr::Instance().m_ActivityCountTypeCfg);
    const auto own = rows.Find(activity);
    // The activity is in from the start, so that one without a row, or with group 0, makes a tab
    // of its own.
    std::vector<std::string> tab = {activity};
    for (const auto& row : rows)
    {
        if (own && own->group != 0 && row->group == own->group)
        {
            tab.push_back(row->id);
        }
    }
    return tab;
}

/// An activity with a window of its own remembers that he has been there.
void NoteVisit(Player& player, const std::string& activity)
{
    // Only a record that is there already gets the flag.
    if (player.records.Find(DataSyn::ActivityEvilBaoArrive, activity))
    {
        player.records.Change(DataSyn::ActivityEvilBaoArrive, activity)["hasViewed"] = true;
    }
}

void AnswerSeen(Player& player, const RedPointServiceRequest& request, RedPointServiceResponse& reply)
{
    reply.set_resptype(request.reqtype());
    reply.set_issuccess(true);
    // Any other red point simply goes out. For the centre, the request names the activity whose
    // tab was opened, and the marks of that whole tab go. The red point itself follows at the next
    // settling.
    if (request.id() != CentreRedPoint)
    {
        NoteVisit(player, request.extrainfo());
        return player.SetRedPoint(request.id(), false);
    }
    auto& marked = player.states.Get<ActivityState>().marked;
    for (const std::string& activity : TabOf(player, request.extrainfo()))
    {
        std::erase(marked, activity);
    }
}

void SetCentreRedPoint(Player& player)
{
    const auto& state = player.states.Get<ActivityState>();
    // A copy, as the marks must stay. An activity in both lists is named once: marked 5 and 8 with
    // gifts 8 and 9 gives 5, 8 and 9.
    std::vector<std::string> lit = state.marked;
    std::ranges::copy_if(state.gifts, std::back_inserter(lit),
                         [&state](const std::string& activity)
                         { return std::ranges::count(state.marked, activity) == 0; });
    player.SetRedPointFor(CentreRedPoint, std::move(lit));
}

} // namespace

void RunActivity(Services& services, ActivityPlan plan)
{
    // This hook takes a copy of the plan; the next may move it, and so must come second.
    services.forEveryPlayer.push_back([plan](Player& player) { LookAfter(player, plan); });
    services.onMidnight.push_back([plan = std::move(plan)](const std::vector<Player*>& everybody)
                                  { LookAfterAll(everybody, plan); });
}

bool AreDropsDouble(World& world, int64_t moment)
{
    const auto row =
        world.tables.Get<ActivityRateTypeCfg>(ConfigMgr::Instance().m_ActivityRateTypeCfg).Find(DoubleDrops);
    const LocalTime date = TimeUtil::GetDateByStamp(moment);
    // Half past seven in the evening and five seconds is 193005.
    const int32_t time = (date.hour * 100 + date.minute) * 100 + date.second; // as the table writes it
    // The cell holds spans such as "120000:140000;190000:210000", of which one has to fit; both
    // ends belong to the span. The row must exist, and each span must have two ends.
    return std::ranges::any_of(SplitCell(row->timeStr, ';'),
                               [time](std::string_view hours)
                               {
                                   const auto ends = SplitCell(hours, ':');
                                   return ParseInt(ends[0]) <= time && time <= ParseInt(ends[1]);
                               });
}

// Gives the text of the error, or null when there was a gift.
const char* GiveTaken(Player& player, const std::string& gift)
{
    GiveGift(player, gift);
    return gift.empty() ? "不能领取" : nullptr;
}

void SendRest(Player& player, const std::string& activityTitle, const std::vector<std::string>& gifts)
{
    // When nothing is left to give, no mail is sent.
    if (const std::string goods = GoodsOfGifts(player, gifts); !goods.empty())
    {
        SendMail(player, {.title = activityTitle, .content = "这是你还没有领取的奖励，请收下。", .goods = goods});
    }
}

void MarkActivity(Player& player, int32_t activity)
{
    MarkActivity(player, std::to_string(activity));
}

void MarkActivity(Player& player, const std::string& activity, bool isMarked)
{
    auto& marked = player.states.Get<ActivityState>().marked;
    // Erasing first keeps an activity from being listed twice; marking it again moves it to the
    // end. The client's red point is not touched here, but at the next settling.
    std::erase(marked, activity);
    if (isMarked)
    {
        marked.push_back(activity);
    }
}

// The condition is asked at every settling, so whoever gives or takes a gift needn't think of the
// red point.
void MarkWhile(Services& services, const std::string& activity, std::function<bool(const Player&)> hasGift)
{
    services.onSettle.push_back(
        [activity, hasGift = std::move(hasGift)](Player& player)
        {
            auto& gifts = player.states.Get<ActivityState>().gifts;
            const bool hasOne = hasGift(player);
            // The list already says the same, so there is nothing to change.
            if (hasOne == (std::ranges::count(gifts, activity) > 0))
            {
                return;
            }
            // Both branches must have the same type: push_back gives nothing, while erase gives a
            // count, hence the cast.
            hasOne ? gifts.push_back(activity) : static_cast<void>(std::erase(gifts, activity));
            // Set here as well, because the general hook for it may have run before this one in
            // the same settling.
            SetCentreRedPoint(player);
        });
}

void AddActivities(Services& services)
{
    services.Add(MsgDef::MSG_RED_POINT_SERVICE, AnswerSeen);
    // AnswerSeen and MarkActivity change only the list of marks; this is what brings it to the red
    // point.
    services.onSettle.push_back(SetCentreRedPoint);
    RunActivity(services, {.id = DoubleDrops, .days = 7});
}

} // namespace localserver
