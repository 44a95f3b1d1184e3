/*
 * Turns monster rows into units. The public makers go through create, which checks the life, loads
 * the model, fills in ids, camp and type, and sets the sheet; then they add an AI and let Complete
 * do the place, skills, boss ring and shader values. The order matters, as the later steps rely on
 * the type and data that create has set. A null from create ends the work, and the caller gets the
 * null.
 */
#include "battle/units/MonsterCreator.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/ai/MonsterAI.h"
#include "battle/ai/PVPAI.h"
#include "battle/units/BaseUnitCreator.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleMonsterUtil.h"
#include "battle/units/BattleUtil.h"
#include "battle/units/Character.h"
#include "battle/units/EmbattleMgr.h"
#include "battle/units/FightForceControl.h"
#include "battle/units/FightForceFactory.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/ShaderControl.h"
#include "battle/units/UnitModelLoader.h"
#include "core/GameDebug.h"
#include "core/Pools.h"
#include "tables/CellParsers.h"
#include "ui/SceneObjectExtension.h"

using CONFIG_battle::Monster;
using engine::SceneObject;

namespace
{
// An unknown type gives no value, and create then leaves the unit's player type as it was.
std::optional<ePlayerType> TypeOf(const Monster& row)
{
    switch (row.type)
    {
    case 0:
        return ePlayerType::MONSTER;
    case 1:
        return ePlayerType::MONSTER_TINY_BOSS;
    case 2:
        return ePlayerType::MONSTER_LARGE_BOSS;
    default:
        return std::nullopt;
    }
}

void AddAI(Character& unit, const Monster& row)
{
    auto* ai = unit.Owner()->Add<MonsterAI>();
    ai->aIGroupId = row.AIGroupId;
    // Init runs after the group id is set, so that it can already find it.
    ai->Init(unit);
}

/// Place, skills and looks.
void Complete(Character& unit, const Monster& row, float x, float z)
{
    MonsterCreator::positionAndScale(unit, row, x, z);
    MonsterCreator::addSkill(unit, row);
    MonsterCreator::addBossEffect(unit);
    MonsterCreator::setShaderAttribute(unit, row);
}

void Complete(Character& unit, const BattleMonsterData& monster)
{
    Complete(unit, *monster.monster, static_cast<float>(monster.xPosition), static_cast<float>(monster.zPosition));
}
} // namespace

