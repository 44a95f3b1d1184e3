/*
 * Runs the window of the featured-hero draw against a local server and checks what the player sees
 * and what is sent. The fixture first sets the client's time from the server's clock and waits
 * until the activity is open. Tests then change the player's record at the server, wait until the
 * client has the new value, and click through the window with UiDriver. Where a test needs a
 * particular answer, SetReply prepares it. Draws, chests and the ranking share one message type,
 * so it matters whether a reply is set before or after Open.
 */
#include "activity/limithero/ActivityLimitHeroLogic.h"
#include "activity/limithero/ActivityLimitHeroTypeItem.h"
#include "activity/limithero/ActivityLimitHeroView.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "hero/bonds/FetterActiveLogic.h"
#include "hero/models/RoleModelView.h"
#include "localserver/Player.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/limitHeroType/limitHeroType.pb.h"
#include "support/ReplacedMethods.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using testing::HasSubstr;

/// The draw for featured heroes, with chests at 100, 200, 300 and 400 points and a free draw each hour.
class LimitHero : public ServerTest
{
protected:
    LimitHero()
    {
        // The free draw is worked out from lastSingleTime and the client's time, so that time has
        // to start from the server's clock. The clock is read inside Run, where the server's world
        // is at hand, and applied afterwards.
        server.Run([this](LocalServer::World& world) { now = world.clock.Now(); });
        TimeUtil::SetServerTime(now);
        StepUntil(ActivityLimitHeroLogic::IsOpen);
    }

    // Waits for the window to show, then half a second more for what is still under way. Tests
    // that set a reply after this call rely on that pause.
    static void Open()
    {
        ActivityLimitHeroLogic::ShowView();
        StepUntil([] { return Views().IsOnShowing(ActivityLimitHeroView::Id); });
        StepFor(0.5f);
    }
    /// Changes a number of the player's record.
    void Set(const char* field, int64_t value)
    {
        AtServer([&](LocalServer::Player& player)
                 { player.records.Change(DataSyn::ActivityLimitHeroType, "1131")[field] = value; });
        StepUntil(
            [&]
            {
                // The change reaches the client only with a sync, so this waits for the client's
                // copy. Any field but integral is compared with lastSingleTime, so the wait works
                // for these two fields only.
                const auto item = ActivityLimitHeroViewData::SynItem();
                return (std::string_view(field) == "integral" ? item->integral : item->lastSingleTime) == value;
            });
    }
    void SetGold(int64_t gold)
    {
        AtServer(
            [gold](LocalServer::Player& player)
            {
                // Pays away whatever he has of currency 2 before giving, so he ends with exactly
                // the amount asked for, zero included.
                player.Pay(2, player.Amount(2));
                player.Give(2, gold);
            });
        StepUntil([gold] { return Player().Gold() == gold; });
    }
    // Only children with a Chest part count, whatever else hangs under ChestParent. The tests rely
    // on the order: index 0 is the chest for 100 points, index 3 the one for 400.
    static const std::vector<SceneObject*> Chests()
    {
        std::vector<SceneObject*> chests;
        for (SceneObject* child : UiDriver::Find("UI_LimitHero/offset/Integral/ChestParent")->Children())
        {
            if (child->FindChild("Chest"))
            {
                chests.push_back(child);
            }
        }
        return chests;
    }
    static std::string Price() { return UiDriver::Text("UI_LimitHero/offset/BuyOnce/Spend/number"); }
    static constexpr const char* BuyOne = "UI_LimitHero/offset/BuyOnce/Btn_BuyOnce";

    int64_t now = 0;
};

