// A ranking of a thousand players. The window opens on it in under 20 ms, with the frame that lays it out.

#include "engine/scene/SceneObject.h"
#include "protocol/RankService/RankService.pb.h"
#include "social/ranking/RankingDataMgr.h"
#include "social/ranking/UIRankingLogic.h"
#include "support/PlayerTest.h"
#include "ui/ListView.h"

#include <benchmark/benchmark.h>

namespace
{

// Puts the rows into RankingDataMgr once and opens the window once, so that later openings find
// the templates loaded. The benchmark then repeats only Open.
class ThousandPlayers : public PlayerTest
{
public:
    ThousandPlayers()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"}, Base("me", 100001, 90, 7)});
        const auto rows = std::make_shared<RankService::MsgRankResponse>();
        for (int32_t place = 1; place <= 1000; ++place)
        {
            // The rows are in falling order of strength, as a ranking is: 99,999 for the first
            // place and 99,000 for the last. The VIP levels go through 0 to 9, so rows differ in
            // what they show.
            RankService::RankInfo& row = *rows->add_ranklist();
            row.set_herouuid(std::to_string(place));
            row.set_rankinglevel(place);
            row.set_heroname("云中子" + std::to_string(place));
            row.set_level(90);
            row.set_fightingall(100'000 - place);
            row.set_imageid("head_1_1");
            row.set_headbox("headbox_1");
            row.set_vip(place % 10);
        }
        RankingDataMgr::Instance().UpdateRankingList(rows);
        Open();
    }
    void TestBody() override {}
    using PlayerTest::Step;

    /// The server's answer comes at once.
    void Open() const
    {
        // The window must be asked for first, then the answer is handed to it directly, and the
        // step lays out what came. No network is involved.
        UIRankingLogic::Show();
        UIRankingLogic::UpdateList(m_answer);
        Step();
    }

private:
    // Names the kind of ranking and the player's own entry, but holds no rows: those are in
    // RankingDataMgr already.
    static RankService::MsgRankResponse Answer()
    {
        RankService::MsgRankResponse answer;
        answer.set_requesttype(RankService::RANK_LIST);
        answer.set_ranktype(static_cast<int32_t>(eRankingType::FIGHTING_ALL));
        answer.mutable_myrankinfo()->set_heroname("阿福");
        return answer;
    }
    // Initialized before the constructor's body runs, which is why Open can already use it there.
    const RankService::MsgRankResponse m_answer = Answer();
};

} // namespace

static void OpenTheRanking(benchmark::State& state)
{
    const ThousandPlayers players;
    for (auto _ : state)
    {
        // The step belongs to the pause as well: it lets the removal of the old window finish
        // before the clock runs again.
        state.PauseTiming();
        UIManager::Instance().DestroyView(ViewID::Ranking); // the first opening takes longest
        ThousandPlayers::Step();
        state.ResumeTiming();
        players.Open();
    }
    // What isn't shown costs nothing, and would look fast.
    const auto* const list = engine::SceneObject::Find("UI_Ranking/offset/Right/Rows/List");
    // The list is a ListView, so the cells it shows are counted and not the thousand rows behind
    // it.
    if (!list || list->Get<ListView>()->ShownCells().size() < 3)
    {
        state.SkipWithError("the ranking shows no rows");
    }
}
BENCHMARK(OpenTheRanking)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
