#pragma once

#include "battle/BattleEnums.h"
#include "battle/actions/DeadLoopChecker.h"
#include "engine/bt/Tree.h"

#include <memory>

class AnimatorControl;
class AttackAgent;
class Character;
class IStateBase;
class SkillCfgWraper;

/// Takes a unit from one state of its actions to the next.
class CharacterAnimatorAgent : public engine::TreeActor
{
public:
    explicit CharacterAnimatorAgent(AnimatorControl& animator);
    ~CharacterAnimatorAgent() override;

    /// With None it looks whether the present state is over.
    engine::TreeResult Tick(CharacterEvent event);
    /// The skill that the state to come releases.
    void AttackInit(Character* target, std::shared_ptr<SkillCfgWraper> skill, SkillType type);

    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

private:
    engine::TreeResult TransferCheck();
    engine::TreeResult Repeat();
    engine::TreeResult checkStateFinish(bool doRepeat);
    engine::TreeResult tickAttackAgent();

    AnimatorControl& m_animatorControl;
    engine::Tree m_tree;
    CharacterEvent m_battleEvent = CharacterEvent::None;
    IStateBase* m_currentState = nullptr;
    DeadLoopChecker m_deadLoopChecker;
    bool m_doRepeat = false;
    std::unique_ptr<AttackAgent> m_attackAgent;
};
