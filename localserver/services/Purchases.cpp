/*
 * Sells power and coins for gold, with a limit per day that depends on the VIP level. For both
 * goods there is an offer, which tells price and yield without changing anything, and a purchase,
 * which pays, gives the goods, raises the day's count and reports the deed. Coins can also be
 * bought ten at a time, where the offer decides beforehand whether the whole batch is possible.
 * The counts live in the player's records and go back to 0 on a new day.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Privileges.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MainService/MainService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "shop/GoldPointingCfgMgr.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"

using namespace MainService;

namespace localserver
{

namespace
{

constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);
constexpr int32_t Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr int32_t Power = static_cast<int32_t>(eSpecialItemId::Power);

// The client shows how much he has bought today, so it stands in his records and needs no state of its own.
constexpr const char* PowerBought = "buyPowerTimes";
constexpr const char* CoinBought = "buyCoinTimes";

int32_t Count(const Player& player, const char* bought)
{
    return static_cast<int32_t>(player.records.Number(DataSyn::USER_GAME_DATA, player.id, bought));
}

void SetCount(Player& player, const char* bought, int32_t count)
{
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)[bought] = count;
    // Compares addresses, not text, so callers must pass the constants above. The number of power
    // purchases stands in two records, which have to stay equal.
    if (bought == PowerBought)
    {
        player.records.Change(DataSyn::POWER_INFO, player.id)["buyCount"] = count;
    }
}

void BeginDay(Player& player)
{
    SetCount(player, PowerBought, 0);
    SetCount(player, CoinBought, 0);
}

EMainResultType OfferPower(const Player& player, TagCfgBuyPower& offer)
{
    constexpr int64_t MostPower = 1000;
    const int32_t bought = Count(player, PowerBought);
    // Filled in before the checks, so that the client can show the price even when the purchase is
    // refused.
    offer.set_times(bought);
    // The price rises by 50 after every third purchase: the first three cost 50 each, the next
    // three 100, and after 7 it is 50 * (1 + 2) = 150.
    offer.set_needpurse(50 * (1 + bought / 3));
    offer.set_power(120);
    // At VIP 0 the limit is 2, so the third purchase of the day is refused.
    if (bought >= PrivilegeOf(player, Privilege::buyPowerCount))
    {
        return LOW_VIP;
    }
    // The whole portion has to fit: with 880 power he reaches exactly 1000 and may buy, with 881
    // he may not.
    return player.Amount(Power) + offer.power() > MostPower ? POWER_LIMIT : SUCCESS;
}

EMainResultType BuyPower(Player& player, TagCfgBuyPower& offer)
{
    // The same checks as for the offer, made again because his power or count may have changed
    // since he saw it.
    if (const EMainResultType result = OfferPower(player, offer); result != SUCCESS)
    {
        return result;
    }
    // Paying is the last thing that can fail; after it he surely gets the power.
    if (!player.Pay(Gold, offer.needpurse()))
    {
        return NOT_ENOUGH_GOLD;
    }
    player.Give(Power, offer.power());
    SetCount(player, PowerBought, offer.times() + 1);
    player.Did({Deed::BuyPower});
    return SUCCESS;
}

// Draws by what multiple the coins grow. The row's percentages are taken from the drawn number one
// after the other until it falls below 0. With 70, 20 and 10 percent, a drawn 75 becomes 5, then
// -15, which gives multiple 2.
int32_t DrawMultiple(const GoldPointingCfg& row, engine::Random& random)
{
    int32_t drawn = random.Range(0, 100);
    for (int32_t multiple = 1; multiple <= 10; ++multiple)
    {
        const std::string field = "critPercent" + std::to_string(multiple);
        // The columns differ only by their number, so they are read by name through the record's
        // type. All ten have to exist there.
        drawn -= *RecordTypeOf<GoldPointingCfg>().Find(field)->As<int32_t>(&row);
        if (drawn < 0)
        {
            return multiple;
        }
    }
    // Reached when the percentages add up to less than the drawn number.
    return 1;
}

/// The purchase of that number today; nothing when he may not have so many.
std::shared_ptr<const GoldPointingCfg> CoinPurchase(const Player& player, int32_t number)
{
    const bool isAllowed = number <= PrivilegeOf(player, Privilege::useCoinTransCount);
    const auto rows = player.world.tables.Get<GoldPointingCfg>(ConfigMgr::Instance().m_BuyCoinCfg);
    // A number beyond the end of the table also gives nothing, and callers report that as a VIP
    // level too low.
    return isAllowed ? rows.Find(number) : nullptr;
}

EMainResultType BuyCoin(Player& player, TagCfgBuyCoin& purchase)
{
    const int32_t number = Count(player, CoinBought) + 1;
    const auto row = CoinPurchase(player, number);
    // The row is checked first, so no gold is taken for a purchase that isn't allowed.
    if (!row || !player.Pay(Gold, row->needPurse))
    {
        return row ? NOT_ENOUGH_GOLD : LOW_VIP;
    }
    purchase.set_times(number);
    purchase.set_needpurse(row->needPurse);
    purchase.set_coin(row->coin);
    purchase.set_citymultiple(DrawMultiple(*row, player.world.random));
    // Multiplied in 64 bits, since coins times multiple may not fit into 32.
    player.Give(Coin, int64_t{row->coin} * purchase.citymultiple());
    SetCount(player, CoinBought, number);
    player.Did({Deed::BuyCoin});
    return SUCCESS;
}

constexpr int32_t Batch = 10;

/// What the next purchases cost and bring at least.
EMainResultType OfferCoins(const Player& player, TagCfgBuyCoin& offer)
{
    const int32_t bought = Count(player, CoinBought);
    // Each purchase has its own row, so cost and coins are summed one by one. At VIP 0 five are
    // allowed and the batch is refused; at VIP 1 it is ten, which is enough if he has bought none
    // today.
    for (int32_t number = bought + 1; number <= bought + Batch; ++number)
    {
        const auto row = CoinPurchase(player, number);
        if (!row)
        {
            return LOW_VIP;
        }
        offer.set_needpurse(offer.needpurse() + row->needPurse);
        offer.set_coin(offer.coin() + row->coin);
    }
    offer.set_times(Batch);
    return player.Amount(Gold) < offer.needpurse() ? NOT_ENOUGH_GOLD : SUCCESS;
}

EMainResultType BuyCoins(Player& player, MsgMainResponse& reply)
{
    TagCfgBuyCoin offer;
    // Checked for all ten together, so that the batch doesn't stop halfway for lack of gold or VIP
    // level.
    const EMainResultType result = OfferCoins(player, offer);
    for (int32_t i = 0; result == SUCCESS && i < Batch; ++i)
    {
        // Each purchase draws its own multiple and gets its own entry in the reply.
        BuyCoin(player, *reply.add_alltagcfgbuycoin());
    }
    return result;
}

void Answer(Player& player, const MsgMainRequest& request, MsgMainResponse& reply)
{
    *reply.mutable_request() = request;
    switch (request.requesttype())
    {
    case TO_BUY_POWER:
        return reply.set_emainresulttype(OfferPower(player, *reply.mutable_tagcfgbuypower()));
    case BUY_POWER:
        return reply.set_emainresulttype(BuyPower(player, *reply.mutable_tagcfgbuypower()));
    case BUY_COIN:
        return reply.set_emainresulttype(BuyCoin(player, *reply.mutable_tagcfgbuycoin()));
    case TO_CONTINUOUS_BUY_COIN:
        return reply.set_emainresulttype(OfferCoins(player, *reply.mutable_tagcfgbuycoin()));
    case CONTINUOUS_BUY_COIN:
        return reply.set_emainresulttype(BuyCoins(player, reply));
    default:
        throw Refusal{400, "no such purchase"};
    }
}

} // namespace

void AddPurchases(Services& services)
{
    services.Add(MsgDef::MSG_MainService, Answer);
    services.onNewDay.push_back(BeginDay);
}

} // namespace localserver
