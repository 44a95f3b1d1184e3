/*
 * Clicks through the team battle's store, its boss cards and the purchase of further challenges,
 * while a local server holds the player's state. The tests change that state with AtServer and
 * then step until UserTeamBattleDataHolder shows the same values, because the client has to learn
 * of the change before the screen can be checked. What comes out is read from labels, toasts and
 * the hex text of the request sent.
 */
#include "localserver/services/TeamBattleTeams.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleExchangeItemLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/UserTeamBattleDataHolder.h"

namespace
{

const std::string Store = "UI_TeamBattleExchange/offset/";
const std::string Purchase = "UI_TeamBattleExchangeItem/offset/";

/// Before the main screen of the team battle, at level 20 and VIP 9.
class TeamBattleStoreTest : public ServerTest
{
protected:
    TeamBattleStoreTest()
    {
        ShowMainScreen();
        NetMsg_TeamBatlle::SendEntryView();
        StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleMainView); });
    }

    static std::string Toast() { return UiDriver::Text("UI_MsgTips/LblContent"); }
    // The old score is read before the grant, so the wait ends at exactly now + score. Checks of
    // the score label may follow directly.
    void GiveScore(int32_t score) const
    {
        const int32_t now = UserTeamBattleDataHolder::Instance().get()->score;
        AtServer([score](LocalServer::Player& player) { player.Give(14, score); });
        StepUntil([&] { return UserTeamBattleDataHolder::Instance().get()->score == now + score; });
    }
    /// A difficulty as the player has fought it today.
    void SetToday(const std::string& hardId, int32_t finishTimes, int32_t buyTimes) const
    {
        // Replaces the entry of one difficulty and stores the fighter with his other entries
        // untouched. The wait compares both counters, so a test goes on with the new pair and
        // never with half of it.
        const auto set = [&](LocalServer::Player& player)
        {
            UserTeamBattleData fighter = localserver::TeamFighterOf(player);
            fighter.finishedHardMap[hardId] = {hardId, finishTimes, buyTimes};
            localserver::StoreTeamFighter(player, fighter);
        };
        AtServer(set);
        StepUntil(
            [&]
            {
                const TeamHardInfo& today = UserTeamBattleDataHolder::Instance().get()->finishedHardMap.at(hardId);
                return today.finishTimes == finishTimes && today.buyTimes == buyTimes;
            });
    }
};

} // namespace

TEST_F(TeamBattleStoreTest, ScoreBuysGoods)
{
    constexpr int32_t Goods = 801003;

    UiDriver::Click("UI_TeamBattleMain/offset/Bottem/BtnExchange");
    // 59 is one short of three lots at 20. The single point given later makes it exactly 60, so
    // both sides of the limit are tried with the same goods and count.
    GiveScore(59);
    EXPECT_EQ(UiDriver::Text(Store + "MyGold/num"), "59");
    Picture("TeamBattleStore");
    EXPECT_FALSE(UiDriver::IsShown(Store + "Scroll View/Grid/Part_TeamFragmentItems_6/Grade"));
    EXPECT_TRUE(UiDriver::IsShown(Store + "Scroll View/Grid/Part_TeamFragmentItems_5/Grade")) << "a hero's soul stone";

    UiDriver::Click(Store + "Scroll View/Grid/Part_TeamFragmentItems_6"); // 5 pieces for 20
    // Each press checks the count together with the price, which is the count times 20: 99 pieces
    // cost 1980. BtnReduce at 1 stays at 1.
    const auto press = [](const std::string& button, const std::string& count, const std::string& price)
    {
        UiDriver::Click(Purchase + "ChangeNum/" + button);
        EXPECT_EQ(UiDriver::Text(Purchase + "ChangeNum/num"), count);
        EXPECT_EQ(UiDriver::Text(Purchase + "Buy/Cost"), price);
    };
    press("BtnReduce", "1", "20");
    press("BtnMax", "99", "1980");
    // Closing and opening again puts the count back to 1, as the next BtnAdd shows 2 and not 99.
    UiDriver::Click(Purchase + "BtnClose");
    UiDriver::Click(Store + "Scroll View/Grid/Part_TeamFragmentItems_6");
    press("BtnAdd", "2", "40");
    press("BtnAdd", "3", "60");
    Picture("TeamBattlePurchase");
    UiDriver::Click(Purchase + "BtnBuy");
    EXPECT_EQ(Toast(), "积分不足");
    AwaitAnswers();
    // The request is still the one from before the purchase, so the client refused by itself.
    // Waiting for the answers first makes sure that a late request would have been seen.
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 01");

    GiveScore(1);
    const int32_t before = Owned(Goods);
    StepFor(1);
    UiDriver::Click(Purchase + "BtnBuy");
    UiDriver::ClickAgain();
    // Three lots of 5 pieces make 15, and the score falls from 60 to 0. The goods are counted from
    // before the click, as the player may own some already.
    StepUntil([&] { return Owned(Goods) == before + 15; });
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0d 32 01 37 38 03");
    StepUntil([] { return !Views().IsOnShowing(ViewID::UI_TeamBattleExchangeItemView); });
    EXPECT_EQ(UiDriver::Text(Store + "MyGold/num"), "0");
    StepFor(1);
    Picture("TeamBattleBought");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
}

