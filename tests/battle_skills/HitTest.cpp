/*
 * Applies hits directly through BulletUtil::HitResult, without a projectile, and checks what they
 * do to life, energy and the battle around them. The helper Hit always strikes as the hero, and
 * the results are read from the units' Force() and from the list hits. BattleHooks functions stand
 * in for the story, the camera and the damage display. The last test uses a fixture of its own,
 * because it needs the buffs of BuffTest.
 */
#include "battle/skills/BulletUtil.h"
#include "battle_rules/BuffTest.h"
#include "battle_skills/ShotTest.h"

namespace
{
class HitTest : public ShotTest
{
protected:
    void Hit(const Skill& skill, const UnitRefs& targets) { BulletUtil::HitResult(&hero, skill, targets); }

    Character& monster = AddTarget(2);
};
} // namespace

TEST_F(HitTest, BothSidesGainEnergyAndAKillGivesMore)
{
    hero.m_playerType = ePlayerType::MAINPLAYER;
    FightForce& sheet = hero.Force();
    sheet.attackEnergy = 10;
    sheet.beatenEnergy = 7;
    sheet.struckEnergy = 100;
    sheet.MaxMagicPoint = 1000;
    sheet.attackVampire = 50;
    hero.fightForceControl->SetHp(500);
    monster.Force().energyTrans = 2;
    monster.Force().energyTransFactorList = {0, 101, 1};
    monster.Force().beatenEnergy = 500; // that of the attacker counts

    Row row = ShotRow(FlyType::CountDown);
    row.EnergyRecovery = 200;
    row.MagicEnergyRecovery = 250;
    row.Vampire = 1;
    const Skill skill = SkillOf(row);
    Hit(skill, {&monster});
    ASSERT_EQ(hits.size(), 1u);
    // The attacker gets its own attackEnergy of 10 for the hit.
    EXPECT_EQ(sheet.curEnergy, 10);
    // The 50 of attackVampire come on top of the 500 life set above.
    EXPECT_EQ(sheet.curLife, 550);
    // The base of 7 is the hero's beatenEnergy, not the monster's 500. With a damage of 100, for
    // example, the sum would be 7 + 2 * 10 = 27.
    EXPECT_EQ(monster.Force().curEnergy, 7 + 2 * (hits[0].damage / 10)) << "2 for each percent of its life";
    EXPECT_EQ(sheet.MagicPercent, 0);

    // The handle is const but the skill behind it is not, so the next hits use the same skill with
    // its new type.
    skill->m_SkillType = SkillType::UniqueSkill;
    monster.fightForceControl->SetHp(1);
    Hit(skill, {&monster});
    EXPECT_TRUE(monster.IsDie());
    // The 10 from before, 100 of struckEnergy for the kill and 200 of EnergyRecovery make 310.
    // Another attackEnergy would make it 320.
    EXPECT_EQ(sheet.curEnergy, 310) << "unique skills give none for the hit itself";
    // MagicEnergyRecovery over MaxMagicPoint: 250 / 1000. It was still 0 after the first hit,
    // which killed nobody.
    EXPECT_FLOAT_EQ(sheet.MagicPercent, 0.25f);
    Hit(skill, {&monster});
    EXPECT_EQ(hits.size(), 2u) << "nobody dies twice";
}

TEST_F(HitTest, ReachesOnlyWhoIsThere)
{
    Character& hidden = AddTarget(3);
    Character& far = AddTarget(25);
    // Further from the hero than the one at 25, yet it is hit and that one isn't, so the limit is
    // not a plain distance in both directions.
    Character& behind = AddTarget(-30);
    hidden.IsHide = true;
    Hit(SkillOf(ShotRow(FlyType::CountDown)), {&hidden, &monster, &far, &behind});
    EXPECT_EQ(HitsOn(monster), 1);
    EXPECT_EQ(HitsOn(behind), 1);
    EXPECT_EQ(hits.size(), 2u);
}

TEST_F(HitTest, HelpsOrHurts)
{
    Character& friendly = AddHero(1);
    friendly.fightForceControl->SetHp(500);
    Row row = ShotRow(FlyType::CountDown);
    row.HitType = static_cast<int32_t>(SkillEffectEnum::eBulletType::ASSIST);
    Hit(SkillOf(row), {&friendly});
    // An assisting hit adds 100 life and leaves no entry in hits.
    EXPECT_EQ(friendly.Force().curLife, 600);
    EXPECT_TRUE(hits.empty());
}

TEST_F(HitTest, TheStoryMaySetTheDamageOfAFirstFight)
{
    // The hook sets a damage of 1 for a single model and returns -1 for others.
    BattleHooks::Instance().heroDamage = [](ePlayerType, int32_t modelId) { return modelId == 301001 ? 1 : -1; };
    const Skill skill = SkillOf(ShotRow(FlyType::CountDown));
    Hit(skill, {&monster});
    // The hook stays in place, so this flag alone makes the second hit do its normal damage.
    battle.info.haveCleared = true;
    Hit(skill, {&monster});
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_EQ(hits[0].damage, 1);
    EXPECT_GT(hits[1].damage, 80);
}

TEST_F(HitTest, TheLastEnemyFallsInSlowMotion)
{
    int32_t count = 0;
    // Counts just the calls that forbid turning the camera, which is how the slow motion shows
    // itself here.
    BattleHooks::Instance().setCanRotateCamera = [&](bool canRotate) { count += canRotate ? 0 : 1; };
    Character& other = AddTarget(4);
    const Skill skill = SkillOf(ShotRow(FlyType::CountDown));
    monster.fightForceControl->SetHp(1);
    other.fightForceControl->SetHp(1);
    Hit(skill, {&monster});
    // One enemy is still alive, so the first kill must not start it.
    EXPECT_EQ(count, 0);
    Hit(skill, {&other});
    EXPECT_EQ(count, 1);
}

class CriticalHitTest : public BuffTest
{
};

TEST_F(CriticalHitTest, BuffsHaveTheirSayInTheRoll)
{
    battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
    bool isCriticalHit = false;
    BattleHooks::Instance().showUnitHpDamage = [&](Character&, int64_t, bool isCritical, const std::string&)
    { isCriticalHit = isCritical; };
    // The chance of a critical hit comes from this buff, so the test also shows that buffs are
    // asked during the roll.
    Give(hero, eBuffType::CRITICAL, "4000");
    hero.Force().physiqueAttack = 100;
    SkillCfgWraper skill(std::make_shared<const CONFIG_battle::skillEffect>(), nullptr);
    skill.HitRate = 1;
    skill.SkillRate = 1;
    BulletUtil::HitResult(&hero, std::make_shared<SkillCfgWraper>(skill), {&monster});
    EXPECT_TRUE(isCriticalHit) << "a rating of 4000 is certain";
}
