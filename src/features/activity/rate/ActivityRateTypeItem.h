#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/rate/ActivityRateTypeCfg.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// An announcement of better rates.
struct ActivityRateTypeItem : ActivityItem<ActivityRateTypeCfgHelper, ActivityMainType::RATE_TYPE>
{
    std::string id;
    std::string cfgId;
    std::string title;
    std::string titleBG;
    std::string subTitle;
    GoToType goToType = GoToType::NONE;
    int32_t sort = 0;

    const std::string& Id() const { return id; }
    std::string CfgId() const override { return cfgId; }
    /// It is announced now.
    bool Open() const override;
};
RECORD_FIELDS(ActivityRateTypeItem, id, cfgId, title, titleBG, subTitle, goToType, sort)

/// The announcements are those of the table. The server's records of them are taken, and nobody asks for them.
class ActivityRateTypeItemHolder : public Singleton<ActivityRateTypeItemHolder>
{
public:
    using List = std::vector<std::shared_ptr<ActivityRateTypeItem>>;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_dataListHolder.Syn(record); }
    /// All of them, announced now or not.
    static List GetItemList();

private:
    SynDataListHolder<ActivityRateTypeItem> m_dataListHolder;
};
