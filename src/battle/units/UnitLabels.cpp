/*
 * Supplies the texts for fight events such as critical hits, immunity and dodges. Each function
 * returns a default-constructed string, so a caller gets no characters to draw.
 */
#include "battle/units/UnitLabels.h"

namespace UnitLabels
{

std::string Critical()
{
    return {};
}

std::string DamageReflect()
{
    return {};
}

std::string Vampire()
{
    return {};
}

std::string Immune()
{
    return {};
}

std::string ImmunePa()
{
    return {};
}

std::string ImmuneMa()
{
    return {};
}

std::string Avoid()
{
    return {};
}

std::string Energy()
{
    return {};
}

std::string AppendDamage()
{
    return {};
}

} // namespace UnitLabels
