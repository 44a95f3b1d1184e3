#include "growth/levels/HeroLevel.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/LevelCfgHelper.h"

#include <algorithm>

int64_t HeroLevel::TotalOf(const tagRoleData& hero)
{
    return LevelCfgHelper::HeroFullExp(hero.Level() - 1) + hero.Exp();
}

HeroLevel HeroLevel::OfTotal(int64_t total)
{
    const int32_t cap = std::max(GameData::MainRole()->Level(), 1);
    int32_t level = 1;
    while (level < cap && total >= LevelCfgHelper::HeroFullExp(level))
    {
        ++level;
    }
    const auto row = LevelCfgHelper::Instance().GetLevelCfg(level, false);
    const int32_t needed = row ? row->heroUpgradeExp : 0;
    return {level, std::min<int64_t>(total - LevelCfgHelper::HeroFullExp(level - 1), needed), needed};
}
