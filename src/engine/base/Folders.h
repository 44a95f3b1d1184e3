#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace engine
{

/// Where the client's files lie. Full paths without a slash at the end; any thread.
namespace Folders
{
/// Writable, one per user. Everything that the client writes lies below it.
std::string PersistentData();
/// Read-only: what came with the application.
std::string PackagedContent();

/// Below the user's data home; for whoever fills in the settings.
std::filesystem::path UserData(std::string_view application);
} // namespace Folders

} // namespace engine
