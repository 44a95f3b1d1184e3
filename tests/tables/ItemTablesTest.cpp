/*
 * Checks what the item lookups make of small tables: sums of attributes, recipes, descriptions and
 * the numbers of fashion items. The fixture puts the tables in place and reloads them for each
 * test, since the lookups are static and would keep older rows. An item's number decides which
 * table is asked, and the log shows which one lacked it.
 */
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/items/ItemCfgHelper.h"

#include <gtest/gtest.h>

namespace
{

class ItemTables : public testing::Test
{
protected:
    // The members are built before this body runs, so reloading finds the tables and the log
    // catches its messages.
    ItemTables()
    {
        CONFIG_AttributeLanguage::AttributeLanguageCfg::UnLoad();
        ItemCfgHelper::ReLoad();
    }

    TableFiles files{{"Assets/Config/AttributeLanguage/AttributeLanguageCfg.csv",
                      "key,r,id,chinese\nlife,,life,Life\nattack,,attack,Attack\ncritical,,critical,Critical\n"},
                     {"Assets/Config/item/HeroEquip.csv",
                      "key,r,id,attrDesc\n700001,,700001,Life+333;Attack+35;Critical+2%;Attack;Luck+5;Critical+0;\n"},
                     {"Assets/Config/item/Piece.csv", "key,r,id,description\n702001,,702001,A piece\n"
                                                      "703001,,703001,Of a weapon\n"},
                     {"Assets/Config/item/Consume.csv", "key,r,id,itemspit\n801001,,801001,Rare\n"},
                     {"Assets/Config/item/ComposeCfg.csv", "key,r,id,composeType,mate1Id,mate1Count,mate2Id,mate2Type\n"
                                                           "700002,,700002,1,702001,4\n"
                                                           "700001,,700001,0,702001,10,801001,1\n"},
                     {"Assets/Config/MagicNew/MagicExp.csv", "key,r,level,exp\n1,,1,100\n2,,2,200\n"},
                     {"Assets/Config/item/FashionSpecialItem.csv", "key,r,id,name\n900001,,900001,Suit\n"}};
    LogLines log;
};

} // namespace

TEST_F(ItemTables, AttributesAreReadFromWhatPlayersRead)
{
    // Only Life+333 and Attack+35 count: the others are a percentage, a name without an amount, a
    // name the language table lacks and an amount of 0.
    const AttributeSums attributes = ItemCfgHelper::GetDiscriptionAttriById(700001);
    ASSERT_EQ(attributes.size(), 2u);
    EXPECT_EQ(attributes.begin()->first, "life") << "in the order of the text";
    EXPECT_EQ(attributes.at("life"), 333);
    EXPECT_EQ(attributes.at("attack"), 35);
    // Six texts and the empty one behind the last semicolon.
    EXPECT_EQ(ItemCfgHelper::GetAttrListById(700001).size(), 7u);
    EXPECT_TRUE(ItemCfgHelper::GetAttrListById(801001).empty());
}

TEST_F(ItemTables, SourcesOfItemsAndRecipes)
{
    EXPECT_EQ(ItemCfgHelper::GetDescByItemId(702001), "A piece");
    EXPECT_EQ(ItemCfgHelper::GetDescByItemId(703001), "") << "pieces of weapons have none of their own";
    EXPECT_EQ(ItemCfgHelper::GetItemSpitById(801001), "Rare");
    EXPECT_EQ(ItemCfgHelper::GetItemSpitById(700001), "");

    // 700002 uses the same piece and stands first, but its composeType is 1 and not 0.
    EXPECT_EQ(ItemCfgHelper::GetItemComposeCfg(702001)->id, 700001) << "of pieces only";
    const auto materials = ItemCfgHelper::GetComposeMate(700001);
    ASSERT_EQ(materials.size(), 2u);
    EXPECT_EQ(materials[0].count, 10);
    EXPECT_EQ(materials[1].type, ComposeMateType::Multi);
    EXPECT_TRUE(ItemCfgHelper::GetComposeMate(5).empty());

    // The levels add up, 100 + 200; a level without a row gives nothing instead of the sum so far.
    EXPECT_EQ(ItemCfgHelper::GetMagicFullExp(2), 300);
    EXPECT_EQ(ItemCfgHelper::GetMagicFullExp(3), std::nullopt);
    EXPECT_EQ(log.All(), "");
}

TEST_F(ItemTables, FashionIsKnownByItsRange)
{
    // 90000105 splits into fashion 900001 and count 5 by its last two digits; 00 there means no
    // count.
    EXPECT_EQ(ItemCfgHelper::GetConfig(90'000'105)->name, "Suit");
    EXPECT_EQ(ItemCfgHelper::parseFashionSpecialItem(90'000'105)->expireTimeCount, 5);
    const auto forever = ItemCfgHelper::parseFashionSpecialItem(90'000'100);
    EXPECT_EQ(forever->fashionId, 900'001);
    EXPECT_EQ(forever->expireTimeCount, std::nullopt);
    EXPECT_FALSE(ItemCfgHelper::parseFashionSpecialItem(805'001));
}

TEST_F(ItemTables, AMissingItemNamesItsTable)
{
    EXPECT_FALSE(ItemCfgHelper::GetConfig(700'009));
    EXPECT_FALSE(ItemCfgHelper::GetConfig(600'001));
    // Looked up as 900002, so the message names that number.
    EXPECT_FALSE(ItemCfgHelper::GetConfig(90'000'200));
    EXPECT_EQ(log.Count("Assets/Config/item/HeroEquip.csv表没有字段为700009项"), 1);
    EXPECT_EQ(log.Count("item form表没有字段为600001项"), 1);
    EXPECT_EQ(log.Count("FashionSpecialItem.csv表没有字段为900002项"), 1);
}
