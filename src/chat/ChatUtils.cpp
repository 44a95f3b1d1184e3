/*
 * Sorts channels in two independent ways: a switch picks the picture, and a list of three values
 * decides on the shared tab.
 */
#include "chat/ChatUtils.h"

#include "protocol/ChatService/ChatService.pb.h"

std::string ChatUtils::GetChatChannelMark(ChatService::eChatType chatType)
{
    switch (chatType)
    {
    case ChatService::CHANNEL_WORLD:
        return "Chat_ShiJie";
    case ChatService::CHANNEL_GROUP:
        return "Chat_BangPai";
    case ChatService::CHANNEL_PERSON:
        return "Chat_SiLiao";
    case ChatService::CHANNEL_SYSTEM:
        return "Chat_XiTong";
    case ChatService::CHANNEL_TEAM:
        return "Chat_Team";
    // Any value without a case of its own gets this picture, so a new channel shows it too.
    default:
        return "Chat_HuDong";
    }
}

bool ChatUtils::IsInteractionChannel(ChatService::eChatType chatType)
{
    return chatType == ChatService::CHAT_TREASURE || chatType == ChatService::CHAT_TEAM ||
           chatType == ChatService::CHAT_RANDOM_BOSS;
}
