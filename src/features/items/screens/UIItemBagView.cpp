/*
 * Shows the bag: tabs, a grid with four stacks to a row, and a panel about the selected stack.
 * ItemBagLogic owns the tab and selection, while the view keeps only the list it drew last. Clicks
 * change the logic first and then redraw. Refresh, run on showing, on a change of tab and on item
 * events, reads the list anew; Select redraws the grid and panel from the list at hand. The grid
 * calls back into CountOfRows, SpacingForRow and CellForRow, which work on that same list.
 */
#include "items/screens/UIItemBagView.h"

#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "items/screens/PartItemCellContainer.h"
#include "maincity/MainViewDataMgr.h"
#include "navigation/RedPointManager.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/ItemEvents.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <span>

COMPONENT_TYPE(UIItemBagView) {}

namespace
{

struct Tab
{
    const char* path;
    ItemBag::EItemTypeDef kind;
};
// Refresh marks the tab whose kind equals the one in ItemBagLogic; for a kind not listed here no
// tab is marked.
constexpr Tab Tabs[] = {{"Tabs/All", ItemBag::None},
                        {"Tabs/Equip", ItemBag::HeroEquip},
                        {"Tabs/Piece", ItemBag::Piece},
                        {"Tabs/Gem", ItemBag::Gem},
                        {"Tabs/Consume", ItemBag::Consume}};

std::string GetString(const char* key)
{
    return ChineseCfgHelper::Instance().GetString(key);
}

/// Of a corner of the picture; empty for most items.
std::string BagMarkOf(const tagItemData& item)
{
    constexpr int32_t NoMark = 6; // consume type of pieces that are shown like whole items
    const auto weapon = ItemCfgHelper::getMagicCfg(item.modelId);
    // The piece table is asked only for items of type Piece, so other items cannot get the mark
    // through it.
    const auto piece = item.type == ItemBag::Piece ? ItemCfgHelper::getPieceCfg(item.modelId) : nullptr;
    // A piece with consumeType 6 gets no mark; one with any other value does.
    if ((weapon && weapon->magicType == 1) || (piece && piece->consumeType != NoMark))
    {
        return "JiaoBiao_SuiPian";
    }
    return item.type == ItemBag::SoulStone ? "JiaoBiao_LingHunShi" : "";
}

/// Gems of the highest level.
bool CantBeComposed(const tagItemData& item)
{
    const auto gem = ItemCfgHelper::getGemCfg(item.modelId);
    // A gem without a row counts as one that can't be composed, and items that are no gems give
    // false.
    return item.type == ItemBag::Gem && (!gem || gem->composeItemID == -1);
}

} // namespace

void UIItemBagView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().mutexViewList = UIMainView::MainViewDataMgr::MainSlideMutexViewIds();
}

void UIItemBagView::OnBindViewElements()
{
    m_grid = Find<ListView>("Items");
    // Makes this view the source of the grid's rows, so it has to come before the first refresh.
    m_grid->Init(*this);
    m_info = Find("Info");
    m_empty = Find("Empty");
    for (const Tab& tab : Tabs)
    {
        OnClick(tab.path,
                [this, kind = tab.kind]
                {
                    // A click on the open tab redraws nothing and keeps the selection.
                    if (ItemBagLogic::Instance().OpenTab(kind))
                    {
                        Refresh();
                    }
                });
    }
    OnClick("Info/SellButton", [] { ItemBagLogic::Instance().Sell(); });
    OnClick("Info/DetailButton", [] { ItemBagLogic::Instance().DoDeed(); });
    OnClick("BackButton", [this] { LeaveBag(); });
}

