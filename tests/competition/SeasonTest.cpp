/*
 * Feeds guild competition records to the client as JSON and checks what the holders, logic classes
 * and helpers make of them. Most tests log in, send records with Sync, and then read singletons
 * such as GCompMatchHolder or the view that opened. Where a rule has several stages, a test sends
 * one record after another and changes just enough for the next answer to appear, so the order of
 * the calls matters. Tests that count UI events register a listener on a local counter and remove
 * it at their end.
 */
#include "activity/ActivityUtil.h"
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompRuleLogic.h"
#include "guild/competition/GCompTables.h"
#include "guild/competition/GCompTimeManager.h"
#include "guild/competition/GCompUtil.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::HasSubstr;
using testing::SizeIs;
using Texts = std::vector<std::string>;

namespace
{

/// A season, and what the client makes of it.
class SeasonTest : public PlayerTest
{
protected:
    // Each caller gives the start flag, the stage and the event status together, so no step leans
    // on what an earlier season record held.
    static void Season(const std::string& json) { Sync({{DataSyn::GCompBase, json}}); }
    // The outer matchId stands beside the list and is repeated by the matches in it that belong to
    // the current one; several matches may bear it.
    static void Bracket(const std::string& json) { Sync({{DataSyn::GCompMatch, json}}); }
};

// Reduces members to their ids, keeping the order, so that a single ElementsAre checks both who is
// listed and in which place.
Texts IdsOf(const std::vector<std::shared_ptr<GCompOnlineMemberSyn>>& members)
{
    Texts ids;
    for (const auto& member : members)
    {
        ids.push_back(member->userId);
    }
    return ids;
}

} // namespace

// Climbs through the refusals one by one. Each record lifts the obstacle just reported, and the
// next tip shows which check follows, so the sequence pins the order of the checks as well as
// their texts.
TEST_F(SeasonTest, TellsTheWayToTheMeetingGround)
{
    Login();
    const auto refusal = [] { return GCompMainLogic::IfCanGoIntoPrepareScene().second; };
    // The two halves of the answer must agree: entry is allowed exactly when the tip is empty.
    const auto expectRefusal = [&](const char* tip)
    {
        EXPECT_EQ(refusal(), tip);
        EXPECT_EQ(GCompMainLogic::IfCanGoIntoPrepareScene().first, std::string(tip).empty());
    };
    // The match is sent while the player has no guild yet. It already has curStatus 5, but the
    // missing guild must be reported before it.
    Bracket(R"({"matchId":1,"matches":[{"matchId":1,"curStatus":5,"groupA":{"groupId":"g1"}}]})");
    expectRefusal("请先加入帮派");
    Sync({{DataSyn::UserGroupAttributeData, R"({"groupId":"g1"})"}});
    expectRefusal("活动尚未开始");
    Season(R"({"isStart":true,"currentStageType":2,"eventStatus":5})");
    expectRefusal("当前阶段不能进入备战区");
    Season(R"({"isStart":true,"currentStageType":1,"eventStatus":5})");
    expectRefusal("今天的比赛已经结束");
    // With eventStatus 1 the day is no longer over, so the curStatus 5 of the match sent at the
    // start comes to light.
    Season(R"({"isStart":true,"currentStageType":1,"eventStatus":1})");
    expectRefusal("你的帮派今天没有比赛");
    // The match is open now but has no groupB, which means a bye: the guild advances without
    // playing and has no reason to enter.
    Bracket(R"({"matchId":1,"matches":[{"matchId":1,"curStatus":1,"groupA":{"groupId":"g1"}}]})");
    expectRefusal("你的帮派本轮轮空，自动晋级");
    // Only with a second group is nothing left to refuse.
    Bracket(
        R"({"matchId":1,"matches":[{"matchId":1,"curStatus":1,"groupA":{"groupId":"g1"},"groupB":{"groupId":"g2"}}]})");
    expectRefusal("");
}

