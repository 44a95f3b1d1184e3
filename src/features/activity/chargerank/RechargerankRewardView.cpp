/*
 * Fills a popup with one row for each reward tier of the ranking by charged gold. The tiers are
 * worked out from the table each time the window is shown, and every row then draws its own places
 * and rewards.
 */
#include "activity/chargerank/RechargerankRewardView.h"

#include "activity/ActivityUtil.h"
#include "activity/chargerank/ActivityChargeRankCfg.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "items/rewards/RewardCells.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"

COMPONENT_TYPE(RechargerankRewardView) {}
COMPONENT_TYPE(PartRechargerankReward) {}

void RechargerankRewardView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
}

void RechargerankRewardView::OnShowView()
{
    UITableExtension::UpdateContainer<PartRechargerankReward>(
        Find<Table>("offset/ScrollView/Table"), ActivityChargeRankSubCfgHelper::Instance().GetTiers(),
        UIPoolManager::Instance().GetUITemplate(PartRechargerankReward::Path, Id),
        [](const ChargeRankTier& tier, const PartRechargerankReward& row) { row.SetData(tier); }, true);
    // Comes after the rows are there, so that the list starts from its top with the new content.
    Find<ScrollView>("offset/ScrollView")->ResetPosition();
}

void PartRechargerankReward::SetData(const ChargeRankTier& tier) const
{
    using UIUtility::Find;
    using UIUtility::SetText;
    // The medal goes by the row's id and not by its places, so the rows with the first ids have to
    // be those of the first places.
    const std::string medal = ActivityUtil::GetRankTopNSprite(tier.row->id);
    Find(*Owner(), "RankSprite")->SetActive(!medal.empty());
    Find<engine::Sprite>(*Owner(), "RankSprite")->SetSpriteName(medal);

    // A tier from 4 to 10 shows both numbers with the part between them; one from 4 to 4 shows
    // just the single label. The first tier starts with 0, so it counts as a range even if it ends
    // with 1, but a medal hides the whole label.
    const bool isOnePlace = tier.minRank == tier.maxRank;
    Find(*Owner(), "RankLabel")->SetActive(medal.empty());
    SetText(*Owner(), "RankLabel/Before", std::to_string(tier.minRank));
    SetText(*Owner(), "RankLabel/Back", std::to_string(tier.maxRank));
    SetText(*Owner(), "RankLabel/Middle2", std::to_string(tier.minRank));
    for (const char* const part : {"RankLabel/Before", "RankLabel/Middle1", "RankLabel/Back"})
    {
        Find(*Owner(), part)->SetActive(!isOnePlace);
    }
    Find(*Owner(), "RankLabel/Middle2")->SetActive(isOnePlace);

    constexpr float Scale = 0.65f;
    RewardCells::Show(*Find(*Owner(), "Table"), tier.row->Rewards(), RechargerankRewardView::Id, Scale);
}