void UIItemBagView::OnShowView()
{
    // The registrations made here are collected in untilHidden, as they are made again each time
    // the view is shown.
    untilHidden += DataSynHelper::WhenSynced<ItemBagDataHolder>([this] { Refresh(); });
    // Each of these can change what the bag holds, and with it the list, the selection or the
    // count in the panel.
    for (const EventName event : {EventName(SellItemEvent::SellItem), EventName(ComposeEvent::Compose),
                                  EventName(HeroExpConsumeEvent::HeroExpConsume), EventName(ItemEventType::USE_ITEM),
                                  EventName(ItemEventType::SYN_ITEM)})
    {
        untilHidden += UIEventMgr::Register(event, [this] { Refresh(); });
    }
    ShowRedPoints();
    Refresh();
}

void UIItemBagView::ShowRedPoints()
{
    const std::pair<RedPointType, const char*> points[] = {
        {RedPointType::ITEM_BAG_ALL_BTN, "Tabs/All/RedPoint"},
        {RedPointType::ITEM_BAG_CONSUME_BTN, "Tabs/Consume/RedPoint"}};
    for (const auto& [type, path] : points)
    {
        SceneObject* badge = Find(path);
        RedPointManager::Instance().AddRedPointEvent(
            type, badge, [badge](const RedPointNode& node) { badge->SetActive(node.IsShow()); });
    }
}

void UIItemBagView::LeaveBag()
{
    Close();
    // Forgets the tab and selection and clears the marks of new items, so those marks last for the
    // whole visit.
    ItemBagLogic::Instance().Leave();
}

// --- the grid

uint32_t UIItemBagView::CountOfRows(ListView&)
{
    constexpr size_t PerRow = PartItemCellContainer::CELL_COUNT_PER_ROW;
    // Rounds up: 8 stacks give 11 / 4 = 2 rows, 9 give 12 / 4 = 3, and an empty bag gives 0.
    return static_cast<uint32_t>((m_items.size() + PerRow - 1) / PerRow);
}

float UIItemBagView::SpacingForRow(ListView&, int32_t)
{
    return 110;
}

std::shared_ptr<Cell> UIItemBagView::CellForRow(ListView& list, int32_t row)
{
    auto cell = list.GetCell(PartItemCellContainer::IDENTITY, PartItemCellContainer::GetTemplate);
    // There is no cell when the row template is missing.
    if (cell)
    {
        constexpr size_t PerRow = PartItemCellContainer::CELL_COUNT_PER_ROW;
        const size_t first = static_cast<size_t>(row) * PerRow;
        const auto selected = ItemBagLogic::Instance().Selected();
        // The last row may be short: with 10 stacks, row 2 starts at 8 and takes min(4, 2) = 2. A
        // longer span would run past the end of the list.
        UIUtility::Find<PartItemCellContainer>(*cell->Content(), "")
            ->UpdateContainerItem(std::span(m_items).subspan(first, std::min(PerRow, m_items.size() - first)),
                                  selected ? selected->id : "", ItemBagLogic::Instance().Tab() == ItemBag::None,
                                  [this](const std::string& stack) { Select(stack); });
    }
    return cell;
}

// --- what is shown

void UIItemBagView::Refresh()
{
    ItemBagLogic& bag = ItemBagLogic::Instance();
    for (const Tab& tab : Tabs)
    {
        // Set from the logic rather than from the click, so the marked tab is right also when the
        // bag was opened on a certain kind.
        Find<Toggle>(tab.path)->SetValue(tab.kind == bag.Tab());
    }
    // The list must be new before a selection is taken from it and before the grid counts its
    // rows.
    m_items = bag.Items();
    // After selling part of a stack its id is still found, so the selection stays; once the whole
    // stack is gone, the first of the list takes its place.
    const bool beginsAnew = !bag.Selected(); // used up, sold, or none yet
    if (beginsAnew)
    {
        bag.Select(m_items.empty() ? "" : m_items.front()->id);
    }
    m_grid->Refresh(beginsAnew);
    RefreshInfo();
}

void UIItemBagView::Select(const std::string& stack)
{
    ItemBagLogic::Instance().Select(stack);
    // The old and the new selection may be in different rows, so the grid is redrawn and not one
    // cell.
    m_grid->Refresh();
    RefreshInfo();
}

