/*
 * Chooses the guide that may act on the views now open and carries out its current step.
 * onActiveView is the way in, and does nothing before init: selectAction goes on with m_lastActive
 * or picks the best guide, and RunCmd then shows the step, pauses or runs commands.
 * m_startTransaction is set while a step is shown or commands run, and keeps selectAction from
 * choosing a second one. Where progress may open the way for another step, a new look is requested
 * through AllPlayData instead of choosing again at once.
 */
#include "guide/GuidanceMgr.h"

#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "guide/AllPlayData.h"
#include "guide/GuidanceNet.h"
#include "guide/GuidanceView.h"
#include "guide/GuideConditions.h"
#include "guide/GuideSupporter.h"
#include "guide/Guides.h"
#include "guide/InterpreterUtil.h"
#include "tables/AppReview/AppReview.h"
#include "ui/View.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <utility>

using CONFIG_AppReview::AppReview;
using CONFIG_Guidance::ActTypeEnum;
using MultiTasks::UnScaleUIThreadTimer;

namespace
{

bool IsIn(const CONFIG_Guidance::Actions& step, const std::vector<ViewID>& views)
{
    // The list of views can itself hold Invaild, as selectAction allows for, so a step with that
    // view must be ruled out or it would match.
    const std::optional<ViewID> view = step.mapViewID();
    return view && *view != ViewID::Invaild && std::ranges::find(views, *view) != views.end();
}

/// Commands alone need none.
bool HasTarget(const CONFIG_Guidance::Actions& step)
{
    // Searches without the cache of AllPlayData, so that testing a step that may not be chosen
    // doesn't replace the cached target.
    return StringUtils::Trim(step.target).empty() || GuideSupporter::Instance().FindTarget(step.target).object;
}

/// How many steps the guide may go on at once, since the player has got ahead of it; 0 for none.
int32_t JumpSteps(const Guidance& guide, const std::vector<ViewID>& clickables)
{
    const std::vector<Guidance::Step> steps = guide.GetJumpPossibles();
    const auto canBeDone = [&](const Guidance::Step& step)
    { return step && IsIn(*step, clickables) && GuideConditions::isOpen(*step) && HasTarget(*step); };
    // Counts up to the first step that can't be done now. If the first two of three can, the
    // result is 2, and the guide will stand on the second of them.
    const auto count = std::ranges::find_if_not(steps, canBeDone) - steps.begin();
    // Asked for only when the guide has begun and no battle runs. The look leads back here and
    // asks again while the guide waits, which guides that haven't begun must not cause.
    if (!steps.empty() && count == 0 && guide.progress() > 0 && !AllPlayData::Instance().isBattling())
    {
        AllPlayData::UpdateNextFrame(); // what it waits for may come without a word
    }
    return static_cast<int32_t>(count);
}

void Jump(Guidance& guide, int32_t steps)
{
    AllPlayData::UpdateNextFrame();
    for (int32_t i = 0; i < steps; ++i)
    {
        // jumpProgress and not updateProgress, which would spend a call on the pause before a step
        // and leave the guide short of the place that was counted.
        guide.jumpProgress();
    }
}

bool IsBreakable(const Guidance& guide)
{
    return !guide.IsStrongGuide() || guide.Cfg().breakable;
}

} // namespace

GuidanceMgr::GuidanceMgr()
    : m_intp(InterpreterUtil::CreateGuideIntp()), m_cmdIntp(InterpreterUtil::CreateGuideCmdIntp())
{
}

// --- beginning and end

void GuidanceMgr::init()
{
    // A second call does nothing until clear has run. While the guide is switched off, m_isStarted
    // stays false, and onActiveView and isActionsReadyToRun give up at once.
    if (m_isStarted || !AppReview::GetOpenStateByType(AppReview::funType::OPEN_GUIDE))
    {
        return;
    }
    m_isStarted = true;
    m_lastActive = nullptr;
    Guides::Instance().StartAll();
    Listen();
}

void GuidanceMgr::Listen()
{
    constexpr float UntilLooked = 0.05f;
    // Drops the earlier subscriptions first, or a second start would handle each event twice.
    m_listeners.Run();
    m_listeners += UIEventMgr::Register(GameMainEvent::OnLogout,
                                        [this]
                                        {
                                            clear();
                                            ShutDown();
                                        });
    m_listeners += UIEventMgr::Register(GameMainEvent::PrologueEnded, [this] { m_lastActive = nullptr; });
    m_listeners += View::OnActiveEventStream.Subscribe(
        [this](ViewID view)
        {
            // Nothing is looked at while it is shut down: its own, longer mask stays.
            if (!m_isForceShutDown && !GuideSupporter::canSkipView(view))
            {
                // The mask goes up before the choice, so that no click gets in between. The true
                // passed on tells onActiveView to take it away again if no guide is chosen.
                GuidanceView::ShowAsMask(UntilLooked);
                onActiveView(view, true);
            }
        });
    const auto whenGone = [](ViewID view)
    {
        // The guide's own view is left out, or each time it closes it would ask for another look.
        if (view != GuidanceView::Id)
        {
            AllPlayData::UpdateNextFrame();
        }
    };
    m_listeners += View::OnDeActiveEventStream.Subscribe(whenGone);
    m_listeners += View::OnHideEventStream.Subscribe(whenGone);
}

