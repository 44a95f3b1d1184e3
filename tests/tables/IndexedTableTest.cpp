/*
 * Checks tables that are split into a text index and a binary data file, read through a typed
 * helper and through the one for scripts. The index comes from the fixture's text files and gives
 * the key, offset and length of a row; the data lies on disk in the download folder. The index has
 * to be set before a helper is first asked for, and the data written before a row can be found.
 * Rows, open files and helpers outlive a single call, so the order of writing, stepping and
 * reading matters.
 */
#include "core/ClientFolders.h"
#include "engine/assets/Archive.h"
#include "engine/assets/Files.h"
#include "support/Hex.h"
#include "support/HostTest.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/CfgHelperLua.h"
#include "tables/ICfgHelper.h"
#include "tables/TableText.h"

namespace
{

struct Buffer
{
    int32_t a = -1;
    std::string b;
};
RECORD_FIELDS(Buffer, a, b)

template <int Number>
class BufferHelper : public ICfgHelper<BufferHelper<Number>, Buffer>
{
public:
    // Each Number makes a type of its own with an instance of its own, so rows read in one test do
    // not answer in another.
    void ReLoad() override { this->LoadIndexed("Assets/Config/battle/Buffer.csv"); }
};

const std::string CsvPath = "Assets/Config/battle/Buffer.csv";
const std::string IndexPath = "Assets/Config/ConfigIndex/Buffer.txt";

class IndexedTableTest : public HostTest
{
protected:
    static std::string DataPath() { return ClientFolders::DownloadedResources() + "/assets/config/battle/buffer.csv"; }
    // ASSERT_EQ leaves only this function when writing fails; the test that called it goes on.
    static void WriteData(const std::string& bytes) { ASSERT_EQ(engine::Files::Write(DataPath(), bytes), ""); }

    TableFiles files;
};

} // namespace

TEST_F(IndexedTableTest, ARecordAsItStandsInAFile)
{
    // Behind the key stand offset and length: 1001 takes all 14 bytes, 1002 would need 10 + 5 =
    // 15, and 1003 has an offset that is no number.
    files[IndexPath] = "key,r,a,b|1001,0,14,2|1002,10,5,3|1003,x,1,1";
    WriteData(Bytes("00 01 02 05 1a 47 1b 0c 15 1b 5b 10 5c 1f"));
    // Must exist before Instance(), which reads the index and reports the bad entry.
    LogLines log;
    const auto& helper = BufferHelper<1>::Instance();
    EXPECT_EQ(log.Count("1003,x,1,1"), 1) << log.All();
    const auto row = helper.GetCfg("1001");
    ASSERT_TRUE(row) << log.All();
    EXPECT_EQ(row->a, 7);
    EXPECT_EQ(row->b, "a,b");
    EXPECT_EQ(helper.GetCfg("1001"), row);

    EXPECT_TRUE(helper.ContainsKey("1002"));
    EXPECT_EQ(helper.GetCfg("1002"), nullptr); // ends behind the file
    EXPECT_EQ(log.Count("加载配置表异常，异常信息："), 1) << log.All();
    EXPECT_FALSE(helper.ContainsKey("7"));
    EXPECT_EQ(helper.GetCfg("7"), nullptr);
    // Rows that were read one by one do not turn up here.
    EXPECT_TRUE(helper.GetAllCfg().empty());
}

