#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaBattlefieldLogic.h"
#include "peakarena/PeakArenaBattlefieldView.h"
#include "peakarena/PeakArenaScoreRewardLogic.h"
#include "peakarena/PeakArenaTeamItem.h"
#include "peakarena/PeakArenaView.h"
#include "peakarena/PeakChoiceEnemyView.h"
#include "peakarena/PeakEnemyInfoView.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/ServerTest.h"

using namespace PeakArenaService;

namespace
{

/// The windows with the server's own data. Their streams lead where the test wants.
class PeakArenaWindows : public ServerTest
{
protected:
    static constexpr int32_t Command = MsgDef::MSG_PEAK_ARENA;

    /// Runs a request and waits for its reply.
    template <class Request, class... Args>
    static void Ask(Request request, Args... args)
    {
        bool isThere = false;
        request(args..., [&isThere] { isThere = true; });
        StepUntil([&isThere] { return isThere; });
    }
    static PeakArenaData& Data() { return PeakArenaDataMgr::Data(); }
    static void ShowMain(PeakArenaView::Binder binder = {})
    {
        PeakArenaView::Show(PeakArenaDataMgr::DataUpdator(), std::move(binder));
        StepFor(0.3f);
    }
    static std::string MainText(const std::string& path) { return UiDriver::Text("UI_PeakArena/offset/" + path); }
};

} // namespace

TEST_F(PeakArenaWindows, TheMainWindowTellsWhatItsButtonDoes)
{
    Ask([](auto done) { NetMsg_PeakArena::SendMsgGetPeakArenaData(done); });
    ShowMain();
    Picture("PeakArena");
    EXPECT_EQ(MainText("Left/Btn_Challenge/Label"), "挑战");
    EXPECT_FALSE(UiDriver::IsShown("UI_PeakArena/offset/Left/Speed"));
    EXPECT_EQ(MainText("Left/TodayTime"), "今日挑战：5/5");
    EXPECT_EQ(MainText("Left/Cd"), "");

    Data().resetCost = 20;
    PeakArenaDataMgr::UpdateCdTime(3725);
    PeakArenaDataMgr::FireData();
    EXPECT_EQ(MainText("Left/Cd"), "冷却时间：01:02:05");
    EXPECT_EQ(MainText("Left/Btn_Reset/Label"), "重置冷却");
    EXPECT_EQ(MainText("Left/Speed/number"), "20");

    Data().challengeCount = 5;
    Data().currentBuyCost = 50;
    PeakArenaDataMgr::FireData();
    EXPECT_EQ(MainText("Left/Btn_Buy/Label"), "购买次数") << "whatever the waiting";
    EXPECT_EQ(MainText("Left/Speed/number"), "50");
}

TEST_F(PeakArenaWindows, HeSeesWhomHeChallengesButNotTheSecretTeams)
{
    Ask([](auto done) { NetMsg_PeakArena::SendMsgGetPeakArenaData(done); });
    Ask([](auto done) { NetMsg_PeakArena::ReqChangeEnemys(done); });
    PeakChoiceEnemyView::Show(PeakArenaDataMgr::DataUpdator());
    StepFor(0.3f);
    Picture("PeakArenaEnemys");
    Ask([](auto done) { NetMsg_PeakArena::ReqEnemyInfo(Data().enemyList[0]->userid(), done); });
    PeakEnemyInfoView::Show(PeakArenaDataMgr::DataUpdator());
    StepFor(0.3f);
    Picture("PeakArenaEnemyInfo");
}
