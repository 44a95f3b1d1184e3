/*
 * Tests the lineup window from the taps on heads and models to the request that stores the result.
 * A stored lineup reaches the client as EmbattleInfo, which MainLineup writes as JSON; the window
 * starts from it, so the tests sync it before ShowView and then look at where the models stand.
 * LineupTest works with data given straight to the client, while StoredLineupTest has a server
 * whose replies can be set or held back.
 */
#include "core/UIEventMgr.h"
#include "engine/scene/Camera.h"
#include "lineup/CommonEmbattleLogic.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "maincity/FeatureHooks.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "ui/UIMsgBox.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using Texts = std::vector<std::string>;

namespace
{

/// The main lineup as the server tells it: "u1 0, h1 1".
std::string MainLineup(const std::vector<std::pair<std::string, int32_t>>& places)
{
    std::string list;
    for (const auto& [role, position] : places)
    {
        // Doubled braces come out of fmt as single ones: u1 at 0 becomes {"id":"u1","pos":0}, with
        // a comma before each entry but the first. No places give an empty list.
        list += fmt::format(R"({}{{"id":"{}","pos":{}}})", list.empty() ? "" : ",", role, position);
    }
    return fmt::format(R"({{"type":5,"posInfo":[{{"key":"copy","pos":[{}]}}]}})", list);
}

void TapHead(int32_t model)
{
    UiDriver::Click("YingXiong/Scroll View/Table/Hero_" + std::to_string(model));
}

SceneObject* ModelOnStage(int32_t model)
{
    return SceneObject::Find("ModelPlane/" + std::to_string(model));
}

/// Where a model stands; empty for one that can't be seen.
std::string PlaceOnStage(int32_t model)
{
    const SceneObject* object = ModelOnStage(model);
    const engine::Vec3 place = object ? object->LocalPosition() : engine::Vec3();
    // In the expected places x goes with the hero's row and z with his position: at position 1
    // nezha of the front row stands at "3.8 0 7" and yangjian of the middle row at "0 0 7".
    // Positions 0 to 4 have the z values 4, 7, 1, 10 and -2.
    return object ? fmt::format("{:g} {:g} {:g}", place.x, place.y, place.z) : std::string();
}

std::string Toast()
{
    // Empty when no message is showing, so a test can also check that none came.
    return UIManager::Instance().IsOnShowing(ViewID::MsgTips) ? UiDriver::Text("UI_MsgTips/LblContent") : std::string();
}

} // namespace

/// A player with one hero for each row and two more, who can all be told apart by their fighting power.
class LineupTest : public PlayerTest
{
protected:
    LineupTest()
    {
        Sync({{DataSyn::USER_HEROS, R"({"userId":"u1","heroIds":["u1"]})"},
              Base("u1", 100001, 20),
              Base("nezha", 201001, 20),
              Power("nezha", 100),
              Base("yangjian", 202001, 20),
              Power("yangjian", 500),
              Base("ziya", 203001, 20),
              Power("ziya", 400),
              Base("longji", 204001, 20),
              Power("longji", 300),
              Base("leizhenzi", 205001, 20),
              Power("leizhenzi", 200)});
    }

    void Open(const std::vector<std::pair<std::string, int32_t>>& places = {{"u1", 0}})
    {
        Sync({{DataSyn::EmbattleInfo, MainLineup(places)}});
        MainViewEmbattleLogic::ShowView();
        StepFor(0.5f);
    }
};

