/*
 * Follows single requests from sending to their outcome: which fields the header carries, who
 * receives a reply, when the mask rises and falls, and what a timeout, an error status or a
 * failing callback leaves behind. The callbacks, hooks and event listeners all write into the one
 * trace, so an expected text also fixes the order in which they run. Most tests read the request
 * at the server, build the reply from it and step the client until the task with that sequence
 * number is gone.
 */
#include "NetTest.h"

#include "core/UIEventMgr.h"
#include "net/ByteBuffer.h"
#include "net/EntranceRecordMgr.h"
#include "net/MessageMonitor.h"
#include "net/NetMsg_CommonMsg.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/NetworkSession.h"
#include "net/NetworkTaskMgr.h"
#include "net/RequestSender.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"
#include "support/Hex.h"
#include "support/LogLines.h"

using ReConnection::ReConnectResponse;

namespace
{
/// Any message with a reply will do.
constexpr int32_t Command = MsgDef::MSG_GM;

// Adds requests with traced outcomes, and contents for the replies to them. The reconnect messages
// only serve as a handy pair of types here; no reconnect takes place.
class RequestTest : public NetTest
{
protected:
    /// Sends a request whose outcome goes to the trace.
    RequestSender::Task Send(const std::string& name, bool background = true)
    {
        ReConnection::ReConnectRequest request;
        request.set_accountid(name);
        // A reply with result 2 is traced as "a:2 ", one that cannot be parsed arrives as null and
        // gives "a:unreadable ", and status 500 with the text "no" gives "a:500no ".
        return RequestSender::SendMessage<ReConnectResponse>(
            Command, request,
            [this, name](const std::shared_ptr<ReConnectResponse>& reply)
            { trace += name + (reply ? ":" + std::to_string(reply->resulttype()) : ":unreadable") + " "; },
            [this, name](int32_t code, const std::string& text)
            { trace += name + ":" + std::to_string(code) + text + " "; },
            background);
    }

    static std::string Content(int32_t result)
    {
        ReConnectResponse reply;
        reply.set_resulttype(result);
        return reply.SerializeAsString();
    }

    /// One sync record of a type that the test listens to.
    std::string SyncOf(DataSyn::eSynType type)
    {
        // The listener is registered as a side effect; the returned bytes go into the header of a
        // reply and are traced as "sync3 ".
        NetMsg_Data_Syn::Init();
        NetMsg_Data_Syn::AddDataSyn(type,
                                    [this](const DataSyn::MsgDataSyn& record)
                                    {
                                        trace += "sync" + std::to_string(record.version()) + " ";
                                        return true;
                                    });
        DataSyn::MsgDataSynList list;
        list.add_msgdatasyn()->set_syntype(type);
        list.mutable_msgdatasyn(0)->set_version(3);
        return list.SerializeAsString();
    }
};
} // namespace

TEST_F(RequestTest, TellsTheServerWhatItNeeds)
{
    Connect();
    EntranceRecordMgr::Instance(); // listens from its first use on
    NetworkHooks& hooks = NetworkHooks::Instance();
    hooks.topViewId = [] { return 7; };
    // Zero on purpose: the field still has to be present in the header, as checked below.
    hooks.redPointVersion = [] { return 0; };
    // Touching the field is enough to make it present, which shows for each request whether this
    // hook was called.
    hooks.addClientProgress = [](request::RequestHeader& header) { header.mutable_clientgenerated(); };

    // The table of the fixture gives Role the entrance 2. The main view has no row there, so the 2
    // has to stay for all five requests.
    UIEventMgr::Raise("Entrance", ViewID::Role);
    UIEventMgr::Raise("Entrance", ViewID::MainView); // no entrance

    const auto first = Send("a");
    RequestSender::SendSingleMessage(Command, ReConnection::ReConnectRequest());
    RequestSender::SendEmptyMessage(MsgDef::MSG_HeartBeat);
    RequestSender::SendSingleMessage(MsgDef::MSG_LOGIN_GAME, ReConnection::ReConnectRequest());
    const auto second = Send("b");
    ASSERT_TRUE(first && second);
    EXPECT_EQ(second->SenderSeqId, first->SenderSeqId + 1) << "requests without a reply take no number";

    const request::Request requests[] = {server.Read(), server.Read(), server.Read(), server.Read(), server.Read()};
    const int32_t num = requests[0].num();
    // The login request carries 0 and uses up no number, while the ones without a reply do count:
    // starting from 7, the five would carry 7, 8, 9, 0 and 10.
    const int32_t nums[] = {num, num + 1, num + 2, 0, num + 3};
    for (size_t i = 0; i < std::size(requests); ++i)
    {
        const request::RequestHeader& header = requests[i].header();
        EXPECT_EQ(requests[i].num(), nums[i]);
        // Only the two requests with a callback have a sequence number of their own; the other
        // three send 0, but send it explicitly.
        EXPECT_EQ(header.seqid(), i == 0 ? first->SenderSeqId : i == 4 ? second->SenderSeqId : 0);
        EXPECT_EQ(header.has_clientgenerated(), i != 3) << "not before the player is known";
        EXPECT_TRUE(header.has_seqid() && header.has_redpointversion());
        EXPECT_EQ(header.entranceid(), 2);
        EXPECT_EQ(header.viewid(), 7);
        // The heartbeat was sent as an empty message, so its content is absent and not merely
        // empty.
        EXPECT_EQ(requests[i].body().has_serialized_content(), i != 2);
    }
}

