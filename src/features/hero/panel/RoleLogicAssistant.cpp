/*
 * Opens the hero panel on the first role who can raise a skill, gain a star or put on equipment.
 * Each way in hands one test to ShowForAssistant, which walks the activated roles in their order
 * and stops at the first match. The tests only read player data and change nothing.
 */
#include "core/ScriptOverride.h"
#include "equipment/EquipIconData.h"
#include "functional/AsynUITask.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "hero/panel/RoleView.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/tagPlayerData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

namespace
{

// One skill that passes is enough. Skill points aren't looked at, only levels, the next row and
// the fee.
bool CanRaiseSkill(const tagRoleData& role)
{
    const bool isPlayer = GameData::IsMainRole(role.UUID());
    return std::ranges::any_of(
        GameData::Instance().GetHeroSkillList(role.UUID()),
        [&](const std::shared_ptr<SkillItem>& skill)
        {
            const auto row = SkillCfgHelper::Instance().GetCfg(skill->skillId);
            // A skill must stay below the level of its role: at role level 30 a skill of level 29
            // passes and one of level 30 doesn't. Level 0 is left out as well.
            if (skill->level < 1 || skill->level >= role.Level() || !row || row->nextSillId.empty())
            {
                return false;
            }
            const auto fee = SkillFeeCfgHelper::GetSkillFeeCfg(isPlayer, skill->order, skill->level);
            // The coins are those of the main role, whichever hero the skill belongs to.
            return fee && GameData::MainRole()->Coin() >= fee->coin;
        });
}

bool CanRaiseStar(const tagRoleData& role)
{
    const auto row = RoleCfgHelper::GetCfg(role.TemplateId());
    // The order matters: the row must exist before its fields are read. Having exactly the needed
    // stones and coins is enough.
    return row && !row->nextRoleId.empty() &&
           GameData::Instance().GetItemCountByModelId(row->soulStoneId) >= row->risingNumber &&
           GameData::MainRole()->Coin() >= row->upNeedCoin;
}

// True if at least one place could be filled now, either with a piece that can be worn or with one
// that can be composed.
bool CanWearMore(const tagRoleData& role)
{
    return std::ranges::any_of(
        RoleMgr::GetEquipIconDataList(role.TemplateId()), [](const std::shared_ptr<EquipIconData>& place)
        { return place->state == EquipItemState::Green_CanWear || place->state == EquipItemState::Green_CanCompose; });
}

/// The panel of the first role of the roster for whom the test holds; false when it holds for none.
bool ShowForAssistant(bool (*test)(const tagRoleData&))
{
    for (const std::string& templateId : RoleMgr::ActivateRoleCfgIds())
    {
        // An id without a record is passed over, and the search goes on.
        const auto role = GameData::Instance().GetHeroByTempId(templateId);
        if (role && test(*role))
        {
            RoleLogic::Show(templateId);
            return true;
        }
    }
    return false;
}

} // namespace

void RoleLogic::ShowForAssistantUpgradeSkill()
{
    SCRIPT_OVERRIDE("RoleLogic", "ShowForAssistantUpgradeSkill");
    if (!ShowForAssistant(CanRaiseSkill))
    {
        UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("TipsNoSkillNeedToUpgrade"));
        return;
    }
    // The tab is switched in a task of its own and not straight after Show, and the panel is
    // looked up again when the task runs, since it may not be showing.
    MultiTasks::AsynUITask::Run(
        []
        {
            if (RoleView* const view = View())
            {
                view->SetToggle(RoleView::ToggleType::Skill);
            }
        });
}

void RoleLogic::ShowForAssistantUpgradeStar()
{
    SCRIPT_OVERRIDE("RoleLogic", "ShowForAssistantUpgradeStar");
    ShowForAssistant(CanRaiseStar);
}

void RoleLogic::ShowForAssistantWearEquip()
{
    SCRIPT_OVERRIDE("RoleLogic", "ShowForAssistantWearEquip");
    ShowForAssistant(CanWearMore);
}
