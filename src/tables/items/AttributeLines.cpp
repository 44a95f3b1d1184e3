/*
 * Sums the plain amounts in an item's attribute text, by the id of the attribute that the finder
 * returns for each name.
 */
#include "tables/items/AttributeLines.h"

#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

AttributeSums ReadAttributeLines(std::string_view attrDesc, const AttributeFinder& find)
{
    AttributeSums attributes;
    for (const std::string_view line : SplitCell(attrDesc, ';'))
    {
        const auto parts = SplitCell(line, '+');
        // "暴击+2%" has two parts too, but a percentage must not be added to amounts.
        const bool isAmount = parts.size() >= 2 && line.find('%') == line.npos;
        const auto attribute = isAmount ? find(std::string(parts[0])) : nullptr;
        const int32_t value = attribute ? ParseInt(parts[1]) : 0;
        if (value > 0)
        {
            // Repeated attributes add up: "生命+120;生命+30" gives 150.
            attributes[attribute->id] += value;
        }
    }
    return attributes;
}
