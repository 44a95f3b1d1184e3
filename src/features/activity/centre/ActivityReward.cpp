/*
 * Works out what a goal gives and turns reward texts into items. TextOf prefers the server's
 * change to the row's own text, and GoodsOf parses that result. The readers need no state, and
 * malformed text yields less or nothing instead of an error.
 */
#include "activity/centre/ActivityReward.h"

#include "activity/centre/ActivityMainLogic.h"
#include "activity/centre/ActivityModifyDataHolder.h"
#include "core/GameDebug.h"
#include "items/rewards/ShowRewardLogic.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"
#include "vip/ComGiftCfg.h"

std::string ActivityReward::TextOf(const std::string& activityId, int32_t version, int32_t subId,
                                   const std::string& own)
{
    std::string changed = ActivityModifyDataHolder::Instance().GetActivityReward(activityId, subId, version);
    return changed.empty() ? own : changed;
}

ActivityCfgGoods ActivityReward::GoodsOf(const std::string& activityId, int32_t version, int32_t subId,
                                         const std::string& own)
{
    // The temporary text lives until ReadGoods returns, and the result holds only numbers parsed
    // from it, so no view is left dangling.
    return ReadGoods(TextOf(activityId, version, subId, own));
}

ActivityCfgGoods ActivityReward::ReadGoods(std::string_view text)
{
    const size_t separator = text.find('_');
    // Without a separator the goods keep their default values, even if the text is a number.
    if (separator == std::string_view::npos)
    {
        return {};
    }
    return {.goodsId = ParseInt(text.substr(0, separator)), .goodsCount = ParseInt(text.substr(separator + 1))};
}

std::vector<TagItemInfo> ActivityReward::ReadItems(std::string_view text, char mark, char separator)
{
    std::vector<TagItemInfo> items;
    for (const std::string_view entry : SplitCell(text, separator))
    {
        const auto parts = SplitCell(entry, mark);
        // With '_' as mark, "801001_5;7;2_100" gives two items: "7" has one part and is dropped.
        if (parts.size() == 2)
        {
            items.push_back({.itemID = ParseInt(parts[0]), .itemNum = ParseInt(parts[1])});
        }
    }
    return items;
}

void ActivityReward::ShowGained(const std::vector<TagItemInfo>& items)
{
    ShowRewardLogic::ShowRewardView(
        ShowRewardLogic::RewardID::Common, items,
        {.isButtonShow = true, .btnClick = ActivityMainLogic::UpdateView, .clickShowTip = true});
}

std::vector<TagItemInfo> ActivityReward::ItemsOfGift(const std::string& giftId)
{
    if (!ComGiftCfgHelper::Instance().GetCfg(giftId))
    {
        // The log line does not end the call; the lookup below still decides the result.
        GameDebug::LogWithFormat(engine::LogKind::Information, "ComGiftCfg中不存在id:{0}的数据.....", giftId);
    }
    return ComGiftCfgHelper::ItemsOf(giftId);
}
