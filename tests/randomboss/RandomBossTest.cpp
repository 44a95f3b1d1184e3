/*
 * Checks the boss list, the reward window and the invitations with bosses fed in as sync messages.
 * The replaced RefreshView only counts, so a test sees when the list would be fetched anew. Open
 * sets the server's clock to Now, from which countdowns are reckoned; when it returns, half a
 * second has already passed. Later syncs of the same boss carry a higher version than earlier
 * ones.
 */
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Widget.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "randomboss/RBCrusadeView.h"
#include "randomboss/RBMainView.h"
#include "randomboss/RBRecommendLogic.h"
#include "randomboss/RBRecommendView.h"
#include "support/ForegroundRequests.h"
#include "support/PlayerTest.h"
#include "support/PutAside.h"
#include "support/ReplacedMethods.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

namespace
{

constexpr int64_t Now = 1'767'585'600'000;
constexpr int64_t SecondMillis = 1000;

// One boss as he is synced: the player's own, alive, and leaving in an hour unless said otherwise.
// The text in more is put in before the closing brace, so it must be empty or begin with a comma.
struct RandomBossTestBoss
{
    const char* id;
    const char* owner = "me";
    int64_t life = 1000;
    int64_t escape = Now + 3600 * SecondMillis;
    const char* more = "";
};

/// He has the list before him, and no server.
class RandomBossTest : public PlayerTest
{
protected:
    RandomBossTest()
    {
        TimeUtil::SetServerTime(Now);
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}, {DataSyn::USER_DATA, R"({"userId":"me"})"}});
        replaced.Add("RBMainLogic", "RefreshView", std::function([this] { ++refreshes; }));
    }

    static void Bosses(const std::vector<RandomBossTestBoss>& bosses, int32_t version = 1)
    {
        for (const RandomBossTestBoss& boss : bosses)
        {
            // Version 1 adds a boss, another one updates him, so a second call for the same id
            // needs its own version. The line break in the text lies between two members, where
            // JSON allows it.
            Sync({{DataSyn::RANDOM_BOSS_DATA,
                   fmt::format(R"({{"id":"{}","ownerID":"{}","ownerName":"[b]杨[-]","leftHp":{},"excapeTime":{},
                       "bossTemplateId":"3010010","finalHitRoleName":"哪吒"{}}})",
                               boss.id, boss.owner, boss.life, boss.escape, boss.more),
                   version, version == 1 ? DataSyn::ADD_SINGLE : DataSyn::UPDATE_SINGLE}});
        }
    }
    static void Remove(const std::vector<const char*>& bosses, int32_t version)
    {
        DataSyn::MsgDataSynList list;
        for (const char* id : bosses)
        {
            DataSyn::MsgDataSyn& record = *list.add_msgdatasyn();
            record.set_syntype(DataSyn::RANDOM_BOSS_DATA);
            record.set_synoptype(DataSyn::REMOVE_SINGLE);
            record.set_version(version);
            record.add_syndata()->set_id(id);
        }
        NetMsg_Data_Syn::OnMsgDataSyn(0, list.SerializeAsString());
    }
    static void Open()
    {
        TimeUtil::SetServerTime(Now);
        RBMainLogic::Show();
        StepFor(0.5f);
    }
    static std::string Card(int32_t index, const std::string& part)
    {
        return fmt::format("UI_MoShenTaoFa/offset/Scroll View/Table/Part_MoShenTaoFa_{}/{}", index, part);
    }
    static std::string Text(int32_t index, const std::string& part) { return UiDriver::Text(Card(index, part)); }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }

    ReplacedMethods replaced;
    int32_t refreshes = 0;
};

} // namespace

