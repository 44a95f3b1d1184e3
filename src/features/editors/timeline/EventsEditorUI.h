#pragma once

#include "editors/timeline/UIBaseEditorUI.h"
#include "story/timeline/PlotAnimationTimeLine.h"

#include <functional>
#include <vector>

/// A row of the list of events. A click chooses it.
class ItemEvent : public UIBaseEditorUI
{
    COMPONENT(ItemEvent, UIBaseEditorUI)

public:
    PlotEventBase::Pointer plotEvent;

    void Fill(const PlotEventBase::Pointer& event, std::function<void(ItemEvent&)> actionSelected);
    void SetSelected(bool isSelected) { Find("ImageBGSelect")->SetActive(isSelected); }
};

/// The events of an anchor, in their order. A new one is empty: editing it first asks for its kind.
class EventsEditorUI : public UIBaseEditorUI
{
    COMPONENT(EventsEditorUI, UIBaseEditorUI)

public:
    std::function<void()> actionShown;   // the list, anew
    std::function<void()> actionChanged; // what happens on the stage

    void RefreshEventsEditor(const PlotAnimationTimeLine::Anchor& anchor);

private:
    void AwakeBase() override;
    void ShowLastRow();
    void WhenChanged();
    void ItemEventOnSelected(ItemEvent& row);
    void AddEmptyEvent(std::vector<PlotEventBase::Pointer>::iterator place);
    std::vector<PlotEventBase::Pointer>::iterator Selected();
    void OnClickButtonEventsDelete();
    void OnClickButtonEventsEdit();

    PlotAnimationTimeLine::Anchor m_anchor;
    std::vector<engine::Ref<ItemEvent>> m_rows;
    engine::Ref<ItemEvent> m_selected; // until the list is shown anew
};
