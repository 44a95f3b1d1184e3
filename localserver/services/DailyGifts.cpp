/*
 * Offers one gift for each of the first seven days on which a player plays. The day counter in
 * DailyGiftState decides which gifts are open, and the list beside it tells which are gone.
 * Requests go through AnswerGifts, while entry and a new day push the same information unasked.
 * LightGifts sets the red point from the same state.
 */
#include "localserver/Gifts.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "playerdata/RewardText.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "tables/mainmsg/MainMsgTables.h"

#include <algorithm>

using namespace DailyGif;

namespace localserver
{

/// The gifts of a player's first days.
struct DailyGiftState
{
    int32_t days = 1; // on which he played, up to the last gift's
    std::vector<int32_t> taken;
};
RECORD_FIELDS(DailyGiftState, days, taken)

namespace
{

constexpr int32_t Gifts = 7;

bool IsTaken(Player& player, int32_t day)
{
    return std::ranges::count(player.states.Get<DailyGiftState>().taken, day) > 0;
}

void TellGifts(Player& player, DailyGifResponse& reply)
{
    const auto& gifts = player.states.Get<DailyGiftState>();
    // The field count carries the number of open days, getcount the days whose gifts were taken.
    reply.set_count(gifts.days);
    reply.mutable_getcount()->Assign(gifts.taken.begin(), gifts.taken.end());
}

void TakeGift(Player& player, int32_t day)
{
    auto& gifts = player.states.Get<DailyGiftState>();
    const auto gift = player.world.tables.Get<CONFIG_mainmsg::DailyGifCfg>().Find(std::to_string(day));
    // On day 3 he may take gifts 1 to 3 in any order, each once. A refused request changes
    // nothing.
    if (!gift || day > gifts.days || IsTaken(player, day))
    {
        return;
    }
    // Noted together with the giving, so that the next request for this day is turned down.
    gifts.taken.push_back(day);
    GiveAll(player, ParseRewards(gift->goods, '|', '_'));
}

void AnswerGifts(Player& player, const DailyGifRequest& request, DailyGifResponse& reply)
{
    reply.set_type(request.type());
    if (request.type() == GetGif)
    {
        TakeGift(player, request.count());
    }
    // Told after the taking, so the reply already holds the new day. There is no error code: a
    // refusal shows only in an unchanged list.
    TellGifts(player, reply);
}

void PushGifts(Player& player)
{
    DailyGifResponse push;
    push.set_type(InfoMsg);
    TellGifts(player, push);
    player.Push(MsgDef::MSG_DailyGif, push);
}

void LightGifts(Player& player)
{
    constexpr int32_t GiftWaits = 117;
    const int32_t days = player.states.Get<DailyGiftState>().days;
    bool isOne = false;
    for (int32_t day = 1; day <= days; ++day)
    {
        // One open day without its gift taken is enough. With 3 days and gifts 1 and 3 taken, day
        // 2 keeps the light on.
        isOne = isOne || !IsTaken(player, day);
    }
    player.SetRedPoint(GiftWaits, isOne);
}

} // namespace

void AddDailyGifts(Services& services)
{
    services.Add(MsgDef::MSG_DailyGif, AnswerGifts);
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            int32_t& days = player.states.Get<DailyGiftState>().days;
            // A stored 9 becomes 7; smaller values stay as they are.
            days = std::min(days, Gifts); // older files count on
        });
    services.onEntry.push_back(PushGifts);
    services.onNewDay.push_back(
        [](Player& player)
        {
            // The client offers them no longer once there are more days than gifts.
            int32_t& days = player.states.Get<DailyGiftState>().days;
            days = std::min(days + 1, Gifts);
            // He is told at once, as the gift of the new day opens while he is playing.
            PushGifts(player);
        });
    services.onSettle.push_back(LightGifts);
}

} // namespace localserver
