#pragma once

#include "editors/timeline/UIBaseEditorUI.h"
#include "story/timeline/PlotAnimationTimeLine.h"

#include <functional>

/// Asks for the kind of an empty event, and puts one of that kind in its place.
class EventsTypeChooesUI : public UIBaseEditorUI
{
    COMPONENT(EventsTypeChooesUI, UIBaseEditorUI)

public:
    void Choose(const PlotAnimationTimeLine::Anchor& anchor, const PlotEventBase::Pointer& emptyEvent,
                std::function<void()> actionChooseFinish);

private:
    void AwakeBase() override;
    void ReplaceEmptyEvent(PlotEventType type);

    PlotAnimationTimeLine::Anchor m_anchor;
    PlotEventBase::Pointer m_emptyEvent;
    std::function<void()> m_actionChooseFinish;
};
