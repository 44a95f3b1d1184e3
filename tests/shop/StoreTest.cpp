/*
 * Drives the stores through their windows against the local server: refreshing and buying goods,
 * refusals, the merchant who leaves after two hours, and the small purchase and sale dialogs. A
 * test changes the player or a store at the server, waits until the client has the change, then
 * clicks and compares messages, counts and labels. Those waits matter, because a window opened too
 * early would show the old record. The merchant tests with a clock of their own work differently:
 * they give the record to the client alone and move the server time, so that the countdown can be
 * checked to the second.
 */
#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "maincity/MainStoreBase.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/store/BuyGoodsLogic.h"
#include "shop/store/NetMsg_Store.h"
#include "shop/store/StoreEvents.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/UISecretTip.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "support/UiDriver.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>
#include <set>

/// A player of VIP 0 with 5,000 gold, who goes shopping.
class StoreTest : public ServerTest
{
protected:
    static constexpr const char* Window = "UI_Store/offset/";

    // The server changes its own player first, so the fixture waits for the client's copy before
    // it shows any view.
    StoreTest()
    {
        AtServer([](LocalServer::Player& player) { player.SetVip(0); });
        StepUntil([] { return Player().Vip() == 0; });
        Views().ShowDefaultView();
    }

    // Gives null while the client holds no store of this type, which is how tests see that the
    // merchant has come or gone.
    static std::shared_ptr<StoreData> Store(eStoreType type)
    {
        return StoreItemHolder::Instance().getStoreByType(type);
    }
    // The store has to exist, as it is not checked for null. Being a set, the result differs when
    // other goods have come, not when the same ones are in another order.
    static std::set<int32_t> GoodsOf(eStoreType type)
    {
        std::set<int32_t> goods;
        for (const auto& each : Store(type)->commodity)
        {
            goods.insert(each->id);
        }
        return goods;
    }
    /// And waits until the server has answered all that it was asked.
    static void Open(eStoreType type)
    {
        StoreMgr::ShowStoreView(type, true);
        Settle();
    }
    // The fixed half second comes first and gives the waiting window time to appear. A wait for
    // its absence alone could end before the request had even shown it.
    static void Settle()
    {
        StepFor(0.5f);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    }
    // The half second lets windows and messages that the click brings up appear before the next
    // line looks for them.
    static void Click(const std::string& path)
    {
        UiDriver::Click(path);
        StepFor(0.5f);
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }
    /// Changes a store's record at the server.
    void Change(eStoreType type, const std::function<void(StoreData&)>& change) const
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                // The id is taken from the client's copy, so the client must already know a store
                // of this type. The changed record is set again under its own id, and callers
                // still have to wait until it has come back to the client.
                auto store = player.records.Get<StoreData>(DataSyn::Store_Data, Store(type)->id);
                change(store);
                player.records.Set(DataSyn::Store_Data, store.id, store);
            });
    }
};

TEST_F(StoreTest, NewGoodsCostMoreEachTime)
{
    Open(eStoreType::General);
    Picture("StoreGeneral");
    // The first refresh is free and asks nothing, the next three ask before they take the gold,
    // and a fifth is refused.
    for (const int32_t cost : {0, 10, 20, 50})
    {
        const int32_t gold = Player().Gold();
        // Taken before the click, since the arrival of other goods is the sign that the server has
        // answered.
        const std::set<int32_t> before = GoodsOf(eStoreType::General);
        Click(std::string(Window) + "Store/Btn_Refresh");
        if (cost > 0)
        {
            EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "是否花费" + std::to_string(cost) + "元宝刷新商店？");
            Click("UI_MsgBox/offset/RightButton");
        }
        StepUntil([&] { return GoodsOf(eStoreType::General) != before; });
        // Protobuf field 1 is 2 and field 2 is 0. The price is not part of the request.
        EXPECT_EQ(Sent(MsgDef::MSG_STORE), "08 02 10 00");
        EXPECT_EQ(Player().Gold(), gold - cost);
        const auto& first = Store(eStoreType::General)->commodity.front();
        EXPECT_TRUE(UiDriver::Find("Commodity_" + std::to_string(first->id))) << "the window shows them";
        // The waiting window has to be gone before the button is clicked again.
        Settle();
    }
    Click(std::string(Window) + "Store/Btn_Refresh");
    EXPECT_EQ(Toast(), "今日刷新次数已用完");
}

