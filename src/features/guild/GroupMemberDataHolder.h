#pragma once

#include "core/PSingleton.h"
#include "lineup/ArmyInfo.h"
#include "net/SynDataListHolder.h"

#include <cstdint>
#include <memory>
#include <string>

/// A member of a guild, or somebody who wants to be one. Times in milliseconds since 1970.
struct GroupMemberData
{
    std::string id;
    std::string userId;
    int32_t post = 0;       // a groupproto::GroupPost
    int64_t logoutTime = 0; // 0 while he is there
    std::string name;
    int32_t level = 0;
    std::string headId; // his portrait
    std::string headbox;
    int32_t vipLevel = 0;
    int32_t contribution = 0; // that he has left
    std::string templateId;   // his main role's form
    int32_t fighting = 0;
    int64_t applyTime = 0;
    int64_t receiveTime = 0; // when he joined
    int32_t totalContribution = 0;
    ArmyFashion armyFashion; // what he wears

    const std::string& Id() const { return id; }
    bool isOnline() const { return logoutTime == 0; }
};
RECORD_FIELDS(GroupMemberData, id, userId, post, logoutTime, name, level, headId, headbox, vipLevel, contribution,
              templateId, fighting, applyTime, receiveTime, totalContribution, armyFashion)

/// The members of the player's guild, himself included. Whoever has changed comes last.
class GroupMemberDataHolder : public PSingleton<GroupMemberDataHolder>
{
public:
    using List = SynDataListHolder<GroupMemberData>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_members.Syn(record); }
    int32_t getVersion() const { return m_members.getVersion(); }

    /// The list itself; take a copy to keep it.
    const List& getList() { return m_members.getItemList(); }
    /// All but the player.
    List GetMemberListByMe();
    /// None when he is no member.
    std::shared_ptr<GroupMemberData> getByUserId(const std::string& userId);
    std::shared_ptr<GroupMemberData> getSelf();
    bool isLeader();
    bool isAssistantLeader();

private:
    SynDataListHolder<GroupMemberData> m_members;
};

/// Who wants to join the player's guild.
class GroupApplyDataHolder : public PSingleton<GroupApplyDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record) { return m_applicants.Syn(record); }
    int32_t getVersion() const { return m_applicants.getVersion(); }
    /// The list itself; take a copy to keep it.
    const GroupMemberDataHolder::List& getList() { return m_applicants.getItemList(); }

private:
    SynDataListHolder<GroupMemberData> m_applicants;
};