TEST_F(SeasonTest, FindsTheGuildsMatchAndItsWinner)
{
    Login();
    EXPECT_FALSE(GCompMatchHolder::Instance().GetMyMatch());
    int32_t changes = 0;
    // The callback holds a reference to the local counter, so it has to be removed before the test
    // returns.
    const RemovalAction listener = UIEventMgr::Register("MatchesStatusChange", [&] { ++changes; });
    Bracket(R"({"matchId":7,"matches":[
        {"matchId":7,"position":1,"curStatus":5,"winner":"b","groupA":{"groupId":"a"},"groupB":{"groupId":"b"}},
        {"matchId":8,"position":2,"curStatus":2,"groupA":{"groupId":"c"},"groupB":{"groupId":"d"}},
        {"matchId":7,"position":13,"curStatus":3,"winner":"a","groupA":{"groupId":"a"},"groupB":{"groupId":"c"}},
        {"matchId":9,"position":15,"curStatus":0,"topType":3}]})");
    // Positions 1 and 13 both bear the outer matchId 7 and both name guild "a"; the one at 13 must
    // be chosen.
    EXPECT_EQ(GCompMatchHolder::Instance().GetMyMatch()->position, 13);
    const GCompMainViewData& shown = GCompMainLogic::Instance().ViewData();
    // The winner is sent as a group id and looked up among the two sides: "b" is groupB at
    // position 1, "a" is groupA at position 13.
    EXPECT_EQ(shown.GetMatchByPosition(1)->WinnerGroup()->groupId, "b");
    EXPECT_FALSE(shown.GetMatchByPosition(1)->WinnerIsA());
    EXPECT_TRUE(shown.GetMatchByPosition(13)->WinnerIsA());
    // Two kinds of nothing: position 2 has a match without a winner, while position 3 has no match
    // at all.
    EXPECT_FALSE(shown.GetMatchByPosition(2)->WinnerGroup());
    EXPECT_FALSE(shown.GetMatchByPosition(3));
    // There is no champion while the match at position 15 has neither groups nor a winner.
    EXPECT_FALSE(shown.GetChampionGroup());
    // Text that isn't JSON is logged once and leaves the earlier matches in place, as the last
    // check on position 13 shows.
    Bracket("no record");
    EXPECT_THAT(log.Take(engine::LogKind::Error), SizeIs(1));
    EXPECT_EQ(changes, 2) << "listeners hear of a record that can't be read too";
    EXPECT_EQ(GCompMatchHolder::Instance().GetMyMatch()->position, 13);
    listener();
}

TEST_F(SeasonTest, InvitesThoseWithoutATeamFirst)
{
    Login();
    // Builds one record per member; the last piece closes the object, so member("b", true) gives
    // {"id":"b","userId":"b","inTeam":true}.
    const auto member = [](const std::string& id, bool inTeam)
    {
        return Record{DataSyn::GCompOnlineMember,
                      R"({"id":")" + id + R"(","userId":")" + id + R"(","inTeam":)" + (inTeam ? "true}" : "false}"), 1,
                      DataSyn::ADD_SINGLE};
    };
    // The player's own id has to be known, since "me" is among the members sent and must not be
    // among those listed.
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}});
    Sync({member("c", false), member("b", true), member("me", false), member("a", true), member("d", false)});
    // "b" was sent before "a" but is listed after it, so arrival doesn't decide the order. Asking
    // twice shows that reading the list doesn't disturb it.
    for (int32_t i = 0; i < 2; ++i)
    {
        EXPECT_THAT(IdsOf(GCompHolderVisitor::GetOnlineMembers()), ElementsAre("c", "d", "a", "b"));
    }
}

