/*
 * Drives the main city scene with synced player data, raised events, clicks and simulated time,
 * and checks who stands on the stage, what the buildings open, and how traders, camera and pet
 * behave. The fixture puts lambdas in place of the methods that open features. They append a word
 * to one shared record, which Opened() hands over and empties, so an expectation covers what
 * happened since the one before. A check that follows an event without a step in between sees what
 * the event did by itself. The last test is built on ServerTest instead and waits for answers.
 */
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/anim/FigurePose.h"
#include "engine/scene/Scene.h"
#include "growth/career/CareerLogic.h"
#include "hero/models/ModelCreater.h"
#include "hero/panel/RoleLogic.h"
#include "maincity/FeatureHooks.h"
#include "maincity/FollowTarget.h"
#include "maincity/MainCityCamera.h"
#include "maincity/MainCityHeroMove.h"
#include "maincity/MainCityNew.h"
#include "maincity/MainCityTransformCache.h"
#include "maincity/MainStoreBase.h"
#include "maincity/UIMainPlayerMgr.h"
#include "playerdata/NetMsg_RoleInfo.h"
#include "support/ForegroundRequests.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

#include <gmock/gmock.h>
#include <set>

using engine::SceneObject;
using engine::Vec3;
using Texts = std::vector<std::string>;

namespace
{

// Ends with a slash, so that a building's name can be appended as it is, for a click as well as
// for SceneObject::Find.
const std::string Scenery = "MainCitynew/ScenesBuilding/main city/scene/";

// Doubled braces are fmt's way to write a single one: nezha with 100 gives
// {"heroId":"nezha","fighting":100}.
std::string Fighting(const std::string& hero, int32_t fighting)
{
    return fmt::format(R"({{"heroId":"{}","fighting":{}}})", hero, fighting);
}

std::string StateOf(const SceneObject& model)
{
    return model.Get<engine::Animator>()->Current().name;
}

} // namespace

/// A player of level 9 with three heroes in the main city, and features that only say that they were asked for.
class CityTest : public PlayerTest
{
protected:
    CityTest()
    {
        // Pushes the store's name, so that a test can tell General from Blackmark; the next two
        // push a fixed word.
        replaced.Add("StoreViewLogic", "ShowView", [this](eStoreType store) { opened.push_back(EnumName(store)); });
        replaced.Add("PVEEntryLogic", "show", [this] { opened.push_back("trials"); });
        replaced.Add("MainCopyLogic", "ShowView", [this] { opened.push_back("lineup"); });
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me","nezha","yangjian","ziya"]})"},
              Base("me", 100001, 9),
              Base("nezha", 201001, 9),
              Base("yangjian", 202001, 9),
              Base("ziya", 203001, 9),
              {DataSyn::ROLE_ATTR_ITEM, Fighting("nezha", 100)},
              {DataSyn::ROLE_ATTR_ITEM, Fighting("yangjian", 300), 2}});
        engine::Scene::Load("MainCitynew");
        StepFor(0.1f);
        Views().ClearAllView(true); // the main screen lies over the city, and takes it along
        // The city went dark together with the main screen, so it has to be switched on again
        // before a test can click in it.
        MainCityTransformCache::maincityCache->SetActive(true);
        Step();
    }
    // features refers to the shared instance, so this assignment puts the hooks back as they were
    // before the test.
    ~CityTest() override { features = before; }

    void Click(const std::string& building) { UiDriver::Click(Scenery + building); }
    // Leaves an empty record behind: a second call in a row returns nothing.
    Texts Opened() { return std::exchange(opened, {}); }
    // Without this call a click opens the feature at once; with it the hero walks to the building
    // first. He is handed over before ResetByCamPos, which takes no hero itself.
    static SceneObject* MakeHero()
    {
        SceneObject* const hero = UIMainPlayerMgr::Instance().GetMainRoleModule();
        MainCityHeroMove::Instance().UpdatePlayerGo(hero);
        MainCityHeroMove::Instance().ResetByCamPos();
        return hero;
    }

    FeatureHooks& features = FeatureHooks::Instance();
    ReplacedMethods replaced;
    // A copy, not a reference. It must stay below features, because members are initialised in the
    // order of their declaration and this one is made from it.
    const FeatureHooks before = features;
    Texts opened;
};

