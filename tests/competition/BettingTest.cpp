/*
 * Bets on guild matches through the real screens, first against the server's own matches and then
 * against records that the test syncs. The constructor has the server start the matches and opens
 * the list; a tap on a guild opens the bet window, Choose sets the amount, and the confirm button
 * sends the bet. The tests follow the coins, the requests and the texts in both lists, that of
 * open matches and that of the player's own bets. They also cover a refusal, too few coins and the
 * result of a match.
 */
#include "engine/ui/PopupList.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompHolders.h"
#include "guild/competition/GCompMatchGuessLogic.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"

namespace
{

const std::string BetsScreen = "UI_GCompMatchGuess/offset/";
const std::string BetWindow = "UI_GCompMatchGuessCreate/offset/";

/// Guilds gather for their matches, and the player has looked at those he can bet on.
class BettingTest : public ServerTest
{
protected:
    BettingTest()
    {
        // The matches are started before the screen is opened, so that it has something to show at
        // once.
        AtServer(
            [](LocalServer::Player& player) {
                player.world.services.chatLines["competition"](player, {"1", "1"});
            });
        ShowMainScreen();
        GCompMatchGuessLogic::ShowView();
        StepUntil([] { return Views().IsOnShowing(ViewID::GCompMatchGuess); });
        StepFor(0.5f);
    }

    static std::string In(const std::string& path) { return BetsScreen + path; }
    /// The button for the first guild of the first match.
    static std::string Item(const std::string& path) { return In("Scroll View/Grid/GCompMatchGuessItem_0/") + path; }
    static std::string Text(const std::string& path) { return UiDriver::Text(BetWindow + path); }
    // The second tap follows at once, as with a nervous finger; the callers expect it to change
    // nothing.
    static void TapTwice(const std::string& path)
    {
        UiDriver::Click(path);
        UiDriver::ClickAgain();
    }
    // The menu is opened before a row is picked from it. Rows count from 0; row 1 stands for 1000
    // coins and row 0 for 100.
    static void Choose(size_t row)
    {
        UiDriver::Click(BetWindow + "bg_XiaLA/MenuMenu");
        UiDriver::Click(*UiDriver::Find(BetWindow + "bg_XiaLA/MenuMenu")->Get<engine::PopupList>()->Rows()[row]);
    }
    /// The records of a match between the guilds g1 and g2, for one of the lists.
    static Record Match(int32_t list, const std::string& winner = {})
    {
        // Both rates lie exactly between two prices of two digits: 1.125 is shown as 1.12 and
        // 1.375 as 1.38. An empty winner means that the match is undecided.
        return {list,
                R"({"matchId":101,"sessionId":1,"fightNum":2,"eventsType":"16","winGroupId":")" + winner +
                    R"(","groupA":{"groupId":"g1","groupName":"甲","totalPlayer":3,"rate":1.125},)" +
                    R"("groupB":{"groupId":"g2","groupName":"乙","totalPlayer":4,"rate":1.375}})",
                1, DataSyn::ADD_SINGLE};
    }
};

} // namespace

TEST_F(BettingTest, ABetIsPaidOnce)
{
    const size_t open = GCompCanGuessItemHoder::Instance().GetCurrentGuessList().size();
    EXPECT_GT(open, 0U);
    Picture("Bets");
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_QUIZ_SYN), "08 0b");
    const int64_t coins = Player().Coin();
    TapTwice(Item("CurGuess/BtnRed"));
    StepFor(0.5f);
    EXPECT_EQ(Text("Message/MabeyGet/Num"), "0") << "nothing chosen yet";
    Choose(1);
    EXPECT_EQ(Text("Message/Speed/Num"), "1000");
    const double odds = ParseDouble(Text("Message/Speed/Odds"));
    EXPECT_GT(odds, 1);
    // The gain follows from the odds as they are printed, so they can be read back from the label
    // and multiplied.
    EXPECT_EQ(Text("Message/MabeyGet/Num"), ToText(odds * 1000));
    Picture("Bet");
    TapTwice(BetWindow + "Btndetermine");
    StepUntil([] { return !Views().IsOnShowing(ViewID::GCompMatchGuessCreate); });
    // The answers are awaited so that a second bet from the double tap would have been paid too.
    // The coins then show that 1000 went once, not twice.
    AwaitAnswers();
    StepFor(0.5f);
    EXPECT_EQ(Player().Coin(), coins - 1000);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已竞猜");

    Picture("BetPlaced");
    for (const char* button : {"CurGuess/BtnRed", "CurGuess/BtnBlue"})
    {
        // The place is tapped, not the button, since the button may no longer be there to take it.
        // A bet on one guild closes the match for both.
        UiDriver::ClickAt(UiDriver::PointOf(Item(button)));
        EXPECT_FALSE(Views().IsOnShowing(ViewID::GCompMatchGuessCreate)) << "once a match";
    }
    EXPECT_EQ(UiDriver::Text(Item("State")), "已竞猜");
    const std::string bettors = UiDriver::Text(Item("CurrentGC"));
    UiDriver::Click(In("BtnMyGC"));
    StepFor(0.5f);
    // The own list must tell the same number of bettors and the same gain as the screens before
    // it.
    EXPECT_EQ(UiDriver::Text(Item("CurrentGC")), bettors);
    EXPECT_EQ(UiDriver::Text(Item("State")), "竞猜中");
    EXPECT_EQ(UiDriver::Text(Item("MyGuess/MayGet/Num")), ToText(odds * 1000));
    EXPECT_FALSE(UiDriver::IsShown(Item("GCResult")));
    EXPECT_FALSE(UiDriver::IsShown(In("Scroll View/Grid/GCompMatchGuessItem_1"))) << "of the longer list";
    Picture("OwnBets");
}

