/*
 * Loads the experience table and adds running totals to its rows, which HeroFullExp then reads.
 * The totals are only right once InitFullExp has run over the loaded rows.
 */
#include "tables/role/LevelCfgHelper.h"

#include "core/ErrorBox.h"
#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"

#include <algorithm>

void LevelCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_LevelCfg, [this] { InitFullExp(); });
    // Running it again does no harm, since the sums start from 0 and overwrite the old ones.
    InitFullExp();
}

void LevelCfgHelper::InitFullExp()
{
    // Takes levels to run from 1 without a gap: with 1, 2 and 4 the count is 3, so 3 is logged and
    // 4 gets no sum.
    m_count = static_cast<int32_t>(GetAllKey().size());
    int64_t player = 0;
    int64_t hero = 0;
    for (int32_t level = 1; level <= m_count; ++level)
    {
        if (const Pointer row = GetLevelCfg(level, false))
        {
            // Costs of 100 and 150 give totals of 100 and 250.
            row->playerFullExp = player += row->playerUpgradeExp;
            row->heroFullExp = hero += row->heroUpgradeExp;
        }
        else
        {
            engine::Log::Error("{} missing level:{}", ConfigMgr::Instance().m_LevelCfg, level);
        }
    }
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

int64_t LevelCfgHelper::HeroFullExp(int32_t level)
{
    const LevelCfgHelper& levels = Instance();
    // A level without a row takes the total of the nearest one below.
    for (level = std::min(level, levels.m_count); level > 0; --level)
    {
        if (const Pointer row = levels.GetLevelCfg(level, false))
        {
            return row->heroFullExp;
        }
    }
    return 0;
}
