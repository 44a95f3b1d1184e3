/*
 * Passes the description to its label and the rewards to a RewardGrid, which is emptied on hiding.
 */
#include "startup/UIUpdateDialog.h"

#include "engine/ui/Label.h"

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
