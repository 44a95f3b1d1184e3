#pragma once

#include "core/Manager.h"

#include <concepts>
#include <memory>
#include <string>
#include <string_view>

namespace engine
{
class Asset;
class Font;
class Material;
struct TextAsset;
} // namespace engine

/// Loads whatever the client shows or plays by its project path, such as "Assets/Prefab/UI/Login/UI_Login.prefab". What
/// is missing gives none. The loading needs no instance: it works before the launch has added the manager.
///
/// Assets are shared and owned by the process: keep an engine::Ref to one, never change it.
class AssetManager : public GameFramework::Manager
{
    COMPONENT(AssetManager, GameFramework::Manager)

public:
    /// None until the launch has added it.
    static AssetManager* Instance();

    /// For a scene object a new copy of the template, in the scene and awake; with getAsset the shared template itself.
    /// A component, such as an atlas, is the one on the shared template. Everything else is the shared asset.
    ///
    ///     AssetManager::LoadRes<engine::Texture>("Assets/Textures/LoadingBg/1.png")
    template <class T>
    static T* LoadRes(std::string_view assetPath, bool getAsset = false);
    /// A text asset outside the table bundle. Any thread.
    static std::shared_ptr<const engine::TextAsset> LoadText(std::string_view assetPath);

    /// A design table or another text of the table bundle. Any thread.
    static std::shared_ptr<const engine::TextAsset> LoadConfig(std::string_view assetPath);
    /// The font on a template of the font bundle.
    static engine::Font* LoadFont(std::string_view assetPath);
    static engine::Material* LoadEffectMaterial(std::string_view assetPath);

    /// Closes all bundles; what was taken from them stays good. A scene load begins with it.
    static void RecycleMemory();
    /// The same, and looks for every file afresh, so that downloaded ones are found.
    static void Reset();

    /// The packaged content, with a slash at the end.
    static std::string PathUrl();

private:
    static engine::SceneObject* LoadSceneObject(std::string_view assetPath, bool getAsset);
    static engine::Component* LoadComponent(std::string_view assetPath, const engine::ComponentType& type);
    static engine::Asset* LoadAsset(std::string_view assetPath, std::string_view kind);
};

template <class T>
T* AssetManager::LoadRes(std::string_view assetPath, [[maybe_unused]] bool getAsset)
{
    if constexpr (std::same_as<T, engine::SceneObject>)
    {
        return LoadSceneObject(assetPath, getAsset);
    }
    else if constexpr (std::derived_from<T, engine::Component>)
    {
        return static_cast<T*>(LoadComponent(assetPath, T::StaticType()));
    }
    else
    {
        return dynamic_cast<T*>(LoadAsset(assetPath, T::Kind));
    }
}