TEST_F(TeamBattleStoreTest, ASlowServerIsPaidOnce)
{
    GiveScore(100);
    UiDriver::Click("UI_TeamBattleMain/offset/Bottem/BtnExchange");
    UiDriver::Click(Store + "Scroll View/Grid/Part_TeamFragmentItems_6"); // for 20
    StepFor(1);
    // The server holds the answer back, so the second click falls into the time in which the first
    // purchase is still open.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_TEAM_BATTLE});
    UiDriver::Click(Purchase + "BtnBuy");
    StepFor(1);
    UiDriver::ClickAgain();
    StepFor(0.5f);
    server.ReleaseHeld();
    AwaitAnswers();
    // 100 - 20 leaves 80; a second payment would leave 60. The score is read at the server, as
    // that is where it would be paid twice.
    AtServer([](LocalServer::Player& player) { EXPECT_EQ(localserver::TeamFighterOf(player).score, 80); });
}

TEST_F(TeamBattleStoreTest, GoodsThatTheTablesLackCantBeBought)
{
    // The store row is made up here and points to goods without an entry. Show has to name the
    // missing id in a toast and leave the view closed.
    TeamBattleExchangeItemLogic::Show(std::make_shared<TeamStoreCfg>(TeamStoreCfg{.id = 1, .goodsId = 899999}));
    EXPECT_EQ(Toast(), "没有id为:899999的数据");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_TeamBattleExchangeItemView));
    log.Clear();
}

