/*
 * Shows one step of a guide over the other views and reports to its requester whether it was done
 * or given up. Show checks a request and hands it to Accept, and a frame later Display sets up the
 * parts and the watchers. The step then ends in Fire, after a touch on the target or a timer, or
 * in Cancel, which CancelCurrent puts off to the end of the frame. Both take the request out
 * through TakeRequest, which removes the watchers and resets the state. The same view also serves
 * as a plain mask for a while, and a step that is accepted replaces that mask.
 */
#include "guide/GuidanceView.h"

#include "chat/ChatViewState.h"
#include "core/AppConst.h"
#include "core/GameMainEvent.h"
#include "core/SafeRun.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "engine/input/Input.h"
#include "engine/scene/Camera.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "engine/ui/UIEvents.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "guide/AllPlayData.h"
#include "guide/CutoutTexcoord.h"
#include "guide/Guidance.h"
#include "guide/GuidanceMgr.h"
#include "guide/TargetMonitor.h"
#include "net/SocketCommand.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"
#include "util/CodeText.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

using CONFIG_Guidance::Actions;
using CONFIG_Guidance::ActTypeEnum;
using CONFIG_Guidance::Conductress;
using engine::Vec2;
using engine::Vec3;
using MultiTasks::AsynUITask;
using MultiTasks::UnScaleUIThreadTimer;
using namespace SceneObjectExtension;

namespace
{

// Can be null, so callers test the result or ask isGuiding() first.
GuidanceView* Overlay()
{
    return UIManager::Instance().GetView<GuidanceView>();
}

// A dialog needs only a step and an existing target, even an inactive one. Any other kind also
// needs the target active in its hierarchy and its view known and clickable.
bool CheckClickable(const engine::SceneObject* target, const Guidance& guide)
{
    const Guidance::Step step = guide.getCurrentAct();
    if (!target || !step)
    {
        return false;
    }
    const std::optional<ViewID> view = step->mapViewID();
    return step->guideActType == ActTypeEnum::MM_Dialog ||
           (target->IsActiveInHierarchy() && view && GuideSupporter::Instance().CheckClickableView(*view));
}

void Click(engine::SceneObject& object)
{
    SafeRun("something wrong in fire on click event",
            [&object]
            {
                // The object's own click handler goes first; the call by name is for objects where
                // CallOnClick found nothing to do.
                if (!CallOnClick(&object))
                {
                    object.Call("OnClick", &object);
                }
            });
}

// The parts are reused from step to step, so their fades have to be set back to the start before
// they play.
void PlayAnew(const engine::SceneObject& object)
{
    for (engine::TweenAlpha* tween : object.GetAll<engine::TweenAlpha>())
    {
        tween->ResetToStart();
        tween->PlayForward();
    }
}

} // namespace

COMPONENT_TYPE(GuidanceView) {}

// --- touches

void GuidanceView::ShowAsMask(float time)
{
    // A step that is being shown must not be turned into a mask, since Mask would overwrite its
    // state.
    if (isGuiding())
    {
        return;
    }
    if (auto* const view = UIManager::Instance().ShowView<GuidanceView>())
    {
        view->Mask(time);
    }
}

void GuidanceView::HideIfMasked()
{
    GuidanceView* const view = Overlay();
    if (view && view->m_state == ViewState::Masked)
    {
        // With no time the running timer is dropped and the unmasking is left to a UI task, so the
        // view doesn't close inside this call.
        view->Mask(0);
    }
}

// Locks the whole UI instead of showing this view. Each call locks once and unlocks once, and a
// time of zero or less becomes 0.1 seconds. The UI is unlocked before onTimeEnd runs, so that
// callback may open views or lock again; it may also be empty.
void GuidanceView::ShowMask(float time, std::function<void()> onTimeEnd)
{
    constexpr float Shortest = 0.1f;
    UIManager::Instance().LockUI();
    UnScaleUIThreadTimer::Schedule(time > 0 ? time : Shortest,
                                   [onTimeEnd = std::move(onTimeEnd)]
                                   {
                                       UIManager::Instance().UnlockUI();
                                       if (onTimeEnd)
                                       {
                                           onTimeEnd();
                                       }
                                   });
}

