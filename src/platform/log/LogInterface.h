#pragma once

#include <string>
#include <string_view>

/// A report to the log server.
struct LogInterface
{
    virtual ~LogInterface() = default;
    /// Fills its fields.
    virtual void init() = 0;
    /// The text that is sent.
    virtual std::string getLogValue() = 0;
};

/// What several reports have in common.
namespace LogFormat
{
inline constexpr std::string_view GameName = "qelv";

/// JSON around a report that is a line.
std::string Envelope(std::string_view line);
/// Here and now: "2026-01-05 09:05:00"
std::string LocalTime();
/// Of the installed package: "1.2.3_4"
std::string PackageVersion();
} // namespace LogFormat
