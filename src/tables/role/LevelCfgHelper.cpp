#include "tables/role/LevelCfgHelper.h"

#include "core/ErrorBox.h"
#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"

#include <algorithm>
#include <optional>
#include <vector>

namespace
{

struct LevelSums
{
    LevelSums()
    {
        const LevelCfgHelper& levels = LevelCfgHelper::Instance();
        const auto count = static_cast<int32_t>(levels.GetAllKey().size());
        for (int32_t level = 1; level <= count; ++level)
        {
            const auto row = levels.GetLevelCfg(level, false);
            if (!row)
            {
                engine::Log::Error("{} missing level:{}", ConfigMgr::Instance().m_LevelCfg, level);
            }
            hero.push_back(hero.back() + (row ? row->heroUpgradeExp : 0));
            player.push_back(player.back() + (row ? row->playerUpgradeExp : 0));
        }
    }

    // By level.
    std::vector<int64_t> hero{0};
    std::vector<int64_t> player{0};
};

std::optional<LevelSums> g_sums; // none after a load, until somebody asks

const LevelSums& Sums()
{
    LevelCfgHelper::Instance(); // loads a new edition
    return g_sums ? *g_sums : g_sums.emplace();
}

int64_t SumTo(const std::vector<int64_t>& sums, int32_t level)
{
    return sums[std::clamp(level, 0, static_cast<int32_t>(sums.size()) - 1)];
}

} // namespace

void LevelCfgHelper::ReLoad()
{
    const auto forgetSums = [] { g_sums.reset(); };
    LoadByPath(ConfigMgr::Instance().m_LevelCfg, forgetSums);
    forgetSums();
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
    return SumTo(Sums().hero, level);
}

int64_t LevelCfgHelper::PlayerFullExp(int32_t level)
{
    return SumTo(Sums().player, level);
}
