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

/// For players who look for a guild, and those who leave theirs; nothing for other requests.
std::optional<GuildOutcome> AnswerSeeker(Player& player, const groupproto::GroupPersonalCommonReqMsg& request,
                                         groupproto::GroupPersonalCommonRspMsg& reply);

/// For a player with whom the server starts: it may have ended while a guild thought about his application.
void AwaitAnswers(Player& player);

} // namespace localserver