void GuidanceView::Mask(float time)
{
    m_state = ViewState::Masked;
    // Drops the timer of an earlier mask, which would end this one too soon: Mask(5) followed by
    // Mask(5) three seconds later ends after eight seconds, not five.
    m_untilUnmasked.Run();
    const auto end = [this] { Unmask(); };
    m_untilUnmasked += time > 0 ? UnScaleUIThreadTimer::Schedule(time, end) : AsynUITask::Run(end);
}

void GuidanceView::Unmask()
{
    m_state = ViewState::Init;
    Close();
}

// --- steps

void GuidanceView::Show(Request request)
{
    constexpr float UntilNextTry = 0.1f;
    // A step that is already shown stays, and the newcomer is the one that gets cancelled. An open
    // chat holds back only guides that aren't strong.
    if (!request.guide->getCurrentAct() || isGuiding() || (s_isChatOpen && !request.guide->IsStrongGuide()))
    {
        request.onCancel();
        return;
    }
    if (!CheckClickable(request.target.object.Get(), *request.guide))
    {
        request.onCancel();
        // Only the first refusal since the last accepted target plans another look. Otherwise a
        // target that stays out of reach would bring a new look and a new refusal every 0.1
        // seconds.
        if (++s_refusals == 1)
        {
            UnScaleUIThreadTimer::Schedule(UntilNextTry, AllPlayData::Update);
        }
        return;
    }
    s_refusals = 0;
    if (auto* const view = UIManager::Instance().ShowView<GuidanceView>())
    {
        view->Accept(std::move(request));
    }
    else
    {
        request.onCancel();
    }
}

// True from Accept until TakeRequest, so also in the frame before anything is visible and while a
// cancel is waiting for the end of the frame.
bool GuidanceView::isGuiding()
{
    const GuidanceView* const view = Overlay();
    return view && view->m_state == ViewState::Guiding;
}

// True means that the cancel has begun; the request is still held until the end of the frame or
// until FinishCancelling.
bool GuidanceView::CloseIfWeak()
{
    if (!isGuiding() || Overlay()->m_request.guide->IsStrongGuide())
    {
        return false;
    }
    Overlay()->CancelCurrent();
    return true;
}

// Does now what CancelCurrent put off, for callers that can't wait for the end of the frame.
// Without a pending cancel a running step is left alone.
void GuidanceView::FinishCancelling()
{
    if (isGuiding() && Overlay()->m_isCancelling)
    {
        Overlay()->Cancel();
    }
}

void GuidanceView::WhenHiding(const SceneObject& object)
{
    if (isGuiding() && isAncestor(&object, Overlay()->m_request.target.object.Get()))
    {
        Overlay()->CancelCurrent();
    }
}

void GuidanceView::Listen()
{
    s_isChatOpen = false;
    UIEventMgr::Register(GameMainEvent::ChatViewChangeState,
                         [](const ScriptValue& state)
                         {
                             // Any state but UnFold counts as closed. Opening the chat cancels
                             // even a strong guide, but Show takes that one again while the chat
                             // is open; others wait for the look that follows its closing.
                             s_isChatOpen = state.As<ChatViewState>() == ChatViewState::UnFold;
                             if (!s_isChatOpen)
                             {
                                 AllPlayData::UpdateNextFrame();
                             }
                             else if (isGuiding())
                             {
                                 Overlay()->CancelCurrent();
                             }
                         });
}

/// It shows in the next frame, when all that belongs to the target's view is in its place.
void GuidanceView::Accept(Request request)
{
    // The mask's timer must go first, or Unmask would set the state back to Init and close the
    // view in the middle of the step.
    m_untilUnmasked.Run();
    m_state = ViewState::Guiding;
    m_request = std::move(request);
    // Kept with the step's other removals, so that a step that ends before the next frame is never
    // displayed.
    m_untilEnded += AsynUITask::Run([this] { Display(); });
}

