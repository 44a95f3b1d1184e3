/*
 * Runs the packaged Lua scripts in the client of a player and checks that they can use its
 * screens, managers, heroes, server connection and battles. The fixture unpacks and starts the
 * scripts; a test then hands a script of its own to Run, steps frames so that the script's waits
 * can end, and reads the outcome from printed log lines or from the client's state. Values given
 * to print are parted by tabs in the log, so the expected lines contain them. The last test reads
 * the C++ sources instead and compares them with the types known to scripts.
 */
#include "app/Settings.h"
#include "battle/Battle.h"
#include "battle/units/BattleRoleControl.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "engine/scene/SceneObject.h"
#include "net/NetworkManager.h"
#include "net/NetworkSettings.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RandomNameService/RandomNameService.pb.h"
#include "script/LuaManager.h"
#include "script/ScriptType.h"
#include "support/Folders.h"
#include "support/LocalServer.h"
#include "support/PlayerTest.h"

#include <algorithm>
#include <chrono>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>
#include <set>
#include <thread>

/// The packaged scripts, as the first login starts them.
class PackagedScripts : public PlayerTest
{
protected:
    // The order matters: the password for the list of scripts must be there before anything reads
    // the list, and the resources are unpacked before the login starts the scripts. Both calls
    // need frames after them to do their work.
    PackagedScripts()
    {
        AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
        GameFramework::GameManager::Instance()->CheckExtractResource();
        StepFor(0.5f);
        GameController::Instance().FirstLogin();
        StepFor(0.5f);
    }
    // The password is static and outlives the fixture, so it is emptied here; otherwise later
    // tests, whose list of scripts is in clear, would inherit it.
    ~PackagedScripts() override { AppConst::EncryptPassword.clear(); }

    // Checks only that the file could be run. A script that waits goes on in later frames, so the
    // caller has to step before it looks at the results. Each call writes the same file again,
    // after the earlier script has been read.
    void Run(const std::string& source) { EXPECT_TRUE(RunScriptFile(folder.Write("test.lua", source))); }
};

TEST_F(PackagedScripts, UseTheScreenAsAPlayerDoes)
{
    // Written during the constructor. If it is missing, the scripts did not start, and the log in
    // the message tells more than the failures that follow.
    EXPECT_EQ(log.Count("The scripts are ready"), 1) << log.All();
    // This script stays alive through most of the test. After half a second it reads the text,
    // then waits until the box is closed, which happens only with the click further down. Destroy
    // takes effect with the next frame, hence the last wait before IsNil is asked. Text in these
    // C++ literals must not contain a closing parenthesis directly followed by a quotation mark,
    // which would end the literal early.
    Run(R"(
        UIManager.Show(Quillmere.ViewID.LuaMsgBox, {text = "你好", whenClosed = function() print("closed") end})
        WaitForSeconds(0.5)
        local box = engine.SceneObject.Find("LuaMsgBox")
        print("it says " .. box:Get(engine.Label, "offset/content"):Text())
        WaitUntil(function() return not Quillmere.UIManager.Instance:IsOnShowing(Quillmere.ViewID.LuaMsgBox) end)
        Quillmere.UIManager.Instance:Destroy(Quillmere.ViewID.LuaMsgBox)
        WaitForFrame()
        print("gone: " .. tostring(IsNil(box))))");
    // Longer than the script's wait of 0.5 s, so the text has been printed by now.
    StepFor(1);
    Picture("LuaMsgBox");
    EXPECT_EQ(log.Count("it says 你好"), 1) << log.All();
    EXPECT_EQ(UiDriver::Text("LuaMsgBox/offset/content"), "你好");

    // A second script, run while the first still waits for the box to close. It writes to the
    // view's properties from Lua, and the lines below read them and call the functions from C++.
    // The priority starts at 0, so adding 3 gives 3, which tests reading and writing together.
    Run(R"(
        local view = Quillmere.UIManager.Instance:GetView(Quillmere.ViewID.LuaMsgBox)
        view.LevelPriority = view.LevelPriority + 3
        view.MutexViewList = {Quillmere.ViewID.UILoadGame}
        view.ColliderEvent = function() print("clicked beside it") end
        view.RecoverEvent = function(again) print("filled again:", again.ID == view.ID) end)");
    View* const view = Views().GetView(ViewID::LuaMsgBox);
    const UIViewProperty& property = view->Property();
    EXPECT_EQ(property.levelPriority, 3);
    EXPECT_EQ(property.mutexViewList, std::vector{ViewID::UILoadGame});
    // value() throws if the script's function did not arrive, so a lost assignment cannot pass
    // unnoticed.
    property.colliderEvent.value()();
    EXPECT_EQ(log.Count("clicked beside it"), 1) << log.All();
    // The view is handed to the script's function, which compares its ID with that of the view it
    // got itself: the same view must come back.
    property.recoverViewEvent(*view);
    EXPECT_EQ(log.Count("filled again:\ttrue"), 1) << log.All();

    // Closes the box, which ends the first script's WaitUntil. The second of frames after it
    // covers the closing, the destruction and the script's last lines.
    EXPECT_TRUE(UiDriver::Click("LuaMsgBox/offset/MiddleButton"));
    StepFor(1);
    EXPECT_EQ(log.Count("[Lua] closed"), 1);
    EXPECT_EQ(log.Count("gone: true"), 1) << log.All();
}

