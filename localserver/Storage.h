#pragma once

#include <filesystem>

namespace localserver
{
struct World;

/// The accounts outlast the server in one file of this folder; an empty path keeps nothing. A damaged file is put
/// aside, and the server begins anew. Throws when there is a file that can't be opened, or that a newer version has
/// saved. Unless the world has been given its date, it isn't before the last save: whatever waits for a time would wait
/// for long.
void LoadAccounts(World& world, const std::filesystem::path& folder, bool hasDate);
/// Puts a new file in the place of the old one, which stays whole when that fails. Returns what went wrong.
[[nodiscard]] std::string SaveAccounts(const World& world, const std::filesystem::path& folder);

} // namespace localserver
