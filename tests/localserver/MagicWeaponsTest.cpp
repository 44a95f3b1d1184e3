/*
 * Checks how magic weapons are taken up, upgraded, evolved, smelted, inherited, decomposed and
 * composed. The fixture sends each action as a request and then reads the bag, the carried weapon
 * and the role's attributes from the player's records. Tests compare amounts before and after, so
 * a refused action can be seen to cost nothing. The level of the main role caps that of a weapon,
 * so some tests set the role's level first.
 */
#include "ServiceTest.h"

#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"

#include <algorithm>

using namespace MagicService;

namespace
{

class LocalServerMagicWeapons : public ServiceTest
{
protected:
    // Gives enough level, coin and stones that a refusal comes from the rule under test and not
    // from poverty. The level is written straight into the record.
    LocalServerMagicWeapons()
    {
        player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 30;
        player.Give(1, 1'000'000);
        player.Give(805001, 1'000);
        player.Give(805002, 1'000);
    }
    // Takes the last id in the bag for that of the new item, so it suits models that get an entry
    // of their own, as weapons do.
    std::string Give(int32_t model)
    {
        player.Give(model, 1);
        return player.records.Ids(DataSyn::USER_ITEM_BAG).back();
    }
    // Returns a copy. Whoever changes it has to write it back with Set, as the test with the
    // smelted weapon does.
    tagItemData Weapon(const std::string& id) const
    {
        return player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, id);
    }
    // Inheritance names two weapons in a message of its own, the giver as id and the receiver as
    // toid. The other actions just need the id. Anything but SUCCESS counts as a refusal.
    bool Do(eMagicType type, const std::string& id, const std::string& heir = {})
    {
        MsgMagicRequest request;
        request.set_magictype(type);
        if (heir.empty())
        {
            request.set_id(id);
        }
        else
        {
            request.mutable_inheritreqmsg()->set_id(id);
            request.mutable_inheritreqmsg()->set_toid(heir);
        }
        return Ask<MsgMagicResponse>(MsgDef::MSG_MAGIC, request).emagicresulttype() == SUCCESS;
    }
    std::string Level(const std::string& id) const { return *Weapon(id).getExtendAttr(ItemBag::Magic_Level); }
    // Ends at the wanted level or at the first refused upgrade, so it can't loop for ever when
    // stones run out; the check afterwards then reports the level that was reached.
    void RaiseTo(int32_t level, const std::string& id)
    {
        while (Level(id) != std::to_string(level) && Do(Magic_Upgrade, id))
        {
        }
        EXPECT_EQ(Level(id), std::to_string(level));
    }
    bool Has(const std::string& id) const { return player.records.Find(DataSyn::USER_ITEM_BAG, id) != nullptr; }
};

} // namespace

TEST_F(LocalServerMagicWeapons, GrowWithTheMainRole)
{
    const std::string weapon = Give(602001);
    const int64_t stones = player.Amount(805001);
    EXPECT_TRUE(Do(Magic_TAKE, weapon));
    EXPECT_TRUE(Do(Magic_Upgrade, weapon));
    // The step from level 1 to 2 costs one stone.
    EXPECT_EQ(player.Amount(805001), stones - 1);
    // The carried weapon has a record of its own under the player's id, and an upgrade must show
    // there too.
    const auto carried = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    EXPECT_EQ(carried.id, weapon);
    EXPECT_EQ(carried.getExtendAttr(ItemBag::Magic_Level), "2") << "the client's bag leaves it out";
    // Role and weapon are now both at level 2, and a weapon may not outgrow the role.
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 2;
    EXPECT_FALSE(Do(Magic_Upgrade, weapon));
    EXPECT_FALSE(Do(Magic_Upgrade, "nothing"));
}

TEST_F(LocalServerMagicWeapons, MakeTheMainRoleStronger)
{
    const auto role = [this] { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, player.id); };
    const RoleAttrData before = role();
    // A player starts out with a weapon in hand, so nothing has to be given or taken up first.
    const std::string carried = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id).id;
    // Seven upgrades, from level 1 to level 8.
    for (int32_t level = 1; level < 8; ++level)
    {
        EXPECT_TRUE(Do(Magic_Upgrade, carried));
    }
    const RoleAttrData now = role(); // its window says what it gives at a level
    // The role gains the difference between the weapon's levels, not the new value on top of the
    // old: life goes from 132 to 1094, which makes 962 more.
    EXPECT_EQ(now.totalData.life - before.totalData.life, 1094 - 132);
    EXPECT_EQ(now.totalData.Attack() - before.totalData.Attack(), 141 - 17);
    EXPECT_EQ(now.totalData.physiqueDef - before.totalData.physiqueDef, 91 - 11);
    EXPECT_GT(now.fighting, before.fighting);

    // Changing the weapon must take away all that the grown one gave; a new one at level 1 brings
    // the role back to where it began.
    EXPECT_TRUE(Do(Magic_TAKE, Give(602001)));
    EXPECT_EQ(role().totalData.life, before.totalData.life) << "a new one of the same kind";

    // Replaces the attributes by a record that knows the hero's id and nothing else. Complete has
    // to work them out again, the weapon's share included.
    player.records.Set(DataSyn::ROLE_ATTR_ITEM, player.id, RoleAttrData{.heroId = player.id});
    player.Complete();
    EXPECT_EQ(role().totalData.life, before.totalData.life) << "saved by a server that knew less";
}

