/*
 * Checks three ways of telling handlers that something happened. An EventController is an object
 * of its own, so each of its tests starts with an empty one, while NotificationCenter and
 * EventDispatcher are called without an object. Registering gives back a RemovalAction, and
 * several are gathered in RemovalActions to be run together. The handlers append to a string,
 * whose final text shows which of them ran, in what order and with which arguments.
 */
#include "core/EventController.h"
#include "core/EventDispatcher.h"
#include "core/NotificationCenter.h"
#include "support/EngineTest.h"

#include <gtest/gtest.h>
#include <stdexcept>

TEST(EventController, HandlersOfOneNameTakeTheSameArguments)
{
    GameFramework::EventController events;
    std::string calls;
    RemovalActions removals;
    removals += events.AddEventListener("Hit", [&](int32_t damage, const std::string& who)
                                        { calls += who + std::to_string(damage); });
    // Registered between two others, it shows that a throwing handler neither stops the next one
    // nor lets its exception out of TriggerEvent: the text is still "a7!".
    removals += events.AddEventListener("Hit", [](int32_t, std::string) { throw std::runtime_error("expected"); });
    removals += events.AddEventListener("Hit", [&](int32_t, std::string) { calls += "!"; });
    // The first handler fixed the arguments of "Hit" as a number and a text, where const
    // std::string& and std::string count as the same. A handler or a trigger with the number alone
    // is refused.
    EXPECT_THROW(events.AddEventListener("Hit", [](int32_t) {}), std::invalid_argument);
    EXPECT_THROW(events.TriggerEvent("Hit", 1), std::invalid_argument);
    events.TriggerEvent("Hit", 7, std::string("a"));
    events.TriggerEvent("Miss");
    EXPECT_EQ(calls, "a7!");

    removals.Run();
    EXPECT_FALSE(events.ContainsEvent("Hit"));
    // This removal runs after its controller was overwritten with an empty one, so it must cope
    // with a handler that is gone.
    const RemovalAction late = events.AddEventListener("Hit", [] {});
    events = {};
    late();
}

TEST(EventController, AnOldRemovalLeavesNewHandlersAlone)
{
    GameFramework::EventController events;
    const RemovalAction old = events.AddEventListener("Hit", [] {});
    // The removal has to go by its own handler and not by the name, or it would take away the one
    // added after the cleanup.
    events.Cleanup();
    events.AddEventListener("Hit", [] {});
    old();
    EXPECT_TRUE(events.ContainsEvent("Hit"));
}

TEST(NotificationCenter, ReachesObserversThatTakeTheArguments)
{
    std::string calls;
    RemovalActions removals;
    removals += NotificationCenter::AddObserver(eNotification::BackToMainCity, [&](int32_t) { calls += "1"; });
    removals += NotificationCenter::AddObserver(eNotification::BackToMainCity, [&] { calls += "0"; });
    removals += NotificationCenter::AddObserver(eNotification::BackToMainCity, [&](std::string) { calls += "text"; });
    // Observers with other parameters are passed over without an error. No argument reaches only
    // the second observer, {5} only the first, and neither reaches the one that takes a text.
    NotificationCenter::PostObserver(eNotification::BackToMainCity);
    EXPECT_EQ(calls, "0");
    NotificationCenter::PostObserver(eNotification::BackToMainCity, {5});
    EXPECT_EQ(calls, "01");
    removals.Run();
    NotificationCenter::PostObserver(eNotification::BackToMainCity);
    EXPECT_EQ(calls, "01");
}

TEST_F(EngineTest, EventDispatcherDeliversOneEventAFrame)
{
    std::string calls;
    // Nobody listens yet. The three events wait until frames are stepped, so a listener added
    // later still hears them.
    for (int32_t i = 1; i <= 3; ++i)
    {
        EventDispatcher::BroadcastAsync("Later", i);
    }
    const RemovalAction removal = EventDispatcher::AddListener("Later",
                                                               [&](int32_t i)
                                                               {
                                                                   calls += std::to_string(i);
                                                                   if (i == 1)
                                                                   {
                                                                       throw std::runtime_error("expected");
                                                                   }
                                                               });
    EXPECT_THROW(EventDispatcher::AddListener("Later", [] {}), EventDispatcher::ListenerException);
    EXPECT_THROW(EventDispatcher::Broadcast("Later"), EventDispatcher::BroadcastException);
    EXPECT_THROW(EventDispatcher::Broadcast("Later", 1), std::runtime_error);
    // The direct Broadcast above has already written one "1". The first frame adds the queued 1,
    // whose exception stays inside the frame, the next two add 2 and 3, and the fourth finds the
    // queue empty.
    for (const char* heard : {"11", "112", "1123", "1123"})
    {
        Step();
        EXPECT_EQ(calls, heard);
    }
    // Cleanup drops "Sooner" but keeps the permanent "Later", so only the 4 is added. Broadcasting
    // a name without listeners doesn't throw.
    EventDispatcher::MarkAsPermanent("Later");
    EventDispatcher::AddListener("Sooner", [&] { calls += "!"; });
    EventDispatcher::Cleanup();
    EventDispatcher::Broadcast("Sooner");
    EventDispatcher::Broadcast("Later", 4);
    EXPECT_EQ(calls, "11234");
}
