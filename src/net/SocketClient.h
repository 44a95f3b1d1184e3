#pragma once

#include "engine/net/TcpClient.h"
#include "net/FrameReader.h"
#include "net/NetworkEvent.h"

#include <atomic>
#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

/// One connection to a server: made for one attempt to connect, and never used again once it was dropped. All that
/// happens on it becomes events.
class SocketClient : public std::enable_shared_from_this<SocketClient>
{
public:
    using Callback = std::function<void()>;
    /// Takes the events, on any thread.
    using Post = std::function<void(NetworkEvent)>;

    static constexpr std::chrono::milliseconds CONNECT_TIME_OUT{8000};

    SocketClient(Post post, bool useTls);
    ~SocketClient();

    /// Connects and blocks until there is an outcome or the time is up; an attempt that succeeds later still counts.
    void connectServer(const std::string& host, uint16_t port, Callback success, Callback failure,
                       std::chrono::milliseconds limit = CONNECT_TIME_OUT);

    /// False when there is no line to write to.
    bool WriteMessage(std::string frame);

    bool Connected() const { return !m_dropped && m_client.IsConnected(); }
    bool Dropped() const { return m_dropped; }
    /// Closes the connection for good.
    void DropConnection();

private:
    void OnConnect(const std::string& error, const Callback& success, const Callback& failure);
    void ReadNext();
    void OnRead(std::string_view bytes, const std::string& error);
    void OnDisconnected(int32_t code, const std::string& message);

    const Post m_post;
    engine::TcpClient m_client;
    FrameReader m_reader;
    std::atomic<bool> m_dropped = false;
    std::atomic<bool> m_reported = false; // the outcome of the attempt, a late success apart
};
