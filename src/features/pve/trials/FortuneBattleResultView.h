#pragma once

#include "ui/UIBaseView.h"

#include <functional>

class FortuneResultData;

/// What the player has won in the fortune copy. FortuneBattleResultLogic opens it.
class FortuneBattleResultView : public UIBaseView
{
    COMPONENT(FortuneBattleResultView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Win_Fortune;

    /// None when it can't be shown.
    static FortuneBattleResultView* Show();

    void UpdateView(const FortuneResultData& result);
    void SetHurtValueCallback(std::function<void()> onClick);
    /// Afterwards what the battle could drop is forgotten.
    void SetContinueCallback(std::function<void()> onClick);

private:
    void InitViewProperty() override;
};

/// The fortune copy's result, once the server knows it, and the ways on from there.
class FortuneBattleResultLogic
{
public:
    static void ShowView(const FortuneResultData& result);
};
