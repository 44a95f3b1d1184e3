/*
 * Keeps small settings in the engine's preferences. Texts pass through Base64 on the way in and
 * out, objects are first written as JSON and then take the same path as texts, and integers are
 * stored as they are.
 */
#include "core/LocalDataMgr.h"

#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "util/Base64.h"

namespace Preferences = engine::Preferences;

std::string LocalDataMgr::GetString(std::string_view key)
{
    return Base64::Decode(Preferences::GetText(key));
}

void LocalDataMgr::SetString(std::string_view key, std::string_view text)
{
    Preferences::SetText(key, Base64::Encode(text));
}

int32_t LocalDataMgr::GetInt(std::string_view key, int32_t missing)
{
    return Preferences::GetInt(key, missing);
}

void LocalDataMgr::SetInt(std::string_view key, int32_t value)
{
    Preferences::SetInt(key, value);
}

std::optional<Json::Value> LocalDataMgr::GetObject(std::string_view key)
{
    return Json::Parse(GetString(key));
}

void LocalDataMgr::SetObject(std::string_view key, const Json::Value& object)
{
    SetString(key, Json::Write(object));
}

void LocalDataMgr::CheckVersion()
{
    constexpr std::string_view Key = "LocalDataMgr_Ver";
    constexpr std::string_view Version = "2";
    // A missing key reads as empty text, so a first start lands here too. Only the mark is
    // rewritten; the other settings stay as they are.
    if (GetString(Key) != Version)
    {
        engine::Log::Info("Local Data Version Diff");
        SetString(Key, Version);
    }
}
