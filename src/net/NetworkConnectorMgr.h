#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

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

    /// The server has ended the session: whoever tells the player leads him to the login. Nobody asks him to connect
    /// again, which would put the other device of his account off line.
    void GiveUpSession();

    void ReConnectGameServer();
    void SendReConnectRequest();
    void ReturnToLoginAndResetData();

private:
    void OnReply(const ReConnection::ReConnectResponse& reply);

    int32_t m_retryGameServerCount = 0; // boxes since the server last answered
    int32_t m_connectOvertimes = 0;     // boxes since the last connection or report
    bool m_isSessionOver = false;
};
