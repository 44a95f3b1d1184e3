/*
 * Decides which plot a battle owes at a given moment and starts it through the startPlot hook.
 * Init fills the trigger lists from the level's tables; the battle then asks at its points, as its
 * clock runs, when skills begin or end and when help arrives. Each way leads to TurnPlot, which
 * sets m_process, and a strong plot there holds back the others until TurnBattle. Plots of skills
 * first wait in m_delays, which OnUpdate moves on only while m_startCount is set.
 */
#include "battle/flow/PlotStatusMgr.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/flow/FrameTimers.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/units/Character.h"
#include "campaign/CopyDataMgr.h"
#include "core/GameDebug.h"
#include "core/PathUtil.h"
#include "core/UIEventMgr.h"
#include "engine/time/Clock.h"
#include "story/PlotCfg.h"
#include "story/steps/PlotUtils.h"
#include "tables/plot/PlotTables.h"
#include "ui/TemplateMap.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <fmt/format.h>

namespace
{

/// A cell with one entry for each plot.
class PlotColumn
{
public:
    // Not explicit, so that a table's cell can be assigned to a column directly.
    PlotColumn(const std::string& cell) : m_entries(StringUtils::Split(cell, ',')) {}

    size_t size() const { return m_entries.size(); }
    const std::string& operator[](size_t i) const { return m_entries[i]; }
    int32_t Number(size_t i) const { return ParseInt(m_entries[i]); }

private:
    std::vector<std::string> m_entries;
};

/// "1001_2" is the second level of skill 1001.
std::string KeyOf(const SkillCfgWraper& skill)
{
    if (!skill.SkillId.empty())
    {
        // An id without an underscore is kept whole, since find then gives npos and substr takes
        // everything.
        return skill.SkillId.substr(0, skill.SkillId.find('_'));
    }
    // With neither an id nor an effect the key is empty, which Matches accepts for no trigger.
    return skill.GetEffectCfg() ? std::to_string(skill.GetEffectCfg()->Id) : std::string();
}

// Point 0 of level 1001 has the plot "1001_0". The number is also the index into m_plotTrigger.
std::string PlotAt(const Battle& battle, int32_t point)
{
    return fmt::format("{}_{}", battle.info.CopyID, point);
}

// --- what plots show

std::string TemplateOf(ViewID view)
{
    return TemplateMapHelper::Instance().GetPathByViewID(view).templatePath;
}

std::string RoleModel(const PlotCfg& step)
{
    return std::string(PathUtil::ROLE_MODEL_PATH) + PlotUtils::ModelOf(step) + ".prefab";
}

// What one step of a plot needs loaded. Steps that need nothing give an empty list.
std::vector<std::string> TemplatesOf(const PlotCfg& step)
{
    switch (step.actionType)
    {
    case eActionType::BlackScreen:
        return {"Assets/Prefab/UI/MainCity/Basis/UI_Background.prefab"};
    case eActionType::IsShowSkip:
        return {TemplateOf(ViewID::UIPlotSkip)};
    case eActionType::Explain:
        return {"Assets/Prefab/UI/MainCity/Plot/UI_BlackSay.prefab"};
    case eActionType::CameraAnimation:
        return {"Assets/Prefab/Model/Scenes/" + step.cameraAnimationName + ".prefab"};
    case eActionType::DynamicText:
        return {TemplateOf(ViewID::UIDynamicText)};
    case eActionType::CreateRole:
        return {RoleModel(step)};
    case eActionType::Speak:
        return {"Assets/Prefab/UI/MainCity/Plot/UI_Bubble_Right.prefab",
                "Assets/Prefab/UI/MainCity/Plot/UI_Bubble_Left.prefab"};
    case eActionType::PopupSay:
    {
        if (step.use3DMode)
        {
            return {TemplateOf(ViewID::UIPlotPopupSay), "Assets/Prefab/UI/MainCity/Plot/3D_POPUP_MODEL.prefab",
                    RoleModel(step)};
        }
        const auto bust = CONFIG_plot::PlotBust::GetByKey(PlotUtils::ModelOf(step));
        // A model without a bust gives an empty path, which getPlotUseTemplatePath leaves out.
        return {TemplateOf(ViewID::UIPlotPopupSay), bust ? "Assets/Textures/" + bust->imageId + ".png" : ""};
    }
    case eActionType::PlaySound:
        return {"Assets/Audio/Role/" + step.soundName + ".mp3"};
    case eActionType::PlayEffect:
        return {"Assets/" + step.effectName + ".prefab"};
    default:
        return {};
    }
}

} // namespace

