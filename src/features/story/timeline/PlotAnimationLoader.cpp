/*
 * Plays a timeline described by JSON text. Load sets it up, OnFrame moves it on by the clock, and
 * it ends through the PlotAnimationEnd event, a skipped plot, a failed load or the next Load. The
 * timeline and the objects it creates belong to shared managers, so only one can run at a time.
 * The flag m_isPlaying makes sure that the clearing up is done once for each run.
 */
#include "story/timeline/PlotAnimationLoader.h"

#include "battle/BattleEvents.h"
#include "core/AssetManager.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Assets.h"
#include "engine/time/Clock.h"
#include "story/timeline/PlotAnimationManager.h"

#include <algorithm>
#include <utility>

COMPONENT_TYPE(PlotAnimationLoader)
{
    type.Field("txt", &PlotAnimationLoader::txt);
}

void PlotAnimationLoader::OnWake()
{
    m_listeners += UIEventMgr::Register(PlotAnimationEnum::PlotAnimationEnd, [this] { OnGetPlotAnimationEnd(); });
    m_listeners += UIEventMgr::Register(PlotPlayMgrEnum::SkipPlot,
                                        [this]
                                        {
                                            // Dropped before the end, so that an end event that
                                            // comes later can't move on a plot that was skipped.
                                            actionAnimationEnd = nullptr;
                                            EndPlotAnimation();
                                        });
    // A loader with a config of its own starts by itself, and nobody is told of its end.
    if (const auto text = txt.empty() ? nullptr : AssetManager::LoadConfig(txt))
    {
        Load(text->Text(), {});
    }
}

void PlotAnimationLoader::Load(std::string_view json, std::function<void()> actionEnd)
{
    // Clears away the earlier timeline while the managers still hold its objects and camera. Its
    // callback isn't called, but replaced below.
    EndPlotAnimation();
    // Set before the timeline is loaded, so that any AnimationControl that wakes meanwhile leaves
    // its animator running.
    PlotAnimationManager::Instance().isPlayMode = true;
    PlotAnimationCameraManager::Instance().Init();
    timeCal = 0;
    actionAnimationEnd = std::move(actionEnd);
    m_isPlaying = true;
    isPause = false;
    // Comes last, because a failure ends the run at once, and that needs both the playing flag and
    // the new callback.
    if (!PlotAnimationManager::Instance().LoadTimeLine(json))
    {
        OnGetPlotAnimationEnd();
    }
}

void PlotAnimationLoader::OnFrame()
{
    const PlotAnimationTimeLine& timeLine = PlotAnimationManager::Instance().timeLine;
    if (isPause || !m_isPlaying || timeCal > timeLine.totalTime)
    {
        return;
    }
    timeCal += engine::Clock::FrameTime();
    // The share is held at 1. With a total of 2 seconds, a step from 1.99 to 2.02 still gives one
    // last tick at 1, and the next frame stops above. A timeline without length goes straight to
    // 1.
    timeLine.Tick(timeLine.totalTime > 0 ? std::min(timeCal / timeLine.totalTime, 1.0f) : 1, true);
}

void PlotAnimationLoader::OnGetPlotAnimationEnd()
{
    EndPlotAnimation();
    // The callback runs after the clearing up and is taken out of the member first. It can
    // therefore start a new timeline without being called twice or wiping out the new callback.
    if (const auto action = std::exchange(actionAnimationEnd, nullptr))
    {
        action();
    }
}

void PlotAnimationLoader::EndPlotAnimation()
{
    // Several paths lead here, and some come when nothing is playing. Those must not switch the
    // camera or touch the shared objects.
    if (!std::exchange(m_isPlaying, false))
    {
        return;
    }
    PlotAnimationManager& timelines = PlotAnimationManager::Instance();
    timelines.HideAllCreateObject();
    timelines.ClearAllCreateObject();
    if (const auto& camera = PlotAnimationCameraManager::Instance().orginCamera)
    {
        camera->SetActive(true);
    }
}
