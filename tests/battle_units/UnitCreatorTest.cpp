/*
 * Checks what comes out when battle units are built from descriptions and table rows: heroes,
 * rivals, monsters, summons and invisible places. A test typically prepares a description or a
 * copy of a row, hands it to a creator, and then looks at the finished unit: its camp, place,
 * facing, skills, model parts and log entries. A creator that refuses answers with null, which
 * several tests provoke. The row helper copies by value, so a test can edit its row without
 * touching the tables, and the fixture saves the shared BattleHooks and puts them back afterwards.
 */
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/ai/MonsterAI.h"
#include "battle/ai/PVPAI.h"
#include "battle/ai/RoleAI.h"
#include "battle/rules/BuffMgr.h"
#include "battle/rules/ListenerTypes.h"
#include "battle/rules/StatusEventControl.h"
#include "battle/skills/SkillCfgWraper.h"
#include "battle/skills/SkillControl.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/EmbattleControl.h"
#include "battle/units/HeroCreator.h"
#include "battle/units/InvisibleNpcHolder.h"
#include "battle/units/MonsterCreator.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/NpcCharacter.h"
#include "battle/units/NpcCreator.h"
#include "battle/units/PlayerCreator.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/SummonCreator.h"
#include "battle/units/UnitInfo.h"
#include "battle/units/UnitModelLoader.h"
#include "hero/RoleCfgHelper.h"
#include "support/BattleTest.h"
#include "tables/battle/BattleTables.h"
#include "tables/role/SkillCfg.h"
#include "ui/SceneObjectExtension.h"

using engine::SceneObject;
using engine::Vec3;

class UnitCreatorTest : public BattleTest
{
protected:
    // BattleHooks is one shared object, so hooks changed during a test would reach the next one
    // unless the saved copy were put back.
    ~UnitCreatorTest() override { BattleHooks::Instance() = m_hooks; }

    static BattleRoleData Role(const std::string& templateId, bool isMainPlayer = false)
    {
        BattleRoleData role(*RoleCfgHelper::GetCfg(templateId), isMainPlayer, 3, nullptr, nullptr);
        return role;
    }
    static BattleRoleData MainRole(int32_t magicId)
    {
        BattleRoleData role = Role("100001_1", true);
        role.MagicData = std::make_shared<ArmyMagic>(magicId, 1);
        return role;
    }
    // Gives the unit its own copy of the row. Creation halves both coordinates and turns the sign
    // of the second: 34 and 6 put the unit at x = 17, z = -3.
    static BattleMonsterData Monster(const CONFIG_battle::Monster& row)
    {
        return {row.Id, 34, 6, std::make_shared<CONFIG_battle::Monster>(row), {}};
    }
    static CONFIG_battle::Monster Row(const std::string& id) { return *MonsterHelper::Instance().GetCfg(id); }
    static SceneObject* Below(const Character& unit, const char* name)
    {
        return SceneObjectExtension::FindChildRecursive(unit.Owner(), name);
    }
    static int32_t CountBelow(const Character& unit, const std::string& name)
    {
        const auto all = unit.Owner()->Subtree();
        return static_cast<int32_t>(
            std::ranges::count_if(all, [&](const SceneObject* object) { return object->Name() == name; }));
    }

private:
    const BattleHooks m_hooks = BattleHooks::Instance();
};

