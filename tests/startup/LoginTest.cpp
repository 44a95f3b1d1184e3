/*
 * Plays the way from the login form through the choice of a zone and the making of a role into the
 * city, and back out by logout, dismissal or a lost line. The fixture resets the lists of servers
 * and zones, starts the client and waits for the form; its helpers then wait for a view or scene
 * before they touch it. Faults are planted in the server's world on the server's thread just
 * before the step they should meet. Two plain tests at the end check the saved accounts and the
 * grouping of zones without a client.
 */
#include "StartTest.h"
#include "core/AppFacade.h"
#include "core/GameController.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/ui/TextInput.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "net/NetworkManager.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/AccountLogin/AccountLogin.pb.h"
#include "protocol/GMService/GMService.pb.h"
#include "protocol/GameLogin/GameLogin.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/request/request.pb.h"
#include "script/LuaManager.h"
#include "startup/CreateRoleView.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/SavedLogins.h"
#include "startup/ZoneListMgr.h"
#include "startup/sdk/SDKMgr.h"
#include "startup/tagAccountData.h"
#include "support/TableFiles.h"
#include "support/ViewTest.h"
#include "ui/UIMsgBox.h"

#include <algorithm>
#include <atomic>
#include <gmock/gmock.h>

using InterLayer::LoadSceneLogic;
using localserver::World;

/// The client at its first login, used as a player does.
class LoginTest : public StartTest
{
protected:
    LoginTest()
    {
        // These singletons outlive a test, so they are emptied before Start can read a zone or an
        // address left by the one before.
        LoginServerAddressInfo::Instance() = {};
        ZoneListMgr::Instance() = {};
        Start();
        // Makes the account form the way to log in; the next line waits for it to open.
        CoreHooks::Instance().showAccountLogin = LoginAndRegistLogic::show;
        WaitFor(ViewID::UILoginAndRegist);
    }
    ~LoginTest() override { GameController::Instance().ResetLogin(false); }

    static bool IsOpen(ViewID view) { return UIManager::Instance().IsOnShowing(view); }
    // The default argument is evaluated where WaitFor is called, so a wait that fails is reported
    // with the test's line and not with this one.
    static void WaitFor(ViewID view, std::source_location where = std::source_location::current())
    {
        StepUntil([view] { return IsOpen(view); }, where);
        StepFor(0.5f); // it may take a touch only when it has opened
    }
    static void WaitForScene(std::string_view scene)
    {
        // Both conditions are needed: the scene can already be the active one while the loading
        // view still covers it.
        StepUntil([scene] { return engine::Scene::ActiveName() == scene && !IsOpen(ViewID::UI_loading); });
    }
    /// Until the oldest request is given up.
    static void WaitForTimeOut()
    {
        EngineTest::StepUntil([] { return IsOpen(ViewID::UIMsgBox); }, Frame);
    }
    /// Waits for a box, and closes it.
    static std::string AnswerBox()
    {
        WaitFor(ViewID::UIMsgBox);
        // The text is read before the click, because the box is gone afterwards. A test that
        // expects a box fails in the wait above if none comes.
        const std::string text = UiDriver::Text("UI_MsgBox/offset/content");
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        StepFor(0.5f);
        return text;
    }

    /// Nothing takes a touch while the client waits for the server.
    static void WaitForAnswers()
    {
        StepUntil([] { return !IsOpen(ViewID::NewUIWaiting); });
    }
    static void Click(const std::string& path)
    {
        WaitForAnswers();
        UiDriver::Click(path);
    }
    /// Back to the main screen.
    static void CloseFeature()
    {
        UIManager& views = UIManager::Instance();
        // Closes the current view until the main screen is on top. The second condition stops the
        // loop when no view is shown, before the pointer is used.
        while (views.GetCurrentShownViewId() != ViewID::UI_MainViewNew && views.GetCurrentShownView())
        {
            views.CloseView(*views.GetCurrentShownView());
            // Gives the closed view time to go, so that the next round sees the one below it.
            StepFor(0.5f);
        }
    }
    static void TypeInto(const std::string& input, const std::string& text)
    {
        Click(input);
        // The form may already hold the last account and its password, so the field is emptied
        // before the new text is typed.
        UiDriver::Find(input)->Get<engine::TextInput>()->SetValue({});
        UiDriver::Type(text);
    }
    static void LogIn(const std::string& account, const std::string& password)
    {
        TypeInto("UI_LoginAndRegist/LoginUserNameInput", account);
        TypeInto("UI_LoginAndRegist/LoginPasswdInput", password);
        Click("UI_LoginAndRegist/ConfirmBtn");
    }
    static void EnterZone()
    {
        WaitFor(ViewID::UILoadGame);
        Click("UI_LoadGame/LoadGameBtn");
    }
    /// The account "ada" has one on the first zone.
    void AddRole(int32_t level = 3) const
    {
        // Makes both the account and its role in the first zone. A test that leaves this out logs
        // in as somebody without a role and comes to the role creation.
        server.Run([=](World& world) { world.AddPlayer(world.AddAccount("ada", "pw"), 1, "阿福", 1, level); });
    }
};