void GuidanceMgr::clear()
{
    m_isStarted = false;
    m_startTransaction = false;
    m_lastActive = nullptr;
    m_lastActiveView = ViewID::Invaild;
    m_listeners.Run();
}

// A strong guide stays the active one, so it can't be shaken off in this way.
void GuidanceMgr::clearLastActiveGuide()
{
    if (m_lastActive && !m_lastActive->IsStrongGuide())
    {
        m_lastActive = nullptr;
    }
}

// --- the language

bool GuidanceMgr::addDefinition(const std::string& name, const std::string& code)
{
    // The name is taken from the first call on: a later definition of it is ignored, even with
    // different code.
    if (!m_definitions.insert(name).second) // as after each update of the tables
    {
        return false;
    }
    GuideExp::Interpreter commands = m_cmdIntp;
    GuideExp::Interpreter conditions = m_intp;
    commands.addPredicate(name, code);
    return conditions.addPredicate(name, code);
}

bool GuidanceMgr::RunCommand(const std::vector<std::string>& commands) const
{
    bool isTaken = false;
    for (const std::string& command : commands)
    {
        // The call stands before the "||", so that every command runs; the other way round, those
        // after the first true one would be skipped.
        isTaken = RunCommand(command) || isTaken;
    }
    return isTaken;
}

bool GuidanceMgr::RunCommand(const std::string& command) const
{
    const GuideExp::ValuePtr result = m_cmdIntp.Run(command);
    // The type is compared before getBool is called. No result, or one that isn't a bool, counts
    // as not taken.
    return result && &result->getTypeRep() == GuideExp::PrimitiveTypeRep::boolTypeRep.get() && result->getBool();
}

// --- which guide goes on

void GuidanceMgr::onActiveView(ViewID view, bool isMasked)
{
    // LeaveSkippedStep comes last because it changes progress, and it must not do so while the
    // guide is shut down or closed.
    if (!m_isStarted || m_isForceShutDown || NewGuideClosureHolder::Instance().isClose() || LeaveSkippedStep())
    {
        return;
    }
    if (const Guide guide = selectAction(view))
    {
        GuidanceView::FinishCancelling();
        RunCmd(view, guide);
    }
    else if (isMasked)
    {
        GuidanceView::HideIfMasked();
    }
}

/// The player has done by himself what the step on the screen wants.
bool GuidanceMgr::LeaveSkippedStep()
{
    // m_startTransaction tells that a step is under way. A strong guide is never left by this way.
    const Step step =
        m_startTransaction && m_lastActive && !m_lastActive->IsStrongGuide() ? m_lastActive->getCurrentAct() : nullptr;
    if (!step || !GuideConditions::isSkip(*step))
    {
        return false;
    }
    m_lastActive->updateProgress();
    m_startTransaction = false;
    m_lastActive = nullptr;
    GuidanceView::CloseIfWeak();
    return true;
}

GuidanceMgr::Guide GuidanceMgr::selectAction(ViewID view)
{
    if (m_startTransaction || GuideSupporter::canSkipView(view))
    {
        return nullptr;
    }
    const Clickables clickables = GuideSupporter::Instance().GetClickables();
    // The last clickable view counts as the one in front; the view of the event stands in when
    // that is Invaild. WhenNothingSelected uses it to decide whether a pause has to come again.
    m_lastActiveView = clickables.back() != ViewID::Invaild ? clickables.back() : view;
    // The last guide is finished, or its step is missing from the table. It is dropped here, so
    // ContinueLast can rely on a step, and the next look is open to all guides.
    if (m_lastActive && !m_lastActive->getCurrentAct())
    {
        m_lastActive = nullptr;
        AllPlayData::UpdateNextFrame();
        return nullptr;
    }
    return rectifySelectedAction(view, m_lastActive ? ContinueLast(clickables) : SelectBest(clickables));
}