TEST_F(CityTest, TheLineupStandsOnTheStageTheStrongestFirst)
{
    auto* const stage = SceneObject::Find("MainCitynew")->Get<MainCityNew>();
    // Two ways to have no lineup: no entry at all, and an entry for "copy" without heroes.
    for (const char* const lineup : {"", R"({"key":"copy","pos":[]})"})
    {
        Sync({{DataSyn::EmbattleInfo, std::string(R"({"type":5,"posInfo":[)") + lineup + "]}"}});
        stage->RefreshHeroes(false);
        EXPECT_TRUE(stage->ModelAt(0)) << "without a lineup the main role stands alone";
        EXPECT_FALSE(stage->ModelAt(1));
    }

    Sync({{DataSyn::EmbattleInfo,
           R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"nezha"},{"id":"me"},{"id":"yangjian"}]}]})"}});
    // Kept to show that a refresh with new heroes leaves the main role's model in place instead of
    // building another.
    const engine::Ref<SceneObject> main = stage->ModelAt(0);
    stage->RefreshHeroes(false);
    EXPECT_EQ(stage->ModelAt(0), main.Get()) << "he stays";
    Step();
    Picture("City");
    // Five spots give four entries. Three are taken, by the main role, yangjian with 300 and nezha
    // with 100. Of the two empty ones just one leads to the lineup, since ziya is the one hero
    // left to place.
    for (const char* spot : {"MainPlayerPos", "Hero1Pos", "Hero2Pos", "Hero3Pos", "Hero4Pos"})
    {
        UiDriver::Click(std::string("MainCitynew/Player/") + spot);
        // The result tells whether the click had opened the role window, and closing it clears the
        // way for the next spot.
        if (Views().CloseViewOnly(ViewID::Role))
        {
            opened.push_back(RoleLogic::GetCurRoleData()->TemplateId());
            Views().CloseViewOnly(ViewID::NewUIWaiting); // for a server that isn't there
        }
    }
    EXPECT_EQ(Opened(), (Texts{"100001_1", "202001_1", "201001_1", "lineup"})) << "he has no fourth hero";
}

TEST_F(CityTest, ThePlayerFindsEverybodyInTheirPoseAgain)
{
    UIEventMgr::Raise("TriggerStore", eStoreType::Blackmark);
    SceneObject* const city = SceneObject::Find("MainCitynew");
    auto* const stage = city->Get<MainCityNew>();
    stage->RefreshHeroes(false);
    // No step follows before the states are read, so the poses have to be back as soon as the city
    // is active again.
    city->SetActive(false); // as behind a window that fills the screen
    city->SetActive(true);
    EXPECT_EQ(StateOf(*stage->ModelAt(0)), "mainstand");
    EXPECT_EQ(StateOf(*SceneObject::Find(Scenery + "Shop_Building_Heishi(Clone)")), "touch") << "he waves";
    UIEventMgr::Raise("CloseStore", eStoreType::Blackmark);
}

TEST_F(CityTest, EverybodyOnTheStageShowsOffAtTimes)
{
    Sync({{DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"},
          {DataSyn::EmbattleInfo, R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"nezha"},{"id":"me"}]}]})"}});
    auto* const stage = SceneObject::Find("MainCitynew")->Get<MainCityNew>();
    stage->RefreshHeroes(true);
    std::set<std::string> seen;
    constexpr float LongestPause = 35;
    // One second more than the longest pause, in quarters of a second: 144 rounds. A quarter is
    // exact in binary, so the sum doesn't drift.
    for (float time = 0; time < LongestPause + 1; time += 0.25f)
    {
        Step(0.25f);
        // The models are looked up anew in each round: the main role, the magic weapon below him,
        // and the hero beside him.
        for (const SceneObject* model : {stage->ModelAt(0), stage->ModelAt(0)->FindChild("magic"), stage->ModelAt(1)})
        {
            seen.insert(model->Name() + " " + StateOf(*model));
        }
    }
    // A superset, because the poses between two shows are collected too.
    EXPECT_THAT(seen, testing::IsSupersetOf({"100001 win", "magic standby", "201001 standby"}));
}

