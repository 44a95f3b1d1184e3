/*
 * Checks the rules of campaign progress on the client by feeding it records as the server would
 * send them. Sync() applies a record, and CopyDataMgr then answers which levels and chapters are
 * open, how many stars count, and which boxes and chests can be taken. The tests build up progress
 * step by step, so the order of their records matters.
 */
#include "campaign/CopyDataMgr.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/WorldMapCfgHelper.h"
#include "playerdata/PlayerHooks.h"
#include "support/PlayerTest.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::IsEmpty;

/// The rules of the campaign, by the levels and chapters of the content.
class CopyDataMgrTest : public PlayerTest
{
protected:
    CopyDataMgrTest() { SetRoleLevel(20); }

    static void SetRoleLevel(int32_t level)
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"u1"})"}, Base("u1", 100001, level)});
    }
    // Builds one level record. The doubled braces are how fmt writes a single one, so
    // Level(110101, 3) yields the object {"levelId":110101,"passStar":3}.
    static Record Level(int32_t id, int32_t stars, int32_t operation = DataSyn::ADD_SINGLE)
    {
        return {.type = DataSyn::COPY_LEVEL_RECORD,
                .json = fmt::format(R"({{"levelId":{},"passStar":{}}})", id, stars),
                .operation = operation};
    }
    static void Win(const std::vector<int32_t>& levels)
    {
        for (const int32_t level : levels)
        {
            Sync({Level(level, 3)});
        }
    }
    static std::shared_ptr<const WorldMapCfg> Chapter(int32_t id) { return WorldMapCfgHelper::Instance().GetCfg(id); }
    static CopyDataMgr& Progress() { return CopyDataMgr::Instance(); }
    // Gives the reason a chapter is closed, dropping the first half of the answer.
    static int32_t WhyClosed(int32_t chapter) { return Progress().IsOpenMapNoOut(Chapter(chapter)).second; }
};

TEST_F(CopyDataMgrTest, EachWinOpensTheNextLevel)
{
    EXPECT_TRUE(Progress().IsOpenLevel(110101));
    EXPECT_FALSE(Progress().IsOpenLevel(110102));
    EXPECT_EQ(Progress().GetCurCopyCfg(0)->levelID, 110101);
    Win({110101, 110102});
    EXPECT_EQ(Progress().GetCurCopyCfg(0)->levelID, 110103);
    EXPECT_EQ(WhyClosed(1002), CopyDataMgr::LevelBeforeNotWon);
    EXPECT_EQ(Progress().GetCurMapCfg(0)->id, 1001);

    Win({110103, 110104, 110105});
    EXPECT_TRUE(Progress().IsFinishMap(1001));
    EXPECT_EQ(Progress().GetCurCopyCfg(0)->levelID, 110201);

    // The wins stay, yet a role of level 5 closes chapter 1002 again, and the current chapter
    // falls back to 1001.
    SetRoleLevel(5);
    EXPECT_EQ(WhyClosed(1002), CopyDataMgr::RoleLevelTooLow);
    EXPECT_FALSE(Progress().IsOpenLevel(110201));
    EXPECT_EQ(Progress().GetCurMapCfg(0)->id, 1001);
    EXPECT_EQ(Progress().GetCurMapCfg(1)->id, 2001) << "the first one stands for a line that is closed";
    EXPECT_EQ(WhyClosed(1), CopyDataMgr::NoSuchChapter);
    EXPECT_TRUE(Progress().IsOpenLevel(140101)) << "outside the chapters";
}

