#include "startup/UIUpdateDialog.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(UIUpdateDialog) {}

void UIUpdateDialog::OnBindViewElements()
{
    lblRewardDesc = Find<Label>("Label");
    m_rewards.Bind(Find("Scroll View/Grid"), Find("Scroll View/item"));
}

void UIUpdateDialog::SetRewardDesc(const std::string& text)
{
    lblRewardDesc->SetText(text);
}

UIUpdateDialog* UpdateDialogLogic::ShowView(const std::string& reward, const std::string& desc)
{
    SCRIPT_OVERRIDE_RESULT("UpdateDialogLogic", "ShowView", reward, desc);
    auto* dialog = UIManager::Instance().ShowView<UIUpdateDialog>();
    if (dialog)
    {
        dialog->SetRewardItem(VersionRewardInfo::Parse(reward));
        dialog->SetRewardDesc(desc);
    }
    return dialog;
}