TEST_F(LoginTest, ANewPlayerMakesARoleAndIsInTheCity)
{
    ViewTest::Picture("1-login-form");
    LogIn("ada", "pw");
    WaitFor(ViewID::UILoadGame);
    ViewTest::Picture("2-load-game");
    EnterZone();
    WaitFor(ViewID::CreateRole);
    EXPECT_TRUE(SDKMgr::Instance().LoginGame) << "though he has no role yet";
    // The first second lets the view send its requests, the wait lets them be answered, and the
    // last second lets the figure come to rest for the picture.
    StepFor(1);
    WaitForAnswers();
    StepFor(1);
    ViewTest::Picture("4-role-creation");

    Click("UI_CreateRole/offset/Right/MaleBtn");
    WaitForAnswers();
    StepFor(1.2f);
    ViewTest::Picture("4-role-creation-man");
    Click("UI_CreateRole/offset/Right/FemaleBtn");
    // Both figures move when the choice changes, one in and one out, so the check waits until that
    // has played.
    StepFor(4);
    EXPECT_TRUE(UiDriver::IsShown("901001")) << "she is back";
    EXPECT_FALSE(UiDriver::IsShown("900001")) << "he has left";
    // The space, the hyphen and the comma are dropped, which leaves thirteen characters. The field
    // keeps twelve, so the last 3 is lost as well.
    TypeInto("UI_CreateRole/offset/Btm/Input", "云 中-君,Ada7890123");
    Click("UI_CreateRole/offset/Right/CreateBtn");
    WaitForScene(SceneType::MainCity);
    EXPECT_EQ(GameData::MainRole()->Name(), "云中君Ada789012") << "twelve letters, digits and Chinese characters";
    EXPECT_EQ(GameData::MainRole()->Sex(), eSex::women);
}

TEST_F(LoginTest, ATakenNameCanBeChanged)
{
    AddRole();
    // No account was set up for bob, yet his login works; he just has no role.
    LogIn("bob", "pw");
    EnterZone();
    WaitFor(ViewID::CreateRole);
    StepFor(1);
    // The first name belongs to the role from AddRole and is refused. The view stays open behind
    // the box, so the second name is typed into the same field.
    for (const char* name : {"阿福", "阿贵"})
    {
        TypeInto("UI_CreateRole/offset/Btm/Input", name);
        Click("UI_CreateRole/offset/Right/CreateBtn");
        if (name == std::string("阿福"))
        {
            EXPECT_EQ(AnswerBox(), "这个名字已经有人用了");
        }
    }
    WaitForScene(SceneType::MainCity);
    EXPECT_EQ(GameData::MainRole()->Name(), "阿贵");
}

TEST_F(LoginTest, ARoleWhoseAnswerGotLostIsEntered)
{
    LogIn("ada", "pw");
    EnterZone();
    WaitFor(ViewID::CreateRole);
    StepFor(1);
    TypeInto("UI_CreateRole/offset/Btm/Input", "阿贵");
    // Added only now, so that it meets the making of the role and not a message sent on the way
    // here.
    server.Add({.kind = localserver::Fault::Kind::Drop, .command = MsgDef::MSG_LOGIN_GAME});
    Click("UI_CreateRole/offset/Right/CreateBtn");
    WaitForTimeOut();
    // The button of this box tries again. The server has made the role by then, so the client has
    // to enter with it instead of being told that the name is taken.
    EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试");
    WaitForScene(SceneType::MainCity);
    EXPECT_EQ(GameData::MainRole()->Name(), "阿贵");
}

