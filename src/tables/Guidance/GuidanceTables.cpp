/*
 * Prepares guide steps for use: WhenConstructed resolves the view, splits the extra text and may
 * build a delay step. Conditionals supplies its two constant conditions when the table has no rows
 * for them.
 */
#include "tables/Guidance/GuidanceTables.h"

#include "engine/base/Log.h"
#include "util/StringUtils.h"

#include <algorithm>

namespace CONFIG_Guidance
{

void Actions::WhenConstructed()
{
    constexpr float ShortestDelay = 0.034f;
    constexpr float LongestDelay = 2;

    m_view = ParseEnum<ViewID>(viewID);
    if (!m_view)
    {
        engine::Log::Error("get view ID error,{}", viewID);
    }
    ReadExtraParam();
    // A delay of 0.034 or less builds no step; 1.5 stays 1.5, and 5 is cut to 2.
    if (delayTime > ShortestDelay)
    {
        const auto delay = std::make_shared<Actions>();
        delay->key = -1;
        delay->guideActType = ActTypeEnum::DelayTime;
        delay->delayTime = std::min(delayTime, LongestDelay);
        delay->openConditionalID = openConditionalID;
        delay->skipConditionalID = Conditionals::False;
        delay->viewID = viewID;
        // The view is copied because this step is filled by hand; running WhenConstructed on it
        // would build yet another delay step.
        delay->m_view = m_view;
        m_delay = delay;
    }
}

void Actions::ReadExtraParam()
{
    std::vector<std::string> parts = StringUtils::Split(extraParam, ';');
    if (guideActType == ActTypeEnum::Hand_MM || guideActType == ActTypeEnum::MM_Dialog)
    {
        m_line = TryParseInt(parts.front());
        // The line number must go before the loop, or "12" in "12;HitTarget()" would be taken for
        // a command.
        parts.erase(parts.begin());
    }
    for (const std::string& part : parts)
    {
        if (const std::string_view command = StringUtils::Trim(part); !command.empty())
        {
            m_commands.emplace_back(command);
        }
    }
}

Conditionals::Pointer Conditionals::GetByKey(int32_t key)
{
    const auto constant = [](int32_t id, const char* text)
    {
        const auto row = std::make_shared<Conditionals>();
        row->key = id;
        row->predDef = text;
        return Pointer(row);
    };
    static const Pointer always = constant(True, "true");
    static const Pointer never = constant(False, "false");
    const Pointer row = GeneratedTable::GetByKey(key);
    // A row of the table wins over the constants. Without one, -1 gives always, -2 gives never,
    // and other keys give null.
    return row || key < False || key > True ? row : key == True ? always : never;
}

} // namespace CONFIG_Guidance
