#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"

#include <functional>
#include <string>
#include <string_view>

/// Plays a timeline in the game. Only its end event ends it, or a player who skips the plot.
class PlotAnimationLoader : public engine::Component
{
    COMPONENT(PlotAnimationLoader, engine::Component)

public:
    /// In place of the one that plays. The action comes at its end, or at once when the text is wrong; never when the
    /// plot is skipped.
    void Load(std::string_view json, std::function<void()> actionEnd);
    void Pause(bool pause) { isPause = pause; }
    /// What it has made is gone, and the scene's camera is back.
    void EndPlotAnimation();

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override { m_listeners.Run(); }

private:
    void OnGetPlotAnimationEnd();

    std::string txt; // of a timeline that begins with the scene
    float timeCal = 0;
    bool isPause = true;
    bool m_isPlaying = false;
    std::function<void()> actionAnimationEnd;
    RemovalActions m_listeners;
};