PlotStatusMgr::PlotStatusMgr(Battle& battle) : m_battle(battle) {}

PlotStatusMgr::~PlotStatusMgr() = default;

// --- the plots of a level

void PlotStatusMgr::Init()
{
    // Everything is emptied before the level's record is read, so that a level already won returns
    // with no trigger left over from the battle before.
    m_startCount = false;
    m_delays.clear();
    m_releaseSkillTimes.clear();
    m_timeTrigger.clear();
    m_roleTrigger.clear();
    m_plotTrigger.clear();
    m_assistInFightingTrigger.clear();

    const int32_t level = m_battle.info.CopyID;
    if (CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level)->passStar >= 1)
    {
        return;
    }
    AddTimeTriggers();
    AddRoleTriggers();
    if (!m_battle.info.PlotDesc.empty())
    {
        // The cell holds types, one for each point, and not ids: "0,2" means no plot at point 0
        // and one of type 2 at point 1. PlotAt makes the id, so CopyID and PlotDesc have to be set
        // before Init.
        const PlotColumn types = m_battle.info.PlotDesc;
        for (size_t i = 0; i < types.size(); ++i)
        {
            m_plotTrigger.push_back(types.Number(i));
        }
    }
    m_assistInFightingTrigger = CONFIG_plot::AssistInFightingPlot::GetAssistInFightingPlotList(level);
}

void PlotStatusMgr::AddTimeTriggers()
{
    const auto row = CONFIG_plot::TimeTriggerPlot::GetByKey(std::to_string(m_battle.info.CopyID));
    if (!row)
    {
        return;
    }
    if (row->TimePoints.empty() || row->PlotPoints.empty())
    {
        GameDebug::Log("[PlotStatusMgr] == Method: addTimeTrigger === The Trigger TimePoints is Null!!! ");
        return;
    }
    const PlotColumn times = row->TimePoints;
    const PlotColumn plots = row->PlotPoints;
    const PlotColumn types = row->PlotTypes;
    const PlotColumn rounds = row->RoundCount;
    const size_t count = times.size();
    // Plots and rounds must match the times exactly, while types may have up to three entries
    // more, which are not read. Two times go with two to five types.
    if (plots.size() != count || rounds.size() != count || types.size() < count || types.size() > count + 3)
    {
        GameDebug::Log(fmt::format("[PlotStatusMgr] == Method: addTimeTrigger === The Trigger TimePoints length is not "
                                   "equals with the Plot Length!!!The TimePoints is {} , The PlotPoints is {}, "
                                   "roundLen is {}, typeLen is {}",
                                   count, plots.size(), rounds.size(), types.size()));
        return;
    }
    for (size_t i = 0; i < count; ++i)
    {
        // One negative time drops the whole list, even what was added before it: "10,-1,30" leaves
        // nothing.
        if (times.Number(i) < 0)
        {
            m_timeTrigger.clear();
            GameDebug::Log("[PlotStatusMgr] == Method: addTimeTrigger === The Count is Not Right ,Please Check the "
                           "Config!!!");
            return;
        }
        // The order of the table is kept, and CheckTimeTriggerPlot looks only at the front, so the
        // entries have to stand in the order in which they fall due.
        m_timeTrigger.push_back({.TriggerTime = times.Number(i),
                                 .Round = rounds.Number(i),
                                 .PlotId = plots[i],
                                 .PlotType = types.Number(i)});
    }
}

