/*
 * Plays the awakening store against the local server: clicks go through the real windows, and the
 * checks read labels, the store's data, the player's amounts and the bytes sent. The fixture's
 * constructor gives the pieces and opens the store, and ExchangeTest goes on from there into the
 * exchange window. Some exchange tests move the server time close to the moment when new goods are
 * due, which the destructor takes back. The last test needs neither server nor window and checks
 * the calculation of that moment alone.
 */
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/store/ExchangeTimes.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreTables.h"
#include "shop/store/WakenPieceExchangeLogic.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "util/TimeUtil.h"

/// The awakening store: its draws, what they can give, and the exchange of pieces.
class AwakeningTest : public ServerTest
{
protected:
    AwakeningTest()
    {
        // The 100 pieces are what the later amounts start from: 95 after a purchase for 5, 40
        // after one for 60, 120 after 20 more.
        AtServer([](LocalServer::Player& player) { player.Give(15, 100); });
        StepUntil([] { return Player().WakenPiece() == 100; });
        Views().ShowDefaultView();
        StoreMgr::ShowStoreView(eStoreType::Waken, true);
        StepFor(0.5f);
    }
    static void Click(const std::string& path)
    {
        // The half second lets windows open and labels change before the next check. Tests that
        // must look sooner call UiDriver::Click themselves.
        UiDriver::Click(path);
        StepFor(0.5f);
    }
    static std::shared_ptr<StoreData> Store() { return StoreItemHolder::Instance().getStoreByType(eStoreType::Waken); }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_Store/offset/Awaken/" + path); }
};

TEST_F(AwakeningTest, TheFirstDrawIsFree)
{
    EXPECT_EQ(Text("BuyOnce/Btn_BuyOnce/Label"), "免费");
    EXPECT_EQ(Text("BuyOnce/Speed/num"), "0");
    EXPECT_EQ(Text("BuyOnce/Current"), "首次免费抽取必得灵魂石");
    const int32_t gold = Player().Gold();
    Click("UI_Store/offset/Awaken/BuyOnce/Btn_BuyOnce");
    StepUntil([] { return Store()->drawTime == 1; });
    EXPECT_EQ(Sent(MsgDef::MSG_STORE), "08 06 20 01 28 02");
    EXPECT_TRUE(UiDriver::Find("UI_Store/offset/Awaken/fx_Openchest"));
    // Without the half second of the fixture's Click, as the next line has to look right after the
    // tap.
    UiDriver::Click("UI_Store/offset/Awaken/BuyOnce/Btn_BuyOnce");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::NewUIWaiting)) << "no second draw while the chest opens";
    EXPECT_EQ(Player().Gold(), gold);
    StepFor(1.5f);
    ASSERT_TRUE(Views().IsOnShowing(ViewID::UIRewardInfo));
    Picture("StoreDrawn");
    // The free draw is used up, so the label has the price that the second draw takes below.
    EXPECT_EQ(Text("BuyOnce/Speed/num"), "100");
    EXPECT_EQ(Text("BuyOnce/Current"), "首次元宝抽取必得灵魂石");
    Views().CloseView(ViewID::UIRewardInfo);
    UiDriver::Click("UI_Store/offset/Awaken/BuyOnce/Btn_BuyOnce");
    StepUntil([] { return Store()->drawTime == 2; });
    EXPECT_EQ(Player().Gold(), gold - 100);
}

TEST_F(AwakeningTest, AtMidnightTheOpenWindowHasTheNextFreeDraw)
{
    // One minute before midnight, so that the draw below uses up the free one of the old day.
    SetDate("2028-02-04T23:59:00");
    Click("UI_Store/offset/Awaken/BuyOnce/Btn_BuyOnce");
    StepUntil([] { return Store()->drawTime == 1; });
    StepFor(1.5f);
    EXPECT_EQ(Text("BuyOnce/Speed/num"), "100");
    // The window stays open over the change of the day. The count has to fall back to 0 and the
    // labels have to follow without another visit.
    SetDate("2028-02-05T00:00:01");
    StepUntil([] { return Store()->drawTime == 0; });
    EXPECT_EQ(Text("BuyOnce/Speed/num"), "0");
    EXPECT_EQ(Text("BuyOnce/Btn_BuyOnce/Label"), "免费");
}