TEST_F(LineupTest, TapsTakeHeroesIntoTheLineupAndOutOfIt)
{
    Open({{"u1", 0}, {"nezha", 1}, {"yangjian", 2}, {"ziya", 3}});
    // The heroes' 100 + 500 + 400; the main role was given no power.
    EXPECT_EQ(UiDriver::Text("YingXiong/Power/Label"), "1000");
    TapHead(202001);
    EXPECT_EQ(PlaceOnStage(202001), "");
    // Yangjian left position 2, now the lowest free one, so longji gets it. Leizhenzi then gets 4,
    // as 3 is ziya's.
    TapHead(204001);
    EXPECT_EQ(PlaceOnStage(204001), "-3.6 0 1") << "he takes the place that became free";
    TapHead(205001);
    EXPECT_EQ(PlaceOnStage(205001), "0 0 -2");
    // The same sum from other heroes: 100 + 400 + 300 + 200.
    EXPECT_EQ(UiDriver::Text("YingXiong/Power/Label"), "1000");
    StepFor(1);
    Picture("LineupFull");

    // Four heroes and the main role fill the five places. Both refusals leave the lineup as it is.
    TapHead(202001);
    EXPECT_EQ(Toast(), "上阵人数已满");
    TapHead(100001);
    EXPECT_EQ(Toast(), "主角必须出战");
    EXPECT_EQ(PlaceOnStage(100001), "3.8 0 4");
}

TEST_F(LineupTest, AHeadHearsEachTap)
{
    Open();
    TapHead(202001);
    EXPECT_NE(PlaceOnStage(202001), "");
    // The head must go on listening after its first tap has changed the lineup, and the second tap
    // takes the hero out again.
    UiDriver::ClickAgain();
    EXPECT_EQ(PlaceOnStage(202001), "");
}

TEST_F(LineupTest, ALineupTakesNothingOverFromAHiddenOne)
{
    Open();
    // This text belongs to the view that is hidden next and shown again, so opening the lineup has
    // to clear it.
    UIManager::Instance().GetView<EmbattleView>()->SetEmbattleTipInfo("00:01:50");
    UIManager::Instance().CloseViewOnly(EmbattleView::Id); // another screen lies over it
    Open();
    EXPECT_FALSE(UiDriver::IsShown("UI_Embattle/EmbattleTipInfo"));
    TapHead(201001);
    EXPECT_NE(PlaceOnStage(201001), "");
}

TEST_F(LineupTest, ATapOnAModelSendsItAway)
{
    Open({{"u1", 0}, {"nezha", 1}, {"ziya", 4}});
    const auto tap = [](int32_t model)
    {
        auto* camera = SceneObject::Find("ModelCamera")->Get<engine::Camera>();
        // Aims 0.8 above the model's position, so that the tap meets the body and not the ground
        // at its feet.
        const engine::Vec3 chest = ModelOnStage(model)->Position() + engine::Vec3(0, 0.8f, 0);
        UiDriver::ClickAt(engine::Vec2(camera->WorldToScreen(chest)));
    };
    FeatureHooks& features = FeatureHooks::Instance();
    // The hooks are one shared object. Unless this copy is put back, the taps further down are
    // ignored as well.
    const FeatureHooks before = features;
    features.isScreenTaken = [] { return true; };
    tap(201001);
    EXPECT_NE(PlaceOnStage(201001), "") << "a guide has the screen";
    features = before;

    tap(201001);
    EXPECT_EQ(PlaceOnStage(201001), "");
    EXPECT_NE(PlaceOnStage(203001), "");
    UiDriver::Click("UI_Embattle/Table_AnNiu/HouPai"); // in front of the stage
    EXPECT_NE(PlaceOnStage(203001), "");
}

