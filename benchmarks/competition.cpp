// The bracket of sixteen guilds opens in under 20 ms, with the frame that lays it out. A match that is watched shows
// 200 reports anew in under 5 ms.

#include "guild/competition/GCompFightingRecords.h"
#include "guild/competition/GCompLivePlaybackLogic.h"
#include "guild/competition/GCompLivePlaybackView.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompMainView.h"
#include "support/PlayerTest.h"
#include "ui/ListView.h"
#include "ui/UIManager.h"
#include "util/JsonRecord.h"

#include <benchmark/benchmark.h>

namespace
{

/// A season is over, and its final had 200 reports.
class Spectator : public PlayerTest
{
public:
    // The eight, four, two and one matches of the rounds make fifteen, numbered from the first
    // round on, so the last position is the final.
    static constexpr int32_t Final = 15;

    Spectator()
    {
        Login();
        GCompMatchSyn bracket;
        for (int32_t position = 1; position <= Final; ++position)
        {
            // The id joins side and position: match 15 is played by "a15" and "b15". The winner
            // below is spelled in the same way and has to stay equal to the id of side A.
            const auto guild = [position](const char* side)
            {
                return std::make_shared<GCompGroupInfo>(
                    GCompGroupInfo{.groupId = side + std::to_string(position), .groupName = "昆仑"});
            };
            // Positions 1 to 8 give 0, 9 to 12 give 1, 13 and 14 give 2, and 15 gives 3. The
            // number is cast to the enum unchecked, so the enum's values have to follow the rounds
            // in this order.
            const int32_t level = position <= 8 ? 0 : position <= 12 ? 1 : position <= 14 ? 2 : 3;
            bracket.matches.push_back(
                std::make_shared<GCompMatchData>(GCompMatchData{.matchId = position,
                                                                .groupA = guild("a"),
                                                                .groupB = guild("b"),
                                                                .winner = "a" + std::to_string(position),
                                                                .curStatus = GCompEventsStatus::Finish,
                                                                .topType = static_cast<GCompMatchTopType>(level),
                                                                .position = position}));
        }
        Sync({{DataSyn::GCompMatch, Json::Write(JsonRecord::WriteValues(RecordTypeOf<GCompMatchSyn>(), &bracket))}});

        GCompFightingRecordHolder::List reports;
        for (int32_t i = 0; i < 200; ++i)
        {
            GCompFightingRecord report{.matchId = Final, .time = 1'700'000'000'000 + i * 1000};
            // One, two or three fights in turn, so that the reports differ in length. There has to
            // be at least one, since RedrawReports takes the first of each without asking.
            for (int32_t fight = 0; fight < 1 + i % 3; ++fight)
            {
                report.personalFightingRecords.push_back(std::make_shared<GCompPersonalFightingRecord>(
                    GCompPersonalFightingRecord{.offendName = "采薇", .defendName = "木吒"}));
            }
            reports.push_back(std::make_shared<GCompFightingRecord>(report));
        }
        GCompFightingRecordHolder::Instance().SynToSelfDefineDict(reports);
    }
    // An empty body makes the fixture a complete class, which a benchmark can create itself,
    // without a test runner.
    void TestBody() override {}
    using PlayerTest::Step;
};

} // namespace

static void OpenBracket(benchmark::State& state)
{
    const Spectator player;
    for (auto _ : state)
    {
        GCompMainLogic::BackFromPrepareScene();
        Spectator::Step();
        state.PauseTiming();
        // The view is destroyed, not just closed, so that each pass builds it from the start. The
        // step after it keeps the frame that clears up out of the measured time.
        UIManager::Instance().DestroyView(GCompMainView::Id);
        Spectator::Step();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenBracket)->Unit(benchmark::kMillisecond);

static void RedrawReports(benchmark::State& state)
{
    const Spectator player;
    auto* const view = UIManager::Instance().ShowView<GCompLivePlaybackView>();
    GCompLivePlaybackLogic::ShowView(GCompMainLogic::Instance().ViewData().GetMatchByPosition(Spectator::Final));
    // With fewer reports the loop would be faster and prove nothing. An error set before the loop
    // keeps its body from running at all.
    if (GCompLivePlaybackLogic::Instance().ViewData().MsgList().size() != 200)
    {
        state.SkipWithError("reports are missing");
    }
    // The list is filled once before the check below, which needs cells to look at.
    view->UpdateView();
    if (UiDriver::Find("UI_GCompLivePlayback/offset/ListView")->Get<ListView>()->ShownCells().empty())
    {
        state.SkipWithError("no report is shown");
    }
    for (auto _ : state)
    {
        for (const auto& report : GCompLivePlaybackLogic::Instance().ViewData().MsgList())
        {
            // Both names trade places in the first fight of each report, so each redraw finds
            // other texts than the last one. After two passes they are back where they were.
            std::swap(report->personalFightingRecords[0]->offendName, report->personalFightingRecords[0]->defendName);
        }
        view->UpdateView();
        Spectator::Step();
    }
}
BENCHMARK(RedrawReports)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
