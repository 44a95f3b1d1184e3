/*
 * Turns a table cell into weighted prizes and draws one of them, each with a chance of its weight
 * over the sum of all weights.
 */
#include "localserver/Prizes.h"

#include "engine/base/Random.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <algorithm>
#include <numeric>

std::vector<localserver::Prize> localserver::ReadPrizes(std::string_view text, char separator)
{
    std::vector<Prize> prizes;
    for (const std::string_view entry : SplitCell(text, separator))
    {
        const std::vector<std::string_view> parts = SplitCell(entry, '~');
        prizes.push_back({ParseInt(parts.at(0)), ParseInt(parts.at(1)), ParseInt(parts.at(2))});
    }
    return prizes;
}

localserver::Prize localserver::ChoosePrize(const std::vector<Prize>& prizes, engine::Random& random)
{
    const int32_t all = std::accumulate(prizes.begin(), prizes.end(), 0,
                                        [](int32_t sum, const Prize& prize) { return sum + prize.weight; });
    int32_t drawn = random.Range(0, all);
    // Takes the weights off the drawn number until it falls below zero: with weights 6 and 180, a
    // draw of 5 brings the first prize and 6 the second.
    return *std::ranges::find_if(prizes, [&](const Prize& prize) { return (drawn -= prize.weight) < 0; });
}
