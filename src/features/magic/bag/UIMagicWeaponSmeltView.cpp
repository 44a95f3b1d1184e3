/*
 * Draws two weapon lists and passes clicks on to MagicWeaponSmeltLogic, which holds the chosen
 * quality and the selection; the view keeps no copy of either. A click on a cell changes the logic
 * and then runs Refresh, which reads both lists again and redraws cells, labels and buttons from
 * them. A change of quality goes through RefreshAll, which also redraws the quality buttons and
 * scrolls the left list back. While the window shows, synced bag or major data leads to Refresh as
 * well, and hiding it is reported to the logic.
 */
#include "magic/bag/UIMagicWeaponSmeltView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "magic/MagicCells.h"
#include "magic/MagicPart.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagPlayerData.h"
#include "ui/GameUtil.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

COMPONENT_TYPE(UIMagicWeaponSmeltView) {}

namespace
{

constexpr const char* LeftList = "offset/part_01/ScrollView";
constexpr const char* RightList = "offset/part_02/ScrollView";

/// What can be smelted, and the letters of it and of what comes out.
constexpr struct Quality
{
    eMagicQuality quality;
    // The path follows the result and not the input: BtnQualityS picks the A weapons that become
    // S.
    const char* button;
    const char* letter;
    const char* result;
} Qualities[] = {
    {eMagicQuality::A_QUALITY, "offset/BtnQualityS", "A", "S"},
    {eMagicQuality::B_QUALITY, "offset/BtnQualityA", "B", "A"},
    {eMagicQuality::C_QUALITY, "offset/BtnQualityB", "C", "B"},
};

// The result of the search is used unchecked, so the logic's quality must be one of the rows
// above. A new quality that can be smelted needs a row here first.
const Quality& Selected()
{
    return *std::ranges::find(Qualities, MagicWeaponSmeltLogic::Instance().SelectQuality(), &Quality::quality);
}

} // namespace

void UIMagicWeaponSmeltView::OnBindViewElements()
{
    OnClick("offset/CloseBtn", [this] { Close(); });
    // Unlike the other handlers this one doesn't redraw; the lists follow when the changed data is
    // synced, see OnShowView.
    OnClick("offset/BtnSmelt", [] { MagicWeaponSmeltLogic::Instance().SmeltHandler(); });
    OnClick("offset/BtnAutoSmelt",
            [this]
            {
                MagicWeaponSmeltLogic::Instance().AutoSelectMagicHandler();
                Refresh();
            });
    for (const Quality& each : Qualities)
    {
        OnClick(each.button,
                [this, quality = each.quality]
                {
                    // A second click on the chosen quality does nothing, so the selection and the
                    // scroll position stay.
                    if (quality != MagicWeaponSmeltLogic::Instance().SelectQuality())
                    {
                        MagicWeaponSmeltLogic::Instance().OnSwitchBtnClickRefreshView(quality);
                        RefreshAll();
                    }
                });
    }
}

void UIMagicWeaponSmeltView::OnShowView()
{
    // Only Refresh and not RefreshAll, so that data arriving while the player scrolls doesn't
    // throw the left list back to its start.
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder, MajorDataHolder>([this] { Refresh(); });
    RefreshAll();
}

void UIMagicWeaponSmeltView::OnHideView()
{
    MagicWeaponSmeltLogic::Instance().BtnCloseHandler();
}

void UIMagicWeaponSmeltView::RefreshAll()
{
    RefreshSwitchButtonBG();
    Refresh();
    // Comes after Refresh, which has laid out the cells of the new quality by then.
    Find<ScrollView>(LeftList)->ResetPosition();
}

void UIMagicWeaponSmeltView::RefreshSwitchButtonBG() const
{
    for (const Quality& each : Qualities)
    {
        const bool isSelected = each.quality == Selected().quality;
        Find<Button>(each.button)->SetSprite(engine::ButtonState::Normal, isSelected ? "lable_01_h" : "lable_01_n");
    }
}

