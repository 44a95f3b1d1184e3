#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_sign
{

/// The reward for signing in on a day, by date: "2026_5_1".
struct sign : GeneratedTable<sign>
{
    static constexpr TableInfo Info{.path = "Assets/Config/sign/sign.csv", .capacity = 586, .remarks = "remarks"};
    std::string key;
    std::string itemID; // an item, or a hero by his key: "201001_1"
    int32_t itemNum = 0;
    int32_t vipLimit = 0; // VIP level that gets it twice; nobody does below 1
    std::string showItem;
    int32_t itemType = 0;
};
RECORD_FIELDS(sign, key, itemID, itemNum, vipLimit, showItem, itemType)

/// What the n-th missed day costs that a player makes good in a month.
struct reSign : GeneratedTable<reSign>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/sign/reSign.csv", .capacity = 35, .remarks = "remarks", .runsSharedAction = false};
    int32_t reSignNum = 0;
    int32_t diamondNum = 0;
};
RECORD_FIELDS(reSign, reSignNum, diamondNum)

/// The reward for a number of days signed in; the server names the row that is next.
struct signStatistics : GeneratedTable<signStatistics>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/sign/signStatistics.csv", .capacity = 12, .remarks = "remarks"};
    std::string key;
    std::string ID;
    std::string NextID;
    int32_t signNum = 0;
    std::string reward; // "801001,5;2,100"
};
RECORD_FIELDS(signStatistics, key, ID, NextID, signNum, reward)

} // namespace CONFIG_sign
