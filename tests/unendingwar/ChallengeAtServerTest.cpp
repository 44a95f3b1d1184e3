/*
 * Plays one stage against a server: from the main screen into the challenge, to the lineup and
 * back, into battle, through a win and on to the chest. The steps build on each other, so each
 * screen must have arrived before the next click. Where the time needed is unknown, the test steps
 * until a condition holds.
 */
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/LoadSceneLogic.h"
#include "support/ServerTest.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/NetMsg_UnendingWar.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIUnendingWarView.h"

namespace
{

class ChallengeAtServerTest : public ServerTest
{
protected:
    static void WaitForScreen()
    {
        // The order matters: an empty loading list says little until the view is showing, as it
        // may also be empty before loading has begun.
        StepUntil([] { return Views().IsOnShowing(UIMagicFamChallengeView::Id); }, Frame);
        StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
        StepFor(5);
    }
};

} // namespace

TEST_F(ChallengeAtServerTest, AWonStageLeadsToItsChest)
{
    constexpr const char* Challenge = "UI_MagicFamChallenge/offset/Table/Part_MagicItems_0/Btn_Challenge";

    StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1) != nullptr; });
    ShowMainScreen();
    NetMsg_UnendingWar::getInfoRequest();
    StepFor(0.5f);
    UiDriver::Click("Part_FamItem_1/Btn_Challenge");
    WaitForScreen();
    Picture("UnendingWarFirstStage");
    UiDriver::Click(Challenge);
    StepUntil([] { return Views().IsOnShowing(ViewID::EmbattleView); }, Frame);
    StepFor(1);
    Picture("UnendingWarLineup");
    Views().ReturnView();
    StepFor(1);
    Picture("UnendingWarBackFromLineup");
    // The same button is pressed again to show that coming back from the lineup leaves the
    // challenge usable.
    UiDriver::Click(Challenge);
    StepUntil([] { return Views().IsOnShowing(ViewID::EmbattleView); }, Frame);
    StepFor(1);
    UiDriver::Click("SingleTeamOperate/FuncKey");
    StepFor(0.5f);
    UiDriver::Click("RightButton");
    StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
    StepFor(3);
    Picture("UnendingWarBattle");
    // The win is handed straight to the result manager instead of being fought out, once the
    // battle has its players.
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
    StepUntil([] { return UiDriver::IsShown("UI_MagicFamWin/offset/BtnList/Btn_Next"); }, Frame);
    Picture("UnendingWarFirstWin");
    UiDriver::Click("UI_MagicFamWin/offset/BtnList/Btn_Next");
    // The win view must be gone first, so that the wait after it concerns the challenge screen
    // underneath.
    StepUntil([] { return !Views().IsOnShowing(ViewID::UI_MagicFamWin); }, Frame);
    WaitForScreen();
    Picture("UnendingWarFirstChest");
    EXPECT_TRUE(UiDriver::IsShown("OpenNotice/shou"));

    UiDriver::Click("UI_MagicFamChallenge/offset/Btn_Back");
    StepUntil([] { return Views().IsOnShowing(UIUnendingWarView::Id); }, Frame);
}
