/*
 * Opens and closes the picker through UIManager; a script can take the place of the opening, but
 * not of the closing.
 */
#include "chat/picker/EmoOrItemChatLogic.h"

#include "chat/picker/UIEmoOrItemChatView.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void EmoOrItemChatLogic::ShowEmoOrItemView()
{
    SCRIPT_OVERRIDE("EmoOrItemChatLogic", "ShowEmoOrItemView");
    UIManager::Instance().ShowView<UIEmoOrItemChatView>();
}

void EmoOrItemChatLogic::Hide()
{
    UIManager::Instance().CloseView<UIEmoOrItemChatView>();
}
