#pragma once

#include "ui/UIBaseView.h"

#include <array>

class UIArmyInfoViewData;
struct ArmyHeroSimple;
struct ArmyInfoSimple;
struct ArmyMagic;

/// The window that shows an army: whose it is, the main role with his magic weapon, and up to four heroes.
class UIArmyInfoView_Common : public UIBaseView
{
    COMPONENT(UIArmyInfoView_Common, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_SimpleTeamPanel;

    void UpdateView(const UIArmyInfoViewData& data);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;

    void ShowTop(const ArmyInfoSimple& army);
    void ShowMainRole(const ArmyHeroSimple& role);
    void ShowMagic(const ArmyMagic& weapon);
    static void ShowHero(SceneObject& item, const ArmyHeroSimple& hero);

    std::array<Ref<SceneObject>, 4> m_heroItems;
};
