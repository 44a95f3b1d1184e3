#include "battle/units/UnitLabels.h"

#include "util/CodeText.h"

namespace UnitLabels
{

std::string Critical()
{
    return CodeText::Get("12");
}

std::string DamageReflect()
{
    return CodeText::Get("13");
}

std::string Vampire()
{
    return CodeText::Get("14");
}

std::string Immune()
{
    return CodeText::Get("15");
}

std::string ImmunePa()
{
    return CodeText::Get("16");
}

std::string ImmuneMa()
{
    return CodeText::Get("17");
}

std::string Avoid()
{
    return CodeText::Get("18");
}

std::string Energy()
{
    return CodeText::Get("19");
}

std::string AppendDamage()
{
    return CodeText::Get("20");
}

} // namespace UnitLabels
