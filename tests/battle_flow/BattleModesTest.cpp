/*
 * Plays whole battles through a driver and checks the order of their events, the number of rounds
 * and how they end in the different modes. A test prepares a battle, adds the sides that its scene
 * type doesn't bring along, starts it and steps frame by frame until a named event has come. On
 * the way it may fell a side, shorten the remaining time or interrupt the fight. Battle, clock and
 * hooks are shared between tests, so a test that plays several battles leaves each one before it
 * prepares the next.
 */
#include "battle/flow/PorcessModeBase.h"

#include "battle/BattleEvents.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/skills/MagicMgr.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/FightForceFactory.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "core/GameMainEvent.h"
#include "core/TimeScale.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"
#include "tables/battle/skillEffect.h"

using Events = std::vector<std::string>;

/// Battles of level 110101, played by the driver.
class BattleModesTest : public ViewTest
{
protected:
    /// With a main role and a hero on the player's side.
    static Battle& Prepare(eBattleMode mode, BattleSceneType sides, int64_t life = 100000)
    {
        Battle& battle = BattleDriver::Prepare(mode, sides);
        // Both fighters join team 0, at positions 0 and 1; Strong makes the one at position 0 the
        // main role.
        battle.teams.AddRoleDataToOurTeam(0, Strong("100001_1", 0, life));
        battle.teams.AddRoleDataToOurTeam(0, Strong("201001_1", 1, life));
        return battle;
    }

    static std::shared_ptr<BattleRoleData> Strong(const char* role, int32_t position, int64_t life)
    {
        auto fighter = BattleDriver::Fighter(role, position, position == 0);
        // Both values are set, so the fighter enters with full life. The large default lets it
        // outlast a fight, while a small value such as 100 makes an opponent who falls soon.
        fighter->m_FightForce->life = fighter->m_FightForce->curLife = life;
        return fighter;
    }

    static std::shared_ptr<BattleRoleData> Monster(const char* row)
    {
        auto monster = std::make_shared<BattleRoleData>();
        // The row also serves as the UUID by which the unit is looked up later;
        // ARoundWithoutEnemiesIsOver relies on this to make a monster that can't be created.
        monster->UUID = row;
        monster->m_FightForce = FightForceFactory::CreateMonsterFightForce(*MonsterHelper::Instance().GetCfg(row));
        return monster;
    }

    /// Without those that say nothing of its course.
    static Events CourseOf(const Events& events)
    {
        Events course;
        // Deaths depend on how the blows fall and would make the expected lists differ from fight
        // to fight; what is left is the sequence that the mode itself decides.
        std::ranges::copy_if(events, std::back_inserter(course),
                             [](const std::string& event)
                             { return !event.starts_with("MEMBER_DEAD") && event != "None"; });
        return course;
    }

    int32_t masks = 0; // that were closed
    BattleDriver driver;
};

TEST_F(BattleModesTest, TwoWavesAreWonInThisOrder)
{
    Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("FINISH"));
    driver.Leave();
    // The flag after ROUND_END tells whether another round follows: true after the first wave,
    // false after the second, which leads on to Win. Leaving adds the last two entries, BattleEnd
    // and EXIT_BATTLE, so the list is compared after Leave.
    EXPECT_EQ(CourseOf(driver.events), (Events{"READY 0",
                                               "BEGIN 0",
                                               "ROUND_BEGIN 0",
                                               "RUNFOR_BATTLE",
                                               "AllInBattleCheck",
                                               "StartBattle",
                                               "IN_BATTLE",
                                               "OUT_BATTLE",
                                               "ROUND_END true",
                                               "ROUND_BEGIN 0",
                                               "RUNFOR_BATTLE",
                                               "OutBattle",
                                               "RUNFOR_BATTLE",
                                               "TriggerRunForBattle",
                                               "AllInBattleCheck",
                                               "StartBattle",
                                               "IN_BATTLE",
                                               "OUT_BATTLE",
                                               "ROUND_END false",
                                               "Win",
                                               "Settle 6",
                                               "PlayEndingPlot",
                                               "WIN",
                                               "FINISH 0",
                                               "BattleEnd",
                                               "EXIT_BATTLE 0"}));
}

