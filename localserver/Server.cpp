/*
 * Runs a whole server on one thread: the constructor loads the accounts, opens three ports and
 * sets the first one-second timer, and only then starts the thread that runs io. From then on
 * connections, timers and saving are handled on that thread, without locks. Callers from outside
 * reach the world through Run, which hands a function to that thread and waits; Kill and Restart
 * close and open the ports this way. A save leaves its outcome in isUnsaved and lastFault, and the
 * retry each second and the warnings to players follow from these.
 */
#include "localserver/Server.h"

#include "engine/base/Log.h"
#include "localserver/Connection.h"
#include "localserver/Player.h"
#include "localserver/Storage.h"
#include "localserver/World.h"
#include "net/PayloadCodec.h"

#include <boost/asio.hpp>
#include <fmt/format.h>
#include <future>
#include <optional>
#include <stdexcept>
#include <thread>

namespace localserver
{

namespace asio = boost::asio;
using asio::ip::tcp;

struct Server::Work
{
    // Handlers of the acceptor and the timer keep a reference to their Port, so it must not move
    // while io runs.
    struct Port
    {
        std::function<void(Socket)> serve;
        std::optional<tcp::socket> place = {}; // keeps the number while the port is closed
        std::optional<tcp::acceptor> acceptor = {};
        std::optional<asio::steady_timer> pause = {}; // of an acceptor that has failed
        uint16_t number = 0;
    };

    explicit Work(const Options& options) : data(options.data), codec(options.codecConstant)
    {
        // A given date wins over the time saved with the accounts; without one the clock takes the
        // later of its own time and the saved one.
        if (!options.date.empty())
        {
            world.clock.Set(options.date);
        }
        // By this date: players hear at once of what has begun and ended.
        LoadAccounts(world, data, !options.date.empty());
        world.files = options.files;
        world.save = [this]
        {
            world.isUnsaved = true;
            return Save();
        };
        world.after = [this](std::chrono::milliseconds time, std::function<void()> work)
        {
            // The handler itself holds the timer. Otherwise the timer would die at the end of this
            // function, and since that cancels the wait and the error isn't looked at, the work
            // would run at once.
            const auto timer = std::make_shared<asio::steady_timer>(io, time);
            timer->async_wait([timer, work = std::move(work)](const boost::system::error_code&) { work(); });
        };
        // From 9000 they become 9000, 9001 and 9002. With 0 they stay 0 until Listen gets numbers
        // from the system, so the world can learn them only after Open.
        for (size_t i = 0; options.port != 0 && i < std::size(ports); ++i)
        {
            ports[i].number = static_cast<uint16_t>(options.port + i);
        }
        Open();
        world.webPort = ports[0].number;
        world.loginPort = ports[1].number;
        world.zonePort = ports[2].number;
        Tick();
        thread = std::thread([this] { io.run(); });
    }

    ~Work()
    {
        // The order matters: once the thread is joined, no handler can change the world during the
        // last save. Handlers still waiting in io don't run any more.
        io.stop();
        thread.join();
        Save();
    }

    void Tick()
    {
        second.expires_after(std::chrono::seconds(1));
        second.async_wait(
            [this](const boost::system::error_code&)
            {
                if (world.IsNewDay())
                {
                    world.Settle();
                }
                // Must come before the warning, which goes by the lastFault that this leaves.
                Save();
                WarnPlayers();
                Tick();
            });
    }

    /// False when it fails; then it is tried again each second.
    bool Save()
    {
        if (world.isUnsaved)
        {
            const std::string fault = SaveAccounts(world, data);
            // The same fault is logged once, not each second. A success empties lastFault, so that
            // the fault is logged again if it returns.
            if (!fault.empty() && fault != lastFault)
            {
                engine::Log::Error("Local server: the accounts aren't saved: {}", fault);
            }
            lastFault = fault;
            world.isUnsaved = !fault.empty();
        }
        return !world.isUnsaved;
    }

    /// While it fails: at once, and then once a minute.
    void WarnPlayers()
    {
        const auto now = std::chrono::steady_clock::now();
        if (lastFault.empty())
        {
            // Moves along while saving works, so that a first fault is already due: one found at
            // 10:00:05 is told then, and next at 10:01:05.
            nextWarning = now;
        }
        else if (now >= nextWarning)
        {
            nextWarning = now + std::chrono::minutes(1);
            TellEverybody("进度无法保存，请检查存储空间");
        }
    }

    void TellEverybody(const std::string& text)
    {
        for (const auto& [id, account] : world.accounts)
        {
            for (const auto& [zone, player] : account.players)
            {
                player->PushTip(text);
            }
        }
    }

    void Open()
    {
        for (Port& port : ports)
        {
            // Skips ports that are open, so a Restart without a Kill before it changes nothing.
            if (!port.acceptor)
            {
                Listen(port);
                Accept(port);
            }
        }
    }

