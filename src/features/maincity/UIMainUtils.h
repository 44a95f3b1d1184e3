#pragma once

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// Keeps the player from clicking while a building of the city opens.
namespace UIMainMask
{
/// Goes away by itself after so many seconds.
void Show(float delaySeconds);
void HideView();
bool IsShow();
} // namespace UIMainMask

/// Depths of the panels and widgets on an object and below it.
namespace UIMainUtils
{
/// Moves them back by so much, 1 or more.
void ResetChildDepth(engine::SceneObject* parent, int32_t depth);
/// The lowest one; 0 when there is none.
int32_t GetChildMinDepth(engine::SceneObject* parent);
} // namespace UIMainUtils
