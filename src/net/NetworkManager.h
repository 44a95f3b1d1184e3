#pragma once

#include "core/Manager.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class SocketClient;

namespace GameFramework
{
struct ThreadEvent;
}

/// The facade's manager of the connection to the server. Connecting is a job of the worker thread, reading and writing
/// belong to the I/O thread; what happens there reaches the game as one event a frame.
class NetworkManager : public GameFramework::Manager
{
    COMPONENT(NetworkManager, GameFramework::Manager)

public:
    /// None before the launch has added it.
    static NetworkManager* Instance();

    /// Connects to the address in AppConst and calls one of the two in a later frame. An open connection stays until
    /// the new one has its outcome. Nothing is called if the attempt is given up by CloseConnnect or by another one.
    void SendConnect(std::function<void()> success = {}, std::function<void()> failure = {});
    /// Marks the previous connection to be closed soon.
    void CheckLastConnect();
    /// Sends a frame; false when there is no connection.
    bool SendMessage(std::string frame);
    void CloseConnnect();
    bool IsConnect() const;
    /// The message that is being handled came over a connection that another one has replaced.
    bool IsHearingOldLine() const { return m_isHearingOldLine; }
    void Unload() {}

    /// At logout: closes the connection and forgets what it has received.
    void Reset();

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override;

private:
    struct Lines;

    void CloseWaiting();

    std::shared_ptr<Lines> m_lines; // shared with the other threads
    std::shared_ptr<GameFramework::ThreadEvent> m_connectJob;
    std::vector<std::shared_ptr<SocketClient>> m_CloseingClients;
    float m_closeCount = 0;
    bool m_isHearingOldLine = false;
};
