#pragma once

class PlotEventContainer;

/// The kinds of steps.
namespace PlotSteps
{
void AddActorSteps(PlotEventContainer& steps);
void AddCameraSteps(PlotEventContainer& steps);
void AddScreenSteps(PlotEventContainer& steps);
void AddBattleSteps(PlotEventContainer& steps);
} // namespace PlotSteps
