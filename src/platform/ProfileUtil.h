#pragma once

#include "util/ViewID.h"

#include <cstdint>
#include <string>
#include <string_view>

/// Tells developers what takes long: spans of real time go to the debug log, the slower the redder. Main thread only.
namespace ProfileUtil
{
/// A view begins to open, and stands.
void StartViewWatch(ViewID view);
void LogViewWatchTimeElapsed(ViewID view);

/// Two watches for whatever is looked into. Telling the time does not stop them.
void StartTimeWatch();
void LogWatchTimeElapsed(const std::string& message);
void StartGlobalTimeWatch();
void LogGlobalWatchTimeElapsed(const std::string& message);

std::string_view GetProfileLogColor(float seconds);
std::string_view GetProfileLogColor(int64_t milliseconds);
} // namespace ProfileUtil
