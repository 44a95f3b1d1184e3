#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

class PartItemIcon;
struct BaseItemCfg;
namespace engine
{
class SceneObject;
}

/// What the windows of the stores show alike.
namespace StoreWidgets
{
/// A currency's picture, on the object at a path.
void ShowCurrency(engine::SceneObject& root, std::string_view path, int32_t currency);
/// The item's icon of a cell, below its child "CurItem". Only one that tells about itself can be touched.
PartItemIcon& IconOf(engine::SceneObject& cell, bool showsTip);
/// What a dialog sells. None, and the player is told so, when the table of items lacks it.
std::shared_ptr<const BaseItemCfg> GoodsOf(int32_t item);
/// How many of the item the player has.
std::string OwnedText(int32_t item);
/// In the colour of its quality.
std::string NameOf(const BaseItemCfg& item);
/// The stamp "SellOut" of a cell: it comes down on what has just been sold, and stands still otherwise.
void ShowSellOut(engine::SceneObject& cell, bool isSoldOut, bool isNew);
} // namespace StoreWidgets
