/*
 * Plays a team battle through its screens against the local server: a team is founded, its room
 * opened, and waves are lost or won. FightAWave goes from the room through the fight and back to
 * the city, so after each call a test can ask which view has come back. UserTeamBattleDataHolder
 * then tells what the wave has counted for. The constructor must have a full team ready before the
 * city loads.
 */
#include "core/SceneHelper.h"
#include "engine/scene/Scene.h"
#include "localserver/services/TeamBattleTeams.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/HudFight.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/UserTeamBattleDataHolder.h"

namespace
{

/// In the city, as the leader of a full team for the first difficulty.
class TeamBattleWavesTest : public HudFight
{
protected:
    TeamBattleWavesTest()
    {
        AtServer([](LocalServer::Player& player) { localserver::FoundTeam(player, "1"); });
        // The team has to reach the client's holder before a robot is added to it.
        StepUntil([] { return TBTeamItemHolder::Instance().get() != nullptr; });
        TBTeamItemHolder::Instance().GuildAddRobot();
        StepUntil([] { return TBTeamItemHolder::Instance().get()->teamMembers.size() == 3; });
        ShowMainScreen();
        engine::Scene::Load("MainCitynew");
        StepFor(0.5f);
    }

    /// From the room back to the city. The three armies of one side fall.
    void FightAWave(ePlayerCamp losers, const std::string& wayBack)
    {
        UiDriver::Click("UI_TeamBattleTeam/offset/BtnList/BtnChallenge");
        for (int32_t team = 0; team < 3; ++team)
        {
            // A failed ASSERT leaves only this function; the test that called it goes on with its
            // next line.
            ASSERT_TRUE(driver.StepUntil("IN_BATTLE"));
            BattleDriver::Fell(losers);
        }
        StepUntil([&] { return UiDriver::IsShown(wayBack); }, Frame);
        UiDriver::Click(wayBack);
        StepUntil([] { return SceneHelper::IsInMainScene(); }, Frame);
        StepFor(2); // the screens come back
    }
    void WinAWave() { FightAWave(ePlayerCamp::Enemy, "UI_TeamBattleWin/Win/ToIndex"); }
};

} // namespace

TEST_F(TeamBattleWavesTest, TheRoomComesBackUntilAllWavesAreWon)
{
    NetMsg_TeamBatlle::SendEntryView();
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleMainView); });
    UiDriver::Click("UI_TeamBattleMain/offset/Grid/Part_OragnizeTeamItem_0/Icon");
    FightAWave(ePlayerCamp::Me, "UI_BattleResult/ToIndex");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
    // A lost wave isn't passed, so the first one is still the next.
    EXPECT_EQ(UserTeamBattleDataHolder::Instance().get()->NextWave(), 1);
    WinAWave();
    Picture("TeamRoomIsBack");
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
    // One wave won doesn't use up a challenge. The count falls from 3 to 2 only after the second
    // win, when the main view comes back instead of the room.
    EXPECT_EQ(UserTeamBattleDataHolder::Instance().GetLeftChallengeTime("1"), 3);

    WinAWave();
    Picture("TeamBattleIsBack");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::MsgTips)) << "nobody has sent him away";
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_SERVER), "08 01 10 08 1a 0d 08 82 e2 09 12 07 64 65 66 61 75 6c 74");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_TeamBattleMainView));
    EXPECT_EQ(UserTeamBattleDataHolder::Instance().GetLeftChallengeTime("1"), 2);
}

TEST_F(TeamBattleWavesTest, TheRoomAlsoComesBackForWhoeverWasInvitedInTheCity)
{
    // Here the room opens through an invitation to his own team, not through the main view.
    NetMsg_TeamBatlle::SendInviteMsg(UserTeamBattleDataHolder::Instance().get()->teamID, "1");
    StepUntil([] { return Views().IsOnShowing(ViewID::UI_TeamBattleTeamView); });
    StepFor(0.5f);
    WinAWave();
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UI_TeamBattleTeamView));
}
