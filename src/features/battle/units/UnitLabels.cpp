/*
 * Each function looks its text up by key when it is called and returns a string of its own, so
 * nothing is stored here and no order of calls matters.
 */
#include "battle/units/UnitLabels.h"

#include "util/CodeText.h"

namespace UnitLabels
{

std::string Critical()
{
    return Text(TextKey::CriticalHit);
}

std::string DamageReflect()
{
    return Text(TextKey::ReflectedDamage);
}

std::string Vampire()
{
    return Text(TextKey::DrainedLife);
}

std::string Immune()
{
    return Text(TextKey::Immune);
}

std::string ImmunePa()
{
    return Text(TextKey::ImmuneToPhysical);
}

std::string ImmuneMa()
{
    return Text(TextKey::ImmuneToMagic);
}

std::string Avoid()
{
    return Text(TextKey::Dodged);
}

std::string Energy()
{
    return Text(TextKey::Energy);
}

std::string AppendDamage()
{
    return Text(TextKey::AddedDamage);
}

} // namespace UnitLabels
