#pragma once

#include "guild/competition/GCompFightingRecords.h"
#include "guild/matchday/GCompTeamRecords.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct GCompGroupInfo;
struct GCompMatchData;
enum class GCompMatchTopType : int32_t;

namespace localserver
{
class Player;
struct World;

struct CompetitionFighter
{
    std::string id;
    std::string name;
    std::string headImage;
    std::string groupName;
    bool isSideA = false;
    GCompMember deeds;
};
RECORD_FIELDS(CompetitionFighter, id, name, headImage, groupName, isSideA, deeds)

/// What has happened in a match so far.
struct CompetitionMatch
{
    int32_t matchId = 0; // 0 when chance has fought it
    GCompMatchTopType level{};
    std::map<std::string, std::shared_ptr<CompetitionFighter>> fighters; // by user
    std::vector<std::shared_ptr<GCompFightingRecord>> reports;           // the latest last
    int32_t scoreA = 0;
    int32_t scoreB = 0;
};
RECORD_FIELDS(CompetitionMatch, matchId, level, fighters, reports, scoreA, scoreB)

/// Of any match that FindMatch knows. Where no player takes part, chance fights it.
CompetitionMatch CourseOf(Player& player, const GCompMatchData& match);
/// Nobody came to it: the bracket lets a guild go on all the same.
bool IsUnfought(Player& player, const GCompMatchData& match);
/// Of the match of a player's guild, by the scores. The guild is side A, and wins when they are equal. Empty for other
/// matches.
std::string WinnerOf(World& world, const GCompMatchData& match);
/// Of a match that chance decides: whether side A wins it. The better guilds of the audition win more often.
bool WinsByChance(const GCompMatchData& match);
/// By its place in the audition. A guild's part of both sides' strength is its chance to win.
int32_t StrengthOf(const GCompGroupInfo& guild);
/// Who has fought on a level of this season's bracket, by one of his deeds: the best fifty, without those who have
/// none. Before this season has come to that level, it is the last one's.
std::vector<CompetitionFighter> RankingOf(Player& player, GCompMatchTopType level, int32_t GCompMember::*deed);

struct CompetitionDuel
{
    Player* ours = nullptr;
    Player* theirs = nullptr;
    groupCompetition::GCBattleResult result{}; // for ours
};
/// Fights of the player's guild in its match of today, which end together: one, or up to three of a team, whose events
/// may be over by then. Whoever wins brings score to himself and his guild, which the report's lines tell. After the
/// match has ended it has none.
std::shared_ptr<GCompFightingRecord> CountFights(Player& player, const std::vector<CompetitionDuel>& duels,
                                                 bool isTeam);

} // namespace localserver
