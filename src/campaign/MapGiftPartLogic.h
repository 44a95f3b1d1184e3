#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

struct WorldMapCfg;

/// A row of star boxes: how many stars each of them takes, and how far the player has come.
namespace MapGiftPart
{
/// One template for each number of boxes.
std::string PathFor(size_t boxes);
/// The sprite of a box, closed or open.
std::string GetBoxName(int32_t state, int32_t box);
/// Paints the box, by its state for the player.
void PaintBox(engine::SceneObject& button, const WorldMapCfg& chapter, int32_t box);
} // namespace MapGiftPart

/// The same on a map.
class MapGiftPartLogic
{
public:
    using Chapter = std::shared_ptr<const WorldMapCfg>;

    /// False for a chapter without boxes.
    bool InitView(const Chapter& chapter);
    void UpdateView(const Chapter& chapter);
    void RewardBoxCallback(const engine::SceneObject& box);
    void SetPosition(engine::Vec2 position);
    void Close();

    /// None before InitView and after Close.
    engine::SceneObject* GetViewRoot() const { return m_ViewRoot.Get(); }

private:
    void SetStarState(const WorldMapCfg& chapter);

    Chapter m_WorldMapCfg;
    engine::Ref<engine::SceneObject> m_ViewRoot;
    std::vector<engine::Ref<engine::SceneObject>> m_RewardBox;
};
