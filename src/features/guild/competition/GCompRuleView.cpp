/*
 * Fills the window of rules: a refresh puts the text that GCompRuleLogic gives for the chosen type
 * into the label and rewinds the scroll view.
 */
#include "guild/competition/GCompRuleView.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "guild/competition/GCompRuleLogic.h"

COMPONENT_TYPE(GCompRuleView) {}

void GCompRuleView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}

void GCompRuleView::UpdateView()
{
    Find<Label>("offset/Scroll View/Label")->SetText(GCompRuleLogic::Instance().Text());
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
