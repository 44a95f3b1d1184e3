#pragma once

#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

/// What the window of the guild's skills is open for.
enum class GroupSkillViewType : int32_t
{
    LEARN,   // the player's own levels
    DISCUSS, // those that the guild has researched
};
ENUM_NAMES(GroupSkillViewType, LEARN, DISCUSS)

/// A skill of the guild, as it stands now.
struct GroupSkillCell
{
    int32_t skillId = 0;
    std::string name;
    std::string iconPath;
    int32_t type = 0; // a groupproto::GroupSkillType: the tab
    int32_t currLevel = 0;
    int32_t maxLevel = 0;
    bool isTouch = false; // another level is offered

    /// All of a tab, row by row. One that the guild doesn't list is at level 0.
    static std::vector<GroupSkillCell> GetGroupSkillCellList(GroupSkillViewType viewType, int32_t type);
    /// Has the next level researched or studied; the server judges whether that can be. The call comes when it was
    /// done.
    void Operate(GroupSkillViewType viewType, std::function<void()> whenDone = {}) const;
};
