#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// A ladder of rewards that runs for some days: the more gold the player charges, the higher he comes. It has a window
/// of its own.
class ShenGongBaoLogic
{
public:
    static void Show();
    /// There is still a gift to take.
    static bool CheckIsOpen();
    /// Shows the records as they are now, if the window is open.
    static void UpdateView();

    /// Claims the gift of a step; nothing for an unknown one.
    static void OnClickGetRewardBtn(const std::string& activityId, const std::string& subId);
    /// Shows what the player has got for a step.
    static void ShowReward(const std::string& cfgId);

    /// Ids of rewards to remember until the logout.
    static void SaveGetedReward(int32_t id);
    static const std::vector<int32_t>& GetGetedReward();
};
