/*
 * Checks the draws by the lake from the tap on a card to the last page of rewards. The tests of
 * Draws run in the city scene with the local server: a reply is set beforehand or left to the
 * server, the button is clicked, and the game is stepped through the fishing, the scene of each
 * hero and the reward window. GambleOffers has no server; it hands states to the data classes and
 * compares prices, labels and previews. Much of the timing is checked by looking shortly before
 * and shortly after a moment, so the steps of such a test add up and can't be changed one by one.
 */
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "growth/gain/UIGainHeroScene.h"
#include "hero/bonds/FetterActiveLogic.h"
#include "net/MessageMonitor.h"
#include "protocol/GambleService/GambleService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "shop/draws/GambleCity.h"
#include "shop/draws/UIGamble.h"
#include "shop/draws/UIGambleDataMgr.h"
#include "shop/draws/UIGambleDataVo.h"
#include "shop/draws/UIGambleUtils.h"
#include "support/PutAside.h"
#include "support/ServerTest.h"
#include "ui/UIMsgTips.h"

using engine::SceneObject;
using MsgDef::MSG_GAMBLE;
using namespace GambleService;

namespace
{

const std::string Cards = "UI_Gamble/TableVip/";
const std::string Lake = "CityBuilding/AltarCitynew/";

// Builds a successful reply to a draw. It repeats the request, because the client goes by the
// request type in a reply to decide what to do with it, as PushesAreTakenByWhatTheyAnswer shows.
// Each reward comes once.
GambleResponse Drawn(EGambleType kind, ELotteryType count, const std::vector<std::string>& rewards)
{
    GambleResponse reply;
    reply.set_resulttype(SUCCESS);
    reply.mutable_request()->set_requesttype(GAMBLE);
    reply.mutable_request()->set_gambletype(kind);
    reply.mutable_request()->set_lotterytype(count);
    for (const std::string& reward : rewards)
    {
        GambleRewardData& item = *reply.add_itemlist();
        item.set_itemid(reward);
        item.set_itemnum(1);
    }
    return reply;
}

} // namespace

/// A player of level 20 by the lake.
class Draws : public ServerTest
{
protected:
    Draws()
    {
        // The fisher and his spray belong to the city, not to the window, so the scene has to be
        // there before a draw is played.
        engine::Scene::Load("MainCitynew");
        StepFor(0.5f);
    }
    void Open()
    {
        GambleCity::Show();
        StepUntil([] { return Views().IsOnShowing(ViewID::UIGamble); });
        StepFor(1);
    }
    void SetGold(int64_t gold)
    {
        AtServer(
            [gold](LocalServer::Player& player)
            {
                // Everything is paid away first, so the sum is exact whatever the player had. The
                // wait below is for the client's copy, by which the buttons decide.
                player.Pay(2, player.Amount(2));
                player.Give(2, gold);
            });
        StepUntil([gold] { return Player().Gold() == gold; });
    }
    /// One draw, from the lake to the end of its rewards.
    static void TakeCatch()
    {
        const std::string confirm = "UI_GambleReward/PrayOnce/ConfirmBtn";
        const std::string hero = "UI_GainHeroScene/SureButton";
        // The confirm button alone can't end the loop, as a hero may still be on show. With two
        // heroes in the catch, two passes click them away, and the loop ends once their scene is
        // gone and the button is there. A catch without heroes passes straight to the button.
        while (Views().IsOnShowing(UIGainHeroScene::Id) || !UiDriver::IsShown(confirm))
        {
            // Looks at every frame, so that a button is found as soon as it appears.
            StepUntil([&] { return UiDriver::IsShown(hero) || UiDriver::IsShown(confirm); }, Frame);
            if (UiDriver::IsShown(hero))
            {
                UiDriver::Click(hero);
            }
        }
        UiDriver::Click(confirm);
    }
    /// Until the fisher throws his line out.
    void StepToFishing()
    {
        // The mask that covers the screen during the catch is the sign. The times in the tests
        // below count from here.
        StepUntil([] { return Views().IsOnShowing(ViewID::UIGambleMask); });
    }
};

