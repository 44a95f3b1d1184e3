/*
 * Loads small scenes at once and over many frames, and compares the order of all hooks, events and
 * progress values with an expected trace. A load over many frames runs on a host object and moves
 * on only while the test steps; without a host it is done at once. Only one load runs at a time,
 * and callbacks given to WhenLoaded wait until nothing is loading any more.
 */
#include "core/LoadSceneLogic.h"

#include "core/AssetManager.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "core/UIEventMgr.h"
#include "engine/audio/Audio.h"
#include "engine/scene/Scene.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/PackedAssets.h"

#include <cmath>
#include <gmock/gmock.h>

using InterLayer::LoadSceneLogic;

/// Scene loads with a loading screen that notes what it is told, progress in tenths.
class LoadSceneTest : public HostTest
{
protected:
    LoadSceneTest()
    {
        // Loading replaces the scene, and the host must outlast that or the load would break off
        // halfway.
        object->SurviveSceneLoads();
        PackedAssets::PackBundle(ClientFolders::Packaged() + "Scenes/City.scene",
                                 {{"Scenes/City.xml", "<Scene><Object name=\"packaged\"/></Scene>"}});
        PackedAssets::Pack({});
        CoreHooks& hooks = CoreHooks::Instance();
        hooks = CoreHooks();
        hooks.closeAllViews = [this] { trace += "close views; "; };
        hooks.endTaskHighlight = [this] { trace += "highlight; "; };
        hooks.showLoadingScreen = [this] { trace += "show; "; };
        hooks.setLoadingProgress = [this](float progress)
        { trace += std::to_string(static_cast<int>(std::round(progress * 100))) + " "; };
        hooks.closeLoadingScreen = [this] { trace += "end; "; };
        hooks.sceneRequested = [this](const std::string& scene) { trace += "battle in " + scene + "; "; };
        removals += UIEventMgr::Register("startToLoad", [this] { trace += "start; "; });
    }
    ~LoadSceneTest() override { CoreHooks::Instance() = CoreHooks(); }

    LoadSceneLogic::Finished Finished()
    {
        return [this](bool isLoaded)
        { trace += isLoaded ? "loaded " + engine::Scene::ActiveName() + "; " : std::string("failed; "); };
    }
    std::string TakeTrace() { return std::exchange(trace, {}); }

    std::string trace;
    RemovalActions removals;
};

TEST_F(LoadSceneTest, AtOnce)
{
    LoadSceneLogic::Show("", false, Finished());
    // An empty name does nothing at all: not even the callback is called.
    EXPECT_EQ(TakeTrace(), "");
    LoadSceneLogic::Show("City", false, Finished());
    // Finished is called before the screen closes, and the battle is requested last. A failed load
    // goes through the same steps, so the loading screen does not stay open. Over many frames the
    // battle is requested already within Show, before the scene is there.
    EXPECT_EQ(TakeTrace(), "start; close views; highlight; show; loaded City; end; battle in City; ");
    LoadSceneLogic::Show("Nowhere", false, Finished());
    EXPECT_EQ(TakeTrace(), "start; close views; highlight; show; failed; end; battle in Nowhere; ");
}

TEST_F(LoadSceneTest, OverManyFrames)
{
    LoadSceneLogic::Show("City", true, Finished());
    EXPECT_EQ(TakeTrace(), "start; close views; highlight; show; 0 battle in City; ");
    StepFor(1);
    EXPECT_EQ(TakeTrace(), "100 loaded City; end; ");
    EXPECT_TRUE(engine::SceneObject::Find("packaged"));
}

