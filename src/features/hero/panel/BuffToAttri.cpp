/*
 * Turns the ability text of a buff into one summed amount for each attribute. parseDataToAttri
 * finds the buff's row and hands its text to changeAbility, which splits it into entries and has
 * swichBuffAttrToEnum translate each word.
 */
#include "hero/panel/BuffToAttri.h"

#include "battle/rules/BuffTables.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <map>

BuffToAttri::Attributes BuffToAttri::parseDataToAttri(int32_t buffId, int32_t level)
{
    const auto buff = BuffCfgMgr::GetBuffCfgById(buffId, level);
    return buff ? changeAbility(buff->AbilityChange) : Attributes();
}

BuffToAttri::Attributes BuffToAttri::changeAbility(std::string_view text, bool raise)
{
    Attributes changes;
    for (const std::string_view entry : SplitCell(text, ','))
    {
        const std::vector<std::string_view> parts = SplitCell(entry, ':');
        // Only a word with exactly one number counts. Entries such as "att", "att:x" or "att:1:2"
        // give no amount and are skipped, while the rest of the text still counts.
        const auto amount = parts.size() == 2 ? TryParseFloat(parts[1]) : std::nullopt;
        const eAttrIdDef attribute = amount ? swichBuffAttrToEnum(parts[0]) : eAttrIdDef::NULL_;
        if (attribute != eAttrIdDef::NULL_)
        {
            // A new attribute starts at 0 and repeated ones add up: "att:10,att:5" gives 15, or
            // -15 when lowered. The first mention decides its place in the order.
            changes[attribute] += raise ? *amount : -*amount;
        }
    }
    return changes;
}

eAttrIdDef BuffToAttri::swichBuffAttrToEnum(std::string_view key)
{
    using enum eAttrIdDef;
    // Built once, at the first call. The keys are views of string literals, which last as long as
    // the program; text built at run time must not be added here.
    static const std::map<std::string_view, eAttrIdDef> attributes{
        {"att", ATTACK},
        {"pdef", PHYSIQUE_DEF},
        {"mdef", SPIRIT_DEF},
        {"hp", LIFE},
        {"energy", ENERGY},
        {"attVamp", ATTACK_VAMPIRE},
        {"cri", CRITICAL},
        {"criHurt", CRITICAL_HURT},
        {"tough", TOUGHNESS},
        {"hpReive", LIFE_RECEIVE},
        {"attrib_energyRece", ENERGY_RECEIVE},
        {"energyTran", ENERGY_TRANS},
        {"attEnerngy", ATTACK_ENERGY_RECEIVE},
        {"struckEnengy", STRUCK_ENERGY_RECEIVE},
        {"attDis", ATTACK_DISTANCE},
        {"attSpeed", ATTACK_SPEED},
        {"moveSpeed", MOVE_SPEED},
        {"hpGrow", LIFE_GROWUP},
        {"attGrow", ATTACK_GROWUP},
        {"adefGrow", PHYSICQUE_DEF_GROUUP},
        {"mdefGrow", SPIRIT_DEF_GROWUP},
        {"addHurt", ATTACK_HURT_ADD},
        {"cutHurt", CUT_HURT},
        {"cutCriHurt", CUT_CRIT_HURT},
        {"resist", RESIST},
        {"peratt", ATTACK_PERCENT},
        {"perpdef", PHYSICQUE_DEF_PERCENT},
        {"permdef", SPIRIT_DEF_PERCENT},
        {"perhp", LIFE_PERCENT},
    };
    const auto found = attributes.find(key);
    return found == attributes.end() ? NULL_ : found->second;
}
