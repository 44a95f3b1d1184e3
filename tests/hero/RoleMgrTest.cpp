/*
 * Checks what the hero manager works out from the player's records: the order of the roster, the
 * state of each place for equipment, who can use an item, the red mark, returned materials and
 * heroes already seen. Each test feeds records through Sync and asks again, so later steps build
 * on earlier ones. The main role has level 12 and two stars throughout, which is why his table id
 * is 100001_2.
 */
#include "hero/RoleMgr.h"

#include "equipment/EquipIconData.h"
#include "hero/HeroMgr.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/tagRoleData.h"
#include "support/PlayerTest.h"
#include "tables/role/RoleCfg.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class Roles : public PlayerTest
{
protected:
    Roles() { Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"}, Base("me", 100001, 12, 2)}); }
    static std::vector<EquipItemState> Places(const std::string& templateId)
    {
        std::vector<EquipItemState> states;
        for (const auto& place : RoleMgr::GetEquipIconDataList(templateId))
        {
            states.push_back(place->state);
        }
        return states;
    }
    // The mark is kept and not worked out when asked for, so it has to be updated first or the
    // answer would be that of an earlier state.
    static bool IsRedMarkShown()
    {
        RoleMgr::Instance().updateShowRed();
        return RoleMgr::Instance().isShowRed();
    }
};

TEST_F(Roles, StandInTheRosterByStrengthAfterTheMainRole)
{
    // Power decides first, then level, then the model. h2 leads with 1200; h3, h4 and h1 share
    // 900, where h3 wins by level 25, and h4 comes before h1 at level 20 because 204001 is larger
    // than 201001. The main role is first although he has no power here.
    Sync({Base("h1", 201001, 20), Power("h1", 900), Base("h2", 202001, 1), Power("h2", 1200), Base("h3", 203001, 25),
          Power("h3", 900), Base("h4", 204001, 20), Power("h4", 900)});
    std::vector<std::string> ids;
    for (const auto& role : RoleMgr::AllActivateRoleDataList())
    {
        ids.push_back(role->UUID());
    }
    EXPECT_THAT(ids, ElementsAre("me", "h2", "h3", "h4", "h1")) << "of equal ones the larger model first";
    EXPECT_EQ(RoleMgr::ActivateRoleCfgIds().front(), "100001_2");
}

TEST_F(Roles, PlacesForEquipmentTellWhatCouldBeDone)
{
    using enum EquipItemState;
    Sync({Worn("me", 0, 700001, 3), Stack(700002, 1), Stack(700006, 1)});
    EXPECT_THAT(Places("100001_2"), ElementsAre(On, Green_CanWear, NotEnough, NotEnough, NotEnough, Green_CanWear));
    EXPECT_EQ(RoleMgr::GetEquipIconDataList("100001_2").front()->attachLevel, 3);

    // The hero has level 9, one short of what the last place asks for, so the same item that is
    // green for the main role is grey for him.
    Sync({Base("h", 201001, 9), Stack(702001, 10)});
    EXPECT_THAT(Places("201001_1"),
                ElementsAre(Green_CanCompose, Green_CanWear, NotEnough, NotEnough, NotEnough, Gray_CanWear))
        << "ten pieces make the sword, and the ring takes level 10";
    Sync({Stack(702001, 9)});
    EXPECT_EQ(Places("201001_1").front(), MateAvailable) << "a level that is open gives the tenth";

    EXPECT_THAT(Places("202001_1"), testing::Each(None)) << "the player lacks him";
    // Each also accepts an empty list, so the size has to be checked too. An unknown role, by
    // contrast, has no places at all.
    EXPECT_EQ(Places("202001_1").size(), 6u);
    EXPECT_TRUE(Places("7_1").empty());
}

TEST_F(Roles, WhoCouldWearAPiece)
{
    // h2 already wears this sword and is left out for it, while h1 is left out for the ring
    // because of his level.
    Sync({Base("h1", 201001, 9), Base("h2", 202001, 20), Worn("h2", 0, 700001)});
    EXPECT_THAT(RoleMgr::GetRoleIdsByCanWearId(700001), ElementsAre("100001_2", "201001_1"));
    EXPECT_THAT(RoleMgr::GetRoleIdsByCanWearId(700006), ElementsAre("100001_2", "202001_1")) << "from level 10 on";
    EXPECT_TRUE(RoleMgr::GetRoleIdsByCanWearId(700011).empty()) << "of the next quality";
    EXPECT_EQ(RoleMgr::GetRoleIdsByCanComposeId(702001), RoleMgr::GetRoleIdsByCanWearId(700001));
}

TEST_F(Roles, TheRedMarkShowsWhatWaits)
{
    EXPECT_FALSE(IsRedMarkShown());
    Sync({Stack(700001, 1)});
    EXPECT_TRUE(IsRedMarkShown());
    Sync({Stack(700001, 0), Stack(704001, 9)});
    // Called after the records have changed, as it judges the soul stones the player has at that
    // moment: nine don't summon 201001, ten do. Once he is owned, the same ten no longer raise the
    // mark.
    RoleMgr::Instance().UpdateRedTip(true, 704001);
    EXPECT_FALSE(IsRedMarkShown());
    Sync({Stack(704001, 10)});
    RoleMgr::Instance().UpdateRedTip(true, 704001);
    EXPECT_TRUE(IsRedMarkShown()) << "a hero can be summoned";
    Sync({Base("h", 201001, 1)});
    RoleMgr::Instance().UpdateRedTip(true, 704001);
    EXPECT_FALSE(IsRedMarkShown());
}

TEST_F(Roles, GivenUpEquipmentLeavesItsMaterials)
{
    Sync({Worn("me", 0, 700001, 5, 30), Worn("me", 1, 700002)});
    const auto worn = Player().GetEquipList();
    // 30, and 100 for the levels before; a piece of the material is worth 50.
    EXPECT_EQ(RoleMgr::backAdvanceMate(worn), (std::map<int32_t, int32_t>{{804001, 2}}));
    EXPECT_TRUE(RoleMgr::backAdvanceMate({worn.back()}).empty());
}

TEST_F(Roles, AHeroIsNewOnlyOnce)
{
    Sync({Base("h", 201001, 1)});
    auto* mgr = &RoleMgr::Instance();
    // Remembers the heroes owned now. Asking about another one answers false once and remembers
    // him as well, so the question changes the answer to the next one.
    mgr->UpdateModeIdList();
    EXPECT_TRUE(mgr->isHaveHero(201001));
    EXPECT_FALSE(mgr->isHaveHero(202001));
    EXPECT_TRUE(mgr->isHaveHero(202001));
    mgr->AddBeforeId("203001");
    Logout();
    Login();
    EXPECT_FALSE(RoleMgr::Instance().isHaveHero(201001)) << "another account";
    EXPECT_TRUE(RoleMgr::Instance().UpdateBeforModeIdList().empty());
}

TEST_F(Roles, AStarRaisesAttributesThatPlayersKnow)
{
    const auto before = CONFIG_role::RoleCfg::GetByKey("201001_1");
    const auto after = CONFIG_role::RoleCfg::GetByKey("201001_2");
    // The new star comes first, the old one second. Only attributes that have changed and that
    // players know are listed, so neither the star itself nor the unchanged energy appears.
    const AttributeSums gains = RoleMgr::GetDiffernetial(*after, *before);
    EXPECT_EQ(gains.at("life"), after->life - before->life);
    EXPECT_FALSE(gains.contains("starLevel"));
    EXPECT_FALSE(gains.contains("energy")) << "as before";
    EXPECT_EQ(RoleMgr::GetJobSpriteName(eCareerType::Magican), "JiaoBiao_ShuShi_02") << "with the main role's stars";
}

TEST_F(Roles, SourcesOfAttributesAreNamed)
{
    // Each line is a source and, behind the dash, its attributes. Unknown names, names without a
    // value and empty lines are dropped; a source without attributes keeps its heading.
    EXPECT_EQ(HeroMgr::DescribeSources("装备-life:120;LifePercent:30;unknown:5;life;\n\n羁绊\n"),
              "<color=yellow>装备--</color><color=green>生命：120；生命：30；</color>\n"
              "<color=yellow>羁绊--</color><color=green></color>\n");
    EXPECT_EQ(HeroMgr::DescribeSources(""), "");
}
