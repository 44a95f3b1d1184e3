#pragma once

#include "engine/base/EnumNames.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <vector>

/// Rows that grow from a corner: its active children, from its own place on. It lays them out when it is switched on,
/// and later when told.
class UIGridCustom : public engine::Component
{
    COMPONENT(UIGridCustom, engine::Component)

public:
    /// Where rows go.
    enum class HorizontalAlignment : int32_t
    {
        right, // to the left, for a grid at the right edge
        left,
    };
    /// Where the next rows go.
    enum class VerticalAlignment : int32_t
    {
        top, // down
        bottom,
    };
    HorizontalAlignment horizontalAlignment = HorizontalAlignment::right;
    VerticalAlignment verticalAlignment = VerticalAlignment::top;
    float cellWidth = 100;
    float cellHeight = 100;
    int32_t maxColumn = 5; // below 1: one row

    void Refresh();

    void OnEnabled() override { Refresh(); }
};
ENUM_NAMES(UIGridCustom::HorizontalAlignment, right, left)
ENUM_NAMES(UIGridCustom::VerticalAlignment, top, bottom)

/// The latest few lines of many, the newest at the top of the panel that the table lies in.
class CustomTable : public engine::Component
{
    COMPONENT(CustomTable, engine::Component)

public:
    int32_t maxChildCount = 0;

    /// Returns the object to fill with the new line: the given one, or that of the oldest line, and the given one ends.
    engine::SceneObject* AddChild(engine::SceneObject* object);
    int32_t GetChildCount() const { return static_cast<int32_t>(m_lines.size()); }
    /// 0 is the oldest line.
    engine::SceneObject* GetChild(int32_t index) const;
    /// Stacks the lines anew; call it once they have their texts.
    void ResetPositon();

    void OnWake() override;

private:
    std::vector<engine::Ref<engine::SceneObject>> m_lines; // the newest last
    float m_top = 0;
};
