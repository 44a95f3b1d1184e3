/*
 * These tests feed small CSV texts to two reading families, the row classes built on
 * GeneratedTable and CfgCsvHelper::load, and compare the rows and log lines that come out. Create
 * without an argument reads the text that TableFiles puts at the path in Info, while Create with
 * an argument parses that argument. Sample goes through both families and is flattened by
 * Describe, so that one string states a whole table. ColourRow and NumberRow go through Create
 * alone, to show how enumeration and integer keys are accepted or refused. LogLines has to exist
 * before the table is read, because the counts are taken from it afterwards.
 */
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/CfgCsvHelper.h"
#include "tables/GeneratedTable.h"
#include "util/Format.h"

#include <gtest/gtest.h>

namespace
{

enum class Colour : int32_t
{
    Red = 1,
    Blue = 2,
};
ENUM_NAMES(Colour, Red, Blue)

/// One row class for both families.
struct Sample : GeneratedTable<Sample>
{
    // The number in unread is a column counted from 0: in Header, column 4 is "spare", for which
    // there is no field. The fields thus take columns 2, 3, 5 and 6. The capacity is no limit,
    // since the first case below reads three rows with a capacity of 2.
    static constexpr TableInfo Info{.path = "Assets/Config/test/Sample.csv", .capacity = 2, .unread = "4 spare"};
    std::optional<std::string> text;
    int32_t number = 0;
    float real = 0;
    bool flag = false;
};
RECORD_FIELDS(Sample, text, number, real, flag)

struct ColourRow : GeneratedTable<ColourRow, Colour>
{
    // A lenient column differs from a strict one in two ways: "BLUE" is accepted in soft although
    // the case differs, and an unknown name such as "green" gives 0 and a log line instead of
    // costing the row.
    static constexpr TableInfo Info{.path = "Assets/Config/test/Colour.csv", .lenient = "soft"};
    Colour strict{};
    Colour soft{};
};
RECORD_FIELDS(ColourRow, strict, soft)

struct NumberRow : GeneratedTable<NumberRow, int32_t>
{
    // The key column is also a field here, so a row knows its own key; Sample has no such field
    // and needs KeyAt.
    static constexpr TableInfo Info{.path = "Assets/Config/test/Number.csv", .key = "ID"};
    int32_t ID = 0;
    std::string name;
};
RECORD_FIELDS(NumberRow, ID, name)

const std::string Header = "key,Remarks,text,number,spare,real,flag\n";

// A row becomes "key:text/number/real/flag;", such as "a:x/1/1.5/True;". A missing text cell shows
// as "-", but an empty one as nothing, which keeps the two apart in the expected strings.
std::string Describe(const TableRows<Sample>& rows)
{
    std::string all;
    for (size_t i = 0; i < rows.size(); ++i)
    {
        const auto row = rows[i];
        all += FormatText("{0}:{1}/{2}/{3}/{4};", rows.KeyAt(i), row->text.value_or("-"), row->number, row->real,
                          row->flag);
    }
    return all;
}

} // namespace

TEST(TableFormat, BothFamiliesReadAFileAlike)
{
    struct Case
    {
        const char* about;
        std::string text;
        std::string rows;
        int refused = 0;              // records that leave a line in the log
        // Null means that the helper family must give the same rows, whereas "" means that it must
        // give none.
        const char* helper = nullptr; // where the helper family differs
    };
    // Cells that don't convert fall back to 0 or False without a log line: 1.5 for an integer,
    // 99999999999 beyond int32_t, 1e99 beyond float. "1,234.5" is 1234.5 to the generated family
    // but 0 to the helpers, and "1,,2" is 0 to both. After a broken quotation the generated table
    // keeps the rows before it, while the helper returns nothing.
    const Case cases[] = {
        {"plain, with every kind of line break", Header + "a,,x,1,,1.5,true\rb,,y,2,,2,TRUE\r\nc,,z,-3,,.5,false",
         "a:x/1/1.5/True;b:y/2/2/True;c:z/-3/0.5/False;"},
        {"byte-order mark, empty lines and comments", "\uFEFF" + Header + "\n# a,note\n  \n\na,,x,1,,1,true\n#end",
         "a:x/1/1/True;"},
        {"blanks around unquoted cells", Header + " a ,,\t x y\u3000, 1 ,,1 , true \n", "a:x y/1/1/True;"},
        {"quoted cells", Header + "\"a\" ,,\" x,\"\"y\"\"\n#z \" ,\"7\",,1,true\n", "a: x,\"y\"\n#z /7/1/True;"},
        {"a quotation mark inside a plain cell", Header + "a,,x\"y\",1,,1,true\n", "a:x\"y\"/1/1/True;"},
        {"short and long records", Header + "a,,x\nb,,y,2,,2,true,more,\"even, more\"\nc\n",
         "a:x/0/0/False;b:y/2/2/True;c:-/0/0/False;"},
        {"cells that do not convert", Header + "a,,,1.5,,x,1\nb,,,99999999999,,1e99,yes\n",
         "a:/0/0/False;b:/0/0/False;"},
        {"digit groups", Header + "a,,x,1,,\"1,234.5\",true\nb,,y,2,,\"1,,2\",true\n",
         "a:x/1/1234.5/True;b:y/2/0/True;", 0, "a:x/1/0/True;b:y/2/0/True;"},
        {"the first of two rows with one key stays", Header + "a,,x,1,,1,true\na,,y\nb,,z\n",
         "a:x/1/1/True;b:z/0/0/False;", 1},
        {"an empty key", Header + ",,x\n", ":x/0/0/False;", 0, "0:x/0/0/False;"},
        {"only a header", Header, ""},
        {"an empty file", "", ""},
        {"a quotation left open ends the file", Header + "a,,x\nb,,\"y,2\nc,,z\n", "a:x/0/0/False;", 1, ""},
        {"text behind a quotation ends the file", Header + "a,,x\nb,,\"y\"z,2\nc,,z\n", "a:x/0/0/False;", 1, ""},
    };
    TableFiles files;
    for (const Case& c : cases)
    {
        files["Assets/Config/test/Sample.csv"] = c.text;
        // A new log for each case keeps the counts apart. It is checked before the helper reads
        // the same text, so lines from the helper can't enter the count.
        LogLines log;
        EXPECT_EQ(Describe(Sample::Create()), c.rows) << c.about;
        EXPECT_EQ(log.Count(""), c.refused) << c.about << "\n" << log.All();
        EXPECT_EQ(Describe(CfgCsvHelper::load<Sample>("Assets/Config/test/Sample.csv")), c.helper ? c.helper : c.rows)
            << c.about;
    }
}

