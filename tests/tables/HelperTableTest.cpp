/*
 * Follows table text on its two ways to a client, from a file or pushed by the server, and into
 * typed rows, whole lines or JSON records. Push wraps a text in a message and hands it to the
 * handler, after which loaders prefer it to the file, with loadIntKeyCsv as the exception shown
 * here. What is already held behaves differently by kind: a helper swaps its rows, a row in hand
 * keeps its values, and a map of whole lines follows the pushes. Helpers and pushed texts outlive
 * a test, so the tests work with file names of their own where this matters.
 */
#include "net/MessageMonitor.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "protocol/SynCfg/SynCfg.pb.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/ConfigMgr.h"
#include "tables/CsvMgr.h"
#include "tables/ICfgHelper.h"
#include "tables/IJsonCfgHelper.h"
#include "tables/NetMsg_Config.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/SkillCfg.h"
#include "tables/skillCfg/SkillFeeCfg.h"

#include <gtest/gtest.h>

namespace
{

// The defaults differ from what an empty cell gives, which lets a test tell the two apart: without
// a level column level stays -1, while an empty name cell turns "unnamed" into "".
struct Fee
{
    int32_t level = -1;
    std::string name = "unnamed";
    int64_t coin = 0;
};
RECORD_FIELDS(Fee, level, name, coin)

class FeeHelper : public ICfgHelper<FeeHelper, Fee>
{
public:
    // The direct call sums the rows just loaded. The callback is handed over so that total can
    // follow when later text replaces them; it holds this, so the helper has to outlive its
    // registration.
    void ReLoad() override
    {
        LoadByPath("Assets/Config/test/Fee.csv", [this] { SumUp(); });
        SumUp();
    }
    int64_t total = 0;

private:
    void SumUp()
    {
        // Starts again from 0 because the rows are replaced, not added to: after the second push
        // total is 70, not 15 + 70.
        total = 0;
        for (const auto& row : GetAllCfg())
        {
            total += row->coin;
        }
    }
};

std::string PushOf(const std::string& name, const std::string& text)
{
    SynCfg::SynCfgResponse message;
    message.set_requesttype(SynCfg::refreshCfg);
    SynCfg::cfgInfo* file = message.add_cfg();
    file->set_cfgname(name);
    file->set_cfgcontent(text);
    return ProtobufHelper::Serialize(message);
}

void Push(const std::string& name, const std::string& text)
{
    NetMsg_Config::OnConfigData(249, PushOf(name, text));
}

} // namespace

TEST(HelperTable, PushedTextGoesFirstAndRefreshesTheRows)
{
    TableFiles files{{"Assets/Config/test/Fee.csv", "key,Remarks,coin\n1,,5\n"}};
    // Has to come before the first use of the helper, which then takes this text and leaves the
    // file unread. The bare file name is enough to match the full path, and the column without a
    // field is ignored.
    Push("Fee.csv", "key,Remarks,coin,name,unknown\n1,,7,a,x\n2,,8,\n");
    FeeHelper& fees = FeeHelper::Instance();
    EXPECT_EQ(&fees, &FeeHelper::Instance());
    EXPECT_EQ(files.Reads(), 0);
    const auto old = fees.GetCfg("1");
    ASSERT_TRUE(old);
    EXPECT_EQ(old->coin, 7);
    EXPECT_EQ(old->level, -1);
    EXPECT_EQ(fees.GetCfg("2")->name, "");
    EXPECT_EQ(fees.total, 15);

    Push("Fee.csv", "key,Remarks,coin\n1,,70\n");
    EXPECT_EQ(fees.GetCfg("1")->coin, 70);
    EXPECT_FALSE(fees.ContainsKey("2"));
    EXPECT_EQ(fees.total, 70);
    EXPECT_EQ(old->coin, 7);

    LogLines log;
    Push("Fee.csv", "key,Remarks,coin\n1,,\"8\n"); // broken: the old rows stay
    EXPECT_EQ(fees.total, 70);
    EXPECT_EQ(log.Count("Refreshing"), 1) << log.All();
}

