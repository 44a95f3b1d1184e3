/*
 * Joins a bond's fixed row with the player's progress, read anew at each call. The reached step is
 * found first; level, description and next step all follow from it. A bond not yet reached is
 * described by its first step, so having a level doesn't mean being open: `IsActive` asks the open
 * list instead.
 */
#include "hero/bonds/FetterHeroAndHero.h"

#include "hero/bonds/FettersHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroFettersDataHolder.h"

using CONFIG_HeroFetters::FettersConditionCfg;

int32_t FetterHeroAndHero::ConditionId() const
{
    const std::vector<int32_t> groups = FettersHelper::ParseStr2List(m_bond->fettersConditions);
    return groups.empty() ? 0 : groups.front();
}

FetterHeroAndHero::ConditionCfg FetterHeroAndHero::GetConditionCfg() const
{
    const auto bonds = GameData::Instance().GetHeroFettersData(HeroId());
    // Without a record -1 stands for nothing reached, and the test for above 0 then leads to the
    // step of level 1.
    const int32_t reached = bonds ? bonds->GetMatchFettersId(FetterId()) : -1;
    const ConditionCfg step = reached > 0 ? FettersConditionCfg::GetByKey(std::to_string(reached))
                                          : FettersHelper::GetFettersConditionCfgByIdAndLevel(ConditionId(), 1);
    // `FetterLv` and `FetterAttrDesc` use the result without a check, so it must never be null.
    return step ? step : std::make_shared<FettersConditionCfg>();
}

FetterHeroAndHero::ConditionCfg FetterHeroAndHero::GetNextConditionCfg() const
{
    // At level 2 this looks for level 3 in the same group; finding none is what makes `IsFullLv`
    // true.
    return FettersHelper::GetFettersConditionCfgByIdAndLevel(ConditionId(), FetterLv() + 1);
}

bool FetterHeroAndHero::IsActive() const
{
    const auto bonds = GameData::Instance().GetHeroFettersData(HeroId());
    return bonds && bonds->openList.contains(FetterId());
}

std::string FetterHeroAndHero::NextFetterDesc() const
{
    const ConditionCfg next = GetNextConditionCfg();
    return next ? next->fettersAttrDesc : FettersHelper::ChineseFetterFullLv();
}

std::vector<FetterMember> FetterHeroAndHero::Members() const
{
    std::vector<FetterMember> members;
    for (const int32_t model : FettersHelper::ParseStr2List(m_bond->fettersHeroId))
    {
        members.push_back({FetterMember::Kind::Hero, model});
    }
    return members;
}
