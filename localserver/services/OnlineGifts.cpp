/*
 * Turns time spent online into gifts, which a player claims one after another. The time gathers in
 * OnlineGiftState, while the gifts and their taken marks live in a synced record that is made once
 * for each player. Entry starts the count anew from the present moment, and settling and claims
 * add what has passed since. A claim spends the time that its gift needs, and the client is then
 * told the rest in seconds.
 */
#include "activity/online/ActivityTimeCountTypeItem.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityTimeCountType/activityTimeCountType.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>

using activityTimeCountType::ActivityCommonReqMsg;
using activityTimeCountType::ActivityCommonRspMsg;

namespace localserver
{

/// In milliseconds.
struct OnlineGiftState
{
    int64_t online = 0;   // towards the next gift
    int64_t lastSeen = 0; // up to when it is counted
};
RECORD_FIELDS(OnlineGiftState, online, lastSeen)

namespace
{

constexpr const char* Ladder = "401";

auto LadderGifts(const Player& player)
{
    return player.world.tables.Get<ActivityTimeCountTypeSubCfg>(ConfigMgr::Instance().m_ActivityTimeCountTypeSubCfg);
}

// An existing record is left as it is, so the marks of gifts already taken survive. The gifts go
// in by table order, which is also the order of claiming.
void OfferLadder(Player& player)
{
    if (player.records.Find(DataSyn::ActivityTimeCountType, Ladder))
    {
        return;
    }
    Json::Array gifts;
    for (const auto& gift : LadderGifts(player))
    {
        gifts.push_back({{"cfgId", std::to_string(gift->id)}, {"count", 0}, {"taken", false}});
    }
    player.records.Change(DataSyn::ActivityTimeCountType,
                          Ladder) = {{"id", Ladder}, {"cfgId", Ladder}, {"count", 0}, {"subItemList", gifts}};
}

/// The time since he was last seen counts, unless he has just come.
void CountTime(Player& player, bool wasThere)
{
    OnlineGiftState& state = player.states.Get<OnlineGiftState>();
    const int64_t now = player.world.clock.Now();
    // A clock that has gone back adds nothing instead of taking time away.
    state.online += wasThere ? std::max<int64_t>(now - state.lastSeen, 0) : 0;
    state.lastSeen = now;
}

/// The client counts on from there.
void TellTime(Player& player)
{
    player.records.Change(DataSyn::ActivityTimeCountType, Ladder)["count"] =
        player.states.Get<OnlineGiftState>().online / TimeUtil::ONE_SECOND_MILLIS;
}

/// Returns why not; nothing when he has the gift now. It is the turn of the first one that he hasn't taken.
const char* ClaimOnlineGift(Player& player, const std::string& ladder, const std::string& giftId)
{
    auto item = player.records.Get<ActivityTimeCountTypeItem>(DataSyn::ActivityTimeCountType, ladder);
    const auto next = std::ranges::find(item.subItemList, false, &ActivityTimeCountTypeSubItem::taken);
    const auto row = LadderGifts(player).Find(giftId);
    int64_t& online = player.states.Get<OnlineGiftState>().online;
    // The test for the end must come first, since the next one dereferences the iterator.
    if (next == item.subItemList.end() || (*next)->cfgId != giftId || !row)
    {
        return "不能领取";
    }
    // The table counts in seconds, the state in milliseconds.
    const int64_t needed = row->count * TimeUtil::ONE_SECOND_MILLIS;
    if (online < needed)
    {
        return "在线时间不足";
    }
    (*next)->taken = true;
    player.records.Set(DataSyn::ActivityTimeCountType, ladder, item);
    // Only the needed time is spent: with 700 seconds gathered and 600 needed, 100 count towards
    // the next gift.
    online -= needed;
    GiveGift(player, row->giftId);
    return nullptr;
}

} // namespace

void AddOnlineGifts(Services& services)
{
    services.Add(MsgDef::MSG_ACTIVITY_TIME_COUNT_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 {
                     // Counting comes before the claim is judged, so the time since the last
                     // settling helps to reach the gift.
                     CountTime(player, true);
                     AnswerActivity(request, reply, ClaimOnlineGift(player, request.activityid(), request.subitemid()));
                     TellTime(player); // after a refusal too: the client was ahead
                 });
    services.forEveryPlayer.push_back(OfferLadder);
    services.onSettle.push_back([](Player& player) { CountTime(player, true); });
    services.onEntry.push_back(
        [](Player& player)
        {
            CountTime(player, false);
            TellTime(player);
        });
}

} // namespace localserver
