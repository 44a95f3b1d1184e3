#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

/// The project's own files, which the next ./play packs: what the editors read and write. A toast tells the writer what
/// was saved, and what failed.
namespace ProjectFiles
{
/// Holds "Assets". ./play starts the client in the project's folder.
inline std::filesystem::path content = "content";

/// The JSON file of this name, which the writer has typed: "Assets/Config/plot/" and "110102_0". None when it can't be
/// read.
std::optional<std::string> Load(std::string_view folder, const std::string& name);
/// Replaces the old one, if there is one.
bool Save(std::string_view folder, const std::string& name, std::string_view text);
} // namespace ProjectFiles
