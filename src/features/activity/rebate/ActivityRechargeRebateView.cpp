/*
 * Shows the page of the charge rebate as three blocks of heading and text, under a title prefab
 * whose other parts are switched off. OnBind prepares the title and its recharge button. Refresh
 * builds the blocks the first time that a row is there, and later calls leave them as they are.
 */
#include "activity/rebate/ActivityRechargeRebateView.h"

#include "engine/ui/Layout.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "vip/VipLogic.h"

using UIUtility::Find;

ActivityRechargeRebateView::ActivityRechargeRebateView()
    : ActivityItemView("Assets/Prefab/UI/MainCity/Activity/Part_GrowthFundTitle.prefab",
                       "Assets/Prefab/UI/MainCity/Activity/UI_RechargeBetaReward.prefab")
{
}

void ActivityRechargeRebateView::OnBind()
{
    for (const char* part : {"Ad1", "AlreadyBuy", "AlreadyBuy2", "BtnBuy"})
    {
        Find(Title(), part)->SetActive(false);
    }
    Find(Title(), "BtnRecharge")->SetActive(true);
    UIUtility::SetClick(Title(), "BtnRecharge", [] { VipLogic::ShowView(eTabVip::Recharge); });
}

void ActivityRechargeRebateView::Refresh()
{
    constexpr const char* Block = "Assets/Prefab/UI/MainCity/Activity/Part_BetaDetails.prefab";
    SceneObject& table = *Find(Content(), "Table");
    const auto row = baseItem->Cfg();
    // An empty table is the sign that nothing has been built yet. Without this check each refresh
    // would add three more blocks.
    if (!row || !table.Children().empty()) // the texts stay as long as the window
    {
        return;
    }
    // The pairs refer to the row's own strings, so row has to outlive the loop.
    const std::pair<TextKey, const std::string&> blocks[] = {{TextKey::ActivityTime, row->activityTime},
                                                             {TextKey::ActivityContent, row->activityContent},
                                                             {TextKey::ActivityDetails, row->activityDetail}};
    for (const auto& [heading, text] : blocks)
    {
        if (SceneObject* const block = UIUtility::AddChildToTarget(
                &table, UIPoolManager::Instance().GetUITemplate(Block, ViewID::ActivityMain)))
        {
            UIUtility::SetText(*block, "", Text(heading));
            UIUtility::SetText(*block, "Label", text);
        }
    }
    // Laid out once, after the last block is in and has its text.
    Find<engine::Table>(table, "")->LayOutNow();
}