TEST_F(TeamBattleStoreTest, ChallengesAreUsedUpAndBought)
{
    const std::string card = "UI_TeamBattleMain/offset/Grid/Part_OragnizeTeamItem_0/";
    // Opens the question and returns its text without answering it. Each call needs an answer
    // afterwards, or the box stays over the cards.
    const auto buy = [&card]
    {
        UiDriver::Click(card + "buyTimes/buy");
        return UiDriver::Text("UI_MsgBox/offset/content");
    };
    const auto answer = [](const char* button)
    {
        UiDriver::Click(std::string("UI_MsgBox/offset/") + button);
        StepFor(0.1f);
    };
    EXPECT_EQ(UiDriver::Text(card + "buyTimes/greenLabel"), "剩余次数：3");
    EXPECT_FALSE(UiDriver::IsShown(card + "buyTimes/buy"));

    // Three usual challenges and one bought make 4, and 4 are fought, so none is left. After the
    // purchase below it is 3 + 2 - 4 = 1.
    SetToday("1", 4, 1);
    Picture("TeamBattleUsedUp");
    EXPECT_EQ(UiDriver::Text(card + "buyTimes/redLabel"), "剩余次数：0/3");
    UiDriver::Click(card + "Icon");
    EXPECT_EQ(Toast(), "今日挑战次数已用完");

    const int32_t gold = Player().Gold();
    EXPECT_EQ(buy(), "重置需要花费50元宝,是否重置？\n(今日已重置1/5次)");
    answer("RightButton");
    StepUntil([&] { return UiDriver::IsShown(card + "buyTimes/greenLabel"); });
    EXPECT_EQ(UiDriver::Text(card + "buyTimes/greenLabel"), "剩余次数：1");
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0f 12 01 31");
    EXPECT_EQ(Player().Gold(), gold - 50);
    EXPECT_EQ(Toast(), "购买成功");

    // 3 + 2 - 5 is 0 again, so the buy button is back. The third purchase costs 100, and the
    // payment leaves the player with less than that.
    SetToday("1", 5, 2);
    AtServer([](LocalServer::Player& player) { player.Pay(2, 4900); });
    StepUntil([&] { return Player().Gold() < 100; });
    buy();
    answer("RightButton");
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "元宝不足，是否前往充值？");
    answer("LeftButton");
    // With 5 of 5 resets used the question is about the VIP level and no longer about a price.
    SetToday("1", 9, 5);
    EXPECT_EQ(buy(), "提升VIP等级后可以购买更多次数，是否前往查看？");
    answer("LeftButton");
    AwaitAnswers();
    EXPECT_EQ(Sent(MsgDef::MSG_TEAM_BATTLE), "08 0f 12 01 31");
}

TEST_F(TeamBattleStoreTest, ABossLeadsIntoTheRoomOfHisTeam)
{
    const std::string cards = "UI_TeamBattleMain/offset/Grid/Part_OragnizeTeamItem_";
    // The team is founded at the server, without a click. The card at index 1 belongs to
    // difficulty "2" and then shows Challenge in place of the remaining times.
    AtServer([](LocalServer::Player& player) { localserver::FoundTeam(player, "2"); });
    StepUntil([&] { return UiDriver::IsShown(cards + "1/Challenge"); });
    EXPECT_FALSE(UiDriver::IsShown(cards + "1/buyTimes/greenLabel"));
    Picture("TeamBattleOwnTeam");
    UiDriver::Click(cards + "0/Icon");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleJoinView); });
    UiDriver::Click("UI_TeamBattleJoin/offset/BtnClose");

    // Before a wave is won, another difficulty still opens its list of teams. From the first win
    // on, the other cards refuse and the own card leads into the room.
    AtServer([](LocalServer::Player& player) { localserver::WinWave(player.world, *localserver::TeamOf(player)); });
    StepUntil([] { return UserTeamBattleDataHolder::Instance().get()->NextWave() == 2; });
    UiDriver::Click(cards + "0/Icon");
    EXPECT_EQ(Toast(), "其他难度的挑战还没有完成");
    UiDriver::Click(cards + "1/Icon");
    EXPECT_EQ(UiDriver::Text("UI_TeamBattleTeam/offset/Tagret/TagretName"), "玉石琵琶精");
    UiDriver::Click("UI_TeamBattleTeam/offset/BtnList/BtnClose");

    // The next page uses the same card names from index 0 again, now for other difficulties. At
    // level 20 the player is below the 30 that this one asks for.
    UiDriver::Click("UI_TeamBattleMain/offset/NextBtn");
    UiDriver::Click(cards + "0/Icon");
    EXPECT_EQ(Toast(), "等级达到30级后可以挑战");
    EXPECT_EQ(UiDriver::Text(cards + "0/LockLabel"), "(30级开放)");
    EXPECT_FALSE(UiDriver::IsShown(cards + "0/buyTimes"));
    Picture("TeamBattleLocked");
}
