/*
 * Gives life or energy back to the buff's unit at each tick. OnEnable splits the buff's text into
 * m_values, which applyRecover reads by position, so it must run before the first tick. The buff
 * type decides what the numbers mean and whether the grantor is needed.
 */
#include "battle/rules/RecoverBuff.h"

#include "battle/rules/DamageUtil.h"
#include "battle/rules/EnergyUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/base/Log.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <exception>

// With attack 200, rate 1.5, value 100 and bonuses of 20 + 10 - 10 percent this is (300 + 100) *
// 1.2 = 480.
int64_t RecoverBuff::CalculateBuffHpRecover(const FightForce& attacker, const FightForce& target, float rate,
                                            float value)
{
    const bool isMagic = attacker.AttackType() == EAttackType::Magic;
    const auto attack = static_cast<float>(isMagic ? attacker.spiritAttack : attacker.physiqueAttack);
    const auto percent = static_cast<float>(attacker.treatStrengthen + target.addCure - target.cutCure);
    return ToInt<int64_t>((attack * rate + value) * (percent / 100 + 1));
}

void RecoverBuff::OnEnable()
{
    for (const std::string& value : StringUtils::Split(BuffValue(), '|'))
    {
        m_values.push_back(ParseFloat(value));
    }
}

void RecoverBuff::OnTriggerInLoop()
{
    // Too few values make at() throw; the tick then ends with a line in the log and the battle
    // goes on.
    try
    {
        applyRecover();
    }
    catch (const std::exception& failure)
    {
        engine::Log::Error("[回复生命或怒气BUFF异常！异常信息：{}]", failure.what());
    }
}

void RecoverBuff::applyRecover()
{
    const auto stacks = static_cast<float>(m_AddingOverlappingCount);
    const FightForce& sheet = m_TargetUnit->Force();
    // Comes before the test of the grantor, since energy does not depend on it.
    if (m_BufferType == eBuffType::RECOVER_SP)
    {
        EnergyUtil::OnRecoverSp(*m_TargetUnit, ToInt(m_values.at(0) * stacks), true);
    }
    else if (!m_Grantor)
    {
        return;
    }
    else if (m_BufferType == eBuffType::RECOVER_HP)
    {
        // Stacks multiply only the fixed part, not the share of the attack.
        DamageUtil::OnRecoverHp(
            *m_TargetUnit, CalculateBuffHpRecover(m_Grantor->Force(), sheet, m_values.at(0), m_values.at(1) * stacks));
    }
    else if (m_BufferType == eBuffType::PER_RECOVER_HP)
    {
        // A share of full life: 0.05 of 2000 with 2 stacks gives 200.
        DamageUtil::OnRecoverHp(*m_TargetUnit,
                                ToInt<int64_t>(m_values.at(0) * static_cast<float>(sheet.life) * stacks));
    }
}
