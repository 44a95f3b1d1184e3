/*
 * Asks once for a debug window, then compares screenshots from before, during and after it. The
 * frame after the request must differ from the first one, and the frame after that must equal it
 * byte for byte, so nothing else in the scene may change meanwhile.
 */
#include "engine/render/Graphics.h"

#include "support/EngineTest.h"

using namespace engine;

TEST_F(EngineTest, DebugWindowIsSeenForOneFrame)
{
    std::vector<std::string> lines;
    for (int i = 0; i < 60; ++i)
    {
        lines.push_back("line " + std::to_string(i) + "\n  <color=red>第二行</color>");
    }
    const std::string empty = (folder.Path() / "empty.png").string();
    const std::string shown = (folder.Path() / "shown.png").string();
    const std::string after = (folder.Path() / "after.png").string();
    Step();
    // The first picture doubles as the test for a machine that can draw; once it has worked, later
    // failures are real ones.
    if (!App::SaveScreenshot(empty))
    {
        GTEST_SKIP() << "this machine cannot draw";
    }
    Graphics::ShowDebugWindow(
        {{16, 8, 1106, 624}, {"Error", "Assert", "Warning", "Log", "Exception"}, 3, lines, 100'000});
    Step();
    ASSERT_TRUE(App::SaveScreenshot(shown));
    Step();
    ASSERT_TRUE(App::SaveScreenshot(after));
    EXPECT_NE(folder.Read("shown.png"), folder.Read("empty.png"));
    EXPECT_EQ(folder.Read("after.png"), folder.Read("empty.png"));
}
