/*
 * Pauses, hides and flags units of a battle and reads the result back from its status pool.
 * UnitActionControl counts the pauses of each unit, while the pool holds the flag that the rest of
 * the battle sees. Paused() turns the flags of the three units into a short text, so one
 * comparison also shows who was wrongly affected.
 */
#include "battle/actions/UnitActionControl.h"

#include "ActionTest.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/flow/BattleEventControl.h"

class UnitActionControlTest : public ActionTest
{
protected:
    /// Which of hero, monster and summon stand still: "-m-".
    std::string Paused() const
    {
        const auto mark = [&](const Character& unit, char name)
        { return battle.statusPool.GetStatus(unit, CharacterStatus::Paused) ? name : '-'; };
        // The braces build a string of three characters, in the order hero, monster, summon.
        return {mark(hero, 'h'), mark(monster, 'm'), mark(summon, 's')};
    }

    Character& hero = AddFighter();
    Character& monster = AddFighter(ePlayerCamp::Enemy, ePlayerType::MONSTER);
    Character& summon = AddFighter(ePlayerCamp::Me, ePlayerType::SUMMON_NORMAL);
    UnitActionControl& pauses = battle.unitActions;
};

TEST_F(UnitActionControlTest, WhoIsPausedTwiceGoesOnAfterTwoResumes)
{
    // Resuming a unit that isn't paused must not be saved up against the pauses that follow.
    pauses.ResumeUnit(hero);
    pauses.PauseUnit(hero);
    pauses.PauseAllButUnit(monster);
    EXPECT_EQ(Paused(), "h-s");
    EXPECT_EQ(hero.animatorControl->GetAnimator()->speed, 0);
    // Takes one pause from each unit. The hero had two, his own and that of the group, and keeps
    // one; the summon had one and goes on.
    pauses.ResumeAllUnits();
    EXPECT_EQ(Paused(), "h--");
    pauses.ResumeUnit(hero);
    EXPECT_EQ(Paused(), "---");
    EXPECT_EQ(hero.animatorControl->GetAnimator()->speed, 1);
}

TEST_F(UnitActionControlTest, SidesAndGroupsStandStillTogether)
{
    // The camp passed is the one that stands still: Me stops hero and summon, not the monster.
    pauses.PauseOpposeUnits(ePlayerCamp::Me);
    EXPECT_EQ(Paused(), "h-s");
    pauses.ResumeOpposeUnits(ePlayerCamp::Enemy);
    EXPECT_EQ(Paused(), "h-s");
    pauses.ResumeOpposeUnits(ePlayerCamp::Me);
    EXPECT_EQ(Paused(), "---");
    pauses.PauseAllButUnits({&hero, &summon});
    EXPECT_EQ(Paused(), "-m-");
    pauses.ResumeAllUnits();
    // Hiding pauses as well, and showing takes back both.
    pauses.HideAllButUnit(monster);
    EXPECT_EQ(Paused(), "h-s");
    EXPECT_TRUE(hero.IsHide);
    pauses.ShowAllButUnit(monster);
    EXPECT_EQ(Paused(), "---");
}

TEST_F(UnitActionControlTest, TheEndOfTheFightForgetsThem)
{
    for (const auto end : {BattleEventControl::Finish, BattleEventControl::InterruptBattle})
    {
        pauses.PauseUnit(hero);
        end(battle);
        // The end of the fight dropped the count but left the flag. With nothing to count down,
        // this resume changes nothing and the hero stays marked.
        pauses.ResumeUnit(hero);
        EXPECT_EQ(Paused(), "h--");
    }
}

TEST_F(UnitActionControlTest, FlagsBelongToUnitsOfTheBattle)
{
    CharacterStatusPool& pool = battle.statusPool;
    pool.SetStatus(hero, CharacterStatus::HightLight, true);
    // Adding a unit that already has flags must keep them.
    pool.Add(hero);
    EXPECT_TRUE(pool.GetStatus(hero, CharacterStatus::HightLight));
    EXPECT_TRUE(pool.IsAttackable(hero));

    pool.SetEntering(summon, true);
    EXPECT_FALSE(pool.AnyMonsterEntering()) << "nobody waits for a summon";
    pool.SetEntering(monster, true);
    EXPECT_TRUE(pool.AnyMonsterEntering());

    hero.SendEvent(CharacterEvent::Run);
    // These setters also send the unit into a state, at once and without a step.
    pool.PauseAI(hero);
    EXPECT_EQ(StateOf(hero), CharacterEvent::Stop);
    pool.SetHardStraight(hero, true);
    EXPECT_EQ(StateOf(hero), CharacterEvent::Hurt);
    pool.SetIdle(hero, true);
    EXPECT_EQ(StateOf(hero), CharacterEvent::Stop);

    pool.Reset();
    // After the reset the pool no longer knows the hero, so setting a flag for him has no effect.
    pool.SetAttackable(hero, true);
    EXPECT_FALSE(pool.IsAttackable(hero));
    EXPECT_FALSE(pool.AnyMonsterEntering());
}