TEST_F(LimitHero, TheBarGivesEachChestAnEqualPart)
{
    // 250 of 400 points put the bar at 0.625, two and a half of four equal parts. The chest for
    // 200 is reached and the one for 300 is not, so fx_libao is active at index 1 and inactive at
    // index 2.
    Set("integral", 250);
    Open();
    const auto bar = []
    { return UiDriver::Find("UI_LimitHero/offset/Integral/Progress")->Get<engine::ProgressBar>()->Value(); };
    EXPECT_FLOAT_EQ(bar(), 0.625f);
    const auto chests = Chests();
    ASSERT_EQ(chests.size(), 4u);
    const float step = chests[1]->LocalPosition().x - chests[0]->LocalPosition().x;
    EXPECT_FLOAT_EQ(chests[3]->LocalPosition().x - chests[2]->LocalPosition().x, step);
    EXPECT_TRUE(chests[1]->FindChild("fx_libao")->IsActive());
    EXPECT_FALSE(chests[2]->FindChild("fx_libao")->IsActive());
    Picture("LimitHero");

    // The window stays open here, so a new score has to move the bar by itself. 5000 points still
    // give 1, as the bar is full from 400 on. The first entry spells out std::pair because the
    // bare braces after it take their type from it.
    for (const auto& [score, value] : {std::pair(0, 0.0f), {400, 1.0f}, {5000, 1.0f}})
    {
        Set("integral", score);
        EXPECT_FLOAT_EQ(bar(), value) << score << ", in the open window";
    }
}

TEST_F(LimitHero, ADrawIsFreeToTheSecond)
{
    // Without gold he can't pay for a draw, so a draw request that is sent later shows that it
    // counted as free.
    SetGold(0);
    Open();
    // 3,599,500 of the hour's 3,600,000 milliseconds are over. The 500 that are left show as one
    // whole second, rounded up, and the price is still 280.
    Set("lastSingleTime", TimeUtil::GetServerTime() - 3'599'500);
    ActivityLimitHeroLogic::FireData();
    EXPECT_EQ(Price(), "280");
    EXPECT_EQ(UiDriver::Text("UI_LimitHero/offset/BuyOnce/FreeTime"), "0时0分1秒后免费");
    UiDriver::Click(BuyOne);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIMsgBox); });
    // The bytes are field 1 with the value 3. A draw would have 1 there, as at the end of this
    // test.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_LimitHero_TYPE), "08 03") << "only the ranking";
    Views().CloseView(ViewID::UIMsgBox);
    StepFor(2.5f);
    EXPECT_EQ(UiDriver::Text("UI_LimitHero/offset/BuyOnce/FreeTime"), "免费");
    EXPECT_EQ(Price(), "0");

    // Exactly an hour back at the moment of the call, so the draw has to be free at once, without
    // a countdown.
    Set("lastSingleTime", TimeUtil::GetServerTime() - 3'600'000);
    EXPECT_EQ(Price(), "0");
    // An empty reply is enough, since only the request matters: field 1 is 1 and field 2 is 0.
    server.SetReply(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, limitHeroType::ActivityCommonRspMsg());
    StepFor(0.5f);
    UiDriver::Click(BuyOne);
    StepUntil([this] { return Sent(MsgDef::MSG_ACTIVITY_LimitHero_TYPE) == "08 01 10 00"; });
}

// What a draw brings is shown in turn: the hero's own screen, the list of rewards, then the bonds.
// The reply holds an unknown id, a hero and an item, and the list leaves the unknown one out, so
// three rewards give two entries.
TEST_F(LimitHero, HeroesComeBeforeTheRest)
{
    limitHeroType::ActivityCommonRspMsg reply;
    reply.set_reqtype(limitHeroType::GAMBLE);
    reply.set_issuccess(true);
    constexpr const char* Unknown = "999001_1";
    for (const auto& [id, count] : {std::pair(Unknown, 1), {"202001_1", 1}, {"801001", 2}})
    {
        limitHeroType::GamebleReward& reward = *reply.add_gameblereward();
        reward.set_rewardid(id);
        reward.set_rewardnum(count);
    }
    Open();
    // Opening the window asks for the ranking with the same message type, so the draw's reply is
    // put in place only after that.
    server.SetReply(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, reply);
    // The bonds are asked for even before the draw, yet they have to stay back while the hero's
    // screen is up.
    FetterActiveLogic::ShowView({IBaseFetter::Create(FetterType::HeroAndHero, 1)}, true);
    UiDriver::Click(BuyOne);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIGainHeroScene); });
    // Eight seconds show that the hero's screen does not give way by itself; it takes the
    // SureButton to get to the list.
    StepFor(8);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_FetterActive)) << "his bonds wait until he was seen";
    UiDriver::Click("UI_GainHeroScene/SureButton");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    StepFor(2);
    std::vector<std::string> items;
    for (const SceneObject* entry : UiDriver::Find("UI_RewardInfo/Scroll View/mGrid")->Children())
    {
        items.push_back(entry->Get<engine::Label>("Name")->Text());
    }
    EXPECT_THAT(items, ElementsAre(HasSubstr("杨戬"), HasSubstr("经验丹")));
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(1);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo)) << "there is only one";
    UiDriver::Click("UI_FetterActive/closeBt");
    EXPECT_TRUE(Views().IsOnShowing(ActivityLimitHeroView::Id));
}

