/*
 * Draws a folding menu of two levels from a flat list and moves the selection through it. A click
 * runs from UTreeItem to OnItemClickHandler and GotoTree, which updates the flags in the shared
 * UTreeData, lays the rows out again and then tells the owner. Rows are built on first need, kept
 * by id, and hidden rather than destroyed.
 */
#include "ui/UTree.h"

#include "engine/ui/Label.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/ViewHooks.h"

#include <algorithm>

using engine::SceneObject;

// --- item

COMPONENT_TYPE(UTreeItem) {}

void UTreeItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "", [this] { OnClickHandler(); });
    SetSelectedState(false);
}

void UTreeItem::ChangeData(std::shared_ptr<UTreeData> data, Handler onClick)
{
    m_data = std::move(data);
    m_onClick = std::move(onClick);
    UIUtility::Find<engine::Label>(*Owner(), "Label")->SetText(m_data->name);
}

void UTreeItem::SetSelectedState(bool isSelected)
{
    UIUtility::Find(*Owner(), "Mark")->SetActive(isSelected);
}

void UTreeItem::OnClickHandler()
{
    // A copy, because the click leads to LayOut, whose ChangeData replaces m_onClick while the
    // function is still running.
    const Handler handler = m_onClick;
    // A selected entry of the second level ignores further clicks; a heading takes them, since
    // they may fold it. Testing the handler first also covers a click before ChangeData, when
    // m_data is null.
    if (handler && (m_data->isOneTree() || !m_data->selected))
    {
        handler(m_data);
    }
}

// --- tree

COMPONENT_TYPE(UTree)
{
    type.Field("oneHeight", &UTree::oneHeight).Field("twoHeight", &UTree::twoHeight).Field("offset", &UTree::offset);
}

void UTree::InitData(std::vector<DataPtr> dataList, Handler callback)
{
    m_dataList = std::move(dataList);
    m_callback = std::move(callback);
    // Only draws: the callback stays silent until GotoTree.
    LayOut();
}

UTree::DataPtr UTree::GetItemData(int32_t id) const
{
    const auto found = std::ranges::find(m_dataList, id, &UTreeData::id);
    return found == m_dataList.end() ? nullptr : *found;
}

std::vector<UTree::DataPtr> UTree::ChildrenOf(int32_t id) const
{
    std::vector<DataPtr> children;
    std::ranges::copy_if(m_dataList, std::back_inserter(children),
                         [id](const DataPtr& data) { return data->parentID == id; });
    return children;
}

std::vector<UTreeItem*> UTree::Items(bool isOneTree) const
{
    std::vector<UTreeItem*> items;
    for (const DataPtr& data : m_dataList)
    {
        // Entries whose row was never built, such as those under a heading not yet opened, are
        // left out; hidden rows count.
        const auto found = m_items.find(data->id);
        if (data->isOneTree() == isOneTree && found != m_items.end() && found->second)
        {
            items.push_back(found->second.Get());
        }
    }
    return items;
}

// --- choosing

void UTree::OnItemClickHandler(const UTreeData& data)
{
    constexpr int32_t PeakArena = 105; // the ranking that opens later than the others
    constexpr int32_t PeakArenaRanking = 75;
    if (data.id != PeakArena || ViewHooks::Instance().isFeatureOpen(PeakArenaRanking))
    {
        GotoTree(data.id);
    }
}

void UTree::GotoTree(int32_t id)
{
    const DataPtr data = GetItemData(id);
    if (!data)
    {
        return;
    }
    ChangeTreeSelect(*data);
    LayOut();
    // Copied so that the callback may call InitData, which replaces m_callback; the local data
    // keeps the entry alive likewise.
    if (const Handler callback = m_callback)
    {
        callback(data);
    }
    const std::vector<DataPtr> children = ChildrenOf(id);
    // Opening heading 1 with children 11 and 12 calls back for 1, then for 11. It ends there, as a
    // child is no heading.
    if (data->isOneTree() && data->expand && !children.empty())
    {
        GotoTree(children.front()->id);
    }
}

void UTree::ChangeTreeSelect(UTreeData& chosen)
{
    // Must be worked out before the loop overwrites expand. A heading without children never
    // folds.
    const bool folds = chosen.isOneTree() && chosen.expand && !ChildrenOf(chosen.id).empty();
    for (const DataPtr& data : m_dataList)
    {
        // With 11 under heading 1, choosing 11 opens and marks 1, selects 11 and clears the other
        // entries.
        const bool isHeading = data->id == (chosen.isOneTree() ? chosen.id : chosen.parentID);
        data->expand = isHeading && !folds;
        data->selected = data->expand || data.get() == &chosen;
    }
    // The loop has marked the chosen entry; a heading that folds loses the mark again here.
    chosen.selected = !folds;
}

// --- places

void UTree::LayOut()
{
    for (const auto& [id, item] : m_items)
    {
        if (item)
        {
            item->Owner()->SetActive(false);
        }
    }
    float height = 0;
    // At the default heights an open heading with two children takes 64 + 58 + 58 = 180, so the
    // next heading lies at y = -180.
    for (const DataPtr& heading : ChildrenOf(0))
    {
        PlaceItem(heading, height);
        for (const DataPtr& data : heading->expand ? ChildrenOf(heading->id) : std::vector<DataPtr>())
        {
            PlaceItem(data, height);
        }
    }
}

void UTree::PlaceItem(const DataPtr& data, float& height)
{
    if (UTreeItem* item = ItemOf(*data))
    {
        item->Owner()->SetActive(true);
        item->ChangeData(data, [this](const DataPtr& clicked) { OnItemClickHandler(*clicked); });
        item->SetSelectedState(data->selected);
        item->Owner()->SetLocalPosition({data->isOneTree() ? 0 : offset, -height, 0});
    }
    // Counted even without an item, so a row that could not be built leaves a gap.
    height += data->isOneTree() ? oneHeight : twoHeight;
}

UTreeItem* UTree::ItemOf(const UTreeData& data)
{
    engine::Ref<UTreeItem>& item = m_items[data.id];
    if (!item)
    {
        SceneObject* object = UIPoolManager::Instance().GetUITemplate(
            data.isOneTree() ? "Assets/Prefab/UI/MainCity/Ranking/PART_TreeOneItem.prefab"
                             : "Assets/Prefab/UI/MainCity/Ranking/PART_TreeTwoItem.prefab",
            ViewID::Ranking);
        // Stays empty if there is no template; the next LayOut then tries again.
        item = UIUtility::AddPartToTarget<UTreeItem>(Owner(), object);
    }
    return item.Get();
}
