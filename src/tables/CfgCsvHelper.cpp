/*
 * Turns table text into rows keyed by a rule, or into plain lines keyed by their first cell. Load
 * asks NetMsg_Config for pushed text by bare file name and falls back to the packaged file. Rows
 * from pushed text are shared with an action that refills the same object when newer text comes,
 * so holders see the change without loading again. LoadByInteger skips the pushed text altogether.
 * Load and LoadByInteger turn an exception into a log line and a null table.
 */
#include "tables/CfgCsvHelper.h"

#include "engine/base/Log.h"
#include "tables/CsvReader.h"
#include "tables/CsvRows.h"
#include "tables/NetMsg_Config.h"
#include "tables/TableText.h"
#include "util/Numbers.h"

namespace
{

std::string FileName(const std::string& path)
{
    // Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is the name.
    return path.substr(path.rfind('/') + 1);
}

/// The key is a field's value or, without such a field, column 0.
CsvKeyRule KeyByField(const RecordType& type, const std::string& fieldName, CfgCsvHelper::KeyKind kind)
{
    // The rule keeps this pointer into the record type, so the type must outlive each rule made
    // from it.
    const RecordField* field = type.Find(fieldName);
    return [field, kind](const CsvReader& csv, const void* row)
    {
        const void* value = field ? field->type->Value(field->In(row)) : nullptr;
        const FieldKind wanted = kind == CfgCsvHelper::KeyKind::Text ? FieldKind::Text : FieldKind::Int32;
        const FieldKind found = value ? field->type->Kind() : FieldKind::Text;
        // Without a field the key counts as text, so asking for an integer key then throws. The
        // check runs when the rule is called, not when it is built.
        if (found != wanted)
        {
            throw CsvError("the key has another type");
        }
        if (value)
        {
            return TextOf(*field->type, value);
        }
        const std::string_view cell = *csv.Cell(0);
        return std::string(cell.empty() ? "0" : cell);
    };
}

std::string IntegerInColumn0(const CsvReader& csv, const void*)
{
    const std::optional<int32_t> key = TryParseInt(*csv.Cell(0));
    if (!key)
    {
        throw CsvError("the key is no integer");
    }
    // The key is the parsed number written out again, so cells that parse to the same number share
    // one key.
    return std::to_string(*key);
}

void SplitLines(const std::string& text, CfgCsvHelper::LineMap& lines)
{
    // With <= even an empty text gives one line, so "key" is present after a split. For
    // "a,b\r\n1,x" the starts are 0, 5 and 10: "a,b" goes under "key", "1,x" under "1", and 10 is
    // past the size of 8.
    for (size_t start = 0; start <= text.size();)
    {
        const size_t end = std::min(text.find("\r\n", start), text.size());
        const std::string line = text.substr(start, end - start);
        // A later line with the same first cell replaces the earlier one. A line without a comma
        // is its own key.
        lines[start == 0 ? "key" : line.substr(0, line.find(','))] = line;
        start = end + 2;
    }
}

} // namespace

std::shared_ptr<RowTable> CfgCsvHelper::Load(const RecordType& row, const std::string& cfgfilename,
                                             const std::string& keyFieldName, KeyKind keyKind, Action callBack)
{
    try
    {
        const CsvKeyRule keyOf = KeyByField(row, keyFieldName, keyKind);
        const std::string fileName = FileName(cfgfilename);
        const std::string* pushed = NetMsg_Config::ServerText(fileName);
        if (!pushed)
        {
            // Rows from the packaged file get no refresh action, so a later push doesn't reach
            // them.
            const std::optional<std::string> text = TableText::Read(cfgfilename);
            return text ? ReadCsvRows(row, *text, cfgfilename, keyOf) : nullptr;
        }
        const std::shared_ptr<RowTable> rows = ReadCsvRows(row, *pushed, cfgfilename, keyOf);
        // The action shares ownership of the rows but holds the record type by reference, so the
        // type must live as long as the action.
        NetMsg_Config::AddAction(fileName,
                                 [&row, fileName, cfgfilename, keyOf, rows, callBack = std::move(callBack)]
                                 {
                                     try
                                     {
                                         // The text is fetched anew by name, and parsed in full
                                         // before Replace: text that throws leaves the old rows in
                                         // place.
                                         rows->Replace(std::move(*ReadCsvRows(row, *NetMsg_Config::ServerText(fileName),
                                                                              cfgfilename, keyOf)));
                                         if (callBack)
                                         {
                                             callBack();
                                         }
                                     }
                                     catch (...)
                                     {
                                         engine::Log::CurrentException("Refreshing " + cfgfilename);
                                     }
                                 });
        return rows;
    }
    catch (...)
    {
        engine::Log::CurrentException("Loading " + cfgfilename);
        return nullptr;
    }
}

std::shared_ptr<RowTable> CfgCsvHelper::LoadByInteger(const RecordType& row, const std::string& cfgfilename)
{
    try
    {
        const std::optional<std::string> text = TableText::Read(cfgfilename);
        return text ? ReadCsvRows(row, *text, cfgfilename, IntegerInColumn0) : nullptr;
    }
    catch (...)
    {
        engine::Log::CurrentException("Loading " + cfgfilename);
        return nullptr;
    }
}

std::shared_ptr<RowTable> CfgCsvHelper::Copy(const std::shared_ptr<RowTable>& table)
{
    // The copy is a RowTable object of its own, so a refresh that replaces the rows of the source
    // leaves it alone.
    return table ? std::make_shared<RowTable>(*table) : std::make_shared<RowTable>();
}

std::string CfgCsvHelper::GetTheWholeCsv(const std::string& cfgfilename)
{
    const std::string* pushed = NetMsg_Config::ServerText(FileName(cfgfilename));
    return pushed ? *pushed : TableText::Read(cfgfilename).value_or(std::string());
}

std::shared_ptr<const CfgCsvHelper::LineMap> CfgCsvHelper::loadAllData(const std::string& cfgfilename)
{
    const std::string fileName = FileName(cfgfilename);
    const auto lines = std::make_shared<LineMap>();
    SplitLines(GetTheWholeCsv(cfgfilename), *lines);
    if (NetMsg_Config::ServerText(fileName))
    {
        NetMsg_Config::AddAction(fileName,
                                 [fileName, lines]
                                 {
                                     // The map is emptied first, or keys that the new text has
                                     // dropped would remain. The map object stays the same for
                                     // those who hold it.
                                     lines->clear();
                                     SplitLines(*NetMsg_Config::ServerText(fileName), *lines);
                                 });
    }
    return lines;
}
