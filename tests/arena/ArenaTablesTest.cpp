/*
 * Checks how the arena's tables are looked up: prizes by place, rules and settings by arena, and
 * the limit of a reward stage. The first two tests replace table files with a few rows of their
 * own, so the expected values can be read off beside them. The last one needs no file and fills a
 * single row by hand.
 */
#include "tables/arena/ArenaTables.h"
#include "arena/ArenaCfgHelper.h"
#include "support/TableFiles.h"
#include "tables/ConfigMgr.h"

#include <gtest/gtest.h>

TEST(ArenaTables, APlaceHasThePrizesOfItsRange)
{
    // A range is a single place or "first,last", and both ends belong to it.
    const TableFiles files{{ConfigMgr::Instance().m_ArenaPrizeCfg, "key,remarks,range,prize\n"
                                                                   "1,,1,101~5\n"
                                                                   "2,,\"2,10\",\"101~5,102~10\"\n"
                                                                   "3,,\"11,50\",103~1\n"}};
    const ArenaCfgHelper& tables = ArenaCfgHelper::Instance();
    // Tries both ends of each range: 10 still belongs to "2,10" and 11 already to "11,50". Places
    // 0 and 51 lie outside and find no row, which the check reads as an empty text.
    const std::pair<int32_t, std::string> cases[] = {{0, ""},       {1, "1"},      {2, "2,10"}, {10, "2,10"},
                                                     {11, "11,50"}, {50, "11,50"}, {51, ""}};
    for (const auto& [place, range] : cases)
    {
        const auto row = tables.GetArenaPrizeCfgByPlace(place);
        EXPECT_EQ(row ? row->range : "", range) << place;
    }
    const auto prizes = tables.GetArenaPrizePrizes(2);
    ASSERT_EQ(prizes.size(), 2U);
    // In the prize column a comma separates prizes and "~" separates item from number:
    // "101~5,102~10" gives 5 of item 101 and 10 of item 102.
    EXPECT_EQ(std::pair(prizes[0].itemID, prizes[0].itemNum), std::pair(101, 5));
    EXPECT_EQ(std::pair(prizes[1].itemID, prizes[1].itemNum), std::pair(102, 10));
    EXPECT_TRUE(tables.GetArenaPrizePrizes(51).empty());
}

TEST(ArenaTables, EachArenaHasItsRulesAndSettings)
{
    // Drops rows that may have been loaded before, as they would hide the ones written below.
    CONFIG_arena::arenaInfo::UnLoad();
    const TableFiles files{
        {ConfigMgr::Instance().m_ArenaRuleCfg, "key,remarks,id,rule\n1,,1,a\n2,,99,b\n3,,100,c\n4,,101,d\n"},
        {std::string(CONFIG_arena::arenaInfo::Info.path),
         WithAllColumns(CONFIG_arena::arenaInfo::Headers(), "key,copyType,name\n1,22,peak\n2,21,first\n3,21,second")}};
    // Joins the rules into one text, so a single comparison covers both the choice and the order.
    const auto textOf = [](const auto& rules)
    {
        std::string text;
        for (const auto& rule : rules)
        {
            text += rule->rule;
        }
        return text;
    };
    // Ids 1 and 99 belong to the ordinary arena and 101 to the peak arena. Id 100 appears in
    // neither list.
    EXPECT_EQ(textOf(ArenaCfgHelper::Instance().GetArenaRuleCfgList()), "ab");
    EXPECT_EQ(textOf(ArenaCfgHelper::Instance().GetPeakArenaRuleCfgList()), "d");
    // Two rows have copyType 21, and the earlier one wins.
    EXPECT_EQ(ArenaCfgHelper::GetArenaInfoConfig()->name, "first");
    EXPECT_EQ(ArenaCfgHelper::GetPeakArenaInfoConfig()->name, "peak");
    // Unloads this test's rows, so that later users of the table don't meet them.
    CONFIG_arena::arenaInfo::UnLoad();
}

TEST(ArenaTables, AStageCountsUpToItsWorstPlace)
{
    // "1~10" gives 10, its last number; a single place is its own limit, and an empty rank gives
    // 0.
    const std::pair<std::string, int32_t> cases[] = {{"1~10", 10}, {"3", 3}, {"", 0}};
    for (const auto& [rank, limit] : cases)
    {
        EXPECT_EQ(ArenaHistoryRewardCfg{.rank = rank}.GetRankLimit(), limit) << rank;
    }
}
