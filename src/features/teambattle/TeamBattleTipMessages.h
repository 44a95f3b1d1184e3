#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

/// An invitation, or the news that the player's team is full.
struct TBTipsInfo
{
    std::string m_TeamID;
    std::string m_HardID;
    std::string m_InviteName; // empty for a full team
    std::string m_MonsterName;
    std::string m_InviteUserID; // the team's id: who invites again replaces his invitation
    int64_t m_InviteTime = 0;   // in milliseconds of the server's time; 0 for a full team
};

/// The queue of such tips, which the main city shows one after the other.
class TeamBattleTipMessages : public PSingleton<TeamBattleTipMessages>
{
public:
    /// Once per login.
    void InitEvent();
    /// Goes before all others.
    void AddFullMemberMessage(const TBTipsInfo& tip);
    void CheckAndShowMessage();
};
