#include "engine/assets/Files.h"
#include "engine/ui/Slider.h"
#include "startup/LoadingVersionLogic.h"
#include "startup/LoadingVersionView.h"
#include "support/Folders.h"
#include "support/ViewTest.h"
#include "tables/VersionInfo/VersionInfo.h"

#include <cstdlib>
#include <fmt/format.h>

TEST(SetVersionTest, WritesTheTableThatTheClientReads)
{
    const TestFolder folder;
    const std::filesystem::path tool = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "set_version";
    const std::string table = folder.Path() / "VersionInfo.csv";
    const auto run = [&](const std::string& arguments)
    { return std::system(fmt::format("{} {} {} 2> /dev/null", ForShell(tool), arguments, ForShell(table)).c_str()); };

    EXPECT_NE(run("nowhere 1,2,3,4"), 0);
    EXPECT_NE(run("android 1,2,3"), 0);
    EXPECT_FALSE(std::filesystem::exists(table));
    ASSERT_EQ(run("android 1,2,3,4"), 0);

    const auto rows = CONFIG_VersionInfo::VersionInfo::Create(*engine::Files::Read(table));
    const auto row = rows.Find("Res");
    ASSERT_TRUE(row);
    EXPECT_EQ(fmt::format("{} {}.{}.{}_{}", row->channel, row->main, row->sub, row->third, row->patch),
              "android 1.2.3_4");
}

TEST_F(ViewTest, TheVersionScreenCountsAnewEachTime)
{
    for (int time = 0; time < 2; ++time)
    {
        int finished = 0;
        LoadingVersionLogic::Show([&] { ++finished; });
        StepFor(0.4f);
        Picture("version-screen");
        EXPECT_NEAR(UiDriver::Find("UI_LoadVersion/Bar/Pb")->Get<engine::ProgressBar>()->Value(), 0.45f, 0.16f);
        EXPECT_EQ(finished, 0);
        StepFor(0.7f);
        EXPECT_EQ(finished, 1);
        EXPECT_FALSE(Views().IsOnShowing(LoadingVersionView::Id));
    }
}