void UIItemBagView::RefreshInfo()
{
    const auto item = ItemBagLogic::Instance().Selected();
    // The two depend on different things: the panel on the selected stack, the "Empty" sign on the
    // list of the tab.
    m_info->SetActive(item != nullptr);
    m_empty->SetActive(m_items.empty());
    if (!item)
    {
        return;
    }
    const auto row = ItemCfgHelper::GetConfig(item->modelId);
    GameUtil::SetAtlas(Find("Info/Icon"), row->icon);
    Find<Sprite>("Info/Quality")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    const std::string mark = BagMarkOf(*item);
    // Most items have no mark, and the picture of the item shown before must not stay.
    Find("Info/Mark")->SetActive(!mark.empty());
    Find<Sprite>("Info/Mark")->SetSpriteName(mark);
    Find<Label>("Info/Name")->SetText(row->name);
    // A key of the text table, not an amount.
    constexpr const char* OwnedCount = "48";
    Find<Label>("Info/Count")->SetText(FormatText(GetString(OwnedCount), "", item->count));
    Find<Label>("Info/Price")->SetText(std::to_string(row->sellPrice));
    ShowTexts(*item);
    UpdateDetailBtnLabel(*item);
}

void UIItemBagView::ShowTexts(const tagItemData& item)
{
    std::string attributes;
    for (const std::string& line : ItemCfgHelper::GetAttrListById(item.modelId))
    {
        attributes += line + "\n";
    }
    const std::string description = ItemCfgHelper::GetConfig(item.modelId)->description;
    // An item with attributes shows them here and its description below. One without moves the
    // description up and shows the text from GetItemSpitById below.
    Find<Label>("Info/Attributes")->SetText(attributes.empty() ? description : attributes);
    Find<Label>("Info/Description")
        ->SetText(attributes.empty() ? ItemCfgHelper::GetItemSpitById(item.modelId) : description);

    const auto consumable = ItemCfgHelper::getConsumeCfg(item.modelId);
    // The same condition as for the mark on the cells in the grid; the two have to change
    // together.
    const bool hasLevel = consumable && consumable->isUse == 1;
    const bool isTooHigh = hasLevel && GameData::MainRole()->Level() < consumable->useLevel;
    Find("Info/UnuseBg")->SetActive(isTooHigh);
    // With useLevel 30 the text is red at level 29 and green from 30 on. For items without a level
    // it is emptied, as the label is shared by all items.
    Find<Label>("Info/UseLevel")
        ->SetText(hasLevel ? FormatText(Text(TextKey::ItemNeedsLevel), isTooHigh ? "[e80100]" : "[25ae00]",
                                        consumable->useLevel)
                           : "");
}

void UIItemBagView::UpdateDetailBtnLabel(const tagItemData& item)
{
    SCRIPT_OVERRIDE("ItemBagLogic", "UpdateDetailBtnLabel");
    using Deed = ItemBagLogic::Deed;
    const Deed deed = ItemBagLogic::DeedOf(item);
    auto* button = Find<Button>("Info/DetailButton");
    button->Owner()->SetActive(deed != Deed::None);
    // With Deed::None the text falls through to "DETAIL", which nobody sees because the button was
    // hidden above.
    Find<Label>("Info/DetailButton/Label")
        ->SetText(GetString(deed == Deed::Compose ? "COMPOSE"
                            : deed == Deed::Use   ? "USE"
                                                  : "DETAIL"));
    // Passed for every item, not just for gems, because one button serves them all and the state
    // left by a gem must not stick.
    GameUtil::DisableButton(button, CantBeComposed(item));
    const auto consumable = ItemCfgHelper::getConsumeCfg(item.modelId);
    if (consumable && consumable->consumeType == static_cast<int32_t>(ConsumeType::CONSUME_TYPE_COMMON_SOUL))
    {
        GameUtil::GrayBtn(button, true); // a click says where to use it
    }
}
