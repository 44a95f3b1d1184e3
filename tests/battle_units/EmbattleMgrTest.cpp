/*
 * Checks where EmbattleMgr puts the units of a lineup. A unit's row comes from the position type
 * of its hero in the role table, which is why AddToLineup looks up a fitting hero, and its place
 * comes from embattleControl->Position. The tests set these first, then call one of the Embattle
 * methods, which moves the units, and read the places back from the scene.
 */
#include "battle/units/EmbattleMgr.h"

#include "battle/BattleHooks.h"
#include "battle/units/BattleOffsetUtil.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "hero/RoleCfgHelper.h"
#include "support/BattleTest.h"
#include "tables/role/RoleCfg.h"

using engine::Vec3;

class EmbattleMgrTest : public BattleTest
{
protected:
    // Compared directly with positionType of the table, so the order of the values matters.
    enum Row
    {
        Front,
        Middle,
        Rear,
    };

    Character& AddToLineup(ePlayerCamp camp, ePlayerType type, Row row, int32_t position, float radius = 1)
    {
        Character& unit = AddUnit(camp, type);
        const auto rows = RoleCfgHelper::GetAllHeroCfg();
        // The first hero of the wanted row will do, as just his id is taken over; the radius is
        // set by hand.
        const auto found = std::ranges::find_if(rows, [&](const auto& hero) { return hero->positionType == row; });
        unit.TemplateId = (*found)->roleId;
        unit.embattleControl->Position = position;
        unit.Force().volumeRadius = radius;
        return unit;
    }
    Character& AddOurs(ePlayerType type, Row row, int32_t position, float radius = 1)
    {
        return AddToLineup(ePlayerCamp::Me, type, row, position, radius);
    }
    static void ExpectAt(const Character& unit, Vec3 place)
    {
        EXPECT_LT(glm::distance(unit.Position(), place), 1e-4f) << unit.Position().x << " " << unit.Position().z;
    }
};

TEST_F(EmbattleMgrTest, ATeamStandsInRowsAcrossTheField)
{
    Character& player = AddOurs(ePlayerType::MAINPLAYER, Front, 0, 0.7f);
    const Character& middle = AddOurs(ePlayerType::HIRE, Middle, 3);
    const Character& rear = AddOurs(ePlayerType::HIRE, Rear, 4);
    battle.embattle.EmbattleOurTeamPositionWithOffset({});
    ExpectAt(player, {2.47f, 0, -3});
    ExpectAt(middle, {0, 0, 0});
    ExpectAt(rear, {-2.34f, 0, -6});
    // The length runs from the foremost centre to the rearmost: 2.47 + 2.34 = 4.81.
    EXPECT_FLOAT_EQ(battle.embattle.TeamLength, 4.81f);
    EXPECT_EQ(battle.embattle.FrontUnitRadius, 0.7f);

    // Removing and reviving moves the player to the end of the list. The places stay the same, so
    // they don't depend on the order of the units.
    battle.units.RemoveUnit(player);
    battle.units.ReviveUnit(player); // as the last one of the list
    battle.embattle.EmbattleOurTeamPositionWithOffset({});
    ExpectAt(player, {2.47f, 0, -3});
    ExpectAt(middle, {0, 0, 0});
    ExpectAt(rear, {-2.34f, 0, -6});

    AddOurs(ePlayerType::HIRE, Front, 1, 2);
    // A place that doesn't exist logs one error and leaves the player on the bare offset. His
    // radius of 0.7 no longer counts for the front either, which now has the 2 of the new hero.
    player.embattleControl->Position = 9; // there is no such place
    battle.embattle.EmbattleOurTeamPositionWithOffset({1, 0, 0});
    ExpectAt(player, {1, 0, 0});
    ExpectAt(middle, {1, 0, 0});
    EXPECT_EQ(battle.embattle.FrontUnitRadius, 2) << "a hero stands before him";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(EmbattleMgrTest, TwoArmiesFaceEachOther)
{
    // With the start fixed at 0 the places below are plain numbers. The two armies mirror each
    // other around x = 16.25, the middle between 6.72 and 25.78.
    BattleHooks::Instance().enterStartPosX = [] { return 0.0f; };
    const Character& ours = AddOurs(ePlayerType::MAINPLAYER, Front, 0);
    const Character& enemy = AddToLineup(ePlayerCamp::Enemy, ePlayerType::MAINPLAYER, Front, 0);
    battle.embattle.EmbattleServerPVP();
    ExpectAt(ours, {6.72f, 0, -3});
    ExpectAt(enemy, {25.78f, 0, -3});

    // The monster has just been added, so it is the last of the list that the checks read.
    battle.embattle.EmbattleNpc(AddMonster(), 4, 6);
    ExpectAt(*battle.units.GetMonsterList().back(), {2, 0, -3});
    battle.embattle.EmbattleLocalPVP();
    ExpectAt(*battle.units.GetMonsterList().back(), {6.25f, 0, -3});
}

TEST_F(EmbattleMgrTest, PlacesBesideABodyAreOnItsFarSide)
{
    Character& enemy = AddMonster(20);
    enemy.Force().volumeRadius = 2;
    // The camp alone picks the direction: with a radius of 2 an enemy at 20 gives 20 - 2 = 18, and
    // one of our own 20 + 2 = 22.
    EXPECT_EQ(BattlePositionHelper::GetXOffsetPositionWithRadius(enemy, 1).x, 18);
    enemy.m_playerCamp = ePlayerCamp::Me;
    EXPECT_EQ(BattlePositionHelper::GetXOffsetPositionWithRadius(enemy, 1).x, 22);
}
