#include "ServiceTest.h"

#include "playerdata/HeroRecords.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MagicService/MagicService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <algorithm>

using namespace MagicService;

namespace
{

class LocalServerMagicWeapons : public ServiceTest
{
protected:
    LocalServerMagicWeapons()
    {
        player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 30;
        player.Give(1, 1'000'000);
        player.Give(805001, 1'000);
        player.Give(805002, 1'000);
    }
    std::string Give(int32_t model)
    {
        player.Give(model, 1);
        return player.records.Ids(DataSyn::USER_ITEM_BAG).back();
    }
    tagItemData Weapon(const std::string& id) const
    {
        return player.records.Get<tagItemData>(DataSyn::USER_ITEM_BAG, id);
    }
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
};

} // namespace

TEST_F(LocalServerMagicWeapons, GrowWithTheMainRole)
{
    const std::string weapon = Give(602001);
    const int64_t stones = player.Amount(805001);
    EXPECT_TRUE(Do(Magic_TAKE, weapon));
    EXPECT_TRUE(Do(Magic_Upgrade, weapon));
    EXPECT_EQ(player.Amount(805001), stones - 1);
    const auto carried = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id);
    EXPECT_EQ(carried.id, weapon);
    EXPECT_EQ(carried.getExtendAttr(ItemBag::Magic_Level), "2") << "the client's bag leaves it out";
    player.records.Change(DataSyn::USER_DATA, player.id)["level"] = 2;
    EXPECT_FALSE(Do(Magic_Upgrade, weapon));
    EXPECT_FALSE(Do(Magic_Upgrade, "nothing"));
}

TEST_F(LocalServerMagicWeapons, MakeTheMainRoleStronger)
{
    const auto role = [this] { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, player.id); };
    const RoleAttrData before = role();
    const std::string carried = player.records.Get<tagItemData>(DataSyn::USER_MAGIC, player.id).id;
    for (int32_t level = 1; level < 8; ++level)
    {
        EXPECT_TRUE(Do(Magic_Upgrade, carried));
    }
    const RoleAttrData now = role(); // its window says what it gives at a level
    EXPECT_EQ(now.totalData.life - before.totalData.life, 1094 - 132);
    EXPECT_EQ(now.totalData.Attack() - before.totalData.Attack(), 141 - 17);
    EXPECT_EQ(now.totalData.physiqueDef - before.totalData.physiqueDef, 91 - 11);
    EXPECT_GT(now.fighting, before.fighting);

    EXPECT_TRUE(Do(Magic_TAKE, Give(602001)));
    EXPECT_EQ(role().totalData.life, before.totalData.life) << "a new one of the same kind";

    player.records.Set(DataSyn::ROLE_ATTR_ITEM, player.id, RoleAttrData{.heroId = player.id});
    player.Complete();
    EXPECT_EQ(role().totalData.life, before.totalData.life) << "saved by a server that knew less";
}

TEST_F(LocalServerMagicWeapons, AreNoMaterialOfTheirOwn)
{
    const std::string weapon = Give(602101);
    EXPECT_FALSE(Do(Magic_Evolution, weapon)) << "it takes a copy";
    EXPECT_EQ(Weapon(weapon).modelId, 602101);
    const std::string copy = Give(602101);
    EXPECT_TRUE(Do(Magic_Evolution, weapon));
    EXPECT_EQ(Weapon(weapon).modelId, 602102);
    EXPECT_FALSE(player.records.Find(DataSyn::USER_ITEM_BAG, copy));
    EXPECT_TRUE(Do(Magic_Evolution, weapon));
    EXPECT_FALSE(Do(Magic_Evolution, weapon)) << "the last stage";
}

TEST_F(LocalServerMagicWeapons, HandTheirGrowthOn)
{
    const std::string source = Give(602001);
    const std::string heir = Give(602002);
    for (int32_t level = 1; level < 6; ++level)
    {
        Do(Magic_Upgrade, source);
    }
    EXPECT_FALSE(Do(Magic_Inherit, heir, source));
    const int64_t coin = player.Amount(1);
    EXPECT_TRUE(Do(Magic_Inherit, source, heir));
    EXPECT_EQ(Level(source), "1");
    EXPECT_EQ(Level(heir), "6");
    EXPECT_EQ(player.Amount(1), coin - 300);
}

TEST_F(LocalServerMagicWeapons, GetAnotherAptitudeByChance)
{
    const std::string weapon = Give(602101); // with the aptitude 5
    std::set<std::string> seen;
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
    EXPECT_FALSE(Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request).has_rspinfo());
    EXPECT_EQ(player.Amount(602101), 1);
    EXPECT_EQ(player.Amount(604001), 2);
    EXPECT_EQ(player.Amount(1), coin - 1'000);
    EXPECT_FALSE(Ask<ItemBag::MsgItemBagResponse>(MsgDef::MSG_ItemBag, request).rspinfo().success());
}
