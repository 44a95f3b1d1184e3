/*
 * Checks the arena's manager and its windows: the wait between challenges, prices, rivals, battle
 * records and the rewards for score and best place. Some tests put a fixed answer in the server
 * with Reply and then open a window or click. Others hand answers straight to UpdateArenaData,
 * where only the manager's own rules matter. What the manager keeps from one answer to the next is
 * the point of several tests, so the order of their answers counts.
 */
#include "arena/ArenaMgr.h"
#include "arena/ArenaCfgHelper.h"
#include "arena/ArenaRankRewardView.h"
#include "arena/ArenaScoreView.h"
#include "arena/NetMsg_Arena.h"
#include "arena/UIArena.h"
#include "battle/hud/HurtInfoView.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Slider.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/PutAside.h"
#include "support/ServerTest.h"

#include <atomic>

using namespace ArenaService;
using Arena::ResetBtnType;

namespace
{

class ArenaMgrTest : public ServerTest
{
protected:
    // Answers any arena request with the same bytes, whatever it asks for. The reply is serialized
    // at once and the bytes are captured by value, so the caller may change its message afterwards
    // and call this again.
    void Reply(const MsgArenaResponse& reply)
    {
        server.Run(
            [&](LocalServer::World& world)
            {
                world.services.AddAnswerer(MsgDef::MSG_ARENA,
                                           [bytes = ProtobufHelper::Serialize(reply)](auto&&...) { return bytes; });
            });
    }
    // An answer with the challenges left, the seconds to wait and the price of more challenges.
    // Ending the wait costs 10.
    static MsgArenaResponse Arena(int32_t left, int64_t wait, int32_t price = 0)
    {
        MsgArenaResponse reply;
        reply.set_arenatype(GET_INFO);
        reply.mutable_arenadata()->set_userid("u1");
        reply.mutable_arenadata()->set_remaincount(left);
        reply.mutable_arenadata()->set_cdtime(wait);
        reply.set_resetcost(10);
        reply.set_buytimescost(price);
        return reply;
    }
    static void Open()
    {
        ArenaMgr::Instance().EnterArenaMainView();
        StepUntil([] { return Views().IsOnShowing(UIArena::Id); });
    }
};

} // namespace

TEST_F(ArenaMgrTest, TheWaitCountsDownToTheNextChallenge)
{
    const auto wait = [] { return UiDriver::Text("UI_Arena/BtnLeft/CdTime"); };
    const auto button = [] { return UiDriver::Text("UI_Arena/BtnLeft/BtnReset/Label"); };
    Reply(Arena(2, 3));
    Open();
    std::vector<std::string> shown{wait()};
    EXPECT_EQ(button(), "重置冷却");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/ZhuangShi/Label"), "10");
    // Half a second puts the looks between two ticks, where small shifts in time don't matter.
    // They fall at 1.5, 2.5, 3.5 and 4.5 seconds. The wait ends with 无 (none) and never shows
    // 00:00, and the button turns from ending the wait into asking for other rivals, which costs
    // 0.
    StepFor(0.5f);
    for (int32_t second = 1; second <= 4; ++second)
    {
        StepFor(1);
        shown.push_back(wait());
    }
    EXPECT_EQ(shown, (std::vector<std::string>{"00:03", "00:03", "00:02", "00:01", "无"}));
    EXPECT_EQ(button(), "换一批");
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/ZhuangShi/Label"), "0");
}

TEST_F(ArenaMgrTest, TheWaitGoesOnWhileThePhoneIsPutAside)
{
    Reply(Arena(2, 90));
    Open();
    // 60 of the 90 seconds pass while the phone is away, so 30 are left. The second absence is
    // longer than that, and the wait has to end rather than go below zero.
    PutAside(60);
    StepFor(1.5f);
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/CdTime"), "00:30");
    PutAside(60);
    StepFor(1.5f);
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/BtnReset/Label"), "换一批");
}

TEST_F(ArenaMgrTest, NewRivalsComeWithHisPresentPlace)
{
    // With challenges left and no wait, the button asks for new rivals. Its answer also carries
    // his place, which has to replace the 7 on the screen.
    MsgArenaResponse arena = Arena(5, 0);
    arena.mutable_arenadata()->set_place(7);
    Reply(arena);
    Open();
    arena.mutable_arenadata()->set_place(8); // somebody has taken his
    Reply(arena);
    UiDriver::Click("UI_Arena/BtnLeft/BtnReset");
    AwaitAnswers();
    EXPECT_EQ(UiDriver::Text("UI_Arena/BtnLeft/Power"), "第8名");
}