TEST_F(StoreTest, TheLastPieceIsStamped)
{
    constexpr int32_t Commodity = 501; // two soul stones for 80 coins of the arena
    Change(eStoreType::ArenaStore,
           [](StoreData& store) {
               // One piece of a single commodity, so that one purchase empties it and the store
               // has nothing else to find.
               store.commodity = {std::make_shared<CommodityData>(CommodityData{Commodity, 1, 0})};
           });
    StepUntil([] { return GoodsOf(eStoreType::ArenaStore).size() == 1; });
    Open(eStoreType::ArenaStore);
    const int32_t stones = GameData::Instance().GetItemCountByModelId(704002);
    Click("Commodity_501");
    Picture("StoreDetail");
    Click("UI_StoreDetail/offset/BtnBuy");
    StepUntil([] { return Store(eStoreType::ArenaStore)->commodity.front()->count == 0; });
    // Field 1 is 1, and field 3 is a nested message of five bytes. In it f5 03 is the varint 0x75
    // + 3 * 128 = 501, the commodity, and 10 01 asks for one piece.
    EXPECT_EQ(Sent(MsgDef::MSG_STORE), "08 01 1a 05 08 f5 03 10 01");
    EXPECT_TRUE(UiDriver::Find("Commodity_501/SellOut/Quad")) << "it comes down";
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIStoreDetailView));
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(704002), stones + 2);
    // What is left after 80 have been paid from 500.
    EXPECT_EQ(UiDriver::Text(std::string(Window) + "Store/Speed/num"), "420");
    // Gives the stamp time to come to rest before the picture is taken.
    StepFor(3);
    Picture("StoreSoldOut");

    // With nothing left the click ends in a message, and the detail window stays closed.
    Click("Commodity_501");
    EXPECT_EQ(Toast(), "该商品已经售完");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIStoreDetailView));
}

TEST_F(StoreTest, ARefusalLeavesAllAsItIs)
{
    // Currency 1 is the coins, as the wait for Coin() shows. Paying the whole amount leaves
    // exactly 0.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1)); });
    StepUntil([] { return Player().Coin() == 0; });
    Change(eStoreType::General,
           [](StoreData& store) {
               store.commodity = {std::make_shared<CommodityData>(CommodityData{101, 3, 0})};
           });
    StepUntil([] { return GoodsOf(eStoreType::General).size() == 1; });
    Open(eStoreType::General);
    Click("Commodity_101");
    Click("UI_StoreDetail/offset/BtnBuy");
    Settle();
    EXPECT_EQ(Toast(), "铜钱不足");
    // After a purchase the detail window closes, but after a refusal it stays open and the count
    // is still 3.
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIStoreDetailView));
    EXPECT_EQ(Store(eStoreType::General)->commodity.front()->count, 3);
}

TEST_F(StoreTest, TheGeneralStoreGivesWayToTheAwakeningOne)
{
    // The flag decides: with false the awakening store opens in place of the general one, with
    // true the general store itself does.
    StoreMgr::ShowStoreView(eStoreType::General, false);
    Settle();
    EXPECT_TRUE(UiDriver::Find(std::string(Window) + "Awaken"));
    Picture("StoreWaken");
    Open(eStoreType::General);
    EXPECT_TRUE(UiDriver::Find(std::string(Window) + "Store"));
}

TEST_F(StoreTest, ClosedStoresSayWhy)
{
    // The merchant has no record yet, so asking for his store gives a message and no window.
    Open(eStoreType::Secret);
    EXPECT_EQ(Toast(), "商店尚未开放") << "no merchant is there";
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIStoreView));
    // Level 2 is one short of the 3 that the message names.
    Sync({Base(Player().UUID(), 100001, 2)});
    Open(eStoreType::General);
    EXPECT_EQ(Toast(), "主角达到3级开放");
}

// --- the merchant of secrets, who stays for two hours

