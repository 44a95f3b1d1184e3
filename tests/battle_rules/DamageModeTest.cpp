/*
 * Checks what happens to a hit once its damage is known. A damage mode takes the life, books the
 * damage with the attacker, the sides and the round, and drops loot; the fortune mode also turns
 * damage into gold by level bands from a table. The last test covers the record kept for each unit
 * and its way through the service message and back. The tests replace battle hooks to see the
 * drops, and the fixture restores them.
 */
#include "battle/BattleHooks.h"
#include "battle/rules/DamageModeControl.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/rules/DamageUtil.h"
#include "battle/rules/FortuneDamageMode.h"
#include "battle/rules/StatisticsData.h"
#include "battle/units/FightForceControl.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "support/BattleTest.h"
#include "tables/battle/BattleTables.h"

class DamageModeTest : public BattleTest
{
protected:
    // The hooks are shared by the whole process and the tests' lambdas capture their locals, so
    // they must not outlive the test.
    ~DamageModeTest() override { BattleHooks::Instance() = m_hooks; }

private:
    const BattleHooks m_hooks = BattleHooks::Instance();
};

TEST_F(DamageModeTest, AHitIsBookedInFullThoughItKills)
{
    std::vector<std::string> drops;
    BattleHooks::Instance().getDropItemsCount = [](const std::string&) { return 1; };
    BattleHooks::Instance().addDrop = [&](Character& unit) { drops.push_back(unit.UUID); };
    // Rounds count from 1 here but from 0 in the round data, so the deaths of this test are found
    // at index 1.
    battle.info.CurrentRound = 2;
    Character& hero = AddHero();
    Character& monster = AddMonster(3);
    DefaultDamageMode mode;

    mode.OnDamage(&hero, monster, 900.75f, false);
    // Life is lost in whole points: 900.75 takes 900 of 1000.
    EXPECT_EQ(monster.Force().curLife, 100);
    EXPECT_TRUE(drops.empty());
    mode.OnDamage(&hero, monster, 250.5f, true);
    EXPECT_TRUE(monster.IsDie());
    EXPECT_EQ(drops, std::vector{monster.UUID});
    // The killing hit counts in full though 100 life was left: 900.75 + 250.5 = 1151.25.
    EXPECT_EQ(hero.m_DamageValue, 1151.25f);
    // Each hit is cut before it is added: 900 + 250 = 1150. Cutting the sum would give 1151.
    EXPECT_EQ(battle.campDamage.GetOutTeamTotalDamage(), 1150) << "whole points";
    EXPECT_EQ(battle.campDamage.GetEnemyTeamTotalDamage(), 0);
    EXPECT_EQ(battle.roundData.GetUnitTotalDamage(hero), 1151.25f);
    EXPECT_EQ(battle.roundData.GetUnitAttackCount(hero), 2);
    EXPECT_EQ(battle.roundData.GetRoundEnermyDeadCount(0), 0);
    EXPECT_EQ(battle.roundData.GetRoundEnermyDeadCount(1), 1);

    mode.OnDamage(nullptr, hero, 5000, false); // by a buff of somebody who has left
    EXPECT_TRUE(hero.IsDie());
    EXPECT_EQ(battle.roundData.GetRoundPlayerDeadCount(1), 1);
    // A round without data answers 0.
    EXPECT_EQ(battle.roundData.GetRoundPlayerDeadCount(7), 0);

    // The calls above used the local mode directly; OnReduceHp() needs one that is set in the
    // battle.
    battle.damageMode.SetMode(std::make_unique<DefaultDamageMode>());
    DamageUtil::OnReduceHp(&hero, AddMonster(), 0);
    EXPECT_EQ(battle.roundData.GetUnitAttackCount(hero), 2) << "no damage is no hit";
}

