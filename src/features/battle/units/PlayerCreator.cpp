/*
 * Builds a main role on top of the unit that BaseUnitCreator makes, adding its magic object, magic
 * skill and weapon. Both create functions return null at once if there is no unit, and both take a
 * given effect before the skill that the role's magic leads to. They differ at the end: create
 * gives the unit a RoleAI and adds it to the player's list itself, createPVP leaves the entry to
 * EnterPVP.
 */
#include "battle/units/PlayerCreator.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/ai/RoleAI.h"
#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/units/BaseUnitCreator.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitCreatorUtil.h"
#include "battle/units/UnitModelLoader.h"
#include "core/GameDebug.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"
#include "ui/SceneObjectExtension.h"

namespace
{
bool HasMagic(const BattleRoleData& role)
{
    // A model id of 0 means no magic, even when the data is there.
    return role.MagicData && role.MagicData->modelId != 0;
}

/// The object that hangs on his model.
void TakeMagic(Character& unit, const BattleRoleData& role)
{
    if (HasMagic(role))
    {
        unit.magicTransform =
            SceneObjectExtension::FindChildRecursive(unit.ModelObject(), UnitModelLoader::MagicObject, true);
    }
}

void AddMagicSkill(Character& unit, const BattleRoleData& role, const PlayerCreator::Effect& magicSkill, bool isSelf)
{
    if (magicSkill)
    {
        UnitCreatorUtil::CreateEffectSkill(unit, SkillType::MagicSkill, magicSkill);
    }
    else
    {
        PlayerCreator::InitMagicSkill(unit, role.MagicData.get(), isSelf);
    }
}
} // namespace

namespace PlayerCreator
{

Character* create(Battle& battle, const BattleRoleData& role, const Effect& magicSkill, bool isSelf)
{
    Character* unit = BaseUnitCreator::create(battle, role, true);
    if (!unit)
    {
        return nullptr;
    }
    TakeMagic(*unit, role);
    if (HasMagic(role))
    {
        unit->magicData = role.MagicData;
    }
    unit->Owner()->Add<RoleAI>();
    unit->m_playerType = ePlayerType::MAINPLAYER;
    AddMagicSkill(*unit, role, magicSkill, isSelf);
    SetWeapon(*unit);
    // Comes last, so the lists get the unit only once its skill and weapon are set.
    battle.units.addMePlayer(*unit);
    return unit;
}

Character* createPVP(Battle& battle, const BattleRoleData& role, const Effect& magicSkill, bool isSelf)
{
    Character* unit = BaseUnitCreator::create(battle, role, isSelf);
    if (!unit)
    {
        return nullptr;
    }
    TakeMagic(*unit, role);
    unit->magicData = role.MagicData;
    AddMagicSkill(*unit, role, magicSkill, isSelf);
    SetWeapon(*unit);
    BaseUnitCreator::EnterPVP(*unit, ePlayerType::MAINPLAYER, isSelf);
    return unit;
}

void InitMagicSkill(Character& unit, const ArmyMagic* magic, bool isSelf)
{
    // Goes from the magic's model id to its item, and from the item's skill id and the magic's
    // level to the skill. A gap anywhere, or no magic at all, ends in a null skill and a quiet
    // return.
    const auto item = magic ? ItemCfgHelper::getMagicCfg(magic->modelId) : nullptr;
    const auto skill = item ? GetSkillCfg(item->skillId, magic->level) : nullptr;
    if (!skill)
    {
        return;
    }
    // The effect depends on whose unit it is and on whether camera effects are on. Its id must
    // have a row; otherwise neither skill nor listeners are made, and an error is logged.
    const std::string& effectId = skill->GetSkillEffectId(isSelf, BattleHooks::Instance().areCameraEffectsOn());
    if (SkillEffectCfgMgr::GetById(effectId))
    {
        UnitCreatorUtil::CreateSkillWraper(unit, nullptr, *skill, effectId);
        UnitCreatorUtil::CreateSkillListeners(unit, skill->listenerIds, skill->skillId, magic->level);
        return;
    }
    GameDebug::LogWithFormat(engine::LogKind::Error,
                             "[PlayerCreator] initMagicSkill Error!  player [{0}] magicId is 0, magicCfgId : {1}",
                             unit.ModelId, magic->modelId);
}

void SetWeapon(Character& unit)
{
    unit.m_Weapon = SceneObjectExtension::FindCom(unit.ModelObject(), "Bip001/Bip001 Prop1/Weapon");
}

std::shared_ptr<const SkillCfg> GetSkillCfg(int32_t skillId, int32_t level)
{
    // The table's key joins both numbers: skill 1203 at level 4 is "1203_4".
    return SkillCfgHelper::Instance().GetCfg(std::to_string(skillId) + "_" + std::to_string(level));
}

} // namespace PlayerCreator
