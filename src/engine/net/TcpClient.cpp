/*
 * Runs TCP connections, plain or TLS, on one shared I/O thread. Connect, Read, Write and Close
 * post their work to that thread, where a Connection resolves the host, tries its addresses, does
 * the handshake if asked, and then reads and writes. Handlers run on that thread too, so one that
 * blocks holds up all connections. Each pending step holds a shared_ptr to its Connection, which
 * may therefore outlive the TcpClient. A static list of open connections serves to add up the
 * bytes still under way.
 */
#include "engine/net/TcpClient.h"

#include "engine/base/Log.h"

#include <atomic>
#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>
#include <utility>
#include <vector>

namespace engine
{

namespace
{
namespace asio = boost::asio;
using asio::ip::tcp;
using boost::system::error_code;

// An empty text tells a DoneHandler of success.
std::string TextOf(const error_code& error)
{
    return error ? error.message() : std::string();
}

/// All connections share one thread, which starts with the first of them.
class IoThread
{
public:
    static asio::io_context& Context()
    {
        static IoThread shared;
        return shared.m_context;
    }

private:
    /// OpenSSL starts here, not with the first secure connection: it cleans up in turn, so after the thread's end.
    IoThread() { OPENSSL_init_ssl(0, nullptr); }
    ~IoThread()
    {
        m_context.stop();
        m_thread.join();
    }

    void Run()
    {
        while (!m_context.stopped())
        {
            try
            {
                // An exception from a handler leaves run() without stopping the context, so the
                // loop goes back in.
                m_context.run();
            }
            catch (...)
            {
                Log::CurrentException("handling a network outcome");
            }
        }
    }

    // Never deleted: at the process's end a connection may go after this thread.
    asio::io_context& m_context = *new asio::io_context(1);
    // Without this, run() would return as soon as nothing was under way, and the thread would end.
    asio::executor_work_guard<asio::io_context::executor_type> m_work{m_context.get_executor()};
    // Declared last, so that context and guard exist before the thread uses them.
    std::thread m_thread{[this] { Run(); }};
};
} // namespace

/// Lives for as long as an operation is under way. All but the flags and the outcome belongs to the I/O thread.
struct TcpClient::Connection : std::enable_shared_from_this<Connection>
{
    struct Message
    {
        std::string bytes;
        DoneHandler done;
    };

    explicit Connection(bool tls) : io(IoThread::Context()), resolver(io), socket(io), addressLimit(io), writeLimit(io)
    {
        if (tls)
        {
            context.emplace(asio::ssl::context::tls_client);
            context->set_default_verify_paths();
            // The TLS stream only refers to socket, so connecting, options and closing act on
            // socket for both kinds.
            secure.emplace(socket, *context);
        }
    }

    ~Connection() { Leave(); }

    template <class F>
    void Post(F action)
    {
        asio::post(io, [self = shared_from_this(), action = std::move(action)]() mutable { action(*self); });
    }

    void Start(const std::string& host, uint16_t port)
    {
        // Close sets this flag at once on the caller's thread, so it can overtake the posted
        // start.
        if (closed)
        {
            return EndAttempt(asio::error::operation_aborted);
        }
        const auto self = shared_from_this();
        resolver.async_resolve(host, std::to_string(port),
                               [this, self, host](error_code error, const tcp::resolver::results_type& places)
                               {
                                   if (error || closed)
                                   {
                                       return EndAttempt(error ? error : asio::error::operation_aborted);
                                   }
                                   ConnectToOneOf(places, host);
                               });
    }

    /// Leaves an address that is silent for the next one.
    void ConnectToOneOf(const tcp::resolver::results_type& places, const std::string& host)
    {
        static constexpr auto Never = asio::steady_timer::time_point::max();
        const auto self = shared_from_this();
        asio::async_connect(
            socket, places,
            [this, self, left = places.size()](const error_code&, const tcp::endpoint&) mutable
            {
                // Runs before each address. A new time also cancels the wait for the previous
                // address. With three addresses, left becomes 2, 1, 0: the first two are limited,
                // and the last has no further address to give way to.
                addressLimit.expires_at(Never);
                if (--left > 0)
                {
                    addressLimit.expires_after(AddressLimit);
                    addressLimit.async_wait([this, self](error_code) { LeaveSilentAddress(); });
                }
                return true;
            },
            [this, self, host](error_code result, const auto&)
            {
                addressLimit.expires_at(Never);
                Secure(host, result);
            });
    }

