#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <functional>
#include <string>

class ICopyLevelDetailsView;
class UIBattleTowerChestDescView;
class UIBattleTowerChestView;
class UIBattleTowerFriendView;
class UIBattleTowerMainIntoView;
class UIBattleTowerMainView;
class UIBattleTowerStrategyView;
class UIBattleTowerTipView;

namespace BattleTowerServer
{
enum EKeyType : int;
enum ERequestType : int;
} // namespace BattleTowerServer

/// Leads through the battle tower. Its windows draw what BattleTowerDataMgr::DataStream brings and tell of their
/// clicks; all that follows from a click is here.
class BattleTowerMainViewLogic
{
public:
    using RequestType = BattleTowerServer::ERequestType;

    // --- the main window

    /// Tells the player when the tower isn't open to him yet.
    static void ShowBattleTowerMainView();
    static bool CheckOpen();
    static void InitMainView(UIBattleTowerMainView& view);

    /// Back to the first floor, if the player still may and there is something to reset.
    static void ResetLogic(bool showConfirmBox);
    static void ResetAndRefresh();

    /// Shows all rewards that no window has shown yet.
    static void CheckAllRewards();
    static void RefreshLuckData();

    // --- sweeps, and the time that bosses have left

    static void RaidLogic();
    /// Counts while there is something to count.
    static void CheckCountDown();
    /// One second.
    static void CountdownLoopFun();
    static void SignalSweepEnd();
    /// A sweep that runs since before the login is counted without opening the tower.
    static void BackgroudCheckSweep();

    // --- fights

    static void ShowChallengeView();
    static void InitIntoView(UIBattleTowerMainIntoView& view);
    /// The floors of the present group.
    static void ChallengeFloors();
    static void ChallengeBoss(int32_t bossCopyId, int32_t bossUUID);
    static void InitCopyIntroView(ICopyLevelDetailsView& view);

    static void HandleBattleTowerResult(bool isWin, int32_t remainTime);
    static void HandleBattleTowerBossResult(bool isWin, int32_t remainTime);
    /// Runs the action, during which the win screen finds the rewards among what was won; then they are given out.
    static void AddRewardsToBattleResultView(BattleTowerServer::IRewardsContainer* rewards,
                                             const std::function<void()>& finishedAct);

    // --- chests, friends, strategies, rules

    static void OpenChestLogic();
    static void InitChestView(UIBattleTowerChestView& view);
    static void UseLuckKey(BattleTowerServer::EKeyType type, int32_t number);

    static void ShowFriends();
    static void InitFriendView(UIBattleTowerFriendView& view);
    /// The next page, unless one is on its way.
    static void RequestFriends(int32_t pageIndex);
    static void RestoreFriendRequestState();

    static void ShowStrategies();
    static void ShowRules();

    /// The usual answer to a failure: shows the text, or that the network is bad.
    static void HandleLogicError(RequestType type, int32_t code, const std::string& text);
};
