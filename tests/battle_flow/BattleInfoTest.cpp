/*
 * Checks the settings and the clock that one battle carries with it, and the constants read from
 * tables. The first test fills a BattleInfo twice and then cleans it, the second feeds it
 * remaining times through the hook it asks, and the third compares converted table cells with the
 * row they come from.
 */
#include "battle/BattleInfo.h"
#include "battle/BattleHooks.h"
#include "battle/flow/BattleProperty.h"
#include "battle/flow/BattleStageProperty.h"
#include "campaign/CopyCfg.h"
#include "support/ViewTest.h"
#include "tables/battle/BattleTables.h"

using BattleInfoTest = ViewTest;

TEST_F(BattleInfoTest, TheNextBattleStartsAfreshButRemembersItsLevel)
{
    BattleInfo info;
    CONFIG_battle::stage stage;
    stage.BossBattle = 1;
    CopyCfg level;
    level.forceAutoFight = 1;
    info.InitBattleInfo(&stage, &level);
    EXPECT_TRUE(info.IsBossMode && info.IsAutoBattle());
    EXPECT_FALSE(info.CanSpeedAdd || info.CanMoveCamera);
    // Null is accepted for both and leaves the boss flag of the first call standing; Clean is what
    // takes it away.
    info.InitBattleInfo(nullptr, nullptr);
    EXPECT_TRUE(info.IsBossMode);

    info.CopyID = BattleInfo::PrologueLevel;
    EXPECT_FALSE(info.IsAutoBattle()) << "the prologue is the player's own";
    info.battleMode = eBattleMode::TOWER;
    info.TotalRound = 7;
    info.Clean();
    EXPECT_FALSE(info.IsBossMode || info.ForceAutoFight || info.CanSpeedAdd);
    EXPECT_EQ(info.battleMode, eBattleMode::PVE);
    EXPECT_EQ(info.TotalRound, 3);
    EXPECT_EQ(info.CopyID, BattleInfo::PrologueLevel);
}

TEST_F(BattleInfoTest, OnlyTimeThatWasSpentCounts)
{
    BattleInfo info;
    // The hooks are one shared instance, so they are copied here and put back after the loop.
    const BattleHooks before = BattleHooks::Instance();
    // With 30 seconds left 60 are added; 90 left add nothing, and 95 left must not take 5 away
    // again.
    for (const int32_t rest : {30, 90, 95})
    {
        BattleHooks::Instance().restTime = [rest] { return rest; };
        info.RecordBattleTotalTime();
        EXPECT_EQ(info.TotalCostTime, 60) << rest;
    }
    BattleHooks::Instance() = before;
}

TEST_F(BattleInfoTest, TheConstantsOfAllBattlesStandInOneRow)
{
    const engine::Color halfRed = BattleProperty::converToColor("FF000080");
    EXPECT_EQ(halfRed, (engine::Color{1, 0, 0, 128.0f / 255}));
    EXPECT_EQ(BattleProperty::converToList("1,2"), (std::vector<std::string>{"1", "2"}));
    EXPECT_TRUE(BattleProperty::converToList("").empty());

    const auto row = BattleCfgHelper::Instance().GetCfg("battle");
    const BattleProperty& property = BattleProperty::Instance();
    EXPECT_EQ(property.DistanceToEnemy, row->distanceToEnemy);
    EXPECT_EQ(property.SlowDownRate, row->slowDownRate);
    EXPECT_EQ(property.ShieldColor, BattleProperty::converToColor(row->shieldColor));
    EXPECT_EQ(BattleStageProperty::Get(110101, 2)->Id, "110101");
    EXPECT_FALSE(BattleStageProperty::Get(110101, 9));
}
