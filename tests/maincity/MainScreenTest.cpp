/*
 * Runs the main screen over its city and checks which buttons, plates, marks, remarks and bars it
 * shows, and where they lead. The fixture syncs everything about the player but his level; Open
 * adds that, loads the scene and fetches the view, so a test syncs whatever must be there from the
 * start before it calls Open. After that the tests change data or raise events and read the
 * visible widgets. Features are replaced by lambdas that note their call, so a click is judged by
 * that note or by the view it opens.
 */
#include "core/AppFacade.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/roster/HeroPreviewLogic.h"
#include "maincity/FixLayerView.h"
#include "maincity/MainCityNew.h"
#include "maincity/MainView.h"
#include "maincity/MainViewNew.h"
#include "maincity/MainViewRoleModel.h"
#include "navigation/RedPointManager.h"
#include "playerdata/PlayerEvents.h"
#include "protocol/DailyGif/DailyGif.pb.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "social/friends/UIOtherRoleInfoView.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "ui/TemplateMap.h"
#include "welfare/gift/UIDailyGifLogic.h"

#include <set>

using engine::SceneObject;
using Texts = std::vector<std::string>;

/// The main screen over its city, with a player of level 20 and two heroes.
class MainScreenTest : public PlayerTest
{
protected:
    MainScreenTest()
    {
        // The player's own Base record is left out on purpose: Open sends it with the level that
        // the test wants.
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","power":98,"headFrame":"headbox_1"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})"},
              {DataSyn::MajorData, R"({"id":"me","coin":203400,"gold":5120})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me","nezha","yangjian"]})"},
              {DataSyn::USER_GLOBAL_DATA_SYN, R"({"id":"me","fightingTeam":48213})"},
              {DataSyn::EmbattleInfo,
               R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me"},{"id":"nezha"},{"id":"yangjian"}]}]})"},
              Base("nezha", 201001, 18, 3),
              Base("yangjian", 202001, 20, 2)});
    }

    // Level and features have to be known before the scene loads, as the main screen comes up with
    // it. It can be called again after the views have been cleared, and view then points to the
    // new screen.
    void Open(int32_t level)
    {
        Sync({Base("me", 100001, level)});
        KnowFeatures();
        engine::Scene::Load("MainCitynew");
        StepFor(1);
        view = Views().GetView<MainViewNew>();
    }

    // Null until Open has run. Closing with CloseViewOnly and showing again keeps it usable.
    MainViewNew* view = nullptr;
};

TEST_F(MainScreenTest, ButtonsAreThereFromTheirLevelOn)
{
    // The levels ascend, so the player never falls back in the loop below: 2, 3, 4, 5, 7, 8, 8, 9,
    // 9, 10 and so on.
    const std::pair<int32_t, Texts> gates[] = {{3, {"BtnStore", "BtnFriend"}},
                                               {5, {"BtnRanking"}},
                                               {8, {"BtnFashion"}},
                                               {9, {"BtnMagic"}},
                                               {10, {"BtnGroup"}},
                                               {12, {"BtnInlay"}},
                                               {16, {"BtnTaoist"}}};
    Open(1);
    for (const auto& [level, buttons] : gates)
    {
        // The level just below the gate and the gate itself: BtnFashion is hidden at 7 and there
        // at 8.
        for (const int32_t now : {level - 1, level})
        {
            Sync({Base("me", 100001, now)});
            // The sync alone changes the data; this event is what a rise in level sends to the
            // screen.
            UIEventMgr::Raise(PlayerUpdateEvents::PlayerUpgrade);
            for (const std::string& button : buttons)
            {
                EXPECT_EQ(view->FindTransform(button)->IsActive(), now == level) << button << " at " << now;
            }
        }
    }
}

