/*
 * Shows a pop-up with tabs of emoji, items, magic weapons and heroes, and puts what is clicked
 * into the chat input. A tab or one of its two kinds, when switched on, has LoadList build the
 * entries, each a pair of functions: one draws a cell, the other makes the text to insert. The
 * list view then asks back for rows, which CellContainer fills with as many cells as fit the
 * width. UpdateView must have chosen a tab before rows are built, because their size and template
 * come from it.
 */
#include "chat/picker/UIEmoOrItemChatView.h"

#include "chat/MainChatLogic.h"
#include "chat/picker/CellContainer.h"
#include "chat/text/InputHandler.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "hero/RoleCfgHelper.h"
#include "hero/bonds/PartFettersHeroItem.h"
#include "items/rewards/PartRewardItem.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/ChatEmo/ChatEmo.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>
#include <optional>

COMPONENT_TYPE(UIEmoOrItemChatView) {}

namespace
{

using Item = std::shared_ptr<tagItemData>;

void ShowItem(const Item& item, engine::SceneObject& cell)
{
    cell.GetOrAdd<PartRewardItem>()->SetData(item, false, false, true, true);
}

// A magic weapon is named by its own id and level, so that two of the same model stay apart; other
// items are named by their model alone. An item without a configuration row yields an empty text.
std::string InsertItem(const tagItemData& item)
{
    const auto row = ItemCfgHelper::GetConfig(item.modelId);
    if (!row)
    {
        return {};
    }
    if (ItemCfgHelper::GetItemTypeById(item.modelId) != ItemBag::Magic)
    {
        return InputHandler::Instance().InsertItem(std::to_string(item.modelId), row->name);
    }
    const int32_t level = ParseInt(item.getExtendAttr(ItemBag::Magic_Level).value_or(""));
    return InputHandler::Instance().InsertMagic(item.id, level, row->name);
}

} // namespace

// One row of the tab table. The toggle's path serves a second time as the key under which
// CellForRow asks for reusable rows.
struct UIEmoOrItemChatView::Tab
{
    const char* toggle;
    engine::Vec2 cell;
    std::string cellTemplate;
    std::vector<Entry> (*entries)(bool isLeft);
    // The texts of the two kinds that the tab has; none for one kind.
    std::optional<TextKey> left = std::nullopt;
    std::optional<TextKey> right = std::nullopt;

    // The table lives as long as the program, so the references held by the toggle handlers and
    // the pointer in m_tab stay valid.
    static const std::vector<Tab>& All()
    {
        static const std::string goods = PartRewardItem::GetPartItemTemplate();
        static const std::vector<Tab> tabs = {
            {"offset/BtnEmo", {58, 58}, "Assets/Prefab/UI/MainCity/Chat/Part_EmoItem.prefab", Emoji},
            {"offset/BtnItem", {128, 145}, goods, Items, TextKey::Equipment, TextKey::Gems},
            {"offset/BtnMagic", {128, 145}, goods, MagicWeapons, TextKey::MagicWeapons, TextKey::MagicWeaponPieces},
            {"offset/BtnHero", {110, 135}, PartFettersHeroItem::Path, Heroes},
        };
        return tabs;
    }
};

void UIEmoOrItemChatView::OnBindViewElements()
{
    OnClick("offset/CloseButton", [this] { QuitAnimation(); });
    Find<ListView>("offset/List")->Init(*this);
    // The handler gets no value and has to ask the toggle. Being switched off does nothing, so a
    // change from one tab to another loads only the new one.
    const auto whenOn = [this](const char* path, std::function<void()> act)
    {
        auto* toggle = Find<Toggle>(path);
        toggle->onChanged.Set(
            [toggle, act = std::move(act)]
            {
                if (toggle->Value())
                {
                    act();
                }
            });
    };
    for (const Tab& tab : Tab::All())
    {
        whenOn(tab.toggle, [this, &tab] { UpdateView(tab); });
    }
    whenOn("offset/Left", [this] { LoadList(true); });
    whenOn("offset/Right", [this] { LoadList(false); });
}

void UIEmoOrItemChatView::OnShowView()
{
    // Comes back to the tab that was open last, or to the first one if none was, and builds the
    // entries anew, as the player's goods may have changed.
    UpdateView(m_tab ? *m_tab : Tab::All().front());
}

// Plays the opening movement backwards and closes the view only when that has ended.
void UIEmoOrItemChatView::QuitAnimation()
{
    auto* const tween = Find<TweenPosition>("offset");
    tween->onFinished.Set([this] { Close(); });
    tween->PlayBackward();
}

void UIEmoOrItemChatView::OnHideView()
{
    // Left in place, the handler would close the view as soon as the tween finished its movement
    // at the next opening.
    Find<TweenPosition>("offset")->onFinished.Clear();
}

// Sets m_tab first, since loading the list, be it directly or through the left toggle, reads it.
void UIEmoOrItemChatView::UpdateView(const Tab& tab)
{
    m_tab = &tab;
    // A tab with one kind has no texts, which hides both toggles.
    for (const auto& [path, text] : {std::pair("offset/Left", tab.left), std::pair("offset/Right", tab.right)})
    {
        Find(path)->SetActive(text.has_value());
        Find<Label>(std::string(path) + "/Label")->SetText(text ? Text(*text) : "");
    }
    // Each tab begins with its left kind. If the right one was on, switching the left on loads the
    // list through its handler; if the left is on already, setting it would change nothing, so the
    // list is loaded below.
    if (auto* left = Find<Toggle>("offset/Left"); tab.left && !left->Value())
    {
        left->SetValue(true); // which loads the list
        return;
    }
    LoadList(true);
}

