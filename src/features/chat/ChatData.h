#pragma once

#include "chat/ChatTypes.h"
#include "chat/MessageLog.h"
#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace MainMsg
{
class MainMsgResponse;
}

/// The newest messages of one channel, or of one private partner.
class ChannelChatData
{
public:
    ChannelChatData();

    void AddChatMessgae(const ChatMessages& dataList) { msgList.Add(dataList); }
    /// All of them, or those that have come since the last call.
    ChatMessages GetMsgData(bool isUpdate) { return msgList.Read(isUpdate); }

private:
    MessageLog<ChatMessage> msgList;
};

/// One line of the strip on the main screen.
struct MinChatMessageData
{
    ChatMessage MsgData;
    ChatService::eChatType ChatType;
};

/// The client's memory of the chat: the newest messages of each channel, and the lines of the strip. What arrives is
/// told by ChatEvent.
class ChatData : public PSingleton<ChatData>
{
public:
    static constexpr size_t CHAT_MESSAGE_MAX_SIZE = 20; // for each channel and each private partner
    static constexpr size_t MIN_CHAT_VIEW_MAX_SIZE = 7; // lines of the strip

    ChatData();

    /// Takes new messages of a channel; onLogin if they are those from before the login.
    void UpdateMsgData(bool onLogin, ChatService::eChatType chatType, const ChatMessages& chatList);

    /// All messages of a channel. They count as read.
    ChatMessages GetChatList(ChatService::eChatType chatType);
    /// Those that nobody has read yet.
    ChatMessages GetUpdateChatList(ChatService::eChatType chatType);
    /// All lines of the strip, or those that it hasn't had yet.
    std::vector<MinChatMessageData> GetMinChatViewData(bool isAll);

    /// The channels that the strip leaves out, as this role has chosen.
    static std::vector<int32_t> StoredChannelList();
    static void StoreChannelList(const std::vector<int32_t>& channelList);
    void UpdateChannelList(std::vector<int32_t> channelList) { channelValue = std::move(channelList); }

private:
    void AddMarquee(const MainMsg::MainMsgResponse& message);
    void AddToStrip(ChatService::eChatType chatType, const ChatMessages& chatList);

    std::map<ChatService::eChatType, ChannelChatData> chatDataMap;
    std::vector<int32_t> channelValue;
    MessageLog<MinChatMessageData> minChatMessageData;
    RemovalActions m_listeners;
};
