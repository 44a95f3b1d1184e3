#include "StartTest.h"
#include "support/Folders.h"

#include "core/AppConst.h"
#include "engine/assets/Archive.h"
#include "engine/base/Device.h"
#include "engine/phone/Phone.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/PatchRecord.h"
#include "startup/ResUpdate.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/TextCipher.h"
#include "startup/UIVersionRewardView.h"
#include "startup/VersionRewardLogic.h"
#include "support/Hex.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/role/SkillCfg.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/Numbers.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <boost/algorithm/string/replace.hpp>
#include <gmock/gmock.h>

using engine::Archive::Source;

class UpdateTest : public StartTest
{
protected:
    /// The server offers an archive as version 1.0.0.1, with further fields for its record.
    void Offer(const std::vector<Source>& files, const std::string& fields = "")
    {
        EXPECT_EQ(engine::Archive::Pack(downloads.Path() / "fix.zip", files), "");
        downloads.Write("updates.json", R"([{"main": 1, "patch": 1, "name": "fix.zip")" + fields + "}]");
    }
    bool ShowsBox(const std::string& text)
    {
        StepUntil([] { return UIManager::Instance().IsOnShowing(UIFixMsgBox::Id); });
        StepFor(0.2f);
        return UiDriver::Text("UI_MsgBox/offset/content") == text;
    }
    static std::string Version() { return ResourceUpdateManager::Instance().GetResourceVersion(); }
    static std::vector<std::string> Reports()
    {
        std::vector<std::string> reports;
        for (const engine::Phone::Record& call : engine::Phone::Journal())
        {
            if (call.method == "sendLog")
            {
                reports.push_back(std::get<std::string>(call.arguments[0]));
            }
        }
        return reports;
    }
    static std::string DataFile(const std::string& name)
    {
        return engine::Files::Read(ClientFolders::Data() + name).value_or("");
    }
};

/// Puts "A new beginning.\n" before a text.
static const std::string difference =
    Bytes("42 53 44 49 46 46 34 30 34 00 00 00 00 00 00 00 2e 00 00 00 00 00 00 00 6b 00 00 00 00 00 00 00 42 5a "
          "68 39 31 41 59 26 53 59 3f 1c b6 99 00 00 00 f2 40 54 08 20 00 08 00 00 10 40 00 20 00 21 28 07 a8 43 "
          "02 35 5c 00 e4 7c 5d c9 14 e1 42 40 fc 72 da 64 42 5a 68 39 31 41 59 26 53 59 bc c8 98 27 00 00 01 50 "
          "00 e0 00 40 04 08 00 20 00 21 83 41 9a 08 6c 9a 23 e2 ee 48 a7 0a 12 17 99 13 04 e0 42 5a 68 39 31 41 "
          "59 26 53 59 a2 ee 59 c2 00 00 02 55 80 00 10 40 01 20 00 12 a1 00 80 20 00 22 1a 32 1a 10 03 0a 67 4a "
          "c7 1c 11 76 0f 8b b9 22 9c 28 48 51 77 2c e1 00 ");

/// What the difference makes of a packaged file.
static std::string Patched(const std::string& name)
{
    const TestFolder folder;
    EXPECT_EQ(engine::Archive::ApplyDifference(PackagedContent() + "/" + name, folder.Write("difference", difference),
                                               folder.Path() / "patched"),
              "");
    return folder.Read("patched");
}

TEST_F(UpdateTest, TheFirstStartOfAVersionCopiesWhatIsPackagedAndLaterOnesDoNot)
{
    Start();
    ReachLogin();
    EXPECT_EQ(Version(), "1.0.0.0");
    EXPECT_EQ(Installed("assets/config.assetbundle"),
              engine::Files::Read(PackagedContent() + "/assets/config.assetbundle").value());
    EXPECT_EQ(DataFile("files.txt"), downloads.Read("files.txt"));
    EXPECT_EQ(LoginServerAddressInfo::Instance().Host, "127.0.0.1");
    EXPECT_EQ(LoginServerAddressInfo::Instance().Port, server.LoginPort());
    EXPECT_EQ(AppConst::SocketPort, server.LoginPort());

    ASSERT_EQ(engine::Files::Write(ClientFolders::Data() + "mine", "1"), "");
    ASSERT_EQ(engine::Files::Delete(ClientFolders::DownloadedResources() + "/assets/config.assetbundle"), "");
    Start();
    ReachLogin();
    EXPECT_EQ(DataFile("mine"), "1");
    EXPECT_EQ(Installed("assets/config.assetbundle"), "");

    appVersion = "1.1";
    Start();
    ReachLogin();
    EXPECT_EQ(DataFile("mine"), "") << "the old version's files go";
    EXPECT_NE(Installed("assets/config.assetbundle"), "");
}

