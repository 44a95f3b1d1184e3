/*
 * Judges a path by its text alone: first by its characters and length, then part by part between
 * the slashes.
 */
#include "engine/assets/SafePath.h"

#include <algorithm>

namespace engine
{

bool IsSafePath(std::string_view path)
{
    const auto isBad = [](unsigned char c) { return c < 0x20 || c == 0x7f || c == '\\'; };
    if (path.empty() || path.front() == '/' || path.size() > 1024 || std::any_of(path.begin(), path.end(), isBad))
    {
        return false;
    }
    while (!path.empty())
    {
        const size_t end = std::min(path.find('/'), path.size());
        // Only a whole part counts: "a..b/c" passes, "a/../b" doesn't.
        if (path.substr(0, end) == "..")
        {
            return false;
        }
        path.remove_prefix(std::min(end + 1, path.size()));
    }
    return true;
}

} // namespace engine
