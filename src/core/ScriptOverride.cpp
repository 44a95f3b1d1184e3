/*
 * Holds the one hook and the round number by which a Place tells whether its remembered answer is
 * still current.
 */
#include "core/ScriptOverride.h"

#include "engine/base/Log.h"

#include <utility>

namespace ScriptOverride
{

namespace
{
Hook& TheHook()
{
    static Hook hook;
    return hook;
}
} // namespace

// Starts at 1, as a fresh Place holds 0, which reads as round 0: unanswered.
constinit std::atomic<uint32_t> Place::s_round{1};

Hook SetHook(Hook hook)
{
    std::swap(TheHook(), hook);
    AskAgain();
    return hook;
}

void AskAgain()
{
    ++Place::s_round;
}

bool Place::Ask()
{
    // Taken before the hook is asked, so an AskAgain meanwhile outdates the answer.
    const uint32_t round = s_round;
    const bool replaced = TheHook().isReplaced && TheHook().isReplaced(m_class, m_method);
    // In round 3 a replaced method stores 7, another one 6.
    m_answer = round << 1 | (replaced ? 1 : 0);
    return replaced;
}

void Place::CallWith(const ScriptValue::List& arguments)
{
    try
    {
        if (const auto call = TheHook().call)
        {
            call(m_class, m_method, arguments);
        }
    }
    catch (...)
    {
        engine::Log::CurrentException(std::string("calling the script for ") + m_class + "." + m_method);
    }
}

} // namespace ScriptOverride