TEST_F(PackagedScripts, CallTheClientAsTheyKnowIt)
{
    // The cases about heroes below rest on this: hero h1 of template 201001 at level 7 with an
    // attack of 60, wearing item 700001 at level 3. Whoever changes a number here must change it
    // in the expected texts too.
    Sync({Base("h1", 201001, 7),
          Worn("h1", 0, 700001, 3),
          {DataSyn::ROLE_ATTR_ITEM, R"({"heroId":"h1","roleBaseTotalData":{"physiqueAttack":60}})"}});
    Sync({{DataSyn::USER_ITEM_BAG, R"({"id":"m1","modelId":602101,"count":1})", 1, DataSyn::UPDATE_LIST}});
    // Each case pairs an expected text with a function. pcall puts its own status first, so
    // joining from the second value gives the results, or the error's message, and one failing
    // case does not stop the others. A function without results gives "". table.maxn is used
    // because a nil among the results makes the length operator unreliable, and tostring because
    // table.concat refuses nil and booleans. A wrong case is reported by the line where its
    // function begins, counted within the script. Cases run in order and share the objects created
    // at the top, so one may find what an earlier one left.
    Run(R"(
        local sounds, assets = Quillmere.SoundManager.Instance, Quillmere.AssetManager.Instance
        local util, map, views = Quillmere.GameUtil, CONFIG_RedPoint.RedPointMap, Quillmere.UIManager.Instance
        local heroes, weapons = Quillmere.RoleMgr, Quillmere.MagicWeaponLogic
        local parent = engine.SceneObject.Create("Parent")
        parent:SetPosition(engine.Vec3(100, 0, 0))
        local object = engine.SceneObject.Create("Object", parent)
        local picture = object:Add(engine.Picture)
        local sprite = engine.SceneObject.Create("Sprite", parent):Add(engine.Sprite)
        local view = Quillmere.ViewID.UI_MagicNew
        local sound = "Assets/Audio/UI/UI_GambleGetItem.mp3"

        local cases = {
            -- Movement is in the world unless a script wants it otherwise.
            {"3", function()
                object:Add(Quillmere.TweenPositionCustom):MoveTo(engine.Vec3(3, 0, 0), 0.1)
                WaitForSeconds(0.2)
                return object:Position().x
            end},

            -- Pictures, for a view
            {"head_1_1", function() return util.LoadTextureFromUI("Head/head_1_1", view):Name() end},
            {"true head_1_0", function()
                return util.LoadPic(object, "", view, "Head/head_1_0"), picture:MainTexture():Name()
            end},
            {"head_2_1", function()
                util.LoadIconFromHeadCfg(object, "head_2_1", view)
                return picture:MainTexture():Name()
            end},
            {"true", function() return util.LoadItemIcon(picture, 801001, view) end},
            {"ect_gold", function()
                util.SetConsumeIcon(1, sprite:Owner(), view)
                return sprite:SpriteName()
            end},
            {"true star", function()
                return util.SetAtlas(sprite:Owner(), "star", "Assets/Atlas/Lead.prefab", view) == sprite,
                       sprite:SpriteName()
            end},
            {"head_2_0", function()
                util.SetTextureAndAlphaMask(picture, "Assets/Textures/Head/head_2_0.png", view, "")
                return picture:MainTexture():Name()
            end},

            -- Managers lead to each other.
            {"true ResourceManager NetworkManager TimerManager ThreadManager UIManager GameManager", function()
                return sounds.soundManager == sounds, sounds.resourceManager:ClassName(),
                       sounds.netManager:ClassName(), sounds.timerManager:ClassName(),
                       sounds.threadManager:ClassName(), sounds.viewManager:ClassName(),
                       sounds.gameManager:ClassName()
            end},
            {"5", function()
                local heard
                Object = require("UI.ScriptView").New()
                Object.OnMessage = function(news) heard = news.Body end
                sounds:RegisterMessages(object:Add(Quillmere.LuaViewAdapter), {"News"})
                sounds.appFacade:SendMessageCommand("News", 5)
                return heard
            end},

            -- Sounds and other assets. An effect begins once in a frame, so that each call names another one.
            {"UI_GambleGetItem", function() return sounds:PlayEffectSound(sound, true, false):Clip():Name() end},
            {"true", function()
                local clip = assets:LoadRes("Assets/Audio/UI/UI_Star.mp3", engine.AudioClip, false)
                return sounds:PlayEffectSound(clip, true):Clip() == clip
            end},
            {"true", function()
                sounds:PlayVoiceSound(sound, Quillmere.SoundType.ROLE_SHOW_SOUND, true)
                return sounds:PlaySound("Assets/Audio/UI/UI_Seal.mp3", Quillmere.SoundType.EFFECT_SOUND, true, false, true)
                    :IsPlaying()
            end},
            {"head_1_1 string", function()
                return assets:LoadRes("Assets/Textures/Head/head_1_1.png", engine.Texture):Name(), type(assets.PathUrl)
            end},
            {"true false", function()
                local path = "Assets/Prefab/UI/MainCity/Common/UI_MsgTips.prefab"
                local original = assets:LoadRes(path, engine.SceneObject, true)
                return original == assets:LoadRes(path, engine.SceneObject, true), original == assets:LoadRes(path)
            end},
            {"Assets/Prefab/UI/MainCity/ItemBag/UI_SellItem.prefab true", function()
                local deployed = Quillmere.AssetUtil.GetPathByViewID(Quillmere.ViewID.UISellItem)
                return deployed.templatePath, deployed.isEnable
            end},

            -- Parts of views, and what they show
            {"true true true true", function()
                local box = views:Show(Quillmere.ViewID.UIMsgBox)
                local child, model = engine.SceneObject.Create("Child"), engine.SceneObject.Create("Model")
                local utility = Quillmere.UIUtility
                return box:AddWidget(Quillmere.ViewID.MsgTips):Parent() == box:Owner(), box:AddWidget(child) == child,
                       box:Add3DModelToForefront(model) == model,
                       utility.AddChildToTarget(parent, child) == utility.AddChildToTarget(parent, child, true, view)
            end},
            {"true false true true true", function()
                local box = views:Show(Quillmere.ViewID.UIMsgBox)
                return box.ID == Quillmere.ViewID.UIMsgBox, box.IsLock, box.MinDepth < box.MaxDepth,
                       box.PreViewID ~= box.ID, views:GetCurrentShownView() == box
            end},
            {"UI Root UI3DLayerRoot head_1_1", function()
                local pool = Quillmere.UIPoolManager.Instance
                return views.UIRoot:Name(), views.UI3DLayerRoot:Name(),
                       pool:GetTexture2D("Assets/Textures/Head/head_1_1.png", view):Name()
            end},
            {"00:01:05 01:05", function()
                return Quillmere.TimeUtil.GetCDTime(65), Quillmere.TimeUtil.GetCDTime(65, 1)
            end},

            -- The table of red points
            {"true 102", function() return #map.Keys() == #map.Values(), map.Values()[2].RedPointId end},
            {"2 2 102", function()
                local pairs = map.Get(function(key, row) return row.RedPointId < 103 end)
                return #pairs, pairs[2][1], pairs[2][2].RedPointId
            end},
            {"true", function()
                local isLoaded = false
                map.LoadAsyn(function() isLoaded = true end)
                WaitUntil(function() return isLoaded end)
                return isLoaded
            end},

            -- Heroes, and what they wear
            {"h1 201001_1 201001 哪吒 7 1 1_1 60 1", function()
                local hero = heroes.ActivateHeroList[1]
                return hero.UUID, hero.TemplateId, hero.ModelID, hero.Name, hero.Level, hero.Star, hero.QualityId,
                       hero.Attack, hero:GetEquipNum()
            end},
            {"6 700001 3 true 1 201001_1", function()
                local places = heroes.GetEquipIconDataList("201001_1")
                return #places, places[1].id, places[1].attachLevel,
                       places[1].state == Quillmere.EquipItemState.On, places[2].equipIndex, places[2].roleId
            end},

            -- Requests to the web
            {"10 20480", function() return Quillmere.HttpUtil.connectionLimit, Quillmere.HttpUtil.buffSize end},
            {"a c d e true", function()
                local request, file = Quillmere.RequestHttpInfo("a", "b"), Quillmere.DownLoadInfo("d", "e")
                request.Content = "c"
                return request.Url, request.Content, file.StrFileName, file.FileDownloadUrl, file.FinishCb == nil
            end},
            {"8 8", function()
                local heard
                local report = Quillmere.ThreadCallBack(-1, function(value) heard = value end, 1)
                Quillmere.WwwDownLoadFile.Instance:AddThreadCallBack(report)
                report.Param, report.State = 8, 1
                WaitForSeconds(0.1)
                return heard, report.Param
            end},

            -- Whom one challenges, and whether he wears a fashion
            {"", function() Quillmere.ArenaMgr.instance:ReqMsgArenaFightPrepare("rival", false) end},

            -- Magic weapons
            {"false", function()
                weapons.ShowMagicWeaponView(nil, print, nil, nil, {}, nil)
                return views:IsOnShowing(Quillmere.ViewID.New_UI_MagicWeapon)
            end},
            {"true", function()
                local function any() return true end
                Quillmere.MagicWeaponForgeLogic.instance:Show(weapons.GetMagicSordDatas(any, any)[1])
                return views:IsOnShowing(Quillmere.ViewID.UI_MagicStrengthenView)
            end},
        }
        for _, case in ipairs(cases) do
            local results = {pcall(case[2])}
            for i = 1, table.maxn(results) do results[i] = tostring(results[i]) end
            local answer = table.concat(results, " ", 2)
            if answer ~= case[1] then
                print("wrong in line " .. debug.getinfo(case[2]).linedefined, answer, "in place of", case[1])
            end
        end
        print("all is called"))");
    // Several cases wait by themselves, so the end is recognised by the script's last line and not
    // by a fixed time. Only then does a count of 0 for "wrong in line" mean that the cases are
    // right.
    StepUntil([&] { return log.Count("all is called") == 1; }, 0.05f);
    EXPECT_EQ(log.Count("wrong in line"), 0) << log.All();
}

TEST_F(PackagedScripts, ShowRedPoints)
{
    // The listener sits on HOME_WINDOW_HERO, but the change is made to ROLE_WINDOW_UPGRADE_STAR,
    // so the mark has to travel from one node to the other. The first print turns an index into an
    // id and back, which must give the index again.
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
    // Two calls in all: one finds nothing to show, the other comes after the star upgrade of
    // 201001 was added. The test steps no frame in between, so both happen within the script's own
    // calls. A count of 1 also catches a listener that is called twice for one change.
    EXPECT_EQ(log.Count("heroes: false"), 1) << log.All();
    EXPECT_EQ(log.Count("heroes: true"), 1) << log.All();
}

TEST_F(PackagedScripts, KnowWhatIsOpenAndPutScreensTogether)
{
    // The second Add of a Widget to b replaces the first, which is why first is nil after the wait
    // while Get finds second. The layer 5 is set on root only and reaches b through
    // AddChildToTarget, so it has to be set before the children are added. ClearChild needs a
    // frame before the count of children is 0, and Child gives nil for a nil parent instead of an
    // error.
    Run(R"(
        local features = Quillmere.OpenLevelLimitHelper.instance
        local guild = features:CheckOpenNotOpenTipNoOut(27)
        print("guild", guild[1], guild[2], features:CheckOpenByInt(27, false), features:GetMinOpenLevelByInt(27))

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
    // Covers the script's wait of 0.1 s and the frame after ClearChild.
    StepFor(0.2f);
    // The feature opens at level 10, and the player here is below that. The first two values come
    // as a pair, whether it is open and the hint, and the 10 in the hint agrees with the number
    // asked for separately.
    EXPECT_EQ(log.Count("guild\tfalse\t帮派将在10级开放\tfalse\t10"), 1) << log.All();
    EXPECT_EQ(log.Count("widgets\ttrue\ttrue\ttrue\t5"), 1) << log.All();
    EXPECT_EQ(log.Count("left\t0\tnil"), 1) << log.All();
}

TEST_F(PackagedScripts, TalkWithTheServer)
{
    // A local of this test, so it is destroyed when the body ends, while the fixture and its
    // client still live.
    LocalServer server;
    RandomNameService::RandomNameResponse answer;
    answer.set_reqtype(1);
    answer.set_resulttype(1);
    answer.set_name("逍遥");
    // The answer is laid down before the client connects, so that it is there whenever the request
    // arrives.
    server.SetReply(MsgDef::MSG_RANDOM_NAME, answer);
    AppConst::SocketAddress = "127.0.0.1";
    // Port and codec constant are taken from the running server, not written down here: with
    // another constant the two sides could not read each other's messages. All of this must be set
    // before the script calls SendConnect.
    AppConst::SocketPort = server.ZonePort();
    NetworkSettings::Instance().scrambleConstant = static_cast<uint8_t>(server.ClientSettings().codecConstant);

    // The request waits for the connection: the callback sets a flag, and WaitUntil holds the
    // script until then.
    Run(R"(
        local isConnected
        Quillmere.NetworkManager.Instance:SendConnect(function() isConnected = true end)
        WaitUntil(function() return isConnected end)
        Server.Request("MSG_RANDOM_NAME", "RandomNameService.RandomNameRequest", {reqType = 1, accountId = "me"},
            "RandomNameService.RandomNameResponse", function(reply) print("a name:", reply.name) end))");
    // The answer comes over a real connection, so the limit of 20 s is measured by the real clock
    // and not by the time that frames simulate. Each turn runs a frame with no time passing and
    // then yields, to give the server's side a chance to work.
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
    while (log.Count("a name:\t逍遥") == 0 && std::chrono::steady_clock::now() < limit)
    {
        Step(0);
        std::this_thread::yield();
    }
    EXPECT_EQ(log.Count("a name:\t逍遥"), 1) << log.All();
    // The right name alone is not enough; the exchange must also have logged no error on its way.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 0u) << log.All();
    NetworkManager::Instance()->CloseConnnect(); // before the server goes
}

TEST_F(PackagedScripts, StartBattles)
{
    // Without privileges only the level could open the threefold speed, and the hint expected at
    // the end of this test names both conditions.
    SetPrivileges(0);
    // An item is written as "id,count", so "802001,5" must arrive as a count of 5. The team comes
    // as JSON between Lua's double square brackets; two closing brackets in a row inside it would
    // end the string early.
    Run(R"(
        local battles = Quillmere.BattleDataMgr.Instance
        battles:SetBattleItem({"801001,2", "802001,5"})
        battles:SetBattleRoleData({[[{"heroList":[{"roleBaseInfo":{"id":"h1","modeId":201001,"starLevel":1}}]}]]}))");
    const Battle& battle = Battle::Current();
    // Asserted and not merely expected, because the next line reads the second entry, which is
    // index 1 here.
    ASSERT_EQ(battle.info.m_ItemList.size(), 2u) << log.All();
    EXPECT_EQ(battle.info.m_ItemList[1].itemNum, 5);
    ASSERT_EQ(battle.teams.GetOurTeamAllRoleData().size(), 1u) << log.All();

    Run(R"(
        local speeds = Quillmere.BattleRateControlLogic
        speeds.Apply(2, "2")
        local fastest = speeds.IsOpenWithRateNoOut(3)
        print("speeds", speeds.GetCurrentRate(2), speeds.GetNextRateNoOut(2)[1], fastest[1], fastest[2])
        speeds.Clean())");
    // The speed is now 2. The next one is 1 and not 3, as 3 is still closed; the pair for 3 holds
    // false and the hint that says why.
    EXPECT_EQ(log.Count("speeds\t2\t1\tfalse\t主角达到15级或VIP2后可以使用3倍速"), 1) << log.All();
}

/// An enumeration of events is told to the scripts where its folder's classes are.
TEST_F(PackagedScripts, CanRaiseEveryEvent)
{
    // Skips leading namespaces and keeps the last name before the comma: ENUM_NAMES(a::b::Kind,
    // gives Kind.
    const std::regex enumeration(R"(ENUM_NAMES\((?:\w+::)*(\w+),)");
    // Keeps the name before the last one: Raise(a::Kind::Begun) gives Kind. The call and its event
    // must stand on one line to be found, and the event must be written with its enumeration.
    const std::regex event(R"((?:Raise|Register)\((?:\w+::)*(\w+)::\w+[,)])");
    std::set<std::string> enumerations;
    std::set<std::string> used;
    for (const auto& file : std::filesystem::recursive_directory_iterator(InSource("src")))
    {
        std::ifstream stream(file.path());
        std::smatch found;
        // The path is tested in the loop's condition, so no line is read from files in a folder
        // called editors.
        for (std::string line;
             file.path().string().find("/editors/") == std::string::npos && std::getline(stream, line);)
        {
            // The plain search comes first because it is much cheaper than the regular expression,
            // which then runs only on the few lines that could match.
            if (line.find("ENUM_NAMES(") != std::string::npos && std::regex_search(line, found, enumeration))
            {
                enumerations.insert(found.str(1));
            }
            else if (line.find("::") != std::string::npos && std::regex_search(line, found, event))
            {
                used.insert(found.str(1));
            }
        }
    }
    std::vector<std::string> events;
    // Needs both ranges sorted, which std::set provides. What remains are enumerations that have
    // names and are also raised or registered; a class that merely stands before :: in such a call
    // drops out, as does an enumeration not used for events.
    std::ranges::set_intersection(enumerations, used, std::back_inserter(events));
    // Without this, a wrong folder or an expression that no longer matches would leave the loop
    // nothing to check, and the test would pass.
    EXPECT_GT(events.size(), 0u);
    for (const std::string& name : events)
    {
        // Looked up by the bare name, without namespaces, just as the expressions above cut it
        // out.
        EXPECT_TRUE(ScriptTypes::Find(name)) << name;
    }
}
