/*
 * Checks the tower's rules and views with data made by hand instead of a server's replies. Climb
 * builds the record of a player who has beaten some floors and taken some gifts; SetTowerData
 * hands it to TowerMgr, which works out who may fight and with how much life, and Show passes it
 * on to the view as well. The later tests look at the map, its clouds, the fight panel and the
 * gift windows. Several show the same view twice, so that whatever the first showing left behind
 * is noticed.
 */
#include "battle/rules/HurtValue.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "lineup/ArmyInfo.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/TowerMgr.h"
#include "pve/tower/TowerTables.h"
#include "pve/tower/TowerViewLogic.h"
#include "pve/tower/UITowerFightPanel.h"
#include "pve/tower/UITowerGiftViews.h"
#include "pve/tower/UITowerView.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using testing::ElementsAre;
using TowerService::TagTowerData;

/// The player has two heroes who may fight in the tower, and one who may not.
class TowerTest : public PlayerTest
{
protected:
    TowerTest()
    {
        // The main role is synced as "me", which is also the user id. Reports name him by that id,
        // but heroes by their model number.
        Sync({{DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me"]})"}, Base("me", 100001, 20)});
        // Level 10 is enough for the tower and level 9 is not: yangjian appears in the expected
        // states, jiang never does.
        for (const auto& [id, model, level] :
             {std::tuple("nezha", 201001, 20), std::tuple("yangjian", 202001, 10), std::tuple("jiang", 203001, 9)})
        {
            Sync({Base(id, model, level)});
        }
        // The life of 2000 is the maximum that States checks. The lifeReceive of 50 matters only
        // when the main role comes back without a row in the table.
        for (const char* id : {"me", "nezha", "yangjian", "jiang"})
        {
            Sync({{DataSyn::ROLE_ATTR_ITEM,
                   fmt::format(R"({{"heroId":"{}","totalData":{{"life":2000,"lifeReceive":50}}}})", id)}});
        }
    }

    /// So many floors have been beaten, and of so many the gift has been taken.
    static std::shared_ptr<TagTowerData> Climb(int32_t beaten, int32_t gifts, int32_t floors = 15)
    {
        // Climb(6, 6) gives floors 0 to 5 as beaten with their gifts taken, and floors 0 to 6 as
        // open, since the floor after the last beaten one may be tried.
        const auto data = std::make_shared<TagTowerData>();
        // Floors count from 0, so 14 is the last of fifteen. Once all are beaten, the current
        // floor stays there.
        data->set_currtowerid(std::min(beaten, 14));
        for (int32_t i = 0; i < floors; ++i)
        {
            data->add_toweropenlist(i <= beaten);
            data->add_towerbeatlist(i < beaten);
            data->add_towergetarardlist(i < gifts);
            // A floor whose gift has not been taken still has its first prize;
            // GiftsTellWhatTheyHold depends on this.
            data->add_towerfirstlist(i >= gifts);
            auto& head = *data->add_headinfos();
            head.set_towerid(i);
            head.set_headimage("head_1_1");
        }
        return data;
    }
    // TowerMgr gets the data before the view is shown with it, and one step follows so that the
    // view can be read.
    static void Show(const std::shared_ptr<TagTowerData>& data)
    {
        TowerMgr::Instance().SetTowerData(data);
        TowerViewLogic::Show(data);
        Step();
    }

    /// "me 2000 0": what a role has for the next fight.
    static std::vector<std::string> States()
    {
        std::vector<std::string> texts;
        for (const auto& [role, state] : TowerMgr::Instance().getTowerPlayerData())
        {
            // The maxima are the same for everyone and are checked here, so the texts need only
            // the current values. No energy is synced; its maximum is 1000 all the same.
            EXPECT_EQ(state->maxLife, 2000);
            EXPECT_EQ(state->maxEnergy, 1000);
            texts.push_back(fmt::format("{} {} {}", role, state->curLife, state->curEnergy));
        }
        return texts;
    }

    static engine::SceneObject& Map(const std::string& path)
    {
        // The path must exist, as the result is dereferenced at once. It goes straight behind
        // "map", so it starts with a slash.
        return *engine::SceneObject::Find("UI_Tower")->FindChild("mapContent/mapScroll/map" + path);
    }
    static engine::SceneObject& Floor(int32_t floor) { return Map("/Dian/openTowerItem" + std::to_string(floor)); }
    static float Scroll()
    {
        return engine::SceneObject::Find("UI_Tower/mapContent/Progressbar")->Get<engine::Slider>()->Value();
    }
};

