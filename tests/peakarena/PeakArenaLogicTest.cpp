/*
 * Plays through the peak arena's windows as a user would, by tapping paths in the interface and
 * waiting for the next window. The constructor has already opened the arena, so each test starts
 * in its main window with a local server behind it. Some tests change client data or server state
 * by hand to reach a situation quickly, then check both what is shown and what the data holds.
 */
#include "peakarena/PeakArenaLogic.h"
#include "localserver/Player.h"
#include "peakarena/PeakArenaDataMgr.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/ServerTest.h"

namespace
{

/// The player stands in the peak arena's main window.
class PeakArenaMenu : public ServerTest
{
protected:
    PeakArenaMenu()
    {
        ShowMainScreen();
        PeakArenaLogic::ShowPeakArenaView();
        Await("UI_PeakArena");
    }
    static void Await(const std::string& path)
    {
        // Being shown is not enough: while the waiting window is open, an answer is still due.
        // Time goes on in steps of one frame.
        StepUntil([&] { return UiDriver::IsShown(path) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
    }
    static void Tap(const std::string& path, const std::string& then)
    {
        // If the awaited path is shown already, as with a button that stays in place, this comes
        // down to a pause of half a second.
        UiDriver::Click(path);
        Await(then);
    }
    std::string LastRequest() const { return Sent(MsgDef::MSG_PEAK_ARENA); }
    static PeakArenaData& data() { return PeakArenaDataMgr::Data(); }

    static constexpr float Frame = 1.0f / 30;
    const std::string Main = "UI_PeakArena/offset/";
    const std::string Lineup = "UI_PeakEmbattle/Adapter3/SingleTeamOperate/";
};

} // namespace

TEST_F(PeakArenaMenu, WhoHasLookedAtAnEnemyCanStillArrangeHisTeams)
{
    Tap(Main + "Left/Btn_Challenge", "UI_PeakArenaEnemys");
    Tap("UI_PeakArenaEnemys/offset/group/Enemy1/bg", "UI_PeakArenaEnemyInfo");
    Tap("UI_PeakArenaEnemyInfo/offset/BtnClose", "UI_PeakArenaEnemys");
    Tap("UI_PeakArenaEnemys/offset/closeBtn", "UI_PeakArena");
    // Closing the windows doesn't forget the enemy. The rest of the test makes sure that arranging
    // the own teams still works with one set.
    EXPECT_NE(data().curEnemy(), nullptr);

    Tap(Main + "Right/Btn_Adjustment", Lineup + "AutoEmbattle");
    UiDriver::Click(Lineup + "AutoEmbattle");
    StepFor(0.5f);
    // Leaving this way drops the automatic lineup: a tip says that it wasn't saved, and the first
    // team still has no hero.
    Tap("UI_PeakEmbattle/FanHui", "UI_MsgTips");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "阵容没有保存");
    EXPECT_EQ(data().peakArenaInfo.teams.front()->HeroCnt(), 0);

    StepFor(3);
    Tap(Main + "Right/Btn_Adjustment", Lineup + "AutoEmbattle");
    UiDriver::Click(Lineup + "AutoEmbattle");
    Tap(Lineup + "NextTeamBtn", Lineup + "NextTeamBtn");
    UiDriver::Click(Lineup + "NextTeamBtn");
    StepFor(0.3f);
    // Repeats the tap shortly after the one that reached the last team. The window must neither
    // close nor move on because of it.
    UiDriver::ClickAgain();
    AwaitAnswers();
    EXPECT_TRUE(UiDriver::IsShown("UI_PeakEmbattle")) << "he has tapped the last button twice";
    UiDriver::Click(Lineup + "Qieding");
    StepUntil([] { return !UiDriver::IsShown("UI_PeakEmbattle"); }, Frame);
    EXPECT_GT(data().peakArenaInfo.teams.front()->HeroCnt(), 0);
}

TEST_F(PeakArenaMenu, TwoTeamsChangePlaces)
{
    const std::string teams = Main + "Right/Grid/PeakArenaTeamItem_";
    Tap(Main + "Right/Btn_Switch", teams + "1/Btn_Switch1");
    Tap(teams + "1/Btn_Switch1", teams + "2/Btn_Switch2");
    UiDriver::Click(teams + "2/Btn_Switch2");
    // Places count from 0, so team 3 now stands second.
    StepUntil([] { return data().GetTeamIdx(3) == 1; });
    EXPECT_EQ(LastRequest(), "08 0c 30 01 30 03 30 02");
    // The switch mode can be entered again after a finished change.
    Tap(Main + "Right/Btn_Switch", teams + "1/Btn_Switch1");
}

TEST_F(PeakArenaMenu, WhoHasUsedAllChallengesBuysOne)
{
    // Client and server count the challenges separately. Both are set to used up, or the server
    // wouldn't agree with what the window shows.
    const int32_t all = data().challengeCount = data().TotalCount();
    PeakArenaDataMgr::FireData();
    AtServer(
        [all](LocalServer::Player& player)
        {
            Json::Object states = player.states.Save();
            states.at("PeakFighter").as_object()["challenges"] = all;
            player.states.Load(states);
        });
    const int64_t gold = Player().Gold();
    // Price and gold are copied before the purchase, because both may be different after it.
    const int32_t cost = data().currentBuyCost;
    Tap(Main + "Left/Btn_Buy", "UI_MsgBox");
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "是否花费" + std::to_string(cost) + "元宝购买一次挑战机会？");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return data().buyCount == 1; }, Frame);
    EXPECT_EQ(Player().Gold(), gold - cost);
}

TEST_F(PeakArenaMenu, ItLeadsToRulesAndStoreAndForgetsAllWhenItCloses)
{
    Tap(Main + "Top/Btn_Rule", "UI_ArenaRules");
    Picture("PeakArenaRules");
    Tap("UI_ArenaRules/offset/BtnClose", "UI_PeakArena");
    Tap(Main + "Top/Btn_Store", "UI_Store");
    // Going to the store hides the arena without ending it, so its data must still be there on the
    // way back. Only closing the main window empties it.
    EXPECT_FALSE(data().peakArenaInfo.teams.empty());
    Tap("UI_Store/offset/Btn_Back", "UI_PeakArena");
    UiDriver::Click(Main + "Btn_Close");
    StepFor(0.5f);
    EXPECT_TRUE(data().peakArenaInfo.teams.empty());
}

TEST_F(PeakArenaMenu, HeCanChallengeAgainWhenTheWaitingEnds)
{
    Tap(Main + "Top/Btn_Store", "UI_Store");
    // The wait begins while the store covers the arena, so the main window has to pick it up on
    // its return and offer the reset button.
    PeakArenaDataMgr::UpdateCdTime(4);
    Tap("UI_Store/offset/Btn_Back", Main + "Left/Btn_Reset");
    // Longer than the whole wait of 4 seconds, so it is over however long the way back took.
    StepFor(4.5f);
    EXPECT_EQ(UiDriver::Text(Main + "Left/Cd"), "");
    EXPECT_TRUE(UiDriver::IsShown(Main + "Left/Btn_Challenge"));
}
