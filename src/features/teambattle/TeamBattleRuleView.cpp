/*
 * Opens a popup with a rule text that the caller supplies; Show hands the text to the view through
 * the callback of OpenView.
 */
#include "teambattle/TeamBattleRuleView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(TeamBattleRuleView) {}

void TeamBattleRuleLogic::Show(const std::string& rule)
{
    SCRIPT_OVERRIDE("TeamBattleRuleLogic", "Show", rule);
    // The callback holds a copy of the text, so it doesn't depend on the caller's string.
    UIManager::Instance().OpenView<TeamBattleRuleView>([rule](TeamBattleRuleView& view) { view.UpdateView(rule); });
}

void TeamBattleRuleView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::DoNothing;
}

void TeamBattleRuleView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void TeamBattleRuleView::UpdateView(const std::string& rule) const
{
    Find<Label>("offset/Scroll View/Label")->SetText(rule);
    // A new text starts at its top, even if the last one was scrolled down.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
