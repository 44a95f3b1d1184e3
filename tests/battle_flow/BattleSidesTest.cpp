/*
 * These tests put a maker of both armies in the place of a service of the local server, enter a
 * level through the client's usual request and look at the units that then stand on the field.
 * Enter does the first two parts and returns only when a new battle has enemies, so it must come
 * before the reading of the field. The makers build armies from a player's stored lineup, if need
 * be with wounds, or from a list of bosses. Units reads the current battle and thus changes its
 * answer with each Enter.
 */
#include "battle/Battle.h"
#include "battle/BattleKinds.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/units/BattlePositionHelper.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "localserver/Armies.h"
#include "localserver/People.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "support/BattleDriver.h"
#include "support/ServerTest.h"

/// What stands on the field when a service of the server gives both sides.
class BattleSidesTest : public ServerTest
{
protected:
    using Player = LocalServer::Player;
    using Maker = std::function<localserver::BattleSides(Player&)>;

    /// Until the first round's enemies are there. The level can be fought as one of another type.
    void Enter(int32_t levelId, const Maker& maker, int32_t levelType = -1)
    {
        // A copy, because its type may be changed below for this request alone, while the table is
        // shared with the rest of the program.
        CopyCfg level = *CopyCfgHelper::Instance().GetCopyCfg(levelId);
        server.Run(
            [&](LocalServer::World& world) {
                // The service is entered under the type from the table, before the copy gets
                // another one below. The maker is captured by value since the server keeps it
                // after Enter has returned.
                world.services.battles[level.levelType] = [maker](Player& player, const auto&...)
                { return maker(player); };
            });
        // A negative type means the level's own.
        level.levelType = levelType < 0 ? level.levelType : levelType;
        BattleServer::BattleServerPara parameters;
        parameters.set_copyid(levelId);
        parameters.set_postypekey("copy");
        // Holding the old battle keeps its address in use. Without this the new battle could be
        // made at the same address, and the comparison below would never see a change.
        const std::shared_ptr<Battle> before = Battle::Current().shared_from_this();
        BattleDataMgr::Instance().RequestEnterBattle(level, GameSceneType::MainCity, parameters);
        // Both conditions are needed: the battle before may have had enemies too, and the new one
        // may be current before its enemies are there.
        StepUntil([&] { return &Battle::Current() != before.get() && !Units(ePlayerCamp::Enemy).empty(); });
    }

    // Without wounds the army comes as the lineup has it.
    static ArmyInfo OwnArmy(Player& player, const localserver::Wounds& wounds = {})
    {
        return localserver::ArmyOf(player, localserver::StoredLineup(player, "copy"), wounds);
    }
    static Player& Rival(Player& player)
    {
        localserver::PeopleAround(player); // he comes
        return *localserver::FindPerson(player.world, "resident1_1");
    }
    static UnitList Units(ePlayerCamp camp) { return Battle::Current().units.GetUnitListByCamp(camp, false); }
};

