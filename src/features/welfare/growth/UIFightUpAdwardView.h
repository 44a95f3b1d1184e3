#pragma once

#include "ui/BaseView.h"
#include "welfare/growth/FightUpDataMgr.h"

#include <functional>

/// Celebrates the title that the player has just reached, with what it brings.
class UIFightUpAdwardView : public FRP::BaseView<UIFightUpAdwardView, FightUpDataMgr::Data>
{
    COMPONENT(UIFightUpAdwardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FightUpAdward;

    // The window grows and shrinks. The action runs when it has done so.
    void EnterAnimation(std::function<void()> onFinished = {}) { Animate(true, std::move(onFinished)); }
    void QuitAnimation(std::function<void()> onFinished = {}) { Animate(false, std::move(onFinished)); }
    void ResetAnimation();

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void InitReactiveEvents() override {}
    void UpdateDataAndUI(const FightUpDataMgr::Data& data) override;
    void BeforeHideView() override;

    void ShowTitle(const std::string& key);
    void Appear();
    void Animate(bool isEntrance, std::function<void()> onFinished);
};
