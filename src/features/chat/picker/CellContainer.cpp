/*
 * Lays out one row of cells around the middle of its owner, taking missing cells from the UI pool
 * and reusing those it has.
 */
#include "chat/picker/CellContainer.h"

#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <cmath>

COMPONENT_TYPE(CellContainer) {}

// At least 1, so callers can divide by it even when a cell is wider than the row.
int32_t CellContainer::ColumnsOf(float containerWidth, float cellWidth)
{
    return std::max(static_cast<int32_t>(containerWidth / cellWidth), 1);
}

void CellContainer::AddOrUpdateValueList(int32_t count, engine::Vec2 cellSize, float containerWidth,
                                         const std::string& cellTemplate,
                                         const std::function<void(int32_t, engine::SceneObject&)>& fill)
{
    const auto columns = static_cast<float>(ColumnsOf(containerWidth, cellSize.x));
    // The width left over is split among the gaps, both edges included: 500 wide with cells of 128
    // gives 3 columns, 116 left and 4 gaps of 29.
    const float gap = std::fmod(containerWidth, cellSize.x) / (columns + 1);
    for (int32_t i = 0; i < count; ++i)
    {
        engine::SceneObject* cell = Owner()->Child(i);
        if (!cell)
        {
            cell = UIPoolManager::Instance().GetUITemplate(cellTemplate, ViewID::UIChat);
            UIUtility::AddChildToTarget(Owner(), cell);
        }
        cell->SetActive(true);
        // In that example the cells begin at -221, -64 and 93.
        const float left = -containerWidth / 2 + gap + static_cast<float>(i) * (gap + cellSize.x);
        cell->SetLocalPosition({left + cellSize.x / 2, 0, 0});
        fill(i, *cell);
    }
    for (int32_t i = count; i < Owner()->ChildCount(); ++i)
    {
        Owner()->Child(i)->SetActive(false);
    }
}
