/*
 * Keeps touches away for a time, in two separate ways. ShowAsMask and HideIfMasked go through the
 * view's state and its one pending end, while ShowMask locks the UI manager and leaves the view
 * alone.
 */
#include "guide/GuidanceView.h"

#include "functional/AsynUITask.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "ui/UIManager.h"

#include <utility>

using MultiTasks::AsynUITask;
using MultiTasks::UnScaleUIThreadTimer;

COMPONENT_TYPE(GuidanceView) {}

// --- touches

void GuidanceView::ShowAsMask(float time)
{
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
    auto* const view = UIManager::Instance().GetView<GuidanceView>();
    if (view && view->m_state == ViewState::Masked)
    {
        view->Mask(0);
    }
}

void GuidanceView::ShowMask(float time, std::function<void()> onTimeEnd)
{
    constexpr float Shortest = 0.1f;
    UIManager::Instance().LockUI();
    // The timer refuses a time of 0 or less and would never unlock, so such a time becomes 0.1 s.
    UnScaleUIThreadTimer::Schedule(time > 0 ? time : Shortest,
                                   [onTimeEnd = std::move(onTimeEnd)]
                                   {
                                       // Unlocked first, so onTimeEnd runs after this call's lock
                                       // is released.
                                       UIManager::Instance().UnlockUI();
                                       if (onTimeEnd)
                                       {
                                           onTimeEnd();
                                       }
                                   });
}

bool GuidanceView::isGuiding()
{
    const auto* const view = UIManager::Instance().GetView<GuidanceView>();
    return view && view->m_state == ViewState::Guiding;
}

void GuidanceView::Mask(float time)
{
    m_state = ViewState::Masked;
    // Cancels the end set by an earlier call, so the latest one counts: Mask(5) followed a second
    // later by Mask(2) ends after 3 s in all, not 5.
    m_untilUnmasked.Run();
    const auto end = [this] { Unmask(); };
    m_untilUnmasked += time > 0 ? UnScaleUIThreadTimer::Schedule(time, end) : AsynUITask::Run(end);
}

void GuidanceView::Unmask()
{
    m_state = ViewState::Init;
    Close();
}

// --- the view

void GuidanceView::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void GuidanceView::OnBindViewElements()
{
    m_collider = UIUtility::AddScreenCollider(*Owner(), "GuideCollider");
}
