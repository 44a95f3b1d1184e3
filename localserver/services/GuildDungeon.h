#pragma once

#include "guild/dungeon/GroupCopyRecords.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

struct GroupCopyLevelCfg;

namespace localserver
{
class Player;
struct Guild;
struct World;

/// Who has a level for himself, from the lineup to the end of his fight.
struct DungeonHold
{
    std::string userId; // nobody's when it is empty
    int64_t until = 0;  // milliseconds since 1970
    bool isFighting = false;
};
RECORD_FIELDS(DungeonHold, userId, until, isFighting)

struct DungeonLevel
{
    GroupCopyLevelRecord record; // as members see it
    DungeonHold hold;
};
RECORD_FIELDS(DungeonLevel, record, hold)

struct DungeonHurt
{
    int64_t damage = 0;
    int64_t time = 0; // of the last fight
};
RECORD_FIELDS(DungeonHurt, damage, time)

struct DungeonChapter
{
    GroupCopyMapRecord record;                // as members see it
    std::map<std::string, DungeonHurt> hurts; // by user, since the chapter was opened
    std::map<std::string, int64_t> earlier;   // damage by user, before that: its loot may still wait
};
RECORD_FIELDS(DungeonChapter, record, hurts, earlier)

/// A guild's dungeon.
struct GuildDungeon
{
    std::map<std::string, DungeonChapter> chapters;
    std::map<std::string, DungeonLevel> levels; // of chapters that were opened
};
RECORD_FIELDS(GuildDungeon, chapters, levels)

/// As it is now.
GuildDungeon& DungeonOf(World& world, const Guild& guild);
/// Whoever has looked at the dungeon once sees all that happens there, as long as he is in the guild.
void TellDungeon(Player& player);
/// Those that aren't under way, as far as the guild's supplies go: for a resident who leads it.
void OpenChapters(Player& leader, Guild& guild);
std::shared_ptr<const GroupCopyLevelCfg> DungeonLevelRow(World& world, const std::string& level);

// --- fights

int32_t DungeonFightsLeft(Player& player, const std::string& chapter);
void UseDungeonFight(Player& player, const std::string& chapter);
/// After somebody has hurt the bosses of a level: progress and ranking follow.
void CountDungeonHurt(World& world, GuildDungeon& dungeon, const std::string& level, const std::string& userId,
                      int64_t damage);
/// Counts among the fights of all guilds.
void RankDungeonFight(Player& player, const std::string& level, int64_t damage, bool hasBeaten);
/// When a level is beaten the next one begins, or the chapter ends.
void EndDungeonLevel(World& world, Guild& guild, GuildDungeon& dungeon, const std::string& level);
/// Ends what is over, or belongs to somebody who has left the guild. A resident who held a level has hurt its bosses a
/// little.
void EndDungeonHolds(World& world, const Guild& guild, GuildDungeon& dungeon);
} // namespace localserver
