/*
 * Makes texts for players out of careers, template ids and attribute logs. DescribeSources does
 * the most: it cuts the log into lines, a line into source and attributes, and an attribute into
 * id and value.
 */
#include "hero/HeroMgr.h"

#include "hero/RoleCfgHelper.h"
#include "tables/CellParsers.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"

std::string HeroMgr::GetHeroJobSpriteName(const std::string& templateId)
{
    return RoleCfgHelper::GetByTemplateID(templateId)->titleIcon;
}

std::string HeroMgr::GetJobName(eCareerType career)
{
    switch (career)
    {
    case eCareerType::Warrior:
        return Text(TextKey::Warrior);
    case eCareerType::SwordsMan:
        return Text(TextKey::Swordsman);
    case eCareerType::Magican:
        return Text(TextKey::Magician);
    case eCareerType::Priest:
        return Text(TextKey::Priest);
    case eCareerType::SpellDivesion:
        return "符咒师";
    default:
        return Text(TextKey::UnknownCareer);
    }
}

std::string HeroMgr::DescribeSources(const std::string& log)
{
    std::string text;
    for (const std::string_view line : SplitCell(log, '\n'))
    {
        if (line.empty())
        {
            continue;
        }
        // Without a '-' the whole line is the source's name and its list of attributes stays
        // empty.
        const size_t end = line.find('-');
        text += fmt::format("<color=yellow>{}--</color><color=green>", line.substr(0, end));
        for (const std::string_view entry : SplitCell(end == line.npos ? "" : line.substr(end + 1), ';'))
        {
            const auto parts = SplitCell(entry, ':');
            // An entry that lacks a value, or whose id has no name, is left out. With a name for
            // "life", "life:120" becomes that name, a colon and 120.
            const std::string name = parts.size() < 2 ? "" : GameUtil::GetAttrName(std::string(parts[0]));
            text += name.empty() ? "" : fmt::format("{}：{}；", name, parts[1]);
        }
        text += "</color>\n";
    }
    return text;
}
