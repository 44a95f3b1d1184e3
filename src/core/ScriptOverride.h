#pragma once

#include "core/ScriptValue.h"

#include <atomic>
#include <cstdint>
#include <functional>
#include <string_view>

// Nearly every method of a controller or a view can be replaced by a script. Its first line says so:
//
//     void GroupCreationLogic::ApplyGuildHandler(const std::string& groupId)
//     {
//         SCRIPT_OVERRIDE("GroupCreationLogic", "ApplyGuildHandler", groupId);
//
// Both texts are known to the scripts, so they stay as they are. The second one is the method's own name, which the
// compiler checks; the class may be called differently. The arguments are the method's own, in their order.

/// Gives the call to the script that replaces this method, if there is one, and returns.
#define SCRIPT_OVERRIDE(Class, Method, ...)                                                                            \
    if (SCRIPT_REPLACED(Class, Method __VA_OPT__(, ) __VA_ARGS__))                                                     \
    return

/// The same for a method with a result: a replaced one returns the zero of its type, whatever the script returns.
#define SCRIPT_OVERRIDE_RESULT(Class, Method, ...)                                                                     \
    if (SCRIPT_REPLACED(Class, Method __VA_OPT__(, ) __VA_ARGS__))                                                     \
        return {}

/// True when a script has taken the call; for methods that go on all the same, and for routines. Its own variable has
/// a long name, as it would hide an argument of the same one.
#define SCRIPT_REPLACED(Class, Method, ...)                                                                            \
    (ScriptOverride::CheckMethod(__func__, Method),                                                                    \
     [&]() -> bool                                                                                                     \
     {                                                                                                                 \
         static constinit ScriptOverride::Place scriptOverridePlace(Class, Method);                                    \
         return scriptOverridePlace.IsReplaced() && scriptOverridePlace.Call(__VA_ARGS__);                             \
     }())

namespace ScriptOverride
{

/// Doesn't compile for another method's name.
consteval void CheckMethod(std::string_view function, std::string_view method)
{
    if (function != method)
    {
        throw "SCRIPT_OVERRIDE names another method than the one that it stands in";
    }
}

/// Answered by the script layer.
struct Hook
{
    std::function<bool(std::string_view className, std::string_view method)> isReplaced;
    std::function<void(std::string_view className, std::string_view method, const ScriptValue::List& arguments)> call;
};

/// Until it is set, and after it is taken away with an empty one, every method runs its own body. Returns the one
/// before.
Hook SetHook(Hook hook);

/// Methods ask the hook once and remember the answer. Call this when the answers may have changed.
void AskAgain();

/// What one method remembers.
class Place
{
public:
    constexpr Place(const char* className, const char* method) : m_class(className), m_method(method) {}

    bool IsReplaced()
    {
        const uint32_t answer = m_answer.load(std::memory_order_relaxed);
        return answer >> 1 == s_round.load(std::memory_order_relaxed) ? answer & 1 : Ask();
    }

    template <class... Args>
    bool Call(const Args&... arguments)
    {
        CallWith({ScriptValue(arguments)...});
        return true;
    }

private:
    friend void AskAgain();

    bool Ask();
    void CallWith(const ScriptValue::List& arguments);

    static std::atomic<uint32_t> s_round;

    const char* m_class;
    const char* m_method;
    std::atomic<uint32_t> m_answer{0}; // the round in which it was given, and the answer in the lowest bit
};

} // namespace ScriptOverride
