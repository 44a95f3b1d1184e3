#pragma once

#include "tables/IndexedTableFormat.h"

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class RecordType;

/// A table whose records are read from their data file one by one, when they are asked for. The index comes from the
/// packaged tables, the data file lies among the downloaded resources; a damaged one gives way to the packaged one.
/// Main thread only.
class IndexedTable
{
public:
    /// The paths of all tables that are packed in this form.
    static const std::vector<std::string_view>& All();
    /// "Assets/Config/ConfigIndex/battle.txt" for "Assets/Config/battle/battle.csv".
    static std::string IndexPath(std::string_view csvPath);

    IndexedTable(std::string csvPath, const std::string& indexPath);

    /// Whether there is an index at all.
    bool IsFound() const { return m_isFound; }
    /// The column names between commas.
    const std::string& Header() const { return m_header; }
    bool Has(const std::string& key) const { return m_places.contains(key); }
    /// The values of a record between commas; "/comma" stands for a comma within a value. Throws when it can't be read;
    /// nothing for an unknown key.
    std::optional<std::string> Read(const std::string& key) const;

private:
    std::string m_csvPath;
    std::string m_header;
    std::unordered_map<std::string, IndexedTableFormat::Place> m_places;
    bool m_isFound = false;
    mutable bool m_isRestored = false; // once is enough: the index may be what is wrong
};

/// The rows of such a table for code that knows no row type. Each is made once.
class IndexedRows
{
public:
    IndexedRows(const RecordType& row, const std::string& csvPath);
    bool Has(const std::string& key) const { return m_table.Has(key); }
    /// Nothing for an unknown key, and, with a line in the log, for a record that can't be read.
    std::shared_ptr<const void> Find(const std::string& key);

private:
    const RecordType& m_type;
    IndexedTable m_table;
    std::vector<std::string> m_names;
    std::unordered_map<std::string, std::shared_ptr<const void>> m_rows;
};
