/*
 * Runs real connections over the loopback address, in two layers. The SocketClient tests collect
 * its events themselves and check frames, endings and late successes. The NetTest cases go through
 * the network manager, which hands events over as frames are stepped, so a test can let something
 * happen on the line before the manager has told of it. Many of them turn on that gap: a replaced,
 * reset or closed connection must not run callbacks that are out of date.
 */
#include "NetTest.h"

#include "core/AppConst.h"
#include "net/MessageMonitor.h"
#include "net/SocketClient.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"
#include "support/Hex.h"

#include <condition_variable>
#include <deque>

using namespace std::chrono_literals;

namespace
{
/// Collects the events of clients, for tests without the manager. A client may outlive its test.
struct Events : std::enable_shared_from_this<Events>
{
    // The callback holds a share of the collector, so a client that outlives its test still has
    // somewhere to post. The collector must therefore be created with make_shared.
    SocketClient::Post Post()
    {
        return [self = shared_from_this()](NetworkEvent event)
        {
            const std::lock_guard guard(self->lock);
            self->events.push_back(std::move(event));
            self->came.notify_all();
        };
    }
    // Gives out events in the order of their posting. The condition is checked before waiting, so
    // an event that came earlier isn't missed.
    NetworkEvent Next()
    {
        std::unique_lock guard(lock);
        EXPECT_TRUE(came.wait_for(guard, 20s, [this] { return !events.empty(); }));
        NetworkEvent event = std::move(events.front());
        events.pop_front();
        return event;
    }

    // Guards `events`, which the client's callback fills while the test waits.
    std::mutex lock;
    std::condition_variable came;
    std::deque<NetworkEvent> events;
};

/// A frame without compression, so that it can be written by hand.
std::string PlainFrame(const std::string& body)
{
    // The length takes four bytes, lowest first, so "ab" becomes 02 00 00 00 61 62. A single digit
    // is put behind the "0", so a body may have at most 9 bytes.
    return Bytes("0" + std::to_string(body.size()) + " 00 00 00") + body;
}
} // namespace

TEST(SocketClient, TellsOfFramesAndOfTheEnd)
{
    // A line closed by the server is a Disconnect, whereas an impossible frame length is an
    // Exception although the line is still open.
    const struct
    {
        std::string sent;
        bool closes;
        int32_t code;
    } endings[] = {
        {"", true, Protocal::Disconnect},
        {Bytes("ff ff ff ff 00"), false, Protocal::Exception},
    };
    for (const auto& ending : endings)
    {
        ServerSide server;
        const auto events = std::make_shared<Events>();
        const auto client = std::make_shared<SocketClient>(events->Post(), false);
        client->connectServer("127.0.0.1", server.Port(), [] {}, {});
        server.Accept();
        EXPECT_EQ(events->Next().ProtocalType, Protocal::Connect_Success);

        // Two frames and the ending go out in one write, so the client has to cut them apart by
        // their lengths.
        server.Write(PlainFrame("ab") + PlainFrame("c") + ending.sent);
        EXPECT_EQ(events->Next().ReceiveData, "ab");
        EXPECT_EQ(events->Next().ReceiveData, "c");
        if (ending.closes)
        {
            server.CloseLine();
        }
        EXPECT_EQ(events->Next().ProtocalType, ending.code);

        // Dropping twice must do no harm, and it is no event: whoever drops the line knows of it
        // already.
        client->DropConnection();
        client->DropConnection();
        EXPECT_FALSE(client->WriteMessage("x"));
        EXPECT_TRUE(events->events.empty());
    }
}

TEST(SocketClient, ALateSuccessStillCounts)
{
    // A listener that takes nobody lets the first callers in and leaves the others waiting.
    boost::asio::io_context io;
    boost::asio::ip::tcp::acceptor busy(io, {boost::asio::ip::address_v4::loopback(), 0});
    // The smallest queue of waiting connections fills up after a few callers.
    busy.listen(0);
    const auto events = std::make_shared<Events>();
    std::vector<std::shared_ptr<SocketClient>> callers;
    NetworkEvent last;
    // Adds callers until one is left without an answer for 50 ms. How many the system lets in
    // first varies, so their number isn't fixed.
    do
    {
        callers.push_back(std::make_shared<SocketClient>(events->Post(), false));
        callers.back()->connectServer(
            "127.0.0.1", busy.local_endpoint().port(), [] {}, [] {}, 50ms);
        last = events->Next();
    } while (last.ProtocalType == Protocal::Connect_Success);
    EXPECT_EQ(last.ProtocalType, Protocal::Connect_Time_Out);
    EXPECT_TRUE(last.ConnectErrorEvent);

    std::vector<boost::asio::ip::tcp::socket> lines;
    // Taking the waiting callers makes room in the queue, and the last attempt, already reported
    // as timed out, gets through after all. Accepting as many lines as there are callers includes
    // it.
    for (size_t i = 0; i < callers.size(); ++i)
    {
        lines.push_back(busy.accept());
    }
    const NetworkEvent late = events->Next();
    EXPECT_EQ(late.ProtocalType, Protocal::Connect_Success);
    // The late success must name the same client and still bring its callback, so that the
    // receiver can tell which attempt it belongs to.
    EXPECT_EQ(late.Client.get(), callers.back().get());
    EXPECT_TRUE(late.ConnectSuccessEvent);
    for (const auto& client : callers)
    {
        client->DropConnection();
    }
}

