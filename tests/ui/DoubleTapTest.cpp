/*
 * Taps again and again on buttons that cost something and checks that the player pays once, or not
 * at all in a window that has only just come. Take reads what the server says he owns and reports
 * the decrease since its last call, so each test calls it once to clear the slate and once to see
 * the price. ClickTwice, TapAgain and TapOn repeat a tap by place and not by button, so it falls
 * on whatever lies there by then. The last tests turn it round: taps on a way back must all count,
 * and rewards must close without delay.
 */
#include "campaign/CopyCfg.h"
#include "engine/time/Clock.h"
#include "hero/panel/RoleLogic.h"
#include "items/rewards/ShowRewardLogic.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Trials.h"
#include "magic/MagicMainLogic.h"
#include "playerdata/MagicFamDataHolder.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "pve/hub/PVEEntryLogic.h"
#include "shop/market/UIGoldpointLogic.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "startup/sdk/SDKMgr.h"
#include "support/ServerTest.h"
#include "tables/RewardInfoCfg/RewardID.h"
#include "ui/GameUtil.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChestLogic.h"
#include "unendingwar/UnendingWarLogic.h"
#include "util/GameTypes.h"

#include <fmt/format.h>
#include <map>

namespace
{

constexpr auto Gold = static_cast<int32_t>(eSpecialItemId::Gold);
constexpr auto Coin = static_cast<int32_t>(eSpecialItemId::Coin);
constexpr int32_t Sword = 700001;
constexpr int32_t SwordPiece = 702001;
constexpr int32_t WeaponPiece = 604001;
constexpr int32_t Stone = 805001;
constexpr int32_t SweepTicket = 806001;

/// An impatient player taps twice. The server has answered before his second tap.
class DoubleTap : public ServerTest
{
protected:
    DoubleTap()
    {
        ShowMainScreen();
        // The first call finds m_owned empty, takes 0 for each item as the old amount and so
        // reports no payment. It only stores what he owns now.
        Take();
    }
    /// What he has paid since the last call, as "item:count" each.
    std::string Take()
    {
        // Answers still on their way could change the amounts after they were read.
        AwaitAnswers();
        std::string paid;
        AtServer(
            [&](LocalServer::Player& player)
            {
                for (const int32_t item : {Gold, Coin, Sword, SwordPiece, WeaponPiece, Stone, SweepTicket})
                {
                    // The new amount replaces the old in the same step. From 100 to 90 gives
                    // "item:10 " with its space at the end; a gain gives no text but still becomes
                    // the new base.
                    const int64_t before = std::exchange(m_owned[item], player.Amount(item));
                    paid += before > m_owned[item] ? fmt::format("{}:{} ", item, before - m_owned[item]) : "";
                }
            });
        return paid;
    }
    static void Settle()
    {
        // Time for a window to open or close and for a request to go out, before the wait for the
        // mask to vanish.
        StepFor(1);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    }
    /// The second tap falls on the place of the first, so many seconds later.
    static void ClickTwice(const char* button, float between)
    {
        UiDriver::Click(button);
        TapAgain(between);
        Settle();
    }
    static void TapAgain(float between, float aside = 0)
    {
        // The moment is fixed before the answers are awaited, so that wait is part of the time
        // between the taps. If the answers take longer, the tap comes right after them.
        const float second = engine::Clock::RealTime() + between;
        AwaitAnswers();
        while (engine::Clock::RealTime() < second)
        {
            Step();
        }
        // Taken from where the pointer is now, whatever window has come under it.
        UiDriver::ClickAt(engine::Input::Pointer() + engine::Vec2(aside, 0));
    }
    /// His finger goes to and fro, so many pixels.
    static void TapOn(int32_t times, float between, float aside = 0)
    {
        for (int32_t i = 0; i < times; ++i)
        {
            // Even taps go one way and odd ones back, so the finger doesn't wander off: with 25 it
            // taps at +25, 0, +25, 0, +25.
            TapAgain(between, i % 2 == 0 ? aside : -aside);
        }
    }

private:
    // What the server said he owned at the last Take, by item.
    std::map<int32_t, int64_t> m_owned;
};

} // namespace

