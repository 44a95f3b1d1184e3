/*
 * Tells whether the arena is closed at this minute and which hide rule covers a place on the
 * ladder. The index of PeakArenaCloseCfg turns the first row into minutes and a finished tip when
 * the table loads, so isCloseTime and CloseTip parse nothing. Hide rules split their range as each
 * row is made, and GetByLevel then searches them in row order.
 */
#include "tables/PeakArena/PeakArenaTables.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "tables/CellParsers.h"
#include "tables/chineseString/ChineseString.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/TimeUtil.h"

#include <algorithm>

namespace CONFIG_PeakArena
{

/// "22:30" in minutes since midnight; nothing for what is no time.
static std::optional<int32_t> ParseMinutes(std::string_view text)
{
    const std::vector<std::string_view> parts = SplitCell(text, ':');
    const auto hour = parts.size() > 1 ? TryParseInt(parts[0]) : std::nullopt;
    const auto minute = parts.size() > 1 ? TryParseInt(parts[1]) : std::nullopt;
    if (!hour || !minute)
    {
        engine::Log::Error("invalid time format in PeakArenaCloseCfg.csv");
        return std::nullopt;
    }
    // The check only logs. The minutes are returned either way, so "24:00" gives 1440.
    PeakArenaCloseCfg::checkTimeFormat(*hour, *minute);
    return *hour * 60 + *minute;
}

PeakArenaCloseCfg::Index::Index(const Rows& rows)
{
    // Without rows both times stay unset and the tip stays empty.
    if (rows.empty())
    {
        return;
    }
    const Pointer first = rows[0];
    start = ParseMinutes(first->startTime);
    end = ParseMinutes(first->endTime);
    const std::string tip =
        CONFIG_chineseString::ChineseString::GetWithDefault("PeakArenaNotOpenTip", Text(TextKey::PeakArenaIsClosed));
    closeTip = FormatText(tip, first->startTime, first->endTime);
}

bool PeakArenaCloseCfg::isCloseTime()
{
    const auto closed = LoadedIndex();
    if (!closed->start || !closed->end)
    {
        return false;
    }
    const LocalTime time = TimeUtil::GetDateByStamp(engine::Clock::NowMilliseconds());
    const int32_t now = time.hour * 60 + time.minute;
    // A start later than the end means that the closed time runs over midnight. From 22:30 to
    // 01:00, that is 1350 to 60, 23:00 (1380) passes the first test and 00:30 (30) the second,
    // while noon (720) fails both.
    return *closed->start <= *closed->end ? *closed->start <= now && now <= *closed->end
                                          : *closed->start <= now || now <= *closed->end;
}

std::string PeakArenaCloseCfg::CloseTip()
{
    return LoadedIndex()->closeTip;
}

void PeakArenaCloseCfg::checkTimeFormat(int32_t hour, int32_t minute)
{
    if (hour < 0 || hour > 23 || minute < 0 || minute > 59)
    {
        engine::Log::Error("{}", FormatText(Text(TextKey::TimeFormatIsWrong), hour, minute));
    }
}

void peakArenaHideRule::WhenConstructed()
{
    const std::vector<std::string_view> bounds = SplitCell(range, '~');
    const auto placeAt = [&](size_t i)
    {
        const auto place = i < bounds.size() ? TryParseInt(bounds[i]) : std::nullopt;
        if (!place)
        {
            engine::Log::Error("invalid range:{} of key={}", range, key);
        }
        return place.value_or(0);
    };
    min = placeAt(0);
    // "1~10" gives 1 and 10, a lone "5" gives 5 and 5. A bound that is no number is logged and
    // counts as 0.
    max = bounds.size() > 1 ? placeAt(1) : min;
}

peakArenaHideRule::Pointer peakArenaHideRule::GetByLevel(int32_t level)
{
    const Rows rules = Values();
    const auto found = std::find_if(rules.begin(), rules.end(),
                                    [&](const Pointer& rule) { return rule->min <= level && level <= rule->max; });
    return found != rules.end() ? *found : nullptr;
}

} // namespace CONFIG_PeakArena
