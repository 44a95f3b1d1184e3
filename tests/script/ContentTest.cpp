#include "app/Settings.h"
#include "battle/Battle.h"
#include "battle/units/BattleRoleControl.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "engine/scene/SceneObject.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomNameService/RandomNameService.pb.h"
#include "script/LuaManager.h"
#include "support/Folders.h"
#include "support/LocalServer.h"
#include "support/ViewTest.h"

#include <chrono>
#include <thread>

/// The packaged scripts, as the first login starts them.
class PackagedScripts : public ViewTest
{
protected:
    PackagedScripts()
    {
        AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
        GameFramework::GameManager::Instance()->CheckExtractResource();
        StepFor(0.5f);
        GameController::Instance().FirstLogin();
        StepFor(0.5f);
    }
    ~PackagedScripts() override { AppConst::EncryptPassword.clear(); }

    void Run(const std::string& source) { EXPECT_TRUE(RunScriptFile(folder.Write("test.lua", source))); }
};

TEST_F(PackagedScripts, UseTheScreenAsAPlayerDoes)
{
    EXPECT_EQ(log.Count("The scripts are ready"), 1) << log.All();
    Run(R"(
        UIManager.Show(Quillmere.ViewID.LuaMsgBox, {text = "你好", whenClosed = function() print("closed") end})
        WaitForSeconds(0.5)
        local box = engine.SceneObject.Find("LuaMsgBox")
        print("it says " .. box:Get(engine.Label, "offset/content"):Text())
        WaitUntil(function() return not Quillmere.UIManager.Instance:IsOnShowing(Quillmere.ViewID.LuaMsgBox) end)
        Quillmere.UIManager.Instance:Destroy(Quillmere.ViewID.LuaMsgBox)
        WaitForFrame()
        print("gone: " .. tostring(IsNil(box))))");
    StepFor(1);
    Picture("LuaMsgBox");
    EXPECT_EQ(log.Count("it says 你好"), 1) << log.All();
    EXPECT_EQ(UiDriver::Text("LuaMsgBox/offset/content"), "你好");

    Run(R"(
        local view = Quillmere.UIManager.Instance:GetView(Quillmere.ViewID.LuaMsgBox)
        view.LevelPriority = view.LevelPriority + 3
        view.MutexViewList = {Quillmere.ViewID.UILoadGame}
        view.ColliderEvent = function() print("clicked beside it") end)");
    const UIViewProperty& property = Views().GetView(ViewID::LuaMsgBox)->Property();
    EXPECT_EQ(property.levelPriority, 3);
    EXPECT_EQ(property.mutexViewList, std::vector{ViewID::UILoadGame});
    property.colliderEvent.value()();
    EXPECT_EQ(log.Count("clicked beside it"), 1) << log.All();

    EXPECT_TRUE(UiDriver::Click("LuaMsgBox/offset/MiddleButton"));
    StepFor(1);
    EXPECT_EQ(log.Count("[Lua] closed"), 1);
    EXPECT_EQ(log.Count("gone: true"), 1) << log.All();
}

TEST_F(PackagedScripts, ShowRedPoints)
{
    Run(R"(
        local map = CONFIG_RedPoint.RedPointMap
        local types = map.RedPointType
        local hero = map.GetRedPointTypeByIndex(types.HOME_WINDOW_HERO)
        print("known by", hero, map.GetRedPointTypeById(hero) == types.HOME_WINDOW_HERO)
        local tree = Quillmere.RedPointManager.Instance
        local button = engine.SceneObject.Create("button")
        tree:AddRedPointEvent(types.HOME_WINDOW_HERO, button,
            function(node) print("heroes: " .. tostring(node:IsShow("default"))) end)
        tree:ExecutePortionEvent({[types.ROLE_WINDOW_UPGRADE_STAR] = {"201001"}}, Quillmere.RedPointDataSyncType.ADD))");
    EXPECT_EQ(log.Count("known by\t104\ttrue"), 1) << log.All();
    EXPECT_EQ(log.Count("heroes: false"), 1) << log.All();
    EXPECT_EQ(log.Count("heroes: true"), 1) << log.All();
}

