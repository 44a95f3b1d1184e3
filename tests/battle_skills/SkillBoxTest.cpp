/*
 * Checks how skills become ready and how a SkillBox stores, finds and chooses them. Most skills
 * are built in the test with a cooldown and the time already passed, so readiness can be worked
 * out by hand. The later tests go through a unit's SkillControl, which fills the box and passes on
 * the speed of its unit. Readiness often needs a small update first, because a cooldown must be
 * exceeded and not just reached.
 */
#include "battle/flow/BattleEventControl.h"
#include "battle/units/FightForce.h"
#include "battle_skills/SkillTest.h"
#include "tables/role/SkillCfg.h"

namespace
{
class SkillBoxTest : public SkillTest
{
protected:
    // The skill is ready at once if passed is more than seconds: (1, 2) is ready, while (9, 0) has
    // to wait.
    static Skill WithCooldown(float seconds, float passed, int32_t priority = 0)
    {
        Row row;
        row.CD = seconds;
        row.StartCDTime = passed;
        row.Priority = priority;
        return Make(row);
    }
};
} // namespace

TEST_F(SkillBoxTest, ASkillIsReadyOnceItsCooldownIsOver)
{
    const Skill skill = WithCooldown(5, 5);
    EXPECT_FALSE(skill->IsSkillActive()) << "just as long isn't longer";
    skill->OnUpdate(0.01f);
    EXPECT_TRUE(skill->IsSkillActive());
    EXPECT_TRUE(WithCooldown(5, 6)->IsSkillActive());

    // A plain comparison would find 1000 greater than -1. A negative cooldown instead keeps the
    // skill shut, whatever time passes and even after active().
    const Skill never = WithCooldown(-1, 0);
    never->active();
    never->OnUpdate(1000);
    EXPECT_FALSE(never->IsSkillActive());
}

TEST_F(SkillBoxTest, CooldownsChange)
{
    const Skill skill = WithCooldown(10, 8.1f);
    // The 10 seconds shrink to 8, as 10 / 1.25 does, and 8.1 have passed. Half a second more then
    // puts the cooldown out of reach again.
    skill->ChangeCdTimePercent(2500);
    EXPECT_TRUE(skill->IsSkillActive()) << "8 seconds";
    skill->ChangeCdTime(0.5f);
    EXPECT_FALSE(skill->IsSkillActive());

    skill->SetSkillSpeed(2);
    EXPECT_TRUE(skill->IsSkillActive()) << "5 seconds";
    // The speed divides the original 10 seconds, giving 8, and not the 5 left by the speed before,
    // which would give 4.
    skill->SetSkillSpeed(1.25f);
    EXPECT_EQ(skill->Speed, 1.25f);
    EXPECT_TRUE(skill->IsSkillActive()) << "8 seconds: the factors don't pile up";
    skill->RecoverOriginalCDTime();
    EXPECT_FALSE(skill->IsSkillActive());
}

TEST_F(SkillBoxTest, TheMostUrgentAutoSkillGoesFirst)
{
    SkillBox box;
    EXPECT_FALSE(box.IsAutoSkillActive());
    // A lower number is more urgent, and among equals the one added earlier wins. The waiting
    // skill has the lowest number of all but is passed over while its cooldown runs.
    const Skill late = WithCooldown(1, 2, 2);
    const Skill first = WithCooldown(1, 2, 1);
    const Skill equal = WithCooldown(1, 2, 1);
    const Skill waiting = WithCooldown(9, 0, 0);
    for (const Skill& skill : {late, first, equal, waiting})
    {
        box.AddAuto(skill);
    }
    EXPECT_TRUE(box.IsAutoSkillActive());
    EXPECT_EQ(box.GetAutoSkill(), first);

    for (const Skill& skill : {late, first, equal})
    {
        skill->ResetCD();
    }
    EXPECT_FALSE(box.IsAutoSkillActive());
    EXPECT_EQ(box.GetAutoSkill(), first) << "the last choice stays";
    // This makes every auto skill ready at the next update, so now the waiting one wins with its
    // priority of 0.
    box.ActiveAutoSkill();
    box.UpdateCD(0.01f);
    EXPECT_TRUE(box.IsAutoSkillActive());
    EXPECT_EQ(box.GetAutoSkill(), waiting);
}

TEST_F(SkillBoxTest, FindsSkillsByPartsOfTheirIds)
{
    SkillBox box;
    const Skill unique = Make({}, "1001_2");
    box.AddUnique(unique);
    EXPECT_EQ(box.GetSkillById("1001"), unique);
    EXPECT_EQ(box.GetSkillById("2"), unique);
    // Only whole parts between the underscores count: "100" begins the id but isn't one of its
    // parts.
    EXPECT_EQ(box.GetSkillById("100"), nullptr);
    EXPECT_EQ(box.GetSkillById(""), nullptr);
    const Skill automatic = Make({}, "1001_3");
    box.AddAuto(automatic);
    EXPECT_EQ(box.GetSkillById("1001"), automatic) << "auto skills come first";
}

