/*
 * Reads CSV tables into rows of a class that a RowClass describes at run time, and keeps the
 * result for as long as the edition of the table texts stays the same. Get returns what is present
 * or goes through LoadOnce, Create, ReadFile and ReadText, which hands each record to AddRecord
 * for its key, filters and row. A record that throws is left out while the others still load.
 * Loading happens under one lock, but a finished table is fetched without it.
 */
#include "tables/TableLoader.h"

#include "core/GameDebug.h"
#include "core/UIThreadEventMgr.h"
#include "engine/base/Log.h"
#include "tables/BadRows.h"
#include "tables/CellParsers.h"
#include "tables/CsvReader.h"
#include "tables/TableText.h"
#include "util/EnumNames.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/RecordFields.h"

#include <algorithm>
#include <mutex>

// Shared by all tables: LoadOnce calls it after storing a table whose info sets runsSharedAction.
std::function<void()> MachineBase::OnDictionaryCreated;

namespace
{

// One lock for all tables: rows and indexes look other tables up while they load, on whichever thread that is.
std::recursive_mutex g_loadMutex;

// The reader must stand on the header record. A column without a name is called after its
// position, such as "Column3".
std::vector<std::string> HeaderNames(const CsvReader& csv)
{
    std::vector<std::string> names;
    for (size_t column = 0; column < csv.Width(); ++column)
    {
        const std::string name(*csv.Cell(column));
        names.push_back(name.empty() ? "Column" + std::to_string(column) : name);
    }
    for (size_t column = 1; column < names.size(); ++column)
    {
        const auto same = [&](const std::string& name) { return EqualAnyCase(name, names[column]); };
        if (std::any_of(names.begin(), names.begin() + column, same))
        {
            // FieldOf ignores letter case, so such names could not be told apart. This is thrown
            // before the first record is read, which leaves the table without rows.
            throw CsvError("two columns are named " + names[column]);
        }
    }
    return names;
}

/// Sets an enumeration field, or throws when the cell names none of its values.
void SetEnum(const RecordField& field, void* value, std::string_view cell, bool lenient)
{
    // The cast holds only for fields of kind Enum, which MakeRow checks before it calls this.
    const EnumNames* names = static_cast<const EnumType&>(*field.type).Names();
    int32_t& number = *static_cast<int32_t*>(value);
    if (lenient && names)
    {
        number = EnumParserHelper::TryParse(*names, cell);
        return;
    }
    // An enumeration without names can be given only as a number.
    const std::optional<int32_t> parsed = names ? names->Parse(cell, EnumNames::LetterCase::Exact) : TryParseInt(cell);
    if (!parsed)
    {
        throw CsvError(field.name + " has no value \"" + std::string(cell) + "\"");
    }
    number = *parsed;
}

/// "1234.5" for "1,234.5".
std::string WithoutGroups(std::string_view number)
{
    const auto isDigit = [&](size_t at) { return at < number.size() && number[at] >= '0' && number[at] <= '9'; };
    const size_t whole = number.find_first_of(".eE");
    std::string plain;
    for (size_t i = 0; i < number.size(); ++i)
    {
        // A comma goes only when it has a digit on both sides and stands before any point or
        // exponent. "1,,2" therefore keeps both commas and reaches SetText as it is.
        const bool isBetweenGroups = number[i] == ',' && i < whole && i > 0 && isDigit(i - 1) && isDigit(i + 1);
        if (!isBetweenGroups)
        {
            plain += number[i];
        }
    }
    return plain;
}

/// Sets any other field. An integer whose cell cannot be read keeps what the row class gives it.
void SetCell(const FieldType& type, void* value, std::string_view cell)
{
    if (type.Kind() == FieldKind::Float && cell.find(',') != std::string_view::npos)
    {
        SetText(type, value, WithoutGroups(cell));
    }
    else if (type.Kind() != FieldKind::Int32)
    {
        SetText(type, value, cell);
    }
    else if (const std::optional<int32_t> number = TryParseInt(cell))
    {
        *static_cast<int32_t*>(value) = *number;
    }
}

} // namespace

TableLoader::TableLoader(const RowClass& rowClass) : m_class(rowClass)
{
    PlaceColumns();
}

