#pragma once

#include "chat/ChatData.h"

#include <map>

namespace ChatService
{
class MsgPersonChatUserInfo;
}

/// One name in a list of those whom the player can talk to.
struct PartNameInfo
{
    std::string Name;
    std::string UserId; // for an interaction channel its number
    int32_t UnreadMsgCount = 0;
    int64_t UpdateTime = 0; // server time of the last activity, in milliseconds
};

/// The private talks: their partners, the newest messages of each, and what the player hasn't read yet.
class PrivateChatData : public PSingleton<PrivateChatData>
{
public:
    /// The partner whose talk the player sees; empty for none. The server is told of each change, and his messages
    /// count as read.
    const std::string& CurPersonalChatUserId() const { return curPersonalChatUserId; }
    void SetCurPersonalChatUserId(const std::string& userId);
    void ReadPersonalMsg(const std::string& userId);

    /// All partners, who was active last first.
    std::vector<PartNameInfo> GetPersonalNameList();
    /// Adds partners, or notes that they are active; isInit if these are all of them.
    void UpdatePersonalNameList(const std::vector<ChatService::MsgPersonChatUserInfo>& chatUserInfoList, bool isInit);

    int32_t GetUnreadMsgCount() const;
    int32_t GetUnreadMsgCount(const std::string& userId) const;

    /// A partner's messages, or only those that nobody has read yet.
    ChatMessages GetChatLog(const std::string& userId, bool isUpdate);
    bool HasChatLog(const std::string& userId) const { return chatDataMap.contains(userId); }
    /// The server's history of a talk, unless there is one already.
    void InitChatLog(const std::string& userId, const ChatMessages& chats);

    void NewChatsCome(const ChatMessages& chats);
    /// The other one of the two.
    static std::string RelativeUserId(const ChatService::ChatMessageData& aChat);

private:
    struct PersonalChatInfo
    {
        std::string Name;
        int32_t UnreadCount = 0;
        int64_t UpdateTime = 0;
    };

    /// True when the list of partners has to be drawn anew.
    bool NoteActivity(const std::string& userId, const std::string& name, int32_t unreadIfNew, int32_t unreadIfKnown);
    bool AddUnreadMsgCount(const ChatService::ChatMessageData& msg);

    std::map<std::string, ChannelChatData> chatDataMap;
    std::map<std::string, PersonalChatInfo> personalNameInfo;
    std::string curPersonalChatUserId;
    std::string lastMsgSendId; // who stands on top of the partners' list
};

/// For other features.
class ChatMgr
{
public:
    /// Opens the private talk with a player.
    static void PrivateChat(const std::string& userId, const std::string& userName);
};
