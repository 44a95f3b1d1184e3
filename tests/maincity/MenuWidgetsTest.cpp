/*
 * Drives the menus, arrows and icons of the main city through clicks, and checks what they show
 * and where they lead. Each case puts a layout under Host, hands it to the widget, and then reads
 * visibility by paths relative to that layout, while clicks use full paths from Host. Features
 * that are replaced leave a word in a shared record, which Asked returns; others are checked by
 * the view they open. Red points are switched through the one RedPointManager, to which the
 * widgets react without being called.
 */
#include "WidgetTest.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "maincity/UIMainActionIcon.h"
#include "maincity/UIMainActivityIcon.h"
#include "maincity/UIMainSceneSwitch.h"
#include "maincity/UIMainSlideMenu.h"
#include "net/EntranceRecordMgr.h"
#include "playerdata/ChargeEntrance.h"
#include "support/ReplacedMethods.h"

using engine::SceneObject;

class MenuWidgets : public WidgetTest
{
protected:
    static void Light(RedPointType type, const std::vector<std::string>& ids = {})
    {
        // Without ids the list is empty, which is not the same as naming an activity: the login
        // reward icon below lights up only when "12" is given.
        RedPointManager::Instance().ExecuteEventWithType(type, ids, RedPointDataSyncType::ADD);
    }
    static void PutOut(RedPointType type, const std::vector<std::string>& ids = {})
    {
        RedPointManager::Instance().ExecuteEventWithType(type, ids, RedPointDataSyncType::DEL);
    }
};

TEST_F(MenuWidgets, SlideMenuOpensAndCloses)
{
    SceneObject& menu = Host("city:SlideMenu");
    UIMainSlideMenu::Instance().UpdateWithObj(menu);
    UIMainSlideMenu::ShowWithState(true, &menu);
    EXPECT_FALSE(IsShown(menu, "RightMainMenu/role"));

    UiDriver::Click("Host/Part/PullDown/pulldown");
    // The second click comes while the menu is still sliding and has to be ignored. If it counted,
    // the menu would turn back and the role button would be hidden after the half second.
    UiDriver::ClickAgain(); // it is on its way
    StepFor(0.5f);
    EXPECT_TRUE(IsShown(menu, "RightMainMenu/role"));
    Picture("SlideMenu");

    UiDriver::Click("Host/Part/PullDown/pulldown");
    StepFor(0.5f);
    EXPECT_FALSE(IsShown(menu, "RightMainMenu/role"));
}

TEST_F(MenuWidgets, SlideMenuLeadsToOpenFeatures)
{
    ReplacedMethods replaced;
    replaced.Add("TaskView", "Show", std::function<void()>(Says("tasks")));
    replaced.Add("UIFriendLogic", "Show", std::function<void()>(Says("friends")));
    SceneObject& menu = Host("city:SlideMenu");
    UIMainSlideMenu::Instance().UpdateWithObj(menu);
    Sync({base, user, game});
    const EntranceRecordMgr& entrance = EntranceRecordMgr::Instance();

    // An empty feature stands for an entry that leads nowhere for this player: "daily" is clicked
    // like the others but must leave no word.
    const std::tuple<const char*, const char*, int32_t> entries[] = {
        {"task", "tasks", 90}, {"friend", "friends", 90}, {"daily", "", 90}};
    for (const auto& [entry, feature, view] : entries)
    {
        // Following an entry closes the menu, so it has to be opened again, and given time to
        // slide out, before the next click.
        UIMainSlideMenu::Instance().OpenSliderMenu();
        StepFor(0.5f);
        UiDriver::Click(std::string("Host/Part/RightMainMenu/") + entry);
        EXPECT_EQ(Asked(), feature);
        // The first character is zero only for an empty feature. So the menu must stay open after
        // "daily" and be closed after "task" and "friend".
        EXPECT_EQ(IsShown(menu, "RightMainMenu"), *feature == 0) << entry;
        EXPECT_EQ(entrance.GetEntranceId(),
                  EntranceHelper::GetEntranceCfgByViewID(static_cast<ViewID>(view))->entranceId)
            << entry;
    }

    for (const auto& [entry, view] : {std::pair("backPack", ViewID::UIItemBag), {"role", ViewID::RoleList}})
    {
        UIMainSlideMenu::Instance().OpenSliderMenu();
        StepFor(0.5f);
        UiDriver::Click(std::string("Host/Part/RightMainMenu/") + entry);
        EXPECT_TRUE(Views().IsOnShowing(view));
        // Closes the view again, so that the next entry starts from the menu without the previous
        // view on show.
        Views().CloseViewOnly(view);
    }
}

