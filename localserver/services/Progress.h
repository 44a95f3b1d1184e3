#pragma once

namespace ClientView
{
class ClientViewData;
}
namespace GuidanceService
{
class GuidanceResponse;
}
namespace PlotView
{
class PlotResponse;
}

namespace localserver
{
class Player;

/// He has seen how the story begins.
void FinishPrologue(Player& player);

/// Keeps what a client reports of guide and plot with its requests.
void SaveProgress(Player& player, const ClientView::ClientViewData& progress);

/// Keeps all guides from the player, or gives them back.
void CloseGuides(Player& player, bool areClosed);

void FillGuidance(Player& player, GuidanceService::GuidanceResponse& reply);
void FillPlots(Player& player, PlotView::PlotResponse& reply);
} // namespace localserver
