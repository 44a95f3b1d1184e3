#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_Group
{

/// The texts of the window in which players donate to their guild.
enum class DonateTipsKey : int32_t
{
    GroupLevel = 0,                     // guild level
    GroupExp = 1,                       // guild experience and what the next level needs
    GroupSupply = 2,                    // guild supply
    DayGroupExpLimit = 3,               // experience of today and its limit
    DayGroupSupplyLimit = 4,            // supply of today and its limit
    DonateTimes = 5,                    // donations made and allowed
    MyContribution = 6,                 // the player's contribution
    DayContribution = 7,                // contribution of today and its limit
    GroupToken = 8,                     // the guild's tokens
    MyToken = 9,                        // the player's tokens
    GroupExpOrSupplyLimit = 10,         // asked before the guild's limit of the day is passed
    ContributionGetFromTokenLimit = 11, // asked before the player's limit, which it names, is passed
};
ENUM_NAMES(DonateTipsKey, GroupLevel, GroupExp, GroupSupply, DayGroupExpLimit, DayGroupSupplyLimit, DonateTimes,
           MyContribution, DayContribution, GroupToken, MyToken, GroupExpOrSupplyLimit, ContributionGetFromTokenLimit)

struct DonateTips : GeneratedTable<DonateTips, DonateTipsKey>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Group/DonateTips.csv", .capacity = 16, .key = "keyField"};
    using key = DonateTipsKey;

    key keyField{};
    std::string desc; // with places for the values that the key names
};
RECORD_FIELDS(DonateTips, keyField, desc)

} // namespace CONFIG_Group
