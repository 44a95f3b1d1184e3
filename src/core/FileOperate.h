#pragma once

#include <cstdint>
#include <string>

/// Files and folders as the update and the tables use them; engine::Files has the rest. Any thread.
namespace FileOperate
{
/// With missing parents.
void CreateDirectory(const std::string& path);
/// Deletes the folder with everything in it. Refused, with a log line, for anything that isn't the client's own.
void CleanDirectory(const std::string& path);
/// 0 for a missing file.
int64_t GetFileSize(const std::string& fileName);
} // namespace FileOperate
