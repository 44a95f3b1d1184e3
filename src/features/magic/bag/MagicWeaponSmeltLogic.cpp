/*
 * Keeps the choice for smelting: one quality and the ids picked under it, held in the singleton
 * that the window reads and changes. The config row found for that quality gives the number of
 * weapons and the price, and this number limits what a click or the automatic choice can add. The
 * lists of weapons are built afresh from the bag at every call, so only ids are remembered between
 * calls.
 */
#include "magic/bag/MagicWeaponSmeltLogic.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "magic/MagicCfgHelper.h"
#include "magic/MagicUtil.h"
#include "magic/bag/UIMagicWeaponSmeltView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <utility>

void MagicWeaponSmeltLogic::ShowMagicWeaponSmeltView()
{
    SCRIPT_OVERRIDE("MagicWeaponSmeltLogic", "ShowMagicWeaponSmeltView");
    if (!UIManager::Instance().IsOnShowing(UIMagicWeaponSmeltView::Id))
    {
        // The reset comes before the window is shown, so it starts without an earlier choice; a
        // window that is already open keeps its own.
        Instance() = {};
        UIManager::Instance().ShowView<UIMagicWeaponSmeltView>();
    }
}

void MagicWeaponSmeltLogic::OnSwitchBtnClickRefreshView(eMagicQuality quality)
{
    m_selectQuality = quality;
    // The picked ids belong to the former quality; if they stayed, they would use up room without
    // appearing in the new list.
    m_selected.clear();
}

std::shared_ptr<const MagicSmeltCfg> MagicWeaponSmeltLogic::Row() const
{
    // The key is the quality plus one: A_QUALITY is 3 and asks for row 4. Without a row, count and
    // cost are both 0, so nothing can be picked.
    return ItemCfgHelper::getMagicSmeltCfg(static_cast<int32_t>(m_selectQuality) + 1);
}

int32_t MagicWeaponSmeltLogic::NeedMagicCount() const
{
    const auto row = Row();
    return row ? row->num : 0;
}

int32_t MagicWeaponSmeltLogic::Cost() const
{
    const auto row = Row();
    return row ? row->cost : 0;
}

MagicWeaponSmeltLogic::Items MagicWeaponSmeltLogic::ShowMagicData() const
{
    Items weapons = GameData::Instance().GetItemDataByType(ItemBag::Magic);
    std::erase_if(weapons,
                  [this](const auto& weapon)
                  {
                      const auto row = MagicUtil::RowOf(weapon);
                      return !row || MagicUtil::IsPiece(*row) || row->quality != static_cast<int32_t>(m_selectQuality);
                  });
    std::ranges::stable_sort(weapons,
                             [](const auto& left, const auto& right) { return CComparer::Compare(*left, *right) < 0; });
    return weapons;
}

MagicWeaponSmeltLogic::Items MagicWeaponSmeltLogic::SelectMagicData() const
{
    Items weapons = ShowMagicData();
    std::erase_if(weapons, [this](const auto& weapon) { return !IsSelected(weapon->id); });
    return weapons;
}

bool MagicWeaponSmeltLogic::IsSelected(const std::string& weapon) const
{
    return std::ranges::find(m_selected, weapon) != m_selected.end();
}

void MagicWeaponSmeltLogic::LeftMagicClickHandler(const std::string& weapon)
{
    if (IsSelected(weapon))
    {
        std::erase(m_selected, weapon);
    }
    else if (std::ssize(m_selected) < NeedMagicCount())
    {
        m_selected.push_back(weapon);
    }
}

void MagicWeaponSmeltLogic::RightMagicClickHandler(const std::string& weapon)
{
    std::erase(m_selected, weapon);
}

void MagicWeaponSmeltLogic::AutoSelectMagicHandler()
{
    for (const auto& weapon : ShowMagicData())
    {
        // The click handler toggles, so a weapon that is already picked must be skipped or it
        // would be given back. Once the room is used up, further calls change nothing.
        if (!IsSelected(weapon->id))
        {
            LeftMagicClickHandler(weapon->id);
        }
    }
}

void MagicWeaponSmeltLogic::SmeltHandler() const
{
    GameUtil::FunctionNotOpen();
}

void MagicWeaponSmeltLogic::BtnCloseHandler()
{
    // Read before the reset, which clears the flag too. The event follows the reset, so its
    // listeners find the default state.
    const bool hasSmelted = canUpdateMagicMainView;
    *this = {};
    if (hasSmelted)
    {
        UIEventMgr::Raise(MagicWeaponSmeltEvent::SMELT);
    }
}