    void Listen(Port& port)
    {
        try
        {
            // Done only at the first opening. This socket and the acceptor bind the same number,
            // which needs reuse_address on both; the acceptor sets it by default. Binding to 0
            // gives a free number, say 50123, which is read back for the acceptor and for later
            // openings.
            if (!port.place)
            {
                tcp::socket place(io, tcp::v4());
                place.set_option(tcp::socket::reuse_address(true));
                place.bind({asio::ip::address_v4::loopback(), port.number});
                port.number = place.local_endpoint().port();
                port.place = std::move(place);
            }
            port.acceptor.emplace(io, tcp::endpoint(asio::ip::address_v4::loopback(), port.number));
        }
        catch (const boost::system::system_error& error)
        {
            throw std::runtime_error(fmt::format("port {}: {}", port.number, error.code().message()));
        }
    }

    void Accept(Port& port)
    {
        port.acceptor->async_accept(
            [this, &port](const boost::system::error_code& error, tcp::socket socket)
            {
                if (error == asio::error::operation_aborted)
                {
                    return; // the port has closed
                }
                if (error)
                {
                    return AcceptLater(port);
                }
                boost::system::error_code ignored; // the client may have gone already
                socket.set_option(tcp::no_delay(true), ignored);
                const auto shared = std::make_shared<tcp::socket>(std::move(socket));
                // The list holds weak pointers, just for Close to find open connections; those
                // that have ended are dropped whenever a new one comes.
                std::erase_if(sockets, [](const auto& old) { return old.expired(); });
                sockets.push_back(shared);
                port.serve(shared);
                Accept(port);
            });
    }

    /// There may be no handle left for a connection; some will be free again.
    void AcceptLater(Port& port)
    {
        port.pause.emplace(io, std::chrono::milliseconds(100));
        port.pause->async_wait(
            [this, &port](const boost::system::error_code& error)
            {
                // Close resets the timer, which ends the wait with an error; by then the acceptor
                // that Accept needs is gone.
                if (!error)
                {
                    Accept(port);
                }
            });
    }

    void Close()
    {
        for (Port& port : ports)
        {
            // The place stays bound, so that Open comes back with the same number.
            port.acceptor.reset();
            port.pause.reset();
        }
        for (const auto& socket : sockets)
        {
            if (const auto open = socket.lock())
            {
                boost::system::error_code ignored;
                open->close(ignored);
            }
        }
    }

    // The order of the members counts, as they are destroyed from last to first: the ports and the
    // timer before the io they use, and the world after io, whose remaining handlers may refer to
    // it.
    World world;
    const std::filesystem::path data;
    std::string lastFault; // of saving
    std::chrono::steady_clock::time_point nextWarning;
    PayloadCodec codec;
    asio::io_context io{1};
    asio::steady_timer second{io};
    asio::executor_work_guard<asio::io_context::executor_type> guard{io.get_executor()};
    std::vector<std::weak_ptr<tcp::socket>> sockets;
    // The constructor relies on this order: web, login, zone.
    Port ports[3] = {{[this](Socket socket) { ServeWeb(std::move(socket), world); }},
                     {[this](Socket socket) { ServeGame(std::move(socket), world, codec); }},
                     {[this](Socket socket) { ServeGame(std::move(socket), world, codec); }}};
    std::thread thread;
};

Server::Server(const Options& options) : m_work(std::make_unique<Work>(options)) {}

Server::~Server() = default;

std::string Server::VersionService() const
{
    return "http://127.0.0.1:" + std::to_string(m_work->world.webPort) + "/QVVerWeb-0.0.1-SNAPSHOT/service";
}

std::string Server::PaymentService() const
{
    return "http://127.0.0.1:" + std::to_string(m_work->world.webPort) + "/payment";
}

uint16_t Server::LoginPort() const
{
    return m_work->world.loginPort;
}

uint16_t Server::ZonePort() const
{
    return m_work->world.zonePort;
}

void Server::Kill()
{
    Run([this](World&) { m_work->Close(); });
}

void Server::Restart()
{
    Run([this](World&) { m_work->Open(); });
}

void Server::Run(const std::function<void(World&)>& work) const
{
    std::packaged_task<void()> task(
        [&]
        {
            work(m_work->world);
            m_work->world.Settle();
        });
    std::future<void> done = task.get_future();
    // On the server's own thread dispatch runs the task at once, so Run can be called there
    // without waiting for itself. From elsewhere it is queued, and the references it captures hold
    // because get() waits. What the work throws, such as a port that Restart can't open, comes out
    // of get(), and Settle is skipped.
    asio::dispatch(m_work->io, [task = std::move(task)]() mutable { task(); });
    done.get();
}

} // namespace localserver
