/*
 * Puts players and residents of a guild into teams of three on a match day, and after a short
 * search pairs a team or a single player with enemies. Requests come in through handlers that turn
 * a refusal into an error reply. They change two states: the world's teams, which last for one
 * edition of the season, and each player's own entry with his search and its result. A search is a
 * delayed call that checks on waking whether it still counts, then stores who meets whom for
 * PairsOf. People are stored by id and looked up at each use, and after a change the members'
 * records are written anew.
 */
#include "localserver/services/CompetitionTeams.h"

#include "guild/matchday/GCompTeamRecords.h"
#include "localserver/Armies.h"
#include "localserver/Ladder.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/MatchDay.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

using groupCompetition::CommonRsp;
using groupCompetition::CommonRspMsg;

namespace localserver
{

namespace
{

// WaitingTeam puts exactly two residents together by hand and the refusals speak of three, so
// another size needs changes there too.
constexpr size_t TeamSize = 3;
constexpr std::chrono::seconds Thinking{2};                    // of residents, before they do what they are asked for
constexpr std::chrono::seconds Search{4};                      // for enemies
// In milliseconds, as it is added to times of the world's clock; the two above are durations for
// World::after.
constexpr int64_t Settling = 20 * TimeUtil::ONE_SECOND_MILLIS; // after coming, or the fights' begin: nobody asks him

struct CompetitionTeamMember
{
    // An id rather than a pointer: PeopleOf looks the person up whenever he is needed.
    std::string userId;
    // True for the leader from the start and kept so by SetReady, LeaveTeam and BeginTeamMatch.
    // Others begin with false, except the second resident of a waiting team.
    bool isReady = false;
};
RECORD_FIELDS(CompetitionTeamMember, userId, isReady)

struct CompetitionTeam
{
    // The number from lastId as text, and the team's key in the map as well.
    std::string id;
    // Between one and TeamSize of them while the team is in the map. IsLeader reads the first
    // without a check, so a team that becomes empty has to be erased at once, as LeaveTeam does.
    std::vector<std::shared_ptr<CompetitionTeamMember>> members; // the leader first
};
RECORD_FIELDS(CompetitionTeam, id, members)

/// Of one match day.
struct CompetitionTeams
{
    int32_t edition = 0;
    // Counts teams and found matches alike, and goes on when the edition changes. If the last
    // number was 7, the new day starts with 8, so an id that a player still has from before can't
    // hit a new team.
    int32_t lastId = 0;
    std::map<std::string, std::shared_ptr<CompetitionTeam>> teams;
};
RECORD_FIELDS(CompetitionTeams, edition, lastId, teams)

/// A player's own fights.
struct CompetitionEntry
{
    // What the client sent last, if it was valid then. CompetitionLineupOf checks it again before
    // use.
    Places lineup;
    int32_t search = 0; // counts up, and whenever one is cancelled too
    // Set for the one player in whose name the search runs, not for his team mates.
    bool isSearching = false;
    std::vector<std::string> ours; // users
    std::vector<std::string> theirs;
    bool isPersonal = false;
    // Number of the latest pairing. HasToFight compares it with the one in CompetitionFought.
    int32_t match = 0;
    // By the world's clock; before it OfferTeam does nothing.
    int64_t nextOffer = 0;   // by residents
    std::string offeredTeam; // in which they wait for him
};
RECORD_FIELDS(CompetitionEntry, lineup, search, isSearching, ours, theirs, isPersonal, match, nextOffer, offeredTeam)

CompetitionTeams& TeamsOf(World& world)
{
    // Nobody has to clear the teams at the end of a day: the first access in another edition drops
    // them. The players aren't told here, which is why onSettle looks for records left behind.
    CompetitionTeams& teams = world.states.Get<CompetitionTeams>();
    if (const int32_t edition = SeasonOf(world).edition; teams.edition != edition)
    {
        teams = {.edition = edition, .lastId = teams.lastId};
    }
    return teams;
}

// What it returns is the team's own record, so that setting isReady through it changes the team.
// Null if he isn't in it.
std::shared_ptr<CompetitionTeamMember> Find(const CompetitionTeam& team, const Player& player)
{
    const auto member = std::ranges::find(team.members, player.id, [](const auto& each) { return each->userId; });
    return member == team.members.end() ? nullptr : *member;
}

/// None without a team.
std::shared_ptr<CompetitionTeam> TeamOf(const Player& player)
{
    // The first hit is enough, as nobody is in two teams: whoever founds or joins one has left the
    // old one or had none. The shared pointer keeps the team usable even after it is erased from
    // the map, on which LeaveTeam relies.
    for (const auto& [id, team] : TeamsOf(player.world).teams)
    {
        if (Find(*team, player))
        {
            return team;
        }
    }
    return nullptr;
}

bool IsLeader(const CompetitionTeam& team, const Player& player)
{
    return team.members.front()->userId == player.id;
}

// Keeps the order, but skips ids for which nobody is found. An index into the result fits the list
// of ids only if everybody was found.
std::vector<Player*> PeopleOf(World& world, const std::vector<std::string>& ids)
{
    std::vector<Player*> people;
    for (const std::string& id : ids)
    {
        if (Player* const person = FindPerson(world, id))
        {
            people.push_back(person);
        }
    }
    return people;
}

std::vector<Player*> PeopleOf(World& world, const CompetitionTeam& team)
{
    std::vector<std::string> ids;
    for (const auto& member : team.members)
    {
        ids.push_back(member->userId);
    }
    return PeopleOf(world, ids);
}

// --- what they see

GCompTeamSyn Describe(const std::vector<Player*>& people, const std::string& id, const CompetitionTeam* team)
{
    // The first of the people counts as leader, so callers have to pass them in team order.
    // Without a team, as for the two sides of a match, nobody is shown as ready.
    GCompTeamSyn shown{.id = id, .leaderId = people.empty() ? "" : people.front()->id};
    for (Player* const person : people)
    {
        // Shows the heroes with whom he would fight now, so a changed lineup is seen by the others
        // only when the team is described again.
        auto army = std::make_shared<ArmyInfoSimple>(SimpleOf(ArmyOf(*person, CompetitionLineupOf(*person))));
        const auto info = std::make_shared<GCompTeamInfo>(person == people.front(), army, groupCompetition::NONE);
        const auto member = team ? Find(*team, *person) : nullptr;
        info->isReady = member && member->isReady;
        info->userId = person->id;
        shown.members.push_back(info);
    }
    return shown;
}

/// His team, and whom he can invite.
void TellTeam(Player& player)
{
    if (const auto team = TeamOf(player))
    {
        player.records.SetIfNew(DataSyn::GCompTeamHolder, player.id,
                                Describe(PeopleOf(player.world, *team), team->id, team.get()));
    }
    else if (player.records.Find(DataSyn::GCompTeamHolder, player.id))
    {
        player.records.Remove(DataSyn::GCompTeamHolder, player.id);
    }
    // Starts with everybody he has been shown; whoever is still a mate is struck off below, and
    // the rest is removed. With A, B and C shown and A, B and D as mates, D is added and C goes.
    std::vector<std::string> gone = player.records.Ids(DataSyn::GCompOnlineMember);
    for (Player* const mate : MatesOf(player))
    {
        const Profile profile = ProfileOf(*mate);
        player.records.SetIfNew(DataSyn::GCompOnlineMember, mate->id,
                                GCompOnlineMemberSyn{.id = mate->id,
                                                     .userId = mate->id,
                                                     .userName = mate->name,
                                                     .power = static_cast<int32_t>(profile.fighting),
                                                     .lv = profile.level,
                                                     .headIcon = profile.headImage,
                                                     .inTeam = TeamOf(*mate) != nullptr});
        std::erase(gone, mate->id);
    }
    for (const std::string& id : gone)
    {
        player.records.Remove(DataSyn::GCompOnlineMember, id);
    }
}

// One member's deed changes what the others see, so their changes are pushed here. The overload
// for a single player only writes his records and leaves the pushing to its caller.
void TellTeam(World& world, const CompetitionTeam& team)
{
    for (Player* const member : PeopleOf(world, team))
    {
        if (!IsResident(*member))
        {
            TellTeam(*member);
            member->PushChanges();
        }
    }
}

// With null as the exception everybody gets it.
void PushStatus(const std::vector<Player*>& people, groupCompetition::TeamStatusType status, const Player* except)
{
    groupCompetition::TeamStatusChange change;
    change.set_status(status);
    for (Player* const person : people)
    {
        if (person != except)
        {
            person->Push(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_CHANGE, change);
        }
    }
}

// --- teams

template <class THeroes>
void EnterLineup(Player& player, const THeroes& heroes)
{
    // A hero's place is his position in the request: the size before the insertion, so 0 for the
    // first and 1 for the second. A lineup that isn't valid is dropped without a refusal, and the
    // previous one stays.
    Places lineup;
    for (const std::string& hero : heroes)
    {
        lineup.push_back({hero, static_cast<int32_t>(lineup.size())});
    }
    if (IsLineup(player, lineup))
    {
        player.states.Get<CompetitionEntry>().lineup = std::move(lineup);
    }
}

/// All who wait with him hear of it, but for the one who has ended it.
void CancelSearch(Player& player, const Player& by)
{
    // The number goes up even if no search is running. A delayed call that was started with the
    // old number then finds that it is out of date and does nothing.
    CompetitionEntry& entry = player.states.Get<CompetitionEntry>();
    ++entry.search;
    // The flag is cleared in any case, but the team is looked up only if it was set. Whoever
    // searches without a team has nobody to tell.
    if (const auto team = std::exchange(entry.isSearching, false) ? TeamOf(player) : nullptr)
    {
        PushStatus(PeopleOf(player.world, *team), groupCompetition::CancelMatch, &by);
    }
}

bool HasOnlyResidents(World& world, const CompetitionTeam& team)
{
    // Also true for a team without anybody, so LeaveTeam needs no separate check for the last one
    // who goes.
    return std::ranges::all_of(PeopleOf(world, team), [](const Player* member) { return IsResident(*member); });
}

/// Residents don't wait for him any longer, unless he has joined them.
void WithdrawOffer(Player& player)
{
    auto& teams = TeamsOf(player.world).teams;
    // The offer is forgotten even if the team stays. It stays when a player is in it; otherwise
    // both residents are free again for other teams.
    const auto team = teams.find(std::exchange(player.states.Get<CompetitionEntry>().offeredTeam, ""));
    if (team != teams.end() && HasOnlyResidents(player.world, *team->second))
    {
        teams.erase(team);
    }
}

// The leader must not be in a team, which the callers see to beforehand. Nobody is told of the new
// team here.
CompetitionTeam& Found(Player& leader)
{
    CompetitionTeams& teams = TeamsOf(leader.world);
    const std::string id = std::to_string(++teams.lastId);
    CompetitionTeam& team = *(teams.teams[id] = std::make_shared<CompetitionTeam>());
    team.id = id;
    team.members.push_back(std::make_shared<CompetitionTeamMember>(CompetitionTeamMember{leader.id, true}));
    return team;
}

/// Without a player it ends. It doesn't go into a fight for which it has searched with him.
void LeaveTeam(Player& player)
{
    const auto team = TeamOf(player);
    if (!team)
    {
        return;
    }
    World& world = player.world;
    if (MatchDayOf(world).status == GCompEventsStatus::TeamEvents) // else each searches for himself
    {
        // The search may be in the entry of any member, so it is cancelled for each. This has to
        // come before he is taken out: CancelSearch finds the team through its members, and his
        // own search must end too.
        std::ranges::for_each(PeopleOf(world, *team), [&player](Player* member) { CancelSearch(*member, player); });
    }
    const bool wasLeader = IsLeader(*team, player);
    std::erase(team->members, Find(*team, player));
    if (HasOnlyResidents(world, *team))
    {
        TeamsOf(world).teams.erase(team->id);
    }
    else if (wasLeader)
    {
        const std::vector<Player*> left = PeopleOf(world, *team);
        const auto next = std::ranges::find_if(left, [](const Player* member) { return !IsResident(*member); });
        // A player takes the lead before any resident: [P, R, Q] without P is [R, Q], and the swap
        // makes it [Q, R]. There is one to find, as the team isn't made of residents alone. The
        // index comes from the people but is used on the members, so both lists must match.
        std::iter_swap(team->members.begin(), team->members.begin() + (next - left.begin()));
        team->members.front()->isReady = true;
        PushStatus({*next}, groupCompetition::BecomeLeader, nullptr);
    }
    TellTeam(world, *team);
    // He is no longer a member, so the line above doesn't reach him.
    TellTeam(player);
}

void JoinTeam(Player& player, const std::string& id)
{
    // Joining the team he is already in does nothing. The other checks come before he leaves his
    // old team, so that a refusal leaves him where he was.
    const auto& teams = TeamsOf(player.world).teams;
    Require(teams.contains(id), "队伍已经解散");
    const auto team = teams.at(id);
    if (Find(*team, player))
    {
        return;
    }
    Require(team->members.size() < TeamSize, "队伍已经满员");
    LeaveTeam(player);
    team->members.push_back(std::make_shared<CompetitionTeamMember>(CompetitionTeamMember{player.id}));
    TellTeam(player.world, *team);
}

// --- matches

void StartSearch(Player& player, const std::vector<Player*>& ours, bool isPersonal);

/// A resident who leads begins as soon as everybody is ready.
void BeginIfReady(World& world, const CompetitionTeam& team)
{
    // Only for teams led by a resident; a player who leads starts through StartTeam. The search
    // runs in the name of the first player, not of the leader. There is one in a full team, since
    // residents join later only if a player invites them.
    const std::vector<Player*> people = PeopleOf(world, team);
    const bool isComplete = people.size() == TeamSize && std::ranges::all_of(
                                                             team.members, &CompetitionTeamMember::isReady,
                                                             [](const auto& each) -> auto& { return *each; });
    if (isComplete && IsResident(*people.front()))
    {
        PushStatus(people, groupCompetition::StartMatch, nullptr);
        StartSearch(**std::ranges::find_if(people, [](const Player* member) { return !IsResident(*member); }), people,
                    false);
    }
}

void SetReady(Player& player, bool isReady)
{
    const auto team = TeamOf(player);
    Require(team != nullptr, "你不在队伍中");
    // A leader can't take his readiness back.
    Find(*team, player)->isReady = isReady || IsLeader(*team, player);
    TellTeam(player.world, *team);
    BeginIfReady(player.world, *team);
}

/// It is new even when the same ones meet again.
void TellPairs(World& world, const std::vector<Player*>& ours, const std::vector<Player*>& theirs, bool isPersonal)
{
    const auto idsOf = [](const std::vector<Player*>& people)
    {
        std::vector<std::string> ids;
        std::ranges::transform(people, std::back_inserter(ids), [](const Player* person) { return person->id; });
        return ids;
    };
    // The ids only tell the two sides apart; they aren't those of teams in the map.
    const GCompMatchBattleSynData match{.myTeam = Describe(ours, "1", nullptr),
                                        .enemyTeam = Describe(theirs, "2", nullptr)};
    // A fresh number makes HasToFight true again, even against the same enemies as before.
    const int32_t number = ++TeamsOf(world).lastId;
    for (Player* const player : ours)
    {
        // Only the players on the searching side get the result. The enemies learn nothing of it,
        // and residents keep no entry of the match.
        if (!IsResident(*player))
        {
            CompetitionEntry& entry = player->states.Get<CompetitionEntry>();
            entry.isSearching = false;
            entry.ours = idsOf(ours);
            entry.theirs = idsOf(theirs);
            entry.isPersonal = isPersonal;
            entry.match = number;
            player->records.Set(DataSyn::GCompMatchEnemy, player->id, match);
            player->PushChanges();
        }
    }
    world.isUnsaved = true;
}

/// Enemies were found for him, and his fight isn't over.
bool HasToFight(Player& player)
{
    // With match 12 found and 11 as the last one fought, he still has to; once 12 is noted there
    // too, he is done.
    return PairsOf(player).match != player.states.Get<CompetitionFought>().match;
}

/// Without those whom other players of the guild are fighting, as long as there are enough others.
std::vector<Player*> FreeEnemiesOf(Player& player, size_t least)
{
    // With ten enemies and two mates fighting three different ones each, four are left, enough for
    // a team of three. With a third such mate only one would be left, so all ten are returned, the
    // busy ones too.
    const std::vector<Player*> all = EnemiesOf(player);
    std::vector<Player*> free = all;
    for (Player* const mate : MatesOf(player))
    {
        if (HasToFight(*mate))
        {
            const std::vector<Player*> theirs = PairsOf(*mate).theirs;
            std::erase_if(free, [&](Player* enemy) { return std::ranges::count(theirs, enemy) > 0; });
        }
    }
    return free.size() < least ? all : free;
}

/// Each meets somebody of about his own power.
void FindEnemies(Player& player, const std::vector<Player*>& ours, bool isPersonal)
{
    std::vector<Player*> enemies = FreeEnemiesOf(player, ours.size());
    std::vector<Player*> found;
    for (Player* const fighter : ours)
    {
        if (enemies.empty())
        {
            break;
        }
        const auto distance = [power = ProfileOf(*fighter).fighting](Player* enemy)
        { return std::abs(ProfileOf(*enemy).fighting - power); };
        // Sorted anew for each fighter, as the distance is from his own power. For a power of 100,
        // enemies with 90, 130 and 105 come as 105, 90, 130, and one of the first two is drawn.
        std::ranges::sort(enemies, {}, distance);
        // The upper end of the range must be exclusive: with one enemy left it is 1, and only
        // index 0 exists.
        const auto nearest = static_cast<int32_t>(std::min<size_t>(enemies.size(), 2));
        const auto enemy = enemies.begin() + player.world.random.Range(0, nearest);
        found.push_back(*enemy);
        // Taken out so that no two fighters meet the same enemy.
        enemies.erase(enemy);
    }
    // With too few enemies their side is smaller than ours. With none the search ends without any
    // message.
    if (!found.empty())
    {
        TellPairs(player.world, ours, found, isPersonal);
    }
}

/// It ends with the round, too.
void StartSearch(Player& player, const std::vector<Player*>& ours, bool isPersonal)
{
    // The delayed call keeps a reference to the player and pointers to his side, so these must
    // outlive the wait. It remembers the round and a new search number; starting again therefore
    // replaces an earlier search of his. If search 5 is cancelled, the entry says 6, and the call
    // that remembers 5 returns at once.
    CompetitionEntry& entry = player.states.Get<CompetitionEntry>();
    entry.isSearching = true;
    player.world.after(Search,
                       [&player, ours, isPersonal, round = MatchDayOf(player.world).status, search = ++entry.search]
                       {
                           CompetitionEntry& entry = player.states.Get<CompetitionEntry>();
                           if (entry.search != search)
                           {
                               return;
                           }
                           // Cleared even if the round is over, otherwise he would count as
                           // searching for good.
                           entry.isSearching = false;
                           if (MatchDayOf(player.world).status == round)
                           {
                               FindEnemies(player, ours, isPersonal);
                           }
                       });
}

void StartTeam(Player& player)
{
    const auto team = TeamOf(player);
    Require(team && IsLeader(*team, player), "只有队长可以开始匹配");
    Require(team->members.size() == TeamSize, "队伍不足三人");
    const bool isReady = std::ranges::all_of(team->members, [](const auto& member) { return member->isReady; });
    Require(isReady, "还有队员没有准备");
    const std::vector<Player*> people = PeopleOf(player.world, *team);
    // The leader is left out, as the reply to his request already tells him.
    PushStatus(people, groupCompetition::StartMatch, &player);
    StartSearch(player, people, false);
}

/// With whoever has no team.
void StartRandom(Player& player)
{
    // Must come first: the two residents who wait for him have a team, and would be passed over
    // below.
    WithdrawOffer(player);
    std::vector<Player*> ours{&player};
    for (Player* const mate : MatesOf(player))
    {
        if (ours.size() < TeamSize && IsResident(*mate) && !TeamOf(*mate))
        {
            ours.push_back(mate);
        }
    }
    // His side is just a list, no team is founded for it. If too few residents are free, he
    // searches with fewer.
    StartSearch(player, ours, false);
}

void Cancel(Player& player)
{
    // Once enemies are found the flag is off and a fight is open, so it is too late. Cancelling
    // with neither is accepted and changes nothing that matters.
    Require(player.states.Get<CompetitionEntry>().isSearching || !HasToFight(player), "对手已经找到");
    CancelSearch(player, player);
}

void RequireStatus(Player& player, GCompEventsStatus status, const char* tip)
{
    // A guild that is out gets the same text as one that asks in the wrong round.
    Require(OwnMatchOf(player) && MatchDayOf(player.world).status == status, tip);
}

// --- invitations

groupCompetition::TeamInvitation InvitationInto(const CompetitionTeam& team, const Player& leader)
{
    groupCompetition::TeamInvitation invitation;
    invitation.set_teamid(team.id);
    invitation.set_tips(leader.name + "邀请你加入队伍");
    return invitation;
}

/// Two residents who lack a third. They stay the same until he has a team, as he may answer any of their invitations.
std::shared_ptr<CompetitionTeam> WaitingTeam(Player& player)
{
    const auto& teams = TeamsOf(player.world).teams;
    std::string& offered = player.states.Get<CompetitionEntry>().offeredTeam;
    if (const auto waiting = teams.find(offered); waiting != teams.end())
    {
        return waiting->second;
    }
    std::vector<Player*> residents = MatesOf(player);
    std::erase_if(residents, [](const Player* mate) { return !IsResident(*mate) || TeamOf(*mate); });
    // He is the third himself: with one resident 1 + 1 is below 3 and there is no team, with two
    // it is just enough.
    if (residents.size() + 1 < TeamSize)
    {
        return nullptr;
    }
    offered = Found(*residents[0]).id;
    const auto team = teams.at(offered);
    // Both residents are ready from the start, so the search begins as soon as he has joined and
    // says that he is ready.
    team->members.push_back(
        std::make_shared<CompetitionTeamMember>(CompetitionTeamMember{.userId = residents[1]->id, .isReady = true}));
    return team;
}

void Invite(Player& player, const std::string& user)
{
    const auto team = TeamOf(player);
    Require(team && IsLeader(*team, player), "只有队长可以邀请");
    Require(team->members.size() < TeamSize, "队伍已经满员");
    const std::vector<Player*> mates = MatesOf(player);
    const auto mate = std::ranges::find(mates, user, [](const Player* each) { return each->id; });
    Require(mate != mates.end(), "对方不在线");
    Require(!TeamOf(**mate), "对方已经有队伍了");
    // A player has to answer with a request to join. A resident gets no message and joins by
    // himself below.
    if (!IsResident(**mate))
    {
        return (*mate)->Push(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, InvitationInto(*team, player));
    }
    // Keeps the team's id, not the team: it may have ended or filled up during the wait, and
    // JoinTeam checks that anew.
    player.world.after(Thinking,
                       [resident = *mate, id = team->id]
                       {
                           try
                           {
                               // Without this JoinTeam would take him out of a team that he has
                               // joined in the meantime.
                               Require(!TeamOf(*resident));
                               JoinTeam(*resident, id);
                           }
                           catch (const Refusal&)
                           {
                               return; // others were faster
                           }
                           resident->world.after(Thinking,
                                                 [resident]
                                                 {
                                                     // He may have been kicked while he was thinking.
                                                     // SetReady would refuse then, and nothing here would
                                                     // catch it.
                                                     if (TeamOf(*resident))
                                                     {
                                                         SetReady(*resident, true);
                                                     }
                                                 });
                       });
}

void Kick(Player& player, const std::string& user)
{
    const auto team = TeamOf(player);
    Player* const member = FindPerson(player.world, user);
    // An unknown user passes this check as null and is refused by the next one.
    Require(team && IsLeader(*team, player) && member != &player, "只有队长可以请出队员");
    Require(member && Find(*team, *member), "对方不在队伍中");
    // He counts as the one who ended the search, so the others are told of the cancelling, and he
    // only of being kicked.
    LeaveTeam(*member);
    PushStatus({member}, groupCompetition::Kicked, nullptr);
}

// --- the messages

void Answer(CommonRsp& reply, groupCompetition::GCResultType result, const std::string& tip)
{
    reply.set_resulttype(result);
    reply.set_tips(tip);
}

void Answer(CommonRspMsg& reply, groupCompetition::GCResultType result, const std::string& tip)
{
    reply.set_rsttype(result);
    reply.set_tipmsg(tip);
}

/// What can't be done goes into the reply.
template <class TReply, class TRequest>
auto WithRefusals(void (*serve)(Player&, const TRequest&))
{
    // The request's type follows from the handler; the reply's has to be named, as it selects the
    // fitting Answer. Nothing is undone on a refusal: what the handler did before it stays. Other
    // exceptions pass through.
    return [serve](Player& player, const TRequest& request, TReply& reply)
    {
        try
        {
            serve(player, request);
            Answer(reply, groupCompetition::SUCCESS, "");
        }
        catch (const Refusal& refusal)
        {
            Answer(reply, groupCompetition::DATA_ERROR, refusal.text);
        }
    };
}

void ServeTeam(Player& player, const groupCompetition::TeamRequest& request)
{
    using enum GCompEventsStatus;
    const int32_t type = request.reqtype();
    // Entered before the status is checked, so it is kept even if the request itself is refused.
    if (request.heroid_size() > 0)
    {
        EnterLineup(player, request.heroid());
    }
    switch (type)
    {
    case groupCompetition::CreateTeam:
        RequireStatus(player, TeamEvents, "团队赛阶段才能创建队伍");
        WithdrawOffer(player);
        // Found expects a player without a team, so he leaves the old one first.
        LeaveTeam(player);
        Found(player);
        return TellTeam(player);
    // Changes nothing in the team. The members are told again because the lineup entered above may
    // be shown to them.
    case groupCompetition::AdjustTeamMember:
        if (const auto team = TeamOf(player))
        {
            TellTeam(player.world, *team);
        }
        return;
    case groupCompetition::StartRandomMatching:
        RequireStatus(player, TeamEvents, "团队赛阶段才能随机匹配");
        return StartRandom(player);
    case groupCompetition::PersonalMatching:
        RequireStatus(player, PersonalEvents, "个人赛阶段才能匹配");
        return StartSearch(player, {&player}, true);
    case groupCompetition::CancelMatching:
    case groupCompetition::CancelRandomMatching:
    case groupCompetition::PersonalCancelMatching:
        return Cancel(player);
    default:
        throw Refusal{.text = "未知请求"};
    }
}

void ServeMembers(Player& player, const groupCompetition::TeamMemberRequest& request)
{
    // Any type other than KickMember counts as an invitation.
    request.reqtype() == groupCompetition::KickMember ? Kick(player, request.targetuserid())
                                                      : Invite(player, request.targetuserid());
}

void ServeStatus(Player& player, const groupCompetition::TeamStatusRequest& request)
{
    switch (request.reqtype())
    {
    case groupCompetition::SetTeamReady:
    case groupCompetition::CancelTeamReady:
        return SetReady(player, request.reqtype() == groupCompetition::SetTeamReady);
    case groupCompetition::LeaveTeam:
        LetSettleIn(player);
        // LeaveTeam cancels nothing for a player without a team, nor outside the team round.
        CancelSearch(player, player); // he may have searched without a team
        return LeaveTeam(player);
    case groupCompetition::StartMatching:
        RequireStatus(player, GCompEventsStatus::TeamEvents, "团队赛阶段才能匹配");
        return StartTeam(player);
    default:
        throw Refusal{.text = "未知请求"};
    }
}

void ServeJoining(Player& player, const groupCompetition::JoinTeamReq& request)
{
    RequireStatus(player, GCompEventsStatus::TeamEvents, "团队赛阶段才能加入队伍");
    EnterLineup(player, request.heroid());
    JoinTeam(player, request.teamid());
    // Has to follow the joining. Before it, the residents' team would still be without a player
    // and would be erased just as he accepts their invitation.
    WithdrawOffer(player);
}

} // namespace

CompetitionPairs PairsOf(Player& player)
{
    const CompetitionEntry& entry = player.states.Get<CompetitionEntry>();
    // The entry isn't cleared after a fight, so these may be people whom he has already fought;
    // the match number tells.
    return {PeopleOf(player.world, entry.ours), PeopleOf(player.world, entry.theirs), entry.isPersonal, entry.match};
}

Places CompetitionLineupOf(Player& player)
{
    if (IsResident(player))
    {
        Places places = StoredLineup(player, "copy");
        // Never made longer: with five stored places and a HeroesInTeamOf of 3 he keeps the first
        // four, with two he keeps both.
        places.resize(std::min(places.size(), 1 + HeroesInTeamOf(player)));
        return places;
    }
    const Places& entered = player.states.Get<CompetitionEntry>().lineup;
    // Checked again although EnterLineup did so, since what was valid then needn't be valid now.
    return IsLineup(player, entered) ? entered
                                     : StoredLineup(player, "group_competition", BattleCommon::GroupCompetition);
}

bool IsInPlayersTeam(const Player& resident)
{
    const auto team = TeamOf(resident);
    // Two residents who wait for a player don't count as taken.
    return team && !HasOnlyResidents(resident.world, *team);
}

void LeaveTeamWithGuild(Player& player)
{
    if (!TeamOf(player))
    {
        return;
    }
    LeaveTeam(player);
    if (MatchDayOf(player.world).status == GCompEventsStatus::TeamEvents) // else he has left its window long ago
    {
        // LeaveTeam tells this to the others but not to the one who leaves.
        PushStatus({&player}, groupCompetition::CancelMatch, nullptr); // he may be waiting for enemies
        PushStatus({&player}, groupCompetition::Kicked, nullptr);
    }
}

void BeginTeamMatch(Player& player)
{
    const auto team = TeamOf(player);
    if (!team)
    {
        return;
    }
    for (const Player* const member : PeopleOf(player.world, *team))
    {
        // Players have to say again that they are ready before the next search. Residents keep
        // their readiness, as they declare it just once, after joining.
        if (!IsResident(*member) && !IsLeader(*team, *member))
        {
            Find(*team, *member)->isReady = false;
        }
    }
    TellTeam(player.world, *team);
}

void LetSettleIn(Player& player)
{
    int64_t& next = player.states.Get<CompetitionEntry>().nextOffer;
    // Only ever moves the offer back: if it is a minute away already, it stays there.
    next = std::max(next, player.world.clock.Now() + Settling);
}

void OfferTeam(Player& player)
{
    const int64_t now = player.world.clock.Now();
    CompetitionEntry& entry = player.states.Get<CompetitionEntry>();
    const MatchDay& day = MatchDayOf(player.world);
    // Both waits have to be over: his own, and the one after the round's start, whichever ends
    // later.
    if (day.status != GCompEventsStatus::TeamEvents || TeamOf(player) || entry.isSearching ||
        now < std::max(entry.nextOffer, day.startTime + Settling))
    {
        return;
    }
    // Set before a team is looked for, so that he is left alone for a minute even if too few
    // residents were free.
    entry.nextOffer = now + TimeUtil::ONE_MINUTE_MILLIS;
    if (const auto team = WaitingTeam(player))
    {
        player.Push(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ,
                    InvitationInto(*team, *PeopleOf(player.world, *team).front()));
    }
}

void AddCompetitionTeams(Services& services)
{
    services.Add(MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ, WithRefusals<CommonRsp>(ServeTeam));
    services.Add(MsgDef::MSG_GROUP_JOIN_TEAM_REQ, WithRefusals<CommonRspMsg>(ServeJoining));
    services.Add(MsgDef::MSG_GROUP_COMPETITION_TEAM_MEMBER_REQ, WithRefusals<CommonRsp>(ServeMembers));
    services.Add(MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, WithRefusals<CommonRsp>(ServeStatus));
    services.onSettle.push_back(
        [](Player& player)
        {
            // The teams of the last edition vanish without notice, so his record may show one that
            // is gone. TellTeam removes it.
            if (player.records.Find(DataSyn::GCompTeamHolder, player.id) && !TeamOf(player)) // the match day has ended
            {
                TellTeam(player);
            }
        });
    services.onDeed.push_back(
        [](Player& player, const Deed& deed)
        {
            if (deed.kind == Deed::EnterGame) // he comes anew, and isn't told of enemies whom he had before
            {
                // Needed besides LeaveTeam, as he may have searched alone.
                CancelSearch(player, player);
                LeaveTeam(player);
                // Just what his client is shown goes. The pairs stay in his entry, so PairsOf and
                // HasToFight still know of an open fight.
                player.records.Remove(DataSyn::GCompMatchEnemy, player.id);
            }
        });
}

} // namespace localserver
