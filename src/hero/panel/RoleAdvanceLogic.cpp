/*
 * Opens RoleAdvanceView with both states of the role, the title and the skill id. They travel as
 * one tuple, whose order must match RoleAdvanceView::Data, with the role before the advance first.
 */
#include "hero/panel/RoleAdvanceLogic.h"

#include "core/ScriptOverride.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleAdvanceView.h"
#include "ui/UIManager.h"

void RoleAdvanceLogic::Show(const std::shared_ptr<RoleAdvanceBaseInfo>& preRole,
                            const std::shared_ptr<RoleAdvanceBaseInfo>& curRole, Ttile title,
                            const std::string& activeSkillId)
{
    SCRIPT_OVERRIDE("RoleAdvanceLogic", "Show", preRole, curRole, title, activeSkillId);
    UIManager::Instance().ShowView<RoleAdvanceView>(
        {.data = RoleAdvanceView::Data(preRole, curRole, title, activeSkillId)});
}
