/*
 * Turns an attribute, given as an enum value or as a record's field name, into display text. Both
 * ways end in a hook of UtilHooks that supplies the text; the code here only works out the key.
 */
#include "util/AttributeNames.h"

#include "util/UtilHooks.h"

#include <algorithm>
#include <string_view>
#include <utility>

std::string GameUtil::GetAttrName(eAttrIdDef attribute)
{
    // Where the texts' keys differ from the attributes' own names.
    static constexpr std::pair<eAttrIdDef, const char*> keys[] = {
        {eAttrIdDef::ENERGY, "ENERGYVAL"},
        {eAttrIdDef::ATTACK, "PHYSIQUE_ATTACKVAL"},
        {eAttrIdDef::CRITICAL, "CRITICALVAL"},
        {eAttrIdDef::CRITICAL_HURT, "CRIHAM_PROMOT"},
        {eAttrIdDef::TOUGHNESS, "TOUGH_NESSVAL"},
        {eAttrIdDef::LIFE_RECEIVE, "LIFE_RECEIVEVAL"},
        {eAttrIdDef::STRUCK_ENERGY_RECEIVE, "STRUCK_ENERGY"},
        {eAttrIdDef::ATTACK_ENERGY_RECEIVE, "ATTACK_ENERGY"},
        {eAttrIdDef::ATTACK_HURT_ADD, "ATTACK_HURT"},
        {eAttrIdDef::ENCHANTEXP, "ENCHANT_ADD_EXP"},
    };
    const int32_t id = static_cast<int32_t>(attribute);
    const std::string* name = EnumNamesOf<eAttrIdDef>().Name(id);
    // NULL_ and values without a name never reach the hook. An unnamed 7 gives "7is not Chinese
    // String".
    if (!name || attribute == eAttrIdDef::NULL_)
    {
        return std::to_string(id) + "is not Chinese String";
    }
    // ATTACK is looked up as "PHYSIQUE_ATTACKVAL"; an attribute that isn't listed uses its enum
    // name.
    const auto key = std::ranges::find(keys, attribute, &std::pair<eAttrIdDef, const char*>::first);
    return UtilHooks::Instance().chineseText(key == std::end(keys) ? *name : key->second);
}

std::string GameUtil::GetAttrName(std::string field)
{
    if (field.empty())
    {
        return {};
    }
    constexpr std::string_view Percent = "Percent";
    if (field[0] >= 'A' && field[0] <= 'Z')
    {
        field[0] += 'a' - 'A';
    }
    if (field.find(Percent) != std::string::npos)
    {
        // "AttackPercent" is "attackPercent" by now, and 13 - 7 characters leave "attack". The
        // match guarantees at least 7 characters, so the size can't wrap.
        field.resize(field.size() - Percent.size());
    }
    return UtilHooks::Instance().attributeName(field);
}