TEST_F(MainScreenTest, ItsHeadFollowsWhatThePlayerGainsInAWindowAboveIt)
{
    Open(8);
    ASSERT_EQ(UiDriver::Text("LabelLevel"), "8");
    // Both labels are read without a step in between, so they have to change within the sync.
    Sync({Base("me", 100001, 20), {DataSyn::USER_GLOBAL_DATA_SYN, R"({"id":"me","fightingTeam":50000})"}});
    EXPECT_EQ(UiDriver::Text("LabelLevel"), "20");
    EXPECT_EQ(UiDriver::Text("LabelFightingNum"), "50000");
}

TEST_F(MainScreenTest, AHeroWhomTheServerPlacesLateComesToTheCity)
{
    Open(20);
    const auto* const stage = SceneObject::Find("MainCitynew")->Get<MainCityNew>();
    // A hero counts as there when his model stands on the stage and the plate with the same index
    // is visible, so the two can't drift apart unnoticed.
    const auto isThere = [&](size_t spot)
    { return stage->ModelAt(spot) && SceneObject::Find("TitleContainer")->Child(spot)->IsActive(); };
    ASSERT_TRUE(isThere(2));
    // First he is taken out of the lineup he was in when the scene loaded, then he is put back
    // while the city is open.
    for (const bool isPlaced : {false, true})
    {
        const char* const more = isPlaced ? R"(,{"id":"yangjian"})" : "";
        // The single {} takes the third hero or nothing; the doubled braces are literal. Without
        // him the list ends after nezha.
        Sync({{DataSyn::EmbattleInfo,
               fmt::format(R"({{"type":5,"posInfo":[{{"key":"copy","pos":[{{"id":"me"}},{{"id":"nezha"}}{}]}}]}})",
                           more)}});
        EXPECT_EQ(isThere(2), isPlaced);
    }
}

TEST_F(MainScreenTest, AnActivityThatBeginsAtMidnightHasItsButton)
{
    Open(20);
    // A reference is enough, since the button exists from the start and is merely switched on.
    const SceneObject& button = *view->FindTransform("BtnFortuneCat");
    EXPECT_FALSE(button.IsActive());
    // Two records with the same id 1121, the activity and its configuration, arrive while the
    // screen is open. The button has to appear without a step or a new opening.
    Sync({{DataSyn::ActivityFortuneCatType, R"({"id":"1121","cfgId":"1121"})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::ActivityModifiedCfg, R"({"id":1121})", 1, DataSyn::ADD_SINGLE}});
    EXPECT_TRUE(button.IsActive());
}

TEST_F(MainScreenTest, ClosedHubsSayWhenTheyOpen)
{
    Texts opened;
    ReplacedMethods replaced;
    replaced.Add("PVEEntryLogic", "show", [&] { opened.push_back("trials"); });
    Open(4);
    Picture("MainScreenOfANewPlayer");
    // The labels name the gates, 5 and 8, while the player is at level 4.
    EXPECT_EQ(UiDriver::Text("BtnArena/Label"), "5级开放");
    EXPECT_EQ(UiDriver::Text("BtnExercise/Label"), "8级开放");
    UiDriver::Click("BtnArena");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::MsgTips)) << "he is told";
    // Level 5 opens the arena and leaves the trials closed, so one button loses its label and the
    // other still refuses the click.
    Sync({Base("me", 100001, 5)});
    UIEventMgr::Raise(PlayerUpdateEvents::PlayerUpgrade);
    StepFor(3);
    EXPECT_FALSE(view->FindTransform("BtnArena")->FindChild("Label")->IsActive());
    UiDriver::Click("BtnExercise");
    EXPECT_EQ(opened, Texts()) << "the trials are still closed";
    UiDriver::Click("BtnArena");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIPVPEntry));
}

