#pragma once

#include "util/EnumNames.h"

#include <chrono>
#include <cstdint>
#include <string>

enum class LocalStoreKeys : int32_t
{
    DecomposeMagic = 0,
};
ENUM_NAMES(LocalStoreKeys, DecomposeMagic)

/// What this installation remembers for each role of its own.
namespace LocalStoreHelper
{
using Time = std::chrono::system_clock::time_point;

/// The key under which the main role's value is stored.
std::string GetKey(LocalStoreKeys key);

// Check times: until then a question is not asked again.

/// The next 05:00 by the local clock.
void SaveDefaultCheckTime(LocalStoreKeys key);
void SaveCheckTime(LocalStoreKeys key, Time time);
/// The earliest time when nothing that can be read is stored.
Time GetCheckTime(LocalStoreKeys key);
bool IsPassDefaultCheckTime(LocalStoreKeys key);

// Plain values; a missing one is empty or 0.

void SaveStr(LocalStoreKeys key, const std::string& value);
std::string GetStr(LocalStoreKeys key);
void SaveInt(LocalStoreKeys key, int32_t value);
int32_t GetInt(LocalStoreKeys key);
void SaveFloat(LocalStoreKeys key, float value);
float GetFloat(LocalStoreKeys key);
void DeleteKey(LocalStoreKeys key);
} // namespace LocalStoreHelper
