/*
 * Opens the window with the rewards of the ranking, which the rule button in the ranking's view
 * leads to.
 */
#include "activity/chargerank/RechargerankRewardLogic.h"

#include "activity/chargerank/RechargerankRewardView.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void RechargerankRewardLogic::ShowView()
{
    SCRIPT_OVERRIDE("RechargerankRewardLogic", "ShowView");
    UIManager::Instance().ShowView<RechargerankRewardView>();
}
