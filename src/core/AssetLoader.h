#pragma once

#include "engine/assets/Assets.h"

#include <fmt/format.h>
#include <memory>
#include <mutex>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>

/// Finds the resource bundle that holds an asset and keeps it open until the next recycling. A bundle file among the
/// downloaded resources goes before the packaged one, unless it is damaged. Any thread.
class AssetLoader
{
public:
    static AssetLoader& Instance();

    /// The bundle that holds the asset, with all bundles it depends on open too; none when it is missing. Without a
    /// bundle name it is the one named as the asset. The first request for a path decides on its bundle.
    std::shared_ptr<engine::Bundle> BundleOf(std::string_view assetPath, std::string_view bundleName = {});

    /// The packaged file of the same name, for when something in a downloaded one can't be read; none for a packaged
    /// one.
    static std::shared_ptr<engine::Bundle> PackagedInstead(const engine::Bundle& damaged);

    /// Closes all bundles; what was taken from them stays good.
    void Recycle();
    /// The same, and forgets where the files lie and which depend on each other.
    void Reset();

private:
    void LoadDependencies();
    std::shared_ptr<engine::Bundle> Open(const std::string& bundleName, fmt::format_string<std::string> fault);
    std::string& FullPath(const std::string& bundleName);
    template <class F>
    auto ReadFirst(const std::string& bundleName, F read);

    std::mutex m_mutex;
    bool m_isManifestRead = false;
    std::optional<engine::Assets::Manifest> m_manifest;                         // without one there are no resources
    std::unordered_map<std::string, std::string> m_bundleNames;                 // by asset path
    std::unordered_map<std::string, std::string> m_fullPaths;                   // by bundle name
    std::unordered_map<std::string, std::shared_ptr<engine::Bundle>> m_bundles; // none for those that can't be opened
};
