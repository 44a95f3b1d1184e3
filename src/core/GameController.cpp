#include "core/GameController.h"

#include "core/GameMainEvent.h"
#include "core/LoadSceneLogic.h"
#include "core/Main.h"
#include "core/SafeRun.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"
#include "util/CodeText.h"

#include <utility>

using InterLayer::LoadSceneLogic;

namespace
{

constexpr float HeartBeatInterval = 30; // seconds of real time

CoreHooks& Hooks()
{
    return CoreHooks::Instance();
}

void RunAll(const CoreHooks::Steps& steps)
{
    for (const CoreHooks::Step& step : steps)
    {
        SafeRun(step.name, step.run);
    }
}

/// What an owner still holds is his to undo: he may live on, and then he won't register again.
void UndoUnowned(std::vector<RemovalAction>& registrations)
{
    for (const RemovalAction& registration : std::exchange(registrations, {}))
    {
        if (!registration.IsShared())
        {
            registration();
        }
    }
}

/// The login screens come in any case: without its scene they stand on the old one.
void LoadLoginScene(std::function<void()> showLogin)
{
    LoadSceneLogic::Show(std::string(SceneType::Login), true,
                         [showLogin = std::move(showLogin)](bool) { showLogin(); });
}

} // namespace

GameController& GameController::Instance()
{
    static GameController controller;
    return controller;
}

void GameController::Update()
{
    if (!isInit)
    {
        return;
    }
    const float now = engine::Clock::RealTime();
    if (now - m_fLastHeartBeatTime > HeartBeatInterval)
    {
        m_fLastHeartBeatTime = now;
        Hooks().sendHeartBeat();
    }
    Hooks().checkRequestTimeOuts();
}

void GameController::FirstLogin()
{
    isInit = true;
    // One step is the bar's own beginning, and the last two, which leave the screen, don't move it.
    const auto steps = static_cast<int32_t>(Hooks().firstLogin.size());
    Hooks().showProgress(steps - 1, Text(TextKey::PreparingFirstLogin));
    if (Main* host = Main::Instance())
    {
        host->StartRoutine(RunFirstLogin());
    }
}

engine::Routine GameController::RunFirstLogin()
{
    int32_t progress = 1;
    Hooks().setProgress(progress);
    const CoreHooks::Steps steps = Hooks().firstLogin;
    for (const CoreHooks::Step& step : steps)
    {
        co_await engine::EndOfFrame();
        while (!SafeRun(step.name, step.run))
        {
            co_await AskToRetry("初始化失败，请重试");
        }
        if (++progress < static_cast<int32_t>(steps.size()))
        {
            Hooks().setProgress(progress);
        }
    }
}

void GameController::RunStaticInitialization()
{
    if (!std::exchange(m_isStaticInitialized, true))
    {
        m_staticRegistrations = UIEventMgr::Record([] { RunAll(Hooks().staticInitialization); });
    }
}

void GameController::OpenLogin()
{
    if (!Hooks().isLoginWithoutSdk())
    {
        Hooks().initSdk();
        if (Hooks().hasSdk())
        {
            Hooks().showLoadGame();
            return;
        }
    }
    Hooks().showAccountLogin();
}

void GameController::Reset()
{
    RunAll(Hooks().reset);
}

void GameController::Leave(bool needLoadScene, std::function<void()> showLogin)
{
    const std::string loading = LoadSceneLogic::Loading();
    if (loading == SceneType::Login) // somebody else has left already
    {
        LoadSceneLogic::WhenLoaded(std::move(showLogin));
    }
    else if (!loading.empty())
    {
        LoadSceneLogic::WhenLoaded([this, showLogin = std::move(showLogin)] { Leave(true, showLogin); });
    }
    else
    {
        Reset();
        needLoadScene ? LoadLoginScene(std::move(showLogin)) : showLogin();
    }
}

void GameController::ResetLogin(bool needLoadScene)
{
    const auto showLogin = []
    {
        if (Hooks().hasSdk())
        {
            Instance().LoadStartScreen();
            Hooks().logoutOfSdk();
            return;
        }
        Hooks().showLoginBackground();
        Hooks().showAccountLogin();
    };
    Leave(needLoadScene, showLogin);
}

void GameController::AccountSwitch(bool switchAccountByGame)
{
    Logout(switchAccountByGame);
}

void GameController::Logout(bool switchAccountByGame, std::function<void()> callback)
{
    if (switchAccountByGame)
    {
        Hooks().refreshLoadGame();
        return;
    }
    Leave(true,
          [callback = std::move(callback)]
          {
              Instance().LoadStartScreen();
              if (callback)
              {
                  callback();
              }
          });
}

void GameController::LoadStartScreen()
{
    Hooks().showLoginBackground();
    Hooks().showLoadGame();
}

void GameController::InitNetModelData()
{
    UndoUnowned(m_loginRegistrations);
    m_loginRegistrations = UIEventMgr::Record([] { RunAll(Hooks().loginRegistrations); });
}

void GameController::QuitGame()
{
    UIEventMgr::Raise(GameMainEvent::OnQuit);
    isInit = false;
}

void GameController::OnDestory()
{
    UIEventMgr::Raise(GameMainEvent::OnDestroy);
    UndoUnowned(m_loginRegistrations);
    UndoUnowned(m_staticRegistrations);
    *this = GameController();
}
