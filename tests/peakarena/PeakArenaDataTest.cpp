/*
 * Checks the peak arena's data rules and its requests. The first group sets the shared data
 * directly and needs no answers, while the second sends real requests to a local server and steps
 * time until the answer has changed the data. Since answers arrive later, a check that depends on
 * one has to follow a StepUntil. The long series test builds on its own earlier steps: enemies,
 * challenge, fight, records and rewards.
 */
#include "battle/rules/HurtValue.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "lineup/ArmyInfo.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattleHeros.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaHelper.h"
#include "peakarena/PeakArenaScoreRewardLogic.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/ServerTest.h"

using namespace PeakArenaService;
using BattleState = PeakArenaData::BattleState;

namespace
{

std::shared_ptr<PeakArenaSide> PeakSide(const std::string& id, int32_t place, int32_t teams)
{
    ArenaData message;
    message.set_userid(id);
    message.set_place(place);
    for (int32_t team = 1; team <= teams; ++team)
    {
        // Teams get the ids 1, 2, 3 in order and have no heroes until a test adds them.
        message.add_teams()->set_teamid(team);
    }
    return std::make_shared<PeakArenaSide>(message);
}

std::string HiddenTeams(const PeakArenaSide& side)
{
    std::string hidden;
    for (const auto& team : side.teams)
    {
        // One sign for each team, so "-xx" means that only the first can be seen.
        hidden += team->HideByRule() ? "x" : "-";
    }
    return hidden;
}

class PeakArenaDataTest : public PlayerTest
{
protected:
    PeakArenaData& data = PeakArenaDataMgr::Data();
};

class PeakArenaRequests : public ServerTest
{
protected:
    static void Load()
    {
        // The callback writes to this local variable, so the function must not return before it
        // has been called.
        bool isThere = false;
        NetMsg_PeakArena::SendMsgGetPeakArenaData([&] { isThere = true; });
        StepUntil([&] { return isThere; });
    }
    static std::string Order()
    {
        std::string order;
        for (const auto& team : PeakArenaDataMgr::Data().peakArenaInfo.teams)
        {
            // Ids are joined without a space, so the order reads like "132".
            order += std::to_string(team->TeamID());
        }
        return order;
    }
    static constexpr int32_t Command = MsgDef::MSG_PEAK_ARENA;
};

} // namespace

TEST_F(PeakArenaDataTest, TwoWinsOrLossesDecideASeries)
{
    const std::pair<std::vector<bool>, BattleState> cases[] = {
        {{}, BattleState::UNKNOW},
        {{true, true}, BattleState::WIN},
        {{false, false}, BattleState::LOSE},
        {{true, false}, BattleState::UNKNOW},
        {{true, false, false}, BattleState::LOSE},
        {{false, true, true}, BattleState::WIN},
    };
    for (const auto& [results, state] : cases)
    {
        // The state is worked out from the results alone: two equal ones decide, wherever they
        // stand, and one of each leaves it open.
        data.resultList = results;
        EXPECT_EQ(data.getBattleState(), state) << testing::PrintToString(results);
    }
    EXPECT_EQ(data.PlayerEnemy(), nullptr);
    data.SetCurEnemy(PeakSide("e", 1, 3));
    // The results of the last case are still set: one loss and two wins. The enemy's wins are the
    // player's losses, hence 1 against 2.
    EXPECT_EQ(data.PlayerEnemy()->WinNum(), 1);
    EXPECT_EQ(data.PlayerSelf()->WinNum(), 2);
    EXPECT_EQ(PeakArenaDataMgr::GetCurEnemyTeam(), nullptr) << "all have fought";
}

TEST_F(PeakArenaDataTest, WhoHasNoChallengeLeftBuysOneWhateverTheWaiting)
{
    // The challenges left are looked at before the waiting time. With none left, ending the wait
    // would be of no use, so 120 seconds don't matter here.
    EXPECT_EQ(PeakArenaHelper::GetOperateState(120, 0), PeakArenaOperateState::BuyMoreTimes);
    EXPECT_EQ(PeakArenaHelper::GetOperateState(120, 2), PeakArenaOperateState::ResetCD);
    EXPECT_EQ(PeakArenaHelper::GetOperateState(0, 2), PeakArenaOperateState::Challenge);
}

