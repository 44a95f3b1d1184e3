/*
 * Keeps a register of script bundles and looks up the text of scripts in it, then in plain
 * folders. AddBundle stores a bundle with the set of its paths under the key from KeyOf. Find goes
 * through the bundles in the order of their keys, and the first that gives a text wins.
 */
#include "script/LuaLoader.h"

#include "core/AppConst.h"
#include "core/ClientFolders.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/erase.hpp>

std::string LuaLoader::KeyOf(const std::string& bundleName)
{
    std::string key = bundleName;
    // Erasing comes before the change to lower case because it compares exact letters.
    boost::erase_all(key, AppConst::LuaRootDir);
    boost::erase_all(key, AppConst::ExtName);
    return boost::to_lower_copy(key);
}

void LuaLoader::AddBundle(const std::string& bundleName)
{
    const auto open = [](const std::string& file)
    { return engine::Files::Exists(file) ? engine::Assets::OpenBundle(file) : nullptr; };
    const std::string file = ClientFolders::Data() + bundleName;
    std::shared_ptr<engine::Bundle> bundle = open(file);
    if (!bundle)
    {
        engine::Log::Error("[LuaLoader] AddBundle {} : {}",
                           engine::Files::Exists(file) ? "can not load bundle" : "error, file is not exist", file);
        bundle = open(ClientFolders::Packaged() + bundleName);
    }
    if (bundle)
    {
        // If the packaged bundle can't be opened either, nothing is registered. A second bundle
        // with the same key replaces the first.
        const std::vector<std::string> paths = bundle->Paths();
        m_bundles[KeyOf(bundleName)] = {bundle, {paths.begin(), paths.end()}};
    }
}

std::optional<std::string> LuaLoader::Find(const std::string& path) const
{
    const std::string file = path + ".lua";
    // The path is joined to folder names below, so one that leads out of them has to be refused
    // first.
    if (!engine::IsSafePath(file))
    {
        return std::nullopt;
    }
    for (const auto& [key, scripts] : m_bundles)
    {
        const auto text = scripts.paths.contains(file) ? scripts.bundle->LoadText(file) : nullptr;
        if (text)
        {
            return text->bytes;
        }
    }
    // In bundle mode this loops over an empty list, so loose files can't stand in for bundled
    // scripts.
    for (const std::string& folder : AppConst::LuaBundleMode ? std::vector<std::string>() : m_searchPaths)
    {
        if (std::optional<std::string> source = engine::Files::Read(folder + file))
        {
            return source;
        }
    }
    return std::nullopt;
}
