/*
 * Finds the RoleView through UIManager and hands out the role that the shared instance holds. The
 * other calls, from Show to the button handlers, have empty bodies and alter neither.
 */
#include "hero/panel/RoleLogic.h"

#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleView.h"
#include "ui/UIManager.h"

RoleLogic::RoleLogic() = default;
RoleLogic::~RoleLogic() = default;

RoleView* RoleLogic::View()
{
    return UIManager::Instance().GetView<RoleView>();
}

void RoleLogic::Show(const std::string&) {}

void RoleLogic::ShowSkillTag() {}

void RoleLogic::ShowFetterTag() {}

std::shared_ptr<tagRoleData> RoleLogic::GetCurRoleData()
{
    // The caller shares ownership of the role, and gets null while none is set.
    return Instance().role;
}

void RoleLogic::UpdateRole() {}

void RoleLogic::UpdateRole(const std::string&, bool, bool) {}

void RoleLogic::WhichBtnOnClick(WhichBtnEvent) {}

void RoleLogic::AttrBtnOnClick() {}

void RoleLogic::careerBtnOnClick() {}

void RoleLogic::fixEquipBtnOnClick() {}

void RoleLogic::gemBtnOnClick() {}

void RoleLogic::attachBtnOnClick() {}

void RoleLogic::addExpOnClick() {}

void RoleLogic::bgBtnOnClick() {}

void RoleLogic::evaluationBtnOnClick() {}
