#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

class UIGambleFrontCard;

/// The window of the draws: a card for each kind, over the lake where they are fished for.
class UIGamble : public UIBaseView
{
    COMPONENT(UIGamble, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIGamble;

    UIGamble();
    ~UIGamble() override;

    static void Show();
    // While the player sees what he has won. Nothing happens while the window is closed.
    static void HideCards();
    static void ShowCards();

    /// All cards anew, with what the server has told now.
    void UpdateGambleData();

private:
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;
    void ViewWillDestroy() override { Clear(); }

    void Init();
    void FadeIn();
    void SetVisible(bool isVisible) const;
    void UpdatedEverySecond() const;
    void OnClickClose();
    void Clear();

    Ref<SceneObject> city3D;
    std::vector<std::unique_ptr<UIGambleFrontCard>> frontCards; // none once the player has closed the window
};
