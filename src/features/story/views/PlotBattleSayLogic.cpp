/*
 * Hands a plot step and its callback to the battle's speech view as one piece of data, and calls
 * back at once if no view opens.
 */
#include "story/views/PlotBattleSayLogic.h"

#include "core/ScriptOverride.h"
#include "story/views/UIPlotBattleSayView.h"
#include "ui/UIManager.h"

void PlotBattleSayLogic::ShowView(const std::shared_ptr<const PlotCfg>& cfg, const std::function<void()>& closeAct)
{
    SCRIPT_OVERRIDE("PlotBattleSayLogic", "ShowView", cfg, closeAct);
    if (!UIManager::Instance().ShowView<UIPlotBattleSayView>({.data = {cfg, closeAct}}) && closeAct)
    {
        closeAct(); // or the plot would wait for ever
    }
}
