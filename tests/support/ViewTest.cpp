#include "support/ViewTest.h"
#include "support/Folders.h"

#include "core/AssetLoader.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/PSingleton.h"
#include "engine/assets/Archive.h"
#include "engine/scene/Scene.h"
#include "startup/Wiring.h"

#include <cstdlib>

ViewTest::ViewTest() : EngineTest(PackagedContent())
{
    AssetLoader::Instance().Reset(); // tests with other content may have used it
    DefaultSingletonPool::Clean();   // what ended with the last test may have asked for some
    WireClient();
    CoreHooks::Instance().checkForUpdate = [] {};
    // As the first start does it: the tables that are read record by record.
    EXPECT_EQ(engine::Archive::Unpack(ClientFolders::Packaged() + "CSV.bytes", ClientFolders::DownloadedResources()),
              "");
    engine::Scene::Load("Start");
    Step();
    GameController::Instance().RunStaticInitialization();
}

ViewTest::~ViewTest()
{
    DefaultSingletonPool::Clean(); // the next test's player is another one
    Step();
    for (const engine::LogKind kind : {engine::LogKind::Error, engine::LogKind::Exception})
    {
        for (const std::string& line : log.Take(kind))
        {
            ADD_FAILURE() << line;
        }
    }
}

void ViewTest::Picture(const std::string& name)
{
    const char* folder = std::getenv("SHOTS");
    if (!folder)
    {
        return;
    }
    const auto save = [&](const std::string& ending)
    {
        Step();
        Step(); // what is placed by others' sizes follows them
        std::filesystem::create_directories(folder);
        engine::App::SaveScreenshot(std::filesystem::path(folder) / (name + ending));
    };
    save(".png");
    engine::App::SetScreenSize(1024, 768);
    save("-4x3.png");
    engine::App::SetScreenSize(1138, 640);
    Step();
}
