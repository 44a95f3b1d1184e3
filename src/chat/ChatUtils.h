#pragma once

#include "chat/ChatTypes.h"

#include <string>

/// What the chat's windows share.
namespace ChatUtils
{
/// The picture that stands before a line of the channel.
std::string GetChatChannelMark(ChatService::eChatType chatType);
/// Treasures, team battles and random bosses share one tab.
bool IsInteractionChannel(ChatService::eChatType chatType);
} // namespace ChatUtils
