#pragma once

#include "util/Json.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// Settings of this installation. Texts and objects are stored encoded, so that nobody reads them in passing.
namespace LocalDataMgr
{
/// The empty text when the key is missing or holds something else.
std::string GetString(std::string_view key);
void SetString(std::string_view key, std::string_view text);

int32_t GetInt(std::string_view key, int32_t missing);
void SetInt(std::string_view key, int32_t value);

std::optional<Json::Value> GetObject(std::string_view key);
void SetObject(std::string_view key, const Json::Value& object);

/// At start: marks a new installation with the version of these forms.
void CheckVersion();
} // namespace LocalDataMgr
