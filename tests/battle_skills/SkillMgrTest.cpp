/*
 * Follows a skill through the hero's SkillMgr, from its begin effect over loops and projectiles to
 * its end or interruption. Results are read from the scene: running particles are found by name
 * and renamed once counted, so each count covers only what is new. Time moves in frames of 0.05
 * seconds, which is why the expected times are multiples of that. The last tests cover the pause
 * that a skill's mark imposes on others, and the buffs that break a skill off.
 */
#include "battle/skills/SkillMgr.h"
#include "battle/BattleHooks.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/actions/UnitActionControl.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/skills/InterruptSkillMgr.h"
#include "battle/skills/SkillEffectUtil.h"
#include "battle/skills/SkillGuideAttacker.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitInfo.h"
#include "battle_skills/SkillTest.h"
#include "engine/anim/ParticleSystem.h"

#include <cmath>

using engine::ParticleSystem;
using engine::SceneObject;

namespace
{
/// A hero before two monsters, who uses skills with real effects. The projectiles fly nowhere.
class SkillMgrTest : public SkillTest
{
protected:
    // A test may install a hook that refers to its own local variables, so it must not stay
    // behind.
    ~SkillMgrTest() override { BattleHooks::Instance() = m_hooks; }

    // The combo is a comma-separated list of waits, one for each shot. The effects last 30
    // seconds, so they are still running when they are counted.
    static Row ShotRow(const std::string& combo = {})
    {
        Row row;
        row.EffectTargetType = static_cast<int32_t>(EffectTargetType::ALL);
        row.TargetType = static_cast<int32_t>(TargetType::Rival);
        row.EffectFlyType = -1;
        row.EffectFlyName = "Common/fx_bolt";
        row.EffectFlyCombo = combo;
        row.EffectEndName = "Common/fx_heal";
        row.EffectEndDuration = 30;
        row.EffectBeginName = "Common/fx_cast";
        row.EffectBeginDuration = 30;
        return row;
    }

    /// New effects of this name since the last call.
    static int32_t CountNew(const std::string& name)
    {
        int32_t count = 0;
        for (const ParticleSystem* particles : ParticleSystem::Running())
        {
            // The name may belong to an object further up than the one with the particles, so all
            // parents are looked at.
            for (SceneObject* object = particles->Owner(); object; object = object->Parent())
            {
                if (object->Name() == name)
                {
                    // Renaming keeps the object from being counted again, by a later call or
                    // through another particle system below it.
                    object->SetName("counted");
                    ++count;
                }
            }
        }
        return count;
    }
    static int32_t CountShots() { return CountNew("Bullet_201001_shot"); }

    /// "0.2 0.2 0.5": when projectiles come in the next 1.1 seconds.
    static std::string TimesOfShots()
    {
        std::string times;
        // A shot is noted at the end of the frame that shows it, so one due after 0.13 seconds
        // appears as 0.15. Two shots in the same frame give the same time twice.
        for (int32_t frame = 1; frame <= 22; ++frame)
        {
            Step(0.05f);
            for (int32_t i = CountShots(); i > 0; --i)
            {
                times += fmt::format("{}{:.2f}", times.empty() ? "" : " ", static_cast<float>(frame) * 0.05f);
            }
        }
        return times;
    }

    /// As the battle does it in each frame.
    void Play(float seconds)
    {
        // Rounding keeps a small float error from costing a frame: 1.9 seconds are 38 frames.
        for (int32_t i = 0; i < std::lround(seconds * 20); ++i)
        {
            battle.units.OnUpdate();
            Step(0.05f);
        }
    }

    void Release(const Skill& skill)
    {
        // The near monster is only the chosen target. The row aims at all rivals, so a release
        // without further changes shoots at both monsters.
        hero.m_SkillMgr->DoBegin(hero, &near, skill);
        hero.m_SkillMgr->DoFlyAndAttack(hero, &near, skill);
    }

    Character& hero = AddHero();
    Character& near = AddMonster(3);
    Character& far = AddMonster(6);

private:
    const BattleHooks m_hooks = BattleHooks::Instance();
};
} // namespace

TEST_F(SkillMgrTest, ShotsComeOneAfterTheOther)
{
    far.Force().curLife = 0; // one target
    struct Case
    {
        std::string combo;
        float speed;
        std::string times;
    };
    // The waits add up and the empty part is skipped: 0.18 and 0.48 show as 0.20 and 0.50. Double
    // speed halves them to 0.09 and 0.24, seen at 0.10 and 0.25. The delay of 0.13 counts only if
    // there is no combo.
    for (const Case& each : {Case{"", 1, "0.15"}, Case{"0.18,,0.3", 1, "0.20 0.50"}, Case{"0.18,,0.3", 2, "0.10 0.25"}})
    {
        Row row = ShotRow(each.combo);
        row.EffectFlyDelay = 0.13f;
        const Skill skill = Make(row, "shot");
        skill->Speed = each.speed;
        Release(skill);
        EXPECT_EQ(TimesOfShots(), each.times) << each.combo;
    }
}

