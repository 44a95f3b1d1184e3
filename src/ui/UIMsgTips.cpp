/*
 * Shows a toast and closes it after a set time. The overloads turn a key or an error code into a
 * text and pass it, with the choice whether to fade, through UIManager as view data; InitData
 * reads the pair back and starts the tweens.
 */
#include "ui/UIMsgTips.h"

#include "engine/ui/Label.h"
#include "engine/ui/Tween.h"
#include "tables/error/ErrorCfgHelper.h"
#include "ui/UIManager.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UIMsgTips) {}

UIMsgTips* UIMsgTips::Show(const std::string& message)
{
    return UIManager::Instance().ShowView<UIMsgTips>({.data = {message, true}});
}

void UIMsgTips::Show(TextKey text)
{
    Show(Text(text));
}

UIMsgTips* UIMsgTips::Show(int32_t errorCode)
{
    const auto row = ErrorCfgHelper::Instance().GetCfg(std::to_string(errorCode));
    return row ? Show(row->chinese) : nullptr;
}

UIMsgTips* UIMsgTips::ShowText(const std::string& message)
{
    return message.empty() ? nullptr : UIManager::Instance().ShowView<UIMsgTips>({.data = {message, false}});
}

void UIMsgTips::ShowText(TextKey text)
{
    ShowText(Text(text));
}

void UIMsgTips::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderMode = UIViewColliderMode::None;
}

void UIMsgTips::OnBindViewElements()
{
    m_content = Find<Label>("LblContent");
    m_appearance = Find<TweenScale>("LblContent");
}

void UIMsgTips::InitData(const ViewData& data)
{
    constexpr float TimeToRead = 2;
    constexpr float FadeTime = 0.5f;

    const auto [message, fades] = Read<Data>(data);
    m_content->SetText(message);
    m_appearance->ResetToStart();
    m_appearance->PlayForward();

    // The alpha tween is also the clock: 2 seconds of delay and 0.5 of fading close the toast
    // after 2.5. Without fading it runs from 1 to 1, which changes nothing to see but still ends
    // in Close.
    auto* fading = TweenAlpha::Begin(*Owner(), FadeTime, fades ? 0 : 1);
    fading->from = 1;
    fading->delay = TimeToRead;
    fading->ResetToStart();
    fading->onFinished.Set([this] { Close(); });
}
