/*
 * Shows the events of one anchor as rows and adds, inserts, deletes or edits them. The anchor's
 * listPlotEvents is what counts; the rows only mirror it and are made anew by RefreshEventsEditor
 * after each change, which also drops the selection. RefreshEventsEditor has to be called with an
 * anchor before the buttons are used, because their handlers work on m_anchor. Editing an empty
 * event opens the chooser of kinds, and other events open the window that EditorOf names, whose
 * closing comes back through WhenChanged.
 */
#include "editors/timeline/EventsEditorUI.h"

#include "editors/timeline/EventEditorUI.h"
#include "editors/timeline/EventsTypeChooesUI.h"
#include "editors/timeline/PlotAnimationEditorUIConfig.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "ui/WidgetBehaviours.h"

#include <algorithm>
#include <utility>

namespace Windows = PlotAnimationEditorUIConfig;

namespace
{

/// None for one that has nothing to edit.
const char* EditorOf(PlotEventType type)
{
    // A kind left out here, such as delActor, gets no window, and a click on edit does nothing for
    // it. The empty kind never gets this far: its caller sends it to the chooser.
    switch (type)
    {
    case PlotEventType::addActor:
        return Windows::EventAddActorUI;
    case PlotEventType::changeMotion:
        return Windows::EventMotionChangeUI;
    case PlotEventType::addCamera:
        return Windows::EventAddCameraUI;
    case PlotEventType::changeCamera:
        return Windows::EventChangeCameraUI;
    case PlotEventType::hideShowObj:
        return Windows::EventShowHideObjUI;
    case PlotEventType::addFX:
        return Windows::EventAddFXUI;
    case PlotEventType::endPlotAnimation:
        return Windows::EventEndPlotAnimationUI;
    case PlotEventType::addSound:
        return Windows::EventAddSoundUI;
    default:
        return nullptr;
    }
}

} // namespace

COMPONENT_TYPE(ItemEvent) {}

void ItemEvent::Fill(const PlotEventBase::Pointer& event, std::function<void(ItemEvent&)> actionSelected)
{
    plotEvent = event;
    Find<engine::Label>("TextContent")->SetText(engine::Label::Escape(event->GetDes()));
    // The ButtonCustom has to sit on the row's own object. Unlike Find, Get offers no substitute
    // for a missing one.
    Owner()->Get<ButtonCustom>()->onClickCustom =
        [this, actionSelected = std::move(actionSelected)](engine::SceneObject&) { actionSelected(*this); };
}

COMPONENT_TYPE(EventsEditorUI) {}

void EventsEditorUI::AwakeBase()
{
    OnClick("ButtonEventsAdd",
            [this]
            {
                AddEmptyEvent(m_anchor->listPlotEvents.end());
                ShowLastRow();
            });
    // Goes in before the selected event. With none selected Selected() is the end of the list, so
    // the new one is appended.
    OnClick("ButtonEventsInsert", [this] { AddEmptyEvent(Selected()); });
    OnClick("ButtonEventsDelete", [this] { OnClickButtonEventsDelete(); });
    OnClick("ButtonEventsEdit", [this] { OnClickButtonEventsEdit(); });
    OnClick("ButtonRefresh", [this] { RefreshEventsEditor(m_anchor); });
    OnClose("ImageMaskEventsEditor", [this] { Show(false); });
}

