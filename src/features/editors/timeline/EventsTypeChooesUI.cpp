/*
 * Puts an event of a chosen kind in the place of an empty one. Choose has to be called each time
 * the window is shown: it keeps the anchor, the empty event and the callback that
 * ReplaceEmptyEvent works with. A click on a kind makes the event, enters it by its id, swaps it
 * into the list, calls back and hides the window. Closing the window instead leaves the empty
 * event as it was.
 */
#include "editors/timeline/EventsTypeChooesUI.h"

#include "story/timeline/PlotAnimationManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(EventsTypeChooesUI) {}

void EventsTypeChooesUI::AwakeBase()
{
    for (const auto& [button, type] : std::initializer_list<std::pair<const char*, PlotEventType>>{
             {"ButtonActorAdd", PlotEventType::addActor},
             {"ButtonMotionAdd", PlotEventType::changeMotion},
             {"ButtonActorDelete", PlotEventType::delActor},
             {"ButtonCameraAdd", PlotEventType::addCamera},
             {"ButtonCameraChange", PlotEventType::changeCamera},
             {"ButtonHideShowObj", PlotEventType::hideShowObj},
             {"ButtonAddFX", PlotEventType::addFX},
             {"ButtonEndPlotAnimation", PlotEventType::endPlotAnimation},
             {"ButtonAddSound", PlotEventType::addSound},
         })
    {
        // The type is copied into the handler, which runs long after the loop's variable has gone.
        OnClick(button, [this, type = type] { ReplaceEmptyEvent(type); });
    }
    OnClose("ImageMaskEventsTypeChooes", [this] { Show(false); });
}

void EventsTypeChooesUI::Choose(const PlotAnimationTimeLine::Anchor& anchor, const PlotEventBase::Pointer& emptyEvent,
                                std::function<void()> actionChooseFinish)
{
    m_anchor = anchor;
    m_emptyEvent = emptyEvent;
    m_actionChooseFinish = std::move(actionChooseFinish);
}

void EventsTypeChooesUI::ReplaceEmptyEvent(PlotEventType type)
{
    PlotAnimationManager& timelines = PlotAnimationManager::Instance();
    const PlotEventBase::Pointer event = PlotEventBase::Create(type, m_anchor->anchorProgress);
    event->id = timelines.GetMaxEventID();
    timelines.AddToPlotEventDic(event->id, event);
    // Keeps the position: A, empty, B becomes A, new, B. It has to come before the callback, which
    // rebuilds the rows from this list. If the empty event is no longer in the list, nothing is
    // replaced.
    std::ranges::replace(m_anchor->listPlotEvents, m_emptyEvent, event);
    m_actionChooseFinish();
    Show(false);
}
