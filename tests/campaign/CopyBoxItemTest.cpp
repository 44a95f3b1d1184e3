/*
 * Checks three small parts of the campaign: the chest that opens and closes over time until its
 * level is won, the bar that shows progress towards the star boxes, and the lineups remembered for
 * kinds of levels.
 */
#include "campaign/CopyBoxItemLogic.h"

#include "campaign/CopyCfg.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyUtil.h"
#include "campaign/MapGiftPartLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/ui/Pictures.h"
#include "support/PlayerTest.h"

using CopyBoxItemTest = PlayerTest;

TEST_F(CopyBoxItemTest, AClosedChestShowsNowAndThenWhomItHolds)
{
    const auto level = std::make_shared<CopyCfg>();
    level->levelID = 110102;
    level->modelPrefabPath = "Assets/Prefab/Model/Role/202001.prefab";
    level->modelPlayPeriod = 2;
    CopyBoxItemLogic chest;
    chest.InitView();
    chest.GetBoxItem()->SetParent(Views().Roots().Of(UIViewType::Normal));
    chest.Update(level);
    const auto picture = [&]
    { return chest.GetBoxItem()->Get<engine::Sprite>("xiangzi111/Chest")->SpriteName().back(); };
    // The waits add up: the chest is closed at 0.9, open at 1.1 and 2.9, closed at 3.1 and 5.4,
    // and open again at 5.6.
    const struct
    {
        float wait;
        char picture; // 8 is open
    } steps[] = {{0.9f, '7'}, {0.2f, '8'}, {1.8f, '8'}, {0.2f, '7'}, {2.3f, '7'}, {0.2f, '8'}};
    for (const auto& step : steps)
    {
        StepFor(step.wait);
        EXPECT_EQ(picture(), step.picture);
    }
    CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(110102)->passStar = 1;
    chest.UpdateInternal();
    StepFor(5);
    EXPECT_EQ(picture(), '7') << "the preview is over";
    EXPECT_TRUE(chest.GetBoxItem()->FindChild("xiangzioooo")->IsActive());
}

TEST_F(CopyBoxItemTest, ABarOfStarsNeverShowsLessThanTheBoxesReached)
{
    WorldMapCfg chapter;
    chapter.rewardStarList = {3, 6, 30};
    // A box reached is worth a third of the bar, and the share of the last goal counts if it is
    // larger. 6 stars are 6/30 but reach two boxes, so 2/3; 27 give 27/30 = 0.9; 40 stop at 1.
    const std::pair<int32_t, float> cases[] = {{0, 0}, {3, 1.0f / 3}, {6, 2.0f / 3}, {27, 0.9f}, {40, 1}};
    for (const auto& [stars, progress] : cases)
    {
        EXPECT_FLOAT_EQ(MapGiftPartView::ProgressOf(chapter, stars), progress) << stars;
    }
}

TEST_F(CopyBoxItemTest, LineupsAreKeptByKindOfLevel)
{
    const std::vector<std::string> team{"10001", "10002"};
    // A lineup saved for the arena also serves a normal level, while the peak arena finds none.
    CopyUtil::SetLocalTeam(CopyType::COPY_TYPE_ARENA, 5, team);
    EXPECT_EQ(CopyUtil::GetLocalTeam(CopyType::COPY_TYPE_NORMAL, 0), team);
    EXPECT_FALSE(CopyUtil::GetLocalTeam(CopyType::COPY_TYPE_PEAK_ARENA, 1));
    CopyUtil::SetLocalTeam(CopyType::COPY_TYPE_TRIAL, 0, team);
    EXPECT_FALSE(CopyUtil::GetLocalTeam(CopyType::COPY_TYPE_TRIAL, 0)) << "trials keep none";
}
