#pragma once

#include "chat/ChatTypes.h"
#include "engine/scene/Component.h"

/// The row of a player's message: his head, which leads to his card, and what he says. Own messages have a template
/// that is the mirror of the others.
class PartChatItemView : public engine::Component
{
    COMPONENT(PartChatItemView, engine::Component)

public:
    void InitView(const ChatMessage& message, ChatService::eChatType chatType, bool isLeft);

private:
    void ShowSpeaker() const;
    void ShowText(bool isLeft) const;
    void OnItemClick() const;

    ChatMessage m_message;
    ChatService::eChatType m_chatType{};
};