TEST_F(RequestTest, GivesAReplyToItsRequest)
{
    Connect();
    // Put into every reply below, but applied only with status 200, and then before the callback
    // of the request runs.
    const std::string sync = SyncOf(DataSyn::VIP_DATA);
    const struct
    {
        int32_t status;
        // The lone byte 08 announces a number that never follows, so parsing fails and the
        // callback gets null. Without any content the callback is not called at all, yet the popup
        // event and the "received" event still come.
        std::optional<std::string> content;
        // With status 503 the text is also shown as a tip. When the server gives none, a built-in
        // text fills the tip, while the callback still gets the empty one.
        std::string error;
        std::string trace;
    } cases[] = {
        {200, Content(2), "", "mask() unmask sync3 a:2 popup1 received "},
        {200, Bytes("08"), "", "mask() unmask sync3 a:unreadable popup1 received "},
        {200, std::nullopt, "", "mask() unmask sync3 popup1 received "},
        {500, Content(2), "no", "mask() unmask a:500no "},
        {503, std::nullopt, "", "mask() unmask tips(功能暂未开放.) a:503 "},
        {503, std::nullopt, "closed", "mask() unmask tips(closed) a:503closed "},
    };
    // Passes the tip on as an event, so that a listener with access to the fixture can write it
    // into the trace.
    class Tips : public GameFramework::ControllerCommand
    {
        void Execute(const GameFramework::Message& message) override { UIEventMgr::Raise("TestTips", message.Body); }
    };
    GameFramework::AppFacade::Instance().RegisterCommand<Tips>("ShowFloatTips");
    RemovalActions removals;
    removals += UIEventMgr::Register("TestTips", [this](const ScriptValue& text)
                                     { trace += "tips(" + text.As<std::string>() + ") "; });
    removals += UIEventMgr::Register("Msg_Rec", [this] { trace += "received "; });
    for (const auto& c : cases)
    {
        // Set on the task after it was sent, which is early enough because the event runs with the
        // reply. It shows as popup1, where the other tests get popup0.
        Send("a", false)->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Wait;
        response::Response reply = ReplyTo(server.Read(), c.status);
        reply.mutable_header()->set_errormsg(c.error);
        reply.mutable_header()->set_syndata(sync);
        // ReplyTo sets an empty content; it has to be removed for the cases in which the field is
        // missing.
        reply.clear_serialized_content();
        if (c.content)
        {
            reply.set_serialized_content(*c.content);
        }
        const int32_t seqId = reply.header().seqid();
        server.Reply(reply);
        // The trace is compared only once the task is gone, so that everything the reply sets off
        // has been written.
        StepUntil([&] { return !NetworkTaskMgr::Instance().ContainsTask(seqId); });
        EXPECT_EQ(Trace(), c.trace);
    }
}

TEST_F(RequestTest, TheMaskStaysForWhomThePlayerWaits)
{
    Connect();
    Send("purchase", false);
    Send("news");
    Send("price", false);
    std::vector<response::Response> replies;
    for (int i = 0; i < 3; ++i)
    {
        replies.push_back(ReplyTo(server.Read()));
        replies.back().set_serialized_content(Content(2));
    }
    // Three requests but two masks, because the one in the background raises none.
    EXPECT_EQ(Trace(), "mask() mask() ");
    // Answered out of order. Neither the background reply nor the first purchase takes the mask
    // down, since the price is still awaited; only the last reply does.
    for (const auto& [answered, expected] :
         {std::pair{1, "news:2 popup0 "}, {0, "purchase:2 popup0 "}, {2, "unmask price:2 popup0 "}})
    {
        const response::Response& reply = replies[static_cast<size_t>(answered)];
        server.Reply(reply);
        StepUntil([&] { return !NetworkTaskMgr::Instance().ContainsTask(reply.header().seqid()); });
        EXPECT_EQ(Trace(), expected);
    }
}