TEST_F(Draws, TenCostNineAndComeOutOfTheLakeTheHeroesFirst)
{
    Open();
    Picture("Gamble");
    // One draw costs 280 and ten cost nine times that, 2520, so this is one short.
    SetGold(2519);
    UiDriver::Click(Cards + "Middle/BuyButtonTen");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIMsgBox)) << "one gold is missing";
    Views().CloseView(ViewID::UIMsgBox);

    SetGold(2520);
    // The two heroes stand third and seventh among the rewards, yet they have to be shown before
    // the reward window opens.
    server.SetReply(MSG_GAMBLE, Drawn(MIDDLE, TEN,
                                      {"801001", "801002", "202001_1", "800001", "800002", "704001", "205001_1",
                                       "702001", "804001", "805001"}));
    // Asked for before the draw, the window of the bonds must not come up over the catch. It's
    // closed near the end of this test, after the rewards have been revealed.
    FetterActiveLogic::ShowView({IBaseFetter::Create(FetterType::HeroAndHero, 1)}, true);
    UiDriver::Click(Cards + "Middle/BuyButtonTen");
    StepToFishing();
    EXPECT_EQ(Sent(MSG_GAMBLE), "08 01 10 02 18 03");
    // The cards give way to the view of the lake.
    EXPECT_FALSE(UiDriver::IsShown("UI_Gamble/TableVip"));
    const std::string spray = Lake + "Fisher/fx_spray_small";
    // The spray has to appear between 1.9 and 2.1 seconds after the line is thrown out.
    StepFor(1.9f);
    EXPECT_FALSE(UiDriver::IsShown(spray));
    StepFor(0.2f);
    EXPECT_TRUE(UiDriver::IsShown(spray));
    StepFor(0.3f);
    Picture("GambleCatch");
    // This makes 3.2 seconds in all. The first hero has to come within the next 0.4.
    StepFor(0.8f);
    EXPECT_FALSE(Views().IsOnShowing(UIGainHeroScene::Id));
    // The names serve the message of a failure; what is checked is that a hero's scene comes up
    // twice, each time within 0.4 seconds.
    for (const char* const hero : {"202001", "205001"})
    {
        StepFor(0.4f);
        ASSERT_TRUE(Views().IsOnShowing(UIGainHeroScene::Id)) << hero;
        // The reward window mustn't open between the heroes.
        EXPECT_FALSE(Views().IsOnShowing(ViewID::UIGambleReward));
        StepUntil([] { return UiDriver::IsShown("UI_GainHeroScene/SureButton"); }, Frame);
        UiDriver::Click("UI_GainHeroScene/SureButton");
    }
    StepUntil([] { return Views().IsOnShowing(ViewID::UIGambleReward); }, Frame);
    const std::string panel = "UI_GambleReward/PrayTen/";
    // The cells are revealed one after another: after 0.5 seconds the eighth is still missing,
    // after 1.15 the tenth is there.
    StepFor(0.5f);
    EXPECT_FALSE(UiDriver::IsShown(panel + "Grid/CellClone8"));
    Picture("GambleReveal");
    StepFor(0.65f);
    EXPECT_TRUE(UiDriver::IsShown(panel + "Grid/CellClone10"));
    // The button comes later than the cells, between 2.35 and 2.75 seconds after the window
    // opened, so nobody leaves before seeing everything.
    StepFor(1.2f);
    EXPECT_FALSE(UiDriver::IsShown(panel + "ConfirmBtn"));
    StepFor(0.4f);
    EXPECT_TRUE(UiDriver::IsShown(panel + "ConfirmBtn"));
    EXPECT_FALSE(UiDriver::IsShown(panel + "Privilege")) << "ten are one page";
    Picture("GambleBonds");
    UiDriver::Click("UI_FetterActive/closeBt"); // they waited for the last hero
    Picture("GambleReward");

    // Another window covers the rewards and is closed again, which starts the reveal from the
    // beginning.
    Views().ShowView(ViewID::Vip);
    StepFor(0.5f);
    Views().CloseView(ViewID::Vip);
    StepFor(0.5f);
    EXPECT_FALSE(UiDriver::IsShown(panel + "Grid/CellClone10")) << "it is revealed once more";
    StepUntil([&] { return UiDriver::IsShown(panel + "ConfirmBtn"); }, Frame);

    UiDriver::Click(panel + "ConfirmBtn");
    StepFor(0.4f);
    // Taps the same place once more, where the cards are coming back by now.
    UiDriver::ClickAgain();
    AwaitAnswers();
    StepFor(0.1f);
    EXPECT_TRUE(UiDriver::IsShown(Cards + "Middle")) << "a double tap doesn't draw again";
    EXPECT_FALSE(UiDriver::IsShown(panel + "Grid/CellClone1"));
}

