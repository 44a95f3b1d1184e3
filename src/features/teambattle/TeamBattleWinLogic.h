#pragma once

#include "core/PSingleton.h"
#include "playerdata/TagItemInfo.h"
#include "teambattle/TeamBattleRecords.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace FriendService
{
class FriendResponse;
}

/// After a won wave: what each member's army has done, and what the wave pays.
class TeamBattleWinLogic : public PSingleton<TeamBattleWinLogic>
{
public:
    /// How team battles end: a result's screen, and the report to the server.
    static void TeamBattleResult(bool isWin, int32_t restTime);
    /// Asks who the player's friends are; it opens without the answer too.
    static void Show();

    /// In the order in which they fought.
    const std::vector<TeamBattleArmyWinDetail>& OwnerArmy() const { return m_ownerArmy; }
    /// What the wave's row pays, and at last its score.
    static std::vector<TagItemInfo> Rewards();
    /// Offers a member friendship, or says why not.
    void ClickAddBtn(size_t member);
    /// He has been asked.
    static void AddFriendSuccess(const std::string& userId);
    /// Back to the city.
    static void OnHideViewEvent();

private:
    void SetViewData();
    void SetFriends(const FriendService::FriendResponse& friends);
    /// Of the player's side, by unit.
    static std::map<std::string, int32_t> GetBattleHurtValue();

    std::vector<TeamBattleArmyWinDetail> m_ownerArmy;
};