class MerchantTest : public StoreTest
{
protected:
    // Notes each CloseStore event with its store, so tests can check that the merchant leaves
    // once, or not at all.
    MerchantTest()
    {
        m_listening += UIEventMgr::Register(StoreEvents::CloseStore, [this](const ScriptValue& store)
                                            { m_left.push_back(store.As<eStoreType>()); });
    }
    /// The client alone knows of him, so that no server takes him away.
    static void Arrive()
    {
        // His two hours count from lastRefreshTime, in milliseconds. With Start in it, SetAge says
        // how long he has been there.
        Sync({{DataSyn::Store_Data, R"({"type":2,"existType":1,"lastRefreshTime":)" + std::to_string(Start) + "}", 1,
               DataSyn::ADD_SINGLE}});
    }
    // Sets the server time and not the record: an age of 3474.5 becomes Start + 3,474,500 ms. His
    // stay ends at an age of 7200.
    static void SetAge(double seconds) { TimeUtil::SetServerTime(Start + static_cast<int64_t>(seconds * 1000)); }
    static std::string Time() { return UiDriver::Text(std::string(Window) + "Store/RefreshTime"); }
    // The store window must be open, as the button list is used unchecked. Inactive tabs are
    // skipped, because a hidden one may still carry the name.
    static bool HasTab(const std::string& store)
    {
        for (const engine::SceneObject* tab :
             UiDriver::Find(std::string(Window) + "Scroll View/ButtonList")->Children())
        {
            if (tab->IsActive() && tab->Get<engine::Label>("normal/NormalLabel")->Text() == store)
            {
                return true;
            }
        }
        return false;
    }

    static constexpr int64_t Start = 1'800'000'000'000;
    std::vector<eStoreType> m_left;

private:
    // Declared after m_left, so it is destroyed first, before the list that the listener writes
    // to.
    RemovalActions m_listening;
};

TEST_F(MerchantTest, LeavesTheWindowWhenHisTimeIsOver)
{
    // 7200 - 3474.5 leaves 3725.5 seconds. The first label reads 1:2:4, which is 3724, and 1.1
    // seconds later it is one less.
    SetAge(3474.5);
    Arrive();
    StoreMgr::ShowStoreView(eStoreType::Secret, true);
    EXPECT_EQ(Time(), "商店将在1:2:4后离开（VIP10永久开放）");
    StepFor(1.1f);
    EXPECT_EQ(Time(), "商店将在1:2:3后离开（VIP10永久开放）");
    Picture("StoreMerchant");
    EXPECT_TRUE(HasTab("神秘商店"));
    // 3.5 seconds are left. After 0.9 he must still be there, and after 3 more he is past his time
    // by 0.4.
    SetAge(7196.5);
    StepFor(0.9f);
    EXPECT_TRUE(m_left.empty());
    StepFor(3);
    EXPECT_EQ(m_left, std::vector{eStoreType::Secret});
    EXPECT_FALSE(HasTab("神秘商店"));
    EXPECT_TRUE(UiDriver::Find(std::string(Window) + "Awaken")) << "another store has taken his place";
    // A countdown that went on after the end would raise the event again and give a second entry.
    StepFor(3);
    EXPECT_EQ(m_left.size(), 1u);
}

TEST_F(MerchantTest, TakesHisTabAlongWhileAnotherStoreIsOpen)
{
    // Leaves 1.8 seconds, so that 1.3 remain when the tab is first looked for.
    SetAge(7198.2);
    Arrive();
    StoreMgr::ShowStoreView(eStoreType::General, true);
    StepFor(0.5f);
    EXPECT_TRUE(HasTab("神秘商店")) << "for more than a second";
    // The countdown has to run although the merchant's own store is not the one shown.
    StepFor(4);
    EXPECT_FALSE(HasTab("神秘商店"));
    EXPECT_TRUE(UiDriver::Find(std::string(Window) + "Store")) << "it stays open";
}

TEST_F(MerchantTest, HasHisTabAgainWhenTheServerLetsHimStay)
{
    SetAge(7190);
    Arrive();
    StoreMgr::ShowStoreView(eStoreType::General, true);
    StepFor(0.5f);
    EXPECT_TRUE(HasTab("神秘商店"));
    SetAge(7300);
    // Raised by hand, so the tab must go at once, without a step in between.
    UIEventMgr::Raise(StoreEvents::CloseStore, eStoreType::Secret);
    EXPECT_FALSE(HasTab("神秘商店"));
    // The new lastRefreshTime equals the present age of 7300 seconds, so his two hours begin anew.
    // The tab must return with the record itself, while the window stays open.
    Sync({{DataSyn::Store_Data,
           R"({"type":2,"existType":1,"lastRefreshTime":)" + std::to_string(Start + 7'300'000) + "}", 2,
           DataSyn::UPDATE_SINGLE}});
    EXPECT_TRUE(HasTab("神秘商店"));
}

