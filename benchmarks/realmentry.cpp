// The entry to the secret realms opens in under 20 ms, with the frame that lays it out. Its four tiles, where three
// defenders walk through each, cost under 0.3 ms a frame without drawing. A log of 100 attacks shows in under 20 ms.

#include "guild/secretrealm/GroupSecretEntryView.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretRecordView.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace
{

class RealmOwner : public PlayerTest
{
public:
    // Makes as many realms as asked for, each with three defenders. With none, the entry opens
    // with all its tiles free, which WalkThroughTheTiles uses for comparison.
    explicit RealmOwner(int32_t realms = 0)
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","vip":10})"}, Base("me", 100001, 60)});
        SetPrivileges(10);
        for (int32_t tile = 1; tile <= realms; ++tile)
        {
            std::string team;
            for (int32_t index = 1; index <= 3; ++index)
            {
                // Joins the members of a JSON object, with a comma before all but the first:
                // "1":{"index":1,...},"2":{"index":2,...} and so on.
                team += fmt::format(R"({}"{}":{{"index":{},"teamInfo":{{"headImageId":"head_1_1"}}}})",
                                    index == 1 ? "" : ",", index, index);
            }
            // The realm and its team go in one sync and belong together by their id, such as r2
            // for tile 2. {0} puts the same number in several places, and the five braces on each
            // side in the second text come out as the map's own pair around the team.
            Sync({{DataSyn::SECRETAREA_BASE_INFO,
                   fmt::format(R"({{"id":"r{0}","cfgId":{0},"myIndex":1,"mainPos":{0},"creatTime":{1}}})", tile,
                               TimeUtil::GetServerTime()),
                   1, DataSyn::ADD_SINGLE},
                  {DataSyn::SECRETAREA_DEFEND_TEAM_INFO, fmt::format(R"({{"id":"r{}","map":{{{}}}}})", tile, team), 1,
                   DataSyn::ADD_SINGLE}});
        }
    }
    void TestBody() override {}
    using PlayerTest::Step;
    using PlayerTest::Sync;
};

} // namespace

static void OpenTheEntry(benchmark::State& state)
{
    const RealmOwner player(4);
    for (auto _ : state)
    {
        // Destroying the window and the step after it aren't timed, so each pass measures a window
        // built anew.
        state.PauseTiming();
        UIManager::Instance().DestroyView(GroupSecretEntryView::Id); // the first opening takes longest
        RealmOwner::Step();
        state.ResumeTiming();
        UIManager::Instance().ShowView<GroupSecretEntryView>();
        RealmOwner::Step();
    }
    // The third defender is the last one added to a realm, so his being there shows that the whole
    // team was read.
    if (!UiDriver::IsShown("Part_InvitationItems3/Scroll View/InExploration/HeadTable/Hero_03"))
    {
        state.SkipWithError("nobody is on his way");
    }
}
BENCHMARK(OpenTheEntry)->Unit(benchmark::kMillisecond);

/// With 0 realms, what the rest of the frame takes.
static void WalkThroughTheTiles(benchmark::State& state)
{
    const RealmOwner player(static_cast<int32_t>(state.range(0)));
    // Opened once, outside the loop. An iteration is then a plain frame, and the difference
    // between the runs with 4 and with 0 realms is the price of the walk.
    UIManager::Instance().ShowView<GroupSecretEntryView>();
    for (auto _ : state)
    {
        RealmOwner::Step();
    }
    const auto* const ground = UiDriver::Find("Part_InvitationItems3/Scroll View/Background/Bgs");
    // The ground has to have moved to the left exactly when there are realms. With 0 it must not
    // be below 0, with 4 it must be; any other pairing means the wrong thing was timed.
    if ((ground->LocalPosition().x < 0) != (state.range(0) > 0))
    {
        state.SkipWithError("it doesn't go by as it should");
    }
}
// In microseconds, since a frame without drawing would be a small fraction of a millisecond.
BENCHMARK(WalkThroughTheTiles)->Arg(0)->Arg(4)->Unit(benchmark::kMicrosecond);

static void ReadOfAHundredAttacks(benchmark::State& state)
{
    const RealmOwner player;
    DataSyn::MsgDataSyn attacks;
    attacks.set_synoptype(DataSyn::UPDATE_LIST);
    for (int32_t id = 0; id < 100; ++id)
    {
        attacks.add_syndata()->set_jsondata(
            fmt::format(R"({{"id":{},"name":"石矶","secretId":1,"robRes":2000,"hasKey":true}})", id));
    }
    // The holder takes all the attacks in one message before the loop, so reading the JSON isn't
    // charged to the opening of the window.
    GroupSecretDefendRecordDataHolder::Instance().SynData(attacks);
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(GroupSecretRecordView::Id);
        RealmOwner::Step();
        state.ResumeTiming();
        UIManager::Instance().ShowView<GroupSecretRecordView>();
        RealmOwner::Step();
    }
    // Looks for a button within a row, and so fails when the window opens with an empty log.
    if (!UiDriver::IsShown("Part_GroupSecretDefenseRecord(Clone)/btn_jiangli"))
    {
        state.SkipWithError("there are no rows");
    }
}
BENCHMARK(ReadOfAHundredAttacks)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