TEST_F(SkillBoxTest, EntranceAndDeathOutliveTheOthers)
{
    SkillBox box;
    const Skill enter = Make({});
    const Skill die = Make({});
    box.AddEnter(enter);
    box.AddDie(die);
    box.AddStart(Make({}));
    box.AddAuto(Make({}));
    box.SetStartSkillState(true);
    box.SetCurrent(enter);
    // The box sets the type itself, as the row doesn't name one.
    EXPECT_EQ(die->m_SkillType, SkillType::DieSkill);
    EXPECT_TRUE(box.CanDoStartSkill());

    // Start and auto skills go, along with the permission to start. The entrance, the death and
    // the current skill stay the same objects.
    box.ClearAllSkill();
    EXPECT_FALSE(box.CanDoStartSkill());
    EXPECT_EQ(box.GetStartSkill(), nullptr);
    EXPECT_TRUE(box.GetAutoSkillList().empty());
    EXPECT_EQ(box.GetEnterSkill(), enter);
    EXPECT_EQ(box.GetDieSkill(), die);
    EXPECT_EQ(box.GetCurrent(), enter);
}

TEST_F(SkillBoxTest, SkillsCanDoWithoutTheCamera)
{
    const auto row = SkillCfgHelper::Instance().GetCfg("20100101_1");
    ASSERT_TRUE(row);
    // The table is shared with other tests, so the changed row is restored at the end. The
    // assertion stands before the change because it leaves the test when it fails.
    auto& changed = const_cast<SkillCfg&>(*row);
    const std::string original = std::exchange(changed.skillEffectId2, "20100102");
    SkillBox box;
    const Skill unique = Make({}, row->skillId);
    const Skill normal = Make({}, row->skillId);
    box.AddUnique(unique);
    box.AddNormal(normal);

    // False brings in the effect named by skillEffectId2, true the usual one. The normal skill
    // keeps the empty row from Make, whose id is 0.
    box.ChangeAllSkillEffect(false);
    EXPECT_EQ(unique->GetEffectCfg()->Id, 20100102);
    box.ChangeAllSkillEffect(true);
    EXPECT_EQ(unique->GetEffectCfg()->Id, 20100101);
    EXPECT_EQ(normal->GetEffectCfg()->Id, 0);
    changed.skillEffectId2 = original;
}

TEST_F(SkillBoxTest, PricesAreThoseOfTheNextLevel)
{
    const auto price = SkillEffectCfgMgr::GetByOrderAndLevel(1, 1);
    ASSERT_TRUE(price);
    EXPECT_EQ(price->coin, 300);
    // A level without a row gives an empty result, so callers have to check it before they read
    // the price.
    EXPECT_FALSE(SkillEffectCfgMgr::GetByOrderAndLevel(1, 99));
}

TEST_F(SkillBoxTest, EveryFightBeginsWithAllSkillsReady)
{
    SkillControl& skills = *AddHero().skillControl;
    const Skill normal = WithCooldown(1.5f, 0);
    skills.AddSkill(SkillType::NormalAttack, normal);
    skills.AddSkill(SkillType::StartSkill, Make({}));
    skills.AddSkill(SkillType::BeginBattleSkill, Make({}));
    EXPECT_FALSE(skills.GetSkillBox()->CanDoStartSkill());

    // Both permissions are given at once, but the normal attack needs the following update to get
    // past its 1.5 seconds.
    BattleEventControl::InBattle();
    EXPECT_TRUE(skills.GetSkillBox()->CanDoStartSkill());
    EXPECT_TRUE(skills.GetSkillBox()->CanDoBeginBattleSkill());
    EXPECT_FALSE(normal->IsSkillActive());
    skills.GetSkillBox()->UpdateCD(0.01f);
    EXPECT_TRUE(normal->IsSkillActive());
}

TEST_F(SkillBoxTest, TheNormalAttackIsAsFastAsItsUnit)
{
    Character& hero = AddHero();
    hero.Force().NormalAttackSpeedFactor = 2;
    // At double speed 1 second becomes 0.5, and 0.6 have passed. The unique skill ignores the
    // factor and still needs its full second.
    const Skill normal = WithCooldown(1, 0.6f);
    const Skill unique = WithCooldown(1, 0.6f);
    hero.skillControl->AddSkill(SkillType::NormalAttack, normal);
    hero.skillControl->AddSkill(SkillType::UniqueSkill, unique);
    EXPECT_TRUE(normal->IsSkillActive());
    EXPECT_EQ(normal->Speed, 2);
    EXPECT_EQ(unique->Speed, 1);
}

TEST_F(SkillBoxTest, AUnitThatTurnsIntoAnotherHasTheOthersSkills)
{
    SkillControl& skills = *AddHero().skillControl;
    // This share keeps the box and its skills alive while another one is in use.
    const auto own = skills.GetSkillBox();
    const Skill normal = Make({});
    skills.AddSkill(SkillType::NormalAttack, normal);
    skills.SetSkillBox(std::make_shared<SkillBox>());
    EXPECT_EQ(skills.GetSkillWithType(SkillType::NormalAttack), nullptr);
    skills.SetSkillBox(own);
    EXPECT_EQ(skills.GetSkillWithType(SkillType::NormalAttack), normal);
}
