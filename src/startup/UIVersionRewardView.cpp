/*
 * Shows the rewards and their description, and hands the clicks on its two buttons to the actions
 * it is given.
 */
#include "startup/UIVersionRewardView.h"

#include "engine/ui/Label.h"

COMPONENT_TYPE(UIVersionRewardView) {}

void UIVersionRewardView::OnBindViewElements()
{
    lblRewardDesc = Find<Label>("offset/BG/lblRewardDesc");
    m_rewards.Bind(Find("offset/Scroll View/Grid"), Find("offset/Scroll View/Grid/item"));
}

void UIVersionRewardView::SetRewardDesc(const std::string& text)
{
    lblRewardDesc->SetText(text);
}