/// The server changes a price while the client runs, also after it has got new tables. A script keeps the lines that it
/// has read.
TEST(HelperTable, APushedPriceHoldsAtOnce)
{
    const auto push = [](int32_t price)
    {
        const std::string text = "key,Remarks,coin\r\n0_1_1,," + std::to_string(price) + "\r\n";
        MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_SynCfg, PushOf("SkillFeeCfg.csv", text));
    };
    // The pushes below go through the message monitor, so the handler must be registered first.
    MessageMonitor::AddMessageEvent(MsgDef::MSG_SynCfg, &NetMsg_Config::OnConfigData);
    TableText::BeginEdition();
    push(40);
    // Loaded once, at price 40, and not fetched again: the check in the loop shows that this same
    // map takes on the later prices.
    const auto lines = CfgCsvHelper::loadAllData("SkillFeeCfg.csv");
    // The prices run 50, 60, 70, 80. Each differs from the one before, so a stale answer can't
    // pass.
    for (const int32_t first : {50, 70})
    {
        TableText::BeginEdition();
        for (const int32_t price : {first, first + 10})
        {
            push(price);
            // The arguments false, 1 and 1 lead to the row with the key 0_1_1.
            const auto fee = SkillFeeCfgHelper::GetSkillFeeCfg(false, 1, 1);
            ASSERT_TRUE(fee);
            EXPECT_EQ(fee->coin, price);
            EXPECT_EQ(lines->at("0_1_1"), "0_1_1,," + std::to_string(price));
        }
    }
}

TEST(HelperTable, ATableReadFromItsFileIsNotRefreshed)
{
    const std::string path = "Assets/Config/test/Packed.csv";
    TableFiles files{{path, "key,Remarks,coin\n1,,5\n"}};
    const auto rows = CfgCsvHelper::load<Fee>(path);
    Push("Packed.csv", "key,Remarks,coin\n1,,6\n");
    Push("Packed.csv", "key,Remarks,coin\n1,,7\n");
    // Rows loaded from the file stay as they are, and a new load takes the latest push, 7. The
    // loader for whole-number keys gives the file's 5 even then.
    EXPECT_EQ(rows.Find("1")->coin, 5);
    EXPECT_EQ(CfgCsvHelper::load<Fee>(path).Find("1")->coin, 7);
    EXPECT_EQ(CfgCsvHelper::loadIntKeyCsv<Fee>(path).Find(1)->coin, 5);
}

TEST(HelperTable, RowsByAFieldAndBadCells)
{
    const std::string path = "Assets/Config/test/Levels.csv";
    TableFiles files{{path, "key,Remarks,level,name,coin\n"
                            "x,,1,first,9000000000\n"
                            "y,,2,second,2/comma5\n"
                            "z,,2,third,\n"}};
    LogLines log;
    // Rows y and z both have level 2. The first stays, and z is refused with a log line that
    // counts data rows from 1, without the header. The cell "2/comma5" is read as "2,5", which is
    // no number; that costs a log line but not row y.
    const auto byLevel = CfgCsvHelper::load<Fee, int32_t>(path, "level");
    ASSERT_EQ(byLevel.size(), 2u);
    EXPECT_EQ(byLevel.Find(1)->coin, 9000000000);
    EXPECT_EQ(byLevel.Find(2)->name, "second");
    EXPECT_EQ(log.Count("value  2,5  e:  "), 1) << log.All();
    EXPECT_EQ(log.Count("createFromCsv error, csv : " + path + ", key name=z, line = 3"), 1) << log.All();

    EXPECT_EQ(CfgCsvHelper::loadHashtable<Fee>(path, "name").Find("third")->level, 2);
    // The extra parentheses keep the comma between the template arguments from splitting the
    // macro's argument.
    EXPECT_TRUE((CfgCsvHelper::loadHashtable<Fee, int32_t>(path, "missing").empty()));
    // The keys x, y and z are no whole numbers, so no row is left, while the list below needs no
    // keys and keeps all three.
    EXPECT_TRUE(CfgCsvHelper::loadIntKeyCsv<Fee>(path).empty());
    EXPECT_EQ(CfgCsvHelper::loadList<Fee>(path).size(), 3u);

    // A missing file gives no table at all here, but loadHashtable still returns one that tests as
    // true.
    EXPECT_FALSE(CfgCsvHelper::load<Fee>("nowhere.csv"));
    EXPECT_TRUE(CfgCsvHelper::loadHashtable<Fee>("nowhere.csv", "name"));
}

TEST(HelperTable, ATableFullOfBadCellsLeavesAFewLines)
{
    std::string text = "key,Remarks,coin\n";
    for (int32_t row = 0; row < 1000; ++row)
    {
        text += std::to_string(row) + ",,x\n";
    }
    TableFiles files{{"Assets/Config/test/Levels.csv", text}};
    LogLines log;
    EXPECT_EQ(CfgCsvHelper::load<Fee>("Assets/Config/test/Levels.csv").size(), 1000u);
    // Ten cells are reported one by one, then a single line gives the total of 1000, so a broken
    // file can't flood the log.
    EXPECT_EQ(log.Count("does not convert"), 10);
    EXPECT_EQ(log.Count("1000 cells can't be read"), 1);
}