TEST_F(SeasonTest, KeepsTheReportsOfEachMatch)
{
    Login();
    GCompFightingRecordHolder& reports = GCompFightingRecordHolder::Instance();
    // A match without reports answers with 0 and an empty list, not with an error.
    EXPECT_EQ(reports.GetLastMsgDate(7), 0);
    EXPECT_TRUE(reports.GetMatchMsg(7).empty());
    int32_t changes = 0;
    const RemovalAction listener = UIEventMgr::Register("LiveMsgChange", [&] { ++changes; });
    // Calls the holder's Syn directly, so that several items travel in one record. Syn must return
    // true even when an item can't be read.
    const auto take = [&](const Texts& items)
    {
        DataSyn::MsgDataSyn record;
        record.set_synoptype(DataSyn::UPDATE_LIST);
        for (const std::string& item : items)
        {
            record.add_syndata()->set_jsondata(item);
        }
        EXPECT_TRUE(reports.Syn(record));
    };
    take({R"({"id":"r1","matchId":7,"time":1000})", R"({"id":"r2","matchId":7,"time":2000})",
          R"({"id":"r3","matchId":8,"time":3000})"});
    // The latest time is kept per match: 3000 belongs to match 8 and must not count for match 7.
    EXPECT_EQ(reports.GetLastMsgDate(7), 2000);
    // "r4" is readable by itself, but the broken item beside it makes the whole record fail.
    take({R"({"id":"r4","matchId":7,"time":4000})", "broken"});
    EXPECT_THAT(log.Take(engine::LogKind::Error), ElementsAre(HasSubstr("GCompFightingRecord[SynT] error")));
    ASSERT_EQ(reports.GetMatchMsg(7).size(), 2U) << "of a broken record nothing is kept";
    // The newest report comes first, so "r1" with time 1000 stands behind "r2" with 2000.
    EXPECT_EQ(reports.GetMatchMsg(7)[1]->id, "r1");
    // The failed record raises the event as well.
    EXPECT_EQ(changes, 2);
    listener();
}

TEST_F(SeasonTest, ReckonsWhatABetBrings)
{
    Login();
    const std::string match =
        R"({"matchId":101,"groupA":{"groupId":"g1","rate":1.125},"groupB":{"groupId":"g2","rate":1.375}})";
    Sync({{DataSyn::GCompSelfGuessDetail, match, 1, DataSyn::ADD_SINGLE}});
    const struct
    {
        const char* guild;
        double rate;
        double coin;
    } bets[] = {{"g1", 1.12, 112}, {"g2", 1.38, 138}, {"g3", 0, 0}};
    for (const auto& expected : bets)
    {
        // The bet carries no rate of its own; it is found through matchId in the detail record
        // sent above.
        const GCompGuessTotalInfoSyn bet{.matchId = 101, .coinCount = 100, .groupId = expected.guild};
        EXPECT_DOUBLE_EQ(bet.MyBetRate(), expected.rate);
        EXPECT_DOUBLE_EQ(bet.MyGuessMayGetCoin(), expected.coin);
        EXPECT_EQ(bet.GetGuessResult(), GCompMatchGuessResult::NotFinish);
    }
}

TEST_F(SeasonTest, ReadsTheTablesOfRewards)
{
    // Of the four pieces, the empty one and the lone "5" drop out, which moves 1001 to index 1.
    const auto goods = GCompUtil::CfgRewardToGoods("2_100;;1001_3;5");
    ASSERT_EQ(goods.size(), 2U) << "what names no count is left out";
    EXPECT_EQ(goods[1].goodsId, 1001);
    EXPECT_EQ(goods[1].goodsCount, 3);
    // A single number is both ends of its range, and whatever follows a second number is ignored.
    const std::tuple<const char*, int32_t, int32_t> ranks[] = {{"4-10", 4, 10}, {"1", 1, 1}, {"4-10-20", 4, 10}};
    for (const auto& [text, from, to] : ranks)
    {
        EXPECT_EQ(GCompUtil::ConvertRanking(text).from, from);
        EXPECT_EQ(GCompUtil::ConvertRanking(text).to, to);
    }
    const auto rows = GCompScoreRewardCfgHelper::Instance().GetOneTypeCfgs();
    ASSERT_GT(rows.size(), 3U);
    EXPECT_LT(rows.size(), GCompScoreRewardCfgHelper::Instance().GetAllCfg().size()) << "of another kind of match";
    EXPECT_EQ(GCompChampionRewardCfgHelper::Instance().GetAllCfg().front()->Desc(), "帮主");
}

