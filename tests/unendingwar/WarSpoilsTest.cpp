/*
 * Follows the spoils of a stage or a sweep, and the rewards for the total integral, from the view
 * to the server and back. Most tests plant their spoils with Leave, open a view through its
 * logic's Show, click, and step until the answer has changed the client's records. Show(true)
 * takes the way of a sweep, where chests lead on to buffs step by step; Show(false) offers the
 * buffs of a single stage. Third, Chests and Offer read the state back for comparison.
 */
#include "engine/input/Input.h"
#include "items/rewards/UIShowRewardView.h"
#include "localserver/World.h"
#include "playerdata/MagicFamDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamBuffExchangeLogic.h"
#include "unendingwar/UIMagicFamBuffExchangeView.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UIMagicFamChestView.h"
#include "unendingwar/UIMagicFamIntegralRewardLogic.h"
#include "unendingwar/UIMagicFamIntegralRewardView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/GameTypes.h"

#include <fmt/format.h>

namespace
{

/// He is in the third chapter, with what a stage or a sweep has left there.
class WarSpoilsTest : public ServerTest
{
protected:
    void Leave(const MagicChapterInfo& spoils) const
    {
        AtServer(
            [&spoils](LocalServer::Player& player)
            {
                // The three chapters get the same buffs and stars, but only the third keeps chests
                // and sweep steps, so a search for leftovers has one place to end.
                for (const char* const id : {"1", "2", "3"})
                {
                    MagicChapterInfo chapter = spoils;
                    chapter.id = fmt::format("{}_{}", player.id, id);
                    chapter.chapterId = id;
                    chapter.userId = player.id;
                    if (chapter.chapterId != "3")
                    {
                        chapter.canOpenBoxes.clear();
                        chapter.sweepBuffData.clear();
                    }
                    player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
                }
                // Enough to pay for chests: an ordinary one costs 3000 coins, a senior one 30
                // gold.
                player.Give(static_cast<int32_t>(eSpecialItemId::Coin), 100'000);
                player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
            });
        ShowMainScreen();
        UnendingWarLogic::Instance().entryChpterId = 3;
        // Third dereferences this record, so it must be there before a test goes on.
        StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(3) != nullptr; });
    }
    // A copy of the present state. It doesn't change while the test steps, so the waits below
    // fetch it anew each time.
    static MagicChapterInfo Third() { return *MagicFamChapterDataHolder::Instance().getChapterInfo(3); }
    static std::string Chests()
    {
        const auto chests = Third().canOpenBoxes;
        // Ordinary chests first, then senior ones, as in "0 1". With fewer than two entries the
        // text is empty, and a wait for certain counts simply goes on.
        return chests.size() < 2 ? "" : fmt::format("{} {}", chests[0].itemNum, chests[1].itemNum);
    }
    static void CloseRewards()
    {
        StepUntil([] { return Views().IsOnShowing(UIShowRewardView::Id); });
        // Reward views may follow one another, so it keeps closing until none is showing half a
        // second later.
        while (Views().IsOnShowing(UIShowRewardView::Id))
        {
            Views().CloseView(UIShowRewardView::Id);
            StepFor(0.5f);
        }
    }
    /// The names of the buffs on offer with what their buttons say.
    static std::string Offer()
    {
        std::string text;
        // Ends at the first row that isn't shown. A row reads like 全队生命提升10% 兑换, with 已兑换 at its
        // end once the buff is bought.
        for (int32_t i = 0; UiDriver::IsShown(fmt::format("Part_BuffExchangeItem_{}", i)); ++i)
        {
            const std::string item = fmt::format("Part_BuffExchangeItem_{}/", i);
            text += UiDriver::Text(item + "attribute") + UiDriver::Text(item + "atlas/number") + " " +
                    UiDriver::Text(item + "BtnBuy") + "; ";
        }
        return text;
    }
};

} // namespace

