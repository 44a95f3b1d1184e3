/*
 * Keeps the course of guild matches: who fought whom, the reports, the fighters' deeds and both
 * sides' scores. Matches with players are stored in the world's state and grow through
 * CountFights, to which Follow also brings rounds between residents. The others are not stored but
 * worked out again on request from a fixed seed, and CourseOf chooses between the two. The
 * season's bracket asks this code for winners, while this code asks the bracket which match is a
 * player's own. Stored matches are reached through FightsOf, which first prunes them when the
 * season's edition has changed.
 */
#include "localserver/services/CompetitionFights.h"

#include "engine/base/Random.h"
#include "guild/competition/GCompTables.h"
#include "guild/matchday/GCompMixRank.h"
#include "localserver/Days.h"
#include "localserver/People.h"
#include "localserver/World.h"
#include "localserver/services/CompetitionSeason.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/ConfigMgr.h"
#include "util/TimeUtil.h"

#include <algorithm>

using groupCompetition::GCBattleResult;

namespace localserver
{

namespace
{

using enum GCompEventsStatus;

using TimeUtil::ONE_HOUR_MILLIS;
using TimeUtil::ONE_MINUTE_MILLIS;
using TimeUtil::ONE_SECOND_MILLIS;

// TeamEventsStart counts back with these two lengths from the phase that is under way, so they
// have to agree with the phases that the match day really runs.
constexpr int64_t Half = 10 * ONE_MINUTE_MILLIS; // of a match day
constexpr int64_t HalfTime = ONE_MINUTE_MILLIS;
// With these pauses a half of ten minutes holds 30 rounds of team fights or 75 personal fights.
constexpr int64_t TeamPause = 20 * ONE_SECOND_MILLIS; // between two fights that chance decides
constexpr int64_t PersonalPause = 8 * ONE_SECOND_MILLIS;

/// The matches in which players fight or have fought, of this season and the last one.
struct CompetitionFights
{
    // The season's edition for which the two maps were last pruned.
    int32_t edition = 0;
    std::map<std::string, std::shared_ptr<CompetitionMatch>> matches; // by id and the player's guild
    // When a guild's residents last began a round, not when the next one is due: LetResidentsFight
    // adds the pause itself.
    std::map<std::string, int64_t> foughtUntil;                       // by residents, today
};
RECORD_FIELDS(CompetitionFights, edition, matches, foughtUntil)

/// Each guild's own match has the same id.
std::string KeyOf(const GCompMatchData& match)
{
    // Match 203 of guild g7 has the key "203 g7". A bracket puts the player's own guild first and
    // counts positions alike for everybody, so the id alone would mix up the matches of different
    // guilds.
    return std::to_string(match.matchId) + " " + match.groupA->groupId;
}

CompetitionFights& FightsOf(World& world)
{
    CompetitionFights& fights = world.states.Get<CompetitionFights>();
    const CompetitionSeason& season = SeasonOf(world);
    // A new day raises the edition, and so does a stage set by the chat command.
    if (fights.edition != season.edition)
    {
        fights.edition = season.edition;
        fights.foughtUntil.clear();
        std::erase_if(fights.matches,
                      [&season](const auto& each)
                      {
                          // Match 312 belongs to session 3. In session 4 it stays, as last
                          // season's, and in session 5 it goes. A match of the current session and
                          // level goes too, because a new edition starts that level over. The
                          // session's earlier levels stay, since the bracket still asks for their
                          // winners.
                          const int32_t session = each.second->matchId / 100;
                          const bool isBegunAnew = session == season.session && each.second->level == season.level;
                          return isBegunAnew || session + 1 < season.session;
                      });
    }
    return fights;
}

CompetitionMatch& PlayedMatch(World& world, const GCompMatchData& match)
{
    // A new key gets an empty pointer here, which is filled at once, so FindPlayed doesn't meet
    // one. The mere call marks the match as played: from then on WinnerOf goes by its scores, even
    // at 0 to 0, and leaves nothing to chance.
    auto& played = FightsOf(world).matches[KeyOf(match)];
    if (!played)
    {
        played = std::make_shared<CompetitionMatch>(CompetitionMatch{.matchId = match.matchId, .level = match.topType});
    }
    return *played;
}

/// None where no player has taken part.
std::shared_ptr<const CompetitionMatch> FindPlayed(World& world, const GCompMatchData& match)
{
    const auto& matches = FightsOf(world).matches;
    // Searches without adding a key, since an added one would count as a match that players have
    // fought.
    const auto played = matches.find(KeyOf(match));
    return played == matches.end() ? nullptr : played->second;
}

bool IsToday(World& world, const GCompMatchData& match)
{
    const CompetitionSeason& season = SeasonOf(world);
    // Both halves are needed: the session rules out last season's bracket, and the level rules out
    // the earlier days of this one.
    return match.matchId / 100 == season.session && match.topType == season.level;
}

/// The one that his guild fights today, or has fought.
bool IsOwn(Player& player, const GCompMatchData& match)
{
    return match.matchId == BracketOf(player).matchId;
}

// --- a fight

/// What a win brings, after so many others.
template <class TRow>
GCompGroupScoreCfg WinAfter(World& world, const std::string& table, int32_t wins)
{
    // The last row that fits is taken, so the table has to list its rows by rising continueWin.
    // With rows for 0, 2 and 5, a fighter with three wins in a row gets the row for 2. If no row
    // fits, the gain stays as it was constructed.
    GCompGroupScoreCfg gain;
    for (const auto& row : world.tables.Get<TRow>(table))
    {
        if (row->continueWin <= wins)
        {
            gain = *row;
        }
    }
    return gain;
}

std::shared_ptr<GCompPersonalFightingRecord> Fight(World& world, CompetitionMatch& match, CompetitionFighter& offender,
                                                   CompetitionFighter& defender, GCBattleResult result, bool isTeam)
{
    auto line = std::make_shared<GCompPersonalFightingRecord>();
    line->offendName = offender.name;
    line->defendName = defender.name;
    line->battleResult = ToGCompBattleResult(result);
    if (result == groupCompetition::DRAW)
    {
        // A draw brings nobody score and ends both streaks, so the next win of either counts as a
        // first one.
        offender.deeds.continueWins = defender.deeds.continueWins = 0;
        return line;
    }
    const bool isWon = result == groupCompetition::WIN;
    CompetitionFighter& winner = isWon ? offender : defender;
    GCompMember& deeds = winner.deeds;
    const ConfigMgr& files = ConfigMgr::Instance();
    // The gain depends on the streak before this win, so it is looked up before the counters rise.
    // Whoever has won twice in a row is paid by the row for 2, and the report's line then shows a
    // streak of 3.
    const GCompGroupScoreCfg gain =
        isTeam ? WinAfter<GCompGroupScoreCfg>(world, files.m_GCompGroupScoreCfg, deeds.continueWins)
               : WinAfter<GCompPersonalScoreCfg>(world, files.m_GCompPersonalScoreCfg, deeds.continueWins);
    (isWon ? defender : offender).deeds.continueWins = 0;
    ++deeds.totalWinTimes;
    ++deeds.continueWins;
    deeds.maxContinueWins = std::max(deeds.maxContinueWins, deeds.continueWins);
    // The group score is counted twice, as the winner's own contribution and for his side.
    // WinnerOf compares the sides' sums, so the two additions belong together.
    deeds.score += gain.personalScore;
    deeds.groupScore += gain.groupScore;
    (winner.isSideA ? match.scoreA : match.scoreB) += gain.groupScore;
    line->continueWin = deeds.continueWins;
    line->personalScore = gain.personalScore;
    line->groupScore = gain.groupScore;
    return line;
}

GCompFightingRecord& AddReport(CompetitionMatch& match, int32_t matchId, int64_t time)
{
    // The reference is to the shared report and not to the vector's element, so it stays valid
    // when more reports are added.
    GCompFightingRecord& report = *match.reports.emplace_back(std::make_shared<GCompFightingRecord>());
    // The size already includes the new report, so the first one of match 203 is "203_1".
    report.id = std::to_string(matchId) + "_" + std::to_string(match.reports.size());
    report.matchId = matchId;
    report.time = time;
    return report;
}

// --- matches in which no player takes part

void AddNames(CompetitionMatch& match, const GCompGroupInfo& guild, bool isSideA)
{
    constexpr const char* Families[] = {"李", "王", "张", "刘", "陈", "杨", "赵", "黄", "周", "吴", "叶", "苏"};
    constexpr const char* Given[] = {"逍遥", "若雪", "长风", "灵儿", "天行", "紫萱", "凌霄", "飞燕", "星河"};
    constexpr int32_t Fighters = 6;
    // The same guild id gives the same hash throughout a run of the program, so a guild shows the
    // same fighters whenever the match is worked out again.
    const auto seed = static_cast<uint32_t>(std::hash<std::string>()(guild.groupId));
    for (int32_t i = 0; i < Fighters; ++i)
    {
        // With a seed of 100 the first fighter takes family name 100 % 12 = 4 and given name 100 /
        // 12 % 9 = 8, both counted from 0. The step of 7 shares no factor with twelve, so the six
        // get different family names unless the sum wraps around.
        const uint32_t place = seed + static_cast<uint32_t>(i) * 7;
        const std::string id = guild.groupId + "_" + std::to_string(i);
        match.fighters[id] = std::make_shared<CompetitionFighter>(
            CompetitionFighter{.id = id,
                               .name = std::string(Families[place % std::size(Families)]) +
                                       Given[place / std::size(Families) % std::size(Given)],
                               .headImage = "head_" + std::to_string(place % 3 + 1) + "_" + std::to_string(i % 2),
                               .groupName = guild.groupName,
                               .isSideA = isSideA});
    }
}

int64_t TeamEventsStart(World& world, const GCompMatchData& match)
{
    constexpr int64_t Evening = 4 * ONE_HOUR_MILLIS; // before midnight
    if (!IsToday(world, match))
    {
        // Two halves and the break take 21 minutes, so a start this far back lets the whole match
        // be over by now.
        return Midnight(world.clock.Now()) - Evening;
    }
    // The day's startTime is that of its current phase. If the personal events began at 20:11,
    // taking off the break and the first half gives 20:00, so the start doesn't move when the
    // phase changes.
    const MatchDay& day = MatchDayOf(world);
    switch (day.status)
    {
    case TeamEvents:
        return day.startTime;
    case Rest:
        return day.startTime - Half;
    case PersonalEvents:
        return day.startTime - Half - HalfTime;
    case Finish:
        return day.startTime - Half - HalfTime - Half;
    default:
        // Before the team events, the first round would lie 20 seconds ahead of now, so the course
        // has no reports yet.
        return world.clock.Now();
    }
}

/// The same at each call, as far as it has come. Whoever is to win has the better fighters.
CompetitionMatch FoughtByChance(World& world, const GCompMatchData& data)
{
    CompetitionMatch match;
    AddNames(match, *data.groupA, true);
    AddNames(match, *data.groupB, false);
    std::vector<CompetitionFighter*> sides[2];
    for (const auto& [id, fighter] : match.fighters)
    {
        sides[fighter->isSideA ? 0 : 1].push_back(fighter.get());
    }
    // Seeding with the match id repeats the same rolls at each call. A later call only rolls
    // further, and the reports that were there before stay as they were.
    engine::Random random(static_cast<uint32_t>(data.matchId));
    // While the match is still running it has no winner, so the same seeded decision is asked for
    // that the bracket falls back on at the end.
    const bool winsA = data.winner.empty() ? WinsByChance(data) : data.WinnerIsA();
    const auto fight = [&](int64_t time, int32_t count, bool isTeam)
    {
        GCompFightingRecord& report = AddReport(match, data.matchId, time);
        const int32_t first = random.Range(0, static_cast<int32_t>(sides[0].size()));
        for (int32_t i = 0; i < count; ++i)
        {
            constexpr int32_t Percent = 70;
            // If a team round starts at 4, side A sends fighters 4, 5 and 0 and side B 4, 0 and 2.
            // The double step varies the pairs, and with six on each side none of the three fights
            // twice in a round.
            CompetitionFighter& offender = *sides[0][static_cast<size_t>(first + i) % sides[0].size()];
            CompetitionFighter& defender = *sides[1][static_cast<size_t>(first + 2 * i) % sides[1].size()];
            // Side A takes about 70 of 100 fights if it is to win, and about 30 if it isn't. The
            // scores only lean that way: the winner of such a match isn't read from them.
            const bool isWon = (random.Range(0, 100) < Percent) == winsA;
            report.personalFightingRecords.push_back(Fight(
                world, match, offender, defender, isWon ? groupCompetition::WIN : groupCompetition::LOSE, isTeam));
        }
    };
    constexpr int32_t TeamSize = 3;
    const int64_t start = TeamEventsStart(world, data);
    const int64_t now = world.clock.Now();
    for (int64_t time = start + TeamPause; time <= std::min(now, start + Half); time += TeamPause)
    {
        fight(time, TeamSize, true);
    }
    // The second half starts after the first has ended, so all team rounds have been rolled before
    // the first personal fight, and the order of rolls doesn't depend on now.
    const int64_t second = start + Half + HalfTime;
    for (int64_t time = second + PersonalPause; time <= std::min(now, second + Half); time += PersonalPause)
    {
        fight(time, 1, false);
    }
    return match;
}

// --- those of the players

CompetitionFighter& FighterOf(CompetitionMatch& match, Player& person, const GCompGroupInfo& guild, bool isSideA)
{
    // Name, picture, guild and side are taken at the first fight and kept for the match, whatever
    // changes for the person later.
    auto& fighter = match.fighters[person.id];
    if (!fighter)
    {
        fighter = std::make_shared<CompetitionFighter>(CompetitionFighter{.id = person.id,
                                                                          .name = person.name,
                                                                          .headImage = ProfileOf(person).headImage,
                                                                          .groupName = guild.groupName,
                                                                          .isSideA = isSideA});
    }
    return *fighter;
}

/// While the player's guild fights, so do its residents.
void LetResidentsFight(Player& player)
{
    const auto match = OwnMatchOf(player);
    const MatchDay& day = MatchDayOf(player.world);
    if (!match || (day.status != TeamEvents && day.status != PersonalEvents))
    {
        return;
    }
    const int64_t now = player.world.clock.Now();
    // A guild without an entry gets 0, so its first round can start at once.
    int64_t& until = FightsOf(player.world).foughtUntil[match->groupA->groupId];
    const bool isTeam = day.status == TeamEvents;
    std::vector<Player*> mates = MatesOf(player);
    // Residents who are in a team with players are left out of the team events here, as their
    // fights come with that team.
    std::erase_if(mates,
                  [isTeam](const Player* mate) { return !IsResident(*mate) || (isTeam && IsInPlayersTeam(*mate)); });
    const std::vector<Player*> enemies = EnemiesOf(player);
    // At most one round is fought per call, and rounds that were missed are not made up for. Where
    // one side has nobody, the time isn't stored, so the next call tries again.
    if (until + TeamPause > now || mates.empty() || enemies.empty())
    {
        return;
    }
    until = now;
    engine::Random& random = player.world.random;
    const size_t mate = static_cast<size_t>(random.Range(0, static_cast<int32_t>(mates.size())));
    const size_t enemy = static_cast<size_t>(random.Range(0, static_cast<int32_t>(enemies.size())));
    // No more pairs than the smaller side has people. Counting on from a random place and wrapping
    // around then gives each of them one fight at most.
    const size_t count = isTeam ? std::min<size_t>({3, mates.size(), enemies.size()}) : 1;
    std::vector<CompetitionDuel> duels;
    for (size_t i = 0; i < count; ++i)
    {
        duels.push_back({mates[(mate + i) % mates.size()], enemies[(enemy + i) % enemies.size()],
                         random.Range(0, 2) == 0 ? groupCompetition::WIN : groupCompetition::LOSE});
    }
    CountFights(player, duels, isTeam);
}

GCompMember DeedsOf(const Player& player, const CompetitionMatch& match)
{
    const auto own = match.fighters.find(player.id);
    // Whoever hasn't fought yet has the deeds of a new GCompMember.
    return own == match.fighters.end() ? GCompMember() : own->second->deeds;
}

/// After a fight, even when they are the same as before: his client shows what the last record has changed.
void TellDeeds(Player& fighter, const GCompMember& deeds)
{
    if (!IsResident(fighter))
    {
        fighter.records.Set(DataSyn::GCompMember, fighter.id, deeds);
    }
}

/// He hears of his own deeds of today.
void Follow(Player& player)
{
    if (IsResident(player))
    {
        return;
    }
    const GCompEventsStatus status = MatchDayOf(player.world).status;
    const bool isOn = status != None && status != Finish;
    // Once the match day is over, an existing record is left alone, so a player still sees what he
    // did. Only somebody without a record gets an empty one.
    if (isOn || !player.records.Find(DataSyn::GCompMember, player.id))
    {
        // The residents fight first, so that the match read below already includes their round.
        LetResidentsFight(player);
        const auto match = isOn ? OwnMatchOf(player) : nullptr;
        player.records.SetIfNew(DataSyn::GCompMember, player.id,
                                match ? DeedsOf(player, PlayedMatch(player.world, *match)) : GCompMember());
    }
}

} // namespace

CompetitionMatch CourseOf(Player& player, const GCompMatchData& match)
{
    World& world = player.world;
    // A player's own match of today is shown as it is, even without fights; chance must not fill
    // it with invented ones. The returned match is a copy, but its fighters and reports are shared
    // with the stored one.
    if (IsToday(world, match) && IsOwn(player, match))
    {
        return PlayedMatch(world, match);
    }
    const auto played = FindPlayed(world, match);
    return played ? *played : FoughtByChance(world, match);
}

bool IsUnfought(Player& player, const GCompMatchData& match)
{
    // A match without a winner is still open, so having no reports says nothing about it yet.
    return !match.winner.empty() && CourseOf(player, match).reports.empty();
}

std::string WinnerOf(World& world, const GCompMatchData& match)
{
    const auto played = FindPlayed(world, match);
    // A stored match without a single fight stands at 0 to 0 and therefore goes to group A as
    // well.
    return !played ? "" : (played->scoreB > played->scoreA ? match.groupB : match.groupA)->groupId;
}

bool WinsByChance(const GCompMatchData& match)
{
    // The first against the sixteenth has strengths 23 and 8, so it wins on 23 of 31 rolls. The
    // seed makes the answer the same at each call for the same two ranks.
    const int32_t strength = StrengthOf(*match.groupA);
    engine::Random random(static_cast<uint32_t>(match.matchId));
    return random.Range(0, strength + StrengthOf(*match.groupB)) < strength;
}

int32_t StrengthOf(const GCompGroupInfo& guild)
{
    constexpr int32_t AboveTheFirst = 24; // who is thus three times as strong as the sixteenth
    // Ranks from 1 to 16 give 23 down to 8. A rank of 24 or more would leave no strength at all
    // and break the roll's range.
    return AboveTheFirst - guild.rank;
}

std::vector<CompetitionFighter> RankingOf(Player& player, GCompMatchTopType level, int32_t GCompMember::*deed)
{
    constexpr size_t Longest = 50;
    std::vector<CompetitionFighter> ranking;
    auto matches = BracketOf(player).matches;
    // On the day of the last eight, asking for the final finds no such match in this bracket, so
    // last season's final is used.
    if (std::ranges::find(matches, level, &GCompMatchData::topType) == matches.end())
    {
        matches = player.records.Get<GCompAuditionSyn>(DataSyn::GCompAudition, player.id).lastMatches;
    }
    for (const auto& match : matches)
    {
        if (match->topType == level)
        {
            // The loop keeps the returned match alive until its end, because fighters is a member
            // of that temporary object.
            for (const auto& [id, fighter] : CourseOf(player, *match).fighters)
            {
                ranking.push_back(*fighter);
            }
        }
    }
    const auto valueOf = [deed](const CompetitionFighter& fighter) { return fighter.deeds.*deed; };
    // Zeros go before the list is cut, so they can't fill places. Equal values keep the order of
    // the bracket and, within a match, that of the ids.
    std::erase_if(ranking, [&valueOf](const auto& fighter) { return valueOf(fighter) == 0; });
    std::ranges::stable_sort(ranking, std::greater(), valueOf);
    ranking.resize(std::min(ranking.size(), Longest));
    return ranking;
}

std::shared_ptr<GCompFightingRecord> CountFights(Player& player, const std::vector<CompetitionDuel>& duels, bool isTeam)
{
    const auto data = OwnMatchOf(player);
    if (!data || data->curStatus == Prepare) // their match has ended meanwhile, and the next one may be prepared
    {
        for (const CompetitionDuel& duel : duels)
        {
            // Nothing is counted, but the client waits for a record after the fight, so the old
            // deeds are sent again.
            TellDeeds(*duel.ours, duel.ours->records.Get<GCompMember>(DataSyn::GCompMember, duel.ours->id));
        }
        return std::make_shared<GCompFightingRecord>();
    }
    World& world = player.world;
    CompetitionMatch& match = PlayedMatch(world, *data);
    GCompFightingRecord& report = AddReport(match, data->matchId, world.clock.Now());
    for (const CompetitionDuel& duel : duels)
    {
        // Ours are side A and theirs side B, which matches the bracket's order and makes a WIN
        // count for scoreA.
        CompetitionFighter& offender = FighterOf(match, *duel.ours, *data->groupA, true);
        CompetitionFighter& defender = FighterOf(match, *duel.theirs, *data->groupB, false);
        report.personalFightingRecords.push_back(Fight(world, match, offender, defender, duel.result, isTeam));
    }
    // Sent only after the whole round has been counted, so the deeds are final for it. The enemies
    // are not told here.
    for (const CompetitionDuel& duel : duels)
    {
        TellDeeds(*duel.ours, DeedsOf(*duel.ours, match));
    }
    return match.reports.back();
}

void AddCompetitionFights(Services& services)
{
    // Follow is what makes the residents fight; without this entry a guild would only have the
    // fights that are passed to CountFights from elsewhere.
    services.onSettle.push_back(Follow);
}

} // namespace localserver
