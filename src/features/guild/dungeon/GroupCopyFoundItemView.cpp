/*
 * Fills two item windows, one with the loot that a fight has found and one with what a chapter may
 * drop. The static show functions hand the data to UIManager; InitData reads it back as the
 * window's own Data type and leaves the icons to GroupCopyItemIcons.
 */
#include "guild/dungeon/GroupCopyFoundItemView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "guild/dungeon/GroupCopyItemIcons.h"
#include "guild/dungeon/GroupCopyRecords.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(GroupCopyFoundItemView) {}
COMPONENT_TYPE(GroupCopyPerhapDropView) {}

void GroupCopyFoundItemLogic::ShowFindItemView(const std::vector<TagItemInfo>& items)
{
    SCRIPT_OVERRIDE("GroupCopyFoundItemLogic", "ShowFindItemView", items);
    UIManager::Instance().ShowView<GroupCopyFoundItemView>({.data = items});
}

void GroupCopyFoundItemView::InitViewProperty()
{
    SetPopupViewProperty();
    // Set after SetPopupViewProperty, so that the popup's settings can't replace it.
    Property().showMode = UIViewShowMode::DoNothing;
}

void GroupCopyFoundItemView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/Sure", [this] { Close(); });
}

void GroupCopyFoundItemView::InitData(const ViewData& data)
{
    GroupCopyItemIcons::ShowAll(Find<Grid>("offset/Scroll View/Grid"), Read<Data>(data));
}

void GroupCopyPerhapDropView::Show(const Data& mapData)
{
    UIManager::Instance().ShowView<GroupCopyPerhapDropView>({.data = mapData});
}

void GroupCopyPerhapDropView::OnBindViewElements()
{
    OnClick("offset/Exit", [this] { Close(); });
}

void GroupCopyPerhapDropView::InitData(const ViewData& data)
{
    const Data read = Read<Data>(data);
    // Without a chapter an empty record is shown, so the lines below need no null checks.
    const Data chapter = read ? read : std::make_shared<GroupCopyMapRecord>();
    Find<Label>("offset/Title/Label")->SetText(chapter->name);
    std::vector<TagItemInfo> items;
    for (const int32_t item : chapter->DropItems())
    {
        items.push_back({.itemID = item});
    }
    GroupCopyItemIcons::ShowAll(Find<Table>("offset/Scroll View/Table/Empety/Table"), items);
    // The outer table is laid out last, when the inner one already has its icons.
    Find<Table>("offset/Scroll View/Table")->LayOutNow();
}