void UIMagicWeaponSmeltView::Refresh()
{
    const MagicWeaponSmeltLogic& logic = MagicWeaponSmeltLogic::Instance();
    // Both lists are fetched once and handed on, so the cells, marks, counts and buttons of one
    // pass agree with each other.
    const Items all = logic.ShowMagicData();
    const Items selected = logic.SelectMagicData();
    ShowList(LeftList, all, &MagicWeaponSmeltLogic::LeftMagicClickHandler);
    ShowList(RightList, selected, &MagicWeaponSmeltLogic::RightMagicClickHandler);
    // Needs the cells that ShowList has just made: it names them by index, so weapon i of the list
    // is Item i. The mark is set both ways, because a reused cell may still carry that of another
    // weapon.
    for (size_t i = 0; i < all.size(); ++i)
    {
        const bool isSelected = logic.IsSelected(all[i]->id);
        UIUtility::Find(*Find(LeftList), "Grid/Item" + std::to_string(i) + "/gray")->SetActive(isSelected);
    }
    Find("offset/LabelNoMagic")->SetActive(all.empty());
    RefreshRightInfo(all, selected);
}

void UIMagicWeaponSmeltView::RefreshRightInfo(const Items& all, const Items& selected) const
{
    const MagicWeaponSmeltLogic& logic = MagicWeaponSmeltLogic::Instance();
    // Signed, so a selection above the need gives a negative number instead of wrapping. With 5
    // needed and 3 chosen it is 2: smelting is disabled, and the automatic choice is open if the
    // list has more than those 3. With 5 chosen it is 0 and the two buttons swap.
    const int64_t missing = logic.NeedMagicCount() - std::ssize(selected);
    // Equal sizes mean that there is nothing left to add, which also covers an empty list.
    GameUtil::DisableButton(Find<Button>("offset/BtnAutoSmelt"), missing < 1 || selected.size() == all.size());
    // The test for an empty selection matters when the needed count is 0: nothing is missing then,
    // yet there is nothing to smelt.
    GameUtil::DisableButton(Find<Button>("offset/BtnSmelt"), missing > 0 || selected.empty());
    Find("offset/LabelMagicTipsRight")->SetActive(selected.empty());
    Find<Label>("offset/LabelMagicTipsRight")->SetText(FormatText(Text(TextKey::SmeltWeaponsInto), Selected().result));
    Find<Label>("offset/LblCount")
        ->SetText(missing < 1 ? FormatText(Text(TextKey::SmeltingResult), Selected().result)
                              : FormatText(Text(TextKey::SmeltingNeedsMore), missing, Selected().letter));
    const std::string cost = std::to_string(logic.Cost());
    // Too few coins only colour the price and leave the smelt button as it is. With 500 coins a
    // cost of 800 becomes "[ff0000]800[-]"; with exactly 800 it stays plain.
    Find<Label>("offset/LblMoney")
        ->SetText(GameData::MainRole()->Coin() < logic.Cost() ? "[ff0000]" + cost + "[-]" : cost);
}

// Fills a list from its first cell on, reusing cells by name and making those that lack. The
// member pointer is what sets the two lists apart: it decides what a click does to the weapon.
void UIMagicWeaponSmeltView::ShowList(const char* list, const Items& weapons, ClickHandler onClick)
{
    constexpr const char* Template = "Assets/Prefab/UI/MainCity/RoleInfo/Player/Magic/PART_Fabao.prefab";
    auto* const grid = UIUtility::Find<Grid>(*Find(list), "Grid");
    for (size_t i = 0; i < weapons.size(); ++i)
    {
        SceneObject& cell = MagicCells::GetOrMake(*grid->Owner(), "Item" + std::to_string(i), Template, Id);
        cell.SetActive(true);
        MagicItem::SetData(cell, weapons[i]);
        // Set again on each pass, because a reused cell may now show another weapon. The id is
        // copied, as the list itself may be gone by the time of the click.
        UIUtility::SetClick(cell, "",
                            [this, onClick, id = weapons[i]->id]
                            {
                                (MagicWeaponSmeltLogic::Instance().*onClick)(id);
                                Refresh();
                            });
    }
    // Cells left from a longer list: after 5 weapons and now 3, Item3 and Item4 go. The layout
    // comes last, when it is settled which cells show.
    UITableExtension::HideFrom(*grid->Owner(), weapons.size());
    grid->LayOutNow();
}
