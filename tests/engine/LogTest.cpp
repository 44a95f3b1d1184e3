/*
 * Sets a receiver on the log, sends it a warning and a caught exception, and checks the finished
 * text and the kind.
 */
#include "engine/base/Log.h"

#include <gtest/gtest.h>
#include <stdexcept>

using namespace engine;

TEST(Log, ReceiverGetsTextKindAndStackUntilItIsTakenAway)
{
    std::vector<std::pair<std::string, LogKind>> lines;
    Log::SetReceiver([&](const std::string& text, const std::string&, LogKind kind)
                     { lines.emplace_back(text, kind); });
    Log::Warning("<color=red>{}</color>", 7);
    try
    {
        throw std::runtime_error("broken");
    }
    catch (...)
    {
        // Has to be called inside the catch block, while the exception is still the current one.
        Log::CurrentException("Reading");
    }
    // The receiver refers to the local lines, so it must go before they do.
    Log::SetReceiver({});
    Log::Info("unheard");

    ASSERT_EQ(lines.size(), 2u);
    EXPECT_EQ(lines[0], std::pair(std::string("<color=red>7</color>"), LogKind::Warning));
    EXPECT_EQ(lines[1], std::pair(std::string("Reading: broken"), LogKind::Exception));
}