TEST_F(TowerTest, WhatAFightHasLeftCountsInTheNextOne)
{
    EXPECT_THAT(States(), ElementsAre("me 2000 0", "nezha 2000 0", "yangjian 2000 0"));

    struct Case
    {
        const char* what;
        const char* id;
        bool isAlive;
        int32_t life;
        int32_t energy;
        std::vector<std::string> states;
    };
    // For the main role the life counts and not the mark of death: with 800 he keeps 800, and with
    // 0 he gets the 700 of the table. A hero marked dead has nothing left even if 30 is reported,
    // and negative values become 0.
    const Case cases[] = {
        {"the others are fresh", "me", false, 800, 250, {"me 800 250", "nezha 2000 0", "yangjian 2000 0"}},
        {"the main role comes back", "me", false, 0, 0, {"me 700 0", "nezha 2000 0", "yangjian 2000 0"}},
        {"wounded", "201001", true, 30, 90, {"me 2000 0", "nezha 30 90", "yangjian 2000 0"}},
        {"fallen", "202001", false, 30, 0, {"me 2000 0", "nezha 2000 0", "yangjian 0 0"}},
        {"nonsense", "202001", true, -3, -1, {"me 2000 0", "nezha 2000 0", "yangjian 0 0"}},
    };
    // The key is the main role's model number. The object has a name because it must last through
    // the whole loop.
    const TableFiles files{{"Assets/Config/tower/TowerRoleRevert.csv", "key,Remarks,revert\n100001,,700\n"}};
    for (const Case& each : cases)
    {
        // New data for each case replaces what the last one left: nezha has 30 in the third case
        // and 2000 again in the fourth.
        const auto data = Climb(1, 0);
        auto& change = *data->add_herochagemap();
        change.set_userid(each.id);
        change.set_isdead(each.isAlive ? TowerService::TOWER_LIVING : TowerService::TOWER_DEAD);
        change.set_reducelife(each.life);
        change.set_reduceenegy(each.energy);
        TowerMgr::Instance().SetTowerData(data);
        EXPECT_EQ(States(), each.states) << each.what;
    }
    // Yangjian was at 0 after the last case, so this shows that reset forgets the losses.
    TowerMgr::Instance().reset();
    EXPECT_THAT(States(), ElementsAre("me 2000 0", "nezha 2000 0", "yangjian 2000 0"));
}

TEST_F(TowerTest, AMainRoleWithoutARowComesBackAsItIsInHisNature)
{
    // The only row belongs to another model, so the 700 must not be used.
    const TableFiles files{{"Assets/Config/tower/TowerRoleRevert.csv", "key,Remarks,revert\n100002,,700\n"}};
    const auto data = Climb(1, 0);
    // Only the id is set. The life stays at 0, and the main role comes back with his lifeReceive
    // of 50.
    data->add_herochagemap()->set_userid("me");
    TowerMgr::Instance().SetTowerData(data);
    EXPECT_EQ(States().front(), "me 50 0");
}

TEST_F(TowerTest, ReportsLeaveOutWhoIsNoFighterOfThatSide)
{
    constexpr auto Hero = ePlayerType::HIRE;
    constexpr auto Enemy = ePlayerCamp::Enemy;
    // The number before the underscore becomes the id in the report. Both sides are in one list,
    // and each function has to pick its own by camp and type.
    const TowerMgr::HurtList hurts = {
        {.roleId = "201001_1", .m_PlayerType = Hero, .Hp = 12.9f, .Sp = 3},
        {.roleId = "204001_1", .m_PlayerType = Hero}, // not the player's
        {.roleId = "501001", .m_PlayerType = ePlayerType::SUMMON_NORMAL},
        {.roleId = "100001_1", .isDead = true},
        {.roleId = "202001_1", .m_PlayerType = Hero, .m_Camp = Enemy, .Hp = 5},
        {.roleId = "202001_2", .isDead = true, .m_PlayerType = Hero, .m_Camp = Enemy},
        {.roleId = "101001_1", .m_Camp = Enemy, .Hp = 7},
        {.roleId = "m_301001", .m_PlayerType = ePlayerType::MONSTER, .m_Camp = Enemy},
    };
    const auto texts = [](const TowerMgr::ChangeList& changes)
    {
        std::vector<std::string> lines;
        for (const auto& change : changes)
        {
            // Here isdead reads the other way round from its name: the fallen give 0 and the
            // living 1.
            lines.push_back(fmt::format("{} {} {} {}", change.userid(), change.isdead(), change.reducelife(),
                                        change.reduceenegy()));
        }
        return lines;
    };
    // The main role comes first under the user id, though he is listed after the hero. The life of
    // 12.9 is cut to 12, and 204001 is left out with a line in the log.
    EXPECT_THAT(texts(TowerMgr::getPlayerHeroChange(hurts)), ElementsAre("me 0 0 0", "201001 1 12 3"));
    EXPECT_EQ(log.Count("佣兵取了数据s id=204001"), 1);
    // The enemy's main role takes the id that is passed in and moves to the front. Two fighters
    // with the number 202001 are both reported, and the second one is logged; the monster is left
    // out.
    EXPECT_THAT(texts(TowerMgr::getEnemyHeroChange("e1", hurts, Enemy)),
                ElementsAre("e1 1 7 0", "202001 1 5 0", "202001 0 0 0"));
    EXPECT_EQ(log.Count("佣兵添加相同数据 id=202001"), 1);
    log.Clear();
}