    void LeaveSilentAddress()
    {
        // One that answered in the same moment has already set a later time.
        if (addressLimit.expiry() <= asio::steady_timer::clock_type::now())
        {
            error_code ignored;
            // This ends only the present attempt. The socket stays open, so async_connect goes on
            // to the next address.
            socket.cancel(ignored);
        }
    }

    void Secure(const std::string& host, error_code error)
    {
        if (!error)
        {
            socket.set_option(tcp::no_delay(true), error);
        }
        if (error || !secure)
        {
            return EndAttempt(error);
        }
        if (!SSL_set_tlsext_host_name(secure->native_handle(), host.c_str()))
        {
            return EndAttempt(asio::error::no_memory);
        }
        // Both must be set before the handshake: the certificate has to verify, and it has to name
        // this host.
        secure->set_verify_mode(asio::ssl::verify_peer);
        secure->set_verify_callback(asio::ssl::host_name_verification(host));
        secure->async_handshake(asio::ssl::stream_base::client,
                                [this, self = shared_from_this()](error_code result) { EndAttempt(result); });
    }

    // Success, failure and closing all end here. It may run twice, as when CloseNow cuts off a
    // handshake whose own handler follows; the exchange below lets connectDone be called only
    // once.
    void EndAttempt(error_code error)
    {
        if (!error && closed)
        {
            error = asio::error::operation_aborted;
        }
        if (!error)
        {
            Enter();
        }
        connected = !error;
        Post([](Connection& connection) { connection.EndWait(); }); // after the handler, whatever becomes of that
        if (const DoneHandler done = std::exchange(connectDone, {}))
        {
            done(TextOf(error));
        }
    }

    /// From now on what is under way here counts.
    void Enter()
    {
        error_code ignored;
        // The ports are stored before the connection is listed, because CountAtServer may read
        // them from another thread as soon as it is.
        clientPort = socket.local_endpoint(ignored).port();
        serverPort = socket.remote_endpoint(ignored).port();
        const std::lock_guard lock(openLock);
        open.push_back(this);
    }

    void Leave()
    {
        const std::lock_guard lock(openLock);
        std::erase(open, this);
    }

    void EndWait()
    {
        const std::lock_guard lock(outcomeLock);
        hasOutcome = true;
        outcomeReached.notify_all();
    }

    template <class F>
    void WithStream(F use)
    {
        secure ? use(*secure) : use(socket);
    }

    // Only one read may be pending, as all share readBuffer and the handler's view points into it.
    // A Read called from the handler is posted, so the view holds until the handler returns.
    void Read(ReadHandler handler)
    {
        const auto onRead =
            [this, self = shared_from_this(), handler = std::move(handler)](error_code error, size_t size)
        {
            // TLS may end without a goodbye; both sides frame their messages, so nothing can be cut off unseen.
            const bool ended = error == asio::error::eof || error == asio::ssl::error::stream_truncated;
            if (error)
            {
                connected = false;
            }
            // A normal end arrives as no bytes with an empty text; other failures bring their
            // message.
            handler(std::string_view(readBuffer.data(), size), ended ? std::string() : TextOf(error));
            underWay -= static_cast<int64_t>(size);
            if (error)
            {
                Leave();
            }
        };
        WithStream([&](auto& stream) { stream.async_read_some(asio::buffer(readBuffer), onRead); });
    }

    void Write(Message message)
    {
        // This also holds before the connection is made: such writes are refused, not kept for
        // later, and their bytes leave the count again.
        if (!connected)
        {
            underWay -= static_cast<int64_t>(message.bytes.size());
            if (message.done)
            {
                message.done(TextOf(asio::error::not_connected));
            }
            return;
        }
        writes.push_back(std::move(message));
        // One async_write at a time, since each may take several partial sends that must not mix.
        // A size of 1 means that none was under way; otherwise EndWrite starts this message in its
        // turn.
        if (writes.size() == 1)
        {
            WriteNext();
        }
    }

    void WriteNext()
    {
        const auto self = shared_from_this();
        writeLimit.expires_after(Limit);
        writeLimit.async_wait(
            [this, self](error_code cancelled)
            {
                // A write that ended in the same moment has already set a later time.
                if (!cancelled && writeLimit.expiry() <= asio::steady_timer::clock_type::now())
                {
                    CloseNow();
                }
            });
        WithStream(
            [&](auto& stream)
            {
                // The buffer points into the front message, which stays in place while others are
                // appended to the deque.
                asio::async_write(stream, asio::buffer(writes.front().bytes),
                                  [this, self](error_code error, size_t) { EndWrite(error); });
            });
    }

