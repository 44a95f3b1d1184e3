#pragma once

#include "activity/ActivityUtil.h"
#include "core/PSingleton.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>

/// What a running server changes in an activity without a new table.
struct ActivityModifyItem
{
    int32_t id = 0; // the activity's, whatever its kind
    std::string startTime;
    std::string endTime;
    std::map<int32_t, std::string> rewardStrMap; // gifts by the ids of the tiers
    int32_t version = 0;                         // rows of a later version know better
    std::string startViceTime;                   // from when to when the activity is announced
    std::string endViceTime;
    std::string actDesc;
    std::string rangeTime; // hours of the day

    std::string Id() const { return std::to_string(id); }
};
RECORD_FIELDS(ActivityModifyItem, id, startTime, endTime, rewardStrMap, version, startViceTime, endViceTime, actDesc,
              rangeTime)

/// Each question names the activity and the version of its row. Where the server has changed nothing, the answer is
/// nothing, and the row's own value holds.
class ActivityModifyDataHolder : public PSingleton<ActivityModifyDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);

    std::optional<ActivityPeriod> GetActivityTime(const std::string& activityId, int32_t version) const;
    std::optional<ActivityPeriod> GetActivityViceTime(const std::string& activityId, int32_t version) const;
    /// A tier's gift.
    std::string GetActivityReward(const std::string& activityId, int32_t activitySubId, int32_t version) const;
    std::string GetActivityDes(const std::string& activityId, int32_t version) const;
    std::string GetActivityRangeTime(const std::string& activityId, int32_t version) const;

private:
    std::shared_ptr<const ActivityModifyItem> Find(const std::string& activityId, int32_t version) const;

    SynDataListHolder<ActivityModifyItem> m_dataListHolder;
    std::map<int32_t, std::shared_ptr<const ActivityModifyItem>> m_ActivityModifyDic;
};

/// From when to when an activity runs: as the server says, else as its row does.
template <class Row>
ActivityPeriod ActivityRunOf(const std::string& activityId, const Row& row)
{
    return ActivityModifyDataHolder::Instance()
        .GetActivityTime(activityId, row.version)
        .value_or(ActivityUtil::PeriodOf(row));
}
