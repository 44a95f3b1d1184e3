#pragma once

#include "battle/BattleEnums.h"
#include "battle/actions/DeadLoopChecker.h"
#include "engine/base/Object.h"
#include "engine/bt/Tree.h"

#include <memory>

namespace battle
{
class RealTimeCounter;
}
namespace SkillEffectEnum
{
enum class ReleaseType : int32_t;
}
class AnimatorControl;
class Character;
class SkillCfgWraper;

/// Releases a unit's skills, one at a time: clips, effects, and what passive skills hear of it.
class AttackAgent : public engine::TreeActor
{
public:
    explicit AttackAgent(AnimatorControl& animator);
    ~AttackAgent() override;

    /// The next release, from its beginning; one that still runs is left as it is. There must be a skill.
    void AttackInit(Character* target, std::shared_ptr<SkillCfgWraper> skill, SkillType type);
    /// The unit does something else: the release starts nothing more. Its effects go on.
    void Leave();
    /// Running until the release is over.
    engine::TreeResult Tick();

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    /// Whether the present tick may go on with its release.
    bool IsReleasing() const;
    engine::TreeResult IsStyle(SkillEffectEnum::ReleaseType style) const;

    // Each starts what belongs to it, at once. Running when that has ended the release.

    engine::TreeResult Begin(float speed);
    engine::TreeResult NormalRelease();
    engine::TreeResult Loop();
    engine::TreeResult GuideLoop();
    engine::TreeResult ChantLoopCheck();
    engine::TreeResult ChantRelease();
    engine::TreeResult GuideRelease();
    engine::TreeResult SkillEnd();
    void doSkillMark();
    /// The loop is over, or must be.
    bool checkIfNeedRelease() const;

    AnimatorControl& m_animator;
    Character& m_attacker;
    engine::Tree m_tree;
    DeadLoopChecker m_deadLoopChecker;
    std::shared_ptr<SkillCfgWraper> m_skill; // none between releases
    bool m_isStarted = false;                // by a tick
    engine::Ref<Character> m_target;
    SkillType m_skillType = SkillType::NormalAttack;
    const std::unique_ptr<battle::RealTimeCounter> m_loopTimeCounter;
};
