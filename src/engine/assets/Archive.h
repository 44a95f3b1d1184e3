#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

/// Packed files and byte sequences, for any thread. Operations that can fail return what went wrong, and the empty text
/// when all went well.
namespace Archive
{
struct Limits
{
    int64_t entries = 100'000;
    int64_t bytes = int64_t(4) << 30; // unpacked
};

struct Entry
{
    std::string name; // "/" between folders; ends with one for a folder
    int64_t size = 0; // unpacked
    bool IsFolder() const { return name.ends_with('/'); }
};

/// Asked for the full path of every file entry, in order; false leaves it out.
using Filter = std::function<bool(const std::string& path)>;

/// The entries in the archive's order; none when it can't be read.
std::optional<std::vector<Entry>> Entries(const std::filesystem::path& zip);
/// Unpacks in the archive's order and replaces existing files. A name that would leave the folder, or content beyond
/// the limits, fails the whole archive before anything is written. The call comes after each file is complete.
[[nodiscard]] std::string Unpack(const std::filesystem::path& zip, const std::filesystem::path& folder,
                                 const Filter& filter = {}, const std::function<void()>& written = {},
                                 const Limits& limits = {});

struct Source
{
    std::string name;
    std::filesystem::path file;
    std::string bytes; // the content when there is no file
};
/// Level 0 stores, 9 packs best.
[[nodiscard]] std::string Pack(const std::filesystem::path& zip, const std::vector<Source>& files, int32_t level = 5);
/// Everything below a folder, named by the path from there.
[[nodiscard]] std::string PackFolder(const std::filesystem::path& zip, const std::filesystem::path& folder,
                                     const Filter& filter = {}, int32_t level = 5);

std::string Gzip(std::string_view bytes);
/// None when the bytes are no whole gzip sequence, or unpack to more than the limit.
std::optional<std::string> Gunzip(std::string_view bytes, size_t largest = 256 << 20);

/// Rebuilds a file from an older one and a binary difference (bsdiff 4.0).
[[nodiscard]] std::string ApplyDifference(const std::filesystem::path& oldFile, const std::filesystem::path& difference,
                                          const std::filesystem::path& newFile);
} // namespace Archive

} // namespace engine
