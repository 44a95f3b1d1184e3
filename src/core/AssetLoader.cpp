/*
 * Finds, opens and caches the bundle that an asset lies in. BundleOf reads the manifest on first
 * use, settles the bundle's name and passes it to Open, which opens the dependencies first and
 * then reads the file through ReadFirst. BundleOf, Recycle and Reset lock m_mutex around the
 * shared maps; Open, FullPath, ReadFirst and LoadDependencies take no lock and count on their
 * caller to hold it.
 */
#include "core/AssetLoader.h"

#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/base/Log.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <utility>

namespace
{

/// The bundle that lists all others.
const std::string ManifestName = "StreamingAssets";

std::string PackagedPath(const std::string& bundleName)
{
    return ClientFolders::Packaged() + bundleName;
}

} // namespace

AssetLoader& AssetLoader::Instance()
{
    static AssetLoader* loader = new AssetLoader; // worker threads may read tables to the very end
    return *loader;
}

/// What the call makes of the downloaded file or, where that is missing or damaged, of the packaged one.
template <class F>
auto AssetLoader::ReadFirst(const std::string& bundleName, F read)
{
    std::string& path = FullPath(bundleName);
    // A missing file yields the empty value of the call's result type, so it's handled just like a
    // damaged one.
    const auto tryRead = [&] { return engine::Files::Exists(path) ? read(path) : decltype(read(path))(); };
    auto result = tryRead();
    if (!result && path != PackagedPath(bundleName))
    {
        // Writes through the reference into m_fullPaths, so later reads of this bundle go straight
        // to the package until Reset.
        path = PackagedPath(bundleName);
        result = tryRead();
    }
    return result;
}

std::shared_ptr<engine::Bundle> AssetLoader::BundleOf(std::string_view assetPath, std::string_view bundleName)
{
    const std::lock_guard lock(m_mutex);
    if (!m_isManifestRead)
    {
        LoadDependencies();
    }
    if (!m_manifest)
    {
        return nullptr;
    }
    // The first name chosen for an asset sticks: a different bundleName in a later call is ignored
    // until Reset.
    auto name = m_bundleNames.find(std::string(assetPath));
    if (name == m_bundleNames.end())
    {
        std::string chosen =
            bundleName.empty() ? boost::to_lower_copy(std::string(assetPath)) : std::string(bundleName);
        name = m_bundleNames.emplace(assetPath, std::move(chosen)).first;
    }
    return Open(name->second, "[加载AssetBundle加载失败，资源：{0}], Load File Failed assetPath : {0}");
}

std::shared_ptr<engine::Bundle> AssetLoader::Open(const std::string& bundleName, fmt::format_string<std::string> fault)
{
    // The empty entry also remembers a failure: a bundle that can't be opened isn't tried or
    // logged again before Recycle or Reset.
    const auto [place, isNew] = m_bundles.try_emplace(bundleName);
    if (!isNew)
    {
        return place->second; // none while its own dependencies are being opened: so a circle ends
    }
    for (const std::string& dependency : m_manifest->DependenciesOf(bundleName))
    {
        // A dependency that fails is logged, but doesn't keep this bundle from opening.
        Open(dependency, "[加载AssetBundle依赖加载失败，依赖资源：{}]");
    }
    std::shared_ptr<engine::Bundle> bundle;
    // A name that IsSafePath refuses is never read and counts as a failed open.
    if (engine::IsSafePath(bundleName))
    {
        bundle = ReadFirst(bundleName, engine::Assets::OpenBundle);
    }
    if (!bundle)
    {
        engine::Log::Error(fault, std::string(bundleName));
    }
    // Looked up anew, in case the entries added for dependencies have invalidated place.
    return m_bundles[bundleName] = std::move(bundle);
}

std::string& AssetLoader::FullPath(const std::string& bundleName)
{
    const auto [path, isNew] = m_fullPaths.try_emplace(bundleName);
    if (isNew)
    {
        const std::string downloaded = ClientFolders::DownloadedResources() + "/" + bundleName;
        // The choice is kept, so a file downloaded after this goes unnoticed until Reset.
        path->second = engine::Files::Exists(downloaded) ? downloaded : PackagedPath(bundleName);
    }
    return path->second;
}

// Takes the part of the bundle's path after the download folder, such as
// "assets/config.assetbundle", and opens the same file in the package. A bundle from elsewhere has
// no second copy to try. The cached entry isn't replaced.
std::shared_ptr<engine::Bundle> AssetLoader::PackagedInstead(const engine::Bundle& damaged)
{
    const std::string downloads = ClientFolders::DownloadedResources() + "/";
    if (!damaged.Name().starts_with(downloads))
    {
        return nullptr;
    }
    const std::string path = PackagedPath(damaged.Name().substr(downloads.size()));
    return engine::Files::Exists(path) ? engine::Assets::OpenBundle(path) : nullptr;
}

void AssetLoader::LoadDependencies()
{
    // Set before reading, so a missing manifest is tried once and not on each request.
    m_isManifestRead = true;
    m_manifest = ReadFirst(ManifestName, engine::Assets::LoadManifest);
    if (!m_manifest)
    {
        engine::Log::Error("No list of resource bundles in {}: nothing can be loaded", FullPath(ManifestName));
    }
}

void AssetLoader::Recycle()
{
    const std::lock_guard lock(m_mutex);
    // Names, paths and manifest stay, so the next request opens the same file again. Bundles that
    // callers still hold live on.
    m_bundles.clear();
}

void AssetLoader::Reset()
{
    const std::lock_guard lock(m_mutex);
    m_bundles.clear();
    m_bundleNames.clear();
    m_fullPaths.clear();
    // The old manifest stays until the next BundleOf reads it again.
    m_isManifestRead = false;
}
