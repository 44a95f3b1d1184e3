/*
 * Builds armies from lineups and checks who is in them, with how much life and which weapon.
 * ArmyOf takes a person with places, and if wanted the wounds of the last fight and a weapon, or
 * else a list of monsters for the world. The main role is kept apart from heroList in each army.
 * The last test puts such armies into a battle by registering a function for a copy type, which
 * the battle server then calls for both sides.
 */
#include "localserver/Armies.h"

#include "ServiceTest.h"
#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/People.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <gmock/gmock.h>

using namespace localserver;
using testing::ElementsAre;

namespace
{

class ArmiesTest : public ServiceTest
{
protected:
    Player& Resident(const std::string& number)
    {
        // FindPerson can find residents only after this call, so it comes first each time.
        PeopleAround(player); // they come
        return *FindPerson(world, "resident" + number + "_1");
    }

    BattleServer::BattleServerResponse Fight(int32_t level, const std::string& enemy = {})
    {
        BattleServer::BattleServerRequest request;
        request.set_requesttype(BattleServer::GetBattleInfo);
        request.set_copytype(CopyType::COPY_TYPE_ARENA);
        request.mutable_paraforcopy()->set_copyid(level);
        request.mutable_paraforcopy()->set_postypekey("copy");
        request.mutable_paraforcopy()->set_enemyuserid(enemy);
        return Ask<BattleServer::BattleServerResponse>(MsgDef::MSG_BATTLE_SERVER, request);
    }

    static std::vector<std::string> Heroes(const ArmyInfo& army)
    {
        std::vector<std::string> ids;
        std::ranges::transform(army.heroList, std::back_inserter(ids),
                               [](const auto& hero) { return hero->roleBaseInfo->id; });
        return ids;
    }

    // A hero's record id is the owner's id, an underscore and the hero's number.
    const std::string First = player.id + "_201001";
    const std::string Second = player.id + "_204001";
};

} // namespace

TEST_F(ArmiesTest, ResidentsFightWithTheirBest)
{
    Player& rival = Resident("1");
    const ArmyInfo army = ArmyOf(rival, StoredLineup(rival, "default", 3));
    ASSERT_EQ(army.heroList.size(), 4u);
    EXPECT_EQ(army.player->roleBaseInfo->id, rival.id);
    EXPECT_EQ(army.playerName, rival.name);
    EXPECT_THAT(Heroes(army), testing::ElementsAreArray(BestHeroes(rival)));
    for (size_t i = 0; i < 4; ++i)
    {
        // Position 0 belongs to the main role, so the heroes stand at 1 to 4.
        EXPECT_EQ(army.heroList[i]->position, static_cast<int32_t>(i) + 1);
    }
    EXPECT_NE(Heroes(army), Heroes(ArmyOf(Resident("2"), StoredLineup(Resident("2"), "copy"))));

    // The residents have been asked to come three times by now. As many ids as role records means
    // that no hero was added again.
    const Json::Array& heroes = rival.records.Find(DataSyn::USER_HEROS, rival.id)->at("heroIds").as_array();
    EXPECT_EQ(heroes.size(), rival.records.Ids(DataSyn::ROLE_BASE_ITEM).size()) << "each once";
}

TEST_F(ArmiesTest, BringWhatTheLastFightLeftThem)
{
    const int64_t life = player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, First).totalData.life;
    // 50 of 100 is kept as a share: with 1000 life by now he would have 500. Energy is taken over
    // as it is, and a life of 0 keeps Second out of the army. The main role has no entry, so he
    // gets no current state at all.
    Wounds wounds{
        .left = {{First, {.curLife = 50, .curEnergy = 300, .maxLife = 100}}, {Second, {.curLife = 0, .maxLife = 100}}},
        .magicPer = 0.5f};
    const Places places = StoredLineup(player, "copy");
    ArmyInfo army = ArmyOf(player, places, wounds);
    EXPECT_THAT(Heroes(army), ElementsAre(First)) << "the fallen stay away";
    const CurAttrData& state = *army.heroList[0]->curAttrData;
    EXPECT_EQ(state.curLife, life / 2) << "his share, however strong he is by now";
    EXPECT_EQ(state.maxLife, life);
    EXPECT_EQ(state.curEnergy, 300);
    EXPECT_FALSE(army.player->curAttrData);
    EXPECT_EQ(army.armyMagic->magicPer, 0.5f);

    // A copy, since Strengthen changes the army in place. state is a reference and shows the new
    // values.
    const AttrData before = *army.heroList[0]->attrData;
    // The numbers are parts of 10'000, so 2500 adds a quarter and 1000 a tenth. Current life grows
    // with the full one: 500 of 1000 becomes 625 of 1250.
    Strengthen(army, {.life = 2500, .physiqueAttack = 1000});
    EXPECT_EQ(army.heroList[0]->attrData->life, life + life / 4);
    EXPECT_EQ(army.heroList[0]->attrData->physiqueAttack, before.physiqueAttack + before.physiqueAttack / 10);
    EXPECT_EQ(army.heroList[0]->attrData->physiqueDef, before.physiqueDef);
    EXPECT_EQ(state.maxLife, life + life / 4);
    EXPECT_EQ(state.curLife, life / 2 + life / 2 / 4);

    const auto sent = ArmyInfo::fromJson(TextOf(army));
    EXPECT_TRUE(sent->Verify());
    EXPECT_EQ(sent->heroList[0]->curAttrData->curLife, state.curLife);
    const ArmyInfoSimple simple = SimpleOf(army);
    // Only the main role and First count, since Second has fallen.
    EXPECT_EQ(simple.teamFighting, army.player->fighting + army.heroList[0]->fighting);
    EXPECT_EQ(simple.heroList[0]->TemplateId(), "201001_1");
    EXPECT_EQ(simple.heroList[0]->curAttrData->curLife, state.curLife);
}

