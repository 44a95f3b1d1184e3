/*
 * Turns a project path into a loaded asset. Nearly all loads come down to Take, which asks
 * AssetLoader for the bundle, reads from it and falls back on the packaged file. They differ in
 * the bundle they ask for: tables, fonts and effect materials pass a fixed bundle name, the rest
 * pass none. No state is kept here: the open bundles belong to AssetLoader, to which RecycleMemory
 * and Reset pass the call on.
 */
#include "core/AssetManager.h"

#include "core/AppFacade.h"
#include "core/AssetDef.h"
#include "core/AssetLoader.h"
#include "core/ClientFolders.h"
#include "engine/assets/Asset.h"
#include "engine/base/Log.h"
#include "engine/render/Atlas.h"
#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

using engine::SceneObject;

namespace
{
/// What the call takes from the asset's bundle; none, with a log line, when the bundle doesn't have it.
template <class F>
auto Take(std::string_view assetPath, std::string_view bundleName, F take)
    -> decltype(take(std::declval<engine::Bundle&>()))
{
    // This shared pointer keeps the bundle object alive during the read, even if another thread
    // recycles the loader meanwhile.
    const std::shared_ptr<engine::Bundle> bundle = AssetLoader::Instance().BundleOf(assetPath, bundleName);
    // Without a bundle the call ends before the log line below, which is for an asset that an open
    // bundle doesn't give.
    if (!bundle)
    {
        return nullptr;
    }
    auto asset = take(*bundle);
    // The packaged file is asked for only after a failed read. PackagedInstead gives none if the
    // bundle was the packaged one already, so the same file isn't read twice.
    if (const auto packaged = asset ? nullptr : AssetLoader::PackagedInstead(*bundle))
    {
        asset = take(*packaged);
    }
    if (!asset)
    {
        engine::Log::Error("[加载Asset资源错误，资源路径：{}]", assetPath);
    }
    return asset;
}

SceneObject* TemplateAt(std::string_view assetPath, std::string_view bundleName = {})
{
    return Take(assetPath, bundleName, [&](engine::Bundle& bundle) { return bundle.LoadTemplate(assetPath); });
}
} // namespace

COMPONENT_TYPE(AssetManager) {}

AssetManager* AssetManager::Instance()
{
    return GameFramework::AppFacade::Instance().GetManager<AssetManager>(GameFramework::ManagerName::Asset);
}

std::shared_ptr<const engine::TextAsset> AssetManager::LoadText(std::string_view assetPath)
{
    return Take(assetPath, {}, [&](engine::Bundle& bundle) { return bundle.LoadText(assetPath); });
}

std::shared_ptr<const engine::TextAsset> AssetManager::LoadConfig(std::string_view assetPath)
{
    return Take(assetPath, AssetDef::CONFIG_BUNDLE_PATH,
                [&](engine::Bundle& bundle) { return bundle.LoadText(assetPath); });
}

engine::Font* AssetManager::LoadFont(std::string_view assetPath)
{
    const SceneObject* original = TemplateAt(assetPath, AssetDef::FONT_BUNDLE_PATH);
    return original ? original->Get<engine::Font>() : nullptr;
}

engine::Material* AssetManager::LoadEffectMaterial(std::string_view assetPath)
{
    return Take(assetPath, AssetDef::EFFECT_MATERIAL_BUNDLE_PATH,
                [&](engine::Bundle& bundle) { return bundle.Load<engine::Material>(assetPath); });
}

SceneObject* AssetManager::LoadSceneObject(std::string_view assetPath, bool getAsset)
{
    SceneObject* original = TemplateAt(assetPath);
    // A missing template is tested first, so Copy gets a real object and the caller gets none.
    // With getAsset the result is the template itself, and a change to it would show in later
    // copies.
    return original && !getAsset ? SceneObject::Copy(*original) : original;
}

engine::Component* AssetManager::LoadComponent(std::string_view assetPath, const engine::ComponentType& type)
{
    // No copy is made, so the component stays part of the shared template. LoadRes casts the
    // result statically, which holds only because it passes the type of the same T.
    const SceneObject* original = TemplateAt(assetPath);
    return original ? original->Get(type) : nullptr;
}

engine::Asset* AssetManager::LoadAsset(std::string_view assetPath, std::string_view kind)
{
    return Take(assetPath, {}, [&](engine::Bundle& bundle) { return bundle.LoadAsset(assetPath, kind); });
}

void AssetManager::RecycleMemory()
{
    AssetLoader::Instance().Recycle();
}

void AssetManager::Reset()
{
    AssetLoader::Instance().Reset();
}

std::string AssetManager::PathUrl()
{
    return ClientFolders::Packaged();
}
