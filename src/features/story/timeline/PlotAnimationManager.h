#pragma once

#include "core/PSingleton.h"
#include "story/timeline/PlotAnimationTimeLine.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class Camera;
} // namespace engine

enum class PlotAnimationEnum : int32_t
{
    PlotAnimationEnd,
};
ENUM_NAMES(PlotAnimationEnum, PlotAnimationEnd)

/// The editor's slider for trying out one event. The editor fills it in.
struct PreviewSlider
{
    std::function<void(bool isShown)> show = [](bool) {};
    /// From its beginning; the listener hears of every new place from 0 to 1. None ends that.
    std::function<void(std::function<void(float)> listener, float totalTime)> listen = [](auto&&, float) {};
};

/// The timeline that plays, or that the editor shows.
class PlotAnimationManager : public Singleton<PlotAnimationManager>
{
public:
    PlotAnimationTimeLine timeLine;
    bool isPlayMode = false;                 // from the first one that a plot has played on
    engine::Ref<engine::SceneObject> UIRoot; // hold the editor's windows
    engine::Ref<engine::SceneObject> UITop;
    PreviewSlider uiSliderForTest;

    /// In place of the one before. False when the text is wrong.
    bool LoadTimeLine(std::string_view json);
    std::string SaveTimeLine() const { return timeLine.Write(); }

    /// None for an unknown one.
    PlotEventBase::Pointer GetPlotEventByID(int32_t id) const;
    void AddToPlotEventDic(int32_t id, const PlotEventBase::Pointer& event) { dicPlotEvents[id] = event; }
    /// For the next event.
    int32_t GetMaxEventID() const;

    // What the events have made.
    void AddCreatObject(engine::SceneObject& object) { listAddObjects.emplace_back(&object); }
    void HideAllCreateObject() const;
    void ClearAllCreateObject() { listAddObjects.clear(); }

    void ShowSliderTest(bool isShown) const { uiSliderForTest.show(isShown); }
    void RegisterListenerUISliderForTest(std::function<void(float)> listener, float totalTime) const
    {
        uiSliderForTest.listen(std::move(listener), totalTime);
    }
    void RemoveListenerUISliderForTest() const { uiSliderForTest.listen({}, timeLine.totalTime); }

private:
    std::map<int32_t, PlotEventBase::Pointer> dicPlotEvents;
    std::vector<engine::Ref<engine::SceneObject>> listAddObjects;
};

/// Which camera shows the timeline.
class PlotAnimationCameraManager : public Singleton<PlotAnimationCameraManager>
{
public:
    engine::Ref<engine::Camera> uiCamera;            // that shows the editor's windows
    engine::Ref<engine::SceneObject> orginCamera;    // the scene's own
    engine::Ref<engine::SceneObject> currentCammera; // of the timeline
    engine::Ref<engine::SceneObject> lastCammera;    // the one before

    void Init();
};
