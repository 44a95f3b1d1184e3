/*
 * Puts a yes/no box before the player; any answer but yes quits, and onContinue must hold a
 * function.
 */
#include "startup/ContinueBox.h"

#include "engine/App.h"
#include "ui/UIMsgBox.h"

void ShowContinueBox(const std::string& text, std::function<void()> onContinue)
{
    UIFixMsgBox::Show(text, {}, eMsgBoxType::MB_YESNO,
                      [onContinue = std::move(onContinue)](eMsgBoxType choice)
                      { choice == eMsgBoxType::MB_YES ? onContinue() : engine::App::Quit(); });
}
