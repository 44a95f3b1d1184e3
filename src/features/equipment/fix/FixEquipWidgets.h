#pragma once

#include "equipment/fix/FixEquipItemData.h"

#include <cstdint>

namespace engine
{
class Label;
class SceneObject;
class Sprite;
} // namespace engine

/// What several parts of the fix-equip screen show alike.
namespace FixEquipWidgets
{
/// The first ones of a row.
void ShowStars(engine::SceneObject& row, int32_t count);
/// On the labels "Attribute1" and "Attribute2"; those without one are hidden.
void ShowProperties(engine::SceneObject& parent, const FixEquipItemData::PropertyList& list, FixEquipType kind);
/// With its currency's icon, red when the player can't pay it.
void ShowPrice(engine::Label& label, FixEquipCostType currency, int64_t price);
void ShowPrice(engine::Label& label, engine::Sprite& icon, FixEquipCostType currency, int64_t price);
} // namespace FixEquipWidgets
