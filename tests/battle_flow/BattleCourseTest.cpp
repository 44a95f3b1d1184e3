/*
 * Runs one level through the whole battle flow, from the start over two waves to the result sent
 * to the server. BattleDriver steps the battle and notes its events; a test waits for an event by
 * name, steps in by killing, strengthening or pausing, and checks what comes next. A round is won
 * by felling the enemies with a chosen rest time on the clock. The reviving hero needs a changed
 * row in the shared buff table, which the fixture puts back.
 */
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/rules/BaseDamageMode.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/BattleDriver.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

/// Level 110101 from its beginning to its report: the main role and the heroes h1 and h2 fight two waves.
class BattleCourseTest : public ServerTest
{
protected:
    BattleCourseTest()
    {
        int32_t position = 0;
        for (const auto& [id, role] : {std::pair{"me", "100001_1"}, {"h1", "201001_1"}, {"h2", "202001_1"}})
        {
            // The one at position 0 is made the main role.
            const auto fighter = BattleDriver::Fighter(role, position, position == 0);
            fighter->UUID = id;
            // A known life lets a test kill with certainty: damage of 100000 or more is fatal.
            fighter->m_FightForce->life = fighter->m_FightForce->curLife = 100000;
            battle.teams.AddRoleDataToOurTeam(0, fighter);
            ++position;
        }
    }

    // The row belongs to a table that other tests read too.
    ~BattleCourseTest() override { m_buff = m_originalBuff; }

    /// He rises five seconds after his death.
    Character& HeroWhoRises()
    {
        m_buff.Type = static_cast<int32_t>(eBuffType::RIVIVAL);
        // 10 comes out as five seconds: the hero is still dead 4.8 seconds after the blow and has
        // his full life at 5.2. The row must be changed before the buff is added from it.
        m_buff.LoopDuration = 10;
        Character& hero = *battle.units.GetRoleByModelId(201001, ePlayerCamp::Me);
        hero.m_BuffMgr->AddBuffer(&hero, 1002, 1);
        return hero;
    }
    /// The monsters last until the player has seen it.
    void StrengthenMonsters() const
    {
        for (const auto& monster : battle.units.GetMonsterList())
        {
            monster->Force().life = monster->Force().curLife = 1000000;
        }
    }
    void Play(float seconds)
    {
        for (float played = 0; played < seconds; played += Frame)
        {
            driver.Step();
        }
    }
    // Returns nothing because ASSERT_TRUE leaves with a plain return. A failure here ends this
    // function but not the test that called it.
    void WinRound(float restTime)
    {
        // The half second is a margin for the time that still runs before the round is over.
        driver.restTime = restTime + 0.5f;
        BattleDriver::Fell(ePlayerCamp::Enemy);
        ASSERT_TRUE(driver.StepUntil("OUT_BATTLE"));
    }

    BattleDriver driver;
    // Declared after the driver, so the driver exists before the battle is prepared, and the
    // constructor's body finds both.
    Battle& battle = BattleDriver::Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL);

private:
    CONFIG_battle::BufferCfg& m_buff = const_cast<CONFIG_battle::BufferCfg&>(*BuffCfgMgr::GetBuffCfgById(1002, 1));
    // Must stay below m_buff: members are set up in this order, and the copy is taken through that
    // reference before a test changes the row.
    const CONFIG_battle::BufferCfg m_originalBuff = m_buff;
};

TEST_F(BattleCourseTest, AWinIsReportedWhenItHasSunkIn)
{
    CopyService::MsgCopyResponse reply;
    reply.set_eresulttype(CopyService::BATTLE_CLEAR);
    server.SetReply(MsgDef::MSG_CopyService, reply);
    ReplacedMethods replaced;
    bool isShown = false;
    // Notes the call instead of showing the view, which tells when the reply has been worked off.
    replaced.Add("CopyBattleResultLogic", "ShowWinView", std::function([&] { isShown = true; }));

    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    Character& hero = *battle.units.GetRoleByModelId(201001, ePlayerCamp::Me);
    // Exactly his whole life, so h1 is dead when the first round is won.
    battle.damageMode.GetMode()->OnDamage(nullptr, hero, 100000, false);
    WinRound(50);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    WinRound(70);
    // Just under two seconds after the last round the newest event is still the win; the finish
    // comes later.
    StepFor(1.9f);
    EXPECT_EQ(driver.events.back(), "Win");
    ASSERT_TRUE(driver.StepUntil("FINISH"));
    // Nothing is sent 2.4 seconds after the finish, and the report is out 0.2 seconds later, so
    // the wait lies between the two.
    StepFor(2.4f);
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService), "");
    StepFor(0.2f);
    StepUntil([&] { return isShown; });
    EXPECT_EQ(Sent(MsgDef::MSG_CopyService),
              "08 05 1a 16 08 01 10 95 dc 06 1a 02 68 31 1a 02 68 32 20 02 28 01 30 3c 38 01");
}

