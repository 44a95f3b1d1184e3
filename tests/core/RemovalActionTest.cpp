/*
 * Checks that a removal action runs at most once, counted over it and its copies, and that a sum
 * runs what is left of its parts in order. A list of actions is run by hand or by its destructor,
 * and a throwing entry does not hold up the later ones.
 */
#include "core/RemovalAction.h"

#include <gtest/gtest.h>
#include <stdexcept>

TEST(RemovalAction, RunsOnceWhoeverCalls)
{
    int count = 0;
    RemovalAction self;
    // Assigned after its declaration so that the body can call the very action that is running;
    // that inner call must find it spent, or it would recurse.
    self = RemovalAction(
        [&]
        {
            ++count;
            self();
        });
    const RemovalAction copy = self;
    EXPECT_TRUE(copy);
    copy();
    self();
    EXPECT_EQ(count, 1);
    EXPECT_FALSE(copy);
    RemovalAction()();
}

TEST(RemovalAction, Combines)
{
    std::string order;
    const RemovalAction a([&] { order += 'a'; });
    const RemovalAction b([&] { order += 'b'; });
    const RemovalAction c([&] { order += 'c'; });
    const RemovalAction all = a + RemovalAction() + b + c;
    b();
    all();
    EXPECT_EQ(order, "bac");
}

TEST(RemovalActions, RunAtTheOwnersEndWhateverFails)
{
    std::string order;
    {
        RemovalActions actions;
        actions += RemovalAction([&] { order += 'a'; });
        actions += RemovalAction([&] { throw std::runtime_error("b"); });
        actions += RemovalAction(
            [&]
            {
                order += 'c';
                // Added while Run is under way, so it waits for the destructor: "ac" after Run,
                // "acd" after the scope.
                actions += RemovalAction([&] { order += 'd'; });
            });
        actions.Run();
        EXPECT_EQ(order, "ac");
    }
    EXPECT_EQ(order, "acd");
}
