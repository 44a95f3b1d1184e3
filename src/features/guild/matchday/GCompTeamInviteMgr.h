#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>
#include <string_view>
#include <vector>

namespace groupCompetition
{
class TeamInvitation;
}

/// Invitations into teams, offered one after another while the player is on the meeting ground.
class GCompTeamInviteMgr : public PSingleton<GCompTeamInviteMgr>
{
public:
    using Invitation = std::shared_ptr<const groupCompetition::TeamInvitation>;

    GCompTeamInviteMgr();

    /// The server tells of one.
    void ParseTeamInviteAction(int32_t command, std::string_view message);
    /// A team that asks again takes the place of its first question.
    void InvitationCome(const Invitation& invitation);
    /// It has been answered.
    void InvitationHandle(const Invitation& invitation);
    /// The first one, if the meeting ground's screen is there. The others follow.
    void HandleOneInvitation();
    /// For tests in the chat: one that no server has sent.
    void GMInviteAction();

private:
    void EndWithTeamEvents();

    std::vector<Invitation> m_invitations;
    RemovalActions m_removals;
};
