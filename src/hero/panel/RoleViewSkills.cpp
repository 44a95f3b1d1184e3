/*
 * The skill part of RoleView keeps no list: the refresh calls ignore what they are given.
 */
#include "hero/panel/RoleView.h"

void RoleView::RefreshSkillList(const std::vector<std::shared_ptr<SkillItem>>&, int32_t) {}

void RoleView::RefreshSkillItem(const std::shared_ptr<SkillItem>&, int32_t) {}

void RoleView::RefreshSkillItemExceptForOrder(int32_t) {}

std::shared_ptr<SkillItem> RoleView::SkillAt(int32_t) const
{
    // Null for every position, so callers must test the result.
    return nullptr;
}

void RoleView::SetSkillBtnEffect(const std::vector<std::shared_ptr<SkillItem>>&) {}

void RoleView::ShowSkillHeadInfo() {}

void RoleView::RefreshSkillCount(SkillPointInfo&) {}

void RoleView::ShowSkillPoints(const SkillPointInfo&) {}
