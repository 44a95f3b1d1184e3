/*
 * Checks the rules of progress on synced records, without any view: which chapters are open, which
 * stage comes next, what a sweep has left, and how scores and ranks turn into rewards. Player and
 * Chapter build the records as JSON text, after which the data holders, the tables and
 * UnendingWarLogic are asked directly. Those are shared instances, so within a test a later step
 * starts from what an earlier one has left in them.
 */
#include "playerdata/GameData.h"
#include "playerdata/MagicFamDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "support/PlayerTest.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

#include <fmt/format.h>

using enum MagicChapterState;

namespace
{

class WarProgressTest : public PlayerTest
{
protected:
    // The fields go in as raw JSON behind userId, so they must begin with a comma of their own.
    // Chapter has that comma in its format, and a leading one there would break the text.
    static Record Player(const std::string& fields)
    {
        return {DataSyn::MagicSecretData, R"({"userId":"me")" + fields + "}"};
    }
    static Record Chapter(int32_t id, const std::string& fields)
    {
        return {DataSyn::MagicChapterData, fmt::format(R"({{"id":"c{0}","chapterId":"{0}",{1}}})", id, fields)};
    }
    /// With so many finished stages in each chapter.
    static void SyncChapters(const std::vector<int32_t>& finished)
    {
        for (size_t i = 0; i < finished.size(); ++i)
        {
            std::string stages;
            // A count of 3 becomes "1,2,3"; 0 leaves the list empty.
            for (int32_t stage = 1; stage <= finished[i]; ++stage)
            {
                stages += (stages.empty() ? "" : ",") + std::to_string(stage);
            }
            Sync({Chapter(static_cast<int32_t>(i) + 1, R"("finishedStages":[)" + stages + "]")});
        }
    }
};

} // namespace

TEST_F(WarProgressTest, AChapterIsOpenFromTheEndOfTheOneBefore)
{
    MagicFamChapterDataHolder& chapters = MagicFamChapterDataHolder::Instance();
    // Before a record has arrived, even the first chapter is locked.
    EXPECT_EQ(chapters.AdjustChapterOpen(1), Locked);
    struct Case
    {
        std::string furthest;
        std::vector<int32_t> finished; // today, by chapter
        std::vector<MagicChapterState> states;
    };
    // Stage 208 is the last of the second chapter, so 208_3 makes the first two chapters sweepable
    // and opens the third for a challenge. With 203_1 and three stages finished today, the sweep
    // has caught up with the furthest stage and a challenge is what remains. A text that is no
    // stage key locks both chapters.
    const Case cases[] = {
        {"", {0, 0}, {CanChallenge, CanChallenge, Locked}},
        {"203_1", {0, 0}, {CanSweep, CanSweep, Locked}},    // the next day
        {"203_1", {8, 3, 0}, {Done, CanChallenge, Locked}}, // after its own sweep
        {"208_3", {0, 0, 0, 0}, {CanSweep, CanSweep, CanChallenge, Locked}},
        {"301_2", {8, 8, 0}, {Done, Done, CanSweep}},
        {"nonsense", {0, 0}, {Locked, Locked}},
    };
    for (const auto& [furthest, finished, states] : cases)
    {
        Sync({Player(R"(,"maxStageID":")" + furthest + R"(")")});
        SyncChapters(finished);
        for (size_t i = 0; i < states.size(); ++i)
        {
            EXPECT_EQ(chapters.AdjustChapterOpen(static_cast<int32_t>(i) + 1), states[i]) << furthest << " " << i + 1;
        }
    }
}

