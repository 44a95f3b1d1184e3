/*
 * Holds the one set of hooks and turns a box's callback into a condition that a routine can wait
 * for.
 */
#include "core/CoreHooks.h"

#include <memory>

CoreHooks& CoreHooks::Instance()
{
    static CoreHooks hooks;
    return hooks;
}

engine::Until AskToRetry(const std::string& text)
{
    // Both lambdas outlive this call, so they share the flag on the heap. Only the box's callback
    // sets it.
    const auto closed = std::make_shared<bool>(false);
    CoreHooks::Instance().showBox(text, [closed] { *closed = true; });
    return engine::Until([closed] { return *closed; });
}
