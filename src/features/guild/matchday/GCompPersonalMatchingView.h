#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>

struct GCompTeamInfo;

/// The player waits for somebody to fight alone; then both are shown, and the fight begins.
class GCompPersonalMatchingView : public UIBaseView
{
    COMPONENT(GCompPersonalMatchingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompPersonalMatching;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void UpdatePlayer(const char* side, const char* placeholder, const GCompTeamInfo* member) const;
    void UpdateMatchingTime();
    void ShowAnimation();
    void ShowMatchAnimation();

    int32_t m_matchTime = 0; // seconds of the search
    bool m_isInit = false;   // both sides are shown
};