TEST_F(PackagedScripts, KnowWhatIsOpenAndPutScreensTogether)
{
    Run(R"(
        local features = Quillmere.OpenLevelLimitHelper
        local guild = features.CheckOpenNotOpenTipNoOut(27)
        print("guild", guild[1], guild[2], features.CheckOpenByInt(27, false), features.GetMinOpenLevelByInt(27))

        local tool = Quillmere.SceneObjectUtil
        local root = engine.SceneObject.Create("root")
        local a, b = engine.SceneObject.Create("a"), engine.SceneObject.Create("b")
        root:SetLayer(5)
        tool.AddChildToTarget(root, a)
        tool.AddChildToTarget(root, b)
        local first = tool.Add(b, engine.Widget)
        local second = tool.Add(b, engine.Widget)
        WaitForSeconds(0.1)
        print("widgets", IsNil(first), tool.Get(root, "b", engine.Widget) == second, tool.Peer(a, "b") == b, b:GetLayer())
        tool.ClearChild(root)
        WaitForFrame()
        print("left", root:ChildCount(), tool.Child(nil, "a")))");
    StepFor(0.2f);
    EXPECT_EQ(log.Count("guild\tfalse\t帮派将在10级开放\tfalse\t10"), 1) << log.All();
    EXPECT_EQ(log.Count("widgets\ttrue\ttrue\ttrue\t5"), 1) << log.All();
    EXPECT_EQ(log.Count("left\t0\tnil"), 1) << log.All();
}

TEST_F(PackagedScripts, TalkWithTheServer)
{
    LocalServer server;
    RandomNameService::RandomNameResponse answer;
    answer.set_reqtype(1);
    answer.set_resulttype(1);
    answer.set_name("逍遥");
    server.SetReply(MsgDef::MSG_RANDOM_NAME, answer);
    AppConst::SocketAddress = "127.0.0.1";
    AppConst::SocketPort = server.ZonePort();
    NetworkSettings::Instance().scrambleConstant = static_cast<uint8_t>(server.ClientSettings().codecConstant);

    Run(R"(
        local isConnected
        Quillmere.NetworkManager.Instance:SendConnect(function() isConnected = true end)
        WaitUntil(function() return isConnected end)
        Server.Request("MSG_RANDOM_NAME", "RandomNameService.RandomNameRequest", {reqType = 1, accountId = "me"},
            "RandomNameService.RandomNameResponse", function(reply) print("a name:", reply.name) end))");
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (log.Count("a name:\t逍遥") == 0 && std::chrono::steady_clock::now() < limit)
    {
        Step(0);
        std::this_thread::yield();
    }
    EXPECT_EQ(log.Count("a name:\t逍遥"), 1) << log.All();
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 0u) << log.All();
    NetworkManager::Instance()->CloseConnnect(); // before the server goes
}

TEST_F(PackagedScripts, StartBattles)
{
    Run(R"(
        local battles = Quillmere.BattleDataMgr.Instance
        battles:SetBattleItem({"801001,2", "802001,5"})
        battles:SetBattleRoleData({[[{"heroList":[{"roleBaseInfo":{"id":"h1","modeId":201001,"starLevel":1}}]}]]}))");
    const Battle& battle = Battle::Current();
    ASSERT_EQ(battle.info.m_ItemList.size(), 2u) << log.All();
    EXPECT_EQ(battle.info.m_ItemList[1].itemNum, 5);
    ASSERT_EQ(battle.teams.GetOurTeamAllRoleData().size(), 1u) << log.All();

    Run(R"(
        local speeds = Quillmere.BattleRateControlLogic
        speeds.Apply(2, "2")
        local fastest = speeds.IsOpenWithRateNoOut(3)
        print("speeds", speeds.GetCurrentRate(2), speeds.GetNextRateNoOut(2)[1], fastest[1], fastest[2])
        speeds.Clean())");
    EXPECT_EQ(log.Count("speeds\t2\t2\tfalse\t主角达到15级或VIP2后可以使用3倍速"), 1) << log.All();
}
