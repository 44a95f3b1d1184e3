/*
 * Checks damage, healing, hit rolls and the chance of buffs against numbers worked out beforehand.
 * The tests fill two sheets and a skill and pass them to one calculator. A roll leaves its outcome
 * in the calculator, where IsCritical, IsVoid and the later damage or healing read it, so it has
 * to come before them. Results with a chance in them are measured over many calls and compared
 * within a tolerance.
 */
#include "battle/rules/BattleCalculator.h"

#include "battle/rules/BuffTables.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/FightForce.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "support/ViewTest.h"
#include "tables/battle/skillEffect.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"

#include <algorithm>
#include <cmath>

class BattleCalculatorTest : public ViewTest
{
protected:
    BattleCalculatorTest()
    {
        attacker.level = target.level = MainRoleLevel();
        attacker.physiqueAttack = 1000;
        skill.SkillRate = 1;
    }

    static int32_t MainRoleLevel() { return GameData::MainRole()->Level(); }

    /// The damage without its chance, which is checked.
    float Damage(ePlayerType from = ePlayerType::HIRE, ePlayerType to = ePlayerType::HIRE)
    {
        float least = INFINITY;
        float most = 0;
        for (int i = 0; i < 1000; ++i)
        {
            const float damage = calculator.CalculateAttack(attacker, from, target, to, skill);
            least = std::min(least, damage);
            most = std::max(most, damage);
        }
        EXPECT_NEAR(least * 105, most * 90, most);
        return most / 1.05f;
    }

    /// How often a roll ends so.
    float Share(bool (BattleCalculator::*result)() const,
                void (BattleCalculator::*roll)(const FightForce&, const FightForce&))
    {
        // With 20000 rolls the standard deviation of a share is at most about 0.0035, so the
        // tolerance of 0.015 used below leaves more than four of them.
        constexpr int Rolls = 20000;
        int count = 0;
        for (int i = 0; i < Rolls; ++i)
        {
            (calculator.*roll)(attacker, target);
            count += (calculator.*result)();
        }
        return static_cast<float>(count) / Rolls;
    }

    BattleCalculator calculator;
    FightForce attacker;
    FightForce target;
    SkillCfgWraper skill{std::make_shared<CONFIG_battle::skillEffect>(), nullptr};
};

TEST_F(BattleCalculatorTest, LevelsCountAgainstMonstersAndDefenceNeverTakesAll)
{
    struct Case
    {
        const char* name;
        ePlayerType from;
        ePlayerType to;
        int32_t levelsAbove; // of the monster
        int32_t defence;
        float damage;
    };
    constexpr auto Hero = ePlayerType::HIRE;
    constexpr auto Monster = ePlayerType::MONSTER;
    // Defence 400 leaves 1000 - 400 = 600. Defence 950 would leave 50, but a least damage of 123.1
    // takes its place. A higher monster takes less and deals more: ten levels make 500 and thirty
    // 1500, whereas a lower one gains and loses nothing by its level.
    for (const Case& each : {
             Case{"hero on hero", Hero, Hero, 0, 950, 123.1f},
             Case{"hero on hero, levels don't count", Hero, Hero, 10, 400, 600},
             Case{"hero on an equal monster", Hero, Monster, 0, 950, 123.1f},
             Case{"hero on a higher monster", Hero, Monster, 10, 950, 111.5f},
             Case{"hero on a far higher monster", Hero, Monster, 40, 0, 145},
             Case{"higher monster", Monster, Hero, 10, 950, 500},
             Case{"far higher monster", Monster, Hero, 30, 700, 1500},
             Case{"lower monster", Monster, Hero, -10, 400, 600},
         })
    {
        SCOPED_TRACE(each.name);
        // Both sheets get the same level, so the effect comes from the distance to the main role's
        // level and not from a difference between the two.
        attacker.level = target.level = MainRoleLevel() + each.levelsAbove;
        target.physiqueDef = each.defence;
        EXPECT_NEAR(Damage(each.from, each.to), each.damage, each.damage * 0.01f);
    }
}

TEST_F(BattleCalculatorTest, SkillsAndSheetsAddToAHit)
{
    target.physiqueDef = 700;
    attacker.exemptPhysiqueDef = 200;
    skill.SkillRate = 1.5f;
    skill.SkillDamage = 100;
    skill.ExtraDamage = 400;
    EXPECT_NEAR(Damage(), 1500, 15);
    // Both are in ten-thousandths and are added before they are applied: 1500 * (1 + 0.1 - 0.3) =
    // 1200.
    attacker.attackHurt = 1000;
    target.cutHurt = 3000;
    EXPECT_NEAR(Damage(), 1200, 12);

    attacker.critical = 100000;
    // Rolled once; the critical outcome stays for all the calls within Damage and doubles 1200 to
    // 2400. The cut of 5000 then lowers the factor from 2 to 1.5, which makes 1800.
    calculator.CalculateAttackRoundTableProbability(attacker, target);
    EXPECT_NEAR(Damage(), 2400, 24);
    target.cutCritHurt = 5000;
    EXPECT_NEAR(Damage(), 1800, 18) << "the least of a critical hit";

    attacker.physiqueAttack = 0;
    skill.SkillDamage = skill.ExtraDamage = 0;
    target.physiqueDef = attacker.exemptPhysiqueDef = 0;
    EXPECT_EQ(calculator.CalculateAttack(attacker, ePlayerType::HIRE, target, ePlayerType::HIRE, skill), 0)
        << "0 divided by 0";
}