TEST_F(BettingTest, TellsOddsAndResults)
{
    // Moves the matches on, which ends the betting and empties the list. From here on the test
    // syncs its own match.
    AtServer([](LocalServer::Player& player) { player.world.services.chatLines["competition"](player, {"1", "2"}); });
    StepUntil([] { return GCompCanGuessItemHoder::Instance().GetCurrentGuessList().empty(); });
    EXPECT_FALSE(UiDriver::IsShown(Item(""))) << "it follows the matches";
    Sync({Match(DataSyn::GCompCanGuessItem), Match(DataSyn::GCompSelfGuessDetail)});
    // The bettors of both guilds are added: 3 + 4.
    EXPECT_EQ(UiDriver::Text(Item("CurrentGC")), "竞猜人数：7");
    EXPECT_EQ(UiDriver::Text(Item("CurGuess/BtnBlue/Num")), "赔率：1.38");

    // The refusal is built by a lambda that is called on the spot, and it must be set before the
    // bet is confirmed.
    server.SetReply(MsgDef::MSG_GROUP_COMPETITION_QUIZ,
                    []
                    {
                        groupCompetition::RsqNewGuess refusal;
                        refusal.set_rsttype(groupCompetition::DATA_ERROR);
                        refusal.set_tipmsg("这场比赛不能竞猜");
                        return refusal;
                    }());
    UiDriver::Click(Item("CurGuess/BtnRed"));
    StepFor(0.5f);
    EXPECT_EQ(Text("Message/CurrentGC"), "竞猜人数：3");
    Choose(0);
    EXPECT_EQ(Text("Message/Speed/Odds"), "1.12");
    // 100 coins at the printed 1.12. After the refusal the window stays open, so that the player
    // can choose again.
    EXPECT_EQ(Text("Message/MabeyGet/Num"), "112");
    UiDriver::Click(BetWindow + "Btndetermine");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_QUIZ), "08 07 10 65 1a 02 67 31 20 64");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "这场比赛不能竞猜");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::GCompMatchGuessCreate));

    // Leaves 99 coins, less than the smallest bet used here. The bet of 1000 must then be stopped
    // by the client, without another request to the server.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1) - 99); });
    StepUntil([] { return Player().Coin() == 99; });
    StepFor(1);
    Choose(1);
    UiDriver::Click(BetWindow + "Btndetermine");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "the way to more coins";
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_GROUP_COMPETITION_QUIZ), "08 07 10 65 1a 02 67 31 20 64") << "nothing more";
    Views().CloseView(ViewID::UIMsgBox);
    Views().CloseView(ViewID::GCompMatchGuessCreate);
    UiDriver::Click(Item("CurGuess/BtnBlue"));
    StepFor(0.5f);
    // Nothing has been chosen since the window opened: the amount of 1000 is remembered and the
    // odds are those of the other guild. The printed 1.38 gives 1380, where the exact rate would
    // give 1375.
    EXPECT_EQ(Text("Message/MabeyGet/Num"), "1380") << "from the start, with the last amount";
    Views().CloseView(ViewID::GCompMatchGuessCreate);

    // Kept to compare at the end: switching lists and updating the row must not shift the first
    // row.
    const engine::Vec2 first = UiDriver::PointOf(Item("LeftGroup/Texture"));
    UiDriver::Click(In("BtnMyGC")); // an empty list
    Sync({{DataSyn::GCompSelfGuess, R"({"id":"101","matchId":101,"groupId":"g1","coinCount":100})", 1,
           DataSyn::ADD_SINGLE}});
    StepFor(3); // the tip lies over it
    for (const char* winner : {"g1", "g2"})
    {
        Record decided = Match(DataSyn::GCompSelfGuessDetail, winner);
        // The row exists already, so the record replaces it. The second round turns the same bet
        // from won to lost.
        decided.operation = DataSyn::UPDATE_SINGLE;
        Sync({decided});
        // One side is made a std::string so that the texts are compared and not the pointers.
        EXPECT_EQ(UiDriver::IsShown(Item("GCResult/Success")), winner == std::string("g1"));
        EXPECT_EQ(UiDriver::IsShown(Item("GCResult/Fail")), winner == std::string("g2"));
        Picture(std::string("BetResult") + winner);
    }
    EXPECT_EQ(UiDriver::PointOf(Item("LeftGroup/Texture")), first);
}
