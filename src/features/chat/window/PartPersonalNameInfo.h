#pragma once

#include "chat/PrivateChatData.h"
#include "engine/scene/Component.h"

#include <functional>

/// A button of the chat window's list of partners, with the number of messages that the player hasn't read.
class PartPersonalNameInfo : public engine::Component
{
    COMPONENT(PartPersonalNameInfo, engine::Component)

public:
    void InitData(const PartNameInfo& info, bool isSelected, std::function<void(const std::string&)> onChosen);

    void OnEnabled() override;
    void OnDisabled() override { m_listeners.Run(); }

private:
    void UpdateReadPointInfo() const;

    std::string m_userId;
    RemovalActions m_listeners;
};