TEST_F(WarSpoilsTest, ASweepLeavesChestsThenBuffs)
{
    // The first step holds a single buff, the second a choice of two, and the third one buff
    // between zeros.
    Leave({.canOpenBoxes = {{.itemID = 1, .itemNum = 2}, {.itemID = 2, .itemNum = 2}},
           .selectedBuff = {1, 2},
           .starCount = 9,
           .sweepBuffData = {{{5}}, {{6, 7}}, {{0, 8, 0}}}});
    UIMagicFamChestLogic::Show(true);
    StepFor(0.3f);
    Picture("UnendingWarChests");
    const int64_t coins = Player().Coin();
    const int32_t gold = Player().Gold();
    EXPECT_EQ(UiDriver::Text("Ordinary/State_two/SpendMany/number"), "6000");
    // Three clicks without a step between them: the first opens both ordinary chests for 6000, the
    // second meets the moving lid and does nothing, the third opens one senior chest for 30. The
    // counts "0 1" and the exact sums below would differ if the second click had counted.
    UiDriver::Click("Ordinary/State_two/Btn_OpenMany");
    UiDriver::Click("Ordinary/State_two/Btn_Open"); // its lid moves already
    UiDriver::Click("Senior/State_two/Btn_Open");   // before the first lid is up
    StepFor(0.75f);
    Picture("UnendingWarChestsOpen");
    StepUntil([] { return Chests() == "0 1"; }, Frame);
    EXPECT_EQ(Player().Coin(), coins - 6000);
    EXPECT_EQ(Player().Gold(), gold - 30);
    CloseRewards();
    Picture("UnendingWarChestsLeft");
    EXPECT_EQ(UiDriver::Text("Ordinary/State_two/Spare"), "剩余宝箱：0");
    // With no chest left, the price shown is still that of one.
    EXPECT_EQ(UiDriver::Text("Ordinary/State_two/SpendMany/number"), "3000");

    // The senior chest left over keeps the view open with a question, and RightButton then leads
    // on to the buffs.
    UiDriver::Click("UI_MagicChest/offset/CloseBtn");
    StepFor(0.5f);
    EXPECT_TRUE(Views().IsOnShowing(UIMagicFamChestView::Id)) << "one is still closed";
    UiDriver::Click("RightButton");
    StepUntil([] { return Views().IsOnShowing(UIMagicFamBuffExchangeView::Id); }, Frame);
    EXPECT_FALSE(Views().IsOnShowing(UIMagicFamChestView::Id));
    StepFor(0.5f);
    EXPECT_EQ(Offer(), "全队生命提升10% 兑换; 全队防御提升90% 兑换; ")
        << "of the first step with a choice, the cheapest first";
}

TEST_F(WarSpoilsTest, AScriptMayTakeOverWhatOpens)
{
    Leave({.canOpenBoxes = {{.itemID = 1, .itemNum = 2}, {.itemID = 2, .itemNum = 2}}});
    ReplacedMethods replaced;
    std::pair<int32_t, int32_t> opened;
    // The replacement gets the chest's item id and the number to open, here 1 and 2, before the
    // click returns.
    replaced.Add("UIMagicFamChestLogic", "SetViewOpenData",
                 [&opened](int32_t box, int32_t count) {
                     opened = {box, count};
                 });
    UIMagicFamChestLogic::Show(true);
    StepFor(0.3f);
    UiDriver::Click("Ordinary/State_two/Btn_OpenMany");
    EXPECT_EQ(opened, std::pair(1, 2));
    // In the test above a shorter time was enough for the lids. Here the counts stay at 2 and 2,
    // since asking the server is left to the script.
    StepFor(2);
    EXPECT_EQ(Chests(), "2 2") << "it hasn't asked for them";
}

