/*
 * Checks the slow motion after the last kill, the executors that run with each frame, and the
 * entrance of units. Play steps the battle and updates its stage effects, while the entrance tests
 * need plain steps only. Speed and hooks belong to the whole program, so the fixture puts them
 * back after each test.
 */
#include "battle/BattleHooks.h"
#include "battle/flow/BattleProperty.h"
#include "battle/flow/FrameTimers.h"
#include "battle/flow/StageEffectMgr.h"
#include "battle/flow/StageEnterMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/TimeScale.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/time/Clock.h"
#include "support/BattleTest.h"

#include <set>

using engine::Clock;

class StageEffectTest : public BattleTest
{
protected:
    ~StageEffectTest() override
    {
        TimeScale::EndSpeeds();
        BattleHooks::Instance() = m_hooks;
    }

    // Part of a frame counts as a whole one: 4.5 frames make five steps. Halves keep the number of
    // steps clear of rounding errors.
    void Play(float seconds)
    {
        for (float played = 0; played < seconds; played += Frame)
        {
            Step();
            battle.stageEffects.OnUpdate();
        }
    }

private:
    // Copied when the fixture is made, before a test can change a hook.
    const BattleHooks m_hooks = BattleHooks::Instance();
};

TEST_F(StageEffectTest, TheLastKillIsSeenInSlowMotion)
{
    std::vector<float> turns;
    BattleHooks::Instance().focusLastDeath = [&](engine::Vec3 place, float) { turns.push_back(place.x); };
    const BattleProperty& constants = BattleProperty::Instance();
    // The times below rely on this: 0.2 seconds are taken off, and a slow motion begun anew would
    // still last after 0.4.
    ASSERT_GT(constants.SlowDownTime, 0.5f);
    // A speed other than 1 shows that the former speed comes back, not just the normal one.
    TimeScale::SetSpeed(2);
    battle.stageEffects.Reset();
    // The camera is to turn to the place of this death, at 7.
    battle.units.SendDeathEventToMgr(AddMonster(7));

    battle.stageEffects.AddLastStrawEffect();
    EXPECT_EQ(turns, std::vector{7.0f});
    Play(constants.SlowDownTime - 0.2f);
    EXPECT_EQ(Clock::TimeScale(), constants.SlowDownRate);
    battle.stageEffects.AddLastStrawEffect();
    Play(0.4f); // of real time, and the second call didn't begin it anew
    EXPECT_EQ(Clock::TimeScale(), 2);
}

TEST_F(StageEffectTest, ExecutorsRunUntilTheyExpire)
{
    int endless = 0;
    int brief = 0;
    int never = 0;
    const auto forever = std::make_shared<UpdateExecuter>([&] { ++endless; });
    battle.stageEffects.Reset();
    // The list has the endless one twice, one that lives for 2.5 frames and one with no time at
    // all. In five frames they run five times, twice and never.
    for (const auto& executer : {forever, forever, std::make_shared<UpdateExecuter>([&] { ++brief; }, 2.5f * Frame),
                                 std::make_shared<UpdateExecuter>([&] { ++never; }, 0.0f)})
    {
        battle.stageEffects.AddUpdateExecutor(executer);
    }
    Play(4.5f * Frame);
    EXPECT_EQ(endless, 5) << "added twice, it runs once";
    EXPECT_EQ(brief, 2);
    EXPECT_EQ(never, 0);
    forever->Pause();
    Play(Frame);
    EXPECT_EQ(endless, 5);
    forever->Resume();
    // A new limit for one that had none: 1.5 frames allow one more run, which makes six.
    forever->Expire(1.5f * Frame);
    Play(3 * Frame);
    EXPECT_EQ(endless, 6);
}

TEST_F(StageEffectTest, UnitsAppearAndThenAct)
{
    Character& hero = AddHero();
    Character& monster = AddMonster(5);
    battle.units.HideAllUnits();
    bool canAct = false;
    // The callback must come later than the units: at 0.3 seconds they are hidden, at 0.5 they are
    // seen but can't act, at 0.8 they can.
    battle.stageEnter.DoEnter(battle.units.GetPlayerList(), [&] { canAct = true; });
    StepFor(0.3f);
    EXPECT_TRUE(hero.IsHide);
    StepFor(0.2f);
    EXPECT_FALSE(hero.IsHide);
    EXPECT_FALSE(monster.IsHide);
    EXPECT_FALSE(canAct);
    StepFor(0.3f);
    EXPECT_TRUE(canAct);
}

TEST_F(StageEffectTest, WhoComesToHelpAppearsInAnotherLight)
{
    AddHero();
    AddUnit(ePlayerCamp::Me, ePlayerType::HIRE_ASSIST);
    const auto seen = [&]
    {
        battle.stageEnter.DoEnter(battle.units.GetPlayerList());
        StepFor(0.3f);
        std::set<std::string> effects;
        for (const auto* particles : engine::SceneObject::FindAll<engine::ParticleSystem>())
        {
            const engine::SceneObject* effect = particles->Owner();
            // One effect may have several particle systems below it. Going up to the root gives
            // them one name, which the set keeps once.
            while (effect->Parent())
            {
                effect = effect->Parent();
            }
            if (effect->IsActive())
            {
                effects.insert(effect->Name());
            }
        }
        return effects;
    };
    // The low setting goes first, so no effect of an earlier entrance can be left over.
    battle.info.LowSetting = true;
    EXPECT_EQ(seen(), std::set<std::string>());
    battle.info.LowSetting = false;
    EXPECT_EQ(seen(), (std::set<std::string>{"201001_Common/fx_unit_show", "201001_Common/effect_zhuzhan"}));
}
