#pragma once

#include <string>
#include <string_view>

namespace engine
{

/// A crash appends its reason and the stack to this file, if there is one, and to the standard error output. Call it
/// once, at start.
void WriteCrashesTo(const std::string& file);
/// What the program is at, a test or a station: a crash tells it too.
void SetCrashPlace(std::string_view place);
const char* CrashPlace();

} // namespace engine
