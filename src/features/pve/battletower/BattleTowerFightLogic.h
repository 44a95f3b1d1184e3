#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <functional>

class ICopyLevelDetailsView;

/// The ways into the battle tower's fights, and what follows them.
class BattleTowerFightLogic
{
public:
    /// For the floors of the group that comes next.
    static void ChallengeFloors();
    static void ChallengeBoss(int32_t bossCopyId, int32_t bossUUID);
    static void InitCopyIntroView(ICopyLevelDetailsView* view);

    static void HandleBattleTowerResult(bool isWin, int32_t remainTime);
    static void HandleBattleTowerBossResult(bool isWin, int32_t remainTime);
    /// Runs the action, during which the win screen finds the rewards among what was won; then they are given out.
    static void AddRewardsToBattleResultView(BattleTowerServer::IRewardsContainer* rewards,
                                             const std::function<void()>& finishedAct);
};
