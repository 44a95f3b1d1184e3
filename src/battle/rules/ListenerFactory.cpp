/*
 * Maps a listener row to a listener object; the result is null, so callers must test it.
 */
#include "battle/rules/ListenerFactory.h"

namespace ListenerFactory
{

std::shared_ptr<BaseListener> Create(std::shared_ptr<const CONFIG_battle::ListenerCfg>, BaseListener::InputData)
{
    return {};
}

} // namespace ListenerFactory
