#pragma once

#include <functional>

namespace PlotView
{
class PlotResponse;
}

/// What the login needs of the features around it. They fill it in at start, in <Folder>Wiring.cpp; what is left out
/// does nothing. Main thread only.
struct LoginHooks
{
    static LoginHooks& Instance()
    {
        static LoginHooks hooks;
        return hooks;
    }

    /// The plots that the player has seen. To come from NetMsg_PlotRec.
    std::function<void(const PlotView::PlotResponse&)> setPlotProgress = [](const PlotView::PlotResponse&) {};
};
