#pragma once

#include "battle/BattleEnums.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_plot
{
struct AssistInFightingPlot;
}
class Battle;
class Character;
class DelayExecuter;
class SkillCfgWraper;

/// Says when the story interrupts a battle, and starts it. Every plot comes once.
class PlotStatusMgr
{
public:
    explicit PlotStatusMgr(Battle& battle);
    ~PlotStatusMgr();

    /// A level that was won before has no plots.
    void Init();
    void OnUpdate();

    // Each starts the plot that is due; None_Plot when there is none.

    /// A point of the battle; the process of plots knows their numbers. It only plays when it should.
    eBattleProcessing CheckPlotInBattlePoint(int32_t point, bool shouldTurn);
    eBattleProcessing CheckTimeTriggerPlot();
    /// A unit begins a skill, or has done with it. The plot may come later.
    bool CheckRoleTriggerPlot(const Character* unit, const SkillCfgWraper& skill, bool isSkillStart);
    void AssistInFightingPlotStart(const CONFIG_plot::AssistInFightingPlot& row);
    /// Whether it is still to come.
    bool CheckAssistInFightingPlotStart(const std::string& plotId) const;

    bool TurnPlot(const std::string& plotId, eBattleProcessing type);
    /// The plot is over.
    void TurnBattle();
    /// The battle waits for one.
    bool IsInPlot() const { return m_process == eBattleProcessing::Strong_Plot; }
    eBattleProcessing Process() const { return m_process; }
    void ClearAllTrigger();

    /// What the level's plots will show, to be loaded ahead.
    std::vector<std::string> getPlotUseTemplatePath() const;

private:
    struct PlotTimeTrigger
    {
        int32_t TriggerTime = 0; // seconds of the battle's clock; 0 at once
        int32_t Round = 0;
        std::string PlotId;
        int32_t PlotType = 0;
    };
    struct PlotRoleTrigger
    {
        int32_t RoleModelId = 0;
        std::string SkillId;
        int32_t PlayerCamp = 0;
        float DelayTime = 0;
        int32_t Round = 0;
        std::string PlotId;
        int32_t PlotType = 0;
        int32_t CheckType = 0; // 0 when the skill begins, else when it ends
        int32_t ReleaseTimesStartCheck = 0;
    };

    void AddTimeTriggers();
    void AddRoleTriggers();
    bool Matches(const PlotRoleTrigger& trigger, const Character& unit, const SkillCfgWraper& skill,
                 bool isSkillStart) const;

    Battle& m_battle;
    eBattleProcessing m_process = eBattleProcessing::None_Plot;
    bool m_startCount = false; // the delays run
    std::vector<std::shared_ptr<DelayExecuter>> m_delays;
    std::vector<PlotTimeTrigger> m_timeTrigger;
    std::vector<PlotRoleTrigger> m_roleTrigger;
    std::vector<int32_t> m_plotTrigger; // by point; 0 for none
    std::map<std::string, int32_t> m_releaseSkillTimes;
    std::vector<std::string> m_assistInFightingTrigger;
};
