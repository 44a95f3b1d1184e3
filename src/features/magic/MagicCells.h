#pragma once

#include "engine/scene/SceneObject.h"
#include "playerdata/TagItemInfo.h"
#include "util/ViewID.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace MagicCells
{
/// The parent's child of that name; a missing one is made of the template, which stays loaded as long as the view.
engine::SceneObject& GetOrMake(engine::SceneObject& parent, const std::string& name, const std::string& templatePath,
                               ViewID view);

/// An item with how many the player has, and how many it takes. A click tells where to get it.
void ShowCost(engine::SceneObject& cell, std::string_view countLabel, const TagItemInfo& cost, int64_t held);
/// What advancing or smelting takes, in a grid of its own.
void ShowMaterials(engine::SceneObject& grid, const std::vector<TagItemInfo>& costs,
                   const std::function<int64_t(int32_t item)>& heldOf);
/// This child of each cell that is shown.
std::vector<engine::SceneObject*> InEachCell(const engine::SceneObject& grid, std::string_view child);
void SetInEachCell(const engine::SceneObject& grid, std::string_view child, bool isActive);
} // namespace MagicCells
