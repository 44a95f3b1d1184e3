#include "hero/HeroMgr.h"

#include "hero/RoleCfgHelper.h"
#include "tables/CellParsers.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"

std::string HeroMgr::GetHeroJobSpriteName(const std::string& templateId)
{
    return RoleCfgHelper::GetByTemplateID(templateId)->titleIcon;
}

std::string HeroMgr::GetJobName(eCareerType career)
{
    switch (career)
    {
    case eCareerType::Warrior:
        return CodeChineseHelper::Text("69");
    case eCareerType::SwordsMan:
        return CodeChineseHelper::Text("70");
    case eCareerType::Magican:
        return CodeChineseHelper::Text("71");
    case eCareerType::Priest:
        return CodeChineseHelper::Text("72");
    case eCareerType::SpellDivesion:
        return "符咒师";
    default:
        return CodeChineseHelper::Text("73");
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
        const size_t end = line.find('-');
        text += fmt::format("<color=yellow>{}--</color><color=green>", line.substr(0, end));
        for (const std::string_view entry : SplitCell(end == line.npos ? "" : line.substr(end + 1), ';'))
        {
            const auto parts = SplitCell(entry, ':');
            const std::string name = parts.size() < 2 ? "" : GameUtil::GetAttrName(std::string(parts[0]));
            text += name.empty() ? "" : fmt::format("{}：{}；", name, parts[1]);
        }
        text += "</color>\n";
    }
    return text;
}