TEST_F(MainScreenTest, EveryButtonLeadsToItsFeature)
{
    // These records are there before the screen opens, because the buttons of events and
    // activities stay hidden without something behind them.
    Sync({{DataSyn::GCompBase, R"({"isStart":true,"currentStageType":1,"eventStatus":2})"},
          {DataSyn::RANDOM_BOSS_DATA, R"({"id":"b1"})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::WB_DATA, R"({"id":"1","open":true,"state":1})"},
          {DataSyn::ActivityCountType, R"({"id":"1002","cfgId":"1002"})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::ActivityDailyRechargeType, R"({"id":"1111","cfgId":"1111"})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::ActivityTimeCountType, R"({"id":"401","cfgId":"401","subItemList":[{"cfgId":"11"}]})", 1,
           DataSyn::ADD_SINGLE},
          {DataSyn::ActivityEvilBaoArrive, R"({"id":"1181","cfgId":"1181","subItemList":[{"cfgId":"11"}]})"},
          {DataSyn::ActivityFortuneCatType, R"({"id":"1121","cfgId":"1121"})", 1, DataSyn::ADD_SINGLE},
          {DataSyn::ActivityLimitHeroType, R"({"id":"1131","cfgId":"1131"})", 1, DataSyn::ADD_SINGLE}});
    UIDailyGifLogic::setInfo({}); // no gift taken yet
    Sync({{DataSyn::BENEFIT_SELL_DATA, R"({"userId":"me","itemMap":{"1":{"itemGroupId":1}}})"}});
    // The order in which the buttons are clicked. Each name also serves as the word expected in
    // opened.
    Texts buttons;
    std::string opened;
    ReplacedMethods replaced;
    // Registers a button and replaces the method it should reach. The name is captured by value,
    // as the parameter is gone when the click comes; opened is captured by reference and has to
    // outlive the replacements.
    const auto expectCall = [&](const char* button, const char* controller, const char* method)
    {
        buttons.emplace_back(button);
        replaced.Add(controller, method, [&opened, button] { opened = button; });
    };
    expectCall("BtnBattle", "MainCopyLogic", "ShowNormalCopyView");
    // No method is replaced for this one. Its view really opens, and the loop recognises it by its
    // ViewID; the same goes for BtnActivity.
    buttons.emplace_back("BtnArena");
    expectCall("BtnExercise", "PVEEntryLogic", "show");
    replaced.Add("MainCopyLogic", "ShowView", [&] { opened = "BtnFormation"; });
    buttons.emplace_back("BtnFormation");
    replaced.Add("TaskView", "Show", [&opened] { opened = "BtnTask"; });
    buttons.emplace_back("BtnTask");
    replaced.Add("VipLogic", "ShowViewByInt", [&opened](int32_t) { opened = "BtnVip"; });
    buttons.emplace_back("BtnVip");
    buttons.emplace_back("BtnHead");
    expectCall("Btn_Strong", "FightUpDataMgr", "Show");
    expectCall("BtnFirstRecharge", "FirstChargeLogic", "ShowView");
    expectCall("BtnStore", "StoreViewLogic", "ShowView");
    // For these three the click ends in a request, so the expected word is the same for all of
    // them. They must not be clicked one right after the other: opened isn't cleared, and the word
    // of the first would pass for the second.
    const std::set<std::string> asking{"BtnHead", "BtnGamble",
                                       "BtnRandomBoss"}; // the server's answer opens their screens
    const ForegroundRequests requests([&opened] { opened = "a request"; });
    buttons.emplace_back("BtnGamble");
    replaced.Add("UISignLogic", "RequestShowSign", [&opened] { opened = "BtnSign"; });
    buttons.emplace_back("BtnSign");
    replaced.Add("ActivityMainLogic", "Show", [&opened](const std::string&) { opened = "BtnLoginReward"; });
    buttons.emplace_back("BtnLoginReward");
    replaced.Add("UIDailyGifLogic", "Show", [&opened](bool) { opened = "BtnSevenDays"; });
    buttons.emplace_back("BtnSevenDays");
    Sync({{DataSyn::FRESHER_ATIVITY_DATA, R"({"id":"1","cfgId":1,"status":1})"}});
    buttons.emplace_back("BtnActivity");
    expectCall("BtnShenGongBao", "ShenGongBaoLogic", "Show");
    expectCall("BtnFortuneCat", "FortuneCatLogic", "ShowView");
    expectCall("BtnLimit", "ActivityLimitHeroLogic", "ShowView");
    expectCall("BtnWorldBoss", "WBMainViewLogic", "showView");
    buttons.emplace_back("BtnRandomBoss");
    expectCall("BtnGroupCompetition", "GCompMainLogic", "ShowView");
    expectCall("BtnOnlineGift", "ActivityOnlineGiftLogic", "Show");
    expectCall("BtnPreferential", "PrecisionMarketMainLogic", "Show");
    expectCall("BtnEveryRecharge", "UINoticeLogic", "ShowEveryChargeActi");
    expectCall("BtnRechargeReward", "UINoticeLogic", "ShowChargeRewardActi");
    // The index of the first button in the small grid, which is 25 here. What is added above
    // belongs to the big grid, what is added below is reached after the switch.
    const size_t small = buttons.size();
    replaced.Add("UIEmailLogic", "Show", [&opened] { opened = "BtnEmail"; });
    buttons.emplace_back("BtnEmail");
    replaced.Add("UIFriendLogic", "Show", [&opened] { opened = "BtnFriend"; });
    buttons.emplace_back("BtnFriend");
    expectCall("BtnGroup", "GroupMainLogic", "ShowGuildEntry");
    expectCall("BtnRanking", "UIRankingLogic", "Show");
    expectCall("BtnMagic", "MagicMainLogic", "Show");
    expectCall("BtnFashion", "FashionLogic", "ShowFashionView");
    expectCall("BtnTaoist", "TaoistLogic", "ShowTaoistView");
    replaced.Add("InlayLogic", "show", [&](const std::string&) { opened = "BtnInlay"; });
    buttons.emplace_back("BtnInlay");
    expectCall("BtnNotice", "NoticeMainLogic", "ShowNoticeFromClickEvent");

    Open(20);
    Picture("MainScreenFull");
    for (size_t i = 0; i < buttons.size(); ++i)
    {
        // Clicked once, just before the first button of the small grid. The half second lets the
        // grids finish sliding.
        if (i == small)
        {
            UiDriver::Click("BtnSwitch");
            StepFor(0.5f);
            Picture("MainScreenSmall");
        }
        UiDriver::Click(buttons[i]);
        for (const auto& [screen, button] :
             {std::pair(ViewID::FrshAct, "BtnActivity"), std::pair(ViewID::UIPVPEntry, "BtnArena")})
        {
            if (Views().IsOnShowing(screen))
            {
                opened = button;
                // Closed at once, or the view would lie over the next button.
                Views().CloseView(screen);
            }
        }
        // A button that does nothing leaves the word of the one before it, which differs from its
        // own, so the check fails for it.
        EXPECT_EQ(opened, asking.contains(buttons[i]) ? "a request" : buttons[i]) << buttons[i];
        if (Views().CloseView(ViewID::ActivityMain)) // no script keeps that one from opening
        {
            StepFor(0.5f);
        }
    }
    UiDriver::Click("BtnSetUp");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UISystemSettingWin));
}

