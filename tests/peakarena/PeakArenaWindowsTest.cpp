/*
 * Opens the arena's windows on data fetched from a local server, and checks their texts, what is
 * visible and the requests sent. The constructor loads the arena data and the offered enemies
 * before a test begins. Several tests then write into the shared data and call FireData, which
 * makes an open window show it again. What a window reports goes to handlers that the test
 * subscribes in its binder. WinSeries leaves a won series behind for the tests about records and
 * rewards.
 */
#include "battle/rules/HurtValue.h"
#include "chat/ChatRoleInfoLogic.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Widget.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattleHeros.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaBattlefieldView.h"
#include "peakarena/PeakArenaScoreRewardLogic.h"
#include "peakarena/PeakArenaView.h"
#include "peakarena/PeakChoiceEnemyView.h"
#include "peakarena/PeakEnemyInfoView.h"
#include "peakarena/UIPeakArenaRecord.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

using namespace PeakArenaService;

namespace
{

/// The windows with the server's data. What they tell on their streams is the test's to answer.
class PeakArenaWindows : public ServerTest
{
protected:
    static constexpr int32_t Command = MsgDef::MSG_PEAK_ARENA;

    PeakArenaWindows()
    {
        WaitFor([](auto done) { NetMsg_PeakArena::SendMsgGetPeakArenaData(done); });
        WaitFor([](auto done) { NetMsg_PeakArena::ReqChangeEnemys(done); });
    }

    /// Until a request has succeeded.
    static void WaitFor(const std::function<void(std::function<void()> done)>& ask)
    {
        // The callback writes into a local, so the wait has to come before the return.
        bool isThere = false;
        ask([&isThere] { isThere = true; });
        StepUntil([&isThere] { return isThere; });
    }
    static PeakArenaData& Data() { return PeakArenaDataMgr::Data(); }
    static std::string FirstEnemy() { return Data().enemyList.front()->userid(); }

    static void ShowMain(PeakArenaView::Binder binder = {})
    {
        PeakArenaView::Show(PeakArenaDataMgr::DataUpdator(), std::move(binder));
        StepFor(0.3f);
    }
    static std::string Main(const std::string& path) { return "UI_PeakArena/offset/" + path; }
    static std::string MainText(const std::string& path) { return UiDriver::Text(Main(path)); }
    // The index is the place in the grid, from zero, and not the team's id, which can differ once
    // teams have changed places.
    static std::string Team(int32_t index, const std::string& path)
    {
        return Main("Right/Grid/PeakArenaTeamItem_" + std::to_string(index)) + "/" + path;
    }

    /// Against the first enemy offered, in two battles.
    static void WinSeries()
    {
        // Each step builds on the one before: the challenge sets curEnemy, which SetBattleData
        // needs below, and a fight has to be started before it can be finished.
        WaitFor([](auto done) { NetMsg_PeakArena::ReqChallenge(FirstEnemy(), done); });
        WaitFor([](auto done) { NetMsg_PeakArena::ReqFightStart(done); });
        PeakArenaBattleHeros& damage = PeakArenaBattleHeros::Instance();
        damage.SetBattleData(Data().peakArenaInfo, *Data().curEnemy());
        // One call per battle, so two calls make two battles, though a single finish reports them.
        // In the second one the enemy has no entry.
        damage.AddBattleHurt({{.uuid = Player().UUID(), .value = 900}, {.uuid = FirstEnemy(), .value = 300}});
        damage.AddBattleHurt({{.uuid = Player().UUID(), .value = 800}});
        WaitFor([](auto done) { NetMsg_PeakArena::SendPeakArenaFightFinish(true, done); });
    }
};

} // namespace

TEST_F(PeakArenaWindows, TheMainWindowTellsWhatItsButtonDoes)
{
    std::vector<std::string> heroes;
    AtServer([&heroes](LocalServer::Player& player) { heroes = player.records.Ids(DataSyn::ROLE_BASE_ITEM); });
    // The player himself is among the ids the server lists; only the others are put into the team.
    std::erase(heroes, Player().UUID());
    for (const std::string& hero : heroes)
    {
        Data().peakArenaInfo.teams.front()->AddHeroIdAndPosition({hero, 1});
    }
    ShowMain();
    EXPECT_EQ(MainText("Left/Btn_Challenge/Label"), "挑战");
    EXPECT_FALSE(UiDriver::IsShown(Main("Left/Speed")));
    EXPECT_EQ(MainText("Left/TodayTime"), "今日挑战：5/5");
    EXPECT_EQ(MainText("Left/Cd"), "");

    Data().resetCost = 20;
    // In seconds: 3725 = 1 * 3600 + 2 * 60 + 5, shown as 01:02:05.
    PeakArenaDataMgr::UpdateCdTime(3725);
    PeakArenaDataMgr::FireData();
    EXPECT_EQ(MainText("Left/Cd"), "冷却时间：01:02:05");
    EXPECT_EQ(MainText("Left/Btn_Reset/Label"), "重置冷却");
    EXPECT_EQ(MainText("Left/Speed/number"), "20");
    Picture("PeakArena");

    // All five of the day's challenges are used up. Buying goes before resetting although the
    // waiting time still runs, and the number changes from resetCost to currentBuyCost.
    Data().challengeCount = 5;
    Data().currentBuyCost = 50;
    PeakArenaDataMgr::FireData();
    EXPECT_EQ(MainText("Left/Btn_Buy/Label"), "购买次数") << "whatever the waiting";
    EXPECT_EQ(MainText("Left/Speed/number"), "50");
}