TEST_F(WarSpoilsTest, EachStepOfASweepIsBoughtOrGivenUp)
{
    Leave({.selectedBuff = {1, 2}, .starCount = 9, .sweepBuffData = {{{5}}, {{6, 7}}, {{0, 8, 0}}}});
    UIMagicFamBuffExchangeLogic::Show(true);
    StepFor(0.5f);
    UiDriver::Click("UI_BuffExchange/offset/CloseBtn");
    // Giving up the second step empties its list in the record, and the view goes on to the third.
    StepUntil([] { return Third().sweepBuffData[1].buffList.empty(); }, Frame);
    EXPECT_EQ(Sent(MsgDef::MSG_MAGIC_SECRET), "08 10 5a 03 08 ae 02");
    StepFor(0.2f);
    // Only 8 is for sale in {0, 8, 0}; the other two rows show buffs 1 and 2, which he already
    // has.
    EXPECT_EQ(Offer(), "全队攻击提升10% 已兑换; 全队攻击提升20% 已兑换; 全队生命提升20% 兑换; ");
    UiDriver::Click("Part_BuffExchangeItem_2/BtnBuy");
    StepUntil([] { return !Views().IsOnShowing(UIMagicFamBuffExchangeView::Id); }, Frame);
    // Buff 8 has cost 4 of the 9 stars. It was the last step, so the view has closed by itself.
    EXPECT_EQ(Third().starCount, 5);
    EXPECT_EQ(Third().selectedBuff.back(), 8);
}

TEST_F(WarSpoilsTest, ARefusedSweepStepDoesNotHoldThePlayer)
{
    Leave({.sweepBuffData = {{{6, 7}}}});
    UIMagicFamBuffExchangeLogic::Show(true);
    StepFor(0.5f);
    // While the view is open, a chapter with another id and no sweep steps takes the place of the
    // third, so the server has no step to give up. The view must close all the same.
    AtServer([](LocalServer::Player& player)
             { player.records.Set(DataSyn::MagicChapterData, player.id + "_3", MagicChapterInfo{.id = "elsewhere"}); });
    UnendingWarLogic::Instance().entryChpterId = 3;
    UiDriver::Click("UI_BuffExchange/offset/CloseBtn");
    StepUntil([] { return !Views().IsOnShowing(UIMagicFamBuffExchangeView::Id); }, Frame);
}

TEST_F(WarSpoilsTest, AStageLeavesBuffsForItsStars)
{
    // The two buffs on offer cost 2 and 4, so five stars pay for either of them but not for both.
    Leave({.selectedBuff = {1, 2, 3}, .unselectedBuff = {4, 5}, .starCount = 5});
    UIMagicFamBuffExchangeLogic::Show(false);
    StepFor(0.5f);
    Picture("UnendingWarBuffExchange");
    EXPECT_EQ(Offer(), "全队防御提升30% 兑换; 全队防御提升60% 兑换; 全队攻击提升30% 已兑换; ");
    UiDriver::Click("UI_BuffExchange/offset/CloseBtn");
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown("UI_MsgBox")) << "he could buy one";
    // Declines to leave, so the view stays open for the purchase.
    UiDriver::Click("LeftButton");
    StepFor(0.5f);
    UiDriver::Click("Part_BuffExchangeItem_0/BtnBuy");
    // The first buff costs 2, and 5 - 2 leaves 3.
    StepUntil([] { return Third().starCount == 3; }, Frame);
    StepFor(0.5f);
    Picture("UnendingWarBuffBought");
    EXPECT_EQ(Offer(), "全队防御提升30% 已兑换; 全队防御提升60% 兑换; 全队攻击提升30% 已兑换; ") << "in their places";
    EXPECT_EQ(UiDriver::Text("UI_BuffExchange/offset/Spare/number"), "3");

    // Three stars are too few for it, so no question comes and closing gives the buff up.
    UiDriver::Click("UI_BuffExchange/offset/CloseBtn"); // the other one costs 4
    StepUntil([] { return Third().unselectedBuff.empty(); }, Frame);
    EXPECT_FALSE(Views().IsOnShowing(UIMagicFamBuffExchangeView::Id));
}

