#pragma once

#include "chat/ChatTypes.h"

#include <string>

namespace engine
{
class Label;
class ScrollView;
class Table;
} // namespace engine
namespace ChatService
{
class MessageUserInfo;
}

/// How the rows of a list look.
enum class ChatTemplateType : int32_t
{
    SYSTEM,
    PRIVATE, // small
    INTERACTION,
    OTHER,
};

/// What the chat's windows share, and their lists of messages.
namespace ChatUtils
{
/// The picture that stands before a line of the channel.
std::string GetChatChannelMark(ChatService::eChatType chatType);
/// Treasures, team battles and random bosses share one tab.
bool IsInteractionChannel(ChatService::eChatType chatType);
/// Only there the server writes, and colours have their meaning.
bool HasMarks(ChatService::eChatType chatType);

/// Nobody follows an invitation out of the room where guilds wait for their match. The player is told.
bool IsInGcompPrepare4HyperLink();

/// Who speaks: a message without a sender, or with a receiver, is the player's own.
ChatService::MessageUserInfo GetSpeaker(const ChatService::ChatMessageData& message);

/// A list of messages as a window shows it.
struct List
{
    engine::ScrollView* scrollView;
    engine::Table* table;
    engine::Label* timeLabel; // the line below the messages of a day, to be copied
};
/// Fills the list anew. Days other than today end with their date.
void InitPartChatView(const ChatMessages& messages, const List& list, ChatService::eChatType chatType,
                      ChatTemplateType type);
/// Adds new messages; the oldest rows beyond 20 go.
void UpdatePartChatView(const ChatMessages& messages, const List& list, ChatService::eChatType chatType,
                        ChatTemplateType type);
} // namespace ChatUtils