TEST_F(LocalServerMagicWeapons, AreNoMaterialOfTheirOwn)
{
    const std::string weapon = Give(602101);
    // The weapon itself is the one piece of its model here, and it must not count as its own copy.
    EXPECT_FALSE(Do(Magic_Evolution, weapon)) << "it takes a copy";
    EXPECT_EQ(Weapon(weapon).modelId, 602101);
    const std::string copy = Give(602101);
    EXPECT_TRUE(Do(Magic_Evolution, weapon));
    EXPECT_EQ(Weapon(weapon).modelId, 602102);
    EXPECT_FALSE(Has(copy));
    // No further copy has been given, so the second stage asks for none.
    EXPECT_TRUE(Do(Magic_Evolution, weapon));
    EXPECT_FALSE(Do(Magic_Evolution, weapon)) << "the last stage";
}

TEST_F(LocalServerMagicWeapons, UseUpTheLeastGrownCopy)
{
    const std::string smelted = Give(602101);
    tagItemData item = Weapon(smelted);
    item.SetExtendAttr(ItemBag::Magic_Aptitude, "20");
    // Weapon returned a copy, so the changed aptitude counts once it is written back.
    player.records.Set(DataSyn::USER_ITEM_BAG, smelted, item);
    const std::string grown = Give(602101);
    RaiseTo(6, grown);
    const std::string copy = Give(602101);
    // Evolves a fourth weapon while three copies lie in the bag: one smelted, one at level 6, one
    // plain. The plain one is used up. The evolved weapon has another model now and is no
    // candidate in the next round.
    EXPECT_TRUE(Do(Magic_Evolution, Give(602101)));
    EXPECT_TRUE(Has(grown));
    EXPECT_FALSE(Has(copy));

    const int64_t stones = player.Amount(805001);
    EXPECT_TRUE(Do(Magic_Evolution, Give(602101)));
    EXPECT_FALSE(Has(grown)) << "its levels come back";
    EXPECT_TRUE(Has(smelted)) << "aptitude doesn't";
    // The evolution costs 10 stones, and 6 come back for the levels of the copy: a loss of 4 in
    // all.
    EXPECT_EQ(player.Amount(805001), stones - 10 + 6);
    EXPECT_EQ(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(),
              "被消耗的诛仙剑升过级，已返还强化石6个");
}