TEST_F(MenuWidgets, ClosedMenuPassesItsMarksOn)
{
    SceneObject& menu = Host("city:SlideMenu");
    UIMainSlideMenu::Instance().UpdateWithObj(menu);
    UIMainSlideMenu::ShowWithState(true, &menu);
    // While the menu is closed its entries can't be seen, so the button that opens it carries the
    // mark for them. Opening hands the mark to the task entry alone, and shrinking gives it back.
    Light(RedPointType::HOME_WINDOW_TASK);
    EXPECT_TRUE(IsShown(menu, "PullDown/pulldown/HotPoint"));

    UIMainSlideMenu::Instance().OpenSliderMenu();
    // There is no step between the call and the check: the marks change with the call itself, not
    // when the slide has ended.
    EXPECT_FALSE(IsShown(menu, "PullDown/pulldown/HotPoint"));
    EXPECT_TRUE(IsShown(menu, "RightMainMenu/task/HotPoint"));
    EXPECT_FALSE(IsShown(menu, "RightMainMenu/role/HotPoint"));

    UIMainSlideMenu::Instance().shrinkMenu();
    EXPECT_TRUE(IsShown(menu, "PullDown/pulldown/HotPoint"));
    PutOut(RedPointType::HOME_WINDOW_TASK);
    EXPECT_FALSE(IsShown(menu, "PullDown/pulldown/HotPoint"));
}

TEST_F(MenuWidgets, ArrowsShowWhereTheyLead)
{
    SceneObject& object = Host("city:SceneSwitch");
    UIMainSceneSwitch arrows(object);
    arrows.SetLeftCallback(Says("left"));
    arrows.SetRightCallback(Says("right"));
    Light(RedPointType::HOME_TOP_WINDOW_GROUP);

    struct Stop
    {
        CamState state;
        const char* shown;
        bool isLeftMarked;
        bool isRightMarked;
    };
    // The order matters, as each state is reached from the one before. On the way, arrows keep the
    // look of the place being left: MiddleToLeft still shows both, and LeftToMiddle still shows
    // only the right one. They change on arrival.
    const Stop stops[] = {
        {CamState::StopAtMiddle, "left:btn_BangPai right:btn_JingJi", true, false},
        {CamState::MiddleToLeft, "left:btn_BangPai right:btn_JingJi", true, false},
        {CamState::StopAtLeft, "right:btn_ZhuCheng", false, false},
        {CamState::LeftToMiddle, "right:btn_ZhuCheng", false, false},
        {CamState::StopAtMiddle, "left:btn_BangPai right:btn_JingJi", true, false},
        {CamState::StopAtRight, "left:btn_ZhuCheng", false, false},
    };
    for (const Stop& stop : stops)
    {
        arrows.SceenSwitch(stop.state);
        // Collects the visible arrows with their icons into one text, left before right. In the
        // middle this gives "left:btn_BangPai right:btn_JingJi"; a hidden arrow adds nothing, so a
        // single string checks both presence and icon.
        std::string shown;
        for (const auto& [name, path] :
             {std::pair("left", "ArrowLeft/offset/Button"), {"right", "ArrowRight/offset/Button"}})
        {
            if (IsShown(object, path))
            {
                shown += (shown.empty() ? "" : " ") + std::string(name) + ":" +
                         object.FindChild(path)->Get<engine::Sprite>("Icon")->SpriteName();
            }
        }
        EXPECT_EQ(shown, stop.shown) << EnumName(stop.state);
        EXPECT_EQ(IsShown(object, "ArrowLeft/offset/Button/HotPoint"), stop.isLeftMarked) << EnumName(stop.state);
        EXPECT_EQ(IsShown(object, "ArrowRight/offset/Button/HotPoint"), stop.isRightMarked) << EnumName(stop.state);
    }
    // The last stop was on the right, where only the left arrow shows. Both must be visible for
    // the picture and the two clicks.
    arrows.SceenSwitch(CamState::StopAtMiddle);
    Picture("SceneSwitch");
    UiDriver::Click("Host/Part/ArrowLeft/offset/Button");
    UiDriver::Click("Host/Part/ArrowRight/offset/Button");
    EXPECT_EQ(Asked(), "left right");
    PutOut(RedPointType::HOME_TOP_WINDOW_GROUP);
}

