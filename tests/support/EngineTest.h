#pragma once

#include "engine/App.h"
#include "support/TestFolder.h"

#include <functional>
#include <gtest/gtest.h>
#include <source_location>

/// Starts the engine headless in a folder of its own, with all clocks in the test's hand and chance seeded; stops it
/// afterwards. Derive a fixture from it, or use it as it is: TEST_F(EngineTest, ...).
class EngineTest : public testing::Test
{
public:
    static constexpr float Frame = 1.0f / 30;

    /// One frame. All that client and LocalServer have sent each other so far has arrived, and was answered, before.
    static void Step(float seconds = Frame);

protected:
    /// With the folder's "content" and "data" as packaged content and persistent data, unless there is other content.
    explicit EngineTest(const std::filesystem::path& packagedContent = {});
    ~EngineTest() override;

    /// Frames of the usual length, until so much time has passed.
    static void StepFor(float seconds);
    /// Frames until it is true, for what another thread does, or a server by its own clock. After a minute outside
    /// and 10,000 frames the test ends there and has failed. No time passes in these frames unless asked, so that no
    /// request grows old meanwhile.
    static void StepUntil(const std::function<bool()>& isDone, float frame = 0,
                          std::source_location where = std::source_location::current());

    const TestFolder folder;
};
