#pragma once

#include "engine/base/Object.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{

class Asset;
class SceneObject;

/// Bytes of a text asset; copies may be used on any thread.
struct TextAsset
{
    std::string name;
    std::string bytes;
    /// Without a byte-order mark.
    std::string_view Text() const;
};

/// An open resource bundle. Closing it leaves assets already taken as they are.
class Bundle
{
public:
    virtual ~Bundle() = default;
    virtual const std::string& Name() const = 0;
    virtual std::vector<std::string> Paths() const = 0;
    virtual bool Has(std::string_view path) const = 0;
    /// The shared template, dormant: copy it. None when missing or of another kind.
    virtual SceneObject* LoadTemplate(std::string_view path) = 0;
    /// Any thread.
    virtual std::shared_ptr<const TextAsset> LoadText(std::string_view path) const = 0;
    /// Texture, clip, material, atlas, font, sprite...: by class name.
    virtual Asset* LoadAsset(std::string_view path, std::string_view kind) = 0;
    template <class T>
    T* Load(std::string_view path)
    {
        return dynamic_cast<T*>(LoadAsset(path, T::Kind));
    }
};

/// Where resources come from. Asset paths compare without letter case.
namespace Assets
{
/// Opens a bundle file by its full path; the same bundle again while it is open. None, with one log line, when it is
/// missing or broken. Any thread.
std::shared_ptr<Bundle> OpenBundle(const std::string& file);

/// All bundle names of a manifest bundle, and the direct dependencies of each.
struct Manifest
{
    std::vector<std::string> bundles;
    std::vector<std::string> DependenciesOf(std::string_view bundle) const;
    std::vector<std::pair<std::string, std::vector<std::string>>> dependencies;
};
/// None when there is no readable manifest in the bundle, unlike one without bundles.
std::optional<Manifest> LoadManifest(const std::string& file);

/// Built-in assets by short name, without a bundle.
SceneObject* BuiltInTemplate(std::string_view name);
std::shared_ptr<const TextAsset> BuiltInText(std::string_view name);

/// Drops assets that nothing references.
void Sweep();
/// Live assets of one kind, for the debug window and the memory sweep's rules.
std::vector<Asset*> All(std::string_view kind);
} // namespace Assets

} // namespace engine
