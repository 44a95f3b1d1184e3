/*
 * Runs the tables about heroes, their fashions, pets and arts on small texts that mix good rows
 * with rows to be refused. A test sets the files, unloads the static tables it is going to use,
 * and then asks; the first question loads the table, so a LogLines made before it also catches
 * what loading reports. Some answers depend on the player as well, which the tables learn through
 * the shared TableHooks. A hook that a test sets has to be reset before the next one, which
 * MainRole does when it goes out of scope.
 */
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/IConfig.h"
#include "tables/ItemUseEffect/ItemUseEffectCfg.h"
#include "tables/MagicWeapon/CriticalTables.h"
#include "tables/TableHooks.h"
#include "tables/TaoistMagic/SeqPlanHelper.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "tables/battle/skillEffect.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fashion/PetTables.h"

#include <gtest/gtest.h>

namespace
{

using Numbers = std::vector<int32_t>;

/// Whoever plays, for as long as it lives.
struct MainRole
{
    explicit MainRole(TableHooks::MainRole role)
    {
        // The hook keeps a copy of the role, so it does not depend on the constructor's argument.
        TableHooks::Instance().mainRole = [role] { return role; };
    }
    // Resets the whole set of hooks, not just mainRole. Another hook set while a role lives is
    // lost with it.
    ~MainRole() { TableHooks::Instance() = {}; }
};

} // namespace

TEST(HeroTables, AttributesByTheirNamesForPlayers)
{
    using CONFIG_AttributeLanguage::AttributeLanguageCfg;
    TableFiles files;
    // A reference to the text in files, so assigning to it later changes what the next load reads.
    std::string& file = files["Assets/Config/AttributeLanguage/AttributeLanguageCfg.csv"];
    file = "key,Remarks,id,chinese,attrType,sort,type,digit,classify\n"
           "life,,life,Life,,1\n"
           "hp,,hp,Life,,1\n"
           "life,,vigour,Vigour,,1\n" // refused, yet it has its name
           "short,,short\n";
    AttributeLanguageCfg::UnLoad();
    // The rows life and hp share the name "Life", and the first one keeps it.
    EXPECT_EQ(AttributeLanguageCfg::GetCfgByChineseName("Life")->id, "life");
    EXPECT_EQ(AttributeLanguageCfg::GetCfgByChineseName("Vigour")->id, "vigour");
    EXPECT_EQ(AttributeLanguageCfg::GetCfgByChineseName(""), nullptr);
    // The second life row repeats a key and the short row ends too early, so neither is among the
    // keys.
    EXPECT_EQ(AttributeLanguageCfg::Keys(), (std::vector<std::string>{"life", "hp"}));

    file = "key,Remarks,id,chinese\nlife,,newLife,Life\n";
    AttributeLanguageCfg::UnLoad();
    EXPECT_EQ(AttributeLanguageCfg::GetCfgByChineseName("Life")->id, "newLife");
    // The names are built anew with each load; one left over from the first text would still be
    // found here.
    EXPECT_EQ(AttributeLanguageCfg::GetCfgByChineseName("Vigour"), nullptr);
}

TEST(HeroTables, ScriptedStrengthenings)
{
    using CONFIG_MagicWeapon::CriticalSeq;
    TableFiles files{{"Assets/Config/MagicWeapon/CriticalSeq.csv", "key,remarks,sequence\n"
                                                                   "1,,\"3,, 5 ,x,7,\"\n"
                                                                   "2,,\n"
                                                                   "3\n"}};
    CriticalSeq::UnLoad();
    LogLines log;
    const auto sequence = CriticalSeq::GetByKey(1);
    ASSERT_EQ(sequence->SeqListCount(), 4);
    // Empty parts are skipped and spaces around a number are ignored. The x can't be read but
    // keeps its place as 0, so later steps don't move up.
    EXPECT_EQ((Numbers{(*sequence)[0], (*sequence)[1], (*sequence)[2], (*sequence)[3]}), (Numbers{3, 5, 0, 7}));
    EXPECT_EQ(log.Count("invalid critical enhance sequence key:x"), 1) << log.All();
    EXPECT_EQ(CriticalSeq::GetByKey(2)->SeqListCount(), 0);
    // The row ends before its sequence column and is refused. An empty cell, as in row 2, is a
    // valid sequence of length 0.
    EXPECT_EQ(CriticalSeq::GetByKey(3), nullptr);
}