TEST_F(LoginTest, AnnouncementsThatComeLateCostNobodyHisConnection)
{
    AddRole();
    // The announcements are held back from the start, so the client goes through login and loading
    // without them.
    server.Add({.kind = localserver::Fault::Kind::Hold, .command = MsgDef::MSG_NOTICE});
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    // Twelve seconds without the held answer may bring neither a box nor the end of the
    // connection.
    StepFor(12);
    EXPECT_FALSE(IsOpen(ViewID::UIMsgBox));
    EXPECT_TRUE(NetworkManager::Instance()->IsConnect());
}

TEST_F(LoginTest, NobodyChoosesForWhoHasChosen)
{
    LogIn("ada", "pw");
    EnterZone();
    WaitFor(ViewID::CreateRole);
    for (int time = 0; time < 6; ++time) // chance would have to agree with him each time
    {
        // The view is destroyed and a step is made, so that Show builds a new one with no choice
        // kept from the last round.
        UIManager::Instance().DestroyView(ViewID::CreateRole);
        Step();
        CreateRoleView* const view = CreateRoleView::Show();
        ASSERT_TRUE(view);
        // Chooses before the new view has had a single step. If it picked a figure for him later,
        // the mark would be on the wrong button in some of the six rounds.
        time % 2 ? view->OnClickMaleBtn() : view->OnClickFemaleBtn();
        StepFor(1);
        const char* const chosen = time % 2 ? "MaleBtn/Selected" : "FemaleBtn/Selected";
        EXPECT_TRUE(UiDriver::IsShown(std::string("UI_CreateRole/offset/Right/") + chosen)) << time;
        WaitForAnswers();
    }
}

TEST_F(LoginTest, AKnownPlayerComesBackToHisLastZone)
{
    AddRole();
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    EXPECT_EQ(GameData::MainRole()->Name(), "阿福");

    // Somebody else logs in with his account, while he waits for an answer.
    const auto ask = []
    { RequestSender::SendMessage<GMService::MsgGMResponse>(MsgDef::MSG_GM, GMService::MsgGMRequest(), {}); };
    // Keeps the first question unanswered, so that a request is pending when the player is thrown
    // out.
    server.Add({.kind = localserver::Fault::Kind::Hold, .command = MsgDef::MSG_GM});
    ask();
    server.WithPlayer("ada",
                      [](localserver::Player& player)
                      {
                          GameLogin::GameLoginResponse reason;
                          reason.set_resulttype(GameLogin::FAIL);
                          reason.set_error("您的账号在别处登录");
                          player.Push(MsgDef::MSG_PLAYER_OFF_LINE, reason);
                      });
    WaitFor(ViewID::UIMsgBox);
    ask(); // as a screen does by itself
    EXPECT_FALSE(IsOpen(ViewID::NewUIWaiting)) << "for an answer that can't come";
    // No other box takes the place of this one: he would throw the other one out.
    GameFramework::AppFacade::Instance().SendMessageCommand("PauseGame", false);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "您的账号在别处登录");
    // Another box may cover the notice, but closing it must bring the notice back: AnswerBox below
    // reads the first text again.
    UIMsgBox::Show("another one takes its place");
    Click("UI_MsgBox/offset/MiddleButton");
    ask();
    // The pending requests were given up with the connection, so no box about the network may come
    // up in these twelve seconds.
    StepFor(12);
    EXPECT_EQ(AnswerBox(), "您的账号在别处登录");
    WaitFor(ViewID::UILoginAndRegist);
    EXPECT_EQ(UiDriver::Text("UI_LoginAndRegist/LoginUserNameInput"), "ada");
    Click("UI_LoginAndRegist/ConfirmBtn"); // his password is there too
    EnterZone();
    WaitForScene(SceneType::MainCity);
}

TEST_F(LoginTest, TheKeyboardIsEnoughToLogIn)
{
    AddRole();
    // The first Tab goes to the account and the second to the password, so nothing has to be
    // touched. Return then confirms the form, and later the zone.
    for (const char* text : {"ada", "pw"})
    {
        UiDriver::PressKey(engine::Key::Tab);
        UiDriver::Type(text);
    }
    UiDriver::PressKey(engine::Key::Return);
    WaitFor(ViewID::UILoadGame);
    WaitForAnswers();
    UiDriver::PressKey(engine::Key::Return);
    WaitForScene(SceneType::MainCity);
    // Covers the whole way since the start, so a single logged error on the normal path fails
    // here.
    EXPECT_THAT(log.Take(engine::LogKind::Error), testing::IsEmpty()) << "of a good start";
}

