/*
 * Keeps the teams of players and residents who fight waves together, from founding to the last
 * wave. The world's state holds the teams, while each client's own records hold his team's id, his
 * count of challenges and a picture of the team. TellTeam copies the shared state into those
 * records, so a change to a team reaches its members only through it. Release clears the records
 * again when a member leaves or the last wave is won. The hooks at the end prepare each player's
 * record, reset it on a new day and show when his team is full.
 */
#include "localserver/services/TeamBattleTeams.h"

#include "localserver/Armies.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/ConfigMgr.h"
#include "teambattle/TeamBattleTables.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <tuple>

namespace localserver
{

namespace
{

// The map's nodes don't move, so pointers and references to a team stay valid while others are
// founded, until that team itself is erased.
struct BattleTeams
{
    std::map<std::string, BattleTeam> teams;
    // Only counts up, so the id of an ended team isn't given out again. It also varies which
    // residents found the next team.
    int32_t lastNumber = 0;
};
RECORD_FIELDS(BattleTeams, teams, lastNumber)

/// What a player has saved for these battles.
struct TeamArmy
{
    std::string weapon;
    Places places; // none: he goes as in the campaign
};
RECORD_FIELDS(TeamArmy, weapon, places)

TableRows<TeamBattleTeamCfg> Difficulties(World& world)
{
    return world.tables.Get<TeamBattleTeamCfg>(ConfigMgr::Instance().m_TeamBattleTeamCfg);
}

int64_t LevelOfPlayer(const Player& player)
{
    return player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level");
}

// An id that FindPerson doesn't find counts as no client.
bool HasClient(World& world, const BattleTeam& team)
{
    return std::ranges::any_of(team.members,
                               [&world](const std::string& id)
                               {
                                   const Player* const member = FindPerson(world, id);
                                   return member && !IsResident(*member);
                               });
}

// Takes the id by value because callers pass the team's own id, which is destroyed with the team
// during the erase.
void EndTeam(World& world, std::string id)
{
    world.states.Get<BattleTeams>().teams.erase(id);
}

/// He is in no team any more.
void Release(Player& player, const BattleTeam& team, bool hasFought)
{
    // TellTeam writes no records for residents, so there is nothing to clear.
    if (IsResident(player))
    {
        return;
    }
    UserTeamBattleData fighter = TeamFighterOf(player);
    fighter.teamID.clear();
    fighter.memPos.clear();
    fighter.finishedLoops.clear();
    // One challenge at most, however many waves were won. Reads the difficulty from the team, so
    // this has to happen before EndTeam.
    fighter.finishedHardMap[team.hardID].finishTimes += hasFought ? 1 : 0;
    StoreTeamFighter(player, fighter);
    player.records.Remove(DataSyn::TEAM_BATTLE_TEAM, player.id);
}

// The army is taken at this moment, so a lineup changed by SetTeamArmy shows to the others only
// after the next TellTeam.
std::shared_ptr<StaticMemberTeamInfo> DescribeMember(Player& member)
{
    const ArmyInfo army = TeamArmyOf(member);
    auto info = std::make_shared<StaticMemberTeamInfo>();
    info->userID = member.id;
    info->userStaticTeam = std::make_shared<ArmyInfoSimple>(SimpleOf(army));
    info->fashionUsing = army.armyFashion;
    for (const auto& hero : army.heroList)
    {
        info->heroPosMap[hero->roleBaseInfo->id] = hero->position;
    }
    return info;
}

/// Two residents of about the player's level.
void LetResidentsFound(Player& player, const std::string& hardId)
{
    // The temporary team has no id and no members, so nobody is left out and residents in any team
    // of this difficulty move behind the free ones.
    const std::vector<Player*> residents = ResidentsFor(player, {.hardID = hardId});
    // Read before FoundTeam raises it, so both picks use the same number. With 7 and a choice of
    // 6, residents 1 and 2 (counted from 0) make the team; after it the number is 8, and the next
    // pair is 2 and 3.
    const auto number = static_cast<size_t>(player.world.states.Get<BattleTeams>().lastNumber);
    constexpr size_t Near = 6; // so that not all teams have the same two
    const size_t choice = std::min(Near, residents.size());
    // With a single resident both picks would be the same person.
    if (choice > 1)
    {
        BattleTeam& team = FoundTeam(*residents[number % choice], hardId);
        JoinTeam(*residents[(number + 1) % choice], team);
    }
}

} // namespace

bool BattleTeam::Has(const std::string& userId) const
{
    return std::ranges::count(members, userId) > 0;
}

// --- the player's record

UserTeamBattleData TeamFighterOf(const Player& player)
{
    return player.records.Get<UserTeamBattleData>(DataSyn::USER_TEAM_BATTLE, player.id);
}

void StoreTeamFighter(Player& player, const UserTeamBattleData& fighter)
{
    player.records.SetIfNew(DataSyn::USER_TEAM_BATTLE, player.id, fighter);
}

// The difficulty's daily number, less those used, plus what each purchase brought. With 2 a day, 1
// used and two purchases of 1 each, 2 - 1 + 1 + 1 = 3 are left. An unknown difficulty, or one
// without an entry in the player's record, gives 0.
int32_t ChallengesLeft(const Player& player, const std::string& hardId)
{
    const auto difficulty = Difficulties(player.world).Find(hardId);
    const UserTeamBattleData fighter = TeamFighterOf(player);
    const auto today = fighter.finishedHardMap.find(hardId);
    if (!difficulty || today == fighter.finishedHardMap.end())
    {
        return 0;
    }
    const auto prices = player.world.tables.Get<TeamBattleCostCfg>(ConfigMgr::Instance().m_TeamBattleCostCfg);
    int32_t challenges = difficulty->times - today->second.finishTimes;
    for (int32_t purchase = 1; purchase <= today->second.buyTimes; ++purchase)
    {
        const auto row = prices.Find(fmt::format("{}_{}", hardId, purchase));
        challenges += row ? row->numbers : 0;
    }
    return challenges;
}

// --- teams

BattleTeam* FindTeam(World& world, const std::string& id)
{
    auto& teams = world.states.Get<BattleTeams>().teams;
    const auto found = teams.find(id);
    return found == teams.end() ? nullptr : &found->second;
}

// Goes by the id in the player's record, so it finds nothing for a resident, after Release, or
// when the id belongs to a team that has ended.
BattleTeam* TeamOf(const Player& player)
{
    const Json::Object* const fighter = player.records.Find(DataSyn::USER_TEAM_BATTLE, player.id);
    const Json::Value* const team = fighter ? fighter->if_contains("teamID") : nullptr;
    return team ? FindTeam(player.world, std::string(team->as_string())) : nullptr;
}

std::vector<Player*> ResidentsFor(const Player& player, const BattleTeam& team)
{
    std::vector<Player*> residents = PeopleAround(player);
    std::erase_if(residents, [&](const Player* person) { return !IsResident(*person) || team.Has(person->id); });
    const auto& all = player.world.states.Get<BattleTeams>().teams;
    const auto isInOther = [&](const Player& person) // of the same list, where he would be seen twice
    {
        return std::ranges::any_of(
            all, [&](const auto& other)
            { return other.first != team.id && other.second.hardID == team.hardID && other.second.Has(person.id); });
    };
    // False sorts before true, so the level decides only among equals in the first two. For a
    // player of level 30, a free resident of level 35 comes before one of level 30 in another
    // team, and a removed one comes after both. Ties keep the order of PeopleAround.
    const auto rank = [&, level = LevelOfPlayer(player)](const Player* person)
    {
        return std::tuple(std::ranges::count(team.removed, person->id) > 0, isInOther(*person),
                          std::abs(LevelOfPlayer(*person) - level));
    };
    std::ranges::stable_sort(residents, {}, rank);
    return residents;
}

// Difficulties above the player's level are skipped, even if asked for by id. The pointers lead
// into the shared map and hold only until their team ends.
std::vector<BattleTeam*> OpenTeams(Player& player, const std::string& hardId)
{
    World& world = player.world;
    std::vector<BattleTeam*> open;
    for (const auto& difficulty : Difficulties(world))
    {
        if (LevelOfPlayer(player) < difficulty->level || (!hardId.empty() && hardId != difficulty->id))
        {
            continue;
        }
        const auto find = [&]
        {
            std::vector<BattleTeam*> teams;
            for (auto& [id, team] : world.states.Get<BattleTeams>().teams)
            {
                // There is always a first member: FoundTeam adds the leader at once, and LeaveTeam
                // ends a team before it could be empty.
                const Player* const leader = FindPerson(world, team.members.front());
                if (team.hardID == difficulty->id && team.isFree && team.members.size() < FullTeam &&
                    !team.Has(player.id) && team.wavesWon == 0 && leader && leader->start.zone == player.start.zone)
                {
                    teams.push_back(&team);
                }
            }
            return teams;
        };
        // Asks for an open team of residents alone, so one is founded even when players' teams are
        // open.
        if (std::ranges::none_of(find(), [&](const BattleTeam* team) { return !HasClient(world, *team); }))
        {
            LetResidentsFound(player, difficulty->id);
        }
        // Searches again, since residents may just have founded a team.
        std::ranges::copy(find(), std::back_inserter(open));
    }
    return open;
}

// The leader joins first and so stands at the front of the members, which is what marks him as
// leader.
BattleTeam& FoundTeam(Player& leader, const std::string& hardId)
{
    BattleTeams& all = leader.world.states.Get<BattleTeams>();
    const std::string id = fmt::format("{}_{}", hardId, ++all.lastNumber);
    BattleTeam& team = all.teams[id] = {.id = id, .hardID = hardId};
    JoinTeam(leader, team);
    return team;
}

// Checks neither room nor membership, so the caller has to do that first.
void JoinTeam(Player& player, BattleTeam& team, bool isRobot)
{
    team.members.push_back(player.id);
    if (isRobot)
    {
        team.robots.push_back(player.id);
    }
    TellTeam(player.world, team);
}

// The reference to the team is dead afterwards if no client was left, so callers mustn't use it
// again without looking the team up.
void LeaveTeam(Player& player, BattleTeam& team)
{
    std::erase(team.members, player.id);
    std::erase(team.robots, player.id);
    // Erasing removes all of his entries, one for each wave won, and the count tells whether there
    // was one.
    Release(player, team, std::erase(team.winners, player.id) > 0);
    if (!HasClient(player.world, team))
    {
        return EndTeam(player.world, team.id);
    }
    // A resident doesn't lead players.
    const auto isClient = [&](const std::string& id) { return !IsResident(*FindPerson(player.world, id)); };
    const auto leader = std::ranges::find_if(team.members, isClient);
    // HasClient has made sure that there is such a member. Residents R1 and R2 before client C
    // become C, R1, R2; a client already in front stays there.
    std::rotate(team.members.begin(), leader, leader + 1);
    TellTeam(player.world, team);
}

// Ends the team after the last wave, so the reference may be dead on return.
void WinWave(World& world, BattleTeam& team, bool beganToday)
{
    ++team.wavesWon;
    if (beganToday)
    {
        // Adds the members again for each wave. Duplicates do no harm, as it only matters whether
        // a name is there.
        team.winners.insert(team.winners.end(), team.members.begin(), team.members.end());
    }
    // Relies on the count raised above: after the second of two waves it looks for the third,
    // finds none and the team ends.
    if (NextWave(world, team))
    {
        return TellTeam(world, team);
    }
    for (const std::string& id : team.members)
    {
        Release(*FindPerson(world, id), team, std::ranges::count(team.winners, id) > 0);
    }
    EndTeam(world, team.id);
}

// Waves count from 1, so with 2 won the key ends in 3. An unknown difficulty also gives none.
std::shared_ptr<const TBMonsterCombinationCfg> NextWave(World& world, const BattleTeam& team)
{
    const auto difficulty = Difficulties(world).Find(team.hardID);
    const auto waves =
        world.tables.Get<TBMonsterCombinationCfg>(ConfigMgr::Instance().m_TeamBattleMonsterCombinationCfg);
    return difficulty ? waves.Find(fmt::format("{}_{}", difficulty->heroList, team.wavesWon + 1)) : nullptr;
}

void TellTeam(World& world, const BattleTeam& team)
{
    if (!HasClient(world, team))
    {
        return;
    }
    TBTeamItem item{.teamID = team.id, .hardID = team.hardID, .leaderID = team.members.front()};
    item.canFreeJion = team.isFree;
    for (const std::string& id : team.members)
    {
        item.members.push_back({.userID = id,
                                .state = TBMemberState::Ready,
                                .lastFinishBattle = team.wavesWon,
                                .isRobot = std::ranges::count(team.robots, id) > 0});
        item.teamMembers.push_back(DescribeMember(*FindPerson(world, id)));
    }
    // A second pass, because the item must describe all members before it is stored for any of
    // them.
    for (const std::string& id : team.members)
    {
        Player& member = *FindPerson(world, id);
        if (IsResident(member))
        {
            continue;
        }
        UserTeamBattleData fighter = TeamFighterOf(member);
        // This is what makes TeamOf find the team for the member.
        fighter.teamID = team.id;
        fighter.finishedLoops.clear();
        // Rebuilt from the count, so calling this repeatedly adds nothing: 2 waves won give 1 and
        // 2.
        for (int32_t wave = 1; wave <= team.wavesWon; ++wave)
        {
            fighter.finishedLoops.push_back(wave);
        }
        StoreTeamFighter(member, fighter);
        member.records.SetIfNew(DataSyn::TEAM_BATTLE_TEAM, id, item);
    }
}

// --- armies

void SetTeamArmy(Player& player, const TBArmyHerosInfo& army, bool beginsAtLastPlace)
{
    std::vector<std::string> heroes = army.heroIDs;
    if (beginsAtLastPlace)
    {
        std::ranges::reverse(heroes);
    }
    TeamArmy& saved = player.states.Get<TeamArmy>();
    saved.weapon = army.magicID;
    // The player himself takes place 0 and replaces whatever was saved. The size then gives each
    // hero the next place: heroes a and b get 1 and 2, or 2 and 1 when the list begins at the last
    // place.
    saved.places = {{player.id, 0}};
    for (const std::string& hero : heroes)
    {
        saved.places.push_back({hero, static_cast<int32_t>(saved.places.size())});
    }
}

// SetTeamArmy saves at least the player's own place, so no places means that he hasn't chosen an
// army yet.
ArmyInfo TeamArmyOf(Player& player)
{
    const TeamArmy& saved = player.states.Get<TeamArmy>();
    return ArmyOf(player, saved.places.empty() ? StoredLineup(player, "copy") : saved.places, {}, saved.weapon);
}

void AddTeamBattleTeams(Services& services)
{
    services.forEveryPlayer.push_back(
        [](Player& player)
        {
            if (IsResident(player))
            {
                return;
            }
            UserTeamBattleData fighter = TeamFighterOf(player);
            fighter.id = player.id;
            fighter.enimyMap.clear();
            for (const auto& difficulty : Difficulties(player.world))
            {
                fighter.enimyMap[difficulty->id] = difficulty->heroList;
                // Creates a missing entry, without which ChallengesLeft gives 0, and leaves the
                // counts of an existing one alone.
                fighter.finishedHardMap[difficulty->id].hardID = difficulty->id;
            }
            StoreTeamFighter(player, fighter);
        });
    services.onNewDay.push_back(
        [](Player& player)
        {
            UserTeamBattleData fighter = TeamFighterOf(player);
            for (auto& [hardId, today] : fighter.finishedHardMap)
            {
                // Starts the entry anew, which drops the day's fights and purchases and keeps only
                // the difficulty's id.
                today = {.hardID = hardId};
            }
            StoreTeamFighter(player, fighter);
            if (BattleTeam* const team = TeamOf(player))
            {
                // The team goes on, but waves won before today no longer cost him a challenge. The
                // next one he wins can enter him again.
                std::erase(team->winners, player.id);
            }
        });
    services.onSettle.push_back(
        [](Player& player)
        {
            constexpr int32_t FullTeamWaits = 150;
            const BattleTeam* const team = TeamOf(player);
            // Also passes false, when he has no team or a place in it is free.
            player.SetRedPoint(FullTeamWaits, team && team->members.size() == FullTeam);
        });
}

} // namespace localserver
