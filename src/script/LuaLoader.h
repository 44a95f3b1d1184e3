#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace engine
{
class Bundle;
}

/// Finds the source of scripts by their path below the script folder: in the bundles that the list of script files
/// names or, when scripts don't come from bundles, as files.
class LuaLoader
{
public:
    /// Registers a bundle by its path below the data folder. A missing or broken one is logged, and the packaged one
    /// takes its place.
    void AddBundle(const std::string& bundleName);
    /// A folder, with a slash at the end.
    void AddSearchPath(const std::string& folder) { m_searchPaths.push_back(folder); }

    /// Path without the ending. Nothing when there is no such script, or the path leaves the script folder.
    std::optional<std::string> Find(const std::string& path) const;

    /// "Lua/Lua_Common.assetbundle" is registered as "lua_common".
    static std::string KeyOf(const std::string& bundleName);

private:
    struct Scripts
    {
        std::shared_ptr<engine::Bundle> bundle;
        std::set<std::string> paths; // the bundle itself would also answer to a file's name alone
    };
    std::map<std::string, Scripts> m_bundles;
    std::vector<std::string> m_searchPaths;
};
