#pragma once

#include <string>

namespace engine
{
class SceneObject;
}

/// Hides the battle's scene while a skill shows its own.
namespace BattleScenceHelper
{
void HideScenesBuilding();
void ShowScenesBuilding();
/// A common effect from the battle pool; or none.
engine::SceneObject* Load(const std::string& name);
void ShowMainCamera();
void HideMainCamera();
} // namespace BattleScenceHelper
