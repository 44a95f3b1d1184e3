/*
 * Files the removal of each handler and delayed call in m_cancel, through Keep, so that one
 * Clean() ends them all.
 */
#include "battle/flow/BattleEventRegisterControl.h"

#include "functional/AsynUITask.h"
RemovalAction BattleEventRegisterControl::RegisterForDelay(float seconds, std::function<void()> action,
                                                           std::function<void()> onFinished)
{
    return Keep(MultiTasks::AsynUITask::Run(seconds, std::move(action), std::move(onFinished)));
}

RemovalAction BattleEventRegisterControl::Keep(RemovalAction action)
{
    m_cancel += action;
    return action;
}
