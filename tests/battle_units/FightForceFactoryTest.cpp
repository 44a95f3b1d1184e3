/*
 * Checks how FightForceFactory fills a new sheet for heroes, army fighters, monsters and summons.
 * Each kind draws on different sources: a table row, the attributes and state sent with an army,
 * or the unit that summons. The tests give these sources different values, so that the result
 * shows which one won. Current life starts at the maximum unless a saved state says otherwise.
 */
#include "battle/units/FightForceFactory.h"

#include "battle/units/MonsterTables.h"
#include "playerdata/HeroRecords.h"
#include "support/BattleTest.h"
#include "tables/role/RoleCfg.h"

class FightForceFactoryTest : public BattleTest
{
};

TEST_F(FightForceFactoryTest, AHeroOfTheTablesHasTheAttributesThatHisTextNamesOrElseHisColumns)
{
    CONFIG_role::RoleCfg row;
    row.life = 3000;
    row.attackSpeed = 600;
    row.energy = 1000;
    row.attackDistance = 1.5f;
    // Pairs of name and value, split by semicolons. The second name belongs to no attribute and is
    // passed over without stopping the third.
    row.attrData = "物理攻击_90;不存在_5;生命_3200";
    row.energyTransFactor = "0|30|2|30|101|1";

    const auto sheet = FightForceFactory::CreateRoleFightForce(row);
    EXPECT_EQ(sheet->physiqueAttack, 90);
    EXPECT_EQ(sheet->life, 3200);
    EXPECT_EQ(sheet->curLife, 3200);
    EXPECT_EQ(sheet->curEnergy, 0);
    // Once there is a text, the columns of the attributes it could name are ignored, even for
    // those it leaves out: the 1000 of the row doesn't come through.
    EXPECT_EQ(sheet->energy, 0) << "the text doesn't name it";
    EXPECT_FLOAT_EQ(sheet->attackDistance, 1.5f) << "no text ever does";
    EXPECT_EQ(sheet->energyTransFactorList, (std::vector{0, 30, 2, 30, 101, 1}));

    row.attrData.clear();
    const auto plain = FightForceFactory::CreateRoleFightForce(row);
    EXPECT_EQ(plain->life, 3000);
    EXPECT_EQ(plain->energy, 1000);
    // The factor is 1 plus the speed divided by 3000, here 1 + 600 / 3000.
    EXPECT_FLOAT_EQ(plain->NormalAttackSpeedFactor, 1.2f);
}

TEST_F(FightForceFactoryTest, AFighterOfAnArmyBringsHisAttributesAndHisState)
{
    CONFIG_role::RoleCfg row;
    row.careerType = 1;
    row.life = 10;
    row.moveSpeed = 4;
    AttrData attributes;
    attributes.life = 9000;
    attributes.energy = 1000;
    attributes.initEnergy = 300;
    RoleBaseInfo base;
    base.careerType = static_cast<eCareerType>(3);
    base.level = 70;
    base.qualityId = "4_2";

    // Without a state the fighter starts with full life and his initial energy, 300 of 1000. Life
    // and career are taken from the army and not from the row, which still provides the move
    // speed.
    const auto fresh = FightForceFactory::CreateRoleFightForce(attributes, base, nullptr, row);
    EXPECT_EQ(fresh->curLife, 9000);
    EXPECT_EQ(fresh->curEnergy, 300);
    EXPECT_FLOAT_EQ(fresh->SpPercent, 0.3f);
    EXPECT_EQ(fresh->careerType, 3);
    EXPECT_EQ(fresh->level, 70);
    EXPECT_EQ(fresh->qualityId, "4_2");
    EXPECT_EQ(fresh->moveSpeed, 4);

    CurAttrData state;
    state.curLife = 6000;
    state.curEnergy = 700;
    // The maximum of the state replaces that of the attributes, so 6000 of 12000 is half.
    // maxEnergy is left at 0, so the 1000 stays.
    state.maxLife = 12000;
    const auto hurt = FightForceFactory::CreateRoleFightForce(attributes, base, &state, row);
    EXPECT_EQ(hurt->curLife, 6000);
    EXPECT_EQ(hurt->HpPercent, 0.5f);
    EXPECT_EQ(hurt->curEnergy, 700);
    EXPECT_EQ(hurt->energy, 1000) << "0 doesn't count as a maximum";
}

TEST_F(FightForceFactoryTest, MonstersAndSummonsAttackInOneWay)
{
    CONFIG_battle::Monster monster;
    monster.life = 5000;
    monster.Attack = 120;
    monster.AttackRange = 12;
    monster.attackType = 1;
    AttrData attributes;
    attributes.physiqueAttack = 77;
    // Both ways of making a monster must agree: attackType 1 sends the row's attack to the spirit
    // side, and the 77 of the attributes is dropped. The range is halved, from 12 to 6.
    for (const auto& sheet : {FightForceFactory::CreateMonsterFightForce(monster),
                              FightForceFactory::CreateMonsterFightForce(attributes, {}, nullptr, monster)})
    {
        EXPECT_EQ(sheet->physiqueAttack, 0);
        EXPECT_EQ(sheet->spiritAttack, 120);
        EXPECT_EQ(sheet->NormalAttackRange, 6);
    }

    Character& grantor = AddHero();
    grantor.Force().life = 9000;
    grantor.Force().physiqueAttack = 333;
    CONFIG_battle::Summon summon;
    summon.MonsterLife = 100;
    summon.HeroLifeRate = 0.5f;
    summon.MonsterAttack = 10;
    summon.HeroAttackRate = 0.1f;
    // Life is 100 + 0.5 * 9000 = 4600, and the attack 10 + 0.1 * 333 = 43.3, cut to 43. With
    // attackType 1 it is 10 + 0.1 * 700 = 80, from the grantor's spirit attack.
    const auto sheet = FightForceFactory::CreateSummonFightForce(grantor, summon);
    EXPECT_EQ(sheet->curLife, 4600);
    EXPECT_EQ(sheet->physiqueAttack, 43);
    EXPECT_EQ(sheet->spiritAttack, 0);
    grantor.Force().spiritAttack = 700;
    EXPECT_EQ(FightForceFactory::CreateSummonFightForce(grantor, summon)->physiqueAttack, 43) << "of its own kind alone";
    summon.attackType = 1;
    EXPECT_EQ(FightForceFactory::CreateSummonFightForce(grantor, summon)->spiritAttack, 80);
    summon.attackType = 2;
    EXPECT_EQ(FightForceFactory::CreateSummonFightForce(grantor, summon)->physiqueAttack, 0) << "of no kind";
}