TEST_F(LocalServerMagicWeapons, DontUseUpWhatFightsInThePeakArena)
{
    player.SetHero(player.id, "level", 30);
    const std::string weapon = Give(602101);
    const std::string fighting = Give(602101);
    PeakArenaService::MsgArenaRequest teams;
    teams.set_arenatype(PeakArenaService::CHANGE_HERO);
    for (int32_t id = 1; id <= 3; ++id)
    {
        teams.add_teams()->set_teamid(id);
    }
    // Gives the weapon to the second of the three teams.
    teams.mutable_teams(1)->set_magicid(fighting);
    const auto stored = Ask<PeakArenaService::MsgArenaResponse>(MsgDef::MSG_PEAK_ARENA, teams);
    // Unless the teams are stored, nothing protects the weapon and the checks below would say
    // nothing.
    ASSERT_NE(stored.arenaresulttype(), PeakArenaService::ARENA_FAIL);

    const int64_t stones = player.Amount(805001);
    // The one copy is in a team, so the evolution is refused, and before any stones are taken.
    EXPECT_FALSE(Do(Magic_Evolution, weapon));
    EXPECT_EQ(player.Amount(805001), stones);
    Give(602101);
    EXPECT_TRUE(Do(Magic_Evolution, weapon));
    EXPECT_TRUE(Has(fighting));
}

TEST_F(LocalServerMagicWeapons, GiveBackLessThanTheyHaveEaten)
{
    constexpr int32_t Most = 60;
    // The role has to reach 60 too, or the upgrades would stop at its level.
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = Most;
    // One 805002 counts as five 805001, so the sum can be compared whichever kind is spent or
    // handed back.
    const auto worth = [this] { return player.Amount(805001) + 5 * player.Amount(805002); }; // in plain stones
    const std::string weapon = Give(602001);
    const int64_t before = worth();
    RaiseTo(Most, weapon);
    const int64_t eaten = before - worth();
    ItemBag::MsgItemBagRequest request;
    request.set_requesttype(ItemBag::ItemBag_MagicWeapon_Decompose);
    request.mutable_useiteminfo()->set_dbid(weapon);
    request.mutable_useiteminfo()->set_count(1);
    Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request);
    EXPECT_FALSE(Has(weapon));
    // Three stones for the weapon and 60% of those it has eaten, rounded down by the integer
    // division: 101 eaten give 3 + 60 = 63.
    EXPECT_EQ(worth(), before - eaten + 3 + eaten * 6 / 10) << "and three for the weapon";
}

TEST_F(LocalServerMagicWeapons, HandTheirGrowthOn)
{
    const std::string source = Give(602001);
    const std::string heir = Give(602002);
    RaiseTo(6, source);
    // The giver is at level 1 and the receiver at 6: growth isn't handed to a weapon that has
    // more.
    EXPECT_FALSE(Do(Magic_Inherit, heir, source));
    const int64_t coin = player.Amount(1);
    // The levels move instead of being copied: the giver falls back to 1. It costs 300 coin.
    EXPECT_TRUE(Do(Magic_Inherit, source, heir));
    EXPECT_EQ(Level(source), "1");
    EXPECT_EQ(Level(heir), "6");
    EXPECT_EQ(player.Amount(1), coin - 300);
}

TEST_F(LocalServerMagicWeapons, GetAnotherAptitudeByChance)
{
    const std::string weapon = Give(602101); // with the aptitude 5
    std::set<std::string> seen;
    // A single smelting may bring the old value again, so forty of them are gathered in a set,
    // which counts different values. More than five must turn up, and none above 30.
    for (int32_t i = 0; i < 40; ++i)
    {
        Do(Magic_Smelt, weapon);
        seen.insert(*Weapon(weapon).getExtendAttr(ItemBag::Magic_Aptitude));
    }
    EXPECT_GT(seen.size(), 5u);
    EXPECT_TRUE(std::ranges::all_of(seen, [](const std::string& each) { return std::stoi(each) <= 30; }));
}

TEST_F(LocalServerMagicWeapons, AreMadeOfPieces)
{
    player.Give(604001, 12);
    ItemBag::MsgItemBagRequest request;
    request.set_requesttype(ItemBag::ItemBag_Compose);
    request.add_compose()->set_mateid(604001);
    request.mutable_compose(0)->set_composecount(1);
    const int64_t coin = player.Amount(1);
    // Success is answered without rspinfo. One weapon takes 10 of the 12 pieces and 1,000 coin;
    // the 2 that remain are too few for the same request again.
    EXPECT_FALSE(Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request).has_rspinfo());
    EXPECT_EQ(player.Amount(602101), 1);
    EXPECT_EQ(player.Amount(604001), 2);
    EXPECT_EQ(player.Amount(1), coin - 1'000);
    EXPECT_FALSE(Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request).rspinfo().success());
}
