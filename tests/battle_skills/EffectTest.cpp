/*
 * Checks how long skill effects live and what they leave behind. Some tests start them through the
 * hero's m_SkillMgr from a Row, others wrap a pooled object in an EffectObjectWraper directly. The
 * pool hands the same object out again, so a wrapper has to undo its changes when it ends and must
 * not touch the object afterwards. The last two tests walk through the whole skill table and check
 * each row's effects, so new rows are covered without new code.
 */
#include "battle/actions/CharacterStatusPool.h"
#include "battle/skills/BattleDelay.h"
#include "battle/skills/EffectHelper.h"
#include "battle/skills/EffectObjectWraper.h"
#include "battle/skills/SkillMaskStatusMgr.h"
#include "battle/units/UnitInfo.h"
#include "battle_skills/ShotTest.h"
#include "core/Pools.h"
#include "engine/anim/ParticleSystem.h"
#include "util/StringUtils.h"

using engine::ParticleSystem;
using engine::SceneObject;

namespace
{
class EffectTest : public ShotTest
{
protected:
    static constexpr const char* Path = "Assets/Prefab/Effect/Common/fx_burst.prefab";

    static SceneObject& TakeEffect() { return *Pools::CreateFromBattlePool(Path, nullptr, false, false); }
    static Row CastRow(float seconds)
    {
        Row row;
        row.EffectBeginName = "Common/fx_cast";
        row.EffectBeginDuration = seconds;
        return row;
    }
};
} // namespace

TEST_F(EffectTest, LivesItsTimeButNotWhileItsUnitIsPaused)
{
    // The effect lasts 1 second. It has played 0.6 when the unit is paused, the 5 paused seconds
    // don't count, and it ends between 0.9 and 1.2 of its own time.
    hero.m_SkillMgr->DoSimpleSkill(hero, nullptr, SkillOf(CastRow(1)));
    StepFor(0.6f);
    battle.statusPool.SetStatus(hero, CharacterStatus::Paused, true);
    StepFor(5);
    EXPECT_FALSE(hero.m_SkillMgr->IsAllEffectFinish());
    battle.statusPool.SetStatus(hero, CharacterStatus::Paused, false);
    StepFor(0.3f);
    EXPECT_FALSE(hero.m_SkillMgr->IsAllEffectFinish());
    StepFor(0.3f);
    EXPECT_TRUE(hero.m_SkillMgr->IsAllEffectFinish());
}

TEST_F(EffectTest, AUnitForgetsTheHitsThatItHasTaken)
{
    Row row;
    row.HitEffectName = "Common/fx_hit";
    row.HiteffectDuration = 1;
    hero.m_SkillMgr->AddEffectHit(hero, hero, std::make_shared<Row>(row));
    // The hit is shown for 1 second, but its entry stays in the list well beyond that and is
    // dropped later.
    StepFor(5);
    EXPECT_EQ(hero.m_SkillMgr->getEffectList().size(), 1u) << "its sound would end with it";
    StepFor(30);
    EXPECT_TRUE(hero.m_SkillMgr->getEffectList().empty());
}

TEST_F(EffectTest, SpeedChangesItsPartsOnlyForOneUse)
{
    SceneObject& object = TakeEffect();
    const auto* const particles = object.GetInSubtree<ParticleSystem>(true);
    const float lifetime = particles->startLifetime;
    // The second round would find a quarter of the lifetime if the first had not restored it.
    for (int32_t use = 0; use < 2; ++use)
    {
        EffectObjectWraper effect(hero, object, 1, nullptr, 2);
        EXPECT_FLOAT_EQ(particles->startLifetime, lifetime / 2);
        effect.Destroy();
        EXPECT_TRUE(effect.IsIdle());
        EXPECT_FLOAT_EQ(particles->startLifetime, lifetime);
        // This shows that Destroy returned the object to the pool, and it takes it out again for
        // the next round.
        EXPECT_EQ(&TakeEffect(), &object);
    }
}

TEST_F(EffectTest, OnceOverItDoesNothingToTheNextOfItsObject)
{
    SceneObject& object = TakeEffect();
    EffectObjectWraper ended(hero, object, 1, nullptr, 1);
    ended.Destroy();
    ASSERT_EQ(&TakeEffect(), &object);
    const EffectObjectWraper next(hero, object, 1, nullptr, 1);
    object.SetActiveWithSubtree(true);
    // The wrapper has ended and its object belongs to next. If it still paused the object, the
    // delayed part would not appear below.
    ended.Pause(); // its unit is paused
    StepFor(0.25f);
    EXPECT_TRUE(object.FindChild("Later/Lightning")->IsActive());
}

TEST_F(EffectTest, ADelayedPartIsSeenLaterEachTime)
{
    SceneObject& object = TakeEffect();
    const SceneObject& later = *object.FindChild("Later/Lightning");
    // The part appears between 0.1 and 0.25 seconds of the effect's own time, so real time is
    // divided by speed. The paused second must not count, and the second round has to begin with
    // the part hidden again.
    for (const float speed : {1.0f, 2.0f})
    {
        EffectObjectWraper effect(hero, object, 1, nullptr, speed);
        object.SetActiveWithSubtree(true);
        StepFor(0.1f / speed);
        EXPECT_FALSE(later.IsActive());
        effect.Pause();
        StepFor(1);
        EXPECT_FALSE(later.IsActive());
        effect.Resume();
        StepFor(0.15f / speed);
        EXPECT_TRUE(later.IsActive());
        object.SetActive(false);
    }
}

