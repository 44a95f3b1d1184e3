/*
 * Loads the small tables of the battle's screens and looks up their rows; each helper's reload
 * takes its path from ConfigMgr, and the lookups read the rows through the helper's shared
 * instance.
 */
#include "battle/hud/HudTables.h"

#include "tables/ConfigMgr.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

void SoundEffectCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_SoundEffectCfg);
}

std::string SoundEffectCfgHelper::GetPath(const std::string& id)
{
    const Pointer row = Instance().GetCfg(id);
    return row ? row->path : std::string();
}

void SceneCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_SceneCfg);
}

bool ReleaseSkillTipsCfg::MainRoleLvCheck(int32_t level) const
{
    // Both ends count: "10_20" fits levels 10 to 20, while a text without an underscore splits
    // into one part and fits no level.
    const std::vector<std::string> range = StringUtils::Split(roleLv, '_');
    return range.size() > 1 && level >= ParseInt(range[0]) && level <= ParseInt(range[1]);
}

void ReleaseSkillTipsCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_ReleaseSkillTips);
}

ReleaseSkillTipsCfgHelper::Pointer ReleaseSkillTipsCfgHelper::GetCfg(int32_t levelId, int32_t modelId)
{
    for (const Pointer& row : Instance().GetAllCfg())
    {
        if (row->levelId == levelId && row->modelId == modelId)
        {
            return row;
        }
    }
    return nullptr;
}
