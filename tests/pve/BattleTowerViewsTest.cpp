/*
 * Opens the battle tower's windows on made-up replies and checks the texts, positions and clicks
 * that UiDriver finds. Tell hands a reply to the shared BattleTowerDataMgr, and Open shows a
 * window on that manager's data stream, with a binder to attach handlers to it. An open window
 * follows later Tell calls, so many tests change the data beneath it and look again. Where
 * something takes time, such as opening, fading or closing, the test must step the clock before it
 * checks.
 */
#include "engine/ui/Button.h"
#include "protocol/BattleTowerServer/BattleTowerServer.pb.h"
#include "pve/battletower/BattleTowerDataMgr.h"
#include "pve/battletower/UIBattleTowerChestDescView.h"
#include "pve/battletower/UIBattleTowerChestView.h"
#include "pve/battletower/UIBattleTowerFriendView.h"
#include "pve/battletower/UIBattleTowerMainIntoView.h"
#include "pve/battletower/UIBattleTowerMainView.h"
#include "pve/battletower/UIBattleTowerStrategyView.h"
#include "pve/battletower/UIBattleTowerTipView.h"
#include "support/PlayerTest.h"
#include "util/ColorUtils.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace BattleTowerServer;
using testing::ElementsAre;

namespace
{

/// The tower's windows with data that no server has sent. Nine floors.
class BattleTowerViewsTest : public PlayerTest
{
protected:
    // The player is at level 40, and both records carry the same user id.
    BattleTowerViewsTest() { Sync({{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 40)}); }

    // Copies the reply, so a test can go on changing its own message and tell it again without
    // touching what the manager was given.
    template <class Reply>
    static void Tell(const Reply& reply)
    {
        BattleTowerDataMgr::Instance().UpdateBattleTowerData(std::make_shared<Reply>(reply));
    }
    // The binder receives the view to set its handlers or subscribe to its streams. The 0.3
    // seconds afterwards let the window open before anything is read from it.
    template <class View>
    static void Open(std::function<void(View&)> binder = {})
    {
        View::Show(BattleTowerDataMgr::Instance().DataStream(), std::move(binder));
        StepFor(0.3f);
    }

    static OpenMainViewRspMsg MainView(int32_t highest, int32_t floor, int32_t resets = 1)
    {
        OpenMainViewRspMsg view;
        view.set_highestfloor(highest);
        view.set_sweepfloor(floor);
        view.set_leftresettimes(resets);
        return view;
    }
    static void AddBoss(OpenMainViewRspMsg& view, int32_t id, int32_t floor, int64_t seconds)
    {
        BossInfoMsg& boss = *view.add_bossinfomsg();
        boss.set_bossid(id);
        // Even ids get 181001 and odd ones 181002, so neighbours differ in kind: boss 8 is a
        // 181001, boss 7 a 181002.
        boss.set_bosscfgid(181001 + id % 2);
        boss.set_bossinfloor(floor);
        boss.set_bossremaintime(seconds);
    }
    /// "-274 -111 52": where the bosses stand; "-" for an empty place.
    static std::string BossPlaces()
    {
        std::string places;
        for (int32_t i = 0; i < 3; ++i)
        {
            const std::string cell = "Boss_Table/Boss_" + std::to_string(i);
            // Each place adds a trailing space, so an expected string has to end with one too.
            places += UiDriver::IsShown(cell) ? fmt::format("{} ", UiDriver::Find(cell)->LocalPosition().x) : "- ";
        }
        return places;
    }
    // Goes by the colour of the button's normal state, since a gray button is still shown.
    static bool IsGray(const std::string& button)
    {
        return UiDriver::Find(button)->Get<engine::Button>()->ColorIn(engine::ButtonState::Normal) == MyColor::Gray;
    }

    // Each pair is the type of a reward and its count, in the order in which the window shows
    // them.
    static OpenChallengeViewRspMsg Challenge(int32_t group, std::initializer_list<std::pair<int32_t, int32_t>> rewards)
    {
        OpenChallengeViewRspMsg view;
        view.set_groupid(group);
        view.set_isfirst(true);
        for (const auto& [item, count] : rewards)
        {
            RewardInfoMsg& reward = *view.add_rewardinfomsg();
            reward.set_type(item);
            reward.set_count(count);
        }
        return view;
    }