TEST_F(BattleModesTest, EveryModeCanBeFoughtToItsEnd)
{
    using enum BattleSceneType;
    BattleHooks::Instance().towerFloorCount = [] { return 30; };
    BattleHooks::Instance().towerFirstFloor = [] { return 4; };
    struct Case
    {
        eBattleMode mode;
        BattleSceneType sides;
        int32_t rounds;
        const char* end;
    };
    // The two demo modes are awaited up to Settle, the others up to WIN. Rounds are compared with
    // CurrentRound at that moment, so a mode that stops early or plays one wave too many fails
    // here.
    for (const Case& test : {Case{eBattleMode::PVE, PVE_NORMAL_LOCAL, 2, "WIN"},
                             {eBattleMode::PVE, PVE_NORMAL_SERVER, 2, "WIN"},
                             {eBattleMode::PVP, PVP_NORMAL_SERVER, 1, "WIN"},
                             {eBattleMode::DEAD_TYPE_PVP, PVP_NORMAL_SERVER, 1, "WIN"},
                             {eBattleMode::TOWER, PVE_NORMAL_LOCAL, 5, "WIN"},
                             {eBattleMode::FORTUNE, PVE_NORMAL_LOCAL, 2, "WIN"},
                             {eBattleMode::THREE_TEAM_PK, PVP_NORMAL_LOCAL, 2, "WIN"},
                             {eBattleMode::PROLOGRE_PVE, PVE_NORMAL_LOCAL, 2, "WIN"},
                             {eBattleMode::PVE_DEMO_TEST, PVE_NORMAL_LOCAL, 2, "Settle"},
                             {eBattleMode::PVE_MAGIC_PREVIEW, PVE_NORMAL_LOCAL, 2, "Settle"}})
    {
        SCOPED_TRACE(EnumNamesOf<eBattleMode>().Text(static_cast<int32_t>(test.mode)));
        Battle& battle = Prepare(test.mode, test.sides);
        // Opponents of the server scenes have to be added by hand. Two monster teams with one unit
        // each give the two rounds of the PVE case, and a single weak hero gives the one round of
        // the PVP cases.
        if (test.sides == PVE_NORMAL_SERVER)
        {
            battle.teams.AddRoleDataToEnemyTeam(0, Monster("3010011"));
            battle.teams.AddRoleDataToEnemyTeam(1, Monster("3020011"));
        }
        else if (test.sides == PVP_NORMAL_SERVER)
        {
            battle.teams.AddRoleDataToEnemyTeam(0, Strong("100002_1", 0, 100));
        }
        // The driver serves the whole loop; without this a failure would print the events of the
        // modes before it as well.
        driver.events.clear();
        driver.Start();
        EXPECT_TRUE(driver.StepUntil(test.end));
        EXPECT_EQ(battle.info.CurrentRound, test.rounds);
        // HasFailure stays true for the rest of the test, so the modes after a failing one print
        // their events too.
        if (HasFailure())
        {
            ADD_FAILURE() << testing::PrintToString(driver.events);
        }
        BattleDriver::Leave();
    }
}

TEST_F(BattleModesTest, ARoundWithoutEnemiesIsOver)
{
    driver.LeaveToAI();
    Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("RUNFOR_BATTLE"));
    // Half a second after the run has begun the units are still on their way. The round has to
    // notice the missing enemies although IN_BATTLE was never reached.
    driver.Step(0.5f);
    BattleDriver::Fell(ePlayerCamp::Enemy);
    EXPECT_TRUE(driver.StepUntil("OUT_BATTLE")) << "they fell while our units still ran to them";
    BattleDriver::Leave();

    Battle& second = Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_SERVER);
    const auto unknown = Monster("3010011");
    // No monster row has this name, so the first enemy team stays empty. The battle must log one
    // error, pass over that round and be won against the second team.
    unknown->UUID = "nobody";
    second.teams.AddRoleDataToEnemyTeam(0, unknown);
    second.teams.AddRoleDataToEnemyTeam(1, Monster("3020011"));
    driver.Start();
    EXPECT_TRUE(driver.StepUntil("WIN")) << "nobody could be made for the first round";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

