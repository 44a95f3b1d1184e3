// What an event costs: streams against plain calls, the bus without a listener, the line that asks for a script.
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "functional/EventStream.h"

#include <benchmark/benchmark.h>

namespace
{

// Shared by the plain calls and the stream, so that their times can be compared directly.
constexpr int32_t Listeners = 10;

void TenPlainCalls(benchmark::State& state)
{
    int64_t sum = 0;
    // The vector holds ten copies of one function, and all of them add to the same sum through the
    // captured reference.
    std::vector<std::function<void(int32_t)>> calls(Listeners, [&](int32_t value) { sum += value; });
    for (auto _ : state)
    {
        for (const auto& call : calls)
        {
            call(1);
        }
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(TenPlainCalls);

void StreamToTenSubscribers(benchmark::State& state)
{
    // Declared before the stream, so that it outlives the subscribers that hold a reference to it.
    int64_t sum = 0;
    const FRP::EventStream<int32_t> stream;
    for (int32_t i = 0; i < Listeners; ++i)
    {
        stream.Subscribe([&](int32_t value) { sum += value; });
    }
    for (auto _ : state)
    {
        stream.Fire(1);
        benchmark::DoNotOptimize(sum);
    }
}
BENCHMARK(StreamToTenSubscribers);

void RaiseUnheard(benchmark::State& state)
{
    // A listener for another name keeps the bus from being empty, so raising has to find out that
    // nobody listens to this one.
    const RemovalAction other = UIEventMgr::Register("Heard", [] {});
    for (auto _ : state)
    {
        UIEventMgr::Raise("GameServerLoginSuccess", 5);
    }
}
BENCHMARK(RaiseUnheard);

// Without inlining, each pass makes a real call, as the game would.
[[gnu::noinline]] void InquiryGuildHandler(int64_t& calls, const std::string& name)
{
    SCRIPT_OVERRIDE("GroupCreationLogic", "InquiryGuildHandler", name);
    ++calls;
}

void MethodThatNoScriptReplaces(benchmark::State& state)
{
    // The hook answers no to every method, so the question is asked but the method's own body
    // still runs.
    ScriptOverride::SetHook({[](std::string_view, std::string_view) { return false; }, {}});
    int64_t calls = 0;
    const std::string name = "name";
    for (auto _ : state)
    {
        InquiryGuildHandler(calls, name);
        benchmark::DoNotOptimize(calls);
    }
    // The hook is static and would otherwise stay in place for whatever runs next.
    ScriptOverride::SetHook({});
}
BENCHMARK(MethodThatNoScriptReplaces);

} // namespace

BENCHMARK_MAIN();