TEST_F(PeakArenaWindows, TwoTeamsChangePlaces)
{
    ShowMain(
        [](PeakArenaView& view)
        {
            view.SetSwitchBtnEvent([&view] { view.ShowTeamSwitchBtn(); });
            view.OnTeamSwitchEvt.Subscribe(
                [&view](std::pair<int32_t, int32_t> places)
                {
                    // The event hands over places, not ids. With teams 1, 2, 3 the tapped places 1
                    // and 2 give 1, 3, 2. The second call comes while the first is unanswered and
                    // is dropped; carried out, it would make that 3, 1, 2.
                    const auto switched = [&view] { view.SignalTeamSwitchSuccess(); };
                    NetMsg_PeakArena::ReqSwitchTeamOrder(places.first, places.second, switched);
                    NetMsg_PeakArena::ReqSwitchTeamOrder(0, 1, switched); // at once: nothing is sent
                });
        });
    UiDriver::Click(Main("Right/Btn_Switch"));
    EXPECT_FALSE(UiDriver::IsShown(Team(1, "Array")));
    UiDriver::Click(Team(1, "Btn_Switch1"));
    EXPECT_FALSE(UiDriver::IsShown(Team(1, "Btn_Switch2"))) << "not with itself";
    const auto alpha = [](int32_t team)
    { return UiDriver::Find(Team(team, "TeamGO"))->Parent()->Get<engine::Widget>()->Alpha(); };
    EXPECT_EQ(alpha(0), 0.5f);
    EXPECT_EQ(alpha(1), 1);
    Picture("PeakArenaSwitch");
    UiDriver::Click(Team(2, "Btn_Switch2"));
    StepUntil([] { return Data().GetTeamIdx(3) == 1; });
    AwaitAnswers();
    EXPECT_EQ(Sent(Command), "08 0c 30 01 30 03 30 02");
    EXPECT_TRUE(UiDriver::IsShown(Team(2, "Array"))) << "the choice has ended";
    UiDriver::Click(Main("Right/Btn_Switch"));
    EXPECT_TRUE(UiDriver::IsShown(Team(2, "Btn_Switch1"))) << "and begins anew";
    // New data ends a choice that is half made, just as a successful switch does.
    PeakArenaDataMgr::FireData(); // as after a look at the logs
    EXPECT_TRUE(UiDriver::IsShown(Team(2, "Array")));
    StepFor(0.7f);
    UiDriver::Click(Main("Right/Btn_Switch"));
    EXPECT_TRUE(UiDriver::IsShown(Team(2, "Btn_Switch1")));
}

TEST_F(PeakArenaWindows, TheEndOfASeriesIsToldOnce)
{
    int32_t seen = 0;
    // The results are set before the window opens, as it tells them on opening. The counter shows
    // how often the window has reported that the end was seen.
    const auto show = [&seen](std::vector<bool> results, int32_t placeUp)
    {
        Data().resultList = std::move(results);
        Data().lastPlaceUp = placeUp;
        ShowMain([&seen](PeakArenaView& view) { view.BattleResultTipEvt.Subscribe([&seen] { ++seen; }); });
    };
    show({false, false}, 0);
    Picture("PeakArenaLost");
    UiDriver::Click(Main("LoseGO/LoseBG"));
    EXPECT_FALSE(UiDriver::IsShown(Main("LoseGO")));
    EXPECT_EQ(seen, 1);
    // The list is emptied when the tip is closed, so the next opening has nothing left to tell.
    EXPECT_TRUE(Data().resultList.empty());

    PeakArenaView::Close();
    show({true, true}, 0);
    EXPECT_FALSE(UiDriver::IsShown(Main("RankRiseGO"))) << "he stays on his place";
    PeakArenaView::Close();
    show({true, true}, 3);
    Picture("PeakArenaWon");
    EXPECT_EQ(MainText("RankRiseGO/offset/RankingRise/number"), "3");
    UiDriver::Click(Main("RankRiseGO/RankRiseBG"));
    // One for the loss, none for the win without a rise, one for the rise by 3.
    EXPECT_EQ(seen, 2);
}

