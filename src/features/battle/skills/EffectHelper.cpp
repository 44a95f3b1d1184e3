/*
 * Small helpers for skill effects: they filter out units that are gone, measure bodies, pass a
 * stage on to an object and read config text.
 */
#include "battle/skills/EffectHelper.h"

#include "battle/skills/PullAround.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "core/GameDebug.h"
#include "tables/battle/skillEffect.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

namespace EffectHelper
{

UnitList StillThere(const UnitRefs& units)
{
    UnitList list;
    for (const engine::Ref<Character>& unit : units)
    {
        // A Ref to a unit that has ended tests as false; the others keep their order.
        if (unit)
        {
            list.push_back(unit.Get());
        }
    }
    return list;
}

float GetUnitDistance(const Character& source, const Character& target)
{
    // Each volumeRadius counts half: 2 and 3 give 2.5.
    return 0.5f * source.Force().volumeRadius + 0.5f * target.Force().volumeRadius;
}

void SetExtraScriptAttribute(const std::shared_ptr<BaseEffect>& effect, engine::SceneObject& object)
{
    if (auto* const pull = object.Get<PullAround>())
    {
        pull->SetTarget(effect);
    }
}

bool IsNullOrEmpty(std::string_view text)
{
    return StringUtils::Trim(text).empty();
}

// Blank pieces are skipped in silence, unreadable ones are logged and dropped, so later times move
// up: "0.1,,x,0.3" gives two times, 0.1 and 0.3.
std::vector<float> GetIntervalTime(const CONFIG_battle::skillEffect& row)
{
    std::vector<float> times;
    for (const std::string& piece : StringUtils::Split(row.EffectFlyCombo, ','))
    {
        if (const std::optional<float> time = TryParseFloat(piece))
        {
            times.push_back(*time);
        }
        else if (!IsNullOrEmpty(piece))
        {
            GameDebug::LogError("EffectFlyCombo of skill " + std::to_string(row.Id) + ": no number: " + piece);
        }
    }
    return times;
}

} // namespace EffectHelper
