/*
 * Plays the steps of a plot one after another, over the battle. Play queues the steps, and
 * ExecutePlot runs them until one has to wait; the end of its delay or a Continuation then takes
 * up the queue again. m_run stands for the plot that is playing, so that late calls from an ended
 * one can be told apart. Skipping, logging out, leaving the battle and starting another plot all
 * come to End, which saves the plot and clears up after it.
 */
#include "story/PlotPlayMgr.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/PlotStatusMgr.h"
#include "battle/hud/CameraMgr.h"
#include "core/GameDebug.h"
#include "core/GameMainEvent.h"
#include "core/Pools.h"
#include "core/UIEventMgr.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "guide/GuidanceView.h"
#include "protocol/request/request.pb.h"
#include "story/PlotEventContainer.h"
#include "story/RoleActionCheck.h"
#include "story/assist/PlotSupport.h"
#include "story/views/DynamicTextLogic.h"
#include "story/views/UIPlotPopupSayLogic.h"
#include "story/views/UIPlotSkipLogic.h"
#include "util/UtilHooks.h"

#include <algorithm>
#include <utility>

using engine::SceneObject;

namespace
{

constexpr int32_t FinishedTag = -1; // the progress of a finished plot
constexpr float TurningTime = 0.2f;

/// The game counts on these, so they also run when the plot is skipped.
bool MustNotBeLost(const PlotCfg& step)
{
    switch (step.actionType)
    {
    case eActionType::TriggleGuide:
    case eActionType::BattleOrder:
    case eActionType::ShowBattle:
    case eActionType::ShowBattleUI:
        return true;
    // A unit of the battle is still needed after a skip; an actor of the plot is not.
    case eActionType::CreateRole:
        return step.roleModelIsInBattle;
    default:
        return false;
    }
}

/// The next user of the object must not inherit where the plot sent it.
void ReturnToPool(const PlotModelInfo& actor)
{
    SceneObject* const object = actor.modelObject.Get();
    if (!object)
    {
        return;
    }
    const auto remove = [](engine::Component* component)
    {
        if (component)
        {
            component->RemoveAtOnce();
        }
    };
    remove(object->Get<RoleActionCheck>());
    remove(object->Get<engine::TweenPosition>());
    remove(object->Get<engine::TweenRotation>());
    Pools::DeleteFromModelPool(object);
}

} // namespace

// --- beginning

bool PlotPlayMgr::StartPlay(const std::string& plotId)
{
    if (plotId.empty() || !PlotCfgHelper::Instance().LoadPlotConfig(plotId))
    {
        return false;
    }
    // A copy, because ending the old plot can run handlers, and loading a plot there would replace
    // the helper's list.
    const PlotCfgHelper::Steps steps = PlotCfgHelper::Instance().GetPlotList();
    if (steps.empty())
    {
        return false;
    }
    // Comes after the checks, so a missing or empty file leaves the running plot alone. It must
    // come before m_currentPlot is set, or End would save the new plot as finished.
    EndForAnother();
    m_currentPlot = plotId;
    Play(steps);
    return true;
}

void PlotPlayMgr::Play(const PlotCfgHelper::Steps& steps)
{
    EndForAnother();
    // The pointer itself is what counts, not the bool: RunStep and Continuation tell one run from
    // another by it.
    m_run = std::make_shared<bool>();
    m_mayOfferSkip = true;
    m_isSkipOffered = false;
    m_restoresCamera = true;
    for (const auto& [id, step] : steps)
    {
        // The map is sorted, so steps written as 5, 1, 3 are queued as 1, 3, 5.
        m_steps.push_back(step);
    }
    Listen();
    ExecutePlot();
}

void PlotPlayMgr::Listen()
{
    m_listeners += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { WhenLoggedOut(); });
    m_listeners += UIEventMgr::Register(PlotSignal::None_Skip, [this] { m_mayOfferSkip = false; });
    m_listeners += UIEventMgr::Register(PlotSignal::None_Recovery_Battle_Camera, [this] { m_restoresCamera = false; });
    // Nobody wants to hear in the city how the fight goes on.
    for (const BattleEvent end : {BattleEvent::INTERRUPT_BATTLE, BattleEvent::EXIT_BATTLE})
    {
        m_listeners += UIEventMgr::Register(end, [this] { EndPlot(); });
    }
}

// --- the steps

void PlotPlayMgr::ExecutePlot()
{
    // Steps that are done at once follow each other within this call. It stops when the queue is
    // empty, a step is delayed or waits, or the plot has ended.
    while (StartNextStep())
    {
    }
}