TEST_F(MenuWidgets, ActivityIconsComeWithTheirActivities)
{
    SceneObject& object = Host("city:ActivityIcons");
    object.SetLocalPosition({-250, 200, 0});
    UIMainActivityIcon icons(object);
    // Asks again which activities are open, passes the answers to the icons, and returns the names
    // of the active ones in grid order. Each name is followed by a space, hence the space at the
    // end of the expected texts. It has to be called after each Sync, because the conditions are
    // evaluated here.
    const auto refresh = [&]
    {
        icons.SetActiveType(eActivityIcon::loginReward, UIMainActivityIcon::ActiveLoginRewardIcon());
        icons.SetActiveType(eActivityIcon::recharge, UIMainActivityIcon::ActiveRechargeIcon());
        icons.SetActiveType(eActivityIcon::sign, UIMainActivityIcon::ActiveSignIcon());
        icons.SetActiveType(eActivityIcon::limitHero, UIMainActivityIcon::ActiveLimitHeroIcon());
        icons.SetActiveType(eActivityIcon::store, true);
        Step();
        std::string shown;
        for (const SceneObject* icon : object.FindChild("offset/GridContent")->Children())
        {
            shown += icon->IsActive() ? icon->Name() + " " : "";
        }
        return shown;
    };
    Sync({Base("me", 100001, 1), user});
    EXPECT_EQ(refresh().find("SignButton"), std::string::npos) << "too early for the player";
    Sync({Base("me", 100001, 60), user});
    EXPECT_EQ(refresh(),
              "LoginRewardButton RechargeButton ActivityButton SignButton SevenDaysButton ShenGongBaoButton ");
    Picture("ActivityIcons");
    // With the first award taken, the recharge icon goes and the others keep their order.
    Sync({{DataSyn::Charge, R"({"count":1,"isFirstAwardTaken":true})"}});
    EXPECT_EQ(refresh(), "LoginRewardButton ActivityButton SignButton SevenDaysButton ShenGongBaoButton ");

    Light(RedPointType::HOME_WINDOW_ACTIVITY);
    EXPECT_FALSE(IsShown(object, "offset/GridContent/LoginRewardButton/HotPoint")) << "for no activity of its own";
    Light(RedPointType::HOME_WINDOW_ACTIVITY, {"12"});
    EXPECT_TRUE(IsShown(object, "offset/GridContent/LoginRewardButton/HotPoint"));
    Light(RedPointType::HOME_WINDOW_SIGN_IN);
    EXPECT_TRUE(IsShown(object, "offset/GridContent/SignButton/HotPoint"));

    ReplacedMethods replaced;
    replaced.Add("UISignLogic", "RequestShowSign", [this] { asked.push_back("sign"); });
    UiDriver::Click("Host/Part/offset/GridContent/SignButton/Button");
    UiDriver::Click("Host/Part/offset/GridContent/ActivityButton/Button");
    // Only the sign button leaves a word. The activity button isn't replaced, so its click opens
    // the real view, which is checked next.
    EXPECT_EQ(Asked(), "sign");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::FrshAct));
}

TEST_F(MenuWidgets, ActionIcons)
{
    Sync({base, user, game});
    ReplacedMethods replaced;
    replaced.Add("VipLogic", "ShowView", [this](eChargeEntranceType) { asked.push_back("vip"); });
    replaced.Add("FixEquipMainLogic", "Show", [this](bool, const std::string&) { asked.push_back("equip"); });
    // Declared before the icons that receive it: locals are destroyed in reverse order, so the
    // stream outlives them.
    const FRP::EventStream<bool> viewActive;
    SceneObject& object = Host("city:ActionIcons");
    // Looked at before the event is raised, to show that the unlock button starts hidden and that
    // its later icon is due to what follows.
    EXPECT_FALSE(IsShown(object, "offset/Unlock/Btn_Unlock"));
    UIEventMgr::Raise("BeforeShowMainView"); // from now on it is known what the player may look forward to
    object.SetLocalPosition({-330, -200, 0});
    UIMainActionIcon icons(object, viewActive);
    EXPECT_FALSE(IsShown(object, "Update/Button")) << "nothing is offered";
    Light(RedPointType::HOME_WINWOW_MAIL);
    EXPECT_TRUE(IsShown(object, "offset/Email/HotPoint"));
    EXPECT_TRUE(object.Get<engine::Picture>("offset/Unlock/Btn_Unlock/icon")->MainTexture());
    Picture("ActionIcons");

    UiDriver::Click("Host/Part/offset/Recharge/Button");
    UiDriver::Click("Host/Part/offset/Fixequip/Button");
    EXPECT_EQ(Asked(), "vip equip");
    viewActive.Fire(true);
    viewActive.Dispose();
}
