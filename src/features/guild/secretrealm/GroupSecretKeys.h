#pragma once

#include <cstdint>

namespace engine
{
class SceneObject;
}

/// The player's keys at the top of the realms' screens: "icon_fire" with its "Label", and "Tips" with "desc".
namespace GroupSecretKeys
{
/// While the keys are pressed, a tip says when the next ones come.
void BindTips(engine::SceneObject& base);
/// "3/5": out of those that come by themselves, or of another number.
void ShowCount(engine::SceneObject& base);
void ShowCount(engine::SceneObject& base, int32_t limit);
} // namespace GroupSecretKeys
