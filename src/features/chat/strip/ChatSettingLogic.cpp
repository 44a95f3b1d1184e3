/*
 * Opens the settings pop-up through UIManager, once the SCRIPT_OVERRIDE line has been passed.
 */
#include "chat/strip/ChatSettingLogic.h"

#include "chat/strip/UIChatSettingView.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void ChatSettingLogic::ShowView()
{
    SCRIPT_OVERRIDE("ChatSettingLogic", "ShowView");
    UIManager::Instance().ShowView<UIChatSettingView>();
}