TEST_F(RandomBossTest, OwnBossesComeFirstAndLargeNumbersAreCompared)
{
    constexpr int64_t Large = 5'000'000'000;
    // Own bosses come first, the living by life left, 900 before 5,000,000,000, and the one at 0
    // behind them. Among the bosses of others the dead lead instead, -1 counting as dead like 0,
    // and then 1 comes before 2.
    Bosses({{.id = "others2", .owner = "a", .life = 2},
            {.id = "dead2", .owner = "a", .life = 0, .escape = Now + Large},
            {.id = "own3", .life = 0},
            {.id = "own2", .life = Large},
            {.id = "dead1", .owner = "b", .life = -1},
            {.id = "others1", .owner = "b", .life = 1},
            {.id = "own1", .life = 900}});
    RBMainLogic::Instance().SetViewData();
    std::string order;
    for (const RBBossInfo& boss : RBMainLogic::Instance().BossList())
    {
        order += boss.bossHolderData->id + " ";
    }
    EXPECT_EQ(order, "own1 own2 own3 dead1 dead2 others1 others2 ");
}

TEST_F(RandomBossTest, EachCardTellsHowTheHuntGoes)
{
    RBMainLogic::Show();
    EXPECT_EQ(Toast(), "还没有发现首领");
    EXPECT_FALSE(Views().IsOnShowing(RBMainView::Id));

    // The list sorts them as own, killed, helped, late, and that is what the card numbers below
    // mean.
    Bosses({{.id = "own", .life = 135'000, .more = R"(,"battleTime":2)"},
            {.id = "helped", .owner = "a", .life = 270'000},
            {.id = "late", .owner = "a", .life = 280'000, .escape = Now - 1},
            {.id = "killed", .owner = "a", .life = 0}});
    Open();
    Picture("RandomBosses");
    EXPECT_EQ(Text(0, "Progress Bar/blood"), "135000/270000");
    EXPECT_EQ(Text(0, "crusadeTimes"), "讨伐：2/5次");
    EXPECT_TRUE(UiDriver::IsShown(Card(0, "Button2"))) << "the finder invites";
    EXPECT_EQ(Text(1, "terminatorName"), "哪吒击败");
    EXPECT_FALSE(UiDriver::IsShown(Card(1, "ChuZhan")));
    EXPECT_EQ(Text(2, "invitedName"), "[b]杨[-]发现") << "as he wrote it";
    EXPECT_FALSE(UiDriver::IsShown(Card(2, "Button2")));
    EXPECT_FALSE(UiDriver::IsShown(Card(3, "terminatorName"))) << "he should be gone";
    EXPECT_TRUE(UiDriver::IsShown(Card(3, "ChuZhan")));

    // Killed was card 1, so helped moves up and card 2 is left empty. When the last two go as
    // well, the cards stay as they are.
    Remove({"late", "killed"}, 2);
    EXPECT_FALSE(UiDriver::IsShown(Card(2, "")));
    Remove({"own", "helped"}, 3);
    EXPECT_TRUE(UiDriver::IsShown(Card(0, "ChuZhan"))) << "the last ones stay";
}

TEST_F(RandomBossTest, TheListIsFetchedAnewWhenABossEscapes)
{
    // He has 2.7 seconds to go. After Open's half second 2.2 are left and read as 2, then 1.2 as
    // 1, then 0.2, when nothing may be fetched yet; a second later he is gone and one refresh
    // follows.
    Bosses({{.id = "b", .escape = Now + 2 * SecondMillis + 700}});
    Open();
    EXPECT_EQ(Text(0, "terminatorName"), "00:00:02后离开");
    StepFor(1);
    EXPECT_EQ(Text(0, "terminatorName"), "00:00:01后离开");
    StepFor(1);
    EXPECT_EQ(refreshes, 0) << "he is still there";
    StepFor(1);
    EXPECT_EQ(refreshes, 1);

    TimeUtil::SetServerTime(Now);
    // The update itself must not refresh, though only 0.9 seconds are left. Five seconds then take
    // him past his time once, which makes one refresh more and not one for each second.
    Bosses({{.id = "b", .escape = Now + 900}}, 2);
    EXPECT_EQ(refreshes, 1) << "asking at once would never end";
    StepFor(5);
    EXPECT_EQ(refreshes, 2);
}

TEST_F(RandomBossTest, ABossDoesntWaitForAPhoneThatIsPutAside)
{
    Bosses({{.id = "b", .escape = Now + 100 * SecondMillis}});
    Open();
    PutAside(50);
    StepFor(1.5f);
    // 100 seconds minus 0.5 in Open, 50 away and 1.5 after make 48. Another 50 away put him past
    // his time, and the refresh follows on coming back.
    EXPECT_EQ(Text(0, "terminatorName"), "00:00:48后离开");
    EXPECT_EQ(refreshes, 0);
    PutAside(50);
    StepFor(1.5f);
    EXPECT_EQ(refreshes, 1);
}

TEST_F(RandomBossTest, WhoHasUsedUpHisFightsIsTold)
{
    // Both are his own, so life decides: b with 1000 is card 0, tired with 2000 is card 1.
    Bosses({{.id = "b"}, {.id = "tired", .life = 2000, .more = R"(,"battleTime":5)"}});
    Open();
    int32_t requests = 0;
    const ForegroundRequests listener([&] { ++requests; });
    UiDriver::Click(Card(0, "ChuZhan"));
    EXPECT_EQ(Toast(), "今日讨伐次数已用完") << "the server hasn't told how many he has";
    // Before this call the count is unknown and taken as used up. With it, the limit of 5 for one
    // boss still stops card 1, while card 0 sends its request.
    RBModuleFindBossData::Instance().SetChallengeCount(3, 2);
    UiDriver::Click(Card(1, "ChuZhan"));
    EXPECT_EQ(Toast(), "对该首领的讨伐次数已用完");
    EXPECT_EQ(requests, 0);
    UiDriver::Click(Card(0, "ChuZhan"));
    EXPECT_EQ(requests, 1);
}

TEST_F(RandomBossTest, RewardsOfEachKindAreListed)
{
    // From the first list, 801001_x, 801002_1_2 and the empty piece are dropped for not being an
    // id and a number, so 801002_12 becomes the second reward. The empty findReward makes no
    // group, and the kill reward moves up to group 1.
    const RandomBossCfg boss{.id = "3010010",
                             .battleReward = "801001_5,801001_x,801002_1_2,,801002_12",
                             .findReward = "",
                             .killReward = "801003_1"};
    RBCrusadeLogic::Show(boss, "b");
    StepFor(0.5f);
    const std::string groups = "UI_TaoFaxiangqing/offset/ScrollView_jiangli/Grid/Part_TaoFaxiangqing_jiangli_";
    EXPECT_EQ(UiDriver::Text(groups + "0/Name"), "参与奖励");
    EXPECT_EQ(UiDriver::Text(groups + "0/RewardTable/Part_reward_1/Label"), "X 12");
    EXPECT_EQ(UiDriver::Text(groups + "1/Name"), "最后一击奖励");
    EXPECT_FALSE(UiDriver::IsShown(groups + "1/RewardTable/Part_reward_1"));
    EXPECT_FALSE(UiDriver::IsShown(groups + "2"));
}

TEST_F(RandomBossTest, TheWindowsLeaveNothingBehind)
{
    Bosses({{.id = "b"}, {.id = "c"}});
    size_t afterTheSecond = 0;
    for (int32_t time = 1; time <= 5; ++time)
    {
        Open();
        UiDriver::Click(Card(0, "Button1"));
        StepFor(0.5f);
        Views().CloseView<RBCrusadeView>();
        RBRecommendLogic::Show(RBRecommendLogic::Friends(3), "b");
        StepFor(0.5f);
        Views().CloseView<RBRecommendView>();
        Views().CloseView<RBMainView>();
        StepFor(1);
        // The first two rounds may build objects that are kept for reuse; from the third on the
        // number has to stay that of the second. The pause before counting gives closed windows
        // time to go.
        const size_t objects = engine::SceneObject::FindAll<engine::Widget>().size();
        afterTheSecond = time == 2 ? objects : afterTheSecond;
        EXPECT_TRUE(time <= 2 || objects == afterTheSecond) << time << ": " << objects << " " << afterTheSecond;
    }
}

// --- asking for help

namespace
{

class RandomBossInvitationTest : public RandomBossTest
{
protected:
    static void Open(const std::string& times = "")
    {
        Bosses({{.id = "b", .more = times.c_str()}});
        RBRecommendLogic::Friends friends;
        // The first element names the tuple type and the bare braces take it over. Listed from
        // weakest to strongest, the friends come out as best, third, weak: by level, then by
        // power, so 60 with 2000 stands before 60 with 1000.
        for (const auto& [id, level, power] : {std::tuple("weak", 50, 900), {"third", 60, 1000}, {"best", 60, 2000}})
        {
            FriendService::FriendInfo& info = friends.emplace_back();
            info.set_userid(id);
            info.set_username(id);
            info.set_level(level);
            info.set_fighting(power);
        }
        TimeUtil::SetServerTime(Now);
        RBRecommendLogic::Show(friends, "b");
        StepFor(0.5f);
    }
    static std::string Row(int32_t index, const std::string& part)
    {
        return fmt::format("UI_YaoQingZhuZhan/offset/Scroll View/Grid/Part_YaoQingZhuZhan_{}/{}", index, part);
    }
    static std::string CountDown() { return UiDriver::Text("UI_YaoQingZhuZhan/offset/countdown"); }
    static std::string Invited()
    {
        std::string ids;
        for (const Invitee& person : RBRecommendLogic::Instance().People())
        {
            ids += person.isInvited ? person.userId + " " : "";
        }
        return ids;
    }
};

} // namespace

TEST_F(RandomBossInvitationTest, ThePlayerTicksWhomHeAsks)
{
    Open();
    EXPECT_EQ(Invited(), "best third weak ");
    UiDriver::Click(Row(1, "Right"));
    EXPECT_FALSE(UiDriver::IsShown(Row(1, "Right/Sprite")));
    EXPECT_EQ(Invited(), "best weak ");
    Picture("RandomBossInvitation");
    // This tick stands for everybody. It clears the list although third was already off, and
    // doesn't fill it up.
    UiDriver::Click("UI_YaoQingZhuZhan/offset/Right");
    EXPECT_EQ(Invited(), "");
    UiDriver::Click(Row(0, "Right"));
    EXPECT_EQ(Invited(), "best ");
    EXPECT_FALSE(UiDriver::IsShown("UI_YaoQingZhuZhan/offset/Right/Sprite")) << "not all of them";

    UiDriver::Click("UI_YaoQingZhuZhan/offset/AnNiu/Suipian");
    EXPECT_EQ(Toast(), "请先加入帮派");
    EXPECT_TRUE(RBRecommendLogic::Instance().IsFriendInvite());
}

TEST_F(RandomBossInvitationTest, EachKindCanBeAskedEveryFiveMinutes)
{
    // Five minutes are 300,000 milliseconds, so 2,500 remain at the start and are rounded up to
    // 00:03.
    Open(fmt::format(R"(,"lastFriendInvitedTime":{})", Now - 297'500));
    EXPECT_EQ(CountDown(), "00:03");
    int32_t requests = 0;
    const ForegroundRequests listener([&] { ++requests; });
    UiDriver::Click("UI_YaoQingZhuZhan/offset/Sent");
    EXPECT_EQ(Toast(), "邀请过于频繁，请稍后再试");
    StepFor(4);
    EXPECT_EQ(CountDown(), "");
    UiDriver::Click("UI_YaoQingZhuZhan/offset/Sent");
    // One request in all, so the click during the wait sent nothing.
    EXPECT_EQ(requests, 1);
}
