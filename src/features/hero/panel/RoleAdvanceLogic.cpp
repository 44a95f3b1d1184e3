/*
 * Opens the pop-ups that compare two snapshots of a role. RoleAdvanceLogic passes on the skill id
 * it is given, while RoleAdvanceSucceedLogic finds one by comparing the skills of both snapshots.
 */
#include "hero/panel/RoleAdvanceLogic.h"

#include "core/ScriptOverride.h"
#include "hero/panel/RoleAdvanceBaseInfo.h"
#include "hero/panel/RoleAdvanceView.h"
#include "ui/UIManager.h"

namespace
{

/// The one that was locked before; empty for none.
std::string OpenedSkill(const RoleAdvanceBaseInfo& before, const RoleAdvanceBaseInfo& after)
{
    for (const auto& [order, skill] : after.skills)
    {
        const auto known = before.skills.find(order);
        // The skill must be in both snapshots under the same order, at level 0 before and above 0
        // now. If several opened, the one with the lowest order is returned, since the map is
        // sorted by it.
        if (skill.level > 0 && known != before.skills.end() && known->second.level == 0)
        {
            return skill.skillId;
        }
    }
    return {};
}

} // namespace

void RoleAdvanceLogic::Show(const std::shared_ptr<RoleAdvanceBaseInfo>& preRole,
                            const std::shared_ptr<RoleAdvanceBaseInfo>& curRole, Ttile title,
                            const std::string& activeSkillId)
{
    SCRIPT_OVERRIDE("RoleAdvanceLogic", "Show", preRole, curRole, title, activeSkillId);
    UIManager::Instance().ShowView<RoleAdvanceView>(
        {.data = RoleAdvanceView::Data(preRole, curRole, title, activeSkillId)});
}

void RoleAdvanceSucceedLogic::Show(const std::shared_ptr<RoleAdvanceBaseInfo>& preRole,
                                   const std::shared_ptr<RoleAdvanceBaseInfo>& curRole, RoleAdvanceLogic::Ttile title)
{
    SCRIPT_OVERRIDE("RoleAdvanceSucceedLogic", "Show", preRole, curRole, title);
    // Both snapshots are dereferenced here, so neither may be null.
    UIManager::Instance().ShowView<RoleAdvanceSucceedView>(
        {.data = RoleAdvanceView::Data(preRole, curRole, title, OpenedSkill(*preRole, *curRole))});
}