TEST_F(AwakeningTest, DrawsTakeKeysWhileThereAreEnough)
{
    // Ten keys for a draw of ten, so that exactly none is left.
    AtServer([](LocalServer::Player& player) { player.Give(16, 10); });
    StepUntil([] { return Player().WakenKey() == 10; });
    StoreMgr::ShowStoreView(eStoreType::Waken, true);
    StepFor(0.5f);
    EXPECT_EQ(Text("BuyTenth/Speed/num"), "10");
    Click("UI_Store/offset/Awaken/BuyTenth/Btn_BuyTenth");
    StepUntil([] { return Player().WakenKey() == 0; });
    EXPECT_EQ(Sent(MsgDef::MSG_STORE), "08 06 20 02 28 10");
    // The chest is still opening at this moment. The rewards come up some 1.5 seconds after a
    // draw, so the 2 seconds below are long enough to see them if the logout didn't stop them.
    Logout();
    StepFor(2);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo)) << "the chest is the next player's";
}

TEST_F(AwakeningTest, TheListTellsWhatCanBeDrawn)
{
    Click("UI_Store/offset/Awaken/Btn_Reward");
    const auto count = []
    {
        int32_t shown = 0;
        for (const auto* cell : UiDriver::Find("UI_StoreWatch/offset/Scroll View/Grid")->Children())
        {
            // Cells may stay in the grid switched off, so the active ones are counted and not the
            // children.
            shown += cell->IsActive() ? 1 : 0;
        }
        return shown;
    };
    EXPECT_EQ(count(), 4);
    Picture("StoreWatch");
    Click("UI_StoreWatch/offset/Btn_Fixequip");
    EXPECT_EQ(count(), 4);
    // The number of cells is 4 before and after the click, so a name has to tell what the list
    // shows now.
    EXPECT_EQ(UiDriver::Text("UI_StoreWatch/offset/Scroll View/Grid/Sprite_0/Name"), "哪吒灵魂石");
}

// --- the exchange

class ExchangeTest : public AwakeningTest
{
protected:
    ExchangeTest() { Click("UI_Store/offset/Awaken/Bottem/Btn_Exchange"); }
    // The server time is static and outlives the fixture. Left in 2030, it would reach into the
    // tests that run afterwards.
    ~ExchangeTest() override { TimeUtil::SetServerTime(engine::Clock::NowMilliseconds()); }
    static std::vector<int32_t> Page()
    {
        std::vector<int32_t> ids;
        for (const auto& goods : WakenPieceExchangeLogic::Instance().Page())
        {
            ids.push_back(goods->id);
        }
        return ids;
    }
    static constexpr const char* Window = "UI_WakenPieceExchange/offset/";
    static constexpr int64_t Monday5 = 1'893'963'600'000; // 2030-01-07 05:00 in China, when new goods come
};

TEST_F(ExchangeTest, TurnsPagesInACircle)
{
    // At 8 to a page, 17 goods make pages of 8, 8 and 1. Going left from the first page therefore
    // leads to the last, where 917 stands alone.
    ASSERT_EQ(Store()->commodity.size(), 17u);
    EXPECT_EQ(Page().size(), 8u);
    Picture("WakenPieceExchange");
    Click(std::string(Window) + "BtnLeft");
    EXPECT_EQ(Page(), std::vector{917});
    Picture("WakenPieceExchangeLast");
    Click(std::string(Window) + "Scroll View/Grid/Sprite_0");
    Click("UI_FragmentBuy/offset/BtnBuy");
    StepUntil([] { return Player().WakenPiece() == 95; });
    StepFor(0.5f);
    EXPECT_EQ(Page().front(), 901) << "it begins anew";
    // Left from the first page and right from the last, so the circle is closed both ways.
    Click(std::string(Window) + "BtnLeft");
    Click(std::string(Window) + "BtnRight");
    EXPECT_EQ(Page().front(), 901);
}

