/*
 * Runs the screen-wide mask as a chain of timed steps. Fade starts an alpha tween with a
 * follow-up, Later waits with one that can be cancelled, and both forms of Show build their
 * sequence from these two. A new call first cancels the waiting step of the previous one, and
 * hiding the view does the same.
 */
#include "ui/UIGambleMask.h"

#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "ui/UIManager.h"

#include <utility>

COMPONENT_TYPE(UIGambleMask) {}

std::function<void()> UIGambleMask::Show(float showTime, float continueTime, float hideTime)
{
    if (auto* const mask = UIManager::Instance().ShowView<UIGambleMask>())
    {
        mask->m_cancel.Run();
        // Each step starts the next when it ends: fade in, wait, fade out, close. With 0.5, 2 and
        // 0.5 the mask is gone after about 3 seconds.
        mask->Fade(1, showTime,
                   [=] { mask->Later(continueTime, [=] { mask->Fade(0, hideTime, [=] { mask->Close(); }); }); });
    }
    // Returned even if the mask couldn't be shown. It is bound to no particular call and closes
    // whatever mask is up.
    return HideView;
}

std::function<void()> UIGambleMask::Show(float lastTime)
{
    // The smallest step of an 8-bit alpha, too faint to see but not 0.
    constexpr float AlmostNothing = 1 / 255.0f;
    if (auto* const mask = UIManager::Instance().ShowView<UIGambleMask>())
    {
        mask->m_cancel.Run();
        mask->Fade(AlmostNothing, 0, {});
        if (lastTime > 0)
        {
            mask->Later(lastTime, [mask] { mask->Close(); });
        }
    }
    return HideView;
}

void UIGambleMask::HideView()
{
    UIManager::Instance().CloseView<UIGambleMask>();
}

void UIGambleMask::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
    // An empty function, so a touch on the collider has nothing to run.
    Property().colliderEvent = std::function<void()>();
}

void UIGambleMask::OnShowView()
{
    Find<Sprite>("Background")->SetAlpha(0);
}

void UIGambleMask::Fade(float alpha, float seconds, std::function<void()> then) const
{
    TweenAlpha* const tween = TweenAlpha::Begin(*Find("Background"), seconds, alpha);
    tween->onFinished.Set(std::move(then));
}

void UIGambleMask::Later(float seconds, std::function<void()> step)
{
    // At most one step is waiting at a time.
    m_cancel.Run();
    m_cancel += MultiTasks::AsynUITask::Run(seconds, std::move(step));
}