TEST_F(MainScreenTest, PlatesNameTheHeroesOnTheStage)
{
    Open(20);
    // One text for each plate, with an empty one for a hidden plate, so the position in the list
    // is the spot on the stage. Marks are stripped from the name, and the level is appended as it
    // is shown.
    const auto plates = [&]
    {
        Texts texts;
        for (const SceneObject* plate : view->FindTransform("TitleContainer")->Children())
        {
            const auto* const model = plate->Get<MainViewRoleModel>();
            texts.push_back(plate->IsActive() ? engine::Label::WithoutMarks(model->Name->Text()) + model->Level->Text()
                                              : "");
        }
        return texts;
    };
    const auto* const main = view->FindTransform("TitleContainer")->Child(0)->Get<MainViewRoleModel>();
    // The lineup names nezha before yangjian, yet the plates show yangjian with level 20 ahead of
    // nezha with 18. The last two spots are free.
    EXPECT_EQ(plates(), (Texts{"阿福Lv.20", "杨戬Lv.20", "哪吒Lv.18", "", ""}));
    EXPECT_FALSE(main->Title->Owner()->IsActive());

    // Builds {"currentTitleKey":"1"} for "1". The raw string ends before the closing quote, which
    // is why that one is escaped.
    const auto reach = [](const std::string& title) {
        Sync({{DataSyn::FIGHTING_GROWTH_DATA, R"({"currentTitleKey":")" + title + "\"}"}});
    };
    reach("1");
    UIEventMgr::Raise("Refresh_Title");
    EXPECT_TRUE(main->Title->Owner()->IsActive());
    // An unknown key must neither hide the title nor break the refresh.
    reach("unheard of");
    UIEventMgr::Raise("Refresh_Title");
    EXPECT_TRUE(main->Title->Owner()->IsActive()) << "as it was";

    Sync({{DataSyn::EmbattleInfo, R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me"}]}]})"}});
    // Shown again, the screen has to take its plates from the present lineup and clear the two
    // that are no longer used.
    Views().CloseViewOnly(MainViewNew::Id);
    Views().ShowView<MainViewNew>();
    EXPECT_EQ(plates(), (Texts{"阿福Lv.20", "", "", "", ""}));
}

