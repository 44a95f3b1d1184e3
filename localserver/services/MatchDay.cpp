#include "localserver/services/MatchDay.h"

#include "guild/competition/GCompRecords.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace localserver
{

namespace
{

using enum GCompEventsStatus;
using TimeUtil::ONE_MINUTE_MILLIS;

constexpr size_t MostMates = 9;
constexpr size_t MostEnemies = 10;

int64_t LengthOf(GCompEventsStatus status)
{
    switch (status)
    {
    case TeamEvents:
    case PersonalEvents:
        return 10 * ONE_MINUTE_MILLIS;
    case Rest:
        return ONE_MINUTE_MILLIS;
    default:
        return 0;
    }
}

void SettleAt(World& world, int64_t time)
{
    world.Later(std::chrono::milliseconds(time - world.clock.Now()), [&world] { world.Settle(); });
}

/// Who has won the match of his guild.
void TellWinner(Player& player)
{
    const auto season = player.records.Get<GCompMatchSyn>(DataSyn::GCompMatch, player.id);
    const auto match = std::ranges::find(season.matches, season.matchId, &GCompMatchData::matchId);
    if (match != season.matches.end())
    {
        groupCompetition::EventsResult result;
        result.set_wingroupid(WinnerOf(player.world, (*match)->groupA->groupId, (*match)->groupB->groupId));
        player.Push(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED, result);
    }
}

void Begin(World& world, MatchDay& day, GCompEventsStatus status, int64_t time)
{
    day.status = status;
    day.startTime = time;
    day.endTime = LengthOf(status) == 0 ? 0 : time + LengthOf(status);
    if (status == Prepare)
    {
        day.scores.clear();
    }
    if (day.endTime > world.clock.Now())
    {
        SettleAt(world, day.endTime);
    }
    if (status != Finish)
    {
        return;
    }
    for (const auto& [id, account] : world.accounts)
    {
        for (const auto& [zone, player] : account.players)
        {
            TellWinner(*player);
        }
    }
}

} // namespace

MatchDay& MatchDayOf(World& world)
{
    MatchDay& day = world.states.Get<MatchDay>();
    while (day.endTime != 0 && day.endTime <= world.clock.Now())
    {
        Begin(world, day, static_cast<GCompEventsStatus>(static_cast<int32_t>(day.status) + 1), day.endTime);
    }
    return day;
}

void SetMatchDay(World& world, GCompEventsStatus status)
{
    Begin(world, world.states.Get<MatchDay>(), status, world.clock.Now());
}

void BeginSoon(World& world)
{
    MatchDay& day = MatchDayOf(world);
    if (day.status == Prepare && day.endTime == 0)
    {
        day.endTime = world.clock.Now() + ONE_MINUTE_MILLIS;
        SettleAt(world, day.endTime);
    }
}

int32_t MatchDay::ScoreOf(const std::string& guild) const
{
    const auto score = scores.find(guild);
    return score == scores.end() ? 0 : score->second;
}

std::string WinnerOf(World& world, const std::string& groupA, const std::string& groupB)
{
    const MatchDay& day = MatchDayOf(world);
    return day.ScoreOf(groupB) > day.ScoreOf(groupA) ? groupB : groupA;
}

std::vector<Player*> MatesOf(Player& player)
{
    const Guild* const guild = GuildOf(player);
    std::vector<Player*> mates = guild ? MembersOf(player.world, *guild) : std::vector<Player*>();
    std::erase_if(mates, [&player](const Player* member) { return member == &player || !IsOnline(*member); });
    std::ranges::stable_partition(mates, [](const Player* mate) { return !IsResident(*mate); });
    mates.resize(std::min(mates.size(), MostMates));
    return mates;
}

std::vector<Player*> EnemiesOf(Player& player)
{
    const Guild* const guild = GuildOf(player);
    std::vector<Player*> enemies = PeopleAround(player);
    std::erase_if(enemies,
                  [guild](const Player* person) { return !IsResident(*person) || (guild && guild->Find(person->id)); });
    enemies.resize(std::min(enemies.size(), MostEnemies));
    return enemies;
}

void AddMatchDay(Services& services)
{
    services.onSettle.push_back([](Player& player) { MatchDayOf(player.world); });
}

} // namespace localserver
