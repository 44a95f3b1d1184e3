#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <string_view>

class Character;

/// Numbers and distances in battle. Chance comes from the shared source.
namespace BattleUtil
{
/// Both ends included.
float Random01();
float Random(float min, float max);

/// 0 for what is no number.
float StrToFloat(std::string_view text);
int32_t StrToInt(std::string_view text);

/// Between the bodies; 0 when they touch or one of them is missing.
float GetCharacterDistance(const Character* source, const Character* target);
/// The point level with the target, seen along the battle's axis from the source.
engine::Vec3 GetXAxisDistance(engine::Vec3 source, engine::Vec3 target);
} // namespace BattleUtil
