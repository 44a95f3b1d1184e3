/*
 * Runs the growth fund: a player buys it once and then takes gifts as his level rises, while packs
 * open as the number of buyers grows. Each player has two records, GiftPage and PackPage, whose
 * subItemList notes what has been taken; the count of buyers is shared through the world's
 * GrowthFundState. AnswerFund sends a request through Do to BuyFund, TakeGift or TakePack, and the
 * last two check their own condition and end in Take. AddPage has to lay the pages before
 * something can be taken from them.
 */
#include "activity/centre/ActivityReward.h"
#include "activity/fund/ActivityGrowthFundItem.h"
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Activities.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/growthFund/growthFund.pb.h"
#include "util/GameTypes.h"
#include "util/TimeUtil.h"

#include <algorithm>

using namespace growthFund;

namespace localserver
{

/// For all players.
struct GrowthFundState
{
    int32_t buyers = 6; // those without a client on the first day, and players
};
RECORD_FIELDS(GrowthFundState, buyers)

namespace
{

// Each is the id of the player's record for that page; GiftPage is also the key of the row with
// the fund's price and VIP level.
const std::string GiftPage = "1151";
const std::string PackPage = "1161";

auto GiftsOf(const Player& player)
{
    return player.world.tables.Get<GrowthFundGiftCfg>(ConfigMgr::Instance().m_ActivityGrowthFundGiftCfg);
}

auto PacksOf(const Player& player)
{
    return player.world.tables.Get<GrowthFundRewardCfg>(ConfigMgr::Instance().m_ActivityGrowthFundRewardCfg);
}

/// Two more without a client each day since the first player came.
int32_t BuyersOf(const Player& player)
{
    // Starting from the present gives 0 days when there are no players, and no start time can make
    // the days negative.
    int64_t first = player.world.clock.Now();
    for (const auto& [id, account] : player.world.accounts)
    {
        for (const auto& [zone, other] : account.players)
        {
            first = std::min(first, other->start.time);
        }
    }
    // Only full days count. If the first player came 3 days and 5 hours ago and one player has
    // bought since, that makes 7 + 2 * 3 = 13.
    const auto days = static_cast<int32_t>((player.world.clock.Now() - first) / TimeUtil::ONE_DAY_MILLIS);
    return player.world.states.Get<GrowthFundState>().buyers + 2 * days;
}

template <class Rows>
void AddPage(Player& player, const std::string& page, const Rows& rows)
{
    // A page that exists stays as it is, or the player could take everything on it again.
    if (player.records.Find(DataSyn::ActivityGrowthFund, page))
    {
        return;
    }
    // One entry for each row, under the row's id, by which Take later finds the entry and HasGift
    // and HasPack find the row.
    Json::Array entries;
    for (const auto& row : rows)
    {
        entries.push_back({{"cfgId", std::to_string(row->id)}, {"isGet", false}});
    }
    player.records.Change(DataSyn::ActivityGrowthFund,
                          page) = {{"id", page}, {"userId", player.id}, {"cfgId", page}, {"subItemList", entries}};
    MarkActivity(player, page);
}

void TellBuyers(Player& player)
{
    const int32_t buyers = BuyersOf(player);
    // This runs at each settling too, so it touches the record only when the count has moved.
    if (player.records.Number(DataSyn::ActivityGrowthFund, PackPage, "boughtCount") != buyers)
    {
        player.records.Change(DataSyn::ActivityGrowthFund, PackPage)["boughtCount"] = buyers;
    }
}

/// The others hear at once that there is one more.
void TellOfBuyer(const Player& player)
{
    GrowthFundResponse news;
    news.set_reqtype(NOTIFY_BOUGHT_COUNT_CHANGE);
    news.set_resulttype(SUCCESS);
    news.set_boughtcount(static_cast<uint32_t>(BuyersOf(player)));
    for (const auto& [id, account] : player.world.accounts)
    {
        for (const auto& [zone, other] : account.players)
        {
            // The buyer reads the new count in the reply to his own request.
            if (other.get() != &player)
            {
                other->Push(MsgDef::MSG_BUY_GROWTH_FUND, news);
            }
        }
    }
}

bool IsHighEnough(const Player& player, const GrowthFundGiftCfg& gift)
{
    return player.records.Number(DataSyn::USER_DATA, player.id, "level") >= gift.requiredLv;
}

// Each returns why not; nothing when it is done.

const char* BuyFund(Player& player)
{
    const auto row =
        player.world.tables.Get<GrowthFundBasicCfg>(ConfigMgr::Instance().m_ActivityGrowthFundBasicCfg).Find(GiftPage);
    if (player.records.Get<ActivityGrowthFundItem>(DataSyn::ActivityGrowthFund, GiftPage).bought)
    {
        return "已经购买过成长基金";
    }
    if (player.records.Number(DataSyn::USER_DATA, player.id, "vip") < row->vipLv)
    {
        return "VIP等级不足";
    }
    // Pay takes the gold, so it comes after the other reasons to refuse.
    if (!player.Pay(static_cast<int32_t>(eSpecialItemId::Gold), row->price))
    {
        return "元宝不足";
    }
    for (const std::string& page : {GiftPage, PackPage})
    {
        player.records.Change(DataSyn::ActivityGrowthFund, page)["bought"] = true;
    }
    // Counted before TellOfBuyer, which works the number out afresh and has to include this
    // purchase.
    ++player.world.states.Get<GrowthFundState>().buyers;
    TellOfBuyer(player);
    return nullptr;
}

const char* Take(Player& player, const std::string& page, const std::string& id, const std::string& rewards)
{
    const auto item = player.records.Get<ActivityGrowthFundItem>(DataSyn::ActivityGrowthFund, page);
    const auto entry = std::ranges::find(item.subItemList, id, &ActivityGrowthFundSubItem::cfgId);
    // An id that the page doesn't have gets the same answer as one already taken.
    if (entry == item.subItemList.end() || (*entry)->isGet)
    {
        return "已经领取过了";
    }
    (*entry)->isGet = true;
    // item is const, but the entry behind its pointer has been changed; Set stores the page as
    // taken before the rewards go out.
    player.records.Set(DataSyn::ActivityGrowthFund, page, item);
    GiveAll(player, ActivityReward::ReadItems(rewards, '_'));
    return nullptr;
}

const char* TakeGift(Player& player, const std::string& id)
{
    const auto gift = GiftsOf(player).Find(id);
    const bool isBought = player.records.Get<ActivityGrowthFundItem>(DataSyn::ActivityGrowthFund, GiftPage).bought;
    // The row is tested first, as IsHighEnough reads it.
    if (!gift || !isBought || !IsHighEnough(player, *gift))
    {
        return "不能领取";
    }
    return Take(player, GiftPage, id, gift->rewardContents);
}

const char* TakePack(Player& player, const std::string& id)
{
    const auto pack = PacksOf(player).Find(id);
    // Having bought the fund is no condition here. With 12 buyers, a pack that requires 10 is open
    // even to a player who hasn't paid, and one that requires 15 is closed to all.
    return pack && BuyersOf(player) >= pack->requiredCount ? Take(player, PackPage, id, pack->rewardContents)
                                                           : "购买人数不足，不能领取";
}

const char* Do(Player& player, const GrowthFundRequest& request)
{
    // The tables and the pages have text as keys. A purchase makes no use of it.
    const std::string id = std::to_string(request.requestid());
    switch (request.reqtype())
    {
    case BUY_GROWTH_FUND:
        return BuyFund(player);
    case GET_GROWTH_FUND_GIFT:
        return TakeGift(player, id);
    case GET_GROWTH_FUND_REWARD:
        return TakePack(player, id);
    default:
        throw Refusal{400, "unknown request"};
    }
}

void AnswerFund(Player& player, const GrowthFundRequest& request, GrowthFundResponse& reply)
{
    // Do comes first, so that the count below includes a purchase made just now. An unknown
    // request throws from there, before a field of the reply is set.
    const char* const refusal = Do(player, request);
    reply.set_reqtype(request.reqtype());
    reply.set_resulttype(refusal ? FAIL : SUCCESS);
    reply.set_tips(refusal ? refusal : "");
    reply.set_boughtcount(static_cast<uint32_t>(BuyersOf(player)));
}

bool HasGift(const Player& player)
{
    const auto item = player.records.Get<ActivityGrowthFundItem>(DataSyn::ActivityGrowthFund, GiftPage);
    // True while there is a gift that TakeGift would grant: fund bought, level reached, not taken
    // yet.
    return item.bought && std::ranges::any_of(item.subItemList,
                                              [&](const auto& entry)
                                              {
                                                  const auto gift = GiftsOf(player).Find(entry->cfgId);
                                                  return gift && !entry->isGet && IsHighEnough(player, *gift);
                                              });
}

bool HasPack(const Player& player)
{
    const auto item = player.records.Get<ActivityGrowthFundItem>(DataSyn::ActivityGrowthFund, PackPage);
    // The same conditions as in TakePack, so a purchase by someone else can make this true.
    return std::ranges::any_of(item.subItemList,
                               [&](const auto& entry)
                               {
                                   const auto pack = PacksOf(player).Find(entry->cfgId);
                                   return pack && !entry->isGet && BuyersOf(player) >= pack->requiredCount;
                               });
}

} // namespace

void AddGrowthFund(Services& services)
{
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            // Both pages come before TellBuyers, which writes the count into PackPage. On later
            // runs AddPage leaves them alone.
            AddPage(player, GiftPage, GiftsOf(player));
            AddPage(player, PackPage, PacksOf(player));
            TellBuyers(player);
        });
    services.onSettle.push_back(TellBuyers);
    MarkWhile(services, GiftPage, HasGift);
    MarkWhile(services, PackPage, HasPack);
    services.Add(MsgDef::MSG_BUY_GROWTH_FUND, AnswerFund);
}

} // namespace localserver
