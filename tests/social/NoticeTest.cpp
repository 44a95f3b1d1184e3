/*
 * Checks the windows that greet a player in the main city: promotions, then the server's
 * announcements, and after them the tip for a new feature. Each login event starts the round
 * again, while a repeated call in between opens nothing. Further tests check when a promotion is
 * live and where its buttons lead. The fixture enters the city and lets the first answers come in
 * before a test lays down its own reply, so the two don't mix.
 */
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "localserver/services/Notices.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/NoticeMsg/NoticeMsg.pb.h"
#include "protocol/request/request.pb.h"
#include "social/MainMsgHelper.h"
#include "social/notice/NoticeMainLogic.h"
#include "social/notice/UINotice.h"
#include "social/notice/UINoticeLogic.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using CONFIG_mainmsg::NoticeCfg;
using engine::SceneObject;
using testing::ElementsAre;

class NoticeTest : public ServerTest
{
protected:
    NoticeTest()
    {
        engine::Scene::Load("MainCitynew");
        Views().ShowDefaultView();
        StepFor(0.5f); // it asks for what is new
        AwaitAnswers();
    }

    // Returns once the announcement window is up and has had half a second to finish. Where a test
    // ends with this call, the window's coming is the last thing it waits for.
    static void Settle()
    {
        StepFor(0.5f);
        StepUntil([] { return Views().IsOnShowing(ViewID::UIMainNotice); });
        StepFor(0.5f);
    }
    // An odd id gets a button and an even one doesn't. Page 0 shows text and page 1 a picture.
    static NoticeMsg::tagNoticeInfo Notice(int32_t id, int32_t sort, int32_t page)
    {
        NoticeMsg::tagNoticeInfo notice;
        notice.set_noticeid(id);
        notice.set_sort(sort);
        notice.set_annoncetype(page);
        notice.set_tagtitle("tab" + std::to_string(id));
        notice.set_announcetitle("title" + std::to_string(id));
        notice.set_isshowbutton(id % 2);
        notice.set_buttontext("go");
        return notice;
    }
    void Announce(std::initializer_list<NoticeMsg::tagNoticeInfo> notices)
    {
        NoticeMsg::NoticeResponse reply;
        reply.mutable_notice()->Assign(notices.begin(), notices.end());
        server.SetReply(MsgDef::MSG_NOTICE, reply);
    }
    // Lists the visible tabs from first to last, with a star behind the selected one. Hidden tabs
    // are passed over because the grid keeps them when a shorter list follows.
    static std::vector<std::string> Tabs()
    {
        std::vector<std::string> tabs;
        for (SceneObject* const tab : SceneObject::Find("UI_MainNotice/offset/Tabs/Grid")->Children())
        {
            if (tab->IsActive())
            {
                tabs.push_back(tab->FindChild("Label")->Get<engine::Label>()->Text() +
                               (tab->FindChild("Selected")->IsActive() ? "*" : ""));
            }
        }
        return tabs;
    }
};

TEST_F(NoticeTest, EachAnnouncementHasATabInItsOrder)
{
    constexpr int32_t NeitherTextNorPicture = 2;
    // Declared before the replacement that writes to it, so it is destroyed after it.
    std::string activity;
    ReplacedMethods replaced;
    replaced.Add("ActivityMainLogic", "Show", [&](const std::string& id) { activity = id; });
    NoticeMsg::tagNoticeInfo leading = Notice(3, 3, 0);
    leading.set_gototype(1);
    leading.set_gototypeid(77);
    // Given out of order on purpose. Notice 4 has the lowest sort value and would come first, but
    // with nothing to show it gets no tab; the others follow by their sort values 1, 2 and 3.
    Announce({leading, Notice(1, 1, 0), Notice(4, 0, NeitherTextNorPicture), Notice(2, 2, 1)});
    NoticeMainLogic::ShowNoticeFromClickEvent();
    Settle();
    EXPECT_THAT(Tabs(), ElementsAre("tab1*", "tab2", "tab3"));

    // Items count from 0, so this is the second tab, notice 2: a picture, and no button because
    // its id is even.
    UiDriver::Click("UI_MainNotice/offset/Tabs/Grid/Part_NoticeItem_1");
    EXPECT_TRUE(UiDriver::IsShown("UI_MainNotice/offset/Page/Picture"));
    EXPECT_FALSE(UiDriver::IsShown("UI_MainNotice/offset/Page/Text"));
    EXPECT_FALSE(UiDriver::IsShown("UI_MainNotice/offset/OkButton"));

    UiDriver::Click("UI_MainNotice/offset/Tabs/Grid/Part_NoticeItem_2");
    EXPECT_EQ(UiDriver::Text("UI_MainNotice/offset/Page/Text/Content/Title"), "title3");
    UiDriver::Click("UI_MainNotice/offset/OkButton");
    // The button leads to the activity with the id 77 set above, and the announcement window stays
    // open beneath.
    EXPECT_EQ(activity, "77");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMainNotice));

    Announce({Notice(5, 1, 0)});
    NoticeMainLogic::ShowNoticeFromClickEvent();
    StepUntil([] { return Tabs().size() == 1; });
    EXPECT_THAT(Tabs(), ElementsAre("tab5*")) << "the tabs left over are hidden";
}