TEST_F(LoginTest, ALogoutWhileASceneLoadsWaitsForIt)
{
    AddRole();
    for (const bool isOneByTheServer : {false, true})
    {
        LogIn("ada", "pw");
        EnterZone();
        // Goes on as soon as the loading has begun, so that the logout falls into the middle of
        // it.
        StepUntil([] { return LoadSceneLogic::Loading() == SceneType::MainCity; });
        if (isOneByTheServer)
        {
            GameLogin::GameLoginResponse reason;
            reason.set_resulttype(GameLogin::FAIL);
            reason.set_error("您的账号在别处登录");
            server.WithPlayer("ada",
                              [&](localserver::Player& player) { player.Push(MsgDef::MSG_PLAYER_OFF_LINE, reason); });
            // The notice arrived during the loading. It has to wait until the city is there and
            // must not be lost with the change of scene.
            WaitForScene(SceneType::MainCity);
            EXPECT_EQ(AnswerBox(), "您的账号在别处登录");
        }
        else
        {
            // Two resets in a row have to end in one return to the login, even though the first
            // still waits for the scene.
            GameController::Instance().ResetLogin(true);
            GameController::Instance().ResetLogin(true); // the connection was refused too
        }
        WaitForScene(SceneType::Login);
        WaitFor(ViewID::UILoginAndRegist);
        EXPECT_FALSE(IsOpen(ViewID::UI_MainViewNew));
        EXPECT_FALSE(IsOpen(ViewID::UIMsgBox));
    }
}

TEST_F(LoginTest, WhoeverIsRefusedCanGoOn)
{
    AddRole();
    Click("UI_LoginAndRegist/ConfirmBtn");
    EXPECT_EQ(AnswerBox(), "账号和密码不能为空");
    LogIn("ada", "wrong");
    EXPECT_EQ(AnswerBox(), "账号或密码错误");
    // An account is remembered only after a login that worked, so a wrong password leaves the list
    // empty.
    EXPECT_TRUE(SavedLogins::Accounts().empty());
    server.Run(
        [](World& world)
        {
            // The fault is used up by one request: the same login goes through right afterwards. A
            // server error gives a passing tip, not a box, and the form stays usable.
            world.faults.push_back(
                {.kind = localserver::Fault::Kind::Refuse, .command = MsgDef::MSG_LOGIN_PLATFORM, .status = 500});
        });
    LogIn("ada", "pw");
    WaitFor(ViewID::MsgTips);
    EXPECT_EQ(UiDriver::Text("LblContent"), "登录失败，请稍后重试");
    LogIn("ada", "pw");
    WaitFor(ViewID::UILoadGame);

    // A server needn't name a zone to a new account. Whoever has looked at the list then enters the newest one.
    ZoneListMgr::Instance().LastZone.reset();
    Click("UI_LoadGame/Sprite/selectServerLabel");
    WaitFor(ViewID::UISelectServer);
    Click("UI_SelectServer/offset/CloseButton");
    EXPECT_EQ(UiDriver::Text("UI_LoadGame/serverIdLabel"), "2服");
    EXPECT_EQ(SavedLogins::ZoneNumber("ada"), "2") << "where his role would be made";

    // The second zone is closed.
    Click("UI_LoadGame/Sprite/selectServerLabel");
    WaitFor(ViewID::UISelectServer);
    ViewTest::Picture("3-zones");
    Click("UI_SelectServer/offset/SelectServerScrollView/Grid/Widget_1");
    EnterZone();
    EXPECT_EQ(AnswerBox(), "蓬莱仙岛正在维护，请选择其他服务器");
    Click("UI_LoadGame/Sprite/selectServerLabel");
    WaitFor(ViewID::UISelectServer);
    Click("UI_SelectServer/offset/ServerGroups/Grid/Widget_1"); // his roles
    ViewTest::Picture("3-zones-roles");
    Click("UI_SelectServer/offset/RecommandPanel/Grid/Widget_0");

    // The server's own words replace the general text about maintenance.
    server.Run([](World& world) { world.zones.front().maintenance = "正在维护，预计十点开放"; });
    EnterZone();
    EXPECT_EQ(AnswerBox(), "正在维护，预计十点开放");
    server.Run(
        [](World& world)
        {
            world.zones.front().maintenance.clear();
            // The zone is open again, but the tables' version no longer fits the client's 1.0. The
            // box names both versions.
            world.tableVersion = "1.1";
        });
    EnterZone();
    EXPECT_EQ(AnswerBox(), "配置版本不对应，请更新最新客户端!client:1.0,server:1.1");
    EXPECT_FALSE(SDKMgr::Instance().LoginGame) << "nothing of this was a login";
    // Puts the version back, after which the same button leads into the city: none of the refusals
    // has left the client in a state that blocks the next try.
    server.Run([](World& world) { world.tableVersion = "1.0"; });
    EnterZone();
    WaitForScene(SceneType::MainCity);
}

