/*
 * Listener base whose setup, event and update calls keep no state and do not mark it invalid.
 */
#include "battle/rules/BaseListener.h"

void BaseListener::InitWithCfg(std::shared_ptr<const CONFIG_battle::ListenerCfg>, InputData) {}

void BaseListener::HandleTriggerDataEvent(const TriggerDataEvent&) {}

void BaseListener::Update(float) {}
