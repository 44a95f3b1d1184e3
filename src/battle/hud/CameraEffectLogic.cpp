/*
 * Remembers for each player whether skills use their camera effects, and applies the choice by
 * giving the skills of the current battle's units one of two effects from their table rows. Set
 * only saves the choice; skills change when Apply runs.
 */
#include "battle/hud/CameraEffectLogic.h"

#include "battle/Battle.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "tables/role/SkillCfg.h"

namespace
{

std::string SettingKey()
{
    const std::string player = GameData::GetMainRoleUserIDbyDataHolder();
    return (player.empty() ? "test" : player) + "_CameraEffect"; // the first battle comes before the role
}

void Show(const SkillBox::Skill& skill, bool withCamera)
{
    // An empty skill slot or a skill without a row is skipped, so Apply need not check what a unit
    // has.
    const auto row = skill ? SkillCfgHelper::Instance().GetCfg(skill->SkillId) : nullptr;
    if (row)
    {
        skill->SetSkillEffect(SkillEffectCfgMgr::GetById(withCamera ? row->skillEffectId : row->skillEffectId2));
    }
}

} // namespace

bool CameraEffectLogic::Get()
{
    // Forced auto battle turns the effects off without touching the saved choice. With nothing
    // saved, the default of 1 means on.
    return !Battle::Current().info.ForceAutoFight && engine::Preferences::GetInt(SettingKey(), 1) == 1;
}

void CameraEffectLogic::Set(bool isOn)
{
    engine::Preferences::SetInt(SettingKey(), isOn);
}

void CameraEffectLogic::Apply()
{
    const bool withCamera = Get();
    for (Character* const unit : Battle::Current().units.GetAllUnitList())
    {
        for (const SkillType type : {SkillType::UniqueSkill, SkillType::StartSkill, SkillType::EnterSkill,
                                     SkillType::MagicSkill, SkillType::BeginBattleSkill})
        {
            Show(unit->skillControl->GetSkillWithType(type), withCamera);
        }
        // A unit can have several auto skills, so these are fetched as a list.
        for (const SkillBox::Skill& skill : unit->skillControl->GetSkillsWithType(SkillType::AutoSkill))
        {
            Show(skill, withCamera);
        }
    }
}
