/*
 * Declares the window for the team holding the chosen dungeon, and the cell that shows one of its
 * heroes. The window fetches its data itself when shown, but its buttons wait for a call to
 * FollowClicks.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <vector>

namespace MagicFamTeamInfo
{
// References are all this header needs; a member held by value would need the full type.
struct HeroInfo;
}
struct MSDungeonInfo;

/// A hero of the enemy's.
class AgentInfo : public engine::Component
{
    COMPONENT(AgentInfo, engine::Component)

public:
    void updateInfo(const MagicFamTeamInfo::HeroInfo& hero) const;

private:
    void updateStars(int32_t count) const;
};

/// The team that holds the chosen dungeon, and what a victory brings.
class UIMagicFamIntegralRankingRoleInfoView : public UIBaseView
{
    COMPONENT(UIMagicFamIntegralRankingRoleInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_PlayerMessage;

    void FollowClicks();

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void showMainView(const MSDungeonInfo& dungeon) const;
    void updateShow(const std::vector<MagicFamTeamInfo::HeroInfo>& heroes) const;
};
