/*
 * Checks how a battle gets its data before the first frame is fought: from a level row, from
 * armies, from local waves, from the fixed prologue team or from a server's reply. SetBattleData
 * puts a new Battle in the place of the current one, and the later calls fill in teams and rounds,
 * so the level has to come first. The request tests go the whole way from the message to the
 * loading of the scene, with replies that succeed, refuse or come late. They tell the outcome by
 * the callbacks, the current battle and the scene being loaded.
 */
#include "battle/BattleHooks.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleObjectPreLoader.h"
#include "battle/flow/FirstBattleLogic.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "core/CoreHooks.h"
#include "core/LoadSceneLogic.h"
#include "core/LocalDataMgr.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/BattleTest.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace
{

// A copy, so a test may change its fields without touching the shared table.
std::shared_ptr<CopyCfg> LevelRow(int32_t levelId)
{
    return std::make_shared<CopyCfg>(*CopyCfgHelper::Instance().GetCopyCfg(levelId));
}

// Sets an id, a model and one star; the attributes are there but keep their defaults.
std::shared_ptr<ArmyHero> Fighter(const std::string& id, int32_t model)
{
    auto fighter = std::make_shared<ArmyHero>();
    fighter->roleBaseInfo = std::make_shared<RoleBaseInfo>();
    fighter->roleBaseInfo->id = id;
    fighter->roleBaseInfo->modeId = model;
    fighter->roleBaseInfo->starLevel = 1;
    fighter->attrData = std::make_shared<AttrData>();
    return fighter;
}

std::vector<std::string> Names(const BattleRoleControl::Team& team)
{
    std::vector<std::string> names;
    for (const BattleRoleControl::Role& role : team)
    {
        // The star marks the main role, so a single comparison covers order, ids and who leads.
        names.push_back(role->UUID + (role->IsMainPlayer ? "*" : ""));
    }
    return names;
}

} // namespace

class BattleDataTest : public BattleTest
{
protected:
    static BattleDataMgr& Mgr() { return BattleDataMgr::Instance(); }
    // Looks up the current battle at each call. A reference kept in a test would still point to
    // the old battle after SetBattleData.
    static const BattleInfo& Info() { return Battle::Current().info; }
};

TEST_F(BattleDataTest, TheLevelSaysHowItIsFought)
{
    using enum eBattleMode;
    // Pairs a level type with the mode expected for it. Several types share a mode, and
    // neighbouring numbers needn't: 7 is TOWER, 8 is THREE_TEAM_PK and 9 is PVE.
    const std::pair<int32_t, eBattleMode> modes[] = {{0, PVE},
                                                     {2, PVE},
                                                     {3, FORTUNE},
                                                     {4, PVE},
                                                     {5, PVP},
                                                     {6, PVP},
                                                     {7, TOWER},
                                                     {8, THREE_TEAM_PK},
                                                     {9, PVE},
                                                     {21, PVP},
                                                     {22, PVP},
                                                     {25, PVE},
                                                     {26, PVP},
                                                     {27, PVP},
                                                     {28, PVE},
                                                     {30, PVP},
                                                     {31, PVE_MAGIC_PREVIEW},
                                                     {40, PVE},
                                                     {100, PVE},
                                                     {101, PVP},
                                                     {102, THREE_TEAM_PK}};
    const auto level = LevelRow(110101);
    for (const auto& [type, mode] : modes)
    {
        level->levelType = type;
        Mgr().SetBattleData(*level, 0);
        EXPECT_EQ(Info().battleMode, mode) << type;
    }

    level->levelType = 0;
    level->storyLevel = "1,0,2";
    // The setting is stored under the main role's id; 0 must come out as LowSetting.
    LocalDataMgr::SetInt(CoreHooks::Instance().mainRoleId() + "GameFx", 0);
    Mgr().SetBattleData(*level, 0);
    EXPECT_EQ(Info().PlotDesc, "1,0,2");
    EXPECT_EQ(Info().SceneType, BattleSceneType::PVE_NORMAL_LOCAL);
    EXPECT_FALSE(Info().haveCleared);
    EXPECT_TRUE(Info().LowSetting);

    // The record now has a star, so the level counts as cleared. The battle below is also of type
    // 4 instead of 0, which changes its scene from local to server and its plots to none.
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110101)->passStar = 1;
    Mgr().SetBattleData(*level, 4);
    EXPECT_EQ(Info().PlotDesc, "0,0");
    EXPECT_EQ(Info().SceneType, BattleSceneType::PVE_NORMAL_SERVER);
    EXPECT_TRUE(Info().haveCleared);
}