void GuidanceView::Display()
{
    m_untilInSight.Run();
    m_step = m_request.guide->getCurrentAct();
    // The target is checked again because a frame has passed since Show. This also rules out a
    // null m_step before ShowParts uses it, so the order of the two matters.
    const bool isShown = CheckClickable(m_request.target.object.Get(), *m_request.guide) &&
                         SafeRun("Failed to Show New Guide", [this] { ShowParts(*m_step); });
    if (!isShown)
    {
        CancelCurrent();
        return;
    }
    // ResetPosition does nothing while the place is unchanged, so the remembered place is set one
    // unit off on each axis to let the first call through.
    m_lastPlace = PlaceOfTarget() + Vec3(1); // anywhere else
    ResetPosition();
    // ResetPosition cancels when the hand falls outside the screen, and then no watchers may be
    // set up.
    if (!m_isCancelling)
    {
        constexpr int32_t MostHoleMoves = 90;
        MoveHole();
        m_holeMoves = MostHoleMoves;
        Watch(*m_step);
    }
}

// Throws for a step that has nothing to show or no valid line to say; Display runs it inside
// SafeRun and cancels the step when that reports failure.
void GuidanceView::ShowParts(const Actions& step)
{
    const ActTypeEnum kind = step.guideActType;
    const bool hasConductress = kind == ActTypeEnum::Hand_MM || kind == ActTypeEnum::MM_Dialog;
    if (kind == ActTypeEnum::DelayTime || kind == ActTypeEnum::Send_Cmd)
    {
        throw std::invalid_argument("the guide can't show " + EnumName(kind));
    }
    m_dark->Owner()->SetActive(!step.suspressDarkLayer);
    if (step.isFadeIn)
    {
        PlayAnew(*m_dark->Owner());
    }
    m_hand->SetActive(kind == ActTypeEnum::Hand || kind == ActTypeEnum::Hand_MM);
    // A step that ended during the wrong-touch tip has dropped the timer that would have switched
    // these on again.
    m_particles->SetActive(true);
    PlayAnew(*m_hand);
    if (hasConductress)
    {
        ShowConductress(step);
    }
}

void GuidanceView::ShowConductress(const Actions& step)
{
    // A step without a key and a key without a row both give null here, and both make the step
    // fail.
    const Conductress::Pointer line = step.HandMMParam() ? Conductress::GetByKey(*step.HandMMParam()) : nullptr;
    if (!line)
    {
        throw std::invalid_argument("nobody says what step " + std::to_string(step.key) + " wants");
    }
    // Built when the first step needs it and kept for later ones, so the texts and pictures below
    // must be set anew each time.
    if (!m_conductress)
    {
        m_conductress = AddWidget(ViewID::UIGuideMM);
    }
    SceneObject& part = *m_conductress;
    part.SetLocalPosition({line->offsetX, line->offsetY, 0});
    part.SetActive(true);
    PlayAnew(part);
    UIUtility::Find<Label>(part, "Level")->SetText(line->tip);
    UIUtility::Find(part, "MeiZi")->SetActive(line->mmIcon.empty());
    auto* const portrait = UIUtility::Find<engine::Picture>(part, "Hero");
    portrait->Owner()->SetActive(!line->mmIcon.empty());
    if (!line->mmIcon.empty())
    {
        UITextureExtension::LoadTexture(portrait, line->mmIcon, {}, true);
    }
    auto* const name = UIUtility::Find<Label>(part, "PersonName");
    name->Owner()->SetActive(!line->personName.empty());
    name->SetText(line->personName);
    UIUtility::Find(part, "ClickContinue")->SetActive(step.guideActType == ActTypeEnum::MM_Dialog);
    if (!line->audio.empty())
    {
        SoundManager::Instance().PlaySound(std::string(AppConst::SoundRootPath) + line->audio,
                                           SoundType::MM_OR_PLOT_SOUND);
    }
}

// The screen collider is left out on purpose of this list: it still catches touches while a cancel
// is pending.
void GuidanceView::HideParts() const
{
    for (SceneObject* part : {m_dark->Owner(), m_hand.Get(), m_scaleTip.Get(), m_conductress.Get()})
    {
        FastVisible(part, false);
    }
}

// --- what happens meanwhile

