/*
 * Practises taoist arts, where a step may gain more than one level. RandomSeqGenerator draws the
 * gains from plans by a seed, so client and server come to the same numbers and the window can
 * show a new level before the answer arrives. The fixture fixes seed, levels and coins at the
 * server and then waits for the client. A hold sends its steps as one message, and where the two
 * sides differ, the server's levels replace those shown.
 */
#include "growth/taoist/RandomSeqGenerator.h"
#include "growth/taoist/TaoistLogic.h"
#include "growth/taoist/TaoistView.h"
#include "localserver/services/TaoistArts.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/TaoistMagic/TaoistMagic.pb.h"
#include "support/ServerTest.h"
#include "tables/TaoistMagic/TaoistTables.h"

#include <map>

using MsgDef::MSG_TAOIST;

namespace
{

using Plan = std::vector<int32_t>;

// Hands out fixed plans. An unknown id gives an empty plan, which the generator has to answer with
// -1.
struct SomePlans : ISeqPlanHelper
{
    std::vector<int32_t> getPlan(int32_t planId) const override
    {
        const std::map<int32_t, Plan> plans{{7, {1, 1, 2, 1, 3}}, {8, {1, 2}}, {9, {0, 0, 4}}};
        const auto found = plans.find(planId);
        return found == plans.end() ? Plan() : found->second;
    }
};

RandomSeqGenerator Results(int32_t seed, const Plan& plans)
{
    return {seed, plans, std::make_shared<SomePlans>(), 101};
}

// Takes the generator by value, so the caller's own doesn't advance. The lambda holds a reference
// to this one copy, and the numbers follow each other even if the algorithm copies the lambda.
Plan Draw(RandomSeqGenerator generator, size_t count)
{
    Plan numbers(count);
    std::ranges::generate(numbers, [&] { return generator.nextNum(); });
    return numbers;
}

const std::string Arts = "UI_Taoism/offset/";

} // namespace

TEST(RandomSeqGenerator, WalksFromPlanToPlan)
{
    EXPECT_EQ(Draw(Results(5, {7, 8}), 8), (Plan{1, 2, 1, 2, 1, 1, 2, 1}));
    // Seed 12 enters plan 7 at its third number, gives 2, 1, 3 and then begins the plan again with
    // 1, 1, 2, 1.
    EXPECT_EQ(Draw(Results(12, {7}), 7), (Plan{2, 1, 3, 1, 1, 2, 1}));
    EXPECT_GT(Draw(Results(INT32_MAX, {7}), 20).back(), 0) << "no seed is too large";
    // A negative seed, an empty list and an unknown plan are all answered with -1.
    for (const auto& [seed, plans] : {std::pair(-1, Plan{7}), {5, {}}, {5, {3}}})
    {
        EXPECT_EQ(Draw(Results(seed, plans), 2), (Plan{-1, -1}));
    }
    RandomSeqGenerator changed = Results(5, {7, 8});
    EXPECT_EQ(changed.nextNum(), 1);
    changed.ChangeSeqPlanIdList({9});
    // An empty list is ignored: the numbers still come from plan 9, entered at its second 0.
    changed.ChangeSeqPlanIdList({});
    EXPECT_EQ(Draw(changed, 3), (Plan{0, 4, 0}));
    RandomSeqGenerator refused = Results(-1, {7});
    // Good plans don't revive a generator that was refused for its seed.
    refused.ChangeSeqPlanIdList({7, 8});
    EXPECT_EQ(refused.nextNum(), -1);
}

/// At level 20 with 100,000 coins. The first art stands at level 10, where plans 7 and 8 begin.
class TaoistArtsTest : public ServerTest
{
protected:
    TaoistArtsTest() { Set(20, 10, 100'000); }
    // All coins are paid away before the new sum is given, so the amount is exact. The art's level
    // is written directly into the server's state, which is why the attributes are updated
    // afterwards.
    void Set(int32_t level, int32_t artLevel, int64_t coins)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                player.SetHero(player.id, "level", level);
                player.Pay(1, player.Amount(1));
                player.Give(1, coins);
                player.states.Get<localserver::TaoistArts>() = {.seed = 5, .levels = {{1, artLevel}}};
                player.UpdateAttributes(player.id);
            });
        StepUntil([&] { return Player().Level() == level && Player().Coin() == coins; });
    }
    static void Open()
    {
        TaoistLogic::ShowTaoistView();
        StepUntil([] { return Views().IsOnShowing(TaoistView::Id); });
        StepFor(0.3f);
    }
    // Asks the server's own record, as the level on the screen may run ahead of it.
    int32_t LevelAtServer() const
    {
        int32_t level = 0;
        AtServer([&](LocalServer::Player& player) { level = player.states.Get<localserver::TaoistArts>().LevelOf(1); });
        return level;
    }
    static std::string Shown(const std::string& part) { return UiDriver::Text(Arts + part); }
};

