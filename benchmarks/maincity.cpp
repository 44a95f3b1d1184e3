// A frame of the idle main screen: it has to stay below 2 ms, and below 15 ms with its drawing.

#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/PSingleton.h"
#include "engine/App.h"
#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "maincity/MainViewNew.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "startup/Wiring.h"
#include "ui/UIManager.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <unistd.h>

namespace fs = std::filesystem;

namespace
{

/// A player of level 30 with two heroes.
void SyncPlayer()
{
    // The records refer to each other by id: the three in heroIds each have a ROLE_BASE_ITEM
    // below, and the lineup places the same three. Whoever adds a hero has to add him in these
    // places too.
    constexpr std::pair<int32_t, const char*> Records[] = {
        {DataSyn::USER_GAME_DATA, R"({"userId":"me","power":98})"},
        {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})"},
        {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me","nezha","yangjian"]})"},
        {DataSyn::ROLE_BASE_ITEM, R"({"id":"me","modeId":100001,"level":30,"starLevel":1,"qualityId":"1_1"})"},
        {DataSyn::ROLE_BASE_ITEM, R"({"id":"nezha","modeId":201001,"level":30,"starLevel":3,"qualityId":"1_1"})"},
        {DataSyn::ROLE_BASE_ITEM, R"({"id":"yangjian","modeId":202001,"level":30,"starLevel":2,"qualityId":"1_1"})"},
        {DataSyn::EmbattleInfo,
         R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me"},{"id":"nezha"},{"id":"yangjian"}]}]})"},
    };
    DataSyn::MsgDataSynList list;
    for (const auto& [type, json] : Records)
    {
        // The list owns the new message and the reference fills it in place. Each record gets a
        // message of its own with a single item, so the seven rows become seven messages.
        DataSyn::MsgDataSyn& message = *list.add_msgdatasyn();
        message.set_syntype(type);
        message.set_synoptype(DataSyn::UPDATE_SINGLE);
        message.set_version(1);
        DataSyn::SynData& item = *message.add_syndata();
        item.set_id("1");
        item.set_jsondata(json);
    }
    // The handler takes bytes, so the records go in serialized, as a message from the net would.
    NetMsg_Data_Syn::OnMsgDataSyn(0, list.SerializeAsString());
}

/// The client with its packaged content, at the main screen.
class Client
{
public:
    Client()
    {
        fs::create_directories(m_folder);
        engine::AppSettings settings;
        // Starts from the executable and not from the working directory: for
        // /build/benchmarks/maincity it gives /build/content-packaged. The link under /proc exists
        // only on Linux.
        settings.packagedContent = fs::read_symlink("/proc/self/exe").parent_path().parent_path() / "content-packaged";
        // Saved data and preferences go to a folder of this run, so that earlier runs can't change
        // what is measured.
        settings.persistentData = m_folder;
        settings.preferences = m_folder / "preferences";
        engine::App::Start(settings);
        // Time moves on by what Step is given, not by how long a frame really took, so each run
        // plays the same frames.
        engine::Clock::DriveByHand();
        WireClient();
        // Stands after WireClient, so that the wiring can't replace it, and before the start scene
        // is loaded.
        CoreHooks::Instance().checkForUpdate = [] {};
        engine::Scene::Load("Start");
        engine::App::Step(0.03f);
        // The static data and the models come first, then the player's records, and the main
        // screen last, since it shows what they hold.
        GameController::Instance().RunStaticInitialization();
        GameController::Instance().InitNetModelData();
        SyncPlayer();
        engine::Scene::Load("MainCitynew");
        // 100 frames of 0.03 s are three seconds, in which the opening of the screen can come to
        // rest.
        for (int frame = 0; frame < 100; ++frame)
        {
            engine::App::Step(0.03f);
        }
    }
    ~Client()
    {
        // The singletons go while the engine still runs, as they may hold objects of it. The
        // folder goes last, when nothing writes there any more.
        DefaultSingletonPool::Clean();
        engine::App::Stop();
        fs::remove_all(m_folder);
    }

private:
    // The process id keeps two runs at the same time apart. Within one process the clients follow
    // each other and reuse the name, as each removes its folder.
    const fs::path m_folder = fs::temp_directory_path() / ("bench-maincity-" + std::to_string(getpid()));
};

} // namespace

static void IdleMainScreen(benchmark::State& state, bool isDrawn)
{
    const Client client;
    // An error before the loop keeps it from running, so no time is reported for a wrong screen.
    if (!UIManager::Instance().IsOnShowing(MainViewNew::Id))
    {
        state.SkipWithError("the main screen doesn't show");
    }
    for (auto _ : state)
    {
        engine::App::Step(0.03f);
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
}
BENCHMARK_CAPTURE(IdleMainScreen, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(IdleMainScreen, WithPictureReadBack, true)->Unit(benchmark::kMillisecond)->UseRealTime();

BENCHMARK_MAIN();
