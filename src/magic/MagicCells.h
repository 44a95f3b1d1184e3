#pragma once

#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <cstdint>
#include <string>

namespace MagicCells
{
/// The parent's child of that name; a missing one is made of the template, which stays loaded as long as the view.
engine::SceneObject& GetOrMake(engine::SceneObject& parent, const std::string& name, const std::string& templatePath,
                               ViewID view);
/// Hides the parent's children from this one on.
void HideFrom(const engine::SceneObject& parent, size_t first);
} // namespace MagicCells
