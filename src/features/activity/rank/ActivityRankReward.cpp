/*
 * Draws one row of a ranking contest: the goods as icons, and the places as a trophy or as a
 * label. UpdateData does both and can be called again for other places, since each part is written
 * anew. HideItem gives the icons back to the common pool.
 */
#include "activity/rank/ActivityRankReward.h"

#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/TagItemInfo.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "vip/GiftIcons.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ActivityRankReward) {}

void ActivityRankReward::UpdateData(const std::string& activityId, const ActivityRankTypeSubCfg& places)
{
    SetRewards(places.GetRewards(activityId));
    SetRankRange(places);
}

void ActivityRankReward::HideItem()
{
    GameUtil::DeleteAllChildrenToCommonPool(Find(*Owner(), "Table"));
}

void ActivityRankReward::SetRewards(const std::vector<ActivityCfgGoods>& rewards)
{
    std::vector<TagItemInfo> items;
    for (const ActivityCfgGoods& goods : rewards)
    {
        items.push_back({.itemID = goods.goodsId, .itemNum = goods.goodsCount});
    }
    constexpr float Scale = 0.8f;
    ShowItemIcons(*Find<engine::Grid>(*Owner(), "Table"), items, Scale);
}

void ActivityRankReward::SetRankRange(const ActivityRankTypeSubCfg& places)
{
    const bool isOne = places.IsJustRankNotRankge();
    // "3" is written into the left label alone, while "4_10" gives "4", the word between and "10".
    // The other two labels are emptied for a single place, or a row used before would still show
    // its old range.
    SetText(*Owner(), "RankLabel/left", isOne ? std::to_string(places.rank) : places.GetRankRangeStart());
    SetText(*Owner(), "RankLabel/Label", isOne ? std::string() : Text(TextKey::RangeTo));
    SetText(*Owner(), "RankLabel/right", isOne ? std::string() : places.GetRankRangeEnd());

    constexpr int32_t LastTrophy = 3;
    // The label and the trophy exclude each other, and the first place of the range decides: 3
    // gets a trophy, "4_10" with rank 4 gets the label.
    Find(*Owner(), "RankLabel")->SetActive(places.rank > LastTrophy);
    Find(*Owner(), "RankTrophy")->SetActive(places.rank <= LastTrophy);
    Find<engine::Sprite>(*Owner(), "RankTrophy")->SetSpriteName(ActivityUtil::GetRankTopNSprite(places.rank));
}
