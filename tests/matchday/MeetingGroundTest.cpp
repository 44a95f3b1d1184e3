/*
 * Drives the meeting ground's screen, UIGroupPrepare, from outside: records go in as JSON through
 * Sync, frames pass with Step and StepFor, and labels, buttons and effects are looked up by their
 * scene path. The fixture lays down the player, his guild and a match before it opens the screen,
 * so a test sends just what differs, often a new status with its end time. The tests then follow
 * the buttons, the scores, the clock with its count to the fights, the win or fail effect and the
 * ranking. Expected clock texts follow from the seconds stepped since the last status.
 */
#include "chat/ChatLocalCommond.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/GCompCountDown.h"
#include "guild/matchday/GCompMixRank.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/GroupPrepareViewData.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "support/PlayerTest.h"
#include "support/PutAside.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

namespace
{

/// The screen of the meeting ground without a server, whose records come from the test.
class MeetingGroundTest : public PlayerTest
{
protected:
    // The records come first and the screen last, so that its first drawing finds the player, the
    // guild and the match; the frames afterwards give it time to open.
    MeetingGroundTest()
    {
        // The player's guild is g2, which the match lists as groupB, so a screen that took groupA
        // for his own side would be noticed. The guild's name is plain in its own record and
        // marked in the match, which shows where a label gets its text.
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me"]})"},
              Base("me", 100001, 30),
              {DataSyn::UserGroupAttributeData, R"({"groupId":"g2","groupName":"蓬莱"})"},
              {DataSyn::GCompMatch, R"({"id":"me","matchId":101,"matches":[{"matchId":101,"curStatus":2,
                  "groupA":{"groupId":"g1","groupName":"昆仑","groupIcon":"1","gCompScore":90},
                  "groupB":{"groupId":"g2","groupName":"[ff0000]蓬莱","groupIcon":"2"}}]})"}});
        Status(GCompEventsStatus::TeamEvents, 300);
        Views().ShowView<UIGroupPrepare>();
        StepFor(0.2f);
    }

    // Sends a status that ends in the given number of seconds. End times are in milliseconds, and
    // the extra 500 keep the remainder half a second away from a full second: 10 leaves 10'500 ms,
    // so a slightly uneven step doesn't change the whole seconds.
    static void Status(GCompEventsStatus status, int64_t secondsLeft)
    {
        Sync({{DataSyn::GCompBase,
               fmt::format(R"({{"id":"me","isStart":true,"currentStageType":1,"eventStatus":{},"endTime":{}}})",
                           static_cast<int32_t>(status), TimeUtil::GetServerTime() + secondsLeft * 1000 + 500)}});
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_GCompPrepare/offset/" + path); }
    // Unlike Text, this doesn't add "offset/", because effects such as Fx_WinWin lie beside that
    // node and not below it.
    static bool IsShown(const std::string& path) { return UiDriver::IsShown("UI_GCompPrepare/" + path); }
};

} // namespace

// A status decides which buttons are there, and a button may be visible before its fights are
// open. Clicking it then must give a tip that names the right stage.
TEST_F(MeetingGroundTest, EachStatusHasItsFights)
{
    struct Case
    {
        GCompEventsStatus status;
        std::string buttons;
        const char* refusal; // of the last one
    };
    using enum GCompEventsStatus;
    for (const auto& [status, buttons, refusal] :
         {Case{Prepare, "BtnCreateTeam BtnRandom ", "团队赛阶段才能随机匹配"},
          Case{TeamEvents, "BtnCreateTeam BtnRandom ", ""}, Case{Rest, "BtnFight ", "个人赛阶段才能匹配"},
          Case{PersonalEvents, "BtnFight ", ""}, Case{Finish, "", ""}})
    {
        Status(status, 100);
        Step();
        std::string shown;
        std::string last;
        // The order of this list fixes both the text that is compared and the button clicked
        // below: with a team and a random button shown, `last` is BtnRandom.
        for (const std::string button : {"BtnCreateTeam", "BtnRandom", "BtnFight"})
        {
            if (IsShown("offset/" + button))
            {
                shown += button + " ";
                last = button;
            }
        }
        EXPECT_EQ(shown, buttons);
        // An empty refusal starts with its terminating zero, so the cases whose button would work,
        // or that have none, skip the click.
        if (*refusal)
        {
            UiDriver::Click("UI_GCompPrepare/offset/" + last);
            EXPECT_EQ(UiDriver::Text("UI_MsgTips"), refusal);
            StepFor(3);
        }
    }
}

