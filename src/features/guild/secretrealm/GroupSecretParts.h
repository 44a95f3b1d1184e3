#pragma once

#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <functional>
#include <string>

namespace engine
{
class SceneObject;
}
enum class ViewID : int32_t;

/// What the realms' screens show alike. The templates have it as `realm:Progress` and `realm:Yield`.
namespace GroupSecretParts
{
/// What is left of so many minutes since a stamp, in seconds; 0 when they are over.
int32_t SecondsLeft(int32_t minutes, int64_t since);

/// Puts a defender's place below a point of the screen. A click on it is a click on the place itself.
engine::SceneObject* AddPlace(engine::SceneObject& point, ViewID view);
/// His head there; without one the arrow that waits for somebody.
void ShowDefender(engine::SceneObject& place, const SecretTeamInfoSynData::Defender& defender);
/// His head alone.
void ShowHead(engine::SceneObject& place, const DefendTeamInfoSynData& defender);

/// "bg_topright": how many defend the realm, what they add, and how long it still gathers. The action comes once that
/// is over.
void ShowProgress(engine::SceneObject& panel, const SecretBaseInfoSynData& realm, int32_t defenders,
                  std::function<void()> onFinished = {});
/// "Display": what it yields.
void ShowYield(engine::SceneObject& display, const SecretBaseInfoSynData& realm);
} // namespace GroupSecretParts
