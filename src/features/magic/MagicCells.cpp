/*
 * Builds and fills the cells in which costs are shown, and switches an effect in all shown cells
 * at once. Cells are kept and reused by name: surplus ones are hidden, not destroyed, and
 * InEachCell relies on that by skipping inactive ones.
 */
#include "magic/MagicCells.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "magic/MagicCostItem.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "ui/UIUtility.h"

#include <fmt/format.h>

using engine::SceneObject;
using UIUtility::Find;

SceneObject& MagicCells::GetOrMake(SceneObject& parent, const std::string& name, const std::string& templatePath,
                                   ViewID view)
{
    SceneObject* cell = parent.FindChild(name);
    if (!cell)
    {
        cell = UIUtility::AddChildToTarget(&parent, UIPoolManager::Instance().GetUITemplate(templatePath, view));
        // Callers get a reference, so an empty object stands in when the template gives none. The
        // name is set last and lets the next call find the cell instead of making another.
        cell = cell ? cell : SceneObject::Create({}, &parent); // the missing template is in the log
        cell->SetName(name);
    }
    return *cell;
}

void MagicCells::ShowCost(SceneObject& cell, std::string_view countLabel, const TagItemInfo& cost, int64_t held)
{
    const auto row = ItemCfgHelper::GetConfig(cost.itemID);
    Find<engine::Sprite>(cell, "Frame")->SetSpriteName(SpriteUtil::GetGoodsQuality(row ? row->quality : 0));
    GameUtil::LoadItemIcon(Find<engine::Picture>(cell, "Icon"), std::to_string(cost.itemID));
    // Held comes first, then needed: "3/5" means that two are lacking.
    Find<engine::Label>(cell, countLabel)->SetText(fmt::format("{}/{}", held, cost.itemNum));
    cell.GetOrAdd<MagicCostItem>()->ShowItem(cost.itemID);
}

void MagicCells::ShowMaterials(SceneObject& grid, const std::vector<TagItemInfo>& costs,
                               const std::function<int64_t(int32_t item)>& heldOf)
{
    constexpr const char* Template =
        "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/MagicNew/Part_MagicSpeedItem.prefab";
    // After four costs, a call with two refills item_0 and item_1 and hides item_2 and item_3.
    // Each cell is switched on again, as an earlier call may have hidden it.
    for (size_t i = 0; i < costs.size(); ++i)
    {
        SceneObject& cell = GetOrMake(grid, "item_" + std::to_string(i), Template, ViewID::UI_MagicNew);
        cell.SetActive(true);
        ShowCost(cell, "Num", costs[i], heldOf(costs[i].itemID));
    }
    UITableExtension::HideFrom(grid, costs.size());
    Find<engine::Grid>(grid, "")->LayOutNow();
}

std::vector<SceneObject*> MagicCells::InEachCell(const SceneObject& grid, std::string_view child)
{
    std::vector<SceneObject*> found;
    for (SceneObject* const cell : grid.Children())
    {
        // The result has one entry for each active cell, so it is empty when nothing is needed;
        // MagicAdvanceView decides by that whether to play its steps.
        if (cell->IsActive())
        {
            found.push_back(Find(*cell, child));
        }
    }
    return found;
}

void MagicCells::SetInEachCell(const SceneObject& grid, std::string_view child, bool isActive)
{
    for (SceneObject* const object : InEachCell(grid, child))
    {
        object->SetActive(isActive);
    }
}
