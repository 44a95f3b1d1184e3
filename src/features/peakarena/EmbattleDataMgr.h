#pragma once

#include "functional/EventStream.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class ITeamInfo;
class tagRoleData;
struct tagItemData;
namespace PeakArenaService
{
class TeamRecord;
}

/// Modes whose lineup has several teams.
enum class CopyTypeEnum : int32_t
{
    PeakArena = 0,
};

/// What the window shows of a lineup with several teams. A team is the main role, who is never listed in it, with up to
/// four heroes and a magic weapon.
class EmbattleData
{
public:
    using Role = std::shared_ptr<tagRoleData>;
    using RoleList = std::vector<Role>;
    using Teams = std::vector<std::shared_ptr<PeakArenaService::TeamRecord>>;

    Teams teams;   // copies, which the player arranges
    Teams upTeams; // the enemy's; empty without one
    CopyTypeEnum copyEnum = CopyTypeEnum::PeakArena;
    int32_t curTeamIndex = 0;
    RoleList allHeroList;    // the main role, then the strongest first; each knows his team
    RoleList bottomHeroList; // those that are listed
    Role curSelectHero;      // who came into a team last; may be none

    /// Of the present team.
    std::string MagicID() const;
    int64_t Power() const;
    /// Those who stand on the stage, the main role first. They learn their positions.
    RoleList MidTeamHeros() const;

    /// The enemy's team that meets the present one, or none.
    std::shared_ptr<const ITeamInfo> UpTeamInfo() const;

    int32_t TeamCnt() const { return static_cast<int32_t>(teams.size()); }
    /// Both are 0 for a team that isn't there.
    int32_t GetHeroCnt(int32_t teamIdx) const;
    int32_t GetTeamIDByIndex(int32_t teamIdx) const;
    /// -1 when no team has that id.
    int32_t GetTeamIndex(int32_t teamId) const;
    bool IsInCurTeamOrIsMainRole(std::string_view hero) const;
    /// All that the player has placed.
    int32_t GetHeroCntInTeams() const;

    /// None behind the last one.
    PeakArenaService::TeamRecord* TeamAt(int32_t teamIdx) const;
    PeakArenaService::TeamRecord* CurTeam() const { return TeamAt(curTeamIndex); }
    /// The first team that holds the hero, or none.
    PeakArenaService::TeamRecord* TeamOf(std::string_view hero) const;
};

/// Arranges the teams of one opening of the window. Nothing is told to it before FireData.
class EmbattleDataMgr
{
public:
    using DataPointer = std::shared_ptr<const EmbattleData>;
    using Teams = EmbattleData::Teams;

    static constexpr int32_t MAX_TEAM_HERO_CNT = 5; // with the main role

    EmbattleDataMgr(const Teams& teams, Teams upTeams, CopyTypeEnum type);

    const EmbattleData& Data() const { return *m_data; }
    /// Holds the data from the start.
    FRP::IEventStream<DataPointer> DataUpdator() const { return m_dataStream; }
    void FireData() const { m_dataStream.Fire(m_data); }
    /// Others hold what there was.
    void Clear() { m_data = std::make_shared<EmbattleData>(); }

    void UpdateTeams(const Teams& teams);
    void UpdateBottomList(const std::function<bool(const tagRoleData& role)>& isListed);
    /// Asks again for the player's heroes, and who is in which team.
    void UpdateAllHeroList();
    /// None for an id that isn't listed.
    void UpdateCurSelHero(std::string_view hero);
    void ShowTeam(int32_t teamIdx);

    /// Also takes him out of the team that he was in. False when he is there already, or there is no such team.
    bool MoveHeroIntoTeam(const std::string& hero, int32_t teamIdx);
    void RemoveHeroFromTeam(std::string_view hero);
    /// False when the present team has that weapon already.
    bool UpdateMagic(const tagItemData& weapon);

private:
    std::shared_ptr<EmbattleData> m_data = std::make_shared<EmbattleData>();
    FRP::EventStream<DataPointer> m_dataStream{2};
};
