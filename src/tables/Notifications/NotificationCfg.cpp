/*
 * Reads the alarm text of client rows into hour, minute and second while a row is made, and later
 * picks the rows to schedule. WhenConstructed must have run on the rows before CorrectCfg looks at
 * them, because IsValid carries its result. CorrectCfg compares the raw alarm texts, so "8:00" and
 * "08:00" are different alarms to it.
 */
#include "tables/Notifications/NotificationCfg.h"

#include <algorithm>
#include <ctime>
#include <iomanip>
#include <locale>
#include <sstream>

namespace CONFIG_Notifications
{

/// Reads a time of day, with or without a date before it.
static std::optional<std::tm> ParseClockTime(const std::string& text)
{
    for (const char* format : {"%H:%M:%S", "%H:%M", "%Y-%m-%d %H:%M:%S", "%Y-%m-%d %H:%M", "%Y/%m/%d %H:%M:%S",
                               "%Y/%m/%d %H:%M", "%Y-%m-%dT%H:%M:%S", "%I:%M:%S %p", "%I:%M %p"})
    {
        std::tm time{};
        std::istringstream stream(text);
        stream.imbue(std::locale::classic());
        // The whole text has to be used up. "10:30 PM" also starts like "%H:%M", and only the eof
        // test leaves it to "%I:%M %p", which gives 22:30.
        if (stream >> std::ws >> std::get_time(&time, format) && (stream >> std::ws).eof())
        {
            return time;
        }
    }
    return std::nullopt;
}

void NotificationCfg::WhenConstructed()
{
    IsValid = ParseTime();
}

bool NotificationCfg::ParseTime()
{
    const std::optional<std::tm> time =
        notifyType == NotificationType::Client ? ParseClockTime(alarmTime) : std::nullopt;
    if (!time)
    {
        return false;
    }
    Hour = time->tm_hour;
    Min = time->tm_min;
    Sec = time->tm_sec;
    return true;
}

std::vector<NotificationCfg::Pointer> NotificationCfg::CorrectCfg()
{
    const std::vector<Pointer> all = Values().ToList();
    std::vector<Pointer> chosen;
    std::copy_if(all.begin(), all.end(), std::back_inserter(chosen),
                 [&](const Pointer& row)
                 {
                     // Equal priorities do not outrank each other: of 1, 1 and 3 at one time both
                     // rows with 1 stay.
                     const auto outranks = [&](const Pointer& other) {
                         return other->IsValid && other->alarmTime == row->alarmTime && other->priority < row->priority;
                     };
                     return row->IsValid && std::none_of(all.begin(), all.end(), outranks);
                 });
    return chosen;
}

} // namespace CONFIG_Notifications
