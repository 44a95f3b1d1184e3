#pragma once

#include "core/PSingleton.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "net/SynDataListHolder.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <memory>
#include <string>

/// The player's team. Tells of each record with TeamStatueChange.
class GCompTeamHolder : public PSingleton<GCompTeamHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// Its members. None without a team.
    std::shared_ptr<const GCompTeamSyn::Members> GetTeamInfo() const;
    /// The leader's user id; empty without a team.
    std::string LeadId() const;

private:
    SynDataSingleHolder<GCompTeamSyn> m_team;
};

/// Who of his guild can be invited. Tells of each record with OnlineMemberUpdate.
class GCompOnlineMemberHolder : public PSingleton<GCompOnlineMemberHolder>
{
public:
    using List = SynDataListHolder<GCompOnlineMemberSyn>::List;

    bool Syn(const DataSyn::MsgDataSyn& record);
    /// The list itself, in which the next records are applied.
    List& GetOnlineMembers() { return m_members.getItemList(); }

private:
    SynDataListHolder<GCompOnlineMemberSyn> m_members;
};

/// The player's own score.
class GCompMemberDataHolder : public PSingleton<GCompMemberDataHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None before the first record.
    std::shared_ptr<const GCompMember> GetMemberInfo() const { return m_member.get(); }
    /// What the last record has brought; 0 for the first one.
    int32_t GetNewAddScore() const;

private:
    SynDataSingleHolder<GCompMember> m_member;
    std::shared_ptr<const GCompMember> m_old;
};
