#pragma once

#include "engine/base/Object.h"
#include "guild/secretrealm/GroupSecretRecords.h"

#include <cstdint>
#include <functional>
#include <map>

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

/// By groupSecret::GroupSecretIndex.
using Places = std::map<int32_t, engine::Ref<engine::SceneObject>>;
/// Puts the defenders' places below "MidPoint", "LeftPoint" and "RightPoint" of a page. Each can be clicked itself.
Places AddPlaces(engine::SceneObject& page, ViewID view);
/// His head there; without one the arrow that waits for somebody.
void ShowDefender(engine::SceneObject& place, const SecretTeamInfoSynData::Defender& defender);

/// "bg_topright": how many defend the realm, what they add, and how long it still gathers. The action comes once that
/// is over.
void ShowProgress(engine::SceneObject& panel, const SecretBaseInfoSynData& realm, int32_t defenders,
                  std::function<void()> onFinished = {});
/// "Base": its land and its name.
void ShowLand(engine::SceneObject& base, const SecretBaseInfoSynData& realm);
/// "Display": what it yields.
void ShowYield(engine::SceneObject& display, const SecretBaseInfoSynData& realm);
} // namespace GroupSecretParts
