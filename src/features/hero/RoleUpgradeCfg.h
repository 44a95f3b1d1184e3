#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>

/// What a level of the main role brings.
struct RoleUpgradeCfg
{
    int32_t level = 0;
    int32_t maxPower = 0;     // shown beside the player's power
    int32_t mostPower = 0;    // from here on rewards of power are refused
    int32_t recoverPower = 0; // given at this level
    int32_t potential = 0;
    std::string openFun; // what opens

    /// The same, or "none".
    std::string toOpenFun() const { return openFun.empty() ? "无" : openFun; }
};
RECORD_FIELDS(RoleUpgradeCfg, level, maxPower, mostPower, recoverPower, potential, openFun)

class RoleUpgradeCfgHelper : public ICfgHelper<RoleUpgradeCfgHelper, RoleUpgradeCfg>
{
public:
    void ReLoad() override;
    static Pointer GetConfig(int32_t level) { return Instance().GetCfg(std::to_string(level)); }
};
