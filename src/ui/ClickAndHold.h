#pragma once

#include <functional>
#include <string_view>

namespace engine
{
class SceneObject;
}

namespace UIUtility
{
/// A step for each click on the button at a path, and again and again while it is held, faster and faster.
void SetClickAndHold(engine::SceneObject& root, std::string_view path, std::function<void()> step);
} // namespace UIUtility
