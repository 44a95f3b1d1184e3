/*
 * Works on a Player directly, without a connection, and checks that his records agree after he
 * gains, pays or changes something. The fixture makes a world with one account and one player;
 * calls such as Give, PayAll or WearMagicWeapon change him, and Record or Amount read back what
 * was stored. Some tests also change what the world shares with him, its tables and its listeners
 * for deeds.
 */
#include "localserver/services/Privileges.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "support/Folders.h"
#include "support/LocalServer.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"

#include <boost/algorithm/string/replace.hpp>
#include <sstream>

using localserver::Deed;
using localserver::Player;

namespace
{

class LocalServerPlayer : public testing::Test
{
protected:
    // The record must exist, as the result of Find is dereferenced at once; tests for a missing
    // record call Find themselves.
    const Json::Object& Record(int32_t type, const std::string& id) { return *player.records.Find(type, id); }

    // The world has to be declared before the player: members are made in this order, and the
    // player is a reference to what the world has added.
    localserver::World world;
    Player& player = world.AddPlayer(world.AddAccount("a", "1"), 1, "阿福", 1);
};

} // namespace

TEST_F(LocalServerPlayer, GrowsWithExperience)
{
    const int64_t life = Record(DataSyn::ROLE_ATTR_ITEM, player.id).at("totalData").at("life").as_int64();
    // Levels 1 and 2 take 60 points each, so 170 points lead to level 3 with 50 left.
    player.Give(4, 60 + 60 + 50);
    EXPECT_EQ(Record(DataSyn::ROLE_BASE_ITEM, player.id).at("level"), 3);
    // The level is stored in two records, which must not differ.
    EXPECT_EQ(Record(DataSyn::USER_DATA, player.id).at("level"), 3);
    EXPECT_EQ(player.Amount(3), 120 + 20 + 20) << "each level brings power";
    EXPECT_EQ(player.Amount(4), 50);
    EXPECT_GT(Record(DataSyn::ROLE_ATTR_ITEM, player.id).at("totalData").at("life").as_int64(), life);
}

TEST_F(LocalServerPlayer, IsFullOfExperienceAtTheHighestLevel)
{
    player.Give(4, 1'000'000'000);
    const auto exp = [this] { return player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "exp"); };
    const int64_t level = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level");
    // A level beyond the highest takes 0 points; that is how the end of the table shows.
    EXPECT_EQ(player.ExperienceFor(level + 1), 0);
    EXPECT_EQ(exp(), player.ExperienceFor(level)) << "his settings show both numbers";
    // Once the number is full, further experience is dropped and not added up.
    player.Give(4, 100);
    EXPECT_EQ(exp(), player.ExperienceFor(level));
}

TEST_F(LocalServerPlayer, KeepsWhatTheTablesNoLongerKnow)
{
    const std::string lost = player.AddHero(203001);
    const std::string hero = player.AddHero(204001);
    const auto power = [](const Player& of, const std::string& role)
    { return of.records.Number(DataSyn::ROLE_ATTR_ITEM, role, "fighting"); };
    const std::string piece = player.records.Ids(DataSyn::FIX_NORM_EQUIP).front();
    // A hero, a piece of equipment and a title now name rows that the tables don't have. The other
    // hero's strength is set to 0, so that a number above 0 later can only come from a new
    // reckoning.
    player.records.Change(DataSyn::ROLE_BASE_ITEM, lost)["modeId"] = 299999;
    player.records.Change(DataSyn::FIX_NORM_EQUIP, piece)["cfgId"] = "99";
    player.records.Change(DataSyn::FIGHTING_GROWTH_DATA, player.id)["currentTitleKey"] = "99";
    player.records.Change(DataSyn::ROLE_ATTR_ITEM, hero)["fighting"] = 0;

    // Has to exist before the player is read again, to catch the lines of loading as well as those
    // of settling.
    LogLines log;
    Player again(world, player.Save());
    again.Complete();
    localserver::Services::Tell(world.services.onSettle, again);
    EXPECT_EQ(log.Count("299999_1"), 1) << log.All();
    EXPECT_EQ(log.Count("equipment 99"), 1) << log.All();
    // The unknown hero keeps the power that was saved, and his missing row must not stop the
    // reckoning for the other one.
    EXPECT_EQ(power(again, lost), power(player, lost));
    EXPECT_GT(power(again, hero), 0) << "the others grow as always";
    EXPECT_TRUE(again.records.Find(DataSyn::FIX_NORM_EQUIP, piece));
}

TEST_F(LocalServerPlayer, GetsAHeroOnce)
{
    const int64_t fighting = Record(DataSyn::USER_TMP_GAME_DATA, player.id).at("fightingAll").as_int64();
    player.Give(203001, 1);
    EXPECT_EQ(Record(DataSyn::USER_HEROS, player.id).at("heroIds").as_array().size(), 4u);
    EXPECT_GT(Record(DataSyn::USER_TMP_GAME_DATA, player.id).at("fightingAll").as_int64(), fighting);
    EXPECT_EQ(player.Amount(704003), 0);
    // The second time the list of heroes stays as long as it was, and he gets soul stones in place
    // of the hero.
    player.Give(203001, 1);
    EXPECT_EQ(Record(DataSyn::USER_HEROS, player.id).at("heroIds").as_array().size(), 4u);
    EXPECT_EQ(player.Amount(704003), 10) << "as many soul stones as the client shows";
}