TEST_F(RequestTest, WhatNobodyWaitsForGoesToTheHandlerOfItsCommand)
{
    Connect();
    MessageMonitor::AddMessageEvent(Command, [this](int32_t, std::string_view message)
                                    { trace += "push" + std::string(message) + " "; });
    // A second handler for the same command is not taken over, so this one must never run.
    MessageMonitor::AddMessageEvent(Command, [](int32_t, std::string_view) { ADD_FAILURE() << "the first one stays"; });
    MessageMonitor::AddLuaMessageEvent(Command,
                                       [this](const ScriptValue::List&) -> ScriptValue
                                       {
                                           trace += "script ";
                                           return {};
                                       });
    const auto task = RequestSender::SendMessageWithoutRetry<ReConnectResponse>(
        Command, ReConnection::ReConnectRequest(), nullptr,
        [this](int32_t code, const std::string&) { trace += std::to_string(code) + " "; });
    // The reply is prepared now but held back until the request has timed out.
    response::Response reply = ReplyTo(server.Read());
    PassTime(10.2f);
    // Without a retry the timeout is final: the callback gets 408, the task is removed and no box
    // is shown.
    EXPECT_EQ(Trace(), "408 unmask ");
    EXPECT_FALSE(NetworkTaskMgr::Instance().ContainsTask(task->SenderSeqId));

    // Neither the late arrival nor the error status keeps the message from its handlers. The
    // script's handler runs first, then the other one.
    reply.mutable_header()->set_statuscode(500);
    reply.set_serialized_content("x");
    server.Reply(reply);
    StepUntil([&] { return !trace.empty(); });
    EXPECT_EQ(Trace(), "script pushx ");
}

TEST_F(RequestTest, ScriptsGetTheirRepliesAsBuffers)
{
    Connect();
    const auto hear = [this](const ScriptValue::List& arguments) -> ScriptValue
    {
        // Serves for success and failure alike. A reply arrives as a buffer and an error as plain
        // text, for which the conversion to a buffer gives null.
        const auto buffer = arguments.back().As<std::shared_ptr<ByteBuffer>>();
        trace += "script " + (buffer ? buffer->ToBytes() : arguments.back().As<std::string>()) + " ";
        return {};
    };
    for (const int32_t status : {200, 500})
    {
        // A script's request gets its number from the caller, who can then ask for the task by it.
        const int32_t seqId = RequestSender::GenerateSequenceId();
        ASSERT_TRUE(NetworkTaskMgr::Instance().SendLuaMessage(Command, seqId, "question", hear, hear));
        const request::Request request = server.Read();
        EXPECT_EQ(request.body().serialized_content(), "question");
        response::Response reply = ReplyTo(request, status);
        // Set for both statuses, but only the failing reply may show it; with 200 the script gets
        // the content instead.
        reply.mutable_header()->set_errormsg("refused");
        reply.set_serialized_content("answer");
        server.Reply(reply);
        StepUntil([&] { return !NetworkTaskMgr::Instance().ContainsTask(seqId); });
        EXPECT_EQ(Trace(), status == 200 ? "unmask script answer popup0 " : "unmask script refused ");
    }
}

TEST_F(RequestTest, TimesOnlyTheOldest)
{
    Connect();
    Send("a");
    response::Response reply = ReplyTo(server.Read());
    // The first request has waited 5 seconds when the second is sent.
    PassTime(5);
    RequestSender::SendMessageWithoutRetry<ReConnectResponse>(Command, ReConnection::ReConnectRequest(), nullptr,
                                                              [this](int32_t, const std::string&) { trace += "b "; });
    PassTime(3);
    reply.set_serialized_content(Content(2));
    server.Reply(reply);
    StepUntil([&] { return !trace.empty(); });
    EXPECT_EQ(Trace(), "unmask a:2 popup0 ");
    // The second request was sent 3 seconds before the first was answered, but its time runs only
    // from that answer. Counted from its sending it would have failed after 7 more seconds; as it
    // is, 9.9 pass quietly and 0.3 more end it.
    PassTime(9.9f);
    EXPECT_EQ(Trace(), "");
    PassTime(0.3f);
    EXPECT_EQ(Trace(), "b unmask ");
}

