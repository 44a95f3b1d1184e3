#pragma once

#include "tables/GeneratedTable.h"

/// The activity icons of the main screen.
enum class eActivityIcon : int32_t
{
    loginReward = 0,
    recharge = 1,
    activity = 2,
    sign = 3,
    sevenDays = 4,
    limitHero = 5,
    store = 6,
    task = 7,
    shengongbao = 8,
};
ENUM_NAMES(eActivityIcon, loginReward, recharge, activity, sign, sevenDays, limitHero, store, task, shengongbao)

namespace CONFIG_ActivityIconUnlock
{

/// From which level each kind of activity icon is active. The first row of a kind decides.
struct ActivityIconUnlock : GeneratedTable<ActivityIconUnlock>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/Activity/ActivityIconUnlock.csv", .capacity = 9, .key = "Key"};
    int32_t IconId = 0;
    int32_t IconType = 0; // eActivityIcon
    int32_t ActiveLevel = 0;
};
RECORD_FIELDS(ActivityIconUnlock, IconId, IconType, ActiveLevel)

} // namespace CONFIG_ActivityIconUnlock
