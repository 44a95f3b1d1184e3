/*
 * Base for tests in which units act: it gives them an animator with clips of known length, skills
 * made from short rows, and helpers that step the battle and count updates. A test adds its
 * fighters, adds skills where it needs them, sends events, and then waits with UpdatesUntil.
 * Changing a clip length or the frame changes the update numbers expected by the tests.
 */
#pragma once

#include "battle/actions/AnimatorControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/UnitInfo.h"
#include "engine/anim/Animator.h"
#include "support/BattleTest.h"

/// Units that can act, in frames of 1/8 s: all sums of time are exact. Their clips take
///
///     attack 0.5   skill01 0.25   loop 0.5   release 0.25   hit 0.25   die 0.5   idle and all others 1 s
class ActionTest : public BattleTest
{
protected:
    // A power of two, so adding it up brings no rounding: 0.25 s are exactly two frames and 1 s
    // exactly eight.
    static constexpr float Frame = 0.125f;

    ActionTest()
    {
        // One controller with a single layer serves all fighters of a test; each gets its own
        // animator.
        controller = new engine::AnimatorController;
        engine::AnimatorController::Layer& layer = controller->layers.emplace_back();
        for (const auto& [name, length] : {std::pair("idle", 1.0f),
                                           {"run", 1.0f},
                                           {"attack", 0.5f},
                                           {"skill01", 0.25f},
                                           {"loop", 0.5f},
                                           {"release", 0.25f},
                                           {"hit", 0.25f},
                                           {"die", 0.5f},
                                           {"hide", 1.0f},
                                           {"enter", 1.0f},
                                           {"win", 1.0f}})
        {
            layer.states.push_back({.name = name, .length = length});
        }
    }

    /// The boss's model has all clips.
    Character& AddFighter(ePlayerCamp camp = ePlayerCamp::Me, ePlayerType type = ePlayerType::HIRE, float x = 0,
                          int32_t modelId = 309001)
    {
        Character& unit = AddUnit(camp, type, x, modelId);
        // Makes the id unique for each unit, since it comes from the instance.
        unit.UUID = std::to_string(unit.InstanceId());
        engine::SceneObject::Create("hit", unit.ModelObject()); // the bone at which effects aim
        unit.m_UnitInfo = std::make_shared<UnitInfo>(unit);
        auto* animator = unit.Owner()->Add<engine::Animator>();
        animator->SetController(controller.Get());
        unit.animatorControl = std::make_shared<AnimatorControl>(*animator, unit);
        return unit;
    }

    /// A skill on the nearest enemy within 10.
    static CONFIG_battle::skillEffect Row(const char* clip)
    {
        // Sets only the columns the tests rely on; the others keep their defaults, and a test may
        // change the row before adding it.
        CONFIG_battle::skillEffect row;
        // Should be one of the clip names from the constructor, or the animator has nothing to
        // play.
        row.ModelActionName = clip;
        row.EffectTargetType = 1;
        row.EffectTargetNumber = 1;
        row.FindTargetDistance = row.Distance = 10;
        row.CD = 1;
        return row;
    }
    static SkillCfgWraper& AddSkill(Character& unit, SkillType type, const CONFIG_battle::skillEffect& row)
    {
        // The row is copied, so the caller may change or drop his own afterwards. The returned
        // reference is good as long as the unit's skillControl holds the skill.
        auto skill = std::make_shared<SkillCfgWraper>(std::make_shared<CONFIG_battle::skillEffect>(row), nullptr);
        unit.skillControl->AddSkill(type, skill);
        return *skill;
    }

    static CharacterEvent StateOf(const Character& unit) { return unit.animatorControl->GetCurrentState(); }
    static std::string ClipOf(const Character& unit) { return unit.animatorControl->GetAnimator()->Current().name; }
    /// The update in which it becomes true, from 1 on; 0 when it doesn't in 10 seconds.
    template <class F>
    static int UpdatesUntil(F isTrue)
    {
        // 80 updates of 0.125 s make the 10 seconds. The condition is tested after each step, so
        // what was already true beforehand gives 1 and not 0.
        for (int update = 1; update <= 80; ++update)
        {
            Step(Frame);
            if (isTrue())
            {
                return update;
            }
        }
        return 0;
    }
    // Looks at the unit after each update, so it must outlive the wait. For one that may be
    // destroyed, pass a condition on an engine::Ref instead.
    static int UpdatesUntil(const Character& unit, CharacterEvent state)
    {
        return UpdatesUntil([&] { return StateOf(unit) == state; });
    }

    engine::Ref<engine::AnimatorController> controller;
};
