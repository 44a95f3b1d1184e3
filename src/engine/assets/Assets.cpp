/*
 * Finds assets in zip bundles, makes each once and drops those that nobody uses. OpenBundle
 * registers a bundle by its file and by the paths in it; Take looks an address up there and falls
 * back to a packaged file. Load keeps what it makes in g_loaded, and a sweep, asked for at any
 * time but done in EndFrame, removes what only this cache still holds. Start connects these
 * lookups to Template and Scene, so it comes before they load anything by name. Mutexes guard the
 * open bundles and the reading of bytes, but not the cache.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/Asset.h"
#include "engine/assets/AssetReader.h"
#include "engine/assets/Files.h"
#include "engine/assets/SafePath.h"
#include "engine/assets/ZipFile.h"
#include "engine/base/Folders.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "engine/scene/World.h"

#include <algorithm>
#include <fmt/format.h>
#include <mutex>
#include <pugixml.hpp>
#include <unordered_map>
#include <utility>

namespace engine
{

namespace
{

// Changes ASCII letters only, so UTF-8 names stay whole and the result doesn't depend on the
// locale.
std::string LowerCase(std::string_view text)
{
    std::string lower(text);
    for (char& letter : lower)
    {
        letter = letter >= 'A' && letter <= 'Z' ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    return lower;
}

std::string_view FileName(std::string_view path)
{
    // Without a "/", rfind gives npos, and adding 1 wraps to 0: the whole path is the name.
    return path.substr(path.rfind('/') + 1);
}

std::string_view WithoutEnding(std::string_view fileName)
{
    // Only the last ending goes, so "a.b.png" gives "a.b". A name without a dot stays whole.
    return fileName.substr(0, fileName.rfind('.'));
}

/// What was loaded, so that it is loaded once. Main thread only.
struct Loaded
{
    Ref<SceneObject> original;
    int32_t ownHandles = 0; // those inside the template, and ours
    Ref<Asset> asset;
};
std::unordered_map<std::string, Loaded> g_loaded; // by bundle, path and kind
std::vector<std::string> g_loading;               // those that wait for what they name
// Set by Sweep and taken back by EndFrame, so several requests in one frame make one sweep.
bool g_sweepAsked = false;

// Counts the handles to all objects of a template and to their components. Taken right after
// loading, the number covers those the template holds on itself and the one in the cache. A
// different number later means that somebody else uses a part of it.
int32_t HandlesInto(SceneObject& original)
{
    int32_t count = 0;
    for (const SceneObject* object : original.Subtree())
    {
        count += object->HandleCount();
        for (const Component* component : object->Components())
        {
            count += component->HandleCount();
        }
    }
    return count;
}

// A bundle over one zip file. The tables of entries and names are filled in the constructor and
// not changed afterwards, so looking something up needs no lock; only reading from the zip does.
class ZipBundle : public Bundle
{
public:
    ZipBundle(std::string file, std::unique_ptr<ZipFile> zip) : m_file(std::move(file))
    {
        const int64_t count = zip->Count();
        for (int64_t i = 0; i < count; ++i)
        {
            // Folders and entries that can't be read are left out, so a place in m_entries can
            // differ from the index in the zip. That is why each entry keeps its index.
            if (std::optional<Archive::Entry> entry = zip->At(i); entry && !entry->IsFolder())
            {
                // The size before the push is the place of the new entry. Of two paths that differ
                // only in case, the first one keeps the name.
                m_places.emplace(LowerCase(entry->name), m_entries.size());
                m_entries.push_back({i, std::move(entry->name)});
            }
        }
        // A second pass, so that all full paths are in the map before any short name and none
        // loses its place to one. "Assets/UI/Icon.png" is also found as "icon.png" and "icon";
        // where files share a short name, the first has it.
        for (size_t i = 0; i < m_entries.size(); ++i)
        {
            const std::string name = LowerCase(FileName(m_entries[i].path));
            m_places.emplace(name, i);
            m_places.emplace(WithoutEnding(name), i);
        }
        // Most bundles hold one asset, and hundreds are open; only those with many keep their file open.
        m_zip = count > 1 ? std::move(zip) : nullptr;

        // A file that was replaced meanwhile gives new assets.
        const auto changed = Files::ChangedAt(m_file);
        // Starts the cache keys of this bundle. The time of change is part of it, with 0 where
        // that is unknown.
        m_mark = fmt::format("{}|{}|", m_file, changed ? changed->time_since_epoch().count() : 0);
    }

    const std::string& Name() const override { return m_file; }

    std::vector<std::string> Paths() const override
    {
        std::vector<std::string> paths;
        for (const Entry& entry : m_entries)
        {
            paths.push_back(entry.path);
        }
        return paths;
    }

    bool Has(std::string_view path) const override { return Find(path); }

    std::shared_ptr<const TextAsset> LoadText(std::string_view path) const override
    {
        const Entry* const entry = Find(path);
        std::optional<std::string> bytes = entry ? Read(*entry) : std::nullopt;
        if (!bytes)
        {
            return nullptr;
        }
        return std::make_shared<const TextAsset>(TextAsset{NameOf(*entry), std::move(*bytes)});
    }

    SceneObject* LoadTemplate(std::string_view path) override
    {
        const auto make = [](const std::string& bytes, const Entry& entry, Loaded& place)
        {
            const std::string_view element = AssetReader::ElementName(bytes);
            // Bytes with any other topmost element leave the place empty, and Load returns null.
            if (element == "Object" || element.find(':') != std::string_view::npos) // or a piece
            {
                place.original = Template::FromXml(bytes, entry.path);
                // Counted after the cache's own handle has been set, so that this one is included.
                place.ownHandles = HandlesInto(*place.original);
            }
        };
        const Loaded* const loaded = Load(path, "Template", make);
        return loaded ? loaded->original.Get() : nullptr;
    }

    Asset* LoadAsset(std::string_view path, std::string_view kind) override
    {
        const auto make = [kind](const std::string& bytes, const Entry& entry, Loaded& place)
        {
            if (Asset* const asset = AssetReader::Read(kind, bytes, entry.path))
            {
                asset->SetName(NameOf(entry));
                // The path marks the asset as loaded; from now on DestroyAtOnce refuses it unless
                // told otherwise.
                asset->SetAssetPath(entry.path);
                place.asset = asset;
            }
        };
        const Loaded* const loaded = Load(path, kind, make);
        return loaded ? loaded->asset.Get() : nullptr;
    }

private:
    struct Entry
    {
        int64_t index;
        std::string path;
    };

    static std::string NameOf(const Entry& entry) { return std::string(WithoutEnding(FileName(entry.path))); }

    const Entry* Find(std::string_view path) const
    {
        const auto place = m_places.find(LowerCase(path));
        return place == m_places.end() ? nullptr : &m_entries[place->second];
    }

    std::optional<std::string> Read(const Entry& entry) const
    {
        // The zip that is kept open is shared by all readers of this bundle, so they take turns.
        const std::lock_guard lock(m_mutex);
        std::string fault;
        // A bundle with at most one entry gave up its zip in the constructor and opens the file
        // for each read. The reopened one must live until the bytes are read, as the pointer below
        // may point to it.
        const std::unique_ptr<ZipFile> reopened = m_zip ? nullptr : ZipFile::Open(m_file, fault);
        const ZipFile* const zip = m_zip ? m_zip.get() : reopened.get();
        std::optional<std::string> bytes = zip ? zip->Read(entry.index) : std::nullopt;
        if (!bytes)
        {
            Log::Error("{} can't be read from {}", entry.path, m_file);
        }
        return bytes;
    }

    /// What was loaded before, or what the call makes of the bytes. Failures are logged.
    template <class F>
    const Loaded* Load(std::string_view path, std::string_view kind, F make)
    {
        const Entry* const entry = Find(path);
        if (!entry)
        {
            return nullptr;
        }
        // The kind is part of the key, so one entry can be loaded as several kinds, each with its
        // own place.
        const std::string key = fmt::format("{}{}|{}", m_mark, entry->path, kind);
        const auto found = g_loaded.find(key);
        // A place whose handles are both empty counts as not loaded; the asset is made again and
        // replaces it.
        if (found != g_loaded.end() && (found->second.original || found->second.asset))
        {
            return &found->second;
        }
        const std::optional<std::string> bytes = Read(*entry);
        if (!bytes)
        {
            return nullptr;
        }
        // Making an asset can load others that it names, so calls nest and g_loading works as
        // their stack. If a names b and b names a, the third call finds the key of a here; without
        // the test it would go on without end. The throw stands outside the try block below, so it
        // reaches the code that names the asset.
        if (std::find(g_loading.begin(), g_loading.end(), key) != g_loading.end())
        {
            throw FieldError(entry->path + " needs itself"); // to the one that names it
        }
        g_loading.push_back(key);
        Loaded loaded;
        try
        {
            make(*bytes, *entry, loaded);
        }
        catch (...)
        {
            // Nothing is thrown further, so the key is taken off the stack on this way too.
            Log::CurrentException("Loading an asset");
        }
        g_loading.pop_back();
        // A failure is not kept, so the next call tries again. The pointer stays good while other
        // assets are added, because an unordered_map doesn't move its elements; it ends when the
        // place is erased.
        return loaded.original || loaded.asset ? &(g_loaded[key] = std::move(loaded)) : nullptr;
    }

    const std::string m_file;
    std::string m_mark;
    std::vector<Entry> m_entries;
    std::unordered_map<std::string, size_t> m_places; // paths, then short names
    mutable std::mutex m_mutex;
    std::unique_ptr<ZipFile> m_zip;
};

/// The bundles that somebody holds open, and where each path was last seen.
struct OpenBundles
{
    std::mutex mutex;
    // The pointers are weak, so these tables keep no bundle open. A place whose bundle has closed
    // stays and gives null.
    std::unordered_map<std::string, std::weak_ptr<Bundle>> byFile;
    std::unordered_map<std::string, std::weak_ptr<Bundle>> byPath;
};
OpenBundles g_open;

/// The open bundle that has the asset.
std::shared_ptr<Bundle> BundleWith(std::string_view path)
{
    const std::lock_guard lock(g_open.mutex);
    const auto found = g_open.byPath.find(LowerCase(path));
    return found == g_open.byPath.end() ? nullptr : found->second.lock();
}

/// What the call takes from the open bundle that has the asset or, where there is none or its copy is damaged, from
/// this packaged file.
template <class F>
auto Take(std::string_view address, std::string_view packagedFile, F take)
{
    const std::shared_ptr<Bundle> open = BundleWith(address);
    // Without an open bundle this starts as the empty value of whatever type the call returns.
    auto asset = open ? take(*open) : decltype(take(*open))();
    const std::string file = fmt::format("{}/{}", Folders::PackagedContent(), packagedFile);
    // The packaged file is named after the address, so the address is checked before the disk is
    // asked. When the open bundle is that same file, it has already failed to give the asset and
    // is not tried twice.
    if (!asset && IsSafePath(address) && (!open || open->Name() != file) && Files::Exists(file))
    {
        // This may be the only holder, and then the bundle closes at the end of the block. Assets
        // and templates stay, because g_loaded holds them and not the bundle.
        const std::shared_ptr<Bundle> packaged = Assets::OpenBundle(file);
        asset = packaged ? take(*packaged) : nullptr;
    }
    return asset;
}

/// For what templates and scenes name. The game opens the bundles that a template needs, but nobody does so for a
/// scene; so an asset that has a packaged bundle of its own is always found.
template <class F>
auto TakeNamed(std::string_view address, F take)
{
    // "Assets/UI/Icon.png" is looked for in the packaged file "assets/ui/icon.png", so these files
    // need lower-case names where the file system tells case apart.
    return Take(address, LowerCase(address), take);
}

/// Stays open: the game asks for these at any time.
std::shared_ptr<Bundle> BuiltIn()
{
    static std::mutex mutex;
    static std::shared_ptr<Bundle> bundle;
    static std::string file;
    const std::lock_guard lock(mutex);
    const std::string wanted = Folders::PackagedContent() + "/builtin.assetbundle";
    // Opened again only when the packaged folder has changed. A missing or broken file is
    // remembered too, as a null bundle, and not tried at every call.
    if (file != wanted)
    {
        bundle = Files::Exists(wanted) ? Assets::OpenBundle(wanted) : nullptr;
        file = wanted;
    }
    return bundle;
}

std::optional<std::string> SceneXml(const std::string& name)
{
    const std::string path = "Scenes/" + name + ".xml";
    // The scene "Town" is the entry "Scenes/Town.xml", and its packaged bundle is
    // "Scenes/Town.scene".
    const std::shared_ptr<const TextAsset> text =
        Take(path, "Scenes/" + name + ".scene", [&](Bundle& bundle) { return bundle.LoadText(path); });
    return text ? std::optional(text->bytes) : std::nullopt;
}

/// Drops one round of unreferenced assets; what they held may be free then.
bool DropUnreferenced()
{
    // How many handles to each asset are the cache's own. Places with a template count under null,
    // which matches no live asset.
    std::unordered_map<const Asset*, int32_t> ours;
    for (const auto& [key, loaded] : g_loaded)
    {
        ++ours[loaded.asset.Get()];
    }
    bool dropped = false;
    // All returns a list of its own, so destroying assets doesn't disturb the loop.
    for (Asset* const asset : Asset::All())
    {
        const auto own = ours.find(asset);
        // Equal counts mean that nobody but the cache holds the asset. One made by code is not in
        // the map and goes at 0 handles. A cached texture that a sprite uses has 2 handles against
        // 1 and stays for now.
        if (asset->HandleCount() == (own == ours.end() ? 0 : own->second))
        {
            asset->DestroyAtOnce(true);
            dropped = true;
        }
    }
    // Deleting an asset releases the handles in its members, which lets the next round find what
    // only this asset was using.
    Asset::FreeDestroyed();
    return dropped;
}

// Templates go first and their objects are freed, because they can hold handles to assets. The
// assets follow in rounds until one drops nothing: a sprite goes in the first, its texture in the
// second, and the third ends the loop. Places that are left with neither are erased last.
void DropAllUnreferenced()
{
    for (auto& [key, loaded] : g_loaded)
    {
        if (loaded.original && HandlesInto(*loaded.original) == loaded.ownHandles)
        {
            loaded.original->DestroyAtOnce();
        }
    }
    World::The().FreeDestroyed();
    while (DropUnreferenced())
    {
    }
    std::erase_if(g_loaded, [](const auto& entry) { return !entry.second.original && !entry.second.asset; });
}

} // namespace

// Leaves out the UTF-8 mark, while the bytes keep it. The view points into this object and must
// not outlive it.
std::string_view TextAsset::Text() const
{
    constexpr std::string_view Mark = "\xef\xbb\xbf";
    std::string_view text = bytes;
    text.remove_prefix(text.starts_with(Mark) ? Mark.size() : 0);
    return text;
}

std::shared_ptr<Bundle> Assets::OpenBundle(const std::string& file)
{
    // Held for the whole call, so that threads asking for the same file at once share one bundle.
    const std::lock_guard lock(g_open.mutex);
    std::weak_ptr<Bundle>& place = g_open.byFile[file];
    std::shared_ptr<Bundle> bundle = place.lock();
    if (bundle)
    {
        return bundle;
    }
    std::string fault;
    std::unique_ptr<ZipFile> zip = ZipFile::Open(file, fault);
    if (!zip)
    {
        Log::Error("Bundle {}", fault);
        // The place in the map stays empty, so a later call tries the file again.
        return nullptr;
    }
    bundle = std::make_shared<ZipBundle>(file, std::move(zip));
    place = bundle;
    for (const std::string& path : bundle->Paths())
    {
        // Where bundles share a path, the one opened last takes it over.
        g_open.byPath[LowerCase(path)] = bundle;
    }
    return bundle;
}

std::vector<std::string> Assets::Manifest::DependenciesOf(std::string_view bundle) const
{
    const auto found = dependencies.find(bundle);
    return found == dependencies.end() ? std::vector<std::string>() : found->second;
}

std::optional<Assets::Manifest> Assets::LoadManifest(const std::string& file)
{
    const std::shared_ptr<Bundle> bundle = OpenBundle(file);
    const std::shared_ptr<const TextAsset> text = bundle ? bundle->LoadText("manifest.xml") : nullptr;
    pugi::xml_document document;
    // A missing text, broken XML and another topmost element all count as no manifest.
    if (!text || !document.load_buffer(text->bytes.data(), text->bytes.size()) || !document.child("Manifest"))
    {
        return std::nullopt;
    }
    Manifest manifest;
    for (const pugi::xml_node& entry : document.child("Manifest").children("Bundle"))
    {
        const std::string name = entry.attribute("name").value();
        std::vector<std::string> needed;
        for (const pugi::xml_node& dependency : entry.children("Dependency"))
        {
            needed.emplace_back(dependency.attribute("name").value());
        }
        // Every bundle is listed, but only those that need others get a place in the dependencies;
        // DependenciesOf gives an empty list for the rest.
        manifest.bundles.push_back(name);
        if (!needed.empty())
        {
            manifest.dependencies.emplace(name, std::move(needed));
        }
    }
    return manifest;
}

SceneObject* Assets::BuiltInTemplate(std::string_view name)
{
    const std::shared_ptr<Bundle> bundle = BuiltIn();
    return bundle ? bundle->LoadTemplate(name) : nullptr;
}

std::shared_ptr<const TextAsset> Assets::BuiltInText(std::string_view name)
{
    const std::shared_ptr<Bundle> bundle = BuiltIn();
    return bundle ? bundle->LoadText(name) : nullptr;
}

void Assets::Sweep()
{
    g_sweepAsked = true;
}

void Assets::EndFrame()
{
    // Frees what was destroyed since the last call, whether or not a sweep was asked for.
    Asset::FreeDestroyed();
    if (std::exchange(g_sweepAsked, false))
    {
        DropAllUnreferenced();
    }
}

void Assets::Start()
{
    Template::SetAssetSource(
        [](std::string_view address, std::string_view kind)
        { return TakeNamed(address, [&](Bundle& bundle) { return bundle.LoadAsset(address, kind); }); },
        [](std::string_view address)
        { return TakeNamed(address, [&](Bundle& bundle) { return bundle.LoadTemplate(address); }); });
    // Pieces come from the built-in bundle alone: the piece "Button" is its entry "Button.xml".
    Template::SetPieceSource(
        [](const std::string& name)
        {
            const std::shared_ptr<const TextAsset> text = BuiltInText(name + ".xml");
            return text ? std::optional(text->bytes) : std::nullopt;
        });
    Scene::SetSource(SceneXml);
}

void Assets::Stop()
{
    // The cache lets go of its handles before the assets are deleted. After that handles no longer
    // count, and every live asset goes, loaded or made by code.
    g_loaded.clear();
    for (Asset* const asset : Asset::All())
    {
        asset->DestroyAtOnce(true);
    }
    Asset::FreeDestroyed();
}

} // namespace engine