/// No button that draws again comes under the finger of a player who taps on while he waits.
TEST_F(Draws, AreMadeOnceThoughHeTapsOn)
{
    const struct
    {
        const char* button;
        EGambleType kind;
        ELotteryType count;
    } draws[] = {
        {"Middle/BuyButtonOne", MIDDLE, ONE},
        {"Middle/BuyButtonTen", MIDDLE, TEN},
        {"Advanced/BuyButtonSix", ADVANCED, SIX},
    };
    GambleResponse failure;
    failure.set_resulttype(FAIL);
    Open();
    SetGold(10'000);
    for (const auto& [button, kind, count] : draws)
    {
        // A single reward keeps the catch short; the kind and the count still match the button.
        server.SetReply(MSG_GAMBLE, Drawn(kind, count, {"801001"}));
        UiDriver::Click(Cards + button);
        // Waits, taps the same place again and tells whether the button for another draw is on
        // show. As the condition of StepUntil below, it keeps tapping all through the fishing and
        // the reveal.
        const auto tapOn = []
        {
            StepFor(0.4f);
            UiDriver::ClickAgain();
            return UiDriver::IsShown("AgainBuy");
        };
        StepUntil(tapOn);
        // From now on a further draw would fail and bring up a tip, which makes it visible.
        server.SetReply(MSG_GAMBLE, failure);
        // Ten more taps over four seconds, each followed by the server's answers, so that a draw
        // made by the last tap is noticed too.
        for (int32_t i = 0; i < 10; ++i)
        {
            tapOn();
            AwaitAnswers();
            EXPECT_FALSE(Views().IsOnShowing(UIMsgTips::Id)) << button << " has drawn again";
        }
        UiDriver::Click("ConfirmBtn");
        StepFor(1);
    }
}

TEST_F(Draws, TheCardsComeBackWithTheScreen)
{
    Open();
    for (const ViewID above : {ViewID::Vip, ViewID::UIMsgBox})
    {
        UIGamble::HideCards(); // as a draw does that something else has ended
        Views().ShowView(above);
        StepFor(0.5f);
        Views().CloseView(above);
        StepFor(0.5f);
        EXPECT_TRUE(UiDriver::IsShown("UI_Gamble/BtnClose")) << EnumName(above);
        EXPECT_TRUE(UiDriver::IsShown(Cards + "Middle")) << EnumName(above);
    }
}

TEST_F(Draws, AFreeOneComesWithItsTime)
{
    // Without coins, a draw of this kind can only go through if it's free.
    AtServer([](LocalServer::Player& player) { player.Pay(1, player.Amount(1)); });
    Open();
    UiDriver::Click(Cards + "Primary/BuyButtonOne"); // the first one is free at once
    StepToFishing();
    TakeCatch();
    StepUntil([] { return UiDriver::IsShown(Cards + "Primary/FreeTimeLabel"); });
    EXPECT_FALSE(UiDriver::IsShown(Cards + "Primary/BuyButtonOne/HotPoint"));

    // Hands the client a short wait of 65 seconds instead of stepping through the real one. The
    // manager takes the state first, then the window is told to draw itself from it.
    GambleData state;
    state.set_primarytime(65);
    state.set_primarycount(1);
    UIGambleDataMgr::Instance().UpdateGambleData(state);
    SceneObject::Find("UI_Gamble")->Get<UIGamble>()->UpdateGambleData();
    EXPECT_EQ(UiDriver::Text(Cards + "Primary/FreeTimeLabel/FreeTimeValue"), "00:01:05");

    // The answer to the question that the client asks by itself when the time is over: one free
    // draw used and no time left.
    GambleResponse reply;
    reply.set_resulttype(SUCCESS);
    reply.mutable_gambledata()->set_primarycount(1);
    server.SetReply(MSG_GAMBLE, reply);
    // A little more than the 65 seconds, so the countdown has run out.
    StepFor(66.5f);
    StepUntil([this] { return Sent(MSG_GAMBLE) == "08 02 10 01 18 01"; });
    // One of five is used, so four are left.
    EXPECT_TRUE(UiDriver::Text(Cards + "Primary/FreeLabel").ends_with("4/5"));
    EXPECT_TRUE(UiDriver::IsShown(Cards + "Primary/BuyButtonOne/HotPoint"));
    UiDriver::Click(Cards + "Primary/BuyButtonOne");
    StepUntil([this] { return Sent(MSG_GAMBLE) == "08 01 10 01 18 01"; }); // without a coin
}

TEST_F(Draws, AFreeOneComesNearerWhileThePhoneIsPutAside)
{
    Open(); // the middle one is free
    GambleData state;
    // Puts a wait of ten minutes in place of the free draw.
    state.set_middletime(600);
    UIGambleDataMgr::Instance().UpdateGambleData(state);
    SceneObject::Find("UI_Gamble")->Get<UIGamble>()->UpdateGambleData();
    EXPECT_EQ(UiDriver::Text(Cards + "Middle/FreeTimeLabel/FreeTimeValue"), "00:10:00");
    // Exactly the time that is left. The game doesn't step meanwhile, so the countdown has to make
    // up for it on return.
    PutAside(600);
    StepFor(1.5f);
    EXPECT_EQ(UiDriver::Text(Cards + "Middle/MoneyValueOne"), "免费");
}

TEST_F(Draws, AFreeOneIsUsedUpThoughTheConnectionBreaks)
{
    Open();
    const std::string price = Cards + "Middle/MoneyValueOne";
    EXPECT_EQ(UiDriver::Text(price), "免费");
    // The connection is lost at the draw itself, when the client can't know yet whether it was
    // counted.
    server.Add({.kind = LocalServer::Fault::Kind::Drop, .command = MSG_GAMBLE});
    UiDriver::Click(Cards + "Middle/BuyButtonOne");
    StepFor(0.5f);
    ConnectAgain();
    // The catch is played after the new connection as if nothing had happened, and the price below
    // shows that the free draw is gone.
    StepToFishing();
    log.Clear(); // the end of the connection leaves a line there
    TakeCatch();
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text(price), "280");
}