TEST_F(BattleDataTest, WhatWasSetBeforeGoesToTheNewBattle)
{
    Mgr().SetBattleItem({"801001,2", "nonsense", "802001,1"});
    // One error for the one entry that can't be read. The two others are kept, so 802001 moves up
    // to index 1.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
    // Given before the level, like the items. Both must be waiting for the battle that
    // SetBattleData creates.
    Mgr().SetESpecialItemInfo(R"({"coin":500})");
    const Battle* before = &Battle::Current();
    Mgr().SetBattleData(*LevelRow(110101), 0);
    EXPECT_NE(&Battle::Current(), before);
    ASSERT_EQ(Info().m_ItemList.size(), 2u);
    EXPECT_EQ(Info().m_ItemList[1].itemID, 802001);
    EXPECT_EQ(Info().eSpecialInfo.coin, 500);

    Mgr().SetBattleItem({}); // of the next one, after this was left
    EXPECT_TRUE(Info().m_ItemList.empty());
    // Only items were given this time, yet the coins are gone as well: nothing of the finished
    // battle may be mixed into the next.
    EXPECT_EQ(Info().eSpecialInfo.coin, 0);
}

TEST_F(BattleDataTest, AnArmyBecomesATeamAndEachEnemyArmyARound)
{
    const auto army = std::make_shared<ArmyInfo>();
    army->player = Fighter("u1", 100002);
    army->addHero(Fighter("h1", 201001));
    army->addHero(Fighter("h2", 202001));
    // Comes before the teams, because they are stored in the battle this creates.
    Mgr().SetBattleData(*LevelRow(110101), 0);
    const BattleRoleControl& teams = Battle::Current().teams;
    Mgr().SetBattleRoleData(army);
    EXPECT_THAT(Names(teams.GetOurTeamRoleDataWithIndex(0)), ElementsAre("u1*", "h1", "h2"));

    // The null army takes up a round but adds nobody: three rounds, and 3 + 0 + 3 roles.
    Mgr().SetBattleEnemyData(BattleDataMgr::Armies{army, nullptr, army});
    EXPECT_EQ(Info().TotalRound, 3);
    EXPECT_EQ(teams.GetEnemyTeamAllRoleData().size(), 6u);
    Mgr().SetBattleEnemyData(BattleDataMgr::Armies());
    // An empty list leaves the number of rounds as it was and doesn't set it to 0.
    EXPECT_EQ(Info().TotalRound, 3);

    const auto monsters = std::make_shared<ArmyInfo>();
    monsters->addHero(Fighter("3010011", 301001));
    Mgr().SetBattleMonsterData(monsters);
    EXPECT_EQ(Info().TotalRound, 1);
    // The one monster takes the place of the first round's three, while the three of the last
    // round stay: 1 + 3.
    ASSERT_EQ(teams.GetEnemyTeamAllRoleData().size(), 4u);
    EXPECT_EQ(teams.GetEnemyTeamAllRoleData()[0]->TemplateID, "3010011");
}

