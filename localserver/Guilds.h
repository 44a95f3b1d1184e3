#pragma once

#include "guild/GroupBaseDataHolder.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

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

struct Guild
{
    GroupBaseData data; // as its members see it: id, name, icon, level and more
    std::vector<std::shared_ptr<GuildMember>> members;
    std::map<std::string, int32_t> skills; // researched levels

    /// None for others.
    GuildMember* Find(const std::string& userId) const;
};
RECORD_FIELDS(Guild, data, members, skills)

/// His guild, or none.
Guild* GuildOf(const Player& player);
/// Nothing when there is none.
Guild* FindGuild(World& world, const std::string& id);
/// Those with the greatest fighting power come first.
std::vector<Guild*> AllGuilds(World& world);
/// Whether his post in his guild allows it: a groupproto::GroupFunction.
bool MayUse(const Player& player, int32_t function);
std::vector<Player*> MembersOf(World& world, const Guild& guild);
int64_t PowerOf(World& world, const Guild& guild);

/// Under an id of its own, and without members.
Guild& NewGuild(World& world, const std::string& name, const std::string& icon);
/// Out of the guild in which he was. The records of all members follow.
void Join(Player& player, Guild& guild, int32_t post);
/// The next one in rank leads when a leader leaves. A guild ends with its last member.
void Leave(Player& player);
/// After any other change to a guild or its members: their records follow.
void TellMembers(World& world, const Guild& guild);

} // namespace localserver
