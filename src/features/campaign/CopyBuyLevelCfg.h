#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>

/// What it costs to fight more often in an elite level; the key counts the purchases.
struct CopyBuyLevelCfg
{
    int32_t times = 0;
    int32_t needPurse = 0; // gold
    int32_t count = 0;
};
RECORD_FIELDS(CopyBuyLevelCfg, times, needPurse, count)

class CopyBuyLevelCfgHelper : public ICfgHelper<CopyBuyLevelCfgHelper, CopyBuyLevelCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_CopyBuyLevelCfg); }
};