TEST_F(UnitCreatorTest, HeroesStandOnTheirSideAndLookAtTheOther)
{
    BattleRoleData role = Role("201001_1");
    Character& ours = *HeroCreator::create(battle, role);
    EXPECT_EQ(ours.m_playerType, ePlayerType::HIRE);
    // Compares addresses, not values: unit and description share one force object. Setting curLife
    // to 0 through the role further down therefore also changes this hero.
    EXPECT_EQ(&ours.Force(), role.m_FightForce.get()) << "what the fight does to him stands in his description";
    EXPECT_EQ(ours.embattleControl->Position, 3);
    EXPECT_GT(ours.Owner()->Forward().x, 0.99f);
    EXPECT_TRUE(ours.Owner()->Get<RoleAI>());

    Character& enemy = *HeroCreator::createPVP(battle, Role("202001_1"), false);
    EXPECT_EQ(enemy.m_playerCamp, ePlayerCamp::Enemy);
    EXPECT_EQ(enemy.m_status, BattleEnums::eUnitBattleStatus::Inbattle);
    EXPECT_LT(enemy.Owner()->Forward().x, -0.99f);
    EXPECT_EQ(enemy.ModelObject()->LocalScale(), Vec3(-1, 1, 1));
    EXPECT_TRUE(enemy.Owner()->Get<PVPAI>());

    role.m_FightForce->curLife = 0;
    EXPECT_EQ(HeroCreator::create(battle, role), nullptr) << "he fell in an earlier fight";
    EXPECT_EQ(battle.units.GetPlayerList(), (UnitRefs{&ours}));
    EXPECT_EQ(battle.units.GetMonsterList(), (UnitRefs{&enemy}));
}

TEST_F(UnitCreatorTest, WhatASkillGivesAtOnceGoesToItsOwnSide)
{
    // Edits the shared table row in place, since the listener is looked up there by key; the copy
    // taken next restores it before the expectations.
    auto& row = const_cast<CONFIG_battle::ListenerCfg&>(*CONFIG_battle::ListenerCfg::GetByKey("2002"));
    const CONFIG_battle::ListenerCfg original = row;
    row.type = static_cast<int32_t>(eListenerType::IMMEDIATELY_TRIGGER_BUFFERS);
    row.arguments = "1003";
    const Character& ours = AddHero();
    const Character& rival = AddMonster();
    const BattleRoleData enemy = Role("202001_1");
    enemy.SkillItems.front()->skillListeners = {"2002"};
    HeroCreator::createPVP(battle, enemy, false);
    row = original;
    // The listener fired while createPVP ran: the buff landed on the monster in the new rival's
    // camp and not on our hero.
    EXPECT_TRUE(ours.m_BuffMgr->IsEmpty());
    EXPECT_FALSE(rival.m_BuffMgr->IsEmpty());
}

TEST_F(UnitCreatorTest, OnlyTheMainRoleCarriesTheMagicWeapon)
{
    const Character& armed = *PlayerCreator::create(battle, MainRole(602001), nullptr, true);
    ASSERT_TRUE(armed.magicTransform);
    EXPECT_EQ(armed.magicTransform->Name(), UnitModelLoader::MagicObject);
    EXPECT_EQ(armed.magicData->modelId, 602001);
    // A second weapon on the same model takes the place of the first, so the count stays 1.
    UnitModelLoader::addMagicWithID(*armed.ModelObject(), 602002);
    EXPECT_EQ(CountBelow(armed, UnitModelLoader::MagicObject), 1);

    BattleRoleData hero = Role("201001_1");
    hero.MagicData = std::make_shared<ArmyMagic>(602001, 1);
    EXPECT_EQ(CountBelow(*HeroCreator::create(battle, hero), UnitModelLoader::MagicObject), 0);

    const Character& unarmed = *PlayerCreator::create(battle, MainRole(0), nullptr, true);
    EXPECT_FALSE(unarmed.magicTransform);
    EXPECT_FALSE(unarmed.magicData);
}