bool PlotPlayMgr::StartNextStep()
{
    // Running out of steps doesn't end the plot; that takes a call such as EndPlot.
    if (m_steps.empty())
    {
        return false;
    }
    // Holds the step itself, since RunStep takes it off the queue and goes on using it.
    const Step step = m_steps.front();
    if (step->actionType != eActionType::PopupSay)
    {
        UIPlotPopupSayLogic::Hide(); // lines that follow each other share one
    }
    constexpr float MillisecondsPerSecond = 1000;
    const float delay = static_cast<float>(step->delayTime) / MillisecondsPerSecond;
    if (step->actionType == eActionType::TriggleGuide)
    {
        constexpr float UntilTheGuideIsUp = 0.1f;
        // The mask outlasts the delay a little: a delayTime of 500 gives 0.5 + 0.1 = 0.6 seconds.
        // A negative delay counts as 0.
        GuidanceView::ShowMask(std::max(delay, 0.0f) + UntilTheGuideIsUp);
    }
    if (delay <= 0)
    {
        return RunStep(*step);
    }
    // The step stays in the queue while it waits, so RunWhatMustNotBeLost still finds it if the
    // plot is skipped meanwhile.
    m_delay.Run();
    m_delay += MultiTasks::AsynUITask::Run(delay,
                                           [this, step]
                                           {
                                               if (RunStep(*step))
                                               {
                                                   ExecutePlot();
                                               }
                                           });
    return false;
}

bool PlotPlayMgr::RunStep(const PlotCfg& step)
{
    // It may end this plot and begin another one.
    const std::shared_ptr<const bool> run = m_run;
    // Taken off before it runs: a handler that ends the plot would otherwise have its own step run
    // again, and removing it afterwards could hit the queue of another plot.
    m_steps.pop_front();
    const bool isDone = PlotEventContainer::Instance().ExecuteCommond(&step);
    UIPlotSkipLogic::Instance().CheckCameraLayerLater();
    // The queue is no longer this run's, and false keeps the loop in ExecutePlot from going on
    // with it.
    if (run != m_run)
    {
        return false;
    }
    // Asked after the step, so a None_Skip raised while the first step runs still keeps the skip
    // button away.
    CheckShowSkip();
    return isDone;
}

void PlotPlayMgr::CheckShowSkip()
{
    // The exchange gives false just once in a plot, so the button is shown at most once.
    if (m_mayOfferSkip && !std::exchange(m_isSkipOffered, true))
    {
        UIPlotSkipLogic::Instance().Show();
    }
}

std::function<void()> PlotPlayMgr::Continuation()
{
    // Held weakly, so that a callback kept by a handler doesn't keep the run alive; once the run
    // is gone, a late call does nothing.
    return [this, run = std::weak_ptr(m_run)]
    {
        if (run.lock())
        {
            ExecutePlot();
        }
    };
}

std::function<void()> PlotPlayMgr::EndOfStep(const PlotCfg& step, std::function<void()> finish)
{
    // For an instant step the plot has already moved on, and a continuation would start another
    // step too early. For the others finish runs first, then the next step.
    const RemovalAction end(
        [finish = std::move(finish), goOn = step.isInstant ? std::function<void()>() : Continuation()]
        {
            if (finish)
            {
                finish();
            }
            if (goOn)
            {
                goOn();
            }
        });
    AddAction(end);
    return end;
}

// --- the end

void PlotPlayMgr::ForceEndPlot()
{
    // Must come first, since End clears the queue that these steps are taken from.
    RunWhatMustNotBeLost();
    EndPlot();
}

void PlotPlayMgr::EndPlot()
{
    Battle::Current().plots.TurnBattle();
    End();
}

/// The battle knows of the new one already and must not forget it.
void PlotPlayMgr::EndForAnother()
{
    if (IsPlaying())
    {
        RunWhatMustNotBeLost();
        End();
    }
}

void PlotPlayMgr::RunWhatMustNotBeLost()
{
    // The queue is emptied before the first handler runs, so one that ends the plot finds nothing
    // left to run twice.
    for (const Step& step : std::exchange(m_steps, {}))
    {
        if (MustNotBeLost(*step))
        {
            // Nothing waits here, so the result is ignored. Of PlaySound, BattleOrder and Speak
            // only BattleOrder would run.
            PlotEventContainer::Instance().ExecuteCommond(step.get());
        }
    }
}

void PlotPlayMgr::End()
{
    SavePlot();
    // The run and the queue go before m_runningSteps runs: the end of a waiting step calls its
    // continuation, which must find no step left to start.
    m_run = nullptr;
    m_steps.clear();
    ClearPlot();
    ResetBattleCamera();
    UIPlotPopupSayLogic::Hide();
    UIPlotSkipLogic::Instance().Hide();
    DynamicTextLogic::HideView();
    PlotSupport::HideHero();
    m_listeners.Run();
    m_runningSteps.Run();
    m_delay.Run();
    // Raised last, so a listener that starts another plot finds this one cleared away.
    UIEventMgr::Raise(PlotPlayMgrEnum::EndPlot);
}

void PlotPlayMgr::WhenLoggedOut()
{
    m_currentPlot.clear(); // nobody has seen it to its end
    Battle::Current().plots.ClearAllTrigger();
    EndPlot();
}

