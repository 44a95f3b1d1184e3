#pragma once

#include <functional>

namespace PlotView
{
class PlotResponse;
}

/// What the server has kept of the plots that the player has seen.
namespace NetMsg_PlotRec
{
void SetProgress(const PlotView::PlotResponse& reply);
/// Asks for it, once for each player; the call comes in any case.
void GetProgress(const std::function<void()>& onFinished);
void GetVerifyProgress(const std::function<void()>& onFinished);
} // namespace NetMsg_PlotRec
