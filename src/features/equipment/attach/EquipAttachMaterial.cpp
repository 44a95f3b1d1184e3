/*
 * Lists the bag's items that give attach experience and keeps how many of each stack the player
 * has chosen. Clicks and holds on a cell both end in OnClickHandler, which adds or takes back one
 * item, redraws the count of that cell and reports the change through changeUseMaterials. ShowData
 * must come before choosing, since without a piece clicks are ignored. The owner has to set both
 * callbacks, which are called unchecked.
 */
#include "equipment/attach/EquipAttachMaterial.h"

#include "core/PathUtil.h"
#include "core/Pools.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UIEvents.h"
#include "equipment/AttachExperience.h"
#include "items/widgets/PartItemIcon.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleTables.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <fmt/format.h>

COMPONENT_TYPE(EquipAttachMaterial) {}

using CONFIG_role::EquipAttachCfg;
using UIUtility::Find;

namespace
{

constexpr const char* HoldStep = "hold";
constexpr float SecondsBetweenSteps = 0.3f;

// 0 means that the item can't be used as material. Items of type RoleEquip are not looked up and
// so give 0.
int32_t GetAttachExp(int32_t item)
{
    const bool hasRow = ItemCfgHelper::GetItemTypeById(item) != ItemBag::RoleEquip;
    const auto row = hasRow ? ItemCfgHelper::GetConfig(item) : nullptr;
    return row ? row->enchantExp : 0;
}

/// What is made for attaching first, then what gives least.
std::vector<std::shared_ptr<tagItemData>> GetMaterails()
{
    // A vector of its own, so that filtering and sorting leave the bag's list alone.
    std::vector<std::shared_ptr<tagItemData>> materials = GameData::Instance().GetItemList();
    std::erase_if(materials, [](const auto& item) { return GetAttachExp(item->modelId) <= 0; });
    const auto order = [](const std::shared_ptr<tagItemData>& item)
    {
        constexpr int32_t Last = AttachMaterial + 2;
        const bool isOther = item->modelId < AttachMaterial || item->modelId > Last;
        // False sorts before true, so the three ids from AttachMaterial to AttachMaterial + 2
        // lead. Within each group an item of 10 experience comes before one of 50, and equal ones
        // go by id.
        return std::tuple(isOther, GetAttachExp(item->modelId), item->modelId);
    };
    std::ranges::stable_sort(materials, {}, order);
    return materials;
}

} // namespace

bool EquipAttachMaterial::HasMaterials()
{
    return !GetMaterails().empty();
}

void EquipAttachMaterial::ShowData(const std::shared_ptr<EquipItem>& piece)
{
    // A hold still running would otherwise go on adding to the new choice.
    CancelCalls(HoldStep);
    m_piece = piece;
    m_useMaterials.clear();
    const auto materials = GetMaterails();
    auto* const grid = Find<engine::Grid>(*Owner(), "Grid");
    const bool wasEmpty = partMaterailList.empty();
    PathUtil::RefreshList(
        materials, partMaterailList, [this](const auto& item, PartItemIcon& icon) { ShowCell(*item, icon); },
        [&](const auto& item)
        {
            PartItemIcon* const icon = PartItemIcon::GetItemIcon(grid->Owner());
            ShowCell(*item, *icon);
            return icon;
        });
    grid->LayOutNow();
    // Only a list filled from nothing jumps to the top. After attaching, the cells are still there
    // and the player keeps the scrolled place.
    if (wasEmpty)
    {
        Find<engine::ScrollView>(*Owner(), "")->ResetPosition();
    }
}

void EquipAttachMaterial::Clear()
{
    CancelCalls(HoldStep);
    m_piece = nullptr;
    m_useMaterials.clear();
    for (const auto& icon : partMaterailList)
    {
        // The cells are held as Refs and may be gone already, so each is tested before it goes
        // back to the pool.
        if (icon)
        {
            Pools::DeleteFromCommonPool(icon->Owner());
        }
    }
    partMaterailList.clear();
}

void EquipAttachMaterial::ShowCell(const tagItemData& item, PartItemIcon& icon)
{
    icon.SetData(item.id, item.modelId, item.count);
    icon.CutActive(false);
    icon.EnlargeDragRec();
    // The handlers keep a copy of the stack's id, not the item, which may be gone from the bag by
    // the time of a click. They are set on every call because a cell kept from before may now
    // stand for another stack.
    icon.ItemOnClick = [this, stack = item.id] { OnClickHandler(stack, true); };
    icon.CutOnClick = [this, stack = item.id] { OnClickHandler(stack, false); };
    icon.ItemOnPress = [this, stack = item.id](bool isPressed) { OnPressHandler(stack, isPressed, true); };
    icon.CutOnPress = [this, stack = item.id](bool isPressed) { OnPressHandler(stack, isPressed, false); };
}

