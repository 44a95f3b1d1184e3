/*
 * Checks the main city on the screen: where the titles and the hero's marker stand, how his model
 * follows the player's data, when the camera may be swiped and when a return to the city is
 * announced. The fixture syncs the player's records first, shows the main view after that and lets
 * half a second pass, so each test starts with a view that already stands. Time moves on only when
 * a test steps it.
 */
#include "chat/MainChatLogic.h"
#include "core/NotificationCenter.h"
#include "engine/scene/Scene.h"
#include "maincity/ClickMonitor.h"
#include "maincity/FeatureHooks.h"
#include "maincity/MainCityCamera.h"
#include "maincity/MainView.h"
#include "maincity/MainViewDataMgr.h"
#include "maincity/UIMainPlayerMgr.h"
#include "support/PlayerTest.h"

using engine::SceneObject;
using UIMainView::MainView;
using UIMainView::MainViewDataMgr;

/// The street view of the city, with a player of level 30.
class StreetTest : public PlayerTest
{
protected:
    StreetTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})"},
              Base("me", 100001, 30)});
        view = MainView::Show();
        StepFor(0.5f);
    }
    ~StreetTest() override { features = before; }

    FeatureHooks& features = FeatureHooks::Instance();
    // A copy, not a reference. Members are initialised in the order of their declaration, so it is
    // taken through features before the constructor's body shows the view, and the destructor
    // writes it back into the shared instance.
    const FeatureHooks before = features;
    MainView* view = nullptr;
};

TEST_F(StreetTest, TitlesStandOverTheirBuildings)
{
    ASSERT_TRUE(view);
    Picture("Street");
    const auto title = [](const char* building)
    { return SceneObject::Find(std::string("UI_MainCity/PART_CityTitle/") + building)->LocalPosition(); };
    EXPECT_NEAR(title("Activity").x, 0, 5);
    EXPECT_NEAR(title("Shop").x, -262, 5);
    EXPECT_GT(title("Shop").y, 100) << "above its roof";
    EXPECT_NEAR(title("Gamble").x, 250, 5);
    // Works the place out anew at each call and turns it into the UI root's coordinates, so the
    // same lambda serves before and after the marker is gone and the camera has moved.
    const auto hero = [&]
    { return SceneObject::Find("UI Root")->ToLocal(view->GetAllBuilderScreenPos().at(eCityType::MainHero)); };
    EXPECT_NEAR(hero().x, 0, 5);
    EXPECT_NEAR(hero().y, -48, 20) << "over his head";
    // Without this child the place falls back to a lower one: y goes from about -48 to about -170.
    UIMainPlayerMgr::Instance().GetMainRoleModule()->FindChild("upper")->DestroyAtOnce();
    EXPECT_NEAR(hero().y, -170, 20) << "he has no marker of his own";
    // One step to the left and two to the right leave the camera one step right of where it began,
    // which is StopAtRight.
    for (const char* arrow : {"ArrowLeft", "ArrowRight", "ArrowRight"})
    {
        UiDriver::Click(std::string("UI_MainCity/PART_SceneSwitch/") + arrow + "/offset/Button");
        StepFor(2);
        Picture("Street" + EnumName(MainCityCamera::CameraState()));
    }
    EXPECT_EQ(MainCityCamera::CameraState(), CamState::StopAtRight);
    EXPECT_GT(title("Arena").x, -569);
    EXPECT_LT(title("Arena").x, 0);
    EXPECT_NEAR(hero().x, 0, 5) << "he has come along";
}

TEST_F(StreetTest, GoesWithThePlayersLooks)
{
    UIMainView::MainViewLogic::ShowMainView(true);
    // A Ref turns false once its object is destroyed, which shows that the model was replaced and
    // not just changed.
    const engine::Ref<SceneObject> before = UIMainPlayerMgr::Instance().GetMainRoleModule();
    Sync({Base("me", 101001, 30)});
    Step();
    EXPECT_FALSE(before) << "he has another career";
    EXPECT_TRUE(UIMainPlayerMgr::Instance().GetMainRoleModule());
}

TEST_F(StreetTest, TheCameraStaysWhereItIsWhileThePlayerWrites)
{
    const auto canSwipe = [] { return SceneObject::Find("Main Camera")->Parent()->Get<ClickMonitor>()->IsEnabled(); };
    // The view is closed and shown again because the monitor has to come out right for a view that
    // opens while the chat is already open.
    const auto comeBack = [this]
    {
        Views().CloseViewOnly(MainView::Id);
        MainView::Show();
        StepFor(0.5f);
    };
    EXPECT_TRUE(canSwipe());
    MainChatLogic::WhenOpened();
    comeBack();
    EXPECT_FALSE(canSwipe());
    MainChatLogic::WhenHidden();
    comeBack();
    EXPECT_TRUE(canSwipe());
}

TEST_F(StreetTest, TellsWhoComesBackToTheCity)
{
    int32_t count = 0;
    const RemovalAction observer = NotificationCenter::AddObserver(eNotification::BackToMainCity, [&] { ++count; });
    MainViewDataMgr& data = MainViewDataMgr::Instance();
    EXPECT_FALSE(data.isMainScene()) << "this is another scene";
    data.SetMainScene();
    // Each call is announced by itself, some time between 0.4 and 0.7 seconds later, so two calls
    // make the count 2.
    data.SetMainScene();
    StepFor(0.4f);
    EXPECT_EQ(count, 0);
    StepFor(0.3f);
    EXPECT_EQ(count, 2);
    data.SetMainScene();
    // Comes before the delay has run out, so the third announcement is dropped; the full second
    // that follows is longer than the delay.
    MainViewDataMgr::Clear();
    StepFor(1);
    EXPECT_EQ(count, 2) << "called off";
    // The observer holds a reference to the local count, so it must be removed before the test
    // returns.
    observer();
}
