/*
 * Lets a player buy back the rewards of trials that he didn't win often enough on the day before.
 * CountWins adds up the day's wins, OfferMissed turns them into offers at the first call on the
 * next day and starts a new count, and Retrieve sells one offer at the normal or the perfect
 * price. The offers live in the player's records, where the client sees them, while the count is
 * in MissedRewardsState.
 */
#include "activity/retrieval/ActivityRetrieveRewardSynItem.h"
#include "activity/retrieval/RewardsBackCfg.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityRetrieveType/activityRetrieveType.pb.h"
#include "tables/pve/PveTables.h"
#include "util/Numbers.h"

#include <algorithm>
#include <chrono>
#include <map>

using activityRetrieveType::ActivityCommonReqMsg;
using activityRetrieveType::ActivityCommonRspMsg;

namespace localserver
{

// Both fields belong together: the wins are those of this day, and OfferMissed replaces the two at
// once.
struct MissedRewardsState
{
    int32_t day = 0;                 // for which he has his offers
    std::map<int32_t, int32_t> wins; // on it, by the first four digits of the levels
};
RECORD_FIELDS(MissedRewardsState, day, wins)

namespace
{

/// Trials open on some days of the week, from a level on.
bool WasOpenYesterday(const Player& player, const CONFIG_pve::copyInfo& trial)
{
    // Weekdays are numbered from 1 for Monday to 7 for Sunday, and the trial is open if the digit
    // occurs in its time. On a Monday yesterday gives 7, so a trial with "135" was closed. The
    // level is the one that he has now, not yesterday's.
    const std::chrono::sys_days yesterday{std::chrono::days(player.world.clock.Today() - 1)};
    const unsigned weekday = std::chrono::weekday(yesterday).iso_encoding();
    return trial.time.find(std::to_string(weekday)) != std::string::npos &&
           player.records.Number(DataSyn::USER_DATA, player.id, "level") >= trial.openLv;
}

// The costs become numbers here, but the rewards stay text until Retrieve parses those of the
// chosen kind.
ActivityRetrieveRewardSynSubItem MakeOffer(const RewardsBackCfg& row, int32_t maxCount, int32_t count)
{
    return {.id = ParseInt(row.id),
            .maxCount = maxCount,
            .count = count,
            .normalReward = row.normalRewards,
            .normalType = row.normalCostType,
            .normalCost = ParseInt(row.normalCost),
            .perfectReward = row.perfectRewards,
            .perfectType = row.perfectCostType,
            .perfectCost = ParseInt(row.perfectCost)};
}

/// What he could have won on the day before, and hasn't. Whoever is new has missed everything.
void OfferMissed(Player& player)
{
    auto& state = player.states.Get<MissedRewardsState>();
    const int32_t today = player.world.clock.Today();
    // This runs both for every player and on a new day; the second run on the same day must not
    // wipe the wins counted since.
    if (state.day == today)
    {
        return;
    }
    ActivityRetrieveRewardSynItem offers;
    offers.id = offers.userId = player.id;
    for (const auto& row : player.world.tables.Get<RewardsBackCfg>(ConfigMgr::Instance().m_ActivityRetrieveRewardCfg))
    {
        const auto trial = player.world.tables.Get<CONFIG_pve::copyInfo>().Find(row->id);
        // The count is worth something only if it is from yesterday. If he was last here earlier,
        // he won nothing yesterday. With a trial of 2 wins a day, 1 win gives an offer with count
        // 1 of 2, and 2 wins give none.
        const int32_t wins = state.day == today - 1 ? state.wins[row->Type] : 0;
        if (trial && wins < trial->count && WasOpenYesterday(player, *trial))
        {
            offers.subList.push_back(
                std::make_shared<ActivityRetrieveRewardSynSubItem>(MakeOffer(*row, trial->count, wins)));
        }
    }
    // Has to come after the loop, which still needs yesterday's wins; they are dropped here.
    state = {.day = today};
    MarkActivity(player, offers.CfgId(), !offers.subList.empty());
    if (offers.subList.empty())
    {
        // Without this, offers from an earlier day would stay in the records and could still be
        // bought.
        player.records.Remove(DataSyn::ActivityRetrieveType, player.id);
    }
    else
    {
        player.records.Set(DataSyn::ActivityRetrieveType, player.id, offers);
    }
}

void CountWins(Player& player, const Deed& deed)
{
    if (deed.kind == Deed::WinLevel || deed.kind == Deed::SweepLevel)
    {
        // The last two digits of the level are cut off: 700103 counts for 7001, which is what the
        // rows' Type is compared with. A sweep counts as often as it was done, a won level once.
        player.states.Get<MissedRewardsState>().wins[deed.what / 100] +=
            deed.kind == Deed::SweepLevel ? static_cast<int32_t>(deed.count) : 1;
    }
}

/// Returns why not; empty when he has the rewards now.
std::string Retrieve(Player& player, const ActivityCommonReqMsg& request)
{
    constexpr int32_t VipForPerfect = 4;
    const auto offers = player.records.Get<ActivityRetrieveRewardSynItem>(DataSyn::ActivityRetrieveType, player.id);
    const auto offer =
        std::ranges::find(offers.subList, ParseInt(request.activityid()), &ActivityRetrieveRewardSynSubItem::id);
    // A second request for the same offer ends here, before anything is paid.
    if (offer == offers.subList.end() || (*offer)->istaken)
    {
        return "奖励已经找回";
    }
    const bool isPerfect = request.type() == static_cast<int32_t>(RetrieveRewardType::Perfect);
    if (isPerfect && player.records.Number(DataSyn::USER_DATA, player.id, "vip") < VipForPerfect)
    {
        return "VIP等级不足";
    }
    // The list is const but holds pointers, so the change reaches the offer itself, and Set below
    // stores it.
    ActivityRetrieveRewardSynSubItem& taken = **offer;
    const Player::Price price{isPerfect ? std::pair(taken.perfectType, taken.perfectCost)
                                        : std::pair(taken.normalType, taken.normalCost)};
    // Payment is the last thing that can refuse. Only after it is the offer marked and saved, and
    // then the rewards are given.
    if (!player.Pay(price))
    {
        return player.WhyNotPay(price);
    }
    taken.istaken = true;
    player.records.Set(DataSyn::ActivityRetrieveType, player.id, offers);
    GiveAll(player, ActivityRetrieveRewardDataHolder::GetRewards(isPerfect ? taken.perfectReward : taken.normalReward));
    return {};
}

} // namespace

void AddMissedRewards(Services& services)
{
    // Players who are there already get their offers at once, the others when their new day
    // begins.
    services.forEveryPlayer.push_back(OfferMissed);
    services.onNewDay.push_back(OfferMissed);
    services.onDeed.push_back(CountWins);
    services.Add(MsgDef::MSG_ACTIVITY_RETRIEVE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 {
                     const std::string refusal = Retrieve(player, request);
                     AnswerActivity(request, reply, refusal.empty() ? nullptr : refusal.c_str());
                 });
}

} // namespace localserver
