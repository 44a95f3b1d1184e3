#pragma once

#include <chrono>
#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// Whole files and folders, for any thread. To read or write in pieces take std::fstream.
///
/// Operations that can fail return what went wrong, and the empty text when all went well. Those that move or delete
/// work only on the client's own files: below the persistent data, without ".." and without a link that leads out.
namespace Files
{
using Path = std::filesystem::path;

/// Whether the path is the folder or lies in it, once links and dots are resolved. The folder must exist.
bool IsInside(const Path& path, const Path& folder);
/// Whether the path is one of the client's own files or folders, as described above.
bool IsOwn(const Path& path);

bool Exists(const Path& file); // folders don't count
bool FolderExists(const Path& folder);
/// 0 for a missing file.
int64_t Size(const Path& file);
/// When its content last changed; none for a missing file.
std::optional<std::chrono::system_clock::time_point> ChangedAt(const Path& file);

/// None when the file is missing or can't be read.
std::optional<std::string> Read(const Path& file);
/// Writes beside the old file and puts the new one in its place, so that a failure leaves the old one whole. Makes
/// missing folders.
[[nodiscard]] std::string Write(const Path& file, std::string_view bytes);
/// The same, in pieces: what fill returns (an error text, or empty) decides whether the new file takes its place.
[[nodiscard]] std::string Write(const Path& file, const std::function<std::string(std::ostream&)>& fill);
[[nodiscard]] std::string Append(const Path& file, std::string_view bytes);
/// Gives a damaged file a name that none has yet, "name.damaged" or "name.damaged2", and returns it; throws when it
/// can't.
Path PutAside(const Path& file);

/// With its parents; one that is there already is fine.
[[nodiscard]] std::string CreateFolder(const Path& folder);
/// All files below the folder: its own by name, then those of each folder in it. Links are passed over.
std::vector<Path> List(const Path& folder);

/// Makes missing folders and replaces the target; a folder goes with everything in it, and its files replace those
/// that the target has already.
[[nodiscard]] std::string Move(const Path& from, const Path& to);
/// One file, wherever it lies.
[[nodiscard]] std::string Copy(const Path& from, const Path& to);
/// One file; one that is missing is fine.
[[nodiscard]] std::string Delete(const Path& file);
/// A folder with everything below it, of links only the links themselves; one that is missing is fine.
[[nodiscard]] std::string DeleteTree(const Path& folder);
/// The same, but the folder stays.
[[nodiscard]] std::string EmptyFolder(const Path& folder);
} // namespace Files

} // namespace engine
