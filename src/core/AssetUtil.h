#pragma once

#include <string_view>

namespace engine
{
class Bundle;
class Component;
class SceneObject;
} // namespace engine

/// Asset calls as the scripts know them.
namespace AssetUtil
{
/// The shared template; none when the bundle has no template of this name.
engine::SceneObject* LoadAsset(engine::Bundle& bundle, std::string_view name);
/// The same from the built-in assets.
engine::SceneObject* LoadPrefab(std::string_view name);
/// By class name. All classes are in one module, so its name counts for nothing.
engine::Component* AddComponent(engine::SceneObject& object, std::string_view module, std::string_view className);
} // namespace AssetUtil
