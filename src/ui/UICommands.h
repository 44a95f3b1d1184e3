#pragma once

#include "core/Message.h"

// What the rest of the client, and the scripts, ask of the dialogs by facade message.

/// "ShowFloatTips": a toast with the text in the message.
class FloatNoticeCommnad : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// "UIWaiting": shows the waiting mask for any number but 0, which closes it.
class UIWaitCommnad : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};

/// "UIViewRecovered": the screens of a scene are back after a battle.
class UIRecoverFinishCommand : public GameFramework::ControllerCommand
{
public:
    void Execute(const GameFramework::Message& message) override;
};
