#include "localserver/Storage.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "localserver/Updates.h"
#include "localserver/World.h"

#include <algorithm>
#include <boost/json/parse.hpp>
#include <regex>

namespace localserver
{

namespace
{

namespace fs = std::filesystem;

constexpr const char* FileName = "accounts.json";
constexpr std::string_view SavedAt = "savedAt"; // by the server's clock; older files have none

/// Isn't damaged, but would be once this server had saved it.
struct NewerVersion : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Throws when the text is damaged.
boost::json::value Parse(const std::string& text)
{
    boost::json::parse_options options;
    options.max_depth = 64;
    options.allow_invalid_utf8 = true; // what was saved comes back as it was
    return boost::json::parse(text, {}, options);
}

bool IsWhole(const std::string& text)
{
    try
    {
        return Parse(text).is_object();
    }
    catch (const std::exception&)
    {
        return false;
    }
}

/// A server that is killed while it saves leaves half a file beside the old one, with a name that is chosen by chance.
/// Whole ones are copies that somebody has made.
void RemoveHalfSaved(const fs::path& folder)
{
    static const std::regex pattern(R"(accounts\.json\.[0-9A-Za-z]{6})");
    std::error_code fault;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, fault))
    {
        if (std::regex_match(entry.path().filename().string(), pattern) &&
            !IsWhole(engine::Files::Read(entry.path()).value_or("{}")))
        {
            fs::remove(entry.path(), fault);
        }
    }
}

} // namespace

void LoadAccounts(World& world, const fs::path& folder, bool hasDate)
{
    if (folder.empty())
    {
        return;
    }
    RemoveHalfSaved(folder);
    const fs::path file = folder / FileName;
    std::error_code ignored;
    if (status(file, ignored).type() == fs::file_type::not_found)
    {
        return;
    }
    const std::optional<std::string> text = engine::Files::Read(file);
    if (!text)
    {
        throw std::runtime_error("can't open the accounts in " + file.string());
    }
    try
    {
        const Json::Value saved = Parse(*text);
        if (VersionOf(saved.as_object()) > LatestVersion)
        {
            throw NewerVersion("a newer version has saved the accounts in " + file.string());
        }
        if (!hasDate)
        {
            world.clock.Set(std::max(world.clock.Now(), NumberIn(saved.as_object(), SavedAt)));
        }
        world.Load(saved.as_object());
    }
    catch (const NewerVersion&)
    {
        throw;
    }
    catch (const std::exception& fault)
    {
        const fs::path aside = engine::Files::PutAside(file);
        engine::Log::Error("Local server: can't read {}, see {}: {}", file.string(), aside.string(), fault.what());
        world.accounts.clear();
        world.states.Load({});
    }
}

std::string SaveAccounts(const World& world, const fs::path& folder)
{
    if (folder.empty())
    {
        return {};
    }
    Json::Object saved = world.Save();
    saved[SavedAt] = world.clock.Now();
    return engine::Files::Write(folder / FileName, Json::Write(saved));
}

} // namespace localserver