TEST_F(BattleModesTest, ADecidedFightIsHeldForAWhileOfRealTime)
{
    struct Case
    {
        ePlayerCamp fallen;
        const char* end;
        float hold;
    };
    // A win is held for 2 seconds and a defeat for 1, counted from OUT_BATTLE to the final event.
    for (const Case& test : {Case{ePlayerCamp::Enemy, "WIN", 2}, {ePlayerCamp::Me, "LOSE", 1}})
    {
        Battle& battle = Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        battle.teams.AddRoleDataToEnemyTeam(0, Strong("100002_1", 0, 100000));
        driver.Start();
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
        // At double speed game time and real time drift apart: a hold of 2 seconds counted in game
        // time would be over after 1 real second and miss the expected value.
        TimeScale::SetSpeed(2);
        driver.restTime = 1; // it runs out meanwhile, which changes nothing any more
        BattleDriver::Fell(test.fallen);
        ASSERT_TRUE(driver.StepUntil("OUT_BATTLE"));
        const float decided = engine::Clock::RealTime();
        ASSERT_TRUE(driver.StepUntil(test.end));
        // Time is read between steps, so a few frames of difference are allowed.
        EXPECT_NEAR(engine::Clock::RealTime() - decided, test.hold, 3 * Frame);
        EXPECT_EQ(std::ranges::count(driver.events, "CheckTimesUp"), 0);
        EXPECT_EQ(engine::Clock::TimeScale(), 1) << "the result ends the speed";
        BattleDriver::Leave();
    }
}

// In each case the enemies fall with half a second left, and something keeps the battle from going
// on at once: a summoned unit, a skill that darkens the scene, or the change to the next team. The
// clock runs out during that time, and yet CheckTimesUp must not come.
TEST_F(BattleModesTest, WhoeverHasWonAFightIsNotBeatenByTheClock)
{
    const auto summon = [this](Battle& battle)
    {
        const auto row = std::make_shared<CONFIG_battle::skillEffect>();
        row->Id = 60200201;
        const auto skill = std::make_shared<SkillCfgWraper>(row, nullptr);
        skill->SkillLevel = 1;
        battle.magic.DoMagic(*battle.units.GetMainPlayer(), nullptr, skill);
        // The summoned unit needs its time to appear; felling the enemies earlier would test a
        // fight without it.
        for (float played = 0; played < 6; played += Frame) // it has come
        {
            driver.Step();
        }
    };
    const auto darken = [](Battle& battle) { battle.skillMask.EnableSkillPaused(*battle.units.GetMainPlayer(), 0.3f); };
    struct Case
    {
        eBattleMode mode;
        BattleSceneType sides;
        std::function<void(Battle&)> before;
        const char* next;
    };
    // The PVP case has one round and goes on to WIN. The other two have a further round, so their
    // next event is another IN_BATTLE.
    for (const Case& test : {Case{eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER, summon, "WIN"},
                             {eBattleMode::TOWER, BattleSceneType::PVE_NORMAL_LOCAL, darken, "IN_BATTLE"},
                             {eBattleMode::THREE_TEAM_PK, BattleSceneType::PVP_NORMAL_LOCAL, {}, "IN_BATTLE"}})
    {
        SCOPED_TRACE(EnumNamesOf<eBattleMode>().Text(static_cast<int32_t>(test.mode)));
        Battle& battle = Prepare(test.mode, test.sides);
        if (test.sides == BattleSceneType::PVP_NORMAL_SERVER)
        {
            battle.teams.AddRoleDataToEnemyTeam(0, Strong("100002_1", 0, 100000));
        }
        driver.isFierce = false;
        driver.Start();
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
        // The three-team case has an empty function here, and calling one would throw.
        if (test.before)
        {
            test.before(battle);
        }
        driver.restTime = 0.5f;
        BattleDriver::Fell(ePlayerCamp::Enemy);
        // The first round has already left an IN_BATTLE in the list. Clearing it after the fall
        // makes sure that what is awaited and counted belongs to the time after the win.
        driver.events.clear();
        EXPECT_TRUE(driver.StepUntil(test.next));
        EXPECT_EQ(std::ranges::count(driver.events, "CheckTimesUp"), 0);
        BattleDriver::Leave();
    }
}

