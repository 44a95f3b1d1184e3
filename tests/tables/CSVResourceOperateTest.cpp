/*
 * Tests how packaged tables are unpacked into the download folder at a start. The fixture packs
 * two tables and a list of their digests, Unzip runs one start and steps frames until its end is
 * heard, and the tests compare the messages and the files left behind. UpdateScreen joins the
 * messages into one string, so their order is checked too.
 */
#include "tables/CSVResourceOperate.h"

#include "core/ClientFolders.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Digest.h"
#include "engine/assets/Files.h"
#include "engine/base/Preferences.h"
#include "support/HostTest.h"

#include <boost/algorithm/string/case_conv.hpp>
#include <thread>

using namespace engine;

namespace
{

class UpdateScreen : public GameFramework::Base
{
    COMPONENT(UpdateScreen, GameFramework::Base)

public:
    void OnMessage(const GameFramework::Message& message) override
    {
        trace += message.Name == "ResExtractEnd" ? "end" : message.Body.As<std::string>() + " ";
    }
    std::string trace;
};
COMPONENT_TYPE(UpdateScreen) {}

} // namespace

/// A package with the data files of the tables a and b.
class PackagedTables : public HostTest
{
protected:
    PackagedTables()
    {
        screen->RegisterMessages({"UpdateMessage", "ResExtractEnd"});
        CSVResourceOperate::Instance().SetProcessTips({"begin", "unpack", "done"});
        // The empty list must not wipe out the tips set before it: the tests still expect "begin",
        // "unpack" and "done".
        CSVResourceOperate::Instance().SetProcessTips({});
        PackTables();
        const auto digest = [](const std::string& bytes) { return boost::to_upper_copy(Digest::Md5(bytes)); };
        // The list alternates names and upper-case MD5 digests, all parted by bars.
        Pack("builtin.assetbundle",
             {{"CsvMd5.txt", "a.csv|" + digest("packaged a") + "|b.csv|" + digest("packaged b")}});
    }

    void Pack(const std::string& name, const std::vector<std::pair<std::string, std::string>>& files) const
    {
        std::vector<Archive::Source> sources;
        for (const auto& [path, bytes] : files)
        {
            // The path goes into the archive as given, which lets a test pack one that climbs out
            // with "..".
            sources.push_back({path, folder.Write("source/" + path, bytes)});
        }
        ASSERT_EQ(Archive::Pack(folder.Path() / "content" / name, sources), "");
    }
    void PackTables() const
    {
        Pack("CSV.bytes", {{"assets/config/a.csv", "packaged a"}, {"assets/config/b.csv", "packaged b"}});
    }

    /// What the screen hears of one start.
    std::string Unzip()
    {
        // An "end" left from the start before would finish the loop at once.
        screen->trace.clear();
        CSVResourceOperate::Instance().Unzip();
        // Gives up after 1000 rounds, so a start that never ends fails the comparison and does not
        // hang the test.
        for (int i = 0; i < 1000 && !screen->trace.ends_with("end"); ++i)
        {
            Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return screen->trace;
    }

    static std::string PathOf(const std::string& name)
    {
        return ClientFolders::DownloadedResources() + "/assets/config/" + name;
    }
    static std::string Read(const std::string& name) { return Files::Read(PathOf(name)).value_or("none"); }

    // Set up before the constructor's body runs, which already registers messages on it.
    const Ref<UpdateScreen> screen = object->Add<UpdateScreen>();
};

TEST_F(PackagedTables, AreUnpackedOnceAndAgainWhenOneHasGone)
{
    EXPECT_EQ(Unzip(), "begin unpack done end");
    EXPECT_EQ(Read("a.csv"), "packaged a");
    EXPECT_EQ(Read("b.csv"), "packaged b");
    EXPECT_EQ(Unzip(), "end");

    // One missing file is enough to unpack again, but only that file is replaced.
    ASSERT_EQ(Files::Delete(PathOf("a.csv")), "");
    ASSERT_EQ(Files::Write(PathOf("b.csv"), "updated b"), ""); // newer than the package: it stays
    EXPECT_EQ(Unzip(), "begin unpack done end");
    EXPECT_EQ(Read("a.csv"), "packaged a");
    EXPECT_EQ(Read("b.csv"), "updated b");
}

TEST_F(PackagedTables, AFailureIsTriedAgainAtTheNextStart)
{
    folder.Write("content/CSV.bytes", "broken");
    // Without "done" neither the preference nor the info file may be set, or the next start would
    // take the tables for unpacked.
    EXPECT_EQ(Unzip(), "begin unpack end");
    EXPECT_EQ(Preferences::GetInt("UNZIP_CSV_FILE"), 0);
    EXPECT_FALSE(Files::Exists(ClientFolders::DownloadedResources() + "/csvinfo.txt"));

    // An entry that leads out of the target folder fails the unpacking just as a broken archive
    // does, and the mended package then succeeds.
    Pack("CSV.bytes", {{"assets/config/a.csv", "packaged a"}, {"../b.csv", "packaged b"}});
    EXPECT_EQ(Unzip(), "begin unpack end");
    PackTables();
    EXPECT_EQ(Unzip(), "begin unpack done end");
}

TEST_F(PackagedTables, APackageWithoutListHasNothingToUnpack)
{
    // This replaces the archive that held CsvMd5.txt. CSV.bytes is still there, but without the
    // list its tables are not unpacked.
    Pack("builtin.assetbundle", {{"Other.txt", "x"}});
    EXPECT_EQ(Unzip(), "end");
    EXPECT_EQ(Read("a.csv"), "none");
}
