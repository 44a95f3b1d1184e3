/*
 * Keeps the latest records of the team, the online guild members and the player's score. Team and
 * member records are applied before their event is raised, so listeners that read the holder at
 * once find the new state; the score's holder raises none.
 */
#include "guild/matchday/GCompTeamHolders.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompTypes.h"

GCompTeamInfo::GCompTeamInfo(bool isLeader, std::shared_ptr<ArmyInfoSimple> army,
                             groupCompetition::GCBattleResult result)
    : isLeader(isLeader), armyInfo(std::move(army)), battleResult(result)
{
    if (armyInfo && armyInfo->player)
    {
        userId = armyInfo->player->id;
    }
}

const ArmyInfoSimple& GCompTeamInfo::ArmyInfo() const
{
    static const ArmyInfoSimple nobody;
    return armyInfo ? *armyInfo : nobody;
}

bool GCompTeamHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_team.Syn(record);
    UIEventMgr::Raise(GCompEvent::TeamStatueChange);
    return isApplied;
}

std::shared_ptr<const GCompTeamSyn::Members> GCompTeamHolder::GetTeamInfo() const
{
    const auto team = m_team.get();
    // Points to the members but shares ownership of the whole record, which lives as long as a
    // caller holds the result.
    return team ? std::shared_ptr<const GCompTeamSyn::Members>(team, &team->members) : nullptr;
}

std::string GCompTeamHolder::LeadId() const
{
    const auto team = m_team.get();
    return team ? team->leaderId : "";
}

bool GCompOnlineMemberHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    const bool isApplied = m_members.Syn(record);
    UIEventMgr::Raise(GCompEvent::OnlineMemberUpdate);
    return isApplied;
}

bool GCompMemberDataHolder::Syn(const DataSyn::MsgDataSyn& record)
{
    // Taken before the new record is applied: a score of 40 followed by 55 makes GetNewAddScore
    // return 15.
    m_old = m_member.get();
    return m_member.Syn(record);
}

int32_t GCompMemberDataHolder::GetNewAddScore() const
{
    const auto present = m_member.get();
    return present && m_old ? present->score - m_old->score : 0;
}
