/*
 * Carries out buffs that cost their unit something. DamageBuff and PureBuff act in OnTriggerInLoop
 * and so again at each tick, while VampireGoldBuff and CullingBladeBuff do their whole work in
 * OnEnable. Amounts are parsed from the buff's text when needed, and the losses go through
 * DamageUtil, EnergyUtil, BattleHooks or the die commands.
 */
#include "battle/rules/LossBuffs.h"

#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "engine/base/Random.h"
#include "util/Numbers.h"

void DamageBuff::OnTriggerInLoop()
{
    // Widened before the product, so that many stacks of a large value do not overflow 32 bits;
    // 300 with 4 stacks takes 1200.
    const int64_t amount = static_cast<int64_t>(ParseInt(BuffValue())) * m_AddingOverlappingCount;
    if (m_BufferType == eBuffType::REDUCE_SP)
    {
        EnergyUtil::OnReduceSp(*m_TargetUnit, ToInt(static_cast<double>(amount)), EffectName());
    }
    else
    {
        DamageUtil::OnReduceHp(m_Grantor.Get(), *m_TargetUnit, amount, EffectName());
    }
}

void PureBuff::OnTriggerInLoop()
{
    if (const auto buffs = m_TargetUnit->m_BuffMgr)
    {
        buffs->DisableGroupBuffers(ParseInt(BuffValue()));
    }
}

void VampireGoldBuff::OnEnable()
{
    constexpr int32_t Kind = 0;
    constexpr int32_t Gold = 1;
    const float amount = engine::Random::Instance().Range(ParseFloat(ValuePart(0)), ParseFloat(ValuePart(1)));
    if (amount >= 1)
    {
        BattleHooks::Instance().reduceDrop(Kind, Gold, ToInt(amount));
    }
    else
    {
        BattleHooks::Instance().reduceDropShare(Kind, Gold, amount);
    }
}

void CullingBladeBuff::OnEnable()
{
    const FightForce& sheet = m_TargetUnit->Force();
    const float percent = static_cast<float>(ParseInt(ValuePart(1))) / 100;
    // Both limits must hold: with "1000|20" a unit at 900 of 9000 dies, one at 900 of 3000 (0.3
    // against 0.2) lives.
    if (!m_TargetUnit->IsDie() && sheet.HpPercent <= percent && sheet.curLife <= ParseInt(ValuePart(0)))
    {
        killRole();
    }
}

void CullingBladeBuff::killRole()
{
    const ePlayerCamp camp = m_TargetUnit->m_playerCamp;
    // Units of other camps have no die command here, so this returns before their life is touched.
    if (camp != ePlayerCamp::Me && camp != ePlayerCamp::Enemy)
    {
        return;
    }
    m_TargetUnit->fightForceControl->SetHp(0); // its record is made by the command
    if (camp == ePlayerCamp::Me)
    {
        BehaviourCommandControl::ExecuteRoleDieCommand(*m_TargetUnit);
    }
    else
    {
        BehaviourCommandControl::ExecuteMonsterDieCommand(*m_TargetUnit);
    }
}
