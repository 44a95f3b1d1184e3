/*
 * Draws the bag from the state that MagicWeaponLogic holds; the window itself remembers just the
 * selected cell. A refresh shows the tabs, fills the cells from the open part's items, and then
 * marks the selected one and hands it to the panel of that part. Bag events and a change of tab
 * run this whole path, while a click on a cell runs only its last step. The cells must therefore
 * exist before the selection is shown, because the mark is set by searching through them.
 */
#include "magic/bag/NewUIMagicWeaponView.h"

#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/MagicEvents.h"
#include "magic/bag/MagicWeaponSmeltLogic.h"
#include "magic/bag/UIMagicDecomposeView.h"
#include "magic/bag/UIMagicFragmentView.h"
#include "magic/bag/UIMagicListView.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UITableExtension.h"

#include <algorithm>

COMPONENT_TYPE(NewUIMagicWeaponView) {}

namespace
{

constexpr const char* CellGrid = "offset/Scroll View/Grid";
constexpr const char* RightContainer = "offset/RightContainer";

// Ties each part to its button and its panel. Binding and ShowTabs both go through this table, but
// the panel components and the switch in RefreshMagicInfo name the parts themselves, so a new part
// needs changes there too.
constexpr struct
{
    eMagicSelectType type;
    const char* button;
    const char* panel;
} BagTabs[] = {
    {eMagicSelectType::LIST, "offset/AnNiu/Liebiao", "offset/RightContainer/Wupinxinxi"},
    {eMagicSelectType::FRAGMENT, "offset/AnNiu/Suipian", "offset/RightContainer/Suipian"},
    {eMagicSelectType::DECOMPOSE, "offset/AnNiu/Fenjie", "offset/RightContainer/Fenjie"},
};

} // namespace

void NewUIMagicWeaponView::OnBindViewElements()
{
    for (const auto& tab : BagTabs)
    {
        OnClick(tab.button,
                [this, type = tab.type]
                {
                    if (MagicWeaponLogic::Instance().OpenTab(type))
                    {
                        Refresh();
                    }
                });
    }
    // The components are attached here because RefreshMagicInfo later looks them up by type on
    // these same panels.
    Find("offset/RightContainer/Wupinxinxi")->GetOrAdd<UIMagicListView>();
    Find("offset/RightContainer/Suipian")->GetOrAdd<UIMagicFragmentView>();
    Find("offset/RightContainer/Fenjie")->GetOrAdd<UIMagicDecomposeView>();
    // The logic's close handler is passed along as a callback, not called here, so it is the
    // closing function that runs it.
    OnClick("offset/ButtonBack",
            [this] { CloseAndBackToPreView([] { MagicWeaponLogic::Instance().BtnCloseHandler(); }); });
}

void NewUIMagicWeaponView::OnShowView()
{
    // Changes made in other windows arrive by these events, SMELT for one when the smelting window
    // has closed. The registrations are collected in untilHidden.
    for (const EventName event :
         {EventName(MagicViewEvent::TEAM_CHANGE_MAGIC), EventName(MagicViewEvent::NORMAL_CHANGE_MAGIC),
          EventName(MagicViewEvent::MAGIC_FORGE), EventName(MagicWeaponSmeltEvent::SMELT),
          EventName(ComposeEvent::Compose)})
    {
        untilHidden += UIEventMgr::Register(event, [this] { Refresh(); });
    }
    Refresh();
}

void NewUIMagicWeaponView::Refresh()
{
    ShowTabs();
    // Fetched once, so that the cells and the selection come from the same list.
    const Items items = MagicWeaponLogic::Instance().getTagDatas();
    ShowCells(items);
    RefreshMagicInfo(MagicWeaponLogic::Instance().CurSelectMagic(items));
}

