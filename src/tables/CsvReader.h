#pragma once

#include <cstddef>
#include <deque>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

/// A record that cannot be read: a quotation left open, or text behind a closing one.
struct CsvError : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Reads the records of a table file. Cells stand between commas and may be quoted; blanks around unquoted cells, empty
/// lines and lines that begin with "#" do not count. The first record fixes how many cells the others have.
class CsvReader
{
public:
    /// The text must outlive the reader.
    explicit CsvReader(std::string_view text);

    /// Goes to the next record; false at the end. Throws CsvError.
    bool Next();
    /// How many cells a record can have; 0 before the first one.
    size_t Width() const { return m_width; }
    /// A cell of the current record, good until the next one is read; nothing where the record ended earlier.
    std::optional<std::string_view> Cell(size_t column) const
    {
        return column < m_cells.size() ? std::optional(m_cells[column]) : std::nullopt;
    }

private:
    bool SkipToRecord();
    bool AtLineBreak() const;
    void SkipLineBreak();
    void SkipBlanks();
    std::string_view ReadQuoted();
    std::string_view ReadPlain();

    const char* m_at;
    const char* m_end;
    size_t m_width = 0;
    std::vector<std::string_view> m_cells;
    std::deque<std::string> m_unquoted; // cells that held doubled quotation marks
};