TEST_F(UpdateTest, TheLoginServerKeepsTheNameThatItsCertificateHas)
{
    server.Run([](localserver::World& world) { world.versionFields["loginServerDomain"] = "127.1:80"; });
    for (const bool useTls : {true, false})
    {
        settings.useTls = useTls;
        Start();
        ReachLogin();
        EXPECT_EQ(LoginServerAddressInfo::Instance().Host, useTls ? "127.1" : "127.0.0.1");
    }
}

TEST_F(UpdateTest, APatchChangesFilesAndVersionOnce)
{
    Start();
    ReachLogin();
    const std::string folder = ClientFolders::DownloadedResources();
    ASSERT_EQ(engine::Files::Write(folder + "/a.diff.d/text",
                                   "The first line stays.\nThe second line says 1234567890.\nThe last line stays too, "
                                   "as it is.\n"),
              "");
    const std::string tables = "assets/config.assetbundle";
    const std::string texts = "tables/Assets/Config/CodeChinese/CodeChinese.csv";
    ASSERT_EQ(engine::Archive::Unpack(PackagedContent() + "/" + tables, downloads.Path() / "tables"), "");
    downloads.Write(texts, downloads.Read(texts) + "-1,,the new text\n");
    ASSERT_EQ(engine::Archive::PackFolder(downloads.Path() / "tables.zip", downloads.Path() / "tables"), "");
    Offer({{"a.diff.d/text.diff", {}, difference},
           {"new/file", {}, "new"},
           {"gone.diff", {}, difference},
           {tables, downloads.Path() / "tables.zip", {}}},
          R"(, "main": 2)");

    Start();
    ReachLogin();
    EXPECT_EQ(Version(), "2.0.0.1");
    EXPECT_TRUE(Installed("a.diff.d/text").starts_with("A new beginning.\n"));
    EXPECT_EQ(Installed("a.diff.d/text.diff"), "");
    EXPECT_EQ(Installed("new/file"), "new");
    EXPECT_EQ(Installed("gone.diff"), difference) << "without an old file there is nothing to rebuild";
    EXPECT_EQ(log.Count("Patch old file is not exist!!"), 1);
    EXPECT_EQ(CodeChineseHelper::Text("-1"), "the new text") << "though others were read before";
    for (const char* name : {"Temp", "Download", "Patcher"})
    {
        EXPECT_THAT(engine::Files::List(ClientFolders::Data() + name), testing::IsEmpty()) << name;
    }
    EXPECT_THAT(Reports(), testing::ElementsAre("PatchFinish"));

    Start();
    ReachLogin();
    EXPECT_EQ(Version(), "2.0.0.1");
    EXPECT_EQ(Installed("new/file"), "new") << "a new main version keeps what it has brought";
    EXPECT_THAT(Reports(), testing::IsEmpty());
}

TEST_F(UpdateTest, APatchBrokenOffBeforeItsVersionIsSavedDoesNotChangeItsFilesTwice)
{
    const std::string name = "assets/demo/skills.txt";
    const std::string patched = Patched(name);
    Start();
    ReachLogin();
    Offer({{name + ".diff", {}, difference}, {"new/file", {}, "new"}});
    ASSERT_EQ(ResUpdate::Unpack(downloads.Path() / "fix.zip"), "");
    ASSERT_EQ(ResUpdate::ResPatchInstall(), "");
    ASSERT_EQ(Installed(name), patched);

    Start(); // as if the client had been killed here
    ReachLogin();
    EXPECT_EQ(Version(), "1.0.0.1");
    EXPECT_EQ(Installed(name), patched);
    EXPECT_EQ(Installed("new/file"), "new");

    Offer({{"new/file", {}, "newer"}}, R"(, "patch": 2)");
    Start();
    ReachLogin();
    EXPECT_EQ(Installed(name), patched) << "the next one finds nothing broken off";
    EXPECT_EQ(Installed("new/file"), "newer");
}

