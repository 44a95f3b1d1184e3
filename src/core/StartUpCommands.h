#pragma once

#include "core/Message.h"

/// Adds the managers that the rest of the start needs.
class LaunchCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// Registers the application's commands, adds the managers of assets and views and asks for updates.
class StartUpSuccessCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// The client stays on the boot screen.
class StartUpFailCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// The body says whether the application was paused. Back again, it may have lost its connection.
class AppPauseEventCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// Shows the body's text in a box.
class MessageNoticeCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};
