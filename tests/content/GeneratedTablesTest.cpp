/*
 * Compares each table loader with its CSV file under content/: the header must match, at least one
 * row must load, and loading must log nothing.
 */
#include "engine/base/Log.h"
#include "support/LogLines.h"
#include "tables/AllTables.h"
#include "tables/CsvReader.h"
#include "tables/TableText.h"

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>

namespace
{

// A missing file gives nullopt, which the test can tell from an empty one.
std::optional<std::string> ReadContent(const std::string& path)
{
    std::ifstream file(SOURCE_FOLDER "/content/" + path, std::ios::binary);
    return file ? std::optional(std::string(std::istreambuf_iterator<char>(file), {})) : std::nullopt;
}

std::vector<std::string> FirstRecord(const std::string& text)
{
    std::vector<std::string> cells;
    CsvReader csv(text);
    csv.Next();
    for (size_t i = 0; i < csv.Width(); ++i)
    {
        cells.emplace_back(*csv.Cell(i));
    }
    return cells;
}

} // namespace

/// Every packaged table has the columns that its row class describes, and no row is refused.
TEST(Content, GeneratedTablesFitTheirDescription)
{
    TableText::SetSource(ReadContent);
    for (TableLoader* table : AllTables())
    {
        SCOPED_TRACE(table->Path());
        const std::optional<std::string> text = ReadContent(table->Path());
        ASSERT_TRUE(text) << "no such file in content/";
        EXPECT_EQ(FirstRecord(*text), table->Headers());
        // Has to exist before Create, whose complaints it collects; a fresh one per table keeps
        // them apart.
        LogLines log;
        EXPECT_GT(table->Create()->Size(), 0u);
        EXPECT_EQ(log.All(), "");
    }
    // The source is shared by all tables, so the reader is taken out again.
    TableText::SetSource({});
}
