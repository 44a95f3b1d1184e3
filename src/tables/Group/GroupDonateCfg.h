#pragma once

#include "tables/ICfgHelper.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <string_view>

/// What a donation brings.
enum class DonateIncomeType : int32_t
{
    Resource = 1,
    Exp = 2,
    DonateAddtion = 3,
};
ENUM_NAMES(DonateIncomeType, Resource, Exp, DonateAddtion)

/// Something that members can give to their guild.
struct GroupDonateCfg
{
    int32_t donateId = 0;
    std::string unlockStr;
    std::string bgIcon;
    std::string titleIcon;
    int32_t donateItemType = 0; // a currency below 20, else an item
    int32_t donateVal = 0;
    int32_t rewardContribution = 0;
    int32_t rewardGroupSupply = 0;
    int32_t rewardGroupExp = 0;
    std::string unlockTip; // why he can't yet
    std::string unlockLabel;
    int32_t donateType = 0; // a groupproto::GroupDonateType
};
RECORD_FIELDS(GroupDonateCfg, donateId, unlockStr, bgIcon, titleIcon, donateItemType, donateVal, rewardContribution,
              rewardGroupSupply, rewardGroupExp, unlockTip, unlockLabel, donateType)

class GroupDonateCfgHelper : public ICfgHelper<GroupDonateCfgHelper, GroupDonateCfg>
{
public:
    void ReLoad() override;
    std::vector<Pointer> getAll() const { return GetAllCfg(); }
    /// A number of the row; 0 when it has none of that name.
    static int32_t GetByFieldName(const GroupDonateCfg& row, std::string_view fieldName);
};

/// Which number of a donation's row tells of which income.
struct GroupDonateTypeCfg
{
    int32_t id = 0;
    std::string fieldName;
    DonateIncomeType incomeType{};
};
RECORD_FIELDS(GroupDonateTypeCfg, id, fieldName, incomeType)

class GroupDonateTypeCfgHelper : public ICfgHelper<GroupDonateTypeCfgHelper, GroupDonateTypeCfg>
{
public:
    void ReLoad() override;
    Pointer GetByType(DonateIncomeType incomeType) const;
};
