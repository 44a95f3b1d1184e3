#pragma once

#include "engine/base/Log.h"

#include <exception>
#include <initializer_list>
#include <string>

/// The debug log of the game's own code, for those who build it: it writes in developer builds and tests and is silent
/// for players. What must always reach the log goes to engine::Log.
namespace GameDebug
{

#ifdef NDEBUG
inline constexpr bool IsSilent = true;
#else
inline constexpr bool IsSilent = false;
#endif

/// The values that are not empty, each but the last of all followed by "_".
std::string GetLog(std::initializer_list<std::string> values);

template <class... Values>
void Write(engine::LogKind kind, const Values&... values)
{
    if constexpr (!IsSilent)
    {
        if (const std::string text = GetLog({fmt::format("{}", values)...}); !text.empty())
        {
            engine::Log::Write(kind, text);
        }
    }
}

template <class... Values>
void Log(const Values&... values)
{
    Write(engine::LogKind::Information, values...);
}
template <class... Values>
void LogWarning(const Values&... values)
{
    Write(engine::LogKind::Warning, values...);
}
template <class... Values>
void LogError(const Values&... values)
{
    Write(engine::LogKind::Error, values...);
}
/// The text has places {0}, {1}, ...
template <class... Values>
void LogWithFormat(engine::LogKind kind, fmt::format_string<const Values&...> text, const Values&... values)
{
    if constexpr (!IsSilent)
    {
        engine::Log::Write(kind, fmt::format(text, values...));
    }
}
void LogException(const std::exception_ptr& error);

/// Writes the values when the condition does not hold.
template <class... Values>
void Assert(bool condition, const Values&... values)
{
    if (!condition)
    {
        Write(engine::LogKind::Assert, values...);
    }
}

} // namespace GameDebug
