#pragma once

#include "navigation/RedPointManager.h"

namespace engine
{
class SceneObject;
}

/// The marks on buttons behind which something waits. A button's mark is the object "HotPoint" below it.
namespace HotPoint
{
/// Whether the mark is to be seen now. False, and nothing changes, without an owner or a mark.
bool Show(engine::SceneObject* owner, bool isShown);
/// Keeps the owner's mark in step with a red point for as long as the owner exists.
void Follow(RedPointType type, engine::SceneObject* owner);
} // namespace HotPoint
