#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/online/ActivityTimeCountTypeCfg.h"

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One gift of the ladder, as the player stands with it.
struct ActivityTimeCountTypeSubItem
{
    std::string cfgId;
    int32_t count = 0;
    bool taken = false;

    /// None, with a line in the log, when the table has no such gift.
    ActivityTimeCountTypeSubCfgHelper::Pointer Cfg() const;
    /// The seconds that all gifts before it need.
    int32_t GetPreCfgsAccumulativeTime() const;
};
RECORD_FIELDS(ActivityTimeCountTypeSubItem, cfgId, count, taken)

/// The gifts for time on line, which come one after another. They are claimed on the main screen and have no tab.
struct ActivityTimeCountTypeItem : ActivityItem<ActivityTimeCountTypeCfgHelper, ActivityMainType::TIME_COUNT_TYPE>
{
    using SubItem = std::shared_ptr<ActivityTimeCountTypeSubItem>;

    std::string id;
    std::string cfgId;
    int32_t count = 0; // seconds on line since the last gift, as the server has counted them
    std::vector<SubItem> subItemList;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    bool Open() const override { return true; }

    /// By their ids as texts.
    void SortSubItem();
    /// The one that the player is waiting for or can claim; none when he has them all.
    SubItem GetCurrentSubItem() { return GetUntaken(0); }
    /// The one after it.
    SubItem GetNextSubItem() { return GetUntaken(1); }
    bool IsAllTaken() { return !GetCurrentSubItem(); }
    bool CanTake();

private:
    /// Gifts that the table doesn't know are passed over.
    SubItem GetUntaken(size_t place);
};
RECORD_FIELDS(ActivityTimeCountTypeItem, id, cfgId, count, subItemList)

class ActivityTimeCountTypeItemHolder
    : public ActivityItemHolder<ActivityTimeCountTypeItemHolder, ActivityTimeCountTypeItem>
{
public:
    /// The countdown begins anew with it.
    bool Syn(const DataSyn::MsgDataSyn& record);

    /// Each record brings a new one. Before the first there is one without gifts.
    std::shared_ptr<ActivityTimeCountTypeItem> GetTimeCountItem();

private:
    std::shared_ptr<ActivityTimeCountTypeItem> m_standIn;
};
