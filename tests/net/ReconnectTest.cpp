/*
 * Follows the client from a broken line back to a running session, or to the login. A timeout or a
 * direct launch shows the box; its button starts a connection, over which a reconnect request is
 * sent, and the answer decides whether the pending requests go out again. The tests play the
 * server's part by hand and compare the trace after each stage, so nearly every wait is followed
 * by a Trace call that empties it for the next one.
 */
#include "NetTest.h"

#include "engine/time/Clock.h"
#include "net/DataSynVersionMgr.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkSettings.h"
#include "net/NetworkTaskMgr.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"

using ReConnection::ReConnectResponse;

namespace
{
// Starts each test on an open connection and adds the hooks that only a reconnect needs: who the
// player is, the weak network report and the way back to the login.
class ReconnectTest : public NetTest
{
protected:
    ReconnectTest()
    {
        NetworkHooks& hooks = NetworkHooks::Instance();
        hooks.accountId = [] { return "me"; };
        hooks.zoneId = [] { return 3; };
        hooks.reportWeakNetwork = [this] { trace += "weak "; };
        hooks.returnToLogin = [this] { trace += "login "; };
        Connect();
    }

    // Sends in the background, so that no mask of its own enters the trace; the name appears once
    // a reply has come.
    void Send(const std::string& name)
    {
        RequestSender::SendMessage<ReConnectResponse>(
            MsgDef::MSG_GM, ReConnection::ReConnectRequest(),
            [this, name](const std::shared_ptr<ReConnectResponse>&) { trace += name + " "; }, {}, true);
    }

    /// Answers the reconnect request with this result.
    void Answer(int32_t result, int32_t status = 200)
    {
        const request::Request request = server.Read();
        EXPECT_EQ(request.header().command(), MsgDef::MSG_RECONNECT);
        ReConnectResponse content;
        content.set_resulttype(result);
        response::Response reply = ReplyTo(request, status);
        reply.set_serialized_content(content.SerializeAsString());
        server.Reply(reply);
    }

    void WaitFor(const std::string& text)
    {
        // Only the end of the trace counts. A text that more has already followed when the check
        // runs is missed, so callers name the last thing they expect.
        StepUntil([&] { return trace.ends_with(text); });
    }
};
} // namespace

TEST_F(ReconnectTest, ResumesWithWhatWasPending)
{
    // This version has to come back in the list of the reconnect request, which tells the server
    // how recent the client's data is.
    DataSynVersionMgr::Instance().add(DataSyn::VIP_DATA, 6);
    Send("first");
    Send("second");
    // Taken off the old line before it breaks, to be compared with what is sent over the new one.
    const request::Request sent[] = {server.Read(), server.Read()};
    server.Kill();
    server.Restart();
    PassTime(10.2f);
    EXPECT_EQ(Trace(), "unmask box(bad line,reconnect) ");

    boxButton();
    server.Accept();
    // The first mask belongs to the connecting, the second to the reconnect request that follows
    // it.
    WaitFor("mask() ");
    EXPECT_EQ(Trace(), "mask(connecting) mask() ");
    const request::Request resume = server.Read();
    EXPECT_EQ(resume.header().command(), MsgDef::MSG_RECONNECT);
    ReConnection::ReConnectRequest message;
    ASSERT_TRUE(message.ParseFromString(resume.body().serialized_content()));
    EXPECT_EQ(message.accountid() + std::to_string(message.zoneid()), "me3");
    ASSERT_EQ(message.versionlist_size(), 1);
    EXPECT_EQ(message.versionlist(0).version(), 6);

    ReConnectResponse success;
    success.set_resulttype(ReConnection::RECONNECT_SUCCESS);
    response::Response reply = ReplyTo(resume);
    reply.set_serialized_content(success.SerializeAsString());
    server.Reply(reply);
    WaitFor("popup1 ");
    EXPECT_EQ(Trace(), "unmask mask(connecting) popup1 ");
    for (const request::Request& first : sent)
    {
        const request::Request again = server.Read();
        // Equal to the last byte, so a repeated request keeps its sequence number and the server
        // can recognise it.
        EXPECT_EQ(again.SerializeAsString(), first.SerializeAsString());
        server.Reply(ReplyTo(again));
    }
    WaitFor("second popup0 ");
    EXPECT_EQ(Trace(), "unmask first popup0 unmask second popup0 ");
    // Longer than the time limit: a request left behind would bring up the box again.
    PassTime(11);
    EXPECT_EQ(Trace(), "");
}

