/*
 * Shows a countdown on screen that ends in the announcement of a personal or a group fight.
 * GCompCountDownLogic hands the chosen effect to the view, which keeps it until the count is over.
 */
#pragma once

#include "core/PSingleton.h"
#include "ui/UIBaseView.h"

#include <cstdint>

/// What begins when the seconds have been counted.
enum class GCompCountDownViewEffect : int32_t
{
    CDAndPersonalFight,
    CDAndGroupFight,
};

/// Ten seconds, then the announcement of the fights.
class GCompCountDownView : public UIBaseView
{
    COMPONENT(GCompCountDownView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CountDown;
    using Data = GCompCountDownViewEffect;

private:
    void InitViewProperty() override;
    void InitData(const ViewData& data) override { m_effectType = Read<Data>(data); }
    void OnShowView() override;
    // Leaves no announcement switched on when the view is closed early.
    void OnHideView() override { HideEffects(); }
    void HideEffects() const;

    GCompCountDownViewEffect m_effectType{};
};

class GCompCountDownLogic : public PSingleton<GCompCountDownLogic>
{
public:
    void ShowView(GCompCountDownViewEffect effectType);
};
