#pragma once

#include "core/PSingleton.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <memory>
#include <string>

class GroupSecretTeamView;

/// One defender of a realm with his lineup: whoever plunders the realm attacks him here, and the player changes his own
/// team.
class GroupSecretTeamLogic : public PSingleton<GroupSecretTeamLogic>
{
public:
    // Opened with a realm and a groupSecret::GroupSecretIndex: from the player's own realm, from that of an enemy, and
    // from one that he is invited to.

    static void ShowTeamView(const std::string& realmId, int32_t index);
    static void ShowEnemyTeamView(const std::string& realmId, int32_t index);
    static void ShowInviteTeamView(const std::string& realmId, int32_t index);
    /// Fills the window, now and whenever it is made again.
    static void InitView(GroupSecretTeamView& view);
    static void HideView();
    /// Draws the open window anew.
    static void FireData();

    /// With too few keys the player is offered some.
    static void ToBattle();
    static void ChangeTeam();

    // What the window shows, by the latest records; none of it once the realm or the defender is gone.

    std::shared_ptr<const SecretBaseInfoSynData> SecretInfo() const;
    SecretTeamInfoSynData::Defender Defender() const;

    GroupSecretTeamType teamType{};

private:
    static void Show(GroupSecretTeamType type, const std::string& realmId, int32_t index);

    std::string secretId;
    int32_t secretIndex = 0;
};
