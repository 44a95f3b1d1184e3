/*
 * Buffs that hook a function into their unit in OnEnable and collect the ways to undo it in
 * m_removeAction, which OnDisable runs. The shield and the two reductions register status events,
 * which get a hit and return the damage left of it. The vampire and sheet buffs register
 * calculations under their own m_BufferType instead.
 */
#include "battle/rules/HitBuffs.h"

#include "battle/BattleHooks.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/units/Character.h"
#include "battle/units/UnitLabels.h"
#include "engine/base/Log.h"
#include "util/Numbers.h"

#include <algorithm>

// --- of those it takes

void ShieldBuff::OnEnable()
{
    m_attackType = ParseEnum<EAttackType>(ValuePart(0)).value_or(EAttackType::ALL);
    m_shieldValue = ParseFloat(ValuePart(1));
    m_removeAction += m_TargetUnit->AddStatusEvent(StatusEventType::DAMAGE_SHIELD,
                                                   [this](const StatusEventArgs& hit) { return ShieldDamage(hit); });
    m_removeAction += m_TargetUnit->statusControl->AddStatus(RoleStatusEnum::SHIELD, BuffValue());
}

float ShieldBuff::ShieldDamage(const StatusEventArgs& hit)
{
    // A hit without an attacker has no type to compare, so the shield takes it whatever its own
    // type is.
    const bool isMeant =
        m_attackType == EAttackType::ALL || !hit.attacker || hit.attacker->Force().AttackType() == m_attackType;
    if (!isMeant || m_BuffStep != eBuffStep::LOOP)
    {
        return hit.damage;
    }
    // With 120 left in the shield, a hit of 200 is absorbed by 120, the shield ends and 80 goes
    // through.
    const float absorbed = std::min(hit.damage, m_shieldValue);
    m_shieldValue -= absorbed;
    if (m_shieldValue <= 0)
    {
        DisableBuffer();
    }
    BattleHooks::Instance().showUnitShield(*m_TargetUnit, ToInt<int64_t>(absorbed), EffectName());
    return hit.damage - absorbed;
}

void PerHurtCutBuff::OnEnable()
{
    const int32_t percent = ParseInt(BuffValue());
    // Refused as a whole, with nothing registered: 100 would leave no damage and more would turn
    // it negative. At 30 a hit of 200 becomes 140.
    if (percent > 99)
    {
        engine::Log::Error("[PerHurtCutBuff] Illegal BuffValue ,The PerHurtCutValue Must be < 100");
        return;
    }
    m_removeAction +=
        m_TargetUnit->AddStatusEvent(StatusEventType::DAMAGE_PER_HURT, [percent](const StatusEventArgs& hit)
                                     { return hit.damage * (1 - static_cast<float>(percent) / 100); });
}

void ReduceAttackBuff::OnEnable()
{
    const float value = ParseFloat(BuffValue());
    m_removeAction += m_TargetUnit->AddStatusEvent(
        StatusEventType::REDUCE_ATTACK, [this, value](const StatusEventArgs& hit)
        { return std::max(hit.damage - value * static_cast<float>(m_AddingOverlappingCount), 0.0f); });
}

// --- of those it deals

void VampireBuff::OnEnable()
{
    m_buffValue = ParseInt(BuffValue());
    m_removeAction += m_TargetUnit->statusControl->AddStatus(RoleStatusEnum::VAMPIRE, BuffValue());
    m_removeAction += AddCalculation(m_BufferType,
                                     [this](double damage)
                                     {
                                         // Called for the healing alone, hence the 0.
                                         Vampire(damage);
                                         return 0;
                                     });
}

void VampireBuff::Vampire(double damage)
{
    const double strength = static_cast<double>(m_buffValue) * m_AddingOverlappingCount;
    const bool isShare = m_BufferType == eBuffType::VampireDamagePercent;
    // As a share, a value of 500 with 2 stacks heals 1000 * 3000 / 10000 = 300 for 3000 damage.
    DamageUtil::OnRecoverHp(*m_TargetUnit, ToInt<int64_t>(isShare ? strength * damage / 10000 : strength),
                            UnitLabels::Vampire());
}

void HitSheetBuff::OnEnable()
{
    const double value = ParseDouble(BuffValue());
    m_removeAction += AddCalculation(m_BufferType, [this, value](double) { return value * m_AddingOverlappingCount; });
}
