/*
 * Shows the world boss's windows over synced records, without a server that plays along. The
 * constructor syncs the player, a ranking of four and a running fight and then opens the main
 * window, so a test begins with that window on screen. Tests change a record, mostly through Boss,
 * and read the labels again, which shows that an open window follows its data. Others call the
 * window's logic directly to see where it leads the player.
 */
#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ScrollView.h"
#include "support/PlayerTest.h"
#include "support/PutAside.h"
#include "util/TimeUtil.h"
#include "worldboss/WBDataHolder.h"
#include "worldboss/WBFightHelper.h"
#include "worldboss/WBMainView.h"
#include "worldboss/WBMainViewLogic.h"
#include "worldboss/WBReAliveView.h"
#include "worldboss/WBRuleViews.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

namespace
{

class WorldBossViewsTest : public PlayerTest
{
protected:
    // The records are there before the window opens, because it fills its rows from them. The
    // player himself stands fourth in the ranking.
    WorldBossViewsTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福"})"},
              {DataSyn::WB_RANK_DATA, R"({"userRank":4,"rankList":[
                  {"userId":"a","userName":"云中子","totalHurt":1250000},
                  {"userId":"b","userName":"[ff0000]碧霄","totalHurt":900000},
                  {"userId":"c","userName":"赤精子","totalHurt":300000},
                  {"userId":"me","userName":"阿福","totalHurt":12345}]})"}});
        Boss(WBState::FightStart);
        Views().ShowView<WBMainView>();
        StepFor(0.5f);
    }

    /// He came at noon, a third of him is gone, and who killed the one before took an hour for it.
    static void Boss(WBState state, const std::string& more = {})
    {
        const int64_t noon = 1'767'585'600'000; // 2026-1-5 04:00 UTC
        Sync({{DataSyn::WB_DATA,
               fmt::format(R"({{"id":"1","wbcfgId":"1","monsterCfgId":"3090013","version":3,"curLife":6600000,
                   "maxLife":10000000,"rankBossHP":5000000,"startTime":{},"state":{}{}}})",
                           noon, static_cast<int32_t>(state), more)}});
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_WBMain/offset/" + path); }
};

} // namespace

// Takes the same window through the states of a boss and compares what it says about life, ranking
// and the last fight.
TEST_F(WorldBossViewsTest, TheWindowShowsHowTheFightGoes)
{
    Picture("WorldBossMain");
    EXPECT_EQ(Text("BossInfo/Rate"), "660万/1000万");
    // During the fight a share is measured against the present boss: 1250000 of 10000000 is 12.5
    // percent.
    EXPECT_EQ(Text("Rank/Scroll View/Grid/PartWBRank_0/Damage"), "125万(12.50%)");
    // The name carries a colour tag, which must be shown as typed.
    EXPECT_EQ(Text("Rank/Scroll View/Grid/PartWBRank_1/Name"), "[ff0000]碧霄");
    EXPECT_EQ(Text("Rank/Scroll View/Grid/PartWBRank_3/Ranking"), "4");
    // 12345 becomes 1.2 times ten thousand, and its share of 0.12345 percent is cut to two
    // decimals.
    EXPECT_EQ(Text("Rank/Player/InRank/Harm"), "1.2万(0.12%)");
    EXPECT_TRUE(UiDriver::IsShown("UI_WBMain/offset/Fight"));

    const engine::SceneObject& model = *engine::SceneObject::Find("UI_WBMain/offset/RoleModel/309001");
    const float angle = model.LocalAngles().y;
    // Sixty units to the right; the check asks just that the model turns, not how far.
    UiDriver::Drag({340, 300}, {400, 300});
    EXPECT_NE(model.LocalAngles().y, angle);

    Boss(WBState::PreStart);
    EXPECT_EQ(Text("BossInfo/CommingTime"), "首领将在" + TimeUtil::GetTimeStrInDay(1'767'585'600'000) + "出现");
    EXPECT_TRUE(UiDriver::IsShown("UI_WBMain/offset/Rank/Tiltle/Label"));
    EXPECT_FALSE(UiDriver::IsShown("UI_WBMain/offset/Rank/Tiltle/Label1"));
    // Before the start the ranking belongs to the previous boss, so rankBossHP is the measure:
    // 1250000 of 5000000 is 25 percent.
    EXPECT_EQ(Text("Rank/Scroll View/Grid/PartWBRank_0/Damage"), "125万(25.00%)") << "of the one before";

    // The blow fell 3725000 milliseconds after the start, that is 3725 seconds or 1 hour, 2
    // minutes and 5 seconds.
    Boss(WBState::FightEnd, R"(,"lastFightInfo":{"userName":"哪吒","time":1767589325000})");
    EXPECT_FALSE(UiDriver::IsShown("UI_WBMain/offset/Fight"));
    EXPECT_EQ(Text("LastFight/Label"), "首领在01:02:05内被击败，最后一击：哪吒");
    Picture("WorldBossEnd");
    // This record names no last fight, and the label says that the boss has left.
    Boss(WBState::NewBoss);
    EXPECT_EQ(Text("LastFight/Label"), "首领已经离开");
}

