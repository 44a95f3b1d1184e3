/*
 * Checks how settings are read from a JSON file. A good file gives a filled object, while a faulty
 * one gives none and leaves a line in the log that names the fault.
 */
#include "app/Settings.h"
#include "support/Folders.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"

#include <gtest/gtest.h>

TEST(Settings, ReadsWhatIsThere)
{
    const TestFolder folder;
    const auto file =
        folder.Write("a.json", R"({"versionServices": ["http://a", "http://b"], "account": {"name": "x"}})");
    const std::optional<Settings> settings = Settings::Read(file);
    ASSERT_TRUE(settings);
    EXPECT_EQ(settings->versionServices, (std::vector<std::string>{"http://a", "http://b"}));
    EXPECT_EQ(settings->account.name, "x");
    // A field that the file leaves out keeps its default.
    EXPECT_EQ(settings->dataFolder, "");
}

TEST(Settings, FaultsAreNamed)
{
    const TestFolder folder;
    LogLines log;
    EXPECT_FALSE(Settings::Read(folder.Path() / "none.json"));
    // A folder is reported just like a missing file, which is why that line is counted twice.
    EXPECT_FALSE(Settings::Read(folder.Path())) << "a folder";
    EXPECT_EQ(log.Count("there is no such file"), 2);
    // Faults inside lists and objects are named with their full path, such as versionServices[1].
    // The log is shared by all cases, so each needs a text of its own to be counted once.
    const std::pair<const char*, const char*> cases[] = {
        {"{", "no JSON object"},
        {R"({"codecConstant": "90"})", "\"codecConstant\" must be a whole number"},
        {R"({"useTls": 1})", "\"useTls\" must be true or false"},
        {R"({"versionServices": "http://a"})", "\"versionServices\" must be a list"},
        {R"({"versionServices": ["http://a", 2]})", "\"versionServices[1]\" must be a text"},
        {R"({"account": {"name": 5}})", "\"account.name\" must be a text"},
    };
    for (const auto& [text, fault] : cases)
    {
        EXPECT_FALSE(Settings::Read(folder.Write("settings.json", text))) << text;
        EXPECT_EQ(log.Count(fault), 1) << log.All();
    }
}

TEST(Settings, TheDefaultsFitTheLocalServer)
{
    // Reads the file from the source tree, so a change to it is tested too.
    const std::optional<Settings> settings = Settings::Read(InSource("settings/default.json"));
    ASSERT_TRUE(settings);
    EXPECT_FALSE(settings->versionServices.empty());
    EXPECT_FALSE(settings->account.name.empty());
    EXPECT_EQ(settings->codecConstant, 90);
}