void EventsEditorUI::RefreshEventsEditor(const PlotAnimationTimeLine::Anchor& anchor)
{
    m_anchor = anchor;
    // The selection points to a row that is destroyed below, so it goes first, together with the
    // buttons that need one.
    m_selected = nullptr;
    Find("SelectedButtons")->SetActive(false);
    // The exchange leaves m_rows empty before the first row is destroyed. Each row is hidden as
    // well, so that it is out of sight even if its destruction takes effect later.
    for (const engine::Ref<ItemEvent>& row : std::exchange(m_rows, {}))
    {
        row->Show(false);
        row->Owner()->Destroy();
    }
    auto* const grid = Find<engine::Grid>("GridEvents");
    for (const PlotEventBase::Pointer& event : anchor->listPlotEvents)
    {
        // If the template fails to load, the event has no row but stays in the anchor's list.
        if (auto* const row = UIBaseEditorUIManager::Create<ItemEvent>("ItemEvent", grid->Owner()))
        {
            row->Fill(event, [this](ItemEvent& selected) { ItemEventOnSelected(selected); });
            m_rows.emplace_back(row);
        }
    }
    // Laid out at once, because ShowLastRow measures the content right after a refresh.
    grid->LayOutNow();
    if (actionShown)
    {
        actionShown();
    }
}

// For changes that can alter the stage: a deletion or a closed editor. Adding an empty event or
// choosing its kind only refreshes the list and doesn't call actionChanged.
void EventsEditorUI::WhenChanged()
{
    RefreshEventsEditor(m_anchor);
    if (actionChanged)
    {
        actionChanged();
    }
}

void EventsEditorUI::ShowLastRow()
{
    auto* const list = Find<engine::ScrollView>("List");
    list->RecomputeBounds();
    // Scrolls to the lower end only if the rows don't fit. Content of 600 in a panel of 400 gives
    // 1, content of 300 gives 0 and stays at the top.
    const bool isLong = list->ContentBounds().size.y > list->GetPanel()->Height();
    list->SetDragAmount(0, isLong ? 1.0f : 0.0f);
}

void EventsEditorUI::ItemEventOnSelected(ItemEvent& row)
{
    if (m_selected)
    {
        m_selected->SetSelected(false);
    }
    m_selected = &row;
    row.SetSelected(true);
    Find("SelectedButtons")->SetActive(true);
}

// Compares pointers, not contents, so two alike events are told apart. Without a selection it
// looks for null and gives the end, which callers have to check before they dereference it. The
// iterator holds only until the list changes.
std::vector<PlotEventBase::Pointer>::iterator EventsEditorUI::Selected()
{
    return std::ranges::find(m_anchor->listPlotEvents, m_selected ? m_selected->plotEvent : nullptr);
}

void EventsEditorUI::AddEmptyEvent(std::vector<PlotEventBase::Pointer>::iterator place)
{
    m_anchor->listPlotEvents.insert(place, PlotEventBase::Create(PlotEventType::empty, m_anchor->anchorProgress));
    RefreshEventsEditor(m_anchor);
}

void EventsEditorUI::OnClickButtonEventsDelete()
{
    if (const auto event = Selected(); event != m_anchor->listPlotEvents.end())
    {
        (*event)->OnClear((*event)->startProgress); // or what it has made stays on the stage for good
        // After OnClear, as the iterator is no longer valid once its element is erased.
        m_anchor->listPlotEvents.erase(event);
        WhenChanged();
    }
}

void EventsEditorUI::OnClickButtonEventsEdit()
{
    if (!m_selected)
    {
        return;
    }
    UIBaseEditorUIManager& windows = UIBaseEditorUIManager::Instance();
    const PlotEventBase::Pointer& event = m_selected->plotEvent;
    if (event->type == PlotEventType::empty)
    {
        // Opened below this window's parent, so as its sibling and not as a part of it.
        if (auto* const chooser = windows.ShowUI<EventsTypeChooesUI>(Windows::EventsTypeChooesUI, Owner()->Parent()))
        {
            chooser->Choose(m_anchor, event, [this] { RefreshEventsEditor(m_anchor); });
        }
    }
    else if (const char* const name = EditorOf(event->type))
    {
        if (auto* const editor = windows.ShowUI<EventEditorUI>(name, Owner()->Parent()))
        {
            // The editor window is shared by all events of its kind, so the callback is set on
            // each opening.
            editor->actionClosed = [this] { WhenChanged(); };
            editor->RefreshUI(event);
        }
    }
}
