#pragma once

#include "app/Settings.h"
#include "core/AssetLoader.h"
#include "core/ClientFolders.h"
#include "core/CoreHooks.h"
#include "core/PSingleton.h"
#include "engine/assets/Files.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "net/NetworkTaskMgr.h"
#include "startup/Wiring.h"
#include "support/EngineTest.h"
#include "support/Folders.h"
#include "support/LocalServer.h"
#include "support/LogLines.h"
#include "support/UiDriver.h"

#include <iostream>

/// The whole client from its start up to the login, with its packaged content and a server whose downloads a test
/// prepares.
class StartTest : public EngineTest
{
protected:
    StartTest() : EngineTest(PackagedContent())
    {
        for (const char* name : {"files.txt", "Lua.zip"})
        {
            downloads.Write(name, engine::Files::Read(PackagedContent() + "/" + name).value());
        }
        settings.scriptListPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
    }

    ~StartTest() override
    {
        if (HasFailure())
        {
            std::cerr << log.All();
        }
        AssetLoader::Instance().Reset(); // it knows the files of this test's folder
        DefaultSingletonPool::Clean();   // the next test's player is another one
    }

    /// Begins a start; the second one finds what the first has left.
    void Start()
    {
        if (m_isStarted)
        {
            engine::AppSettings app = engine::App::Settings();
            app.version = appVersion;
            engine::App::Stop();
            engine::App::Start(app);
            engine::Clock::DriveByHand();
        }
        m_isStarted = true;
        isAtLogin = false;
        settings.Apply();
        WireClient();
        CoreHooks::Instance().showAccountLogin = [this] { isAtLogin = true; };
        engine::Scene::Load("Start");
    }
    void ReachLogin(std::source_location where = std::source_location::current())
    {
        StepUntil([this] { return isAtLogin; }, where);
    }
    /// In frames of the usual length: loading screens take their time. They pass faster than the server's, so no
    /// request grows old meanwhile.
    static void StepUntil(const std::function<bool()>& isDone,
                          std::source_location where = std::source_location::current())
    {
        const auto isDoneInTime = [&]
        {
            NetworkTaskMgr::Instance().SetTimeout(0);
            return isDone();
        };
        EngineTest::StepUntil(isDoneInTime, Frame, where);
    }
    static std::string Installed(const std::string& name)
    {
        return engine::Files::Read(ClientFolders::DownloadedResources() + "/" + name).value_or("");
    }

    const TestFolder downloads;
    LocalServer server{downloads.Path()};
    Settings settings = server.ClientSettings();
    LogLines log;
    bool isAtLogin = false;
    std::string appVersion = "1.0";

private:
    bool m_isStarted = false;
};
