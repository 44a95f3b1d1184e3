/*
 * Any channel leads to FunctionNotOpen, and a private talk is never reported.
 */
#include "chat/MainChatLogic.h"

#include "ui/GameUtil.h"

void MainChatLogic::ShowMainChatView(ChatService::eChatType)
{
    GameUtil::FunctionNotOpen();
}

bool MainChatLogic::IsInPrivateChatView()
{
    return false;
}
