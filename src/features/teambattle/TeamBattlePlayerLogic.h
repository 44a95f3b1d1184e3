#pragma once

#include "core/PSingleton.h"

#include <memory>

struct StaticMemberTeamInfo;

/// The card of another member of the player's team, with his army. TeamBattlePlayerView shows it.
class TeamBattlePlayerLogic : public PSingleton<TeamBattlePlayerLogic>
{
public:
    static void Show(const std::shared_ptr<StaticMemberTeamInfo>& member);

    const std::shared_ptr<StaticMemberTeamInfo>& TeamData() const { return teamData; }
    void OnClickAddFriend() const;
    /// Leads to the main screen, where the chat is.
    void OnClickPrivateChat() const;

private:
    std::shared_ptr<StaticMemberTeamInfo> teamData;
};