TEST_F(ReconnectTest, IsTriedAgainWhileTheGameStands)
{
    Send("in the background");
    engine::Clock::SetTimeScale(0); // a paused fight
    PassTime(11);
    EXPECT_EQ(Trace(), "") << "nobody is kept waiting";

    // Launched directly, because with the time scale at 0 the background request timed out without
    // opening a box.
    NetworkConnectorMgr::Instance().LauchReConnectEvent();
    boxButton();
    server.Accept();
    WaitFor("mask() ");
    Trace();
    // The server accepted the line but leaves the reconnect request unanswered. That request times
    // out and shows the box although the time scale is still 0.
    PassTime(11);
    EXPECT_EQ(Trace(), "unmask box(bad line,reconnect) ") << "the line has broken again";
}

TEST_F(ReconnectTest, LeadsBackToTheLoginAfterTenFailures)
{
    Send("lost");
    // With the listener gone, every press of the button ends in a failed connection.
    server.Kill();
    NetworkConnectorMgr::Instance().LauchReConnectEvent();
    for (int i = 1; i <= 10; ++i)
    {
        // Every third box comes with the weak network report, so boxes 3, 6 and 9 do. The wait
        // below looks one ahead: after the press at i = 2 it expects "weak " before the third box.
        // The tenth failure brings the box that leads to the login instead.
        const std::string weak = i % 3 == 0 ? "weak " : "";
        EXPECT_EQ(Trace(), (i > 1 ? "mask(connecting) unmask " : "unmask ") + weak + "box(bad line,reconnect) ") << i;
        boxButton();
        WaitFor(") unmask " + std::string((i + 1) % 3 == 0 ? "weak " : "") +
                (i < 10 ? "box(bad line,reconnect) " : "box(no line,log in) "));
    }
    EXPECT_FALSE(NetworkTaskMgr::Instance().ReSendAvailNetworkTask()) << "nothing waits any more";
    Trace();
    boxButton();
    WaitFor("login ");

    // The next launch shows the ordinary box again, so the ten failures are not carried over.
    NetworkConnectorMgr::Instance().LauchReConnectEvent();
    EXPECT_TRUE(trace.ends_with("box(bad line,reconnect) ")) << trace;
}

TEST_F(ReconnectTest, WaitingForTheNetworkIsNoFailure)
{
    // Twelve rounds go past both the third and the tenth, yet no report and no login box appear:
    // only attempts that failed are counted, not requests that timed out.
    for (int i = 1; i <= 12; ++i)
    {
        Send("news"); // a screen asks for them by itself
        PassTime(10.2f);
        EXPECT_EQ(Trace(), "unmask box(bad line,reconnect) ") << i;
    }
}

TEST_F(ReconnectTest, ARequestThatTimesOutDoesntEndAnAttempt)
{
    Send("old");
    PassTime(9);
    NetworkConnectorMgr::Instance().LauchReConnectEvent();
    // Keeps the attempt open without success or failure while the frames below pass.
    NetworkSettings::Instance().useTls = true; // whose greeting this server doesn't answer
    boxButton();
    NetworkSettings::Instance().useTls = false;
    // The old request is now 11 seconds old and over its limit. The trace still ends with the mask
    // of the attempt, with no second box and no unmask.
    PassTime(2);
    EXPECT_EQ(Trace(), "unmask box(bad line,reconnect) mask(connecting) ");
}

TEST_F(ReconnectTest, ActsOnEachAnswer)
{
    // Success and the return to the login both close the request normally, and only the second
    // goes on to the login hook. With status 500 the result is ignored and the box appears,
    // although the content says success.
    const struct
    {
        int32_t result;
        int32_t status;
        std::string trace;
    } cases[] = {
        {ReConnection::RECONNECT_SUCCESS, 200, "unmask unmask popup1 "},
        {ReConnection::RETURN_GAME_LOGIN, 200, "unmask unmask popup1 login "},
        {ReConnection::RECONNECT_SUCCESS, 500, "unmask unmask unmask box(bad line,reconnect) "},
    };
    for (const auto& c : cases)
    {
        NetworkConnectorMgr::Instance().SendReConnectRequest();
        Trace();
        Answer(c.result, c.status);
        // Waits for the whole text at the end of the trace; the comparison after it shows that
        // nothing stood in front.
        WaitFor(c.trace);
        EXPECT_EQ(Trace(), c.trace);
    }
    // A request that times out shows the box once.
    Connect();
    NetworkConnectorMgr::Instance().SendReConnectRequest();
    Trace();
    PassTime(11);
    EXPECT_EQ(Trace(), "unmask unmask box(bad line,reconnect) ");
}