void GuidanceView::Watch(const Actions& step)
{
    constexpr float CheckTime = 5;
    constexpr float ShortestAutoClick = 0.01f;
    const TargetOnScreen& target = m_request.target;
    // Everything set up here goes into m_untilEnded, so TakeRequest removes it in one go and no
    // callback reaches a step that is over. The loop catches what no event reports, such as a
    // target that was switched off.
    m_untilEnded += UnScaleUIThreadTimer::ScheduleLoop(CheckTime, [this] { CheckTarget(); });
    m_untilEnded += OnActiveEventStream.Subscribe([this](ViewID view) { WhenActive(view); });
    m_untilEnded += OnHideEventStream.Subscribe(
        [this](ViewID view)
        {
            if (m_step->isExecInView(view))
            {
                CancelCurrent();
            }
        });
    m_untilEnded += UIEventMgr::Register(GameMainEvent::OnLogout, [this] { CancelCurrent(); });
    m_untilEnded += TargetMonitor::AddOrReuse(*target.object)
                        .MonitorMoving([this] { ResetPosition(); }, target.root.Get(), step.target);
    // Fires as if the player had touched the target. A time of zero, or up to 0.01 seconds, means
    // that the step waits for him.
    if (step.autoClickTime > ShortestAutoClick)
    {
        m_untilEnded += UnScaleUIThreadTimer::Schedule(step.autoClickTime, [this] { Fire(); });
    }
}

void GuidanceView::WhenActive(ViewID view)
{
    if (!GuideSupporter::canSkipView(view))
    {
        CheckTarget();
    }
}

void GuidanceView::CheckTarget()
{
    if (!CheckClickable(m_request.target.object.Get(), *m_request.guide))
    {
        CancelCurrent();
    }
    else if (!IsOnShowing()) // a screen that opens hides all others
    {
        UIManager::Instance().ShowView<GuidanceView>();
    }
}

void GuidanceView::OnUpdate()
{
    constexpr engine::KeyCode F3 = 0x4000003C;
    constexpr engine::KeyCode F10 = 0x40000043;
    // Without a step or a mask there is nothing to show, so a view that still gets updates in this
    // state closes itself.
    if (m_state == ViewState::Init)
    {
        Close();
    }
    else if (m_state == ViewState::Guiding && engine::Input::KeyReleased(F3))
    {
        CancelCurrent();
        UIMsgTips::Show("New Guide Action Canceled!");
    }
    if (engine::Input::KeyReleased(F10))
    {
        m_isHoleFollowing = !m_isHoleFollowing;
    }
}

void GuidanceView::OnApplicationPaused(bool isPaused)
{
    if (!isPaused)
    {
        AllPlayData::UpdateNextFrame();
    }
}

// --- the hand

void GuidanceView::ResetPosition()
{
    const Vec3 place = PlaceOfTarget();
    // The comparison is exact, so the smallest move counts, and an unchanged place costs no
    // further work.
    if (m_isCancelling || place == m_lastPlace)
    {
        return;
    }
    m_lastPlace = place;
    m_hand->SetPosition(place);
    const Vec3 corner = m_hand->LocalPosition();
    // The place is set in world space, but the step's offset counts in the parent's space, so it
    // is added to the local position afterwards. Depth is flattened to 0.
    m_hand->SetLocalPosition(
        {corner.x + static_cast<float>(m_step->offsetX), corner.y + static_cast<float>(m_step->offsetY), 0});
    TurnHand();
    m_scaleTip->SetLocalPosition(m_hand->LocalPosition());
    // After 90 moves the hole stays where it is while the hand goes on following, so a target that
    // never rests doesn't move the hole forever.
    if (m_isHoleFollowing && m_holeMoves > 0)
    {
        --m_holeMoves;
        MoveHole();
    }
    if (isInsideScreen(m_hand.Get()))
    {
        m_alarms = 0;
        return;
    }
    // The request is still held after this, because the cancel waits for the end of the frame, and
    // AwaitTarget needs its target.
    CancelCurrent();
    AwaitTarget();
}

void GuidanceView::MoveHole() const
{
    const bool isAnywhere = m_step->target == BgWidgetName; // that a touch goes on
    m_dark->SignalUpdatePosition(isAnywhere ? nullptr : m_hand.Get());
}