TEST_F(MainScreenTest, PlatesFollowTheStageWhileTheScreenIsHidden)
{
    const auto lineUp = [](const std::string& heroes) {
        Sync({{DataSyn::EmbattleInfo, R"({"type":5,"posInfo":[{"key":"copy","pos":[)" + heroes + "]}]}"}});
    };
    lineUp(R"({"id":"me"})");
    Open(20);
    // From here to ShowView the screen is closed, so the lineup and both events reach it while
    // nobody can see it.
    Views().CloseViewOnly(MainViewNew::Id);
    lineUp(R"({"id":"me"},{"id":"nezha"})");
    UIEventMgr::Raise(PlayerUpdateEvents::UpdateModelID);
    UIEventMgr::Raise(PlayerUpdateEvents::PlayerUpgrade);
    Views().ShowView<MainViewNew>();
    // Child(1) is the spot of nezha, who wasn't in the lineup when the screen was first opened.
    const auto* const plate = view->FindTransform("TitleContainer")->Child(1);
    ASSERT_TRUE(plate->IsActive());
    EXPECT_EQ(engine::Label::WithoutMarks(plate->Get<MainViewRoleModel>()->Name->Text()), "哪吒");
}

TEST_F(MainScreenTest, PassesOnWhatTheServerAndTheHelperSay)
{
    ReplacedMethods replaced;
    // Does nothing, so that the helper's first suggestion opens no window over the button that is
    // clicked again.
    replaced.Add("UISignLogic", "RequestShowSign", [] {});
    Sync({{DataSyn::ASSISTANT, R"({"id":"me","assistantEvent":[1,3]})"}});
    Open(20);
    // Compared with the later text instead of a fixed wording: what counts is that the click moves
    // on to another suggestion.
    const std::string first = UiDriver::Text("Promat");
    EXPECT_FALSE(first.empty());
    UiDriver::Click("BtnLittleHelper");
    StepFor(3);
    EXPECT_NE(UiDriver::Text("Promat"), first);
    UiDriver::Click("BtnLittleHelper");
    EXPECT_FALSE(view->FindTransform("PART_LittleHelper")->IsActive()) << "he has seen them all";
    // A new list brings the helper back without a step, although he had been switched off.
    Sync({{DataSyn::ASSISTANT, R"({"id":"me","assistantEvent":[5]})"}});
    EXPECT_TRUE(view->FindTransform("PART_LittleHelper")->IsActive()) << "there is more to do";

    const auto line = std::make_shared<MainMsg::MainMsgResponse>();
    line->set_id(1);
    using Line = std::shared_ptr<const MainMsg::MainMsgResponse>;
    // A body of another type than the expected message must be ignored, not shown as an empty
    // line. The second call sends the right type and has to bring the strip up.
    GameFramework::AppFacade::Instance().SendMessageCommand("PmdMessage", 5);
    EXPECT_FALSE(UiDriver::IsShown("UI_MainViewNew/PART_Pmd(Clone)"));
    GameFramework::AppFacade::Instance().SendMessageCommand("PmdMessage", Line(line));
    EXPECT_TRUE(UiDriver::IsShown("UI_MainViewNew/PART_Pmd(Clone)"));
}

