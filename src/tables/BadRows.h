#pragma once

#include <cstdint>
#include <string>
#include <utility>

/// Rows of one table that can't be read: each of the first ones has its line in the log, the others only their sum.
class BadRows
{
public:
    explicit BadRows(std::string table) : m_table(std::move(table)) {}
    ~BadRows();
    BadRows(const BadRows&) = delete;
    BadRows& operator=(const BadRows&) = delete;

    /// Counts one more; whether it gets a line.
    bool Add() { return ++m_count <= Most; }

private:
    static constexpr int32_t Most = 10;
    const std::string m_table;
    int32_t m_count = 0;
};