TEST_F(LoadSceneTest, EventsHoldTheirShareOfTheBar)
{
    std::vector<float> before = {0.5f, 0.5f, 1};
    std::vector<float> after = {0.2f, 1};
    const auto next = [this](std::vector<float>& steps, const char* name)
    {
        // The vector is captured by reference and must live until the load is over. front() needs
        // an entry, so the lists end in 1, the value after which an event is not asked again.
        return [this, &steps, name]
        {
            trace += name;
            const float progress = steps.front();
            steps.erase(steps.begin());
            return progress;
        };
    };
    LoadSceneLogic::Show("City", true, Finished(), next(before, "b"), next(after, "a"));
    TakeTrace();
    StepFor(2);
    // The events before fill the first 20 percent, the scene the next 50 and the events after the
    // last 30. So 0.5 gives 10, a repeated 0.5 adds no new value, and 0.2 afterwards gives 70 + 6
    // = 76. From there the bar climbs by at most 10 a step: 86, 96, 100. Only then is the scene
    // reported as loaded.
    EXPECT_EQ(TakeTrace(), "b10 bb20 70 a76 a86 96 100 loaded City; end; ");

    // An event that throws must not hold up the load, which still reaches 100 and closes the
    // screen.
    const auto broken = []() -> float { throw std::runtime_error("expected"); };
    LoadSceneLogic::Show("City", true, Finished(), broken);
    StepFor(2);
    EXPECT_THAT(TakeTrace(), testing::EndsWith("100 loaded City; end; "));
}

TEST_F(LoadSceneTest, OneAtATimeAndFailuresEndIt)
{
    LogLines log;
    LoadSceneLogic::Show("Nowhere", true, Finished());
    LoadSceneLogic::Show("City", true, Finished());
    LoadSceneLogic::Init("City", true);
    // Both Show and Init are turned away while a load runs, one log line each; the callback of the
    // refused Show is not called.
    EXPECT_EQ(log.Count("目前加载场景:Nowhere-想要加载:City"), 2);
    StepFor(1);
    EXPECT_THAT(TakeTrace(), testing::EndsWith("failed; end; "));
    LoadSceneLogic::Show("City", true, Finished());
    // Ends the host in the middle of a load. The next Show must not take that load for one still
    // running.
    object->DestroyAtOnce();
    Step();
    LoadSceneLogic::Show("City", true, Finished());
    EXPECT_THAT(TakeTrace(), testing::EndsWith("loaded City; end; battle in City; ")) << "at once, without a host";
}

TEST_F(LoadSceneTest, WhoWaitsForItsEndWaitsForTheNextOneToo)
{
    LoadSceneLogic::Show("City", true);
    // The first waiter starts another load, so the second must go on waiting. Loading() is empty
    // by the time it is called, which leaves only its own words in the trace.
    LoadSceneLogic::WhenLoaded([this] { LoadSceneLogic::Show("City", true, Finished()); });
    LoadSceneLogic::WhenLoaded([this] { trace += LoadSceneLogic::Loading() + "nothing loads"; });
    StepFor(2);
    EXPECT_TRUE(TakeTrace().ends_with("loaded City; end; nothing loads"));
}

TEST_F(LoadSceneTest, ADownloadedSceneGoesFirstWithWhatItNames)
{
    PackedAssets::Pack({{"Assets/wind.wav", R"(<AudioClip seconds="9"/>)"}});
    // The sound is not part of the scene's bundle. It is found only if the dependencies named in
    // the list are opened before the scene, both at once and over many frames.
    PackedAssets::PackManifest({{"Scenes/City.scene", {"assets/wind.wav"}}});
    PackedAssets::PackBundle(ClientFolders::DownloadedResources() + "/Scenes/City.scene",
                             {{"Scenes/City.xml", R"(<Scene><Object name="downloaded">
                                                        <AudioSource clip="Assets/wind.wav"/></Object></Scene>)"}});
    AssetManager::Reset();
    for (const bool async : {false, true})
    {
        LoadSceneLogic::Show("City", async);
        StepFor(1);
        const engine::SceneObject* object = engine::SceneObject::Find("downloaded");
        ASSERT_TRUE(object) << async;
        EXPECT_TRUE(object->Get<engine::AudioSource>()->Clip()) << async;
    }
}
