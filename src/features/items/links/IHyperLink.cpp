/*
 * Builds the mark-up of chat links and reads the pairs of keys and values that travel with them.
 */
#include "items/links/IHyperLink.h"

#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <fmt/format.h>

namespace HyperLinkConst
{

std::optional<IHyperLink::Link> MakeLink(int32_t type, const std::string& id, const std::string& extraInfo,
                                         const std::string& name)
{
    // Brackets would open or close tags, and ';' or '&' in the id would end its field early. The
    // extra information may hold ';', which separates its own pairs.
    if ((id + extraInfo).find_first_of("[]") != std::string::npos || id.find_first_of(";&") != std::string::npos)
    {
        return std::nullopt;
    }
    const std::string shown = "[" + name + "]";
    return IHyperLink::Link{fmt::format("[url=id:{};type:{}&{}][ff0000]{}[-][/url]", id, type, extraInfo, shown),
                            shown};
}

Values ReadExtraInfo(const std::string& extraInfo)
{
    Values values;
    for (const std::string_view pair : SplitCell(extraInfo, ';'))
    {
        const auto parts = SplitCell(pair, ':');
        if (parts.size() >= 2)
        {
            // The first value of a repeated key stays: "0:30;0:99" gives 30.
            values.emplace(parts[0], parts[1]);
        }
    }
    return values;
}

std::optional<int32_t> ReadNumber(const Values& values, const std::string& key)
{
    const auto value = values.find(key);
    if (value == values.end())
    {
        return 0;
    }
    const auto number = TryParseInt(value->second);
    // So a written "0" is refused, though a missing key gives 0.
    return number && *number > 0 ? number : std::nullopt;
}

} // namespace HyperLinkConst
