#pragma once

#include <string_view>

namespace engine
{

/// Whether a relative path stays inside its root: "/" only, no "..", no empty or absolute path, no backslash, no
/// control characters. Every path that comes from outside passes it, names inside archives too.
bool IsSafePath(std::string_view path);

} // namespace engine