TEST_F(WarProgressTest, TheWayLeadsFromStageToStage)
{
    UnendingWarLogic& war = UnendingWarLogic::Instance();
    war.entryDungeon = 207;
    war.dungeonDifficulty = 1;
    EXPECT_EQ(war.GetCurDungeonKey(), "207_1");
    EXPECT_EQ(war.levelId(), 170001);
    // From 207 to 208 the difficulty turns from 1 to 3; the next call leaves the chapter for 301
    // and takes entryChpterId along.
    war.GetNextDungeon();
    EXPECT_EQ(war.GetCurDungeonKey(), "208_3") << "the last stage has one difficulty";
    war.GetNextDungeon();
    EXPECT_EQ(war.entryDungeon, 301);
    EXPECT_EQ(war.entryChpterId, 3);
    // A stage without a level gives 0.
    war.entryDungeon = 901;
    EXPECT_EQ(war.levelId(), 0);
}

TEST_F(WarProgressTest, WhatASweepHasLeftIsFound)
{
    UnendingWarLogic& war = UnendingWarLogic::Instance();
    Sync({Chapter(1, R"("canOpenBoxes":[{"itemID":1,"itemNum":1},{"itemID":2,"itemNum":3}])"),
          Chapter(2, R"("canOpenBoxes":[{"itemID":1,"itemNum":2},{"itemID":2,"itemNum":0}])"),
          Chapter(3, R"("sweepBuffData":[{"buffList":[5]},{"buffList":[6,7]}])")});
    // Chapters 1 and 2 both have closed chests. The later one is found, and the search also makes
    // it the entry chapter.
    EXPECT_EQ(war.CheckNeedOpenBoxChapterId(), 2);
    EXPECT_EQ(war.entryChpterId, 2);
    EXPECT_EQ(NetMsg_UnendingWar::getIndex(), 0);
    // The step with the single buff 5 is passed over, so the index stands on the second, which
    // offers 6 and 7.
    EXPECT_EQ(war.CheckNeedOpenSweepBuff(), 3);
    EXPECT_EQ(NetMsg_UnendingWar::getIndex(), 2);
    Sync({Chapter(3, R"("sweepBuffData":[{"buffList":[5]},{"buffList":[]}])")});
    EXPECT_EQ(war.CheckNeedOpenSweepBuff(), 0);
    EXPECT_EQ(NetMsg_UnendingWar::getIndex(), 2) << "the last one";
}

TEST_F(WarProgressTest, ScoresOfOldDaysCountForLess)
{
    EXPECT_EQ(MagicFamDataHolder::Instance().getTotalIntegral(), 0);
    Sync({Player(R"(,"historyScore":1000,"todayScore":55,"secretGold":77)")});
    // Old scores count for 8 percent: 1000 gives 80, and today's 55 in full makes 135.
    EXPECT_EQ(MagicFamDataHolder::Instance().getTotalIntegral(), 135);
    EXPECT_EQ(GameData::MainRole()->AmountOf(eSpecialItemId::UnendingWarCoin), 77);
}

TEST_F(WarProgressTest, RewardsAreFoundByRankAndScore)
{
    const auto firstOf = [](int32_t rank)
    {
        const auto rewards = MagicScoreRankCfgHelper::Instance().getCurrentReward(rank);
        return rewards.empty() ? 0 : rewards.front().itemNum;
    };
    // Rank 0 is paid like rank 1, ranks 11 and 20 get the same, and 51 gets nothing.
    EXPECT_EQ(firstOf(0), firstOf(1));
    EXPECT_EQ(firstOf(11), firstOf(20));
    EXPECT_EQ(firstOf(51), 0);
    EXPECT_EQ(MagicScoreRankCfgHelper::Instance().getTopTenInfos().size(), 4u);

    // The coins of both rows are added up into one entry of 7000. getListBuff, by contrast, keeps
    // duplicates: 5, 1, 5 gives three.
    const auto all = DungeonScoreCfgHelper::Instance().getScoreTotalReward({3, 1}); // both have coins
    ASSERT_EQ(all.size(), 3u);
    EXPECT_EQ(all[1].itemID, 1);
    EXPECT_EQ(all[1].itemNum, 7000);
    EXPECT_EQ(BuffBounsCfgHelper::Instance().getListBuff({5, 1, 5}).size(), 3u);
}
