#pragma once

#include "core/RemovalAction.h"
#include "engine/base/Object.h"
#include "functional/EventStream.h"
#include "util/Values.h"

namespace engine
{
class Label;
class SceneObject;
} // namespace engine

/// Where a result window leads: to the next battle of the series, for which it counts down, or out of it, by its button
/// alone.
class PeakResultNext
{
public:
    ~PeakResultNext() { Stop(); }

    /// The window opens. Below the area lie "ToIndex", the button, and "Next", the countdown, with their labels.
    void Begin(engine::SceneObject& area, int32_t seconds);
    void Update(bool isFinal);
    /// The player doesn't wait.
    void HideResultView();
    void Stop() { cancel(); }

    /// The result is to be hidden: the window closes.
    const FRP::EventStream<FP::Dummy>& CloseWhenHide() const { return closeWhenHide; }

private:
    void ShowTime() const;

    engine::Ref<engine::SceneObject> timeArea;
    engine::Ref<engine::Label> timeLabel;
    engine::Ref<engine::Label> nextBtnLabel;
    int32_t time = 0; // the seconds left
    RemovalAction cancel;
    FRP::EventStream<FP::Dummy> closeWhenHide;
};
