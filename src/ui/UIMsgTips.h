#pragma once

#include "ui/UIBaseView.h"
#include "util/TextKey.h"

#include <string>
#include <tuple>

/// A toast: one line that goes away by itself. It tells the player why something he asked for didn't happen, and keeps
/// him from nothing. The next one takes its place.
class UIMsgTips : public UIBaseView
{
    COMPONENT(UIMsgTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::MsgTips;
    using Data = std::tuple<std::string, bool>; // the text, and whether it fades away

    /// Fades away.
    static UIMsgTips* Show(const std::string& message);
    static void Show(TextKey text);
    /// What the error table says of a result code of the server; nothing for a code without a text.
    static UIMsgTips* Show(int32_t errorCode);
    /// Stays as long and then vanishes. Nothing for an empty text.
    static UIMsgTips* ShowText(const std::string& message);
    static void ShowText(TextKey text);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    Ref<Label> m_content;
    Ref<TweenScale> m_appearance;
};