TEST_F(DamageModeTest, InTheFortuneLevelHitsBringGold)
{
    // Each level cell is a first and a last level. The factors come in threes of from, to and
    // rate, and max caps the gold of a hit.
    CONFIG_battle::FortuneDamage::Load("key,Remarks,id,level,max,factor\n"
                                       "1,,1,1|20,1200,0|1000|0.5|1000|5000|0.2\n"
                                       "2,,2,x|30,1,0|1|1\n"
                                       "3,,3,15|40,1,0|1|1\n"
                                       "4,,4,,1,0|1|1\n"
                                       "5,,5,21|40,100,0|1000|1\n");
    // Built before UnLoad(), as it reads the table in its constructor and keeps the bands for
    // itself.
    const FortuneDamageMode bands;
    CONFIG_battle::FortuneDamage::UnLoad();
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 2U) << "no level, and a level of the first row";
    // A key is the place of a band, counted from 0, and not the id of its row.
    EXPECT_EQ(bands.GetKey(20), 0);
    EXPECT_EQ(bands.GetKey(21), 1);
    EXPECT_EQ(bands.GetKey(41), FortuneDamageMode::NoBand);
    // Each part of the damage has its own rate: 3000 gives 1000 * 0.5 + 2000 * 0.2 = 900. 6000
    // would come to more than 1200 and is capped.
    for (const auto& [damage, gold] : {std::pair{0, 0}, {800, 400}, {1000, 500}, {3000, 900}, {6000, 1200}})
    {
        EXPECT_EQ(bands.ComputeGold(0, static_cast<float>(damage)), gold) << damage;
    }

    std::vector<std::pair<int32_t, int32_t>> boxes;
    BattleHooks::Instance().dropBox = [&](Character&, int32_t kind, int32_t, int32_t count, int32_t)
    { boxes.emplace_back(kind, count); };
    Character& hero = AddHero();
    Character& monster = AddMonster();
    Character& runner = AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_ANIMAL);
    // Level 10 falls into the first band, so 100 damage brings 50 gold.
    monster.Force().level = runner.Force().level = 10;
    battle.damageMode.SetMode(std::make_unique<FortuneDamageMode>(bands));
    BaseDamageMode& mode = *battle.damageMode.GetMode();
    battle.damageMode.SetMode(std::make_unique<FortuneDamageMode>());
    // A second mode of the same kind is discarded, so the reference and the bands of the first
    // stay valid.
    EXPECT_EQ(battle.damageMode.GetMode(), &mode) << "one of its kind is enough";
    mode.OnDamage(&hero, monster, 100, false);
    mode.OnDamage(&hero, monster, 200, true);
    mode.OnDamage(&hero, runner, 200, true);
    mode.OnDamage(&monster, hero, 200, true);
    // Two boxes for four hits: neither the summoned animal nor the hero brings gold. The kind is 2
    // for the hit with false and 3 for the one with true.
    EXPECT_EQ(boxes, (std::vector<std::pair<int32_t, int32_t>>{{2, 50}, {3, 100}}));
    EXPECT_EQ(monster.Force().curLife, 700);
    EXPECT_EQ(battle.campDamage.GetEnemyTeamTotalDamage(), 200);
}

TEST_F(DamageModeTest, EachUnitHasOneRecordThatWaitsForARevival)
{
    Character& hero = AddHero();
    hero.UUID = "h1";
    hero.TemplateId = "";
    hero.Force().curEnergy = 30;
    hero.m_DamageValue = 70;
    DamageSumMgr& records = battle.statistics;
    hero.fightForceControl->SetHp(0);
    // At 0 life and without the final true nothing is recorded yet; otherwise the damage of 70
    // would stand in the record instead of 90.
    records.AddCharacterDamageValue(hero, false); // a buff will bring it back
    hero.fightForceControl->SetHp(400);
    hero.m_DamageValue = 90;
    records.AddCharacterDamageValue(hero, false);
    hero.m_DamageValue = 100;
    // Comes too late: the unit has its record already, which keeps 90 damage and 400 life.
    records.AddCharacterDamageValue(hero, true);
    for (const ePlayerType type : {ePlayerType::SUMMON_NORMAL, ePlayerType::HIRE_ASSIST})
    {
        // Neither of these types gets a record, which leaves the two of the hero and the runner.
        records.AddCharacterDamageValue(AddUnit(ePlayerCamp::Me, type), false);
    }
    Character& runner = AddUnit(ePlayerCamp::Enemy, ePlayerType::SUMMON_ANIMAL);
    runner.UUID = "r1";
    records.AddCharacterDamageValue(runner, true);

    ASSERT_EQ(records.ListHurtValue().size(), 2U);
    const battle::HurtValue& record = records.ListHurtValue()[0];
    EXPECT_EQ(record.roleId, "201001") << "its model, for want of a template";
    EXPECT_EQ(record.value, 90);
    EXPECT_EQ(record.Hp, 400);
    // The runner was never hurt, but its record shows 0 life because it was booked with true.
    EXPECT_EQ(records.ListHurtValue()[1].Hp, 0);

    const auto message = battle::HurtValue::createServiceHurtValue(record);
    EXPECT_TRUE(message.IsInitialized());
    const battle::HurtValue back = battle::HurtValue::createWithServiceData(message);
    // Compares the listed fields one by one; a field that is added to the record is covered only
    // if it is named on both sides.
    EXPECT_EQ(
        std::tie(back.roleId, back.value, back.isDead, back.m_PlayerType, back.m_Camp, back.Hp, back.Sp),
        std::tie(record.roleId, record.value, record.isDead, record.m_PlayerType, record.m_Camp, record.Hp, record.Sp));
}