TEST_F(PeakArenaDataTest, OnlyBattlesFoughtAreReportedWithTheirDamage)
{
    const auto own = PeakSide("me", 5, 3);
    own->teams.front()->AddHeroIdAndPosition({"h1", 1});
    const auto enemy = PeakSide("e", 1, 2);
    // The enemy's main role is known only from this army text. Its id "e" is what the damage below
    // is matched against.
    enemy->teams.front()->Message().set_armyinfo(R"({"player":{"roleBaseInfo":{"id":"e"}}})");
    PeakArenaBattleHeros& heroes = PeakArenaBattleHeros::Instance();
    heroes.SetBattleData(*own, *enemy);
    // One call stands for one battle, so there is one record although the player has three teams.
    // The 1234.9 is cut to 1234, "x" belongs to neither side and is left out, and the player's
    // main role, who has no entry, is reported with 0.
    heroes.AddBattleHurt({{.uuid = "h1", .value = 1234.9f}, {.uuid = "e", .value = 7}, {.uuid = "x", .value = 9}});
    const auto records = heroes.GetBattleHurtRecord();
    ASSERT_EQ(records.size(), 1u);
    ASSERT_EQ(records[0].myhurtvalue_size(), 2);
    EXPECT_EQ(records[0].myhurtvalue(0).value(), 0u) << "the main role";
    EXPECT_EQ(records[0].myhurtvalue(1).value(), 1234u);
    ASSERT_EQ(records[0].enemyhurtvalue_size(), 1);
    EXPECT_EQ(records[0].enemyhurtvalue(0).value(), 7u);
    heroes.ClearData();
    EXPECT_TRUE(heroes.GetBattleHurtRecord().empty());
}

TEST_F(PeakArenaDataTest, EachBattleHasItsMark)
{
    auto* const grid = engine::SceneObject::Create("Grid", Views().Roots().Of(UIViewType::Normal));
    for (int i = 0; i < 3; ++i)
    {
        engine::SceneObject::Create("Mark", grid);
    }
    const auto marks = [grid]
    {
        std::string shown;
        for (const engine::SceneObject* const mark : grid->Children())
        {
            // The first 12 characters of the sprite's name are the same for both kinds of mark and
            // are cut off; what is left, "_01" or "_02", tells a win from a loss.
            shown += mark->IsActive() ? mark->Get<engine::Sprite>()->SpriteName().substr(12) + " " : "- ";
        }
        return shown;
    };
    PeakArenaHelper::UpdateSpriteGrid(grid, {true, false});
    EXPECT_EQ(marks(), "_01 _02 - ");
    // The grid is used again, so marks from the earlier call must be switched off and not just
    // left alone.
    PeakArenaHelper::UpdateSpriteGrid(grid, {});
    EXPECT_EQ(marks(), "- - - ");
}

TEST_F(PeakArenaDataTest, ARivalsPlaceHidesHisTeams)
{
    ArenaInfo offered;
    offered.set_userid("e");
    offered.set_place(7);
    data.enemyList = {std::make_shared<ArenaInfo>(offered)};
    // The side itself comes with the place -1. The place 7 is taken from the offered enemy with
    // the same user id, and only then does the rule hide the second and third team.
    data.SetCurEnemy(PeakSide("e", -1, 3));
    EXPECT_EQ(data.curEnemy()->info->place(), 7);
    EXPECT_EQ(HiddenTeams(*data.curEnemy()), "-xx");
    // Nobody with this id was offered, so the place stays -1 and no team is hidden.
    data.SetCurEnemy(PeakSide("other", -1, 2));
    EXPECT_EQ(data.curEnemy()->info->place(), -1);
    EXPECT_EQ(HiddenTeams(*data.curEnemy()), "--");
}

TEST_F(PeakArenaDataTest, TheWaitingIsCountedDownUntilTheLogout)
{
    PeakArenaDataMgr::UpdateCdTime(2);
    StepFor(1.1f);
    EXPECT_EQ(data.cdTime, 1);
    // Far longer than the wait: the count must stop at -1 and not run on below it.
    StepFor(5);
    EXPECT_EQ(data.cdTime, -1);
    PeakArenaDataMgr::UpdateCdTime(50);
    data.buyCount = 3;
    Logout();
    // The data is fetched anew, because the fixture's reference was taken before the logout. The
    // 50 seconds and the purchases must not pass to the next login.
    EXPECT_EQ(PeakArenaDataMgr::Data().cdTime, 0);
    EXPECT_EQ(PeakArenaDataMgr::Data().buyCount, 0);
}

TEST_F(PeakArenaRequests, TeamsChangePlacesOnceATenthOfASecond)
{
    Load();
    ASSERT_EQ(Order(), "123");
    // Longer than the tenth of a second between two changes, so the next call isn't held back by
    // an earlier one.
    StepFor(0.2f);
    // Places count from 0, so this swaps the second and third team and turns 123 into 132. The
    // call after it comes at once and is dropped; otherwise the order would become 312.
    NetMsg_PeakArena::ReqSwitchTeamOrder(1, 2);
    NetMsg_PeakArena::ReqSwitchTeamOrder(0, 1);
    StepUntil([] { return Order() == "132"; });
    EXPECT_EQ(Sent(Command), "08 0c 30 01 30 03 30 02");
    StepFor(0.2f);
    // With three teams the last place is 2, so this call is refused, but it still starts the tenth
    // of a second that blocks the valid call after it.
    NetMsg_PeakArena::ReqSwitchTeamOrder(0, 3);
    NetMsg_PeakArena::ReqSwitchTeamOrder(0, 1);
    StepFor(0.3f);
    EXPECT_EQ(Order(), "132") << "a wrong place counts as a call";
}

