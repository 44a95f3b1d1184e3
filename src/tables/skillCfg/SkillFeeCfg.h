#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_skillCfg
{

/// What raising a skill by a level costs. The key is "isPlayer_order_level": "0_2_15".
struct SkillFeeCfg : GeneratedTable<SkillFeeCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/skillCfg/SkillFeeCfg.csv", .capacity = 1084, .runsSharedAction = false};
    std::string id;
    int32_t isPlayer = 0; // 1 the player's character, 0 a hero
    int32_t order = 0;    // the skill's place among his skills
    int32_t level = 0;
    int32_t coin = 0;
    int32_t potential = 0;
};
RECORD_FIELDS(SkillFeeCfg, id, isPlayer, order, level, coin, potential)

} // namespace CONFIG_skillCfg