TEST_F(LimitHero, AKnownHeroTurnsIntoSouls)
{
    limitHeroType::ActivityCommonRspMsg reply;
    reply.set_reqtype(limitHeroType::GAMBLE);
    reply.set_issuccess(true);
    limitHeroType::GamebleReward& reward = *reply.add_gameblereward();
    // The player has this hero already, so the hero's screen has to show its Pieces part.
    reward.set_rewardid("201001_1");
    reward.set_rewardnum(1);
    Open();
    server.SetReply(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, reply);
    UiDriver::Click(BuyOne);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIGainHeroScene); });
    StepFor(8);
    EXPECT_TRUE(UiDriver::IsShown("UI_GainHeroScene/Pieces"));
}

TEST_F(LimitHero, TenDrawsLeadIntoTheRanking)
{
    SetGold(2500);
    Open();
    // He has to start without a rank (未上榜), or the later wait for one would prove nothing about
    // the draws.
    StepUntil([] { return UiDriver::Text("UI_LimitHero/offset/IntegralRank/CurrentRank") == "我的排名：未上榜"; });
    ReplacedMethods replaced;
    std::vector<std::string> heroes;
    // Collects the heroes instead of showing them, so no hero screen opens over the window. The
    // callback is ignored, so nothing that hangs on it runs.
    replaced.Add("GainHeroLogic", "ShowGainHeroes",
                 [&heroes](const std::vector<std::string>& gained, const std::function<void()>&) { heroes = gained; });
    UiDriver::Click("UI_LimitHero/offset/BuyTenth/Btn_BuyTenth");
    // A score of 100 means 10 points for each of the ten draws. The ranking is waited for
    // separately, first the list and then his own place in it.
    StepUntil([] { return Player().Gold() < 2500 && ActivityLimitHeroViewData::SynItem()->integral == 100; });
    StepUntil([] { return !ActivityLimitHeroLogic::GetViewData()->scoreRank.empty(); });
    StepUntil([] { return ActivityLimitHeroLogic::GetViewData()->MyScoreRankStr() != "未上榜"; });
    EXPECT_FALSE(heroes.empty());
    EXPECT_EQ(UiDriver::Text("UI_LimitHero/offset/IntegralRank/MyIntegral"), "我的积分：100");
    const auto& rows = UiDriver::Find("UI_LimitHero/offset/IntegralRank/Scroll View/Grid")->Children();
    // Places count from 1 and rows from 0. The third place still has a sprite and the fourth has
    // the Ranking part instead, never both.
    const auto shows = [&rows](size_t place, const char* part)
    { return rows.at(place - 1)->FindChild(part)->IsActive(); };
    EXPECT_TRUE(shows(3, "RankingSprite") && !shows(3, "Ranking"));
    EXPECT_TRUE(shows(4, "Ranking") && !shows(4, "RankingSprite"));

    // The record and the ranking both have to go with the logout, or the next player would see
    // them.
    Logout();
    EXPECT_FALSE(ActivityLimitHeroViewData::SynItem());
    EXPECT_TRUE(ActivityLimitHeroLogic::GetViewData()->scoreRank.empty());
}