// The constructor's window was opened during a fight; here it is closed and opened again before
// one, so the own place has to be filled in on opening.
TEST_F(WorldBossViewsTest, ThePlayerSeesHisPlaceInTheLastRanking)
{
    UiDriver::Click("UI_WBMain/offset/CloseBtn");
    Views().ClearAllView(false);
    Boss(WBState::PreStart);
    Views().ShowView<WBMainView>();
    StepFor(0.5f);
    Picture("WorldBossAnnounced");
    ASSERT_TRUE(UiDriver::IsShown("UI_WBMain/offset/Rank/Player/InRank"));
    EXPECT_EQ(Text("Rank/Player/InRank/number"), "4");
}

// A refresh leaves the scrolled list where it is, while opening the window anew puts it back at
// its top.
TEST_F(WorldBossViewsTest, TheRankingStartsAtItsTopWhenTheWindowOpens)
{
    std::string rows;
    for (int32_t i = 0; i < 20; ++i)
    {
        // The comma goes before each row but the first, which keeps the list valid JSON.
        rows += fmt::format(R"({}{{"userId":"{}","totalHurt":5}})", i == 0 ? "" : ",", i);
    }
    const auto refresh = [&] { Sync({{DataSyn::WB_RANK_DATA, R"({"userRank":-1,"rankList":[)" + rows + "]}"}}); };
    const auto place = [] { return engine::SceneObject::Find("UI_WBMain/offset/Rank/Scroll View")->LocalPosition().y; };
    refresh();
    // Measured after the first refresh, when the twenty rows are in place.
    const float top = place();
    engine::SceneObject::Find("UI_WBMain/offset/Rank/Scroll View")->Get<engine::ScrollView>()->MoveBy({0, 100, 0});
    refresh();
    StepFor(0.5f);
    EXPECT_FLOAT_EQ(place(), top + 100) << "the player reads on";
    UiDriver::Click("UI_WBMain/offset/CloseBtn");
    StepFor(0.5f);
    Views().ShowView<WBMainView>();
    StepFor(0.5f);
    EXPECT_FLOAT_EQ(place(), top);
}

TEST_F(WorldBossViewsTest, RulesAndRewardsAreToldBesideIt)
{
    UiDriver::Click("UI_WBMain/offset/Rule");
    StepFor(0.5f);
    Picture("WorldBossRules");
    UiDriver::Click("UI_WBRule/offset/Btn_Close");
    StepFor(0.5f);
    UiDriver::Click("UI_WBMain/offset/RewardIntro");
    StepFor(0.5f);
    Picture("WorldBossRewards");
    EXPECT_EQ(UiDriver::Text("UI_WBRewardRule/offset/Scroll View/CurrentRank/RankLabel/Index"), "4");
}

// The window was opened in time, but the fight ends before the player enters; both ways in are
// then tried.
TEST_F(WorldBossViewsTest, WhoComesTooLateStaysInTheCity)
{
    Boss(WBState::FightEnd);
    WBMainViewLogic::EnterReadyZone();
    // The scene being loaded is the city, not the lobby.
    EXPECT_EQ(InterLayer::LoadSceneLogic::Loading(), "MainCitynew");
    WBMainViewLogic::CheckAndEnterFightReadyView();
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); });
}

