#include "battle/Battle.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "support/ServerTest.h"

/// What stands on the field when a service of the server gives both sides.
class BattleSidesTest : public ServerTest
{
protected:
    using Player = LocalServer::Player;
    using Maker = std::function<localserver::BattleSides(Player&)>;

    /// Until the first round's enemies are there.
    void Enter(int32_t levelId, const Maker& maker)
    {
        const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
        server.Run(
            [&](LocalServer::World& world) {
                world.services.battles[level->levelType] = [maker](Player& player, const auto&...)
                { return maker(player); };
            });
        BattleServer::BattleServerPara parameters;
        parameters.set_copyid(levelId);
        parameters.set_postypekey("copy");
        const Battle* before = &Battle::Current();
        BattleDataMgr::Instance().RequestEnterBattle(*level, GameSceneType::MainCity, parameters);
        StepUntil([&] { return &Battle::Current() != before && !Units(ePlayerCamp::Enemy).empty(); });
    }

    static ArmyInfo OwnArmy(Player& player, const localserver::Wounds& wounds = {})
    {
        return localserver::ArmyOf(player, localserver::StoredLineup(player, "copy"), wounds);
    }
    static UnitList Units(ePlayerCamp camp) { return Battle::Current().units.GetUnitListByCamp(camp, false); }
};

TEST_F(BattleSidesTest, AMonsterBringsItsLifeAndPlace)
{
    Enter(110101,
          [](Player& player) -> localserver::BattleSides
          {
              const std::vector<localserver::Boss> bosses = {{"3020011", 0, {30, 0, 6}}, {"3010011", 700, {36, 0, 6}}};
              return {.type = BattleSceneType::PVE_NORMAL_SERVER,
                      .ours = {OwnArmy(player)},
                      .enemies = {localserver::ArmyOf(player.world, bosses)}};
          });
    EXPECT_EQ(Units(ePlayerCamp::Me).size(), 3u);
    ASSERT_EQ(Units(ePlayerCamp::Enemy).size(), 1u) << "one has fallen before";
    const Character& monster = *Units(ePlayerCamp::Enemy).front();
    EXPECT_EQ(monster.UUID, "3010011");
    EXPECT_EQ(monster.Force().curLife, 700);
    EXPECT_EQ(monster.Force().life, 1800);
    EXPECT_EQ(monster.Position(), BattlePositionHelper::GetPosition(36, 6));
}

TEST_F(BattleSidesTest, ThePlayerFightsAResident)
{
    std::string fallen;
    std::string rival;
    Enter(190001,
          [&](Player& player) -> localserver::BattleSides
          {
              fallen = player.id + "_201001";
              rival = "resident1_1";
              localserver::PeopleAround(player); // he comes
              Player& resident = *localserver::FindPerson(player.world, rival);
              return {.type = BattleSceneType::PVP_NORMAL_SERVER,
                      .ours = {OwnArmy(player, {.left = {{fallen, {.curLife = 0}}, {player.id, {.curLife = 1}}}})},
                      .enemies = {OwnArmy(resident)}};
          });
    const UnitList ours = Units(ePlayerCamp::Me);
    ASSERT_EQ(ours.size(), 2u);
    EXPECT_EQ(ours.front()->Force().curLife, 1);
    EXPECT_NE(ours.back()->UUID, fallen);
    const UnitList enemies = Units(ePlayerCamp::Enemy);
    ASSERT_EQ(enemies.size(), 5u);
    EXPECT_EQ(enemies.front()->UUID, rival);
}
