/*
 * Turns the text cells of the guild's base and level tables into the lists, names and prices that
 * the screens ask for. GroupCfgHelper keeps no data: its calls go to the shared instances of the
 * two table helpers, which get their rows in ReLoad. Cells are split anew on each call, so no
 * parsed result has to be renewed after a reload. A missing row gives 0, an empty text or an empty
 * list.
 */
#include "tables/Group/GroupCfgHelper.h"

#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

// --- what holds for all guilds

void GroupBaseCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupBaseCfg);
}

std::vector<std::string> GroupBaseCfgHelper::applyLevelArr() const
{
    const Pointer base = getBaseCfg();
    return base ? StringUtils::Split(base->groupApplyLevelLimit, ',') : std::vector<std::string>();
}

// "1_after approval;2_at once" becomes {1, "after approval"} and {2, "at once"}, in the order of
// the cell. That order matters, since the steps to the next or previous type follow it.
std::vector<GroupBaseCfgHelper::ValidateOption> GroupBaseCfgHelper::validateTupleArr() const
{
    std::vector<ValidateOption> options;
    const Pointer base = getBaseCfg();
    for (const std::string& entry : StringUtils::Split(base ? base->groupValidateTypeInfo : "", ';'))
    {
        // An entry without an underscore is dropped. Only the first two parts count, so a name
        // can't contain an underscore itself: "3_a_b" would give just "a".
        if (const std::vector<std::string> parts = StringUtils::Split(entry, '_'); parts.size() > 1)
        {
            options.emplace_back(ParseInt(parts[0]), parts[1]);
        }
    }
    return options;
}

std::string GroupBaseCfgHelper::DefaultIcon() const
{
    const Pointer base = getBaseCfg();
    return base ? base->defaultIconId : "";
}

std::string GroupBaseCfgHelper::GetValidateStr(int32_t validateType) const
{
    const std::vector<ValidateOption> options = validateTupleArr();
    const auto found = std::ranges::find(options, validateType, &ValidateOption::first);
    // The name is returned as a copy, because the options live only as long as this call.
    return found == options.end() ? "" : found->second;
}

int32_t GroupBaseCfgHelper::GetGroupMailCD() const
{
    const Pointer base = getBaseCfg();
    return base ? base->groupEmailCoolingTime : 0;
}

bool GroupBaseCfgHelper::HasManagerFunc(int32_t post) const
{
    const Pointer base = getBaseCfg();
    const std::vector<std::string> posts = StringUtils::Split(base ? base->managerFunPost : "", ',');
    // Whole entries are compared, so post 1 isn't found in "10,2".
    return std::ranges::find(posts, std::to_string(post)) != posts.end();
}

// With a count of 3, rising from 2 gives 0 and falling from 0 gives 2. A count of 0 gives -1 when
// falling and 0 when rising, neither of which is a valid index, so callers check for an empty list
// first.
int32_t GroupBaseCfgHelper::getNextIndex(bool isRising, int32_t count, int32_t index)
{
    if (isRising)
    {
        return index + 1 < count ? index + 1 : 0;
    }
    return index > 0 ? index - 1 : count - 1;
}

// An unknown type gives 0, just as the first option does; the result alone doesn't tell the two
// apart.
int32_t GroupBaseCfgHelper::getValidateTypeIndex(int32_t validateType) const
{
    const std::vector<ValidateOption> options = validateTupleArr();
    const auto found = std::ranges::find(options, validateType, &ValidateOption::first);
    return found == options.end() ? 0 : static_cast<int32_t>(found - options.begin());
}

int32_t GroupBaseCfgHelper::GetNextValidateType(int32_t validateType, bool isRising) const
{
    const std::vector<ValidateOption> options = validateTupleArr();
    const int32_t index = getValidateTypeIndex(validateType);
    // Without options the type comes back unchanged, and the list isn't indexed. With types 1 and
    // 2, rising from 2 gives 1; an unknown 7 counts as index 0, so rising gives 2.
    return options.empty() ? validateType
                           : options[getNextIndex(isRising, static_cast<int32_t>(options.size()), index)].first;
}

