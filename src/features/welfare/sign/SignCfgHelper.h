#pragma once

#include "tables/sign/SignTables.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_role
{
struct RoleCfg;
}

/// The rewards for signing in.
class SignCfgHelper
{
public:
    // What the table's itemType says of a reward.
    static constexpr int32_t ShowItemType_Item = 1;
    static constexpr int32_t ShowItemType_Role = 2;

    /// The hero among this month's rewards, the last one if there are several; or none.
    static std::shared_ptr<const CONFIG_role::RoleCfg> CheckHeroID();

    static int32_t DaysOfMonth(int32_t year, int32_t month);
    /// As the table names a day: "2028_2_4".
    static std::string DayKey(int32_t year, int32_t month, int32_t day);
};

/// The rewards for a number of days.
class SignStatisticsCfgHelper
{
public:
    static CONFIG_sign::signStatistics::Pointer GetSignStatisticsCfgById(const std::string& id)
    {
        return CONFIG_sign::signStatistics::GetByKey(id);
    }
};
