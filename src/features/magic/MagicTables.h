#pragma once

#include "playerdata/TagItemInfo.h"
#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>

struct SkillCfg;

// The small tables about magic weapons. Their items stand in tables/items.

/// The families of weapons.
enum class MagicType : int32_t
{
    SwordType = 101,
    HatabuType = 102,
    FlagType = 103,
    FrontType = 104,
    MirrorType = 105,
    RulerType = 106,
    OtherType = 109,
};
ENUM_NAMES(MagicType, SwordType, HatabuType, FlagType, FrontType, MirrorType, RulerType, OtherType)

/// What a row of the item table is: the values of magicType.
enum class eItemMagicType : int32_t
{
    Piece = 1,
    Magic = 2,
};
ENUM_NAMES(eItemMagicType, Piece, Magic)

struct MagicTypeCfg
{
    int32_t id = 0; // a MagicType
    std::string name;
    std::string icon;
    int32_t sortNum = 0; // smaller ones first

    MagicType Type() const { return static_cast<MagicType>(id); }
};
RECORD_FIELDS(MagicTypeCfg, id, name, icon, sortNum)

class MagicTypeCfgHelper : public ICfgHelper<MagicTypeCfgHelper, MagicTypeCfg>
{
public:
    void ReLoad() override;
};

/// What a level adds to a weapon's fighting value.
struct MagicLevelFighting
{
    int32_t level = 0;
    int32_t activeSkillFighting = 0;
    int32_t passiveSkillFighting = 0; // of each passive skill
};
RECORD_FIELDS(MagicLevelFighting, level, activeSkillFighting, passiveSkillFighting)

class MagicLevelFightingCfgHelper : public ICfgHelper<MagicLevelFightingCfgHelper, MagicLevelFighting>
{
public:
    void ReLoad() override;
};

/// What an advance stage adds to it, the uplevel of the weapon's row.
struct MagicQualityFighting
{
    int32_t quality = 0;
    int32_t activeSkillFighting = 0;
    int32_t passiveSkillFighting = 0;
};
RECORD_FIELDS(MagicQualityFighting, quality, activeSkillFighting, passiveSkillFighting)

class MagicQualityFightingCfgHelper : public ICfgHelper<MagicQualityFightingCfgHelper, MagicQualityFighting>
{
public:
    void ReLoad() override;
};

/// How much an aptitude makes of the levels.
struct MagicAptitudeFighting
{
    int32_t Aptitude = 0;
    float coefficient = 0;
};
RECORD_FIELDS(MagicAptitudeFighting, Aptitude, coefficient)

class MagicAptitudeFightingCfgHelper : public ICfgHelper<MagicAptitudeFightingCfgHelper, MagicAptitudeFighting>
{
public:
    void ReLoad() override;
};

/// What an aptitude adds to a skill with each level: "a_10|p_50" is 10 and 50 per cent.
struct MagicAptitude
{
    int32_t id = 0; // of the skill's effect
    int32_t aptitude = 0;
    std::string growUp;
};
RECORD_FIELDS(MagicAptitude, id, aptitude, growUp)

class MagicAptitudeHelper : public ICfgHelper<MagicAptitudeHelper, MagicAptitude>
{
public:
    void ReLoad() override;
    /// None, with a line in the log, where the table has none.
    Pointer GetCfgBySkillID(int32_t skillEffectId, int32_t aptitude) const;
    static constexpr int32_t GetHighestAptitude() { return 30; }
    /// What the skill gives, with the aptitude's part.
    int32_t GetSkillPlus(const SkillCfg& skill, int32_t aptitude, int32_t level) const;
    /// The same with the row of its effect and the aptitude, if there is one.
    static int32_t GetSkillPlus(const SkillCfg& skill, const MagicAptitude* growth, int32_t level);
};

/// How a view holds a model. Its depth is the view's own.
struct MagicCamera
{
    int32_t modelId = 0;
    float scale = 0;
    float posX = 0;
    float posY = 0;
    float posZ = 0;
    float rotationX = 0; // degrees
    float rotationY = 0;
    float rotationZ = 0;
};
RECORD_FIELDS(MagicCamera, modelId, scale, posX, posY, posZ, rotationX, rotationY, rotationZ)

class MagicCameraHelper : public ICfgHelper<MagicCameraHelper, MagicCamera>
{
public:
    void ReLoad() override;
};

/// What smelting takes at an aptitude.
struct MagicSmeltMaterial
{
    int32_t id = 0;
    int32_t aptitude = 0;
    std::string goods; // "805001_5;805002_1"
};
RECORD_FIELDS(MagicSmeltMaterial, id, aptitude, goods)

class MagicSmeltMaterialCfgHelper : public ICfgHelper<MagicSmeltMaterialCfgHelper, MagicSmeltMaterial>
{
public:
    void ReLoad() override;
    Pointer GetCfgByAptitude(int32_t aptitude) const;
};

/// A weapon that the handbook shows.
struct MagicHandbookDisplay
{
    int32_t id = 0;
};
RECORD_FIELDS(MagicHandbookDisplay, id)

class MagicHandbookDisplayCfgHelper : public ICfgHelper<MagicHandbookDisplayCfgHelper, MagicHandbookDisplay>
{
public:
    void ReLoad() override;
};

/// What inheriting costs by the experience that moves.
struct MagicInheritFactor
{
    int32_t factor = 0; // in ten-thousandths of a coin
    int32_t moneyType = 0;
    float Cost = 0;
};
RECORD_FIELDS(MagicInheritFactor, factor, moneyType, Cost)

class MagicInheritFactorCfgHelper : public ICfgHelper<MagicInheritFactorCfgHelper, MagicInheritFactor>
{
public:
    void ReLoad() override;
    /// For the levels above the target's, up to the source's. The screen goes by the prices of the levels instead.
    TagItemInfo GetMagicInheritCost(int32_t sourceLv, int32_t targetLv) const;
};
