#pragma once

#include "localserver/GuildOutcome.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace GroupCopyAdmin
{
class GroupCopyAdminComReqMsg;
class GroupCopyAdminComRspMsg;
} // namespace GroupCopyAdmin
namespace GroupCopyCmd
{
class GroupCopyCmdReqMsg;
}

// What the fights in a guild's dungeon bring. Members apply for it, and those who lead the guild hand it out. What
// nobody has handed out goes to those who have applied first, at midnight. The members' clients hear of each change.

namespace localserver
{
struct Guild;
class Player;
struct World;

/// Into the loot that the guild has from this chapter. A resident would like to have it.
void AddLoot(World& world, const Guild& guild, const std::string& chapter, int32_t item, int32_t count);

/// For members who apply, and those who look what there is; nothing for other requests.
std::optional<GuildOutcome> AnswerApplicant(const Player& player, const Guild& guild,
                                            const GroupCopyCmd::GroupCopyCmdReqMsg& request);

/// What a member has done in a chapter. Whoever hasn't fought there gets nothing.
using DamageOf = std::function<int64_t(const std::string& chapter, const std::string& userId)>;
/// For those who hand it out; nothing for other requests.
std::optional<GuildOutcome> AnswerDistributor(const Player& player, const Guild& guild, const DamageOf& damageOf,
                                              const GroupCopyAdmin::GroupCopyAdminComReqMsg& request,
                                              GroupCopyAdmin::GroupCopyAdminComRspMsg& reply);

} // namespace localserver
