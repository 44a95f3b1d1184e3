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
///
/// What a state does can tell the same unit to do something else: a skill's own triggers may kill whoever uses it. So a
/// tick may run inside another one, which then goes on from where the inner one has left the unit.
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
    /// What belongs to one tick.
    struct Pass
    {
        CharacterEvent battleEvent = CharacterEvent::None;
        bool doRepeat = false;
        DeadLoopChecker deadLoopChecker;
    };

    engine::TreeResult TransferCheck();
    engine::TreeResult Repeat();

    // What the states do until they are over.

    engine::TreeResult GoOn() { return engine::TreeResult::Running; }
    engine::TreeResult checkStateFinish();
    engine::TreeResult CheckDeath();
    engine::TreeResult CheckDismissed();
    engine::TreeResult tickAttackAgent();

    /// False when the event changes nothing.
    bool Transfer(CharacterEvent event);
    void EnterState(IStateBase& next, CharacterEvent event);
    /// The story may have waited for the unit's present skill.
    void CheckPlot(bool isSkillStart) const;

    AnimatorControl& m_animatorControl;
    engine::Tree m_tree;
    Pass m_pass;
    IStateBase* m_currentState = nullptr;
    int32_t m_transferCount = 0;
    bool m_isEntering = false; // the present state has only begun to
    std::unique_ptr<AttackAgent> m_attackAgent;
};
