#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

/// The rules of the sign-in, or what a day brings, over the screen that is there. Several views have this class.
class UISignTips : public UIBaseView
{
    COMPONENT(UISignTips, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UISignTips_Instruction;

    /// One of the four views, see UISignTipsLogic.
    static UISignTips* Show(ViewID view, UIActiveEvent recoverEvent = {});
    /// For a drag of the window: up or down closes it.
    void CloseWin(SceneObject* window, float x, float y);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void ShowItem(int32_t id);
    void ShowHero(const std::string& id);
    SceneObject* AddRow();
    void SetIntro(const std::string& text);
};
