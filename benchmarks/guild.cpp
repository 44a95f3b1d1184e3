// A guild of fifty. Its hall, its management and the list of its members open in under 20 ms, with the frame that lays
// them out. While a mail cools down, the management is drawn again each second, in under 2 ms. The map of a chapter of
// its dungeon shows in under 10 ms.

#include "GuildOfFifty.h"
#include "engine/scene/SceneObject.h"
#include "guild/GroupMainView.h"
#include "guild/GroupMemberListLogic.h"
#include "guild/GroupSettingLogic.h"
#include "guild/dungeon/GroupCopyMapLogic.h"
#include "ui/ListView.h"

#include <benchmark/benchmark.h>

namespace
{

/// What isn't shown costs nothing, and would look fast.
void ExpectRows(benchmark::State& state, const char* list)
{
    const auto* const object = engine::SceneObject::Find(list);
    if (!object || object->Get<ListView>()->ShownCells().size() < 3)
    {
        state.SkipWithError("there are no rows");
    }
}

template <class Open>
void Measure(benchmark::State& state, ViewID view, Open open)
{
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(view); // the first opening takes longest
        GuildOfFifty::Step();
        state.ResumeTiming();
        open();
        GuildOfFifty::Step();
    }
    if (!UIManager::Instance().IsOnShowing(view))
    {
        state.SkipWithError("the window isn't there");
    }
}

} // namespace

static void OpenTheHall(benchmark::State& state)
{
    const GuildOfFifty guild;
    const FRP::EventStream<GroupMainViewData> hall;
    Measure(state, ViewID::GroupMainView, [&hall] { GroupMainView::Show(hall); });
}
BENCHMARK(OpenTheHall)->Unit(benchmark::kMillisecond);

static void OpenTheMembers(benchmark::State& state)
{
    const GuildOfFifty guild;
    Measure(state, ViewID::UI_GuildMemberView, GroupMemberListLogic::Show);
    ExpectRows(state, "UI_GuildMember/offset/Scroll View");
}
BENCHMARK(OpenTheMembers)->Unit(benchmark::kMillisecond);

static void OpenTheManagement(benchmark::State& state)
{
    const GuildOfFifty guild;
    GroupSettingLogic::ToggleSettingViewTab(SettingTab::Manage);
    Measure(state, ViewID::GuildSettingView, GroupSettingLogic::show);
    ExpectRows(state, "UI_GuildSetting/offset/manageGO/Scroll View");
}
BENCHMARK(OpenTheManagement)->Unit(benchmark::kMillisecond);

static void RedrawTheManagement(benchmark::State& state)
{
    const GuildOfFifty guild;
    GroupSettingLogic::ToggleSettingViewTab(SettingTab::Manage);
    GroupSettingLogic::show();
    GuildOfFifty::Step();
    for (auto _ : state)
    {
        GroupSettingLogic::fireDataUpdate();
    }
    ExpectRows(state, "UI_GuildSetting/offset/manageGO/Scroll View");
}
BENCHMARK(RedrawTheManagement)->Unit(benchmark::kMillisecond);

static void OpenTheMapOfAChapter(benchmark::State& state)
{
    const GuildOfFifty guild;
    GuildOfFifty::Sync(
        {{DataSyn::GROUP_COPY_MAP, R"({"id":"401","chaterID":"401","status":2,"curLevelID":"41002"})"},
         {DataSyn::GROUP_COPY_LEVEL, R"({"id":"41001","levelID":"41001","progress":{"progress":1}})"},
         {DataSyn::GROUP_COPY_LEVEL, R"({"id":"41002","levelID":"41002","buffInfo":{"totalBuff":15}})"}});
    Measure(state, ViewID::GroupCopyMapView, [] { GroupCopyMapLogic::Show("401"); });
    if (!engine::SceneObject::Find("ButtonList/StagePart_41002"))
    {
        state.SkipWithError("there are no levels");
    }
}
BENCHMARK(OpenTheMapOfAChapter)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
