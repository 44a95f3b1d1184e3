#pragma once

#include <cstdint>
#include <string>
#include <utility>

/// Rows or cells of one table that can't be read: each of the first ones has its line in the log, the others only their
/// sum.
class BadRows
{
public:
    explicit BadRows(std::string table, const char* what = "rows") : m_table(std::move(table)), m_what(what) {}
    ~BadRows();
    BadRows(const BadRows&) = delete;
    BadRows& operator=(const BadRows&) = delete;

    /// Counts one more; whether it gets a line.
    bool Add() { return ++m_count <= Most; }
    bool HasLinesLeft() const { return m_count < Most; }

private:
    static constexpr int32_t Most = 10;
    const std::string m_table;
    const char* const m_what;
    int32_t m_count = 0;
};
