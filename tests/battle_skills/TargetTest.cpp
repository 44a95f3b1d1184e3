/*
 * Checks whom a skill aims at, whom its projectile strikes and where a unit looks. One hero stands
 * at 0 and three enemies at 3, 5 and 9, so distances and the order from left to right can be read
 * from these numbers. Most tests describe a rule as a row and compare the list from the selector,
 * whose order matters. The last ones ask the hero's SkillControl and TargetControl, which decide
 * on reach, target and direction.
 */
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/SkillBulletTargetSelector.h"
#include "battle/skills/SkillEffectTargetSelector.h"
#include "battle/skills/TargetControl.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/FightForce.h"
#include "battle/units/InvisibleNpcHolder.h"
#include "battle/units/NpcCharacter.h"
#include "battle_skills/SkillTest.h"

using engine::Vec3;

namespace
{
class TargetSelectorTest : public SkillTest
{
protected:
    // This hides the function of the same name in SkillTest, so tests that want a row by skill
    // type have to name that class.
    static Row RowOf(EffectTargetType rule, int32_t count = 1, TargetType side = TargetType::Rival)
    {
        Row row;
        row.EffectTargetType = static_cast<int32_t>(rule);
        row.EffectTargetNumber = count;
        row.TargetType = static_cast<int32_t>(side);
        return row;
    }
    UnitList Find(const Row& row) { return SkillEffectTargetSelector::FindSkillTargetList(hero, row, &near); }
    UnitList Find(EffectTargetType rule, int32_t count = 1) { return Find(RowOf(rule, count)); }

    Character& hero = AddHero();
    Character& near = AddMonster(3);
    Character& middle = AddMonster(5);
    Character& far = AddMonster(9);
};
} // namespace

TEST_F(TargetSelectorTest, EachRulePicksItsBest)
{
    // The middle enemy has the most life but only a tenth of its full 50000, so it wins both by
    // amount and by the lowest percentage. The percentage is stored and has to be worked out again
    // after the change.
    middle.Force().curLife = 5000;
    middle.Force().life = 50000;
    middle.Force().CalcuPercent();
    // The overall rules take the better of both kinds: 900 spirit beats 500 physique for attack,
    // and 90 beats 70 for defence.
    near.Force().spiritAttack = 900;
    far.Force().physiqueAttack = 500;
    middle.Force().physiqueDef = 70;
    far.Force().spiritDef = 90;
    const std::pair<EffectTargetType, Character*> rules[] = {
        {EffectTargetType::X_AXISNEAR, &near},        {EffectTargetType::REAL_DISTANCE, &near},
        {EffectTargetType::FAR_DISTANCE, &far},       {EffectTargetType::MAX_HP, &middle},
        {EffectTargetType::MIN_HP_PERCENT, &middle},  {EffectTargetType::MAX_ATTACK, &near},
        {EffectTargetType::MAX_PHYSICS_ATTACK, &far}, {EffectTargetType::MAX_SPIRIT_ATTACK, &near},
        {EffectTargetType::MAX_DEFENSE, &far},        {EffectTargetType::MAX_PHYSICE_DEFENSE, &middle},
        {EffectTargetType::MAX_SPIRIT_DEFENSE, &far},
    };
    for (const auto& [rule, best] : rules)
    {
        EXPECT_EQ(Find(rule), UnitList{best}) << EnumName(rule);
        EXPECT_EQ(Find(rule, 0), UnitList{best}) << "at least one";
        // The rule decides who is chosen, not the order of the result. With room for all three,
        // each rule gives the same list.
        EXPECT_EQ(Find(rule, 5), (UnitList{&near, &middle, &far})) << "from left to right";
    }
    // An unknown rule finds nobody and logs an error, but doesn't stop the search with an
    // exception.
    EXPECT_TRUE(Find(static_cast<EffectTargetType>(99)).empty());
    EXPECT_EQ(log.Take(engine::LogKind::Error), std::vector<std::string>{"[没有该目标类型，目标类型：99]"});
}

TEST_F(TargetSelectorTest, HiddenAndUntouchableUnitsCountForSomeRules)
{
    near.IsHide = true;
    battle.statusPool.SetAttackable(near, false);
    Character& summon = AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_NORMAL, 4);
    // The hidden enemy at 3 is skipped, so the summoned one at 4 is nearest. The rule for the most
    // life does the opposite: it leaves out the summoned unit and counts the hidden one.
    EXPECT_EQ(Find(EffectTargetType::X_AXISNEAR), UnitList{&summon});
    EXPECT_EQ(Find(EffectTargetType::ALL), (UnitList{&summon, &middle, &far}));
    EXPECT_EQ(Find(EffectTargetType::MAX_HP, 9), (UnitList{&near, &middle, &far}));
    middle.Force().curLife = 0;
    EXPECT_EQ(Find(EffectTargetType::MAX_HP, 9), (UnitList{&near, &far}));
    EXPECT_EQ(Find(EffectTargetType::ALL), (UnitList{&summon, &middle, &far})) << "the dead too";
}

