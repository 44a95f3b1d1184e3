#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "teambattle/TeamBattleRecords.h"

#include <cstdint>
#include <memory>
#include <string>

/// The player's own record of the team battle.
class UserTeamBattleDataHolder : public PSingleton<UserTeamBattleDataHolder>
{
public:
    /// Whoever has no team any more leaves its room.
    bool Syn(const DataSyn::MsgDataSyn& record);
    int32_t GetVersion() const { return dataSingleHolder.getVersion(); }
    std::shared_ptr<UserTeamBattleData> get() const { return dataSingleHolder.get(); }

    /// Challenges that the player has left today; 0 or less: none.
    int32_t GetLeftChallengeTime(const std::string& hardId) const;

private:
    SynDataSingleHolder<UserTeamBattleData> dataSingleHolder;
};
