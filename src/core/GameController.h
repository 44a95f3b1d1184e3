#pragma once

#include "core/CoreHooks.h"
#include "core/RemovalAction.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <memory>
#include <vector>

struct tagAccountData;

/// The client's way from the update screen to the login, back to it at logout, and what runs every frame in between.
class GameController
{
public:
    static GameController& Instance();

    /// The account of the present platform login.
    std::shared_ptr<tagAccountData> AccountData;

    /// The resources are ready: goes through the steps of the first login, one a frame, up to the login screen.
    void FirstLogin();
    /// One of these steps: what features set up once per process. A second call does nothing.
    void RunStaticInitialization();
    /// The last of them: the SDK's login or the account form.
    void OpenLogin();

    /// Ends whatever belongs to the player.
    void Reset();
    /// Resets and goes back to the login screens, also by loading their scene. A scene that is loading comes first.
    void ResetLogin(bool needLoadScene);
    /// The SDK has switched the account. When the player asked for that in the game, only the zone choice changes.
    void AccountSwitch(bool switchAccountByGame);
    /// The SDK has logged out.
    void Logout(bool switchAccountByGame, std::function<void()> callback = {});
    void LoadStartScreen();

    /// After each platform login. What the features registered on the event bus at the last one, and nobody else can
    /// undo, is undone before.
    void InitNetModelData();

    // Called by the boot component.
    void Update();
    void QuitGame();
    void OnDestory();

private:
    static engine::Routine RunFirstLogin();
    void Leave(bool needLoadScene, std::function<void()> showLogin);

    bool isInit = false;
    bool m_isStaticInitialized = false;
    float m_fLastHeartBeatTime = 0; // in real time
    std::vector<RemovalAction> m_loginRegistrations;
    std::vector<RemovalAction> m_staticRegistrations;
};
