/*
 * Each buff here changes its unit when it starts. Immunity, invincibility and flags add causes to
 * the unit's status control and keep the removal actions, which OnDisable runs, so the same status
 * from another source stays. Hiding is undone by showing the model again; VisibleBuff undoes
 * nothing.
 */
#include "battle/rules/StatusBuffs.h"

#include "battle/Battle.h"
#include "battle/actions/CharacterStatusPool.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/Character.h"

#include <optional>

static std::optional<RoleStatusEnum> ImmunityOf(eBuffType type)
{
    switch (type)
    {
    case eBuffType::IMMUNE_PHYSICAL_ATTACK:
        return RoleStatusEnum::IMMUNEPA;
    case eBuffType::IMMUNE_MAGIC_ATTACK:
        return RoleStatusEnum::IMMUNEMA;
    case eBuffType::IMMUNE:
        return RoleStatusEnum::GROUP_IMMUNE;
    default:
        return {};
    }
}

void ImmuneBuff::OnEnable()
{
    // A buff type without an immunity of its own adds no status, and then there is nothing to
    // remove later.
    if (const auto status = ImmunityOf(m_BufferType))
    {
        m_removeAction += m_TargetUnit->statusControl->AddStatus(*status, BuffValue());
    }
}

void InvincibleBuff::OnEnable()
{
    m_removeAction += m_TargetUnit->statusControl->AddStatus(RoleStatusEnum::INVINCIBLE, BuffValue());
}

void InvisibleBuff::OnLoopStart()
{
    m_TargetUnit->HideModel();
    m_isHidden = true;
}

void InvisibleBuff::OnDisable()
{
    // A buff that ends before its loop started has hidden nothing and must not show a model that
    // something else may have hidden.
    if (m_isHidden)
    {
        m_TargetUnit->ShowModel();
    }
}

void VisibleBuff::OnEnable()
{
    m_TargetUnit->GetBattle().statusPool.SetAttackable(*m_TargetUnit, true);
    m_TargetUnit->Owner()->SetActive(true);
}

// Brings the number of FLAG causes in line with the stacks. From 1 to 3 stacks adds two; from 3 to
// 1 removes the two newest.
void FlagBuff::MatchStacks()
{
    const auto stacks = static_cast<size_t>(m_AddingOverlappingCount);
    while (m_removeActions.size() < stacks)
    {
        m_removeActions.push_back(m_TargetUnit->statusControl->AddStatus(RoleStatusEnum::FLAG, BuffValue()));
    }
    while (m_removeActions.size() > stacks)
    {
        // Run the action before dropping it; popping it first would lose the way to remove that
        // mark.
        m_removeActions.back()();
        m_removeActions.pop_back();
    }
}

void FlagBuff::OnDisable()
{
    for (const RemovalAction& remove : m_removeActions)
    {
        remove();
    }
    m_removeActions.clear();
}
