#pragma once

#include "tables/TableRows.h"

#include <atomic>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class CsvReader;
class EnumNames;
class RecordType;
struct RecordField;

/// What a table's row class says about its file. Columns 0 and 1 hold the key and the author's remark; the fields of
/// the row follow in the order of RECORD_FIELDS, each under its own name. If the first field is named as the key
/// column, the row keeps its key there.
struct TableInfo
{
    std::string_view path;
    uint32_t capacity = 0; // rows to make room for
    std::string_view key = "key";
    std::string_view remarks = "Remarks";
    /// Columns without a field, each with its place: "93 physiqueAttack, 94 spiritAttack".
    std::string_view unread = "";
    /// Enumeration columns that take a name in any letter case, and 0 for anything else. In the others a cell must
    /// hold the exact name or a number, or its row is refused.
    std::string_view lenient = "";
    /// A record that ends before this column is refused. Elsewhere missing cells leave 0 and empty texts.
    std::string_view required = "";
    /// A field whose column has another name in the file.
    struct Renamed
    {
        std::string_view field = "";
        std::string_view column = "";
    };
    Renamed renamed = {};
    /// Whether MachineBase::OnDictionaryCreated runs after this table's loads.
    bool runsSharedAction = true;
};

struct MachineBase
{
    /// One action for all generated tables, run after each load of one. Nothing sets it at present: a table that needs
    /// an index of its own declares it in its row class.
    static std::function<void()> OnDictionaryCreated;
};

/// Called with each record of a table file: the names in the header row, the reader on the record, and its number,
/// which counts from 1. Whatever it throws is logged, and the next record follows.
using RecordAction = std::function<void(const std::vector<std::string>& headers, const CsvReader& csv, int32_t number)>;

/// Loads and keeps the rows of one generated table for any row type; GeneratedTable.h gives it its typed face. Any
/// thread may ask. Rows and index of a load appear together, in one step.
class TableLoader
{
public:
    enum class KeyKind : int32_t
    {
        Text,
        Integer,
        Enum,
    };
    /// What the loader knows of the row class.
    struct RowClass
    {
        const TableInfo& info;
        const RecordType& record;
        KeyKind keyKind;
        const EnumNames* keyNames; // for an enumeration
        /// Runs the row class's own BeforeLoad, if it has one.
        void (*beforeLoad)();
        /// Runs the row's own WhenConstructed, if it has one.
        void (*whenConstructed)(const std::shared_ptr<void>& row);
        /// Builds the row class's Index over the rows, if it has one.
        std::shared_ptr<const void> (*makeIndex)(const std::shared_ptr<const RowTable>& rows);
    };
    struct Loaded
    {
        std::shared_ptr<const RowTable> rows;
        std::shared_ptr<const void> index;
        int32_t edition = 0; // of the tables
    };
    using KeyFilter = std::function<bool(std::string_view key)>;
    using RowFilter = std::function<bool(const void* row)>;

    explicit TableLoader(const RowClass& rowClass);

    std::string Path() const { return std::string(m_class.info.path); }
    /// All names of the header row, as the row class describes it.
    const std::vector<std::string>& Headers() const { return m_headers; }
    /// The field of a column by its name in any letter case; nothing for columns without one.
    const RecordField* FieldOf(std::string_view column) const;

    /// The loaded table; loads it first if need be. Never nothing.
    std::shared_ptr<const Loaded> Get();
    /// Loads from this text instead of the table's file, if it is not loaded.
    void Load(std::string_view text);
    /// Loads on a worker thread, then calls the action on the main thread.
    void LoadAsyn(std::function<void()> onFinished);
    /// Forgets the rows and returns them; nothing when the table was not loaded.
    std::shared_ptr<const RowTable> UnLoad();

    /// Reads rows anew without keeping them.
    std::shared_ptr<const RowTable> Create(const KeyFilter& keyFilter = {}, const RowFilter& rowFilter = {}) const;
    std::shared_ptr<const RowTable> Create(std::string_view text) const;

    /// Reads every record of a table file; a missing file has none.
    static void ReadFile(const std::string& path, const RecordAction& action);

private:
    static void ReadText(const std::string& path, std::string_view text, const RecordAction& action);
    struct Column
    {
        uint32_t cell;
        const RecordField* field;
        bool lenient;
    };
    void PlaceColumns();
    std::string KeyOf(const CsvReader& csv) const;
    void AddRecord(const CsvReader& csv, RowTable& rows, const KeyFilter& keyFilter, const RowFilter& rowFilter) const;
    std::shared_ptr<void> MakeRow(const CsvReader& csv) const;
    /// Nothing for one of an earlier edition.
    std::shared_ptr<const Loaded> Present() const;
    template <class MakeRows>
    std::shared_ptr<const Loaded> LoadOnce(MakeRows makeRows);

    RowClass m_class;
    std::vector<std::string> m_headers;
    std::vector<Column> m_columns;
    size_t m_lastRequired = 0;
    bool m_keyIsLenient = false;
    std::atomic<std::shared_ptr<const Loaded>> m_loaded;
    bool m_isLoading = false;
};
