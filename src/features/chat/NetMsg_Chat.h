#pragma once

#include <functional>
#include <string>

namespace ChatService
{
class ChatMessageData;
enum eChatType : int;
} // namespace ChatService

/// The chat service's messages. All that arrives goes to ChatData and PrivateChatData.
class NetMsg_Chat
{
public:
    /// Once per login. Makes the store too, which has to hear of the login.
    static void Init();

    /// Whether the server took it is told by ChatEvent::CHAT_SEND_RESULT; a lost message tells nothing.
    static void SendChatMessage(ChatService::eChatType type, const ChatService::ChatMessageData& data);
    /// Fetches the history of a private talk; the action runs when it is there.
    static void GetPersonalChatList(const std::string& userId, std::function<void()> AfterGetChatLog);
    /// Tells the server whose talk the player sees; empty for nobody's.
    static void ChangePersonalChatTarget(const std::string& userId);
};
