/*
 * Builds the day keys of the sign table and uses them to search the current month, by the server's
 * date, for a hero among the rewards.
 */
#include "welfare/sign/SignCfgHelper.h"

#include "hero/RoleCfgHelper.h"
#include "util/TimeUtil.h"

#include <chrono>
#include <fmt/format.h>

std::shared_ptr<const CONFIG_role::RoleCfg> SignCfgHelper::CheckHeroID()
{
    const LocalTime today = TimeUtil::GetServerDate();
    RoleCfgHelper::Pointer hero;
    // The loop does not stop at a find, so the month's last hero wins; null if there is none.
    for (int32_t day = 1; day <= DaysOfMonth(today.year, today.month); ++day)
    {
        const auto reward = CONFIG_sign::sign::GetByKey(DayKey(today.year, today.month, day));
        if (const auto found = reward ? RoleCfgHelper::GetCfg(reward->itemID) : nullptr)
        {
            hero = found;
        }
    }
    return hero;
}

int32_t SignCfgHelper::DaysOfMonth(int32_t year, int32_t month)
{
    using namespace std::chrono;
    // Leap years are included: February then gives 29. Month 13 is not valid and gives 0.
    const year_month_day_last last =
        std::chrono::year(year) / std::chrono::month(static_cast<unsigned>(month)) / std::chrono::last;
    return last.ok() ? static_cast<int32_t>(static_cast<unsigned>(last.day())) : 0;
}

std::string SignCfgHelper::DayKey(int32_t year, int32_t month, int32_t day)
{
    // Without leading zeros: 2024, 3 and 5 give 2024_3_5.
    return fmt::format("{}_{}_{}", year, month, day);
}
