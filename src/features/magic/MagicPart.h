#pragma once

#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct MagicCfg;
struct tagItemData;
namespace engine
{
class Button;
}

/// Draws magic weapons in the cells of other screens. Paths count from the cell; what it lacks is left out.
namespace MagicPart
{
using engine::SceneObject;

/// Any weapon by its item. Without an item or level it is the first of all weapons, at level 1.
void UpdateMagicPartWithDefaultID(int32_t magicModelID, int32_t level, SceneObject& cell, const std::string& iconPath,
                                  const std::string& framePath, const std::string& levelPath);
/// The same with its name and kind of attack; without an item the cell is emptied.
void UpdateMagicPartWithMagicModelID(int32_t magicModelID, int32_t level, SceneObject& cell,
                                     const std::string& iconPath, const std::string& framePath,
                                     const std::string& levelPath);
/// A weapon from the bag or in the main role's hands; none empties the cell.
void UpdateMagicPartWithMagicItem(const tagItemData* weapon, SceneObject& cell,
                                  const std::string& iconPath = "icon/icon", const std::string& framePath = "GeZi1",
                                  const std::string& levelPath = "Level");

/// Somebody hides his weapon: a question mark, and nothing else.
void ShowUnknowMagic(SceneObject& cell);
void HideQueMark(SceneObject& cell);
void ClearMagicObj(SceneObject& cell, const std::string& iconPath, const std::string& framePath,
                   const std::string& levelPath);

// --- clicks; each replaces the one before and shows its button. Without one nothing happens.

void RunClickEvent(SceneObject& cell, const std::string& buttonPath, std::function<void()> callback);
void ClickHandler(engine::Button* button, std::function<void()> callback);
/// Opens the screen of magic weapons.
void ClickToShowMagicWeapon(SceneObject& cell, const std::string& buttonPath);
void ClickToShowMagicWeapon(engine::Button* button);
} // namespace MagicPart

/// The cells of the bag's weapons.
namespace MagicItem
{
/// The row is the weapon's own unless another one is given. The cell carries the weapon as its tagUserData.
void SetData(engine::SceneObject& cell, const std::shared_ptr<tagItemData>& weapon,
             std::shared_ptr<const MagicCfg> row = {});
} // namespace MagicItem

/// Fills single parts of the cell that it sits on.
class MagicIconItem : public engine::Component
{
    COMPONENT(MagicIconItem, engine::Component)

public:
    void SetMagicIcon(const std::string& path, const std::string& icon) const;
    void SetMagicQuality(const std::string& path, const std::string& sprite) const;
    void SetMagicLevel(const std::string& path, const std::string& text) const;
};