TEST(HeroTables, WhatChestsCost)
{
    using CONFIG_ItemUseEffect::ItemUseEffectCfg;
    TableFiles files{{"Assets/Config/ItemUseEffect/ItemUseEffectCfg.csv",
                      "Key,Remarks,modelId,combineUse\n"
                      "free,,1,\n"
                      "dear,,1,1_50;1_100;2_5;30_2_9;31_3;32_0;x_4\n"
                      "odd,,1,30\n"
                      "twice,,1,30_1;30_2\n"}};
    ItemUseEffectCfg::UnLoad();
    // "odd" names an item without an amount and "twice" names item 30 two times; both rows are
    // refused.
    EXPECT_EQ(ItemUseEffectCfg::Keys(), (std::vector<std::string>{"free", "dear"}));
    const auto cost = ItemUseEffectCfg::GetByKey("dear");
    // Item 1 is named twice and the later amount counts: 100, not 50 and not the sum of 150.
    EXPECT_EQ(cost->NeedCoin(), 100);
    EXPECT_EQ(cost->NeedGold(), 5);
    TableHooks::Instance().hasItem = [](int32_t item) { return item != 31; };
    // Item 30 stays with 2, its third part being ignored. Item 31 is turned down by the hook, 32
    // has an amount of 0 and x is no item. The coin and gold entries have their own methods and
    // don't appear here.
    EXPECT_EQ(cost->NeedItemMap(), (std::map<int32_t, int32_t>{{30, 2}}));
    TableHooks::Instance() = {};
}

TEST(HeroTables, FashionsLookAsTheirWearers)
{
    using namespace CONFIG_fashion;
    TableFiles files{{"Assets/Config/fashion/FashionCommonCfg.csv", "id,Remarks,fashionType,name\n"
                                                                    "1,,suit,Armour\n"
                                                                    "2,,Pet,Hare\n"
                                                                    "3,,Helmet,Wings\n"}, // no kind: wings
                     {"Assets/Config/fashion/FashionResCfg.csv", "key,Remarks,CareerType,Gender,fashionID,icon,model\n"
                                                                 "1,,Priest,women,1,dress,11\n"
                                                                 "2,,priest,men,1,lower case,12\n" // refused
                                                                 "3,,None,None,2,hare,13\n"
                                                                 "4,,4,0,1,second,14\n"
                                                                 "5,,None,None,3,wings,15\n"}};
    FashionCommonCfg::UnLoad();
    FashionResCfg::UnLoad();
    {
        const MainRole priestess({.career = eCareerType::Priest, .sex = eSex::women});
        EXPECT_EQ(FashionCommonCfg::GetMainRoleModelID(1), 11);
        EXPECT_EQ(FashionCommonCfg::GetByKey(1)->GetMainRoleFashionIcon(), "dress");
        // The rows for the hare and the wings have None for career and gender, and they serve this
        // player too.
        EXPECT_EQ(FashionCommonCfg::GetByKey(2)->GetMainRoleFashionIcon(), "hare");
        EXPECT_EQ(FashionCommonCfg::GetByKey(3)->GetMainRoleFashionIcon(), "wings");
        EXPECT_EQ(FashionCommonCfg::GetMainRoleModelID(9), 0);
    }
    const MainRole priest({.career = eCareerType::Priest, .sex = eSex::men});
    // The one row for a male priest was refused for its lower-case "priest", so there is no model,
    // and no icon either.
    EXPECT_EQ(FashionCommonCfg::GetMainRoleModelID(1), 0);
    EXPECT_EQ(FashionCommonCfg::GetByKey(1)->GetMainRoleFashionIcon(), "");
    EXPECT_EQ(FashionResCfg::getSuitCfgByModelId(14)->fashionID, 1);
    EXPECT_EQ(FashionCommonCfg::GetPetModelID(2), 13);
    LogLines log;
    EXPECT_EQ(FashionCommonCfg::GetPetModelID(9), 0);
    EXPECT_EQ(log.Count("unable to parse PetId:9"), 1);
}