// The own guild stands under My although it is groupB. Its label carries the colour mark, so the
// name is taken from the match and not from the guild's record.
TEST_F(MeetingGroundTest, BothGuildsHaveTheirNewestScores)
{
    EXPECT_EQ(Text("Message/My/Name"), "[ff0000]蓬莱");
    EXPECT_EQ(Text("Message/Enemy/Name"), "昆仑");
    EXPECT_EQ(Text("Message/Enemy/Score"), "积分：0") << "the bracket's own score is older";
    // An empty groupId means that there is no opponent, and the enemy's half has to vanish instead
    // of keeping the previous guild.
    Sync({{DataSyn::GCompMatch, R"({"id":"me","matchId":101,"matches":[{"matchId":101,"curStatus":2,
        "groupA":{"groupId":""},"groupB":{"groupId":"g2","groupName":"蓬莱"}}]})"}});
    Status(GCompEventsStatus::TeamEvents, 100);
    EXPECT_FALSE(IsShown("offset/Message/Enemy"));
}

TEST_F(MeetingGroundTest, TheClockCountsDownToTheFights)
{
    // 90'061 seconds are one day, one hour, one minute and one second. After one second 90'060
    // whole seconds are left, shown as 01:01:00.
    Status(GCompEventsStatus::TeamEvents, 90'061);
    StepFor(1);
    EXPECT_EQ(Text("Message/Time"), "距离结束: 01:01:00") << "without the day";
    // The clock must follow the server's time and not count its own ticks: 30 seconds of jump and
    // one of stepping take 01:01:00 to 01:00:29.
    TimeUtil::SetServerTime(TimeUtil::GetServerTime() + 30'000); // on a machine that is too slow for its frames
    StepFor(1);
    EXPECT_EQ(Text("Message/Time"), "距离结束: 01:00:29");
    // Ten seconds before the end of the team fights no count may open; it belongs to the wait
    // before them.
    Status(GCompEventsStatus::TeamEvents, 10);
    StepFor(1.1f);
    EXPECT_FALSE(Views().IsOnShowing(GCompCountDownView::Id));

    // 11.5 seconds are left at first and 10.4 after the step, so the count has opened and shows
    // 10. Another 9.9 leave half a second, which is no whole second any more: the clock is empty
    // and the effect of the group fights plays.
    Status(GCompEventsStatus::Prepare, 11);
    StepFor(1.1f);
    ASSERT_TRUE(Views().IsOnShowing(GCompCountDownView::Id));
    Picture("MatchDayCountDown");
    EXPECT_EQ(UiDriver::Text("UI_CountDown/offset/TenSecond/Number"), "10");
    StepFor(9.9f);
    EXPECT_TRUE(UiDriver::IsShown("UI_CountDown/offset/Fx_GroupFight"));
    EXPECT_FALSE(UiDriver::IsShown("UI_CountDown/offset/Fx_PersonalFight"));
    Picture("MatchDayFights");
    EXPECT_EQ(Text("Message/Time"), "") << "it is over";
    StepFor(2);
    EXPECT_FALSE(Views().IsOnShowing(GCompCountDownView::Id));
    // The chat command opens the count by hand, whatever the status says; Prepare has run out by
    // now.
    EXPECT_TRUE(ChatLocalCommond::ExecuteCommond("* cd"));
    EXPECT_TRUE(Views().IsOnShowing(GCompCountDownView::Id));
}

TEST_F(MeetingGroundTest, TheCountGoesOnWhileThePhoneIsPutAside)
{
    // Opened directly, the count starts at 10 without any status. Four seconds aside and half a
    // second of frames make four whole seconds, so 6 is shown.
    GCompCountDownLogic::Instance().ShowView(GCompCountDownViewEffect::CDAndGroupFight);
    PutAside(4);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_CountDown/offset/TenSecond/Number"), "6");
    // A minute outlasts both the count and the effect after it, so the view has to close on its
    // return instead of playing the rest.
    PutAside(60);
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(GCompCountDownView::Id)) << "the fights haven't waited for him";
}

TEST_F(MeetingGroundTest, TheEndIsToldOnce)
{
    Picture("MeetingGroundTeams");
    // The event carries the winner's id. g2 is the player's own guild, hence the winning effect.
    UIEventMgr::Raise(GCompEvent::TodayMatchFinish, std::string("g2"));
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("Fx_WinWin"));
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "比赛奖励将通过邮件发送");
    Picture("MeetingGroundWon");
    // The winner is forgotten once he has been shown, so a screen opened later finds nobody to
    // announce.
    EXPECT_EQ(GroupPrepareLogic::Instance().WinGroupId(), "");
    // A positive x means that the popup is out, here without a click. After BtnLeft has folded it,
    // the Finish status must neither pull it out again nor end the effect.
    EXPECT_GT(SceneObject::Find("UI_GCompPrepare/offset/LeftPopup/Container")->LocalPosition().x, 0);
    UiDriver::Click("UI_GCompPrepare/offset/LeftPopup/Container/BtnLeft");
    StepFor(0.5f);
    Status(GCompEventsStatus::Finish, 0);
    EXPECT_LT(SceneObject::Find("UI_GCompPrepare/offset/LeftPopup/Container")->LocalPosition().x, 0);
    EXPECT_TRUE(IsShown("Fx_WinWin"));
    Status(GCompEventsStatus::TeamEvents, 600);
    EXPECT_FALSE(IsShown("Fx_WinWin")) << "he was elsewhere while the next day was prepared";
}

