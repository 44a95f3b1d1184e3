/*
 * Ties a SizeChange of the model to the buff's steps: toward the factor in BuffValue from enabling
 * on, back toward 1 from the end of the loop.
 */
#include "battle/rules/ScaleBuff.h"

#include "battle/rules/BuffTables.h"
#include "battle/units/Character.h"
#include "util/Numbers.h"

void ScaleBuff::OnEnable()
{
    m_size.Start(m_TargetUnit->ModelObject(), ParseFloat(BuffValue()), m_BuffEffect->PreDuration);
}

bool ScaleBuff::CanTurnToNextState() const
{
    // PRE waits for the size itself, as the approach outlasts PreDuration.
    return m_BuffStep == eBuffStep::PRE ? !m_size.IsRunning() : BaseBuff::CanTurnToNextState();
}

void ScaleBuff::OnLoopEnd()
{
    if (m_BuffEffect->EndDuration > 0)
    {
        m_size.Start(m_TargetUnit->ModelObject(), 1, m_BuffEffect->EndDuration);
    }
}
