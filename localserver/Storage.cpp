#include "localserver/Storage.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "localserver/World.h"

namespace localserver
{

namespace
{
constexpr const char* FileName = "accounts.json";
}

void LoadAccounts(World& world, const std::filesystem::path& folder)
{
    const std::filesystem::path file = folder / FileName;
    const std::optional<std::string> text = folder.empty() ? std::nullopt : engine::Files::Read(file);
    if (!text)
    {
        return;
    }
    try
    {
        const std::optional<Json::Object> saved = Json::ParseObject(*text);
        world.Load(saved ? *saved : throw std::runtime_error("no JSON"));
    }
    catch (const std::exception& fault)
    {
        std::filesystem::path aside = file;
        aside.replace_extension(".damaged");
        engine::Log::Error("Local server: can't read {}, see {}: {}", file.string(), aside.string(), fault.what());
        std::filesystem::rename(file, aside);
        world.accounts.clear();
    }
}

void SaveAccounts(const World& world, const std::filesystem::path& folder)
{
    if (folder.empty())
    {
        return;
    }
    const std::string fault = engine::Files::Write(folder / FileName, Json::Write(world.Save()));
    if (!fault.empty())
    {
        engine::Log::Error("Local server: the accounts aren't saved: {}", fault);
    }
}

} // namespace localserver
