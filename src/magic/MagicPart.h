#pragma once

#include <string>

struct tagItemData;
namespace engine
{
class SceneObject;
}

/// Draws magic weapons in the cells of other screens. Paths count from the cell; what it lacks is left out.
namespace MagicPart
{
/// A weapon from the bag or in the main role's hands; none empties the cell.
void UpdateMagicPartWithMagicItem(const tagItemData* weapon, engine::SceneObject& cell, const std::string& iconPath,
                                  const std::string& framePath, const std::string& levelPath);
} // namespace MagicPart