TEST(HeroTables, BonusesOfSuits)
{
    using CONFIG_fashion::FashionQuantityEffectCfg;
    const std::string path = "Assets/Config/fashion/FashionQuantityEffectCfg.csv";
    // Completes a row after its attrDesc cell: five groups of name, value and value type, with
    // just the type filled in. A row without these types is refused.
    const std::string types = ",,,Value,,,Value,,,Value,,,Value,,,Value\n";
    std::string header = "quantity,Remarks,attrData,precentAttrData,attrDesc";
    for (const char* number : {"1", "2", "3", "4", "5"})
    {
        header += std::string(",attrName") + number + ",attrValue" + number + ",attrValueType" + number;
    }
    TableFiles files{{path, header + "\n" + "20,,,,Life +1;Attack +2;" + types + "5,,,," + types + "10,,,," + types +
                                "1,,,,no types\n"}}; // refused
    FashionQuantityEffectCfg::UnLoad();
    // The rows stand as 20, 5, 10 in the file but are searched by quantity. A count of 12 has
    // reached 10 and has 20 ahead; below 5 nothing is reached, and from 20 on nothing follows. Had
    // the row for 1 been accepted, a count of 3 would have reached it.
    const struct
    {
        int32_t count;
        int32_t reached; // 0 for none
        int32_t next;
    } cases[] = {{3, 0, 5}, {5, 5, 10}, {12, 10, 20}, {20, 20, 0}, {100, 20, 0}};
    for (const auto& each : cases)
    {
        SCOPED_TRACE(each.count);
        const auto steps = FashionQuantityEffectCfg::GetCfgTupleByNum(each.count);
        EXPECT_EQ(steps->p1 ? steps->p1->quantity : 0, each.reached);
        EXPECT_EQ(steps->p2 ? steps->p2->quantity : 0, each.next);
    }
    // The semicolon at the end leaves an empty last part, whereas an empty description gives no
    // parts at all.
    EXPECT_EQ(FashionQuantityEffectCfg::GetByKey(20)->GetAttrSet(),
              (std::vector<std::string>{"Life +1", "Attack +2", ""}));
    EXPECT_TRUE(FashionQuantityEffectCfg::GetByKey(5)->GetAttrSet().empty());

    files[path] = header + "\n5,,,," + types;
    FashionQuantityEffectCfg::UnLoad();
    // A table with a single step gives no pair, even for a count of 7 that has reached its 5.
    EXPECT_FALSE(FashionQuantityEffectCfg::GetCfgTupleByNum(7));
}

TEST(HeroTables, MarksOfSuits)
{
    using CONFIG_fashion::FashionIconCfg;
    TableFiles files{{"Assets/Config/fashion/FashionIconCfg.csv", "key,Remarks,Gender,fashionID,icon\n"
                                                                  "1,,Women,50,first\n"
                                                                  "2,,women,50,second\n"
                                                                  "3,,men,51,third\n"}};
    FashionIconCfg::UnLoad();
    LogLines log;
    // This query loads the table. "Women" and "women" are the same gender, so row 2 repeats the
    // pair of row 1 and is reported, and the first row stays.
    EXPECT_EQ(FashionIconCfg::Get(eSex::women, 50)->icon, "first");
    EXPECT_EQ(log.Count("Duplicate gender fashionId pair,key=2"), 1) << log.All();
    // Suit 51 has a row for men alone, and both parts of the pair must fit.
    EXPECT_EQ(FashionIconCfg::Get(eSex::women, 51), nullptr);
    EXPECT_EQ(log.Count("FashionIconCfg not found,gender=women,fashionId=51"), 1) << log.All();
    FashionIconCfg::UnLoad();
    EXPECT_EQ(FashionIconCfg::Get(eSex::men, 51)->key, 3);
}

