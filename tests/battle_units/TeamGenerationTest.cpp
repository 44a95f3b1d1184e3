/*
 * Checks how the teams of a battle are turned into units on the field. Waves of monsters come from
 * the level tables through battle.waves, armies from battle.teams, and the factory creates the
 * next team of either and moves its index on. TeamMembersGenerateControl picks what to create by
 * the type of the scene. What lies outside the battle, such as drops and story helpers, is reached
 * through BattleHooks, which the tests replace.
 */
#include "battle/BattleHooks.h"
#include "battle/rules/DamageSumMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/TeamMembersGenerateFactory.h"
#include "campaign/CopyDataMgr.h"
#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "hero/RoleCfgHelper.h"
#include "support/BattleTest.h"
#include "support/TableFiles.h"
#include "tables/IndexedTableFormat.h"

class TeamGenerationTest : public BattleTest
{
protected:
    // The hooks outlive a test, and those set here refer to its local variables, so they have to
    // be put back before the next one.
    ~TeamGenerationTest() override { BattleHooks::Instance() = m_hooks; }

    static BattleRoleControl::Role Role(const std::string& templateId, bool isMainPlayer)
    {
        return std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(templateId), isMainPlayer, 0, nullptr, nullptr);
    }
    void AddOurTeam(int32_t index)
    {
        battle.teams.AddRoleDataToOurTeam(index, Role("100001_1", true));
        battle.teams.AddRoleDataToOurTeam(index, Role("201001_1", false));
    }
    /// A table whose rows are read one by one.
    static void PutIndexed(TableFiles& files, const std::string& name, const std::string& csv)
    {
        // Such a table has two parts: the index is read as an asset, the rows from the folder of
        // downloaded resources. Both must come from the same Pack.
        const auto packed = IndexedTableFormat::Pack(csv);
        files["Assets/Config/ConfigIndex/" + name + ".txt"] = packed.index;
        // Write returns an empty text on success. A failed ASSERT leaves just this function, not
        // the test that called it.
        ASSERT_EQ(engine::Files::Write(ClientFolders::DownloadedResources() + "/assets/config/battle/" + name + ".csv",
                                       packed.data),
                  "");
    }
    static std::vector<std::string> Ids(const UnitRefs& units)
    {
        std::vector<std::string> ids;
        std::ranges::transform(units, std::back_inserter(ids), [](const auto& unit) { return unit->TemplateId; });
        return ids;
    }
    using IdList = std::vector<std::string>;

private:
    const BattleHooks m_hooks = BattleHooks::Instance();
};

TEST_F(TeamGenerationTest, WavesOfTheTableComeOneAfterTheOther)
{
    // Set before InitData and the creation of units. The second monster of the first wave gets two
    // of an item, and the drops must later be reported under its id alone.
    BattleHooks::Instance().randDropItem = [](std::vector<BattleMonsterControl::Wave>& waves)
    { waves[0][1].dropItemList[801001] = 2; };
    std::map<std::string, std::map<int32_t, int32_t>> drops;
    BattleHooks::Instance().addDropItems = [&](const std::string& uuid, const std::map<int32_t, int32_t>& items)
    { drops[uuid] = items; };

    battle.info.CopyID = 110101; // it has two
    battle.waves.InitData();
    EXPECT_EQ(battle.info.TotalRound, 2);
    EXPECT_EQ(battle.waves.GetAllMonster().size(), 5u);
    AddOurTeam(0);
    // For this scene type General brings just our team; each wave of monsters needs a call of its
    // own.
    TeamMembersGenerateControl::General(battle, BattleSceneType::PVE_NORMAL_LOCAL);
    EXPECT_EQ(Ids(battle.units.GetPlayerList()), (IdList{"100001_1", "201001_1"}));
    EXPECT_TRUE(battle.units.GetMonsterList().empty());

    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(battle);
    EXPECT_EQ(Ids(battle.units.GetMonsterList()), (IdList{"3010011", "3020011"}));
    EXPECT_EQ(drops, (decltype(drops){{"3020011", {{801001, 2}}}}));
    EXPECT_TRUE(battle.waves.HasNextRound());
    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(battle);
    EXPECT_FALSE(battle.waves.HasNextRound());
    // A call after the last wave changes nothing: the index stays at 2 and the list at 5.
    TeamMembersGenerateFactory::CreateEnemyTeamWithPVE(battle);
    EXPECT_EQ(battle.waves.GetMonsterTeamIndex(), 2);
    EXPECT_EQ(battle.units.GetMonsterList().size(), 5u);
}

