// The meeting ground of a match day with twenty players who all walk: a frame takes under 2 ms without drawing and
// under 25 ms with it.

#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/base/Random.h"
#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "support/ServerTest.h"

#include <benchmark/benchmark.h>

using InterLayer::LoadSceneLogic;

namespace
{

class MemberOnMatchDay : public ServerTest
{
public:
    MemberOnMatchDay()
    {
        AtServer(
            [](LocalServer::Player& player) {
                player.world.services.chatLines.at("competition")(player, {"1", "1"});
            });
        GroupPrepareLogic::Instance().SendEnterPrepareArea([] { GroupPrepareLogic::Instance().Show(); });
        StepUntil([] { return engine::Scene::ActiveName() == "PrepareGroup" && LoadSceneLogic::Loading().empty(); },
                  Frame);
        StepFor(1);
    }
    void TestBody() override {}
    using ServerTest::Step;

    /// Everybody goes to the other side.
    static void Stir()
    {
        for (auto& [user, position] : GroupPrepaerDataMgr::Instance().playerPosition)
        {
            position.px = position.px < 5 ? 11 : 0;
            UIEventMgr::Raise(SceneGroupPreparEnum::Move, user);
        }
        SceneGroupPrepare::Current()->MoveByClick({engine::Random::Instance().Range(0.0f, 11.0f), 0, -3});
    }
};

} // namespace

static void BusyMeetingGround(benchmark::State& state, bool isDrawn)
{
    const MemberOnMatchDay player;
    if (GroupPrepaerDataMgr::Instance().playerData.size() != 20)
    {
        state.SkipWithError("somebody is missing");
    }
    int32_t frame = 0;
    for (auto _ : state)
    {
        if (frame++ % 60 == 0)
        {
            MemberOnMatchDay::Stir();
        }
        MemberOnMatchDay::Step();
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
}
BENCHMARK_CAPTURE(BusyMeetingGround, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(BusyMeetingGround, WithPictureReadBack, true)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
