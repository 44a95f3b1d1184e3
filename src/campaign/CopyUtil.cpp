/*
 * Accepts text only when the commas split it into exactly two parts and both parse as integers:
 * "806001,10" gives itemID 806001 and itemNum 10, while "806001" gives nothing.
 */
#include "campaign/CopyUtil.h"

#include "engine/base/Log.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

std::optional<TagItemInfo> CopyUtil::DepartStringToItemInfo(const std::string& text)
{
    const auto parts = SplitCell(text, ',');
    const auto item = parts.size() == 2 ? TryParseInt(parts[0]) : std::nullopt;
    const auto count = parts.size() == 2 ? TryParseInt(parts[1]) : std::nullopt;
    if (!item || !count)
    {
        engine::Log::Error("回传的字符串不合法, 格式应为：806001,10 记录 物品ID,物品数量， 回传的数据为： {}", text);
        return std::nullopt;
    }
    return TagItemInfo{.itemID = *item, .itemNum = *count};
}
