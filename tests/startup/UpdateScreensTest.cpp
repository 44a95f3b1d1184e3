#include "app/Settings.h"
#include "core/AppFacade.h"
#include "startup/AssetResourceOperate.h"
#include "startup/PatchRecord.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/UIResUpdateLogic.h"
#include "startup/UIUpdateDialog.h"
#include "startup/UIUpdateView.h"
#include "startup/UIVersionRewardView.h"
#include "startup/VersionRewardLogic.h"
#include "support/Folders.h"
#include "support/ViewTest.h"

using namespace GameFramework;

class UpdateScreens : public ViewTest
{
protected:
    UpdateScreens()
    {
        // The screen begins the start-up, which here ends with the scripts' extraction.
        Settings::Read(InSource("settings/default.json"))->Apply();
        AppFacade::Instance().RegisterCommand<ControllerCommand>(FrameworkNoticeConst::UNZIP_CSV_RES);
    }
    ~UpdateScreens() override { AppFacade::Instance().RemoveCommand(FrameworkNoticeConst::UNZIP_CSV_RES); }

    static std::string Text(const std::string& name) { return UiDriver::Text("UI_ResUpdate/" + name); }

    UIResUpdateLogic& logic = UIResUpdateLogic::Instance();
};

TEST_F(UpdateScreens, TheBarShowsWhatIsDone)
{
    logic.ShowCommonView(10, "no screen, no bar");
    logic.ShowNoProgressBarView();
    Step();
    Picture("UpdateTip");
    StepUntil([] { return AssetResourceOperate::Instance().CheckVersion(); }); // it shows how far it has copied
    StepFor(1);

    struct Case
    {
        int64_t max;
        int64_t value;
        const char* percentage;
        const char* intro;
    };
    ResourceUpdateManager::Instance().SetDownloading(true);
    for (const Case& each : {Case{1 << 20, 1 << 19, "50%", "文件大小: 0.50MB/1.00MB"},
                             Case{(1 << 20) - 1, 1024, "0%", "文件大小: 1KB/1024KB"}, Case{0, 0, "100%", ""}, //
                             Case{40 << 20, 23 << 20, "57%", "文件大小: 23.00MB/40.00MB"}})
    {
        logic.ShowDownloadView(each.max, "正在下载更新", true, "");
        logic.AppendSize(each.value);
        Step();
        EXPECT_EQ(Text("Pb/Label"), each.percentage);
        EXPECT_EQ(Text("LblIntro"), each.intro);
        EXPECT_EQ(Text("tip"), "正在下载更新");
    }
    Picture("UpdateDownload");
    ResourceUpdateManager::Instance().SetDownloading(false);
    logic.AppendSize(1 << 20);
    Step();
    EXPECT_EQ(Text("Pb/Label"), "57%") << "the download is over";

    logic.ShowCommonView(8, "检查资源完整性...");
    logic.AppendSize(1);
    Step();
    EXPECT_EQ(Text("Pb/Label"), "12%") << "a half goes to the even neighbour";
    EXPECT_EQ(Text("LblIntro"), "检查资源完整性...");
    Picture("UpdateCheck");
    Views().DestroyView(UIUpdateView::Id);
}

TEST_F(UpdateScreens, AnUpdateThatIsAPageShowsItsRewards)
{
    int confirmed = 0;
    VersionRewardLogic::ShowView("600001,1,Item/sword,青锋剑;;1,5000,Item/coin,铜钱;x",
                                 "新版本已经发布，更新后可以领取奖励");
    VersionRewardLogic::SetConfirmButton([&] { ++confirmed; });
    Step();
    Picture("VersionReward");
    UiDriver::Click("UI_VersionReward/offset/Sure");
    EXPECT_EQ(confirmed, 1);
    VersionRewardLogic::ShowView("1,5000,Item/coin,铜钱", "");
    Step();
    EXPECT_EQ(UiDriver::Text("UI_VersionReward/offset/Scroll View/Grid/item(Clone)/Label"), "铜钱x5000");

    UpdateDialogLogic::ShowView("600001,1,Item/sword,青锋剑;1,5000,Item/coin,铜钱;1,1,Item/gold,元宝",
                                "新的城市已经开放");
    Step();
    Picture("UpdateDialog");
    UpdateDialogLogic::ShowView("a,b,Item/coin,铜钱;;", "");
    Step();
    EXPECT_EQ(UiDriver::Text("UI_UpdateDialog/Scroll View/Grid/item(Clone)/Label"), "铜钱x0");
}

TEST(PatchLogTest, ItsLineHas28Fields)
{
    PatchLog patch;
    patch.init();
    patch.setPatch("patch_finish", "1.0.1");
    const std::string json = patch.getLogValue();
    const size_t start = json.find("|core_client|");
    ASSERT_NE(start, std::string::npos) << json;
    EXPECT_EQ(std::count(json.begin(), json.end(), '|'), 27);
    EXPECT_NE(json.find("||patch_finish||1|1.0.1|"), std::string::npos) << json;
}
