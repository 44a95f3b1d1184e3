#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct WorldMapCfg;

/// A row of star boxes: how many stars each of them takes, and whether the player has them. The first box is 1.
namespace MapGiftPartView
{
/// There is a template for each number of boxes.
std::string PathFor(size_t boxes);
/// The sprite of a box.
std::string GetBoxName(int32_t state, int32_t box);
/// None when the row has fewer.
engine::SceneObject* BoxOf(const engine::SceneObject& row, int32_t box);
/// Paints the boxes as they are for the player, and has a tap on one call the function.
void ShowBoxes(engine::SceneObject& row, const WorldMapCfg& chapter, const std::function<void(int32_t box)>& onClick);
/// "3/6", and never more than there are.
void ShowStars(engine::SceneObject& row, const WorldMapCfg& chapter);
/// How far the player is on the way: never less than the share of the boxes that he has reached.
float ProgressOf(const WorldMapCfg& chapter, int32_t stars);
} // namespace MapGiftPartView

/// The same on the map of its chapter.
class MapGiftPartLogic
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    /// False for a chapter without boxes.
    bool InitView(const Chapter& chapter);
    void UpdateView(const Chapter& chapter);
    /// Shows what is in one of its boxes, unless it is taken.
    void RewardBoxCallback(const engine::SceneObject* box) const;
    void SetPosition(engine::Vec2 position);
    void Close();

    /// None before InitView and after Close.
    engine::SceneObject* View() const { return m_ViewRoot.Get(); }

private:
    engine::Ref<engine::SceneObject> m_ViewRoot;
    Chapter m_WorldMapCfg;
};
