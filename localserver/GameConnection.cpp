/*
 * Serves one game client over a socket. Bytes that arrive are cut into payloads by the frame
 * reader, decoded into requests and handed to the world; answers come back through Send into a
 * queue, from which one frame at a time is written. The handlers of reads, writes and pauses hold
 * a shared pointer to the connection, so it lives at least as long as one of them is pending.
 */
#include "engine/net/TcpClient.h"
#include "localserver/Connection.h"
#include "localserver/Session.h"
#include "localserver/World.h"
#include "net/FrameReader.h"
#include "net/PayloadCodec.h"
#include "protocol/request/request.pb.h"
#include "protocol/response/response.pb.h"

#include <array>
#include <boost/asio.hpp>
#include <deque>

namespace localserver
{

namespace
{

namespace asio = boost::asio;
using boost::system::error_code;

class GameConnection : public Session
{
public:
    GameConnection(Socket socket, World& ownWorld, PayloadCodec& codec)
        : Session(ownWorld), m_socket(std::move(socket)), m_codec(codec), m_pause(m_socket->get_executor())
    {
        error_code ignored; // the client may have gone already
        m_clientPort = m_socket->remote_endpoint(ignored).port();
        m_serverPort = m_socket->local_endpoint(ignored).port();
    }

    void Read()
    {
        m_socket->async_read_some(
            asio::buffer(m_bytes),
            [this, self = shared_from_this()](const error_code& error, size_t size)
            {
                // The order matters: Append runs Handle for the payloads, and Handle may close the
                // socket, so whether it is open is asked only afterwards. When any of the three
                // fails, no further read is started.
                if (!error &&
                    m_reader.Append({m_bytes.data(), size}, [this](std::string payload) { Handle(payload); }) &&
                    m_socket->is_open())
                {
                    Count(-static_cast<int64_t>(size)); // after the answers have been counted
                    Read();
                }
            });
    }

    void Send(const response::Response& response) override
    {
        m_unsent.push_back(m_codec.EncodeFrame(ProtobufHelper::Serialize(response)));
        Count(static_cast<int64_t>(m_unsent.back().size()));
        // Only a frame that finds the queue empty starts a write. The others wait for Continue,
        // because two writes at once on one socket could mix their bytes.
        if (m_unsent.size() == 1)
        {
            Write(0);
        }
    }

    void Close() override
    {
        error_code ignored;
        m_socket->close(ignored);
    }

private:
    // Bytes for the client count up and those taken from it count down: a request of 25 bytes with
    // an answer of 40 gives +40, then -25.
    void Count(int64_t bytes) const { engine::TcpClient::CountAtServer(m_clientPort, m_serverPort, bytes); }

    void Handle(std::string_view payload)
    {
        const std::optional<std::string> message = m_codec.Decode(payload);
        const auto request = message ? ProtobufHelper::DeSerialize<request::Request>(*message) : nullptr;
        if (!request || !HasValidValues(*request))
        {
            return Close();
        }
        world.Handle(*this, *request);
    }

    /// Sends the first unsent frame from this byte on, then the others.
    void Write(size_t start)
    {
        const std::string& frame = m_unsent.front();
        const size_t size = world.pieceSize == 0 ? frame.size() : world.pieceSize;
        // The inner sum skips what has been sent, and the outer buffer ends at the frame's end if
        // less than a piece is left: 10 bytes in pieces of 4 go out as 4, 4 and 2.
        const auto piece = asio::buffer(asio::buffer(frame) + start, size);
        asio::async_write(*m_socket, piece,
                          [this, self = shared_from_this(), start](const error_code& error, size_t written)
                          {
                              if (!error)
                              {
                                  Continue(start + written);
                              }
                          });
    }

    void Continue(size_t start)
    {
        if (start < m_unsent.front().size())
        {
            // Without a pause the pieces would arrive as one.
            m_pause.expires_after(std::chrono::milliseconds(2));
            m_pause.async_wait([this, self = shared_from_this(), start](const error_code&) { Write(start); });
            return;
        }
        // Not before the whole frame is out, since the pending write reads straight from this
        // string.
        m_unsent.pop_front();
        if (!m_unsent.empty())
        {
            Write(0);
        }
    }

    const Socket m_socket;
    uint16_t m_clientPort = 0;
    uint16_t m_serverPort = 0;
    PayloadCodec& m_codec;
    FrameReader m_reader;
    std::array<char, 16384> m_bytes;
    // A deque, because push_back in Send must leave the front frame where it is while a write
    // still uses its bytes.
    std::deque<std::string> m_unsent;
    asio::steady_timer m_pause;
};

} // namespace

void ServeGame(Socket socket, World& world, PayloadCodec& codec)
{
    // Read calls shared_from_this, so it can't be started from the constructor, before a shared
    // pointer owns the connection.
    std::make_shared<GameConnection>(std::move(socket), world, codec)->Read();
}

} // namespace localserver
