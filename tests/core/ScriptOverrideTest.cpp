/*
 * Checks that a method opening with one of the override macros hands its call to a script's
 * replacement while one is registered, and otherwise runs its own body. A replacement lasts as
 * long as the ReplacedMethods that added it.
 */
#include "core/ScriptOverride.h"
#include "support/ReplacedMethods.h"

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
    {
        ReplacedMethods replaced;
        std::string received;
        replaced.Add("Logic", "Show",
                     [&](int32_t id, const std::string& name) { received = std::to_string(id) + name; });
        logic.Show(2, "b");
        EXPECT_EQ(received, "2b");
        EXPECT_EQ(logic.shown, "a");
        EXPECT_EQ(logic.Title(), "title");

        ReplacedMethods more;
        // The replacement returns nothing, so the caller gets an empty string instead of "title".
        more.Add("Logic", "Title", [] {});
        EXPECT_EQ(logic.Title(), "");
        logic.Show(3, "c");
        EXPECT_EQ(received, "3c") << "the other one is still replaced";
    }
    // Both replacements ended with the scope, so the body appends again and "a" becomes "ad".
    logic.Show(4, "d");
    EXPECT_EQ(logic.shown, "ad");
}