TEST_F(UnitCreatorTest, UnitsHaveTheSkillsThatAreOpen)
{
    BattleRoleData role = MainRole(602001);
    // The projection reads skillId through the pointers in the list. What unique leads to is the
    // item itself, so changing its extraDamage or level affects the next create call.
    const auto unique = std::ranges::find(role.SkillItems, "10000101_1", &SkillItem::skillId);
    ASSERT_NE(unique, role.SkillItems.end());
    (*unique)->extraDamage = 77;
    const auto box = [](const Character* unit) { return unit->skillControl->GetSkillBox(); };
    const auto learnt = box(PlayerCreator::create(battle, role, nullptr, true));
    ASSERT_TRUE(learnt->GetNormal() && learnt->GetUnique() && learnt->GetMagicSkill());
    EXPECT_EQ(learnt->GetNormal()->SkillId, "10000100_1");
    EXPECT_EQ(learnt->GetUnique()->ExtraDamage, 77) << "that of the player goes before that of the table";
    EXPECT_EQ(learnt->GetMagicSkill()->SkillId, "60200101_1");

    (*unique)->level = 0;
    // The item's level has just become 0, which locks the skill. The effect row passed as third
    // argument takes over the magic skill; with null, as above, weapon 602001 led to 60200101_1.
    const SkillEffectRow effect = SkillEffectCfgMgr::GetById("60200201");
    const auto locked = box(PlayerCreator::create(battle, role, effect, true));
    EXPECT_FALSE(locked->GetUnique());
    EXPECT_EQ(locked->GetMagicSkill()->GetEffectCfg(), effect);

    const auto boss = box(MonsterCreator::CreateMonster(battle, Monster(Row("3090011"))));
    EXPECT_TRUE(boss->GetNormal() && boss->GetEnterSkill());
}

TEST_F(UnitCreatorTest, ASummonLacksWhatItsGrantorHasNotLearnt)
{
    CONFIG_battle::Summon row = *SummonHelper::Instance().GetCfg("501001_1");
    // Reads as: skill 50100101 of the summon depends on skill 20100102 of its grantor. The third
    // part isn't a number, and the summon is still made.
    row.skillOpenCondition = "50100101|20100102|odd";
    Character& grantor = AddHero();
    const auto skills = [&]
    {
        const Character& summon = *SummonCreator::CreateAttackSummon(grantor, grantor, row, {});
        const auto& box = summon.skillControl->GetSkillBox();
        return std::pair(box->GetSkillById("50100100") != nullptr, box->GetSkillById("50100101") != nullptr);
    };
    EXPECT_EQ(skills(), std::pair(true, true)) << "the grantor doesn't know such a skill";

    SkillCfg skill;
    skill.skillId = "20100102_0";
    const auto known = std::make_shared<SkillCfgWraper>(SkillEffectCfgMgr::GetById("20100102"), &skill);
    // Three stages: a skill the grantor lacks locks nothing, one he has but hasn't learnt takes
    // 50100101 away, and SkillLevel 1 gives it back. The control keeps the same object as known,
    // so setting the level there is enough.
    grantor.skillControl->AddSkill(SkillType::AutoSkill, known);
    EXPECT_EQ(skills(), std::pair(true, false));
    known->SkillLevel = 1;
    EXPECT_EQ(skills(), std::pair(true, true));
}

