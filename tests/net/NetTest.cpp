/*
 * Implements the blocking server end and the fixture that the network tests share. The fixture's
 * constructor points the client at the server's port and fills the hooks with functions that write
 * into one trace, so a test can compare masks, boxes and tips in their exact order. A test then
 * alternates between client frames and blocking server calls on a single thread, which means that
 * a request must be on its way before the server reads it.
 */
#include "NetTest.h"

#include "core/AppConst.h"
#include "core/PSingleton.h"
#include "net/FrameReader.h"
#include "net/NetworkSession.h"
#include "net/NetworkSettings.h"
#include "net/NetworkTaskMgr.h"
#include "net/SocketCommand.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"

using boost::asio::ip::tcp;
using GameFramework::AppFacade;

ServerSide::ServerSide()
{
    // Has to be set before bind, so that the acceptor can later take the same port while this
    // socket still holds it. Port 0 lets the system pick a free one, which every Restart then
    // reuses.
    m_place.set_option(tcp::socket::reuse_address(true));
    m_place.bind({boost::asio::ip::address_v4::loopback(), 0});
    m_port = m_place.local_endpoint().port();
    Restart();
}

void ServerSide::Kill()
{
    CloseLine();
    m_acceptor.reset();
}

void ServerSide::Restart()
{
    m_acceptor.emplace(m_io, tcp::endpoint(boost::asio::ip::address_v4::loopback(), m_port));
}

void ServerSide::Accept()
{
    m_line = m_acceptor->accept();
}

void ServerSide::CloseLine()
{
    m_line.reset();
}

request::Request ServerSide::Read()
{
    int32_t size = 0;
    // The length is read straight into the integer, in the byte order of this machine; on a
    // little-endian one 05 00 00 00 announces five bytes.
    boost::asio::read(*m_line, boost::asio::buffer(&size, sizeof(size)));
    std::string payload(static_cast<size_t>(size), '\0');
    boost::asio::read(*m_line, boost::asio::buffer(payload));
    // A payload that the codec refuses throws here through value() and ends the test.
    return *ProtobufHelper::DeSerialize<request::Request>(m_codec.Decode(payload).value());
}

bool ServerSide::IsLineClosed()
{
    char byte;
    boost::system::error_code error;
    // Blocks until a byte or an error arrives. A byte that was still unread is consumed and means
    // that the line is open.
    boost::asio::read(*m_line, boost::asio::buffer(&byte, 1), error);
    return static_cast<bool>(error);
}

void ServerSide::Write(std::string_view bytes)
{
    boost::asio::write(*m_line, boost::asio::buffer(bytes));
}

void ServerSide::Reply(const response::Response& response)
{
    Write(m_codec.EncodeFrame(ProtobufHelper::Serialize(response)));
}

NetTest::NetTest() : network(AppFacade::Instance().AddManager<NetworkManager>(GameFramework::ManagerName::Network))
{
    AppFacade::Instance().AddManager<GameFramework::ThreadManager>(GameFramework::ManagerName::Thread);
    AppFacade::Instance().RegisterCommand<SocketCommand>("NetworkEvent");
    AppFacade::Instance().RegisterCommand<SendMessageFailCommand>("SendMessageFail");
    AppConst::SocketAddress = "127.0.0.1";
    AppConst::SocketPort = server.Port();

    NetworkHooks& hooks = NetworkHooks::Instance();
    hooks = {};
    // Must equal the constant of the codec in ServerSide, or neither end can read the other.
    NetworkSettings::Instance().scrambleConstant = 0x5a;
    hooks.showWaiting = [this](const std::string& text)
    {
        trace += "mask(" + text + ") ";
        isMasked = true;
    };
    // Traced even when no mask is up, which is why expected texts can hold "unmask" twice in a
    // row.
    hooks.closeWaiting = [this]
    {
        trace += "unmask ";
        isMasked = false;
    };
    hooks.isWaiting = [this] { return isMasked; };
    hooks.showTips = [this](const std::string& text) { trace += "toast(" + text + ") "; };
    hooks.showBox = [this](const std::string& content, const std::string& button, std::function<void()> onClick)
    {
        trace += "box(" + content + "," + button + ") ";
        // A test presses the button by calling this; a later box replaces it.
        boxButton = std::move(onClick);
    };
    hooks.executePopupEvent = [this](UISeqPopupExecuteEvent event)
    { trace += "popup" + std::to_string(static_cast<int32_t>(event)) + " "; };
    Step();
}

NetTest::~NetTest()
{
    // The session ends while the hooks still point at a living fixture. They are cleared last
    // because they capture this.
    NetworkSession::End();
    DefaultSingletonPool::Clean();
    NetworkHooks::Instance() = {};
}

void NetTest::Connect()
{
    bool connected = false;
    // Asked for before Accept, which blocks and lets no frame run meanwhile.
    network->SendConnect([&] { connected = true; });
    server.Accept();
    StepUntil([&] { return connected; });
}

void NetTest::PassTime(float seconds)
{
    for (float passed = 0; passed < seconds; passed += Frame)
    {
        Step();
        // Ages the waiting requests once per frame. The loop rounds up to whole frames, so at
        // least the given time passes.
        NetworkTaskMgr::Instance().OnUpdateTask();
    }
}

response::Response NetTest::ReplyTo(const request::Request& request, int32_t status)
{
    response::Response reply;
    reply.mutable_header()->set_token("");
    reply.mutable_header()->set_command(request.header().command());
    // The client finds the waiting request by this number, so a reply has to repeat it.
    reply.mutable_header()->set_seqid(request.header().seqid());
    reply.mutable_header()->set_statuscode(status);
    reply.set_serialized_content("");
    return reply;
}