GuidanceMgr::Guide GuidanceMgr::ContinueLast(const Clickables& clickables) const
{
    const Step step = m_lastActive->getCurrentAct();
    if (IsIn(*step, clickables))
    {
        const bool isFound = AllPlayData::Instance().FindAndCacheTarget(step->target);
        // A found target needs an open step, or one to be skipped, which rectifySelectedAction
        // then passes over. Without a target the guide goes on only if the step can do without it.
        // In all other cases a jump is tried.
        if (isFound ? GuideConditions::isOpen(*step) || GuideConditions::isSkip(*step)
                    : GuideConditions::CanSkipTarget(*step))
        {
            return m_lastActive;
        }
    }
    const int32_t steps = JumpSteps(*m_lastActive, clickables);
    if (steps == 0)
    {
        return nullptr;
    }
    Jump(*m_lastActive, steps);
    return m_lastActive;
}

GuidanceMgr::Guide GuidanceMgr::SelectBest(const Clickables& clickables) const
{
    Guide best;
    int32_t jump = 0;
    for (const Guide& guide : Guides::Instance().All())
    {
        const Step step = guide->getCurrentAct();
        // The comparison is strict, so among equals the first in the list wins: priorities 3, 5, 5
        // give the second guide. Starting from -1 lets a priority of 0 win, but no negative one.
        if (!step || guide->Cfg().priority <= (best ? best->Cfg().priority : -1))
        {
            continue;
        }
        // The search for the target is what takes time.
        const bool isReady = IsIn(*step, clickables) && GuideConditions::isOpen(*step) &&
                             AllPlayData::Instance().FindAndCacheTarget(step->target);
        const int32_t steps = isReady ? 0 : JumpSteps(*guide, clickables);
        if (isReady || steps > 0)
        {
            best = guide;
            jump = steps;
        }
    }
    // The jump waits until the winner is known. Done inside the loop, it would move guides that
    // are then beaten by one with a higher priority, and report their progress.
    if (jump > 0)
    {
        Jump(*best, jump);
    }
    return best;
}

GuidanceMgr::Guide GuidanceMgr::rectifySelectedAction(ViewID view, const Guide& guide)
{
    Guide chosen = guide;
    if (!chosen)
    {
        WhenNothingSelected();
        return nullptr;
    }
    // Reset by each success, so the limit in releaseBreakableForce counts only looks in a row that
    // found nothing.
    m_triggerCounts = 0;
    const Step step = chosen->getCurrentAct();
    // After a jump the cache may still hold the target of an earlier step, so it is brought up to
    // the chosen one.
    AllPlayData::Instance().FindAndCacheTarget(step->target);
    if (GuideConditions::isSkip(*step))
    {
        chosen = PassSkippedStep(view, chosen);
    }
    // SpecialHide holds back weak guides only; a strong one goes ahead regardless.
    return chosen && !chosen->IsStrongGuide() && GuidanceView::SpecialHide() ? nullptr : chosen;
}

// If the next step belongs to the same view, the choice is made again at once, with this guide as
// m_lastActive. That can lead back here, but each round ends a pause or a step, so it stops with
// the guide's steps. Otherwise the guide moves on and, if breakable, makes way.
GuidanceMgr::Guide GuidanceMgr::PassSkippedStep(ViewID view, const Guide& guide)
{
    const Step next = guide->getNextAction();
    if (next && next->isExecInView(view))
    {
        setNextAction(view, guide);
        return selectAction(view);
    }
    guide->updateProgress();
    releaseBreakableForce();
    return nullptr;
}

void GuidanceMgr::WhenNothingSelected()
{
    if (m_lastActive && !m_lastActive->IsStrongGuide())
    {
        m_lastActive->resetCurAct(m_lastActiveView);
    }
    releaseBreakableForce();
    // After the release, only a strong guide that can't be broken is still set. If it waits at its
    // last step and that one may be jumped, it is finished here, or it would keep all others from
    // their turn.
    const Step step = m_lastActive ? m_lastActive->getCurrentAct() : nullptr;
    if (step && m_lastActive->isLastAct() && GuideConditions::CanJumpNext(*step))
    {
        Jump(*m_lastActive, 1);
        m_lastActive = nullptr;
    }
}

/// The others get their turn, a few times at most: each might be in the way of the next.
void GuidanceMgr::releaseBreakableForce()
{
    constexpr int32_t MaxTriggerCounts = 10;
    if (!m_lastActive || !IsBreakable(*m_lastActive))
    {
        return;
    }
    m_lastActive = nullptr;
    // Each release lets SelectBest go through all guides at the next look. After ten without a
    // choice no more looks are asked for here, or guides that can't act would keep it busy frame
    // after frame.
    if (m_triggerCounts < MaxTriggerCounts)
    {
        ++m_triggerCounts;
        AllPlayData::UpdateNextFrame();
    }
}

