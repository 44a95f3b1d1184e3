/*
 * Runs one connection and reports its outcome, its payloads and its loss as events through m_post.
 * After connecting, ReadNext and OnRead call each other until an error, the end of the stream, a
 * bad frame or DropConnection breaks the chain. The pending callbacks own the client through
 * shared_from_this, so it must be held by a shared_ptr before connectServer is called.
 */
#include "net/SocketClient.h"

#include "engine/base/Log.h"

using engine::Log::Error;

SocketClient::SocketClient(Post post, bool useTls) : m_post(std::move(post)), m_client(useTls) {}

SocketClient::~SocketClient() = default;

void SocketClient::connectServer(const std::string& host, uint16_t port, Callback success, Callback failure,
                                 std::chrono::milliseconds limit)
{
    // The failure callback is copied, not moved, because the time-out below needs it as well.
    m_client.Connect(host, port,
                     [self = shared_from_this(), success = std::move(success), failure](const std::string& error)
                     { self->OnConnect(error, success, failure); });
    // Time-out and OnConnect both set m_reported, and exchange tells each whether the other was
    // first. If OnConnect was, no time-out is posted.
    if (!m_client.WaitForConnect(limit) && !m_reported.exchange(true))
    {
        Error("Connecting Target Server is closed!");
        m_post({.ProtocalType = Protocal::Connect_Time_Out,
                .Client = shared_from_this(),
                .ConnectErrorEvent = std::move(failure)});
    }
}

void SocketClient::OnConnect(const std::string& error, const Callback& success, const Callback& failure)
{
    const bool isLate = m_reported.exchange(true);
    if (error.empty())
    {
        // A connection that comes after the time-out is still read from and posted as a success;
        // only a late error is kept quiet.
        ReadNext();
    }
    else if (isLate)
    {
        return;
    }
    else
    {
        Error("Connecting Target Server is not launch! ConnectServer error, msg : {}", error);
    }
    m_post({.ProtocalType = error.empty() ? Protocal::Connect_Success : Protocal::Connect_Exception,
            .Client = shared_from_this(),
            .ConnectSuccessEvent = success,
            .ConnectErrorEvent = failure});
}

void SocketClient::ReadNext()
{
    m_client.Read([self = shared_from_this()](std::string_view bytes, const std::string& error)
                  { self->OnRead(bytes, error); });
}

void SocketClient::OnRead(std::string_view bytes, const std::string& error)
{
    // Returning without ReadNext ends the reading, and this callback's hold on the client with it.
    if (m_dropped)
    {
        return;
    }
    if (!error.empty())
    {
        return OnDisconnected(Protocal::Exception, error);
    }
    // No bytes and no error means that the other side has closed the connection.
    if (bytes.empty())
    {
        return OnDisconnected(Protocal::Disconnect, "bytesRead < 1");
    }
    const auto post = [this](std::string payload)
    { m_post({.ProtocalType = Protocal::Message, .Client = shared_from_this(), .ReceiveData = std::move(payload)}); };
    if (!m_reader.Append(bytes, post))
    {
        return OnDisconnected(Protocal::Exception, "a frame of an impossible length");
    }
    ReadNext();
}

void SocketClient::OnDisconnected(int32_t code, const std::string& message)
{
    const bool isException = code == Protocal::Exception;
    Error("<color={}>[SocketClient] OnDisconnected, Sockect is closed by {}</color>, message : {}",
          isException ? "red" : "yellow", isException ? "exception" : "some reason", message);
    m_post({.ProtocalType = code, .Client = shared_from_this()});
}

bool SocketClient::WriteMessage(std::string frame)
{
    if (m_dropped)
    {
        return false;
    }
    if (!m_client.IsConnected())
    {
        Error("[SocketClient] socket is close or disconnect, can not send message!");
        return false;
    }
    m_client.Write(std::move(frame),
                   [self = shared_from_this()](const std::string& error)
                   {
                       if (!error.empty() && !self->m_dropped) // whoever hangs up doesn't care
                       {
                           Error("[SocketClient] OnWrite--->>>{}", error);
                       }
                   });
    // True means that the frame was handed over, not that it has arrived; a later write error is
    // only logged.
    return true;
}

void SocketClient::DropConnection()
{
    // The exchange lets Close run once, whoever calls. The flag is set before closing, so
    // callbacks that the closing sets off already see it and stay silent.
    if (!m_dropped.exchange(true))
    {
        m_client.Close();
    }
}
