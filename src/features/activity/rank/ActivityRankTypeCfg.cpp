/*
 * Reads the rows that say what the places of a contest bring. The reward text becomes a list of
 * goods, the range text its two ends, and the table is filtered by contest.
 */
#include "activity/rank/ActivityRankTypeCfg.h"

#include "activity/centre/ActivityReward.h"
#include "util/StringUtils.h"

#include <algorithm>

std::vector<ActivityCfgGoods> ActivityRankTypeSubCfg::GetRewards(const std::string& activityId) const
{
    const auto activity = ActivityRankTypeCfgHelper::Instance().GetCfg(activityId);
    // The lookup of a replaced reward needs the contest's version, so without the contest's row
    // the text of this row is used.
    const std::string text = activity ? ActivityReward::TextOf(activityId, activity->version, id, reward) : reward;
    std::vector<ActivityCfgGoods> goods;
    for (const std::string& entry : StringUtils::Split(text, ','))
    {
        goods.push_back(ActivityReward::ReadGoods(entry));
    }
    std::erase_if(goods, [](const ActivityCfgGoods& each) { return each.goodsId == 0; }); // not written as it should be
    return goods;
}

std::string ActivityRankTypeSubCfg::GetRankRangeStart() const
{
    // "4_10" gives "4". Without a '_' find returns npos, and substr then takes the whole text, so
    // "3" stays "3".
    return rankRange.substr(0, rankRange.find('_'));
}

std::string ActivityRankTypeSubCfg::GetRankRangeEnd() const
{
    const auto parts = StringUtils::Split(rankRange, '_');
    // For a single place the end equals the start.
    return parts.size() > 1 ? parts[1] : rankRange;
}

bool ActivityRankTypeSubCfg::IsJustRankNotRankge() const
{
    return rankRange.find('_') == std::string::npos;
}

std::vector<ActivityRankTypeSubCfgHelper::Pointer>
ActivityRankTypeSubCfgHelper::GetSubCfgByParentId(const std::string& parentId) const
{
    // A copy of the list, so erasing from it leaves the helper's table whole.
    auto rows = GetAllCfg();
    std::erase_if(rows, [&parentId](const Pointer& row) { return row->parentCfgId != parentId; });
    return rows;
}