// Works out which cell each field is read from. The places follow from the order of the fields and
// the unread columns, not from the header of the file, so a column moved in the file needs the
// same move in the row class.
void TableLoader::PlaceColumns()
{
    const TableInfo& info = m_class.info;
    const std::vector<std::string> lenient = SourceNames::Split(info.lenient);
    const std::vector<std::string> unread = SourceNames::Split(info.unread);
    const std::vector<RecordField>& fields = m_class.record.Fields();
    const auto isLenient = [&](std::string_view name)
    { return std::find(lenient.begin(), lenient.end(), name) != lenient.end(); };
    m_keyIsLenient = isLenient(info.key);

    // The first two cells belong to the key and the remarks.
    m_headers = {std::string(info.key), std::string(info.remarks)};
    auto nextUnread = unread.begin();
    // An entry of unread is a position and a name. For "2 threshold" the key and remarks fill
    // cells 0 and 1, threshold takes 2, and the next field lands in 3. Entries must be in rising
    // order, because only the next one is compared.
    const auto skipUnread = [&]
    {
        while (nextUnread != unread.end() &&
               static_cast<size_t>(ParseInt(nextUnread->substr(0, nextUnread->find(' ')))) == m_headers.size())
        {
            m_headers.push_back(nextUnread->substr(nextUnread->find(' ') + 1));
            ++nextUnread;
        }
    };
    for (const RecordField& field : fields)
    {
        // A first field that is the key itself shares cell 0. A key field in a later position
        // would get a column of its own.
        if (&field == &fields.front() && field.name == info.key)
        {
            m_columns.push_back({0, &field, isLenient(field.name)});
            continue;
        }
        skipUnread();
        // The size before the push is the index that the new header is about to get.
        m_columns.push_back({static_cast<uint32_t>(m_headers.size()), &field, isLenient(field.name)});
        m_headers.emplace_back(field.name == info.renamed.field ? info.renamed.column : field.name);
    }
    skipUnread();
    // An entry is left over when its position was already passed or lies beyond the last column.
    // That is a mistake in the table's description, not in its data.
    if (nextUnread != unread.end())
    {
        throw std::logic_error(Path() + " has no place for the column " + *nextUnread);
    }
    if (!info.required.empty())
    {
        // MakeRow turns down records that end before this cell; cells after it may be missing.
        m_lastRequired = std::find(m_headers.begin(), m_headers.end(), info.required) - m_headers.begin();
    }
}

const RecordField* TableLoader::FieldOf(std::string_view column) const
{
    // Compares with the names after renaming. Unread columns and the remarks have no field and
    // give null.
    const auto found = std::find_if(m_columns.begin(), m_columns.end(),
                                    [&](const Column& each) { return EqualAnyCase(m_headers[each.cell], column); });
    return found != m_columns.end() ? found->field : nullptr;
}

void TableLoader::ReadFile(const std::string& path, const RecordAction& action)
{
    const std::optional<std::string> text = action ? TableText::Read(path) : std::nullopt;
    if (text)
    {
        ReadText(path, *text, action);
    }
}

void TableLoader::ReadText(const std::string& path, std::string_view text, const RecordAction& action)
{
    BadRows badRows(path);
    try
    {
        CsvReader csv(text);
        // A text without even a header gives no rows and no error.
        if (!csv.Next())
        {
            return;
        }
        const std::vector<std::string> headers = HeaderNames(csv);
        // Records are counted from 1, and the header is not among them.
        for (int32_t number = 1; csv.Next(); ++number)
        {
            // Caught for each record, so that one bad record does not end the reading of the
            // table.
            try
            {
                action(headers, csv, number);
            }
            catch (...)
            {
                if (badRows.Add())
                {
                    engine::Log::CurrentException(
                        FormatText("key name={1}, line = {0}", number, csv.Cell(0).value_or(std::string_view())));
                }
            }
        }
    }
    catch (...)
    {
        // A failure in the header or in moving to the next record ends here. Rows taken before it
        // stay, and the caller sees a normal return.
        engine::Log::CurrentException("Reading a table");
    }
}

// Rows of every key kind are stored under text. Numbers and enumeration values are written out
// anew: the RewardID cell "Task" becomes "1", so a look-up has to use the number as well.
std::string TableLoader::KeyOf(const CsvReader& csv) const
{
    const std::string_view cell = csv.Cell(0).value_or(std::string_view());
    std::optional<int32_t> number;
    switch (m_class.keyKind)
    {
    case KeyKind::Text:
        return std::string(cell);
    case KeyKind::Integer:
        number = TryParseInt(cell);
        break;
    case KeyKind::Enum:
        number = m_keyIsLenient ? EnumParserHelper::TryParse(*m_class.keyNames, cell)
                                : m_class.keyNames->Parse(cell, EnumNames::LetterCase::Exact);
        break;
    }
    if (!number)
    {
        throw CsvError("no key: \"" + std::string(cell) + "\"");
    }
    return std::to_string(*number);
}

std::shared_ptr<void> TableLoader::MakeRow(const CsvReader& csv) const
{
    if (!csv.Cell(m_lastRequired))
    {
        throw CsvError("the record ends too early");
    }
    std::shared_ptr<void> row = m_class.record.New();
    for (const Column& column : m_columns)
    {
        const std::optional<std::string_view> cell = csv.Cell(column.cell);
        const FieldType& type = *column.field->type;
        void* place = column.field->In(row.get());
        // For an enumeration a missing cell is read as an empty one, which can fail the record.
        // Any other field is then left untouched and keeps its default.
        if (type.Kind() == FieldKind::Enum)
        {
            SetEnum(*column.field, type.MakeValue(place), cell.value_or(std::string_view()), column.lenient);
        }
        else if (cell)
        {
            SetCell(type, type.MakeValue(place), *cell);
        }
    }
    // Comes after the fields are set, because rows derive further values from them. It also comes
    // before the row filter and the test for a double key, so it may run for a row that is not
    // kept.
    m_class.whenConstructed(row);
    return row;
}

