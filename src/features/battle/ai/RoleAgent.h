#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"
#include "engine/bt/Tree.h"

#include <memory>

class AutoAttackAgent;
class Character;
class ConditionChecker;

/// What the agents of all fighting units have in common: they keep a target in view, run to it and attack.
class RoleAgent : public engine::TreeActor
{
public:
    ~RoleAgent() override;

    engine::TreeResult Tick(float deltaTime);
    /// It uses the unit's present skills.
    void ReplaceSkillBox();

    /// What the units of the teams do; kinds of agents override what they do otherwise.
    engine::TreeResult TickAction(int32_t action, engine::Tree& tree) override;

protected:
    RoleAgent(const engine::TreeShape& shape, Character& role, std::shared_ptr<ConditionChecker> conditions);

    /// Keeps or finds the target, and lets time pass for the unit's skills while there is one.
    bool HasTargetInView();
    /// Whether it is near enough. Then the unit stands and aims at it.
    bool AimInRange();
    engine::TreeResult AutoAttack();
    /// The same once the unit has stood in range for a while; that counts only once.
    engine::TreeResult AutoAttackAfterDelay();
    static float DrawAttackDelay();

    Character& m_role;
    engine::Ref<Character> m_targetInView;
    float m_attackDelayTime = 0;

private:
    void FindTarget();
    /// Whether it is still one whom the unit would fight.
    bool IsTargetValid() const;
    bool IsTargetInRange() const;

    engine::TreeResult FindTargetOrLeave();
    engine::TreeResult InAttackRange();
    engine::TreeResult RunForTarget();
    engine::TreeResult DoStartSkill();
    engine::TreeResult DoBeginBattleSkill();

    const std::unique_ptr<AutoAttackAgent> m_autoAttackAgent;
    engine::Tree m_tree;
    float m_deltaTime = 0;
    float m_attackDelayTimeCount = 0;
    RemovalActions m_listeners;
};
