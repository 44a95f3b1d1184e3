/*
 * Looks up the sprite and the name of a hero's job, the former in the role table, the latter
 * mostly in the text table.
 */
#include "hero/HeroMgr.h"

#include "hero/RoleCfgHelper.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/role/RoleCfg.h"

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
    // Any career without a case of its own gets this text, so a new one needs a case here.
    default:
        return CodeChineseHelper::Text("73");
    }
}
