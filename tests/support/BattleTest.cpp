/*
 * Builds a unit by hand, with a bare model and a round set of attributes, and enters it into the
 * battle's lists.
 */
#include "support/BattleTest.h"

#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/UnitInfo.h"

Character& BattleTest::AddUnit(ePlayerCamp camp, ePlayerType type, float x, int32_t modelId)
{
    auto* object = engine::SceneObject::Create("Unit");
    auto* model = engine::SceneObject::Create(std::to_string(modelId), object);
    for (const char* bone : {UnitInfo::TopName, UnitInfo::RootName, UnitInfo::HpName, UnitInfo::HitName})
    {
        engine::SceneObject::Create(bone, model);
    }
    object->SetPosition({x, 0, 0});

    auto& unit = *object->Add<Character>();
    unit.ModelId = modelId;
    unit.TemplateId = std::to_string(modelId) + "_1";
    // Two units of one model share this id: 201001 gives "201001_1" both times.
    unit.UUID = unit.TemplateId;
    unit.InitData(battle);
    unit.m_playerCamp = camp;
    unit.m_playerType = type;

    // Filled in after InitData, so these values are the ones that hold.
    FightForce& sheet = unit.Force();
    sheet.curLife = sheet.life = 1000;
    sheet.energy = 1000;
    sheet.volumeRadius = 1;
    sheet.NormalAttackRange = 2;
    sheet.CalcuPercent();

    // The type goes before the side, so a summoned enemy is added as a summon and not as a
    // monster.
    const bool isSummon = type == ePlayerType::SUMMON_NORMAL || type == ePlayerType::SUMMON_ANIMAL;
    const auto add = isSummon                  ? &PlayerMgr::AddSummonUnit
                     : camp == ePlayerCamp::Me ? &PlayerMgr::addMePlayer
                                               : &PlayerMgr::addMonster;
    (battle.units.*add)(unit);
    return unit;
}
