/*
 * Gives a monster buffs that change its attributes and checks its sheet while they hold and after
 * they are taken. A strength has two parts around a "|": points first, then shares in
 * ten-thousandths.
 */
#include "battle_rules/BuffTest.h"

class AttribBuffTest : public BuffTest
{
protected:
    AttribBuffTest()
    {
        const auto note = [this](Character&, int32_t amount, const std::string&) { shown.push_back(amount); };
        BattleHooks::Instance().showUnitToneUp = note;
        BattleHooks::Instance().showUnitToneDown = note;
        sheet.physiqueAttack = 1000;
    }

    FightForce& sheet = monster.Force();
    std::vector<int32_t> shown; // over the unit
};

TEST_F(AttribBuffTest, PointsComeBackExactlyAndSharesNearly)
{
    // Down: (1000 - 100) * 0.8 = 720. Back: the points return first and the share is then added to
    // what is there, (720 + 100) * 1.2 = 984, so the 1000 isn't reached again.
    Give(eBuffType::LOW_DOWN_PROPERTY, "物理攻击_100;光环_5|物理攻击_2000;光环_5");
    EXPECT_EQ(sheet.physiqueAttack, 720);
    EXPECT_EQ(shown, (std::vector<int32_t>{-100, 0})) << "0 isn't written";
    Take(monster);
    EXPECT_EQ(sheet.physiqueAttack, 984);
    EXPECT_EQ(shown.size(), 2U);

    // Too big for 32 bits and for a float's precision, so the last digit shows any detour through
    // them. The 0.7 of a point is dropped.
    sheet.life = sheet.curLife = 5'000'000'001;
    Give(eBuffType::INCREASE_ABILITY, "生命_100.7;攻击速度_3000|");
    EXPECT_EQ(sheet.life, 5'000'000'101);
    EXPECT_EQ(sheet.NormalAttackSpeedFactor, 2);
    Take(monster);
    EXPECT_EQ(sheet.life, 5'000'000'001);
    EXPECT_EQ(sheet.NormalAttackSpeedFactor, 1);
}

TEST_F(AttribBuffTest, EachStackCounts)
{
    row.DelayTime = 0.5f;
    Give(eBuffType::INCREASE_ABILITY, "物理攻击_100|", 2);
    EXPECT_EQ(sheet.physiqueAttack, 1000) << "it hasn't taken hold";
    StepFor(1);
    EXPECT_EQ(sheet.physiqueAttack, 1200);
    Give(eBuffType::INCREASE_ABILITY, "物理攻击_100|");
    EXPECT_EQ(sheet.physiqueAttack, 1300);
    monster.m_BuffMgr->RemoveBuffer(monster.m_BuffMgr->GetBufferWithId(row.Id).buffers.front(), row);
    EXPECT_EQ(sheet.physiqueAttack, 1200);
    Take(monster);
    EXPECT_EQ(sheet.physiqueAttack, 1000);
}

TEST_F(AttribBuffTest, AStrengthWithoutBothPartsIsLogged)
{
    // An empty second part is fine, as above, but the "|" itself is required.
    Give(eBuffType::INCREASE_ABILITY, "物理攻击_100");
    EXPECT_EQ(sheet.physiqueAttack, 1000);
    EXPECT_EQ(log.Take(engine::LogKind::Error),
              std::vector<std::string>{"[属性修改BUFF：buffValue参数错误， ID：1002]"});
}