TEST_F(SkillMgrTest, ChanceChoosesTheTargetsOfAVolley)
{
    Row row = ShotRow("0.1,0.1,0.1");
    row.EffectTargetType = static_cast<int32_t>(EffectTargetType::RANDOM_COMBO);
    // Two monsters that can each be chosen once use up two of the three shots, so nothing comes
    // for the third wait.
    row.RandomLimit = 1;
    Release(Make(row, "shot"));
    EXPECT_EQ(TimesOfShots(), "0.15 0.25") << "each target once";
}

TEST_F(SkillMgrTest, AGuidedSkillShootsWhileItsUnitCan)
{
    far.Force().curLife = 0;
    const Skill skill = Make(ShotRow("0.28,0.28,0.28"), "shot");
    SkillMgr& skills = *hero.m_SkillMgr;
    const auto begin = [&]
    {
        skills.DoBegin(hero, &near, skill);
        skills.SetGuideAttacker(std::make_unique<SkillGuideAttacker>(skills, hero, &near, skill));
    };
    begin();
    // Each wait of 0.28 fills six frames, which puts the shots 0.30 apart. The extra 0.1 takes
    // three more frames, so the first comes at 0.30 + 0.15 = 0.45.
    EXPECT_EQ(TimesOfShots(), "0.45 0.75 1.05") << "each 0.1 s after its time";

    begin();
    // A pause stops the clock of the skill and drops nothing: after it the shots come at the same
    // times as in an undisturbed run.
    battle.unitActions.PauseUnit(hero);
    EXPECT_EQ(TimesOfShots(), "");
    battle.unitActions.ResumeUnit(hero);
    EXPECT_EQ(TimesOfShots(), "0.45 0.75 1.05");

    begin();
    // One frame of dizziness is enough to end the skill for good, unlike a pause, even though the
    // status is removed again.
    const RemovalAction awake = hero.statusControl->AddStatus(RoleStatusEnum::DIZZY);
    Step(0.05f);
    awake();
    EXPECT_EQ(TimesOfShots(), "") << "it doesn't begin again";
}

TEST_F(SkillMgrTest, WithFewEffectsOnlyTheProjectilesAreSeen)
{
    Release(Make(ShotRow(), "shot"));
    Step(0.1f);
    // One shot and one end effect for each monster, but a single cast effect on the hero's side.
    EXPECT_EQ(CountShots(), 2);
    EXPECT_EQ(CountNew("Common/fx_cast"), 1);
    EXPECT_EQ(CountNew("Common/fx_heal"), 2);

    // The first effects have all been renamed by now, so the counts below belong to the second
    // release alone.
    battle.info.LowSetting = true;
    Release(Make(ShotRow(), "shot"));
    Step(0.1f);
    EXPECT_EQ(CountShots(), 2);
    EXPECT_EQ(CountNew("Common/fx_cast"), 0);
    EXPECT_EQ(CountNew("Common/fx_heal"), 0);
}

TEST_F(SkillMgrTest, AChantLoopsOnceForEachTarget)
{
    Row row = ShotRow();
    row.EffectLoopName = "T:Common/fx_aura";
    row.EffectLoopTime = 30;
    const Skill skill = Make(row, "shot");
    SkillMgr& skills = *hero.m_SkillMgr;
    skills.DoBegin(hero, &near, skill);
    skills.DoLoop(hero, &near, skill->GetEffectCfg());
    // The second call adds nothing: two targets have two auras, not four.
    skills.DoLoop(hero, &near, skill->GetEffectCfg());
    EXPECT_EQ(CountNew("Common/fx_aura"), 2);
    EXPECT_FALSE(skills.IsAllEffectFinish());
    skills.LoopRelease(hero, &near, skill->GetEffectCfg());
    // The auras were renamed when they were counted, and nothing else was, so this name finds just
    // them.
    EXPECT_FALSE(UiDriver::IsShown("counted")) << "the loop is over";
    skills.DestroyAllEffect();
    EXPECT_TRUE(skills.IsEmpty());
    EXPECT_TRUE(skills.IsAllEffectFinish());
}

TEST_F(SkillMgrTest, EffectNamesSayOnWhomTheyPlay)
{
    // The name is taken by value because GetEffectOwer cuts the prefix off the string it is given.
    const auto ownerOf = [&](std::string name, const std::string& expectedName)
    {
        Character* owner = SkillEffectUtil::GetEffectOwer(&hero, &near, name, &far);
        EXPECT_EQ(name, expectedName);
        return owner;
    };
    EXPECT_EQ(ownerOf("A:fx_x", "fx_x"), &hero);
    EXPECT_EQ(ownerOf("T:fx_x", "fx_x"), &near);
    // Only the first prefix is read and removed; the rest stays part of the name. Without a prefix
    // the effect belongs to the last unit passed.
    EXPECT_EQ(ownerOf("A:T:fx_x", "T:fx_x"), &hero);
    EXPECT_EQ(ownerOf("fx_x", "fx_x"), &far);
}

// --- the mark and its pause

