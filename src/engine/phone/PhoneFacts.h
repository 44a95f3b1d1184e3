#pragma once

#include <string>
#include <string_view>

namespace engine
{

/// One thing that the phone side tells about the device, by the name of its getter.
struct PhoneFact
{
    std::string_view getter;
    std::string_view fixed; // what tests see
    std::string (*read)();  // of this machine; empty where it has no such thing
};

/// None for an unknown getter.
const PhoneFact* FindPhoneFact(std::string_view getter);

} // namespace engine
