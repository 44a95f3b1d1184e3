#pragma once

#include "chat/ChatTypes.h"
#include "engine/scene/Component.h"
#include "engine/ui/UIEvents.h"

#include <string>

/// Sits on the label of a chat message. A tap on a link tells about the thing; one beside the links likes the sender.
class HyperLinkEvent : public engine::Component, public engine::UIEventReceiver
{
    COMPONENT(HyperLinkEvent, engine::Component)

public:
    /// Whose message it is; none where taps like nobody.
    void InitChatMessageData(ChatMessage message) { msgData = std::move(message); }

    void OnClick() override;

private:
    static void FollowLink(const std::string& url);
    void Click2PraiseHandler() const;

    ChatMessage msgData;
};