TEST_F(CityTest, BuildingsOpenTheirFeature)
{
    // The altar sends a request instead of calling one of the replaced methods, so its word comes
    // from here.
    const ForegroundRequests requests([this] { opened.push_back("draw"); });
    Click("Shop_Building");
    Click("Altar_Building");
    Click("Activity_Building");
    EXPECT_EQ(Opened(), (Texts{"General", "draw", "trials"}));
    // Level 9 was enough for the trials a moment ago; at 7 the same click must leave the record
    // empty.
    Sync({Base("me", 100001, 7)}); // none of its battles is open
    Click("Activity_Building");
    EXPECT_EQ(Opened(), Texts{});
}

TEST_F(CityTest, ATapOnAClosedBuildingLeavesAloneWhereThePlayerIsGoing)
{
    const SceneObject* const hero = MakeHero();
    Click("Shop_Building");
    StepFor(0.3f);
    EXPECT_EQ(Opened(), Texts{}) << "he walks there first";
    // He has left his place but hasn't arrived, which makes the next tap one in the middle of a
    // walk.
    EXPECT_GT(hero->Position().x, 0.5f);
    Sync({Base("me", 100001, 7)}); // none of its battles is open
    Click("Activity_Building");
    // Long enough to arrive. Had the second tap changed his target or stopped him, General
    // wouldn't be in the record.
    StepFor(3);
    EXPECT_EQ(Opened(), Texts{"General"});
}

TEST_F(CityTest, TradersComeAndGo)
{
    UIEventMgr::Raise("TriggerStore", eStoreType::Blackmark);
    Step();
    Picture("Trader");
    Sync({Base("me", 100001, 30)});
    Click("Shop_Building_Heishi(Clone)");
    EXPECT_EQ(Opened(), Texts{"Blackmark"});

    SceneObject::Find(Scenery + "Shop_Building_Heishi(Clone)")->DestroyAtOnce(); // his street is gone
    // Has to put a new trader in place of the destroyed one, and the click below must reach the
    // new one.
    MainBlackmarkStore::Instance().Init();
    StepFor(0.3f); // what stands there now isn't what he tapped before
    Click("Shop_Building_Heishi(Clone)");
    EXPECT_EQ(Opened(), Texts{"Blackmark"});

    InterLayer::LoadSceneLogic::Show("MainCitynew", false);
    StepFor(1);
    EXPECT_TRUE(UiDriver::IsShown(Scenery + "Shop_Building_Heishi(Clone)")) << "he waits for the player's return";
    // This store wasn't opened here; closing it first must not keep the next line from sending the
    // Blackmark trader away.
    UIEventMgr::Raise("CloseStore", eStoreType::Secret);
    UIEventMgr::Raise("CloseStore", eStoreType::Blackmark);
    Step();
    EXPECT_FALSE(UiDriver::IsShown(Scenery + "Shop_Building_Heishi(Clone)"));
}

TEST_F(CityTest, ATraderWhoTurnsIsReadyBeforeHisTitleAndOneWhoWalksAfterIt)
{
    UIEventMgr::Raise("TriggerStore", eStoreType::Blackmark);
    Texts order;
    // The listeners capture order by reference. Declared after it, this is destroyed first.
    RemovalActions listeners;
    listeners += UIEventMgr::Register("StoreAniFinished", [&] { order.emplace_back("ready"); });
    listeners += MainStoreBase::StoreStream().Subscribe([&] { order.emplace_back("title"); });
    MainBlackmarkStore::Instance().Rotation(0, 90, 0);
    // The turn ends between 9.5 and 10.5 seconds: nothing has been heard yet here, and both
    // signals one second later.
    StepFor(9.5f);
    EXPECT_EQ(order, Texts{});
    StepFor(1);
    EXPECT_EQ(std::exchange(order, {}), (Texts{"ready", "title"}));
    MainBlackmarkStore::Instance().SetNpcWalk();
    StepFor(3.5f);
    // The same two signals as after the turn, in the opposite order.
    EXPECT_EQ(order, (Texts{"title", "ready"}));
}

