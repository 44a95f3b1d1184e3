#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>

namespace engine
{

/// What the player's installation remembers from one start to the next, by key. Main thread only.
///
/// A missing key, or one that holds a value of another kind, gives the caller's default.
namespace Preferences
{
bool Has(std::string_view key);
int32_t GetInt(std::string_view key, int32_t missing = 0);
float GetFloat(std::string_view key, float missing = 0);
std::string GetText(std::string_view key, std::string_view missing = {});

void SetInt(std::string_view key, int32_t value);
/// One that is not finite counts as 0.
void SetFloat(std::string_view key, float value);
void SetText(std::string_view key, std::string_view value);
void Delete(std::string_view key);

/// Writes changes to disk now; otherwise that happens half a second after the first of them, on pause and at the end. A
/// save that breaks off leaves the old file whole, and the save before it is kept beside it.
void Save();

/// Used at start: forgets what it holds and reads this file. A damaged one is put aside, and the save before it counts.
/// An empty path keeps everything in memory.
void Open(const std::filesystem::path& file);
/// Used by the frame loop: saves what has waited long enough.
void EndFrame();
} // namespace Preferences

} // namespace engine
