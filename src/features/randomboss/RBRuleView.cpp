/*
 * Opens the rules window, binds its close button and, whenever it is shown, fills it from the
 * string table.
 */
#include "randomboss/RBRuleView.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(RBRuleView) {}

void RBRuleLogic::Show()
{
    SCRIPT_OVERRIDE("RBRuleLogic", "Show");
    UIManager::Instance().ShowView<RBRuleView>();
}

void RBRuleView::OnBindViewElements()
{
    OnClick("offset/Btn_Close", [this] { Close(); });
}

void RBRuleView::OnShowView()
{
    Find<Label>("offset/Scroll View/Label")->SetText(ChineseCfgHelper::Instance().GetString("RandomBossRule"));
    // After SetText, so that the reset applies to the text now shown.
    Find<ScrollView>("offset/Scroll View")->ResetPosition();
}
