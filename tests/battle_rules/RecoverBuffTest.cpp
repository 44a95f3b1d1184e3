/*
 * Checks buffs that restore life or energy, and the one that brings a dead unit back. Recovered
 * measures what a buff gives at the moment it is given, while Kill puts a unit through the steps
 * of a death so that the revival can be followed over time in the unit, the unit lists and the
 * statistics.
 */
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/PlayerMgr.h"
#include "battle_rules/BuffTest.h"

class RecoverBuffTest : public BuffTest
{
protected:
    /// What the monster gets of it at once.
    int64_t Recovered(eBuffType type, const std::string& value, int stacks)
    {
        Take(monster);
        // Life starts at 1 since 0 would mean dead, and that 1 is taken off again below. Life and
        // energy can be summed because each kind fills one of them.
        monster.fightForceControl->SetHp(1);
        monster.fightForceControl->SetSp(0);
        Give(type, value, stacks);
        return monster.Force().curLife - 1 + monster.Force().curEnergy;
    }

    /// As the actions of a dying unit do it.
    void Kill(Character& unit)
    {
        // Life must be 0 before the statistics are told, as IsDieWithOutRivival judges the unit as
        // it is then.
        unit.fightForceControl->SetHp(0);
        battle.statistics.AddCharacterDamageValue(unit, CharacterUtil::IsDieWithOutRivival(unit));
        battle.units.RemoveUnit(unit);
        unit.Clean();
    }
};

TEST_F(RecoverBuffTest, LifeAndEnergyComeByTheKindsOwnRule)
{
    hero.Force().physiqueAttack = 1000;
    hero.Force().spiritAttack = 200;
    hero.Force().treatStrengthen = 20;
    monster.Force().life = 12345;
    monster.Force().addCure = 10;
    monster.Force().cutCure = 5;
    // Stacks multiply the points but not the share of attack: (1000 * 0.5 + 100 * 2) * (1 + 0.20 +
    // 0.10 - 0.05) = 875. With Magic the 200 of spiritAttack count instead, giving 375.
    EXPECT_EQ(Recovered(eBuffType::RECOVER_HP, "0.5|100", 2), 875);
    // This kind goes by full life and leaves the cure bonuses out: 12345 * 0.05 is 617.25.
    EXPECT_EQ(Recovered(eBuffType::PER_RECOVER_HP, "0.05", 1), 617);
    EXPECT_EQ(Recovered(eBuffType::RECOVER_SP, "30", 3), 90);
    hero.Force().attackType = static_cast<int32_t>(EAttackType::Magic);
    EXPECT_EQ(Recovered(eBuffType::RECOVER_HP, "0.5|100", 2), 375);

    EXPECT_EQ(Recovered(eBuffType::RECOVER_HP, "0.5", 1), 0);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

TEST_F(RecoverBuffTest, TheDeadRiseAfterFiveSeconds)
{
    Give(hero, eBuffType::RIVIVAL, "");
    StepFor(2);
    Kill(hero);
    EXPECT_EQ(battle.units.PlayerDeadCount(), 1);
    StepFor(4.8f);
    EXPECT_TRUE(hero.IsDie());
    StepFor(0.4f);
    EXPECT_EQ(hero.Force().curLife, 1000);
    EXPECT_EQ(battle.units.PlayerDeadCount(), 0);
    EXPECT_EQ(battle.units.GetPlayerList().size(), 1U);
    StepFor(0.5f);
    Kill(hero);
    EXPECT_TRUE(CharacterUtil::IsDieWithOutRivival(hero)) << "once only";
}

TEST_F(RecoverBuffTest, ADeathIsFinalWhenTheBuffEndsFirst)
{
    Give(hero, eBuffType::RIVIVAL, "");
    // After 8 seconds too little of the buff is left for the five that a revival takes. The death
    // is first booked as not final and corrected when the buff ends.
    StepFor(8);
    Kill(hero);
    ASSERT_EQ(battle.statistics.ListHurtValue().size(), 1U);
    EXPECT_FALSE(battle.statistics.ListHurtValue()[0].isDead);
    StepFor(3);
    EXPECT_TRUE(CharacterUtil::IsDieWithOutRivival(hero));
    EXPECT_TRUE(battle.statistics.ListHurtValue()[0].isDead);
    EXPECT_EQ(battle.units.PlayerDeadCount(), 1);
}
