#include "battle/units/UnitLabels.h"

#include "tables/CodeChinese/CodeChineseHelper.h"

namespace UnitLabels
{

std::string Critical()
{
    return CodeChineseHelper::Text("12");
}

std::string DamageReflect()
{
    return CodeChineseHelper::Text("13");
}

std::string Vampire()
{
    return CodeChineseHelper::Text("14");
}

std::string Immune()
{
    return CodeChineseHelper::Text("15");
}

std::string ImmunePa()
{
    return CodeChineseHelper::Text("16");
}

std::string ImmuneMa()
{
    return CodeChineseHelper::Text("17");
}

std::string Avoid()
{
    return CodeChineseHelper::Text("18");
}

std::string Energy()
{
    return CodeChineseHelper::Text("19");
}

std::string AppendDamage()
{
    return CodeChineseHelper::Text("20");
}

} // namespace UnitLabels
