/*
 * Checks that handlers belong to one battle: an event reaches the current battle only, and a
 * handler removed while the event is being told isn't called any more.
 */
#include "battle/Battle.h"

#include "battle/BattleEvents.h"
#include "battle/flow/BattleEventControl.h"

#include <gtest/gtest.h>

TEST(Battle, HandlersEndWithItAndSettingsStay)
{
    Battle& first = Battle::Begin();
    // Keeps the first battle alive, so that its settings can be read after the second has begun.
    const std::shared_ptr<Battle> kept = first.shared_from_this(); // as its units keep it
    first.info.CopyID = 110101;
    int heard = 0;
    first.events.Register(BattleEvent::WIN, [&] { ++heard; });
    BattleEventControl::Win();
    EXPECT_EQ(heard, 1);

    Battle& second = Battle::Begin();
    EXPECT_EQ(&Battle::Current(), &second);
    BattleEventControl::Win();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(first.info.CopyID, 110101);
    EXPECT_EQ(second.info.CopyID, 0);
}

TEST(Battle, AHandlerThatAnEventRemovesNoLongerHearsIt)
{
    Battle& battle = Battle::Begin();
    RemovalAction second;
    int heard = 0;
    // Captured by reference, as the action is filled in only by the next line.
    battle.events.Register(BattleEvent::OUT_BATTLE, [&] { second(); });
    second = battle.events.Register(BattleEvent::OUT_BATTLE, [&] { ++heard; });
    BattleEventControl::OutBattle();
    EXPECT_EQ(heard, 0) << "its owner may be gone";
}