TEST_F(ArmiesTest, EachCanHaveAWeaponOfItsOwn)
{
    const auto other = [this]
    {
        for (const std::string& item : player.records.Ids(DataSyn::USER_ITEM_BAG))
        {
            if (player.records.Number(DataSyn::USER_ITEM_BAG, item, "modelId") == 602002)
            {
                return item;
            }
        }
        return std::string();
    }();
    const Places places{{player.id, 0}};
    EXPECT_EQ(ArmyOf(player, places).armyMagic->modelId, 602001);
    EXPECT_EQ(ArmyOf(player, places, {}, other).armyMagic->modelId, 602002);
    // An item that isn't in the bag is no error: the army takes the weapon it would have without a
    // choice.
    EXPECT_EQ(ArmyOf(player, places, {}, "sold").armyMagic->modelId, 602001);
}

TEST(Armies, LosersHaveDoneAsMuchAsTheirPowerAllows)
{
    const auto army = [](int64_t life, int32_t power)
    {
        auto fighter = std::make_shared<ArmyHero>();
        fighter->roleBaseInfo = std::make_shared<RoleBaseInfo>();
        fighter->attrData = std::make_shared<AttrData>(AttrData{.life = life});
        fighter->fighting = power;
        ArmyInfo one;
        one.player = fighter;
        return one;
    };
    const ArmyInfo strong = army(1000, 90);
    const ArmyInfo weak = army(100, 10);
    // The last argument says whether the first army has won. A winner has done the enemy's whole
    // life, 100. A loser with 10 of the 100 power that both have together has done a tenth of
    // 1000. With 90 of 100 it would be 90, but half of the enemy's 100 is the most.
    EXPECT_EQ(DamageOfEach(strong, weak, true), 100);
    EXPECT_EQ(DamageOfEach(weak, strong, false), 100) << "a tenth of their life";
    EXPECT_EQ(DamageOfEach(strong, weak, false), 50) << "never more than half";
}

TEST_F(ArmiesTest, BossesStandWhereTheyAreSent)
{
    // The first monster takes the place of the main role, the others go to heroList. 700 is the
    // current life out of the table's 1800; 5000 is above the table's, so the full life is raised
    // to it.
    const ArmyInfo army = ArmyOf(world, {{"3010011", 700, {36, 0, 6}}, {"3020011", 5000, {}}});
    EXPECT_EQ(army.player->roleBaseInfo->id, "3010011");
    EXPECT_EQ(army.player->roleBaseInfo->modeId, 301001);
    EXPECT_EQ(army.player->curAttrData->curLife, 700);
    EXPECT_EQ(army.player->curAttrData->maxLife, 1800);
    EXPECT_EQ(army.player->PositionOffset().x, 36);
    EXPECT_EQ(army.heroList[0]->curAttrData->maxLife, 5000) << "more than the table gives";
    EXPECT_THROW(ArmyOf(world, {{"nobody", 1, {}}}), Refusal);
}

TEST_F(ArmiesTest, AKindOfBattlesGivesBothSides)
{
    constexpr int32_t Arena = 190001;
    const std::string rival = Resident("3").id;
    EXPECT_EQ(Fight(Arena, rival).resulttype(), BattleServer::Fail) << "the table has no monsters there";

    Wounds wounds;
    // The copy type in the request picks this function. It holds wounds by reference, so what is
    // added to them further down counts in the next fight.
    world.services.battles[CopyType::COPY_TYPE_ARENA] = [&](Player& who, const CopyCfg& level,
                                                            const BattleServer::BattleServerPara& battle) -> BattleSides
    {
        EXPECT_EQ(level.levelID, Arena);
        Player& enemy = *FindPerson(who.world, battle.enemyuserid());
        return {.type = BattleSceneType::PVP_NORMAL_SERVER,
                .ours = {ArmyOf(who, StoredLineup(who, battle.postypekey()), wounds)},
                .enemies = {ArmyOf(enemy, StoredLineup(enemy, "copy"))}};
    };
    const auto reply = Fight(Arena, rival);
    EXPECT_EQ(reply.resulttype(), BattleServer::Success);
    EXPECT_EQ(reply.battletype(), 2);
    EXPECT_EQ(ArmyInfo::fromJson(reply.myarmyinfo(0))->player->roleBaseInfo->id, player.id);
    const auto enemies = ArmyInfo::fromJson(reply.enemyarmyinfo(0));
    EXPECT_TRUE(enemies->Verify());
    EXPECT_EQ(enemies->player->roleBaseInfo->id, rival);
    EXPECT_EQ(Fight(Arena, rival).resulttype(), BattleServer::Success) << "the one before was broken off";

    // These three are the whole lineup, so nobody is left to send into battle.
    for (const std::string& role : {player.id, First, Second})
    {
        wounds.left[role] = {.curLife = 0};
    }
    EXPECT_EQ(Fight(Arena, rival).resulttype(), BattleServer::Fail) << "all have fallen";
}
