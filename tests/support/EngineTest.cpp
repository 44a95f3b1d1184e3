/*
 * Starts the engine for a test in folders of its own and moves it on by frames of a chosen length.
 * Before each frame it waits for messages between client and local server, so that results don't
 * depend on the speed of the machine.
 */
#include "support/EngineTest.h"

#include "engine/base/Random.h"
#include "engine/net/TcpClient.h"
#include "engine/time/Clock.h"
#include "support/LocalServer.h"

#include <chrono>
#include <fmt/format.h>
#include <stdexcept>
#include <thread>

namespace
{

using std::chrono::steady_clock;

// As long as the busiest machine may take, with sanitizers.
constexpr std::chrono::seconds Patience{60};
// StepUntil gives up only when both this many frames and the patience are used up, so neither a
// slow machine nor quick frames end it early.
constexpr int32_t PatientFrames = 10'000;

/// Until neither side has anything to do for the other. Else a test would pass or fail by how busy the machine is.
void AwaitMessages()
{
    // Once a test has waited in vain it doesn't wait again, which would cost a minute in every
    // frame. The next test has another pointer and waits anew.
    static const testing::TestInfo* lost = nullptr; // the test that has waited in vain
    const testing::TestInfo* const test = testing::UnitTest::GetInstance()->current_test_info();
    const auto limit = steady_clock::now() + Patience;
    while (LocalServer::IsRunning() && test != lost && engine::TcpClient::BytesUnderWay() != 0)
    {
        if (steady_clock::now() > limit)
        {
            lost = test;
            ADD_FAILURE() << engine::TcpClient::BytesUnderWay() << " bytes between client and server never arrive";
        }
        std::this_thread::sleep_for(std::chrono::microseconds(50));
    }
}

} // namespace

EngineTest::EngineTest(const std::filesystem::path& packagedContent)
{
    engine::AppSettings settings;
    // Without a path the test gets an empty content folder of its own.
    settings.packagedContent = packagedContent.empty() ? folder.Path() / "content" : packagedContent;
    settings.persistentData = folder.Path() / "data";
    settings.preferences = folder.Path() / "preferences";
    settings.version = "1.0";
    std::filesystem::create_directories(settings.packagedContent);
    std::filesystem::create_directories(settings.persistentData);
    engine::App::Start(settings);
    // Time moves only by the steps that a test makes, and the fixed seed repeats the same random
    // numbers.
    engine::Clock::DriveByHand();
    engine::Random::Instance().Seed(1);
}

EngineTest::~EngineTest()
{
    engine::App::Stop();
}

void EngineTest::Step(float seconds)
{
    AwaitMessages();
    engine::App::Step(seconds);
}

void EngineTest::StepFor(float seconds)
{
    // Goes on in whole frames, so it may pass the wanted time by a part of one.
    for (float passed = 0; passed < seconds; passed += Frame)
    {
        Step();
    }
}

void EngineTest::StepUntil(const std::function<bool()>& isDone, float frame, std::source_location where)
{
    const auto limit = steady_clock::now() + Patience;
    for (int32_t frames = 0; !isDone(); ++frames)
    {
        if (frames >= PatientFrames && steady_clock::now() > limit)
        {
            throw std::runtime_error(fmt::format("{}:{}: waited in vain", where.file_name(), where.line()));
        }
        Step(frame);
        // Gives other threads a moment to work between the frames.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}
