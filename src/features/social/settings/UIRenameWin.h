#pragma once

#include "ui/UIBaseView.h"
#include "util/TextKey.h"

/// The player takes another name, for gold.
class UIRenameWin : public UIBaseView
{
    COMPONENT(UIRenameWin, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIRenameWin;
    static constexpr int32_t maxCharsOfName = 12;

    static UIRenameWin* Show();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void SendRename();
    void RandomName();
    /// Tells him what is wrong with it; he begins anew.
    void Refuse(TextKey reason);

    Ref<TextInput> uiInput;
};