// The leader's name comes from the user record and the heroes from the lineup. "me" at pos 0 is
// the leader and not a hero, and "gone" has no base record, so "h2" and "h1" remain, in the order
// of their positions.
TEST_F(SeasonTest, MakesAMemberOfATeamFromTheLineup)
{
    Login();
    Sync(
        {{DataSyn::USER_DATA, R"({"userId":"me","userName":"云中君"})"},
         Base("me", 100001, 20),
         Base("h1", 201001, 12, 2),
         Base("h2", 202001, 11),
         {DataSyn::EmbattleInfo,
          R"({"type":16,"posInfo":[{"key":"group_competition","pos":[{"id":"h2","pos":1},{"id":"me","pos":0},{"id":"h1","pos":2},{"id":"gone","pos":3}]}]})",
          1, DataSyn::ADD_SINGLE}});
    const auto member = GCompUtil::EmbattleToTeamInfo(true);
    EXPECT_TRUE(member->isLeader);
    EXPECT_EQ(member->userId, "me");
    EXPECT_EQ(member->armyInfo->playerName, "云中君");
    ASSERT_EQ(member->armyInfo->heroList.size(), 2U) << "one of them is no more";
    EXPECT_EQ(member->armyInfo->heroList[0]->id, "h2");
    EXPECT_EQ(member->armyInfo->heroList[1]->starLevel, 2);
}

// Idle is -1, not 0. From 3, two whole seconds pass within 2.2, leaving 1; four more run past the
// end, and the timer returns to idle instead of counting on below.
TEST_F(SeasonTest, ATimerCountsDownAndStops)
{
    GCompTimeManager& timer = GCompTimeManager::Instance();
    StepFor(1.5f);
    EXPECT_EQ(timer.countDown, -1);
    timer.ResetTimer(3);
    StepFor(2.2f);
    EXPECT_EQ(timer.countDown, 1);
    StepFor(4);
    EXPECT_EQ(timer.countDown, -1);
}

TEST_F(SeasonTest, TheRulesBeginAtTheirTop)
{
    Login();
    GCompRuleLogic::ShowView(GCompRuleViewType::MainRule);
    StepFor(1);
    Picture("CompetitionRules");
    const std::string rules = UiDriver::Text("UI_GCompRule/offset/Scroll View/Label");
    // The view is still open here, so the second call has to replace the text in place.
    GCompRuleLogic::ShowView(GCompRuleViewType::AuditionRule);
    StepFor(1);
    EXPECT_NE(UiDriver::Text("UI_GCompRule/offset/Scroll View/Label"), rules);
    // Without this, an empty first text would satisfy the comparison above.
    EXPECT_NE(rules, "");
    UiDriver::Click("UI_GCompRule/offset/Btn_Close");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompRule));
}

TEST_F(SeasonTest, TellsWhatAStatusIsCalled)
{
    EXPECT_EQ(GCompUtil::GetStageDesc(GCompEventsStatus::PersonalEvents), "个人赛");
    // A status without a text of its own falls back to "in preparation".
    EXPECT_EQ(GCompUtil::GetStageDesc(static_cast<GCompEventsStatus>(9)), "比赛准备中");
    EXPECT_EQ(GCompUtil::GetTimeDescHead(GCompEventsStatus::Rest), "距离开始");
    EXPECT_EQ(GCompUtil::GetTimeDescHead(GCompEventsStatus::Finish), "");
    EXPECT_EQ(GCompUtil::GetLivePlaybackDesc(GCompEventsStatus::Finish), "比赛已结束");
}

TEST_F(SeasonTest, WhoArrangesHisLineupIsCalledBackWhenTheRoundIsOver)
{
    Login();
    Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 20)});
    // Not a mere question: it sends a new status and lets half a second pass before it looks for
    // the message box.
    const auto isCalled = [](int32_t status)
    {
        Season(R"({"isStart":true,"currentStageType":1,"eventStatus":)" + std::to_string(status) + "}");
        StepFor(0.5f);
        return Views().IsOnShowing(ViewID::UIMsgBox);
    };
    engine::Scene::Load("PrepareGroup");
    StepFor(1);
    MainViewEmbattleLogic::ShowView();
    StepFor(1);
    // The quiet status goes first, because a box left open by the other would spoil this check.
    EXPECT_FALSE(isCalled(2));
    EXPECT_TRUE(isCalled(3));
}
