#include "app/Settings.h"
#include "support/Folders.h"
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
    EXPECT_EQ(settings->dataFolder, "");

    EXPECT_FALSE(Settings::Read(folder.Path() / "none.json"));
    EXPECT_FALSE(Settings::Read(folder.Write("broken.json", "{")));
}

TEST(Settings, TheDefaultsFitTheLocalServer)
{
    const std::optional<Settings> settings = Settings::Read(InSource("settings/default.json"));
    ASSERT_TRUE(settings);
    EXPECT_FALSE(settings->versionServices.empty());
    EXPECT_FALSE(settings->account.name.empty());
    EXPECT_EQ(settings->codecConstant, 90);
}
