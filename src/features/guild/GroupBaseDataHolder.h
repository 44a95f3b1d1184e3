#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <memory>
#include <string>

/// A guild as its members know it. Times in milliseconds since 1970.
struct GroupBaseData
{
    std::string id;
    int32_t groupLevel = 0;
    int32_t groupExp = 0; // within the level
    std::string groupName;
    std::string iconId;
    int32_t supplies = 0;
    std::string announcement; // for members
    std::string declaration;  // for players who look for a guild
    int32_t validateType = 0; // groupproto::GroupValidateType: how applications are handled
    int32_t applyLevel = 0;   // of the player, at least
    int64_t dismissTime = 0;  // when its end was ordered; 0 for never
    int32_t token = 0;
    int32_t daySupplies = 0; // gained today
    int32_t dayExp = 0;

    /// Milliseconds until the guild ends; 0 unless that was ordered.
    int64_t DismissLeftTime() const;
};
RECORD_FIELDS(GroupBaseData, id, groupLevel, groupExp, groupName, iconId, supplies, announcement, declaration,
              validateType, applyLevel, dismissTime, token, daySupplies, dayExp)

/// The player's guild.
class GroupBaseDataHolder : public PSingleton<GroupBaseDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None without a guild.
    std::shared_ptr<const GroupBaseData> get() const { return m_data.get(); }

    /// As the requests tell it: 0 before the first record.
    int32_t GetVersion() const { return m_version; }
    /// After the player has left his guild: what is held is worth nothing.
    void ResetVersion() { m_version = -1; }

private:
    SynDataSingleHolder<GroupBaseData> m_data;
    int32_t m_version = 0;
};
