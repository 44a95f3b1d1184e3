#pragma once

#include "engine/base/Object.h"

#include <functional>
#include <map>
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

/// An open resource bundle: a zip file whose entries are assets by their paths. It is closed when nobody holds it any
/// more; assets already taken stay as they are, and the same bundle opened again gives the same ones.
///
/// An asset is found by its path, or by its file's name with or without the ending. Letter case does not matter.
class Bundle
{
public:
    virtual ~Bundle() = default;
    /// The full path of its file.
    virtual const std::string& Name() const = 0;
    virtual std::vector<std::string> Paths() const = 0;
    virtual bool Has(std::string_view path) const = 0;
    /// The shared template, dormant: copy it. None when missing or of another kind.
    virtual SceneObject* LoadTemplate(std::string_view path) = 0;
    /// Any thread.
    virtual std::shared_ptr<const TextAsset> LoadText(std::string_view path) const = 0;
    /// Texture, clip, material, animator controller, figure, motion, sprite: by class name. Atlases and fonts sit on
    /// templates.
    virtual Asset* LoadAsset(std::string_view path, std::string_view kind) = 0;
    template <class T>
    T* Load(std::string_view path)
    {
        return dynamic_cast<T*>(LoadAsset(path, T::Kind));
    }
};

/// Where resources come from.
namespace Assets
{
/// Opens a bundle file by its full path; the same bundle again while it is open. None, with one log line, when it is
/// missing or broken. Any thread.
std::shared_ptr<Bundle> OpenBundle(const std::string& file);

/// All bundle names of a manifest bundle, and the direct dependencies of each that has any.
struct Manifest
{
    std::vector<std::string> bundles;
    std::map<std::string, std::vector<std::string>, std::less<>> dependencies;
    std::vector<std::string> DependenciesOf(std::string_view bundle) const;
};
/// None when there is no readable manifest in the bundle, unlike one without bundles.
std::optional<Manifest> LoadManifest(const std::string& file);

/// Built-in assets by short name, without a bundle.
SceneObject* BuiltInTemplate(std::string_view name);
std::shared_ptr<const TextAsset> BuiltInText(std::string_view name);

/// Drops assets and templates that nothing references, at the end of this frame.
void Sweep();

// Used by the frame loop.
void Start();
void EndFrame();
void Stop();
} // namespace Assets

} // namespace engine
