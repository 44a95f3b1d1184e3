#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace localserver
{

/// Thrown by a service that can't do what it is asked for. Wherever a player can come to it, the service catches it and
/// writes the text into its reply. Else a status goes out in place of one, which the client takes for an error.
struct Refusal
{
    int32_t status = 500;
    std::string text = {};
};

/// Refuses with this text unless it holds.
inline void Require(bool condition, std::string_view text = {})
{
    if (!condition)
    {
        throw Refusal{.text = std::string(text)};
    }
}

} // namespace localserver
