#pragma once

#include "app/Settings.h"
#include "localserver/Player.h"
#include "localserver/Server.h"
#include "localserver/World.h"
#include "protocol/ProtobufHelper.h"

#include <deque>
#include <gtest/gtest.h>
#include <map>

/// The server to play against, inside the test's process and on free ports. Accounts appear when they log in.
class LocalServer
{
public:
    using World = localserver::World;
    using Player = localserver::Player;
    using Fault = localserver::Fault;

    /// The folders hold what clients can download, see localserver/README.md, and the accounts, which otherwise end
    /// with the server.
    explicit LocalServer(const std::filesystem::path& files = {}, const std::filesystem::path& data = {})
        : m_server({.files = files, .data = data})
    {
        ++s_running;
    }
    ~LocalServer() { --s_running; }
    static bool IsRunning() { return s_running > 0; }

    /// With these the client finds this server.
    Settings ClientSettings() const
    {
        Settings settings;
        settings.versionServices = {m_server.VersionService()};
        settings.loginServer = "127.0.0.1:" + std::to_string(LoginPort());
        settings.sdk = {.appId = "app", .appKey = "key", .paymentService = m_server.PaymentService()};
        settings.codecConstant = localserver::Server::Options().codecConstant;
        return settings;
    }
    uint16_t LoginPort() const { return m_server.LoginPort(); }
    uint16_t ZonePort() const { return m_server.ZonePort(); }

    void Kill() { m_server.Kill(); }
    void Restart() { m_server.Restart(); }

    /// Looks at or changes what the server knows. Clients hear of it at once.
    void Run(const std::function<void(World&)>& work) const { m_server.Run(work); }
    void WithPlayer(const std::string& account, const std::function<void(Player&)>& work) const
    {
        Run([&](World& world) { work(*world.FindPlayer(account, world.zones.front().id)); });
    }

    /// From now on the command gets this reply, whatever its service would say.
    template <class Reply>
    void SetReply(int32_t command, const Reply& reply)
    {
        Run(
            [&](World& world) {
                world.services.AddAnswerer(command,
                                           [bytes = ProtobufHelper::Serialize(reply)](auto&&...) { return bytes; });
            });
    }
    /// Spoils the next request of its command.
    void Add(const Fault& fault)
    {
        Run([&](World& world) { world.faults.push_back(fault); });
    }
    void ReleaseHeld() { Run(&World::ReleaseHeld); }

private:
    static inline int s_running = 0;
    localserver::Server m_server;
};
