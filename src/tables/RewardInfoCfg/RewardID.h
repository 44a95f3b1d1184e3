#pragma once

#include "util/EnumNames.h"

namespace CONFIG_RewardInfoCfg
{

/// What a reward pop-up is shown for.
enum class RewardID : int32_t
{
    Daily = 0,
    Task = 1,
    Sign = 2,
    Tower = 3,
    EquipAttach = 4, // materials of an equipment advance
    SelectCareer = 5,
    Copy = 6, // boxes and gifts of the campaign
    FresherActivity = 7,
    worship = 8,
    DailyGift = 9,
    battleTower = 10,
    arenaScore = 11,
    arenaHistoryRank = 12,
    Common = 13, // whatever has no heading of its own
    VipGift = 14,
    GeneralActivity = 15,
    Store = 16,
};
ENUM_NAMES(RewardID, Daily, Task, Sign, Tower, EquipAttach, SelectCareer, Copy, FresherActivity, worship, DailyGift,
           battleTower, arenaScore, arenaHistoryRank, Common, VipGift, GeneralActivity, Store)

} // namespace CONFIG_RewardInfoCfg
