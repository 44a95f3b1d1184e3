/*
 * Checks what the server keeps of a player's guides and plots: a step pays its item a single time,
 * a beginner gets no saved guide progress, and a flood of invented ids is cut down. The tests go
 * through a request or call the functions of Progress.h directly, then read the reply that was
 * filled.
 */
#include "ServiceTest.h"

#include "localserver/services/Progress.h"
#include "protocol/ClientView/ClientView.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/GameTypes.h"

using GuidanceService::GuidanceRequest;
using GuidanceService::GuidanceResponse;

using LocalServerProgress = ServiceTest;

TEST_F(LocalServerProgress, AStepOfAGuidePaysOnce)
{
    constexpr int32_t Pill = 801001;
    const auto pillsFor = [this](int32_t step)
    {
        const int64_t before = player.Amount(Pill);
        GuidanceRequest request;
        request.set_requesttype(GuidanceRequest::GiveItem);
        request.set_giveactionid(step);
        Ask<GuidanceResponse>(MsgDef::MSG_NEW_GUIDE, request);
        // The difference in pills is the result, so a refused step shows as 0 whatever the reply
        // says.
        return player.Amount(Pill) - before;
    };
    EXPECT_EQ(pillsFor(101), 1);
    EXPECT_EQ(pillsFor(102), 1);
    EXPECT_EQ(pillsFor(101), 0);
    EXPECT_EQ(pillsFor(99'999), 0) << "no guide has it";
}

TEST_F(LocalServerProgress, OnlyWhoBeganFurtherOnNeedsNoGuide)
{
    world.hasGuides = true;
    const auto guides = [](localserver::Player& who)
    {
        GuidanceResponse reply;
        localserver::FillGuidance(who, reply);
        return reply.savedprogress_size();
    };
    player.Give(static_cast<int32_t>(eSpecialItemId::PlayerExp), player.ExperienceFor(1));
    // No saved entries means that the guides still run for him; entries would tell that they are
    // done.
    EXPECT_EQ(guides(player), 0) << "he left after his first fight, and the guide goes on";
    EXPECT_GT(guides(world.AddPlayer(world.AddAccount("b", "1"), 1, "阿宁", 0, 20)), 0);
}

TEST_F(LocalServerProgress, MadeUpProgressDoesNotPileUp)
{
    ClientView::ClientViewData progress;
    for (int32_t i = 0; i < 3000; ++i)
    {
        // 3000 different plot ids and 3000 different guide ids go in, so repeated ids can't
        // explain the smaller numbers that come out.
        progress.add_plotprog()->set_plotid(std::to_string(i));
        progress.add_guideprog()->set_guideid(100'000 + i);
    }
    localserver::SaveProgress(player, progress);
    PlotView::PlotResponse plots;
    localserver::FillPlots(player, plots);
    EXPECT_EQ(plots.savedprogress_size(), 1000);
    GuidanceResponse guides;
    localserver::FillGuidance(player, guides);
    EXPECT_LT(guides.savedprogress_size(), 100);
}
