#pragma once

#include "core/PSingleton.h"
#include "net/SynMapHolder.h"

#include <cstdint>
#include <tsl/ordered_map.h>
#include <vector>

struct SynConditionData
{
    std::vector<int32_t> conditionList; // the steps that are reached, the present one first
};
RECORD_FIELDS(SynConditionData, conditionList)

/// The bonds with other heroes that work for a hero.
struct SynHeroFettersData
{
    int32_t heroModelId = 0;
    tsl::ordered_map<int32_t, SynConditionData> openList; // by bond
};
RECORD_FIELDS(SynHeroFettersData, heroModelId, openList)

class HeroFettersDataHolder : public SynMapHolder<SynHeroFettersData>, public PSingleton<HeroFettersDataHolder>
{
public:
    HeroFettersDataHolder() : SynMapHolder("heroModelId") {}
};