// The boss can be fought by its state, but its configuration id has no row in the table.
TEST_F(WorldBossViewsTest, NobodyIsLedToABossWithoutRows)
{
    Sync({{DataSyn::WB_DATA, R"({"id":"1","wbcfgId":"none","monsterCfgId":"3090013","state":2})"}});
    ASSERT_TRUE(WBDataHolder::Instance().isFightState());
    // Has to come after the sync and before the call, so that the single error expected below is
    // the one that the call itself reports.
    log.Clear(); // the open window misses them too
    WBMainViewLogic::CheckAndEnterFightReadyView();
    EXPECT_THAT(log.Take(engine::LogKind::Error), testing::ElementsAre("找不到配置id为：none的世界boss配置"));
    EXPECT_EQ(InterLayer::LoadSceneLogic::Loading(), "MainCitynew");
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); });
}

// The revival shows if the fall was to the present version, which is 3, and enough time remains.
TEST_F(WorldBossViewsTest, WhoHasFallenToThisBossWaits)
{
    struct Case
    {
        int32_t version; // of the boss that he fell to
        int64_t left;    // milliseconds
        bool isDead;
    };
    // With 900 milliseconds left it is over already; 20 seconds after a fall to version 2 do not
    // count; 1.5 seconds after one to version 3 do. The case that opens the view comes last, as
    // the checks below the loop read it.
    constexpr Case Cases[] = {{3, 900, false}, {2, 20'000, false}, {3, 1'500, true}};
    for (const auto& [version, left, isDead] : Cases)
    {
        Sync({{DataSyn::WB_USER_DATA, fmt::format(R"({{"userId":"me","bossVersion":{},"fightCdTime":{}}})", version,
                                                  TimeUtil::GetServerTime() + left)}});
        WBReAliveLogic::Instance().checkReAlive();
        EXPECT_EQ(Views().IsOnShowing(WBReAliveView::Id), isDead) << version << ' ' << left;
    }
    // 1.5 seconds are cut to 1, not rounded up.
    EXPECT_EQ(UiDriver::Text("UI_WBReAlive/Time"), "1");
    EXPECT_EQ(UiDriver::Text("UI_WBReAlive/Diamonds"), "10");
    // Leaves 0.4 seconds of the 1.5, less than the 0.9 that did not open the view above.
    StepFor(1.1f);
    EXPECT_FALSE(Views().IsOnShowing(WBReAliveView::Id));
}

TEST_F(WorldBossViewsTest, TheRevivalGoesOnWhileThePhoneIsPutAside)
{
    Sync({{DataSyn::WB_USER_DATA,
           fmt::format(R"({{"userId":"me","bossVersion":3,"fightCdTime":{}}})", TimeUtil::GetServerTime() + 20'000)}});
    WBReAliveLogic::Instance().checkReAlive();
    EXPECT_TRUE(Views().IsOnShowing(WBReAliveView::Id));
    // 25 seconds exceed the 20 that he has to wait. The end is a point in server time, so one
    // short step afterwards is enough to close the view.
    PutAside(25);
    StepFor(0.1f);
    EXPECT_FALSE(Views().IsOnShowing(WBReAliveView::Id));
}

// The heading depends on the state. The three times are the same noon, so one formatted text
// serves the cases; after a fight has ended there is no tip.
TEST_F(WorldBossViewsTest, HisCardTellsWhenHeComesOrGoes)
{
    const std::string noon = TimeUtil::GetTimeStrInDay(1'767'585'600'000);
    const std::string times = R"(,"preStartTime":1767585600000,"endTime":1767585600000,"finishTime":1767585600000)";
    const std::pair<WBState, std::string> Cases[] = {{WBState::PreStart, "开启时间：" + noon},
                                                     {WBState::FightStart, "结束时间：" + noon},
                                                     {WBState::FightEnd, ""},
                                                     {WBState::Finish, "离开时间：" + noon}};
    for (const auto& [state, tip] : Cases)
    {
        Boss(state, times);
        EXPECT_EQ(WBFightHelper::GetPveTips(), tip);
    }
}

TEST_F(WorldBossViewsTest, LargeNumbersAreShort)
{
    constexpr std::pair<int64_t, const char*> Cases[] = {
        {9'999, "9999"}, {10'000, "1万"},          {10'050, "1万"},      {12'345, "1.2万"},
        {20'000, "2万"}, {99'999'999, "9999.9万"}, {100'000'000, "1亿"}, {150'000'000, "1.5亿"}};
    for (const auto& [count, text] : Cases)
    {
        EXPECT_EQ(WBMainViewLogic::GetTenThousandStr(count), text);
    }
}
