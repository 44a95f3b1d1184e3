/*
 * Checks that the rows of score rewards change with the player's level, by syncing him at several
 * levels and reading the adjusted table.
 */
#include "peakarena/PeakArenaScoreRewardCfg.h"
#include "support/PlayerTest.h"

using PeakArenaTables = PlayerTest;

TEST_F(PeakArenaTables, ScoreRewardsFollowThePlayersLevel)
{
    struct Case
    {
        int32_t level;
        std::vector<int32_t> rows;
    };
    // Levels 20 and 39 share four rows, 40 begins the next four, and 19 and 201 have none.
    const Case cases[] = {{19, {}}, {20, {1, 2, 3, 4}}, {39, {1, 2, 3, 4}}, {40, {5, 6, 7, 8}}, {201, {}}};
    for (const Case& c : cases)
    {
        Sync({Base("me", 100001, c.level), {DataSyn::USER_DATA, R"({"userId":"me"})"}});
        std::vector<int32_t> rows;
        for (const auto& row : PeakArenaScoreRewardCfgHelper::Instance().GetAdjustAllCfg())
        {
            rows.push_back(row->key);
        }
        EXPECT_EQ(rows, c.rows) << "level " << c.level;
    }
}