TEST_F(UnitCreatorTest, ASuitKeepsTheBonesOfItsWearer)
{
    BattleRoleData role = MainRole(0);
    role.FashionData.Suit.modelId = 411001;
    const Character& unit = *PlayerCreator::create(battle, role, nullptr, true);
    ASSERT_TRUE(unit.ModelObject());
    for (const char* bone : {UnitInfo::TopName, UnitInfo::RootName, UnitInfo::HitName, UnitInfo::LeftHandName})
    {
        EXPECT_TRUE(unit.m_UnitInfo->FindBoneByName(bone)) << bone;
    }
    EXPECT_FALSE(unit.m_UnitInfo->FindBoneByName(""));
    EXPECT_TRUE(log.Take(engine::LogKind::Error).empty());
    EXPECT_FALSE(unit.m_UnitInfo->FindBoneByName("tail"));
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(UnitCreatorTest, AUnitWithoutItsModelIsNotMade)
{
    CONFIG_battle::Monster row = Row("3010011");
    // No model has this id. The creator logs that once, answers null and must also give back the
    // unit's object, which would otherwise stay visible.
    row.modeId = 999;
    EXPECT_EQ(MonsterCreator::CreateMonster(battle, Monster(row)), nullptr);
    EXPECT_EQ(log.Count("CreateModelFromPool Error modelId : 999"), 1);
    log.Clear();
    EXPECT_FALSE(UiDriver::IsShown("Unit")) << "its object is back in the pool";
}

TEST_F(UnitCreatorTest, TheRowOfAMonsterSaysWhatItIs)
{
    struct Case
    {
        int32_t type;
        float scale;
        ePlayerType expectedType;
        float expectedScale;
        bool hasRing;
    };
    // A scale of 0 in the row counts as 1, while 1.5 and 2 are taken as they stand. Types 1 and 2
    // are the bosses and get the ring; type 3 becomes MAINPLAYER and gets none.
    for (const Case& each :
         {Case{0, 0, ePlayerType::MONSTER, 1, false}, Case{1, 1.5f, ePlayerType::MONSTER_TINY_BOSS, 1.5f, true},
          Case{2, 1, ePlayerType::MONSTER_LARGE_BOSS, 1, true}, Case{3, 2, ePlayerType::MAINPLAYER, 2, false}})
    {
        SCOPED_TRACE(each.type);
        CONFIG_battle::Monster row = Row("3010011");
        row.type = each.type;
        row.scale = each.scale;
        const Character& unit = *MonsterCreator::CreateMonster(battle, Monster(row));
        EXPECT_EQ(unit.m_playerType, each.expectedType);
        EXPECT_EQ(unit.Owner()->LocalScale(), Vec3(each.expectedScale));
        EXPECT_EQ(Below(unit, "fx_boss_diquan(Clone)") != nullptr, each.hasRing);
        EXPECT_EQ(unit.Position(), Vec3(17, 0, -3));
        EXPECT_LT(unit.Owner()->Forward().x, -0.99f);
        EXPECT_EQ(unit.Owner()->Get<MonsterAI>()->aIGroupId, row.AIGroupId);
    }
}

TEST_F(UnitCreatorTest, ABossHasHisRingFromTheFightToHisDeath)
{
    const auto make = [&]() -> Character& { return *MonsterCreator::CreateMonster(battle, Monster(Row("3090011"))); };
    Character& early = make();
    // Held by Ref since the ring leaves the unit at the death below. The next boss receives the
    // very same object, switched off until the battle starts.
    const engine::Ref<SceneObject> earlyRing = Below(early, "fx_boss_diquan(Clone)");
    early.NotifyStatusEvent(StatusEventType::DIE, {});
    Character& boss = make();
    const engine::Ref<SceneObject> ring = Below(boss, "fx_boss_diquan(Clone)");
    EXPECT_EQ(ring, earlyRing) << "it went back to the pool";
    EXPECT_FALSE(ring->IsActive());

    UIEventMgr::Raise(BattleEvent::IN_BATTLE);
    EXPECT_TRUE(ring->IsActive());
    boss.NotifyStatusEvent(StatusEventType::DIE, {});
    // Raised a second time to show that a dead boss no longer reacts; a handler left behind would
    // light the ring again.
    UIEventMgr::Raise(BattleEvent::IN_BATTLE);
    EXPECT_FALSE(ring->IsActive());
}

TEST_F(UnitCreatorTest, AMonsterOfTheServerKeepsItsAttributes)
{
    BattleRoleData monster;
    monster.UUID = "3010011";
    monster.PositionOffset = {4, 0, 2};
    monster.m_FightForce->life = monster.m_FightForce->curLife = 77;
    const Character& unit = *MonsterCreator::CreateMonster(battle, monster);
    EXPECT_EQ(unit.Force().life, 77);
    EXPECT_EQ(unit.ModelId, 301001);
    EXPECT_EQ(unit.Position(), Vec3(2, 0, -1));

    monster.m_FightForce->curLife = 0;
    EXPECT_EQ(MonsterCreator::CreateMonster(battle, monster), nullptr) << "it has fallen before";
    EXPECT_TRUE(log.Take(engine::LogKind::Error).empty());
    // curLife is still 0, yet this time an error is logged, so life is tested before the silent
    // refusal. The unknown UUID then reports just the missing row although life is 0 as well,
    // which puts the row's lookup first.
    monster.m_FightForce->life = 0;
    EXPECT_EQ(MonsterCreator::CreateMonster(battle, monster), nullptr);
    monster.UUID = "1";
    EXPECT_EQ(MonsterCreator::CreateMonster(battle, monster), nullptr);
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              (std::vector<std::string>{"MonsterCfg Life less than or equal 0!", "[monster表为空！uuid = 1]"}));
}

