/*
 * Builds a Character from a role's data and can send it into a battle of two armies. create checks
 * life and table row before it makes any object, then fills in the ids, runs InitData, and adds
 * camp, facing, sheet, skills and fashion. EnterPVP takes a unit made that way, gives it AI,
 * status and type, and lists it with its side.
 */
#include "battle/units/BaseUnitCreator.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/ai/PVPAI.h"
#include "battle/skills/TargetControl.h"
#include "battle/units/BattleFashionMgr.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitCreatorUtil.h"
#include "battle/units/UnitModelLoader.h"
#include "core/GameDebug.h"
#include "hero/RoleCfgHelper.h"
#include "tables/role/SkillCfg.h"

namespace BaseUnitCreator
{

Character* create(Battle& battle, const BattleRoleData& role, bool isSelf)
{
    // The role must have a fight force, as it is read at once. A dead role gives no unit and no
    // line in the log.
    if (role.m_FightForce->curLife <= 0)
    {
        return nullptr;
    }
    if (!RoleCfgHelper::GetCfg(role.TemplateID))
    {
        GameDebug::LogError("BaseUnitCreator::create unit Error, RoleCfg is null, TemplateId : " + role.TemplateID);
        return nullptr;
    }
    engine::SceneObject* object = UnitModelLoader::CreateRoleModel(role, isSelf);
    if (!object)
    {
        return nullptr;
    }
    auto& unit = *object->Add<Character>();
    // The ids go in before InitData, which finds the model's child by ModelId.
    unit.ModelId = role.ModelID;
    unit.UUID = role.UUID;
    unit.TemplateId = role.TemplateID;
    unit.InitData(battle);
    unit.m_playerCamp = isSelf ? ePlayerCamp::Me : ePlayerCamp::Enemy; // some skills give buffs to its side at once
    unit.embattleControl->Position = role.Position;
    object->SetAngles(OurRotation);
    object->SetLocalScale({1, 1, 1});
    if (!isSelf)
    {
        // Only the model is mirrored; the unit's own object keeps scale 1 and, until
        // TurnToEnemySide, the same angles as ours.
        unit.ModelObject()->SetLocalScale(UnitMirror);
    }
    unit.targetControl->SetOriginForward(unit);
    unit.fightForceControl->SetData(role.m_FightForce);
    InitSkills(unit, role.SkillItems, isSelf);
    BattleFashionMgr::InitFashionWithoutSuit(unit, isSelf, role.FashionData);
    return &unit;
}

void InitSkills(Character& unit, const BattleRoleData::SkillList& skills, bool isSelf)
{
    const bool areCameraEffectsOn = BattleHooks::Instance().areCameraEffectsOn();
    for (const std::shared_ptr<SkillItem>& item : skills)
    {
        // Null entries, levels below 1 and skills without a table row are passed over without a
        // message, so a unit may end up with fewer skills than its list has.
        const auto row = item && item->level > 0 ? SkillCfgHelper::Instance().GetCfg(item->skillId) : nullptr;
        if (row)
        {
            UnitCreatorUtil::CreateSkillWraper(unit, item.get(), *row,
                                               row->GetSkillEffectId(isSelf, areCameraEffectsOn));
            UnitCreatorUtil::CreateSkillListeners(unit, item->skillListeners, item->skillId, item->level);
        }
    }
}

void TurnToEnemySide(Character& unit)
{
    unit.Owner()->SetAngles(EnemyRotation);
    // The forward direction is set again because create set it while the unit still had our
    // rotation.
    unit.targetControl->SetOriginForward(unit);
}

void EnterPVP(Character& unit, ePlayerType type, bool isSelf)
{
    unit.Owner()->Add<PVPAI>()->SetSelf(isSelf);
    unit.m_status = BattleEnums::eUnitBattleStatus::Inbattle;
    unit.m_playerType = type;
    PlayerMgr& units = unit.GetBattle().units;
    if (isSelf)
    {
        units.addMePlayer(unit);
        return;
    }
    TurnToEnemySide(unit);
    units.addMonster(unit);
}

} // namespace BaseUnitCreator
