#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace localserver
{
struct World;

/// The whole server: version service and downloads, login server and one game server, each on a port of its own that
/// only this machine reaches. It runs on a thread of its own; several may run side by side.
class Server
{
public:
    struct Options
    {
        uint16_t port = 0; // of the web side; the other two follow. 0: ports that the system chooses
        uint8_t codecConstant = 0x5a;
        std::filesystem::path files; // for download
        std::filesystem::path data;  // where the accounts are kept; nowhere without one
        std::string date;            // on which it starts, as Clock::Set reads it; by default today
    };

    /// Throws when a port is taken.
    explicit Server(const Options& options);
    ~Server();

    /// For the client's settings.
    std::string VersionService() const;
    /// Where the publisher tells what players have paid for.
    std::string PaymentService() const;
    uint16_t LoginPort() const;
    uint16_t ZonePort() const;

    /// Closes all ports and connections; what the server knows stays.
    void Kill();
    /// Opens the same ports again.
    void Restart();

    /// Runs something on the server's thread, where its world lives, and waits until it is done.
    void Run(const std::function<void(World&)>& work) const;

private:
    struct Work;
    std::unique_ptr<Work> m_work;
};

} // namespace localserver
