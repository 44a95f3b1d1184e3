/*
 * Turns the text columns of the gem table into numbers and answers questions about them. A row's
 * columns are split anew on each request, so nothing parsed is kept. Extras pairs levels with
 * their descriptions, and GetExtraAttr then picks the tier that a set of gem levels earns.
 */
#include "equipment/inlay/InlayCfg.h"

#include "tables/ConfigMgr.h"
#include "tables/items/ItemCfgHelper.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace
{

std::vector<int32_t> NumbersOf(const std::string& text, char separator)
{
    std::vector<int32_t> numbers;
    for (const std::string& number : StringUtils::Split(text, separator))
    {
        numbers.push_back(ParseInt(number));
    }
    return numbers;
}

InlayExtra ReadExtra(int32_t num, const std::string& levels, const std::string& values)
{
    InlayExtra extra{.num = num, .levels = NumbersOf(levels, ','), .value = StringUtils::Split(values, ',')};
    // Gives each level a description, an empty one where the table has too few, so that one index
    // serves both lists.
    extra.value.resize(extra.levels.size());
    return extra;
}

} // namespace

InlayExtra::Tier InlayExtra::GetExtraAttr(const std::vector<int32_t>& gemLevels) const
{
    if (levels.empty())
    {
        return {};
    }
    std::optional<size_t> reached;
    for (size_t i = 0; i < levels.size(); ++i)
    {
        const auto count = std::ranges::count_if(gemLevels, [&](int32_t level) { return level >= levels[i]; });
        // A gem counts for its own level and those below. With num 3, levels 3, 5, 7 and gems of
        // 6, 5, 5, 3, the counts are 4, 3 and 0, so level 5 wins. The comparison with the best so
        // far makes the order of levels irrelevant.
        if (count >= num && (!reached || levels[i] > levels[*reached]))
        {
            reached = i;
        }
    }
    // With nothing reached, the first tier is still returned as a goal to show, flagged as not
    // reached.
    const size_t shown = reached.value_or(0);
    return {reached.has_value(), levels[shown], value[shown]};
}

int32_t InlayCfg::OpenLevelOf(int32_t place) const
{
    const std::vector<int32_t> levels = NumbersOf(openLv, ',');
    // Places count from 0.
    return place < std::ssize(levels) ? levels[place] : 0;
}

std::array<InlayExtra, 3> InlayCfg::Extras() const
{
    return {ReadExtra(extraNum1, extraLv1, attrDesc1), ReadExtra(extraNum2, extraLv2, attrDesc2),
            ReadExtra(extraNum3, extraLv3, attrDesc3)};
}

void InlayCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_InlayCfg);
}

int32_t InlayMgr::getOpenLv(int32_t modelId, int32_t place)
{
    const auto row = InlayCfgHelper::Instance().GetConfig(modelId);
    return row ? row->OpenLevelOf(place) : 0;
}

bool InlayMgr::IsOpen(int32_t modelId, int32_t place, int32_t level)
{
    return level >= getOpenLv(modelId, place);
}

std::string InlayMgr::getAttrValueDes(int32_t gem)
{
    const std::vector<std::string> lines = ItemCfgHelper::GetAttrListById(gem);
    return lines.empty() ? std::string() : lines.front();
}

std::vector<int32_t> InlayMgr::getValueToList(const std::string& values)
{
    return NumbersOf(values, '_');
}