TEST_F(WarSpoilsTest, BuffsThatAScriptJudgesAreNotForSaleBeforeIt)
{
    Leave({.selectedBuff = {1, 2, 3}, .unselectedBuff = {4, 5}, .starCount = 5});
    ReplacedMethods replaced;
    // With an empty replacement for setBuffState, the rows keep the label they begin with, 已兑换,
    // though 4 and 5 are not bought.
    replaced.Add("UIMagicFamBuffExchangeLogic", "setBuffState", [] {});
    UIMagicFamBuffExchangeLogic::Show(false);
    StepFor(0.5f);
    EXPECT_EQ(Offer(), "全队防御提升30% 已兑换; 全队防御提升60% 已兑换; 全队攻击提升30% 已兑换; ");
    // No question comes here, although five stars would pay for one: nothing counts as being on
    // sale.
    UiDriver::Click("UI_BuffExchange/offset/CloseBtn");
    StepUntil([] { return !Views().IsOnShowing(UIMagicFamBuffExchangeView::Id); }, Frame);
}

TEST_F(WarSpoilsTest, TheTotalIntegralBringsRewardsOnce)
{
    AtServer(
        [](LocalServer::Player& player)
        {
            // The old score gives 1234 * 0.08 = 98.72, cut to 98, and today's 550 makes 648. The
            // wait for that total shows that the new record has arrived.
            player.records.Set(
                DataSyn::MagicSecretData, player.id,
                UserMagicSecretData{
                    .userId = player.id, .historyScore = 1234, .todayScore = 550, .gotScoreReward = {1, 2, 3}});
        });
    StepUntil([] { return MagicFamDataHolder::Instance().getTotalIntegral() == 648; });
    UIMagicFamIntegralRewardLogic::Show();
    StepFor(1);
    Picture("UnendingWarIntegral");
    const auto isMarked = [](int32_t row, const char* mark)
    { return UiDriver::IsShown(fmt::format("Part_MagicRewardItems_{}/{}", row, mark)); };
    // Rows count from 0. Rewards 1 to 3 are taken, so row 2 is marked as such, row 3 is ready to
    // take, and row 4 isn't reached yet.
    EXPECT_TRUE(isMarked(2, "yilingqu"));
    EXPECT_TRUE(isMarked(3, "fx_liu"));
    EXPECT_FALSE(isMarked(4, "fx_liu"));
    EXPECT_EQ(engine::SceneObject::Find("Bottem/Scroll View")->LocalPosition().x, -260) << "the fourth is in sight";
    engine::Input::PushPointer(UiDriver::PointOf("Top/Btn_Details"));
    // The formula shows only while the button is held, so pressing and releasing need a step each.
    engine::Input::PushButton(true);
    Step();
    Picture("UnendingWarFormula");
    EXPECT_EQ(UiDriver::Text("CalculationShow/formula"), "648 = 98 + 550");
    engine::Input::PushButton(false);
    Step();
    EXPECT_FALSE(UiDriver::IsShown("CalculationShow"));

    UiDriver::ClickAt(UiDriver::PointOf("Part_MagicRewardItems_3/Table/Part_RewardItem_0")); // the items belong to it
    CloseRewards();
    EXPECT_TRUE(isMarked(3, "yilingqu"));
    Picture("UnendingWarIntegralTaken");
    // Once taken, the row answers another click with a message.
    UiDriver::Click("Part_MagicRewardItems_3");
    StepFor(0.3f);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "不能领取");

    // Commas separate the rewards, and '_' parts an id from its count. 801001_5 and 801002 get a
    // cell each, while gold_3 gets none.
    auto row = std::make_shared<DungeonScoreCfg>();
    row->reward = "801001_5,801002,gold_3";
    engine::SceneObject::Find("Part_MagicRewardItems_3")->Get<MagicFamIntegralRewardItem>()->updateItem(row);
    EXPECT_TRUE(UiDriver::IsShown("Part_MagicRewardItems_3/Table/Part_RewardItem_1")) << "one, without a count";
    EXPECT_FALSE(UiDriver::IsShown("Part_MagicRewardItems_3/Table/Part_RewardItem_2"));
}
