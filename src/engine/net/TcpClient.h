#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine
{

/// One TCP connection. Every call may come from any thread. Handlers run on the connections' own I/O thread, never
/// inside the call that they were given to: they hand what they learn to a queue that the main thread reads.
/// An empty error text means success.
class TcpClient
{
public:
    /// For connecting, and for handing the bytes of one write to the system.
    static constexpr std::chrono::milliseconds Limit{8000};
    /// For each address of a name but the last, which is not given up before the system does.
    static constexpr std::chrono::milliseconds AddressLimit{2000};
    /// The most that one read gives.
    static constexpr size_t ReadSize = 8192;

    using DoneHandler = std::function<void(const std::string& error)>;
    using ReadHandler = std::function<void(std::string_view bytes, const std::string& error)>;

    /// With TLS the other side's certificate must name the host; all else stays the same.
    explicit TcpClient(bool tls = false);
    /// Closes the connection.
    ~TcpClient();
    TcpClient(const TcpClient&) = delete;
    TcpClient& operator=(const TcpClient&) = delete;

    /// Starts the one attempt of this client. It has exactly one outcome, and is not given up before the system does.
    void Connect(std::string host, uint16_t port, DoneHandler done);
    /// Waits until the attempt has its outcome; false when the limit came first. Closing ends the wait.
    bool WaitForConnect(std::chrono::milliseconds limit = Limit) const;
    /// From the outcome of Connect until the line is lost or closed.
    bool IsConnected() const;

    /// Waits without limit for the next bytes; no bytes and no error mean that the other side closed. One at a time.
    void Read(ReadHandler handler);
    /// Writes follow each other in the order of the calls. One that gets stuck ends the connection.
    void Write(std::string bytes, DoneHandler done = {});

    /// Ends everything under way with an error. Safe to call twice.
    void Close();

    /// What one side of the open connections has sent and the other hasn't handled yet. Tests run client and server in
    /// one process and let no frame pass meanwhile; for a player it costs two additions a message. The server counts
    /// its side by itself: plus what it sends, minus what it has handled. It knows a connection by both ports: two to
    /// different servers may have the same one here.
    static int64_t BytesUnderWay();
    static void CountAtServer(uint16_t clientPort, uint16_t serverPort, int64_t bytes);

private:
    struct Connection;
    std::shared_ptr<Connection> m_connection;
};

} // namespace engine
