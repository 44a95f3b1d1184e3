/*
 * Checks the result view of a battle fought in rounds, and how buffs raise an army. A view test
 * first ends a battle through EndBattle, then opens the win or lose view, lets some time pass and
 * reads what is shown by the paths of its nodes. The view takes its round numbers from the battle
 * that has just ended, so EndBattle has to come first. The buff test stands apart: it builds an
 * army by hand and needs no battle.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "battle/rules/BuffTables.h"
#include "engine/time/Clock.h"
#include "lineup/ArmyInfo.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"
#include "unendingwar/MagicFamEmbattleLogic.h"
#include "unendingwar/WuJinZhanHuoBattleResultView.h"

namespace
{

/// The player has fallen in the fifth of ten rounds.
class WarfareEndTest : public PlayerTest
{
protected:
    WarfareEndTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30)});
        // With Show emptied, ending a battle opens nothing through it, and a test opens just the
        // view it wants.
        replaced.Add("BattleResultLogicMgr", "Show", [](BattleEnums::eBattleStatus, bool) {});
    }
    static void EndBattle(int32_t level)
    {
        Battle& battle = Battle::Begin();
        battle.resultData.SetMode(std::make_unique<DefaultResultData>());
        battle.info.CopyID = level;
        battle.info.CurrentRound = 5;
        battle.info.TotalRound = 10;
        BattleResultLogicMgr::Instance().HandleBattleResult(battle, BattleEnums::eBattleStatus::Win, true);
    }
    static bool IsShown(const std::string& path) { return UiDriver::IsShown("UI_WarBattleResult/" + path); }

    ReplacedMethods replaced;
};

} // namespace

TEST_F(WarfareEndTest, ItTellsHowManyRoundsWereWon)
{
    EndBattle(170001);
    struct Case
    {
        WarfareEnd end;
        const char* sprite;
        const char* rounds;
    };
    // A victory counts the current round, so 5 of 10 gives 5, while an end or a timeout in the
    // fifth round gives 4. The order matters: the value 7 picks no sprite of its own, so it has to
    // follow Victory, whose sprite is then still there.
    const Case cases[] = {{WarfareEnd::Victory, "ZT_ShengLi", "5"},
                          {WarfareEnd{7}, "ZT_ShengLi", "0"}, // of a script: the sprite stays
                          {WarfareEnd::Ended, "ZT_ZhanDouJieShu", "4"},
                          {WarfareEnd::TimeOut, "ZT_ZhanDouChaoShi", "4"}};
    for (const auto& [end, sprite, rounds] : cases)
    {
        WuJinZhanHuoBattleLogic::ShowWinView(end);
        StepFor(0.3f);
        EXPECT_TRUE(IsShown(std::string("Win/JieGuo/") + sprite));
        EXPECT_EQ(UiDriver::Text("WuJingZhanHuo/TiaoZhan/label1"), rounds);
        EXPECT_EQ(UiDriver::Text("WuJingZhanHuo/TiaoZhan/label2"), "/10");
        EXPECT_FALSE(IsShown("hurtValuButton"));
    }
    Picture("WarfareEnd");

    // For this level the same view hides the rounds and offers the button instead.
    EndBattle(110101);
    WuJinZhanHuoBattleLogic::ShowWinView(WarfareEnd::Victory);
    EXPECT_TRUE(IsShown("hurtValuButton"));
    EXPECT_FALSE(IsShown("Win/WuJingZhanHuo"));
}

TEST_F(WarfareEndTest, AWayOnOfOnesOwnCountsOnce)
{
    int32_t own = 0;
    int32_t usual = 0;
    replaced.Add("WuJinZhanHuoBattleLogic", "DefaultContinueCallback", [&usual] { ++usual; });
    EndBattle(170001);
    WuJinZhanHuoBattleLogic::SetCustomContinueCallback([&own] { ++own; });
    // No time left means a timeout, 12 left a defeat. The first click uses up the custom callback
    // and the second falls back to the default one, so both counters end at 1.
    for (const auto& [restTime, sprite] : {std::pair{0, "ZT_ZhanDouChaoShi"}, std::pair{12, "ZT_ZhanDouShiBai"}})
    {
        WuJinZhanHuoBattleLogic::ShowLoseView(restTime);
        StepFor(0.3f);
        EXPECT_TRUE(IsShown(std::string("Lose/star1/") + sprite));
        EXPECT_TRUE(IsShown("hurtValuButton"));
        UiDriver::Click("UI_WarBattleResult/ToIndex");
    }
    Picture("WarfareLost");
    EXPECT_EQ(own, 1);
    EXPECT_EQ(usual, 1);
    WuJinZhanHuoBattleLogic::CloseShow();
    Step();
    EXPECT_FALSE(UiDriver::IsShown("UI_WarBattleResult"));
}

TEST_F(WarfareEndTest, ItsCallsComeInAStoppedGameToo)
{
    EndBattle(170001);
    WuJinZhanHuoBattleLogic::ShowLoseView(0);
    int32_t calls = 0;
    // The event is due after 1 second of real time: 0.8 is too early and 1.6 is past it, though
    // game time stands still. The scale is global, so it is set back at the end.
    engine::Clock::SetTimeScale(0);
    Views().GetView<WuJinZhanHuoBattleResultView>()->SetUpdateEvent(1, [&calls] { ++calls; });
    StepFor(0.8f);
    EXPECT_EQ(calls, 0);
    StepFor(0.8f);
    EXPECT_EQ(calls, 1);
    engine::Clock::SetTimeScale(1);
}

TEST_F(WarfareEndTest, BuffsRaiseAllFighters)
{
    const auto fighter = [](int32_t attack, int64_t life)
    {
        auto hero = std::make_shared<ArmyHero>();
        hero->attrData = std::make_shared<AttrData>(AttrData{.life = life, .physiqueAttack = attack});
        return hero;
    };
    ArmyInfo army{.heroList = {fighter(7, 3'000'000'000)}, .player = fighter(1000, 50)};
    MagicFamEmbattleLogic::FormatBuff2Hero(army, {BufferCfgHelper::Instance().GetCfg("1012"), // attack, 20 per cent
                                                  BufferCfgHelper::Instance().GetCfg("1017"), // life, 10 per cent
                                                  BufferCfgHelper::Instance().GetCfg("1001")});
    // 1000 and 20 per cent make 1200; 7 becomes 8.4, kept as 8. A life of 3,000,000,000 does not
    // fit into 32 bits, so it has to be raised in 64.
    EXPECT_EQ(army.player->attrData->physiqueAttack, 1200);
    EXPECT_EQ(army.player->attrData->life, 55);
    EXPECT_EQ(army.heroList[0]->attrData->physiqueAttack, 8);
    EXPECT_EQ(army.heroList[0]->attrData->life, 3'300'000'000);
}
