/*
 * Reads from marks in an effect's name which unit it plays on, and strips the mark that decided it
 * from the caller's string.
 */
#include "battle/skills/SkillEffectUtil.h"

#include <string_view>

namespace
{
bool TakeOut(std::string& text, std::string_view mark)
{
    bool isFound = false;
    // The search goes on from the same position because erasing moves the rest of the text there.
    for (size_t place = text.find(mark); place != std::string::npos; place = text.find(mark, place))
    {
        text.erase(place, mark.size());
        isFound = true;
    }
    return isFound;
}
} // namespace

namespace SkillEffectUtil
{

Character* GetEffectOwer(Character* attacker, Character* target, std::string& effectName, Character* otherwise)
{
    // The attacker's mark is tried first: "A:T:fire" gives the attacker and leaves "T:fire".
    if (TakeOut(effectName, "A:"))
    {
        return attacker;
    }
    return TakeOut(effectName, "T:") ? target : otherwise;
}

} // namespace SkillEffectUtil
