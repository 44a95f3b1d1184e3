#pragma once

#include "chat/ChatTypes.h"
#include "engine/scene/Component.h"

#include <functional>

/// A row that says to whom a message went, and which of the guild's realms calls for defenders. What a tap does is up
/// to whoever fills the list.
class ChatMessagePartView : public engine::Component
{
    COMPONENT(ChatMessagePartView, engine::Component)

public:
    static constexpr const char* partChatMessage = "Assets/Prefab/UI/MainCity/Chat/Part_ChatMessage.prefab";

    void SetData(const ChatMessage& message);
    void SetBgShow(bool isShown) const;

    /// Each gets the message that the row shows when it is tapped.
    using Action = std::function<void(const ChatMessage&)>;
    void SetButtonClickAction(Action action);
    void SetHeadClickAction(Action action);
    void SetDefendSecretClickAction(Action action);

private:
    void ShowPlayers() const;
    void ShowMessage() const;
    void SetTap(const char* part, Action action);

    ChatMessage m_message;
};
