/*
 * Works out a hero's level from one running total, with the main role's level as the ceiling and
 * the level table as the scale.
 */
#include "growth/levels/HeroLevel.h"

#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/LevelCfgHelper.h"

#include <algorithm>

namespace
{

int32_t HighestHeroLevel()
{
    return std::max(GameData::MainRole()->Level(), 1);
}

int32_t NeededAt(int32_t level)
{
    const auto row = LevelCfgHelper::Instance().GetLevelCfg(level, false);
    return row ? row->heroUpgradeExp : 0;
}

} // namespace

bool HeroLevel::IsFull() const
{
    return level >= HighestHeroLevel() && exp >= needed;
}

int64_t HeroLevel::TotalOf(const tagRoleData& hero)
{
    return LevelCfgHelper::HeroFullExp(hero.Level() - 1) + hero.Exp();
}

HeroLevel HeroLevel::Of(const tagRoleData& hero, int64_t more)
{
    if (more == 0)
    {
        // Whoever was full when the main role rose keeps his level until he gains more.
        return {hero.Level(), hero.Exp(), NeededAt(hero.Level())};
    }
    // If levels 1 and 2 need 100 and 200, HeroFullExp gives 100 and 300: a total of 250 ends at
    // level 2 with 150 of 200. At the ceiling, whatever exceeds the need is cut off.
    const int64_t total = TotalOf(hero) + more;
    int32_t level = 1;
    while (level < HighestHeroLevel() && total >= LevelCfgHelper::HeroFullExp(level))
    {
        ++level;
    }
    const int32_t needed = NeededAt(level);
    return {level, std::min<int64_t>(total - LevelCfgHelper::HeroFullExp(level - 1), needed), needed};
}
