#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

/// A guild's skill, or how far a member has learnt it.
struct GroupSkillItem
{
    std::string id;
    int32_t level = 0;

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(GroupSkillItem, id, level)

/// The player as a member of his guild. Times in milliseconds since 1970.
struct UserGroupData
{
    std::string groupId; // empty without a guild
    std::string groupName;
    int64_t quitGroupTime = 0; // when he last left one
    int64_t sendEmailTime = 0; // when he last wrote to all members
    std::vector<std::string> applyGroupIdList;
    std::map<std::string, std::shared_ptr<GroupSkillItem>> studySkill;
    int32_t contribution = 0; // his guild coins
    int64_t joinTime = 0;
    int32_t dayContribution = 0; // what his tokens have brought today
};
RECORD_FIELDS(UserGroupData, groupId, groupName, quitGroupTime, sendEmailTime, applyGroupIdList, studySkill,
              contribution, joinTime, dayContribution)

enum class GroupDataEvent : int32_t
{
    GROUP_DATA_UPDATE, // after each sync of the player's own record
};
ENUM_NAMES(GroupDataEvent, GROUP_DATA_UPDATE)

/// Whether and where the player is in a guild.
class UserGroupDataHolder : public PSingleton<UserGroupDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None before the server has told.
    std::shared_ptr<const UserGroupData> get() const { return m_data.get(); }
    int32_t getVersion() const { return m_data.getVersion(); }

    bool hasGroup() const { return !GetGroupId().empty(); }
    std::string GetGroupId() const { return get() ? get()->groupId : std::string(); }
    std::string GetGroupName() const { return get() ? get()->groupName : std::string(); }
    int64_t GetSendGroupEmailTime() const { return get() ? get()->sendEmailTime : 0; }

private:
    SynDataSingleHolder<UserGroupData> m_data;
};