TEST_F(SkillMgrTest, AllWaitWhileAHeroAnnouncesHisSkill)
{
    const auto isPaused = [&](const Character& unit)
    { return battle.statusPool.GetStatus(unit, CharacterStatus::Paused); };
    bool isDark = false;
    BattleHooks::Instance().enableDarkScreen = [&](bool isOn) { isDark = isOn; };
    Character& friendOfHero = AddHero(-1);
    Row row = ShotRow();
    row.MarkTimeDuration = -1.5f;
    const Skill skill = Make(row, "shot");

    near.m_SkillMgr->DoSkillMark(near, &hero, skill->GetEffectCfg(), false);
    EXPECT_FALSE(battle.skillMask.IsInMask()) << "nobody waits for monsters";

    SceneObject::Create("hit", hero.ModelObject()); // there the mark hangs
    hero.m_UnitInfo = std::make_shared<UnitInfo>(hero);
    hero.m_SkillMgr->DoBegin(hero, &near, skill);
    hero.m_SkillMgr->DoSkillMark(hero, &near, skill->GetEffectCfg(), false);
    // The mark stops friends as well as enemies; only the one who announces the skill goes on.
    EXPECT_TRUE(isDark && isPaused(near) && isPaused(friendOfHero) && !isPaused(hero));
    EXPECT_EQ(hero.Owner()->GetLayer(), engine::Layer::HighLight);

    Play(0.5f);
    // This frees the friend and starts a new span of 2 seconds. It ends at 0.5 + 2 = 2.5, so the
    // pause still holds at 2.4 and is over at 2.6.
    battle.skillMask.EnableSkillPaused(friendOfHero, 2);
    EXPECT_FALSE(isPaused(friendOfHero));
    Play(1.9f);
    EXPECT_TRUE(isDark && isPaused(near)) << "the last one says how long";
    Play(0.2f);
    EXPECT_FALSE(isDark || isPaused(near) || isPaused(friendOfHero) || isPaused(hero));
    EXPECT_EQ(hero.Owner()->GetLayer(), engine::Layer::Default);
    EXPECT_FALSE(battle.statusPool.GetStatus(hero, CharacterStatus::HightLight));
}

TEST_F(SkillMgrTest, SkillsCanHaveTheirOwnScene)
{
    SkillMaskStatusMgr& mask = battle.skillMask;
    mask.EnableSkillPaused(hero, 5);
    // Moving a unit to its own scene ends the pause, although 5 seconds were asked for, and lifts
    // the unit to a height of 1000.
    mask.ScenceChange(hero);
    EXPECT_FALSE(mask.IsInMask());
    EXPECT_EQ(hero.Position().y, 1000);
    mask.ScenceChange(near);
    mask.ScenceResume(hero);
    EXPECT_EQ(hero.Position().y, 0);
    EXPECT_FALSE(mask.IsInScreenChange());
    // The count follows the units that are still away: two left and one is back. IsInScreenChange
    // is already false after the first return.
    EXPECT_EQ(mask.SceneChangeCount, 1);
    mask.ScenceResume(near);
    EXPECT_EQ(mask.SceneChangeCount, 0);
}

// --- interruption

TEST_F(SkillMgrTest, BuffsBreakOffSomeSkills)
{
    CharacterStatusPool& pool = battle.statusPool;
    struct Case
    {
        eBuffType buff;
        // Empty means that the hero has no current skill. An interrupt still breaks him off then,
        // while dizziness needs a skill to act on.
        std::optional<SkillType> released;
        bool isBrokenOff;
    };
    for (const Case& each : {
             Case{eBuffType::SILENCE, SkillType::NormalAttack, false},
             Case{eBuffType::SILENCE, SkillType::UniqueSkill, true},
             Case{eBuffType::DIZZY, SkillType::NormalAttack, true},
             Case{eBuffType::DIZZY, SkillType::EnterSkill, false},
             Case{eBuffType::DIZZY, {}, false},
             Case{eBuffType::INTERRUPT, {}, true},
             Case{eBuffType::DEFAULT, SkillType::UniqueSkill, false},
         })
    {
        SCOPED_TRACE(EnumName(each.buff));
        // He must not be idle beforehand, or the check for idleness below would prove nothing.
        pool.SetStatus(hero, CharacterStatus::Idle, false);
        hero.skillControl->SetCurrent(each.released ? Make(RowOf(*each.released)) : nullptr);
        hero.m_SkillMgr->DoBegin(hero, &near, Make(ShotRow(), "shot"));
        InterruptSkillMgr::BuffInterrupt(hero, each.buff, CharacterStatus::Idle, true);
        EXPECT_TRUE(hero.m_SkillMgr->IsEmpty()) << "its effects end in any case";
        EXPECT_EQ(pool.IsIdle(hero), each.isBrokenOff);
    }
    // A forced interruption asks for neither a buff nor a skill, and leaves the unit stiff.
    InterruptSkillMgr::ForceInterrupt(hero);
    EXPECT_TRUE(pool.GetStatus(hero, CharacterStatus::HardStraight));
}
