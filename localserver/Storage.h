#pragma once

#include <filesystem>

namespace localserver
{
struct World;

/// The accounts outlast the server in one file of this folder; an empty path keeps nothing. A file that can't be read
/// is put aside, and the server begins anew.
void LoadAccounts(World& world, const std::filesystem::path& folder);
/// Puts a new file in the place of the old one, which stays whole when that fails.
void SaveAccounts(const World& world, const std::filesystem::path& folder);

} // namespace localserver
