/*
 * Checks how a fighter's battle data is built from an army's entry or a monster's, and how
 * BattleRoleControl hands out such data team by team. Fighter makes the entries that the first two
 * tests feed to the constructors of BattleRoleData. The last test follows the index that the
 * queries of our teams share: the roles to bring next are read at the index, the main player from
 * the team before it.
 */
#include "battle/units/BattleRoleControl.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/BattleTest.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/SkillCfg.h"

class BattleRoleDataTest : public BattleTest
{
protected:
    // Id and model are set apart, so TemplateID shows which of them was used: model 201001 with
    // star level 1 gives "201001_1", while a monster of the server keeps its id.
    static std::shared_ptr<ArmyHero> Fighter(const std::string& id, int32_t model)
    {
        auto fighter = std::make_shared<ArmyHero>();
        fighter->roleBaseInfo = std::make_shared<RoleBaseInfo>();
        fighter->roleBaseInfo->id = id;
        fighter->roleBaseInfo->modeId = model;
        fighter->roleBaseInfo->starLevel = 1;
        fighter->attrData = std::make_shared<AttrData>();
        fighter->attrData->life = 4321;
        return fighter;
    }
};

TEST_F(BattleRoleDataTest, OnlyTheMainRoleUsesTheArmysWeapon)
{
    const auto weapon = ItemCfgHelper::getMagicCfg()[0];
    const auto magic = std::make_shared<ArmyMagic>(weapon->id, 3);
    const BattleRoleData player(*Fighter("p", 201001), true, magic, nullptr);
    const BattleRoleData hero(*Fighter("h", 201001), false, magic, nullptr);
    EXPECT_EQ(player.TemplateID, "201001_1");
    EXPECT_EQ(player.m_FightForce->curLife, 4321);
    EXPECT_EQ(player.m_FightForce->FightForceMagicCfg, weapon);
    EXPECT_EQ(player.m_FightForce->MaxMagicPoint, FightForce::FullMagic);
    EXPECT_EQ(hero.MagicData, magic);
    // The hero still carries the weapon in MagicData, but his gauge has a maximum of 0, so the
    // weapon's presence alone doesn't tell who may use it.
    EXPECT_EQ(hero.m_FightForce->MaxMagicPoint, 0);

    // No weapon has the id 1, so even the main role is left without a gauge, and one error is
    // logged.
    const BattleRoleData unarmed(*Fighter("p", 201001), true, std::make_shared<ArmyMagic>(1, 1), nullptr);
    EXPECT_EQ(unarmed.m_FightForce->MaxMagicPoint, 0);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1u);
}

TEST_F(BattleRoleDataTest, AMonsterOfTheServerIsKnownByItsRow)
{
    const auto entry = Fighter("3010011", 301001);
    entry->positionOffset = std::make_shared<ArmyVector3>(ArmyVector3{4, 0, 6});
    const BattleRoleData monster(*entry);
    EXPECT_EQ(monster.TemplateID, "3010011");
    EXPECT_EQ(monster.Name, "石头精");
    EXPECT_EQ(monster.PositionOffset.z, 6);
    EXPECT_EQ(monster.m_FightForce->life, 4321);
    EXPECT_EQ(monster.m_FightForce->physiqueAttack, 67) << "attacks are those of the row";
}

TEST_F(BattleRoleDataTest, SkillsKeepTheirPlacesPastMissingOnes)
{
    const std::string skill = "30100100_1";
    // An empty id and "none" give no item but use up their place, so the second skill gets order
    // 3, its index in the list, rather than 1.
    const auto items = BattleRoleData::CreateSkillItems({skill, "", "none", skill});
    ASSERT_EQ(items.size(), 2u);
    EXPECT_EQ(items[0]->order, 0);
    EXPECT_EQ(items[1]->order, 3);
    EXPECT_EQ(items[1]->skillId, skill);
}

TEST_F(BattleRoleDataTest, TeamsComeOneAfterTheOther)
{
    BattleRoleControl& teams = battle.teams;
    const auto add = [&](int32_t team, const std::string& id, bool isMainPlayer)
    {
        const auto role = std::make_shared<BattleRoleData>();
        role->TemplateID = id;
        role->IsMainPlayer = isMainPlayer;
        teams.AddRoleDataToOurTeam(team, role);
        return role;
    };
    const auto player = add(0, "101_1", true);
    const auto hero = add(0, "201001_3", false);
    const auto second = add(1, "102_1", true);
    // A null role is dropped on entry: team 1 is later read back with its one member.
    teams.AddRoleDataToOurTeam(1, nullptr);

    EXPECT_EQ(teams.GetMainPlayerByOurTeam(), nullptr) << "no team has come yet";
    EXPECT_EQ(teams.GetTeamRoleDataFromOur(), (BattleRoleControl::Team{player, hero}));
    teams.IncrementOurTeamIndex();
    EXPECT_EQ(teams.GetMainPlayerByOurTeam(), player);
    EXPECT_EQ(teams.GetTeamRoleDataFromOur(), BattleRoleControl::Team{second});
    EXPECT_TRUE(teams.HasNextRoundByOurTeam());
    teams.IncrementOurTeamIndex();
    EXPECT_FALSE(teams.HasNextRoundByOurTeam());
    EXPECT_TRUE(teams.GetTeamRoleDataFromOur().empty());
    // The id is given without its star level and still finds "201001_3", in a team that the index
    // has already passed.
    EXPECT_EQ(teams.GetOurTeamRoleDataWithTemplateId("201001"), hero);

    teams.Clean();
    EXPECT_TRUE(teams.GetOurTeamAllRoleData().empty());
    EXPECT_EQ(teams.GetOurTeamIndex(), 0);
}