TEST_F(BattleCourseTest, TheClockStandsOnceItIsWon)
{
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    WinRound(50);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    // The pause of half a second is still running when the round is won and ends within the 1.5
    // seconds played below. Its end mustn't set the clock going again.
    battle.skillMask.EnableSkillPaused(*battle.units.GetMainPlayer(), 0.5f); // his skill decides it
    WinRound(3);
    const float left = driver.restTime;
    Play(1.5f);
    EXPECT_FALSE(battle.skillMask.IsInMask());
    EXPECT_EQ(driver.restTime, left);
}

TEST_F(BattleCourseTest, ARevivedHeroFightsOn)
{
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    // The wave has to outlast the hero's death, the five seconds until he rises and two more
    // seconds of fighting.
    StrengthenMonsters();
    Character& hero = HeroWhoRises();
    Play(2);
    const float before = hero.m_DamageValue;
    EXPECT_GT(before, 0);
    battle.damageMode.GetMode()->OnDamage(nullptr, hero, 200000, false);
    Play(4.8f);
    EXPECT_TRUE(hero.IsDie());
    Play(0.4f);
    EXPECT_EQ(hero.Force().curLife, hero.Force().life);

    Play(2);
    // His damage goes on from the old sum and doesn't start again at zero.
    EXPECT_GT(hero.m_DamageValue, before);
    WinRound(50);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    WinRound(50);
    ASSERT_TRUE(driver.StepUntil("FINISH"));
    const auto& result = BattleResultLogicMgr::Instance().clearingData();
    // The full rating, although he died once.
    EXPECT_EQ(result->starLevel, 3);
    std::vector<float> records;
    for (const battle::HurtValue& record : result->hurtValues)
    {
        if (record.uuid == "h1")
        {
            records.push_back(record.value);
        }
    }
    // One record for h1 with his whole damage: rising again must neither add a second record nor
    // split the sum.
    EXPECT_EQ(records, std::vector{hero.m_DamageValue});
}

// He dies one second into the first wave and the round is won four seconds later, so he rises
// while the others are on their way to the second wave.
TEST_F(BattleCourseTest, WhoRisesBetweenTwoRoundsGoesWithTheOthers)
{
    driver.LeaveToAI();
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    StrengthenMonsters();
    Character& hero = HeroWhoRises();
    Play(1);
    battle.damageMode.GetMode()->OnDamage(nullptr, hero, 200000, false);
    Play(4);
    for (const Character* unit : battle.units.GetAllUnitList())
    {
        unit->Owner()->SetPosition({-10, 0, unit->Position().z}); // a long way to the next monsters
    }
    WinRound(50);
    EXPECT_TRUE(hero.IsDie());
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_FALSE(hero.IsDie());
    // The monsters of the second wave weren't in the list when the first were strengthened.
    StrengthenMonsters();
    const float before = hero.m_DamageValue;
    Play(5);
    EXPECT_GT(hero.m_DamageValue, before);
}

TEST_F(BattleCourseTest, ThePlayerSeesAPlotToItsEnd)
{
    std::string plots;
    // Collects the names of the plots, so that both their order and their number can be compared.
    BattleHooks::Instance().startPlot = [&](const std::string& plot)
    {
        plots += plot + ' ';
        return true;
    };
    const auto endPlot = [&]
    {
        // The battle must stay paused however long the plot takes; three seconds pass without a
        // new event.
        StepFor(3);
        EXPECT_EQ(driver.events.back(), "PAUSE_BATTLE");
        battle.plots.TurnBattle();
        UIEventMgr::Raise(PlotPlayMgrEnum::EndPlot);
    };
    // The index of an entry that isn't 0 appears in the plot's name: entries 0, 1 and 4 give
    // 110101_0, 110101_1 and 110101_4. Those with a 1 pause the battle, the one with a 2 doesn't.
    battle.info.PlotDesc = "1,2,0,0,1"; // before the battle, beside its first fight, and after the last one
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("PAUSE_BATTLE"));
    EXPECT_EQ(plots, "110101_0 ");
    endPlot();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    WinRound(50);
    EXPECT_EQ(plots, "110101_0 110101_1 ");
    // This plot ran beside the fight and paused nothing, so no end is raised for it as endPlot
    // does.
    battle.plots.TurnBattle();
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    WinRound(50);
    ASSERT_TRUE(driver.StepUntil("PAUSE_BATTLE"));
    EXPECT_EQ(plots, "110101_0 110101_1 110101_4 ");
    endPlot();
    ASSERT_TRUE(driver.StepUntil("WIN"));
}

TEST_F(BattleCourseTest, TheBossEntersFirst)
{
    // Set before the start, since the battle is built from it; this level has a boss.
    battle.info.CopyID = 110105;
    driver.Start();
    ASSERT_TRUE(driver.StepUntil("BEGIN"));
    Character* boss = battle.units.GetBoss();
    ASSERT_TRUE(boss);
    // Holds the boss in his entrance by hand. For three seconds the main role must stay hidden and
    // no further event may come.
    battle.statusPool.SetEntering(*boss, true);
    StepFor(3);
    EXPECT_TRUE(battle.units.GetMainPlayer()->IsHide);
    EXPECT_EQ(driver.events.back(), "BEGIN 0");
    battle.statusPool.SetEntering(*boss, false);
    ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
    EXPECT_FALSE(battle.units.GetMainPlayer()->IsHide);
}
