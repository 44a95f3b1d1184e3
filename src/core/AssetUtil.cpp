/*
 * Passes the scripts' asset calls on to the engine; templates come back shared, not copied, and
 * keep no trace here.
 */
#include "core/AssetUtil.h"

#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

engine::SceneObject* AssetUtil::LoadAsset(engine::Bundle& bundle, std::string_view name)
{
    return bundle.LoadTemplate(name);
}

engine::SceneObject* AssetUtil::LoadPrefab(std::string_view name)
{
    return engine::Assets::BuiltInTemplate(name);
}

// The module parameter has no name because only the class name reaches the object.
engine::Component* AssetUtil::AddComponent(engine::SceneObject& object, std::string_view, std::string_view className)
{
    return object.Add(className);
}