void UIEmoOrItemChatView::LoadList(bool isLeft)
{
    // Replaces all entries before the list is refreshed, because its row count and rows are worked
    // out from them.
    m_entries = m_tab->entries(isLeft);
    Find<ListView>("offset/List")->Refresh(true);
}

// --- what there is

std::vector<UIEmoOrItemChatView::Entry> UIEmoOrItemChatView::Emoji(bool)
{
    std::vector<Entry> entries;
    for (const std::string& key : CONFIG_ChatEmo::ChatEmo::Keys())
    {
        const auto row = CONFIG_ChatEmo::ChatEmo::GetByKey(key);
        // Both functions capture what they need by value, so an entry doesn't depend on this loop.
        entries.push_back({[row](engine::SceneObject& cell) { GameUtil::LoadHeadIcon(&cell, row->emoPath); },
                           [key] { return InputHandler::Instance().InsertEmo(key); }});
    }
    return entries;
}

namespace
{

// The entry type is a parameter so that this free function needn't name the one nested in the
// view.
template <class Entry>
std::vector<Entry> EntriesOf(const std::vector<Item>& items)
{
    std::vector<Entry> entries;
    for (const Item& item : items)
    {
        entries.push_back(
            {[item](engine::SceneObject& cell) { ShowItem(item, cell); }, [item] { return InsertItem(*item); }});
    }
    return entries;
}

} // namespace

std::vector<UIEmoOrItemChatView::Entry> UIEmoOrItemChatView::Items(bool isLeft)
{
    return EntriesOf<Entry>(GameData::Instance().GetItemDataByType(isLeft ? ItemBag::HeroEquip : ItemBag::Gem));
}

// Left lists whole weapons, right their pieces, told apart by the magicType in the configuration.
std::vector<UIEmoOrItemChatView::Entry> UIEmoOrItemChatView::MagicWeapons(bool isLeft)
{
    constexpr int32_t Piece = 1;
    constexpr int32_t Weapon = 2;
    std::vector<Item> items;
    // The weapon the hero carries is put ahead of those from the item data, and only among whole
    // weapons.
    if (const auto carried = GameData::MainRole()->GetMagic(); isLeft && carried)
    {
        items.push_back(carried);
    }
    for (const Item& item : GameData::Instance().GetItemDataByType(ItemBag::Magic))
    {
        const auto row = ItemCfgHelper::getMagicCfg(item->modelId);
        if (row && row->magicType == (isLeft ? Weapon : Piece))
        {
            items.push_back(item);
        }
    }
    return EntriesOf<Entry>(items);
}

std::vector<UIEmoOrItemChatView::Entry> UIEmoOrItemChatView::Heroes(bool)
{
    std::vector<Entry> entries;
    for (const auto& hero : GameData::Instance().getAllHeroList())
    {
        // Heroes without a configuration row are left out, as the text to insert is made from it.
        if (const auto row = RoleCfgHelper::GetCfg(hero->TemplateId()))
        {
            entries.push_back({[model = hero->ModelID()](engine::SceneObject& cell)
                               { cell.GetOrAdd<PartFettersHeroItem>()->ShowHero(model); },
                               [row] { return InputHandler::Instance().InsertHero(row->roleId, row->name); }});
        }
    }
    return entries;
}

// --- the list

int32_t UIEmoOrItemChatView::Columns() const
{
    return CellContainer::ColumnsOf(Find<Panel>("offset/List")->Width(), m_tab->cell.x);
}

uint32_t UIEmoOrItemChatView::CountOfRows(ListView&)
{
    // The list may ask before a tab is chosen. There are no entries then, and one column gives (0
    // + 1 - 1) / 1 = 0 rows.
    const auto columns = static_cast<size_t>(m_tab ? Columns() : 1);
    // Rounds up, so that a last row that isn't full counts: 7 entries in 3 columns give (7 + 2) /
    // 3 = 3 rows.
    return static_cast<uint32_t>((m_entries.size() + columns - 1) / columns);
}

float UIEmoOrItemChatView::SpacingForRow(ListView&, int32_t)
{
    return m_tab->cell.y;
}

std::shared_ptr<Cell> UIEmoOrItemChatView::CellForRow(ListView& list, int32_t row)
{
    // Rows are kept apart by tab because CellContainer goes on using the cells it has: a row of
    // emoji cells would be the wrong template for items.
    auto cell = list.GetCell(m_tab->toggle, [] { return engine::SceneObject::Create("Part_EmoCellContainer"); });
    const int32_t first = row * Columns();
    // The last row may be short: with 7 entries in 3 columns, row 2 starts at entry 6 and gets
    // min(3, 1) = 1 cell.
    const int32_t count = std::min(Columns(), static_cast<int32_t>(m_entries.size()) - first);
    cell->Content()->GetOrAdd<CellContainer>()->AddOrUpdateValueList(
        count, m_tab->cell, list.GetPanel()->Width(), m_tab->cellTemplate,
        [this, first](int32_t index, engine::SceneObject& object)
        {
            const Entry& entry = m_entries[first + index];
            entry.show(object);
            // The click keeps its own copy of the function, as LoadList may replace m_entries
            // while the cell still exists. The text is made at the click, not when the cell is
            // drawn.
            UIUtility::SetClick(object, "", [insert = entry.insert] { MainChatLogic::InsertInputValue(insert()); });
        });
    return cell;
}
