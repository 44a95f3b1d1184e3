#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace localserver
{

/// Thrown by a service that can't do what it is asked for. Unless it catches that to fill its reply's own fields, a
/// status and the text for the player go out in place of a reply.
struct Refusal
{
    int32_t status = 500;
    std::string text = {};
};

/// Refuses, and the player reads why, unless it holds.
inline void Require(bool condition, std::string_view text = {})
{
    if (!condition)
    {
        throw Refusal{.text = std::string(text)};
    }
}

} // namespace localserver