void PlotStatusMgr::AddRoleTriggers()
{
    const auto row = CONFIG_plot::RoleTriggerPlot::GetByKey(std::to_string(m_battle.info.CopyID));
    if (!row)
    {
        return;
    }
    if (row->RoleModelId.empty() || row->SkillId.empty() || row->PlotPoints.empty() || row->PlayerCamp.empty())
    {
        GameDebug::Log("[PlotStatusMgr] == Method: addRoleTrigger === The Trigger Parameters is Null!!! ");
        return;
    }
    const PlotColumn models = row->RoleModelId;
    const PlotColumn skills = row->SkillId;
    const PlotColumn plots = row->PlotPoints;
    const PlotColumn camps = row->PlayerCamp;
    const PlotColumn delays = row->DelayTime;
    const PlotColumn checks = row->CheckType;
    const PlotColumn uses = row->ReleaseTimesStart;
    const PlotColumn types = row->PlotTypes;
    const PlotColumn rounds = row->RoundCount;
    const size_t count = models.size();
    // Every column is read at each index below count, so none may be shorter than the models.
    const bool isComplete =
        std::ranges::all_of(std::array{&skills, &plots, &camps, &delays, &checks, &uses, &types, &rounds},
                            [count](const PlotColumn* column) { return column->size() >= count; });
    // The division drops the remainder, so plots, skills and camps may together have up to three
    // entries too many. With two models, three entries in each of them give 11 / 4 = 2, which
    // passes; one more gives 12 / 4 = 3, which does not.
    if (!isComplete || (count + plots.size() + skills.size() + camps.size()) / 4 != count)
    {
        GameDebug::Log("[PlotStatusMgr] == Method: addRoleTrigger === The Trigger TimePoints length is not equals with "
                       "the Plot Length!!!");
        return;
    }
    for (size_t i = 0; i < count; ++i)
    {
        // A model of 0 drops the whole list, as a negative time does for the time triggers.
        if (models.Number(i) == 0)
        {
            m_roleTrigger.clear();
            GameDebug::Log("[PlotStatusMgr] == Method: addRoleTrigger === The Count is Not Right ,Please Check the "
                           "Config!!!");
            return;
        }
        m_roleTrigger.push_back({.RoleModelId = models.Number(i),
                                 .SkillId = skills[i],
                                 .PlayerCamp = camps.Number(i),
                                 .DelayTime = ParseFloat(delays[i]),
                                 .Round = rounds.Number(i),
                                 .PlotId = plots[i],
                                 .PlotType = types.Number(i),
                                 .CheckType = checks.Number(i),
                                 .ReleaseTimesStartCheck = uses.Number(i)});
    }
}

void PlotStatusMgr::ClearAllTrigger()
{
    m_delays.clear();
    m_roleTrigger.clear();
    m_timeTrigger.clear();
    m_releaseSkillTimes.clear();
    BattleHooks::Instance().exitGame();
}

// --- their moments

void PlotStatusMgr::OnUpdate()
{
    if (!m_startCount)
    {
        return;
    }
    // The copy shares ownership, so a delay whose callback empties m_delays is not destroyed while
    // it runs, and the loop keeps its place. Delays that have fired stay in the list and do
    // nothing.
    const auto delays = m_delays; // a plot that starts may end them all
    for (const std::shared_ptr<DelayExecuter>& delay : delays)
    {
        delay->OnUpdate(engine::Clock::FrameTime());
    }
}

eBattleProcessing PlotStatusMgr::CheckPlotInBattlePoint(int32_t point, bool shouldTurn)
{
    const bool isThere = point >= 0 && point < static_cast<int32_t>(m_plotTrigger.size()) && m_plotTrigger[point] > 0;
    // Returning here leaves the entry as it is, so the same point can be asked again once the plot
    // should play.
    if (!isThere || !shouldTurn || m_battle.info.ForceAutoFight)
    {
        return eBattleProcessing::None_Plot;
    }
    // Set to 0 before the start, so the point is used up even if TurnPlot refuses.
    const auto type = static_cast<eBattleProcessing>(std::exchange(m_plotTrigger[point], 0));
    return TurnPlot(PlotAt(m_battle, point), type) ? m_process : eBattleProcessing::None_Plot;
}

eBattleProcessing PlotStatusMgr::CheckTimeTriggerPlot()
{
    if (m_battle.info.ForceAutoFight || IsInPlot() || m_timeTrigger.empty())
    {
        return eBattleProcessing::None_Plot;
    }
    // A copy, because the entry is erased before its plot starts.
    const PlotTimeTrigger trigger = m_timeTrigger.front();
    // Time gone by since the start: of 90 seconds with 75 left, 15. It has to equal the trigger's
    // time, so this must be called at least once in each second.
    const int32_t time = m_battle.info.BattleTime - BattleHooks::Instance().restTime();
    if (trigger.Round != m_battle.info.RoundIndex() || (trigger.TriggerTime != 0 && trigger.TriggerTime != time))
    {
        return eBattleProcessing::None_Plot;
    }
    m_timeTrigger.erase(m_timeTrigger.begin());
    if (!TurnPlot(trigger.PlotId, static_cast<eBattleProcessing>(trigger.PlotType)))
    {
        return eBattleProcessing::None_Plot;
    }
    m_startCount = true;
    return m_process;
}