TEST_F(IndexedTableTest, PackedFilesAreReadBack)
{
    const auto packed = IndexedTableFormat::Pack("key,Remarks,a,b\n"
                                                 "1,x,5,\"a,\"\"b\"\",c\"\n"
                                                 "二,,,\n"
                                                 "3,y,9\n");
    EXPECT_THROW(IndexedTableFormat::Pack("key,r\n1,\n1,\n"), std::exception);
    files[IndexPath] = packed.index;
    const auto& helper = BufferHelper<2>::Instance();
    LogLines log;
    // The miss is not remembered: the same call finds the row once the data is written.
    EXPECT_EQ(helper.GetCfg("1"), nullptr); // no data file yet
    WriteData(packed.data);
    ASSERT_TRUE(helper.GetCfg("1")) << log.All();
    EXPECT_EQ(helper.GetCfg("1")->b, "a,b,c");
    EXPECT_EQ(helper.GetCfg("二")->a, -1);
    EXPECT_EQ(helper.GetCfg("3")->a, 9);

    // The file stays open while it is read, and for a while after.
    CfgHelperLua& scripts = CfgHelperLua::Instance();
    EXPECT_EQ(scripts.LoadCsv(CsvPath, "1", true, IndexPath), "1,x,5,a/commab/commac");
    EXPECT_EQ(scripts.GetHeaders(CsvPath), "key,Remarks,a,b");
    // Scripts have not asked for 3 yet, so it must come from the stream that is still open.
    ASSERT_EQ(engine::Files::Delete(DataPath()), "");
    EXPECT_EQ(scripts.LoadCsv(CsvPath, "3", true, IndexPath), "3,y,9,");
    const std::shared_ptr<DataFile> file = CfgHelperLua().GetFileStream(CsvPath);
    file->Seek(1);
    EXPECT_EQ(scripts.GetBinaryReader(CsvPath, file)->ReadBytes(4), packed.data.substr(1, 4));
    EXPECT_THROW(file->ReadBytes(file->Length()), std::exception);
    StepFor(6);
    EXPECT_THROW(file->ReadBytes(1), std::exception) << "closed by now";
    // 二 was not read by scripts before and its file is gone, while 1 was read and is kept.
    EXPECT_EQ(scripts.LoadCsv(CsvPath, "二", true, IndexPath), "");
    EXPECT_EQ(scripts.LoadCsv(CsvPath, "1", true, IndexPath), "1,x,5,a/commab/commac");
}

TEST_F(IndexedTableTest, ScriptsStayInTheFolder)
{
    files[IndexPath] = "key|1,0,1,1";
    LogLines log;
    EXPECT_EQ(CfgHelperLua::Instance().LoadCsv("../battle/Buffer.csv", "1", true, IndexPath), "");
    EXPECT_EQ(log.Count("no table path"), 1) << log.All();
    EXPECT_THROW(CfgHelperLua::Instance().GetFileStream("../battle/Buffer.csv"), std::exception);

    files["Assets/Config/a.csv"] = "id,name\r\n1,x";
    EXPECT_EQ(CfgHelperLua::Instance().LoadCsv("Assets/Config/a.csv", "1", false, ""), "1,x");
    EXPECT_EQ(CfgHelperLua::Instance().LoadCsv("Assets/Config/a.csv", "2", false, ""), "");
    EXPECT_EQ(CfgHelperLua::Instance().GetHeaders("Assets/Config/a.csv"), "id,name");
}

TEST_F(IndexedTableTest, ThePackagedDataTakesThePlaceOfDamagedData)
{
    const auto packed = IndexedTableFormat::Pack("key,Remarks,a,b\n1,,5,first\n2,,6,second\n");
    files[IndexPath] = packed.index;
    std::filesystem::create_directories(ClientFolders::Packaged());
    ASSERT_EQ(engine::Archive::Pack(ClientFolders::Packaged() + "CSV.bytes",
                                    {{"assets/config/battle/buffer.csv", {}, packed.data}}),
              "");
    const size_t cut = packed.data.size() / 2;
    const size_t rest = packed.data.size() - cut;
    // Half a file, a file of zeros, and one of full length whose tail is zeros: (cut + 2) + (rest
    // - 2) gives the size again.
    for (const std::string& damaged : {packed.data.substr(0, cut), std::string(packed.data.size(), '\0'),
                                       packed.data.substr(0, cut + 2) + std::string(rest - 2, '\0')})
    {
        // The rounds share one helper, which must forget its rows and let go of the file to meet
        // the new damage.
        TableText::BeginEdition();
        StepFor(6); // until the file is closed
        WriteData(damaged);
        const auto& helper = BufferHelper<3>::Instance();
        ASSERT_TRUE(helper.GetCfg("2"));
        EXPECT_EQ(helper.GetCfg("2")->b, "second");
        EXPECT_EQ(engine::Files::Read(DataPath()), packed.data);
    }

    // What an update has brought stays, damaged or not, when the package has nothing that fits.
    const auto newer = IndexedTableFormat::Pack("key,Remarks,a,b\n3001,,7,third\n1,,5,first\n");
    files[IndexPath] = newer.index;
    TableText::BeginEdition();
    StepFor(6);
    // The zeros hit 3001, the first row, and leave 1 readable.
    const std::string damaged = std::string(4, '\0') + newer.data.substr(4);
    WriteData(damaged);
    const auto& helper = BufferHelper<3>::Instance();
    EXPECT_EQ(helper.GetCfg("3001"), nullptr);
    ASSERT_TRUE(helper.GetCfg("1"));
    EXPECT_EQ(engine::Files::Read(DataPath()), damaged);
}
