/*
 * Runs the activity centre's window: tabs on the left, and on the right a page drawn by a view
 * that depends on the chosen activity's kind. Taking a tab raises ActivitySelectEvent; the handler
 * stores the id and UpdateItemView rebuilds tabs and page from it. The chosen id lives in
 * ActivityMainLogic, not here, so each update looks it up in the list again. Synced records take
 * lighter paths, which leave the choice alone: UpdateTabs for the list, UpdatePageInPlace for the
 * page.
 */
#include "activity/centre/ActivityMainView.h"

#include "activity/centre/ActivityLeftBtn.h"
#include "activity/centre/ActivityMainLogic.h"
#include "core/UIEventMgr.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIPoolManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(ActivityMainView) {}

namespace
{

// The iterator points into the list passed in, so that list must outlive it and stay unchanged
// while it is used.
auto FindChosen(const ActivityKinds::Items& items)
{
    return std::ranges::find(items, ActivityMainLogic::GetCurActiId(), &IActivityItem::CfgId);
}

} // namespace

void ActivityMainView::OnBindViewElements()
{
    OnClick("offset/BtnBack", [this] { Close(); });
    Find<ListView>("offset/PanelLeft/ListView")->Init(*this);
}

void ActivityMainView::OnShowView()
{
    untilHidden += ActivityKinds::Instance().WhenSynced([this] { UpdateTabs(); });
    untilHidden += UIEventMgr::Register(ActivitySelectEvent::Select,
                                        [this](const ScriptValue& item)
                                        {
                                            if (const auto chosen = item.As<std::shared_ptr<IActivityItem>>())
                                            {
                                                ActivityMainLogic::SetCurActiId(chosen->CfgId());
                                                UpdateItemView();
                                            }
                                        });
    // With no open activity the row is 0 and m_actis is empty, so the check below fails and no
    // selection is raised.
    const int32_t row = UpdateItemView();
    Find<ListView>("offset/PanelLeft/ListView")->ScrollToRow(row);
    if (row < static_cast<int32_t>(m_actis.size()))
    {
        // The event carries its own shared_ptr, because the handler above replaces m_actis while
        // the item is still in use.
        UIEventMgr::Raise(ActivitySelectEvent::Select, std::shared_ptr<IActivityItem>(m_actis[row]));
    }
}

void ActivityMainView::OnHideView()
{
    // This subscription is not part of untilHidden, so it must be ended here, or synced records
    // would go on calling a hidden page.
    m_untilAnother.Run();
    if (m_selectedView)
    {
        m_selectedView->HideAllSubItem();
    }
}

int32_t ActivityMainView::UpdateItemView()
{
    m_actis = ActivityOpenItems::GetOpenItems();
    auto chosen = FindChosen(m_actis);
    if (chosen == m_actis.end() && !m_actis.empty())
    {
        chosen = m_actis.begin();
        ActivityMainLogic::SetCurActiId((*chosen)->CfgId());
    }
    if (chosen != m_actis.end())
    {
        // This comes after the id is stored, so that later lookups by UpdatePage find the activity
        // whose page is shown.
        ChangeSelectedView(*chosen);
    }
    Find<ListView>("offset/PanelLeft/ListView")->Refresh();
    return static_cast<int32_t>(chosen - m_actis.begin());
}

void ActivityMainView::ChangeSelectedView(const std::shared_ptr<IActivityItem>& item)
{
    if (m_selectedView)
    {
        // The old view gives up its rows before m_selectedView is replaced; afterwards nothing
        // here could reach them.
        m_selectedView->HideAllSubItem();
    }
    // Records of others leave the page as it is, with the list that the player reads.
    m_untilAnother.Run();
    m_untilAnother += ActivityKinds::Instance().WhenSynced(*item, [this] { UpdatePageInPlace(); });
    const ActivityMainType kind = item->MainType();
    m_selectedView = m_views.GetView(kind);
    if (m_selectedView)
    {
        const bool isScrolled = kind == ActivityMainType::VITALITY_TYPE;
        m_selectedView->InitView(
            *Find("offset/PanelRight/TitleParent"),
            *Find(isScrolled ? "offset/PanelRight/SubItemParent/Table" : "offset/PanelRight/SubItemParent/UnScroll"));
        m_selectedView->UpdateView(item);
    }
}

void ActivityMainView::UpdateWhenDataChange()
{
    UpdatePage();
    UpdateTabs();
}

// Does nothing once the chosen activity has left the open list, so its last page stays.
void ActivityMainView::UpdatePage()
{
    const auto items = ActivityOpenItems::GetOpenItems();
    const auto chosen = FindChosen(items);
    if (chosen != items.end() && m_selectedView && IsOnShowing())
    {
        m_selectedView->UpdateWhenDataChange(*chosen);
    }
}

void ActivityMainView::UpdatePageInPlace()
{
    auto* const list = Find("offset/PanelRight/SubItemParent")->GetInSubtree<engine::ScrollView>();
    const engine::Vec3 place = list ? list->Owner()->LocalPosition() : engine::Vec3(0);
    UpdatePage();
    if (list)
    {
        // If the list stood at 300 and the update put it back to 0, it moves by 300. The new
        // content may be shorter, hence the bounds check after it.
        list->MoveBy(place - list->Owner()->LocalPosition());
        list->KeepWithinBounds(true);
    }
}

void ActivityMainView::UpdateTabs()
{
    auto items = ActivityOpenItems::GetOpenItems();
    if (FindChosen(items) != items.end() && IsOnShowing())
    {
        // CellForRow indexes m_actis, so the new list and the refresh belong together.
        m_actis = std::move(items);
        Find<ListView>("offset/PanelLeft/ListView")->Refresh();
    }
}

std::shared_ptr<Cell> ActivityMainView::CellForRow(ListView& list, int32_t row)
{
    constexpr const char* Tab = "Assets/Prefab/UI/MainCity/Activity/Part_LeftItem.prefab";
    auto cell = list.GetCell("ActivityLeftBtn", [] { return UIPoolManager::Instance().GetUITemplate(Tab, Id); });
    if (cell)
    {
        cell->Content()->GetOrAdd<ActivityLeftBtn>()->UpdateInfo(m_actis[static_cast<size_t>(row)]);
    }
    return cell;
}
