#pragma once

#include "protocol/BattleTowerServer/BattleTowerReplies.h"

#include <cstdint>
#include <string>
#include <vector>

class UIBattleTowerChestView;
class UIBattleTowerFriendView;
class UIBattleTowerMainIntoView;
class UIBattleTowerMainView;
struct TagItemInfo;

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
    /// Out of a reply's list, so that nobody shows them again.
    static std::vector<TagItemInfo> TakeRewards(BattleTowerServer::IRewardsContainer& rewards);
    static void RefreshLuckData();

    // --- the challenge window

    /// Offers a reset when the top has been reached.
    static void ShowChallengeView();
    static void InitIntoView(UIBattleTowerMainIntoView& view);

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
    /// When the next group can't be asked for, which the player needn't know.
    static void ShowPossibleBug(RequestType type, int32_t code, const std::string& text);
};