TEST_F(DoubleTap, PaysOnce)
{
    SetDate("2027-03-02"); // the first trial opens on Tuesdays
    AtServer(
        [](LocalServer::Player& player)
        {
            // He has to be without the sword for the window that composes it, and the ten weapon
            // pieces are just the price of the third case.
            player.Pay(Sword, player.Amount(Sword));
            player.Give(WeaponPiece, 10);
            localserver::TrialOf(player, 1).passStar = 3;
            localserver::SetLevelRecord(player, {.levelId = 130101, .passStar = 3});
            MagicChapterInfo chapter{.id = player.id + "_1", .canOpenBoxes = {{.itemID = 2, .itemNum = 2}}};
            chapter.userId = player.id;
            chapter.chapterId = "1";
            player.records.Set(DataSyn::MagicChapterData, chapter.id, chapter);
        });
    UnendingWarLogic::Instance().entryChpterId = 1;
    // The record was set at the server; the chest window needs it at the client.
    StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1) != nullptr; });

    const struct
    {
        const char* name;
        std::function<void()> open;
        const char* button;
        float between; // the taps, in seconds
        // Must name the items in the order in which Take goes through them, coins before pieces
        // for example, each with a space at the end. What he receives, such as the coins for his
        // gold, doesn't appear.
        std::string price;
    } cases[] = {
        {"gold into coins", UIGoldpointLogic::Show, "UI_GoldHand/offset/UseBtn", 0.4f, fmt::format("{}:10 ", Gold)},
        {"equipment from pieces",
         []
         {
             RoleLogic::Show("201001_1");
             Settle();
             // A tap on the empty slot opens the window that composes the sword.
             UiDriver::Click("UI_Role/offset/tabEquip/Equip/equip_700001");
         },
         "UI_EquipCompose(Clone)/offset/BtnCompose", 0.4f, fmt::format("{}:500 {}:10 ", Coin, SwordPiece)},
        {"a magic weapon from pieces",
         []
         {
             MagicMainLogic::Show();
             StepFor(0.3f);
             UiDriver::Click("Part_MagicButton_0/Button");
         },
         "RightPanel/Goods/BtnCompose", 0.4f, fmt::format("{}:1000 {}:10 ", Coin, WeaponPiece)},
        {"a sweep",
         []
         {
             PVEEntryLogic::GoIntoPveWithLvCheck(CopyType::COPY_TYPE_TRIAL);
             Settle();
             UiDriver::Click("PART_Degree1");
         },
         "BtnSweepOne", 0.4f, fmt::format("{}:1 ", SweepTicket)},
        {"a chest, asked for when its lid is up", [] { UIMagicFamChestLogic::Show(true); }, "Senior/State_two/Btn_Open",
         0.75f, fmt::format("{}:10 ", Gold)},
    };
    for (const auto& [name, open, button, between, price] : cases)
    {
        SCOPED_TRACE(name);
        open();
        Settle();
        // Drops whatever opening the window has changed, so that only the two taps are measured.
        Take();
        ClickTwice(button, between);
        EXPECT_EQ(Take(), price);
        // The next case starts from the main screen, without windows left over from this one.
        Views().ClearAllView(false);
        ShowMainScreen();
    }
}

TEST_F(DoubleTap, PaysOnceForASeriesOfQuickTaps)
{
    for (const float aside : {0.0f, 25.0f, 40.0f})
    {
        UIGoldpointLogic::Show();
        Settle();
        Take();
        // Read anew in each round and before the tap, because using the button may change the
        // price shown.
        const std::string price = UiDriver::Text("UseGoldNum");
        UiDriver::Click("UI_GoldHand/offset/UseBtn");
        // Five more taps within about a second, on the spot or 25 or 40 pixels beside it.
        TapOn(5, 0.2f, aside);
        Settle();
        EXPECT_EQ(Take(), fmt::format("{}:{} ", Gold, price)) << aside;
        Views().ClearAllView(false);
        ShowMainScreen();
    }
}

/// Other goods lie behind the window that closes, and the button that buys them appears under his finger again.
TEST_F(DoubleTap, BuysOneThingThoughHeTapsOn)
{
    // Asks the holder anew each time, so that left sees the stock as it is after a purchase.
    const auto goods = [] { return StoreItemHolder::Instance().getStoreByType(eStoreType::General)->commodity; };
    const auto left = [&]
    {
        int32_t sum = 0;
        for (const auto& each : goods())
        {
            // Summed over all goods: a tap that buys another article than the chosen one is
            // noticed as well.
            sum += each->count;
        }
        return sum;
    };
    for (const float between : {0.2f, 0.27f, 0.45f})
    {
        StoreMgr::ShowStoreView(eStoreType::General, true);
        StepUntil([&] { return UiDriver::IsShown(fmt::format("Commodity_{}", goods().front()->id)); });
        Settle();
        UiDriver::Click(fmt::format("Commodity_{}", goods().front()->id));
        Settle();
        const int32_t before = left();
        UiDriver::Click("UI_StoreDetail/offset/BtnBuy");
        TapOn(5, between);
        Settle();
        // Six taps in all, and just one piece fewer in the shop.
        EXPECT_EQ(before - left(), 1) << between;
        Views().ClearAllView(false);
        ShowMainScreen();
    }
}

