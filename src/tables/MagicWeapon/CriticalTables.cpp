#include "tables/MagicWeapon/CriticalTables.h"

#include "engine/base/Log.h"
#include "tables/CellParsers.h"

namespace CONFIG_MagicWeapon
{

/// "3,,5," as 3 and 5. What is no number counts as 0, since the results behind it keep their places.
static std::vector<int32_t> ParseNumbers(std::string_view cell)
{
    std::vector<int32_t> numbers;
    for (const std::string_view part : SplitCell(cell, ','))
    {
        if (part.empty())
        {
            continue;
        }
        const std::optional<int32_t> number = TryParseInt(part);
        if (!number)
        {
            engine::Log::Error("invalid critical enhance sequence key:{}", part);
        }
        numbers.push_back(number.value_or(0));
    }
    return numbers;
}

void CriticalEnhance::WhenConstructed()
{
    m_planGroups = ParseNumbers(criticalPlans);
}

void CriticalSeq::WhenConstructed()
{
    m_seqList = ParseNumbers(sequence);
}

} // namespace CONFIG_MagicWeapon
