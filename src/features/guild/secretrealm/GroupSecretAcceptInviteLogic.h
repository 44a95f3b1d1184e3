#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;

/// The realm of a guild mate who has asked for help. The player sees who defends it, and joins them.
class GroupSecretAcceptInviteLogic : public PSingleton<GroupSecretAcceptInviteLogic>
{
public:
    using Lineup = std::vector<std::shared_ptr<tagRoleData>>;

    /// Shows it, if it is still there. The time is that of the invitation.
    static void RequestJoinSecret(const std::string& realmId, int64_t time);
    static void ShowView();
    /// Draws the open screen anew.
    static void FireData();
    /// Sends the lineup to the place that was tapped last.
    static void JoinSecret(const Lineup& lineup);

    /// At a groupSecret::GroupSecretIndex: the defender's team, or the lineup for a free place.
    void ShowTeamViewOrJoinSecret(int32_t index);

    // What the screen shows, by the latest records; none of it once the realm is gone.

    std::shared_ptr<const SecretBaseInfoSynData> SecretInfo() const;
    std::shared_ptr<const SecretTeamInfoSynData> TeamInfo() const;

private:
    std::string m_secretId;
    int32_t m_selectedIndex = 1;
};