TEST_F(PeakArenaWindows, AnEnemyOnPlaceSevenHidesWeaponAndHeroesOfHisLastTwoTeams)
{
    std::string clicks;
    PeakChoiceEnemyView::Show(PeakArenaDataMgr::DataUpdator(),
                              [&clicks](PeakChoiceEnemyView& view)
                              {
                                  view.OnEnemyItemClick.Subscribe([&clicks](const PeakChoiceEnemyView::Enemy& enemy)
                                                                  { clicks += "look " + enemy->userid(); });
                                  view.ChallengeEnemyEvt.Subscribe([&clicks](const PeakChoiceEnemyView::Enemy& enemy)
                                                                   { clicks += ", fight " + enemy->userid(); });
                              });
    StepFor(0.3f);
    Picture("PeakArenaEnemys");
    const std::string slots = "UI_PeakArenaEnemys/offset/group/";
    UiDriver::Click(*UiDriver::Find(slots + "Enemy1/Part_RoleHeadIcon")->Child(0));
    UiDriver::Click(slots + "Enemy2/Btn_Challenge");
    // The slots are numbered from 1 and the list from 0, so Enemy2 is enemyList[1].
    EXPECT_EQ(clicks, "look " + FirstEnemy() + ", fight " + Data().enemyList[1]->userid());
    Data().enemyList.resize(2);
    PeakArenaDataMgr::FireData();
    EXPECT_TRUE(UiDriver::IsShown(slots + "Enemy2"));
    EXPECT_FALSE(UiDriver::IsShown(slots + "Enemy3"));

    WaitFor([](auto done) { NetMsg_PeakArena::ReqEnemyInfo(FirstEnemy(), done); });
    const auto enemy = Data().curEnemy();
    enemy->info->set_place(7);
    enemy->info->set_vip(3);
    enemy->info->mutable_fashionused()->set_suitid(0);
    // Has to follow set_place, as what is hidden depends on the place. For place 7 the first team
    // stays open and the other two are secret.
    enemy->FillHideByRule();
    PeakEnemyInfoView::Show(PeakArenaDataMgr::DataUpdator());
    StepFor(0.3f);
    Picture("PeakArenaEnemyInfo");
    const std::string window = "UI_PeakArenaEnemyInfo/offset/";
    for (const auto& [team, isSecret] : {std::pair("0", false), {"1", true}, {"2", true}})
    {
        const std::string cell = window + "Group/TeamInfoItem_" + team;
        EXPECT_EQ(UiDriver::IsShown(cell + "/Magic/bg/QueMark"), isSecret) << team;
        EXPECT_EQ(UiDriver::IsShown(cell + "/Magic/icon"), !isSecret) << team;
        // A secret team fills all four cells, so its size doesn't show; the open one has fewer
        // than four here.
        EXPECT_EQ(UiDriver::IsShown(cell + "/Table/Widget_3"), isSecret) << team << ": always four";
    }
    EXPECT_EQ(UiDriver::Text(window + "extra/vip/VipLevel"), "3");
    EXPECT_FALSE(UiDriver::IsShown(window + "extra/fashion/sign"));
    // Measured before the name grows; afterwards the marks must stand more than 50 further right.
    const float marks = UiDriver::Find(window + "extra")->LocalPosition().x;
    enemy->info->set_name(enemy->info->name() + "[b]长名字");
    PeakArenaDataMgr::FireData();
    EXPECT_GT(UiDriver::Find(window + "extra")->LocalPosition().x, marks + 50) << "behind the name";
}

TEST_F(PeakArenaWindows, TheRecordsLeadToTheBattlesAndTheirDamage)
{
    WinSeries();
    PeakArenaBattlefieldLogic::Show();
    AwaitAnswers();
    StepFor(0.3f);
    Picture("PeakArenaRecords");
    EXPECT_EQ(UiDriver::Text("PART_Record_0/Time"), "刚刚");
    EXPECT_EQ(UiDriver::Text("PART_Record_0/PlaceUp"), std::to_string(Data().lastPlaceUp));
    UiDriver::Click("PART_Record_0/Head");
    EXPECT_EQ(ChatRoleInfoLogic::Instance().infoData().userId, FirstEnemy());
    StepFor(0.3f);
    Picture("PeakArenaCard");
    UiDriver::Click("UI_ChatRoleInfo/offset/CloseButton");
    UiDriver::Click("PART_Record_0/BtnReplay");
    StepUntil([] { return UiDriver::IsShown("UI_PeakArenaBattlefieldDetail"); });
    StepFor(0.3f);
    Picture("PeakArenaBattles");
    // This tap in the corner leaves the window open, unlike the one on the window after a lost
    // battle: the checks below still read from it.
    UiDriver::ClickAt({5, 5});
    // Cells count from zero and the text from one, so Widget_1 is the second battle.
    const std::string battle = "UI_PeakArenaBattlefieldDetail/offset/Scroll View/Grid/Widget_1/";
    EXPECT_EQ(UiDriver::Text(battle + "Time"), "第2场");
    EXPECT_TRUE(UiDriver::IsShown(battle + "TopInfo/Win"));
    EXPECT_TRUE(UiDriver::IsShown(battle + "BottomInfo/Fail"));
    UiDriver::Click(battle + "BtnWatchValue");
    StepUntil([] { return Views().IsOnShowing(ViewID::HurtInfoView); });
    EXPECT_EQ(Sent(Command), "08 14 45 01 00 00 00 4d 01 00 00 00");
    StepFor(1);
    Picture("PeakArenaDamage");
}