TEST_F(LineupTest, TheListShowsOneRowOrAll)
{
    Open();
    const auto listed = []
    {
        Texts heads;
        for (const SceneObject* head : SceneObject::Find("YingXiong/Scroll View/Table")->Children())
        {
            if (head->IsActive())
            {
                heads.push_back(head->Name().substr(5, 3));
            }
        }
        return heads;
    };
    const SceneObject* first = SceneObject::Find("Table/Hero_202001");
    // The main role comes first though he has no power here; the heroes follow by theirs, from 500
    // down to 100.
    EXPECT_THAT(listed(), ElementsAre("100", "202", "203", "204", "205", "201")) << "the strongest first";
    UiDriver::Click("Table_AnNiu/QianPai");
    EXPECT_THAT(listed(), ElementsAre("100", "201"));
    UiDriver::Click("Table_AnNiu/ZhongPai");
    EXPECT_THAT(listed(), ElementsAre("202", "205"));
    UiDriver::Click("Table_AnNiu/HouPai");
    EXPECT_THAT(listed(), ElementsAre("203", "204"));
    UiDriver::Click("Table_AnNiu/QuanBu");
    EXPECT_EQ(listed().size(), 6u);
    // The rows are filtered by hiding and showing heads: the object is still the one found before.
    EXPECT_EQ(SceneObject::Find("Table/Hero_202001"), first);
}

TEST_F(LineupTest, AutomaticallyTheStrongestStandThere)
{
    Open({{"u1", 0}, {"nezha", 1}});
    UiDriver::Click("SingleTeamOperate/AutoEmbattle");
    // Nezha has the least power, 100, and loses his place. The others fill positions 1 to 4 from
    // the strongest down.
    EXPECT_EQ(PlaceOnStage(201001), "");
    EXPECT_EQ(PlaceOnStage(202001), "0 0 7");
    EXPECT_EQ(PlaceOnStage(203001), "-3.6 0 1");
    EXPECT_EQ(PlaceOnStage(204001), "-3.6 0 10");
    EXPECT_EQ(PlaceOnStage(205001), "0 0 -2");
}

