#include "localserver/Storage.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "localserver/World.h"

#include <boost/json/parse.hpp>

namespace localserver
{

namespace
{
constexpr const char* FileName = "accounts.json";
}

void LoadAccounts(World& world, const std::filesystem::path& folder)
{
    const std::filesystem::path file = folder / FileName;
    std::error_code ignored;
    if (folder.empty() || status(file, ignored).type() == std::filesystem::file_type::not_found)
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
        boost::json::parse_options options;
        options.max_depth = 64;
        options.allow_invalid_utf8 = true; // what was saved comes back as it was
        world.Load(boost::json::parse(*text, {}, options).as_object());
    }
    catch (const std::exception& fault)
    {
        const std::filesystem::path aside = engine::Files::PutAside(file);
        engine::Log::Error("Local server: can't read {}, see {}: {}", file.string(), aside.string(), fault.what());
        world.accounts.clear();
        world.states.Load({});
    }
}

std::string SaveAccounts(const World& world, const std::filesystem::path& folder)
{
    return folder.empty() ? std::string() : engine::Files::Write(folder / FileName, Json::Write(world.Save()));
}

} // namespace localserver
