#pragma once

#include <string>

/// Each account of this device has switches of its own for music and effects. Both are on until somebody turns them
/// off.
namespace AccountSound
{
/// Sets the sound manager's switches; what plays now stays.
void ApplySwitches(const std::string& accountId);
/// The same, and the login screens' music plays or not.
void PlayLoginMusic(const std::string& accountId);
} // namespace AccountSound
