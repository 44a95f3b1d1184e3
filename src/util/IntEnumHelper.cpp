/*
 * Orders the values of an enumeration by their unsigned numbers and finds a value's position or
 * its number by name; a failed lookup is logged.
 */
#include "util/IntEnumHelper.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace EnumerationHelper::IntEnumHelper
{

// The cast turns -1 into 4294967295, behind all numbers that aren't negative.
static uint32_t Rank(int32_t value)
{
    return static_cast<uint32_t>(value);
}

std::vector<int32_t> getEnums(const EnumNames& names)
{
    std::vector<int32_t> values = names.Values();
    std::ranges::sort(values, {}, Rank);
    return values;
}

// Counts the values ranked below this one instead of sorting; with distinct numbers that is its
// position in getEnums.
int32_t getIndex(const EnumNames& names, int32_t value)
{
    const std::vector<int32_t>& values = names.Values();
    if (std::ranges::find(values, value) == values.end())
    {
        engine::Log::Error("bug, not all enumeration is collected {}", names.EnumName());
        return -1;
    }
    return static_cast<int32_t>(std::ranges::count_if(values, [value](int32_t v) { return Rank(v) < Rank(value); }));
}

std::optional<int32_t> tryParse(const EnumNames& names, std::string_view name, bool ignoreCase)
{
    const auto value = names.Parse(name, ignoreCase ? EnumNames::LetterCase::Any : EnumNames::LetterCase::Exact);
    if (!value)
    {
        engine::Log::Error("can not parse enum:{} for type<{}>", name, names.EnumName());
    }
    return value;
}

} // namespace EnumerationHelper::IntEnumHelper