TEST(HelperTable, WholeLinesByKey)
{
    const std::string path = "Assets/Config/test/Lines.csv";
    // Lines end at \r\n; the lone \n stays inside its line, or "b" would become a key. The header
    // goes under "key" whatever its first cell says, and the later line for 1 replaces the earlier
    // one, unlike in the tables of rows.
    TableFiles files{{path, "id,name\r\n1,a\nb\r\n#2,c\r\n1,d"}};
    EXPECT_EQ(*CfgCsvHelper::loadAllData(path),
              (CfgCsvHelper::LineMap{{"key", "id,name"}, {"1", "1,d"}, {"#2", "#2,c"}}));

    Push("Lines.csv", "one");
    const auto pushed = CfgCsvHelper::loadAllData(path);
    Push("Lines.csv", "two\r\n");
    // The map was loaded while the text was "one" and now shows "two". The line break at the end
    // leaves an empty last line, which gets the empty key.
    EXPECT_EQ(*pushed, (CfgCsvHelper::LineMap{{"key", "two"}, {"", ""}}));
    EXPECT_EQ(CfgCsvHelper::GetTheWholeCsv(path), "two\r\n");
}

TEST(Texts, MissingAndEmptyOnes)
{
    using CONFIG_chineseString::ChineseString;
    TableFiles files{{"Assets/Config/chineseString/ChineseString.csv", "id,Remarks,cnKey,value\n"
                                                                       "HELLO,,,你好\n"
                                                                       "EMPTY,,,\n"},
                     {"Assets/Config/CodeChinese/CodeChinese.csv", "key,Remarks,text\n658,,确定\n"}};
    // The table is static and may hold rows from an earlier use, so it is dropped before the texts
    // above can count.
    ChineseString::UnLoad();
    LogLines log;
    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    EXPECT_EQ(texts.GetString("HELLO"), "你好");
    EXPECT_EQ(texts.GetString("EMPTY"), "");
    EXPECT_EQ(log.Count(""), 0) << log.All();
    EXPECT_EQ(texts.GetString("hello"), "");
    EXPECT_EQ(log.Count("key not found in chineseString.csv:hello"), 1) << log.All();
    // GetString accepts an empty text as an answer; this method treats it like a missing one and
    // logs that it used the default.
    EXPECT_EQ(ChineseString::GetWithDefault("EMPTY", "instead"), "instead");
    EXPECT_EQ(log.Count("csv:EMPTY,use default value:instead"), 1) << log.All();

    EXPECT_EQ(CodeChineseHelper::Text("658"), "确定");
    EXPECT_EQ(CodeChineseHelper::Text("659"), "");
}

TEST(HelperTable, RowsFromJson)
{
    struct Fees : IJsonCfgHelper<Fees, Fee>
    {
        void Init() override { ++loads; }
        int loads = 0;
    };
    Fees& fees = Fees::Instance();
    fees.ReLoad(*Json::ParseObject(R"({"b": {"coin": 5}, "a": {"coin": 6}})"));
    // Loading again overwrites a and keeps b, since rows are merged by key. They stay in the order
    // of their first arrival, so b remains in front.
    fees.ReLoad(*Json::ParseObject(R"({"a": {"coin": 7}})"));
    EXPECT_EQ(fees.GetCfg("a")->coin, 7);
    EXPECT_EQ(fees.GetAllCfg().front(), fees.GetCfg("b"));
    EXPECT_EQ(fees.loads, 2);
    // The entry d is no object and stops the load, but c was stored before it and is not taken
    // back.
    EXPECT_THROW(fees.ReLoad(*Json::ParseObject(R"({"c": {"coin": 8}, "d": 5})")), std::exception);
    EXPECT_TRUE(fees.Contains("c"));
}

TEST(CsvMgr, TypesOfColumns)
{
    // A plain RefEnum becomes string, and one with a cs: part becomes the type named there, losing
    // its quotes if it had any. The prefix must stand alone: "tcs:" is no match and leaves the
    // cell unchanged. Commas inside quotes don't split a cell.
    const std::pair<const char*, const char*> cases[] = {
        {"int,\"a,b\"", "int,\"a,b\""},
        {"int,RefEnum,string", "int,string,string"},
        {"int,RefEnum(cs:eSex),float", "int,eSex,float"},
        {"int,\"RefEnum(lua:sex,cs:eSex)\",float", "int,eSex,float"},
        {"RefEnum(tcs:eSex)", "RefEnum(tcs:eSex)"},
    };
    for (const auto& [line, types] : cases)
    {
        EXPECT_EQ(CsvMgr::DealWithEnumType(line), types);
    }
}
