#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_HeroFetters
{

/// A bond between heroes. The key is its id.
struct FettersBaseCfg : GeneratedTable<FettersBaseCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/HeroFetters/FettersBaseCfg.csv", .capacity = 50};
    int32_t fettersId = 0;
    int32_t heroModelId = 0; // whose screen lists it
    std::string fettersName;
    std::string fettersDesc;
    std::string fettersIcon;
    std::string fettersConditions; // the first is the bond's group of FettersConditionCfg
    std::string fettersHeroId;     // "201001,202001": the models of its members
};
RECORD_FIELDS(FettersBaseCfg, fettersId, heroModelId, fettersName, fettersDesc, fettersIcon, fettersConditions,
              fettersHeroId)

/// A step of a bond. The key is its id, as the server sends it.
struct FettersConditionCfg : GeneratedTable<FettersConditionCfg>
{
    static constexpr TableInfo Info{.path = "Assets/Config/HeroFetters/FettersConditionCfg.csv",
                                    .capacity = 1258,
                                    .unread = "10 subConditionRestrict, 11 subConditionValue"};
    int32_t uniqueId = 0;
    int32_t conditionId = 0;    // the group it belongs to
    int32_t conditionLevel = 0; // from 1
    std::string subConditionId;
    int32_t nextID = 0;
    std::string fettersAttrDesc;
    std::string fettersAttrData;
    std::string fettersPrecentAttrData;
};
RECORD_FIELDS(FettersConditionCfg, uniqueId, conditionId, conditionLevel, subConditionId, nextID, fettersAttrDesc,
              fettersAttrData, fettersPrecentAttrData)

} // namespace CONFIG_HeroFetters
