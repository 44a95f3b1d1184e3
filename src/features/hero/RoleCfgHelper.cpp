/*
 * Finds rows of the role table and builds coloured names out of the quality tables. There are two
 * kinds of look-up: GetCfg, GetNextConfig and GetBeforeConfig can return null, which the caller
 * must check, while those that pass through OrEmpty return a row that can be read at once.
 * GetSkill and the attack type of a template rely on the second kind.
 */
#include "hero/RoleCfgHelper.h"

#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "tables/CellParsers.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"

using CONFIG_role::RoleCfg;

namespace
{

RoleCfgHelper::Pointer OrEmpty(RoleCfgHelper::Pointer row)
{
    // One shared row, made at the first call. A caller can't tell it from a real row by the
    // pointer, so whoever must know whether a role exists uses GetCfg.
    static const auto empty = std::make_shared<const RoleCfg>();
    return row ? row : empty;
}

RoleQualityColorCfgHelper::Pointer ColourOf(int32_t quality)
{
    if (!RoleQualityColorCfgHelper::Instance().ContainsKey(std::to_string(quality)))
    {
        // The log says that no colour is configured for this quality. The look-up below is still
        // made.
        engine::Log::Error("找不到品质颜色配置");
    }
    return RoleQualityColorCfgHelper::Of(quality);
}

} // namespace

RoleCfgHelper::Pointer RoleCfgHelper::GetCfg(const std::string& templateId)
{
    return RoleCfg::GetByKey(templateId);
}

RoleCfgHelper::Pointer RoleCfgHelper::GetCfg(eSex sex, eCareerType career, int32_t star)
{
    return RoleCfg::FindMainRole(sex, career, star);
}

RoleCfgHelper::Pointer RoleCfgHelper::GetByTemplateID(const std::string& templateId)
{
    return OrEmpty(RoleCfg::GetByKey(templateId));
}

RoleCfgHelper::Pointer RoleCfgHelper::GetByModelId(int32_t modelId)
{
    return OrEmpty(RoleCfg::FindSummoned(modelId));
}

RoleCfgHelper::Pointer RoleCfgHelper::GetByModelIdAndStar(int32_t modelId, int32_t star)
{
    return OrEmpty(RoleCfg::FindForm(modelId, star));
}

std::vector<RoleCfgHelper::Pointer> RoleCfgHelper::GetAllHeroCfg()
{
    std::vector<Pointer> heroes = RoleCfg::Values().ToList();
    // Rows with roleType 0 are the heroes; the other rows are dropped from the copied list, not
    // from the table.
    std::erase_if(heroes, [](const Pointer& row) { return row->roleType != 0; });
    return heroes;
}

RoleCfgHelper::Pointer RoleCfgHelper::GetNextConfig(const std::string& templateId)
{
    const Pointer row = GetCfg(templateId);
    // An unknown template id ends here with null; at the last form it is the look-up of nextRoleId
    // that finds none.
    return row ? GetCfg(row->nextRoleId) : nullptr;
}

RoleCfgHelper::Pointer RoleCfgHelper::GetBeforeConfig(const std::string& templateId)
{
    return RoleCfg::FindBefore(templateId);
}

std::vector<std::string> RoleCfgHelper::GetSkill(const std::string& templateId)
{
    const Pointer row = GetByTemplateID(templateId);
    // The position in the list is the skill's number less one, so an empty id is kept and not
    // skipped.
    return {row->skillId01, row->skillId02, row->skillId03, row->skillId04, row->skillId05};
}

std::vector<std::string> RoleCfgHelper::GetAllSkill(const std::string& templateId)
{
    std::vector<std::string> skills = GetSkill(templateId);
    skills.insert(skills.begin(), GetByTemplateID(templateId)->attackId);
    return skills;
}

std::string RoleCfgHelper::GetQualityName(const std::string& qualityId)
{
    const auto row = RoleQualityCfgHelper::Instance().GetCfg(qualityId);
    // A quality name "X+2" splits into "X" and "2" and gives "+2"; one without a plus has a single
    // part and gives nothing.
    const auto parts = SplitCell(row ? std::string_view(row->qualityName) : "", '+');
    return parts.size() < 2 ? std::string() : "+" + std::string(parts[1]);
}

std::string RoleCfgHelper::GetNameAddQuality(const std::string& name, const std::string& qualityId)
{
    const auto row = RoleQualityCfgHelper::Instance().GetCfg(qualityId);
    // Escaped before the colour marks are put around it, so that those still work as marks while
    // the name is shown as it was typed.
    const std::string plain = engine::Label::Escape(name); // the main role's is the player's own
    // An unknown quality leaves the name without colour and step.
    return row ? GetHeroQualityColor(row->quality) + plain + GetQualityName(qualityId) + "[-]" : plain;
}

std::string RoleCfgHelper::GetHeroQualityColor(int32_t quality)
{
    return ColourOf(quality)->color;
}

std::string RoleCfgHelper::getNameBuyQuality(int32_t quality)
{
    return ColourOf(quality)->colorName;
}

std::string RoleCfgHelper::GetAttackTypeStr(int32_t attackType)
{
    return attackType == 1 ? "Fa" : "Wu";
}

std::string RoleCfgHelper::GetAttackTypeStr(const std::string& templateId)
{
    return GetAttackTypeStr(GetByTemplateID(templateId)->attackType);
}
