/*
 * Runs the skill window for both of its uses, learning and research. What is shown follows from
 * view type, tab and selected skill in m_data; the cells are rebuilt from these on demand and
 * never stored. Player actions change m_data first and then call Refresh.
 */
#include "guild/GroupSkillLogic.h"

#include "core/ScriptOverride.h"
#include "guild/GroupSkillView.h"
#include "protocol/groupproto/groupproto.pb.h"
#include "ui/UIManager.h"

#include <algorithm>

void GroupSkillLogic::ShowLearnView()
{
    SCRIPT_OVERRIDE("GroupSkillLogic", "ShowLearnView");
    Instance().Show(GroupSkillViewType::LEARN);
}

void GroupSkillLogic::ShowDiscussView()
{
    SCRIPT_OVERRIDE("GroupSkillLogic", "ShowDiscussView");
    Instance().Show(GroupSkillViewType::DISCUSS);
}

void GroupSkillLogic::Show(GroupSkillViewType viewType)
{
    // Must be set before InitData, which picks the first skill from cells built for this view
    // type.
    m_data.viewType = viewType;
    InitData();
    UIManager::Instance().OpenView<GroupSkillView>(InitView);
}

void GroupSkillLogic::InitView(GroupSkillView& view)
{
    SCRIPT_OVERRIDE("GroupSkillLogic", "InitView", &view);
    view.FollowClicks();
    view.ShowFromStart();
}

void GroupSkillLogic::InitData()
{
    SCRIPT_OVERRIDE("GroupSkillLogic", "InitData");
    Instance().OnTableCallback(groupproto::ATTACK);
}

void GroupSkillLogic::OnTableCallback(int32_t type)
{
    m_data.type = type;
    const auto cells = m_data.Cells();
    // The old selection belongs to another tab, so the first skill takes over, or 0 when the tab
    // is empty.
    TouchSkillCellCallback(cells.empty() ? 0 : cells.front().skillId);
}

void GroupSkillLogic::TouchSkillCellCallback(int32_t skillId)
{
    m_data.selectedSkillId = skillId;
    Refresh();
}

void GroupSkillLogic::OnSkillOperateCallback() const
{
    // Fresh cells give the request the present level, not the one last drawn.
    const auto cells = m_data.Cells();
    const auto selected = std::ranges::find(cells, m_data.selectedSkillId, &GroupSkillCell::skillId);
    if (selected != cells.end())
    {
        selected->Operate(m_data.viewType); // the records that come with the answer draw the window again
    }
}

void GroupSkillLogic::Refresh()
{
    // With the window closed there is nothing to draw; m_data is kept all the same.
    if (auto* const view = UIManager::Instance().GetView<GroupSkillView>(); view && view->IsOnShowing())
    {
        view->UpdateView();
    }
}
