#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <optional>
#include <string>

namespace ReConnection
{
class ReConnectResponse;
}

/// Brings a lost session back: asks the player, connects anew, lets the server resume and sends again what still waits
/// for a reply. After too many failures it leads back to the login screen.
class NetworkConnectorMgr : public PSingleton<NetworkConnectorMgr>
{
public:
    /// Starts the whole procedure.
    void LauchReConnectEvent() { showConnectErrorTips(); }
    /// The box from which the player connects again or, after ten failures, goes back to the login.
    void showConnectErrorTips();

    /// The server has ended the session. From now on the box tells the player why and leads him to the login: if he
    /// connected again, he would put the other device of his account off line.
    void GiveUpSession(const std::string& reason);
    bool IsSessionOver() const { return m_endOfSession.has_value(); }
    /// Whether one of its boxes waits for the player.
    bool IsAsking() const { return m_isAsking || IsSessionOver(); }

    void ReConnectGameServer();
    void SendReConnectRequest();
    void ReturnToLoginAndResetData();

private:
    void OnReply(const ReConnection::ReConnectResponse& reply);

    int32_t m_retryGameServerCount = 0; // failures since the server last answered
    int32_t m_connectOvertimes = 0;     // failures since the last connection or report
    bool m_isAsking = false;            // he hasn't answered the last one
    std::optional<std::string> m_endOfSession;
};