/// However strong the hero is, and on each level of the skill.
TEST_F(BattleCalculatorTest, SkillsAreWorthTheSameShareOfAnyAttack)
{
    struct Case
    {
        const char* skill;
        float share;
    };
    // Two attacks far apart, as a fixed amount in a skill would weigh much more on the small one.
    // A share of 2.2 means 528 at 240 and 13200 at 6000.
    for (const int32_t attack : {240, 6000})
    {
        attacker.physiqueAttack = attack;
        for (const Case& each : {Case{"20100100_1", 1}, Case{"20100101_1", 2.2f}, Case{"20100101_20", 2.77f}})
        {
            skill.SetSkillCfg(SkillCfgHelper::Instance().GetCfg(each.skill).get());
            EXPECT_NEAR(Damage() / static_cast<float>(attack), each.share, 0.03f) << each.skill << " at " << attack;
        }
        for (const Case& each : {Case{"20400101_1", 2.2f}, Case{"20400101_20", 2.77f}})
        {
            skill.SetSkillCfg(SkillCfgHelper::Instance().GetCfg(each.skill).get());
            // Healing has no random spread, so one call and a tolerance of 1 are enough.
            EXPECT_NEAR(static_cast<float>(calculator.CalculateHpRecover(attacker, target, skill)),
                        static_cast<float>(attack) * each.share, 1)
                << each.skill << " at " << attack;
        }
    }
}

TEST_F(BattleCalculatorTest, MagicSkillsGoByTheWeapon)
{
    attacker.spiritAttack = 300;
    target.spiritDef = 20;
    attacker.exemptSpiritDef = 50;
    EXPECT_EQ(AtkAndDefFormula::GetAtkAndDef(SkillType::MagicSkill, attacker, target).attack, 0) << "without one";
    const auto weapon = std::make_shared<MagicCfg>();
    weapon->attackType = static_cast<int32_t>(EAttackType::Magic);
    attacker.FightForceMagicCfg = weapon;
    const auto [attack, defence] = AtkAndDefFormula::GetAtkAndDef(SkillType::MagicSkill, attacker, target);
    EXPECT_EQ(attack, 300);
    // 20 - 50 = -30: a defence that is more than ignored goes below zero here and isn't cut off.
    EXPECT_EQ(defence, -30);
    // Other skills go by the attacker's own type of attack, so the magic weapon doesn't change
    // them.
    EXPECT_EQ(AtkAndDefFormula::GetAtkAndDef(SkillType::UniqueSkill, attacker, target).attack, 1000);
}

TEST_F(BattleCalculatorTest, OneRollDecidesOnMissesAndCriticalHits)
{
    const auto attack = &BattleCalculator::CalculateAttackRoundTableProbability;
    const auto cure = &BattleCalculator::CalculateCureRoundTableProbability;
    attacker.critical = 1000;
    attacker.hit = 1000;
    EXPECT_NEAR(Share(&BattleCalculator::IsCritical, attack), 0.171f, 0.015f) << "a sure hit takes from it";
    EXPECT_NEAR(Share(&BattleCalculator::IsCritical, cure), 0.25f, 0.015f);
    // Dodging makes attacks miss but must not touch cures, which are rolled with the same sheets.
    target.dodge = 2000;
    EXPECT_NEAR(Share(&BattleCalculator::IsVoid, attack), 0.335f, 0.015f);
    EXPECT_EQ(Share(&BattleCalculator::IsVoid, cure), 0);
    attacker.critical = 0;
    target.toughness = 1000;
    EXPECT_EQ(Share(&BattleCalculator::IsCritical, attack), 0);
}

TEST_F(BattleCalculatorTest, HealsGoByBothSheets)
{
    attacker.attackType = static_cast<int32_t>(EAttackType::Magic);
    attacker.spiritAttack = 2000;
    skill.ExtraDamage = 100;
    attacker.treatStrengthen = 50;
    // (2000 + 100) * 1.5 = 3150. treatStrengthen counts in percent, but cutCure below in
    // ten-thousandths: 10000 takes a whole 1 from the factor, leaving 2100 * 0.5 = 1050, which a
    // critical cure doubles.
    EXPECT_EQ(calculator.CalculateHpRecover(attacker, target, skill), 3150);
    target.cutCure = 10000;
    EXPECT_EQ(calculator.CalculateHpRecover(attacker, target, skill), 1050);
    attacker.critical = 100000;
    calculator.CalculateCureRoundTableProbability(attacker, target);
    EXPECT_EQ(calculator.CalculateHpRecover(attacker, target, skill), 2100);
}

TEST_F(BattleCalculatorTest, BuffsTakeHoldByLevelAndResistance)
{
    CONFIG_battle::BufferCfg buff{.BaseHitRate = 0.5f, .LvParam = 0.1f, .ResistParam = 0.001f};
    const auto share = [&]
    {
        int count = 0;
        for (int i = 0; i < 20000; ++i)
        {
            count += BattleCalculator::CalculateBuffActivePercent(buff, 3, target);
        }
        return static_cast<float>(count) / 20000;
    };
    target.level = 5;
    // The target is two levels above the buff's 3, so 0.5 - 2 * 0.1 = 0.3. Resistance then scales
    // what is left: 0.3 * (1 - 500 * 0.001) = 0.15.
    EXPECT_NEAR(share(), 0.3f, 0.015f);
    target.resist = 500;
    EXPECT_NEAR(share(), 0.15f, 0.015f);
    buff.BaseHitRate = 0;
    EXPECT_EQ(share(), 1) << "without a rate always";
}
