#pragma once

namespace ChatService
{
enum eChatType : int;
}

/// The big chat window.
class MainChatLogic
{
public:
    /// Opens it on a channel.
    static void ShowMainChatView(ChatService::eChatType chatType);
    /// Whether the player sees a private talk.
    static bool IsInPrivateChatView();
};