bool GuidanceMgr::isActionsReadyToRun(int32_t actId) const
{
    if (!m_isStarted || NewGuideClosureHolder::Instance().isClose())
    {
        return false;
    }
    const auto& guides = Guides::Instance().All();
    // Compares StepNow and not getCurrentAct, so a pause still to come before the step doesn't
    // hide it. Only the first guide that stands at this step is judged.
    const auto found = std::ranges::find_if(guides,
                                            [actId](const Guide& guide)
                                            {
                                                const Step step = guide->StepNow();
                                                return step && step->key == actId;
                                            });
    const Step step = found != guides.end() ? (*found)->StepNow() : nullptr;
    return step && IsIn(*step, GuideSupporter::Instance().GetClickables()) && GuideConditions::isOpen(*step) &&
           !GuideConditions::isSkip(*step) && HasTarget(*step);
}

// --- what it does

void GuidanceMgr::RunCmd(ViewID view, const Guide& guide)
{
    const Step step = guide->getCurrentAct();
    // Set before the step is carried out, because WhenCancelled and releaseBreakableForce act on
    // m_lastActive.
    m_lastActive = guide;
    switch (step->guideActType)
    {
    case ActTypeEnum::Hand:
    case ActTypeEnum::Hand_MM:
    case ActTypeEnum::MM_Dialog:
    case ActTypeEnum::ShowNothing:
        Show(view, guide);
        break;
    case ActTypeEnum::DelayTime:
        Pause(guide, step->delayTime);
        break;
    default:
        RunCommandsOf(view, guide, step);
    }
}

void GuidanceMgr::Show(ViewID view, const Guide& guide)
{
    constexpr float UntilNextLook = 0.05f; // what was clicked opens meanwhile
    const Step step = guide->getCurrentAct();
    // Stays set after this method returns, until the view calls onFire or onCancel; meanwhile no
    // other guide is chosen.
    m_startTransaction = true;
    const auto onFire = [this, view, guide]
    {
        setNextAction(view, guide);
        m_startTransaction = false;
        UnScaleUIThreadTimer::Schedule(UntilNextLook, AllPlayData::Update);
    };
    GuidanceView::Show({.guide = guide,
                        .target = AllPlayData::Instance().TargetOf(step->target),
                        .onFire = onFire,
                        .onCancel = [this, step] { WhenCancelled(step); }});
}

void GuidanceMgr::WhenCancelled(const Step& step)
{
    // The transaction ends on both ways out, or no guide could be chosen again. A skipable step
    // then counts as done. Any other keeps its place, and a weak guide is only dropped, so it can
    // come back with the same step.
    m_startTransaction = false;
    if (step->skipable)
    {
        if (m_lastActive)
        {
            m_lastActive->updateProgress();
        }
        return;
    }
    clearLastActiveGuide();
    if (GuideConditions::CanJumpNext(*step))
    {
        AllPlayData::UpdateNextFrame();
    }
}

void GuidanceMgr::Pause(const Guide& guide, float seconds)
{
    // Progress moves before the wait, so that the look after it finds the step itself and not the
    // pause again.
    guide->updateProgress();
    if (seconds <= 0)
    {
        AllPlayData::Update();
        return;
    }
    ShutDown();
    GuidanceView::ShowAsMask(seconds);
    // Kept among the listeners, so that clear also drops a timer that is still running, as at a
    // logout. Resume comes before the look, which would be refused while the guide is shut down.
    m_listeners += UnScaleUIThreadTimer::Schedule(seconds,
                                                  [this]
                                                  {
                                                      Resume();
                                                      AllPlayData::Update();
                                                  });
}

void GuidanceMgr::RunCommandsOf(ViewID view, const Guide& guide, const Step& step)
{
    engine::Ref<engine::SceneObject>& target = AllPlayData::Instance().GuideTarget;
    // The commands reach the target through GuideTarget, as HitTarget does. It is emptied after
    // them, so that nothing clicks the target of a past step.
    target = AllPlayData::Instance().TargetOf(step->target).object;
    m_startTransaction = true; // views that open meanwhile find it busy
    // The answer isn't used: the guide moves on whether or not a command took effect.
    RunCommand(step->OtherExtraParam());
    m_startTransaction = false;
    target = nullptr;
    setNextAction(view, guide);
}

void GuidanceMgr::setNextAction(ViewID view, const Guide& guide)
{
    // Read before updateProgress, which moves the place that it is counted from. Without a next
    // step the guide is let go. If the next one belongs to another view, no look is asked for
    // here; the opening of that view brings it.
    const Step next = guide->getNextAction();
    guide->updateProgress();
    m_lastActive = next ? guide : nullptr;
    if (next && next->isExecInView(view))
    {
        AllPlayData::UpdateNextFrame();
    }
}
