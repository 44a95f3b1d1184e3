/*
 * Wraps the shared random source and the number parsers, and measures distances with regard to
 * body size or to the battle's axis.
 */
#include "battle/units/BattleUtil.h"

#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "engine/base/Random.h"
#include "util/Numbers.h"

#include <algorithm>
#include <glm/geometric.hpp>

namespace BattleUtil
{

float Random01()
{
    return Random(0, 1);
}

float Random(float min, float max)
{
    return engine::Random::Instance().Range(min, max);
}

float StrToFloat(std::string_view text)
{
    return ParseFloat(text);
}

int32_t StrToInt(std::string_view text)
{
    return ParseInt(text);
}

float GetCharacterDistance(const Character* source, const Character* target)
{
    if (!source || !target)
    {
        return 0;
    }
    // Radii 1 and 1.5 with centres 5 apart leave 2.5; with centres 2 apart the difference is -0.5
    // and is raised to 0.
    const float bodies = source->Force().volumeRadius + target->Force().volumeRadius;
    return std::max(glm::distance(source->Position(), target->Position()) - bodies, 0.0f);
}

engine::Vec3 GetXAxisDistance(engine::Vec3 source, engine::Vec3 target)
{
    return source + BattlePositionHelper::MutiBattleXDirection(target - source);
}

} // namespace BattleUtil
