#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <unordered_map>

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
    void ReLoad() override
    {
        const auto readNumbers = [this]
        {
            m_sortNums.clear();
            for (const Pointer& row : GetAllCfg())
            {
                m_sortNums[row->mainType] = row->sortNum;
            }
        };
        LoadByPath(ConfigMgr::Instance().m_ActivitySortCfg, readNumbers);
        readNumbers();
    }

    /// Activities that the table lacks come after all others.
    int32_t GetSortNum(const std::string& cfgId) const
    {
        constexpr int32_t Last = 999;
        const auto found = m_sortNums.find(cfgId);
        return found == m_sortNums.end() ? Last : found->second;
    }

private:
    std::unordered_map<std::string, int32_t> m_sortNums; // the last row of an activity counts
};
