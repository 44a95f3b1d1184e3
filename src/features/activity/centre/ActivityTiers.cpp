/*
 * Fills a grid with one pooled row for each goal, showing text, progress, gift and a button that
 * fits the goal's state. Show returns the old rows to the pool first, then fills rows in list
 * order and lays out the grid last, when all are in place.
 */
#include "activity/centre/ActivityTiers.h"

#include "engine/scene/Collider.h"
#include "engine/ui/Layout.h"
#include "navigation/GotoUtil.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

using engine::SceneObject;
using UIUtility::Find;

namespace
{

/// It claims the gift, or leads to where the goal is reached. Without such a place it is grey and deaf.
void ShowTierButton(SceneObject& row, const ActivityTier& tier)
{
    // With 5 of 5 the button claims; with 3 of 5 it leads on if there is a place to go, and is
    // otherwise disabled.
    const bool isReached = tier.IsReached();
    const bool leadsOn = !isReached && tier.goToType != GoToType::NONE;
    const bool isDeaf = !isReached && !leadsOn;
    SceneObject& button = *Find(row, "btn_duihuan");
    button.SetActive(!tier.isTaken);
    Find<engine::BoxCollider>(button, "")->SetEnabled(!isDeaf);
    for (const auto& [ground, isShown] : {std::pair("bg_finish", isReached), {"bg_unfinished", !isReached}})
    {
        GameUtil::GrayTexOrSprite(Find(button, ground), isDeaf);
        Find(button, ground)->SetActive(isShown);
    }
    UIUtility::SetText(button, "Label", Text(leadsOn ? TextKey::GoThere : TextKey::Take));
    // The click holds copies of the claim or the target, so the list of tiers may be gone by the
    // time the player presses.
    UIUtility::SetClick(
        button, "", isReached ? tier.claim : [target = tier.goToType] { GotoUtil::GoToView(target); });
}

void ShowTier(SceneObject& row, const ActivityTier& tier)
{
    UIUtility::SetText(row, "Label_Details", tier.text);
    // Progress is capped: 7 of 5 reads "5/5".
    UIUtility::SetText(row, "finish_counts", FormatText("{0}/{1}", std::min(tier.count, tier.needed), tier.needed));
    Find(row, "finish_counts")->SetActive(!tier.isTaken);
    Find(row, "HasReceive")->SetActive(tier.isTaken);
    ShowTierButton(row, tier);
    ActivityUtil::SetSubItemReward(tier.gift, row);
}

} // namespace

void ActivityTiers::Show(SceneObject& grid, const std::vector<ActivityTier>& tiers)
{
    // Without this, a list shorter than the last one would leave old rows standing below it.
    Hide();
    for (size_t i = 0; i < tiers.size(); ++i)
    {
        if (SceneObject* const row =
                ActivityUtil::GetSubItemGOFromCache(i, m_rows, grid, ActivityUtil::commonSubItemTemplatePath))
        {
            ShowTier(*row, tiers[i]);
        }
    }
    Find<engine::Grid>(grid, "")->LayOutNow();
}
