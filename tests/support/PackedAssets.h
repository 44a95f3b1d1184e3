#pragma once

#include <string>
#include <utility>
#include <vector>

/// Makes resource bundles for the client that a test runs. What is already open stays as it is until the assets are
/// reset.
namespace PackedAssets
{
using Files = std::vector<std::pair<std::string, std::string>>; // path and content

/// Packs assets as they come with the application, each into a bundle of its own, and resets the assets.
void Pack(const Files& assets);
/// One bundle, by its full path.
void PackBundle(const std::string& file, const Files& assets);

struct Dependency
{
    std::string bundle;
    std::vector<std::string> needs;
};
/// The list of bundles that comes with the application.
void PackManifest(const std::vector<Dependency>& dependencies = {});
} // namespace PackedAssets