TEST_F(Draws, SixtyAreSixPages)
{
    Open();
    // 54 rewards fill five pages of ten and leave four for the sixth, so the last page has a
    // fourth cell but no fifth.
    std::vector<std::string> rewards(54, "801001"); // the last page is shorter
    rewards.back() = "800001";
    server.SetReply(MSG_GAMBLE, Drawn(ADVANCED, TEN, rewards));
    SetGold(10'000);
    UiDriver::Click(Cards + "Advanced/BuyButtonTen");
    StepToFishing();
    EXPECT_EQ(Sent(MSG_GAMBLE), "08 01 10 03 18 03");
    const std::string panel = "UI_GambleReward/PrayTen/";
    // Nobody clicks here: the pages turn by themselves, and the button for another draw stays away
    // until the last one.
    StepUntil([&] { return UiDriver::IsShown(panel + "Points/light2"); }, Frame);
    EXPECT_TRUE(UiDriver::IsShown(panel + "Grid/CellClone10"));
    EXPECT_FALSE(UiDriver::IsShown(panel + "AgainBuy"));
    StepUntil([&] { return UiDriver::IsShown(panel + "AgainBuy"); }, Frame);
    EXPECT_TRUE(UiDriver::IsShown(panel + "Points/light6"));
    EXPECT_TRUE(UiDriver::IsShown(panel + "Grid/CellClone4"));
    EXPECT_FALSE(UiDriver::IsShown(panel + "Grid/CellClone5"));
    Picture("GamblePages");
    UiDriver::Click(panel + "Privilege/right/Btn");
    EXPECT_TRUE(UiDriver::IsShown(panel + "Points/light6")) << "there is no seventh";
    UiDriver::Click(panel + "Privilege/left/Btn");
    // Back on the fifth page, which is full.
    EXPECT_TRUE(UiDriver::IsShown(panel + "Grid/CellClone10"));

    // Once more, and what is there stays until the lake has answered.
    GambleResponse failure;
    failure.set_resulttype(FAIL);
    server.SetReply(MSG_GAMBLE, failure);
    StepFor(0.3f); // the rewards of the page fly in over the button
    UiDriver::Click(panel + "AgainBuy");
    StepUntil([] { return Views().IsOnShowing(UIMsgTips::Id); });
    EXPECT_TRUE(UiDriver::IsShown(panel + "Grid/CellClone10"));
}

TEST_F(Draws, TheAdvancedKindOpensWithVip)
{
    AtServer([](LocalServer::Player& player) { player.SetVip(0); });
    StepUntil([] { return Player().Vip() == 0; });
    Open();
    // Kept for the comparison below, since something may have been sent before the tap.
    const std::string before = Sent(MSG_GAMBLE);
    UiDriver::Click(Cards + "Advanced/BuyButtonSix");
    StepFor(0.2f);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "需要达到VIP1级开启");
    EXPECT_EQ(Sent(MSG_GAMBLE), before);
}

