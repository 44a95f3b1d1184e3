/*
 * Each command reads the message body as one fixed type, which the sender must supply, and passes
 * it on to a dialog or to registered handlers.
 */
#include "ui/UICommands.h"

#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"
#include "ui/ViewHooks.h"

using GameFramework::Message;

void FloatNoticeCommnad::Execute(const Message& message)
{
    UIMsgTips::ShowText(message.Body.As<std::string>());
}

void UIWaitCommnad::Execute(const Message& message)
{
    if (message.Body.As<int32_t>() != 0)
    {
        UIWaiting::Show();
    }
    else
    {
        UIWaiting::Close();
    }
}

void UIRecoverFinishCommand::Execute(const Message& message)
{
    // Any other scene leaves the handlers uncalled.
    if (message.Body.As<GameSceneType>() == GameSceneType::MainCity)
    {
        for (const auto& handler : ViewHooks::Instance().whenMainCityRecovered)
        {
            handler();
        }
    }
}
