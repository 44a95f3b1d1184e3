#pragma once

#include "activity/ActivityUtil.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// What a goal or an offer gives. Each names the activity, the version of its row, the goal and the text of the goal's
/// own row.
namespace ActivityReward
{
/// The text that the server has put in its place, else the row's own.
std::string TextOf(const std::string& activityId, int32_t version, int32_t subId, const std::string& own);
/// The same for goods.
ActivityCfgGoods GoodsOf(const std::string& activityId, int32_t version, int32_t subId, const std::string& own);

/// "801001_5" as 5 of item 801001.
ActivityCfgGoods ReadGoods(std::string_view text);
/// "801001_5;2_100" as two rewards, for other marks too. Entries of any other form are passed over.
std::vector<TagItemInfo> ReadItems(std::string_view text, char mark, char separator = ';');

/// The player sees what he has got, and then the centre as it is now.
void ShowGained(const std::vector<TagItemInfo>& items);
/// What a common gift holds; nothing, with a line in the log, for an unknown one.
std::vector<TagItemInfo> ItemsOfGift(const std::string& giftId);
} // namespace ActivityReward