TEST_F(PeakArenaRequests, ASeriesMovesThePlayerUpAndARefusalChangesNothing)
{
    Load();
    PeakArenaData& data = PeakArenaDataMgr::Data();
    const int32_t before = data.Place();
    NetMsg_PeakArena::ReqChangeEnemys();
    StepUntil([&] { return data.enemyList.size() == 3; });
    const std::string rival = data.enemyList.front()->userid();
    NetMsg_PeakArena::ReqChallenge(rival, {});
    StepUntil([&] { return data.curEnemy() != nullptr; });
    EXPECT_NE(PeakArenaDataMgr::GetCurEnemyTeam(), nullptr);

    int32_t refusal = 0;
    const auto refused = [&](int32_t, int32_t code, const std::string&) { refusal = code; };
    // The fight hasn't begun yet, so the server answers with 403, which comes back through the
    // second callback.
    NetMsg_PeakArena::ReqContinueBattle({}, refused);
    StepUntil([&] { return refusal == 403; });
    // An unknown user is asked for and, further down, the server pushes enemy news without an
    // enemy. Neither may clear the enemy of the series that is starting.
    NetMsg_PeakArena::ReqEnemyInfo("nobody", {});
    bool hasBegun = false;
    NetMsg_PeakArena::ReqFightStart([&] { hasBegun = true; });
    StepUntil([&] { return hasBegun; });
    AtServer(
        [](LocalServer::Player& player)
        {
            MsgArenaResponse news; // about nobody
            news.set_arenatype(ENEMY_INFO);
            player.Push(Command, news);
        });
    StepFor(0.2f);
    EXPECT_NE(data.curEnemy(), nullptr) << "a series needs its enemy until it ends";
    EXPECT_EQ(data.RemainCount(), 4);

    bool hasEnded = false;
    NetMsg_PeakArena::SendPeakArenaFightFinish(true, [&] { hasEnded = true; });
    StepUntil([&] { return hasEnded; });
    EXPECT_EQ(data.Place(), data.enemyList.front()->place());
    // A smaller place is better, so the rise is the old place minus the new one: from 20 to 15
    // would be 5.
    EXPECT_EQ(data.lastPlaceUp, before - data.Place());
    const int32_t waiting = data.cdTime;
    EXPECT_GT(waiting, 500);
    StepFor(2.1f);
    EXPECT_LT(data.cdTime, waiting) << "it is counted down";

    PeakArenaBattlefieldLogic::Show();
    // A reference into the logic's own list, so the answer can be seen arriving in it.
    const auto& series = PeakArenaBattlefieldLogic::Instance().BattlefieldList();
    StepUntil([&] { return series.size() == 1; });
    EXPECT_EQ(series.front()->userid(), rival);
    PeakArenaBattlefieldDetailLogic::Show(series.front()->recordid(), true);
    StepUntil([] { return PeakArenaBattlefieldDetailLogic::Instance().Success(); });

    PeakArenaScoreRewardLogic::Show();
    PeakArenaScoreRewardLogic& rewards = PeakArenaScoreRewardLogic::Instance();
    StepUntil([&] { return rewards.CurScore() == 2; });
    int32_t drawn = 0;
    rewards.InitViewEvent([&] { ++drawn; });
    const auto waits = rewards.GetAllCanGetReward();
    ASSERT_EQ(waits.size(), 2u) << "gold and coins";
    EXPECT_EQ(waits.front().itemNum, 50);
    // Noted before the rewards are taken, since only the difference of 50 is known and not the
    // balance.
    const int64_t coins = PeakArenaData::GainScore();
    rewards.ClickFastGetEvetn(true);
    StepUntil([&] { return drawn == 2; });
    EXPECT_EQ(PeakArenaData::GainScore(), coins + 50);
    EXPECT_TRUE(rewards.GetAllCanGetReward().empty());
}

TEST_F(PeakArenaRequests, ARefusalMayTellANewPrice)
{
    MsgArenaResponse refusal;
    refusal.set_arenatype(BUY_CHALLENGE_COUNT);
    refusal.set_arenaresulttype(ARENA_FAIL);
    refusal.set_currentbuycost(77);
    // Replaces the server's answer to this command with a refusal. The price in it must be taken
    // over even though nothing was bought.
    server.SetReply(Command, refusal);
    NetMsg_PeakArena::ReqBuyMoreTimes();
    StepUntil([] { return PeakArenaDataMgr::Data().currentBuyCost == 77; });
}
