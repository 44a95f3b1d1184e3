#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

struct tagAccountData;
struct tagZoneInfo;

/// The login: first an account on the login server, then one of its roles on a zone's game server.
class NetMsg_Login
{
public:
    /// After each platform login: hears when the server puts the player off line.
    static void Init();
    /// Tells the server that the player is still there, if there is a connection.
    static void HeartBeat();

    /// Connects under the waiting mask, then calls one of the two.
    static void ConnectToServer(const std::string& host, int32_t port, std::function<void()> success,
                                std::function<void()> failure);

    // --- on the login server

    /// Logs in with an account; with an empty one the server makes a new one. Connects if need be.
    static void SendMsgLoginPlatform(const std::string& accountId, const std::string& password, const std::string& host,
                                     int32_t port, const std::string& openAccountId);
    /// What follows when the server knows the player, by his account or by an SDK: in two frames the screen is there
    /// from which he enters the game. Without a last zone the one of before stays.
    static void FinishPlatformLogin(const tagAccountData& account, const std::optional<tagZoneInfo>& lastZone);
    /// Opens the zone choice with what the server lists.
    static void SendMsgGetZoneList(const tagAccountData& account);
    /// Asks how the last zone is by now.
    static void RefreshZoneInfo(const tagAccountData& account);

    // --- on a zone's game server

    /// Leads into the game, or to the making of a role.
    static void SendMsgGameLogin(const tagAccountData& account, int32_t zoneId);
    static void SendMsgCreateRole(const tagAccountData& account, int32_t zoneId, const std::string& nick, eSex sex);
    /// A proposal for a new role's name; a refusal is shown.
    static void SendGetUserName(eSex sex, std::function<void(const std::string& name)> action);
};
