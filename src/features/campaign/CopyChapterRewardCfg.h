#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

/// What the player can do once the rewards of a group of chapters have filled their bar.
enum class SliderFullCall : int32_t
{
    None,
    Summon,
    StarUpgrade,
};
ENUM_NAMES(SliderFullCall, None, Summon, StarUpgrade)

/// A group of chapters whose rewards together bring a hero or an item.
struct CopyChapterRewardCfg
{
    int32_t cfgId = 0;
    int32_t nexCfgId = 0;
    std::string icon; // of the button on the map
    std::string iconDesc;
    int32_t showSlider = 0;
    int32_t needSummon = 0;
    int32_t modelId = 0; // the hero; 0 for an item
    std::string signName;
    std::string mapIds; // "1001,1002"
    int32_t totalNum = 0;
    SliderFullCall fullCall = SliderFullCall::None;

    bool ShowSlider() const { return showSlider == 1; }
    bool NeedSummon() const { return needSummon == 1; }
    std::vector<int32_t> MapIds() const;
};
RECORD_FIELDS(CopyChapterRewardCfg, cfgId, nexCfgId, icon, iconDesc, showSlider, needSummon, modelId, signName, mapIds,
              totalNum, fullCall)

class CopyChapterRewardCfgHelper : public ICfgHelper<CopyChapterRewardCfgHelper, CopyChapterRewardCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_CopyChapterReward); }
};
