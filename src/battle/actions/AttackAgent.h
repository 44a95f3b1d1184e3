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
    /// Running until the release is over.
    engine::TreeResult Tick();

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    void doSkillMark();
    bool checkIfNeedRelease() const;

    AnimatorControl& m_animator;
    engine::Tree m_tree;
    DeadLoopChecker m_deadLoopChecker;
    std::shared_ptr<SkillCfgWraper> m_skill;
    engine::Ref<Character> m_target;
    SkillType m_skillType = SkillType::NormalAttack;
    const std::unique_ptr<battle::RealTimeCounter> m_loopTimeCounter;
};
