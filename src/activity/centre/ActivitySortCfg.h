#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// The place of an activity's tab in the centre.
struct ActivitySortCfg
{
    std::string mainType; // the activity's id, whatever its kind
    int32_t sortNum = 0;
};
RECORD_FIELDS(ActivitySortCfg, mainType, sortNum)

class ActivitySortCfgHelper : public ICfgHelper<ActivitySortCfgHelper, ActivitySortCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ActivitySortCfg); }

    /// Activities that the table lacks come after all others.
    int32_t GetSortNum(const std::string& cfgId) const
    {
        constexpr int32_t Last = 999;
        const Pointer row = GetCfg(cfgId);
        return row ? row->sortNum : Last;
    }
};
