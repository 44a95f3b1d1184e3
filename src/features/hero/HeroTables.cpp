/*
 * Loads the hero tables from the paths that ConfigMgr holds, and draws the hero for the loading
 * screen by weight. GetWeightSum and RandomHero walk the same rows, so a number from 1 to the sum
 * finds a hero as long as no reload comes between.
 */
#include "hero/HeroTables.h"

#include "engine/base/Log.h"
#include "tables/ConfigMgr.h"

void HeroCampCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroCampCfg);
}

HeroCampCfgHelper::Pointer HeroCampCfgHelper::GetHeroCampCfg(const std::string& camp) const
{
    const Pointer row = GetCfg(camp);
    if (!row)
    {
        engine::Log::Error("HeroCampCfgHelper 获取阵营失败");
    }
    return row;
}

void HeroGroupCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroGroupCfg);
}

void HeroRatingCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_HeroRatingCfg);
}

void AttributeCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_AttributeCfg);
}

void LoadingHeroCfgHelper::ReLoad()
{
    LoadByPath(ConfigMgr::Instance().m_LoadingHeroCfg);
}

int32_t LoadingHeroCfgHelper::GetWeightSum() const
{
    int32_t sum = 0;
    for (const Pointer& hero : GetAllCfg())
    {
        sum += hero->weight;
    }
    return sum;
}

LoadingHeroCfgHelper::Pointer LoadingHeroCfgHelper::RandomHero(int32_t drawn) const
{
    int32_t sum = 0;
    for (const Pointer& hero : GetAllCfg())
    {
        sum += hero->weight;
        // With weights 20, 30 and 50, a draw of 20 takes the first hero, 21 the second and 51 the
        // third.
        if (sum >= drawn)
        {
            return hero;
        }
    }
    return nullptr;
}
