#pragma once

#include <cstdint>

namespace localserver
{

/// Something that a player did, for the tasks, goals and activities that count it. Whoever changes the player's state
/// tells of it by Player::Did.
struct Deed
{
    enum Kind
    {
        EnterGame,  // on each login
        ReachLevel, // count: the new level
        ReachVip,   // count: the new VIP level
        GainHero,   // what: his model
        ReachStar,  // what: the hero's model; count: his stars
        Gain,       // what: the currency or item
        Spend,      // what: the currency or item
        Charge,     // what: the product's money in hundredths; count: the gold
        WinLevel,   // what: the campaign level; count: the stars
        SweepLevel, // what: the campaign level; count: how often
        BuyGoods,   // what: the store's commodity; count: how often
        Recruit,    // what: the kind of draw; count: the draws
        BuyCoin,    // with the gold hand
        BuyPower,
        RaiseSkill,
        FeedSpirit,
        GainFriend,
        Fight, // told with each report of a battle. what: the level's type; count: 1 for a win, else 0
    };
    Kind kind;
    int32_t what = 0;
    int64_t count = 1;
};

} // namespace localserver