TEST_F(DoubleTap, PaysNothingInAWindowThatCameWhileHeTaps)
{
    for (const float between : {0.2f, 0.27f, 0.45f})
    {
        UIGoldpointLogic::Show();
        Settle();
        Take();
        // This button opens the window for repeated use, and the three taps after it fall on
        // whatever that window has in the same place.
        UiDriver::Click("UI_GoldHand/offset/ContinuousUseBtn");
        TapOn(3, between);
        Settle();
        EXPECT_EQ(Take(), "") << between;
        Views().ClearAllView(false);
        ShowMainScreen();
    }
}

TEST_F(DoubleTap, ClosesOneRewardAfterAnother)
{
    constexpr int32_t Rewards = 5;
    for (int32_t i = 0; i < Rewards; ++i)
    {
        ShowRewardLogic::ShowRewardView(CONFIG_RewardInfoCfg::RewardID::Task, {{.itemID = Coin, .itemNum = 1}},
                                        {.isButtonShow = true});
    }
    // The clock below starts with the first reward closed, so its growing isn't part of the
    // measured time.
    StepFor(2); // until the first one has grown
    UiDriver::Click("UI_RewardInfo/BtnReward");
    const float start = engine::Clock::RealTime();
    // The limit of 30 seconds ends the loop if a reward can't be closed; the check below then
    // fails.
    while (Views().IsOnShowing(ViewID::UIRewardInfo) && engine::Clock::RealTime() < start + 30)
    {
        TapAgain(0.2f);
    }
    // Four rewards are left after the first click, which allows 6.4 seconds. That is 0.3 for each
    // beyond its growing, little more than one tap of 0.2.
    EXPECT_LT(engine::Clock::RealTime() - start, 1.6f * (Rewards - 1)) << "each grows for 1.3 seconds";
}

/// He taps where its button comes as soon as it begins to grow.
TEST_F(DoubleTap, ClosesARewardAsSoonAsItsButtonIsThere)
{
    const auto show = []
    {
        ShowRewardLogic::ShowRewardView(CONFIG_RewardInfoCfg::RewardID::Task, {{.itemID = Coin, .itemNum = 1}},
                                        {.isButtonShow = true});
    };
    show();
    StepFor(2);
    UiDriver::Click("UI_RewardInfo/BtnReward");
    // The first reward has to be gone, so that the second one opens anew.
    StepFor(1);
    show();
    const float start = engine::Clock::RealTime();
    while (Views().IsOnShowing(ViewID::UIRewardInfo) && engine::Clock::RealTime() < start + 10)
    {
        TapAgain(0.35f);
    }
    // In the worst case the button comes just after a tap and waits 0.35 seconds for the next,
    // which makes 1.65. The rest is a small margin.
    EXPECT_LT(engine::Clock::RealTime() - start, 1.9f) << "it grows for 1.3 seconds";
}

/// That one has the same buttons.
TEST_F(DoubleTap, PaysNothingInABoxThatFollowsAnother)
{
    // He can't have that much power, so a box opens instead, and its right button leads to a
    // second box.
    GameUtil::checkEnoughByType(eSpecialItemId::Power, 1'000'000);
    Settle();
    Take();
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    TapOn(2, 0.45f);
    Settle();
    EXPECT_EQ(Take(), "");
    // The second box has survived both taps: neither agreed to the price nor closed it.
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "what the power costs";
}

/// Whoever taps while he waits for the answer doesn't want more than that.
TEST_F(DoubleTap, PaysOnceWhenTheAnswerIsLate)
{
    UIGoldpointLogic::Show();
    Settle();
    Take();
    // The server keeps back its answer to this command until ReleaseHeld, so the client is left
    // waiting.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_MainService});
    UiDriver::Click("UI_GoldHand/offset/UseBtn");
    // The request must be under way before the second tap, or that tap wouldn't fall into the
    // wait.
    StepUntil([this] { return !Sent(MsgDef::MSG_MainService).empty(); });
    StepFor(1);
    // TapAgain won't do here, because it awaits the answers first and this one is still held.
    UiDriver::ClickAgain();
    server.ReleaseHeld();
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    StepFor(0.3f);
    // A third tap, shortly after the answer has arrived and the mask has gone.
    UiDriver::ClickAgain();
    Settle();
    EXPECT_EQ(Take(), fmt::format("{}:10 ", Gold));
}

