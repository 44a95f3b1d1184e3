/*
 * Lets a plot fill a unit's energy, fill the magic power or set off a skill. Each call finds its
 * unit in the current battle and returns false, with nothing changed, if it can't go on. Otherwise
 * it raises ForceFullSkill first and then makes the change itself.
 */
#include "battle/flow/BattlePlotUtil.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/skills/SkillBox.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Log.h"

bool BattlePlotUtil::FullCharacterEnergy(int32_t modelId, ePlayerCamp camp)
{
    Character* unit = Battle::Current().units.GetRoleByModelId(modelId, camp);
    if (!unit)
    {
        return false;
    }
    BattleUIEventControl::ForceFullSkill(*unit);
    unit->fightForceControl->SetSp(unit->Force().energy);
    return true;
}

bool BattlePlotUtil::FullMagicEnergy()
{
    Character* player = Battle::Current().units.GetMainPlayer();
    if (!player || player->IsDie())
    {
        engine::Log::Error("[PlayerMgr] ===Method : FullMagicEnergy === The MainPlayer is Die or is Null !");
        return false;
    }
    BattleUIEventControl::ForceFullSkill(*player);
    BattleHooks::Instance().fullMagicPoint();
    // Comes after the points are filled, so that the view is refreshed with the new value.
    BattleHooks::Instance().refreshUI();
    return true;
}

bool BattlePlotUtil::ForceDoSkill(int32_t modelId, const std::string& skillId, ePlayerCamp camp)
{
    Character* unit = Battle::Current().units.GetRoleByModelId(modelId, camp);
    // Tested before the skill box is asked for, which is reached through skillControl.
    if (!unit || unit->IsDie() || !unit->skillControl)
    {
        return false;
    }
    const SkillBox::Skill skill = unit->skillControl->GetSkillBox()->GetSkillById(skillId);
    if (!skill)
    {
        return false;
    }
    BattleUIEventControl::ForceFullSkill(*unit);
    // True says that the skill was found and set off, not what came of it.
    skill->active();
    return true;
}
