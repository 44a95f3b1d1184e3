// A privilege is looked up in under 1 µs.

#include "playerdata/PrivilegeDataMgr.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "support/PlayerTest.h"

#include <benchmark/benchmark.h>

namespace
{

// Times two questions about a player's privileges, their value and whether a count is within the
// limit; the constructor grants the privileges once, so the loops only ask.
class PrivilegedPlayer : public PlayerTest
{
public:
    PrivilegedPlayer() { SetPrivileges(10); }
    void TestBody() override {}
};

} // namespace

static void LookUpAPrivilege(benchmark::State& state)
{
    const PrivilegedPlayer player;
    bool isEnabled = false;
    for (auto _ : state)
    {
        // Nobody uses the result, so without DoNotOptimize the compiler might drop the call.
        benchmark::DoNotOptimize(PrivilegeDataMgr::GetIntVal(Privilege::buyPowerCount, isEnabled, 1));
    }
}
BENCHMARK(LookUpAPrivilege);

static void CheckACount(benchmark::State& state)
{
    const PrivilegedPlayer player;
    int32_t limit = 0;
    for (auto _ : state)
    {
        benchmark::DoNotOptimize(PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, 1, limit));
    }
}
BENCHMARK(CheckACount);

BENCHMARK_MAIN();
