/*
 * Kills child processes on purpose and checks what the crash handler leaves behind, both on
 * standard error and in a log file. Each EXPECT_EXIT runs Crash in a child, which installs the
 * handler, names the place and then dies; the parent matches the child's output and reads the file
 * it wrote.
 */
#include "engine/base/CrashLog.h"
#include "support/TestFolder.h"

#include <csignal>
#include <gtest/gtest.h>
#include <pthread.h>
#include <stdexcept>
#include <unistd.h>

namespace
{

void Fail()
{
    throw std::runtime_error("no more soup");
}

void FailUncaught() noexcept
{
    // The exception cannot leave a noexcept function, so std::terminate runs and aborts: hence
    // SIGABRT in the test.
    Fail();
}

void Crash(const std::string& log, void (*crash)())
{
    engine::WriteCrashesTo(log);
    engine::SetCrashPlace("the kitchen");
    crash();
}

} // namespace

TEST(CrashLogDeathTest, LeavesAReadableStack)
{
    const TestFolder folder;
    EXPECT_EXIT(Crash(folder.Path() / "log", [] { raise(SIGSEGV); }), testing::KilledBySignal(SIGSEGV),
                "Crash in the kitchen: Segmentation fault");
    EXPECT_NE(folder.Read("log").find("testing::UnitTest::Run()"), std::string::npos) << folder.Read("log");
    EXPECT_EXIT(Crash(folder.Path() / "other", FailUncaught), testing::KilledBySignal(SIGABRT), "no more soup");
    EXPECT_NE(folder.Read("other").find("Aborted"), std::string::npos);
}

TEST(CrashLogDeathTest, WaitsForNoLockOfTheMemory)
{
    const TestFolder folder;
    const auto crash = []
    {
        // A handler that forks would run this first and end with exit code 3 instead of SIGSEGV.
        pthread_atfork([] { _exit(3); }, nullptr, nullptr); // there it would be waited for
        raise(SIGSEGV);
    };
    EXPECT_EXIT(Crash(folder.Path() / "log", crash), testing::KilledBySignal(SIGSEGV), "Segmentation fault");
}
