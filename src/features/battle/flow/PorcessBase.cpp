/*
 * Passes a phase's request to the action set for it; pausing and resuming leave an ended phase
 * ended.
 */
#include "battle/flow/PorcessBase.h"

void PorcessBase::Request()
{
    if (m_actionRequest)
    {
        m_actionRequest(*this);
    }
}

void PorcessBase::Pause()
{
    if (m_state != EnumProcessState::end)
    {
        m_state = EnumProcessState::pause;
    }
}

void PorcessBase::Resume()
{
    if (m_state != EnumProcessState::end)
    {
        m_state = EnumProcessState::running;
    }
}
