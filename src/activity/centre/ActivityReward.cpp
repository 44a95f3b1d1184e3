/*
 * Finds the reward text of an activity's sub-item and reads goods and count from it. A text from
 * ActivityModifyDataHolder goes before the caller's own, which counts only when the other is
 * empty.
 */
#include "activity/centre/ActivityReward.h"

#include "activity/centre/ActivityModifyDataHolder.h"
#include "util/Numbers.h"

std::string ActivityReward::TextOf(const std::string& activityId, int32_t version, int32_t subId,
                                   const std::string& own)
{
    std::string changed = ActivityModifyDataHolder::Instance().GetActivityReward(activityId, subId, version);
    return changed.empty() ? own : changed;
}

ActivityCfgGoods ActivityReward::GoodsOf(const std::string& activityId, int32_t version, int32_t subId,
                                         const std::string& own)
{
    return ReadGoods(TextOf(activityId, version, subId, own));
}

ActivityCfgGoods ActivityReward::ReadGoods(std::string_view text)
{
    // The first underscore divides the two numbers: "1001_5" gives goodsId 1001 and goodsCount 5.
    // A text without one, the empty text too, gives a value-initialised result.
    const size_t separator = text.find('_');
    if (separator == std::string_view::npos)
    {
        return {};
    }
    return {.goodsId = ParseInt(text.substr(0, separator)), .goodsCount = ParseInt(text.substr(separator + 1))};
}
