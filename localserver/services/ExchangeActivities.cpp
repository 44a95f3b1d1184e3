/*
 * Runs an activity in which players trade items for a reward, a limited number of times per
 * exchange. The table says what an exchange needs, gives and allows; the player's record counts
 * how often he has made it. BeginExchanges supplies the counters at 0, Exchange raises them, and
 * RenewExchanges sets the daily ones back on a new day.
 */
#include "activity/centre/ActivityReward.h"
#include "activity/exchange/ActivityExchangeTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityExchange/activityExchange.pb.h"

#include <algorithm>

using activityExchange::ActivityCommonReqMsg;
using activityExchange::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t ItemExchange = 1071;

auto ExchangesOf(const Player& player)
{
    return player.world.tables.Get<ActivityExchangeTypeSubCfg>(ConfigMgr::Instance().m_ActivityExchangeTypeSubCfg);
}

// Makes one counter for each row the table has now. The cfgId is written as text because Exchange
// later finds the counter by the id from the request.
Json::Object BeginExchanges(Player& player)
{
    Json::Array exchanges;
    for (const auto& row : ExchangesOf(player))
    {
        exchanges.push_back({{"cfgId", std::to_string(row->id)}, {"time", 0}, {"isrefresh", row->isrefresh}});
    }
    const std::string id = std::to_string(ItemExchange);
    return {{"id", id}, {"cfgId", id}, {"subItemList", exchanges}};
}

/// Some can be made so often each day.
void RenewExchanges(Player& player)
{
    const std::string id = std::to_string(ItemExchange);
    // A player without the record has no counters to renew, and writing one here would start the
    // activity for him by another way than BeginExchanges.
    if (!player.records.Find(DataSyn::ActivityExchangeType, id))
    {
        return;
    }
    const auto item = player.records.Get<ActivityExchangeTypeItem>(DataSyn::ActivityExchangeType, id);
    for (const auto& entry : item.subItemList)
    {
        // The entries are held through pointers, so they can be changed although the item is
        // const, and the Set below saves the new counts.
        entry->time = entry->isrefresh ? 0 : entry->time;
    }
    player.records.Set(DataSyn::ActivityExchangeType, id, item);
}

/// Returns why not; nothing when he has made the exchange.
const char* Exchange(Player& player, const std::string& activity, const std::string& exchangeId)
{
    const auto exchange = ExchangesOf(player).Find(exchangeId);
    const auto item = player.records.Get<ActivityExchangeTypeItem>(DataSyn::ActivityExchangeType, activity);
    const auto entry = std::ranges::find(item.subItemList, exchangeId, &ActivityExchangeTypeSubItem::cfgId);
    // Both lookups are tested before they are used. With 3 exchanges allowed, the third passes at
    // a count of 2 and the next is refused at 3. An unknown exchange gets the same words as one
    // that is used up.
    if (!exchange || entry == item.subItemList.end() || (*entry)->time >= exchange->time)
    {
        return "兑换次数已用完";
    }
    std::vector<std::pair<int32_t, int32_t>> needs;
    for (const ActivityCfgGoods& need : exchange->GetExchangeNeed())
    {
        needs.emplace_back(need.goodsId, need.goodsCount);
    }
    if (!player.PayAll(needs))
    {
        return "道具不足";
    }
    // Counted and saved only after the payment, so a failed attempt doesn't use up one of the
    // exchanges.
    ++(*entry)->time;
    player.records.Set(DataSyn::ActivityExchangeType, activity, item);
    const ActivityCfgGoods reward = ActivityReward::ReadGoods(exchange->awardGift);
    player.Give(reward.goodsId, reward.goodsCount);
    return nullptr;
}

} // namespace

void AddExchangeActivities(Services& services)
{
    RunActivity(services,
                {.id = ItemExchange, .days = 7, .syncType = DataSyn::ActivityExchangeType, .begin = BeginExchanges});
    services.onNewDay.push_back(RenewExchanges);
    services.Add(MsgDef::MSG_ACTIVITY_EXCHANGE_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 { AnswerActivity(request, reply, Exchange(player, request.activityid(), request.subitemid())); });
}

} // namespace localserver