TEST_F(TargetSelectorTest, AConfusedUnitTurnsOnItsOwnSide)
{
    Character& friendOfHero = AddHero(-2);
    const Row helps = RowOf(EffectTargetType::ALL, 1, TargetType::Self);
    EXPECT_EQ(Find(helps), (UnitList{&friendOfHero, &hero}));
    const RemovalAction sane = hero.statusControl->AddStatus(RoleStatusEnum::PUZZLE);
    // Confusion swaps the sides for both kinds of skill: help goes to the enemies and strikes go
    // to friends.
    EXPECT_EQ(Find(helps), (UnitList{&near, &middle, &far}));

    Row strikes = RowOf(EffectTargetType::X_AXISNEAR);
    EXPECT_EQ(Find(strikes), UnitList{&hero});
    strikes.Type = static_cast<int32_t>(SkillType::NormalAttack);
    // The hero is removed after the choice is made. As the nearest he takes the only place and
    // nobody is left; with two places the friend remains.
    EXPECT_TRUE(Find(strikes).empty()) << "but never itself";
    strikes.EffectTargetNumber = 2;
    EXPECT_EQ(Find(strikes), UnitList{&friendOfHero});
    sane();
}

TEST_F(TargetSelectorTest, SkillsAimAtPlacesToo)
{
    Row row = RowOf(EffectTargetType::FIX_TARGET_DISTANCE);
    row.Distance = 4;
    row.TotalTime = 7;
    const UnitList places = Find(row);
    ASSERT_EQ(places.size(), 1u);
    // A step is half a unit here, so 4 steps lead from the enemy at 3 back to 1.
    EXPECT_EQ(places.front()->Position(), Vec3(1, 0, -3)) << "so many steps before an enemy, on the middle line";
    EXPECT_EQ(places.front()->m_playerCamp, ePlayerCamp::Enemy);
    // A place is represented by an invisible unit of the enemy's camp. The battle holds it, and
    // the row's TotalTime becomes its shortest life.
    const std::vector<NpcCharacter*> held = battle.invisibleNpcs.GetAllInvisibleNpc();
    ASSERT_EQ(held.size(), 1u);
    EXPECT_EQ(held.front(), places.front());
    EXPECT_EQ(held.front()->minAliveTime, 7);

    row.EffectTargetType = static_cast<int32_t>(EffectTargetType::FIX_DISTANCE);
    ASSERT_EQ(Find(row).size(), 1u);
    EXPECT_EQ(Find(row).front()->Position(), Vec3(-2, 0, -3));

    row.EffectTargetType = static_cast<int32_t>(EffectTargetType::FORWARD);
    hero.Owner()->SetForward({-1, 0, 0});
    ASSERT_EQ(Find(row).size(), 1u);
    // The hero at 0 looks to the left, and 4 steps of half a unit take the place to -2.
    EXPECT_EQ(Find(row).front()->Position(), Vec3(-2, 0, -3));

    row.EffectTargetType = static_cast<int32_t>(EffectTargetType::Center);
    ASSERT_EQ(Find(row).size(), 1u);
    // The centre is the mean of the three enemies: (3 + 5 + 9) / 3.
    EXPECT_NEAR(Find(row).front()->Position().x, 17.0f / 3, 0.001f);
}

TEST_F(TargetSelectorTest, ShotsAreDealtOutByChance)
{
    const UnitList targets{&near, &far};
    // The choice is random, so only its limits are checked, over many rounds. Five shots at two
    // targets with at most two each can place no more than four. A limit of 0 is treated as 1.
    for (int32_t i = 0; i < 50; ++i)
    {
        const UnitList picked = SkillEffectTargetSelector::GetComboRandomTargetList(targets, 5, 2);
        EXPECT_LE(picked.size(), 4u);
        EXPECT_LE(std::ranges::count(picked, &near), 2);
        EXPECT_LE(std::ranges::count(picked, &far), 2);
        EXPECT_LE(SkillEffectTargetSelector::GetComboRandomTargetList(targets, 5, 0).size(), 2u) << "once at least";
    }
    EXPECT_TRUE(SkillEffectTargetSelector::GetComboRandomTargetList(targets, 0, 2).empty());
}

