/*
 * Keeps the month cards: how long each lasts, and the gold that it brings for each day, sent by
 * mail. BeginCardDay pays on a new day, AddCardDays when a card is bought, and both go through
 * PayDays, whose paidUpTo keeps a day from being paid twice. TellDays must follow each change of
 * the days, since the client sees only the record that it writes.
 */
#include "localserver/services/MonthCards.h"

#include "activity/monthcard/ActivityTimeCardTypeItem.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "util/GameTypes.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>

namespace localserver
{

/// By card, in days of Clock::Today.
struct MonthCardState
{
    std::map<int32_t, int32_t> ends;     // the first one on which he no longer has it
    std::map<int32_t, int32_t> paidUpTo; // the first one whose gold he hasn't
};
RECORD_FIELDS(MonthCardState, ends, paidUpTo)

namespace
{

constexpr const char* MonthCards = "1021";

auto CardsOf(const Player& player)
{
    return player.world.tables.Get<ActivityTimeCardTypeSubItemCfg>(ConfigMgr::Instance().m_ActivityTimeCardSubItemCfg);
}

// A card he never had has the end 0, which gives 0 days and not a negative number. With the end
// 130 he has 2 days left on day 128: 128 and 129.
int32_t DaysLeft(Player& player, int32_t product)
{
    return std::max(player.states.Get<MonthCardState>().ends[product] - player.world.clock.Today(), 0);
}

void TellDays(Player& player)
{
    ActivityTimeCardTypeItem item;
    item.id = item.cfgId = MonthCards;
    for (const auto& card : CardsOf(player))
    {
        item.subItemList.push_back(std::make_shared<ActivityTimeCardTypeSubItem>(ActivityTimeCardTypeSubItem{
            .id = card->id, .dayLeft = DaysLeft(player, card->chargeType), .timeCardType = card->timeCardType}));
    }
    player.records.Set(DataSyn::ActivityTimeCardType, MonthCards, item);
}

void SendGold(Player& player, const ActivityTimeCardTypeSubItemCfg& card, int32_t days)
{
    // PayDays relies on this test, as its difference is 0 or negative when nothing is due.
    if (days > 0)
    {
        SendMail(player, {.title = "月卡元宝",
                          .content = "感谢支持！这是月卡每天带给你的元宝，请收下。",
                          .goods = fmt::format("{}~{}", static_cast<int32_t>(eSpecialItemId::Gold), card.gold * days)});
    }
}

/// Today's gold, and that of the days on which he was away.
void PayDays(Player& player, const ActivityTimeCardTypeSubItemCfg& card)
{
    // Pays from the first unpaid day up to today, or up to the card's last day if that came
    // earlier. Paid up to 101 and back on day 104 with the end 130, he gets 105 - 101 = 4 days in
    // one mail.
    auto& [ends, paidUpTo] = player.states.Get<MonthCardState>();
    const int32_t tomorrow = player.world.clock.Today() + 1;
    const int32_t first = std::max(player.LastDay() + 1, paidUpTo[card.chargeType]);
    SendGold(player, card, std::min(tomorrow, ends[card.chargeType]) - first);
    // Moved on even without a card, so that a card bought later brings no gold for the days before
    // it.
    paidUpTo[card.chargeType] = tomorrow;
}

void BeginCardDay(Player& player)
{
    for (const auto& card : CardsOf(player))
    {
        PayDays(player, *card);
    }
    TellDays(player);
}

} // namespace

void AddCardDays(Player& player, int32_t product)
{
    const auto cards = CardsOf(player);
    const auto card = std::ranges::find_if(cards, [product](const auto& each) { return each->chargeType == product; });
    if (card == cards.end())
    {
        return;
    }
    // Must come before the end is moved, or days without a card would be paid as if he had had it.
    PayDays(player, **card); // a friend may give him one while he is away
    // PayDays has just marked today as paid, though there was no card for it, so the first day's
    // gold is sent here.
    if (DaysLeft(player, product) == 0)
    {
        SendGold(player, **card, 1);
    }
    // New days follow those he still has: with 5 left on day 100, a card of 30 days ends on 135.
    const int32_t first = player.world.clock.Today() + DaysLeft(player, product);
    player.states.Get<MonthCardState>().ends[product] = first + (*card)->days;
    TellDays(player);
}

bool HasAllDays(Player& player, int32_t product)
{
    // A product that buys no card gives false.
    const auto cards = CardsOf(player);
    return std::ranges::any_of(cards, [&](const auto& card)
                               { return card->chargeType == product && DaysLeft(player, product) >= card->daysLimit; });
}

void AddMonthCards(Services& services)
{
    // Here they are only told; the gold waits for the new day.
    services.forEveryPlayer.push_back(TellDays);
    services.onNewDay.push_back(BeginCardDay);
}

} // namespace localserver
