#pragma once

#include "battle/rules/BaseListener.h"

#include <memory>

namespace ListenerFactory
{
/// Ready to hear; none, and a line in the log, for a type without a kind.
std::shared_ptr<BaseListener> Create(std::shared_ptr<const CONFIG_battle::ListenerCfg> cfg,
                                     BaseListener::InputData input);
} // namespace ListenerFactory
