#pragma once

/// Which kind of scene the player is in.
namespace SceneHelper
{
bool IsInPrepareScene();
bool IsInMainScene();
bool IsInStartAndLogin();
/// Every scene that code does not know by name, the world boss's too.
bool IsInBattleScene();
} // namespace SceneHelper