TEST_F(BattleSidesTest, AMonsterBringsItsLifeAndPlace)
{
    Enter(110101,
          [](Player& player) -> localserver::BattleSides
          {
              // The first boss has 0 life left and must not appear. The second has 700 of its 1800
              // and stands where 36 and 6, the outer numbers of its place, lead.
              const std::vector<localserver::Boss> bosses = {{"3020011", 0, {30, 0, 6}}, {"3010011", 700, {36, 0, 6}}};
              return {.type = BattleSceneType::PVE_NORMAL_SERVER,
                      .ours = {OwnArmy(player)},
                      .enemies = {localserver::ArmyOf(player.world, bosses)}};
          });
    EXPECT_EQ(Units(ePlayerCamp::Me).size(), 3u);
    // The test has to stop here if nobody came, as front() needs a list that isn't empty.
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
    Enter(190001,
          [&](Player& player) -> localserver::BattleSides
          {
              // A hero's id is made of the player's id and the hero's number. It can only be put
              // together here, where the player is known, and is compared after Enter.
              fallen = player.id + "_201001";
              // Of the three units in the lineup the hero with 0 life stays away and the player's
              // own unit comes with 1, which leaves two.
              return {.type = BattleSceneType::PVP_NORMAL_SERVER,
                      .ours = {OwnArmy(player, {.left = {{fallen, {.curLife = 0}}, {player.id, {.curLife = 1}}}})},
                      .enemies = {OwnArmy(Rival(player))}};
          });
    const UnitList ours = Units(ePlayerCamp::Me);
    ASSERT_EQ(ours.size(), 2u);
    EXPECT_EQ(ours.front()->Force().curLife, 1);
    EXPECT_NE(ours.back()->UUID, fallen);
    const UnitList enemies = Units(ePlayerCamp::Enemy);
    ASSERT_EQ(enemies.size(), 5u);
    EXPECT_EQ(enemies.front()->UUID, "resident1_1");

    // The kinds are shared by the whole program, so the usual arena is kept and entered again at
    // the end.
    const BattleKind arena = BattleKinds::Of(CopyType::COPY_TYPE_ARENA);
    // Empty until the battle ends, which tells a lost battle from one that still goes on.
    std::optional<bool> isWon;
    BattleKinds::Enter(CopyType::COPY_TYPE_ARENA,
                       {.mode = arena.mode, .end = [&](bool isWin, int32_t) { isWon = isWin; }});
    StepUntil([&] { return isWon.has_value(); }, BattleDriver::Frame);
    EXPECT_EQ(isWon, false) << "the resident is at level 60";
    BattleKinds::Enter(CopyType::COPY_TYPE_ARENA, arena);
}

TEST_F(BattleSidesTest, EveryKindOfBattlesCanBeSent)
{
    using enum BattleSceneType;
    constexpr int32_t OwnType = -1;
    // Each row has the level, the scene type the server answers with, and the level type it is
    // fought as.
    const std::tuple<int32_t, BattleSceneType, int32_t> kinds[] = {
        {130101, PVE_NORMAL_LOCAL, OwnType},  {140101, PVE_NORMAL_LOCAL, OwnType},
        {150101, PVE_NORMAL_LOCAL, OwnType},  {180001, PVE_NORMAL_LOCAL, OwnType},
        {181001, PVE_NORMAL_LOCAL, OwnType},  {190001, PVP_NORMAL_SERVER, OwnType},
        {190002, PVP_NORMAL_SERVER, OwnType}, {190003, PVP_NORMAL_SERVER, OwnType},
        {194001, PVP_NORMAL_SERVER, OwnType}, {110103, PVP_NORMAL_LOCAL, CopyType::COPY_TYPE_COMMON_MUTIL_PVP},
        {110101, PVE_NORMAL_SERVER, OwnType},
    };
    for (const auto& [level, type, levelType] : kinds)
    {
        SCOPED_TRACE(level);
        // The scene type is copied into the maker, which the server keeps beyond this turn of the
        // loop.
        Enter(
            level,
            [type = type](Player& player)
            {
                // With PVE_NORMAL_LOCAL the enemies stay empty here, yet at least one is expected
                // on the field, so they don't depend on the answer.
                localserver::BattleSides sides{.type = type, .ours = {OwnArmy(player)}, .enemies = {}};
                if (type == PVP_NORMAL_SERVER)
                {
                    sides.enemies.push_back(OwnArmy(Rival(player)));
                }
                else if (type == PVE_NORMAL_SERVER)
                {
                    sides.enemies.push_back(localserver::ArmyOf(player.world, {{"3090011", 9000, {36, 0, 6}}}));
                }
                else if (type == PVP_NORMAL_LOCAL)
                {
                    // Three equal armies are sent on the player's side, but still only three units
                    // of his may stand there at first, as with one army.
                    sides.ours.resize(3, sides.ours.front());
                }
                return sides;
            },
            levelType);
        EXPECT_EQ(Battle::Current().info.SceneType, type);
        EXPECT_EQ(Units(ePlayerCamp::Me).size(), 3u);
        // The resident brings five units. For the other types one enemy is enough, since their
        // number depends on the level.
        const size_t sent = type == PVP_NORMAL_SERVER ? 5 : 1;
        EXPECT_GE(Units(ePlayerCamp::Enemy).size(), sent);
    }
}