TEST_F(NoticeTest, TheServersAnnouncementsOpenOnceInEachGame)
{
    // The namespace is needed here, since the fixture's own Announce would hide the server's
    // function.
    server.Run([](LocalServer::World& world) { localserver::Announce(world.services); });
    const auto comes = []
    {
        NoticeMainLogic::ShowNoticeInGame();
        StepFor(0.5f);
        return Views().IsOnShowing(ViewID::UIMainNotice);
    };
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    // An attempt outside the city opens nothing, and it doesn't use up the one showing either:
    // back in the city the window still comes.
    engine::Scene::Load("200101");
    EXPECT_FALSE(comes()) << "the player fights meanwhile";
    engine::Scene::Load("MainCitynew");
    NoticeMainLogic::ShowNoticeInGame();
    Settle();
    Picture("Announcement");
    UiDriver::Click("UI_MainNotice/offset/Tabs/Grid/Part_NoticeItem_1");
    Picture("AnnouncementPicture");
    UiDriver::Click("UI_MainNotice/offset/CloseButton");
    EXPECT_FALSE(comes());
    // A new login allows the window once more.
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    NoticeMainLogic::ShowNoticeInGame();
    Settle();
}

TEST_F(NoticeTest, PromotionsComeOneAfterAnotherAndThenTheAnnouncements)
{
    PassTime(24 * 60 * 60);
    Announce({Notice(1, 1, 0)});
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    UINoticeLogic::ShowActiWhenFirstTimeIntoMainCity();
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_Notice/offset/Title"), "英雄召唤");
    Picture("Promotion");
    UiDriver::Click("UI_Notice/offset/CloseButton");
    // Closing the first promotion brings the second one at once, and closing that one leads on to
    // the announcements.
    EXPECT_EQ(UiDriver::Text("UI_Notice/offset/Title"), "开服庆典");
    UiDriver::Click("UI_Notice/offset/CloseButton");
    Settle();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UINotice));
    UiDriver::Click("UI_MainNotice/offset/CloseButton");

    UINoticeLogic::ShowActiWhenFirstTimeIntoMainCity();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UINotice)) << "he has seen them";
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    UINoticeLogic::ShowActiWhenFirstTimeIntoMainCity();
    StepFor(0.5f);
    // A tap outside the window ends the whole row of promotions, unlike the close button, which
    // goes on to the next.
    UiDriver::ClickAt({5, 320}); // beside them
    Settle();
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UINotice)) << "the second one is left out";
}

TEST_F(NoticeTest, ANewFeatureIsShownOnceTheyAreClosed)
{
    // Looks after each of 20 steps and remembers a hit, so a tip that comes and goes again in
    // between is still noticed.
    const auto isShown = []
    {
        bool isSeen = false;
        for (int i = 0; i < 20; ++i)
        {
            Step();
            isSeen = isSeen || Views().IsOnShowing(ViewID::FunctionUnlockTip);
        }
        return isSeen;
    };
    PassTime(24 * 60 * 60);
    Announce({Notice(1, 1, 0)});
    // The value 0 marks the arena button's unlocking as not yet shown to this player, so there is
    // a tip waiting to come up.
    engine::Preferences::SetInt("UnlockFunc_" + Player().UUID() + "_BtnArena", 0);
    UIEventMgr::Raise(GameMainEvent::OnLogin);
    Views().ClearAllView(true);
    Step();
    engine::Scene::Load("MainCitynew");
    EXPECT_FALSE(isShown());
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UINotice));
    Views().CloseView(ViewID::UINotice);
    Settle();
    // Opening and closing another screen is a moment at which the tip could come. The
    // announcements return instead, and the tip has to wait.
    Views().ShowView(ViewID::Vip);
    Views().CloseView(ViewID::Vip);
    EXPECT_FALSE(isShown()) << "they have come back, too";
    UiDriver::Click("UI_MainNotice/offset/CloseButton");
    // Closing the announcements is not enough by itself; the tip comes when the next screen is
    // closed.
    EXPECT_FALSE(isShown());
    Views().ShowView(ViewID::Vip);
    Views().CloseView(ViewID::Vip);
    EXPECT_TRUE(isShown());
}

