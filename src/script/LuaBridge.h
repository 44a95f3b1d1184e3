#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>

/// What the client's lower parts and the scripts reach through each other's absence.
namespace LuaBridge
{
/// Replaces the earlier one.
void SetLuaGcEvent(std::function<void()> collect);
/// Collects the scripts' garbage, once there are scripts.
void LuaGC();

using ClickHandler = std::function<void(engine::SceneObject&)>;
using ClickExecutor = std::function<void(engine::SceneObject*, ClickHandler)>;
/// Sets an object's click for the views of scripts. The first one stays.
void SetUIClickExecutor(ClickExecutor executor);
/// Replaces the object's click; none takes it away.
void AddUIClickEvent(engine::SceneObject* object, ClickHandler handler);
} // namespace LuaBridge
