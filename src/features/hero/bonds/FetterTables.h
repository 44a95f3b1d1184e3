#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <map>
#include <string>
#include <vector>

enum class FetterMagicEquipCfgType : int32_t
{
    None,
    Magic,
    FixEquip,
};
ENUM_NAMES(FetterMagicEquipCfgType, None, Magic, FixEquip)

/// A step of a bond with magic weapons or with a hero's own equipment.
struct FetterMagicEquipConditionCfg
{
    int32_t uniqueId = 0;
    std::string itemModelId;    // "602001,602002"
    int32_t conditionLevel = 0; // from 1
    int32_t nextID = 0;         // the next step; no row's at the top
    FetterMagicEquipCfgType type = FetterMagicEquipCfgType::None;
    int32_t subType = 0; // which of its hero's bonds
    int32_t heroModelID = 0;
    std::string fettersName;
    std::string fettersDesc;
    std::string fettersAttrDesc; // "攻击：+10%"
    std::string fettersAttrData;
    std::string fettersPrecentAttrData; // "攻击_500" for 5 percent
    std::string subConditionValue;      // "3_40": kinds of conditions and their values

    std::vector<std::string> ItemModelId() const;
    /// The level that the weapon must have.
    int32_t SubConditionLv() const;
    /// The same for all steps of a bond: "100001_2".
    std::string DictKey() const { return std::to_string(heroModelID) + "_" + std::to_string(subType); }
};
RECORD_FIELDS(FetterMagicEquipConditionCfg, uniqueId, itemModelId, conditionLevel, nextID, type, subType, heroModelID,
              fettersName, fettersDesc, fettersAttrDesc, fettersAttrData, fettersPrecentAttrData, subConditionValue)

class FetterMagicEquipConditionCfgHelper
    : public ICfgHelper<FetterMagicEquipConditionCfgHelper, FetterMagicEquipConditionCfg>
{
public:
    void ReLoad() override;

    /// The first step of each bond of this kind that a hero can have, in the order of the table.
    std::vector<Pointer> GetUnlockCfgs(int32_t heroModelId, FetterMagicEquipCfgType type) const;

private:
    void InitData();

    using Bonds = std::vector<Pointer>; // the lowest step of each
    std::map<std::pair<int32_t, FetterMagicEquipCfgType>, Bonds> m_bonds;
};

/// The older bonds, between the roles of one lineup.
namespace NSfetter
{

struct FetterCfg
{
    std::string id;
    std::string name;
    std::string describe;
    int32_t requireNum = 0; // roles that it takes
    int32_t buffId = 0;
    int32_t level = 0;
    std::string iconPath;
};
RECORD_FIELDS(FetterCfg, id, name, describe, requireNum, buffId, level, iconPath)

class FetterCfgHelper : public ICfgHelper<FetterCfgHelper, FetterCfg>
{
public:
    void ReLoad() override;
};

/// Which of them a role can take part in.
struct FetterRoleCfg
{
    int32_t modelId = 0;
    std::string fetters; // "1,3"
};
RECORD_FIELDS(FetterRoleCfg, modelId, fetters)

class FetterRoleCfgHelper : public ICfgHelper<FetterRoleCfgHelper, FetterRoleCfg>
{
public:
    void ReLoad() override;

    std::vector<std::string> GetRoleFetters(int32_t modelId) const;
    /// All roles that can take part in a bond.
    std::vector<int32_t> getBuffModers(const std::string& fetterId) const;
};

} // namespace NSfetter
