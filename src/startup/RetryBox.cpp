#include "startup/RetryBox.h"

#include "engine/App.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

void ShowRetryBox(const std::string& text, std::function<void()> onRetry)
{
    ShowContinueBox(text, Text(TextKey::TryAgain), std::move(onRetry));
}

void ShowContinueBox(const std::string& text, const std::string& button, std::function<void()> onContinue)
{
    const auto answer = [onContinue = std::move(onContinue)](eMsgBoxType choice)
    { choice == eMsgBoxType::MB_YES ? onContinue() : engine::App::Quit(); };
    if (UIFixMsgBox* box = UIFixMsgBox::Show(text, {}, eMsgBoxType::MB_YESNO, answer))
    {
        box->SetLeftText("退出游戏");
        box->SetRightText(button);
    }
}
