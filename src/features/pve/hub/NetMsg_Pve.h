#pragma once

#include <functional>

/// Asks the server for what the cards of the PvE hub show. Replies and pushes go to PVEEntryLogic::updateView.
namespace NetMsg_Pve
{
/// Once per login.
void Init();

/// Calls back when the hub has the new list.
void SendMsgPveInfo(std::function<void()> onUpdated = {});
void RefreshData();
} // namespace NetMsg_Pve