TEST_F(TowerTest, GiftsGoByThePlayersLevel)
{
    const TableFiles files{{"Assets/Config/tower/TowerAward.csv", "key,Remarks,level,towerId,gold\n"
                                                                  "a,,0,1,1\n"
                                                                  "b,,10,1,10\n"
                                                                  "c,,30,2,30\n"
                                                                  "d,,30,1,31\n"}};
    const auto gold = [](int32_t level, int32_t floor)
    {
        // The row with the highest level that the player has reached counts, whatever its place in
        // the file: at level 99, floor 1 gives the 31 of row d and not the 10 of row b.
        const auto row = TowerAwardCfgHelper::Instance().GetLevelTowerCfgByTowerID(level, floor);
        return row ? row->gold : -1;
    };
    // Row a with its level 0 serves nobody, so a player of level 9 gets no row at all, which the
    // lambda turns into -1.
    EXPECT_EQ(gold(9, 1), -1);
    EXPECT_EQ(gold(10, 1), 10);
    EXPECT_EQ(gold(29, 2), -1);
    EXPECT_EQ(gold(30, 2), 30);
    EXPECT_EQ(gold(99, 1), 31);
}

TEST_F(TowerTest, NobodyScrollsPastAGiftThatHeHasntTaken)
{
    struct Case
    {
        int32_t beaten;
        int32_t gifts;
        float limit;
        const char* mark; // below which the marker floats
    };
    // With twelve floors beaten and six gifts taken, the map stops at 0.5, just as with six
    // beaten, though the marker is already at floor 12. When all floors are beaten, the marker
    // goes to the gift that is left, and it disappears with the last one.
    constexpr Case Cases[] = {{0, 0, 0, "openTowerItem0/playerHend/TouXiang/bg"},
                              {6, 6, 0.5f, "openTowerItem6/playerHend/TouXiang/bg"},
                              {12, 6, 0.5f, "openTowerItem12/playerHend/TouXiang/bg"},
                              {15, 14, 1, "openTowerItem14/gift/Background"},
                              {15, 15, 1, nullptr}};
    for (const Case& each : Cases)
    {
        Show(Climb(each.beaten, each.gifts));
        Step();
        EXPECT_FLOAT_EQ(Scroll(), each.limit) << each.beaten;
        EXPECT_EQ(UiDriver::IsShown("currLogBg"), each.mark != nullptr);
        if (each.mark)
        {
            EXPECT_TRUE(Map(std::string("/Dian/") + each.mark + "/currLogBg").IsActive()) << each.beaten;
        }
        for (int32_t floor = 0; floor < 15; ++floor)
        {
            // The hot point marks gifts that wait: with twelve beaten and six taken, those of
            // floors 6 to 11.
            EXPECT_EQ(Floor(floor).FindChild("gift/HotPoint")->IsActive(), floor >= each.gifts && floor < each.beaten)
                << floor << " of " << each.beaten;
        }
    }
    Picture("TowerTop");
    Show(Climb(6, 6));
    // Dragging to the left would lead to higher floors, and the limit holds it at 0.5. Dragging to
    // the right must still work, which the second drag checks.
    UiDriver::Drag({700, 250}, {300, 250});
    StepFor(1);
    EXPECT_FLOAT_EQ(Scroll(), 0.5f);
    UiDriver::Drag({300, 250}, {700, 250});
    StepFor(1);
    EXPECT_LT(Scroll(), 0.4f);
    // With only four floors in the data, the items beyond the last one are hidden.
    Show(Climb(0, 0, 4));
    EXPECT_TRUE(Floor(3).IsActive());
    EXPECT_FALSE(Floor(4).IsActive());
}

