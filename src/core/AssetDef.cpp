/*
 * Lower-cases the path, turns backslashes into slashes and compares it with known folders, role
 * models first and then a table. A path that matches none comes back in this normalized form as
 * its own bundle name.
 */
#include "core/AssetDef.h"

#include <algorithm>
#include <boost/algorithm/string/case_conv.hpp>

std::string AssetDef::getResourceBundleName(std::string_view assetPath)
{
    std::string path = boost::to_lower_copy(std::string(assetPath));
    std::replace(path.begin(), path.end(), '\\', '/');

    constexpr std::string_view Role = "assets/reslib/model/role/";
    if (path.starts_with(Role))
    {
        const size_t end = path.find('/', Role.size());
        // "assets/reslib/model/role/1001/a.prefab" gives the folder "1001" and the bundle
        // "assets/reslib/model/role/1001.assetbundle". A file directly in role/ has no folder and
        // falls through to the model row of the table.
        const std::string folder = end == path.npos ? "" : path.substr(Role.size(), end - Role.size());
        const bool isModel =
            !folder.empty() && std::all_of(folder.begin(), folder.end(), [](char c) { return c >= '0' && c <= '9'; });
        if (isModel || folder == "materials")
        {
            return std::string(Role) + folder + ".assetbundle";
        }
    }
    // The first match wins, so effect/materials/ has to stand before effect/.
    constexpr std::pair<std::string_view, std::string_view> Folders[] = {
        {"assets/config/", CONFIG_BUNDLE_PATH},
        {"assets/fonts/", FONT_BUNDLE_PATH},
        {"assets/3rdparty/", OTHER_BUNDLE_PATH},
        {"assets/reslib/model/", "assets/reslib/model/other.assetbundle"},
        {"assets/reslib/effect/materials/", EFFECT_MATERIAL_BUNDLE_PATH},
        {"assets/reslib/effect/", "assets/reslib/effect/other.assetbundle"},
    };
    for (const auto& [folder, bundle] : Folders)
    {
        if (path.starts_with(folder))
        {
            return std::string(bundle);
        }
    }
    return path;
}
