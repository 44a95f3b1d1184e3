#include "startup/VersionRewardLogic.h"

#include "core/ScriptOverride.h"
#include "startup/UIVersionRewardView.h"
#include "ui/UIManager.h"

UIVersionRewardView* VersionRewardLogic::ShowView(const std::string& reward, const std::string& desc)
{
    SCRIPT_OVERRIDE_RESULT("UIVersionRewardView", "ShowView", reward, desc);
    auto* view = UIManager::Instance().ShowView<UIVersionRewardView>();
    if (view)
    {
        view->SetRewardItem(VersionRewardInfo::Parse(reward));
        view->SetRewardDesc(desc);
    }
    return view;
}

void VersionRewardLogic::Close()
{
    UIManager::Instance().CloseView<UIVersionRewardView>();
}

void VersionRewardLogic::SetConfirmButton(std::function<void()> action)
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "SetConfirmButton", action);
    if (auto* view = UIManager::Instance().GetView<UIVersionRewardView>())
    {
        view->SetConfirmBtnAction(std::move(action));
    }
}

void VersionRewardLogic::SetCancelButton(std::function<void()> action)
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "SetCancelButton", action);
    if (auto* view = UIManager::Instance().GetView<UIVersionRewardView>())
    {
        view->SetCancelBtnAction(std::move(action));
    }
}
