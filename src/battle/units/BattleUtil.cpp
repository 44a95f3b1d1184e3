/*
 * Number helpers without state, which answer with zero values. Text is not parsed, so bad input
 * raises no error, and null units are accepted for the distance.
 */
#include "battle/units/BattleUtil.h"

namespace BattleUtil
{

float Random01()
{
    return {};
}

float Random(float, float)
{
    return {};
}

float StrToFloat(std::string_view)
{
    return {};
}

int32_t StrToInt(std::string_view)
{
    return {};
}

float GetCharacterDistance(const Character*, const Character*)
{
    return {};
}

engine::Vec3 GetXAxisDistance(engine::Vec3, engine::Vec3)
{
    return {};
}

} // namespace BattleUtil