TEST_F(DoubleTap, BuysNothingInAShopThatHasJustOpened)
{
    SDKMgr::Instance().InitSDK();
    for (const float between : {0.33f, 0.45f})
    {
        // More gold than he has, so a box offers the way to the shop.
        GameUtil::checkEnoughByType(eSpecialItemId::Gold, 100'000'000);
        Settle();
        ClickTwice("UI_MsgBox/offset/RightButton", between);
        EXPECT_TRUE(Views().IsOnShowing(ViewID::Vip));
        // The log line stands for a purchase handed to the SDK. The second tap falls into the shop
        // that the first has opened and must not reach one of its offers.
        EXPECT_EQ(log.Count("调用SDK充值"), 0) << between;
        Views().ClearAllView(false);
        ShowMainScreen();
    }
}

TEST_F(DoubleTap, DoesntBuyWhatHasJustBeenRefused)
{
    UIGoldpointLogic::Show();
    Settle();
    UiDriver::Click("UI_GoldHand/offset/ContinuousUseBtn");
    Settle();
    Take();
    // The left button refuses and closes the window, so the second tap meets the one below, where
    // gold can be spent too.
    ClickTwice("UI_ContinuousGoldHand/offset/LeftButton", 0.4f);
    EXPECT_EQ(Take(), "");
    // That window is still open: the second tap has neither paid in it nor closed it.
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GoldPoint);
}

TEST_F(DoubleTap, LeavesALineupThatHasJustOpenedAsItIs)
{
    SetDate("2027-03-02");
    AtServer(
        [](LocalServer::Player& player)
        {
            for (const int32_t model : {202001, 203001, 204001, 205001}) // their heads reach below the button
            {
                player.AddHero(model);
            }
        });
    std::string power[2];
    // The round with a single tap comes first and gives the power to compare with; the flag also
    // serves as the index, 0 or 1.
    for (const bool isDouble : {false, true})
    {
        PVEEntryLogic::GoIntoPveWithLvCheck(CopyType::COPY_TYPE_TRIAL);
        Settle();
        UiDriver::Click("PART_Degree1");
        Settle();
        UiDriver::Click("UI_PVETrialIntro/offset/BtnEnter");
        if (isDouble)
        {
            // This tap falls into the lineup that is just opening. If it hit one of the heads, the
            // heroes chosen would change, and with them the power.
            TapAgain(0.4f);
        }
        Settle();
        power[isDouble] = UiDriver::Text("YingXiong/Power/Label");
        Views().ClearAllView(false);
        ShowMainScreen();
    }
    EXPECT_EQ(power[true], power[false]);
}

/// Whoever goes back means each tap, though the screens that come back ask for their data.
TEST_F(DoubleTap, LeadsBackThreeScreens)
{
    for (const char* button : {"BtnRole", "roleitem_201001", "UI_Role/offset/tabEquip/Fixeuip"})
    {
        UiDriver::Click(button);
        Settle();
    }
    ASSERT_EQ(Views().GetCurrentShownViewId(), ViewID::UIFixEquip);
    UiDriver::Click("UI_FixEquip/offset/Btn_back");
    // Each round checks the screen that the last tap has led to and then taps the same place
    // again. So one click and two taps lead from the equipment to the main screen, with no Settle
    // in between.
    for (const ViewID screen : {ViewID::Role, ViewID::RoleList, ViewID::UI_MainViewNew})
    {
        EXPECT_EQ(Views().GetCurrentShownViewId(), screen);
        TapAgain(0.45f);
    }
}

TEST_F(DoubleTap, LeadsBackFromAHeroWhoseSkillHasRisen)
{
    const char* const skill = "UI_Role/offset/tabSkill/ScrollView/SkillList/PART_SkillCell(Clone)/upgradeHeroBtn";
    // The last of these clicks raises the skill, so the way back starts with data that has just
    // changed.
    for (const char* button : {"BtnRole", "roleitem_201001", "skillBtn", skill})
    {
        UiDriver::Click(button);
        Settle();
    }
    ClickTwice("UI_Role/offset/CloseBtn", 0.45f);
    // Both taps have counted: the first led from the hero to the list and the second from there to
    // the main screen.
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::UI_MainViewNew);
}