TEST_F(UpdateTest, AVersionFileThatIsDamagedDoesNotHaveAPatchChangeItsFilesTwice)
{
    const std::string name = "assets/demo/skills.txt";
    const std::string patched = Patched(name);
    Start();
    ReachLogin();
    Offer({{name + ".diff", {}, difference}});
    Start();
    ReachLogin();
    ASSERT_EQ(Installed(name), patched);

    const std::string version = Installed("res.txt");
    for (const std::string& damaged :
         {std::string(), version.substr(0, version.size() / 2), boost::replace_first_copy(version, "time", "tile")})
    {
        SCOPED_TRACE(damaged);
        ASSERT_EQ(engine::Files::Write(ClientFolders::DownloadedResources() + "/res.txt", damaged), "");
        Start();
        ReachLogin();
        EXPECT_EQ(Version(), "1.0.0.1");
        EXPECT_EQ(Installed(name), patched);
    }
}

TEST_F(UpdateTest, ATableThatAPatchHasBroughtIsFetchedAnewWhenItIsDamaged)
{
    const std::string path = "Assets/Config/skillCfg/SkillCfg.csv";
    const std::string data = boost::to_lower_copy(path);
    std::string text = engine::Files::Read(InSource("content/" + path)).value();
    const IndexedTableFormat::Files packed = IndexedTableFormat::Pack(text.insert(text.find('\n') + 1, "new,\n"));
    const std::string tables = "assets/config.assetbundle";
    ASSERT_EQ(engine::Archive::Unpack(PackagedContent() + "/" + tables, downloads.Path() / "tables"), "");
    downloads.Write("tables/" + IndexedTable::IndexPath(path), packed.index);
    ASSERT_EQ(engine::Archive::PackFolder(downloads.Path() / "tables.zip", downloads.Path() / "tables"), "");
    Offer({{tables, downloads.Path() / "tables.zip", {}}, {data, {}, packed.data}});
    Start(); // copies the packaged files first
    ReachLogin();
    ASSERT_TRUE(SkillCfgHelper::Instance().GetCfg("new"));

    ASSERT_EQ(
        engine::Files::Write(ClientFolders::DownloadedResources() + "/" + data, std::string(packed.data.size(), '\0')),
        "");
    Start();
    ReachLogin();
    EXPECT_FALSE(SkillCfgHelper::Instance().GetCfg("new"));
    Start();
    ReachLogin();
    EXPECT_TRUE(SkillCfgHelper::Instance().GetCfg("new"));
}

TEST_F(UpdateTest, AnAlteredScriptIsFetchedAnew)
{
    Start();
    ReachLogin();
    const std::string script = "Lua/Lua.assetbundle";
    const std::string good = DataFile(script);
    ASSERT_NE(good, "");

    ASSERT_EQ(engine::Files::Write(ClientFolders::Data() + script, "spoilt"), "");
    Start();
    ReachLogin();
    EXPECT_EQ(DataFile(script), good);

    // The server has another list, whose files its archive lacks.
    downloads.Write("files.txt",
                    downloads.Read("files.txt") + TextCipher::Encrypt("Lua/New|0", settings.scriptListPassword));
    Start();
    ASSERT_TRUE(ShowsBox("更新失败，请检查网络后重试")) << log.All();
    EXPECT_EQ(DataFile("files.txt"), downloads.Read("files.txt"));
    EXPECT_FALSE(isAtLogin);
    EXPECT_EQ(engine::Archive::Pack(downloads.Path() / "Lua.zip", {{"Lua/New", {}, "new"}}), "");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    ASSERT_TRUE(ShowsBox("更新失败，请检查网络后重试")) << "it came, but is not what the list says";
    UiDriver::Click("UI_MsgBox/offset/LeftButton");
    StepFor(0.2f);
    EXPECT_TRUE(engine::App::IsQuitting());
}