TEST_F(LineupTest, AnotherMagicWeaponIsSeenAtOnce)
{
    Open();
    // The Ref turns false once its object is destroyed, which tells whether the model was made
    // anew.
    const engine::Ref<SceneObject> model = ModelOnStage(100001);
    Sync({{DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"}});
    UIEventMgr::Raise("NORMAL_CHANGE_MAGIC");
    UIMsgBox::Show("a window lies over it");
    Step();
    // While the box lies over the window the old model stays; the new one comes with the step
    // after the box has closed.
    EXPECT_TRUE(model);
    Views().CloseView<UIMsgBox>();
    Step();
    EXPECT_FALSE(model);
    EXPECT_TRUE(ModelOnStage(100001)->FindChild("magic"));
}

TEST_F(LineupTest, TheWindowLeavesNothingBehind)
{
    Open({{"u1", 0}, {"nezha", 1}});
    const engine::Ref<SceneObject> model = ModelOnStage(201001);
    UiDriver::Click("UI_Embattle/FanHui");
    StepFor(0.5f);
    EXPECT_FALSE(UiDriver::IsShown("UI_Embattle"));
    ASSERT_TRUE(model) << "it is in the pool again";
    EXPECT_FALSE(model->IsActive());
    // The model must go back without its Aperture, or the next one to take it from the pool would
    // get that too.
    EXPECT_EQ(model->FindChild("Aperture"), nullptr);
}

/// They know the main lineup as "MainCopyLogic", and what it shares with others as the class that has it.
TEST_F(LineupTest, ScriptsTakeOverWhatTheyWant)
{
    using Roles = std::vector<std::shared_ptr<tagRoleData>>;
    Open({{"u1", 0}, {"nezha", 1}});
    ReplacedMethods replaced;
    std::string touched;
    replaced.Add("EmbattleBaseLogic", "TouchHeroCallback",
                 [&](const std::shared_ptr<tagRoleData>& role) { touched = role->UUID(); });
    TapHead(201001);
    EXPECT_EQ(touched, "nezha");
    // The replacement does no more than note the role, so nezha stays on the stage.
    EXPECT_NE(PlaceOnStage(201001), "");

    std::string stored;
    replaced.Add("EmbattleFormationLogic", "Save",
                 [&](const Roles& roles, int32_t type, const std::string& key, const std::function<void()>& success)
                 {
                     stored = fmt::format("{} {} {}", roles.size(), type, key);
                     // The replacement has to call success itself, because the window waits for
                     // that before it closes.
                     success();
                 });
    UiDriver::Click("SingleTeamOperate/FuncKey");
    EXPECT_EQ(stored, "2 5 copy");
    EXPECT_FALSE(Views().IsOnShowing(EmbattleView::Id));

    int32_t setUp = 0;
    replaced.Add("MainCopyLogic", "InitData", [&] { ++setUp; });
    MainViewEmbattleLogic::ShowView();
    EXPECT_EQ(setUp, 1);
    // With InitData replaced nothing fills the list, so even nezha's head is missing.
    EXPECT_FALSE(UiDriver::IsShown("YingXiong/Scroll View/Table/Hero_201001"));
}

// --- stored lineups

TEST_F(LineupTest, RolesWhoAreGoneLeaveAStoredLineup)
{
    const auto revert = []
    {
        Texts lineup;
        // Revert also sets the position on the role objects themselves, which is why the hero
        // taken from GameData further down has one.
        for (const auto& role : EmbattleFormationLogic::Revert(BattleCommon::Normal, "copy", "u1"))
        {
            lineup.push_back(role->UUID() + " " + std::to_string(role->Position()));
        }
        return lineup;
    };
    EXPECT_THAT(revert(), ElementsAre("u1 0")) << "none is stored";
    Sync({{DataSyn::EmbattleInfo, MainLineup({{"u1", 0}, {"gone", 1}, {"ziya", 3}})}});
    // The missing role is skipped without closing the gap: ziya keeps 3.
    EXPECT_THAT(revert(), ElementsAre("u1 0", "ziya 3"));
    Sync({Base("ziya", 203001, 21)});
    EXPECT_EQ(GameData::Instance().GetHeroByUUId("ziya")->Position(), 3) << "he has only reached another level";
    Sync({{DataSyn::EmbattleInfo, MainLineup({{"gone", 1}})}});
    // Nobody is left of this lineup, so the result is the same as with none stored.
    EXPECT_THAT(revert(), ElementsAre("u1 0"));
}

TEST_F(LineupTest, ALineupHasChangedWhenSomebodyStandsElsewhere)
{
    Sync({{DataSyn::EmbattleInfo, MainLineup({{"u1", 0}, {"nezha", 1}, {"ziya", 2}})}});
    auto roles = EmbattleFormationLogic::Revert(BattleCommon::Normal, "copy", "u1");
    // True means that the roles differ from the stored lineup and have to be saved.
    const auto hasChanged = [&] { return EmbattleFormationLogic::PassSaveCheck(roles, BattleCommon::Normal, "copy"); };
    EXPECT_FALSE(hasChanged());
    std::swap(roles[1], roles[2]);
    EXPECT_FALSE(hasChanged()) << "only the order is another";
    // After the swap roles[1] is ziya and roles[2] is nezha, so here the two trade positions 1 and
    // 2.
    roles[1]->SetPosition(1);
    roles[2]->SetPosition(2);
    EXPECT_TRUE(hasChanged());
    roles.pop_back();
    EXPECT_TRUE(hasChanged());
    EXPECT_EQ(EmbattleFormationLogic::GetNextPositionIndex(std::vector{0, 1, 2, 4}), 3);
    // With 0 to 4 taken the result is 1 and no number beyond the last, so a 1 alone doesn't prove
    // that a place is free.
    EXPECT_EQ(EmbattleFormationLogic::GetNextPositionIndex(std::vector{4, 3, 2, 1, 0}), 1);
}

// --- at the server

class StoredLineupTest : public ServerTest
{
protected:
    StoredLineupTest()
    {
        Sync({{DataSyn::USER_HEROS, R"({"userId":"u1","heroIds":["u1"]})"},
              Base("u1", 100001, 20),
              Base("h1", 201001, 20, 2),
              Power("h1", 90000), // the list begins with him
              {DataSyn::EmbattleInfo, MainLineup({{"u1", 0}})}});
    }

    bool IsOpen() const { return Views().IsOnShowing(EmbattleView::Id); }
    void PressOk()
    {
        MainViewEmbattleLogic::ShowView();
        StepFor(0.5f);
        UiDriver::Click("SingleTeamOperate/FuncKey");
    }
};

TEST_F(StoredLineupTest, OkStoresWhatHasChanged)
{
    MainViewEmbattleLogic::ShowView();
    StepFor(0.5f);
    TapHead(201001);
    EXPECT_EQ(PlaceOnStage(100001), "3.8 0 4");
    EXPECT_EQ(PlaceOnStage(201001), "3.8 0 7");

    BattleCommon::BattleCommonRspMsg done;
    done.set_reqtype(BattleCommon::Updata);
    done.set_issuccess(true);
    server.SetReply(MsgDef::MSG_BATTLE_COMMON, done);
    UiDriver::Click("SingleTeamOperate/FuncKey");
    StepUntil([&] { return !IsOpen(); });
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_COMMON),
              "08 01 10 05 1a 04 63 6f 70 79 22 06 0a 02 75 31 10 00 22 06 0a 02 68 31 10 01");
    EXPECT_EQ(Toast(), "");

    // A request would wait for its reply, and the window with it.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_BATTLE_COMMON});
    // The client now knows the lineup that stands on the stage as the stored one, so OK finds no
    // difference and closes the window without a request.
    Sync({{DataSyn::EmbattleInfo, MainLineup({{"u1", 0}, {"h1", 1}})}});
    PressOk();
    EXPECT_FALSE(IsOpen());
    EXPECT_EQ(Toast(), "");
}

TEST_F(StoredLineupTest, TheWindowClosesWhenTheServerRefuses)
{
    // The stored lineup is empty, but the window still begins with u1. That is a difference, so OK
    // sends a request, which this server refuses.
    Sync({{DataSyn::EmbattleInfo, MainLineup({})}});
    PressOk(); // the server knows no u1
    StepUntil([&] { return !IsOpen(); });
    EXPECT_EQ(Toast(), "请求数据错误!");
}

TEST_F(StoredLineupTest, TheCommonLineupLeadsIntoBattle)
{
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(110101);
    parameters.set_postypekey("group_competition");
    // Has to come before ShowView, since it sets which lineup the window works on and which battle
    // the button asks for.
    CommonEmbattleLogic::SetPosTypeAndPosKey(BattleCommon::GroupCompetition, "group_competition", 110101,
                                             GameSceneType::MainCity, parameters);
    CommonEmbattleLogic::ShowView();
    StepFor(0.5f);
    BattleServer::BattleServerResponse refusal;
    refusal.set_resulttype(BattleServer::Fail);
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, refusal);
    UiDriver::Click("SingleTeamOperate/FuncKey");
    // Once the battle has been asked for, the request that stores the lineup must have gone out
    // too. The refusal then leaves the window open.
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    EXPECT_THAT(Sent(MsgDef::MSG_BATTLE_COMMON), testing::StartsWith("08 01 10 10 1a 11 67"));
    EXPECT_TRUE(IsOpen());
}

TEST_F(LineupTest, WeaponsAreChangedOnceThePlayerHasSome)
{
    int32_t opened = 0;
    ReplacedMethods replaced;
    replaced.Add("MagicBattleReplaceLogic", "Show", [&opened] { ++opened; });
    for (const int32_t level : {1, 20})
    {
        Sync({Base("u1", 100001, level)});
        Open();
        UiDriver::Click("Adapter1/FaBao/GengHuan");
        // opened is 0 after the first pass and 1 after the second, just like the comparison, so
        // one check serves both levels.
        EXPECT_EQ(opened, level == 20);
        EXPECT_EQ(Toast().empty(), level == 20);
        Views().CloseView<EmbattleView>();
        // Gives the message from level 1 time to go away, or the next pass would still find it.
        StepFor(4);
    }
}
