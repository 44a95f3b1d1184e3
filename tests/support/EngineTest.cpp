#include "support/EngineTest.h"

#include "engine/base/Random.h"
#include "engine/time/Clock.h"

#include <chrono>
#include <fmt/format.h>
#include <stdexcept>
#include <thread>

EngineTest::EngineTest(const std::filesystem::path& packagedContent)
{
    engine::AppSettings settings;
    settings.packagedContent = packagedContent.empty() ? folder.Path() / "content" : packagedContent;
    settings.persistentData = folder.Path() / "data";
    settings.preferences = folder.Path() / "preferences";
    settings.version = "1.0";
    std::filesystem::create_directories(settings.packagedContent);
    std::filesystem::create_directories(settings.persistentData);
    engine::App::Start(settings);
    engine::Clock::DriveByHand();
    engine::Random::Instance().Seed(1);
}

EngineTest::~EngineTest()
{
    engine::App::Stop();
}

void EngineTest::StepFor(float seconds)
{
    for (float passed = 0; passed < seconds; passed += Frame)
    {
        Step();
    }
}

void EngineTest::StepUntil(const std::function<bool()>& isDone, float frame, std::source_location where)
{
    // As long as the busiest machine may take, with sanitizers.
    const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(60);
    while (!isDone())
    {
        if (std::chrono::steady_clock::now() > limit)
        {
            throw std::runtime_error(fmt::format("{}:{}: waited in vain", where.file_name(), where.line()));
        }
        Step(frame);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}
