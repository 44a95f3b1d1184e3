#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace ChatService
{
class ChatMessageData;
enum eChatType : int;
} // namespace ChatService

using ChatMessage = std::shared_ptr<const ChatService::ChatMessageData>;
/// Oldest first.
using ChatMessages = std::vector<ChatMessage>;

/// What the chat tells on the event bus.
enum class ChatEvent : int32_t
{
    MESSGAE_UPDATE,      // new messages; with their channel
    PRIVATE_UPDATE,      // a private message has come, or has been read
    PRIVATE_NAME_UPDATE, // the order or the members of the private partners' list
    READ_SOMEONE_MSG,
    TEAM_UPDATE,       // invitations to team battles; with the ChatMessages
    CHAT_SEND_RESULT,  // whether the server took the player's message
    ShowPopSayContent, // a user's id and what he says to the world
};
ENUM_NAMES(ChatEvent, MESSGAE_UPDATE, PRIVATE_UPDATE, PRIVATE_NAME_UPDATE, READ_SOMEONE_MSG, TEAM_UPDATE,
           CHAT_SEND_RESULT, ShowPopSayContent)