TEST_F(MainScreenTest, TheChargeButtonGoesWithThePlayer)
{
    std::string opened;
    ReplacedMethods replaced;
    // Notes the level it is called with, since the test depends on which level the button offers.
    replaced.Add("VipLogic", "ShowVipPrivilegeView", [&](int32_t level) { opened = "vip " + std::to_string(level); });
    const ForegroundRequests requests([&] { opened = "draw"; });
    Open(20);
    // Reads the icon anew each time, as its texture is what changes between the checks.
    const auto picture = [&]
    {
        const SceneObject* const icon = view->FindTransform("BtnFirstRecharge")->FindChild("Icon");
        return icon->Get<engine::Picture>()->MainTexture()->AssetPath();
    };
    // One charge has been made but its gift isn't taken yet, so the button keeps the picture of
    // the first charge.
    Sync({{DataSyn::Charge, R"({"count":1})"}});
    EXPECT_EQ(picture(), "Assets/Textures/Vip/first_charge.png") << "the gift waits";
    Sync({{DataSyn::Charge, R"({"count":1,"isFirstAwardTaken":true})"}});
    EXPECT_EQ(picture(), "Assets/Textures/Vip/tier_1.png");
    UiDriver::Click("BtnFirstRecharge");
    // The player has vip 2 from the fixture, so the button leads to the next level, 2 + 1 = 3.
    EXPECT_EQ(opened, "vip 3");
    // At vip 15 there is no next level to offer. The button turns into the one for drawing, and
    // BtnGamble, which would lead to the same place, goes away.
    Sync({{DataSyn::Charge, R"({"count":2,"isFirstAwardTaken":true})"},
          {DataSyn::USER_DATA, R"({"userId":"me","vip":15})", 2}});
    EXPECT_EQ(UiDriver::Text("BtnVip/Label"), "15");
    EXPECT_EQ(NextNews(), "92:0");
    // Raised by hand; the buttons are checked after it, not straight after the sync.
    UIEventMgr::Raise("FinalState");
    EXPECT_FALSE(view->FindTransform("BtnGamble")->IsActive());
    EXPECT_EQ(UiDriver::Text("BtnFirstRecharge/Name"), "召唤");
    Picture("MainScreenHighestVip");
    UiDriver::Click("BtnFirstRecharge");
    EXPECT_EQ(opened, "draw");
}