TEST_F(BattleModesTest, WhatTheEndOfTheTimeMeansIsUpToTheMode)
{
    struct Case
    {
        eBattleMode mode;
        int32_t teams;
        const char* until;
        Events course;
    };
    // The same event leads to different ends: PVP settles as a draw on time with TIME_UP,
    // DEAD_TYPE_PVP counts it as a defeat, and THREE_TEAM_PK loses just the round. With one team
    // that round was the last and the battle is lost; with two the next team walks in and fights
    // on. The number after Settle is 10 for time up and 7 for a defeat, against 6 for a win.
    for (const Case& test :
         {Case{eBattleMode::PVP, 1, "FINISH", {"Settle 10", "TIME_UP 0", "FINISH 0"}},
          {eBattleMode::DEAD_TYPE_PVP, 1, "FINISH", {"OUT_BATTLE", "Lose", "Settle 7", "LOSE", "FINISH 0"}},
          {eBattleMode::THREE_TEAM_PK,
           1,
           "FINISH",
           {"OUT_BATTLE", "Lose", "ROUND_END false", "IN_BATTLE", "Settle 7", "LOSE", "FINISH 0"}},
          {eBattleMode::THREE_TEAM_PK,
           2,
           "IN_BATTLE",
           {"OUT_BATTLE", "ROUND_END true", "ROUND_BEGIN 0", "RUNFOR_BATTLE", "StartBattle", "IN_BATTLE"}}})
    {
        SCOPED_TRACE(EnumNamesOf<eBattleMode>().Text(static_cast<int32_t>(test.mode)));
        Battle& battle = Prepare(test.mode, BattleSceneType::PVP_NORMAL_SERVER);
        battle.teams.AddRoleDataToEnemyTeam(0, Strong("100002_1", 0, 100000));
        if (test.teams > 1)
        {
            // The second team goes under index 1, which makes it the reserve for the next round
            // and not a helper in this one.
            battle.teams.AddRoleDataToOurTeam(1, Strong("202001_1", 1, 100000));
        }
        driver.Start();
        ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
        driver.restTime = 0.1f;
        ASSERT_TRUE(driver.StepUntil("CheckTimesUp"));
        // The expected courses begin after the check itself, so what led up to it is dropped.
        driver.events.clear();
        EXPECT_TRUE(driver.StepUntil(test.until));
        EXPECT_EQ(CourseOf(driver.events), test.course);
        // Some of these courses pass through the end of a round and then through the settlement;
        // recording the time in both must not double it.
        EXPECT_EQ(battle.info.TotalCostTime, battle.info.BattleTime) << "the whole round counts, and counts once";
        BattleDriver::Leave();
    }
}