TEST_F(MerchantTest, StaysWhileAScriptCountsForHim)
{
    SetAge(3474.5);
    Arrive();
    int32_t seconds = 0;
    ReplacedMethods replaced;
    // Stands in for the countdown and adds one for each call that names the merchant's store.
    replaced.Add("StoreViewLogic", "CountDown", [&](eStoreType store) { seconds += store == eStoreType::Secret; });
    StoreMgr::ShowStoreView(eStoreType::Secret, true);
    StepFor(2.1f);
    // One call at once and one after each full second: three within 2.1 seconds.
    EXPECT_EQ(seconds, 3);
    EXPECT_TRUE(m_left.empty());
}

TEST_F(MerchantTest, LeavesTheCityWithoutAnyWindow)
{
    SetAge(7000);
    Arrive();
    // Opened and closed twice, so that a countdown left over from either visit would show up later
    // as a second event. Closing the window is not leaving, so the list is still empty afterwards.
    Open(eStoreType::Secret);
    Click(std::string(Window) + "Btn_Back");
    Open(eStoreType::Secret);
    Click(std::string(Window) + "Btn_Back");
    EXPECT_TRUE(m_left.empty());
    SetAge(7198);
    // Two seconds are left and no store window is open, yet the event must come exactly once.
    StepFor(3);
    EXPECT_EQ(m_left, std::vector{eStoreType::Secret});
}

TEST_F(MerchantTest, TheNextPlayersStaysWhenOneLogsOut)
{
    SetAge(7196);
    Arrive();
    // Lets the countdown begin before the logout. Of the 4 seconds 3.5 remain, and the 5 that
    // follow go well past the end, where a countdown still running would raise the event.
    StepFor(0.5f);
    Logout();
    EXPECT_TRUE(StoreItemHolder::Instance().All().empty());
    StepFor(5);
    EXPECT_TRUE(m_left.empty());
}

// --- small purchases

