#pragma once

#include "engine/scene/Component.h"
#include "items/rewards/GoodsCell.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

struct tagItemData;

/// A row of the bag's grid. It keeps its cells; those without an item are hidden.
class PartItemCellContainer : public engine::Component
{
    COMPONENT(PartItemCellContainer, engine::Component)

public:
    static constexpr int32_t CELL_COUNT_PER_ROW = 4;
    static constexpr const char* IDENTITY = "Part_ItemCellContainer";
    /// An object with this component; none when the template is missing.
    static engine::SceneObject* GetTemplate();

    /// Marks are for new items, if asked for, and for those with a red point.
    void UpdateContainerItem(std::span<const std::shared_ptr<tagItemData>> items, const std::string& selectedId,
                             bool isShowNewState, const std::function<void(const std::string& stack)>& itemClickAction);

    void OnWake() override;

private:
    std::vector<engine::Ref<engine::SceneObject>> m_cells;
};
