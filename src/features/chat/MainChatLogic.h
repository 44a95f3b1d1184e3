#pragma once

#include "functional/EventStream.h"

#include <string>

namespace ChatService
{
enum eChatType : int;
}
namespace FixLayer
{
enum class OprationType : int32_t;
}

/// The big chat window: on which channel it is, what is sent, and whether its list stays where the player reads.
class MainChatLogic
{
public:
    /// Opens it on a channel.
    static void ShowMainChatView(ChatService::eChatType chatType);
    /// For the button that leads back.
    static void Hide();
    /// The player has chosen another channel in the window.
    static void UpdateChannelType(ChatService::eChatType type);
    /// Whether the player sees a private talk.
    static bool IsInPrivateChatView();

    /// Adds to what the player is typing, who can go on with it.
    static void InsertInputValue(const std::string& insertValue);
    static void OnSendBtnClickHandler();
    static void OnJoinGroupBtnClick();

    /// While it is on, new messages don't move the list.
    static bool GetChatLock();
    static void ChangeChatLock(bool status);

    /// False while the window lies over the screen.
    static FRP::IEventStream<bool> updateState();
    /// What the screen on top says of the chat.
    static void FireEvt(FixLayer::OprationType type);

    // For the window.

    static void WhenOpened();
    static void WhenHidden();

private:
    static void Show(ChatService::eChatType chatType); // by which scripts replace it, too
};