TEST_F(BattleDataTest, TheBarCountsSixStepsAndLocalWavesAreReadOnlyWhenNeeded)
{
    Mgr().SetBattleData(*LevelRow(110101), 0);
    BattleObjectPreLoader::InitPreLoader();
    std::vector<float> progress;
    // One call does one step. The progress is a sixth per step, cut and not rounded to two places:
    // 2/3 gives 0.66.
    for (int i = 0; i < 6; ++i)
    {
        progress.push_back(BattleObjectPreLoader::Load());
    }
    EXPECT_THAT(progress, ElementsAre(0.16f, 0.33f, 0.5f, 0.66f, 0.83f, 1));
    // Calling it again after the end is allowed and stays at 1.
    EXPECT_EQ(BattleObjectPreLoader::Load(), 1);
    EXPECT_EQ(Battle::Current().waves.GetAllMonster().size(), 5u);

    const auto army = std::make_shared<ArmyInfo>();
    army->addHero(Fighter("3090011", 309001));
    // Type 4 brings its monsters with it, so the level's own waves must stay unread.
    Mgr().SetBattleData(*LevelRow(110101), 4);
    Mgr().SetBattleMonsterData(army);
    BattleObjectPreLoader::InitPreLoader();
    // Ends because Load reaches exactly 1 with its last step.
    while (BattleObjectPreLoader::Load() < 1)
    {
    }
    EXPECT_TRUE(Battle::Current().waves.GetAllMonster().empty());
}

// No army is handed over here: InitData alone must set the mode, the team and the flag that leaves
// out the result.
TEST_F(BattleDataTest, EverybodyFightsThePrologueWithTheSameHeroes)
{
    FirstBattleLogic::InitData();
    EXPECT_TRUE(Info().IsPrologueBattle());
    EXPECT_TRUE(Info().NoNeedShowBattleResult);
    EXPECT_EQ(Info().battleMode, eBattleMode::PROLOGRE_PVE);
    const BattleRoleControl::Team team = Battle::Current().teams.GetOurTeamRoleDataWithIndex(0);
    EXPECT_THAT(Names(team), ElementsAre("101001_5*", "201001_5", "202001_5", "203001_5", "204001_5"));
    for (size_t i = 0; i < team.size(); ++i)
    {
        // The position follows the order in the team, with the main role at 0.
        EXPECT_EQ(team[i]->Position, static_cast<int32_t>(i));
        EXPECT_TRUE(team[i]->MagicData);
    }
}

class BattleRequestTest : public ServerTest
{
protected:
    // Prepares a reply that succeeds, with one hero for us and two enemy armies. A test that needs
    // another changes it before handing it to the server.
    BattleRequestTest()
    {
        parameters.set_copyid(110101);
        parameters.set_postypekey("copy");
        reply.set_requesttype(BattleServer::GetBattleInfo);
        reply.set_resulttype(BattleServer::Success);
        reply.set_copytype(0);
        reply.set_battletype(4);
        reply.add_myarmyinfo(R"({"heroList":[{"roleBaseInfo":{"id":"h1","modeId":201001,"starLevel":1}}]})");
        for (const char* monster : {"3010011", "3020011"})
        {
            // Doubled braces stand for single ones in the format; the pair left inside the quotes
            // takes the id.
            reply.add_enemyarmyinfo(fmt::format(R"({{"heroList":[{{"roleBaseInfo":{{"id":"{}"}}}}]}})", monster));
        }
        Views().ShowDefaultView();
    }

    BattleServer::BattleServerPara parameters;
    BattleServer::BattleServerResponse reply;
};

