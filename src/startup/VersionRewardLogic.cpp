/*
 * Shows what an update brings, its rewards and its description, in one of two dialogs. Both
 * classes work alike: ShowView opens the dialog, parses the reward text, keeps the result and the
 * description in static fields, and lets ViewSetData push them into the dialog. Each class has its
 * own dialog and data, so filling one leaves the other as it was.
 */
#include "startup/VersionRewardLogic.h"

#include "core/ScriptOverride.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/UIUpdateDialog.h"
#include "startup/UIVersionRewardView.h"
#include "ui/UIManager.h"

UIVersionRewardView* VersionRewardLogic::ShowView(const std::string& reward, const std::string& desc)
{
    SCRIPT_OVERRIDE_RESULT("UIVersionRewardView", "ShowView", reward, desc);
    // Has to come before ViewSetData, which does nothing while there is no dialog. The reward list
    // and the description are stored even then.
    versionRewardView = UIManager::Instance().ShowView<UIVersionRewardView>();
    SetReward(reward);
    rewardDesc = desc;
    ViewSetData();
    return versionRewardView.Get();
}

void VersionRewardLogic::Close()
{
    UIManager::Instance().CloseView<UIVersionRewardView>();
}

void VersionRewardLogic::SetReward(const std::string& reward)
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "SetReward", reward);
    rewardList = VersionRewardInfo::Parse(reward);
}

void VersionRewardLogic::ViewSetData()
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "ViewSetData");
    if (versionRewardView)
    {
        versionRewardView->SetRewardItem(rewardList);
        versionRewardView->SetRewardDesc(rewardDesc);
    }
}

void VersionRewardLogic::SetConfirmButton(std::function<void()> action)
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "SetConfirmButton", action);
    if (versionRewardView)
    {
        // Moved only here, at its last use, because the override above is handed the action too.
        versionRewardView->SetConfirmBtnAction(std::move(action));
    }
}

void VersionRewardLogic::SetCancelButton(std::function<void()> action)
{
    SCRIPT_OVERRIDE("UIVersionRewardView", "SetCancelButton", action);
    if (versionRewardView)
    {
        versionRewardView->SetCancelBtnAction(std::move(action));
    }
}

// --- in the game

bool UpdateDialogLogic::IsOffered()
{
    // Both conditions have to hold: a PATCH_LINK version with force set gives false, and so does
    // any other kind of install.
    const ResVersion& version = ResourceUpdateManager::Instance().GetUpdateVersion();
    return version.patchInstall == PatchInstall::PATCH_LINK && !version.force;
}

void UpdateDialogLogic::ShowOffer()
{
    const ResVersion& version = ResourceUpdateManager::Instance().GetUpdateVersion();
    // The version's tips serve as the dialog's description.
    ShowView(version.reward, version.tips);
}

UIUpdateDialog* UpdateDialogLogic::ShowView(const std::string& reward, const std::string& desc)
{
    SCRIPT_OVERRIDE_RESULT("UpdateDialogLogic", "ShowView", reward, desc);
    updateDialog = UIManager::Instance().ShowView<UIUpdateDialog>();
    SetReward(reward);
    rewardDesc = desc;
    ViewSetData();
    return updateDialog.Get();
}

void UpdateDialogLogic::SetReward(const std::string& reward)
{
    SCRIPT_OVERRIDE("UpdateDialogLogic", "SetReward", reward);
    rewardList = VersionRewardInfo::Parse(reward);
}

void UpdateDialogLogic::ViewSetData()
{
    SCRIPT_OVERRIDE("UpdateDialogLogic", "ViewSetData");
    if (updateDialog)
    {
        updateDialog->SetRewardItem(rewardList);
        updateDialog->SetRewardDesc(rewardDesc);
    }
}
