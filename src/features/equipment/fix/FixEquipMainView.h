#pragma once

#include "equipment/fix/AwakenControlPanel.h"
#include "equipment/fix/FixEquipControlPanels.h"
#include "equipment/fix/FixEquipDescribe.h"
#include "equipment/fix/FixHeroListView.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <string>
#include <tuple>
#include <vector>

class FixEquipItem;
class RoleModelView;

/// The screen of FixEquipMainLogic: the heroes, the chosen one with his pieces, and what can be done with one of them.
class FixEquipMainView : public UIBaseView
{
    COMPONENT(FixEquipMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIFixEquip;
    using Data = std::tuple<bool, std::string>; // the page for stars, and a hero; without one the former hero stays

    /// The chosen hero's pieces as they are now, and the page of the chosen one.
    void UpdateView();
    /// Those of the pieces and of the pages.
    void RefreshRedPoints();
    void RefreshHeroRedPoints() { m_HeroListView.UpdateRedPointState(); }

private:
    using Item = std::shared_ptr<FixEquipItemData>;

    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnActive() override;
    void OnDeactive() override { m_FixDesc.StopUpdateEffect(); }
    void OnHideView() override { m_FixDesc.StopUpdateEffect(); }

    void BindButtons();
    void BindTab(const char* tab);

    void SelectHero(const std::string& roleId);
    void UpdateRoleModel(const tagRoleData& role);

    void SelectItem(FixEquipItem& cell);
    /// None while there is nothing to choose from.
    Item SelectedItem() const;

    void UpdatePage();
    void UpdateUpgradePage(const Item& item);
    void UpdateAwakenPage(const Item& item);
    void OnStarLvDownClick() const;

    std::vector<Ref<FixEquipItem>> m_FixEquipList;
    Ref<FixEquipItem> m_CurrentSelectItem;

    FixHeroListView m_HeroListView;
    FixEquipDescribe m_FixDesc;
    FixNormEquipControlPanel m_FixNormCtrlPanel;
    FixExpEquipControlPanel m_FixExpCtrlPanel;
    FixAdvanceControlPanel m_FixAdvCtrlPanel;
    AwakenControlPanel m_AwakenCtrlPanel;
    Ref<RoleModelView> m_RoleModelView;
};