TEST_F(NetTest, HandsOverOneEventAFrame)
{
    Connect();
    std::string seen;
    MessageMonitor::AddMessageEvent(MsgDef::MSG_NOTICE,
                                    [&](int32_t, std::string_view message) { seen += std::string(message) + ";"; });
    // The request is never sent; it only lends its command to the reply, so the server speaks
    // without having been asked.
    request::Request unasked;
    unasked.mutable_header()->set_command(MsgDef::MSG_NOTICE);
    response::Response push = ReplyTo(unasked);
    for (const char* text : {"a", "b", "c"})
    {
        push.set_serialized_content(text);
        server.Reply(push);
    }
    std::string before;
    // Each message adds two characters, such as "a;", so growth by more than two in one step would
    // mean that two events were handed over. Six characters are all three messages.
    while (seen.size() < 6)
    {
        before = seen;
        Step(0);
        EXPECT_LE(seen.size(), before.size() + 2);
    }
    EXPECT_EQ(seen, "a;b;c;");
}

TEST_F(NetTest, KeepsTheOldLineUntilTheNewOneHasItsOutcome)
{
    Connect();
    ServerSide zone;
    AppConst::SocketPort = zone.Port();
    bool connected = false;
    // The second connect starts while the first line is in use. Once it has succeeded, messages go
    // over the new line and the old one is closed, for which the half second leaves time.
    network->SendConnect([&] { connected = true; });
    zone.Accept();
    StepUntil([&] { return connected; });
    EXPECT_TRUE(network->SendMessage("x"));
    StepFor(0.5f);
    EXPECT_TRUE(server.IsLineClosed());
    EXPECT_TRUE(network->IsConnect());
}

TEST_F(NetTest, ALogoutDuringAConnectClosesTheEarlierLineToo)
{
    Connect();
    ServerSide zone;
    AppConst::SocketPort = zone.Port();
    network->SendConnect([] { ADD_FAILURE(); });
    zone.Accept();
    // No frame has passed since the second connect, so two lines are in play: the one in use and
    // the one whose outcome hasn't been told. Reset has to close both, and the success callback
    // must not run any more.
    network->Reset();
    StepFor(0.5f);
    EXPECT_TRUE(server.IsLineClosed());
    EXPECT_TRUE(zone.IsLineClosed());
}

TEST_F(NetTest, AFailedAttemptRunsTheFailureCallback)
{
    server.Kill();
    bool failed = false;
    // The line is already dead when the attempt starts, so its outcome must come through the
    // second callback and leave no connection behind.
    network->SendConnect([] { ADD_FAILURE(); }, [&] { failed = true; });
    StepUntil([&] { return failed; });
    EXPECT_FALSE(network->IsConnect());
    EXPECT_FALSE(network->SendMessage("x"));
}

TEST_F(NetTest, OnlyTheNewestAttemptCounts)
{
    network->SendConnect([] { ADD_FAILURE(); }, [] { ADD_FAILURE(); });
    server.Accept();
    // Waits without stepping a frame: the first attempt has its line, but its callbacks haven't
    // run. The Connect below replaces it, and from then on neither may run.
    while (!network->IsConnect())
    {
        std::this_thread::yield();
    }
    Connect(); // before a frame has told of the first one
    EXPECT_TRUE(network->IsConnect());
}

TEST_F(NetTest, OfADroppedLineOnlyItsFramesCount)
{
    Connect();
    std::string codes;
    NetworkHooks::Instance().onSocket = [&](int32_t code) { codes += std::to_string(code) + " "; };
    server.Write(PlainFrame("a") + PlainFrame("b"));
    server.CloseLine();
    // The line's end has arrived once the client can no longer write.
    while (network->IsConnect())
    {
        std::this_thread::yield();
    }
    network->CloseConnnect();
    // Events come one a frame, so ten steps are plenty for the two frames and for the line's end.
    // Two equal codes mean that both frames were still delivered and the end wasn't, since the
    // line had been closed on this side by then.
    for (int i = 0; i < 10; ++i)
    {
        Step();
    }
    EXPECT_EQ(codes, "106 106 ");
}
