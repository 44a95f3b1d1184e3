// The fix-equip screen of a player with 150 heroes opens in under 20 ms, and goes on to another hero in under 5 ms.

#include "engine/ui/Label.h"
#include "equipment/fix/FixEquipMainView.h"
#include "hero/widgets/PartRoleHeadIcon.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

/// Each hero with his six pieces.
class EquippedRoster : public PlayerTest
{
public:
    // The player himself and 149 heroes make the 150, and all records go in with a single sync.
    EquippedRoster()
    {
        std::vector<Record> records{{DataSyn::USER_DATA, R"({"userId":"me"})"}, Base("me", 100001, 90, 7)};
        for (int32_t hero = 0; hero < 149; ++hero)
        {
            const std::string id = "h" + std::to_string(hero);
            // Five models take turns: hero 7 gets 201001 + 2 * 1000 = 203001. So "h0" to "h4" all
            // differ in model, which the switch between heroes below relies on.
            records.push_back(Base(id, 201001 + hero % 5 * 1000, 90, 7));
            for (int32_t design = 1; design <= 6; ++design)
            {
                // Pieces 1 to 4 are of the normal kind, 5 and 6 of the other. The number serves as
                // design and slot alike, so the sixth piece of "h3" is "h3_6" in slot 6. Doubled
                // braces come out of the format as single ones.
                records.push_back(
                    {design < 5 ? DataSyn::FIX_NORM_EQUIP : DataSyn::FIX_EXP_EQUIP,
                     fmt::format(
                         R"({{"id":"{0}_{1}","ownerId":"{0}","cfgId":"{1}","level":30,"quality":1,"slot":{1}}})", id,
                         design)});
            }
        }
        Sync(records);
        Views().ShowView<FixEquipMainView>({.data = {false, "h0"}}); // loads its template
        Step();
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Views;
};

} // namespace

static void OpenTheFixEquips(benchmark::State& state)
{
    const EquippedRoster roster;
    for (auto _ : state)
    {
        state.PauseTiming();
        // Closing stays outside the clock. The first pass has something to close as well, because
        // the fixture has left the screen open.
        EquippedRoster::Views().CloseViewOnly(ViewID::UIFixEquip);
        state.ResumeTiming();
        EquippedRoster::Views().ShowView<FixEquipMainView>({.data = {false, "h0"}});
        EquippedRoster::Step(); // the first frame belongs to it
    }
}
BENCHMARK(OpenTheFixEquips)->Unit(benchmark::kMillisecond);

static void ShowAnotherHerosFixEquips(benchmark::State& state)
{
    const EquippedRoster roster;
    // The head icon and the label are looked up once, so the view has to keep both objects while
    // the heroes change.
    const engine::SceneObject& view = *EquippedRoster::Views().GetView<FixEquipMainView>()->Owner();
    const auto* const head = view.GetInSubtree<PartRoleHeadIcon>();
    const auto* const name = view.Get<engine::Label>("offset/Right/name");
    int32_t hero = 0;
    for (auto _ : state)
    {
        const std::string before = name->Text();
        // Calls the icon's handler as a click would. The screen opens with "h0", so the passes go
        // on to "h1", "h2", "h3", "h4" and round to "h0", never to the hero already shown.
        head->m_IconOnClick("h" + std::to_string(++hero % 5)); // each has another model
        EquippedRoster::Step();
        // A name that stays means that the click had no effect, and the time would then be that of
        // an idle frame.
        if (name->Text() == before)
        {
            state.SkipWithError("the same hero stays");
        }
    }
}
BENCHMARK(ShowAnotherHerosFixEquips)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
