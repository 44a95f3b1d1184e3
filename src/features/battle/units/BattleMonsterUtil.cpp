/*
 * Gives a monster its skills from its table row. The entrance and death ids name effects, which
 * become skills directly under the type in the effect's row; the other six name skills, which get
 * a wrapper and listeners as a role's do.
 */
#include "battle/units/BattleMonsterUtil.h"

#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/UnitCreatorUtil.h"
#include "tables/role/SkillCfg.h"

namespace BattleMonsterUtil
{

void InitSkill(Character& unit, const CONFIG_battle::Monster* row)
{
    if (!row)
    {
        return;
    }
    for (const int32_t id : {row->Enter, row->Die})
    {
        // An id below 1 means no such effect, and an id without a row is skipped too.
        if (const SkillEffectRow effect = id > 0 ? SkillEffectCfgMgr::GetById(std::to_string(id)) : nullptr)
        {
            UnitCreatorUtil::CreateEffectSkill(unit, static_cast<SkillType>(effect->Type), effect);
        }
    }
    for (const auto& item : BattleRoleData::CreateSkillItems(
             {row->Normal, row->Skill01, row->Skill02, row->Skill03, row->Skill04, row->Skill05}))
    {
        if (const auto skill = SkillCfgHelper::Instance().GetCfg(item->skillId))
        {
            // The effect id comes straight from the row, whatever the camera effects setting.
            UnitCreatorUtil::CreateSkillWraper(unit, item.get(), *skill, skill->skillEffectId);
            UnitCreatorUtil::CreateSkillListeners(unit, item->skillListeners, item->skillId, item->level);
        }
    }
}

} // namespace BattleMonsterUtil
