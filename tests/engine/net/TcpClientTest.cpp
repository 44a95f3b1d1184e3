/*
 * Connects a client to servers that the test runs itself and checks what it reports about
 * connecting, writing, reading and closing. The client answers through callbacks, and the helpers
 * turn them into blocking calls with a promise, so that a test reads from top to bottom. An empty
 * error means success, and empty bytes with an empty error mean that the other side has closed.
 * The last test adds TLS, where the server's side runs in a thread of its own.
 */
#include "support/Folders.h"
#include "support/Unreachable.h"

#include <boost/asio/ssl.hpp>
#include <cstdlib>
#include <future>
#include <gtest/gtest.h>

using engine::TcpClient;
using namespace std::chrono_literals;

namespace
{
namespace asio = boost::asio;
using asio::ip::tcp;

/// The other side, which the test drives with blocking calls.
struct Server
{
    asio::io_context io;
    // Port 0 lets the system pick a free one. The acceptor listens from its construction, so a
    // client can connect before accept is called.
    tcp::acceptor acceptor{io, tcp::endpoint(asio::ip::address_v4::loopback(), 0)};
    uint16_t Port() const { return acceptor.local_endpoint().port(); }
};

std::string Connect(TcpClient& client, const std::string& host, uint16_t port)
{
    std::promise<std::string> outcome;
    client.Connect(host, port, [&](const std::string& error) { outcome.set_value(error); });
    return outcome.get_future().get();
}

/// "bytes|error" of the next read.
std::string Read(TcpClient& client)
{
    std::promise<std::string> read;
    client.Read([&](std::string_view bytes, const std::string& error)
                { read.set_value(std::string(bytes) + "|" + error); });
    return read.get_future().get();
}

template <class Stream>
std::string ReadFrom(Stream& stream, size_t size)
{
    std::string bytes(size, '\0');
    asio::read(stream, asio::buffer(bytes));
    return bytes;
}
} // namespace

TEST(TcpClient, WritesInOrderAndSeesTheEnd)
{
    Server server;
    TcpClient client;
    // Dropped and not kept for later: the first bytes the server gets are those of the large text.
    client.Write("too early");
    ASSERT_EQ(Connect(client, "127.0.0.1", server.Port()), "");
    EXPECT_EQ(TcpClient::BytesUnderWay(), 0);
    EXPECT_TRUE(client.WaitForConnect());
    EXPECT_TRUE(client.IsConnected());
    tcp::socket other = server.acceptor.accept();
    // Port 1 isn't this server's, so the 5 bytes aren't counted.
    TcpClient::CountAtServer(other.remote_endpoint().port(), 1, 5);
    EXPECT_EQ(TcpClient::BytesUnderWay(), 0) << "another server's client may have the same port";
    TcpClient::CountAtServer(other.remote_endpoint().port(), server.Port(), 5);
    EXPECT_EQ(TcpClient::BytesUnderWay(), 5);

    const std::string large(3'000'000, 'x'); // more than the system takes at once
    client.Write(large);
    client.Write("end");
    EXPECT_EQ(ReadFrom(other, large.size() + 3), large + "end");

    asio::write(other, asio::buffer("hello", 5));
    EXPECT_EQ(Read(client), "hello|");
    other.close();
    EXPECT_EQ(Read(client), "|");
    EXPECT_FALSE(client.IsConnected());
}

TEST(TcpClient, HasOneOutcomeForEachAttempt)
{
    uint16_t closedPort = 0;
    {
        // The temporary is gone by the end of the line, which leaves a port where nobody listens.
        closedPort = Server().Port();
    }
    TcpClient refused;
    EXPECT_NE(Connect(refused, "127.0.0.1", closedPort), "");
    EXPECT_FALSE(refused.IsConnected());

    const SilentServer silent("127.0.0.1");
    const std::lock_guard lookup(SlowLookup);
    for (const std::string& host : {std::string("127.0.0.1"), SlowName})
    {
        SCOPED_TRACE(host);
        // Shared with the callback, so that a late call wouldn't touch a counter that is gone.
        const auto outcomes = std::make_shared<std::atomic<int>>(0);
        TcpClient waiting;
        waiting.Connect(host, silent.Port(), [outcomes](const std::string&) { ++*outcomes; });
        EXPECT_FALSE(waiting.WaitForConnect(100ms));
        waiting.Close();
        // True says that the attempt is over, not that it worked.
        EXPECT_TRUE(waiting.WaitForConnect(20s));
        EXPECT_EQ(*outcomes, 1);
        EXPECT_FALSE(waiting.IsConnected());
        waiting.Close();
        EXPECT_NE(Read(waiting), "|") << "a closed connection can't look like a silent goodbye";
    }
}

TEST(TcpClient, LeavesASilentAddressForTheNext)
{
    Server server;
    const SilentServer first(FirstOfTwo, server.Port());
    TcpClient client;
    client.Connect(NameOfTwo, server.Port(), {});
    EXPECT_TRUE(client.WaitForConnect());
    EXPECT_TRUE(client.IsConnected());
}

TEST(TcpClient, SpeaksTlsWithAHostThatIsWhoItSays)
{
    const std::string certificate = InSource("tests/engine/net/localhost.pem");
    // OpenSSL takes its trusted certificates from this file, here the server's own, which also
    // holds the private key.
    setenv("SSL_CERT_FILE", certificate.c_str(), 1);
    Server server;
    asio::ssl::context context(asio::ssl::context::tls_server);
    context.use_certificate_chain_file(certificate);
    context.use_private_key_file(certificate, asio::ssl::context::pem);

    // The certificate is the same in both rounds, so only the name asked for decides.
    for (const bool known : {true, false})
    {
        auto other = std::async(std::launch::async,
                                [&]
                                {
                                    asio::ssl::stream<tcp::socket> stream(server.acceptor.accept(), context);
                                    boost::system::error_code refused;
                                    stream.handshake(asio::ssl::stream_base::server, refused);
                                    if (refused)
                                    {
                                        return std::string();
                                    }
                                    asio::write(stream, asio::buffer("hello", 5));
                                    return ReadFrom(stream, 3);
                                });
        // Declared after the future and so destroyed before it: the client goes first, and then
        // the future of the async call waits for its thread.
        TcpClient client(true);
        EXPECT_EQ(Connect(client, known ? "localhost" : "127.0.0.1", server.Port()).empty(), known);
        if (known)
        {
            EXPECT_EQ(Read(client), "hello|");
            client.Write("you");
            EXPECT_EQ(other.get(), "you");
        }
    }
}
