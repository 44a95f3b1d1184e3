// A lobby with twelve players who stroll and talk: a frame takes under 2 ms without drawing, under 15 ms with it and
// under 25 ms at 1920x1080.

#include "core/LoadSceneLogic.h"
#include "engine/App.h"
#include "engine/render/Display.h"
#include "lobby/SaloonDataHolder.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "support/ServerTest.h"
#include "tests/lobby/LobbyScene.h"

#include <benchmark/benchmark.h>

namespace
{

// Logs in at a local server and enters the saloon before the clock runs; BusyLobby then times
// plain frames and calls Stir now and again, so that the figures keep walking and talking. The
// position holder is shared: Stir writes the new places there, and the scene hears of them by an
// event.
class Visitor : public ServerTest
{
public:
    Visitor()
    {
        SaloonMgr::NewSaloon(saloonService::WorldBoss);
        SaloonMgr::Enter([] { InterLayer::LoadSceneLogic::Show("WorldBoss", false); });
        StepUntil([] { return engine::SceneObject::Find("Units/Models") != nullptr; });
        // The helper can be made only now that the scene has its models, hence the optional
        // instead of a plain member.
        m_scene.emplace();
        StepFor(1);
    }
    void TestBody() override {}
    using ServerTest::Step;

    /// Everybody says something and sets out.
    static void Stir()
    {
        ChatService::ChatMessageData message;
        message.set_message("道友们好，今天一起去打世界首领吧！");
        for (const auto& position : SaloonPositionHolder::Instance().GetAll())
        {
            SaloonMgr::PopSay(position->id, message);
            // Everybody gets one of two places on either side of 41: from 38 to 45, the next time
            // back to 38. The event names only the player, so the new place has to be written
            // before it.
            position->px = position->px < 41 ? 45 : 38;
            SaloonMgr::Raise(SaloonEventEnum::Move, position->id);
        }
    }

private:
    std::optional<LobbyScene> m_scene;
};

} // namespace

static void BusyLobby(benchmark::State& state, bool isDrawn, bool isLarge = false)
{
    const Visitor player;
    if (isLarge)
    {
        engine::App::SetScreenSize(1920, 1080);
    }
    if (LobbyScene::FigureCount() != 12)
    {
        state.SkipWithError("somebody is missing");
    }
    int32_t frame = 0;
    for (auto _ : state)
    {
        // Frames 0, 30, 60 and so on stir, so there is movement from the first measured frame.
        if (frame++ % 30 == 0)
        {
            Visitor::Stir();
        }
        Visitor::Step();
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
}
BENCHMARK_CAPTURE(BusyLobby, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(BusyLobby, WithPictureReadBack, true)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BusyLobby, At1920x1080, true, true)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