TEST_F(BattleModesTest, AMagicWeaponCanBeTriedOutForAsLongAsOneLikes)
{
    const Battle& battle = Prepare(eBattleMode::PVE_MAGIC_PREVIEW, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    FightForce& sheet = battle.units.GetMainPlayer()->Force();
    // The sheet is held by reference, so the value read after the loop is the one the running
    // battle has written.
    sheet.MagicPercent = 0;
    driver.restTime = 15;
    // A little over a second is enough for both: the emptied magic is back at 1, and the clock,
    // which had 15 seconds left, stands above 80.
    for (float played = 0; played < 1.1f; played += Frame)
    {
        driver.Step();
    }
    EXPECT_EQ(sheet.MagicPercent, 1);
    EXPECT_GT(driver.restTime, 80);
}

TEST_F(BattleModesTest, ABattleCanBeWonAtOnce)
{
    const Battle& battle = Prepare(eBattleMode::PROLOGRE_PVE, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    driver.events.clear();
    // The enemies are gone when Raise returns, before any frame has passed; the settlement follows
    // in the next step.
    UIEventMgr::Raise(DirectlyWinEvent);
    EXPECT_TRUE(battle.units.GetMonsterList().empty());
    Step();
    // The list is compared unfiltered: enemies removed this way report no MEMBER_DEAD, and neither
    // Win nor the ending plot comes before the result.
    EXPECT_EQ(driver.events, (Events{"ImmedSettle 6", "WIN", "FINISH 0"}));
}

TEST_F(BattleModesTest, WhoLeavesBetweenTwoFloorsStaysBelow)
{
    BattleHooks::Instance().closeBattleMask = [this] { ++masks; };
    Battle& battle = Prepare(eBattleMode::TOWER, BattleSceneType::PVE_NORMAL_LOCAL);
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    BattleDriver::Fell(ePlayerCamp::Enemy);
    ASSERT_TRUE(driver.StepUntil("ROUND_END"));
    // ROUND_END has come but the next floor hasn't begun, so the change of floors is still pending
    // when the battle is broken off.
    BattleEventControl::InterruptBattle(battle);
    EXPECT_EQ(masks, 1);
    // Five seconds would be enough for the next floor to start. The interruption must still be the
    // last event, and no monster may have been made.
    StepFor(5);
    EXPECT_EQ(driver.events.back(), "INTERRUPT_BATTLE 0");
    EXPECT_TRUE(battle.units.GetMonsterList().empty());
}

TEST_F(BattleModesTest, WithoutEnemiesNobodyWins)
{
    Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
    driver.Start();
    // No opponent was added, so the battle has nobody to fight. It must end by itself with one
    // logged error and without a Win.
    ASSERT_TRUE(driver.StepUntil("EXIT_BATTLE"));
    EXPECT_EQ(std::ranges::count(driver.events, "Win"), 0);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

/// What happened, and what became of everybody.
static std::string PlayWithSeed(BattleDriver& driver, uint32_t seed)
{
    // The seed is set before Start, so that the creation of the units draws from it too.
    engine::Random::Instance().Seed(seed);
    driver.events.clear();
    driver.Start();
    driver.StepUntil("FINISH");
    std::string story = testing::PrintToString(driver.events);
    // Events alone could agree by chance; damage, life and skill points of each unit make two
    // different fights tell different stories. They are read from the current battle, so this has
    // to run before it is left.
    for (const battle::HurtValue& unit : Battle::Current().statistics.ListHurtValue())
    {
        story += fmt::format("\n{} dealt {}, has {} and {}, {}", unit.uuid, unit.value, unit.Hp, unit.Sp, unit.isDead);
    }
    return story;
}

// Replays one seed after each way of leaving a battle. A unit, a listener, a delayed step or a
// speed that outlived its battle would change the next story or show up in the checks after it.
TEST_F(BattleModesTest, OneSeedIsOneFightAndNothingStays)
{
    const auto play = [&](uint32_t seed, const std::function<void()>& leave)
    {
        Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL, 2000);
        const std::string story = PlayWithSeed(driver, seed);
        leave();
        Step();
        return story;
    };
    const std::string first = play(1, BattleDriver::Leave);
    // Another seed must give another story, or the equality below would prove nothing.
    EXPECT_NE(play(2, BattleDriver::Leave), first);

    const std::function<void()> ways[] = {BattleDriver::Leave,
                                          [&]
                                          {
                                              BattleEventControl::InterruptBattle(Battle::Current());
                                              BattleDriver::Leave();
                                          },
                                          [] { UIEventMgr::Raise(GameMainEvent::OnLogout); }};
    // The three ways take turns by remainder: round 4 interrupts (4 % 3 = 1), round 5 logs out (5
    // % 3 = 2). Each replay also shows what the leaving before it has left behind.
    for (int32_t round = 0; round < 20; ++round)
    {
        EXPECT_EQ(play(1, ways[round % std::size(ways)]), first) << round;
        EXPECT_TRUE(engine::SceneObject::FindAll<Character>().empty());
        EXPECT_EQ(Battle::Current().info.TotalRound, BattleInfo::UsualRounds);
        EXPECT_EQ(engine::Clock::TimeScale(), 1);
        driver.events.clear();
        StepFor(5);
        // Raised by hand with no battle going on: a listener left over from an earlier battle
        // would answer and add a second event.
        BattleEventControl::RoundBegin(Battle::Current());
        EXPECT_EQ(driver.events, Events{"ROUND_BEGIN 0"}) << "nobody waits for anything, nor answers";
    }
}