TEST(TableFormat, GeneratedTablesReadByPlaceAndHelpersByName)
{
    // Two columns have changed places with others. By place, column 2 ("x") is the text and column
    // 6 ("true") the flag; by name, text is "true", number is 8, and the flag gets "x", which
    // doesn't convert and stays False.
    TableFiles files{{"Assets/Config/test/Sample.csv", "key,Remarks,flag,Remark2,spare,real,text,number\n"
                                                       "a,,x,1,,1,true,8\n"}};
    EXPECT_EQ(Describe(Sample::Create()), "a:x/1/1/True;");
    EXPECT_EQ(Describe(CfgCsvHelper::load<Sample>("Assets/Config/test/Sample.csv")), "a:true/8/1/False;");
}

TEST(TableFormat, TwoColumnsOfOneNameSpoilAGeneratedTable)
{
    LogLines log;
    // Column names are compared without regard to case, so "text" and "TEXT" collide. That costs
    // the whole table and not just the column.
    EXPECT_TRUE(Sample::Create("key,Remarks,text,TEXT\na,,x,1\n").empty());
    EXPECT_EQ(log.Count("TEXT"), 1) << log.All();
    EXPECT_EQ(Sample::Create("key,,text, \na,,x,1\n").size(), 1u); // names left empty are told apart
}

TEST(TableFormat, KeysAndEnumerations)
{
    LogLines log;
    const auto numbers = NumberRow::Create("ID,Remarks,name\n 12 ,,a\n12.0,,b\n,,c\n+12,,d\n-1,,e\n");
    ASSERT_EQ(numbers.size(), 2u);
    EXPECT_EQ(numbers.Find(12)->name, "a");
    EXPECT_EQ(numbers.Find(-1)->ID, -1);
    EXPECT_EQ(log.Count("key name=12.0, line = 2"), 1) << log.All();
    EXPECT_EQ(log.Count("key name=, line = 3"), 1) << log.All();
    EXPECT_EQ(log.Count("key name=+12, line = 4"), 1) << log.All();

    log.Clear();
    // Keys may be a name in its exact case or a number, declared or not. The strict 9 is kept as a
    // value without a name. Four rows go: "red", "2" for its "blue", "8" for its empty cell and
    // "9" for its missing one.
    const auto colours = ColourRow::Create("key,Remarks,strict,soft\n"
                                           "Red,,Blue,BLUE\n"
                                           "red,,Blue,Blue\n" // no such key
                                           "2,,blue,Blue\n"   // no such value
                                           "7,,9,green\n"     // kept, with a line in the log
                                           "8,,,Blue\n"       // an empty cell names no value
                                           "9\n");
    ASSERT_EQ(colours.size(), 2u);
    EXPECT_EQ(colours.Find(Colour::Red)->soft, Colour::Blue);
    EXPECT_EQ(colours.Find(7)->strict, static_cast<Colour>(9));
    EXPECT_EQ(colours.Find(7)->soft, static_cast<Colour>(0));
    EXPECT_EQ(log.Count("enumeration parsing error:"), 1) << log.All();
    EXPECT_EQ(log.Count("key name="), 4) << log.All();
}

TEST(TableFormat, ManyBadRowsAreSummedUp)
{
    LogLines log;
    std::string text = "ID,Remarks,name\n";
    // Each row fails on the key "x". Single messages have to stop early, and one closing line
    // gives the total, so a broken file can't flood the log.
    for (int row = 0; row < 1000; ++row)
    {
        text += "x,,a\n";
    }
    EXPECT_TRUE(NumberRow::Create(text).empty());
    EXPECT_LT(log.Count("key name="), 20);
    EXPECT_EQ(log.Count("1000 rows"), 1) << log.All();
}