// Levels are matched as text. In "10,20,30", rising from "30" gives "10", and rising from "15",
// which isn't listed, gives "20".
std::string GroupBaseCfgHelper::GetNextLevel(const std::string& level, bool isRising) const
{
    const std::vector<std::string> levels = applyLevelArr();
    const auto found = std::ranges::find(levels, level);
    const auto index = found == levels.end() ? 0 : static_cast<int32_t>(found - levels.begin());
    return levels.empty() ? "" : levels[getNextIndex(isRising, static_cast<int32_t>(levels.size()), index)];
}

// --- levels

void GroupLevelCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_GroupLevelCfg);
}

std::vector<std::string> GroupLevelCfgHelper::GetGroupNameSet(int32_t level) const
{
    // Raising the level to 1 is also what getIconNameSet relies on when it passes 0.
    const Pointer row = GetByKey(std::max(level, 1));
    return row ? StringUtils::Split(row->guildIconName, ',') : std::vector<std::string>();
}

// --- for the screens

GroupCfgHelper& GroupCfgHelper::Intance()
{
    static GroupCfgHelper instance;
    return instance;
}

int32_t GroupCfgHelper::dismissCoolingTimeInSecond() const
{
    const auto base = GroupBaseCfgHelper::Instance().getBaseCfg();
    return base ? base->dismissCoolingTime : 0;
}

int32_t GroupCfgHelper::getMaxExp(int32_t level)
{
    const auto row = GroupLevelCfgHelper::Instance().GetByKey(level);
    return row ? row->needExp : 0;
}

int32_t GroupCfgHelper::getMaxMemberNum(int32_t level)
{
    const auto row = GroupLevelCfgHelper::Instance().GetByKey(level);
    return row ? row->maxMemberLimit : 0;
}

std::string GroupCfgHelper::GetValidateStr(int32_t validateType) const
{
    return GroupBaseCfgHelper::Instance().GetValidateStr(validateType);
}

std::vector<std::string> GroupCfgHelper::getIconNameSet(int32_t level) const
{
    const GroupLevelCfgHelper& levels = GroupLevelCfgHelper::Instance();
    // A level without a row is passed on as 0, which GetGroupNameSet reads as level 1.
    return levels.GetGroupNameSet(levels.GetByKey(level) ? level : 0);
}

std::string GroupCfgHelper::getNextApplyLevel(const std::string& level, bool isRising) const
{
    return GroupBaseCfgHelper::Instance().GetNextLevel(level, isRising);
}

int32_t GroupCfgHelper::getNextValidateType(int32_t validateType, bool isRising) const
{
    return GroupBaseCfgHelper::Instance().GetNextValidateType(validateType, isRising);
}

// "2_500" gives currency 2 and amount 500. A cell with fewer than two parts gives 0 gold, and so
// does a missing base row. The cast doesn't check that the number is a known currency.
std::pair<eSpecialItemId, int32_t> GroupCfgHelper::ReadPrice(const std::string& cell)
{
    const std::vector<std::string> price = StringUtils::Split(cell, '_');
    if (price.size() < 2)
    {
        return {eSpecialItemId::Gold, 0};
    }
    return {static_cast<eSpecialItemId>(ParseInt(price[0])), ParseInt(price[1])};
}

std::pair<eSpecialItemId, int32_t> GroupCfgHelper::consumeInfo() const
{
    const auto base = GroupBaseCfgHelper::Instance().getBaseCfg();
    return ReadPrice(base ? base->createGroupPrice : "");
}

std::pair<eSpecialItemId, int32_t> GroupCfgHelper::renameInfo() const
{
    const auto base = GroupBaseCfgHelper::Instance().getBaseCfg();
    return ReadPrice(base ? base->renamePrice : "");
}