TEST_F(EffectTest, ASkillsOwnSceneEndsWithItsEffect)
{
    Character& monster = AddMonster(5);
    Row row;
    row.EffectBeginName = "Common/fx_realm";
    // Far longer than the scene, which is over within 1.5 seconds of the second play, so this
    // duration is not what ends it.
    row.EffectBeginDuration = 30;
    const auto isPaused = [&](const Character& unit)
    { return battle.statusPool.GetStatus(unit, CharacterStatus::Paused); };
    const auto play = [&](float seconds)
    {
        hero.m_SkillMgr->DoSimpleSkill(hero, nullptr, SkillOf(row));
        StepFor(seconds);
    };

    play(0);
    for (int frame = 0; frame < 3; ++frame)
    {
        // The view and the screen change must come and go in the same frame.
        EXPECT_EQ(UiDriver::IsShown("View"), battle.skillMask.IsInScreenChange()) << "its camera has no other subject";
        Step();
    }
    play(0.5f);
    EXPECT_TRUE(battle.skillMask.IsInScreenChange());
    EXPECT_TRUE(isPaused(monster));
    EXPECT_FALSE(isPaused(hero));
    // The hero is lifted far above the field for the scene and has to be back on the ground after
    // it.
    EXPECT_FLOAT_EQ(hero.Position().y, 1000);
    EXPECT_TRUE(UiDriver::IsShown("View")) << "its camera";
    StepFor(1);
    EXPECT_FALSE(battle.skillMask.IsInScreenChange());
    EXPECT_FALSE(isPaused(monster));
    EXPECT_FLOAT_EQ(hero.Position().y, 0);

    play(0.5f);
    EXPECT_TRUE(isPaused(monster));
    // Cutting the effect off in mid-scene must also release the paused units and the screen.
    hero.m_SkillMgr->DestroyAllEffect();
    EXPECT_FALSE(isPaused(monster));
    EXPECT_FALSE(battle.skillMask.IsInScreenChange());

    // In forced auto fight the skill plays without its scene.
    battle.info.ForceAutoFight = true;
    play(0.5f);
    EXPECT_FALSE(battle.skillMask.IsInScreenChange() || SceneObject::Find("View"));
}

TEST_F(EffectTest, ShotsOfAComboComeAtTheirTimes)
{
    Row row;
    // The empty entry and the x give no interval, and just one of the two is logged.
    row.EffectFlyCombo = "0.2,,x,0.3";
    EXPECT_EQ(EffectHelper::GetIntervalTime(row), (std::vector<float>{0.2f, 0.3f}));
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(EffectTest, EverySkillOfTheTableReachesItsTarget)
{
    Character& friendly = AddHero(-2);
    Character& monster = AddTarget(4);
    for (Character* const unit : {&hero, &friendly, &monster})
    {
        SceneObject::Create("hit", unit->ModelObject())->SetLocalPosition({0, 0.8f, 0});
        unit->m_UnitInfo = std::make_shared<UnitInfo>(*unit);
    }
    for (const std::string& id : Row::Keys())
    {
        const auto row = Row::GetByKey(id);
        if (row->EffectFlyName.empty())
        {
            continue;
        }
        // A skill may move units, so each row starts from the same places. Half life leaves room
        // to see healing as well as damage.
        hero.Owner()->SetPosition({0, 0, 0});
        monster.Owner()->SetPosition({4, 0, 0});
        for (Character* const unit : {&hero, &friendly, &monster})
        {
            unit->fightForceControl->SetHp(500);
        }
        const Skill skill = SkillOf(*row);
        hero.m_SkillMgr->DoBegin(hero, &monster, skill);
        hero.m_SkillMgr->DoFlyAndAttack(hero, &monster, skill);
        StepFor(4);
        const bool isHelp = row->HitType == static_cast<int32_t>(SkillEffectEnum::eBulletType::ASSIST);
        // An assist may heal either hero, so their sum has to pass 500 + 500. Any other skill has
        // to hurt the monster.
        EXPECT_TRUE(isHelp ? hero.Force().curLife + friendly.Force().curLife > 1000 : monster.Force().curLife < 500)
            << id;
        // Whoever was lifted during the skill has to be down again within the 4 seconds.
        EXPECT_EQ(hero.Position().y, 0) << id;
        EXPECT_EQ(monster.Position().y, 0) << id;
    }
}

TEST_F(EffectTest, EveryRowsEffectsAreThere)
{
    for (const std::string& id : Row::Keys())
    {
        const auto row = Row::GetByKey(id);
        // Flights other than these two kinds hit by contact, so their objects need a collider.
        const bool touches = row->EffectFlyType != static_cast<int32_t>(FlyType::CountDown) &&
                             row->EffectFlyType != static_cast<int32_t>(FlyType::Parabola);
        for (const std::string* const names : {&row->EffectBeginName, &row->EffectLoopName, &row->EffectLoopReleaseName,
                                               &row->EffectFlyName, &row->EffectEndName, &row->HitEffectName})
        {
            for (std::string name : StringUtils::Split(*names, ','))
            {
                // A column can list several names, each with an optional prefix that ends at a
                // colon: "a:Common/fx_hit" becomes "Common/fx_hit".
                const size_t mark = name.find(':');
                name = mark == std::string::npos ? name : name.substr(mark + 1);
                SceneObject* const effect =
                    name.empty()
                        ? nullptr
                        : Pools::CreateFromBattlePool("Assets/Prefab/Effect/" + name + ".prefab", nullptr, false);
                EXPECT_TRUE(name.empty() || effect) << id << ": " << name;
                // The columns are told apart by address, as just the flying effect needs the
                // collider.
                EXPECT_TRUE(!effect || names != &row->EffectFlyName || !touches || effect->Get<engine::BoxCollider>())
                    << id << ": " << name << " can't touch anybody";
                Pools::DeleteFromBattlePool(effect);
            }
        }
    }
}