/// In the widgets' space.
Vec3 GuidanceView::PlaceOfTarget() const
{
    TargetOnScreen anchor = m_request.target;
    // For a target outside the UI a step may name a widget for the hand to point at instead. It is
    // used only when it is found as a 2D one.
    if (!anchor.is2D && !m_step->targetPosition.empty())
    {
        const TargetOnScreen widget = GuideSupporter::Instance().FindTarget(m_step->targetPosition);
        anchor = widget.is2D ? widget : anchor;
    }
    const engine::Camera* camera = findCam(anchor.object.Get(), anchor.is2D);
    const engine::Camera* const ui = findCam(Owner(), true);
    if (!anchor.object || !camera || !ui)
    {
        // The last place looks like no move to ResetPosition, so the hand stays where it is while
        // an object or camera is missing.
        return m_lastPlace;
    }
    return camera == ui ? anchor.object->Position()
                        : ui->ScreenToWorld(camera->WorldToScreen(anchor.object->Position()));
}

/// The hand comes from below and the right, unless there is no room for it.
void GuidanceView::TurnHand() const
{
    const engine::Camera* camera = findCam(m_hand.Get(), true);
    if (!camera)
    {
        m_hand->SetLocalAngles(Vec3(0));
        return;
    }
    constexpr Vec3 HandSquare(202, 196, 0);
    // The far corner of the hand's square is tested in viewport units, where 1 is the right or
    // upper edge. A corner at (1.1, 0.3) turns the hand by 180 degrees around both axes, and one
    // at (0.8, 0.7) leaves it as it is.
    const Vec3 end = camera->WorldToViewport(m_hand->Parent()->ToWorld(m_hand->LocalPosition() + HandSquare));
    m_hand->SetLocalAngles({end.y < 0.5f ? 180.0f : 0.0f, end.x > 1 ? 180.0f : 0.0f, 0});
}

/// The step comes back when its target is in sight again.
void GuidanceView::AwaitTarget()
{
    constexpr int32_t Frames = 15;
    constexpr int32_t MostAlarms = 10;
    TargetMonitor& monitor = TargetMonitor::AddOrReuse(*m_request.target.object);
    // These watchers are kept apart from m_untilEnded because they have to outlive the step that
    // is being cancelled. Display drops them when the next step comes.
    m_untilInSight.Run();
    m_untilInSight += monitor.MonitorMovingInScreen(
        [this]
        {
            AllPlayData::UpdateNextFrame();
            m_untilInSight.Run();
        });
    m_untilInSight += monitor.SetLoopAlarm(Frames,
                                           [this]
                                           {
                                               // Looks again every 15 frames, ten times at most.
                                               // The count goes back to 0 only when a hand lands
                                               // inside the screen, so a step that keeps coming
                                               // back out of sight doesn't get ten new looks each
                                               // time.
                                               if (m_alarms++ < MostAlarms)
                                               {
                                                   AllPlayData::Update();
                                               }
                                           });
}

// --- the player's touch

void GuidanceView::WhenTouched()
{
    const bool isWaiting = UIManager::Instance().IsOnShowing(UIWaiting::Id); // for the answer to an earlier touch
    if (m_state != ViewState::Guiding || !m_step || m_isCancelling || isWaiting)
    {
        return;
    }
    const Vec2 point = engine::Input::Pointer();
    if (isHit(m_request.target.object.Get(), point, m_request.target.is2D))
    {
        Fire();
    }
    else
    {
        WhenMissed(point);
    }
}

void GuidanceView::WhenMissed(Vec2 point)
{
    constexpr float UntilNextLook = 1;
    if (m_request.guide->IsStrongGuide())
    {
        ShowWrongTouch();
        return;
    }
    // Planned before the touch is passed on, since that click may end this view. A second later
    // the views may have changed, and another step may fit.
    UnScaleUIThreadTimer::Schedule(UntilNextLook, AllPlayData::Update);
    PassOn(point);
}

