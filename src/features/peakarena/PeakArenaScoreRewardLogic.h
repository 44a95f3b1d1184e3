#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"
#include "ui/ViewDataMonitor.h"

#include <cstdint>
#include <functional>
#include <vector>

struct PeakArenaScoreRewardCfg;

/// The rewards for score in the peak arena.
class PeakArenaScoreRewardLogic : public PSingleton<PeakArenaScoreRewardLogic>
{
public:
    using Ids = std::vector<int32_t>; // the typeId of rewards

    /// Opens the window once the server has told the score.
    static void Show();

    /// For the window that opens: it is drawn now and after each change.
    void InitViewEvent(std::function<void()> updateView);
    /// Takes all rewards that wait; the window says whether there are any.
    void ClickFastGetEvetn(bool have);
    /// Takes one reward.
    void ClickGetEvent(int32_t typeId, const std::vector<TagItemInfo>& rewards);
    /// After a reward was taken.
    void SetGetedReward(Ids taken);

    bool IsTaken(const PeakArenaScoreRewardCfg& row) const;
    int32_t CurScore() const { return m_CurScore; }
    /// The sum of those that he can take at his level.
    std::vector<TagItemInfo> GetAllCanGetReward() const;

private:
    Ids m_Geted;
    int32_t m_CurScore = 0;
    ViewDataMonitor m_Monitor;
};
