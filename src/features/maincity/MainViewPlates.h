#pragma once

#include "engine/scene/SceneObject.h"

#include <array>
#include <string>

namespace engine
{
class Camera;
}
class MainCityNew;
class MainViewRoleModel;

/// The name plates of the main screen over the heroes on the stage.
class MainViewPlates
{
public:
    /// Makes them, hidden.
    explicit MainViewPlates(engine::SceneObject& container);

    /// One for each hero whose model stands there.
    void RefreshMainViewRoleModels(const MainCityNew& stage, const engine::Camera& stageCamera);

    /// Moves a widget to where something in the scene is seen, and up by offset for each unit between the two along z.
    static void UIFocusTransformIn3DWorld(const engine::Camera& cameraUI, const engine::Camera& camera3D,
                                          engine::SceneObject& ui, const engine::SceneObject& focus, float offset);

private:
    static void Place(const MainViewRoleModel& plate, const engine::SceneObject& model, const engine::Camera& camera3D);
    static void Fill(MainViewRoleModel& plate, const std::string& hero);

    std::array<engine::Ref<MainViewRoleModel>, 5> m_plates; // by spot
};
