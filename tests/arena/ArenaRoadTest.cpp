#include "arena/ArenaEmbattleLogic.h"
#include "arena/ArenaMgr.h"
#include "arena/ArenaRankTipView.h"
#include "arena/UIArena.h"
#include "arena/UIArenaEnemyInfo.h"
#include "arena/UIArenaRecord.h"
#include "arena/UIPVPEntry.h"
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyUtil.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

using namespace ArenaService;

namespace
{

/// The player on his way through the arena, at the server.
class ArenaRoadTest : public ServerTest
{
protected:
    static void See(ViewID view)
    {
        StepUntil([view] { return Views().IsOnShowing(view) && !Views().IsOnShowing(ViewID::NewUIWaiting); }, Frame);
        StepFor(0.5f);
    }
    static void EnterArena()
    {
        ShowMainScreen();
        UiDriver::Click("BtnArena");
        See(UIPVPEntry::Id);
        Picture("PvpEntry");
        UiDriver::Click("UI_PVPEntry/Zuo");
        See(UIArena::Id);
    }
};

} // namespace

TEST_F(ArenaRoadTest, AWonFightLeadsUpTheLadder)
{
    EnterArena();
    Picture("Arena");
    UiDriver::Click("UI_Arena/TiaoZhan/1/Button");
    See(ViewID::EmbattleView);
    Picture("ArenaAttack");
    UiDriver::Click("SingleTeamOperate/FuncKey");
    StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
    StepFor(3);
    Picture("ArenaBattle");
    BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
    See(ArenaRankTipView::Id);
    StepFor(1);
    Picture("ArenaRankTip");
    UiDriver::Click("UI_ArenaRankTip/ConfirmBtn");
    StepUntil([] { return UiDriver::IsShown("UI_BattleResult/ToIndex"); }, Frame);
    StepFor(1);
    UiDriver::Click("UI_BattleResult/ToIndex");
    See(UIArena::Id);
    Picture("ArenaAfterwards");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第22名");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/RemainCnt"), "4/5");

    UiDriver::Click("UI_Arena/BtnLeft/btns/BtnRecord");
    See(UIArenaRecord::Id);
    Picture("ArenaRecord");
    UiDriver::Click("UI_ArenaRecord/offset/Scroll View/Grid/Widget_0/Head");
    See(UIArenaEnemyInfo::Id);
    Picture("ArenaEnemyInfo");
}
