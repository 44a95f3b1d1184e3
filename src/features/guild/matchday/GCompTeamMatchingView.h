#pragma once

#include "ui/UIBaseView.h"

#include <cstddef>
#include <cstdint>
#include <vector>

class GCompTeamMatchingItem;

/// Three against three: whoever looks for enemies waits here until they are found, and after his own fight until all
/// have fought.
class GCompTeamMatchingView : public UIBaseView
{
    COMPONENT(GCompTeamMatchingView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompGroupMatching;

    /// Begins with what the player is waiting for now.
    void UpdateView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void ShowMatching();
    void ShowWaiting();
    void FillRows();

    void RevealMatch();
    void RevealNextOfMatch();
    void RevealScores();
    void RevealNextScore();
    void UpdateResults() const;

    void UpdateGroupInfo() const;
    void ShowPersonalPanel(bool isShown);

    std::vector<Ref<GCompTeamMatchingItem>> m_rows;
    RemovalAction m_roundEnd;
    int32_t m_matchTime = 0;   // seconds
    size_t m_initTeamSize = 0; // so many of the player's team are shown
    size_t m_showIndex = 0;    // whose scores come next
    bool m_isShow = false;     // the panel with the player's own score
};