TEST_F(TeamGenerationTest, WavesGoByTheirIndexAndSlotsMayBeEmpty)
{
    TableFiles files{{"Assets/Config/copy/copy.csv", "key,Remarks,levelID\n7,,7\n"},
                     {"Assets/Config/copy/Enemys.csv", "key,Remarks\n"},
                     {"Assets/Config/copy/ItemsShow.csv", "key,Remarks\n"}};
    PutIndexed(files, "monster", "key,Remarks,Id,name\n1,,1,a\n2,,2,b\n3,,3,c\n");
    // The rows are named by level and round. 7_2 is missing, so of the 3 rounds asked for 2
    // remain. Row 7_3 has the lower Index and comes first, which makes monster 3, named "c", the
    // first of all. The empty Enemy_2 is skipped without shifting Enemy_3.
    PutIndexed(files, "battle",
               "key,Remarks,Id,Index,Enemy_1,Enemy_1_x,Enemy_2,Enemy_3,Enemy_3_z\n"
               "7_1,,7_1,9,1,4,,2,5\n"
               "7_3,,7_3,2,3,0,,,0\n");
    battle.info.CopyID = 7;
    battle.info.TotalRound = 3;
    battle.waves.InitData();
    EXPECT_EQ(battle.info.TotalRound, 2);
    const BattleMonsterControl::Wave all = battle.waves.GetAllMonster();
    ASSERT_EQ(all.size(), 3u);
    EXPECT_EQ(all[0].monster->name, "c");
    EXPECT_EQ(all[1].xPosition, 4);
    EXPECT_EQ(all[2].zPosition, 5);

    const auto row = BattleHelper::Instance().GetCfg("7_1");
    std::string id;
    int32_t number = 1;
    // The case of the field name doesn't matter, but its type does: the id is a text, so asking
    // for a number fails and sets the variable to 0.
    EXPECT_TRUE(row->GetByFieldName("enemy_3", id));
    EXPECT_EQ(id, "2");
    EXPECT_FALSE(row->GetByFieldName("Enemy_3", number));
    EXPECT_EQ(number, 0);

    battle.waves.Clean();
    battle.info.CopyID = 7;
    // With 0 rounds no row is looked for, although those of level 7 are still there.
    battle.info.TotalRound = 0;
    battle.waves.InitData();
    EXPECT_EQ(battle.info.TotalRound, 0);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u) << "a level without enemies";
}

TEST_F(TeamGenerationTest, TheStorysHelpersTakeThePlaceOfHeroesUntilTheFirstWin)
{
    constexpr int32_t Level = 110103;
    const auto heroes = [&](int32_t level)
    {
        battle.units.CleanAllUnit();
        battle.info.CopyID = level;
        // Creating a team moves the index on, so each call puts its fighters where the next
        // creation will look.
        AddOurTeam(battle.teams.GetOurTeamIndex());
        TeamMembersGenerateFactory::CreateOurTeamWithPVE(battle);
        // Leaves out the main role, who is always created.
        return battle.units.GetPlayerList().size() - 1;
    };
    // Without the hook there is no one to stand in, so the heroes stay even on a level of the
    // story.
    BattleHooks::Instance().createCacheAssist = {};
    EXPECT_EQ(heroes(Level), 1u) << "nobody would come in their place";

    int helped = 0;
    BattleHooks::Instance().createCacheAssist = [&] { ++helped; };
    EXPECT_EQ(heroes(Level), 0u);
    EXPECT_EQ(helped, 1);
    ASSERT_EQ(battle.statistics.ListHurtValue().size(), 1u) << "the results list him all the same";
    EXPECT_EQ(heroes(110104), 1u) << "the story has no part there";

    const auto record = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(Level);
    // The level now counts as won, so the heroes come themselves again. The record belongs to a
    // shared manager and outlives the test, hence the 0 at the end.
    record->passStar = 1;
    EXPECT_EQ(heroes(Level), 1u);
    record->passStar = 0;
}

TEST_F(TeamGenerationTest, TwoArmiesFaceEachOther)
{
    AddOurTeam(0);
    battle.teams.AddRoleDataToEnemyTeam(0, Role("101002_1", true));
    battle.teams.AddRoleDataToEnemyTeam(0, Role("202001_1", false));
    // A scene type for which nobody is created. The teams aren't used up by it, so the next call
    // still finds them.
    TeamMembersGenerateControl::General(battle, BattleSceneType{9});
    EXPECT_TRUE(battle.units.GetAllUnitList().empty());

    TeamMembersGenerateControl::General(battle, BattleSceneType::PVP_NORMAL_SERVER);
    // The opposing army is kept in the monster list, even its main role.
    ASSERT_EQ(Ids(battle.units.GetMonsterList()), (IdList{"101002_1", "202001_1"}));
    EXPECT_LT(battle.units.GetPlayerList()[0]->Position().x, battle.units.GetMonsterList()[0]->Position().x);
    EXPECT_FALSE(battle.teams.HasNextRoundByEnemyTeam());
}
