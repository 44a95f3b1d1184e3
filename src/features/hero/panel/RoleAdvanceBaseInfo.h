#pragma once

#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroRecords.h"
#include "util/GameTypes.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;

/// A role as he is at one moment, for before and after. Nothing that the server tells later changes it.
struct RoleAdvanceBaseInfo
{
    explicit RoleAdvanceBaseInfo(const tagRoleData& role);

    bool bPlayer = false;  // the main role
    eSex sex = eSex::None; // his, and nobody else's
    int32_t level = 0;
    eCareerType career = eCareerType::None;
    int32_t star = 0;
    std::string qualityId;
    std::string roleId; // template id
    std::string uuid;
    int32_t fighting = 0;
    std::vector<EquipItem> equips;
    AttrData attrData;
    std::map<int32_t, SkillItem> skills; // by their order
};