TEST_F(Draws, ShowWhatTheyCanGive)
{
    Open();
    UiDriver::Click(Cards + "Middle/Sprite");
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_GamblePreview/offset/Background/Title/Label"), "元宝召唤可以获得");
    const SceneObject* const grid = SceneObject::Find("UI_GamblePreview/offset/Scroll View/Grid");
    EXPECT_EQ(grid->ChildCount(), 5);
    Picture("GamblePreviewHeroes");
    UiDriver::Click("UI_GamblePreview/offset/TabItem");
    StepFor(0.2f);
    // The same grid is filled anew by the other tab, which is why the pointer from above still
    // serves.
    EXPECT_EQ(grid->ChildCount(), 10);
    Picture("GamblePreviewItems");
    UiDriver::Click("UI_GamblePreview/offset/TabHero");
    UiDriver::Click("UI_GamblePreview/offset/Scroll View/Grid/PartRoleHeadIcon_0");
    StepFor(0.3f);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::HeroPreview));
}

TEST_F(Draws, ShowWhatTheyCanGiveThoughADayBeganBeforeTheFirstVisit)
{
    // The day changes before the window has ever been open. The counts that come with the new day
    // mustn't keep the previews from being there on the first visit.
    PassTime(24 * 3600);
    AwaitAnswers(); // the new day's counts are here
    Open();
    UiDriver::Click(Cards + "Middle/Sprite");
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::IsShown("UI_GamblePreview/offset/Scroll View/Grid/PartRoleHeadIcon_0"));
}