TEST_F(TowerTest, TheCloudsLeaveOnceForEachGroupOfFloors)
{
    // The clouds are a child of the last floor of a group of three: floor 2 for the first group,
    // floor 5 for the second.
    const auto hangAt = [](int32_t floor) { return Floor(floor).FindChild("Fx") != nullptr; };
    const auto leave = [] { return UiDriver::IsShown("Fx/Fx_cloud_move"); };
    Show(Climb(2, 0));
    EXPECT_TRUE(hangAt(2));
    EXPECT_FALSE(leave());

    // The third floor is beaten, so the first group is done. The clouds stay for about a second,
    // then the effect of their leaving plays, and after 2.7 seconds in all they hang at floor 5.
    Show(Climb(3, 3));
    EXPECT_TRUE(hangAt(2)) << "still";
    StepFor(1.1f);
    EXPECT_TRUE(leave());
    StepFor(0.4f);
    Picture("TowerClouds");
    StepFor(1.2f);
    EXPECT_FALSE(leave());
    EXPECT_TRUE(hangAt(5));

    // The same progress shown again must not play the effect a second time.
    Show(Climb(3, 3));
    StepFor(1.1f);
    EXPECT_FALSE(leave());

    Show(Climb(12, 12)); // the last group, seen for the first time
    EXPECT_FALSE(UiDriver::IsShown("Fx"));
}

TEST_F(TowerTest, ThePanelShowsWhoHoldsAFloorAndWhatTheyHaveLeft)
{
    // Everyone has 1000 life and energy at most, so the bars can be read off: 250 life gives 0.25
    // and 600 energy gives 0.6.
    const auto fighter = [](const char* id, int32_t model, int64_t life)
    {
        auto hero = std::make_shared<ArmyHero>();
        hero->roleBaseInfo = std::make_shared<RoleBaseInfo>(
            RoleBaseInfo{.id = id, .modeId = model, .level = 30, .starLevel = 3, .qualityId = "1_2"});
        hero->attrData = std::make_shared<AttrData>(AttrData{.life = 1000, .energy = 1000});
        hero->curAttrData = std::make_shared<CurAttrData>(CurAttrData{.id = id, .curLife = life, .curEnergy = 600});
        hero->fighting = 1000;
        return hero;
    };
    const auto army = std::make_shared<ArmyInfo>();
    army->player = fighter("e1", 101002, 250);
    army->heroList = {fighter("h1", 201001, 1000), fighter("h2", 202001, 0), fighter("h3", 203001, 400),
                      fighter("h4", 204001, 1000)};
    // Without current values a hero counts as unhurt, in contrast to h2, whose life is 0.
    army->heroList[0]->curAttrData = nullptr;
    army->playerName = "[ff0000]碧霄";
    army->playerHeadImage = "head_2_0";
    army->guildName = "昆仑";
    army->armyMagic = std::make_shared<ArmyMagic>(602001, 7);

    // Floor 2 is open with this data and floor 14 is not, which the click on the fight button
    // further down relies on.
    TowerMgr::Instance().SetTowerData(Climb(2, 0));
    UITowerFightPanel::Show(army, 2);
    StepFor(0.5f);
    Picture("TowerFightPanel");
    const auto bar = [](const std::string& path)
    { return engine::SceneObject::Find("UI_TowerFight/offset/" + path)->Get<engine::Slider>()->Value(); };
    EXPECT_EQ(UiDriver::Text("UI_TowerFight/offset/currTowerLabel"), "3/15");
    EXPECT_EQ(UiDriver::Text("player/enemyplayerName"), army->playerName) << "no colours of his own";
    // The strength of the whole army: five fighters with 1000 each.
    EXPECT_EQ(UiDriver::Text("player/levelLabel/Background/Label"), "5000");
    EXPECT_FLOAT_EQ(bar("roleInfo/roleWind/lifeProgress"), 0.25f);
    EXPECT_FLOAT_EQ(bar("roleInfo/roleWind/energyProgress"), 0.6f);
    const engine::SceneObject& heroes = *engine::SceneObject::Find("UI_TowerFight/offset/Grid");
    const auto isDead = [&](int32_t hero) { return heroes.Child(hero)->FindChild("showDead")->IsActive(); };
    EXPECT_FALSE(isDead(0)) << "he is fresh";
    EXPECT_TRUE(isDead(1));
    EXPECT_FALSE(isDead(2));

    // The same panel is shown again for a smaller army without magic or head picture, to find what
    // remains of the first. The four cells stay in the grid, and those without a hero are hidden.
    army->heroList.resize(1);
    army->player->curAttrData->curLife = 0;
    army->armyMagic = nullptr;
    army->playerHeadImage.clear();
    UITowerFightPanel::Show(army, 14);
    Step();
    EXPECT_FALSE(UiDriver::Find("UI_TowerFight/offset/player/playerHead")->Get<engine::Picture>()->MainTexture())
        << "it was that of the last holder";
    EXPECT_EQ(heroes.ChildCount(), 4);
    EXPECT_FALSE(heroes.Child(1)->IsActive());
    EXPECT_TRUE(UiDriver::IsShown("roleWind/ZhengWang"));
    EXPECT_FALSE(UiDriver::IsShown("magicWind/weapon/level"));
    UiDriver::Click("UI_TowerFight/offset/ZhanDou"); // the way there is still closed
    EXPECT_TRUE(Views().IsOnShowing(UITowerFightPanel::Id));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::EmbattleView));

    // The first hero has no role and is dropped, so the second one moves up into the first cell.
    const auto unknown = ArmyInfo::fromJson(
        R"({"player":{},"heroList":[{},{"roleBaseInfo":{"id":"h1"},"curAttrData":{"id":"h1","curLife":5}}]})");
    UITowerFightPanel::Show(TowerMgr::Instance().addTagEnenmyData(2, unknown), 2);
    EXPECT_TRUE(heroes.Child(0)->IsActive());
    EXPECT_FALSE(heroes.Child(1)->IsActive()) << "one without a role can't fight";
}

