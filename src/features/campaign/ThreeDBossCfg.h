#pragma once

#include "tables/ConfigMgr.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// Where the model of a level's boss stands before the camera that shows it on the map.
struct ThreeDBossCfg
{
    int32_t levelID = 0;
    std::string position; // "0,-0.8,4"
    std::string rotation; // angles
};
RECORD_FIELDS(ThreeDBossCfg, levelID, position, rotation)

class ThreeDBossCfgHelper : public ICfgHelper<ThreeDBossCfgHelper, ThreeDBossCfg>
{
public:
    void ReLoad() override { LoadByPath(ConfigMgr::Instance().m_3DBossPos); }
};
