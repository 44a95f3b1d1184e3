/*
 * Runs the day of the guild matches as a chain of timed statuses, kept in one MatchDay per world.
 * Nothing ticks: Begin stores when a status ends and asks for a Settle at that moment, the settle
 * listener calls MatchDayOf, and that moves on through whatever is overdue. A gathering has no end
 * until EndGathering gives it one. On reaching Finish, EndForAll tells the players who won and
 * pays them. The stored state alone may be out of date, so the day is to be read through
 * MatchDayOf.
 */
#include "localserver/services/MatchDay.h"

#include "guild/competition/GCompTables.h"
#include "localserver/Guilds.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionBets.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/Emails.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/ConfigMgr.h"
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

// 0 means that the status has no end of its own, as with Prepare and Finish: Begin then stores no
// endTime, and MatchDayOf stays in it.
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

// The time must still lie ahead by the world's clock. The callback holds the world by reference,
// so the world has to outlive it.
void SettleAt(World& world, int64_t time)
{
    world.Later(std::chrono::milliseconds(time - world.clock.Now()), [&world] { world.Settle(); });
}

// --- its end

/// The match of his guild; none when it has no part in the matches.
std::shared_ptr<const GCompMatchData> DecidedMatchOf(Player& player)
{
    const GCompMatchSyn bracket = BracketOf(player);
    const auto own = std::ranges::find(bracket.matches, bracket.matchId, &GCompMatchData::matchId);
    // The match is shared, so it outlives the local bracket.
    return own == bracket.matches.end() ? nullptr : *own;
}

void TellWinner(Player& player)
{
    if (const auto match = DecidedMatchOf(player))
    {
        groupCompetition::EventsResult result;
        result.set_wingroupid(match->winner);
        player.Push(MsgDef::MSG_GROUP_COMPETITION_EVENTS_FINISHED, result);
    }
}

void SendReward(Player& player, const std::string& reason, const std::string& goods)
{
    SendMail(player, {.title = "帮派争霸奖励", .content = reason + "，请收下奖励。", .goods = goods});
}

bool IsFor(int32_t rank, const GCompRankReward& row)
{
    // Both ends count: a row from 4 to 10 takes rank 4 as well as rank 10.
    const RankFromTo ranks = GCompUtil::ConvertRanking(row.rank);
    return ranks.from <= rank && rank <= ranks.to;
}

// Ranks him by one field of the members and sends a mail for each row that covers his rank. Index
// 2 in the ranking is rank 3. If he isn't in it, own is the end and rank is one past the last
// place, so the loop has to test own before it trusts the rank.
template <class TRow>
void RewardDeed(Player& player, GCompMatchTopType level, int32_t GCompMember::*deed, const std::string& table,
                const std::string& name)
{
    constexpr int32_t MatchType = 1; // the others are for matches to come
    const auto ranked = RankingOf(player, level, deed);
    const auto own = std::ranges::find(ranked, player.id, &CompetitionFighter::id);
    const auto rank = static_cast<int32_t>(own - ranked.begin()) + 1;
    for (const auto& row : player.world.tables.Get<TRow>(table))
    {
        if (own != ranked.end() && row->matchType == MatchType && IsFor(rank, *row))
        {
            SendReward(player, "你在本轮比赛中" + name + "排名第" + std::to_string(rank), row->giftId);
        }
    }
}

void RewardFighter(Player& player)
{
    // Membership isn't enough here: he must be among the fighters of the match. The others get
    // only what RewardMember gives.
    const auto match = DecidedMatchOf(player);
    if (!match || !CourseOf(player, *match).fighters.contains(player.id))
    {
        return;
    }
    const ConfigMgr& files = ConfigMgr::Instance();
    RewardDeed<GCompScoreRewardCfg>(player, match->topType, &GCompMember::score, files.m_GCompScoreRewardCfg, "积分");
    RewardDeed<PersonalContinueWinRankRewardCfg>(player, match->topType, &GCompMember::maxContinueWins,
                                                 files.m_GCompWinRewardCfg, "连胜");
    RewardDeed<PersonalKillRankRewardCfg>(player, match->topType, &GCompMember::totalWinTimes,
                                          files.m_GCompKillRewardCfg, "击败数");
}

/// When his guild is out or has won the final, whether or not he has fought himself. A champion pays by posts too.
void RewardMember(Player& player)
{
    struct Place
    {
        int32_t rank; // the best one of those who share it
        const char* name;
    };
    constexpr Place First{1, "冠军"};
    constexpr Place Losers[] = {{9, "十六强"}, {5, "八强"}, {3, "四强"}, {2, "亚军"}}; // by the level of the bracket

    const auto match = DecidedMatchOf(player);
    if (!match || IsUnfought(player, *match))
    {
        return;
    }
    const Guild& guild = *GuildOf(player);
    const bool hasWon = match->winner == guild.data.id;
    // A guild that wins below the final is still in the contest, so its members get nothing yet.
    if (hasWon && match->topType != GCompMatchTopType::Top2)
    {
        return;
    }
    // The level's number is the index into Losers, so the enum's values must stay 0 to 3 in that
    // order. A guild beaten at level 1 gets rank 5, and each row whose range holds 5 pays.
    const auto [rank, name] = hasWon ? First : Losers[static_cast<int32_t>(match->topType)];
    const ConfigMgr& files = ConfigMgr::Instance();
    for (const auto& row : player.world.tables.Get<GCompGroupRewardCfg>(files.m_GCompGroupRewardCfg))
    {
        if (IsFor(rank, *row))
        {
            SendReward(player, std::string("你的帮派获得了") + name, row->giftId);
        }
    }
    for (const auto& row : player.world.tables.Get<GCompChampionRewardCfg>(files.m_GCompChampionRewardCfg))
    {
        if (hasWon && row->position == guild.Find(player.id)->post)
        {
            const bool isLeader = row->position == groupproto::LEADER;
            SendReward(player, isLeader ? "你是冠军帮派的帮主" : "你是冠军帮派的一员", row->rewardId);
        }
    }
}

