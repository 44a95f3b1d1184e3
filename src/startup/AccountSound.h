#pragma once

#include <string>

namespace AccountSound
{
/// The login screens' music plays or not, as this account has it.
void PlayLoginMusic(const std::string& accountId);
} // namespace AccountSound
