/*
 * Hands out one shared, read-only set of battle settings, built on first use; the two converters
 * ignore their text and return an empty value.
 */
#include "battle/flow/BattleProperty.h"

const BattleProperty& BattleProperty::Instance()
{
    static const BattleProperty none;
    return none;
}

engine::Color BattleProperty::converToColor(std::string_view)
{
    return {};
}

std::vector<std::string> BattleProperty::converToList(std::string_view)
{
    return {};
}
