/*
 * Keeps the battle it is made for and starts no plot. Checks that give a bool return false, those
 * that give an eBattleProcessing return its zero value, and the list of template paths is empty.
 * Init, the update and the clearing of triggers change nothing.
 */
#include "battle/flow/PlotStatusMgr.h"

#include "battle/flow/FrameTimers.h"

PlotStatusMgr::PlotStatusMgr(Battle& battle) : m_battle(battle) {}

PlotStatusMgr::~PlotStatusMgr() = default;

void PlotStatusMgr::Init() {}

void PlotStatusMgr::OnUpdate() {}

eBattleProcessing PlotStatusMgr::CheckPlotInBattlePoint(int32_t, bool)
{
    return {};
}

eBattleProcessing PlotStatusMgr::CheckTimeTriggerPlot()
{
    return {};
}

bool PlotStatusMgr::CheckRoleTriggerPlot(const Character*, const SkillCfgWraper&, bool)
{
    return {};
}

void PlotStatusMgr::AssistInFightingPlotStart(const CONFIG_plot::AssistInFightingPlot&) {}

bool PlotStatusMgr::CheckAssistInFightingPlotStart(const std::string&) const
{
    return {};
}

bool PlotStatusMgr::TurnPlot(const std::string&, eBattleProcessing)
{
    return {};
}

void PlotStatusMgr::TurnBattle() {}

void PlotStatusMgr::ClearAllTrigger() {}

std::vector<std::string> PlotStatusMgr::getPlotUseTemplatePath() const
{
    return {};
}
