/*
 * Writes contents to files, packs them into bundles and lists bundles in a manifest, itself a
 * bundle named StreamingAssets. Pack resets the assets last, when bundles and manifest are in
 * place; PackBundle and PackManifest leave that to the caller.
 */
#include "support/PackedAssets.h"

#include "core/AssetManager.h"
#include "core/ClientFolders.h"
#include "engine/assets/Archive.h"
#include "support/TestFolder.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <gtest/gtest.h>

void PackedAssets::Pack(const Files& assets)
{
    for (const auto& asset : assets)
    {
        // The bundle's name is in lower case, while the asset in it keeps its own: UI/A.png lies
        // in ui/a.png.
        PackBundle(ClientFolders::Packaged() + boost::to_lower_copy(asset.first), {asset});
    }
    PackManifest();
    AssetManager::Reset();
}

void PackedAssets::PackBundle(const std::string& file, const Files& assets)
{
    // Holds the source files until the archive is written.
    const TestFolder folder;
    std::vector<engine::Archive::Source> sources;
    for (const auto& [path, content] : assets)
    {
        sources.push_back({path, folder.Write(path, content)});
    }
    std::filesystem::create_directories(std::filesystem::path(file).parent_path());
    EXPECT_EQ(engine::Archive::Pack(file, sources, 0), "");
}

void PackedAssets::PackManifest(const std::vector<Dependency>& dependencies)
{
    std::string xml = "<Manifest>";
    for (const auto& [bundle, needs] : dependencies)
    {
        xml += "<Bundle name=\"" + bundle + "\">";
        for (const std::string& need : needs)
        {
            xml += "<Dependency name=\"" + need + "\"/>";
        }
        xml += "</Bundle>";
    }
    PackBundle(ClientFolders::Packaged() + "StreamingAssets", {{"manifest.xml", xml + "</Manifest>"}});
}
