/*
 * Both failures lead to the same box with one button, and its answer runs
 * ResourceUpdateManager::ProcessResUpdate again. An unreachable server is logged as an error
 * first.
 */
#include "startup/ConnectFail.h"

#include "engine/base/Log.h"
#include "startup/ResourceUpdateManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

void ConnectFail::UnvalidNetwork()
{
    UIFixMsgBox::Show(Text(TextKey::CheckNetwork), Text(TextKey::TryAgain), eMsgBoxType::MB_OK,
                      [](eMsgBoxType) { ResourceUpdateManager::Instance().ProcessResUpdate(); });
}

void ConnectFail::FailToConnectServer()
{
    engine::Log::Error("--------------FailToConnectServer---------------------------");
    UnvalidNetwork();
}
