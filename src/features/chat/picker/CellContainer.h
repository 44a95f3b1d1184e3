#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <functional>
#include <string>

/// A row of a picker: cells of one size side by side, with equal gaps.
class CellContainer : public engine::Component
{
    COMPONENT(CellContainer, engine::Component)

public:
    /// How many cells of this size fit into the width.
    static int32_t ColumnsOf(float containerWidth, float cellWidth);

    /// Keeps the cells that it has; those left over are hidden.
    void AddOrUpdateValueList(int32_t count, engine::Vec2 cellSize, float containerWidth,
                              const std::string& cellTemplate,
                              const std::function<void(int32_t index, engine::SceneObject& cell)>& fill);
};