TEST_F(MainScreenTest, MarksStandForAllThatWaitsBehindAButton)
{
    Open(10);
    // Puts the ids last, unlike ExecuteEventWithType, so that they can be left out.
    const auto sync = [](RedPointType type, RedPointDataSyncType kind, const std::vector<std::string>& ids = {})
    { RedPointManager::Instance().ExecuteEventWithType(type, ids, kind); };
    const auto isMarked = [&](const char* button)
    { return view->FindTransform(button)->FindChild("HotPoint")->IsActive(); };
    // The mark on the switch, which stands for the buttons that are out of sight in the small
    // grid.
    const SceneObject& onSwitch = *view->FindTransform("BtnSwitchHotPoint");
    using enum RedPointType;
    using enum RedPointDataSyncType;

    // Two different reasons mark the same button. Taking one away must leave the mark, and it goes
    // with the second.
    sync(ROLE_WINDOW_ADVANCED, ADD);
    sync(HERO_LIST_WINDOW_ROLE_SUMMON, ADD);
    sync(ROLE_WINDOW_ADVANCED, DEL);
    EXPECT_TRUE(isMarked("BtnRole")) << "one is left";
    sync(HERO_LIST_WINDOW_ROLE_SUMMON, DEL);
    EXPECT_FALSE(isMarked("BtnRole"));

    // Stays set to the end of the test, so the checks on the switch below also show that it
    // doesn't count there.
    sync(HOME_WINDOW_FIX_EQUIP, ADD);
    EXPECT_TRUE(isMarked("BtnRole"));
    EXPECT_FALSE(onSwitch.IsActive()) << "his button is always there";
    // Both buttons are in the small grid, so the switch has to carry their mark as well.
    for (const auto& [type, button] : {std::pair(HOME_WINWOW_MAIL, "BtnEmail"), {RANKING_ARENA_CHAMPION, "BtnRanking"}})
    {
        sync(type, ADD);
        EXPECT_TRUE(isMarked(button)) << button;
        EXPECT_TRUE(onSwitch.IsActive()) << button;
        // Taken away within the round, or the mark on the switch in the next round would prove
        // nothing.
        sync(type, DEL);
        EXPECT_FALSE(onSwitch.IsActive()) << button;
    }

    // Added without ids the type marks nothing; with the id of an activity it does.
    sync(HOME_WINDOW_ACTIVITY, ADD);
    EXPECT_FALSE(isMarked("BtnLoginReward")) << "no activity of its own";
    sync(HOME_WINDOW_ACTIVITY, ADD, {"12"});
    EXPECT_TRUE(isMarked("BtnLoginReward"));
}

TEST_F(MainScreenTest, ARemarkInvitesWhoDoesNothing)
{
    ReplacedMethods replaced;
    replaced.Add("StoreViewLogic", "ShowView", [] {});
    Open(40); // one remark is left, after twelve seconds
    const SceneObject& bubble = *view->FindTransform("MainviewNotice");
    // Ten of the twelve seconds pass, then a click starts the wait again. After 11.5 more there is
    // still nothing, and at 12.5 the remark is there.
    StepFor(10);
    UiDriver::Click("BtnStore");
    StepFor(11.5f);
    EXPECT_FALSE(bubble.IsActive()) << "the click counts";
    StepFor(1);
    EXPECT_EQ(UiDriver::Text("LabelMainviewNotice"), "体力满了就别浪费。");
    Picture("MainScreenRemark");
    // A click takes the bubble away at once, before its time is over.
    UiDriver::Click("BtnStore");
    EXPECT_FALSE(bubble.IsActive());
    // The second bubble came up after twelve seconds and is about one second old. If the first
    // one's way out were still running, x would have moved by now.
    StepFor(13);
    const float x = view->FindTransform("TweenMainviewNotice")->LocalPosition().x;
    EXPECT_EQ(x, 0) << "that of the first bubble has been called off";
    // By now the second bubble is about six seconds old and has slid out on its own.
    StepFor(5);
    EXPECT_GT(view->FindTransform("TweenMainviewNotice")->LocalPosition().x, 100) << "it has left";
}

TEST_F(MainScreenTest, TheSwitchSlidesOneGridAwayAndTheOtherIn)
{
    Open(20);
    const SceneObject& big = *view->FindTransform("BigGrid");
    const SceneObject& small = *view->FindTransform("SmallGridContainer");
    UiDriver::Click("BtnSwitch");
    StepFor(0.1f);
    // In the middle of the slide both grids are active, the one leaving and the one coming.
    EXPECT_TRUE(big.IsActive() && small.IsActive());
    // Turns round a slide that is still running. The first one must not finish later and hide the
    // big grid, nor leave it off its place.
    UiDriver::ClickAgain(); // back before they are there
    StepFor(0.5f);
    EXPECT_TRUE(big.IsActive() && !small.IsActive());
    EXPECT_EQ(big.LocalPosition().y, 0);

    // The event changes the grids without a slide, so both are checked with no step in between.
    UIEventMgr::Raise("OpenSmallGrid");
    EXPECT_TRUE(small.IsActive() && !big.IsActive());
    EXPECT_EQ(small.LocalPosition().y, 0);
    Views().CloseViewOnly(MainViewNew::Id);
    Views().ShowView<MainViewNew>();
    // The last click chose the big grid. The small one was opened by the event, and that choice
    // isn't kept when the screen is shown again.
    EXPECT_TRUE(big.IsActive()) << "as the player left it";
}

