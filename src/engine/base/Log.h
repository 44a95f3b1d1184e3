#pragma once

#include <cstdint>
#include <fmt/format.h>
#include <functional>
#include <string>
#include <string_view>

namespace engine
{

enum class LogKind : int32_t
{
    Error = 0,
    Assert = 1,
    Warning = 2,
    Information = 3,
    Exception = 4,
};

/// The process-wide log. Any thread may write. Text may hold <color=red>...</color>, which plain sinks drop.
namespace Log
{
void Write(LogKind kind, std::string_view text);

template <class... Args>
void Error(fmt::format_string<Args...> text, Args&&... args)
{
    Write(LogKind::Error, fmt::format(text, std::forward<Args>(args)...));
}

template <class... Args>
void Warning(fmt::format_string<Args...> text, Args&&... args)
{
    Write(LogKind::Warning, fmt::format(text, std::forward<Args>(args)...));
}

template <class... Args>
void Info(fmt::format_string<Args...> text, Args&&... args)
{
    Write(LogKind::Information, fmt::format(text, std::forward<Args>(args)...));
}

/// What was being done, and the exception that ended it (call it inside the catch block).
void CurrentException(std::string_view doing);

/// The one receiver of (text, stack, kind); none takes it away. It is called on the writing thread, and may still be
/// running there when it has been taken away.
using Receiver = std::function<void(const std::string& text, const std::string& stack, LogKind kind)>;
void SetReceiver(Receiver receiver);

/// The text without <color=...> and </color>, for sinks that cannot show colours.
std::string WithoutColours(std::string_view text);

/// The stack of the caller, one frame a line.
std::string CallerStack();

/// Also appends every line to this file; an empty path ends it.
void SetFile(const std::string& path);
} // namespace Log

} // namespace engine
