#include "core/ScriptOverride.h"

#include <gtest/gtest.h>

namespace
{

struct Logic
{
    void Show(int32_t id, const std::string& name)
    {
        SCRIPT_OVERRIDE("Logic", "Show", id, name);
        shown += name;
    }
    std::string Title() const
    {
        SCRIPT_OVERRIDE_RESULT("Logic", "Title");
        return "title";
    }
    std::string shown;
};

} // namespace

TEST(ScriptOverride, AScriptTakesTheCall)
{
    Logic logic;
    logic.Show(1, "a");
    EXPECT_EQ(logic.Title(), "title");

    std::string replaced = "Show";
    ScriptValue::List received;
    ScriptOverride::SetHook({[&](std::string_view className, std::string_view method)
                             { return className == "Logic" && method == replaced; },
                             [&](std::string_view, std::string_view, const ScriptValue::List& arguments)
                             { received = arguments; }});
    logic.Show(2, "b");
    EXPECT_EQ(logic.shown, "a");
    ASSERT_EQ(received.size(), 2u);
    EXPECT_EQ(received[0].As<int32_t>(), 2);
    EXPECT_EQ(received[1].As<std::string>(), "b");
    EXPECT_EQ(logic.Title(), "title");

    replaced = "Title";
    ScriptOverride::AskAgain();
    EXPECT_EQ(logic.Title(), "");
    EXPECT_TRUE(received.empty());

    ScriptOverride::SetHook({});
    logic.Show(3, "c");
    EXPECT_EQ(logic.shown, "ac");
}