    void EndWrite(error_code error)
    {
        writeLimit.cancel();
        const Message written = std::move(writes.front());
        writes.pop_front();
        if (error)
        {
            CloseNow();
        }
        // This goes on after a failure as well: on the closed socket each remaining write fails in
        // turn, so its handler still hears of it.
        if (!writes.empty())
        {
            WriteNext();
        }
        if (written.done)
        {
            written.done(TextOf(error));
        }
    }

    // May run more than once. Reads and writes cut off here still complete with an error through
    // their own handlers, which keep the connection alive until then.
    void CloseNow()
    {
        closed = true;
        connected = false;
        Leave();
        resolver.cancel();
        error_code ignored;
        socket.shutdown(tcp::socket::shutdown_both, ignored);
        socket.close(ignored);
        EndAttempt(asio::error::operation_aborted); // a name may still be looked up
    }

    asio::io_context& io;
    tcp::resolver resolver;
    tcp::socket socket;
    std::optional<asio::ssl::context> context;
    std::optional<asio::ssl::stream<tcp::socket&>> secure;
    asio::steady_timer addressLimit;
    asio::steady_timer writeLimit;
    DoneHandler connectDone;
    std::deque<Message> writes;
    std::array<char, ReadSize> readBuffer;

    std::atomic<bool> connected = false;
    std::atomic<bool> closed = false;
    std::atomic<int64_t> underWay = 0; // bytes, in both directions
    uint16_t clientPort = 0;
    uint16_t serverPort = 0;

    std::mutex outcomeLock;
    std::condition_variable outcomeReached;
    bool hasOutcome = false;

    static inline std::mutex openLock;
    // These are raw pointers, so the destructor calls Leave as well.
    static inline std::vector<Connection*> open; // until the reader knows of the end
};

TcpClient::TcpClient(bool tls) : m_connection(std::make_shared<Connection>(tls)) {}

TcpClient::~TcpClient()
{
    Close();
}

void TcpClient::Connect(std::string host, uint16_t port, DoneHandler done)
{
    m_connection->Post(
        [host = std::move(host), port, done = std::move(done)](Connection& connection) mutable
        {
            connection.connectDone = std::move(done);
            connection.Start(host, port);
        });
}

// True once the attempt is over, even if it failed; IsConnected tells which. A handler must not
// wait here for an open outcome, because it holds up the thread that would set it.
bool TcpClient::WaitForConnect(std::chrono::milliseconds limit) const
{
    std::unique_lock lock(m_connection->outcomeLock);
    return m_connection->outcomeReached.wait_for(lock, limit, [this] { return m_connection->hasOutcome; });
}

bool TcpClient::IsConnected() const
{
    return m_connection->connected && !m_connection->closed;
}

void TcpClient::Read(ReadHandler handler)
{
    m_connection->Post([handler = std::move(handler)](Connection& connection) mutable
                       { connection.Read(std::move(handler)); });
}

void TcpClient::Write(std::string bytes, DoneHandler done)
{
    // Counted here and not on the I/O thread, so that a BytesUnderWay right after this call
    // includes them.
    m_connection->underWay += static_cast<int64_t>(bytes.size());
    m_connection->Post([message = Connection::Message{std::move(bytes), std::move(done)}](
                           Connection& connection) mutable { connection.Write(std::move(message)); });
}

// Returns at once. Messages not yet written are given up, and their handlers get an error.
void TcpClient::Close()
{
    m_connection->closed = true;
    m_connection->Post([](Connection& connection) { connection.CloseNow(); });
}

int64_t TcpClient::BytesUnderWay()
{
    const std::lock_guard lock(Connection::openLock);
    int64_t bytes = 0;
    for (const Connection* connection : Connection::open)
    {
        bytes += connection->underWay;
    }
    return bytes;
}

// Enters the server's side of the count by port pair. If a client writes 100 bytes, 100 are under
// way; reports of -100 for their receipt and 40 for an answer leave 40, and the client's read of
// those brings it to 0.
void TcpClient::CountAtServer(uint16_t clientPort, uint16_t serverPort, int64_t bytes)
{
    const std::lock_guard lock(Connection::openLock);
    for (Connection* connection : Connection::open)
    {
        const bool isMeant = connection->clientPort == clientPort && connection->serverPort == serverPort;
        connection->underWay += isMeant ? bytes : 0;
    }
}

} // namespace engine
