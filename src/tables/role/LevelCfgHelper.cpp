#include "tables/role/LevelCfgHelper.h"

#include "core/ErrorBox.h"
#include "tables/ConfigMgr.h"

void LevelCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_LevelCfg);
}

LevelCfgHelper::Pointer LevelCfgHelper::GetLevelCfg(int32_t level, bool isShowTip) const
{
    const std::string key = std::to_string(level);
    const Pointer row = GetCfg(key);
    if (!row && isShowTip)
    {
        GameUtil::ShowError("配置表LevelCfg 不存在等级=" + key);
    }
    return row;
}