TEST_F(ArenaMgrTest, WhoMustWaitOrHasNoChallengeLeftIsTold)
{
    const auto challenge = []
    {
        // Lets the tip of an earlier click go away, so that the text read below belongs to this
        // click.
        StepFor(4);
        UiDriver::Click("UI_Arena/TiaoZhan/1/Button");
        return UiDriver::Text("UI_MsgTips/LblContent");
    };
    // He has no challenge left and must wait as well, and the missing challenge is what he is told
    // about. Only with one left does the wait become the reason.
    MsgArenaResponse arena = Arena(0, 500);
    arena.add_listinfo()->set_userid("u2");
    arena.mutable_listinfo(0)->set_name("[ff0000]乙");
    arena.mutable_listinfo(0)->set_modelid(100001);
    Reply(arena);
    Open();
    EXPECT_EQ(challenge(), "今日挑战次数已用完");
    EXPECT_EQ(UiDriver::Text("UI_Arena/MingZi/Label1"), "[ff0000]乙") << "a name is only a name";
    // The answer lists one rival, so the second place on the screen stays hidden.
    EXPECT_FALSE(UiDriver::IsShown("UI_Arena/TiaoZhan/2"));

    arena.mutable_arenadata()->set_remaincount(1);
    ArenaMgr::Instance().UpdateArenaData(arena);
    EXPECT_EQ(challenge(), "冷却中，请稍后再试");
}

TEST_F(ArenaMgrTest, PricesStayUntilThereIsAnotherAndEndWithTheLogout)
{
    // Without challenges left the button sells new ones, even though there is a wait of 5 seconds
    // too.
    ArenaMgr::Instance().UpdateArenaData(Arena(0, 5, 50));
    EXPECT_EQ(ArenaMgr::Instance().GetResetBtnType(), ResetBtnType::BuyTimes);
    // A price of 0 in an answer means that it brings none, so the 50 from before has to stay.
    ArenaMgr::Instance().UpdateArenaData(Arena(0, 5, 0));
    EXPECT_EQ(ArenaMgr::Instance().GetConsumeCost(ResetBtnType::BuyTimes), 50);
    Logout();
    EXPECT_EQ(ArenaMgr::Instance().GetConsumeCost(ResetBtnType::BuyTimes), 0);
    EXPECT_FALSE(ArenaMgr::Instance().GetMyArenaData());
}

TEST_F(ArenaMgrTest, RivalsStayUntilTheServerTellsOthers)
{
    MsgArenaResponse arena = Arena(5, 0);
    arena.add_listinfo()->set_userid("u2");
    // Each case builds on the list that the one before left. CLEAR_TIME comes without rivals and
    // keeps the one there is, CHANGE_ENEMY without rivals empties the list, and BUY_TIMES fills it
    // again.
    const std::tuple<int32_t, bool, size_t> replies[] = {
        {GET_INFO, true, 1}, {CLEAR_TIME, false, 1}, {CHANGE_ENEMY, false, 0}, {BUY_TIMES, true, 1}};
    for (const auto& [type, listsThem, count] : replies)
    {
        MsgArenaResponse reply = arena;
        reply.set_arenatype(type);
        if (!listsThem)
        {
            reply.clear_listinfo();
        }
        ArenaMgr::Instance().UpdateArenaData(reply);
        EXPECT_EQ(ArenaMgr::Instance().GetEnemyList().size(), count) << type;
    }
}

TEST_F(ArenaMgrTest, ANewDayHasNewChallengesToBuy)
{
    MsgArenaResponse arena = Arena(0, 5, 50);
    // After 99 purchases no more are offered. The 0 comes second to show that the refusal ends as
    // soon as the server's count starts again.
    for (const int32_t bought : {99, 0})
    {
        arena.set_buytimes(bought);
        ArenaMgr::Instance().UpdateArenaData(arena);
        ArenaMgr::Instance().ResetBtnClicked();
        const bool isOffered = UiDriver::Text("UI_MsgBox/offset/content") == "是否花费50元宝购买挑战次数？";
        EXPECT_EQ(isOffered, bought == 0) << bought;
        Views().CloseView(ViewID::UIMsgBox);
    }
}

TEST_F(ArenaMgrTest, DamageIsAskedForOnceUntilItsRecordIsGone)
{
    // Atomic, because the server's answerer counts here while the test reads it.
    std::atomic<int32_t> asked = 0;
    server.Run(
        [&](LocalServer::World& world)
        {
            world.services.Add(MsgDef::MSG_ARENA,
                               [&asked](LocalServer::Player&, const MsgArenaRequest& request, MsgArenaResponse& reply)
                               {
                                   reply.set_arenatype(request.arenatype());
                                   // Counts only questions about the damage of record 7, so the
                                   // extra request that look sends is left out.
                                   asked += request.arenatype() == GET_HURT_VALUE && request.recordid() == 7 ? 1 : 0;
                               });
        });
    bool isAnswered = false;
    // Shows the result of record 7, then sends another request and waits for its reply. By then a
    // question about the damage, if there was one, has been counted, so a missing question is
    // noticed as well.
    const auto look = [&]
    {
        UIEventMgr::Raise(Arena::ArenaEvents::ShowBattleResult, std::string("7"));
        isAnswered = false;
        NetMsg_Arena::SendMsgArenaFightStart("", {}, [&] { isAnswered = true; }); // replies come in order
        StepUntil([&] { return isAnswered; });
    };
    // Makes sure that the manager exists before the first event is raised.
    ArenaMgr::Instance();
    look();
    EXPECT_TRUE(Views().IsOnShowing(HurtInfoView::Id));
    look();
    EXPECT_EQ(asked, 1);
    // An empty list drops record 7 and the damage kept with it, so the next look has to ask again.
    ArenaMgr::Instance().UpdateRecordList({});
    look();
    EXPECT_EQ(asked, 2);
}

