#pragma once

#include "ui/UIBaseView.h"

#include <array>

namespace ArenaService
{
class ArenaInfo;
}
namespace engine
{
class Camera;
}

/// The arena's main window: the player's place and what he may do there, and three enemies on a stage. ArenaMgr knows
/// all that it shows, and does what its buttons ask for.
class UIArena : public UIBaseView
{
    COMPONENT(UIArena, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::CareerArena;

    void Refresh();
    void refreshEnemy();
    /// Power, challenges and place.
    void RefreshLabels() const;
    void RefreshUICDTime() const;
    void RefreshOprationBtnAndConsumeLabel() const;

private:
    static constexpr int32_t Enemies = 3;

    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void OnShowView() override;
    void OnUpdate() override;
    void OnHideView() override { RemoveModels(); }
    void ViewWillDestroy() override { RemoveModels(); }

    static void ArenaFightPrepare(const ArenaService::ArenaInfo& enemy);
    static void ShowRules();
    void FillSlots() const;
    void ShowModels();
    void ShowModel(const ArenaService::ArenaInfo& enemy, size_t place);
    /// The enemies look ahead again as well.
    void RemoveModels();
    /// Names and stands go where the figures are seen.
    void PlaceAroundModels();

    Ref<SceneObject> modelRoot;
    Ref<engine::Camera> m_ModelCamera;
    Ref<engine::Camera> m_BgCamera;
    std::array<Ref<SceneObject>, Enemies> modelPointArr;
    std::array<engine::Vec3, Enemies> angleArr{}; // their first rotations
    engine::Vec2 m_placedOn{0};                   // the screen's size
};
