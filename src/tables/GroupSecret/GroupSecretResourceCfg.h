#pragma once

#include "tables/ICfgHelper.h"
#include "util/RecordFields.h"

#include <cstdint>
#include <string>

/// A kind of resource realm that guilds hold.
struct GroupSecretResourceCfg
{
    int32_t id = 0;
    int32_t gridId = 0; // its grade among those of its resource, from 1
    std::string atlas;
    std::string icon;
    std::string rewardIcon;
    std::string resIcon;
    int32_t resType = 0; // 1 coins, 2 experience, 3 stones
    std::string name;
    std::string bg;
    int32_t needTime = 0; // minutes that gathering takes
    int32_t copyId = 0;   // the level that is fought there
    int32_t reward = 0;   // item
    int32_t robNeedKeyNum = 0;
    int32_t protectTime = 0;  // minutes in which it can be attacked
    int32_t levelGroupId = 0; // of GroupSecretLevelGetResCfg
    std::string runBg;
    std::string tips;
};
RECORD_FIELDS(GroupSecretResourceCfg, id, gridId, atlas, icon, rewardIcon, resIcon, resType, name, bg, needTime, copyId,
              reward, robNeedKeyNum, protectTime, levelGroupId, runBg, tips)

class GroupSecretResourceCfgHelper : public ICfgHelper<GroupSecretResourceCfgHelper, GroupSecretResourceCfg>
{
public:
    void ReLoad() override;
    /// The first of that resource; an empty row when there is none.
    Pointer GetCfgMatchType(int32_t resType) const;
    /// None for an unknown id.
    Pointer GetCfgCatchException(int32_t id) const { return GetCfg(std::to_string(id)); }
};
