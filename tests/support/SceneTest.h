#pragma once

#include "core/AssetLoader.h"
#include "core/LoadSceneLogic.h"
#include "core/PSingleton.h"
#include "engine/scene/Scene.h"
#include "startup/Wiring.h"
#include "support/EngineTest.h"
#include "support/Folders.h"
#include "support/LogLines.h"

/// A new client that has never been started, without a server: for scenes that start it by themselves. What it logs as
/// an error fails the test.
class SceneTest : public EngineTest
{
protected:
    SceneTest() : EngineTest(PackagedContent())
    {
        AssetLoader::Instance().Reset();
        WireClient();
    }
    ~SceneTest() override
    {
        DefaultSingletonPool::Clean();
        Step();
        for (const engine::LogKind kind : {engine::LogKind::Error, engine::LogKind::Exception})
        {
            EXPECT_EQ(log.Take(kind), std::vector<std::string>());
        }
    }

    static bool IsLoading() { return !InterLayer::LoadSceneLogic::Loading().empty(); }
    static void AwaitScene(const std::string& scene)
    {
        StepUntil([&] { return engine::Scene::ActiveName() == scene && !IsLoading(); }, Frame);
        Step();
    }

    LogLines log;
};
