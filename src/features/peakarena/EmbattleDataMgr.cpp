/*
 * Holds the teams that the player is arranging and answers what the window asks about them. The
 * manager works on its own records, made from the given teams, and changes them in place;
 * EmbattleData only looks things up. allHeroList follows the teams: each hero in it carries the ID
 * of its team or -1, and UpdateAllHeroList restores that after changes. bottomHeroList is a
 * selection from it that has to be renewed separately.
 */
#include "peakarena/EmbattleDataMgr.h"

#include "hero/RoleMgr.h"
#include "lineup/EmbattleFormationLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "util/Numbers.h"

#include <algorithm>
#include <iterator>

using PeakArenaService::TeamRecord;

namespace
{

bool Holds(const TeamRecord& team, std::string_view hero)
{
    return std::ranges::count(team.Message().heroids(), hero) > 0;
}

/// Without those that are none.
EmbattleData::Teams CopiesOf(const EmbattleData::Teams& teams)
{
    EmbattleData::Teams copies;
    for (const auto& team : teams)
    {
        // Leaving out empty entries lets the other methods dereference each team unchecked. The
        // rest close up: from A, none, B come A and B, with B at index 1.
        if (auto copy = TeamRecord::Create(team.get()))
        {
            copies.push_back(std::move(copy));
        }
    }
    return copies;
}

} // namespace

// --- what the window shows

TeamRecord* EmbattleData::TeamAt(int32_t teamIdx) const
{
    // Any index outside the list gives null, so callers may pass one that they haven't checked.
    return teamIdx >= 0 && teamIdx < TeamCnt() ? teams[teamIdx].get() : nullptr;
}

TeamRecord* EmbattleData::TeamOf(std::string_view hero) const
{
    const auto found = std::ranges::find_if(teams, [hero](const auto& team) { return Holds(*team, hero); });
    return found == teams.end() ? nullptr : found->get();
}

std::string EmbattleData::MagicID() const
{
    const TeamRecord* team = CurTeam();
    return team ? team->MagicId() : std::string();
}

// Adds the main role to the heroes of the current team, though the team's record doesn't have to
// list it. A role without attributes counts as 0, and without a current team the main role's value
// is the result. The main role has to exist.
int64_t EmbattleData::Power() const
{
    const GameData& data = GameData::Instance();
    const auto fightingOf = [&data](const std::string& role) -> int64_t
    {
        const auto attributes = data.GetAttrDatabyDataHolder(role);
        return attributes ? attributes->fighting : 0;
    };
    int64_t power = fightingOf(GameData::MainRole()->UUID());
    if (const TeamRecord* team = CurTeam())
    {
        for (const std::string& hero : team->Message().heroids())
        {
            power += fightingOf(hero);
        }
    }
    return power;
}

// The main role comes first, then the team's heroes in the order of their places. Heroes that
// GameData doesn't know are left out.
EmbattleData::RoleList EmbattleData::MidTeamHeros() const
{
    RoleList roles{GameData::MainRole()};
    const TeamRecord* team = CurTeam();
    if (!team)
    {
        return roles;
    }
    for (const auto& place : team->Message().heropositions())
    {
        if (Role hero = GameData::Instance().GetHeroByUUId(place.heroid()))
        {
            // Writes to the hero itself, although the method is const: its position becomes the
            // one it has in the current team.
            hero->SetPosition(place.pos());
            roles.push_back(std::move(hero));
        }
    }
    return roles;
}

std::shared_ptr<const ITeamInfo> EmbattleData::UpTeamInfo() const
{
    return curTeamIndex >= 0 && curTeamIndex < std::ssize(upTeams) ? upTeams[curTeamIndex] : nullptr;
}

int32_t EmbattleData::GetHeroCnt(int32_t teamIdx) const
{
    const TeamRecord* team = TeamAt(teamIdx);
    return team ? team->HeroCnt() : 0;
}

int32_t EmbattleData::GetTeamIDByIndex(int32_t teamIdx) const
{
    const TeamRecord* team = TeamAt(teamIdx);
    // 0 stands for no such team here, while a hero without a team carries -1.
    return team ? team->TeamID() : 0;
}

// Searches from the back and ends at -1 if no team has the ID. For IDs 3, 5, 5 a search for 5
// gives 2, and a search for 9 gives -1.
int32_t EmbattleData::GetTeamIndex(int32_t teamId) const
{
    int32_t team = TeamCnt() - 1;
    while (team >= 0 && teams[team]->TeamID() != teamId)
    {
        --team;
    }
    return team;
}

bool EmbattleData::IsInCurTeamOrIsMainRole(std::string_view hero) const
{
    const TeamRecord* team = CurTeam();
    return hero == GameData::MainRole()->UUID() || (team && Holds(*team, hero));
}

int32_t EmbattleData::GetHeroCntInTeams() const
{
    int32_t count = 0;
    for (const auto& team : teams)
    {
        count += team->HeroCnt();
    }
    return count;
}