// The skill's level does not count: a trigger for "1001" matches "1001_2", while one that has an
// underscore itself matches nothing. For CheckType 1 and a skill that ends, both sides of the
// comparison are false, which is a match.
bool PlotStatusMgr::Matches(const PlotRoleTrigger& trigger, const Character& unit, const SkillCfgWraper& skill,
                            bool isSkillStart) const
{
    return trigger.Round == m_battle.info.RoundIndex() && trigger.RoleModelId == unit.ModelId &&
           trigger.PlayerCamp == static_cast<int32_t>(unit.m_playerCamp) && (trigger.CheckType == 0) == isSkillStart &&
           !trigger.SkillId.empty() && trigger.SkillId == KeyOf(skill);
}

bool PlotStatusMgr::CheckRoleTriggerPlot(const Character* unit, const SkillCfgWraper& skill, bool isSkillStart)
{
    if (m_battle.info.ForceAutoFight || IsInPlot() || m_roleTrigger.empty() || !unit)
    {
        return false;
    }
    const PlotRoleTrigger trigger = m_roleTrigger.front();
    // The count goes up only when everything else matches, thanks to the order of the two tests.
    // With 3 in the table, the first two uses return false and the third goes on. Counts belong to
    // the skill and outlive the trigger: after one that came at 2, another for the same skill with
    // 3 comes at the next matching use.
    if (!Matches(trigger, *unit, skill, isSkillStart) ||
        ++m_releaseSkillTimes[trigger.SkillId] != trigger.ReleaseTimesStartCheck)
    {
        return false;
    }
    m_roleTrigger.erase(m_roleTrigger.begin());
    // Takes its own copies of the id and type, since the local trigger is gone when the delay
    // fires. The event is raised only if the plot really starts.
    const auto start = [this, plot = trigger.PlotId, type = static_cast<eBattleProcessing>(trigger.PlotType)]
    {
        if (TurnPlot(plot, type))
        {
            UIEventMgr::Raise(PlotPlayMgrEnum::RoleTriggerPlot, type);
        }
    };
    // Even a delay of 0 waits for an OnUpdate, so true from here means that the plot is due, not
    // that it runs.
    m_delays.push_back(std::make_shared<DelayExecuter>(start, trigger.DelayTime));
    m_startCount = true;
    return true;
}

void PlotStatusMgr::AssistInFightingPlotStart(const CONFIG_plot::AssistInFightingPlot& row)
{
    // TurnPlot stands last because it acts. If it refuses, the id stays in the list and can be
    // tried again, unlike the other triggers, which are removed first.
    if (IsInPlot() || !CheckAssistInFightingPlotStart(row.triggerPlotId) ||
        !TurnPlot(row.triggerPlotId, static_cast<eBattleProcessing>(row.plotType)))
    {
        return;
    }
    std::erase(m_assistInFightingTrigger, row.triggerPlotId);
    m_startCount = true;
    UIEventMgr::Raise(PlotPlayMgrEnum::AssistInFightingPlotStart, m_process);
}

bool PlotStatusMgr::CheckAssistInFightingPlotStart(const std::string& plotId) const
{
    return std::ranges::count(m_assistInFightingTrigger, plotId) > 0;
}

// Refuses while a strong plot runs or when no hook is set, and then leaves m_process alone. A plot
// of another type does not keep the next from starting.
bool PlotStatusMgr::TurnPlot(const std::string& plotId, eBattleProcessing type)
{
    const auto& startPlot = BattleHooks::Instance().startPlot;
    if (IsInPlot() || !startPlot)
    {
        return false;
    }
    m_process = type; // first, since the plot may ask for it when it starts; it stays when there is no such plot
    return startPlot(plotId);
}

void PlotStatusMgr::TurnBattle()
{
    // Until this is reset after a strong plot, no other can start. The delays stand still as well,
    // until the next trigger sets m_startCount again.
    m_process = eBattleProcessing::None_Plot;
    m_startCount = false;
}

// --- what they will show

std::vector<std::string> PlotStatusMgr::getPlotUseTemplatePath() const
{
    std::vector<std::string> paths;
    for (size_t i = 0; i < m_plotTrigger.size(); ++i)
    {
        // Points that are already used up hold 0 and are passed over, so this belongs after Init
        // and before the battle's first point.
        if (m_plotTrigger[i] == 0 ||
            !PlotCfgHelper::Instance().LoadPlotConfig(PlotAt(m_battle, static_cast<int32_t>(i))))
        {
            continue;
        }
        for (const auto& [id, step] : PlotCfgHelper::Instance().GetPlotList())
        {
            for (const std::string& path : TemplatesOf(*step))
            {
                // Steps often share templates; each path is listed once, where it first came up.
                if (!path.empty() && std::ranges::count(paths, path) == 0)
                {
                    paths.push_back(path);
                }
            }
        }
    }
    return paths;
}
