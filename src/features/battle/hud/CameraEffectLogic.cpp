/*
 * Reads and writes one setting per player, and hands it to the skills of the units in battle. Set
 * only stores the choice: units that are already there change when Apply is called.
 */
#include "battle/hud/CameraEffectLogic.h"

#include "battle/Battle.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"

namespace
{

std::string SettingKey()
{
    const std::string player = GameData::GetMainRoleUserIDbyDataHolder();
    return (player.empty() ? "test" : player) + "_CameraEffect"; // the first battle comes before the role
}

} // namespace

bool CameraEffectLogic::Get()
{
    // Without a stored value the effect is on. A forced auto fight answers false and leaves the
    // stored choice alone.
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
        unit->skillControl->GetSkillBox()->ChangeAllSkillEffect(withCamera);
    }
}