TEST_F(TaoistArtsTest, AHoldTakesStepsAndSendsThemOnce)
{
    const int64_t life = Player().Life();
    Open();
    Picture("Taoist");
    EXPECT_EQ(Shown("PracticeLevel/Level2"), "10");
    EXPECT_EQ(Shown("UpDetails"), "生命: +250");
    // Four steps gain 1, 2, 1 and 2 levels, like the first numbers of the sequence with seed 5
    // above, and lead from 10 to 16. A step costs 100 coins for each level the art has: 1000 +
    // 1100 + 1300 + 1400 = 4800.
    UiDriver::Hold(Arts + "Btn_Practice", 2.2f);
    EXPECT_EQ(Shown("PracticeLevel/Level2"), "16");
    EXPECT_EQ(Shown("UpDetails"), "生命: +425");
    EXPECT_EQ(Shown("UpDetailsValue/DetailsValue"), "65");
    EXPECT_EQ(Shown("UpPracticeLevel/LevelValue"), "2");
    Picture("TaoistPractised");
    StepUntil([&] { return Player().Coin() == 95'200; });
    EXPECT_EQ(Sent(MSG_TAOIST), "08 03 10 01 18 04");
    StepFor(0.5f);
    EXPECT_EQ(Shown("PracticeLevel/Level2"), "16") << "the server agrees";
    EXPECT_EQ(LevelAtServer(), 16);
    // Life already held the 250 of level 10, so only the difference is added.
    EXPECT_EQ(Player().Life(), life + 425 - 250);
}

TEST_F(TaoistArtsTest, ATapTakesOneStep)
{
    Open();
    // 1000 coins at level 10, then 1100 at level 11.
    for (const int32_t coins : {99'000, 97'900})
    {
        UiDriver::Click(Arts + "Btn_Practice");
        StepUntil([&] { return Player().Coin() == coins; });
        EXPECT_EQ(Sent(MSG_TAOIST), "08 03 10 01 18 01");
        StepFor(0.3f);
        EXPECT_EQ(Shown("PracticeLevel/Level2"), std::to_string(LevelAtServer()));
    }
}

TEST_F(TaoistArtsTest, AHoldEndsWhereCoinsOrLevelsDo)
{
    // Two steps leave 100 coins at level 13, where the next one costs 1300.
    Set(20, 10, 2'200); // 1,000 and 1,100
    Open();
    UiDriver::Hold(Arts + "Btn_Practice", 2.2f);
    StepUntil([] { return Player().Coin() == 100; });
    EXPECT_EQ(Sent(MSG_TAOIST), "08 03 10 01 18 02");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "the third one was too dear";
    UiDriver::Click("UI_MsgBox/offset/LeftButton");
}

TEST_F(TaoistArtsTest, NoArtRisesAboveThePlayer)
{
    // One level below the limit: 1900 coins are paid once, and the rest of the hold meets the
    // player's own level.
    Set(20, 19, 100'000);
    Open();
    UiDriver::Hold(Arts + "Btn_Practice", 1.2f);
    StepUntil([] { return Player().Coin() == 98'100; });
    EXPECT_EQ(Shown("PracticeLevel/Level2"), "20");
    EXPECT_EQ(UiDriver::Text("LblContent"), "道术等级已达上限");
}

TEST_F(TaoistArtsTest, TheLastLevelLeavesNothingToPay)
{
    // The player is raised to the last level too, since his own level would otherwise stop the art
    // first.
    const int32_t last = CONFIG_TaoistMagic::TaoistMagicCfg::getMaxCfgLevel(1);
    Set(last, last - 1, 1'000'000);
    Open();
    while (!NextNews().empty()) // of his new level
    {
    }
    EXPECT_TRUE(UiDriver::IsShown(Arts + "PracticeCost"));
    UiDriver::Click(Arts + "Btn_Practice");
    StepFor(0.5f);
    EXPECT_EQ(Shown("PracticeLevel/Level2"), std::to_string(last));
    EXPECT_FALSE(UiDriver::IsShown(Arts + "PracticeCost"));
    Picture("TaoistLastLevel");
}

TEST_F(TaoistArtsTest, PagesOpenWithTheLevel)
{
    Open();
    // A locked page only gives its message; the first page and its art stay chosen.
    UiDriver::Click(Arts + "ButtonList/ThreeJieBtn/lock");
    EXPECT_EQ(UiDriver::Text("LblContent"), "主角达到30级后开放第3页");
    EXPECT_EQ(Shown("bg_details/Label_Explain"), "吐纳");
    UiDriver::Click(Arts + "ButtonList/TwoJieBtn");
    EXPECT_EQ(Shown("bg_details/Label_Explain"), "金钟");
    UiDriver::Click(Arts + "Scroll View/Grid/TaoistItem_1");
    EXPECT_EQ(Shown("UpDetails"), "闪避: +10\n命中: +10");
    Picture("TaoistSecondPage");
    UiDriver::Click(Arts + "btn_back");
    StepFor(0.3f);
    // Opening the view again starts at the first page, whatever was chosen before.
    Open();
    EXPECT_EQ(Shown("bg_details/Label_Explain"), "吐纳");
}

TEST_F(TaoistArtsTest, ARefusalBringsTheTrueLevels)
{
    Open();
    AtServer(
        [](LocalServer::Player& player) {
            // Changes the server's record while the client still holds level 10. The click
            // therefore shows 11 in advance, but at the server the art already stands at the
            // player's level. The true 20 then replaces the 11, and no coins are paid.
            player.states.Get<localserver::TaoistArts>() = {.seed = 5, .levels = {{1, 20}}};
        });
    UiDriver::Click(Arts + "Btn_Practice");
    EXPECT_EQ(Shown("PracticeLevel/Level2"), "11");
    StepUntil([] { return Shown("PracticeLevel/Level2") == "20"; });
    EXPECT_EQ(Player().Coin(), 100'000);
}
