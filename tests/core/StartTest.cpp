/*
 * Runs the client's start, login and logout with hooks that write into a trace, and compares the
 * trace frame by frame. Boot creates the objects of the boot scene, and the first step then
 * launches the managers and commands named in the hooks. From there the controller runs the login
 * steps, heart beats and resets. Hooks, facade and controller are shared by the process, so each
 * test starts from fresh hooks and stops the app at its end.
 */
#include "core/AppFacade.h"
#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/InstallStatistics.h"
#include "core/LocalDataMgr.h"
#include "core/Main.h"
#include "core/Manager.h"
#include "core/StartUpCommands.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Digest.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "support/EngineTest.h"

using namespace GameFramework;

/// The client's start with hooks that note when they are called.
class Start : public EngineTest
{
protected:
    Start()
    {
        // Old hooks are dropped first, so only those noted here, and what a test adds, can reach
        // the trace.
        hooks = CoreHooks();
        hooks.showProgress = [this](int32_t maximum, const std::string&) { Note("of " + std::to_string(maximum)); };
        hooks.setProgress = [this](int32_t value) { Note(std::to_string(value)); };
        hooks.sceneRequested = [this](const std::string& scene) { Note("load " + scene); };
        hooks.showLoginBackground = NoteCall("background");
        hooks.showAccountLogin = NoteCall("account login");
        hooks.showLoadGame = NoteCall("zones");
        hooks.refreshLoadGame = NoteCall("refresh");
        hooks.logoutOfSdk = NoteCall("sdk logout");
    }
    ~Start() override
    {
        // The app stops while the hooks are still in place. They are cleared afterwards because
        // they capture this fixture, which is about to go.
        engine::App::Stop();
        hooks = CoreHooks();
    }

    /// Loads what the boot scene has.
    void Boot()
    {
        engine::SceneObject::Create("GameMain");
        engine::SceneObject::Create("Main")->Add<Main>();
    }
    void Note(const std::string& text) { trace += text + ";"; }
    // The text is copied into the returned function, which is called long after the argument has
    // gone.
    std::function<void()> NoteCall(std::string text)
    {
        return [this, text] { Note(text); };
    }
    // Empties the trace as it is read, so each check sees only what came after the last one.
    std::string TakeTrace() { return std::exchange(trace, {}); }
    std::string Frame()
    {
        Step();
        return TakeTrace();
    }

    std::string trace;
    CoreHooks& hooks = CoreHooks::Instance();
    GameController& controller = GameController::Instance();
};

namespace
{

// Managers are created from their type and can't reach the fixture, so they note their names here.
// It outlives a test and has to be cleared before use.
std::string g_woken;

class NotingManager : public Manager
{
    COMPONENT(NotingManager, Manager)

public:
    // Type() gives the actual class, so the derived managers need no code to note their own names.
    void OnWake() override { g_woken += Type().name + " "; }
};
COMPONENT_TYPE(NotingManager) {}

class Network : public NotingManager
{
    COMPONENT(Network, NotingManager)
};
COMPONENT_TYPE(Network) {}

class Views : public NotingManager
{
    COMPONENT(Views, NotingManager)
};
COMPONENT_TYPE(Views) {}

class Downloads : public NotingManager
{
    COMPONENT(Downloads, NotingManager)
};
COMPONENT_TYPE(Downloads) {}

} // namespace

TEST_F(Start, TheLaunchRunsWholeInTheFirstFrame)
{
    g_woken.clear();
    AppFacade& facade = AppFacade::Instance();
    // The names run against the order of the list, which shows that managers wake in list order:
    // Network comes before NotingManager.
    hooks.launchManagers = {{"B", &Network::StaticType()}, {"A", &NotingManager::StaticType()}};
    hooks.startUpManagers = {{"C", &Views::StaticType()}};
    hooks.commands = {{"PauseGame", CommandClass::Of<AppPauseEventCommand>()}};
    hooks.bootComponents = {&Downloads::StaticType()};
    hooks.readDeviceInfo = NoteCall("device");
    // Checks the state in the middle of the launch: managers, commands and the stored version are
    // ready, the start-up command has been removed, and Downloads, a boot component, has not woken
    // yet.
    hooks.checkForUpdate = [&]
    {
        Note("update");
        EXPECT_TRUE(facade.HasCommand("PauseGame"));
        EXPECT_EQ(LocalDataMgr::GetString("LocalDataMgr_Ver"), "2");
        EXPECT_FALSE(facade.HasCommand("GameStartUpSuccess"));
        EXPECT_EQ(g_woken, "Network NotingManager Views ");
    };
    hooks.isLoggedIn = [] { return true; };
    hooks.reconnect = NoteCall("reconnect");

    Boot();
    EXPECT_TRUE(engine::SceneObject::Find("Main/cameraBG")->Get<engine::Camera>());
    EXPECT_EQ(g_woken, "");
    // The whole launch takes one frame, and the Launch command is gone after it.
    EXPECT_EQ(Frame(), "device;update;");
    EXPECT_EQ(g_woken, "Network NotingManager Views Downloads ");
    EXPECT_FALSE(facade.HasCommand("Launch"));
    EXPECT_EQ(Frame(), "");

    // Leaves the app and returns to it, then gives what one frame notes. A reconnect needs a
    // player who is logged in and a lost connection.
    const auto comeBack = [&]
    {
        engine::App::SetPaused(true);
        engine::App::SetPaused(false);
        return Frame();
    };
    EXPECT_EQ(comeBack(), "") << "still connected";
    hooks.isConnected = [] { return false; };
    EXPECT_EQ(comeBack(), "reconnect;");
}