    static RankingRoleInfoMsg Climber(const std::string& name, int32_t highest, int32_t heroes)
    {
        RankingRoleInfoMsg role;
        role.set_name(name);
        role.set_headicon("head_1_1");
        role.set_highestfloor(highest);
        role.set_magicicon("602101");
        role.set_magiclevel(7);
        // Ranks run against the floors: floor 12 gives rank 1, floor 3 rank 10.
        role.set_rankindex(13 - highest);
        for (int32_t i = 0; i < heroes; ++i)
        {
            RankingHeroInfoMsg& hero = *role.add_rankingheroinfomsg();
            // The first hero is the main role with a head of its own. The others get numbered
            // heads, such as Head/head_201001 for the second.
            hero.set_heroid(i == 0 ? "Head/head_1_1" : "Head/head_20" + std::to_string(i) + "001");
            hero.set_ismainrole(i == 0);
            hero.set_level(40);
            hero.set_starnum(3);
            hero.set_qualityid("3");
        }
        return role;
    }
};

// --- the main window

TEST_F(BattleTowerViewsTest, TheMainWindowTellsHowFarThePlayerHasCome)
{
    // No reply has come yet, so the window has to do with zeros: no floor reached and no resets
    // left, which grays the reset button but not the one that leads in.
    Open<UIBattleTowerMainView>();
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerMain/Label"), "0/21");
    EXPECT_EQ(UiDriver::Text("ChongZhi/Label"), "剩余重置次数：0");
    EXPECT_TRUE(IsGray("ChongZhi/BackBtn"));
    EXPECT_FALSE(IsGray("JinRu/BackBtn"));
    EXPECT_FALSE(UiDriver::IsShown("ZuoBian_1/Head"));

    OpenMainViewRspMsg view = MainView(6, 3);
    OverFriendInfoMsg& ahead = *view.mutable_overfriendinfomsg();
    ahead.set_name("[ff0000]x");
    ahead.set_headicon("head_1_1");
    ahead.set_level(40);
    ahead.set_floorgap(3);
    // 3725 seconds are 1 * 3600 + 2 * 60 + 5, hence 01:02:05.
    AddBoss(view, 1, 3, 3725);
    Tell(view);
    StepFor(0.1f);
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerMain/Label"), "6/21");
    EXPECT_FALSE(IsGray("ChongZhi/BackBtn"));
    EXPECT_EQ(UiDriver::Text("ZuoBian_1/Head/Label2"), "[ff0000]xLv.40");
    EXPECT_EQ(UiDriver::Text("ZuoBian_1/Head/Label3"), "比你高3层");
    EXPECT_EQ(UiDriver::Text("Boss_0/LabelTime"), "01:02:05后离开");
    Picture("BattleTower");

    // This view brings neither a friend nor a boss, so what the last one showed has to disappear.
    Tell(MainView(6, 6));
    EXPECT_TRUE(IsGray("JinRu/BackBtn")) << "nothing is left to sweep";
    EXPECT_FALSE(UiDriver::IsShown("ZuoBian_1/Head"));
    EXPECT_EQ(BossPlaces(), "- - - ");
}

TEST_F(BattleTowerViewsTest, BossesStandWhereTheyHaveRoom)
{
    struct Boss
    {
        int32_t floor;
        int64_t seconds;
    };
    // Two things decide a place. The boss's index in the list picks the cell, and the number of
    // bosses that count picks the x: -111 for one, -265 and -10 for two, -274, -111 and 52 for
    // three. A fourth boss gets no cell. In the fifth case the first boss is hidden, so cell 0
    // stays empty and the second stands in cell 1 at the x of a single one. In the last, the boss
    // with 0 seconds keeps his cell but isn't counted, so both stand at -111.
    const struct
    {
        std::vector<Boss> bosses;
        int32_t sweepFloor;
        const char* places;
    } cases[] = {
        {{{3, 60}}, 0, "-111 - - "},
        {{{3, 60}, {6, 60}}, 0, "-265 -10 - "},
        {{{3, 60}, {6, 60}, {9, 60}, {9, 60}}, 0, "-274 -111 52 "},
        {{{3, 60}, {6, 60}, {9, 7201}}, 5, "-265 -10 - "}, // he waits until the sweep is there
        {{{9, 7201}, {3, 60}}, 5, "- -111 - "},
        {{{3, 0}, {6, 60}}, 0, "-111 -111 - "}, // one leaves within the second
    };
    // One window serves all the cases, so a cell shown for one case has to be hidden again for the
    // next.
    Open<UIBattleTowerMainView>();
    for (const auto& [bosses, sweepFloor, places] : cases)
    {
        OpenMainViewRspMsg view = MainView(9, sweepFloor);
        for (const Boss& boss : bosses)
        {
            AddBoss(view, view.bossinfomsg_size() + 1, boss.floor, boss.seconds);
        }
        Tell(view);
        // Read without a step in between: the cells are laid out while Tell is still running.
        EXPECT_EQ(BossPlaces(), places);
    }
}

TEST_F(BattleTowerViewsTest, ABossIsFoughtByHisButton)
{
    std::vector<int32_t> fights;
    Open<UIBattleTowerMainView>(
        [&](UIBattleTowerMainView& view)
        {
            view.SetFightBtnHandler(
                [&](const UIBattleTowerMainView::FightBossReq& boss) {
                    // Assigned, not appended, so this holds the last fight alone: the copy id
                    // first, then the boss's own id.
                    fights = {boss.bossCopyId, boss.bossUUID};
                });
        });
    OpenMainViewRspMsg view = MainView(6, 0);
    AddBoss(view, 7, 3, 60);
    // Both bosses stand on the same floor. Cell 1 belongs to the second, and his even id gives the
    // copy id 181001.
    AddBoss(view, 8, 3, 60);
    Tell(view);
    StepFor(0.1f);
    Picture("BattleTowerBosses");
    UiDriver::Click("Boss_1/BackBtn");
    EXPECT_THAT(fights, ElementsAre(181001, 8));
}

TEST_F(BattleTowerViewsTest, SecondsMoveTheTimesAndNothingElse)
{
    // The test fires the seconds itself, so no countdown runs unless it is told to. The stream is
    // declared before the window is opened, because the binder captures it by reference.
    const FRP::EventStream<FP::Dummy> seconds;
    OpenMainViewRspMsg view = MainView(6, 1);
    view.set_sweeplefttotaltime(60);
    view.set_sweepfloorlefttime(10);
    // 7202 seconds on floor 3 while the sweep is at floor 1: just over the 7200 from which a boss
    // ahead is shown.
    AddBoss(view, 1, 3, 7202);
    Tell(view);
    Open<UIBattleTowerMainView>([&](UIBattleTowerMainView& window) { window.SetCountdownTiming(seconds); });
    EXPECT_FALSE(UiDriver::IsShown("JinRu"));
    EXPECT_EQ(UiDriver::Text("ShengYuShiJian/ShengYuShiJian"), "00:01:00");
    EXPECT_EQ(UiDriver::Text("ShengYuShiJian/TiShi"), "正在扫荡第1层，本层剩余10秒");
    Picture("BattleTowerSweep");

    // Writes into the manager's own message instead of using Tell, so nothing is published. The
    // tick that follows may redraw the times, but the button and the boss, whose conditions are
    // now met, have to wait for FireData.
    OpenMainViewRspMsg& data = *BattleTowerDataMgr::battleTowerData().server.mainView;
    data.set_sweeplefttotaltime(0);
    data.set_sweepfloorlefttime(0);
    data.mutable_bossinfomsg(0)->set_bossremaintime(7200);
    seconds.Fire({});
    EXPECT_EQ(UiDriver::Text("ShengYuShiJian/ShengYuShiJian"), "00:00:00");
    EXPECT_FALSE(UiDriver::IsShown("JinRu"));
    EXPECT_EQ(BossPlaces(), "- - - ");
    BattleTowerDataMgr::Instance().FireData();
    EXPECT_TRUE(UiDriver::IsShown("JinRu"));
    EXPECT_EQ(BossPlaces(), "-111 - - ");

    UIBattleTowerMainView::Close();
    StepFor(0.1f);
    seconds.Fire({}); // nobody is there to draw them
}

// --- the challenge window

TEST_F(BattleTowerViewsTest, TheChallengeWindowShowsTheNextFloors)
{
    Tell(MainView(3, 3));
    Tell(Challenge(2, {{1, 6000}, {2, 20}, {804001, 1}}));
    Open<UIBattleTowerMainIntoView>();
    Picture("BattleTowerChallenge");
    // Group 2 covers floors 4 to 6, which follow the highest floor of 3.
    EXPECT_EQ(UiDriver::Text("ShouCi/Label"), "第4层至第6层");
    EXPECT_EQ(UiDriver::Text("ZuoBian_2/ScrollView/Table"), "第4层");
    const engine::SceneObject& floors = *UiDriver::Find("ZuoBian_2/ScrollView/Table");
    ASSERT_EQ(floors.ChildCount(), 3);
    // Draws the monster slots of a row as a string, x for one in use and - for a hidden one. There
    // are four slots in a row, whatever the floor needs.
    const auto monsters = [&](int32_t floor)
    {
        std::string shown;
        for (const engine::SceneObject* slot : floors.Child(floor)->FindChild("Table")->Children())
        {
            shown += slot->IsActive() ? 'x' : '-';
        }
        return shown;
    };
    EXPECT_EQ(monsters(0), "xx--");
    EXPECT_EQ(monsters(2), "xxx-");
    const engine::SceneObject& rewards = *UiDriver::Find("ShouCi/Table");
    // The rewards stand 100 apart: x is 1 for the first and 101 for the second.
    EXPECT_EQ(rewards.Child(0)->LocalPosition(), engine::Vec3(1));
    EXPECT_EQ(rewards.Child(1)->LocalPosition(), engine::Vec3(101, 0, 0));

    int32_t tips = 0;
    // Counts the tips windows that are shown. The subscription refers to a local counter, so it is
    // cancelled as soon as both holds have been checked.
    const RemovalAction cancel =
        View::OnShowEventStream.Subscribe([&](ViewID view) { tips += view == ViewID::UI_Common_Tips; });
    UiDriver::Hold("ZuoBian_2/ScrollView/Table/PART_BT_Monster(Clone)/Table/Head1", 0.5f);
    UiDriver::Hold("ShouCi/Table/Part_GoodsItem(Clone)", 0.5f);
    EXPECT_EQ(tips, 2);
    cancel();

    // With a single reward the first cell moves to x 50 and the second is hidden but not
    // destroyed, which is why the reference taken above still serves.
    Tell(Challenge(3, {{1, 1000}}));
    EXPECT_EQ(rewards.Child(0)->LocalPosition(), engine::Vec3(50, 0, 0));
    EXPECT_FALSE(rewards.Child(1)->IsActive());
    // A group of 0 has no floors to enter, and the buttons go.
    Tell(Challenge(0, {}));
    EXPECT_FALSE(UiDriver::IsShown("BtnContainer"));
}

TEST_F(BattleTowerViewsTest, AfterAWonGroupTheNextFloorsComeIntoSightOnce)
{
    Tell(MainView(0, 0));
    Tell(Challenge(1, {{1, 3000}}));
    // ChallengeEndReply carries the result and the floor beside the message, and it goes to the
    // manager as it is, without the shared pointer that Tell would make.
    BattleTowerDataMgr::Instance().UpdateBattleTowerData(
        ChallengeEndReply{std::make_shared<ChallengeEndRspMsg>(), true, 3});
    Tell(MainView(3, 3)); // the refresh after the win
    Open<UIBattleTowerMainIntoView>();
    // The effect comes first and the rewards stay hidden until it has ended. Open has used 0.3
    // seconds and the next step adds 0.7, so the rewards appear within the first second and are
    // then still fading in.
    EXPECT_FALSE(UiDriver::IsShown("ShouCi"));
    EXPECT_TRUE(UiDriver::IsShown("fx_BT_Main_Into"));
    Picture("BattleTowerEntry");
    StepFor(0.7f);
    EXPECT_TRUE(UiDriver::IsShown("ShouCi"));
    EXPECT_FALSE(UiDriver::IsShown("fx_BT_Main_Into"));
    const auto alpha = [] { return UiDriver::Find("ShouCi")->Get<engine::Widget>()->Alpha(); };
    EXPECT_LT(alpha(), 0.9f);
    StepFor(0.6f);
    EXPECT_EQ(alpha(), 1);

    UIBattleTowerMainIntoView::Close();
    StepFor(0.3f);
    // The win was shown by the first opening. This time the rewards are there after the 0.3
    // seconds of Open, with no effect before them.
    Open<UIBattleTowerMainIntoView>();
    EXPECT_TRUE(UiDriver::IsShown("ShouCi"));
}

TEST_F(BattleTowerViewsTest, WithNoGroupLeftTheChallengeWindowCloses)
{
    // -1 is the group id that the model itself gives after the last floor.
    Tell(Challenge(-1, {}));
    Open<UIBattleTowerMainIntoView>();
    EXPECT_FALSE(UiDriver::IsShown("UI_BattleTowerMainInto"));
}

// --- other players

TEST_F(BattleTowerViewsTest, FriendsComePageByPage)
{
    GetFriendBattleTowerRankInfoRspMsg page;
    page.set_pageindex(1);
    // Ten climbers with floors from 12 down to 3. The first has five heroes, the rest have three.
    for (int32_t i = 0; i < 10; ++i)
    {
        *page.add_rankingroleinfomsg() = Climber("Friend" + std::to_string(i), 12 - i, i == 0 ? 5 : 3);
    }
    page.mutable_rankingroleinfomsg(1)->set_ismyself(true);
    page.mutable_rankingroleinfomsg(1)->set_magicicon("none");
    Tell(page);
    std::vector<int32_t> wanted;
    // The stream carries the number of the page that the window wants next.
    Open<UIBattleTowerFriendView>([&](UIBattleTowerFriendView& view)
                                  { view.RequestFriend.Subscribe([&](int32_t next) { wanted.push_back(next); }); });
    Picture("BattleTowerFriends");
    const std::string first = "Tabel/BattleTowerFriendItem_0/";
    EXPECT_EQ(UiDriver::Text(first + "Label2"), "最高层数：12");
    // The range is the group of three that ends with the highest floor: 12 gives 10 to 12.
    EXPECT_EQ(UiDriver::Text(first + "Label3"), "以此阵容通过第10层至第12层");
    EXPECT_EQ(UiDriver::Text(first + "Tabel/Head0/Level"), "Lv.40");
    // The level is written under the main role alone. The other heads are there with an empty
    // label.
    EXPECT_EQ(UiDriver::Text(first + "Tabel/Head1/Level"), "");
    EXPECT_FALSE(UiDriver::IsShown(first + "ZiJi"));
    EXPECT_TRUE(UiDriver::IsShown("BattleTowerFriendItem_1/ZiJi"));
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerFriend/Label1"), "10");

    const engine::Vec2 middle = UiDriver::PointOf("UI_BattleTowerFriend/Window");
    // A short drag doesn't reach the end of the list, so no page is asked for yet.
    UiDriver::Drag(middle, middle + engine::Vec2(0, 100));
    EXPECT_THAT(wanted, ElementsAre()) << "there is more to see";
    UiDriver::Drag(middle - engine::Vec2(0, 200), middle + engine::Vec2(0, 200));
    // The second long drag pulls at the end again while page 2 is still on its way, and it mustn't
    // ask for it twice.
    UiDriver::Drag(middle - engine::Vec2(0, 200), middle + engine::Vec2(0, 200));
    EXPECT_THAT(wanted, ElementsAre(2));

    // The same ten climbers come as page 2. They are added to the list, not put in place of it,
    // and the list has to stay where it was scrolled to.
    page.set_pageindex(2);
    const float before = UiDriver::Find("UI_BattleTowerFriend/ScrollView")->LocalPosition().y;
    Tell(page);
    StepFor(1);
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerFriend/Label1"), "20");
    EXPECT_GE(UiDriver::Find("UI_BattleTowerFriend/ScrollView")->LocalPosition().y, before - 1) << "it jumped back";
}

TEST_F(BattleTowerViewsTest, StrategiesShowWhoHasPassedTheseFloors)
{
    GetStrategyListRspMsg strategies;
    *strategies.add_rankingroleinfomsg() = Climber("High", 12, 5);
    *strategies.add_rankingroleinfomsg() = Climber("Low", 3, 2);
    Tell(strategies);
    Open<UIBattleTowerStrategyView>();
    Picture("BattleTowerStrategies");
    EXPECT_EQ(UiDriver::Text("BattleTowerStrategyItem_1/Label3"), "以此阵容通过第1层至第3层");
    EXPECT_TRUE(UiDriver::IsShown("BattleTowerStrategyItem_1/Tabel/Head1"));
    EXPECT_FALSE(UiDriver::IsShown("BattleTowerStrategyItem_1/Tabel/Head2"));

    // After the swap, row 0, which had five heads, shows a climber with two. The three left over
    // have to be hidden, and row 1 has to get more than it had.
    strategies.mutable_rankingroleinfomsg()->SwapElements(0, 1);
    Tell(strategies);
    Step();
    EXPECT_TRUE(UiDriver::IsShown("BattleTowerStrategyItem_0/Tabel/Head1"));
    EXPECT_FALSE(UiDriver::IsShown("BattleTowerStrategyItem_0/Tabel/Head2")) << "of whoever stood there before";
    EXPECT_TRUE(UiDriver::IsShown("BattleTowerStrategyItem_1/Tabel/Head4"));
}

// --- chests and rules

TEST_F(BattleTowerViewsTest, AChestTakesAsManyKeysAsItMay)
{
    std::string used;
    Open<UIBattleTowerChestView>(
        [&](UIBattleTowerChestView& view)
        {
            // Writes each request as the kind of key and the number, so "3x5 " is five keys of
            // kind 3.
            view.OnUseLuck.Subscribe([&](const UIBattleTowerChestView::UseLuckReq& keys)
                                     { used += fmt::format("{}x{} ", static_cast<int32_t>(keys.ty), keys.number); });
        });
    OpenTryLuckViewRspMsg keys;
    keys.set_silverkeynum(3);
    keys.set_goldkeynum(7);
    Tell(keys);
    const auto press = [](int32_t chest) { UiDriver::Click("Chest_" + std::to_string(chest) + "/BaoXiang"); };
    // No main view has come yet, so the limit is 1 and seven gold keys give a request for one.
    press(3);
    OpenMainViewRspMsg view = MainView(3, 3);
    view.set_usekeycount(5);
    view.set_openboxtip("每次最多使用{0}把钥匙");
    Tell(view);
    Picture("BattleTowerChests");
    EXPECT_EQ(UiDriver::Text("BoxTip"), "每次最多使用5把钥匙");
    // With a limit of 5 each chest takes the smaller of limit and stock: 0 of copper, all 3 of
    // silver, 5 of the 7 gold ones. An empty stock still sends a request, with 0. No reply is told
    // in between, so the stock doesn't shrink.
    for (const int32_t chest : {1, 2, 3})
    {
        press(chest);
    }
    EXPECT_EQ(used, "3x1 1x0 2x3 3x5 ");
}

TEST_F(BattleTowerViewsTest, ChestsAndRulesAreExplained)
{
    Open<UIBattleTowerChestDescView>();
    Picture("BattleTowerChestDescription");
    const engine::SceneObject& rows = *UiDriver::Find("UI_BattleTowerChestDesc/Container");
    EXPECT_EQ(rows.ChildCount(), 4) << "with the original";
    EXPECT_EQ(rows.Child(3)->LocalPosition().y, -240);
    EXPECT_EQ(UiDriver::Text("UI_BattleTowerChestDesc/Container"), "青铜宝箱");
    UiDriver::Click("UI_BattleTowerChestDesc/Back");
    // Gives the first window time to close before the next one opens.
    StepFor(0.3f);

    Open<UIBattleTowerTipView>();
    Picture("BattleTowerRules");
    EXPECT_TRUE(UiDriver::Text("offset/ScrollView/showLabel").starts_with("每三层为一关"));
}

} // namespace
