/*
 * Switches the scene's buildings and main camera off and on and loads common effects. Both
 * switches remember their object between calls, as it is needed again to undo the hiding.
 */
#include "battle/units/BattleScenceHelper.h"

#include "core/Pools.h"
#include "engine/scene/Camera.h"
#include "ui/SceneObjectExtension.h"

using engine::Ref;
using engine::SceneObject;

namespace
{
/// What the scene shows behind the fight. Hidden, it can't be found any more.
void ShowBuildings(bool isShown)
{
    static Ref<SceneObject> s_buildings;
    // The search runs only while the reference is empty.
    if (!s_buildings)
    {
        s_buildings = SceneObject::Find("ScenesBuilding");
    }
    SceneObjectExtension::FastVisible(s_buildings.Get(), isShown);
}

void ShowCamera(bool isShown)
{
    static Ref<SceneObject> s_camera;
    // Without a main camera the last one seen is switched; a new one replaces it.
    if (const engine::Camera* camera = engine::Camera::Main())
    {
        s_camera = camera->Owner();
    }
    SceneObjectExtension::FastVisible(s_camera.Get(), isShown);
}
} // namespace

namespace BattleScenceHelper
{

void HideScenesBuilding()
{
    ShowBuildings(false);
}

void ShowScenesBuilding()
{
    ShowBuildings(true);
}

SceneObject* Load(const std::string& name)
{
    return Pools::CreateFromBattlePool("Assets/Prefab/Effect/Common/" + name + ".prefab");
}

void ShowMainCamera()
{
    ShowCamera(true);
}

void HideMainCamera()
{
    ShowCamera(false);
}

} // namespace BattleScenceHelper
