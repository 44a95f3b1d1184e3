#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupDonateCfg.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/Group/GroupIconCfg.h"
#include "tables/Group/GroupSkillCfg.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace
{

constexpr const char* BasePath = "Assets/Config/Group/GroupBaseConfigCfg.csv";

// Makes a table of one row and one column of interest. The quotes keep a cell with commas in one
// piece, so Base("createGroupPrice", "2_500") ends in the row 1,,"2_500".
std::string Base(const std::string& header, const std::string& cell)
{
    return "cfgId,Remarks," + header + "\n1,,\"" + cell + "\"\n";
}

} // namespace

TEST(GroupTables, AGuildsPriceIsACurrencyAndAnAmount)
{
    LogLines log;
    // A cell without an underscore gives currency 2 and amount 0, so "500" is not taken as an
    // amount. With an underscore the halves are read apart: "x_7" has an unreadable currency,
    // which becomes 0, and keeps its 7.
    const std::pair<const char*, std::pair<int32_t, int32_t>> cases[] = {
        {"2_500", {2, 500}}, {"1_70", {1, 70}}, {"500", {2, 0}}, {"x_7", {0, 7}}, {"", {2, 0}}};
    for (const auto& [cell, price] : cases)
    {
        const TableFiles files{{BasePath, Base("createGroupPrice", cell)}};
        const auto [currency, amount] = GroupCfgHelper::Intance().consumeInfo();
        EXPECT_EQ(std::pair(static_cast<int32_t>(currency), amount), price) << cell;
    }
    const TableFiles none;
    EXPECT_EQ(GroupCfgHelper::Intance().consumeInfo(), std::pair(eSpecialItemId::Gold, 0));
    EXPECT_THAT(GroupBaseCfgHelper::Instance().applyLevelArr(), IsEmpty());
    EXPECT_EQ(GroupBaseCfgHelper::Instance().GetNextLevel("10", true), "");
}

TEST(GroupTables, ChoicesGoRound)
{
    LogLines log;
    // The third part of "2_B_b" is dropped, and the semicolon at the end adds no fourth entry.
    const TableFiles files{{BasePath, "cfgId,Remarks,groupValidateTypeInfo,groupApplyLevelLimit,managerFunPost\n"
                                      "1,,1_A;2_B_b;3_C;,\"10,20,30\",\"12,3\"\n"}};
    const GroupBaseCfgHelper& base = GroupBaseCfgHelper::Instance();
    EXPECT_THAT(base.validateTupleArr(), ElementsAre(Pair(1, "A"), Pair(2, "B"), Pair(3, "C")));
    EXPECT_EQ(base.GetValidateStr(2), "B");
    EXPECT_EQ(base.GetValidateStr(0), "");
    // The list is a ring: 3 is followed by 1, and 1 is preceded by 3. The unknown type 0 moves as
    // if it stood on the first entry, so it gives the same neighbours as 1.
    const struct
    {
        int32_t type;
        int32_t next;
        int32_t previous;
    } types[] = {{1, 2, 3}, {3, 1, 2}, {0, 2, 3}};
    for (const auto& [type, next, previous] : types)
    {
        EXPECT_EQ(GroupCfgHelper::Intance().getNextValidateType(type, true), next) << type;
        EXPECT_EQ(GroupCfgHelper::Intance().getNextValidateType(type, false), previous) << type;
    }
    EXPECT_EQ(base.GetNextLevel("30", true), "10");
    EXPECT_EQ(base.GetNextLevel("10", false), "30");
    // 25 is not in the list and counts as the first entry, 10, whose successor is 20.
    EXPECT_EQ(base.GetNextLevel("25", true), "20");
    EXPECT_EQ(GroupBaseCfgHelper::getNextIndex(true, 1, 0), 0);
    EXPECT_EQ(GroupBaseCfgHelper::getNextIndex(false, 1, 0), 0);
    EXPECT_FALSE(base.HasManagerFunc(1)) << "12 is no 1";
    EXPECT_TRUE(base.HasManagerFunc(3));
}