TEST_F(RequestTest, RefusesWhatIsTooLarge)
{
    Connect();
    ReConnection::ReConnectRequest request;
    const size_t frame = 3; // of the text inside the message
    // The message adds 5 bytes to its text, so a text of LargestBody - 5 characters fills the
    // limit exactly. The assertion confirms this before the limit itself is tried.
    request.set_accountid(std::string(NetworkTaskMgr::LargestBody - frame - 2, 'a'));
    ASSERT_EQ(ProtobufHelper::Serialize(request).size(), NetworkTaskMgr::LargestBody);
    EXPECT_TRUE(RequestSender::SendMessage<ReConnectResponse>(Command, request));
    EXPECT_EQ(server.Read().body().serialized_content().size(), NetworkTaskMgr::LargestBody);
    EXPECT_EQ(Trace(), "mask() ");

    // One character more is refused with an empty task, and the mask that was raised for it comes
    // down again.
    request.mutable_accountid()->push_back('a');
    EXPECT_FALSE(RequestSender::SendMessage<ReConnectResponse>(Command, request));
    EXPECT_EQ(Trace(), "mask() unmask ");
}

TEST_F(RequestTest, SurvivesCallbacksThatFailOrEndTheSession)
{
    Connect();
    // Answers the next request on the line and returns only when its task is gone, so a task left
    // behind by a failing callback would be noticed here.
    const auto reply = [this]
    {
        response::Response answer = ReplyTo(server.Read());
        answer.set_serialized_content(Content(2));
        server.Reply(answer);
        const int32_t seqId = answer.header().seqid();
        StepUntil([&] { return !NetworkTaskMgr::Instance().ContainsTask(seqId); });
    };
    RequestSender::SendMessage<ReConnectResponse>(Command, ReConnection::ReConnectRequest(),
                                                  [](const std::shared_ptr<ReConnectResponse>&)
                                                  { throw std::runtime_error("expected"); });
    reply();
    // An ordinary request has to work after the exception.
    Send("a");
    reply();
    EXPECT_NE(trace.find("a:2"), std::string::npos);

    // Copied into the callback, which reads its copy after ending the session. The callback must
    // therefore stay alive until it returns, even though the session and its tasks are gone by
    // then.
    std::string name = "held by the callback";
    RequestSender::SendMessage<ReConnectResponse>(Command, ReConnection::ReConnectRequest(),
                                                  [&, name](const std::shared_ptr<ReConnectResponse>&)
                                                  {
                                                      NetworkSession::End();
                                                      trace = name;
                                                  });
    reply();
    // Only the beginning is compared, since more may be traced after the callback.
    EXPECT_EQ(trace.substr(0, name.size()), name);
    EXPECT_FALSE(network->IsConnect());
}

TEST_F(RequestTest, ShowsTheServersTipsOnceTheMainViewIsThere)
{
    // Written out byte for byte, so that it can be sent unchanged and also cut at chosen places.
    const std::string frame = Bytes("17 00 00 00 f0 f0 f1 00 50 5d 50 5a 4a 25 42 92 5b 48 52 52 58 48 58 32 33 42 5a");
    Connect();
    NetMsg_CommonMsg::Init();
    // The repeated call must not register the handler twice: each frame below brings exactly one
    // toast.
    NetMsg_CommonMsg::Init();
    {
        const LogLines log;
        server.Write(frame);
        // Before the main view is announced the tip goes only to the log, so the log is the sign
        // that it has arrived.
        StepUntil([&] { return log.Count("conceal server sent tips:hi") > 0; });
        EXPECT_EQ(Trace(), "");
    }
    UIEventMgr::Raise("BeforeShowMainView");
    server.Write(frame);
    StepUntil([&] { return !trace.empty(); });
    EXPECT_EQ(Trace(), "toast(hi) ");
    // The first cut falls inside the four bytes of the length and the second, after 11 bytes,
    // inside the payload. The Step between the writes lets the client meet each incomplete state.
    for (const auto& piece : {frame.substr(0, 2), frame.substr(2, 9), frame.substr(11)})
    {
        server.Write(piece);
        Step();
    }
    StepUntil([&] { return !trace.empty(); });
    EXPECT_EQ(Trace(), "toast(hi) ");
}