// Two enemy armies in the reply make two rounds with one monster each.
TEST_F(BattleRequestTest, TheServerSendsBothSides)
{
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, reply);
    // Holding the old battle keeps its address in use, so the comparison in the callback can't
    // mistake a new battle for it.
    const std::shared_ptr<Battle> before = Battle::Current().shared_from_this();
    bool isCallFirst = false;
    // The callback must run while the old battle is still the current one, before anything is
    // replaced.
    BattleDataMgr::Instance().RequestEnterBattle(*LevelRow(110101), GameSceneType::MainCity, parameters,
                                                 [&] { isCallFirst = &Battle::Current() == before.get(); });
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading() == "200101"; });
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 00 1a 0a 08 95 dc 06 12 04 63 6f 70 79");
    EXPECT_TRUE(isCallFirst);
    const Battle& battle = Battle::Current();
    EXPECT_EQ(battle.info.CopyID, 110101);
    EXPECT_EQ(battle.info.SceneID, "200101");
    EXPECT_EQ(battle.info.TotalRound, 2);
    EXPECT_THAT(Names(battle.teams.GetOurTeamAllRoleData()), ElementsAre("h1"));
    EXPECT_EQ(battle.teams.GetEnemyTeamAllRoleData().size(), 2u);
}

// Refused in two ways: first by a reply that says Fail, then by a fault of the server. Either way
// the refusal is reported once, the success callback stays silent and the current battle remains.
TEST_F(BattleRequestTest, ARefusalIsToldOnceAndChangesNothing)
{
    reply.set_resulttype(BattleServer::Fail);
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, reply);
    const Battle* before = &Battle::Current();
    int32_t refusals = 0;
    const auto request = [&]
    {
        BattleDataMgr::Instance().RequestEnterBattle(
            *LevelRow(110101), GameSceneType::MainCity, parameters, [] { ADD_FAILURE(); }, [&] { ++refusals; });
    };
    request();
    StepUntil([&] { return refusals == 1; });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "请求数据错误!");

    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_BATTLE_SERVER});
    request();
    StepUntil([&] { return refusals == 2; });
    // Long enough for a time-out to strike. If the request were still waiting after the refusal,
    // the count would rise to 3.
    StepFor(11); // no time-out follows
    EXPECT_EQ(refusals, 2);
    EXPECT_EQ(log.Count("MSG_BATTLE_SERVER"), 1);
    log.Clear();
    EXPECT_EQ(&Battle::Current(), before);
    // No scene may be loading, since that would already be the way into the battle.
    EXPECT_EQ(InterLayer::LoadSceneLogic::Loading(), "");
}

// The request reaches the server but its reply is held back beyond the time-out. Neither a message
// nor the failure callback may follow, and the late reply still leads into the battle, once.
TEST_F(BattleRequestTest, AfterATimeOutTheReplyDecides)
{
    server.SetReply(MsgDef::MSG_BATTLE_SERVER, reply);
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_BATTLE_SERVER});
    int32_t answers = 0;
    BattleDataMgr::Instance().RequestEnterBattle(
        *LevelRow(110101), GameSceneType::MainCity, parameters, [&] { ++answers; }, [] { ADD_FAILURE(); });
    // The seconds are counted from the moment the server has the request, not from the call.
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_SERVER).empty(); });
    StepFor(11);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips));
    server.ReleaseHeld();
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading() == "200101"; });
    EXPECT_EQ(answers, 1);
}

TEST_F(BattleRequestTest, ALevelWithAnUnknownSceneIsFoughtOnTheUsualField)
{
    // Changed in the shared table itself and not in a copy, because EnterBattle is given just the
    // id and looks the level up.
    std::string& scene = const_cast<CopyCfg&>(*CopyCfgHelper::Instance().GetCopyCfg(110101)).battleSceneID;
    // Keeps the right name while a wrong one, with a letter O for a zero, takes its place.
    const std::string packaged = std::exchange(scene, "2001O1");
    BattleDataMgr::Instance().EnterBattle(110101, GameSceneType::MainCity);
    // Put back as soon as the call returns, before a check or a later test can read the row.
    scene = packaged;
    EXPECT_EQ(InterLayer::LoadSceneLogic::Loading(), "2001O1");
    // The loader first tries the unknown scene, as checked above, and then turns to 200101 by
    // itself.
    StepUntil([] { return InterLayer::LoadSceneLogic::Loading() == "200101"; });
    log.Clear();
}