TEST(HeroTables, PlacesOfPets)
{
    using CONFIG_fashion::PetByHeroCfg;
    TableFiles files;
    std::string& file = files["Assets/Config/fashion/PetByHeroCfg.csv"];
    const std::string header = "key,Remarks,petID,viewId,position,rotation,scale\n";
    const auto best = [](int32_t pet, ViewID view)
    {
        const auto row = PetByHeroCfg::BestMatch(pet, view);
        return row ? row->key : 0;
    };
    // The better rows leave one after the other.
    std::string rows = "1,,,,,,\n2,,7,Invaild,,,\n3,,,mainview,,,\n4,,7,MainView,,,\n5,,7,MainView,,,\n";
    // Row 4 fits pet and view and comes before its equal, 5. Then follow the row for the view
    // alone (3), the one for the pet alone (2) and the one for neither (1), so a fitting view
    // weighs more than a fitting pet.
    for (const int32_t expected : {4, 3, 2, 1, 0})
    {
        file = header + rows;
        PetByHeroCfg::UnLoad();
        EXPECT_EQ(best(7, ViewID::MainView), expected);
        // Cuts the text from the winning row to its end, which removes 5 along with 4. For 0
        // nothing is found and the text is emptied.
        const size_t cut = rows.find(std::to_string(expected) + ",,");
        rows.resize(cut == std::string::npos ? 0 : cut);
    }
    file = header + "1,,7,Task,\"1,2\",,2\n2,,,,,\n"; // the second ends too early
    PetByHeroCfg::UnLoad();
    // Had the short row been accepted, it would match here, since it names neither pet nor view.
    EXPECT_EQ(best(7, ViewID::Invaild), 0);
    const auto row = PetByHeroCfg::BestMatch(7, ViewID::Task);
    ASSERT_TRUE(row);
    // Missing parts are filled up: "1,2" gets a z of 0, the empty rotation is zero throughout, and
    // the scale "2" gets 1 for y and z.
    EXPECT_EQ(row->Pos(), engine::Vec3(1, 2, 0));
    EXPECT_EQ(row->Rot(), engine::Vec3(0, 0, 0));
    EXPECT_EQ(row->LocalScale(), engine::Vec3(2, 1, 1));
    EXPECT_EQ(PetByHeroCfg::Values().size(), 1u);
}

TEST(HeroTables, TaoistArtsGrowByFormula)
{
    // Level 0 is worth 0 and level 1 the first parameter. Reaching a higher level adds the second
    // parameter plus the third times (level - 1) / fourth, rounded down. With {100, 10, 5, 3},
    // levels 2 and 3 add 10 each, level 4 adds 10 + 5 * 1 and gives 135, and level 7 adds 20 and
    // gives 185. A fourth parameter of 0 means that the steps don't grow.
    const struct
    {
        Numbers parameters;
        Numbers values; // from level 0
    } cases[] = {{{100, 10, 5, 3}, {0, 100, 110, 120, 135, 150, 165, 185, 205, 225, 250}},
                 {{50, 20, 0, 0}, {0, 50, 70, 90, 110, 130}},
                 {{0, 1, 1, 1}, {0, 0, 2, 5, 9, 14, 20, 27}}};
    for (const auto& [parameters, values] : cases)
    {
        const auto formula = TaoistMagicFormula::Create(parameters[0], parameters[1], parameters[2], parameters[3]);
        SCOPED_TRACE(formula.ToString());
        for (size_t level = 0; level < values.size(); ++level)
        {
            EXPECT_EQ(formula.getValue(static_cast<int32_t>(level)), values[level]) << level;
        }
        EXPECT_EQ(formula.getValue(-3), 0);
    }
    EXPECT_THROW(TaoistMagicFormula::Create(1, -1, 0, 0), std::invalid_argument);
}

