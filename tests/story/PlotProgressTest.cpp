/*
 * Follows the news of finished plots from the client to the server and back. A hook on the local
 * server writes down which plots each request carries in its header, and Ask sends a request and
 * returns what was written since the last one. Progress is repeated until a request that carried
 * it has been answered, and after that it is left out.
 */
#include "net/RequestSender.h"
#include "protocol/ClientView/ClientView.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/request/request.pb.h"
#include "story/NetMsg_PlotRec.h"
#include "story/PlotPlayMgr.h"
#include "support/ServerTest.h"

/// What the requests tell the server of finished plots.
class PlotProgressTest : public ServerTest
{
protected:
    PlotProgressTest()
    {
        server.Run(
            [this](LocalServer::World& world)
            {
                // Each request gives one pair of brackets, even when it carries no plot. A
                // finished plot has the progress -1, so it reads "110102_chase-1 ".
                world.onRequest = [this](const auto&, const request::Request& request)
                {
                    reports += "[";
                    for (const auto& plot : request.header().clientgenerated().plotprog())
                    {
                        reports += plot.plotid() + std::to_string(plot.progress()) + " ";
                    }
                    reports += "]";
                };
            });
    }
    ~PlotProgressTest() override
    {
        // The hook holds this object, so it has to be replaced before the object's string is gone,
        // while the server of the base class still runs.
        server.Run([](LocalServer::World& world) { world.onRequest = [](const auto&, const auto&) {}; });
    }

    static void FinishPlot(const std::string& plot)
    {
        ASSERT_TRUE(PlotPlayMgr::Instance().StartPlay(plot));
        PlotPlayMgr::Instance().EndPlot();
    }
    /// Sends a request and waits for its end.
    std::string Ask()
    {
        bool hasEnded = false;
        NetMsg_PlotRec::GetVerifyProgress([&] { hasEnded = true; });
        StepUntil([&] { return hasEnded; });
        std::string told;
        // The text is taken and emptied on the server's thread, where the hook also writes it, so
        // the two cannot collide.
        server.Run([&](LocalServer::World&) { told = std::exchange(reports, ""); });
        return told;
    }

private:
    std::string reports; // belongs to the server's thread
};

TEST_F(PlotProgressTest, ReachesTheServerOnce)
{
    FinishPlot("110102_chase");
    FinishPlot("110201_help");
    EXPECT_EQ(Ask(), "[110102_chase-1 110201_help-1 ]");
    EXPECT_EQ(Ask(), "[]");
}

TEST_F(PlotProgressTest, IsToldAgainWhenTheRequestFails)
{
    FinishPlot("110102_chase");
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_PLOT});
    // The refused request did carry the plot. Its report is dropped here, so that the next line
    // sees the repetition by itself.
    Ask();
    EXPECT_EQ(Ask(), "[110102_chase-1 ]");
    EXPECT_EQ(Ask(), "[]");

    FinishPlot("110201_help");
    RequestSender::SendEmptyMessage(MsgDef::MSG_HeartBeat); // nobody answers it, so it may be lost
    // Two brackets: the heartbeat told the plot first, but without an answer that proves nothing,
    // so the next request tells it again.
    EXPECT_EQ(Ask(), "[110201_help-1 ][110201_help-1 ]");
    EXPECT_EQ(Ask(), "[]");
    log.Clear();
}

TEST_F(PlotProgressTest, OfOneAccountReachesNoOther)
{
    FinishPlot("110102_chase");
    ASSERT_TRUE(PlotPlayMgr::Instance().StartPlay("110102_0"));
    // Logging out must clear finished plots and also stop the one that is running, without
    // counting it as complete.
    Logout();
    const PlotPlayMgr& plots = PlotPlayMgr::Instance();
    EXPECT_FALSE(plots.IsPlaying());
    EXPECT_FALSE(plots.IsPlotComplete("110102_chase"));
    EXPECT_FALSE(plots.IsPlotComplete("110102_0"));
    request::RequestHeader header;
    header.set_seqid(1);
    PlotPlayMgr::Instance().SetPlotRecord(header);
    EXPECT_FALSE(header.has_clientgenerated());
}

TEST_F(PlotProgressTest, OnlyFinishedPlotsCount)
{
    PlotView::PlotResponse saved;
    // Only -1 stands for finished; 3 is a plot left in the middle.
    const std::pair<const char*, int32_t> plots[] = {{"done", -1}, {"begun", 3}};
    for (const auto& [id, progress] : plots)
    {
        saved.add_savedprogress()->set_plotid(id);
        saved.mutable_savedprogress()->rbegin()->set_progress(progress);
    }
    NetMsg_PlotRec::SetProgress(saved);
    EXPECT_TRUE(PlotPlayMgr::Instance().IsPlotComplete("done"));
    EXPECT_FALSE(PlotPlayMgr::Instance().IsPlotComplete("begun"));

    int finished = 0;
    NetMsg_PlotRec::GetProgress([&] { ++finished; });
    StepUntil([&] { return finished == 1; });
    NetMsg_PlotRec::GetProgress([&] { ++finished; });
    // No step lies between call and check, so the second answer has to come within the call
    // itself.
    EXPECT_EQ(finished, 2) << "known already";
}