void GuidanceView::ShowWrongTouch()
{
    constexpr float TipTime = 1;
    // Sets the flag and reads its old value at once, so further wrong touches during the tip do
    // nothing.
    if (std::exchange(m_isTipRunning, true))
    {
        return;
    }
    m_particles->SetActive(false);
    m_scaleTip->SetActive(true);
    UIMsgTips::Show(
        CONFIG_chineseString::ChineseString::GetWithDefault("NewGuide_NonTargetTip", Text(TextKey::FollowTheGuide)));
    // If the step ends first, this timer goes with it, and TakeRequest clears the flag instead.
    m_untilEnded += UnScaleUIThreadTimer::Schedule(TipTime,
                                                   [this]
                                                   {
                                                       m_isTipRunning = false;
                                                       m_particles->SetActive(true);
                                                       m_scaleTip->SetActive(false);
                                                   });
}

/// To whatever lies below.
void GuidanceView::PassOn(Vec2 point) const
{
    const Ref<SceneObject> collider = m_collider; // the click may end the view
    // With the collider on, the simulated hit would find this view again rather than what lies
    // below.
    collider->SetActive(false);
    simulateHit(point, Click);
    FastVisible(collider.Get(), true);
}

/// The step ends before the click, which may lead anywhere.
void GuidanceView::Fire()
{
    engine::UIEvents::OneTapIsEnough(); // a double tap is no mistake at the next step
    // Copied first because TakeRequest clears m_step, while the step's commands are still needed
    // below.
    const Step step = m_step;
    const Request request = TakeRequest();
    Close();
    if (SceneObject* target = request.target.object.Get())
    {
        TargetMonitor::DeleteFrom(*target);
    }
    int32_t failures = 0;
    // Counts the requests that fail while the commands and the click run. A single failure makes
    // the step end in onCancel instead of onFire. The callback holds a reference to a local, so
    // stop() has to run before this method returns.
    const RemovalAction stop =
        UIEventMgr::Register(NetworkRequestEvent::FailNetworkRequest, [&failures] { ++failures; });
    const bool isTaken = GuidanceMgr::Instance().RunCommand(step->OtherExtraParam());
    // A command that took over the click replaces it. Otherwise the target is fetched again, as
    // the commands may have destroyed it.
    if (SceneObject* target = isTaken ? nullptr : request.target.object.Get())
    {
        Click(*target);
    }
    stop();
    failures == 0 ? request.onFire() : request.onCancel();
}

// --- its end

/// At the end of the frame, when everybody is done with what made it impossible. Until then touches are kept away.
void GuidanceView::CancelCurrent()
{
    constexpr int32_t Priority = 9;
    // The state stays Guiding, so Show refuses other steps until the cancel is done, while this
    // flag stops touches and moves of the hand.
    m_isCancelling = true;
    HideParts();
    AsynUITask::ScheduleOnceEndFrame(m_cancelAtFrameEnd, Priority);
}

void GuidanceView::Cancel()
{
    // The request is taken and the view closed before the callback, so onCancel finds no step
    // running and may lead to a new Show.
    const Request request = TakeRequest();
    Close();
    if (request.onCancel)
    {
        request.onCancel();
    }
}

GuidanceView::Request GuidanceView::TakeRequest()
{
    m_untilEnded.Run();
    HideParts();
    m_state = ViewState::Init;
    m_isCancelling = false;
    m_isTipRunning = false;
    m_step = nullptr;
    // Leaves an empty request behind, so a later end finds no callback and the requester hears of
    // each step just once.
    return std::exchange(m_request, {});
}

void GuidanceView::ViewWillDestroy()
{
    // TakeRequest doesn't touch these watchers, and their callbacks use this view, so they have to
    // go before it does.
    m_untilInSight.Run();
    if (const Request request = TakeRequest(); request.onCancel)
    {
        request.onCancel();
    }
}

// --- the view

void GuidanceView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void GuidanceView::OnBindViewElements()
{
    m_dark = Find<CutoutTexcoord>("DarkBackgroundHolder");
    m_hand = Find("shou");
    m_particles = Find("shou/Particle System");
    m_scaleTip = Find("suofang");
    // The collider is named after the last part of the path: "a/b" would give "b". Without a slash
    // rfind gives npos, which plus 1 wraps to 0, so the whole name is used.
    m_collider = UIUtility::AddScreenCollider(*Owner(), BgWidgetName.substr(BgWidgetName.rfind('/') + 1));
    engine::EventListener::Get(*m_collider).onClick = [this](SceneObject&) { WhenTouched(); };
}