TEST(HeroTables, TaoistArts)
{
    using namespace CONFIG_TaoistMagic;
    TableFiles files{{"Assets/Config/TaoistMagic/TaoistMagicCfg.csv",
                      "key,remarks,skillName,tagNum,openLevel,order,skillIcon,attribute,formulaParam,"
                      "formulaPrecentParam,attrValueType,consumeId,coinType\n"
                      "1,,b,1,1,2,,,life_10|5|2|1;atk_1|1|0|0;life_9|9|0|0,,Value,1,Coin\n"
                      "2,,a,1,5,1,,,atk_1|1|0|0,,Value,2,Coin\n" // the page opens at level 1 all the same
                      "3,,c,1,1,2,,,atk_1|1|0|0,,Value,1,Coin\n" // has the place of the first
                      "4,,d,2,30,1,,,atk_1|1|0|0,,Value,9,Coin\n"
                      "5,,e,3,20,1,,,atk_1|1|0|0,,Value,1,Coin\n"
                      "6,,three,4,1,1,,,atk_1|1|0,,Value,1,Coin\n"
                      "7,,none,4,1,1,,,,,Value,1,Coin\n"
                      "8,,unit,4,1,1,,,atk_1|1|0|0,,,1,Coin\n"},
                     {"Assets/Config/TaoistMagic/TaoistConsumeCfg.csv",
                      "key,Remarks,consumeId,skillLevel,coinCount,criticalPlans\n"
                      "1,,1,2,200,3|7\n"
                      "2,,1,1,100,3\n"
                      "3,,1,2,999,4\n"
                      "4,,2,1,50,\n"}}; // refused
    TaoistMagicCfg::UnLoad();
    TaoistConsumeCfg::UnLoad();
    LogLines log;
    // Arts 6 to 8 are refused for having three parameters, no formula or no value type. They are
    // the arts of page 4, so three pages remain.
    EXPECT_EQ(TaoistMagicCfg::Keys(), (Numbers{1, 2, 3, 4, 5}));
    EXPECT_EQ(TaoistMagicCfg::getTotalPage(), 3);
    EXPECT_EQ(TaoistMagicCfg::getOpenLevel(1), 1);
    EXPECT_EQ(log.Count("its art 2 at 5"), 1) << log.All();
    std::string page;
    for (const auto& art : TaoistMagicCfg::getCfgByPage(1))
    {
        page += art->skillName;
    }
    // Sorted by order, a (1) comes before b (2). Art c claims the same place as b and is left off
    // the page, though it stays in the table.
    EXPECT_EQ(page, "ab");
    // Pages open one after the other: page 3 asks for level 20, but at 25 page 2, which asks for
    // 30, is still closed, so the answer is 1.
    for (const auto& [level, open] : {std::pair(0, 0), {25, 1}, {30, 3}})
    {
        // Lives for one turn of the loop, so after the loop no role is left.
        const MainRole role({.level = level});
        EXPECT_EQ(TaoistMagicCfg::GetOpenPange(), open) << level;
    }
    EXPECT_EQ(TaoistMagicCfg::GetOpenPange(), 0); // nobody plays

    using Values = std::vector<std::pair<std::string, int32_t>>;
    // At level 3, life is 10 + (5 + 2 * 1) + (5 + 2 * 2) = 26 and atk is 1 + 1 + 1 = 3. The second
    // life entry is ignored, or it would add another pair.
    EXPECT_EQ(TaoistMagicCfg::GetAttrString(1, 3), (Values{{"life", 26}, {"atk", 3}}));
    EXPECT_EQ(TaoistMagicCfg::GetAttrString(9, 3), Values());

    // Art 1 leads to consumeId 1, which has levels 1 and 2. Art 4 names consumeId 9, which has no
    // rows, hence 0.
    EXPECT_EQ(TaoistMagicCfg::getMaxCfgLevel(1), 2);
    EXPECT_EQ(TaoistMagicCfg::getMaxCfgLevel(4), 0);
    // Level 2 is listed twice and the first row counts, so 200 and not 999. A known art without
    // the level gives -1, an unknown art 0.
    EXPECT_EQ(TaoistMagicCfg::getConsumeCoin(1, 2), 200);
    EXPECT_EQ(TaoistMagicCfg::getConsumeCoin(1, 3), -1);
    EXPECT_EQ(TaoistMagicCfg::getConsumeCoin(9, 1), 0);
    EXPECT_EQ(TaoistMagicCfg::getCriticalPlanIdList(1, 2), (Numbers{3, 7}));
    EXPECT_EQ(log.Count("cannot parse TaoistMagicCfg"), 0);
    EXPECT_EQ(TaoistMagicCfg::getCriticalPlanIdList(9, 2), Numbers());
    EXPECT_EQ(log.Count("cannot parse TaoistMagicCfg by taoistID:9"), 1);
}