// --- what the player changes

EmbattleDataMgr::EmbattleDataMgr(const Teams& teams, Teams upTeams, CopyTypeEnum type)
{
    m_data->upTeams = std::move(upTeams);
    m_data->copyEnum = type;
    // Builds allHeroList as well, so it has to come before the bottom list is taken from it. At
    // first that one lists all heroes.
    UpdateTeams(teams);
    m_data->bottomHeroList = m_data->allHeroList;
    m_dataStream.Hold(m_data);
}

// Replaces all records, so changes made to the former ones are dropped, and pointers from TeamAt
// or TeamOf must not be kept across this call. The bottom list, the selection and the current
// index stay as they are.
void EmbattleDataMgr::UpdateTeams(const Teams& teams)
{
    m_data->teams = CopiesOf(teams);
    UpdateAllHeroList();
}

void EmbattleDataMgr::UpdateAllHeroList()
{
    auto& heroes = m_data->allHeroList;
    heroes = GameData::Instance().getAllHeroList();
    // Stable, so heroes that compare equal keep the order in which GameData gave them.
    std::ranges::stable_sort(heroes, [](const auto& a, const auto& b) { return RoleMgr::CompareHas(*a, *b) < 0; });
    // Inserted after the sorting, which would otherwise move the main role from the front.
    heroes.insert(heroes.begin(), GameData::MainRole());
    for (const auto& hero : heroes)
    {
        const TeamRecord* team = m_data->TeamOf(hero->UUID());
        // Set for heroes without a team too, or they would keep the ID of the team they have left.
        hero->SetTeamId(team ? team->TeamID() : -1);
    }
}

// Filters allHeroList and keeps its order, so that list has to be up to date first.
void EmbattleDataMgr::UpdateBottomList(const std::function<bool(const tagRoleData& role)>& isListed)
{
    m_data->bottomHeroList.clear();
    std::ranges::copy_if(m_data->allHeroList, std::back_inserter(m_data->bottomHeroList),
                         [&isListed](const auto& hero) { return isListed(*hero); });
}

void EmbattleDataMgr::UpdateCurSelHero(std::string_view hero)
{
    const auto found = std::ranges::find(m_data->allHeroList, hero, &tagRoleData::UUID);
    // An unknown hero clears the selection.
    m_data->curSelectHero = found == m_data->allHeroList.end() ? nullptr : *found;
}

void EmbattleDataMgr::ShowTeam(int32_t teamIdx)
{
    // The selected hero belonged to the view of the former team. The index is stored unchecked;
    // UpTeamInfo tests the range when it reads it.
    m_data->curSelectHero = nullptr;
    m_data->curTeamIndex = teamIdx;
}

// All checks come before the first change, so a false result leaves the teams as they were: no
// such team, the hero already in it, or a hero that isn't in allHeroList.
bool EmbattleDataMgr::MoveHeroIntoTeam(const std::string& hero, int32_t teamIdx)
{
    TeamRecord* const target = m_data->TeamAt(teamIdx);
    const auto role = std::ranges::find(m_data->allHeroList, hero, &tagRoleData::UUID);
    if (!target || Holds(*target, hero) || role == m_data->allHeroList.end())
    {
        return false;
    }
    // A hero stands in one team at most, so it leaves its former team before it joins the new one.
    for (const auto& team : m_data->teams)
    {
        team->RemoveHeroById(hero);
    }
    // The next position depends on those that the target's heroes already hold, so they are
    // collected before the hero is added.
    std::vector<int32_t> taken;
    for (const auto& place : target->Message().heropositions())
    {
        taken.push_back(place.pos());
    }
    const int32_t position = EmbattleFormationLogic::GetNextPositionIndex(taken);
    // The record and the role have to agree, so the position goes into both, and the role gets the
    // team's ID as well. That spares a rebuild of the whole list.
    target->AddHeroIdAndPosition({hero, position});
    (*role)->SetPosition(position);
    (*role)->SetTeamId(target->TeamID());
    return true;
}

void EmbattleDataMgr::RemoveHeroFromTeam(std::string_view hero)
{
    if (hero.empty())
    {
        return;
    }
    for (const auto& team : m_data->teams)
    {
        team->RemoveHeroById(hero);
    }
    // Gives the hero its -1 back. The bottom list isn't filtered again here.
    UpdateAllHeroList();
}

// True only if the team's weapon has changed; choosing the one it already has changes nothing.
bool EmbattleDataMgr::UpdateMagic(const tagItemData& weapon)
{
    TeamRecord* const team = m_data->CurTeam();
    if (!team || weapon.id.empty() || team->MagicId() == weapon.id)
    {
        return false;
    }
    team->Message().set_magicid(weapon.id);
    // ID and level have to come from the same weapon, so they are set together.
    team->Message().set_magiclevel(ParseInt(weapon.getExtendAttr(ItemBag::Magic_Level).value_or("")));
    return true;
}
