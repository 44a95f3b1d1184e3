/*
 * Keeps key-value settings in one JSON object in memory and writes them to a file with a delay.
 * Setters go through one function that notes real changes only and sets a time for the save; the
 * frame loop's call saves once that time has come. Each save first stores the file's last known
 * text beside it, and Open falls back on that copy when the main file can't be parsed. Open comes
 * first, since without a path nothing is written.
 */
#include "engine/base/Preferences.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>
#include <cmath>

namespace engine
{

namespace
{

namespace json = boost::json;

struct Store
{
    std::filesystem::path file;
    json::object values;
    std::string saved; // what the file holds
    bool changed = false;
    std::optional<float> saveAt; // real time; none after a failed save, until the next change
};

Store g_store;

std::filesystem::path FileBefore()
{
    return g_store.file.string() + ".before";
}

/// False when the file holds no preferences.
bool Load(const std::filesystem::path& file)
{
    std::optional<std::string> text = Files::Read(file);
    json::parse_options options;
    options.allow_invalid_utf8 = true; // what was stored comes back as it was
    std::error_code error;
    json::value read = json::parse(text.value_or(std::string()), error, {}, options);
    if (error || !read.is_object())
    {
        return false;
    }
    g_store.values = std::move(read.get_object());
    // The text has a value here: a file that can't be read is parsed as empty text, which is an
    // error and has returned above.
    g_store.saved = std::move(*text);
    return true;
}

/// Soon, since nobody tells a process that it will be killed; but what changes together is written once.
void NoteChange()
{
    constexpr float Delay = 0.5f;
    g_store.changed = true;
    // A time already set stays, so steady changes can't put off the save: changes at 10.0 and 10.3
    // are both written in the first frame from 10.5 on.
    g_store.saveAt = g_store.saveAt.value_or(Clock::RealTime() + Delay);
}

void Set(std::string_view key, json::value value)
{
    // A new key starts as null, which equals no number or text, so its first value counts as a
    // change.
    json::value& place = g_store.values[key];
    if (place != value)
    {
        place = std::move(value);
        NoteChange();
    }
}

} // namespace

bool Preferences::Has(std::string_view key)
{
    return g_store.values.contains(key);
}

int32_t Preferences::GetInt(std::string_view key, int32_t missing)
{
    const json::value* value = g_store.values.if_contains(key);
    return value && value->is_int64() ? static_cast<int32_t>(value->get_int64()) : missing;
}

float Preferences::GetFloat(std::string_view key, float missing)
{
    const json::value* value = g_store.values.if_contains(key);
    // Integers aren't converted: after SetInt(key, 3) this gives the default.
    return value && value->is_double() ? static_cast<float>(value->get_double()) : missing;
}

std::string Preferences::GetText(std::string_view key, std::string_view missing)
{
    const json::value* value = g_store.values.if_contains(key);
    return std::string(value && value->is_string() ? std::string_view(value->get_string()) : missing);
}

void Preferences::SetInt(std::string_view key, int32_t value)
{
    Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value)
{
    // JSON has no way to write infinity or NaN.
    Set(key, std::isfinite(value) ? static_cast<double>(value) : 0.0);
}

void Preferences::SetText(std::string_view key, std::string_view value)
{
    Set(key, json::value(value));
}

void Preferences::Delete(std::string_view key)
{
    if (g_store.values.erase(key) > 0)
    {
        NoteChange();
    }
}

void Preferences::EndFrame()
{
    if (g_store.saveAt && Clock::RealTime() >= *g_store.saveAt)
    {
        Save();
    }
}

void Preferences::Save()
{
    // Cleared before the attempt, or a failing save would be tried again in every frame. The
    // changed flag stays set then, so a direct call still tries again.
    g_store.saveAt.reset();
    if (!g_store.changed || g_store.file.empty())
    {
        return;
    }
    std::string text = json::serialize(g_store.values);
    // The older text goes first; if that write fails, the main file isn't touched.
    std::string fault = g_store.saved.empty() ? std::string() : Files::Write(FileBefore(), g_store.saved);
    fault = fault.empty() ? Files::Write(g_store.file, text) : fault;
    if (!fault.empty())
    {
        Log::Error("The preferences can't be saved: {}", fault);
        return;
    }
    g_store.saved = std::move(text);
    g_store.changed = false;
}

void Preferences::Open(const std::filesystem::path& file)
{
    g_store = Store{.file = file};
    if (file.empty() || !Files::Exists(file) || Load(file))
    {
        return;
    }
    // Passwords that nobody else knows may stand in it.
    try
    {
        const std::filesystem::path aside = Files::PutAside(file);
        Log::Error("{} holds no preferences, see {}; the save before it counts", file.string(), aside.string());
    }
    catch (const std::exception& fault)
    {
        Log::Error("{} holds no preferences: {}", file.string(), fault.what());
    }
    // A loaded older save counts as changed, so that Save writes it back under the main name. If
    // it can't be loaded either, the store stays empty and Save returns at once.
    g_store.changed = Load(FileBefore());
    Save();
}

} // namespace engine