void TableLoader::AddRecord(const CsvReader& csv, RowTable& rows, const KeyFilter& keyFilter,
                            const RowFilter& rowFilter) const
{
    const std::string key = KeyOf(csv);
    // Tested before the row is made, so the other cells of an unwanted record are not parsed and
    // cannot fail.
    if (keyFilter && !keyFilter(key))
    {
        return;
    }
    std::shared_ptr<void> row = MakeRow(csv);
    // A row that the filter rejects is dropped silently; only a repeated key is an error.
    if ((!rowFilter || rowFilter(row.get())) && !rows.Add(key, std::move(row)))
    {
        throw CsvError("the key is there already");
    }
}

// Makes a new table at each call and does not keep it, which is why a filtered one cannot replace
// the table that Get returns.
std::shared_ptr<const RowTable> TableLoader::Create(const KeyFilter& keyFilter, const RowFilter& rowFilter) const
{
    const auto rows = std::make_shared<RowTable>(m_class.info.capacity);
    ReadFile(Path(), [&](const auto&, const CsvReader& csv, int32_t) { AddRecord(csv, *rows, keyFilter, rowFilter); });
    return rows;
}

std::shared_ptr<const RowTable> TableLoader::Create(std::string_view text) const
{
    const auto rows = std::make_shared<RowTable>(m_class.info.capacity);
    // The path only names the table in reports; the rows come from the given text.
    ReadText(Path(), text, [&](const auto&, const CsvReader& csv, int32_t) { AddRecord(csv, *rows, {}, {}); });
    return rows;
}

std::shared_ptr<const TableLoader::Loaded> TableLoader::Present() const
{
    std::shared_ptr<const Loaded> loaded = m_loaded.load();
    // A table of an earlier edition counts as absent and is loaded anew, while those who still
    // hold it keep its rows.
    return loaded && loaded->edition == TableText::Edition() ? loaded : nullptr;
}

template <class MakeRows>
std::shared_ptr<const TableLoader::Loaded> TableLoader::LoadOnce(MakeRows makeRows)
{
    std::lock_guard lock(g_loadMutex);
    // Another thread may have finished the table while this one waited for the lock.
    if (std::shared_ptr<const Loaded> loaded = Present())
    {
        return loaded;
    }
    // The lock is recursive and held for the whole load, so the flag can be seen set only by a
    // nested call on the same thread. The empty table it gets is not stored.
    if (m_isLoading)
    {
        // One of the table's own rows asks for it while it loads.
        return std::make_shared<Loaded>(Loaded{std::make_shared<RowTable>()});
    }
    m_isLoading = true;
    std::shared_ptr<const Loaded> loaded;
    try
    {
        // Read before the rows: if the edition changes during the load, the result carries the old
        // number and Present turns it down.
        const int32_t edition = TableText::Edition();
        m_class.beforeLoad();
        const std::shared_ptr<const RowTable> rows = makeRows();
        // The table still counts as loading here, so an index must use the rows it is given; a
        // look-up in its own table would find none.
        loaded = std::make_shared<const Loaded>(Loaded{rows, m_class.makeIndex(rows), edition});
    }
    catch (...)
    {
        m_isLoading = false; // the next look-up tries again
        throw;
    }
    m_isLoading = false;
    // Stored before the shared action runs, so that the action can already look things up in this
    // table.
    m_loaded.store(loaded);
    if (m_class.info.runsSharedAction && MachineBase::OnDictionaryCreated)
    {
        MachineBase::OnDictionaryCreated();
    }
    return loaded;
}

std::shared_ptr<const TableLoader::Loaded> TableLoader::Get()
{
    std::shared_ptr<const Loaded> loaded = Present();
    return loaded ? loaded : LoadOnce([this] { return Create(); });
}

void TableLoader::Load(std::string_view text)
{
    // The text is ignored when a table of the current edition is already present.
    LoadOnce([&] { return Create(text); });
}

void TableLoader::LoadAsyn(std::function<void()> onFinished)
{
    // The task captures this, so the loader must outlive it. onFinished runs after a failed load
    // too, and callers cannot take it as proof of success.
    MultiTasks::UIThreadEventMgr::RunNonUITask([this] { Get(); },
                                               [onFinished = std::move(onFinished)](const std::exception_ptr& failure)
                                               {
                                                   if (failure)
                                                   {
                                                       GameDebug::LogException(failure);
                                                   }
                                                   if (onFinished)
                                                   {
                                                       onFinished();
                                                   }
                                               });
}

std::shared_ptr<const RowTable> TableLoader::UnLoad()
{
    // Waits for a load on another thread to end. The rows returned may be of an earlier edition,
    // since that is not compared here.
    std::lock_guard lock(g_loadMutex);
    const std::shared_ptr<const Loaded> loaded = m_loaded.exchange(nullptr);
    return loaded ? loaded->rows : nullptr;
}