TEST_F(NoticeTest, PromotionsAreLiveAtTheirTimeAndLevel)
{
    const auto at = [](int32_t day, int32_t hour, int32_t minute)
    { return TimeUtil::GetTimeStamp({.year = 2026, .month = 5, .day = day, .hour = hour, .minute = minute}); };
    struct Case
    {
        const char* pushTime;
        int64_t now;
        bool isLive;
    };
    const std::string user = GameData::GetMainRoleUserIDbyDataHolder();
    // The server opened on 1 May at 12:30, which the promotions counted in days since the opening
    // depend on. Doubled braces in the format stand for single ones in the JSON.
    Sync({{DataSyn::USER_DATA, fmt::format(R"({{"userId":"{}","openTime":{}}})", user, at(1, 12, 30)), 1000}});
    // A span from one date to another, with both ends included: one unit before the start or after
    // 23:59 on the 31st is outside.
    constexpr const char* May = "2:202605010000:202605312359";
    // Days 0 to 6 after the opening, with days that begin at 5:00. Day 0 therefore starts on 1 May
    // at 5:00, before the opening hour itself, and the last live moment is 7 May at 5:00.
    constexpr const char* FirstDays = "1:0:6";
    // Without a time a promotion is live, but one whose end is missing or whose dates can't be
    // read is not.
    for (const Case& each : std::initializer_list<Case>{
             {"", at(1, 0, 0), true},
             {May, at(1, 0, 0) - 1, false},
             {May, at(1, 0, 0), true},
             {May, at(31, 23, 59), true},
             {May, at(31, 23, 59) + 1, false},
             {FirstDays, at(1, 5, 0) - 1, false},
             {FirstDays, at(1, 5, 0), true},
             {FirstDays, at(7, 5, 0), true},
             {FirstDays, at(7, 5, 0) + 1, false},
             {"2:202605010000", at(1, 0, 0), false},
             {"2:soon:later", at(1, 0, 0), false},
         })
    {
        TimeUtil::SetServerTime(each.now);
        NoticeCfg notice;
        notice.pushTime = each.pushTime;
        EXPECT_EQ(MainMsgHelper::PassTimeCheck(notice), each.isLive) << each.pushTime << " at " << each.now;
    }
    NoticeCfg notice;
    // The required level itself is enough: 20 passes for this player and 21 does not.
    notice.pushLevel = 20;
    EXPECT_TRUE(MainMsgHelper::PassLvCheck(notice));
    notice.pushLevel = 21;
    EXPECT_FALSE(MainMsgHelper::PassLvCheck(notice));
}

TEST_F(NoticeTest, TheButtonsForChargingFollowTheirActivities)
{
    std::vector<std::string> opened;
    ReplacedMethods replaced;
    replaced.Add("ActivityMainLogic", "Show", [&](const std::string& id) { opened.push_back(id); });
    replaced.Add("VipLogic", "ShowView", [&] { opened.push_back("charge"); });
    // Both buttons depend on activities that arrive from the server, so the test waits until they
    // are known.
    StepUntil([] { return UINoticeLogic::ActiveEveryCharge() && UINoticeLogic::ActiveChargeReward(); });
    UINoticeLogic::ShowEveryChargeActi();
    UINoticeLogic::ShowChargeRewardActi();
    EXPECT_THAT(opened, ElementsAre("1111", "charge"));

    NoticeCfg notice;
    // Targets that are empty, incomplete or lead nowhere must be ignored: the count of opened
    // screens stays at the two from above.
    for (const char* const nowhere : {"", "3:5", "1", "0:x"})
    {
        notice.gotoType = nowhere;
        UINotice::GoOtherView(notice);
    }
    EXPECT_EQ(opened.size(), 2);
    Logout();
    EXPECT_FALSE(UINoticeLogic::ActiveEveryCharge()) << "its activity isn't known";
}
