/*
 * Keeps each player's shops: opens them by level, restocks them at their times, lets merchants
 * come and go, and serves purchases, refreshes and awakening draws. The state is one StoreData
 * record per player and store type. Functions read it, change their own StoreData and hand it back
 * through Write or Present; a change that isn't handed back is lost. Requests enter through
 * Answer, which presets success and lets Fail overwrite it, while the hooks in AddStores do what
 * happens without a request. A record with an empty id means that the player doesn't have this
 * store.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Privileges.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/Store/Store.pb.h"
#include "shop/store/ExchangeTimes.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreTables.h"
#include "tables/CellParsers.h"
#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfg.h"
#include "tables/store/WakenLotteryTables.h"
#include "util/Numbers.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <map>

using CONFIG_store::WakenLotteryDrawCfg;
using CONFIG_store::WakenLotteryRewardPoolCfg;
using Store::StoreRequest;
using Store::StoreResponse;

namespace localserver
{

namespace
{

constexpr int32_t GoodsOnOffer = 10;
// Counts for ordinary stores, where Buy reduces it until the next restock; the exchange has limits
// of its own in its rows.
constexpr int32_t PurchasesOfEach = 3;

// One record for each player and type: player p7 and a type numbered 2 give p7_store2.
std::string RecordOf(const Player& player, eStoreType type)
{
    return player.id + "_store" + std::to_string(static_cast<int32_t>(type));
}

StoreData Read(const Player& player, eStoreType type)
{
    return player.records.Get<StoreData>(DataSyn::Store_Data, RecordOf(player, type));
}

// Stored under the record's own id, so callers come here with a store that exists; one that was
// missing has no id.
void Write(Player& player, const StoreData& store)
{
    player.records.Set(DataSyn::Store_Data, store.id, store);
}

/// As an addition: an open window takes new goods from that alone, and the city its merchants.
void Present(Player& player, const StoreData& store)
{
    player.records.Add(DataSyn::Store_Data, store.id) = JsonRecord::WriteValues(RecordTypeOf<StoreData>(), &store);
}

TableRows<StoreCfg> AllStores(const Player& player)
{
    return player.world.tables.Get<StoreCfg>(ConfigMgr::Instance().m_StoreCfg);
}

// Null when no row has this type; the first one counts if several do.
std::shared_ptr<const StoreCfg> RowOf(const Player& player, eStoreType type)
{
    const auto rows = AllStores(player);
    const auto found = std::find_if(rows.begin(), rows.end(), [type](const auto& row) { return row->type == type; });
    return found == rows.end() ? nullptr : *found;
}

TableRows<CommodityCfg> AllGoods(const Player& player)
{
    return player.world.tables.Get<CommodityCfg>(ConfigMgr::Instance().m_CommodityCfg);
}

void Fail(StoreResponse& reply, const std::string& why)
{
    reply.set_resluttype(Store::FAIL);
    reply.set_reslutvalue(why);
}

// This takes the payment and doesn't merely test it, so it comes after the other checks of a
// request. On false the reply already holds the refusal.
bool PayOrFail(Player& player, StoreResponse& reply, int32_t currency, int64_t amount)
{
    const bool isPaid = player.Pay(currency, amount);
    if (!isPaid)
    {
        Fail(reply, player.WhyNotPay({{currency, amount}}));
    }
    return isPaid;
}

// --- goods

/// Others than before, as far as the store has others. The exchange always has all of them.
void StockUp(Player& player, StoreData& store, const StoreCfg& row)
{
    const bool isExchange = store.type == eStoreType::Waken;
    // A multimap, since two goods may draw the same number and neither may be dropped.
    std::multimap<int32_t, int32_t> drawn; // goods, in an order by chance
    for (const auto& goods : AllGoods(player))
    {
        if (goods->storeId == row.id)
        {
            constexpr int32_t Many = 1'000'000;
            // Goods now in the store are moved behind all others. With 14 goods, of which 10 are
            // shown, the 4 others come first and 6 of the shown ones fill the rest. This needs the
            // old list, so it is cleared only afterwards. The exchange sorts by id instead and
            // keeps a steady order.
            const int32_t place = player.world.random.Range(0, Many) + (store.Find(goods->id) ? Many : 0);
            drawn.emplace(isExchange ? goods->id : place, goods->id);
        }
    }
    store.commodity.clear();
    for (const auto& [place, id] : drawn)
    {
        // The place in the window, counted from 0 in the order drawn.
        const auto solt = static_cast<int32_t>(store.commodity.size());
        if (isExchange || solt < GoodsOnOffer)
        {
            store.commodity.push_back(std::make_shared<CommodityData>(CommodityData{id, PurchasesOfEach, solt}));
        }
    }
    // Both the next restock and a merchant's stay are measured from this time.
    store.lastRefreshTime = player.world.clock.Now();
}

void OpenStore(Player& player, const StoreCfg& row)
{
    // The id is set here, and from now on it marks the store as open.
    StoreData store{.id = RecordOf(player, row.type), .type = row.type};
    store.existType = row.existMin > 0 ? eStoreExistType::Interval : eStoreExistType::Always;
    // Only awakening draws use these two; the first free and the first paid draw each bring a good
    // reward.
    store.isFirstFreeLottery = store.isFirstPayLottery = row.type == eStoreType::Waken;
    StockUp(player, store, row);
    Present(player, store);
}

/// The last of its times of day.
int64_t LastRetime(const StoreCfg& row, int64_t now)
{
    // With 9:00_21:00 and now at 10:00, 9:00 counts for today, but 21:00 is still to come and
    // counts for yesterday; the later of the two, today's 9:00, is the result.
    int64_t last = 0;
    for (const std::string_view time : SplitCell(row.autoRetime, '_'))
    {
        const auto clock = SplitCell(time, ':');
        LocalTime date = TimeUtil::GetDateByStamp(now);
        date.hour = ParseInt(clock.front());
        date.minute = ParseInt(clock.back());
        date.second = 0;
        if (TimeUtil::GetTimeStamp(date) > now)
        {
            --date.day; // not all days have 24 hours
        }
        last = std::max(last, TimeUtil::GetTimeStamp(date));
    }
    return last;
}

/// The store has its new goods by itself.
bool IsDue(const Player& player, const StoreData& store, const StoreCfg& row)
{
    const int64_t now = player.world.clock.Now();
    // The exchange has its own calendar, reckoned from its last restock; a next time that isn't
    // positive means that none is due.
    if (store.type == eStoreType::Waken)
    {
        const int64_t next = ExchangeTimes::Next(row, store.lastRefreshTime);
        return next > 0 && next <= now;
    }
    // Restocked at 8:50 with a restock time of 9:00, the store is due at 9:05. StockUp then sets
    // 9:05, and it rests until the next time of day. A restock missed while nobody looked is made
    // up for once, not several times.
    return store.lastRefreshTime < LastRetime(row, now);
}

// --- merchants

bool MayKeepMerchants(const Player& player, const StoreCfg& row)
{
    return player.records.Number(DataSyn::USER_DATA, player.id, "vip") >= row.vipLimit;
}

/// Whoever may keep him has him always; his time begins anew before it is half over, or the client sends him away.
void LookAfterMerchant(Player& player, const StoreCfg& row)
{
    StoreData store = Read(player, row.type);
    const int64_t now = player.world.clock.Now();
    // With 60 minutes in the row, the time of a merchant who may be kept is renewed once more than
    // 30 have passed; one who may not be kept goes at 60.
    const int64_t stay = row.existMin * TimeUtil::ONE_MINUTE_MILLIS;
    const int64_t age = now - store.lastRefreshTime;
    if (MayKeepMerchants(player, row))
    {
        // The id is tested before the age, which says nothing for a record that doesn't exist.
        if (store.id.empty())
        {
            OpenStore(player, row);
        }
        else if (age > stay / 2)
        {
            // The goods stay as they are; only the time moves on.
            store.lastRefreshTime = now;
            Write(player, store);
        }
    }
    else if (!store.id.empty() && age >= stay)
    {
        player.records.Remove(DataSyn::Store_Data, store.id);
    }
}

void LookAfterStores(Player& player)
{
    const int64_t level = player.records.Number(DataSyn::USER_DATA, player.id, "level");
    for (const auto& row : AllStores(player))
    {
        // Below the level nothing is opened or restocked.
        if (level < row->levelLimit)
        {
            continue;
        }
        // A row with a stay is a merchant and follows his rules instead of the times of day.
        if (row->existMin > 0)
        {
            LookAfterMerchant(player, *row);
            continue;
        }
        StoreData store = Read(player, row->type);
        if (store.id.empty())
        {
            OpenStore(player, *row);
        }
        else if (IsDue(player, store, *row))
        {
            StockUp(player, store, *row);
            // Remembered until the player views the store, and shown by the red point meanwhile. A
            // store that has just been opened doesn't set it.
            store.refresh = true;
            Present(player, store);
        }
    }
}

/// The last level of a chapter brings the merchant of secrets, an elite one the black market.
void BringMerchant(Player& player, const Deed& deed)
{
    constexpr int32_t LastOfChapter = 5;
    // Any elite pass is enough, but a normal one counts only for levels whose number ends in 5:
    // 1035 does, 1034 doesn't.
    const bool isElite = PassesIn(CopyType::COPY_TYPE_ELITE, player, deed) > 0;
    const bool isLast = PassesIn(CopyType::COPY_TYPE_NORMAL, player, deed) > 0 && deed.what % 10 == LastOfChapter;
    const auto row = RowOf(player, isElite ? eStoreType::Blackmark : eStoreType::Secret);
    // The row is tested first because the later conditions use it. A merchant who is already there
    // is left alone, so another pass neither changes his goods nor prolongs his stay.
    if (!row || (!isElite && !isLast) ||
        player.records.Number(DataSyn::USER_DATA, player.id, "level") < row->levelLimit ||
        !Read(player, row->type).id.empty())
    {
        return;
    }
    OpenStore(player, *row);
    // The record alone carries the goods; this message announces that he has come.
    StoreResponse push;
    push.set_requesttype(Store::ProbStore);
    push.set_resluttype(Store::HasTip);
    push.set_probtype(Store::Open);
    push.set_storetype(static_cast<int32_t>(row->type));
    player.Push(MsgDef::MSG_STORE, push);
}

void TellOfMerchants(Player& player)
{
    for (const auto& row : AllStores(player))
    {
        // Nothing is changed in the record. It is presented again so that the city of a client
        // that has just entered gets its merchants.
        const StoreData store = Read(player, row->type);
        if (store.IsMerchant() && !store.id.empty())
        {
            Present(player, store);
        }
    }
}

/// Goes with the tabs' own.
void SetStoreRedPoint(Player& player)
{
    constexpr int32_t ShopRedPoint = 122;
    const auto isMarked = [&player](const auto& row)
    {
        const StoreData store = Read(player, row->type);
        // No single draw yet since the day began, so Draw would grant the next one free.
        const bool hasFreeDraw = store.type == eStoreType::Waken && store.drawTime < 1;
        return !store.id.empty() && (store.refresh || hasFreeDraw);
    };
    const auto stores = AllStores(player);
    player.SetRedPoint(ShopRedPoint, std::ranges::any_of(stores, isMarked));
}

// --- what the player does

/// The goods with that id, if they are on offer; else none, and a refusal.
std::shared_ptr<CommodityData> OnOffer(const StoreData& store, int32_t commodity, StoreResponse& reply)
{
    const auto goods = store.Find(commodity);
    if (!goods)
    {
        Fail(reply, "该商品已经下架");
    }
    return goods;
}

void Buy(Player& player, const Store::tagCommodity& wanted, bool isExchange, StoreResponse& reply)
{
    // The store follows from the goods' row, not from the store type in the request.
    const auto row = AllGoods(player).Find(wanted.id());
    const auto storeRow = row ? AllStores(player).Find(row->storeId) : nullptr;
    // Awakening goods can be had only through an exchange and all others only through a purchase.
    // A count below 1 is refused, as it would turn price and stock around.
    if (!storeRow || (storeRow->type == eStoreType::Waken) != isExchange || wanted.count() < 1)
    {
        return Fail(reply, "没有这件商品");
    }
    StoreData store = Read(player, storeRow->type);
    const auto goods = OnOffer(store, row->id, reply);
    if (!goods)
    {
        return;
    }
    // Ordinary goods count down what is left, while the exchange counts up what was taken. With an
    // exchangeTime of 5 and 2 taken, 3 are left, and a request for 4 is refused; an exchangeTime
    // of 0 sets no limit.
    const int32_t left = !isExchange              ? goods->count
                         : row->exchangeTime == 0 ? INT32_MAX
                                                  : row->exchangeTime - goods->exchangeCount;
    if (wanted.count() > left)
    {
        return Fail(reply, "剩余数量不足");
    }
    // The product is formed in 64 bits, as price times count may exceed 32.
    if (!PayOrFail(player, reply, row->costType, int64_t{row->cost} * wanted.count()))
    {
        return;
    }
    // One purchase may hold several pieces: a row count of 5 bought twice gives 10.
    player.Give(row->goodsId, int64_t{row->count} * wanted.count());
    (isExchange ? goods->exchangeCount : goods->count) += isExchange ? wanted.count() : -wanted.count();
    // goods points into this store, so the changed count is written with it.
    Write(player, store);
    player.Did({Deed::BuyGoods, goods->id, wanted.count()});
    reply.set_storetype(static_cast<int32_t>(store.type));
    reply.mutable_commodity()->set_id(goods->id);
    reply.mutable_commodity()->set_count(goods->count);
    reply.mutable_commodity()->set_exchangecount(goods->exchangeCount);
}

// Depends on the player's privileges; types not named here have no free refreshes.
int32_t FreeRefreshes(const Player& player, eStoreType type)
{
    switch (type)
    {
    case eStoreType::General:
        return PrivilegeOf(player, Privilege::storeFreeRefreshCnt);
    case eStoreType::Blackmark:
        return PrivilegeOf(player, Privilege::bmstoreFreeRefreshCnt);
    case eStoreType::Secret:
        return PrivilegeOf(player, Privilege::mysteryStoreFreeRefreshCnt);
    default:
        return 0;
    }
}

void Refresh(Player& player, eStoreType type, StoreResponse& reply)
{
    StoreData store = Read(player, type);
    const auto row = RowOf(player, type);
    // One price for each paid refresh of the day, in order: with 50_100_200 the second costs 100.
    const auto costs = SplitCell(row ? std::string_view(row->refreshCost) : "", '_');
    // Tested before the free ones as well. The last condition keeps the index within the price
    // list when the row allows more refreshes than it has prices.
    if (store.id.empty() || store.refreshNum >= row->refreshCount ||
        static_cast<size_t>(store.refreshNum) >= costs.size())
    {
        return Fail(reply, "今日刷新次数已用完");
    }
    // Free refreshes are used up first and don't advance the price, since refreshNum counts only
    // the paid ones.
    if (store.freeRefreshNum < FreeRefreshes(player, type))
    {
        ++store.freeRefreshNum;
    }
    else if (PayOrFail(player, reply, row->costType, ParseInt(costs[static_cast<size_t>(store.refreshNum)])))
    {
        ++store.refreshNum;
    }
    else
    {
        return;
    }
    // StockUp overwrites the time, so a merchant's is put back. LookAfterMerchant measures his
    // stay from it, and each refresh would otherwise prolong it.
    const int64_t since = store.lastRefreshTime;
    StockUp(player, store, *row);
    store.lastRefreshTime = store.IsMerchant() ? since : store.lastRefreshTime; // he stays no longer for it
    Present(player, store);
    reply.set_storetype(static_cast<int32_t>(type));
}

// --- awakening draws

/// One of the rewards that fit, by their weights.
std::shared_ptr<const WakenLotteryRewardPoolCfg> DrawReward(Player& player, bool isGood)
{
    std::vector<std::shared_ptr<const WakenLotteryRewardPoolCfg>> rewards;
    int32_t weights = 0;
    for (const auto& row : player.world.tables.Get<WakenLotteryRewardPoolCfg>())
    {
        // A guaranteed draw considers just the marked rows; an ordinary one considers all, the
        // marked ones too.
        if (!isGood || row->isGuarantee == 1)
        {
            rewards.push_back(row);
            weights += row->weight;
        }
    }
    // Each weight is taken off until the number falls below zero. With weights 10, 30 and 60 and a
    // 35 drawn, 25 is left after the first and -5 after the second, which wins.
    int32_t drawn = player.world.random.Range(0, weights);
    const auto reward = std::ranges::find_if(rewards, [&drawn](const auto& row) { return (drawn -= row->weight) < 0; });
    return *reward;
}

/// What so many draws cost in the currency that the player has chosen; nothing when they can't be paid with it.
std::optional<int32_t> PriceOfDraws(const WakenLotteryDrawCfg& row, int32_t currency)
{
    for (const std::string& price : {row.firstConsume, row.secondConsume})
    {
        // Each cell is currency:amount. With 3:100 and 7:1, currency 7 costs 1 and currency 5
        // gives nothing.
        const auto parts = SplitCell(price, ':');
        if (parts.size() == 2 && ParseInt(parts[0]) == currency)
        {
            return ParseInt(parts[1]);
        }
    }
    return std::nullopt;
}

void Draw(Player& player, const StoreRequest& request, StoreResponse& reply)
{
    StoreData store = Read(player, eStoreType::Waken);
    const auto rows = player.world.tables.Get<WakenLotteryDrawCfg>();
    const auto row = std::find_if(rows.begin(), rows.end(),
                                  [&](const auto& each) { return each->lotteryDrawType == request.drawtype(); });
    // Looked up for free draws too, so even those need a currency that the row accepts.
    const auto price = row == rows.end() ? std::nullopt : PriceOfDraws(**row, request.consumetype());
    if (store.id.empty() || !price)
    {
        return Fail(reply, "暂时不能抽取");
    }
    const bool isOne = request.drawtype() == Store::oneDraw;
    // Ten at once are never free, even if the day's free draw is still there.
    const bool isFree = isOne && store.drawTime < 1;
    if (!isFree && !PayOrFail(player, reply, request.consumetype(), *price))
    {
        return;
    }
    // A reference, so that using up the flag in the loop changes the store that is written below.
    bool& isFirst = isFree ? store.isFirstFreeLottery : store.isFirstPayLottery;
    // The first row's number holds for all kinds of draws. The table can't be empty here, as a row
    // was found in it.
    const int32_t untilGood = (*rows.begin())->guaranteeeTime;
    for (int32_t i = 0; i < (isOne ? 1 : 10); ++i)
    {
        // The flag is taken first, so it is used up even when the guarantee is due as well. With a
        // guaranteeeTime of 10 and 9 draws since the last guaranteed one, 9 + 1 reaches 10 and
        // this draw is good.
        const bool isGood = std::exchange(isFirst, false) || store.recordGuaranteeTime + 1 >= untilGood;
        // Only a guaranteed draw resets the count; a marked reward that came by chance leaves it
        // running.
        store.recordGuaranteeTime = isGood ? 0 : store.recordGuaranteeTime + 1;
        const auto reward = DrawReward(player, isGood);
        player.Give(reward->rewardItemId, reward->count);
        Store::tagReward& shown = *reply.add_rewards();
        shown.set_modelid(reward->rewardItemId);
        shown.set_count(reward->count);
    }
    store.drawTime += isOne ? 1 : 0; // ten at once leave the free one of the day
    store.lastDrawTime = player.world.clock.Now();
    Write(player, store);
}

void Answer(Player& player, const StoreRequest& request, StoreResponse& reply)
{
    // A number without a store finds no record, and Refresh and ViewStore do nothing with it.
    const auto type = static_cast<eStoreType>(request.storetype());
    reply.set_requesttype(request.requesttype());
    reply.set_resluttype(Store::SUCCESS);
    switch (request.requesttype())
    {
    case Store::BuyCommodity:
        return Buy(player, request.commodity(), false, reply);
    case Store::WakenExchange:
        return Buy(player, request.commodity(), true, reply);
    case Store::RefreshStore:
        return Refresh(player, type, reply);
    case Store::WakenRewardDraw:
        return Draw(player, request, reply);
    case Store::ViewStore:
        // Looking at the new goods clears their mark, and it is written only if there was one.
        if (StoreData store = Read(player, type); store.refresh)
        {
            store.refresh = false;
            Write(player, store);
        }
        return;
    case Store::OpenStore:
    case Store::RefreshExchangeItem:
        // No single store is meant: all of them are opened or restocked as they are due.
        return LookAfterStores(player);
    default:
        return Fail(reply, "暂未开放");
    }
}

void BeginDay(Player& player)
{
    for (const auto& row : AllStores(player))
    {
        // Stores that aren't open are skipped, else a record without an id would be written.
        if (StoreData store = Read(player, row->type); !store.id.empty())
        {
            // The counts of the day start again; the first-draw flags and the count towards the
            // guarantee run on across days.
            store.refreshNum = store.freeRefreshNum = store.drawTime = 0;
            Write(player, store);
        }
    }
}

} // namespace

void AddStores(Services& services)
{
    services.Add(MsgDef::MSG_STORE, Answer);
    services.forEveryPlayer.push_back(LookAfterStores);
    services.onSettle.push_back(LookAfterStores);
    // Listed behind LookAfterStores, so that in this order a fresh restock is already marked.
    services.onSettle.push_back(SetStoreRedPoint);
    services.onNewDay.push_back(BeginDay);
    services.onEntry.push_back(TellOfMerchants);
    services.onDeed.push_back(BringMerchant);
}

} // namespace localserver
