#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/count/ActivityCountTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// One of an activity's goals.
struct ActivityCountTypeSubItem
{
    std::string cfgId;
    int32_t count = 0;
    bool taken = false;
};
RECORD_FIELDS(ActivityCountTypeSubItem, cfgId, count, taken)

/// How far the player has come in an activity that counts something.
struct ActivityCountTypeItem : ActivityItem<ActivityCountTypeCfgHelper, ActivityMainType::COUNT_TYPE>
{
    using Pointer = std::shared_ptr<ActivityCountTypeItem>;
    using SubCfg = ActivityCountTypeSubCfgHelper::Pointer;

    std::string id;
    std::string cfgId;
    int32_t count = 0;
    std::vector<std::shared_ptr<ActivityCountTypeSubItem>> subItemList;

    std::vector<Pointer> groupItem; // the others on its tab; the holder puts them there

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    std::vector<std::string> GroupItems() const override;

    /// The goals of all activities on its tab, as far as the table knows them.
    std::vector<SubCfg> GetAllSubCfgs() const;
    /// The activity of that id on its tab; none when it isn't there.
    const ActivityCountTypeItem* GetItemById(const std::string& activityId) const;
    /// One of its own goals.
    bool IsSubItemTaken(int32_t subId) const;

private:
    void AddSubCfgs(std::vector<SubCfg>& rows) const;
};
RECORD_FIELDS(ActivityCountTypeItem, id, cfgId, count, subItemList)

class ActivityCountTypeItemHolder : public ActivityItemHolder<ActivityCountTypeItemHolder, ActivityCountTypeItem>
{
public:
    /// One for each tab: the first of a group has the others with it.
    List GetItemList();
};
