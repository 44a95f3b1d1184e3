#pragma once

#include "guild/GroupBaseDataHolder.h"
#include "guild/GroupLogDataHolder.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

struct GroupBaseCfg;

namespace localserver
{
class Player;
struct World;

struct GuildMember
{
    std::string userId;
    int32_t post = 0;     // a groupproto::GroupPost
    int64_t joinTime = 0; // milliseconds since 1970
};
RECORD_FIELDS(GuildMember, userId, post, joinTime)

struct GuildApplicant
{
    std::string userId;
    int64_t time = 0;
};
RECORD_FIELDS(GuildApplicant, userId, time)

struct Guild
{
    GroupBaseData data; // as its members see it: id, name, icon, level and more
    std::vector<std::shared_ptr<GuildMember>> members;
    std::map<std::string, int32_t> skills; // researched levels
    std::vector<std::shared_ptr<GuildApplicant>> applicants;
    int32_t lastApplication = 0;                    // the day on which residents last applied
    int32_t lastLed = 0;                            // the day on which residents last led it
    std::vector<std::shared_ptr<GroupLogData>> log; // the latest last

    /// None for others.
    GuildMember* Find(const std::string& userId) const;
    /// None while it is being founded.
    const GuildMember* Leader() const;
};
RECORD_FIELDS(Guild, data, members, skills, applicants, lastApplication, lastLed, log)

/// His guild, or none.
Guild* GuildOf(const Player& player);
/// Nothing when there is none.
Guild* FindGuild(World& world, const std::string& id);
/// Those with the greatest fighting power come first.
std::vector<Guild*> AllGuilds(World& world);
/// What holds for all guilds.
std::shared_ptr<const GroupBaseCfg> GuildRules(World& world);
bool IsLedByResident(World& world, const Guild& guild);
/// Whether his post in his guild allows it: a groupproto::GroupFunction.
bool MayUse(const Player& player, int32_t function);
std::vector<Player*> MembersOf(World& world, const Guild& guild);
int64_t PowerOf(World& world, const Guild& guild);

/// Under an id of its own, and without members.
Guild& NewGuild(World& world, const std::string& name, const std::string& icon);
/// Out of the guild in which he was, and he applies to no other any more. The records of all members follow.
void Join(Player& player, Guild& guild, int32_t post);
/// The next one in rank leads when a leader leaves. A guild ends with its last member.
void Leave(Player& player);
/// After any other change to a guild or its members: their records follow.
void TellMembers(World& world, const Guild& guild);
/// As often as its experience is enough for.
void RaiseLevel(World& world, Guild& guild);
/// Experience and supplies that its members bring, as much of them as the day allows.
void GainForGuild(World& world, Guild& guild, int32_t experience, int32_t supplies);
/// In place of the one who did, who assists him from now on.
void MakeLeader(Guild& guild, const std::string& userId);

bool IsFull(World& world, const Guild& guild);
bool HasApplied(const Player& player, const Guild& guild);
/// The leaders decide.
void Apply(Player& player, Guild& guild);
/// A new member: he hears of it, and the log tells of him.
void Accept(Player& player, Guild& guild);
/// He doesn't apply to this guild any more.
void EndApplication(Player& player, Guild& guild);

/// In the guild's log, with the present time. All members hear of it.
void Note(World& world, Guild& guild, GroupLogData line);
/// The whole log, to one of them.
void TellLog(Player& reader, const Guild& guild);

} // namespace localserver
