/*
 * Registers and runs handlers by status type; no handler is kept, so none is called.
 */
#include "battle/rules/StatusEventControl.h"

RemovalAction StatusEventControl::AddEventWithStatusType(StatusEventType, Handler)
{
    return {};
}

void StatusEventControl::RemoveAllEventWithStatusType(StatusEventType) {}

void StatusEventControl::RemoveAllEvent() {}

std::optional<float> StatusEventControl::ExecuteEventWithStatusType(StatusEventType, const StatusEventArgs&)
{
    // An empty optional, which a caller can tell apart from a handler's result of 0.0f.
    return {};
}
