/*
 * Presents the result of an advance by comparing the old and the new config row of the weapon.
 * InitData unpacks the two item ids and the level, and UpdateView draws both weapons, the change
 * of the level limit and, through parseSkill, the skill gained. The second view is independent of
 * this and only closes itself until a caller binds another action.
 */
#include "magic/bag/UIMagicWeaponAdvanceView.h"

#include "engine/ui/Label.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/bag/MagicWeaponForgeLogic.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "util/CodeText.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(UIMagicWeaponAdvanceView) {}
COMPONENT_TYPE(UIMagicWeaponAdvancedView) {}

void UIMagicWeaponAdvanceView::OnBindViewElements()
{
    OnClick("offset/Button", MagicWeaponForgeLogic::AdvanceViewHideEvent);
}

void UIMagicWeaponAdvanceView::InitData(const ViewData& data)
{
    const auto [newModelId, oldModelId, level] = Read<Data>(data);
    UpdateView(newModelId, oldModelId, level);
}

void UIMagicWeaponAdvanceView::UpdateView(int32_t newModelId, int32_t oldModelId, int32_t level) const
{
    // The lines are hidden before anything can return, so a missing row or skill leaves none of
    // the template's placeholder lines visible.
    for (const char* const label : {"0", "1", "2"})
    {
        Find(std::string("offset/AttrContainer/LabelAttr") + label)->SetActive(false);
    }
    const auto newRow = ItemCfgHelper::getMagicCfg(newModelId);
    const auto oldRow = ItemCfgHelper::getMagicCfg(oldModelId);
    if (!newRow || !oldRow)
    {
        return;
    }
    ShowWeapon("offset/Container/Grid/new", *newRow, level);
    ShowWeapon("offset/Container/Grid/mate", *oldRow, level);
    // Going from an uplevel of 30 to 40 shows 40 followed by (+10).
    Find<Label>("offset/Lablelv/Shuzhi")
        ->SetText(newRow->uplevel < 1
                      ? Text(TextKey::NotAdvancedYet)
                      : fmt::format("{}[60fb03](+{})", newRow->uplevel, newRow->uplevel - oldRow->uplevel));
    parseSkill(*newRow, *oldRow, level);
}

void UIMagicWeaponAdvanceView::ShowWeapon(const char* place, const MagicCfg& row, int32_t level) const
{
    constexpr float Scale = 0.8f;
    auto& object = MagicCells::GetOrMake(*Find(place), "Weapon", PartRewardItem::GetPartItemTemplate(), Id);
    object.SetLocalScale({Scale, Scale, Scale});
    auto* const cell = object.GetOrAdd<PartRewardItem>();
    cell->SetData(row.id, 0, false, false, true, false);
    cell->SetMagicLevel(std::to_string(level));
}

void UIMagicWeaponAdvanceView::parseSkill(const MagicCfg& newRow, const MagicCfg& oldRow, int32_t level) const
{
    // With "a,b" before and "a,b,c" now, added becomes "c". If several are new, the last one wins,
    // as there is one line for it.
    const auto before = SplitCell(oldRow.skillId_passive, ',');
    std::string added;
    for (const std::string_view skill : SplitCell(newRow.skillId_passive, ','))
    {
        added = std::ranges::find(before, skill) == before.end() ? std::string(skill) : added;
    }
    // Skill rows are keyed by id and level, so "c" at level 20 is sought as "c_20". Without such a
    // row the line stays hidden.
    if (const auto skill = SkillCfgHelper::Instance().GetCfg(added + "_" + std::to_string(level)))
    {
        Find("offset/AttrContainer/LabelAttr0")->SetActive(true);
        Find<Label>("offset/AttrContainer/LabelAttr0")->SetText(skill->desc);
        Find<Label>("offset/AttrContainer/LabelAttr0/Shuzhi")
            ->SetText(skill->attrDesc + "[60fb03]" + Text(TextKey::NewlyGained));
    }
}
