/*
 * Checks a stream that hands each value to its subscribers and ends with one closing notice.
 * Subscribers append to one text, so a single comparison covers the values, their order and the
 * closing. Copies of a stream share its state, and derived streams close when their sources do.
 */
#include "functional/KeepOpen.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"

#include <gtest/gtest.h>
#include <stdexcept>

using FRP::EventStream;

namespace
{

/// Writes down what a subscriber gets: "5 " for a value, "5! " for the closing notice.
struct Notes
{
    std::string text;
    auto Of(const std::string& name = "")
    {
        return [this, name](int32_t value, bool isClose)
        { text += name + std::to_string(value) + (isClose ? "! " : " "); };
    }
};

} // namespace

TEST(EventStream, NestingLimit)
{
    const struct
    {
        int32_t limit;
        const char* calls;
    } cases[] = {
        {0, "a1 b1 "},
        {1, "a1 b1 "},
        {2, "a1 a2 b2 b1 "}, // the inner firing runs to its end first
        {3, "a1 a2 a3 b3 b2 b1 "},
    };
    for (const auto& [limit, calls] : cases)
    {
        Notes notes;
        const EventStream<int32_t> stream(limit);
        stream.Subscribe(notes.Of("a"));
        // With limit 2, a gets 1, this fires 2, a gets 2, the firing of 3 is dropped, b gets 2,
        // and only then does b get 1.
        stream.Subscribe([&](int32_t value) { stream.Fire(value + 1); });
        stream.Subscribe(notes.Of("b"));
        stream.Fire(1);
        EXPECT_EQ(notes.text, calls) << limit;
        EXPECT_EQ(stream.Sample(), 1) << "the outer firing ends last";
        EXPECT_FALSE(stream.isFiring());
    }
}

TEST(EventStream, SubscribersComeGoAndFailDuringAFiring)
{
    Notes notes;
    int32_t firings = 0;
    EventStream<int32_t> stream(1, [&] { ++firings; });
    stream.Hold(7);
    RemovalAction removeLast;
    // The value of a firing is stored at its end, so the newcomer is given the held 7 and not 1.
    // The firing goes over the subscribers it began with: the removed one is still called, the
    // newcomer is not called with 1, and the exception stops nobody.
    const RemovalAction removeFirst = stream.Subscribe(
        [&](int32_t)
        {
            removeLast();
            stream.SubscribeAndFire(notes.Of("new"));
            throw std::runtime_error("expected");
        });
    removeLast = stream.Subscribe(notes.Of("last"));

    stream.Fire(1);
    EXPECT_EQ(notes.text, "new7 last1 ") << "who joins gets the value before, who left is still called";
    EXPECT_EQ(firings, 1);
    removeFirst();
    // Without an argument the last value, 1, is fired again.
    stream.Fire();
    EXPECT_EQ(notes.text, "new7 last1 new1 ");

    stream.ClearSubscribers();
    stream.Fire(2);
    EXPECT_EQ(notes.text, "new7 last1 new1 ");
    EXPECT_TRUE(stream.isOpen());
}

TEST(EventStream, ClosesOnce)
{
    Notes notes;
    int32_t closings = 0;
    int32_t values = 0;
    EventStream<int32_t> stream(1, {}, [&] { ++closings; });
    const EventStream<int32_t> copy = stream;
    const RemovalAction removal = stream.SubscribeAndFire(notes.Of());
    stream.NoCloseSubscribeAndFire([&] { ++values; });
    stream.Fire(5);
    // This closes the stream and leaves the variable absent. The Dispose of the copy then finds
    // the shared state closed, so the notice, with the last value 5, comes once.
    FRP::CloseOnceNull(stream);
    copy.Dispose();
    EXPECT_EQ(notes.text, "0 5 5! ");
    EXPECT_EQ(values, 2);
    EXPECT_EQ(closings, 1);

    copy.Fire(6);
    copy.Hold(7);
    // After the closing, Fire still stores its value, though nobody is told, while Hold changes
    // nothing.
    EXPECT_EQ(copy.Sample(), 6);
    EXPECT_FALSE(copy.Subscribe(notes.Of()));
    removal();
    stream.Fire(8);
    EXPECT_EQ(stream.Sample(), 0) << "an absent stream takes no value";
    EXPECT_EQ(notes.text, "0 5 5! ");
}

TEST(EventStream, AllCloseAtTheEndOfTheGame)
{
    Notes notes;
    const EventStream<int32_t> first;
    const EventStream<int32_t> second;
    // The end of the game closes the second stream as well, yet its subscriber must get one notice
    // only.
    first.Subscribe([&](int32_t, bool) { second.Dispose(); });
    second.Subscribe(notes.Of());
    UIEventMgr::Raise(GameMainEvent::OnDestroy);
    EXPECT_FALSE(first.isOpen());
    EXPECT_EQ(notes.text, "0! ");

    EventStream<int32_t> kept = first;
    // The stream is closed by now, so the first call puts a new open one into the variable, and
    // the second call finds that one open and returns it.
    KeepOpen(kept).Fire(3);
    EXPECT_EQ(KeepOpen(kept).Sample(), 3) << "the next game has a new one, and goes on with it";
}

TEST(EventStream, ItsOwnerMayEndInsideAFiring)
{
    auto stream = std::make_unique<EventStream<std::string>>();
    // This destroys the stream in the midst of its own firing, so the firing itself has to keep
    // the value and the remaining subscribers alive.
    stream->Subscribe([&](const std::string&) { stream.reset(); });
    std::string last;
    stream->Subscribe([&](const std::string& value) { last = value; });
    stream->Fire("a value that is too long to be kept inside the string itself");
    EXPECT_EQ(last.size(), 60u);
}

TEST(EventStream, DerivedStreams)
{
    Notes notes;
    const EventStream<int32_t> first;
    const EventStream<int32_t> second;
    const auto merged = first.Merge(second);
    merged.Subscribe(notes.Of());
    const auto doubled = FRP::Map(second, [](int32_t value) { return value * 2; });
    doubled.Subscribe(notes.Of("double"));
    int32_t signals = 0;
    const auto signal = FRP::AdhereStream(first);
    signal.Subscribe([&] { ++signals; });

    first.Fire(1);
    second.Fire(2);
    first.Dispose();
    EXPECT_FALSE(signal.isOpen());
    // A merged stream closes with the last of its two sources, the other derived ones with their
    // single source.
    EXPECT_TRUE(merged.isOpen());
    second.Fire(3);
    second.Dispose();
    EXPECT_FALSE(merged.isOpen());
    EXPECT_EQ(notes.text, "1 2 double4 3 double6 3! double6! ");
    EXPECT_EQ(signals, 1);
    EXPECT_FALSE(first.Merge(EventStream<int32_t>()));
}

TEST(EventStream, TellsOfAnObjectsEnd)
{
    bool ended = false;
    {
        const FRP::DestroyObservable object;
        object.destObs().Subscribe([&](FP::Dummy, bool isClose) { ended = isClose; });
        EXPECT_FALSE(ended);
    }
    EXPECT_TRUE(ended);
}
