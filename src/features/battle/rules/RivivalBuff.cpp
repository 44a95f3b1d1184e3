/*
 * While the buff runs, a calculation registered for RIVIVAL answers zero, which keeps a death from
 * being final. The loop step adds up frame time while the unit is dead, and past five seconds it
 * revives the unit and disables the buff.
 */
#include "battle/rules/RivivalBuff.h"

#include "battle/Battle.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/units/Character.h"
#include "battle/units/CharacterUtil.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "engine/time/Clock.h"

void RivivalBuff::OnEnable()
{
    constexpr double NotFinal = 0;
    m_removeAction += AddCalculation(eBuffType::RIVIVAL, [](double) { return NotFinal; });
}

void RivivalBuff::UpdateLoopBuff()
{
    constexpr float DeadTime = 5;
    if (!m_TargetUnit->IsDie())
    {
        return;
    }
    m_TimeCount += engine::Clock::FrameTime();
    if (m_TimeCount > DeadTime && m_isFirstDie)
    {
        m_isFirstDie = false;
        Revive();
        DisableBuffer();
    }
}

void RivivalBuff::Revive()
{
    m_TargetUnit->fightForceControl->SetHp(m_TargetUnit->Force().life);
    m_TargetUnit->GetBattle().units.ReviveUnit(*m_TargetUnit);
    m_TargetUnit->SendEvent(CharacterEvent::BackToLife);
}

void RivivalBuff::OnDisable()
{
    // Withdraw the zero answer before the check below; with it still registered, a unit that stays
    // dead would not count as finally dead and CompleteDeath would be left out.
    m_removeAction.Run();
    if (m_TargetUnit->IsDie() && CharacterUtil::IsDieWithOutRivival(*m_TargetUnit))
    {
        BehaviourCommandControl::CompleteDeath(*m_TargetUnit);
    }
}
