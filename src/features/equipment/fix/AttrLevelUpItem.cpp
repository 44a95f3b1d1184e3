/*
 * Sets the present value of an attribute beside its value after a step, in a table of at most two
 * rows. ShowRows tops the table up with row templates, then walks the piece's present properties
 * and looks each name up in the later list.
 */
#include "equipment/fix/AttrLevelUpItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <algorithm>

namespace
{

constexpr const char* AttributePath = "Assets/Prefab/UI/MainCity/FixEquip/Part_Attribute.prefab";
constexpr size_t MAX_ITEM = 2;

std::string AmountText(int32_t value, FixEquipType kind)
{
    // Kinds other than Normal hold hundredths of a percent: 1250 is divided to 12.5 before the
    // sign is added.
    return kind == FixEquipType::Normal ? ToText(value) : ToText(static_cast<float>(value) / 100) + "%";
}

} // namespace

void AttrLevelUpItem::ShowRows(engine::Table& table, ViewID view, const FixEquipItemData& now,
                               const FixEquipItemData::PropertyList& after)
{
    // Children already there count, so later calls reuse them.
    while (table.Owner()->Children().size() < MAX_ITEM)
    {
        if (!UIUtility::AddChildToTarget(table.Owner(), UIPoolManager::Instance().GetUITemplate(AttributePath, view)))
        {
            return;
        }
    }
    const FixEquipItemData::PropertyList& before = now.GetPropertyList();
    for (size_t i = 0; i < MAX_ITEM; ++i)
    {
        engine::SceneObject& row = *table.Owner()->Children()[i];
        row.SetActive(i < before.size());
        if (i < before.size())
        {
            const auto& [name, value] = before[i];
            // Matched by name, so the lists may differ in order; a name missing from the later one
            // shows 0.
            const auto next = std::ranges::find(after, name, &FixEquipItemData::PropertyList::value_type::first);
            UIUtility::Find<engine::Label>(row, "before")->SetText(name + ":" + AmountText(value, now.Kind()));
            UIUtility::Find<engine::Label>(row, "after")
                ->SetText(AmountText(next == after.end() ? 0 : next->second, now.Kind()));
        }
    }
    table.LayOutNow();
}
