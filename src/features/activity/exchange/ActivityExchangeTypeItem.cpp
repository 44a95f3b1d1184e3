/*
 * Answers from the tables and the player's items whether an exchange can be made, what it takes
 * and what it gives. The checks go through Cfg, which replaces a missing row with an empty one, so
 * they need no null test.
 */
#include "activity/exchange/ActivityExchangeTypeItem.h"

#include "activity/centre/ActivityReward.h"
#include "core/GameDebug.h"
#include "playerdata/GameData.h"
#include "tables/CellParsers.h"

#include <algorithm>

std::vector<ActivityCfgGoods> ActivityExchangeTypeSubCfg::GetExchangeNeed() const
{
    std::vector<ActivityCfgGoods> needs;
    // "801001_10,805001_2" is split at the comma, and each part is read as one need, in the cell's
    // order.
    std::ranges::transform(SplitCell(exchangeneed, ','), std::back_inserter(needs), ActivityReward::ReadGoods);
    return needs;
}

ActivityCfgGoods ActivityExchangeTypeSubCfg::GetReward(const std::string& activityId) const
{
    const auto activity = ActivityExchangeTypeCfgHelper::Instance().GetCfg(activityId);
    return activity ? ActivityReward::GoodsOf(activityId, activity->version, id, awardGift)
                    : ActivityReward::ReadGoods(awardGift);
}

ActivityExchangeTypeSubCfgHelper::Pointer ActivityExchangeTypeSubItem::Cfg() const
{
    auto row = ActivityExchangeTypeSubCfgHelper::Instance().GetCfg(cfgId);
    if (!row)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information,
                                 "ActivityExchangeTypeSubCfgHelper 读取不到id ：{0}的数据。。", cfgId);
        // The limit in this row is 0, so ExchangeTimeNotMax is false and CalStatus gives Finish.
        row = std::make_shared<ActivityExchangeTypeSubCfg>();
    }
    return row;
}

ActivityStatus ActivityExchangeTypeSubItem::CalStatus() const
{
    // The limit is tested first: a used-up exchange is Finish even when the player has the items
    // for another.
    return !ExchangeTimeNotMax()  ? ActivityStatus::Finish
           : ExchangeNeedEnough() ? ActivityStatus::CanTake
                                  : ActivityStatus::ConditionNotMatch;
}

bool ActivityExchangeTypeSubItem::ExchangeTimeNotMax() const
{
    return time < Cfg()->time;
}

bool ActivityExchangeTypeSubItem::ExchangeNeedEnough() const
{
    // Also true when nothing is needed, as all_of holds for an empty list.
    return std::ranges::all_of(Cfg()->GetExchangeNeed(), [](const ActivityCfgGoods& need)
                               { return GameData::Instance().GetItemCountByModelId(need.goodsId) >= need.goodsCount; });
}

bool ActivityExchangeTypeItem::Open() const
{
    const Row row = Cfg();
    return row && ActivityUtil::IsOpen(row->ExchangePeriod(), row->levelLimit);
}