TEST_F(Draws, AKindWithoutRewardsHasAnEmptyPreview)
{
    Open();
    // Previews for another kind alone. They take the place of those that came with the visit, so
    // the middle kind has none left.
    GambleResponse others;
    others.add_previewdatalist()->set_droptype(PRIMARY);
    UIGambleDataMgr::Instance().UpdatePreviewData(others);
    UiDriver::Click(Cards + "Middle/Sprite");
    StepFor(0.3f);
    // The window opens with its title all the same; only the grid stays hidden.
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIGamblePreview));
    EXPECT_EQ(UiDriver::Text("UI_GamblePreview/offset/Background/Title/Label"), "元宝召唤可以获得");
    EXPECT_FALSE(UiDriver::IsShown("UI_GamblePreview/offset/Scroll View/Grid"));
    Picture("GamblePreviewEmpty");
}

TEST_F(Draws, EndWithTheLogout)
{
    Open();
    server.SetReply(MSG_GAMBLE, Drawn(PRIMARY, ONE, {"801001"}));
    UiDriver::Click(Cards + "Primary/BuyButtonOne");
    StepToFishing();
    // Shows that there was something to lose, or the check after the logout would prove nothing.
    EXPECT_FALSE(UIGambleDataMgr::Instance().GuaranteeLeftCount().Sample().empty());
    Logout();
    // Longer than the fishing takes, so rewards that outlived the logout would have appeared by
    // now.
    StepFor(5);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIGambleReward));
    EXPECT_TRUE(UIGambleDataMgr::Instance().GuaranteeLeftCount().Sample().empty());
    EXPECT_TRUE(UIGambleDataMgr::Instance().hotList().empty());
}

TEST_F(Draws, PushesAreTakenByWhatTheyAnswer)
{
    const auto push = [](const GambleResponse& reply)
    {
        // Hands the message to the handlers as if the server had sent it unasked.
        MessageMonitor::ExecuteMessageEvent(MSG_GAMBLE, ProtobufHelper::Serialize(reply));
        StepFor(0.1f);
    };
    const auto freeDraws = [] { return UIGambleDataMgr::Instance().GetGambleData(PRIMARY, ONE).freeCount(); };
    GambleResponse news;
    news.set_resulttype(SUCCESS);
    news.mutable_request()->set_requesttype(GAMBLE_DATA);
    news.mutable_gambledata()->set_primarycount(2);
    push(news);
    // Five a day less the two used. News of the state alone don't open the window.
    EXPECT_EQ(freeDraws(), 3);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIGamble));

    news.set_resulttype(FAIL);
    news.mutable_gambledata()->set_primarycount(4);
    push(news);
    // The state in a failed reply is ignored: with 4 used it would be 1.
    EXPECT_EQ(freeDraws(), 3);
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "操作失败，请稍后重试");

    news.set_resulttype(SUCCESS);
    news.mutable_request()->set_requesttype(GAMBLE_GET);
    // The same state with success is taken, 5 - 4 = 1, and as the answer to this request it opens
    // the window as well.
    push(news);
    EXPECT_EQ(freeDraws(), 1);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIGamble));
}

// --- without a server

/// A player whose draws the test describes.
class GambleOffers : public PlayerTest
{
protected:
    GambleOffers() { Sync({Base("me", 100001, 20), {DataSyn::USER_DATA, R"({"userId":"me","level":20})"}}); }
};

