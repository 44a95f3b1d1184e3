/*
 * Show and hide calls leave the scene and its main camera unchanged. Load gives null for any name.
 */
#include "battle/units/BattleScenceHelper.h"

namespace BattleScenceHelper
{

void HideScenesBuilding() {}

void ShowScenesBuilding() {}

engine::SceneObject* Load(const std::string&)
{
    return {};
}

void ShowMainCamera() {}

void HideMainCamera() {}

} // namespace BattleScenceHelper