TEST_F(LocalServerPlayer, GetsHeroesOnceTheTablesHaveThem)
{
    // Another one, who is in all but his numbers like the last.
    const TestFolder content;
    const std::string folder = "Assets/Config/";
    // copy makes the last folder of its target but not the ones above it.
    std::filesystem::create_directories(content.Path() / "Assets");
    std::filesystem::copy(InSource("content/" + folder), content.Path() / folder,
                          std::filesystem::copy_options::recursive);
    for (const std::string& table : {folder + "role/RoleCfg.csv", folder + "skillCfg/SkillCfg.csv"})
    {
        // The stream has its own copy of the text, so longer can grow while the rows are read. The
        // table must end with a line break, or the first new row would join the last old one.
        std::istringstream rows(content.Read(table));
        std::string longer = rows.str();
        for (std::string row; std::getline(rows, row);)
        {
            if (row.starts_with("205001"))
            {
                // Replaces the number wherever it stands in the row, so a longer number that
                // contains it changes too: 20500101 would become 20600101.
                longer += boost::replace_all_copy(row, "205001", "206001") + "\n";
            }
        }
        content.Write(table, longer);
    }
    // Has to follow the writing, because the tables are read from the folder with the new rows.
    world.tables = localserver::Tables(content.Path());

    player.Give(206001, 1);
    ASSERT_TRUE(player.records.Find(DataSyn::ROLE_BASE_ITEM, player.id + "_206001"));
    // Career 5 and the stones 704005 below come with the row that he was copied from.
    EXPECT_EQ(Record(DataSyn::ROLE_BASE_ITEM, player.id + "_206001").at("careerType"), 5);
    EXPECT_EQ(player.Amount(206001), 0) << "no item of the bag";
    player.Give(206001, 1);
    EXPECT_EQ(player.Amount(704005), 10);
    player.Give(309001, 1); // a boss has a row too
    EXPECT_FALSE(player.records.Find(DataSyn::ROLE_BASE_ITEM, player.id + "_309001"));
}

TEST_F(LocalServerPlayer, PaysAllOfAPriceOrNothing)
{
    using Costs = std::vector<std::pair<int32_t, int32_t>>;
    constexpr int32_t Coin = 1;
    constexpr int32_t Key = 803001; // he has two
    const int64_t coins = player.Amount(Coin);
    // The key is named twice: 2 + 1 = 3 is more than his two, though either entry alone could be
    // paid. So the amounts of one item have to be added up before anything is taken.
    EXPECT_FALSE(player.PayAll(Costs{{Coin, 10}, {Key, 2}, {Key, 1}}));
    EXPECT_FALSE(player.PayAll(Costs{{Coin, 10}, {Key, 1}}, -1));
    EXPECT_EQ(player.Amount(Coin), coins);
    EXPECT_EQ(player.Amount(Key), 2);
    EXPECT_TRUE(player.PayAll(Costs{{Coin, 10}, {Key, 1}, {Key, 1}}));
    EXPECT_EQ(player.Amount(Coin), coins - 10);
    EXPECT_EQ(player.Amount(Key), 0);
}

TEST_F(LocalServerPlayer, TellsWhatHeDoes)
{
    std::vector<std::vector<int64_t>> deeds;
    // The listener writes into a local vector, so no deed may follow once the test body has ended.
    world.services.onDeed.push_back(
        [&](const Player&, const Deed& deed) {
            deeds.push_back({deed.kind, deed.what, deed.count});
        });
    player.Pay(2, 30);
    // He can't pay this, so it must not appear among the deeds.
    player.Pay(2, 1'000'000);
    player.Give(203001, 1);
    // Level 1 takes 60 of the 100 points, so he reaches level 2 within this call. That is why
    // ReachLevel and the 20 of item 3 are told before the gain of the points themselves.
    player.Give(4, 100);
    player.SetVip(2);
    EXPECT_EQ(deeds, (std::vector<std::vector<int64_t>>{{Deed::Spend, 2, 30},
                                                        {Deed::GainHero, 203001, 1},
                                                        {Deed::ReachLevel, 0, 2},
                                                        {Deed::Gain, 3, 20},
                                                        {Deed::Gain, 4, 100},
                                                        {Deed::ReachVip, 0, 2}}));
    EXPECT_EQ(localserver::PrivilegeOf(player, Privilege::skillThreshold), 30);
    // The privilege follows the present VIP level downwards too; nothing is kept from the higher
    // one.
    player.SetVip(0);
    EXPECT_EQ(localserver::PrivilegeOf(player, Privilege::skillThreshold), 10);
}

TEST_F(LocalServerPlayer, FightsWithOneMagicWeapon)
{
    // A copy, because the record is about to change.
    const std::string before(Record(DataSyn::USER_MAGIC, player.id).at("id").as_string());
    player.Give(602001, 2);
    const std::string next = player.records.Ids(DataSyn::USER_ITEM_BAG).back();
    player.WearMagicWeapon(next);
    EXPECT_EQ(Record(DataSyn::USER_MAGIC, player.id).at("id"), next.c_str());
    for (const std::string& item : player.records.Ids(DataSyn::USER_ITEM_BAG))
    {
        const Json::Object& attributes = Record(DataSyn::USER_ITEM_BAG, item).at("allExtendAttr").as_object();
        // Attribute 3 with the value 1 marks the weapon in use, and no other item may have it.
        // contains comes first, since at throws for an absent key.
        EXPECT_EQ(attributes.contains("3") && attributes.at("3") == "1", item == next) << item;
    }
    EXPECT_NE(before, next);
    EXPECT_EQ(player.Amount(602001), 2) << "not counting the one in use";
    // With the former weapon and the two new ones he has three. The one in use can't be paid, so
    // two can go and the third is refused.
    EXPECT_TRUE(player.Pay(602001, 2));
    EXPECT_FALSE(player.Pay(602001, 1));
}