TEST_F(LimitHero, TheRankingShowsNamesAsTheyAreWritten)
{
    limitHeroType::ActivityCommonRspMsg reply;
    reply.set_reqtype(limitHeroType::VIEW_RANK);
    reply.set_issuccess(true);
    limitHeroType::RankRecord& first = *reply.add_record();
    first.set_number(0);
    first.set_uid("somebody");
    // [u] is markup to a label. In a player's name it has to be printed like other letters.
    first.set_name("[u]阿福");
    first.set_getintegral(10);
    // Set before Open, because the window asks for the ranking as it opens.
    server.SetReply(MsgDef::MSG_ACTIVITY_LimitHero_TYPE, reply);
    Open();
    StepUntil([] { return ActivityLimitHeroLogic::GetViewData()->scoreRank.size() == 1; });
    const auto* const row = UiDriver::Find("UI_LimitHero/offset/IntegralRank/Scroll View/Grid")->Child(0);
    EXPECT_EQ(row->Get<engine::Label>("Name")->PrintedText(), "[u]阿福");
}

TEST_F(LimitHero, AChestOpensOnce)
{
    // 100 points reach the first chest but not the second, which needs 200. Its button therefore
    // reads 关闭 (close) and does no more than that.
    Set("integral", 100);
    Open();
    UiDriver::Click(*Chests().at(1));
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_LimitHeroChest); });
    StepFor(0.5f);
    constexpr const char* Button = "UI_LimitHeroChest/offset/BtnReceive";
    EXPECT_EQ(UiDriver::Text(Button), "关闭") << "too few points";
    UiDriver::Click(Button);
    StepUntil([] { return !Views().IsOnShowing(ViewID::UI_LimitHeroChest); });

    const int32_t pills = Owned(801001);
    UiDriver::Click(*Chests().at(0));
    StepFor(0.5f);
    Picture("LimitHeroChest");
    UiDriver::Click(Button);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // The claim carries 2 in field 1 and 11 (0b) in field 3.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_LimitHero_TYPE), "08 02 18 0b");
    EXPECT_EQ(Owned(801001), pills + 10);
    Views().CloseView(ViewID::UIRewardInfo);
    StepFor(0.5f);
    EXPECT_TRUE(UiDriver::Find("UI_LimitHeroChest/offset/HasReceive"));
    EXPECT_EQ(Chests().at(0)->FindChild("Chest")->Get<engine::Sprite>()->SpriteName(), "ect_BaoXiang_04");
    // The chest's window is still open after the claim, so its button can be clicked again. That
    // may only bring the tip that the chest was taken already.
    UiDriver::Click(Button);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "已经领取过了");
}

TEST_F(LimitHero, TheFeaturedHeroesTakeTurns)
{
    Open();
    // FindAll also returns models of other views, so the one in this window is picked by its
    // owner's path. Zero means there is none.
    const auto shown = []
    {
        const auto models = SceneObject::FindAll<RoleModelView>();
        const auto stage =
            std::ranges::find_if(models, [](const RoleModelView* model)
                                 { return model->Owner()->Path().find("LimitHero") != std::string::npos; });
        return stage == models.end() ? 0 : (*stage)->ModelId();
    };
    std::vector<int32_t> heroes{shown()};
    // There are three heroes, so three steps back end at the first one again; the list has to wrap
    // round at its start.
    for (int i = 0; i < 3; ++i)
    {
        UiDriver::Click("UI_LimitHero/offset/PreBtn");
        heroes.push_back(shown());
    }
    EXPECT_THAT(heroes, ElementsAre(202001, 204001, 201001, 202001));
    EXPECT_EQ(UiDriver::Find("UI_LimitHero/offset/Hero/Name")->Get<engine::Sprite>()->SpriteName(), "name_202001");
}

TEST_F(LimitHero, TheWindowClosesWithItsActivity)
{
    Open();
    // Without its record the activity is over, and the window has to close without a click.
    AtServer([](LocalServer::Player& player) { player.records.Remove(DataSyn::ActivityLimitHeroType, "1131"); });
    StepUntil([] { return !Views().IsOnShowing(ActivityLimitHeroView::Id); });
    EXPECT_FALSE(ActivityLimitHeroLogic::IsOpen());
}
