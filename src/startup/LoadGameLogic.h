#pragma once

#include <string>

namespace engine
{
class SceneObject;
}

/// The screen from which a player whom the login server knows enters the game: it shows the zone that he will enter and
/// leads to the choice of another one.
class LoadGameLogic
{
public:
    static void show();
    static void CloseShow();
    /// Shows the last zone, and plays the account's music or none.
    static void Refresh();
    static void SetServerNum(const std::string& number);
    static void SetServerName(const std::string& name);

    // The screen's buttons
    static void selectServerOnClick(engine::SceneObject& clicked);
    static void loadGameBtnOnClick(engine::SceneObject& clicked);
    static void LogoutClick();

    /// Connects to the last zone's server and logs in there. Tells the player when the zone is closed.
    static void LoginGameServer();
    /// Only connects, after the game server has sent the player away.
    static void LoginToLoginServer();
    /// A box that leads back to the login server.
    static void WhenFailedToLoginServer();

private:
    friend class UILoadGameView;
    static void InitView();
    static void EnterGame();
    static void RefreshZoneStatus();
};
