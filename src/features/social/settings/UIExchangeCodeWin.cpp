/*
 * Lets the player type a gift code and hands it to NetMsg_GiftCode when he confirms. CheckInput
 * filters each character while he types, and SendCDKey refuses an empty field with a tip.
 */
#include "social/settings/UIExchangeCodeWin.h"

#include "engine/ui/TextInput.h"
#include "social/settings/NetMsg_GiftCode.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

namespace
{

/// Gives the character, or 0 for what no code contains.
char32_t CheckInput(const std::string&, int32_t, char32_t character)
{
    // Only ASCII letters and digits pass: '7' and 'b' are kept, while '-' or a space gives 0.
    const bool isDigit = character >= '0' && character <= '9';
    const bool isLetter = (character >= 'a' && character <= 'z') || (character >= 'A' && character <= 'Z');
    return isDigit || isLetter ? character : 0;
}

} // namespace

COMPONENT_TYPE(UIExchangeCodeWin) {}

UIExchangeCodeWin* UIExchangeCodeWin::Show()
{
    return UIManager::Instance().ShowView<UIExchangeCodeWin>();
}

void UIExchangeCodeWin::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIExchangeCodeWin::OnBindViewElements()
{
    uiInput = Find<TextInput>("offset/Input");
    uiInput->SetPlaceholder(Text(TextKey::EnterGiftCode));
    uiInput->validator = CheckInput;
    OnClick("offset/BtnCancel", [this] { Close(); });
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnSure", [this] { SendCDKey(); });
}

void UIExchangeCodeWin::OnHideView()
{
    // Emptied on hiding and not on sending, so a code that was sent can still be read and
    // corrected until the window goes.
    uiInput->SetValue({});
}

void UIExchangeCodeWin::SendCDKey()
{
    if (uiInput->Value().empty())
    {
        UIMsgTips::Show(TextKey::GiftCodeIsEmpty);
        return;
    }
    NetMsg_GiftCode::SendGiftCodeReqMsg(uiInput->Value());
}
