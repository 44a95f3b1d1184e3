/*
 * Builds the skill cells of one tab by joining the skill table with the guild's researched levels
 * and, for learning, the player's studied ones. A cell is a snapshot: Operate asks for the level
 * after the one it was built with, so cells should be fetched anew before acting on them.
 */
#include "guild/GroupSkillCell.h"

#include "guild/GroupSkillItemHolder.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "tables/Group/GroupSkillCfg.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

namespace
{

int32_t StudiedLevel(const std::string& skill)
{
    const auto member = UserGroupDataHolder::Instance().get();
    return member && member->studySkill.contains(skill) ? member->studySkill.at(skill)->level : 0;
}

void SetLevels(GroupSkillCell& cell, GroupSkillViewType viewType)
{
    const std::string id = std::to_string(cell.skillId);
    const auto& researched = GroupSkillItemHolder::Instance().getList();
    const auto found = std::ranges::find(researched, id, [](const auto& skill) { return skill->id; });
    // A skill the guild has no record of keeps the cell's defaults: level 0 and no further level
    // offered, in both views.
    if (found == researched.end())
    {
        return;
    }
    const int32_t ofGuild = (*found)->level;
    const bool isResearch = viewType == GroupSkillViewType::DISCUSS;
    // A studied level counts only as far as the guild's own. With the guild at 2 and the player at
    // 3, learning shows 2 and research shows 2; with 5 and 3 they show 3 and 5.
    cell.currLevel = isResearch ? ofGuild : std::min(ofGuild, StudiedLevel(id));
    cell.isTouch = cell.currLevel < cell.maxLevel && (isResearch || ofGuild > 0);
}

} // namespace

std::vector<GroupSkillCell> GroupSkillCell::GetGroupSkillCellList(GroupSkillViewType viewType, int32_t type)
{
    auto rows = GroupSkillCfgHelper::Instance().getGroupSkillListWithType(type);
    // Pairs compare by row first, then by column: (1, 3) comes before (2, 1).
    std::ranges::stable_sort(rows, {}, [](const auto& row) { return std::pair(row->row, row->col); });
    std::vector<GroupSkillCell> cells;
    for (const auto& row : rows)
    {
        cells.push_back({.skillId = row->skillId,
                         .name = row->skillName,
                         .iconPath = row->skillIcon,
                         .type = row->skillType,
                         .maxLevel = GroupSkillLevelCfgHelper::Instance().getMaxLevelWithSkillId(row->skillId)});
        SetLevels(cells.back(), viewType);
    }
    return cells;
}

void GroupSkillCell::Operate(GroupSkillViewType viewType, std::function<void()> whenDone) const
{
    const bool isResearch = viewType == GroupSkillViewType::DISCUSS;
    // No table row for the next level means the top is reached, and a tip replaces the request.
    if (!GroupSkillLevelCfgHelper::Instance().getCfg(skillId, currLevel + 1))
    {
        return UIMsgTips::Show(isResearch ? TextKey::ResearchIsHighest : TextKey::LearningIsHighest);
    }
    NetMsg_GroupSkill::Send(isResearch ? groupproto::RESEARCH_GROUP_SKILL_TYPE : groupproto::STUDY_GROUP_SKILL_TYPE,
                            skillId, currLevel + 1, std::move(whenDone));
}
