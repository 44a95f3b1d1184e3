#pragma once

#include "activity/rank/ActivityRankTypeCfg.h"
#include "engine/scene/Component.h"

#include <string>

/// A row of the contest's page: some places, and what they bring.
class ActivityRankReward : public engine::Component
{
    COMPONENT(ActivityRankReward, engine::Component)

public:
    void UpdateData(const std::string& activityId, const ActivityRankTypeSubCfg& places);
    void HideItem();

private:
    void SetRewards(const std::vector<ActivityCfgGoods>& rewards);
    void SetRankRange(const ActivityRankTypeSubCfg& places);
};
