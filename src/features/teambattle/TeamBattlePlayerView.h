/*
 * Declares the popup that draws one team member's army: OnShowView takes the member from the logic
 * and hands parts of his army to three setters, which write straight into the widgets.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

struct ArmyHeroSimple;
struct ArmyInfoSimple;
struct ArmyMagic;

/// The card of TeamBattlePlayerLogic.
class TeamBattlePlayerView : public UIBaseView
{
    COMPONENT(TeamBattlePlayerView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_TeamBattlePlayerView;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;

    void SetUserInfo(const ArmyInfoSimple& army) const;
    void SetMagicInfo(const ArmyMagic& weapon) const;
    void SetHeroInfo(const std::vector<std::shared_ptr<ArmyHeroSimple>>& heroes) const;
};