void EquipAttachMaterial::ShowCount(const std::string& stack) const
{
    const auto icon =
        std::ranges::find_if(partMaterailList, [&](const auto& each) { return each && each->SlotId() == stack; });
    const auto item = GameData::Instance().GetItemDataByDbId(stack);
    // The stack may have no cell, or have left the bag since.
    if (icon == partMaterailList.end() || !item)
    {
        return;
    }
    const auto chosen = m_useMaterials.find(stack);
    // Being in the map means chosen, as ReduceMaterial erases at 0. With 3 chosen out of 10 the
    // cell reads "3/10", otherwise "10".
    const bool isChosen = chosen != m_useMaterials.end();
    (*icon)->SetCount(isChosen ? fmt::format("{}/{}", chosen->second, item->count) : std::to_string(item->count));
    (*icon)->CutActive(isChosen);
}

// --- what was chosen

int32_t EquipAttachMaterial::AddedExp() const
{
    int32_t exp = 0;
    for (const auto& [stack, count] : m_useMaterials)
    {
        const auto item = GameData::Instance().GetItemDataByDbId(stack);
        // Two items of 10 and one of 50 give 70. A stack no longer in the bag adds nothing.
        exp += item ? GetAttachExp(item->modelId) * count : 0;
    }
    return exp;
}

Attached EquipAttachMaterial::Preview() const
{
    // Without a piece the result is an empty Attached, so callers test its level before use.
    return m_piece ? Attach(EquipAttachCfg::Values(), m_piece->level, m_piece->exp, AddedExp()) : Attached();
}

void EquipAttachMaterial::OnClickHandler(const std::string& stack, bool isAdd)
{
    // A touch that scrolls the list is no choice, and it ends a running hold as well.
    if (Find<engine::ScrollView>(*Owner(), "")->IsDragged() || !m_piece)
    {
        CancelCalls(HoldStep);
        return;
    }
    isAdd ? AddMaterial(stack) : ReduceMaterial(stack);
}

void EquipAttachMaterial::AddMaterial(const std::string& stack)
{
    const auto text = [](const char* key) { return ChineseCfgHelper::Instance().GetString(key); };
    // The level is the one reached with the present choice, not the piece's own. If its nextId has
    // no row the top is reached, and nothing more can be added.
    const auto level = Preview().level;
    if (!level || !EquipAttachCfg::GetByKey(std::to_string(level->nextId)))
    {
        return exceptionBreak(text("EQUIP_ATTACH_MAX_EXP"));
    }
    const auto item = GameData::Instance().GetItemDataByDbId(stack);
    if (!item)
    {
        return;
    }
    const auto chosen = m_useMaterials.find(stack);
    if (chosen != m_useMaterials.end() && chosen->second >= item->count)
    {
        return exceptionBreak(text("MAGIC_NO_ITEM"));
    }
    // A stack not yet chosen starts from 0. The map changes before the callback, whose listener
    // reads the preview again.
    ++m_useMaterials[stack];
    ShowCount(stack);
    changeUseMaterials(GetAttachExp(item->modelId));
}

void EquipAttachMaterial::ReduceMaterial(const std::string& stack)
{
    auto chosen = m_useMaterials.find(stack);
    if (chosen == m_useMaterials.end())
    {
        return;
    }
    // Taken before the change, so that the difference below comes out negative: going from 3 items
    // of 10 to 2 reports 20 - 30 = -10.
    const int32_t before = AddedExp();
    if (--chosen.value() == 0)
    {
        // No entry may stay with 0, since an empty map is how the view knows that nothing is
        // chosen.
        m_useMaterials.erase(chosen);
    }
    ShowCount(stack);
    changeUseMaterials(AddedExp() - before);
}

void EquipAttachMaterial::OnPressHandler(const std::string& stack, bool isPressed, bool isAdd)
{
    // One key serves all cells, so a new press replaces the former hold, and a release ends it.
    CancelCalls(HoldStep);
    if (isPressed)
    {
        CallRepeatedly(HoldStep, SecondsBetweenSteps, SecondsBetweenSteps,
                       [this, stack, isAdd]
                       {
                           engine::UIEvents::UseUpTouch();
                           // Each step goes through the click handler, so scrolling or a missing
                           // piece stops a hold too.
                           OnClickHandler(stack, isAdd);
                       });
    }
}
