// Nine stores of sixty goods each. The window opens in under 20 ms, and another tab shows in under 5 ms, each with the
// frame that lays it out.

#include "protocol/DataSyn/DataSyn.pb.h"
#include "shop/store/PartCommodity.h"
#include "shop/store/StoreItemHolder.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreTables.h"
#include "shop/store/StoreViewLogic.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

// Fills the stores and leaves the window open on the Sport tab, which both benchmarks rely on.
class FullStores : public PlayerTest
{
public:
    FullStores()
    {
        std::vector<int32_t> goods;
        // The goods of stores 1 to 9 go into one pool. It must not end up empty, because its size
        // is a divisor below.
        for (int32_t store = 1; store <= 9; ++store)
        {
            const auto more = StoreHelper::Instance().GetCommdityId(store);
            goods.insert(goods.end(), more.begin(), more.end());
        }
        std::vector<Record> records{{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"},
                                    Base("me", 100001, 90, 7),
                                    Base("nezha", 201001, 90, 7)};
        // Each type starts seven goods further on in the pool, so neighbouring stores differ: type
        // 2 at place 5 takes goods[19 % size]. The remainder wraps around at the end, and a pool
        // of fewer than sixty goods repeats them within a store.
        for (int32_t type = 0; type < 9; ++type)
        {
            std::string offered;
            for (size_t i = 0; i < 60; ++i)
            {
                // The comma comes before every entry but the first, and the place in the list is
                // also sent as the slot.
                offered += fmt::format(R"({}{{"id":{},"count":3,"solt":{}}})", i == 0 ? "" : ",",
                                       goods[(static_cast<size_t>(type) * 7 + i) % goods.size()], i);
            }
            records.push_back({DataSyn::Store_Data, fmt::format(R"({{"type":{},"commodity":[{}]}})", type, offered)});
        }
        Sync(records);
        StoreMgr::ShowStoreView(eStoreType::Sport, true);
        Step();
    }
    void TestBody() override {}
    using PlayerTest::Step;

    /// What isn't shown costs nothing, and would look fast.
    static void CheckGoods(benchmark::State& state)
    {
        // Ten goods are enough to prove that the list was drawn, though sixty are offered. A
        // missing list fails as well, before it is used.
        const auto* const list = engine::SceneObject::Find("UI_Store/offset/Store/Scroll View");
        if (!list || list->GetAllInSubtree<PartCommodity>().size() < 10)
        {
            state.SkipWithError("the store shows no goods");
        }
    }
};

} // namespace

static void OpenTheStore(benchmark::State& state)
{
    const FullStores stores;
    for (auto _ : state)
    {
        state.PauseTiming();
        // The frame after the destruction runs while the clock stands still, so its work isn't
        // charged to the opening.
        UIManager::Instance().DestroyView(ViewID::UIStoreView); // the first opening takes longest
        FullStores::Step();
        state.ResumeTiming();
        StoreMgr::ShowStoreView(eStoreType::Sport, true);
        FullStores::Step();
    }
    // Checked once after the loop, so that searching the scene costs no measured time.
    FullStores::CheckGoods(state);
}
BENCHMARK(OpenTheStore)->Unit(benchmark::kMillisecond);

static void ShowAnotherTab(benchmark::State& state)
{
    const FullStores stores;
    // Matches the tab the constructor opened. The flag is turned before the click, so the first
    // pass goes to ArenaStore and every pass really changes the tab.
    bool isSport = true;
    for (auto _ : state)
    {
        isSport = !isSport;
        StoreViewLogic::Instance().OnStoreButtonClick(isSport ? eStoreType::Sport : eStoreType::ArenaStore);
        FullStores::Step();
    }
    FullStores::CheckGoods(state);
}
BENCHMARK(ShowAnotherTab)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