TEST_F(UnitCreatorTest, ASummonAppearsBeforeItsTargetAndFightsAtOnce)
{
    Character& grantor = AddHero();
    Character& target = AddMonster(10);
    // Trace of x: the target stands at 10, half its body takes 0.5 and the argument 1.5, so 10 -
    // 0.5 - 1.5 = 8, on the grantor's side.
    const Character& summon = *SummonCreator::Create(grantor, target, "501001", 3, {"1.5"});
    EXPECT_EQ(summon.Position().x, 8) << "half the body of the target and the distance";
    EXPECT_EQ(summon.m_playerCamp, ePlayerCamp::Me);
    EXPECT_EQ(summon.m_status, BattleEnums::eUnitBattleStatus::Inbattle) << "though the grantor still waits";

    // Without a distance the summon stands at the target's own x, not even half a body away. Id
    // and level form the row's key, here 501001_3; level 99 has no row.
    EXPECT_EQ(SummonCreator::Create(grantor, target, "501001", 3)->Position().x, 10);
    EXPECT_EQ(SummonCreator::Create(grantor, target, "501001", 99), nullptr);
    CONFIG_battle::Summon row = *SummonHelper::Instance().GetCfg("501001_3");
    row.Scale = 0;
    SummonCreator::SetTransformInfo(target, grantor, row, grantor, {});
    EXPECT_EQ(target.Owner()->LocalScale(), Vec3(1));
}

TEST_F(UnitCreatorTest, ARunnerStartsAtAPartOfItsGrantor)
{
    Character& grantor = AddHero(2);
    // The bag has to hang on the model before the runner is made, which starts there: the hero's x
    // of 2 and the bag's height of 1 give (2, 1, 0).
    SceneObject::Create("bag", grantor.ModelObject())->SetLocalPosition({0, 1, 0});
    const Character& runner =
        *SummonCreator::Create(grantor, grantor, "502001", 1, {"201001/bag", "30", "30", "2", "3"});
    EXPECT_EQ(runner.m_playerType, ePlayerType::SUMMON_ANIMAL);
    EXPECT_EQ(runner.Position(), Vec3(2, 1, 0));
    EXPECT_NEAR(runner.Owner()->LocalAngles().y, 30, 0.01f);
}

TEST_F(UnitCreatorTest, PlacesThatNobodyNeedsAreUsedAgain)
{
    Character& attacker = AddHero(1);
    NpcCharacter& place = *NpcCreator::CreateInvisible(attacker, ePlayerCamp::Enemy, 4);
    EXPECT_EQ(place.Position().x, 3);
    place.minAliveTime = 1;
    battle.invisibleNpcs.AddNpc(&place);
    battle.invisibleNpcs.AddNpc(nullptr);

    const auto stepFor = [&](float seconds)
    {
        // Steps of 0.25 add up exactly in a float, so 9.75 seconds are 39 rounds and 0.75 are 3.
        // The clock moves first, then the units update.
        for (float time = 0; time < seconds; time += 0.25f)
        {
            Step(0.25f);
            battle.units.OnUpdate();
        }
    };
    // Outliving minAliveTime of 1 doesn't free the place at once: it is still held after 9.75
    // seconds and let go by 10.5.
    stepFor(9.75f);
    EXPECT_EQ(battle.invisibleNpcs.GetAllInvisibleNpc().size(), 1u);
    stepFor(0.75f);
    EXPECT_TRUE(battle.invisibleNpcs.GetAllInvisibleNpc().empty());
    EXPECT_FALSE(place.Owner()->IsActive());
    // The same object comes back, and a fixed position is taken as given, neither halved nor
    // turned.
    EXPECT_EQ(NpcCreator::CreateFixInvisible(battle, {5, 0, -3}, ePlayerCamp::Me, 0), &place);
    EXPECT_EQ(place.Position(), Vec3(5, 0, -3));
}