TEST_F(LoginTest, WhoeverLogsOutCanComeAsSomebodyElse)
{
    AddRole();
    // The player types nothing here, so the name comes from the server. It must be kept, or he
    // could not come back to this account.
    Click("UI_LoginAndRegist/QuickRegist"); // the server makes an account
    WaitFor(ViewID::UILoadGame);
    Click("UI_LoadGame/LoginoutBtn");
    WaitFor(ViewID::UILoginAndRegist);
    EXPECT_FALSE(IsOpen(ViewID::UILoadGame));
    // The form offers the newest saved account, which is the one just made.
    EXPECT_EQ(UiDriver::Text("UI_LoginAndRegist/LoginUserNameInput"), SavedLogins::Accounts().at(0));
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    EXPECT_EQ(GameData::MainRole()->Name(), "阿福");
}

TEST_F(LoginTest, ScriptsReplaceWhatTheirTableNames)
{
    // Sends the whole table with its heading and the given row, so each call replaces the rows of
    // the last one. An empty row ends the replacing.
    const auto replace = [](const std::string& row)
    { PushTable("ClientToLuaFunctionCfg.csv", "key,Remarks,path,luaFunctions\n" + row); };
    // Chooses a zone and returns what the two labels then show. A label whose setter is replaced
    // by a script keeps its old text, since the scripts here only print.
    const auto chooseZone = [](const std::string& row)
    {
        Click("UI_LoadGame/Sprite/selectServerLabel");
        WaitFor(ViewID::UISelectServer);
        Click("UI_SelectServer/offset/SelectServerScrollView/Grid/" + row);
        StepFor(0.5f);
        return UiDriver::Text("UI_LoadGame/serverIdLabel") + " " + UiDriver::Text("UI_LoadGame/serverNameLabel");
    };
    // A third zone, so that the number and the name both differ from those of the first.
    server.Run([](World& world) { world.zones.push_back({.id = 5, .name = "瑶池"}); });
    EXPECT_TRUE(RunScriptFile(folder.Write("test.lua", R"(
        Ov = {SetServerNum = function(number) print("zone", number) end, Refresh = function() end}
        Ov2 = {SetServerName = function(name) print("name", name) end})")));
    // The script's table is named by the last part of the path, and its functions are parted by a
    // bar.
    replace("LoadGameLogic,,x/y/Ov,SetServerNum|Refresh\n");
    LogIn("ada", "pw");
    WaitFor(ViewID::UILoadGame);
    // The number is replaced and stays "1服", while the name is still set by the client and
    // changes. The script was handed the 5 instead.
    EXPECT_EQ(chooseZone("Widget_2"), "1服 瑶池");
    EXPECT_EQ(log.Count("zone\t5"), 1);

    replace("LoadGameLogic,,x/y/Ov,SetServerName\n");
    // The row now names the other function, yet the number still goes to the script and the name
    // does not: for a path seen before, the first list of names holds.
    EXPECT_EQ(chooseZone("Widget_0"), "1服 昆仑仙境") << "the names of a path are read once";
    EXPECT_EQ(log.Count("zone\t1"), 1);
    // A new path is read afresh. Now the client sets the number again, and the name goes to the
    // script, so the label keeps the old one.
    replace("LoadGameLogic,,Ov2,SetServerName\n");
    EXPECT_EQ(chooseZone("Widget_2"), "5服 昆仑仙境");
    EXPECT_EQ(log.Count("name\t瑶池"), 1);
    replace("");
}

TEST_F(LoginTest, WhoeverFindsNoServerCanTryAgain)
{
    server.Kill();
    LogIn("ada", "pw");
    // The first box is answered while the server is still down, so it has to come again. Before
    // the second answer the server is back.
    for (const bool isBack : {false, true})
    {
        WaitFor(ViewID::UIMsgBox);
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "网络连接失败，请检查网络后重试");
        if (isBack)
        {
            server.Restart();
        }
        AnswerBox();
    }
    // The form is still there with what was typed, so confirming it is enough.
    Click("UI_LoginAndRegist/ConfirmBtn");
    WaitFor(ViewID::UILoadGame);

    server.Kill();
    EnterZone();
    EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试");
}

TEST_F(LoginTest, WhoeverLosesTheServerPlaysOnOrLogsInAgain)
{
    using GMService::MsgGMResponse;
    AddRole();
    // Without a reply set, the questions sent below would get no answer and the callbacks would
    // not run.
    server.SetReply(MsgDef::MSG_GM, MsgGMResponse());
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    std::string answers;
    // Adds its name when the answer comes, so the string shows which requests were answered and in
    // what order. The name is copied, because the callback runs long after this call.
    const auto send = [&answers](const std::string& name)
    {
        RequestSender::SendMessage<MsgGMResponse>(MsgDef::MSG_GM, GMService::MsgGMRequest(),
                                                  [&answers, name](const std::shared_ptr<MsgGMResponse>&)
                                                  { answers += name; });
    };

    server.Kill();
    // Both are sent without a line and have to be kept, then sent again in the same order after
    // the reconnection.
    send("a");
    send("b");
    EXPECT_TRUE(IsOpen(ViewID::NewUIWaiting));
    WaitForTimeOut();
    // The server is back before the button is touched, so one try is enough. He stays in the city,
    // with no new login and no second box.
    server.Restart();
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/MiddleButton"), "重新连接");
    EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试");
    StepUntil([&] { return answers == "ab"; });
    WaitForAnswers();
    EXPECT_FALSE(IsOpen(ViewID::UIMsgBox));
    EXPECT_EQ(engine::Scene::ActiveName(), SceneType::MainCity);

    server.Kill();
    send("c");
    WaitForTimeOut();
    // The server stays down, so each of ten tries ends in the same box. The eleventh box no longer
    // offers a try but sends him to the login.
    for (int attempt = 1; attempt <= 10; ++attempt)
    {
        EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试") << attempt;
    }
    WaitFor(ViewID::UIMsgBox);
    ViewTest::Picture("6-connection-lost");
    EXPECT_EQ(AnswerBox(), "连接已断开，请重新登录");
    WaitFor(ViewID::UILoginAndRegist);
    server.Restart();
    Click("UI_LoginAndRegist/ConfirmBtn");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    // "c" was sent before the logout, and its callback must not run in the next session.
    EXPECT_EQ(answers, "ab") << "what waited for its reply is given up at the logout";
}

TEST_F(LoginTest, WhoeverComesBackToALostServerIsAskedAtOnce)
{
    AddRole();
    // Tells the client that it is in front again, as after a pause. A lost line should then be
    // noticed without any request from the player.
    const auto comeBack = []
    {
        GameFramework::AppFacade::Instance().SendMessageCommand("PauseGame", false);
        StepFor(0.5f);
    };
    comeBack();
    EXPECT_FALSE(IsOpen(ViewID::UIMsgBox)) << "not in the game yet";
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    comeBack();
    EXPECT_FALSE(IsOpen(ViewID::UIMsgBox)) << "the line is good";

    server.Kill();
    // The client has to have noticed the loss first. The server alone coming back does not restore
    // the line, so the box is still needed.
    StepUntil([] { return !NetworkManager::Instance()->IsConnect(); });
    server.Restart();
    comeBack();
    EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试");
    WaitForAnswers();
    EXPECT_FALSE(IsOpen(ViewID::UIMsgBox));
    EXPECT_TRUE(NetworkManager::Instance()->IsConnect());
}

TEST_F(LoginTest, WhoeverTapsAgainWithoutALinePaysOnce)
{
    AddRole(20);
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    StepFor(1);
    CloseFeature(); // the announcements
    Click("AddCoin");
    WaitFor(ViewID::GoldPoint);
    // Asks the server and not the client, because what was really paid is decided there.
    const auto gold = [this]
    {
        int64_t amount = 0;
        server.WithPlayer("ada", [&](const localserver::Player& player)
                          { amount = player.Amount(static_cast<int32_t>(eSpecialItemId::Gold)); });
        return amount;
    };
    const int64_t before = gold();

    server.Kill();
    StepUntil([] { return !NetworkManager::Instance()->IsConnect(); });
    server.Restart();
    GameFramework::AppFacade::Instance().SendMessageCommand("PauseGame", false);
    // As a screen does by itself.
    RequestSender::SendMessage<GMService::MsgGMResponse>(MsgDef::MSG_GM, GMService::MsgGMRequest());
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/MiddleButton"), "重新连接");
    EXPECT_FALSE(IsOpen(ViewID::NewUIWaiting)) << "it would cover the box";
    // A notice takes the place of the box about the connection, and closing it leaves the client
    // without a line and without a box. The taps that follow meet this state.
    UIMsgBox::Show("服务器将重启");
    EXPECT_EQ(AnswerBox(), "服务器将重启");
    for (int tap = 0; tap < 5; ++tap)
    {
        // Touches the point itself. The helper Click would wait until nothing covers the button,
        // and these taps have to come while the client waits.
        UiDriver::ClickAt(UiDriver::PointOf("UI_GoldHand/offset/UseBtn"));
        StepFor(1);
    }
    WaitForTimeOut();
    EXPECT_EQ(AnswerBox(), "网络连接失败，请检查网络后重试");
    StepUntil([&] { return gold() != before; });
    WaitForAnswers();
    // Five taps cost 10 gold in all, so just one of them was carried out after the reconnection.
    EXPECT_EQ(before - gold(), 10);
}

TEST_F(LoginTest, RequestsSayByWhichButtonThePlayerCame)
{
    const auto entrance = std::make_shared<std::atomic<int32_t>>(-1); // the server may outlive the test's body
    server.Run(
        [&](World& world)
        {
            // Runs on the server's thread while the test reads on its own, hence the atomic. The
            // hook keeps its own share of it.
            world.onRequest = [entrance](const auto&, const request::Request& request)
            {
                // Looks at heartbeats alone, so the requests that an opened view sends do not
                // overwrite the number.
                if (request.header().command() == MsgDef::MSG_HeartBeat)
                {
                    *entrance = request.header().entranceid();
                }
            };
        });
    AddRole();
    LogIn("ada", "pw");
    EnterZone();
    WaitForScene(SceneType::MainCity);
    StepFor(1);

    const std::pair<const char*, int32_t> buttons[] = {{"BtnBattle", 1},   {"BtnRole", 2},  {"BtnTask", 4},
                                                       {"BtnActivity", 5}, {"BtnStore", 5}, {"BtnSwitch", 5},
                                                       {"BtnBackPack", 3}, {"BtnEmail", 3}};
    for (const auto& [button, expected] : buttons)
    {
        Click(button);
        StepFor(0.5f);
        *entrance = -1;
        RequestSender::SendEmptyMessage(MsgDef::MSG_HeartBeat);
        // The value was set to -1 just before, so a number of 0 or more must come from a heartbeat
        // that arrived after the button was touched.
        StepUntil([&] { return *entrance >= 0; });
        EXPECT_EQ(*entrance, expected) << button;
        // The next button is on the main screen and can be touched only when this feature is
        // closed.
        CloseFeature();
    }
}

TEST_F(LoginTest, ManyLoginsLeaveNothingBehind)
{
    AddRole();
    int32_t changes = 0;
    RemovalActions listening;
    // Registered outside the recorded part, so this handler does not count among those a login
    // leaves behind.
    listening += UIEventMgr::Register("BaseInfoUpdate", [&] { ++changes; });
    std::vector<RemovalAction> registrations; // on the bus, still there after a logout
    std::pair<size_t, size_t> left;
    for (int login = 0; login < 20; ++login)
    {
        const auto play = [&]
        {
            LogIn("ada", "pw");
            EnterZone();
            WaitForScene(SceneType::MainCity);
            StepFor(0.5f);
            // Counting starts after the login has settled, so that its own updates are left out.
            changes = 0;
            // The experience differs in each round, so there is always a change to tell the
            // client.
            server.WithPlayer("ada", [&](localserver::Player& player) { player.SetHero(player.id, "exp", login + 1); });
            StepUntil([&] { return changes > 0; });
            // The wait ends with the first call; these extra steps give a second handler the
            // chance to show itself.
            StepFor(0.1f);
            EXPECT_EQ(changes, 1) << "one handler takes what the server sends";
            GameController::Instance().ResetLogin(true);
            WaitForScene(SceneType::Login);
            WaitFor(ViewID::UILoginAndRegist);
        };
        for (const RemovalAction& each : UIEventMgr::Record(play))
        {
            registrations.push_back(each);
        }
        // Drops the registrations that have been removed. What stays in the list from earlier
        // rounds adds up, so a single handler left per login is enough to be seen.
        std::erase_if(registrations, [](const RemovalAction& each) { return !each; });
        const std::pair now(engine::SceneObject::FindAll<engine::Component>().size(), registrations.size());
        // The first login may create things that stay for good, so the second one sets the mark.
        // From then on both counts must be the same after each logout.
        left = login == 1 ? now : left;
        EXPECT_TRUE(login < 2 || now == left) << now.first << " components and " << now.second << " handlers after "
                                              << left.first << " and " << left.second;
    }
}

TEST(SavedLoginsTest, KeepsTheFiveNewestAccounts)
{
    for (const char* account : {"a", "b", "c", "d", "e", "b", "f", "f"})
    {
        SavedLogins::Add(account);
    }
    // After the first five the list is e, d, c, b, a. The second "b" moves to the front, "f"
    // pushes "a" out, and a repeated "f" changes nothing.
    EXPECT_THAT(SavedLogins::Accounts(), testing::ElementsAre("f", "b", "e", "d", "c"));
}

TEST(ZoneListTest, PagesBecomeGroups)
{
    AccountLogin::AccountLoginResponse reply;
    for (const int32_t id : {5, 7, 1234})
    {
        AccountLogin::ZoneInfo& zone = *reply.add_zonelist();
        zone.set_zoneid(id);
        zone.set_zonename("zone" + std::to_string(id));
        zone.set_isopen(1);
    }
    // The pages come out of order, one is empty, two share a name, and the last lists an entry
    // that is no number and a zone that does not exist.
    const std::tuple<int32_t, const char*, const char*> pages[] = {
        {3, "新服", "1234"}, {1, "老服", "5"}, {2, "空", ""}, {4, "老服", "5,x,7,99"}};
    for (const auto& [id, name, zones] : pages)
    {
        AccountLogin::ServerPageInfo& page = *reply.add_pagelist();
        page.set_pageid(id);
        page.set_pagename(name);
        page.set_pageserver(zones);
    }
    ZoneListMgr& list = ZoneListMgr::Instance();
    list = {};
    list.SetZoneList(reply);
    std::string groups;
    for (const ZoneListMgr::Group& group : list.GetZoneCfgMap())
    {
        groups += group.name + ":";
        for (const tagZoneInfo& zone : group.zones)
        {
            groups += " " + zone.zoneName;
        }
        groups += "; ";
    }
    // Groups follow the page ids, and pages 1 and 4 become one group because of their common name.
    // "x" and 99 are passed over, and the empty page still gives a group.
    EXPECT_EQ(groups, "老服: zone5 zone7; 空:; 新服: zone1234; ");

    list.RefreshLastZone();
    EXPECT_EQ(list.LastZone->zoneId, 1234) << "the newest for a new player";
    // Only the id is known, as from a saved login. The rest is filled in from the list.
    list.LastZone = tagZoneInfo{.zoneId = 7};
    list.RefreshLastZone();
    EXPECT_EQ(list.LastZone->isOpen, 1) << "as it is listed by now";
    // This zone is not listed, so there is nothing to fill in, and it is kept instead of being
    // replaced by another.
    list.LastZone = tagZoneInfo{.zoneId = 8};
    list.RefreshLastZone();
    EXPECT_EQ(list.LastZone->zoneId, 8);
}