// The other guild wins here, so the failing effect is shown, and opening the screen a second time
// must not repeat it. BtnRank is checked first to prove that the screen is drawn, otherwise a
// missing effect would say nothing.
TEST_F(MeetingGroundTest, WhoComesBackIsNotToldOfTheEndAgain)
{
    UIEventMgr::Raise(GCompEvent::TodayMatchFinish, std::string("g1"));
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("Fx_Fail"));
    Views().ShowView<UIGroupPrepare>();
    StepFor(0.5f);
    EXPECT_TRUE(IsShown("offset/BtnRank"));
    EXPECT_FALSE(IsShown("Fx_Fail"));
}

TEST_F(MeetingGroundTest, EverybodyIsRankedByHisFights)
{
    const GroupPrepareViewData& data = GroupPrepareViewData::Instance();
    // Row 0 is the player's own and exists without any fight record, so the count is never below
    // one here.
    ASSERT_EQ(data.GetRankCount(), 1);
    EXPECT_EQ(data.GetMixRankByIndex(0)->userName, "阿福") << "who has done nothing yet";
    EXPECT_EQ(UiDriver::Text("Part_PrepareLiveItem(Clone)/RankLabel"), "未上榜");
    // One record differs from the next in a single criterion, and they arrive out of order. Fields
    // left out, such as the kills of "me", count as nothing.
    Sync({{DataSyn::GCompFightInfoInScene, R"({"userId":"b","userName":"碧霄","score":5,"kill":2,"continueWin":1})"},
          {DataSyn::GCompFightInfoInScene, R"({"userId":"a","userName":"赤精子","score":5,"kill":2,"continueWin":1})"},
          {DataSyn::GCompFightInfoInScene, R"({"userId":"c","userName":"龙吉","score":5,"kill":2,"continueWin":2})"},
          {DataSyn::GCompFightInfoInScene, R"({"userId":"d","userName":"琼霄","score":5,"kill":3})"},
          {DataSyn::GCompFightInfoInScene, R"({"userId":"me","userName":"阿福","score":6})"}});
    std::vector<std::string> users;
    for (int32_t i = 0; i < data.GetRankCount(); ++i)
    {
        users.push_back(data.GetMixRankByIndex(i)->userId + std::to_string(data.GetMixRankByIndex(i)->rank));
    }
    // The own row comes first and the ranking after it, which is why "me1" appears twice. Score
    // decides first (me with 6), then kills (d with 3), then the winning streak (c with 2); a and
    // b are equal and go by userId, although b arrived earlier.
    EXPECT_THAT(users, ElementsAre("me1", "me1", "d2", "c3", "a4", "b5"));
    UiDriver::Click("UI_GCompPrepare/offset/LeftPopup/Container/BtnLeft");
    StepFor(0.5f);
    Picture("MeetingGroundRanking");
}
