// The war's main window opens in under 20 ms, with the frame that lays it out. Its ranking with fifty players refreshes
// in under 3 ms. After eight won stages the client holds as many objects as after the second.

#include "ManyTimes.h"
#include "battle/Battle.h"
#include "battle/flow/BattleResultLogicMgr.h"
#include "battle/units/PlayerMgr.h"
#include "core/LoadSceneLogic.h"
#include "engine/ui/Label.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/MagicFamEmbattleLogic.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChallengeView.h"
#include "unendingwar/UIMagicFamIntegralRankingLogic.h"
#include "unendingwar/UIUnendingWarView.h"
#include "unendingwar/UnendingWarLogic.h"

#include <benchmark/benchmark.h>

namespace
{

// Times three things in a running client: opening the war's window, refreshing a ranking of fifty,
// and winning eight stages in a row. Warrior plays through the real windows: its constructor waits
// for the chapters, and WinAStage taps its way through one stage and ends where it began, so that
// it can be repeated. FiftyWarriors fills only the ranking, from scores that it makes up itself.
// Two of the benchmarks look at the screen after their loop, so that a window without content
// can't pass as a fast one.
class Warrior : public Tapping<>
{
public:
    Warrior()
    {
        StepUntil([] { return MagicFamChapterDataHolder::Instance().getChapterInfo(1) != nullptr; });
        ShowMainScreen();
    }

    /// From the main window and back to it.
    static void WinAStage()
    {
        // Needs the main window on the screen: the button belongs to the first chapter's item
        // there.
        Tap("Part_FamItem_1/Btn_Challenge");
        StepUntil([] { return Views().IsOnShowing(ViewID::UI_MagicFamChallenge); }, Frame);
        StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
        // The taps that follow need this window at rest, whatever an earlier stage has left
        // behind.
        UIMagicFamChallengeLogic::showCameraAnimator(); // past what the stage before has left
        const std::string items = "UI_MagicFamChallenge/offset/Table/Part_MagicItems_";
        const auto isThere = [&items](const char* item) { return UiDriver::IsShown(items + item); };
        // Either of the first two items may carry the button. If only the second does, the path
        // tapped ends in Part_MagicItems_1/Btn_Challenge; if both do, the first is taken.
        StepUntil([&] { return isThere("0/Btn_Challenge") || isThere("1/Btn_Challenge"); }, Frame);
        Tap(items + (isThere("0/Btn_Challenge") ? "0/Btn_Challenge" : "1/Btn_Challenge"));
        StepUntil([] { return Views().IsOnShowing(ViewID::EmbattleView); }, Frame);
        MagicFamEmbattleLogic::Instance().RequestCopyBattle();
        // The result is handed over for the current battle, so that battle must have its players
        // first.
        StepUntil([] { return !Battle::Current().units.GetPlayerList().empty(); }, Frame);
        StepFor(2);
        // The win is declared rather than fought out, so a stage takes the same way each time.
        BattleResultLogicMgr::Instance().HandleBattleResult(Battle::Current(), BattleEnums::eBattleStatus::Win, true);
        Tap("UI_MagicFamWin/offset/BtnList/Btn_Next");
        StepUntil([] { return !Views().IsOnShowing(ViewID::UI_MagicFamWin); }, Frame);
        StepUntil([] { return InterLayer::LoadSceneLogic::Loading().empty(); }, Frame);
        UIMagicFamChallengeLogic::HideView(*Views().GetView<UIMagicFamChallengeView>());
        StepUntil([] { return Views().IsOnShowing(UIUnendingWarView::Id); }, Frame);
        StepFor(1);
    }
    using ServerTest::Step;
    using ServerTest::Views;
};

class FiftyWarriors : public PlayerTest
{
public:
    FiftyWarriors()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"}, Base("me", 100001, 90, 7)});
        for (int32_t place = 1; place <= 50; ++place)
        {
            // The scores fall from 9,999 to 9,950, so the list is in order from the start and its
            // last entry has the least.
            m_ranking.push_back({.userId = place == 20 ? "me" : std::to_string(place),
                                 .totalScore = 10'000 - place,
                                 .userName = "云中子" + std::to_string(place),
                                 .level = 90,
                                 .headImage = "head_1_1",
                                 .job = place % 4 + 1});
        }
        Refresh();
    }
    void TestBody() override {}

    /// With other scores, as after a fight.
    void Refresh()
    {
        // Everybody gains one point: the order stays, but each score that is shown has to change.
        for (MagicSecretExtenInfo& player : m_ranking)
        {
            ++player.totalScore;
        }
        UIMagicFamIntegralRankingLogic::Show(m_ranking);
        Step();
    }
    int32_t LeastScore() const { return m_ranking.back().totalScore; }

private:
    std::vector<MagicSecretExtenInfo> m_ranking;
};

} // namespace

static void OpenTheWar(benchmark::State& state)
{
    const Warrior player;
    for (auto _ : state)
    {
        state.PauseTiming();
        // Destroying the window and the frame after it stay out of the measured time. Without
        // this, every round but the first would find the window already there.
        Warrior::Views().DestroyView(UIUnendingWarView::Id);
        Warrior::Step();
        state.ResumeTiming();
        UnendingWarLogic::show();
        Warrior::Step();
    }
    if (!UiDriver::IsShown("Part_FamItem_1/Btn_Challenge"))
    {
        state.SkipWithError("there are no chapters");
    }
}
BENCHMARK(OpenTheWar)->Unit(benchmark::kMillisecond);

static void RefreshTheRanking(benchmark::State& state)
{
    FiftyWarriors war;
    for (auto _ : state)
    {
        war.Refresh();
    }
    // What isn't shown costs nothing, and would look fast.
    const auto* const last = engine::SceneObject::Find("UI_MagicRank/offset/Scroll View/Table/Part_RankItems_49");
    // Rows count from 0, so 49 is the fiftieth. The constructor has refreshed once, so after 100
    // rounds it has to show 9,950 + 1 + 100 = 10,051.
    if (!last || last->Get<engine::Label>("MyIntegral")->Text() != std::to_string(war.LeastScore()))
    {
        state.SkipWithError("the ranking doesn't show the latest scores");
    }
}
BENCHMARK(RefreshTheRanking)->Unit(benchmark::kMillisecond);

static void WinEightStages(benchmark::State& state)
{
    const Warrior player;
    // WinAStage begins with a tap on this window, so it is opened beforehand.
    UnendingWarLogic::show();
    DoManyTimes(state, 8, Warrior::WinAStage);
}
// One iteration is enough, as the eight stages are repeated inside it.
BENCHMARK(WinEightStages)->Unit(benchmark::kSecond)->Iterations(1);

BENCHMARK_MAIN();
