/*
 * Checks how buffs change a hit at two points: before the damage is calculated, on copies of both
 * sides' sheets, and after it, on the resulting number. Hit runs the second step alone, the sheets
 * lambda runs the first, and the last test puts the calculator between them. Buffs take their
 * settings from the fixture's row and effect, so a test changes those before it calls Give.
 */
#include "battle/rules/BattleCalculator.h"
#include "battle/rules/BuffLogicControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle_rules/BuffTest.h"
#include "tables/battle/skillEffect.h"

class HitBuffsTest : public BuffTest
{
protected:
    /// What the hero's hit of this damage still does to the monster.
    float Hit(float damage) { return BuffLogicControl::OnBuffAddonAfterAttackCalculate(hero, monster, damage); }
};

TEST_F(HitBuffsTest, AShieldTakesDamageOfItsTypeUntilItIsUsedUp)
{
    // The Magic hit passes whole and costs the shield nothing. Of the 500 points the first
    // Physical hit uses 300 and the second the other 200, so 100 of its 300 get through.
    Give(eBuffType::SHIELD_ATTACK, "Physical|500");
    hero.Force().attackType = static_cast<int32_t>(EAttackType::Magic);
    EXPECT_EQ(Hit(300), 300);
    hero.Force().attackType = static_cast<int32_t>(EAttackType::Physical);
    EXPECT_TRUE(monster.statusControl->IsShield());
    EXPECT_EQ(Hit(300), 0);
    EXPECT_EQ(Hit(300), 100);
    EXPECT_EQ(Hit(300), 300) << "it is fading";
    StepFor(1);
    EXPECT_FALSE(monster.statusControl->IsShield());

    effect.PreDuration = 1;
    Give(eBuffType::SHIELD_ATTACK, "2|500");
    EXPECT_EQ(Hit(300), 300) << "it is still coming up";
    StepFor(1.5f);
    EXPECT_EQ(Hit(500), 0) << "any type, and just enough";
    EXPECT_EQ(Hit(1), 1);
}

TEST_F(HitBuffsTest, DamageIsCutByPercentAndByPoints)
{
    Give(eBuffType::PER_CUT_HURT, "30", 3);
    EXPECT_FLOAT_EQ(Hit(1000), 700) << "stacks don't count";
    Take(monster);
    // Here stacks do count: 150 * 3 = 450 points, which leaves 50 of 500, while 400 stops at 0
    // instead of going negative.
    Give(eBuffType::REDUCE_ATTACK, "150", 3);
    EXPECT_EQ(Hit(500), 50);
    EXPECT_EQ(Hit(400), 0);
    Take(monster);
    EXPECT_EQ(Hit(400), 400);

    Give(eBuffType::PER_CUT_HURT, "100");
    EXPECT_EQ(Hit(400), 400);
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"[PerHurtCutBuff] Illegal BuffValue ,The PerHurtCutValue Must be < 100"});
}

TEST_F(HitBuffsTest, HitsHealWhoeverDealsThem)
{
    const auto healed = [this](eBuffType type, const std::string& value)
    {
        Take(hero);
        Give(hero, type, value, 2);
        EXPECT_TRUE(hero.statusControl->IsVampire());
        hero.fightForceControl->SetHp(100);
        hero.m_BuffMgr->CalculateControl().Execute(type, 1000);
        return hero.Force().curLife - 100;
    };
    // The percentage is in ten-thousandths: 0.2 * 2 stacks * 1000 damage = 400. The other kind
    // goes by points per stack, 50 * 2.
    EXPECT_EQ(healed(eBuffType::VampireDamagePercent, "2000"), 400);
    EXPECT_EQ(healed(eBuffType::VampireHpValue, "50"), 100);
    Take(hero);
    EXPECT_FALSE(hero.statusControl->IsVampire());
}

TEST_F(HitBuffsTest, HitsGoByChangedSheets)
{
    const auto sheets = [this](eBuffType type, const std::string& value, int stacks)
    {
        Take(hero);
        Give(hero, type, value, stacks);
        std::pair<FightForce, FightForce> copies;
        copies.second.toughness = 100;
        copies.second.physiqueDef = copies.second.spiritDef = 1000;
        BuffLogicControl::OnBuffAddonBeforeAttackCalculate(hero, copies.first, copies.second);
        return copies;
    };
    EXPECT_EQ(sheets(eBuffType::EXTERN_ATTACK, "500", 2).first.attackHurt, 1000);
    // Stacks add up before they cut: 3 * 0.1 takes 30% off 1000.
    EXPECT_EQ(sheets(eBuffType::PER_REDUCE_PDEFENCE, "0.1", 3).second.physiqueDef, 700);
    EXPECT_EQ(sheets(eBuffType::PER_REDUCE_MDEFENCE, "0.5", 1).second.spiritDef, 500);

    const auto [attacker, target] = sheets(eBuffType::CRITICAL, "2000", 2);
    // The buff clears the toughness of 100 that sheets had set, besides raising the attacker's
    // rating.
    EXPECT_EQ(target.toughness, 0);
    battle.calculator.CalculateAttackRoundTableProbability(attacker, target);
    EXPECT_TRUE(battle.calculator.IsCritical()) << "a rating of 4000 is certain";
}

TEST_F(HitBuffsTest, BuffsOfBothSidesMeetInAHit)
{
    row.OverlappingType = static_cast<int32_t>(eBuffOverlappingType::INDEPENDENT);
    Give(hero, eBuffType::EXTERN_ATTACK, "500", 2);
    Give(hero, eBuffType::PER_REDUCE_PDEFENCE, "0.5");
    Give(eBuffType::PER_CUT_HURT, "20");
    Give(eBuffType::SHIELD_ATTACK, "Physical|300");
    hero.Force().physiqueAttack = 1000;
    monster.Force().physiqueDef = 999;
    SkillCfgWraper skill(std::make_shared<CONFIG_battle::skillEffect>(), nullptr);
    skill.SkillRate = 1;
    // Fresh copies for each strike keep the buffs' changes from piling up on the units' own
    // sheets.
    const auto strike = [&]
    {
        FightForce attacker = hero.Force();
        FightForce target = monster.Force();
        BuffLogicControl::OnBuffAddonBeforeAttackCalculate(hero, attacker, target);
        return Hit(battle.calculator.CalculateAttack(attacker, ePlayerType::HIRE, target, ePlayerType::HIRE, skill));
    };
    // Both bounds differ by exactly the shield's 300, so the 20% cut comes first and the shield
    // takes its part of what is left.
    const float first = strike();
    EXPECT_TRUE(first >= 96 && first <= 162) << first;
    const float second = strike();
    EXPECT_TRUE(second >= 396 && second <= 462) << second << ": the shield is gone";
}