TEST_F(Start, AnIncompleteEnvironmentStaysOnTheBootScreen)
{
    g_woken.clear();
    hooks.launchManagers = {{"A", &Network::StaticType()}};
    hooks.isEnvironmentComplete = [] { return false; };
    hooks.checkForUpdate = NoteCall("update");
    Boot();
    EXPECT_EQ(Frame(), "");
    // No manager was created and no update was looked for, yet the command for the failed start
    // has been removed too.
    EXPECT_EQ(g_woken, "");
    EXPECT_FALSE(AppFacade::Instance().HasCommand("GameStartUpFail"));
}

TEST_F(Start, FirstLoginTakesOneStepAFrame)
{
    Boot();
    Step();
    // Nine steps and the two below make 11. The maximum shown is 10, as the last step has no
    // number of its own.
    for (const char* step : {"a", "b", "c", "d", "e", "f", "g", "h", "i"})
    {
        hooks.firstLogin.push_back({step, NoteCall(step)});
    }
    hooks.firstLogin.push_back({"closing", NoteCall("close")});
    hooks.firstLogin.push_back({"opening", [this] { controller.OpenLogin(); }});
    controller.FirstLogin();
    // Progress appears before any step has run; each finished step then shows the number of the
    // next, so "a" is followed by 2.
    EXPECT_EQ(TakeTrace(), "of 10;1;");
    EXPECT_EQ(Frame(), "a;2;");
    std::string rest;
    for (int frame = 0; frame < 8; ++frame)
    {
        rest += Frame() + " ";
    }
    EXPECT_EQ(rest, "b;3; c;4; d;5; e;6; f;7; g;8; h;9; i;10; ");
    EXPECT_EQ(Frame(), "close;");
    // The tenth step had already reached the maximum, so neither of the last two moves the bar.
    EXPECT_EQ(Frame(), "account login;");
    EXPECT_EQ(Frame(), "");
}

TEST_F(Start, AFailingStepOfTheFirstLoginCanBeTriedAgain)
{
    Boot();
    Step();
    int failures = 2;
    std::function<void()> retry;
    hooks.showBox = [&](const std::string&, const std::function<void()>& onClick) { retry = onClick; };
    // A failing step of the static initialization is passed over, and "a" still runs. A failing
    // step of the login itself stops the login and hands a retry to the box.
    hooks.staticInitialization = {{"failing", [] { throw std::runtime_error("expected"); }}, {"a", NoteCall("a")}};
    hooks.firstLogin = {{"static", [this] { controller.RunStaticInitialization(); }},
                        {"scripts",
                         [&]
                         {
                             Note("scripts");
                             if (failures-- > 0)
                             {
                                 throw std::runtime_error("expected");
                             }
                         }},
                        {"login", NoteCall("login")}};
    controller.FirstLogin();
    EXPECT_EQ(Frame(), "of 2;1;a;2;");
    // Two frames give a single attempt, so nothing is repeated without a click.
    EXPECT_EQ(Frame() + Frame(), "scripts;");
    // Goes on with the step that failed and does not repeat the finished ones. Two attempts throw,
    // and the third lets "login" follow.
    retry();
    EXPECT_EQ(Frame() + Frame(), "scripts;");
    retry();
    EXPECT_EQ(Frame() + Frame(), "scripts;login;");
    // The steps are spent for the whole process, so a test running them earlier in it would leave
    // none for this one.
    controller.RunStaticInitialization();
    EXPECT_EQ(TakeTrace(), "") << "once per process";
}