TEST(GroupTables, PostsMayDoWhatTheirFunctionsAllow)
{
    LogLines log;
    const TableFiles files{{"Assets/Config/Group/FunctionCfg.csv",
                            "index,Remarks,functionType,postList,needGroupLevel\n"
                            "7,,7,\"1,2\",9\n8,,8,,1\n9,,9,12,1\n"}};
    // Function 7 lists posts 1 and 2, so 3 is refused. An empty list (8) and a function without a
    // row (99) let the post through. The list of 9 holds 12, which must not match post 1 by its
    // first digit.
    const struct
    {
        int32_t post;
        int32_t function;
        bool isAllowed;
    } cases[] = {{2, 7, true}, {3, 7, false}, {4, 8, true}, {1, 9, false}, {4, 99, true}};
    for (const auto& [post, function, isAllowed] : cases)
    {
        EXPECT_EQ(GroupFunctionCfgHelper::Instance().HasFuncPower(post, function), isAllowed) << post << function;
    }
}

TEST(GroupTables, LevelsAndIconsThatAreNotThereHaveStandIns)
{
    LogLines log;
    const TableFiles files{
        {"Assets/Config/Group/GroupLevelCfg.csv", "key,Remarks,level,maxMemberLimit,needExp,guildIconName\n"
                                                  "1,,1,30,100,\"a,b\"\n2,,2,35,200,c\n"},
        {"Assets/Config/Group/GroupIconCfg.csv", "key,Remarks,id,pathDir,pathName\n1,,3,x/,first\n2,,3,x/,second\n"}};
    EXPECT_EQ(GroupCfgHelper::getMaxExp(2), 200);
    EXPECT_EQ(GroupCfgHelper::getMaxMemberNum(2), 35);
    EXPECT_EQ(GroupCfgHelper::getMaxExp(3), 0);
    EXPECT_EQ(GroupCfgHelper::getMaxMemberNum(3), 0);
    EXPECT_THAT(GroupCfgHelper::Intance().getIconNameSet(2), ElementsAre("c"));
    // A level without a row borrows the icon names of level 1, whereas the limits above fall back
    // to 0.
    EXPECT_THAT(GroupCfgHelper::Intance().getIconNameSet(9), ElementsAre("a", "b"));
    EXPECT_THAT(GroupLevelCfgHelper::Instance().GetGroupNameSet(-1), ElementsAre("a", "b"));
    EXPECT_EQ(GroupIconCfgHelper::GetCfgByIconId(3)->pathName, "first");
}

TEST(GroupTables, DonationsTellTheirIncomeByFieldNames)
{
    LogLines log;
    // Two rows share income type 2 and the first one counts. Had the second won, Exp would lead to
    // donateId and give 4 instead of 10.
    const TableFiles files{{"Assets/Config/Group/DonateType.csv",
                            "id,Remarks,fieldName,incomeType\n"
                            "1,,rewardGroupExp,2\n2,,donateId,2\n3,,nothing,1\n"}};
    const GroupDonateCfg donation{.donateId = 4, .rewardGroupExp = 10};
    const GroupDonateTypeCfgHelper& types = GroupDonateTypeCfgHelper::Instance();
    EXPECT_EQ(GroupDonateCfgHelper::GetByFieldName(donation, types.GetByType(DonateIncomeType::Exp)->fieldName), 10);
    // This type leads to the field name "nothing", which a donation does not have, hence 0.
    EXPECT_EQ(GroupDonateCfgHelper::GetByFieldName(donation, types.GetByType(DonateIncomeType::Resource)->fieldName),
              0);
    EXPECT_EQ(GroupDonateCfgHelper::GetByFieldName(donation, "unlockTip"), 0) << "no number";
    EXPECT_FALSE(types.GetByType(DonateIncomeType::DonateAddtion));
}

TEST(GroupTables, ASkillHasAsManyLevelsAsRows)
{
    LogLines log;
    const TableFiles files{{"Assets/Config/Group/GroupSkillLevelCfg.csv",
                            "uniqueId,Remarks,skillId,skillLevel,skillDesc\n"
                            "1,,1,1,a\n2,,2,1,b\n3,,1,2,c\n4,,1,2,d\n"}};
    const GroupSkillLevelCfgHelper& levels = GroupSkillLevelCfgHelper::Instance();
    // Rows are counted, not levels compared: skill 1 has three rows although its highest
    // skillLevel is 2. Of its two rows for level 2, getCfg gives the first, "c".
    EXPECT_EQ(levels.getMaxLevelWithSkillId(1), 3);
    EXPECT_EQ(levels.getMaxLevelWithSkillId(9), 0);
    EXPECT_EQ(levels.getCfg(1, 2)->skillDesc, "c");
    EXPECT_FALSE(levels.getCfg(2, 2));
}
