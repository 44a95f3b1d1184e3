#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <vector>

/// A skill that guilds research and their members study.
struct GroupSkillCfg
{
    int32_t skillId = 0;
    std::string skillName;
    int32_t skillType = 0; // a groupproto::GroupSkillType
    std::string skillIcon;
    int32_t col = 0; // its place in the window
    int32_t row = 0;
    std::string discussIcon;
    std::string learnIcon;
};
RECORD_FIELDS(GroupSkillCfg, skillId, skillName, skillType, skillIcon, col, row, discussIcon, learnIcon)

class GroupSkillCfgHelper : public ICfgHelper<GroupSkillCfgHelper, GroupSkillCfg>
{
public:
    void ReLoad() override;
    /// In the order of the table.
    std::vector<Pointer> getGroupSkillListWithType(int32_t skillType) const;
};

/// One level of a guild's skill.
struct GroupSkillLevelCfg
{
    int32_t uniqueId = 0;
    int32_t skillId = 0;
    int32_t skillLevel = 0;
    std::string skillDesc;
    std::string researchCondationDesc;
    int32_t researchNeedSupply = 0;    // the guild's
    int32_t studyNeedContribution = 0; // the member's
};
RECORD_FIELDS(GroupSkillLevelCfg, uniqueId, skillId, skillLevel, skillDesc, researchCondationDesc, researchNeedSupply,
              studyNeedContribution)

class GroupSkillLevelCfgHelper : public ICfgHelper<GroupSkillLevelCfgHelper, GroupSkillLevelCfg>
{
public:
    void ReLoad() override;
    int32_t getMaxLevelWithSkillId(int32_t skillId) const;
    /// None for a level that the skill doesn't have.
    Pointer getCfg(int32_t skillId, int32_t skillLevel) const;
};
