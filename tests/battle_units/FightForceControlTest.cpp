/*
 * Checks the control that changes a unit's sheet of attributes during a battle. Changes of life,
 * energy and gauge are kept between 0 and their maximum, and the percentages on the sheet follow
 * them. Update adds the growth of energy and gauge, but just between InBattle and OutBattle. The
 * last test swaps the sheet and adds a level's row to it, with FightForceHandle deciding which
 * units such a row is meant for.
 */
#include "battle/units/FightForceControl.h"

#include "battle/flow/BattleEventControl.h"
#include "battle/units/FightForceHandle.h"
#include "hero/HeroTables.h"
#include "support/BattleTest.h"

class FightForceControlTest : public BattleTest
{
protected:
    FightForceControlTest()
    {
        sheet.curLife = sheet.life = 10000;
        sheet.curEnergy = 500;
        sheet.energy = 1000;
        sheet.energyPerSecond = 10;
    }

    FightForceControl control{battle};
    // Must be declared after control, which it refers into. It stays with the first sheet, so
    // after SetData or PlusFightForce the current one has to be asked for through control.Data().
    FightForce& sheet = control.Data();
};

TEST_F(FightForceControlTest, LifeAndEnergyStayWithinTheirBounds)
{
    control.UpdateSp(800);
    EXPECT_EQ(sheet.curEnergy, 1000);
    EXPECT_EQ(sheet.SpPercent, 1);
    control.UpdateSp(-5000);
    EXPECT_EQ(sheet.curEnergy, 0);

    // Cut to 32 bits, this loss would turn into a gain of 294,967,296 and fill the life up instead
    // of emptying it.
    control.UpdateHp(-4'000'000'000); // more than 32 bits hold
    EXPECT_EQ(sheet.curLife, 0);
    control.SetHp(7'000'000'000);
    EXPECT_EQ(sheet.curLife, 10000);
    EXPECT_EQ(sheet.HpPercent, 1);

    sheet.life = sheet.energy = 0; // without a maximum nothing changes
    control.SetHp(5);
    control.SetSp(5);
    EXPECT_EQ(sheet.curLife, 10000);
    EXPECT_EQ(sheet.curEnergy, 0);
}

TEST_F(FightForceControlTest, EnergyAndGaugeGrowOnceASecondWhileTheyFight)
{
    sheet.MaxMagicPoint = 1000;
    sheet.MagicDeltaValue = 0.25f;
    const auto energyAfter = [&](std::initializer_list<float> frames)
    {
        std::ranges::for_each(frames, [&](float frame) { control.Update(frame); });
        return sheet.curEnergy;
    };
    // These 5 seconds aren't saved up either, or the first half second of the fight would already
    // bring a step.
    EXPECT_EQ(energyAfter({5}), 500) << "before the fight";
    BattleEventControl::InBattle();
    EXPECT_EQ(energyAfter({0.5f}), 500);
    EXPECT_EQ(energyAfter({0.5f}), 510);
    // The clock stands at 2.5 and one step takes 1 off, so 1.5 is left. The next frame makes it
    // 1.625, which is enough for another step.
    EXPECT_EQ(energyAfter({2.5f}), 520) << "one step a frame";
    EXPECT_EQ(energyAfter({0.125f}), 530) << "the rest of the long frame";
    BattleEventControl::OutBattle();
    EXPECT_EQ(energyAfter({5}), 530);
    // The gauge grew by 0.25 in the same three steps as the energy.
    EXPECT_FLOAT_EQ(sheet.MagicPercent, 0.75f);
    control.UpdateMagic(500);
    EXPECT_EQ(sheet.MagicPercent, 1);
}

TEST_F(FightForceControlTest, EnergyFromDamageGoesByBandsOfLife)
{
    struct Case
    {
        std::optional<std::vector<int32_t>> bands;
        int64_t life;
        int32_t expected;
    };
    // Each three numbers are a band: from, to (not included) and factor. A loss of 500 out of
    // 10000 is 5 percent; at 40 percent of life the factor is 3, which gives 15, and at full life
    // it is 1, which gives 5. That is why the last band ends at 101.
    const std::vector<int32_t> bands{0, 50, 3, 50, 101, 1};
    for (const Case& each : {Case{bands, 4000, 15},
                             {bands, 10000, 5},
                             {{{0, 50}}, 4000, 0},
                             {{}, 4000, 0},
                             {std::vector<int32_t>(), 4000, 5},
                             {{{0, 100, 3}}, 10000, 5}})
    {
        sheet.curLife = each.life;
        sheet.energyTransFactorList = each.bands;
        EXPECT_EQ(control.GetDamagePercent(500), each.expected) << each.life;
    }
    sheet.life = sheet.curLife = 90'000'000'000;
    sheet.energyTransFactorList = bands;
    EXPECT_EQ(control.GetDamagePercent(45'000'000'000), 50);
}

TEST_F(FightForceControlTest, ALevelAdjustsItsUnitsWithoutTouchingWhoHoldsTheOldSheet)
{
    const auto described = std::make_shared<FightForce>(sheet);
    described->energyTransFactorList = {0, 101, 2};
    control.SetData(described);
    AttributeCfg row;
    row.life = 5000;
    row.curLife = 5000;
    row.attackSpeed = 3000;
    // The sum goes to a new sheet, so the one shared through described keeps its 10000.
    control.PlusFightForce(row);

    EXPECT_EQ(described->life, 10000);
    EXPECT_EQ(control.Data().life, 15000);
    EXPECT_EQ(control.Data().curLife, 15000);
    EXPECT_EQ(control.Data().NormalAttackSpeedFactor, 2);
    EXPECT_EQ(control.Data().energyTransFactorList, described->energyTransFactorList);

    Character& unit = AddHero();
    unit.Force().careerType = 3;
    unit.TemplateId = "150";
    // "0" means everyone, and other ranges must equal the career or the whole template id: "1501"
    // doesn't match "150", and text that is no number matches nobody.
    for (const auto& [range, applies] : {std::pair("0", true),
                                         {"3", true},
                                         {"4", false},
                                         {"-1", false},
                                         {"", false},
                                         {"150", true},
                                         {"151", false},
                                         {"1501", false},
                                         {"boss", false}})
    {
        row.range = range;
        EXPECT_EQ(FightForceHandle::CheckCondition(unit, row), applies) << range;
    }
}