TEST_F(Start, HeartBeatsFollowRealTime)
{
    hooks.sendHeartBeat = NoteCall("beat");
    Boot();
    StepFor(40);
    EXPECT_EQ(TakeTrace(), "") << "nobody is there yet";
    controller.FirstLogin();
    Step();
    TakeTrace();
    // Game time stands still from here, yet the beats must go on.
    engine::Clock::SetTimeScale(0);
    for (int beat = 0; beat < 3; ++beat)
    {
        EXPECT_EQ(Frame(), "");
        // Together with the two short frames this stays just under 30 s; the next 0.1 s brings the
        // beat.
        Step(29.9f);
        EXPECT_EQ(Frame(), "");
        Step(0.1f);
        EXPECT_EQ(TakeTrace(), "beat;");
    }
    // Quitting ends the beats, so even 40 s bring none.
    controller.QuitGame();
    Step(40);
    EXPECT_EQ(TakeTrace(), "");
}

TEST_F(Start, LogoutRunsEveryStepAndLeadsBackToTheLogin)
{
    struct Case
    {
        const char* name;
        std::function<void()> act;
        bool hasSdk;
        const char* trace;
    };
    Boot();
    // The failing step comes first to show that the ones after it still run.
    hooks.reset = {{"failing", [] { throw std::runtime_error("expected"); }}, {"reset", NoteCall("reset")}};
    // With an SDK the way back leads to the zones, otherwise to the account login. A plain reset
    // also logs out of the SDK, but a logout or switch that the SDK began does not. When the game
    // asks, the zones are only refreshed and "done" is not called.
    const Case cases[] = {
        {"reset", [&] { controller.ResetLogin(false); }, false, "reset;background;account login;"},
        {"reset with SDK", [&] { controller.ResetLogin(false); }, true, "reset;background;zones;sdk logout;"},
        {"reset with scene", [&] { controller.ResetLogin(true); }, false, "reset;load Login;background;account login;"},
        {"SDK logout", [&] { controller.Logout(false, NoteCall("done")); }, true,
         "reset;load Login;background;zones;done;"},
        {"SDK switch", [&] { controller.AccountSwitch(false); }, true, "reset;load Login;background;zones;"},
        {"switch by game", [&] { controller.AccountSwitch(true); }, true, "refresh;"},
        {"logout by game", [&] { controller.Logout(true, NoteCall("done")); }, true, "refresh;"},
    };
    for (const Case& c : cases)
    {
        hooks.hasSdk = [&] { return c.hasSdk; };
        c.act();
        StepFor(2); // a scene load takes its time
        EXPECT_EQ(TakeTrace(), c.trace) << c.name;
    }
}

TEST_F(Start, RegistrationsOfALoginAreMadeOnceHoweverOftenItComes)
{
    RemovalAction ownersAction;
    hooks.loginRegistrations = {{"feature", [&] { UIEventMgr::Register("Push", NoteCall("feature")); }},
                                {"owner", [&]
                                 {
                                     // Keeps a second login from registering the owner again, as
                                     // its action still holds the first registration.
                                     if (!ownersAction) // it lives on through both logins
                                     {
                                         ownersAction = UIEventMgr::Register("Push", NoteCall("owner"));
                                     }
                                 }}};
    Boot();
    controller.InitNetModelData();
    controller.InitNetModelData();
    UIEventMgr::Raise("Push");
    // The second login replaced the feature's registration, which moved it behind the owner's that
    // had stayed.
    EXPECT_EQ(TakeTrace(), "owner;feature;");
    // Stopping removes what the login registered itself; the owner's registration belongs to its
    // action and stays.
    engine::App::Stop();
    UIEventMgr::Raise("Push");
    EXPECT_EQ(TakeTrace(), "owner;");
    // Removed by hand, since the registration would otherwise keep a function that points to this
    // fixture.
    ownersAction();
}

TEST_F(Start, InstallStatisticsAreSignedAndEncoded)
{
    InstallStatistics statistics;
    statistics.address = "https://example.com/";
    statistics.signingValue = "secret";
    statistics.deviceId = [] { return "a b"; };
    statistics.systemVersion = [] { return "8.1&x=1"; };
    // Milliseconds are cut to whole seconds, the form in which the time enters both the address
    // and the signature.
    const std::string time = std::to_string(engine::Clock::NowMilliseconds() / 1000);
    const std::string url = statistics.Url();
    // The part from "&ip=" to "&idfa=" is left out of the comparison.
    EXPECT_EQ(url.substr(0, url.find("&ip=")),
              "https://example.com/cron.php?m=QelvRoleData&action=GameStall&game_id=qelv&time=" + time);
    // The signature is made from the raw device id "a b", while the address carries it as "a%20b".
    // The "&" and "=" in the version are encoded too, or they would begin another parameter.
    EXPECT_EQ(url.substr(url.find("&idfa=")),
              "&idfa=a%20b&browser=Safari&system=8.1%26x%3D1&sign=" + engine::Digest::Md5("qelv" + time + "a bsecret"));
}