TEST_F(MainScreenTest, TheFixedLayerFollowsTheScreenOnTop)
{
    Open(20);
    // Searched for each time, because the layer is closed and shown again in this test. Find gives
    // null while the bar is hidden.
    const auto bar = [] { return SceneObject::Find("UI_FixLayer/PART_ToolsBar"); };
    ASSERT_TRUE(bar());
    EXPECT_EQ(UiDriver::Text("PART_ToolsBar/AddCoin/money/mount"), "203,400");
    EXPECT_FALSE(UiDriver::IsShown("UI_FixLayer/PART_SlideMenu"));

    // A screen's configuration that closes the bar. UpdateWithCfg returns true when it has applied
    // one.
    TemplateMap closes;
    closes.isShowTopBar = static_cast<int32_t>(FixLayer::OprationType::Close);
    EXPECT_TRUE(FixLayer::FixLayerView::UpdateWithCfg(closes));
    EXPECT_FALSE(bar());

    // The street has it too; then back behind the loading screen.
    Views().ShowView<UIMainView::MainView>();
    StepFor(0.2f);
    EXPECT_TRUE(bar());
    Views().ShowView<MainViewNew>();
    Views().ShowView(ViewID::UI_loading);
    // The layer is gone while the loading screen is on top and has to wait: the bar returns once
    // that screen is closed, not before.
    Views().CloseViewOnly(FixLayer::FixLayerView::Id); // as the load of a scene does
    StepFor(0.2f);
    EXPECT_FALSE(bar());
    Views().CloseViewOnly(ViewID::UI_loading);
    StepFor(0.2f);
    EXPECT_TRUE(bar());

    // Who is looked at from the chat: its strip would lie on him.
    const std::function<void()> looks[] = {[] { Views().ShowView<UIOtherRoleInfoView>(); },
                                           [] { HeroPreviewLogic::Show("201001_1"); }};
    // Each round starts and ends on the main screen with the chat strip visible, so the second
    // look doesn't depend on the first.
    for (const auto& look : looks)
    {
        EXPECT_TRUE(UiDriver::IsShown("UI_FixLayer/MinChatView"));
        look();
        StepFor(0.2f);
        EXPECT_FALSE(UiDriver::IsShown("UI_FixLayer/MinChatView"));
        Views().ShowView<MainViewNew>();
        StepFor(0.2f);
    }
    // There and back in one frame.
    looks[0]();
    // The hiding and the showing fall into the same frame, and the later one has to win.
    Views().ShowView<MainViewNew>();
    StepFor(0.2f);
    EXPECT_TRUE(UiDriver::IsShown("UI_FixLayer/MinChatView"));

    // What waits for the end of loading doesn't lie on the screen that comes up then, not for one picture.
    Views().ShowView(ViewID::UI_loading);
    // Sets up the same wait as before, with the layer due back when loading ends.
    Views().CloseViewOnly(FixLayer::FixLayerView::Id);
    StepFor(0.2f);
    Views().CloseViewOnly(ViewID::UI_loading);
    // The other screen comes up in the very frame in which loading ends, so the strip is checked
    // after one step, not after the usual 0.2 seconds.
    looks[0]();
    Step();
    EXPECT_FALSE(UiDriver::IsShown("UI_FixLayer/MinChatView"));

    // After a battle.
    Views().ClearAllView(true);
    // The views have all been cleared, so the scene is loaded anew and the bar has to come back
    // with a new main screen.
    Open(20);
    EXPECT_TRUE(bar());
}