TEST_F(PeakArenaWindows, RecordsTellHowLongAgoTheyWere)
{
    constexpr int64_t Hour = 3'600'000;
    // Ages in milliseconds. Whole seconds count, and a limit itself still belongs to the smaller
    // unit: 60.9 s is cut to 60 and is 刚刚, 61.1 s is cut to 61 and is a minute, and 24 hours
    // aren't a day yet. A record 30 s ahead of the clock is 刚刚 too.
    const std::pair<int64_t, const char*> cases[] = {
        {-30'000, "刚刚"},         {60'900, "刚刚"},        {61'100, "1分钟前"},  {59 * 60'000 + 10, "59分钟前"},
        {Hour + 1'100, "1小时前"}, {24 * Hour, "24小时前"}, {25 * Hour, "1天前"},
    };
    for (const auto& [age, text] : cases)
    {
        EXPECT_EQ(PeakArenaBattlefieldView::GetTimeString(TimeUtil::GetServerTime() - age), text) << age;
    }
}

TEST_F(PeakArenaWindows, ASeriesShowsNobodyElsesPortrait)
{
    // The window is closed and filled anew for the second pass. A texture is expected only if the
    // record names a portrait, so one from the first pass must not stay behind.
    for (const char* const portrait : {"head_1_1", ""})
    {
        const auto records = std::make_shared<MsgArenaResponse>();
        records->add_listrecord()->set_headimage(portrait);
        Views().ShowView<UIPeakArenaRecord>({.data = UIPeakArenaRecord::Data(records)});
        const auto* const shown = UiDriver::Find("UI_PeakArenaRecord/offset/Scroll View/Grid/Widget_0/Head/Icon");
        EXPECT_EQ(shown->Get<engine::Picture>()->MainTexture() != nullptr, *portrait != '\0');
        Views().CloseView(UIPeakArenaRecord::Id);
    }
}

TEST_F(PeakArenaWindows, ARewardForScoreIsTakenFromItsRow)
{
    WinSeries();
    PeakArenaScoreRewardLogic::Show();
    StepUntil([] { return UiDriver::IsShown("UI_PeakArenaScoreReward"); });
    StepFor(0.3f);
    const std::string rows = "UI_PeakArenaScoreReward/offset/Scroll View/Grid/Widget_";
    EXPECT_FALSE(UiDriver::IsShown(rows + "1/BtnReward")) << "more score is needed";
    const int64_t coins = PeakArenaData::GainScore();
    UiDriver::Click(rows + "0/BtnReward");
    // The second tap must not ask for the reward again. AwaitAnswers below gives a refusal time to
    // arrive before the message and the score are checked.
    UiDriver::ClickAgain();
    StepUntil([&] { return UiDriver::IsShown(rows + "0/Yiwancheng"); });
    EXPECT_EQ(Sent(Command), "08 10 55 01 00 00 00");
    AwaitAnswers();
    EXPECT_FALSE(UiDriver::IsShown("UI_MsgTips")) << "nothing was refused";
    EXPECT_EQ(PeakArenaData::GainScore(), coins + 50);
    EXPECT_FALSE(UiDriver::IsShown(rows + "0/BtnReward"));
    Picture("PeakArenaReward");

    constexpr int32_t NewerVersion = 1000;
    Record younger = Base(Player().UUID(), 100001, 5);
    // The record has to be newer than the one the client holds in order to replace it.
    younger.version = NewerVersion;
    Sync({younger});
    // Setting the claimed rewards makes the open window build its rows again, now for level 5,
    // which has none.
    PeakArenaScoreRewardLogic::Instance().SetGetedReward({});
    EXPECT_FALSE(UiDriver::IsShown(rows + "0")) << "there is nothing for his level";
    EXPECT_FALSE(UiDriver::IsShown("UI_PeakArenaScoreReward/offset/BtnFastGet"));
}