void PlotPlayMgr::ClearPlot()
{
    for (const auto& [key, actor] : std::exchange(m_actors, {}))
    {
        ReturnToPool(actor);
    }
}

// --- the camera

engine::Camera* PlotPlayMgr::InitSetCamera()
{
    const CameraMgr* const rig = CameraMgr::Instance();
    m_battleCamera = rig ? rig->GetMainCamera() : nullptr;
    // Without a camera the whole plot ends here, so a caller that gets null must not go on with
    // its step.
    if (!m_battleCamera)
    {
        GameDebug::Log("未找到摄相机，直接结束剧情");
        ForceEndPlot();
        return nullptr;
    }
    // Noted once in a plot; a later camera step would otherwise note a place that the plot itself
    // has set.
    if (!m_cameraPlace)
    {
        const SceneObject& object = *m_battleCamera->Owner();
        m_cameraPlace =
            std::make_unique<Place>(Place{object.LocalPosition(), object.LocalAngles(), object.LocalScale()});
    }
    return m_battleCamera.Get();
}

engine::Camera* PlotPlayMgr::BattleCamera() const
{
    return m_battleCamera.Get();
}

void PlotPlayMgr::ResetBattleCamera()
{
    // Taken out even if nothing is restored, so that the next plot notes its own starting place.
    const std::unique_ptr<const Place> place = std::move(m_cameraPlace);
    if (m_restoresCamera && place && m_battleCamera)
    {
        SceneObject& object = *m_battleCamera->Owner();
        object.SetLocalPosition(place->position);
        object.SetLocalAngles(place->angles);
        object.SetLocalScale(place->scale);
    }
}

// --- actors

void PlotPlayMgr::AddCreateRole2Scene(const std::string& key, PlotModelInfo actor)
{
    m_actors[key] = std::move(actor);
}

void PlotPlayMgr::RemoveRoleInScene(const std::string& key)
{
    if (const auto actor = m_actors.extract(key))
    {
        ReturnToPool(actor.mapped());
    }
}

const PlotModelInfo* PlotPlayMgr::GetPlotModelInfo(const std::string& key) const
{
    const auto found = m_actors.find(key);
    // Points into m_actors: it holds until this actor is removed or the plot ends, while adding
    // other actors does it no harm.
    return found == m_actors.end() ? nullptr : &found->second;
}

void PlotPlayMgr::RotateRoleFace(SceneObject& actor, float angle)
{
    const engine::Vec3 angles = actor.LocalAngles();
    // Only the y angle turns: from (10, 30, 0), an angle of 90 leads to (10, 90, 0) in 0.2
    // seconds.
    engine::TweenRotation::Begin(actor, TurningTime, {angles.x, angle, angles.z});
}

void PlotPlayMgr::PlayAnimation(const PlotModelInfo& actor, const std::string& actionName)
{
    auto* const animator = actor.modelObject ? actor.modelObject->GetInSubtree<engine::Animator>() : nullptr;
    if (!animator)
    {
        engine::Log::Error("Animator is null");
        return;
    }
    constexpr float ShareOfState = 0.2f;
    animator->CrossFadeByShare(actionName, ShareOfState);
}

// --- what has been played

bool PlotPlayMgr::IsPlotTriggers(const std::string& plotId, int32_t step) const
{
    const auto found = m_triggers.find(plotId);
    // A plot without an entry matches no step, not even 0.
    return found != m_triggers.end() && found->second == step;
}

void PlotPlayMgr::UpdateGuideTrigger(int32_t step)
{
    if (!m_currentPlot.empty())
    {
        // Just the latest step is kept: after 3 and then 5, IsPlotTriggers is true for 5 alone.
        m_triggers[m_currentPlot] = step;
    }
}

void PlotPlayMgr::SavePlot()
{
    // The name is empty after a logout, and then nothing is recorded.
    if (!m_currentPlot.empty())
    {
        m_finished.insert(m_currentPlot);
        // The exchange clears the name, so ending again can't report the same plot twice.
        m_report.Add(std::exchange(m_currentPlot, {}));
        UtilHooks::Instance().guideUpdate();
    }
}

void PlotPlayMgr::LoadPlotFromServer(const PlotView::PlotResponse& saved)
{
    for (const PlotView::PlotProgress& plot : saved.savedprogress())
    {
        // Plots with another progress are passed over, and what m_finished already holds stays.
        if (plot.progress() == FinishedTag)
        {
            m_finished.insert(plot.plotid());
        }
    }
}

void PlotPlayMgr::SetPlotRecord(request::RequestHeader& header)
{
    // Finished plots have no message of their own: they travel in the header of a request, taken
    // from the report under its seqid.
    for (const std::string& plotId : m_report.TakeFor(header.seqid()))
    {
        PlotView::PlotProgress& plot = *header.mutable_clientgenerated()->add_plotprog();
        plot.set_plotid(plotId);
        plot.set_progress(FinishedTag);
    }
}
