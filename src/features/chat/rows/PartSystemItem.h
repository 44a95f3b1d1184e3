#pragma once

#include "chat/ChatTypes.h"
#include "engine/scene/Component.h"

/// The row of a message from the server. A tap on it shows the hero or makes the friend that it speaks of.
class PartSystemItem : public engine::Component
{
    COMPONENT(PartSystemItem, engine::Component)

public:
    void SetData(const ChatMessage& message);

private:
    void OnItemClick() const;

    ChatMessage chatMsgData;
};
