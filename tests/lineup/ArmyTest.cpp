/*
 * Builds armies from the player's own roles and from monster tables, and shows armies in a window.
 * The fixture gives the client a main role, one hero and a weapon for buildArmy to draw on;
 * buildMonsterArmy reads two tables that its test packs first. The window gets a function that
 * makes its data instead of the data itself, so a test can change the army in place and call
 * FireData to have it drawn again.
 */
#include "battle/units/MonsterTables.h"
#include "core/ClientFolders.h"
#include "engine/assets/Files.h"
#include "fashion/FashionMgr.h"
#include "lineup/ArmyInfoHelper.h"
#include "lineup/UIArmyInfoLogic.h"
#include "lineup/UIArmyInfoView.h"
#include "protocol/FashionService/FashionUsed.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "tables/IndexedTableFormat.h"

class ArmyTest : public PlayerTest
{
protected:
    ArmyTest()
    {
        Sync({{DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me"]})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","headImage":"head_1_1"})"},
              Base("me", 100001, 20),
              Base("h1", 201001, 20),
              {DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"}});
    }
};

TEST_F(ArmyTest, ThePlayersOwn)
{
    auto worn = std::make_shared<FashionUsed>();
    worn->SuitId = 900001;
    // This data is shared, so the test puts null back further down; its last check then builds an
    // army without any fashion.
    FashionMgr::FashData().fashionUsed = worn;
    const auto hero = GameData::Instance().GetHeroByUUId("h1");
    hero->SetPosition(3);

    const auto army = ArmyInfoHelper::buildArmy({GameData::MainRole(), hero});
    EXPECT_EQ(army->playerName, "阿福");
    EXPECT_TRUE(army->player->isPlayer);
    // The main role went to player, so the first entry of heroList is h1, though he was second in
    // the input.
    EXPECT_EQ(army->heroList.at(0)->position, 3);
    EXPECT_EQ(army->heroList.at(0)->roleBaseInfo->modeId, 201001);
    EXPECT_EQ(army->armyMagic->level, 12);
    EXPECT_EQ(army->armyFashion->suitId, 900001);
    EXPECT_EQ(army->armyFashion->wingId, 0);
    FashionMgr::FashData().fashionUsed = nullptr;
    EXPECT_FALSE(ArmyInfoHelper::buildArmy({})->armyFashion);
}

TEST_F(ArmyTest, MonstersStandWhereTheirLevelHasThem)
{
    TableFiles files;
    // Index and rows go to different places under the same name. The lambda returns nothing
    // because ASSERT_EQ needs a function that returns void.
    const auto put = [&](const std::string& name, const std::string& csv)
    {
        const auto packed = IndexedTableFormat::Pack(csv);
        files["Assets/Config/ConfigIndex/" + name + ".txt"] = packed.index;
        ASSERT_EQ(engine::Files::Write(ClientFolders::DownloadedResources() + "/assets/config/battle/" + name + ".csv",
                                       packed.data),
                  "");
    };
    // A life of 5000000000 doesn't fit into 32 bits, so the check further down also covers the
    // width of the field.
    put("monster", "key,r,Id,copyId,modeId,level,starLevel,qualityId,life,attackSpeed\n"
                   "3311010201,,3311010201,110102,301001,7,2,1_1,5000000000,3\n"
                   "3311010202,,3311010202,110102,301001,7,2,1_1,10,0\n");
    // The first monster stands here twice, as Enemy_3 at 34, 6 and as Enemy_4 at 9, and the
    // earlier entry counts. The second monster is in no column and gets the offset 0.
    put("battle", "key,r,Id,Enemy_1,Enemy_1_x,Enemy_1_z,Enemy_3,Enemy_3_x,Enemy_3_z,Enemy_4,Enemy_4_x\n"
                  "11010201,,11010201,1,1,1,3311010201,34,6,3311010201,9\n");

    // States are matched by id and not by order: this one belongs to the second monster.
    const auto state = std::make_shared<CurAttrData>(CurAttrData{.id = "3311010202", .curLife = 4});
    const auto army = ArmyInfoHelper::buildMonsterArmy({"3311010201", "3311010202"}, {state}, 7);
    ASSERT_EQ(army->heroList.size(), 2u);
    EXPECT_FALSE(army->player);
    const ArmyHero& first = *army->heroList[0];
    EXPECT_EQ(first.roleBaseInfo->id, "3311010201");
    EXPECT_EQ(first.roleBaseInfo->TemplateId(), "301001_2");
    EXPECT_EQ(first.attrData->life, 5'000'000'000);
    EXPECT_EQ(first.attrData->attackSpeed, 3);
    EXPECT_EQ(first.PositionOffset().x, 34);
    EXPECT_EQ(first.PositionOffset().z, 6);
    EXPECT_EQ(army->heroList[1]->PositionOffset().x, 0) << "no battle names him";
    EXPECT_EQ(army->heroList[1]->curAttrData->curLife, 4);
}

TEST_F(ArmyTest, AWindowShowsSomebodysArmy)
{
    const auto army = ArmyInfoSimple::fromJson(R"({"playerName":"敖丙","groupName":"东海","serverName":"一区",
        "teamFighting":48213,"armyMagic":{"modelId":602001,"level":12},
        "player":{"id":"p","modeId":100003,"level":42,"starLevel":3,"qualityId":"3_2",
            "curAttrData":{"curLife":0,"maxLife":900,"curEnergy":500,"maxEnergy":1000}},
        "heroList":[{"modeId":201001,"level":40,"starLevel":2,"qualityId":"1_3",
                "curAttrData":{"curLife":300,"maxLife":400,"maxEnergy":1000}},
            {"modeId":202001,"level":39,"starLevel":4,"qualityId":"2_4","curAttrData":{"maxLife":400}},
            {"modeId":204001,"level":38,"starLevel":1,"qualityId":"4_1"}]})");
    ASSERT_TRUE(army);
    UIArmyInfoLogic::Show([army] { return UIArmyInfoViewData::newInstance(army, "对手阵容"); });
    StepFor(0.3f);
    Picture("ArmyInfo");
    EXPECT_EQ(UiDriver::Text("UI_SimpleTeamPanel/offset/Title/Label"), "对手阵容");
    EXPECT_EQ(UiDriver::Text("zhandouli/zhandouli"), "48213");
    EXPECT_TRUE(UiDriver::IsShown("roleWind/ZhengWang"));
    const auto items = engine::SceneObject::Find("UI_SimpleTeamPanel/offset/Grid")->Children();
    ASSERT_EQ(items.size(), 4u);
    // Dead is a hero whose state is known and has no life left. The second one has curAttrData
    // without curLife, which reads as 0; the third has no curAttrData.
    const auto isDead = [&](size_t item) { return items[item]->FindChild("showDead")->IsActive(); };
    EXPECT_FALSE(isDead(0));
    EXPECT_TRUE(isDead(1));
    EXPECT_FALSE(isDead(2)) << "he hasn't fought yet";
    // Three heroes for four blocks, so the last block stays hidden.
    EXPECT_FALSE(items[3]->IsActive());

    army->heroList[0]->starLevel = 7;
    army->heroList.assign(6, army->heroList[0]);
    UIArmyInfoLogic::FireData();
    Picture("ArmyInfoFull");
    // The blocks found before the change are used again: six heroes bring up the fourth one, and
    // an empty list hides even the first.
    EXPECT_TRUE(items[3]->IsActive());
    army->heroList.clear();
    UIArmyInfoLogic::FireData();
    EXPECT_FALSE(items[0]->IsActive());
    UiDriver::Click("UI_SimpleTeamPanel/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(UIArmyInfoView_Common::Id));
}

TEST_F(ArmyTest, ItsSampleShowsHowTheWindowLooks)
{
    // The second pass shows that the sample also opens after its first view was destroyed.
    for (int time = 0; time < 2; ++time)
    {
        UIArmyInfoLogic::TestGroupFightView();
        StepFor(0.3f);
        const auto items = engine::SceneObject::Find("UI_SimpleTeamPanel/offset/Grid")->Children();
        ASSERT_EQ(items.size(), 4u);
        EXPECT_TRUE(items[3]->IsActive());
        EXPECT_EQ(UiDriver::Text("zhandouli/zhandouli"), "3000");
        EXPECT_EQ(UiDriver::Text("magicWind/weapon/level"), "12");
        Views().DestroyView(UIArmyInfoView_Common::Id); // the next one needs blocks of its own
    }
}