namespace MonsterCreator
{

Character* CreateMonster(Battle& battle, const BattleMonsterData& monster)
{
    Character* unit = create(battle, *monster.monster, ePlayerCamp::Enemy, nullptr);
    if (!unit)
    {
        return nullptr;
    }
    AddAI(*unit, *monster.monster);
    Complete(*unit, monster);
    // The drops are filed under the unit's UUID, so this has to wait until the unit exists.
    if (!monster.dropItemList.empty())
    {
        BattleHooks::Instance().addDropItems(unit->UUID, monster.dropItemList);
    }
    return unit;
}

Character* CreatePVPMonster(Battle& battle, const BattleMonsterData& monster)
{
    Character* unit = create(battle, *monster.monster, ePlayerCamp::Enemy, nullptr);
    if (unit)
    {
        unit->Owner()->Add<PVPAI>()->SetSelf(false);
        Complete(*unit, monster);
    }
    return unit;
}

Character* CreateMonster(Battle& battle, const BattleRoleData& monster)
{
    const auto row = MonsterHelper::Instance().GetCfg(monster.UUID);
    if (!row)
    {
        GameDebug::LogWithFormat(engine::LogKind::Error, "[monster表为空！uuid = {0}]", monster.UUID);
        return nullptr;
    }
    // A monster with life 500 and curLife 0 is left out quietly. One whose life itself is 0 passes
    // this test and is reported as an error in create.
    if (monster.m_FightForce->life > 0 && monster.m_FightForce->curLife <= 0)
    {
        return nullptr; // it has fallen in an earlier fight
    }
    Character* unit = create(battle, *row, ePlayerCamp::Enemy, monster.m_FightForce);
    if (unit)
    {
        AddAI(*unit, *row);
        Complete(*unit, *row, monster.PositionOffset.x, monster.PositionOffset.z);
    }
    return unit;
}

Character* create(Battle& battle, const Monster& row, ePlayerCamp camp, std::shared_ptr<FightForce> sheet)
{
    // The sheet's life counts when there is a sheet, and the row's otherwise. Checking before the
    // model is loaded means that a refusal leaves no object behind.
    if ((sheet ? sheet->life : row.life) <= 0)
    {
        GameDebug::LogError("MonsterCfg Life less than or equal 0!");
        return nullptr;
    }
    SceneObject* object = UnitModelLoader::CreateMonsterModel(row.modeId);
    if (!object)
    {
        return nullptr;
    }
    auto& unit = *object->Add<Character>();
    unit.TemplateId = row.Id;
    unit.ModelId = row.modeId;
    unit.UUID = row.Id;
    unit.InitData(battle);
    unit.m_playerCamp = camp;
    unit.m_playerType = TypeOf(row).value_or(unit.m_playerType);
    // Without a given sheet, one is built from the row, with full life.
    unit.fightForceControl->SetData(sheet ? std::move(sheet) : FightForceFactory::CreateMonsterFightForce(row));
    return &unit;
}

void positionAndScale(Character& unit, const Monster& row, float x, float z)
{
    unit.GetBattle().embattle.EmbattleNpc(unit, x, z);
    // A scale of 0 or less leaves the size as it was loaded.
    if (row.scale > 0)
    {
        unit.Owner()->SetLocalScale(engine::Vec3(row.scale));
    }
    if (row.mirrorModel == 1)
    {
        // Set on the model and not on the owner, so it doesn't overwrite the scale set above.
        unit.ModelObject()->SetLocalScale(BaseUnitCreator::UnitMirror);
    }
    BaseUnitCreator::TurnToEnemySide(unit);
}

void addSkill(Character& unit, const Monster& row)
{
    BattleMonsterUtil::InitSkill(unit, &row);
}

void addBossEffect(Character& unit)
{
    // Relies on the player type, so call it only after that has been set. Other units, and bosses
    // whose model has no "floor" child, end up without a ring and leave below.
    const bool isBoss =
        unit.m_playerType == ePlayerType::MONSTER_TINY_BOSS || unit.m_playerType == ePlayerType::MONSTER_LARGE_BOSS;
    SceneObject* floor = isBoss ? SceneObjectExtension::FindChildRecursive(unit.Owner(), "floor", true) : nullptr;
    const engine::Ref<SceneObject> ring =
        floor ? Pools::CreateFromBattlePool("Assets/Prefab/Effect/Common/fx_boss_diquan.prefab", floor) : nullptr;
    if (!ring)
    {
        return;
    }
    // The ring stays hidden until the battle reports IN_BATTLE.
    ring->SetActive(false);
    const RemovalAction waiting = unit.GetBattle().events.Register(
        BattleEvent::IN_BATTLE, [ring] { SceneObjectExtension::FastVisible(ring.Get(), true); });
    unit.AddStatusEvent(StatusEventType::DIE,
                        [waiting, ring](const StatusEventArgs&)
                        {
                            // The registration is removed before the ring goes back to the pool;
                            // otherwise a later IN_BATTLE could show a ring that is no longer this
                            // unit's.
                            waiting();
                            Pools::DeleteFromBattlePool(ring.Get());
                            return std::nullopt;
                        });
}

void setShaderAttribute(Character& unit, const Monster& row)
{
    const std::vector<std::string_view> parts = SplitCell(row.shaderAttri, '|');
    // Text with any other number of parts leaves the shader values alone. For "255|0|0|2" the
    // colours become 1, 0 and 0, while the width stays 2, as only colours are divided by 255.
    if (parts.size() == 4)
    {
        const auto colour = [&](size_t part) { return BattleUtil::StrToFloat(parts[part]) / 255; };
        unit.m_ShaderControl->SetOriginInfo(colour(0), colour(1), colour(2), BattleUtil::StrToFloat(parts[3]));
    }
}

} // namespace MonsterCreator