TEST_F(TowerTest, GiftsTellWhatTheyHold)
{
    // The gift of floor 0 has been taken and that of floor 1 has not, so only floor 1 still offers
    // the first prize.
    TowerMgr::Instance().SetTowerData(Climb(0, 1));
    UITowerUnknowGift::Show(1);
    StepFor(0.5f);
    Picture("TowerUnknownGift");
    EXPECT_EQ(UiDriver::Text("UI_TowerUnknowGift/offset/goldNum"), "1000");
    EXPECT_TRUE(UiDriver::IsShown("UI_TowerUnknowGift/offset/firstGift"));
    UITowerUnknowGift::Show(0);
    EXPECT_FALSE(UiDriver::IsShown("UI_TowerUnknowGift/offset/firstGift"));
    EXPECT_EQ(engine::SceneObject::Find("UI_TowerUnknowGift/offset/Background")->Get<engine::Sprite>()->Height(), 145);
    Picture("TowerUnknownGiftTakenBefore");
    UiDriver::Click("UI_TowerUnknowGift/offset/CloseButton");
    EXPECT_FALSE(Views().IsOnShowing(UITowerUnknowGift::Id));

    const auto cells = [] // without the template and the coins
    { return engine::SceneObject::Find("UI_TowerGift/Scroll View/Grid")->ChildCount() - 2; };
    // Each entry is an id and an amount, and equal ids are added up: gold is 100 + 50 = 150, and
    // 801001 is 2 + 3 = 5. Gold and tower coins have labels of their own, so two cells remain. The
    // entry without an amount is skipped.
    UITowerGiftPanel::Show("1_100,6_20,801001_2,1_50,804001_1,801001_3,oops");
    StepFor(0.5f);
    Picture("TowerGift");
    EXPECT_EQ(UiDriver::Text("coinContent/goldLabel"), "150");
    EXPECT_EQ(UiDriver::Text("coinContent/towerCoin"), "20");
    EXPECT_EQ(cells(), 2);
    EXPECT_EQ(UiDriver::Text("UI_TowerGift/Scroll View/Grid/PART_GoodsItem(Clone)/showLabel").back(), '5');
    // An amount of 0 hides its label, and the cells of the last gift have to be gone.
    UITowerGiftPanel::Show("6_0");
    EXPECT_EQ(cells(), 0);
    EXPECT_FALSE(UiDriver::IsShown("coinContent/towerCoin"));
    EXPECT_FALSE(UiDriver::IsShown("coinContent/goldLabel"));
}
