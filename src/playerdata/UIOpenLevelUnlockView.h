#pragma once

#include "ui/UIBaseView.h"

/// What the main role's new level has opened, line by line.
class UIOpenLevelUnlockView : public UIBaseView
{
    COMPONENT(UIOpenLevelUnlockView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIOpenLevelUnlock;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override { CancelAllCalls(); }

    void FillLines();
    /// The next one follows when it has grown.
    void ShowLine(int32_t index);

    Ref<Grid> itemContent;
};