TEST_F(ArenaMgrTest, ARefusedClaimOnlySaysSo)
{
    const auto toast = [] { return UiDriver::Text("UI_MsgTips/LblContent"); };
    NetMsg_Arena::SendMsgArenaScoreReward(1);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(toast(), "操作失败，请刷新后重试");
    // The first tip has to be gone, or the next wait would end at once on the old one.
    StepFor(4);
    // The reward is named in the request itself, so it would be easy to show it before the server
    // has agreed. A refusal must not open the reward window.
    ArenaMgr::Instance().ReqArenaHistoryRankRewardGain({.stageId = 1, .reward = "5_100"});
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(toast(), "操作失败，请刷新后重试");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIRewardInfo));
    EXPECT_FALSE(Views().IsOnShowing(ArenaScoreView::Id));
}

TEST_F(ArenaMgrTest, TheScoreBringsRewards)
{
    const std::string list = "UI_ArenaScore/offset/Scroll View";
    MsgArenaResponse reply;
    reply.set_arenatype(SCORE);
    // With 5 points and reward 1 taken, the first row is finished, the second can be claimed and
    // the third can't yet.
    reply.set_currentscore(5);
    reply.add_getcount(1);
    Reply(reply);
    NetMsg_Arena::SendArenaScore();
    StepUntil([] { return Views().IsOnShowing(ArenaScoreView::Id); });
    StepFor(0.5f);
    Picture("ArenaScore");
    EXPECT_TRUE(UiDriver::IsShown(list + "/Grid/1/Yiwancheng"));
    EXPECT_TRUE(UiDriver::IsShown(list + "/Grid/2/BtnReward"));
    EXPECT_FALSE(UiDriver::IsShown(list + "/Grid/3/BtnReward"));
    EXPECT_FLOAT_EQ(UiDriver::Find(list)->Get<engine::Slider>()->Value(), 0.5f);

    UiDriver::Click(list + "/Grid/2/BtnReward");
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // The claim has 14 (0e) in field 1 and 2 in field 14, the number of the row that was clicked.
    EXPECT_EQ(Sent(MsgDef::MSG_ARENA), "08 0e 70 02");
    StepFor(2);
    EXPECT_EQ(UiDriver::Text("UI_RewardInfo/Label2"), "") << "it tells nobody to take what he has";
}

TEST_F(ArenaMgrTest, TheBestPlaceBringsRewards)
{
    const std::string list = "UI_ArenaRankReward/offset/RewardStage/grid";
    MsgArenaResponse reply = Arena(5, 0);
    reply.mutable_arenadata()->set_maxplace(8);
    // The answer names 17 before 16, and 99, which has no card. The order expected below shows
    // that the cards don't follow the answer's order and that 99 is passed over.
    for (const int32_t stage : {17, 16, 99})
    {
        auto& view = *reply.mutable_historyreward()->add_rewardview();
        view.set_rewardid(stage);
        view.set_gainreward(stage == 16);
    }
    auto& sum = *reply.mutable_historyreward()->add_rewardsum();
    sum.set_itemid(5);
    sum.set_num(150);
    Reply(reply);
    ArenaMgr::Instance().ReqArenaHistoryRankRewardView();
    StepUntil([] { return Views().IsOnShowing(ArenaRankRewardView::Id); });
    StepFor(0.5f);
    Picture("ArenaRankReward");
    std::string order;
    for (const auto* const card : UiDriver::Find(list)->Children())
    {
        order += card->Name();
    }
    EXPECT_EQ(order, "16171514131211");
    EXPECT_TRUE(UiDriver::IsShown(list + "/16/GainedSprite"));
    EXPECT_FALSE(UiDriver::IsShown(list + "/14/fx_liu")) << "for place 5 or better";
    // Both cards can be clicked but give only a tip: 16 was taken already, and 14 is beyond his
    // best place, 8.
    UiDriver::Click(list + "/16/Table/Cell_5");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "已经领取过了");
    StepFor(4);
    UiDriver::Click(list + "/14/Table/Cell_5");
    EXPECT_EQ(UiDriver::Text("UI_MsgTips/LblContent"), "历史最高排名还没有达到");

    ArenaMgr::Instance().ReqArenaHistoryRankRewardGain(*ArenaHistoryRewardCfgHelper::Instance().GetAllCfg()[2]);
    StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
    // Field 1 is 16 (10) and field 15 is 15 (0f), the stage of the third entry in the table.
    EXPECT_EQ(Sent(MsgDef::MSG_ARENA), "08 10 78 0f");
}