TEST_F(StoreTest, WhatIsMissingCanBeBoughtAnywhere)
{
    const int64_t coins = Player().Coin();
    const int32_t pills = GameData::Instance().GetItemCountByModelId(801001);
    BuyGoodsLogic::Show(801001);
    StepFor(0.3f);
    const std::string dialog = "UI_BuyGoods/offset/";
    // Each entry is a button with the amount and price it must lead to, at 300 a piece. The amount
    // starts at 1 and stays between 1 and 99, so less at 1 and more at 99 change nothing. The last
    // click leaves 98 * 300 = 29,400, which is then bought.
    const std::pair<const char*, const char*> clicks[] = {
        {"Jian", "1 300"}, {"Jia", "2 600"}, {"BT_MAX", "99 29700"}, {"Jia", "99 29700"}, {"Jian", "98 29400"}};
    for (const auto& [button, offer] : clicks)
    {
        UiDriver::Click(dialog + button);
        EXPECT_EQ(UiDriver::Text(dialog + "Jingyandan/Shuliang/Label") + " " +
                      UiDriver::Text(dialog + "Jingyandan/Jiage/Label"),
                  offer)
            << button;
    }
    Picture("BuyGoods");
    Click(dialog + "Button2");
    StepUntil([] { return !Views().IsOnShowing(ViewID::BuyGoods); });
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(801001), pills + 98);
    EXPECT_EQ(Player().Coin(), coins - 29'400);

    // Another kind of goods in the same dialog, bought without touching the amount. It costs 600,
    // which brings the total to 30,000.
    BuyGoodsLogic::Show(805001, BuyGoodsLogic::ForgeMaterial);
    StepFor(0.3f);
    Click(dialog + "Button2");
    StepUntil([] { return !Views().IsOnShowing(ViewID::BuyGoods); });
    EXPECT_EQ(Player().Coin(), coins - 30'000);

    // Pays all but 1,000 coins, far below the 29,700 that the largest amount costs.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1) - 1'000); });
    StepUntil([] { return Player().Coin() == 1'000; });
    BuyGoodsLogic::Show(801001);
    StepFor(0.3f);
    Click(dialog + "BT_MAX");
    Click(dialog + "Button2");
    EXPECT_EQ(Toast(), "铜钱不足");
}

TEST_F(StoreTest, TheStoreOffersToTakeWhatExistsOnlyToBeSold)
{
    // Three pieces at 2,000 coins each make the 6,000 that is offered. The offer appears by itself
    // when the store opens.
    AtServer([](LocalServer::Player& player) { player.Give(806005, 3); });
    StepUntil([] { return GameData::Instance().GetItemCountByModelId(806005) == 3; });
    const int64_t coins = Player().Coin();
    Open(eStoreType::General);
    EXPECT_EQ(UiDriver::Text("UI_AutoSell/Buy/Cost"), "6000");
    Picture("AutoSell");
    Click("UI_AutoSell/BtnBuy");
    StepUntil([&] { return Player().Coin() == coins + 6'000; });
    EXPECT_EQ(GameData::Instance().GetItemCountByModelId(806005), 0);
}

TEST_F(StoreTest, AMerchantWhomABattleBringsIsAnnouncedAfterIt)
{
    AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::WinLevel, 110105, 3}); });
    StepUntil([] { return Views().GetSequencePopupView<UISecretTip>() != nullptr; });
    // Goes through what a return from battle does to the views. They have to be saved before they
    // are cleared, or nothing would be there to recover.
    const auto comeHome = []
    {
        Views().SaveCurrentShowViews(GameSceneType::MainCity);
        Views().ClearAllView(true);
        Views().RecoverShowingViews(GameSceneType::MainCity);
        NetMsg_Store::SendViewStoreNotify(eStoreType::Secret); // queued pop-ups show after a request
    };
    comeHome();
    StepUntil([] { return Views().IsOnShowing(UISecretTip::Id); });
    comeHome();
    // That something does not appear can't be waited for, so a fixed second has to do.
    StepFor(1);
    EXPECT_FALSE(Views().IsOnShowing(UISecretTip::Id)) << "he has seen it";
}

TEST_F(StoreTest, AMerchantIsAnnouncedAndCanBeVisited)
{
    engine::Scene::Load("MainCitynew");
    StepFor(0.1f);
    // Checked before the victory, so that the merchant's presence afterwards can be put down to
    // his arrival.
    EXPECT_FALSE(MainSecretStore::Instance().StoreNpc());
    AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::WinLevel, 110105, 3}); });
    StepUntil([] { return Store(eStoreType::Secret) != nullptr; });
    EXPECT_TRUE(MainSecretStore::Instance().StoreNpc()) << "he stands in the city";
    NetMsg_Store::SendViewStoreNotify(eStoreType::Secret); // queued pop-ups show after a request
    StepUntil([] { return Views().IsOnShowing(ViewID::UIStoreTipsView); });
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_StoreTips/Title"), "神秘商店");
    Picture("StoreTips");
    Click("UI_StoreTips/BtnBack");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIStoreView); });
    // How much of the two hours is gone depends on the steps taken so far, so either beginning is
    // right.
    EXPECT_THAT(UiDriver::Text(std::string(Window) + "Store/RefreshTime"),
                testing::AnyOf(testing::StartsWith("商店将在1:59:"), testing::StartsWith("商店将在2:00:00")));

    // Here the server knows the merchant, so his record has to disappear by the server's doing
    // once the two hours have passed.
    PassTime(2 * 60 * 60);
    StepUntil([] { return !Store(eStoreType::Secret); });
    EXPECT_FALSE(MainSecretStore::Instance().StoreNpc());
}

TEST_F(StoreTest, AMerchantMayLeaveWhileThePlayerLooksElsewhere)
{
    AtServer([](LocalServer::Player& player) { player.Did({localserver::Deed::WinLevel, 110105, 3}); }); // brings him
    StepUntil([] { return Store(eStoreType::Secret) != nullptr; });
    Open(eStoreType::Secret);
    // Covers the store, so that the merchant's time runs out while his window is not on top. The
    // change to another store must be visible after the covering view closes.
    Views().ShowView(ViewID::Vip);
    PassTime(2 * 60 * 60);
    StepUntil([] { return !Store(eStoreType::Secret); });
    Views().CloseView(ViewID::Vip);
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown(std::string(Window) + "Awaken")) << "another store has taken his place";
}
