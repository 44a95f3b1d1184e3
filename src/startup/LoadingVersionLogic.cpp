/*
 * Shows a splash for the time in a table row, moves its bar every 0.1 seconds, then closes it and
 * runs the caller's action.
 */
#include "startup/LoadingVersionLogic.h"

#include "core/ScriptOverride.h"
#include "functional/AsynUITask.h"
#include "startup/LoadingVersionView.h"
#include "tables/LoadingVersion/LoadingVersion.h"
#include "ui/UIManager.h"

#include <utility>

static constexpr float StepTime = 0.1f;

void LoadingVersionLogic::Show(std::function<void()> action)
{
    SCRIPT_OVERRIDE("LoadingVersionLogic", "Show", action);
    auto* view = UIManager::Instance().ShowView<LoadingVersionView>();
    const auto row = LoadingVersionHelper::GetVersionInfoCfg();
    if (view && row)
    {
        view->SetBgInfo(row->bgSprite);
        view->SetBgTips(row->text);
        view->SetProgressValue(0);
    }
    LoadingVersionLogic& logic = Instance();
    logic.m_counter = 0;
    // Without a row the first step already ends the splash and runs the action.
    logic.m_duration = row ? static_cast<float>(row->duration) : 0;
    logic.m_action = std::move(action);
    // Ends the steps of an earlier Show; otherwise two tasks would count up the same m_counter.
    logic.m_timer();
    logic.m_timer = MultiTasks::AsynUITask::RunLoop(StepTime, [&logic] { logic.TimerUpdate(); });
}

void LoadingVersionLogic::TimerUpdate()
{
    SCRIPT_OVERRIDE("LoadingVersionLogic", "TimerUpdate");
    // Step 15 is 1.5 seconds; with a duration of 3 the bar then stands at 0.5.
    const float time = static_cast<float>(++m_counter) * StepTime;
    if (time < m_duration)
    {
        if (auto* view = UIManager::Instance().GetView<LoadingVersionView>())
        {
            view->SetProgressValue(time / m_duration);
        }
        return;
    }
    m_timer();
    UIManager::Instance().CloseView<LoadingVersionView>();
    // Taken out of the member before the call, because the action may call Show again and store a
    // new one there.
    if (const auto action = std::exchange(m_action, nullptr))
    {
        action();
    }
}
