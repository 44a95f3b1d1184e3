// A held material is chosen again and again: each step has to cost less than 1 ms with its redraw.

#include "equipment/attach/EquipAttachLogic.h"
#include "equipment/attach/EquipAttachView.h"
#include "items/widgets/PartItemIcon.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// Somebody who wears a piece, and a material without end.
class Attacher : public PlayerTest
{
public:
    Attacher()
    {
        Sync({Base("me", 100001, 90), Worn("me", 0, 700001), Stack(804001, 100'000'000)});
        for (int32_t item = 700002; item <= 700006; ++item)
        {
            Sync({Stack(item, 5)});
        }
        EquipAttachLogic::UpdateData(false, "me");
        Views().ShowView<EquipAttachView>(); // its feature may be closed
        StepFor(0.5f);
        UiDriver::Click("UI_EquipAttach/offset/EquipList/equip_700001");
        StepFor(0.5f);
        material = engine::SceneObject::Find("UI_EquipAttach")
                       ->FindChild("offset/Scroll View/Grid/Part_GoodsItem(Clone)")
                       ->Get<PartItemIcon>();
    }
    void TestBody() override {}
    using PlayerTest::Step;
    engine::Ref<PartItemIcon> material;
};

} // namespace

static void ChooseAndGiveBackAMaterial(benchmark::State& state)
{
    const Attacher attacher;
    for (auto _ : state)
    {
        attacher.material->ItemOnClick();
        attacher.material->CutOnClick();
    }
    state.SetItemsProcessed(2 * state.iterations());
    if (UiDriver::Text("UI_EquipAttach/offset/Progress Bar/value") != "0/100")
    {
        state.SkipWithError("nothing was chosen");
    }
}
BENCHMARK(ChooseAndGiveBackAMaterial)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
