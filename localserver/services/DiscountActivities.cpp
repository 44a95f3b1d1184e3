/*
 * Sells goods at a lower price, each a limited number of times a day. BeginDiscounts fills the
 * day's record with the goods of the table, and BuyAtDiscount checks a purchase against both the
 * record and the table before it takes the gold. The record counts what was bought; limits, prices
 * and contents are read from the table at each purchase. As the activity lasts one day, a new
 * record brings the counts back to 0.
 */
#include "activity/centre/ActivityReward.h"
#include "activity/discount/ActivityDailyDiscountTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/activityDailyDiscountType/activityDailyDiscountType.pb.h"
#include "util/GameTypes.h"

#include <algorithm>

using activityDailyDiscountType::ActivityCommonReqMsg;
using activityDailyDiscountType::ActivityCommonRspMsg;

namespace localserver
{
namespace
{

constexpr int32_t DailyDiscounts = 1091;

auto GoodsOf(const Player& player)
{
    return player.world.tables.Get<ActivityDailyDiscountItemCfg>(ConfigMgr::Instance().m_ActivityDailyDiscountItemCfg);
}

Json::Object BeginDiscounts(Player& player)
{
    Json::Array goods;
    for (const auto& row : GoodsOf(player))
    {
        // The count is the number of purchases so far, not the number of pieces; those are part of
        // itemIdAndNum.
        goods.push_back(
            {{"cfgId", row->id}, {"itemId", ActivityReward::ReadGoods(row->itemIdAndNum).goodsId}, {"count", 0}});
    }
    const std::string id = std::to_string(DailyDiscounts);
    return {{"id", id}, {"cfgId", id}, {"subItemList", goods}};
}

/// Returns why not; nothing when he has it now.
const char* BuyAtDiscount(Player& player, const std::string& activity, const std::string& goodsId)
{
    const auto goods = GoodsOf(player).Find(goodsId);
    const auto item = player.records.Get<ActivityDailyDiscountTypeItem>(DataSyn::ActivityDailyDiscountType, activity);
    // The request names the goods by text while the record keeps a number, so the number is turned
    // into text to compare.
    const auto entry = std::ranges::find_if(item.subItemList, [&goodsId](const auto& each)
                                            { return std::to_string(each->cfgId) == goodsId; });
    // The goods must be in the table and in the record: a row added to the table after the day's
    // record was made can't be bought from that record.
    if (!goods || entry == item.subItemList.end())
    {
        return "商品已下架";
    }
    // With a limit of 2, counts of 0 and 1 let him buy, and 2 turns him away.
    if ((*entry)->count >= goods->countLimit)
    {
        return "购买次数已用完";
    }
    if (player.records.Number(DataSyn::USER_DATA, player.id, "vip") < goods->vipLimit)
    {
        return "VIP等级不足";
    }
    // Stands last among the checks because it takes the gold: a refusal after it would cost him
    // the price without the goods.
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), goods->priceAfterDiscount))
    {
        return "元宝不足";
    }
    ++(*entry)->count;
    // Writes the raised count back to the record; without this the limit would never be reached.
    player.records.Set(DataSyn::ActivityDailyDiscountType, activity, item);
    const ActivityCfgGoods bought = ActivityReward::ReadGoods(goods->itemIdAndNum);
    // One purchase gives the whole pack, so goodsCount may be more than one while the count above
    // rises by 1.
    player.Give(bought.goodsId, bought.goodsCount);
    return nullptr;
}

} // namespace

void AddDiscountActivities(Services& services)
{
    // There is no end step, since goods that weren't bought leave nothing to hand out.
    RunActivity(
        services,
        {.id = DailyDiscounts, .days = 1, .syncType = DataSyn::ActivityDailyDiscountType, .begin = BeginDiscounts});
    services.Add(MsgDef::MSG_ACTIVITY_DailyDiscount_TYPE,
                 [](Player& player, const ActivityCommonReqMsg& request, ActivityCommonRspMsg& reply)
                 { AnswerActivity(request, reply, BuyAtDiscount(player, request.activityid(), request.subitemid())); });
}

} // namespace localserver
