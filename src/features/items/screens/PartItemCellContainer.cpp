/*
 * Builds and fills one row of the bag's grid. GetTemplate supplies the row object, OnWake puts
 * four cells into its places, and UpdateContainerItem fills them with up to four stacks. The list
 * reuses rows while scrolling, so each update sets every mark of a visible cell again, on or off,
 * and leaves nothing of the stack shown there before.
 */
#include "items/screens/PartItemCellContainer.h"

#include "navigation/RedPointManager.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(PartItemCellContainer) {}

using engine::SceneObject;

namespace
{

constexpr const char* RowTemplate = "Assets/Prefab/UI/MainCity/ItemBag/Part_ItemCellContainer.prefab";
constexpr const char* CellTemplate = "Assets/Prefab/UI/MainCity/ItemBag/Cell_1.prefab";

bool IsTooHigh(const tagItemData& item)
{
    // Only consumables with isUse 1 have a level to reach here; other items have no such row or
    // another isUse and are never marked.
    const auto row = ItemCfgHelper::getConsumeCfg(item.modelId);
    return row && row->isUse == 1 && GameData::MainRole()->Level() < row->useLevel;
}

bool HasRedPoint(const std::string& stack)
{
    // One node serves all consumables and is asked about each stack by its id. Without a node
    // there is no mark.
    const RedPointNode* node = RedPointManager::Instance().GetRedPointNodeWithType(RedPointType::ITEM_BAG_CONSUME_BTN);
    return node && node->IsShowWithId(stack);
}

} // namespace

SceneObject* PartItemCellContainer::GetTemplate()
{
    SceneObject* row = UIPoolManager::Instance().GetUITemplate(RowTemplate, ViewID::UIItemBag);
    // A row that already has the component keeps it; a second one would put another set of cells
    // into the same places.
    if (row && !row->Get<PartItemCellContainer>())
    {
        row->Add<PartItemCellContainer>();
    }
    return row;
}

void PartItemCellContainer::OnWake()
{
    // The places are named from "Item1" to "Item4", hence the count from 1.
    for (int32_t i = 1; i <= CELL_COUNT_PER_ROW; ++i)
    {
        SceneObject* place = UIUtility::Find(*Owner(), "Item" + std::to_string(i));
        SceneObject* cell = UIPoolManager::Instance().GetUITemplate(CellTemplate, ViewID::UIItemBag);
        m_cells.emplace_back(UIUtility::AddChildToTarget(place, cell));
    }
}

void PartItemCellContainer::UpdateContainerItem(std::span<const std::shared_ptr<tagItemData>> items,
                                                const std::string& selectedId, bool isShowNewState,
                                                const std::function<void(const std::string&)>& itemClickAction)
{
    for (size_t i = 0; i < m_cells.size(); ++i)
    {
        SceneObject* object = m_cells[i].Get();
        if (!object)
        {
            continue;
        }
        // In a last row with two stacks, cells 0 and 1 are shown and cells 2 and 3 hidden.
        object->SetActive(i < items.size());
        if (i >= items.size())
        {
            continue;
        }
        const tagItemData& item = *items[i];
        object->SetName("Cell_" + std::to_string(item.modelId));
        GoodsCell cell(object);
        cell.SetData(item);
        cell.SetSelectStatus(item.id == selectedId);
        cell.SetShowUnuseBg(IsTooHigh(item));
        cell.SetShowNewState(isShowNewState && item.NewState);
        cell.SetHotPointShow(HasRedPoint(item.id));
        // The id is copied into the handler, since the items passed in need not outlive this call.
        UIUtility::SetClick(*object, "", [itemClickAction, stack = item.id] { itemClickAction(stack); });
    }
}
