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

    /// The present step of a bond; -1 for one that isn't open.
    int32_t GetMatchFettersId(int32_t fettersId) const
    {
        const auto bond = openList.find(fettersId);
        return bond == openList.end() || bond->second.conditionList.empty() ? -1 : bond->second.conditionList.front();
    }
};
RECORD_FIELDS(SynHeroFettersData, heroModelId, openList)

/// Notes what opens or rises, for the hero panel. What comes as a list is there from the start.
class HeroFettersDataHolder : public SynMapHolder<SynHeroFettersData>, public PSingleton<HeroFettersDataHolder>
{
public:
    HeroFettersDataHolder() : SynMapHolder("heroModelId") {}
    bool SynData(const DataSyn::MsgDataSyn& record);
};
