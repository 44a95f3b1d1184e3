/*
 * Tests how lineups are stored, refused and read back. A request carries a type and a key; the
 * type names the record, and each key has an entry of its own within it. Refused lineups must
 * leave the record as it was.
 */
#include "localserver/services/Lineups.h"
#include "ServiceTest.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

using BattleCommon::BattleCommonReqMsg;
using BattleCommon::BattleCommonRspMsg;
using Places = std::vector<std::pair<std::string, int32_t>>;

class LineupsTest : public ServiceTest
{
protected:
    bool Store(int32_t type, const std::string& key, const Places& places)
    {
        BattleCommonReqMsg request;
        request.set_reqtype(BattleCommon::Updata);
        request.set_positiontype(type);
        request.set_recordkey(key);
        for (const auto& [role, position] : places)
        {
            *request.add_battleheroposition() = BattleCommon::CreateBattleHeroPosition(role, position);
        }
        return Ask<BattleCommonRspMsg>(MsgDef::MSG_BATTLE_COMMON, request).issuccess();
    }
    // The record's id is the type written as text, so type 5 is found under "5".
    EmbattleInfo Stored(const char* type) const
    {
        return player.records.Get<EmbattleInfo>(DataSyn::EmbattleInfo, type);
    }
};

TEST_F(LineupsTest, EachKeyHasItsOwn)
{
    const std::string hero = player.AddHero(203001);
    EXPECT_TRUE(Store(5, "copy", {{player.id, 0}, {hero, 4}}));
    EXPECT_TRUE(Store(5, "other", {{player.id, 0}}));
    EXPECT_TRUE(Store(11, "tower", {{player.id, 0}}));
    const EmbattleInfo usual = Stored("5");
    // Two keys of one type make two entries in one record, while type 11 has a record to itself.
    ASSERT_EQ(usual.posInfo.size(), 2u);
    const auto fighting = [this](const std::string& role)
    { return player.records.Number(DataSyn::ROLE_ATTR_ITEM, role, "fighting"); };
    // The team's power is that of the "copy" lineup with both heroes. The lineups stored later,
    // with the main role alone, don't change it.
    EXPECT_EQ(player.records.Number(DataSyn::USER_GLOBAL_DATA_SYN, player.id, "fightingTeam"),
              fighting(player.id) + fighting(hero));
    EXPECT_EQ(usual.posInfo[0]->GetHeroPosition(hero), 4);
    EXPECT_EQ(Stored("11").posInfo.size(), 1u);
}

TEST_F(LineupsTest, WhatIsNoLineupIsRefused)
{
    const std::string hero = player.AddHero(203001);
    // In this order: nobody at all, no main role, a hero he doesn't own, two in one position, a
    // position beyond the last one, 4, and one hero in two positions.
    for (const Places& places :
         {Places{}, Places{{hero, 1}}, Places{{player.id, 0}, {"stranger", 1}}, Places{{player.id, 0}, {hero, 0}},
          Places{{player.id, 0}, {hero, 5}}, Places{{player.id, 0}, {hero, 1}, {hero, 2}}})
    {
        EXPECT_FALSE(Store(5, "copy", places));
    }
    EXPECT_EQ(Stored("5").posInfo[0]->pos.size(), 3u) << "as every new player has it";
}

TEST_F(LineupsTest, TheMainRoleIsInEachHoweverItWasSaved)
{
    EmbattleInfo saved = Stored("5");
    // Makes a saved lineup that Store would refuse, which is why it is written straight into the
    // records.
    std::erase_if(saved.posInfo[0]->pos, [this](const EmbattleHeroPosition& place) { return place.id == player.id; });
    player.records.Set(DataSyn::EmbattleInfo, "5", saved);
    const auto lineup = localserver::StoredLineup(player, "copy");
    // What is read back is the main role alone; the others of the saved lineup are not kept.
    ASSERT_EQ(lineup.size(), 1u);
    EXPECT_EQ(lineup[0].id, player.id);
}
