/*
 * Plays match-day fights through the game's screens against a local server: the search from the
 * meeting ground, the battle, its result and the way back. The fixture's constructor already
 * stands on the meeting ground, and tests mostly chain Search, AwaitBattle and EndBattle, whose
 * waits bring up what the next step needs. Trouble comes from refused, dropped or replaced
 * answers, or from a day that moves on during a search or fight. AtServer reaches the server's
 * state, while view ids and UI paths tell what the player sees.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "engine/scene/SceneObject.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamHolders.h"
#include "localserver/Guilds.h"
#include "localserver/services/CompetitionFights.h"
#include "localserver/services/CompetitionTeams.h"
#include "localserver/services/MatchDay.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tests/matchday/MatchDayTest.h"

#include <gmock/gmock.h>

#include <algorithm>

using BattleEnums::eBattleStatus;
using engine::SceneObject;
using groupCompetition::GCBattleCommonRspMsg;
using localserver::Fault;
using testing::StartsWith;

namespace
{

/// Fights of a match day, from the meeting ground and back to it. Enemies are found at once, and nobody waits for the
/// end of a battle.
class MatchFightsAtServerTest : public MatchDayTest
{
protected:
    static constexpr int32_t Fights = MsgDef::MSG_GROUP_COMPETITION_BATTLE;
    static constexpr int32_t Searches = MsgDef::MSG_GROUP_COMPETITION_TEAM_REQ;
    static constexpr int32_t Ground = MsgDef::MSG_GROUP_COMPETITION;

    MatchFightsAtServerTest()
    {
        server.Run(
            [](LocalServer::World& world)
            {
                // The old function is copied into the wrapper, which would otherwise end up
                // calling itself. Delays shrink to a twentieth, so 20 seconds become one; the
                // division is in whole milliseconds, and anything under 20 becomes 0.
                world.after = [later = world.after](std::chrono::milliseconds time, std::function<void()> work)
                { later(time / 20, std::move(work)); };
            });
        BeginDay(4);
        Enter();
    }

    // Tests count on a fault being used up by one request: in ASearchCanBeGivenUp the same command
    // goes through at the second try.
    void Refuse(int32_t command) { server.Add({.kind = Fault::Kind::Refuse, .command = command}); }

    void WinOnce() const
    {
        AtServer(
            [](LocalServer::Player& player)
            {
                localserver::CountFights(
                    player, {{&player, localserver::EnemiesOf(player).front(), groupCompetition::WIN}}, false);
            });
        // The win is counted at the server, and the client hears of it later. The comparison is
        // exact, so this suits a player whose score is still 0.
        StepUntil([] { return GCompMemberDataHolder::Instance().GetMemberInfo()->score == 10; }, Frame);
    }

    /// For which the server has found enemies.
    int32_t LastMatch() const
    {
        int32_t match = 0;
        // The number comes out by reference, so this relies on AtServer having done its work when
        // it returns.
        AtServer([&](LocalServer::Player& player) { match = localserver::PairsOf(player).match; });
        return match;
    }

    void NobodyIsFound()
    {
        // Drops all work the server puts off from now on, not just the finding of enemies, and for
        // the rest of the test. A search is still accepted but stays open.
        server.Run([](LocalServer::World& world) { world.after = [](auto, const auto&) {}; });
    }

    static bool Shows(ViewID view) { return Views().IsOnShowing(view); }
    static void Await(ViewID view)
    {
        StepUntil([&] { return Shows(view) && !Shows(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
    }
    static void Tap(const std::string& path)
    {
        // Waits for the button and for the waiting screen to go, so callers need no Await before a
        // tap.
        StepUntil([&] { return UiDriver::IsShown(path) && !Shows(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
        UiDriver::Click(path);
        StepFor(0.5f);
    }
    /// As hasty players do.
    static void TapTwice(const std::string& path)
    {
        StepUntil([&] { return UiDriver::IsShown(path) && !Shows(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
        UiDriver::Click(path);
        // No frame is stepped between the two clicks, so the second comes before the screen has
        // had time to change.
        UiDriver::ClickAgain();
        StepFor(0.5f);
    }
    /// From the meeting ground, with the lineup as it stands.
    static void Search(const std::string& button = "BtnFight")
    {
        // A test that drops the answer calls AskForEnemies directly and waits for something else
        // instead.
        AskForEnemies(button);
        AwaitAnswers();
    }
    static void AskForEnemies(const std::string& button)
    {
        Tap("UI_GCompPrepare/offset/" + button);
        TapTwice("SingleTeamOperate/FuncKey");
        // Looked for once and not awaited, because the question doesn't come each time. The half
        // second at the end of TapTwice is all the time it gets to appear.
        if (UiDriver::IsShown("UI_MsgBox"))
        {
            UiDriver::Click("UI_MsgBox/offset/RightButton"); // more heroes could come along
        }
    }
    /// Three who are ready, led by the player.
    static void FoundTeam()
    {
        Tap("UI_GCompPrepare/offset/BtnCreateTeam");
        // The player is the first member, so the invitations bring the team to 2 and then 3. Each
        // has to be seen in the team before the next is sent.
        for (const size_t size : {2U, 3U})
        {
            Tap("UI_GCompCreateTeam/offset/RightPanel/Scroll View/Grid/GCompTeamOnline_0/BtnInvitation");
            StepUntil([&] { return GCompTeamHolder::Instance().GetTeamInfo()->size() == size; });
        }
        StepUntil([] { return GCompTeamCreationLogic::CanMatch().first; });
    }
    static void AwaitBattle()
    {
        // The view alone isn't enough: the tests go on to end Battle::Current(), which should have
        // its units by then.
        StepUntil([] { return Shows(ViewID::GCompBattle) && !Battle::Current().units.GetPlayerList().empty(); }, Frame);
        StepFor(1);
    }
    static void EndBattle(eBattleStatus status)
    {
        // Hands the outcome straight to the result logic, so the fight needn't be played out and
        // the state of its units doesn't matter.
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), status, true);
        Await(ViewID::GCompBattleResult);
    }
};

} // namespace

TEST_F(MatchFightsAtServerTest, AFightAloneLeadsBackToTheMeetingGround)
{
    Search();
    Await(ViewID::GCompPersonalMatching);
    EXPECT_FALSE(UiDriver::IsShown("SingleTeamOperate"));
    AwaitBattle();
    Picture("PersonalFight");
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), eBattleStatus::Win, true);
    StepUntil([this] { return Sent(Fights) == "08 03 1a 02 08 01"; }, Frame); // before the scores are asked for again
    Await(ViewID::GCompBattleResult);
    Picture("PersonalResult");
    EXPECT_EQ(UiDriver::Text("UI_GCompBattleResult/offset/AddPoint"), "个人积分+10");
    UiDriver::Click("UI_GCompBattleResult/offset/hurtValuButton");
    StepFor(0.5f);
    EXPECT_TRUE(Shows(ViewID::HurtInfoView));
    // Nobody taps ToIndex here; the result screen has to lead back by itself.
    StepFor(10);
    See("PrepareGroup");
    Await(ViewID::GCompPrepareView);
    EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
    EXPECT_FALSE(GCompMatchingMgr::Instance().WaitingResult);
}

TEST_F(MatchFightsAtServerTest, ADefeatOnANewDayTakesNoScore)
{
    WinOnce();
    // The win before the new day makes a wrong sum visible: if the score starts again at 0,
    // subtracting the old one would show 0 - 10 = -10 instead of +0.
    BeginDay(4);
    Search();
    AwaitBattle();
    EndBattle(eBattleStatus::Lose);
    EXPECT_EQ(UiDriver::Text("UI_GCompBattleResult/offset/AddPoint"), "个人积分+0");
}

TEST_F(MatchFightsAtServerTest, WhoFightsWhenTheDayEndsComesHomeAndForgetsIt)
{
    WinOnce();
    Search();
    AwaitBattle();
    // The day moves on in the middle of the battle, so the win is reported after its time. It
    // brings nothing, and the way back leads to the city instead of the meeting ground.
    BeginDay(5);
    EndBattle(eBattleStatus::Win);
    EXPECT_EQ(UiDriver::Text("UI_GCompBattleResult/offset/AddPoint"), "个人积分+0") << "too late";
    Tap("UI_GCompBattleResult/offset/ToIndex");
    See("MainCitynew");
    AwaitAnswers();
    EXPECT_EQ(Sent(Ground), "08 02") << "the others don't see him on the meeting ground any more";
    BeginDay();
    Enter();
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompPrepare/Fx_WinWin"));
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompPrepare/Fx_Fail"));
}

TEST_F(MatchFightsAtServerTest, WhoIsntBeatenWhenTheTimeIsUpHasADraw)
{
    struct Case
    {
        int32_t secondsLeft;
        const char* report;
        const char* outcome;
    };
    for (const auto& [secondsLeft, report, outcome] :
         {Case{1, "08 03 1a 02 08 02", "Lose"}, Case{0, "08 03 1a 02 08 03", "Flat"}})
    {
        // Called without any battle before it. The first argument is false both times, so the
        // seconds alone decide: 1 left is a defeat, 0 a draw.
        GCompEmbattleHelper::HandleBattleGroupCompetitionResult(false, secondsLeft);
        Await(ViewID::GCompBattleResult);
        EXPECT_EQ(Sent(Fights), report);
        EXPECT_TRUE(UiDriver::IsShown(std::string("UI_GCompBattleResult/offset/") + outcome));
        // Left open, this view would satisfy the next round's Await at once.
        Views().CloseView(ViewID::GCompBattleResult);
    }
}

TEST_F(MatchFightsAtServerTest, ASearchCanBeGivenUp)
{
    Refuse(Searches);
    Search();
    EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
    // Take is relied on to empty the log, so that the 1 counted further down belongs to the second
    // refusal.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);

    // Without this, enemies could turn up before the search is given up.
    NobodyIsFound();
    Search();
    Await(ViewID::GCompPersonalMatching);
    EXPECT_THAT(Sent(Searches), StartsWith("08 17 12 ")) << "with his heroes";
    const auto giveUp = []
    {
        Tap("UI_GCompPersonalMatching/offset/BtnClose");
        UiDriver::Click("UI_MsgBox/offset/RightButton");
        StepFor(0.5f);
        AwaitAnswers();
    };
    Refuse(Searches);
    giveUp();
    // The server refused to cancel and so goes on searching; closing the view here would leave the
    // player unaware of a fight to come.
    EXPECT_TRUE(Shows(ViewID::GCompPersonalMatching)) << "he may still be found";
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
    giveUp();
    EXPECT_EQ(Sent(Searches), "08 18");
    EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
}

TEST_F(MatchFightsAtServerTest, EnemiesWhoAreFoundBeforeTheSearchIsAnsweredAreFought)
{
    struct Case
    {
        int32_t status;
        int32_t command;
        std::function<void()> search;
    };
    const auto lead = []
    {
        FoundTeam();
        Tap("UI_GCompCreateTeam/offset/BtnBegin");
    };
    for (const auto& [status, command, search] :
         {Case{4, Searches, [] { AskForEnemies("BtnFight"); }}, Case{2, Searches, [] { AskForEnemies("BtnRandom"); }},
          Case{2, MsgDef::MSG_GROUP_COMPETITION_TEAM_STATUS_REQ, lead}})
    {
        BeginDay(status);
        // The number of the previous round's match is still there, so new enemies show as a change
        // and not as any particular value.
        const int32_t before = LastMatch();
        // The server has to carry out the command all the same, since the wait below is for the
        // match it makes. Just the answer is lost.
        server.Add({.kind = Fault::Kind::Drop, .command = command});
        search();
        StepUntil([&] { return LastMatch() != before; });
        // Connecting again comes after the enemies are found, so the client learns of them without
        // ever having had its answer.
        ConnectAgain();
        AwaitBattle();
        EndBattle(eBattleStatus::Win);
        Tap("UI_GCompBattleResult/offset/ToIndex");
        See("PrepareGroup");
        StepFor(3);
        // With status 2 the way back ends at the team's result, which has to be closed before the
        // next round can tap anything on the ground.
        if (status == 2)
        {
            Tap("UI_GCompTeamResult/offset/BtnDetermine");
        }
    }
    log.Clear(); // the ends of the connection leave lines there
}

TEST_F(MatchFightsAtServerTest, WhoIsSentAwayFromHisGuildBeforeATeamsFightComesHome)
{
    BeginDay(2);
    FoundTeam();
    Tap("UI_GCompCreateTeam/offset/BtnBegin");
    Await(ViewID::GCompStartBattleView);
    AtServer(localserver::Leave);
    // Both messages use the same box, so the order of the texts is the order in which they must
    // come, the second after the first is tapped away.
    for (const std::string text : {"匹配失败，请稍后再试", "你已经被请出队伍"})
    {
        StepUntil([&] { return UiDriver::IsShown("UI_MsgBox"); }, Frame);
        StepFor(0.5f);
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), text);
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
        StepFor(0.5f);
    }
    StepFor(5);
    EXPECT_EQ(Views().GetCurrentShownViewId(), ViewID::GCompPrepareView);
}

TEST_F(MatchFightsAtServerTest, TheEndOfTheRoundEndsTheSearchToo)
{
    // Keeps the search open until the day moves on, so that the end of the round is what closes
    // it.
    NobodyIsFound();
    Search();
    Await(ViewID::GCompPersonalMatching);
    BeginDay(5);
    StepUntil([] { return UiDriver::IsShown("UI_MsgBox"); }, Frame);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "本轮比赛已经结束");
    StepFor(11);
    EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
    EXPECT_TRUE(Shows(ViewID::GCompPrepareView));
}

TEST_F(MatchFightsAtServerTest, WhoseRivalsComeWithTheEndOfTheRoundIsToldOfIt)
{
    Search();
    Await(ViewID::GCompStartBattleView);
    // The rivals are known but the fight hasn't begun. The client still asks for it, as the check
    // of Sent shows, and is then told that the round is over.
    BeginDay(5);
    StepUntil([] { return !Shows(ViewID::GCompStartBattleView); }, Frame);
    EXPECT_EQ(Sent(Fights), "08 01") << "too late";
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "本轮比赛已经结束");
    StepFor(11);
    EXPECT_TRUE(Shows(ViewID::GCompPrepareView));
    EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
}

TEST_F(MatchFightsAtServerTest, WhoDoesntGetHisFightIsLedOutOfTheSearch)
{
    GCBattleCommonRspMsg noArmies;
    noArmies.set_reqtype(groupCompetition::BATTLE_START);
    noArmies.set_issuccess(true);
    GCBattleCommonRspMsg refused = noArmies;
    refused.set_issuccess(false);
    // Three ways to fail: the command is refused, the answer says no, or it says yes but brings
    // nobody to fight. The player must see the same in each.
    const std::function<void()> troubles[] = {[this] { Refuse(Fights); }, [&] { server.SetReply(Fights, refused); },
                                              [&] { server.SetReply(Fights, noArmies); }};
    for (const auto& trouble : troubles)
    {
        trouble();
        Search();
        StepUntil([] { return UiDriver::IsShown("UI_MsgBox"); }, Frame);
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "匹配失败，请稍后再试");
        EXPECT_TRUE(Shows(ViewID::GCompPersonalMatching));
        // The search is still open beneath the message, and nobody taps. Both have to give way to
        // the meeting ground by themselves.
        StepFor(11);
        EXPECT_FALSE(Shows(ViewID::GCompPersonalMatching));
        EXPECT_TRUE(Shows(ViewID::GCompPrepareView));
    }
    // One line for all three rounds together: an answer that arrives but can't be used isn't
    // logged as an error.
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 1U);
}

TEST_F(MatchFightsAtServerTest, ATeamSeesWhatItsFightsHaveBrought)
{
    BeginDay(2);
    Search("BtnRandom");
    AwaitBattle();
    Picture("TeamFight");
    EndBattle(eBattleStatus::Lose);
    EXPECT_FALSE(UiDriver::IsShown("UI_GCompBattleResult/offset/AddPoint"));
    Tap("UI_GCompBattleResult/offset/ToIndex");
    // The wait for the others' fights comes first and the team's result after it; the tap on
    // BtnDetermine has to close both.
    Await(ViewID::GCompGroupMatching);
    Await(ViewID::GCompTeamResult);
    Picture("TeamResult");
    Tap("UI_GCompTeamResult/offset/BtnDetermine");
    EXPECT_FALSE(Shows(ViewID::GCompGroupMatching));
    EXPECT_TRUE(Shows(ViewID::GCompPrepareView));
}

TEST_F(MatchFightsAtServerTest, WhateverFailsAfterAFightLeadsHome)
{
    BeginDay(2);
    Search("BtnRandom");
    AwaitBattle();
    // Set before the end of the battle, because that is when the outcome is reported. The result
    // screen must show the defeat even so.
    Refuse(Fights);
    EndBattle(eBattleStatus::Lose);
    EXPECT_TRUE(UiDriver::IsShown("UI_GCompBattleResult/offset/Lose"));
    Refuse(Ground);
    Tap("UI_GCompBattleResult/offset/ToIndex");
    See("MainCitynew");
    // At least one line for each of the two refusals; more are allowed.
    EXPECT_GE(log.Take(engine::LogKind::Error).size(), 2U);
    Enter();
    EXPECT_FALSE(Shows(ViewID::GCompGroupMatching)) << "nobody waits for results any more";
    EXPECT_TRUE(Shows(ViewID::GCompPrepareView));
}

TEST_F(MatchFightsAtServerTest, TenFightsLeaveNothingBehind)
{
    const auto count = []
    {
        // How many have fought, talk and have brought pets is up to chance.
        const SceneObject* const lively[] = {SceneObject::Find("RankPanel"), SceneObject::Find("PopSayContainer"),
                                             SceneObject::Find("SceneObj/Models")};
        return std::ranges::count_if(SceneObject::FindAll<engine::Component>(),
                                     [&lively](const auto* component) {
                                         return std::ranges::none_of(lively, [&](const auto* part)
                                                                     { return component->Owner()->IsBelow(*part); });
                                     });
    };
    ptrdiff_t before = 0;
    for (int32_t fight = 1; fight <= 10; ++fight)
    {
        Search();
        AwaitBattle();
        EndBattle(fight % 2 ? eBattleStatus::Win : eBattleStatus::Lose);
        TapTwice("UI_GCompBattleResult/offset/ToIndex");
        See("PrepareGroup");
        Await(ViewID::GCompPrepareView);
        // The first fight may load things that rightly stay, so the second sets the measure. It
        // ends in defeat like the tenth, so both counts follow the same kind of ending.
        before = fight == 2 ? count() : before;
    }
    EXPECT_LE(count(), before);
}
