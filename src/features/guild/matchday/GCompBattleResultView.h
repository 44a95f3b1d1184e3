#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

/// How the player's own fight has ended. After ten seconds it goes on by itself.
class GCompBattleResultView : public UIBaseView
{
    COMPONENT(GCompBattleResultView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompBattleResult;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void UpdateView() const;
    void InitHeroList() const;
    void NextBtnTimeRun();
    void NextBtnHandler();

    int32_t m_passTime = 0; // seconds
    bool m_isLeaving = false;
};
