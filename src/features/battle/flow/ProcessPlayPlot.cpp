/*
 * Halts the battle while a strong plot plays. Events are mapped to numbered points, PlayPoint asks
 * the plot manager what is due there, and WaitFor requests this phase for a strong plot. Once
 * ProcessManager has it at the head, Begin or Resume stops the fight, EndPlot marks the phase as
 * ended, and End lets the fight go on.
 */
#include "battle/flow/ProcessPlayPlot.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/ai/UnitAIControl.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/units/PlayerMgr.h"

ProcessPlayPlot::ProcessPlayPlot(Battle& battle) : PorcessBase(ProcessPriority::playPlot), m_battle(battle)
{
    // The handlers that capture info are bound to the battle's own member, not to this local name,
    // so they outlive the constructor and read the round of the moment.
    const BattleInfo& info = battle.info;
    BattleEventRegisterControl& events = battle.events;
    const auto showBattle = [this]
    {
        m_battle.units.ShowAllUnits();
        BattleHooks::Instance().activeBattleView(m_battle.info.ViewType());
    };
    const auto waitForArgument = [this](const ScriptValue& plot) { WaitFor(plot.As<eBattleProcessing>()); };

    events.Register(BattleEvent::READY, [this] { PlayPoint(0); });
    events.Register(BattleEvent::ROUND_BEGIN, [this, &info] { PlayPoint(info.RoundIndex()); });
    events.Register(PlotPlayMgrEnum::EndPlot,
                    [this]
                    {
                        if (GetProcessState() == EnumProcessState::running)
                        {
                            SetProcessState(EnumProcessState::end);
                        }
                    });
    events.Register(PlotPlayMgrEnum::ContinueToBattleForPlot, showBattle);
    // For a RoundIndex of 3, this and FINISH ask for point 6, AllInBattleCheck for 7 and
    // PlayEndingPlot for 8.
    events.Register(PlotPlayMgrEnum::OutBattle, [this, &info] { PlayPoint(2 * info.RoundIndex()); });
    events.Register(BattleEvent::FINISH, [this, &info] { PlayPoint(2 * info.RoundIndex()); });
    events.Register(PlotPlayMgrEnum::PlayEndingPlot,
                    [this, &info]
                    {
                        // The camera answers the same event, and the point is used up by now.
                        if (PlayPoint(2 * info.RoundIndex() + 2))
                        {
                            UIEventMgr::Raise(PlotStatusEnum::PlayEndingPlot);
                        }
                    });
    events.Register(PlotPlayMgrEnum::AllInBattleCheck, [this, &info] { PlayPoint(2 * info.RoundIndex() + 1); });
    events.Register(PlotPlayMgrEnum::AssistInFightingPlotStart, waitForArgument);
    events.Register(PlotPlayMgrEnum::CheckTimeTriggerPlot, [this] { WaitFor(m_battle.plots.CheckTimeTriggerPlot()); });
    events.Register(PlotPlayMgrEnum::RoleTriggerPlot, waitForArgument);
    events.Register(PlotPlayMgrEnum::ShowBattleAndUI, showBattle);
}

bool ProcessPlayPlot::PlayPoint(int32_t point)
{
    return WaitFor(m_battle.plots.CheckPlotInBattlePoint(point, true));
}

bool ProcessPlayPlot::WaitFor(eBattleProcessing plot)
{
    // Other plots play while the fight goes on, so they neither request the phase nor count as
    // waiting.
    const bool isStrong = plot == eBattleProcessing::Strong_Plot;
    if (isStrong)
    {
        Request();
    }
    return isStrong;
}

void ProcessPlayPlot::StopFight()
{
    m_battle.unitAI.PauseAllUnit();
    BattleEventControl::PauseBattle();
}

void ProcessPlayPlot::Begin()
{
    // A player who is quick has skipped it already.
    SetProcessState(m_battle.plots.IsInPlot() ? EnumProcessState::running : EnumProcessState::end);
    // Also called when the plot is already over; the manager's next step on this phase is then
    // End, which lifts the pause.
    StopFight();
}

void ProcessPlayPlot::Resume()
{
    PorcessBase::Resume();
    StopFight();
}

void ProcessPlayPlot::End()
{
    PorcessBase::End();
    // Undoes StopFight in reverse order: the battle first, then the units.
    BattleEventControl::ResumtBattle();
    m_battle.unitAI.ResumeAllUnit();
}
