#pragma once

#include "localserver/GuildOutcome.h"

#include <optional>

namespace groupproto
{
class GroupPersonalCommonReqMsg;
class GroupPersonalCommonRspMsg;
} // namespace groupproto

namespace localserver
{
class Player;
struct Guild;
struct World;

/// For players who look for a guild, and those who leave theirs; nothing for other requests.
std::optional<GuildOutcome> AnswerSeeker(Player& player, const groupproto::GroupPersonalCommonReqMsg& request,
                                         groupproto::GroupPersonalCommonRspMsg& reply);

/// He is in at once, or applies for it; refused when the guild's conditions or his own days don't allow it.
GuildOutcome ApplyFor(Player& player, Guild* guild);

/// Residents answer those who have applied while a player led.
void AnswerApplicants(World& world, const Guild& guild);

/// For a player with whom the server starts: it may have ended while a guild thought about his application.
void AwaitAnswers(Player& player);

} // namespace localserver
