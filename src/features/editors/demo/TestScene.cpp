/*
 * Looks up one fixed key in an index file and logs the bytes that the index assigns to it in the
 * table file. OnFrame makes a single attempt, whether it succeeds or not. Read passes over
 * malformed index entries, but gives none when the key is absent or its range doesn't fit the
 * table.
 */
#include "editors/demo/TestScene.h"

#include "engine/assets/Files.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <fstream>
#include <map>
#include <utility>

COMPONENT_TYPE(TestScene)
{
    type.Field("index", &TestScene::index).Field("table", &TestScene::table);
}

void TestScene::OnFrame()
{
    constexpr float Start = 10;
    delta += engine::Clock::FrameTime();
    // The order of the two conditions matters: haveRead is set only once the time is up. Swapped,
    // the first frame would set it and nothing would ever be read.
    if (delta <= Start || std::exchange(haveRead, true))
    {
        return;
    }
    const std::string key = "50002002_83";
    if (const std::optional<std::string> record = Read(key))
    {
        engine::Log::Info("str  {}", *record);
    }
    else
    {
        engine::Log::Warning("{} and {} have no record {}", index, table, key);
    }
}

std::optional<std::string> TestScene::Read(const std::string& key) const
{
    std::map<std::string, std::pair<int32_t, int32_t>> places;
    // An index that can't be read counts as empty text, so the key isn't found further down.
    for (const std::string& record : StringUtils::Split(engine::Files::Read(index).value_or(""), '|'))
    {
        const std::vector<std::string> fields = StringUtils::Split(record, ',');
        // The entry "50002002_83,120,40" stands for the 40 bytes from 120 to 159. Any other number
        // of fields, or a field that is no number, leaves the entry out.
        const std::optional<int32_t> first = fields.size() == 3 ? TryParseInt(fields[1]) : std::nullopt;
        const std::optional<int32_t> length = fields.size() == 3 ? TryParseInt(fields[2]) : std::nullopt;
        if (first && length && *length >= 0)
        {
            // Of two entries with the same key the later one counts.
            places[fields[0]] = {*first, *length};
        }
    }
    const auto place = places.find(key);
    if (place == places.end())
    {
        return std::nullopt;
    }
    const auto [first, length] = place->second;
    // The sum is made in 64 bits, as two large int32_t values would overflow. A record may end
    // exactly at the end of the table.
    if (first < 0 || first + int64_t{length} > engine::Files::Size(table))
    {
        return std::nullopt;
    }
    std::string bytes(length, '\0');
    // Binary mode keeps the offsets exact, without any translation of line ends.
    std::ifstream file(table, std::ios::binary);
    // A failed seek or a short read turns the stream false, so a partly filled buffer is never
    // returned.
    return file.seekg(first).read(bytes.data(), length) ? std::optional(bytes) : std::nullopt;
}
