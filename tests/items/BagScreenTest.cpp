/*
 * Works the bag and the screens it leads to, composing and opening boxes, against a local server.
 * A test first brings the server's stock to the amount it needs and waits for the client to
 * follow. Then it clicks, steps until the answer has changed the stock, and compares counts,
 * labels and open views. Since amounts live at the server, a check that comes without such a wait
 * may still see the old ones.
 */
#include "items/screens/ItemBagLogic.h"
#include "items/screens/ItemComposeLogic.h"
#include "items/screens/UseTreasureBoxLogic.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"
#include "util/GameTypes.h"

/// With the bag of a new player.
class BagScreenTest : public ServerTest
{
protected:
    static constexpr int32_t Coin = static_cast<int32_t>(eSpecialItemId::Coin);

    BagScreenTest()
    {
        // The first bag comes from the server; until an item of it has arrived, the tests would
        // start with an empty one.
        StepUntil([] { return Count(801001) > 0; });
        Views().ShowDefaultView();
    }

    static int32_t Count(int32_t item) { return GameData::Instance().GetItemCountByModelId(item); }
    // Gives the id of a stack and not that of the item. The player must have at least one, as the
    // first stack is taken unasked.
    static std::string StackOf(int32_t item) { return GameData::Instance().GetItemDataList(item).front()->id; }
    /// Gives or takes until the player has so many.
    void Have(int32_t item, int64_t count) const
    {
        // The difference is worked out at the server, where the true amount is: with 25 wanted and
        // 5 there, 20 are given, and with too many the rest is paid away. The cast gives both
        // branches the type void, as the conditional needs. Values are captured by copy.
        AtServer(
            [=](LocalServer::Player& player)
            {
                const int64_t more = count - player.Amount(item);
                more > 0 ? player.Give(item, more) : static_cast<void>(player.Pay(item, -more));
            });
        // Coins aren't counted among the items on the client, so they are compared with the
        // player's own field.
        StepUntil([=] { return item == Coin ? Player().Coin() == count : Count(item) == count; });
    }
    static void OpenBag()
    {
        ItemBagLogic::ShowBagView(ItemBag::None);
        StepFor(0.3f);
    }
    static std::string Text(const std::string& path) { return UiDriver::Text("UI_ItemBag/" + path); }
    static void Click(const std::string& path)
    {
        UiDriver::Click("UI_ItemBag/" + path);
        StepFor(0.3f);
    }
    static void ClickItem(int32_t item)
    {
        UiDriver::Click("Cell_" + std::to_string(item));
        StepFor(0.3f);
    }
    // Sets the server's answer to bag messages to a failure with a tip, so that a test can see
    // what a screen does when its request is turned down.
    void Refuse(ItemBag::EItemBagEventType event)
    {
        ItemBag::MsgItemBagResponse refusal;
        refusal.set_eventtype(event);
        refusal.mutable_rspinfo()->set_success(false);
        refusal.mutable_rspinfo()->set_tipmsg("物品已锁定");
        server.SetReply(MsgDef::MSG_ItemBag, refusal);
    }
};

TEST_F(BagScreenTest, TabsListTheirKinds)
{
    OpenBag();
    Picture("Bag");
    // Tab, the item selected on it at first, and the number of items. The four kinds add up to the
    // last row, 6 + 1 + 2 + 12 = 21, so an item new to the first bag changes two of these numbers.
    const std::tuple<const char*, const char*, size_t> tabs[] = {{"Equip", "玄铁剑", 6},
                                                                 {"Piece", "玄铁剑碎片", 1},
                                                                 {"Gem", "攻击宝石", 2},
                                                                 {"Consume", "万能魂石", 12},
                                                                 {"All", "万能魂石", 21}};
    for (const auto& [tab, first, count] : tabs)
    {
        Click(std::string("Tabs/") + tab);
        EXPECT_EQ(Text("Info/Name"), first) << tab;
        EXPECT_EQ(ItemBagLogic::Instance().Items().size(), count) << tab;
    }
}

TEST_F(BagScreenTest, TheButtonLeadsOn)
{
    Have(800009, 1);
    OpenBag();
    // The same button means something else for each kind: one item only gives a tip, a box opens
    // its own screen and pieces lead to composing.
    const std::tuple<int32_t, const char*, ViewID> items[] = {{806588, "使用", ViewID::MsgTips},
                                                              {802001, "使用", ViewID::UI_UseTreasureBox},
                                                              {702001, "合成", ViewID::UIItemCompose}};
    for (const auto& [item, label, view] : items)
    {
        ClickItem(item);
        EXPECT_EQ(Text("Info/DetailButton"), label) << item;
        Click("Info/DetailButton");
        EXPECT_TRUE(Views().IsOnShowing(view)) << item;
        // The view lies over the bag and has to go before the next item can be clicked.
        Views().CloseView(view);
        StepFor(0.3f);
    }
    Click("Tabs/Gem");
    ClickItem(800009);
    Click("Info/DetailButton");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIItemCompose)) << "nothing better can be made of it";
}