void NewUIMagicWeaponView::ShowTabs() const
{
    const auto& hidden = MagicWeaponLogic::Instance().TheWishes().hideButtons;
    for (const auto& tab : BagTabs)
    {
        const bool isOpen = tab.type == MagicWeaponLogic::Instance().SelectMagicType();
        // The list can't be hidden: an opener's wish to hide LIST is ignored, and that button
        // stays.
        const bool isHidden = tab.type != eMagicSelectType::LIST && std::ranges::count(hidden, tab.type) > 0;
        Find(tab.button)->SetActive(!isHidden);
        Find<Toggle>(tab.button)->SetValue(isOpen);
        Find(tab.panel)->SetActive(isOpen);
    }
}

// --- the cells

void NewUIMagicWeaponView::ShowCells(const Items& items)
{
    auto* const grid = Find<Grid>(CellGrid);
    const auto& setPartItem = MagicWeaponLogic::Instance().TheWishes().setPartItem;
    for (size_t i = 0; i < items.size(); ++i)
    {
        // Cells are found again by their name, Item0, Item1 and so on, so a refresh reuses them.
        // If five were shown and three items are left, Item0 to Item2 get new data and the rest
        // are hidden below.
        auto* const cell =
            MagicCells::GetOrMake(*grid->Owner(), "Item" + std::to_string(i), PartRewardItem::GetPartItemTemplate(), Id)
                .GetOrAdd<PartRewardItem>();
        cell->Owner()->SetActive(true);
        cell->SetData(items[i], false, false, false, true);
        if (setPartItem)
        {
            // Runs after SetData, so the opener completes a cell that is already filled.
            setPartItem(items[i], cell);
        }
        // The id is captured, not the item or its index, since the cell may show something else
        // after the next refresh.
        cell->SetItemClickHandler([this, id = items[i]->id] { OnMagicClickHandler(id); });
    }
    UITableExtension::HideFrom(*grid->Owner(), items.size());
    Find<Label>("offset/Label")->SetText(items.empty() ? ChineseCfgHelper::Instance().GetString("N0_GOODS_TIP") : "");
    grid->LayOutNow();
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}

void NewUIMagicWeaponView::SetItemSelect(const std::string& id)
{
    // Cleared first, so that no cell of an earlier selection remains when nothing matches.
    m_selectedCell = nullptr;
    for (auto* const cell : Find(CellGrid)->GetAllInSubtree<PartRewardItem>())
    {
        const bool isSelected = cell->ItemCache()->id == id;
        UIUtility::Find(*cell->Owner(), "Select")->SetActive(isSelected);
        m_selectedCell = isSelected ? MagicWeaponLogic::Cell(cell) : m_selectedCell;
    }
}

void NewUIMagicWeaponView::OnMagicClickHandler(const std::string& id)
{
    MagicWeaponLogic& logic = MagicWeaponLogic::Instance();
    const Item before = logic.CurSelectMagic();
    // A click on what is selected already does nothing. Otherwise just the mark and the right side
    // change; the cells aren't rebuilt, which would also reset the scroll position.
    if (!before || before->id != id)
    {
        logic.Select(id);
        RefreshMagicInfo(logic.CurSelectMagic());
    }
}

// --- the right side

void NewUIMagicWeaponView::RefreshMagicInfo(const Item& selected)
{
    auto* const appearance = Find<TweenPosition>(RightContainer);
    appearance->Owner()->SetActive(selected != nullptr);
    // Must come before the panels are refreshed, because it sets the m_selectedCell that the list
    // panel receives.
    SetItemSelect(selected ? selected->id : "");
    if (!selected)
    {
        return appearance->ResetToStart();
    }
    appearance->PlayForward();
    // The selection may have fallen back to the first item without the player choosing it; storing
    // it makes that the remembered choice.
    MagicWeaponLogic::Instance().Select(selected->id);
    switch (MagicWeaponLogic::Instance().SelectMagicType())
    {
    case eMagicSelectType::LIST:
        return Find<UIMagicListView>("offset/RightContainer/Wupinxinxi")->RefreshView(selected, m_selectedCell);
    case eMagicSelectType::FRAGMENT:
        return Find<UIMagicFragmentView>("offset/RightContainer/Suipian")->RefreshView(selected);
    case eMagicSelectType::DECOMPOSE:
        return Find<UIMagicDecomposeView>("offset/RightContainer/Fenjie")->RefreshView(selected);
    }
}
