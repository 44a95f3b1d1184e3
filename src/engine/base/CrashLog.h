#pragma once

#include <string>

namespace engine
{

/// A crash appends its reason and the stack to this file and to the standard error output. Call it once, at start.
void WriteCrashesTo(const std::string& file);

} // namespace engine
