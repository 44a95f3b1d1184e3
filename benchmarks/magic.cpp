// With 300 weapons and pieces the screen has to open in less than 20 ms and another entry to show in less than 5 ms;
// the choice for the battle opens in less than 50 ms. Idle, the screen costs less than 2 ms a frame, and less than 15
// ms with its drawing.

#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "magic/MagicMainLogic.h"
#include "magic/MagicUtil.h"
#include "playerdata/tagItemData.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

// Fills the bag, loads the main city and opens both screens once, so that the timed openings find
// their templates loaded. The benchmarks that open a screen close it again with the clock stopped;
// the others leave it open and time what happens on it.
class ManyWeapons : public PlayerTest
{
public:
    ManyWeapons()
    {
        std::vector<Record> records{Base("me", 100001, 60, 7)};
        constexpr int32_t Items[] = {602001, 602002, 602003, 602101, 602102, 604001};
        for (int32_t i = 0; i < 300; ++i)
        {
            // The doubled braces are for fmt, which prints each pair as one. The record for
            // USER_MAGIC below isn't formatted and has single ones.
            constexpr const char* json = R"({{"id":"w{}","modelId":{},"count":1,"allExtendAttr":{{"2":"{}"}}}})";
            // The six models take turns, fifty entries each, and the attribute runs from 1 to 60.
            // Entry 61 is "w61" with 602002 and "2".
            records.push_back(
                {DataSyn::USER_ITEM_BAG, fmt::format(json, i, Items[i % 6], i % 60 + 1), 1, DataSyn::UPDATE_LIST});
        }
        records.push_back(
            {DataSyn::USER_MAGIC, R"({"id":"own","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"});
        Sync(records);
        engine::Scene::Load("MainCitynew");
        StepFor(0.5f);
        // They load their templates.
        MagicMainLogic::Show();
        Close(ViewID::UI_MagicNew);
        MagicBattleReplaceLogic::Show({});
        Close(ViewID::UI_MagicBattleReplace);
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::StepFor;
    using PlayerTest::Views;
    static void Close(ViewID view)
    {
        Views().CloseView(view);
        // These frames let the closing finish here, so that its rest doesn't fall into the next
        // timed opening.
        StepFor(0.1f);
    }
};

} // namespace

static void OpenWeaponScreen(benchmark::State& state)
{
    const ManyWeapons weapons;
    for (auto _ : state)
    {
        // Only the call itself is timed. No frame follows before the clock stops, so work that
        // waits for the next frame isn't counted.
        MagicMainLogic::Show();
        state.PauseTiming();
        ManyWeapons::Close(ViewID::UI_MagicNew);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenWeaponScreen)->Unit(benchmark::kMillisecond);

static void ShowAnotherWeapon(benchmark::State& state)
{
    const ManyWeapons weapons;
    MagicMainLogic::Show();
    MagicMainLogic& logic = MagicMainLogic::Instance();
    // Fetched once, so that the search through the bag isn't part of the measurement. The list
    // must not be empty, as its size is the divisor in the loop.
    const auto entries = MagicUtil::GetUserMagicByType(MagicType::SwordType);
    size_t next = 0;
    for (auto _ : state)
    {
        // Goes round the list: with three entries 0, 1, 2 and then 0 again. Showing the same entry
        // twice in a row could hide the cost of a change.
        logic.SetSelectMagic(entries[next++ % entries.size()]->id);
        logic.SetOnlyUpdateRightView(true);
        logic.UpdateView();
    }
}
BENCHMARK(ShowAnotherWeapon)->Unit(benchmark::kMillisecond);

static void OpenBattleChoice(benchmark::State& state)
{
    const ManyWeapons weapons;
    for (auto _ : state)
    {
        MagicBattleReplaceLogic::Show({});
        state.PauseTiming();
        ManyWeapons::Close(ViewID::UI_MagicBattleReplace);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenBattleChoice)->Unit(benchmark::kMillisecond);

static void IdleWeaponScreen(benchmark::State& state, bool isDrawn)
{
    const ManyWeapons weapons;
    MagicMainLogic::Show();
    // Lets the work that follows the opening pass before the idle frames are timed.
    ManyWeapons::StepFor(0.5f);
    engine::Display::Picture(); // opens what it draws on
    for (auto _ : state)
    {
        ManyWeapons::Step();
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
    // Asked after the loop: frames without the screen would be cheap and pass for a good result.
    if (!ManyWeapons::Views().IsOnShowing(ViewID::UI_MagicNew))
    {
        state.SkipWithError("the screen has gone");
    }
}
BENCHMARK_CAPTURE(IdleWeaponScreen, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(IdleWeaponScreen, WithDrawing, true)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
