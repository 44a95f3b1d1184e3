#pragma once

#include "core/Message.h"
#include "util/EnumNames.h"

#include <cstdint>

/// The facade's command "NetworkEvent": brings one socket event to those whom it concerns.
class SocketCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

enum class NetworkRequestEvent : int32_t
{
    FailNetworkRequest,
};
ENUM_NAMES(NetworkRequestEvent, FailNetworkRequest)

/// The facade's command "SendMessageFail": a request could not be written to the line.
class SendMessageFailCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};