/// Whether or not they are in the game.
void EndForAll(World& world, MatchDay& day)
{
    const Services::Listeners<> steps{TellWinner, RewardFighter, RewardMember, SettleBets};
    // While this is set, IsMatchDayUnderWay says yes even if the last minute is already over, as
    // when the end is reached late.
    day.isEnding = true;
    for (const auto& [id, account] : world.accounts)
    {
        for (const auto& [zone, player] : account.players)
        {
            if (!IsResident(*player))
            {
                Services::Tell(steps, *player);
            }
        }
    }
    day.isEnding = false;
}

/// Whoever is on the meeting ground at the end looks at it for a moment, even past midnight.
int64_t SeenUntil(const MatchDay& finished)
{
    return finished.startTime + ONE_MINUTE_MILLIS;
}

// The time may lie in the past, when MatchDayOf catches up; an end that has passed too needs no
// timer, as the loop there goes on to it at once. EndForAll has to come last: by then the status
// is Finish and endTime is 0, so a MatchDayOf called by one of its steps finds nothing due and
// can't pay again.
void Begin(World& world, MatchDay& day, GCompEventsStatus status, int64_t time)
{
    day.status = status;
    day.startTime = time;
    day.endTime = LengthOf(status) == 0 ? 0 : time + LengthOf(status);
    if (const int64_t next = status == Finish ? SeenUntil(day) : day.endTime; next > world.clock.Now())
    {
        SettleAt(world, next);
    }
    if (status == Finish)
    {
        EndForAll(world, day);
    }
}

// Only the first call counts. Once the gathering has an end, later ones neither shorten nor
// prolong it.
void EndGathering(World& world, int64_t time)
{
    MatchDay& day = MatchDayOf(world);
    if (day.status == Prepare && day.endTime == 0)
    {
        day.endTime = world.clock.Now() + time;
        SettleAt(world, day.endTime);
    }
}

} // namespace

MatchDay& MatchDayOf(World& world)
{
    MatchDay& day = world.states.Get<MatchDay>();
    // A status begins when the one before it ended, not now, so a late look shifts nothing: if ten
    // minutes of fights began at minute 0 and the next look is in minute 12, the next status began
    // at minute 10. The order is that of the enum's numbers.
    while (day.endTime != 0 && day.endTime <= world.clock.Now())
    {
        Begin(world, day, static_cast<GCompEventsStatus>(static_cast<int32_t>(day.status) + 1), day.endTime);
    }
    return day;
}

bool IsMatchDayUnderWay(World& world)
{
    const MatchDay& day = MatchDayOf(world);
    const int64_t now = world.clock.Now();
    // Finish has no endTime, so its extra minute is reckoned from its start. A gathering that
    // still waits for somebody isn't under way.
    const bool isOn = day.status == Finish ? now < SeenUntil(day) : day.endTime != 0;
    return day.isEnding || (isOn && day.startTime <= now); // else somebody has set the clock back
}

void SetMatchDay(World& world, GCompEventsStatus status)
{
    // Takes the stored state and not MatchDayOf, which could first run through overdue statuses
    // and pay for a Finish on the way.
    Begin(world, world.states.Get<MatchDay>(), status, world.clock.Now());
}

void BeginSoon(World& world)
{
    EndGathering(world, ONE_MINUTE_MILLIS);
}

void BeginForWatchers(const Player& watcher)
{
    const auto hasMatch = [](Player* person) { return !IsResident(*person) && OwnMatchOf(*person); };
    // If a player around has a match, the gathering goes on waiting for BeginSoon.
    if (std::ranges::none_of(PeopleAround(watcher), hasMatch))
    {
        EndGathering(watcher.world, 5 * ONE_MINUTE_MILLIS);
    }
}

std::vector<Player*> MatesOf(Player& player)
{
    const Guild* const guild = GuildOf(player);
    std::vector<Player*> mates = guild ? MembersOf(player.world, *guild) : std::vector<Player*>();
    std::erase_if(mates, [&player](const Player* member) { return member == &player || !IsOnline(*member); });
    // Players go first, so that the cut below drops residents before them: 3 players and 12
    // residents leave 3 and 6.
    std::ranges::stable_partition(mates, [](const Player* mate) { return !IsResident(*mate); });
    mates.resize(std::min(mates.size(), MostMates));
    return mates;
}

std::vector<Player*> EnemiesOf(Player& player)
{
    const Guild* const guild = GuildOf(player);
    std::vector<Player*> enemies = PeopleAround(player);
    // Without a guild of his own, no resident is left out as a mate.
    std::erase_if(enemies,
                  [guild](const Player* person) { return !IsResident(*person) || (guild && guild->Find(person->id)); });
    enemies.resize(std::min(enemies.size(), MostEnemies));
    return enemies;
}

void AddMatchDay(Services& services)
{
    // Called for its effect. The first player's call moves the day on, and the calls for the
    // others find nothing due.
    services.onSettle.push_back([](Player& player) { MatchDayOf(player.world); });
}

} // namespace localserver
