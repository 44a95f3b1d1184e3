/*
 * Runs a stored action at once and then every second until its object is disabled; a new action
 * cancels the old calls first, so two never tick side by side.
 */
#include "guild/secretrealm/GroupSecretCD.h"

#include <utility>

COMPONENT_TYPE(GroupSecretCD) {}
COMPONENT_TYPE(GroupSecretTips) {}

void GroupSecretTips::InfiniteCD(std::function<void()> action)
{
    anAction = std::move(action);
    CancelCalls("DoUserDefineAction");
    CallRepeatedly("DoUserDefineAction", 1, 1, [this] { DoUserDefineAction(); });
    DoUserDefineAction();
}

void GroupSecretTips::DoUserDefineAction() const
{
    // The copy keeps the running closure alive if the action calls InfiniteCD and overwrites
    // anAction.
    if (const auto action = anAction) // it may give this one another
    {
        action();
    }
}

void GroupSecretTips::OnDisabled()
{
    CancelCalls("DoUserDefineAction");
}
