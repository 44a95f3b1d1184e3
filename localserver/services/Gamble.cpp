/*
 * Lets the player draw prizes of three kinds, primary, middle and advanced, for money or now and
 * then for free. Draw checks the request, has PayFor settle the price, and then gives the prizes
 * one by one, while GambleState keeps the free draws used, the waiting times and the draws since
 * the last hero. After a draw or at a new day PushState sends the state to the client, and
 * LightFreeDraws sets the red points for free draws.
 */
#include "localserver/OpenLevels.h"
#include "localserver/Player.h"
#include "localserver/Prizes.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/draws/GambleCfg.h"
#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using namespace GambleService;

namespace localserver
{

/// By the kinds' numbers: no draw of the advanced kind is free or sure.
struct GambleState
{
    int32_t freeToday = 0;
    std::map<int32_t, int64_t> nextFree; // milliseconds since 1970
    std::map<int32_t, int32_t> sinceHero;
};
RECORD_FIELDS(GambleState, freeToday, nextFree, sinceHero)

namespace
{

using Row = std::shared_ptr<const GambleCfg>;

Row RowOf(Player& player, int32_t kind)
{
    return player.world.tables.Get<GambleCfg>(ConfigMgr::Instance().m_GambleCfg).Find(std::to_string(kind));
}

std::vector<Prize> PrizesOf(const GambleCfg& row)
{
    return ReadPrizes(row.probability, ',');
}

// Draws a prize by chance, but after enough draws without a hero leaves only heroes to choose
// from. With a tenCount of 10, nine misses make the tenth draw a hero; a tenCount of 0 turns this
// off. A row with a tenCount therefore needs at least one hero among its prizes.
Prize DrawOne(Player& player, const GambleCfg& row)
{
    std::vector<Prize> prizes = PrizesOf(row);
    int32_t& sinceHero = player.states.Get<GambleState>().sinceHero[row.id];
    if (row.tenCount > 0 && sinceHero >= row.tenCount - 1)
    {
        std::erase_if(prizes, [](const Prize& prize) { return !prize.IsHero(); });
    }
    const Prize prize = ChoosePrize(prizes, player.world.random);
    sinceHero = prize.IsHero() ? 0 : sinceHero + 1;
    return prize;
}

void Win(Player& player, const Prize& prize, GambleResponse& reply)
{
    player.Give(prize.item, prize.count);
    GambleRewardData& reward = *reply.add_itemlist();
    reward.set_itemid(prize.Id());
    reward.set_itemnum(prize.count);
}

// --- how the player's draws stand

int32_t SecondsToFree(Player& player, int32_t kind)
{
    const int64_t next = player.states.Get<GambleState>().nextFree[kind];
    // A kind that was never drawn for free has 0 as its time and is ready at once. Whole seconds
    // are cut off: 1999 ms left give 1, and 999 ms give 0, which IsFree takes as ready.
    return static_cast<int32_t>(std::max<int64_t>(next - player.world.clock.Now(), 0) / 1000);
}

bool IsFree(Player& player, const GambleCfg& row)
{
    // The primary kind has a daily number of free draws besides its waiting time, the middle kind
    // only the waiting time.
    const bool hasFree =
        row.id == MIDDLE || (row.id == PRIMARY && player.states.Get<GambleState>().freeToday < row.dayFreeCount);
    return hasFree && SecondsToFree(player, row.id) == 0;
}

bool IsAdvancedOpen(Player& player)
{
    // The cell holds the least level and the least vip level: "30,5" asks for level 30 and vip 5,
    // both together.
    const std::vector<std::string> least = StringUtils::Split(RowOf(player, ADVANCED)->appearFactor, ',');
    return player.records.Number(DataSyn::USER_DATA, player.id, "level") >= ParseInt(least.at(0)) &&
           player.records.Number(DataSyn::USER_DATA, player.id, "vip") >= ParseInt(least.at(1));
}

void TellState(Player& player, GambleResponse& reply)
{
    const GambleState& state = player.states.Get<GambleState>();
    GambleData& data = *reply.mutable_gambledata();
    data.set_primarytime(SecondsToFree(player, PRIMARY));
    data.set_primarycount(state.freeToday);
    data.set_middletime(SecondsToFree(player, MIDDLE));
    data.set_isopenadvanced(IsAdvancedOpen(player));
    for (const int32_t kind : {PRIMARY, MIDDLE})
    {
        const auto since = state.sinceHero.find(kind);
        // Counts the draws left before the sure hero, in step with DrawOne: tenCount 10 and 3
        // misses leave 6, and at 0 the next draw is the sure one.
        reply.add_guaranteenleftcountlist(RowOf(player, kind)->tenCount - 1 -
                                          (since == state.sinceHero.end() ? 0 : since->second));
    }
    for (const Prize& prize : PrizesOf(*RowOf(player, ADVANCED)))
    {
        if (prize.IsHero())
        {
            reply.add_herolist(prize.Id());
        }
    }
}

void TellPrizes(Player& player, GambleResponse& reply)
{
    for (const int32_t kind : {PRIMARY, MIDDLE, ADVANCED})
    {
        PreviewData& preview = *reply.add_previewdatalist();
        preview.set_droptype(kind);
        preview.set_minlevel(1);
        preview.set_maxlevel(999);
        for (const Prize& prize : PrizesOf(*RowOf(player, kind)))
        {
            (prize.IsHero() ? preview.add_herolist() : preview.add_itemlist())->set_itemid(prize.Id());
        }
    }
}

/// For a window that may be open. A client that knows the state no longer asks for the prizes.
void PushState(Player& player)
{
    GambleResponse news;
    news.set_resulttype(SUCCESS);
    news.mutable_request()->set_requesttype(GAMBLE_DATA);
    TellState(player, news);
    TellPrizes(player, news);
    player.Push(MsgDef::MSG_GAMBLE, news);
}

// --- draws

bool PayFor(Player& player, const GambleCfg& row, int32_t count)
{
    if (count == ONE && IsFree(player, row))
    {
        GambleState& state = player.states.Get<GambleState>();
        state.freeToday += row.id == PRIMARY ? 1 : 0;
        // The table gives the waiting time in seconds, the clock runs in milliseconds; the product
        // is reckoned in 64 bits.
        state.nextFree[row.id] = player.world.clock.Now() + int64_t{row.refreshTime} * 1000;
        return true;
    }
    // Ten draws cost as much as nine: at a price of 100 that is 900. The six of the advanced kind
    // cost the price once.
    return player.Pay(static_cast<int32_t>(row.moneyType), int64_t{row.moneyNum} * (count == TEN ? 9 : 1));
}

void Draw(Player& player, const GambleRequest& request, GambleResponse& reply)
{
    const Row row = RowOf(player, request.gambletype());
    const int32_t count = request.lotterytype();
    const bool isAdvanced = request.gambletype() == ADVANCED;
    // The advanced kind is sold as six or ten, the others as one or ten. The row is tested here
    // first, because the checks below use it.
    const bool isOffered = row && (count == TEN || count == (isAdvanced ? SIX : ONE));
    if (!isOffered || (isAdvanced && !IsAdvancedOpen(player)) || !PayFor(player, *row, count))
    {
        return reply.set_resulttype(FAIL);
    }
    constexpr int32_t Six = 6;
    // An ordinary request makes 1 or 10 draws. In the advanced kind each one is a set of six, so
    // TEN means 60.
    const int32_t draws = (count == TEN ? 10 : 1) * (isAdvanced ? Six : 1);
    for (int32_t i = 0; i < draws; ++i)
    {
        // The first of every six is a fixed prize, five of the row's rewardItem. It bypasses
        // DrawOne and so leaves the count since the last hero alone: 60 draws hold 10 fixed prizes
        // and 50 by chance.
        const bool isSureItem = isAdvanced && i % Six == 0;
        Win(player, isSureItem ? Prize{row->rewardItem, 5} : DrawOne(player, *row), reply);
    }
    player.Did({Deed::Recruit, row->id, draws});
    PushState(player); // the client takes no counters from the reply
}

void Answer(Player& player, const GambleRequest& request, GambleResponse& reply)
{
    reply.set_resulttype(SUCCESS);
    *reply.mutable_request() = request;
    if (request.requesttype() == GAMBLE)
    {
        return Draw(player, request, reply);
    }
    TellState(player, reply);
    // The prizes are added only when the client marks with -1 that it has no stored preview.
    if (request.cachepreviewlisttag() == -1)
    {
        TellPrizes(player, reply);
    }
}

bool IsOpenAndFree(Player& player, int32_t kind)
{
    return IsOpen(player, eOpenLevelType::GAMBLE) && IsFree(player, *RowOf(player, kind));
}

void LightFreeDraws(Player& player)
{
    const bool isPrimaryFree = IsOpenAndFree(player, PRIMARY);
    const bool isMiddleFree = IsOpenAndFree(player, MIDDLE);
    // The first point stands for both kinds together, the next two for one kind each.
    player.SetRedPoint(110, isPrimaryFree || isMiddleFree);
    player.SetRedPoint(111, isPrimaryFree);
    player.SetRedPoint(112, isMiddleFree);
}

} // namespace

void AddGamble(Services& services)
{
    services.Add(MsgDef::MSG_GAMBLE, Answer);
    services.advice[Assistant::EventID::GetItem] = [](Player& player)
    { return IsOpenAndFree(player, PRIMARY) || IsOpenAndFree(player, MIDDLE); };
    services.onNewDay.push_back(
        [](Player& player)
        {
            // Only the daily number starts anew. A waiting time that began yesterday runs on, so a
            // primary draw may still have to wait after midnight.
            player.states.Get<GambleState>().freeToday = 0;
            PushState(player);
        });
    services.onSettle.push_back(LightFreeDraws);
}

} // namespace localserver
