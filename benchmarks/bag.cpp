// The bag has to open in less than 20 ms, however full it is.

#include "items/screens/ItemBagLogic.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

/// 2,000 stacks of a few items.
class FullBag : public PlayerTest
{
public:
    FullBag()
    {
        std::vector<Record> records{Base("me", 100001, 90, 7)};
        constexpr int32_t Items[] = {801001, 802001, 700001, 702001, 800001};
        for (int32_t i = 0; i < 2000; ++i)
        {
            Record stack = Stack(Items[i % 5], 5);
            // Stack gives the same record for the same item, so the number goes in behind the
            // first quoted b: "b becomes "b17_ for i = 17. Without that the 400 stacks of an item
            // couldn't be told apart.
            stack.json.replace(stack.json.find("\"b"), 2, "\"b" + std::to_string(i) + "_");
            records.push_back(stack);
        }
        Sync(records);
        Views().ShowDefaultView();
    }
    void TestBody() override {}
    static void Close() { Views().CloseView(ViewID::UIItemBag); }
};

} // namespace

static void OpenBag(benchmark::State& state)
{
    const FullBag bag;
    for (auto _ : state)
    {
        ItemBagLogic::ShowBagView(ItemBag::None);
        // Only ShowBagView is measured; the check and the closing run with the timer stopped. The
        // closing is needed so that the next iteration opens the bag anew.
        state.PauseTiming();
        if (ItemBagLogic::Instance().Items().size() != 2000)
        {
            state.SkipWithError("the bag isn't full");
        }
        FullBag::Close();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenBag)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
