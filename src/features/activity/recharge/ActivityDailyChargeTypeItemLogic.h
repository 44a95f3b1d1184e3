#pragma once

#include <string>

/// Takes the gifts for charged gold.
class ActivityDailyChargeTypeItemLogic
{
public:
    /// Claims a goal's gift; nothing for an unknown goal.
    static void OnClickGetBtn(const std::string& activityId, const std::string& subId);
    /// Shows what the player has got for a goal.
    static void ShowReward(const std::string& subId);
    /// When he has seen it.
    static void GetRewardRefreshView();
};