TEST_F(UpdateTest, ASpoiltArchiveChangesNothingAndCanBeTriedAgain)
{
    Start();
    ReachLogin();
    const std::vector<Source> good{{"assets/new", {}, std::string(5000, 'n')}, {"assets/other", {}, "other"}};
    const std::string installFailed = "更新安装失败，是否重试？";
    const std::string downloadFailed = "更新失败，请检查网络后重试";
    Start(); // the first one has left no version yet
    ReachLogin();
    const size_t fileCount = engine::Files::List(folder.Path()).size();
    struct Case
    {
        const char* what;
        std::function<void()> prepare;
        const std::string& box;
    };
    for (const Case& each :
         {
             Case{"cut off",
                  [&]
                  {
                      Offer(good);
                      const std::string whole = downloads.Read("fix.zip");
                      downloads.Write("fix.zip", whole.substr(0, whole.size() / 2));
                  },
                  installFailed},
             Case{"leads out",
                  [&] {
                      Offer({good[0], {"../../x", {}, "x"}});
                  },
                  installFailed},
             Case{"other digest", [&] { Offer(good, R"(, "md5": "00")"); }, downloadFailed},
             Case{"nowhere",
                  [&] { Offer(good, R"(, "cdnDownloadUrl": "http://127.0.0.1:1/", "cdnBackupDownloadUrl": "")"); },
                  downloadFailed},
             Case{"a name that leads out", [&] { Offer(good, R"(, "name": "../../fix.zip")"); }, downloadFailed},
         })
    {
        SCOPED_TRACE(each.what);
        each.prepare();
        Start();
        ASSERT_TRUE(ShowsBox(each.box)) << log.All();
        EXPECT_EQ(Version(), "1.0.0.0");
        EXPECT_EQ(Installed("assets/new"), "");
        EXPECT_EQ(engine::Files::List(folder.Path()).size(), fileCount);
        EXPECT_THAT(Reports(), testing::ElementsAre("PatchFail"));
        EXPECT_FALSE(isAtLogin);
    }

    Offer(good, R"(, "cdnDownloadUrl": "http://127.0.0.1:1/")"); // the second address has it
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    ReachLogin();
    EXPECT_EQ(Version(), "1.0.0.1");
    EXPECT_EQ(Installed("assets/other"), "other");
}

TEST_F(UpdateTest, WithoutTheVersionServiceThePlayerMayTryAgain)
{
    server.Kill();
    Start();
    ASSERT_TRUE(ShowsBox("网络连接失败，请检查网络后重试")) << log.All();
    server.Restart();
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    ReachLogin();
}

TEST_F(UpdateTest, WhoPaysByTheByteIsAskedAboutLargeUpdates)
{
    for (const int64_t size : {3'145'727, 3'145'728})
    {
        Offer({{"file", {}, "1"}}, R"(, "size": )" + std::to_string(size) + R"(, "patch": )" + std::to_string(size));
        Start();
        engine::Device::SetReach(engine::NetworkReach::Mobile);
        if (size == 3'145'728)
        {
            ASSERT_TRUE(ShowsBox("当前不是无线网络，下载更新将消耗流量，是否继续？"));
            UiDriver::Click("UI_MsgBox/offset/RightButton");
        }
        ReachLogin();
        EXPECT_EQ(Version(), "1.0.0." + std::to_string(size));
    }
    engine::Device::SetReach(std::nullopt);
}

TEST_F(UpdateTest, NewLibrariesNeedARestartAndPackagesGoToThePhone)
{
    Offer({{"dll/code", {}, "1"}}, R"(, "patchInstall": 1)");
    Start();
    ASSERT_TRUE(ShowsBox("更新完成，需要重新启动游戏")) << log.All();
    EXPECT_EQ(Version(), "1.0.0.1");
    EXPECT_FALSE(isAtLogin);
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    StepFor(0.2f);
    EXPECT_TRUE(engine::Phone::IsRestartAsked());

    Offer({{"game.apk", {}, "1"}}, R"(, "patchInstall": 2, "patch": 2)");
    Start();
    ReachLogin();
    EXPECT_EQ(Version(), "1.0.0.1") << "the package will bring its own";
    EXPECT_THAT(engine::Phone::Journal(),
                testing::Contains(testing::Field(&engine::Phone::Record::method, "InstallAPK")));
}

TEST_F(UpdateTest, TheRestartIsStillAskedForWhenALaterUpdateHadToBeTriedAgain)
{
    Offer({{"file", {}, "1"}});
    const auto offerBoth = [this](const char* fields)
    {
        downloads.Write("updates.json", R"([{"main": 1, "patch": 1, "name": "fix.zip", "patchInstall": 1},)"
                                        R"({"main": 1, "patch": 2, "name": "fix.zip")" +
                                            std::string(fields) + "}]");
    };
    offerBoth(R"(, "md5": "00")");
    Start();
    StepUntil([] { return UiDriver::IsShown("UI_MsgBox/offset/RightButton"); });
    ASSERT_TRUE(ShowsBox("更新失败，请检查网络后重试")) << log.All();
    offerBoth("");
    UiDriver::Click("UI_MsgBox/offset/RightButton");
    StepUntil([] { return Version() == "1.0.0.2"; });
    EXPECT_TRUE(ShowsBox("更新完成，需要重新启动游戏"));
}

TEST_F(UpdateTest, OnlyTheUpdateMovesItsBar)
{
    Start();
    ReachLogin();
    Offer({{"new/file", {}, "new"}});
    downloads.Write("files.txt", downloads.Read("files.txt") + "\n"); // it is longer than the update
    Start();
    int32_t percentage = 0;
    StepUntil(
        [&]
        {
            if (UiDriver::IsShown("UI_ResUpdate/Pb/Label"))
            {
                std::string text = UiDriver::Text("UI_ResUpdate/Pb/Label");
                text.pop_back(); // its sign
                percentage = std::max(percentage, ParseInt(text));
            }
            return isAtLogin;
        });
    EXPECT_EQ(DataFile("files.txt"), downloads.Read("files.txt"));
    EXPECT_LE(percentage, 100);
}

TEST_F(UpdateTest, APageToOpenStaysUntilItIsTurnedDown)
{
    for (const bool isForced : {false, true})
    {
        Offer({}, std::string(R"(, "patchInstall": 3, "url": "https://shop/", "tips": "有新版本",)"
                              R"("reward": "600001,1,sword,剑")") +
                      (isForced ? R"(, "force": true)" : ""));
        Start();
        StepUntil([] { return UIManager::Instance().IsOnShowing(UIVersionRewardView::Id); });
        StepFor(0.2f);
        const auto rewardPlace = []
        {
            const auto& places = UiDriver::Find("UI_VersionReward/offset/Scroll View/Grid")->Children();
            return (*std::ranges::find_if(places, &engine::SceneObject::IsActive))->LocalPosition().x;
        };
        const float place = rewardPlace();
        UiDriver::Click("UI_VersionReward/offset/Sure");
        EXPECT_EQ(rewardPlace(), place);
        EXPECT_EQ(engine::Phone::Journal().back(),
                  (engine::Phone::Record{"com.quillmere.browser.BrowerMgr", "browserLinked", {"https://shop/"}}));
        EXPECT_EQ(UiDriver::Text("UI_VersionReward/offset/BG/lblRewardDesc"), "有新版本");
        EXPECT_EQ(UpdateDialogLogic::IsOffered(), !isForced) << "by a button of the main screen";
        UiDriver::Click("UI_VersionReward/offset/Cancel");
        StepFor(0.2f);
        EXPECT_EQ(engine::App::IsQuitting(), isForced);
        if (!isForced)
        {
            ReachLogin();
        }
    }
}

TEST_F(EngineTest, APackageBringsItsVersionUnlessPatchesHaveGoneFurther)
{
    struct Case
    {
        ResVersion local;
        ResServerInfo package;
        const char* result;
    };
    const auto local = [](int32_t main, int32_t sub, int32_t third, int32_t patch, const char* time = "now")
    { return ResVersion{.main = main, .sub = sub, .third = third, .patch = patch, .time = time}; };
    const auto package = [](int32_t main, int32_t sub, int32_t third, int32_t patch)
    { return ResServerInfo{.channel = "a1", .main = main, .sub = sub, .third = third, .patch = patch}; };
    for (const Case& each : {Case{local(1, 2, 0, 0), package(1, 1, 5, 0), "a1_1.1.5_0"},
                             Case{local(2, 0, 0, 0), package(1, 9, 9, 9), "a1_1.9.9_9"},
                             Case{local(1, 2, 3, 4), package(1, 2, 0, 4), "a1_1.2.3_4"},
                             Case{local(1, 2, 3, 4, "then"), package(1, 0, 0, 0), "a1_1.0.0_0"}})
    {
        ResUpdateData data;
        data.versionInfo = each.local;
        data.initLocalData(each.package, "now");
        EXPECT_EQ(data.GetVersionInfo(), each.result);
    }
    ResUpdateData data;
    data.versionInfo = local(2, 2, 0, 9);
    data.UpdateVersionInfo({.channel = "b", .main = 1, .third = 3, .patch = 7}, "now");
    EXPECT_EQ(data.GetVersionInfo(), "b_1.2.3_9");
    ResUpdateData again;
    EXPECT_TRUE(again.Read("now"));
    EXPECT_EQ(again.GetVersionInfo(), "b_1.2.3_9");
}

TEST(ResServerInfoTest, FilesComeOverPlainHttpOnlyWhereThatIsMeant)
{
    ResServerInfo info{.serverDomainName = "https://service/"};
    for (const char* url : {"https://a/b", "http://127.0.0.1:80/x", "http://localhost/x"})
    {
        EXPECT_TRUE(info.MayDownloadFrom(url)) << url;
    }
    for (const char* url : {"http://a/b", "http://127.0.0.1.a/", "http://127.0.0.1:x@a/", "file:///x", "ftp://a", ""})
    {
        EXPECT_FALSE(info.MayDownloadFrom(url)) << url;
    }
    info.serverDomainName = "http://service/";
    EXPECT_TRUE(info.MayDownloadFrom("http://a/b"));
}