TEST_F(ExchangeTest, ExchangesUpToWhatIsLeft)
{
    const std::string dialog = "UI_FragmentBuy/offset/";
    const auto clickThing = [] { Click(std::string(Window) + "Scroll View/Grid/Sprite_5"); }; // five for 12 each
    clickThing();
    // The amount carries over from one button to the next: it stays at 1 when reduced, goes to 2,
    // jumps to the 5 that are left and stays there when one more is added. The cost is 12 times
    // the amount.
    for (const auto& [button, offer] :
         {std::pair("BtnReduce", "1 12"), {"BtnAdd", "2 24"}, {"BtnMax", "5 60"}, {"BtnAdd", "5 60"}})
    {
        Click(dialog + "ChangeNum/" + button);
        EXPECT_EQ(UiDriver::Text(dialog + "ChangeNum/num") + " " + UiDriver::Text(dialog + "Buy/Cost"), offer)
            << button;
    }
    Picture("FragmentBuy");
    Click(dialog + "BtnBuy");
    // 5 for 12 each are 60, and 100 - 60 = 40.
    StepUntil([] { return Player().WakenPiece() == 40; });
    EXPECT_EQ(Sent(MsgDef::MSG_STORE), "08 07 1a 05 08 8a 07 10 05");
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Speed/num"), "40");
    EXPECT_EQ(UiDriver::Text("UI_Store/offset/Awaken/Bottem/Speed/num"), "40") << "behind it";
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Scroll View/Grid/Sprite_5/count"), "剩余兑换：0/5");
    Picture("WakenPieceExchanged");

    clickThing();
    // Nothing is left, so the most would be 0, yet the dialog keeps 1 and its button says that the
    // goods are used up.
    Click(dialog + "ChangeNum/BtnMax");
    EXPECT_EQ(UiDriver::Text(dialog + "ChangeNum/num"), "1") << "never none or less";
    EXPECT_EQ(UiDriver::Text(dialog + "BtnBuy/Label"), "已兑完");
}

TEST_F(ExchangeTest, AsksForNewGoodsOnceTheyAreDue)
{
    const int32_t before = SentCount(MsgDef::MSG_STORE);
    TimeUtil::SetServerTime(Monday5 - 10'000);
    // The window has counted by the old time until now. This makes it take up the new one, ten
    // seconds before the goods are due.
    WakenPieceExchangeLogic::Instance().SetUpdateState();
    // Half a second is left: the label still tells one second and nothing has been asked for yet.
    StepFor(9.5f);
    EXPECT_EQ(SentCount(MsgDef::MSG_STORE), before);
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "RefreshTime"), "还有0天0:0:1刷新");
    StepFor(1.5f);
    // The moment has passed, so the label counts towards the next one, which is less than three
    // days ahead.
    StepUntil([] { return UiDriver::Text(std::string(Window) + "RefreshTime").starts_with("还有2天"); });
    // Five more seconds would show a request that is repeated while the window stays open. It has
    // to remain a single one.
    StepFor(5);
    EXPECT_EQ(SentCount(MsgDef::MSG_STORE), before + 1);
}

TEST_F(ExchangeTest, WhoeverReplacesTheGoodsLeavesTheRest)
{
    ReplacedMethods replaced;
    int32_t refreshed = 0;
    // Only the step that fetches the goods is replaced. SetUpdateState has to call it once and
    // still renew the pieces and the time by itself.
    replaced.Add("WakenPieceExchangeLogic", "RefreshData", [&] { ++refreshed; });
    AtServer([](LocalServer::Player& player) { player.Give(15, 20); });
    StepUntil([] { return Player().WakenPiece() == 120; });
    TimeUtil::SetServerTime(Monday5 - 10'000);
    WakenPieceExchangeLogic::Instance().SetUpdateState();
    EXPECT_EQ(refreshed, 1);
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Speed/num"), "120");
    EXPECT_TRUE(UiDriver::Text(std::string(Window) + "RefreshTime").starts_with("还有0天0:0:"));
}

TEST(ExchangeTimesTest, GoByTheClocksOfChina)
{
    StoreCfg row;
    row.refreshDay = "1,4";
    row.autoRetime = "05:00";
    constexpr int64_t Hour = 3'600'000;
    constexpr int64_t Monday = 1'893'945'600'000; // 2030-01-07 00:00 there
    // Hours since Monday 00:00, now and at the next refresh. Thursday begins at 72, so its refresh
    // is at 77; from 78 on, the next is that of the following Monday, 7 * 24 + 5 = 173.
    const std::pair<int64_t, int64_t> times[] = {
        {4, 5},       // on the day itself
        {5, 72 + 5},  // that moment doesn't count any more
        {48, 72 + 5}, // Wednesday to Thursday
        {72 + 6, 7 * 24 + 5},
    };
    for (const auto& [now, next] : times)
    {
        EXPECT_EQ((ExchangeTimes::Next(row, Monday + now * Hour) - Monday) / Hour, next) << now;
    }
    row.refreshDay.clear();
    // Without days there is no next time, which is told as 0.
    EXPECT_EQ(ExchangeTimes::Next(row, Monday), 0);
}
