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

protected:
    RoleAgent(const engine::TreeShape& shape, Character& role, std::shared_ptr<ConditionChecker> conditions);

    /// Keeps or finds the target, and lets time pass for the unit's skills while there is one.
    bool HasTargetInView();
    bool IsTargetInRange() const;
    /// Makes it the unit's target and stops the unit.
    void AimAtTarget();
    engine::TreeResult DoStartSkill();
    engine::TreeResult DoBeginBattleSkill();

    Character& m_role;
    const std::unique_ptr<AutoAttackAgent> m_autoAttackAgent;
    engine::Ref<Character> m_targetInView;
    float m_deltaTime = 0;

private:
    void FindTarget();

    engine::Tree m_tree;
    RemovalActions m_listeners;
};