TEST(HeroTables, ScriptedPractices)
{
    using CONFIG_TaoistMagic::TaoistCriticalPlanCfg;
    TableFiles files{{"Assets/Config/TaoistMagic/TaoistCriticalPlanCfg.csv", "key,remarks,sequence\n"
                                                                             "1,,\"0,0,2,0,3\"\n"
                                                                             "2,,\n"
                                                                             "3,,\"1,,2\"\n"}};
    TaoistCriticalPlanCfg::UnLoad();
    const CONFIG_TaoistMagic::SeqPlanHelper plans;
    // Zeros are part of a plan and stay in place. An empty part, as in "1,,2", spoils the whole
    // plan instead of being skipped as in CriticalSeq.
    EXPECT_EQ(plans.getPlan(1), (Numbers{0, 0, 2, 0, 3}));
    EXPECT_EQ(plans.getPlan(2), Numbers());
    EXPECT_EQ(plans.getPlan(3), Numbers());
}

TEST(HeroTables, ASkillsKindIsFoundByItsColumn)
{
    using CONFIG_battle::skillEffect;
    // The header names two columns, but the row has 33 cells: counted from 0, cell 31 is 5 and
    // cell 32 is 3.
    TableFiles files{{"Assets/Config/battle/skillEffect.csv", "key,Remarks\n7" + std::string(30, ',') + ",5,3\n"}};
    skillEffect::UnLoad();
    const auto row = skillEffect::GetByKey("7");
    ASSERT_TRUE(row);
    int32_t kind = 0;
    EXPECT_FALSE(row->GetByFieldName("Type", kind));
    // The field is known by a name that ends in a space, so "Type" fails for the missing space,
    // not for its case.
    EXPECT_TRUE(row->GetByFieldName("type ", kind));
    EXPECT_EQ(kind, row->Type);
}

TEST(HeroTables, HoldersOfJsonData)
{
    // Adds nothing to its base: the JSON object is passed to each GetCfg call, so the holder needs
    // no data.
    struct Holder : Quillmere::IConfig
    {
    };
    const Holder holder;
    const Json::Object data = *Json::ParseObject(R"({"a": {"spriteName": "x"}, "b": 5})");
    using CONFIG_TaoistMagic::TaoistCriticalCfg;
    EXPECT_EQ(holder.GetCfg<TaoistCriticalCfg>("a", data)->spriteName, "x");
    // An entry that is there but is no object throws, while a key that is missing gives null and a
    // log line. Keys keep their case, so "A" is not "a".
    EXPECT_THROW(holder.GetCfg<TaoistCriticalCfg>("b", data), std::invalid_argument);
    LogLines log;
    EXPECT_EQ(holder.GetCfg<TaoistCriticalCfg>("A", data), nullptr);
    EXPECT_EQ(log.Count(" error id:A"), 1);
}
