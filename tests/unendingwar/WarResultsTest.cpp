/*
 * Checks what the player is told after a fight, a sweep and a finished chapter, with rewards
 * handed straight to the views instead of coming from a server. Parts of these views appear with a
 * delay, so the tests look both before and after that moment. CellsBelow reads a list's counts
 * back in order, which shows what got a cell and whether equal items were merged.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/flow/ResultDataModes.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"
#include "ui/SceneObjectExtension.h"
#include "unendingwar/UIMagicFamChapterPassLogic.h"
#include "unendingwar/UIMagicFamSweepLogic.h"
#include "unendingwar/UIMagicFamWinLogic.h"
#include "unendingwar/UnendingWarLogic.h"

#include <fmt/format.h>

namespace
{

class WarResultsTest : public PlayerTest
{
protected:
    WarResultsTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30)});
    }
};

/// The counts of the items in a list.
std::string CellsBelow(const std::string& path)
{
    std::string text;
    // Stops at the first index that isn't shown, so a gap would end the list. Each count is
    // followed by a space: three cells give "5 10000 3 ".
    for (int32_t i = 0; UiDriver::IsShown(fmt::format("{}/Part_RewardItem_{}", path, i)); ++i)
    {
        text += UiDriver::Text(fmt::format("{}/Part_RewardItem_{}/Count", path, i)) + " ";
    }
    return text;
}

} // namespace

TEST_F(WarResultsTest, AWonFightTellsOneAfterAnotherWhatItHasBrought)
{
    bool hasReturned = false;
    ReplacedMethods replaced;
    // Only the recorded outcome of the fight is wanted here, so the ordinary result isn't shown.
    replaced.Add("BattleResultLogicMgr", "Show", [](BattleEnums::eBattleStatus, bool) {});
    replaced.Add("UIMagicFamChallengeLogic", "show", [&] { hasReturned = true; });
    Battle& battle = Battle::Begin(); // in which nobody falls
    battle.resultData.SetMode(std::make_unique<DefaultResultData>());
    // Needs the result data set just before. The win without losses turns up later as three stars.
    BattleResultLogicMgr::Instance().HandleBattleResult(battle, BattleEnums::eBattleStatus::Win, true);
    UnendingWarLogic::Instance().entryDungeon = 203;
    UnendingWarLogic::Instance().dungeonDifficulty = 2;
    // Items 8 and 4 become the gold and exp numbers, and 801001 gets a cell. The 7 of item 5 has
    // no cell in the table.
    UIMagicFamWinLogic::Show({{.itemID = 8, .itemNum = 10},
                              {.itemID = 4, .itemNum = 20},
                              {.itemID = 5, .itemNum = 7},
                              {.itemID = 801001, .itemNum = 2}});
    // The parts come one by one: after three seconds the info is still hidden, then the item
    // appears, and the buttons follow.
    StepFor(3);
    EXPECT_FALSE(UiDriver::IsShown("UI_MagicFamWin/offset/Info"));
    StepUntil([] { return UiDriver::IsShown("UI_MagicFamWin/offset/Info/Table"); }, Frame);
    EXPECT_FALSE(UiDriver::IsShown("UI_MagicFamWin/offset/BtnList")) << "the item comes first";
    StepFor(0.5f);
    Picture("UnendingWarWin");
    // The calculation is a product: 30 times 2.5 gives 75.
    const std::pair<const char*, const char*> Texts[] = {{"get/Gold/number", "10"},
                                                         {"get/Exp/number", "20"},
                                                         {"RewardDetail/Label", "3颗星"},
                                                         {"RewardDetail/Calculation/Calculation1", "30"},
                                                         {"RewardDetail/Calculation/Calculation3", "2.5"},
                                                         {"RewardDetail/Calculation/Calculation5", "75"}};
    for (const auto& [path, text] : Texts)
    {
        EXPECT_EQ(UiDriver::Text(std::string("UI_MagicFamWin/offset/Info/") + path), text) << path;
    }
    EXPECT_EQ(CellsBelow("UI_MagicFamWin/offset/Info/Table"), "2 ");
    UiDriver::Click("UI_MagicFamWin/offset/BtnList/Btn_Next");
    EXPECT_TRUE(hasReturned);
}

TEST_F(WarResultsTest, ASweepShowsItemsFromTheMiddleOutwards)
{
    using Rewards = std::vector<TagItemInfo>;
    // The two entries of 801001 merge into one cell with 3. The score goes to a label of its own,
    // and neither the stars nor item 1 get a cell.
    const Rewards bought{{.itemID = 801001, .itemNum = 2},
                         {.itemID = 801001, .itemNum = 1},
                         {.itemID = UnendingWarLogic::SCOREID, .itemNum = 40},
                         {.itemID = UnendingWarLogic::STARID, .itemNum = 9},
                         {.itemID = 1, .itemNum = 500}};
    UIMagicFamSweepLogic::Show(bought);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_MagicSweepReward/offset/GetIntegral"), "获得积分：40");
    EXPECT_EQ(CellsBelow("UI_MagicSweepReward/offset/Table"), "3 ");

    const auto places = [](const Rewards& rewards)
    {
        // Shows the list anew and collects the x of its cells in child order. Cells from a longer
        // list before can still hang there inactive, so those are left out.
        UIMagicFamSweepLogic::Show(rewards);
        std::vector<float> x;
        for (const auto* const cell :
             SceneObjectExtension::GetAllChild(engine::SceneObject::Find("UI_MagicSweepReward/offset/Table")))
        {
            if (cell->IsActive())
            {
                x.push_back(cell->LocalPosition().x);
            }
        }
        return x;
    };
    const Rewards four{{.itemID = 801001, .itemNum = 2},
                       {.itemID = 801002, .itemNum = 1},
                       {.itemID = 804001, .itemNum = 3},
                       {.itemID = 805001, .itemNum = 4}};
    // Cells are 110 apart. An odd count starts at 0 and then goes left and right by turns; an even
    // one starts with the pair at -55 and 55.
    EXPECT_EQ(places({four.begin(), four.begin() + 3}), (std::vector<float>{0, -110, 110}));
    EXPECT_EQ(places(four), (std::vector<float>{-55, 55, -165, 165}));
    Rewards chapter = four; // of all eight stages
    for (const int32_t item : {806001, 804002, 801003, 805002})
    {
        chapter.push_back({.itemID = item, .itemNum = 1});
    }
    // Eight cells make four pairs, and the last is the right half of the fourth: 55 + 3 * 110 =
    // 385.
    EXPECT_EQ(places(chapter).back(), 385);
    StepFor(0.2f);
    Picture("UnendingWarSweep");
    // An empty list must hide the eight cells from before.
    EXPECT_TRUE(places({}).empty());
}

TEST_F(WarResultsTest, AFinishedChapterIsCelebratedOnce)
{
    // The way has already moved on to chapter 3, so the chapter celebrated is the second, and the
    // text below gives its name.
    UnendingWarLogic::Instance().entryChpterId = 3;
    UnendingWarLogic::Instance().IsFirstPassChapter = true;
    UIMagicFamChapterPassLogic::Show();
    // Show itself takes the flag back at once, so it can't set off a second celebration.
    EXPECT_FALSE(UnendingWarLogic::Instance().IsFirstPassChapter);
    StepFor(1);
    // After one second the reward button is still held back.
    EXPECT_FALSE(UiDriver::IsShown("UI_MagicPassChapter/offset/BtnReward"));
    StepFor(1.5f);
    Picture("UnendingWarChapterPass");
    EXPECT_EQ(UiDriver::Text("UI_MagicPassChapter/offset/Label_1"), "恭喜通过寒冰阵，可以直接扫荡寒冰阵了哦");
    EXPECT_EQ(CellsBelow("UI_MagicPassChapter/offset/ScrollView/Grid"), "5 10000 3 ");
}
