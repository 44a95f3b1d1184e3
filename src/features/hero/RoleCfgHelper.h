#pragma once

#include "util/GameTypes.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}

/// Finds a role's rows by what other tables, records and screens know of him, and writes his name as players see it.
class RoleCfgHelper
{
public:
    using Pointer = std::shared_ptr<const CONFIG_role::RoleCfg>;

    /// None for an unknown template id.
    static Pointer GetCfg(const std::string& templateId);
    /// The form of the main role with this sex, career and star; or none.
    static Pointer GetCfg(eSex sex, eCareerType career, int32_t star);

    // These give an empty row where the table has none.

    static Pointer GetByTemplateID(const std::string& templateId);
    /// The form in which a hero is summoned.
    static Pointer GetByModelId(int32_t modelId);
    static Pointer GetByModelIdAndStar(int32_t modelId, int32_t star);

    /// All forms of all heroes, in the order of the table.
    static std::vector<Pointer> GetAllHeroCfg();
    /// The form with one star more or less; none at the ends.
    static Pointer GetNextConfig(const std::string& templateId);
    static Pointer GetBeforeConfig(const std::string& templateId);

    /// The ids of his five skills; a missing one is empty.
    static std::vector<std::string> GetSkill(const std::string& templateId);
    /// The normal attack goes before them.
    static std::vector<std::string> GetAllSkill(const std::string& templateId);

    /// What stands after a name for the step within its colour: "+2" or nothing.
    static std::string GetQualityName(const std::string& qualityId);
    /// The name in the colour of its quality, with the step.
    static std::string GetNameAddQuality(const std::string& name, const std::string& qualityId);
    /// The mark that begins this colour in a text; "[-]" ends it.
    static std::string GetHeroQualityColor(int32_t quality);
    /// What the colour is called.
    static std::string getNameBuyQuality(int32_t quality);

    /// The sprite of a kind of attack: 1 is spirit, all else physical.
    static std::string GetAttackTypeStr(int32_t attackType);
    static std::string GetAttackTypeStr(const std::string& templateId);
};
