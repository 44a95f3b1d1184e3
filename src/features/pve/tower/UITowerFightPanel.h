#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <tuple>
#include <vector>

struct ArmyHero;
struct ArmyInfo;

/// A hero among those who hold a floor, with what he has left.
class UITowerHeroItem : public engine::Component
{
    COMPONENT(UITowerHeroItem, engine::Component)

public:
    static constexpr const char* TEMPLATE_PATH = "UI/MainCity/Tower/PART_TowerHeroItem";
    static std::string GetTemplatePath() { return TEMPLATE_PATH; }

    void SetHero(const ArmyHero& hero);
    void SetDead(bool isDead);
};

/// Who holds a floor of the tower, and the way to fight them.
class UITowerFightPanel : public UIBaseView
{
    COMPONENT(UITowerFightPanel, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UITowerFightPanel;
    using Army = std::shared_ptr<ArmyInfo>;
    using Data = std::tuple<Army, int32_t>; // the floor counts from 0

    static UITowerFightPanel* Show(const Army& army, int32_t floor);

    void SetFloor(int32_t floor);
    /// None shows that nothing is known.
    void SetPlayerInfo(const Army& army);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;

    void ShowPlayer(const ArmyInfo& army);
    void ShowRole(const ArmyInfo& army);
    void ShowHeroes(const ArmyInfo& army);
    void ShowFightButton();
    void fightHandle();

    Ref<SceneObject> fightBtn;
    Ref<Grid> heroGrid;
    std::vector<Ref<UITowerHeroItem>> towerHeroItemList; // hidden ones wait for a larger army
    int32_t m_currTowerId = 0;
};