TEST_F(TargetSelectorTest, AProjectileStrikesAroundItsTarget)
{
    const auto find = [&](BulletType type, float range)
    {
        Row row;
        row.BulletTargetType = static_cast<int32_t>(type);
        row.BulletTargetParam = range;
        return SkillBulletTargetSelector::FindBulletTargetList(row, hero, &near);
    };
    EXPECT_EQ(find(BulletType::Single, 0), UnitList{&near});
    EXPECT_EQ(find(BulletType::Range, 0), UnitList{&near});
    // The middle enemy is exactly 2 away from the target and is still struck. The range is
    // measured from the target, not from the hero.
    EXPECT_EQ(find(BulletType::Range, 2), (UnitList{&near, &middle})) << "as far counts";
    EXPECT_EQ(find(BulletType::All, 0), (UnitList{&near, &middle, &far}));
    battle.statusPool.SetAttackable(near, false);
    // A target that can't be attacked is lost even though it was aimed at, and no other takes its
    // place.
    EXPECT_TRUE(find(BulletType::Single, 0).empty());
    EXPECT_EQ(find(BulletType::All, 0), (UnitList{&middle, &far}));
    EXPECT_TRUE(find({}, 0).empty());
}

TEST_F(TargetSelectorTest, ASkillNeedsAnEnemyInReach)
{
    SkillControl& skills = *hero.skillControl;
    Row row = SkillTest::RowOf(SkillType::UniqueSkill);
    row.FindTargetDistance = 3;
    // The limit is strict here, unlike the range of a projectile: the nearest enemy is exactly 3
    // away.
    EXPECT_FALSE(skills.CanDoSkill(row)) << "just as far isn't nearer";
    row.FindTargetDistance = 3.1f;
    EXPECT_TRUE(skills.CanDoSkill(row));
    near.IsHide = true;
    // The others stand at 5 and 9, so without the near one nobody is within 3.1.
    EXPECT_FALSE(skills.CanDoSkill(row));
    near.IsHide = false;
    battle.statusPool.SetAttackable(near, false);
    EXPECT_FALSE(skills.CanDoSkill(row));
    // A death skill can be used although the near enemy is still untouchable.
    EXPECT_TRUE(skills.CanDoSkill(SkillTest::RowOf(SkillType::DieSkill)));
}

TEST_F(TargetSelectorTest, AUnitKeepsItsTargetWhileItCan)
{
    TargetControl& target = *hero.targetControl;
    target.SetTarget(&far);
    EXPECT_TRUE(target.HasTarget());
    EXPECT_EQ(target.GetTarget(), &far);
    // All of them die, so there is no other enemy to turn to.
    for (Character* unit : {&near, &middle, &far})
    {
        unit->Force().curLife = 0;
    }
    EXPECT_FALSE(target.HasTarget());
    EXPECT_EQ(target.GetTarget(), nullptr);
}

TEST_F(TargetSelectorTest, AUnitLooksAtItsTarget)
{
    const auto looksAt = [&](Vec3 direction) { return glm::length(hero.Owner()->Forward() - direction) < 0.001f; };
    TargetControl& target = *hero.targetControl;
    hero.Owner()->SetForward({1, 0, 0});
    // Keeps the direction to the right as the one the hero returns to when he has nothing to look
    // at.
    target.SetOriginForward(hero);

    // The height is ignored, which leaves only the way along z.
    target.FaceTarget({0, 2, -5});
    EXPECT_TRUE(looksAt({0, 0, -1})) << "upright";
    // Straight above, no level direction remains, so he keeps looking where he did. His own
    // position instead turns him back to the stored direction.
    target.FaceTarget({0, 3, 0});
    EXPECT_TRUE(looksAt({0, 0, -1})) << "nothing is straight above";
    target.FaceTarget(hero.Position());
    EXPECT_TRUE(looksAt({1, 0, 0}));

    near.Owner()->SetPosition({-3, 0, 0});
    target.SetTarget(&near);
    // A rule that picks a single enemy turns him to his target on the left, while one that takes
    // all turns him back to the right.
    target.FaceTarget(*Make(RowOf(EffectTargetType::X_AXISNEAR)));
    EXPECT_TRUE(looksAt({-1, 0, 0}));
    target.FaceTarget(*Make(RowOf(EffectTargetType::ALL)));
    EXPECT_TRUE(looksAt({1, 0, 0})) << "of many to none";
}