TEST_F(CityTest, TheCameraGoesFromStopToStop)
{
    SceneObject* const lens = SceneObject::Create("Main Camera");
    MainCityCamera camera(lens);
    const float middle = lens->Position().x;
    // Returns the state one frame after the command and the state two seconds later, when the
    // camera has come to rest.
    const auto step = [&](CamMoveDirection direction)
    {
        camera.UpdateCamState(direction);
        Step();
        const CamState moving = MainCityCamera::CameraState();
        camera.UpdateCamState(direction); // does nothing while it moves
        StepFor(2);
        return std::pair(moving, MainCityCamera::CameraState());
    };
    EXPECT_EQ(step(CamMoveDirection::Right), std::pair(CamState::MiddleToRight, CamState::StopAtRight));
    const float right = lens->Position().x;
    // The right stop has the smaller x, so x grows towards the left. That is why a builder at x =
    // 20 draws the camera to the left stop below.
    EXPECT_LT(right, middle);
    EXPECT_EQ(step(CamMoveDirection::Right), std::pair(CamState::StopAtRight, CamState::StopAtRight));
    EXPECT_FLOAT_EQ(lens->Position().x, right) << "it only jerks";
    UIEventMgr::Raise(MainCityEvents::PlayerMoveToBuilder, Vec3(20, 0, 0));
    StepFor(2);
    EXPECT_EQ(MainCityCamera::CameraState(), CamState::StopAtLeft);
    // CameraState is static and would outlast this camera, so Clear has to bring it back to the
    // middle.
    camera.Clear();
    EXPECT_EQ(MainCityCamera::CameraState(), CamState::StopAtMiddle);
}

TEST_F(CityTest, APetFollowsAndNaps)
{
    SceneObject* const owner = SceneObject::Create("owner");
    SceneObject* const pet = ModelCreater::CreatModelFromPool(SceneObject::Create("pets"), 201001);
    // Five away along x and one aside. The first step already puts z on the owner's line, while x
    // is covered by running.
    pet->SetPosition({5, 0, 1});
    MainCityCamera(SceneObject::Find("MainCitynew/ScenesBuilding/CityCamera")).Clear(); // tells how far it sees
    pet->Add<FollowTarget>()->Init(owner, pet, nullptr);
    const auto state = [&] { return StateOf(*pet); };
    Step();
    EXPECT_EQ(state(), "run");
    EXPECT_FLOAT_EQ(pet->Position().z, 0);
    StepFor(1);
    EXPECT_EQ(state(), "mainstand");
    // It stops about 1 short of the owner, who stands at 0.
    EXPECT_NEAR(pet->Position().x, 1, 0.3f);
    StepFor(2);
    EXPECT_EQ(state(), "mainidle");
    pet->SetActive(false); // a window doesn't wake it
    pet->SetActive(true);
    EXPECT_EQ(state(), "mainidle");
    // The nap ends by itself within these 3.2 seconds, without the owner moving.
    StepFor(3.2f);
    EXPECT_EQ(state(), "mainstand");
    owner->SetPosition({100, 0, 0});
    Step();
    // One step takes it to 100 - 1 = 99, so the usual distance is kept after the jump as well. The
    // sight set by Clear above decides that this is too far to run.
    EXPECT_FLOAT_EQ(pet->Position().x, 99) << "out of sight he needn't run";
}

TEST_F(ServerTest, ANewCareerIsSeenInTheCityWithHisNewMagicWeapon)
{
    engine::Scene::Load("MainCitynew");
    StepFor(0.5f);
    // Goes through the stage each time, because the change of career may put another model there.
    const auto weapon = []
    {
        const SceneObject* const hero = MainCityTransformCache::maincityCache->Get<MainCityNew>()->ModelAt(0);
        return hero->FindChild("magic/body")->Get<engine::FigurePose>()->GetFigure();
    };
    // Used for comparison alone and not followed, so it doesn't matter whether the old figure
    // still exists by then.
    const auto* const before = weapon();
    CareerLogic::Show(UICareerType::Normal);
    StepFor(0.3f);
    NetMsg_RoleInfo::SendChangeRole(eCareerType::Magican, eSex::men);
    StepUntil([] { return Player().Career() == eCareerType::Magican; });
    // The career may change before the rest has arrived, so the weapon is compared after the
    // outstanding answers too.
    AwaitAnswers();
    EXPECT_NE(weapon(), before) << "he can't use the old one";
}