TEST_F(CopyDataMgrTest, StarsOfBossesFillTheBoxes)
{
    const WorldMapCfg& chapter = *Chapter(1001);
    // Boxes are numbered from 1. A state of 0 means the box can be taken, 1 that its stars are
    // missing, and 2 that it was taken.
    const auto states = [&]
    {
        return std::vector{Progress().GetStateGift(chapter, 1), Progress().GetStateGift(chapter, 2),
                           Progress().GetStateGift(chapter, 3)};
    };
    EXPECT_THAT(states(), ElementsAre(1, 1, 1));
    Sync({Level(110101, 3)});
    Sync({Level(110103, 3)});
    EXPECT_EQ(Progress().GetCountStar(chapter), 3) << "ordinary levels don't count";
    EXPECT_THAT(states(), ElementsAre(0, 1, 1));
    EXPECT_TRUE(Progress().HasCanGainGift(Chapter(1001)));

    // Here 1 in giftStates means taken, which GetStateGift() reports as 2. The level list does the
    // same for chests: 110101 is in it, 110102 hasn't been won, and 110103 is won but not in it,
    // so its chest can be taken.
    Sync({{.type = DataSyn::COPY_MAP_RECORD,
           .json = R"({"mapId":1001,"giftStates":"1,0,0","rewardLvList":[110101]})",
           .operation = DataSyn::ADD_SINGLE}});
    EXPECT_THAT(states(), ElementsAre(2, 1, 1));
    EXPECT_FALSE(Progress().HasCanGainGift(Chapter(1001)));
    const auto chest = [](int32_t level)
    { return Progress().GetCopyBoxState(*CopyCfgHelper::Instance().GetCopyCfg(level)); };
    EXPECT_EQ(chest(110101), CopyDataMgr::STATE_GIFT_GETED);
    EXPECT_EQ(chest(110102), CopyDataMgr::STATE_GIFT_NO);
    EXPECT_EQ(chest(110103), CopyDataMgr::STATE_GIFT_CAN);
}

TEST_F(CopyDataMgrTest, WinsAreToldWhenTheirRecordsCome)
{
    std::vector<int32_t> won;
    const RemovalAction listener =
        PlayerHooks::Instance().winNotification().Subscribe([&won](int32_t level) { won.push_back(level); });
    // An update for a level without a record does nothing. Once 110101 is added with 0 stars,
    // which is no win, the same update tells of one; 110102 is told at once, as it is added with a
    // star.
    Sync({Level(110101, 2, DataSyn::UPDATE_SINGLE)});
    EXPECT_THAT(won, IsEmpty()) << "only a known record changes";
    Sync({Level(110101, 0)});
    Sync({Level(110101, 2, DataSyn::UPDATE_SINGLE)});
    Sync({Level(110102, 1)});
    EXPECT_THAT(won, ElementsAre(110101, 110102));
    EXPECT_TRUE(PlayerHooks::Instance().isCheckpointComplete("110102"));

    // The list holds 110103 alone, so 110101 loses its stars, while the win of 110103 is still
    // told.
    Sync({Level(110103, 3, DataSyn::UPDATE_LIST)});
    EXPECT_EQ(Progress().GetCopyLevelRecordByLevelID(110101)->passStar, 0) << "a list takes the place of all before";
    EXPECT_THAT(won, ElementsAre(110101, 110102, 110103));
    // Ends the subscription, which refers to the local list won and must not outlive it.
    listener();
}

TEST_F(CopyDataMgrTest, ChaptersKnowTheirNeighbours)
{
    const WorldMapCfgHelper& chapters = WorldMapCfgHelper::Instance();
    // Neighbours are sought within one kind: 1002 has no next chapter and 2001 none before it,
    // though their numbers follow in the table. GetSameMap() crosses over instead, from 1002 to
    // 2002.
    EXPECT_EQ(chapters.GetNextMap(*Chapter(1001))->id, 1002);
    EXPECT_EQ(chapters.GetNextMap(*Chapter(1002)), nullptr) << "the next ones are elite";
    EXPECT_EQ(chapters.GetPreMap(*Chapter(2001)), nullptr);
    EXPECT_EQ(chapters.GetSameMap(*Chapter(1002), 1)->id, 2002);
    EXPECT_EQ(Chapter(1001)->list.size(), 5u);
    const std::vector<ItemVo> gift = chapters.GetGiftList(*Chapter(1001), 1);
    ASSERT_EQ(gift.size(), 2u);
    EXPECT_EQ(gift[0].itemInfo.itemID, 801001);
    EXPECT_EQ(gift[0].itemInfo.itemNum, 5);
    // The chapter has boxes 1 to 3, and a number past them gives an empty list.
    EXPECT_THAT(chapters.GetGiftList(*Chapter(1001), 4), IsEmpty());
}
