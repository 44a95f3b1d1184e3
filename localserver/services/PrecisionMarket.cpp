#include "localserver/Days.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TargetSell/TargetSell.pb.h"
#include "shop/market/PrecisionMarketMainLogic.h"
#include "shop/market/TargetSellRecord.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <utility>

using namespace TargetSell;

namespace localserver
{

struct PrecisionMarketState
{
    int32_t wanted = 0;    // the bundle for which he has gone to charge this week
    int32_t paidAhead = 0; // score for what he pays while an old week waits for him: the new one begins with its rest
};
RECORD_FIELDS(PrecisionMarketState, wanted, paidAhead)

namespace
{

struct Bundle
{
    int32_t group;
    const char* title;
    const char* items;
    int32_t price;
    int32_t days;
};
constexpr Bundle Bundles[] = {{1, "成长礼包", "801001*20,802001*10,1*50000", 12, 3},
                              {2, "强化礼包", "804001*10,805001*20,1*200000", 30, 3},
                              {3, "豪华礼包", "704001*30,800001*5,2*300,1*500000", 68, 7}};

TargetSellRecord Read(const Player& player)
{
    return player.records.Get<TargetSellRecord>(DataSyn::BENEFIT_SELL_DATA, player.id);
}

void Write(Player& player, const TargetSellRecord& record)
{
    player.records.Set(DataSyn::BENEFIT_SELL_DATA, player.id, record);
}

/// A week with new bundles and a new score.
TargetSellRecord NewWeek(const Player& player, int32_t score)
{
    const auto after = [now = player.world.clock.Now()](int32_t days) { return Midnight(now, days); };

    TargetSellRecord record{.userId = player.id, .benefitScore = score, .itemMap = {}, .nextClearScoreTime = after(7)};
    for (const Bundle& bundle : Bundles)
    {
        record.itemMap[bundle.group] = {.itemGroupId = bundle.group,
                                        .finishTime = after(bundle.days) / TimeUtil::ONE_SECOND_MILLIS,
                                        .itemIds = bundle.items,
                                        .recharge = bundle.price,
                                        .title = bundle.title};
    }
    return record;
}

/// The first one begins with some score as a gift, which pays for both smaller bundles.
void LookAfterWeek(Player& player)
{
    constexpr int32_t Gift = 42;
    const TargetSellRecord record = Read(player);
    if (record.nextClearScoreTime <= player.world.clock.Now())
    {
        const PrecisionMarketState before = std::exchange(player.states.Get<PrecisionMarketState>(), {});
        const bool isFirst = record.userId.empty();
        Write(player, NewWeek(player, isFirst ? Gift : std::min(record.benefitScore, before.paidAhead)));
    }
}

bool IsOffered(const Player& player, const TargetSellRecord& record, int32_t group)
{
    const auto found = record.itemMap.find(group);
    return found != record.itemMap.end() &&
           found->second.finishTime >= player.world.clock.Now() / TimeUtil::ONE_SECOND_MILLIS;
}

/// He goes to charge for it: neither its time nor the week ends before he can have paid.
void Await(Player& player, TargetSellRecord& record, int32_t group)
{
    constexpr int64_t LongestPayment = 30 * TimeUtil::ONE_MINUTE_MILLIS;
    const int64_t until = player.world.clock.Now() + LongestPayment;
    BenefitItems& bundle = record.itemMap[group];
    bundle.finishTime = std::max(bundle.finishTime, until / TimeUtil::ONE_SECOND_MILLIS);
    record.nextClearScoreTime = std::max(record.nextClearScoreTime, until);
    player.states.Get<PrecisionMarketState>().wanted = group;
}

/// Gives him the bundle for his score, and returns its items; nothing when the score is too low.
std::string Sell(Player& player, TargetSellRecord& record, int32_t group)
{
    const BenefitItems bundle = record.itemMap.at(group);
    if (record.benefitScore < bundle.recharge)
    {
        return {};
    }
    record.benefitScore -= bundle.recharge;
    record.itemMap.erase(group);
    GiveAll(player, PrecisionMarketMainLogic::GetRewardItems(bundle.itemIds));
    return bundle.itemIds;
}

void Answer(Player& player, const TargetSellReqMsg& request, TargetSellRespMsg& reply)
{
    TargetSellRecord record = Read(player);
    const int32_t group = request.itemgroupid();
    reply.set_reqtype(request.reqtype());
    reply.set_issuccess(false);
    if (!IsOffered(player, record, group))
    {
        return reply.set_tipsmsg("该礼包已经过期");
    }
    if (request.reqtype() == CHARGE_ITEM)
    {
        Await(player, record, group);
        Write(player, record);
        return reply.set_issuccess(true);
    }
    const std::string items = Sell(player, record, group);
    if (items.empty())
    {
        return reply.set_tipsmsg("积分不足");
    }
    Write(player, record);
    reply.set_issuccess(true);
    reply.set_datastr(items);
}

/// What he pays counts as score. The bundle that he wanted comes by itself.
void CountCharge(Player& player, const Deed& deed)
{
    constexpr int32_t MoneyOfScore = 100;
    if (deed.kind != Deed::Charge)
    {
        return;
    }
    LookAfterWeek(player); // a friend may pay while he is away
    TargetSellRecord record = Read(player);
    const int32_t score = deed.what / MoneyOfScore;
    record.benefitScore += score;
    UpdateBenefitScore push;
    auto& [wanted, paidAhead] = player.states.Get<PrecisionMarketState>();
    const bool isWeekOver = Midnight(record.nextClearScoreTime) <= player.world.clock.Now();
    paidAhead += isWeekOver ? score : 0;
    if (IsOffered(player, record, wanted))
    {
        if (const std::string items = Sell(player, record, wanted); !items.empty())
        {
            push.set_datastr(items);
            push.set_itemgroupid(std::exchange(wanted, 0));
            // An old week has only waited for this payment: the new one begins at once.
            record.nextClearScoreTime = isWeekOver ? player.world.clock.Now() : record.nextClearScoreTime;
        }
    }
    Write(player, record);
    push.set_score(record.benefitScore);
    push.set_nextrefreshtime(record.nextClearScoreTime);
    player.Push(MsgDef::MSG_BENEFIT_ITEM, push);
}

} // namespace

void AddPrecisionMarket(Services& services)
{
    services.Add(MsgDef::MSG_BENEFIT_ITEM, Answer);
    services.forEveryPlayer.push_back(LookAfterWeek);
    services.onSettle.push_back(LookAfterWeek);
    services.onDeed.push_back(CountCharge);
}

} // namespace localserver