TEST_F(BagScreenTest, KeepsWhatIsSelectedWhileItIsThere)
{
    OpenBag();
    const engine::SceneObject& list = *engine::SceneObject::Find("UI_ItemBag/Items");
    // A copy of the position, taken before anything scrolls, while the list itself is held by
    // reference and moves on.
    const engine::Vec3 start = list.LocalPosition();
    ClickItem(802001);
    list.Get<ListView>()->ScrollToRow(1);
    // A changed count keeps both the selection and the place scrolled to. Only when the last one
    // is gone does the bag select the first item and return to the start.
    Have(802001, 1);
    EXPECT_EQ(Text("Info/Name"), "青铜宝箱");
    EXPECT_EQ(Text("Info/Count"), "拥有：1");
    EXPECT_NE(list.LocalPosition(), start);
    Have(802001, 0);
    EXPECT_EQ(Text("Info/Name"), "万能魂石") << "the first one of the tab";
    EXPECT_EQ(list.LocalPosition(), start);
}

TEST_F(BagScreenTest, NothingIsNewAfterTheBagWasClosed)
{
    Have(806002, 5);
    const auto isNew = [] { return GameData::Instance().GetItemDataList(806002).front()->NewState; };
    OpenBag();
    // Opening the bag alone doesn't clear the mark, so the player can still see what is new;
    // closing does.
    EXPECT_TRUE(isNew());
    Click("BackButton");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIItemBag));
    EXPECT_FALSE(isNew());
}

TEST_F(BagScreenTest, PiecesBecomeAnItem)
{
    Have(702001, 25);
    const auto open = []
    {
        ItemComposeLogic::ShowComposeView(702001);
        StepFor(0.3f);
    };
    const auto pieces = [] { return UiDriver::Text("UI_ItemCompose/offset/Mate/Part_GoodsItem(Clone)/Name"); };
    open();
    Picture("ItemCompose");
    EXPECT_EQ(pieces(), "25/10");

    // Taken before the click, because the amounts of a new player aren't fixed here; only the
    // differences are compared.
    const int64_t coins = Player().Coin();
    const int32_t swords = Count(700001);
    UiDriver::Click("UI_ItemCompose/offset/ComposeButton");
    StepUntil([] { return Count(702001) == 15; });
    EXPECT_EQ(Sent(MsgDef::MSG_ItemBag), "08 01 1a 06 08 b1 ec 2a 10 01");
    EXPECT_EQ(Count(700001), swords + 1);
    EXPECT_EQ(Player().Coin(), coins - 500);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIItemCompose));

    open();
    EXPECT_EQ(pieces(), "15/10");
    // Set after the successful attempt, so that only the second one is refused. The view must then
    // stay open for another try and show the server's own words.
    Refuse(ItemBag::ItemBag_Compose);
    UiDriver::Click("UI_ItemCompose/offset/ComposeButton");
    StepUntil([] { return UiDriver::Text("UI_MsgTips") == "物品已锁定"; });
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIItemCompose));
}

TEST_F(BagScreenTest, BoxesOpenAsFarAsThePlayerCanPay)
{
    // Each box takes a key and 500 coins. Of five boxes and four keys, 1250 coins pay for only
    // two, so the coins set the limit and 250 are left.
    Have(802002, 5);
    Have(803001, 4);
    Have(Coin, 1'250);
    UseTreasureBoxLogic::Show(StackOf(802002));
    StepFor(0.3f);
    Picture("TreasureBox");
    const auto batch = [] { return UiDriver::Text("UI_UseTreasureBox/offset/AutoUseButton"); };
    EXPECT_EQ(batch(), "连开2个");

    UiDriver::Click("UI_UseTreasureBox/offset/AutoUseButton");
    StepUntil([] { return Count(802002) == 3; });
    EXPECT_EQ(Count(803001), 2);
    EXPECT_EQ(Player().Coin(), 250);
    // The 250 coins no longer pay for a box, yet the button doesn't go below one.
    EXPECT_EQ(batch(), "连开1个");

    Have(Coin, 10'000);
    EXPECT_EQ(batch(), "连开2个") << "there are two keys";
    // Asks for more than the label offers: three boxes are there but only two keys. Nothing may be
    // opened in part, so the count stays at three.
    UseTreasureBoxLogic::Instance().UseTreasureBoxHandler(3);
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "offers to get the third key";
    EXPECT_EQ(Count(802002), 3);
    // With the last box gone the screen has nothing left to show and closes by itself.
    Have(802002, 0);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_UseTreasureBox));
}
