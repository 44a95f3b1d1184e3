#pragma once

#include "core/PSingleton.h"
#include "guild/GroupSkillCell.h"

class GroupSkillView;

/// What the window of the guild's skills shows.
struct GroupSkillViewData
{
    GroupSkillViewType viewType{};
    int32_t type = 1;            // a groupproto::GroupSkillType: the tab
    int32_t selectedSkillId = 0; // on this tab

    /// The tab's skills as they stand now.
    std::vector<GroupSkillCell> Cells() const { return GroupSkillCell::GetGroupSkillCellList(viewType, type); }
};

/// The guild researches skills, and its members study them.
class GroupSkillLogic : public PSingleton<GroupSkillLogic>
{
public:
    /// For a member's own levels.
    static void ShowLearnView();
    /// For those of the guild.
    static void ShowDiscussView();
    /// Each time when the window opens.
    static void InitView(GroupSkillView& view);
    /// Back to the first attack.
    static void InitData();

    const GroupSkillViewData& GetData() const { return m_data; }

    // --- what the player does in the window

    /// Another tab, with its first skill.
    void OnTableCallback(int32_t type);
    void TouchSkillCellCallback(int32_t skillId);
    /// Researches or studies the selected skill.
    void OnSkillOperateCallback() const;

private:
    void Show(GroupSkillViewType viewType);
    static void Refresh();

    GroupSkillViewData m_data;
};
