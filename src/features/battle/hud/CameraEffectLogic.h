#pragma once

/// The player's choice whether skills may move the camera, kept on this device.
namespace CameraEffectLogic
{
/// Never in a battle that fights by itself.
bool Get();
void Set(bool isOn);
/// All skills of all units show themselves accordingly.
void Apply();
} // namespace CameraEffectLogic
