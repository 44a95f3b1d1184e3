#pragma once

#include "ui/UIBaseModel.h"

#include <memory>

namespace engine
{
class Camera;
}
class BattleBtnTip;
class MainCityNew;
class MainViewButtons;
class MainViewPlates;
class MainViewRedPoints;
class UIMainPmd;

/// The main screen: around the stage with the player's heroes the buttons to all features, and who the player is. What
/// a button opens stands in MainViewNewCommand.
class MainViewNew : public UIBaseModeFramework
{
    COMPONENT(MainViewNew, UIBaseModeFramework)

public:
    static constexpr ViewID Id = ViewID::UI_MainViewNew;

    MainViewNew();
    ~MainViewNew() override;

    /// Battles, or the small buttons in their place.
    void ShowBigGrid(bool bigGrid, bool animate);
    void OnMessage(const GameFramework::Message& message) override;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitUIView() override;
    void OnShowView() override;
    void OnViewFirstStartFinish() override;
    void OnUpdate() override;
    void OnHideView() override;

    void FindCity();
    void BindButtons();
    /// Restarts the battle button's tip unless told otherwise, then sends the name of the button's handler.
    void Route(const char* button, const char* handler, bool resetsTip = true);
    void OnClickBtnFirstRecharge();
    void AddListener();

    void RefreshHead();
    void RefreshMainViewRoleModels();
    void SetVipLable();
    void setAssitantText();

    void PlaceGrids();
    void SlideGrids();

    Ref<SceneObject> m_city;
    Ref<MainCityNew> m_maincity;
    Ref<engine::Camera> m_camera3D;

    std::unique_ptr<MainViewButtons> m_buttons;
    std::unique_ptr<MainViewRedPoints> m_redPoints;
    std::unique_ptr<MainViewPlates> m_plates;
    std::unique_ptr<BattleBtnTip> m_tip;
    std::unique_ptr<UIMainPmd> m_pmdComponent;

    bool m_isShowBigGrid = true; // as the player chose
    bool m_isBigGridShown = true;
};
