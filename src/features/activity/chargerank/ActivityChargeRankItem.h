/*
 * Holds the player's own record of a ranking by charged gold, filled by the data sync and read by
 * the ranking's view.
 */
#pragma once

#include "activity/centre/ActivityItem.h"
#include "activity/chargerank/ActivityChargeRankCfg.h"

#include <cstdint>
#include <string>

/// What the player has charged during an activity that ranks it.
struct ActivityChargeRankItem : ActivityItem<ActivityChargeRankCfgHelper, ActivityMainType::CHARGE_RANK>
{
    // A number here, though the holder's other kinds keep text, so Id() converts it.
    int32_t id = 0;
    std::string cfgId;
    int32_t version = 0;
    // The view shows it as the amount charged so far.
    int32_t finishCount = 0;
    bool hasViewed = false;

    std::string Id() const { return std::to_string(id); }
    std::string CfgId() const override { return cfgId; }
};
RECORD_FIELDS(ActivityChargeRankItem, id, cfgId, version, finishCount, hasViewed)

class ActivityChargeRankItemHolder : public ActivityItemHolder<ActivityChargeRankItemHolder, ActivityChargeRankItem>
{
};
