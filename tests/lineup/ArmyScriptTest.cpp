/*
 * Runs a script that reads an army from JSON, adds a hero of its own and reports fields by their
 * script names, with defaults for what was left out.
 */
#include "lineup/LineupTypes.h"
#include "script/ClientTest.h"

TEST_F(ClientTest, ScriptsReadAndMakeArmies)
{
    ScriptTypes::Describe({DescribeLineups});
    Start();
    // Lua counts from 1, so HeroList[2] is the added hero and HeroList[1] the empty one from the
    // JSON.
    EXPECT_EQ(Run(R"(
        local army = Quillmere.ArmyInfo.fromJson('{"playerName":"ada","armyMagic":{"modelId":602001},"heroList":[{}]}')
        local hero = Quillmere.ArmyHero()
        hero.Position = 3
        hero.PositionOffset = Quillmere.ArmyVector3(1, 2, 3)
        army:addHero(hero)
        Note(army.PlayerName, army.ArmyMagic.MagicPercent, #army.HeroList, army.HeroList[2].Position)
        Note(army.HeroList[2].PositionOffset.Z, army.HeroList[1].PositionOffset.Z))"),
              "ada -1 2 3 3 0");
}
