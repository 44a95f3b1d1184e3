#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_role
{

/// A level that equipment reaches by attaching materials. The levels form chains.
struct EquipAttachCfg : GeneratedTable<EquipAttachCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/role/EquipAttachCfg.csv", .capacity = 108, .runsSharedAction = false};
    int32_t id = 0;
    int32_t preId = 0; // 0 at the ends of a chain, as nextId
    int32_t nextId = 0;
    int32_t quality = 0;
    int32_t needExp = 0;      // to reach the next level
    int32_t needCoin = 0;     // per point of that
    int32_t attriPercent = 0; // of the equipment's attributes
    int32_t starLevel = 0;
};
RECORD_FIELDS(EquipAttachCfg, id, preId, nextId, quality, needExp, needCoin, attriPercent, starLevel)

/// The story of a hero, by his model id.
struct HeroStoryCfg : GeneratedTable<HeroStoryCfg, int32_t>
{
    static constexpr TableInfo Info{.path = "Assets/Config/role/HeroStoryCfg.csv", .capacity = 39, .key = "ID"};
    int32_t ID = 0;
    std::string title;
    std::string descStr;
};
RECORD_FIELDS(HeroStoryCfg, ID, title, descStr)

/// Nothing reads these rows at present.
struct QualityTypeCfg : GeneratedTable<QualityTypeCfg>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/role/QualityTypeCfg.csv", .capacity = 18, .runsSharedAction = false};
    std::string id;
    std::string name;
    std::string qualityBg;
    int32_t maxAttachLevel = 0;
    int32_t attachId = 0;
    std::string careerName;
    std::string careerIcon;
};
RECORD_FIELDS(QualityTypeCfg, id, name, qualityBg, maxAttachLevel, attachId, careerName, careerIcon)

} // namespace CONFIG_role
