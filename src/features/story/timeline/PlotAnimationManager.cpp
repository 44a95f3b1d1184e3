/*
 * Keeps the one timeline that plays or is edited, with an index from id to event that each load
 * builds anew, so that events can find one another by number. The objects that events have made
 * are listed beside it, to be hidden together.
 */
#include "story/timeline/PlotAnimationManager.h"

#include "engine/scene/Camera.h"

#include <algorithm>

bool PlotAnimationManager::LoadTimeLine(std::string_view json)
{
    dicPlotEvents.clear();
    timeLine = {};
    const bool isRead = timeLine.Read(json);
    // This runs after a failed read too, as the anchors before the error are there. Of two events
    // with the same id the later one is found.
    for (const PlotAnimationTimeLine::Anchor& anchor : timeLine.listPlotEventAnchor)
    {
        for (const PlotEventBase::Pointer& event : anchor->listPlotEvents)
        {
            AddToPlotEventDic(event->id, event);
        }
    }
    return isRead;
}

PlotEventBase::Pointer PlotAnimationManager::GetPlotEventByID(int32_t id) const
{
    const auto found = dicPlotEvents.find(id);
    return found == dicPlotEvents.end() ? nullptr : found->second;
}

int32_t PlotAnimationManager::GetMaxEventID() const
{
    int32_t highest = 0;
    for (const PlotAnimationTimeLine::Anchor& anchor : timeLine.listPlotEventAnchor)
    {
        for (const PlotEventBase::Pointer& event : anchor->listPlotEvents)
        {
            highest = std::max(highest, event->id);
        }
    }
    // Ids 3 and 7 give 8; an empty timeline gives 1.
    return highest + 1;
}

void PlotAnimationManager::HideAllCreateObject() const
{
    for (const engine::Ref<engine::SceneObject>& object : listAddObjects)
    {
        // An event that is undone destroys its object without taking it off this list.
        if (object)
        {
            object->SetActive(false);
        }
    }
}

void PlotAnimationCameraManager::Init()
{
    if (!PlotAnimationManager::Instance().isPlayMode)
    {
        uiCamera = engine::Camera::OfLayer(engine::Layer::UI);
    }
    const engine::Camera* const main = engine::Camera::Main();
    orginCamera = main ? main->Owner() : nullptr;
}