TEST_F(GambleOffers, FollowFromTheState)
{
    struct Case
    {
        EGambleType kind;
        ELotteryType count;
        int32_t time;
        int32_t used;
        bool isFree;
        bool isWaiting;
        std::string price;
        std::string freeLabel;
    };
    // The first kind is free while fewer than five are used and no time is left; it shows a
    // countdown if only the time stands in the way, and neither once all five are used. The middle
    // kind ignores the count, and -1 is as good as 0. Six or ten at once are never free here, even
    // without a wait. Ten cost nine single ones: 9 * 280 = 2520, and 9 * 680 = 6120.
    const Case cases[] = {
        {PRIMARY, ONE, 0, 3, true, false, "免费", "免费次数：2/5"},
        {PRIMARY, ONE, 120, 3, false, true, "10000", "免费次数：2/5"},
        {PRIMARY, ONE, 120, 5, false, false, "10000", "今日免费次数已用完"},
        {PRIMARY, ONE, 0, 5, false, false, "10000", "今日免费次数已用完"},
        {MIDDLE, ONE, -1, 0, true, false, "免费", "免费次数：1/1"},
        {MIDDLE, ONE, 9, 0, false, true, "280", "今日免费次数已用完"},
        {MIDDLE, TEN, 0, 0, false, false, "2520", ""},
        {ADVANCED, SIX, 0, 0, false, false, "680", ""},
        {ADVANCED, TEN, 0, 0, false, false, "6120", ""},
    };
    for (const Case& each : cases)
    {
        const auto state = std::make_shared<GambleData>();
        // Both kinds get the same time, so each case can name either; the count exists for the
        // first kind alone.
        state->set_primarytime(each.time);
        state->set_middletime(each.time);
        state->set_primarycount(each.used);
        const UIGambleDataVo offer(state, each.kind, each.count);
        SCOPED_TRACE(each.price + " " + each.freeLabel);
        EXPECT_EQ(offer.isCanFree(), each.isFree);
        EXPECT_EQ(offer.isShowTime(), each.isWaiting);
        EXPECT_EQ(offer.moneyValueLabel(), each.price);
        EXPECT_EQ(offer.freeLabel(), each.freeLabel);
    }
}

TEST_F(GambleOffers, PreviewsGoByTheLevelAndOutlastShorterReplies)
{
    UIGambleDataMgr& draws = UIGambleDataMgr::Instance();
    EXPECT_FALSE(draws.GetPreviewData(PRIMARY));
    GambleResponse reply;
    reply.add_guaranteenleftcountlist(3);
    reply.add_guaranteenleftcountlist(0);
    // At level 20 two bands of the first kind suit, 1 to 20 and 20 to 29, and the later one wins.
    // At level 50 none does, and the first of its kind in the list, 30 to 40, stands in.
    const int32_t bands[][3] = {{PRIMARY, 30, 40}, {MIDDLE, 1, 99}, {PRIMARY, 1, 20}, {PRIMARY, 20, 29}};
    for (const auto& [kind, from, to] : bands)
    {
        PreviewData& preview = *reply.add_previewdatalist();
        preview.set_droptype(kind);
        preview.set_minlevel(from);
        preview.set_maxlevel(to);
    }
    draws.UpdatePreviewData(reply);
    // A reply without previews leaves those that are held.
    draws.UpdatePreviewData(GambleResponse());
    // Asks anew at each call, so the change of the level below is seen.
    const auto lowest = [&] { return draws.GetPreviewData(PRIMARY).Sample()->pre->minlevel(); };
    EXPECT_EQ(lowest(), 20) << "the last of two";
    Sync({{DataSyn::USER_DATA, R"({"userId":"me","level":50})"}, Base("me", 100001, 50)});
    EXPECT_EQ(lowest(), 30) << "the first where none suits";
    EXPECT_FALSE(draws.GetPreviewData(ADVANCED));

    const UIGambleDataMgr::Counters counters = draws.GuaranteeLeftCount().Sample();
    // The counters stand in the order of the kinds: 3 is for the first, 0 for the middle one,
    // whose next draw surely brings a hero. A kind beyond the end of the list has no tip.
    EXPECT_EQ(UIGambleDataMgr::GetGuaranteeTip(counters, PRIMARY), "再抽3次后必得英雄");
    EXPECT_EQ(UIGambleDataMgr::GetGuaranteeTip(counters, MIDDLE), "本次必得英雄");
    EXPECT_EQ(UIGambleDataMgr::GetGuaranteeTip(counters, ADVANCED), "");
    EXPECT_EQ(UIGambleDataMgr::GetGuaranteeTip({3}, MIDDLE), "");
}
