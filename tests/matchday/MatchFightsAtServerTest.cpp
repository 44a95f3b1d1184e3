#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tests/matchday/MatchDayTest.h"

using BattleEnums::eBattleStatus;

namespace
{

/// Fights of a match day, from the meeting ground and back to it. Nobody waits for the end of a battle.
class MatchFightsAtServerTest : public MatchDayTest
{
protected:
    std::string Sent() const { return ServerTest::Sent(MsgDef::MSG_GROUP_COMPETITION_BATTLE); }

    static void Tap(const std::string& path)
    {
        StepUntil([&] { return UiDriver::IsShown(path) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
        UiDriver::Click(path);
    }
    /// The lineup as it stands.
    static void ConfirmLineup()
    {
        Tap("SingleTeamOperate/FuncKey");
        StepFor(0.5f);
        if (UiDriver::IsShown("UI_MsgBox"))
        {
            UiDriver::Click("UI_MsgBox/offset/RightButton");
        }
    }
    static void AwaitBattle()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::GCompBattle); }, Frame);
        StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
    }
    static void EndBattle(eBattleStatus status)
    {
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), status, true);
    }
};

} // namespace

TEST_F(MatchFightsAtServerTest, APersonalFightLeadsBackToTheMeetingGround)
{
    BeginDay(4);
    Enter();
    Tap("UI_GCompPrepare/offset/BtnFight");
    StepFor(1);
    Picture("PersonalLineup");
    ConfirmLineup();
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompPersonalMatching); }, Frame);
    StepFor(0.5f);
    Picture("PersonalMatching");
    StepUntil([] { return GCompMatchBattleSynDataHolder::Instance().GetMatchBattleData() != nullptr; }, Frame);
    StepFor(0.5f);
    Picture("PersonalMatched");
    GCompEmbattleHelper::ToBattle({});
    AwaitBattle();
    StepFor(3);
    Picture("PersonalFight");
    EndBattle(eBattleStatus::Win);
    StepUntil([] { return Views().IsOnShowing(ViewID::GCompBattleResult); }, Frame);
    EXPECT_EQ(Sent(), "08 03 1a 02 08 01");
    StepFor(1);
    Picture("PersonalResult");
    StepFor(10);
    See("PrepareGroup");
    StepFor(1);
    Picture("BackOnGround");
}
