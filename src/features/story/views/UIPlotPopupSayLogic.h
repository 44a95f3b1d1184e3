#pragma once

#include "story/PlotCfg.h"

#include <functional>
#include <memory>

/// The window in which people of a plot speak to each other.
class UIPlotPopupSayLogic
{
public:
    /// The call comes once the player has read the line.
    static void Show(const std::shared_ptr<const PlotCfg>& cfg, const std::function<void()>& clickAction);
    static void Hide();
};
