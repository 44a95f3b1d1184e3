/*
 * Keeps the server's changes to activities and answers questions about them by activity id and row
 * version. Syn takes in a record and rebuilds an index by id; the getters go through Find, which
 * decides whether a change applies at all. An empty optional or string tells the caller to use the
 * row's own value.
 */
#include "activity/centre/ActivityModifyDataHolder.h"

#include "core/GameDebug.h"
#include "util/Numbers.h"

namespace
{

// A period counts only when both ends can be read; a 0 at either end discards the whole, so a
// half-filled change never mixes with the row's times.
std::optional<ActivityPeriod> ReadPeriod(const std::string& start, const std::string& end)
{
    const ActivityPeriod period{ActivityUtil::GetDateTimeByStr(start), ActivityUtil::GetDateTimeByStr(end)};
    return period.start != 0 && period.end != 0 ? std::optional(period) : std::nullopt;
}

} // namespace

bool ActivityModifyDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    if (!m_dataListHolder.Syn(record))
    {
        return false;
    }
    // Rebuilt from the full list, so changes that are no longer in it vanish. A record that the
    // holder does not take leaves the index as it was.
    m_ActivityModifyDic.clear();
    for (const auto& item : m_dataListHolder.getItemList())
    {
        // emplace keeps the first entry of an id; later ones are only logged.
        if (!m_ActivityModifyDic.emplace(item->id, item).second)
        {
            GameDebug::LogWithFormat(engine::LogKind::Information, "有重复id的活动数据发过来，重复id为： {0}",
                                     item->id);
        }
    }
    return true;
}

std::shared_ptr<const ActivityModifyItem> ActivityModifyDataHolder::Find(const std::string& activityId,
                                                                         int32_t version) const
{
    const auto id = TryParseInt(activityId);
    const auto found = id ? m_ActivityModifyDic.find(*id) : m_ActivityModifyDic.end();
    // A change of version 3 applies to rows of version 3 or lower, while a row of version 4
    // overrides it. Ids that are not numbers find nothing.
    return found != m_ActivityModifyDic.end() && found->second->version >= version ? found->second : nullptr;
}

std::optional<ActivityPeriod> ActivityModifyDataHolder::GetActivityTime(const std::string& activityId,
                                                                        int32_t version) const
{
    const auto item = Find(activityId, version);
    return item ? ReadPeriod(item->startTime, item->endTime) : std::nullopt;
}

std::optional<ActivityPeriod> ActivityModifyDataHolder::GetActivityViceTime(const std::string& activityId,
                                                                            int32_t version) const
{
    const auto item = Find(activityId, version);
    return item ? ReadPeriod(item->startViceTime, item->endViceTime) : std::nullopt;
}

std::string ActivityModifyDataHolder::GetActivityReward(const std::string& activityId, int32_t activitySubId,
                                                        int32_t version) const
{
    const auto item = Find(activityId, version);
    if (!item)
    {
        return {};
    }
    const auto gift = item->rewardStrMap.find(activitySubId);
    // A tier without an entry gives the same empty text as an activity without a change.
    return gift != item->rewardStrMap.end() ? gift->second : std::string();
}

std::string ActivityModifyDataHolder::GetActivityDes(const std::string& activityId, int32_t version) const
{
    const auto item = Find(activityId, version);
    return item ? item->actDesc : std::string();
}

std::string ActivityModifyDataHolder::GetActivityRangeTime(const std::string& activityId, int32_t version) const
{
    const auto item = Find(activityId, version);
    return item ? item->rangeTime : std::string();
}
