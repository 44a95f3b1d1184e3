#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// An activity with a ladder of rewards in a window of its own.
struct ShenGongBaoCfg
{
    int32_t id = 0;
    std::string icon;
    std::string icon2;
    int32_t sort = 0;
    std::string title;
    std::string titleBG;
    std::string startTimeStr;
    std::string endTimeStr;
    std::string isAutoRefresh;
    int32_t levelLimit = 0;
    int32_t version = 0;
};
RECORD_FIELDS(ShenGongBaoCfg, id, icon, icon2, sort, title, titleBG, startTimeStr, endTimeStr, isAutoRefresh,
              levelLimit, version)

class ShenGongBaoCfgHelper : public ICfgHelper<ShenGongBaoCfgHelper, ShenGongBaoCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ShenGongBaoCfg); }
};

/// A step of the ladder.
struct ShenGongBaoSubCfg
{
    int32_t id = 0;
    int32_t parentCfg = 0; // the activity
    std::string emailTitle;
    std::string subTitle;
    int32_t awardCount = 0; // what it takes
    std::string awardGift;  // of the common gifts
};
RECORD_FIELDS(ShenGongBaoSubCfg, id, parentCfg, emailTitle, subTitle, awardCount, awardGift)

class ShenGongBaoSubCfgHelper : public ICfgHelper<ShenGongBaoSubCfgHelper, ShenGongBaoSubCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_ShenGongBaoSubCfg); }

    /// What a step gives. Nothing, with a line in the log, when a table lacks it.
    std::vector<TagItemInfo> GetCfgReward(const std::string& cfgId) const;
    static std::vector<TagItemInfo> GetCfgReward(const ShenGongBaoSubCfg& curCfg);
};
