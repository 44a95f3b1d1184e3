#pragma once

#include <cstdint>
#include <iterator>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

/// A row's key: a text, or a whole number or enumeration value, which is kept in plain decimal.
class RowKey
{
public:
    RowKey(std::string_view text) : m_text(text) {}
    RowKey(const std::string& text) : m_text(text) {}
    RowKey(const char* text) : m_text(text ? text : "") {}
    template <class T>
    requires(std::is_integral_v<T> || std::is_enum_v<T>) RowKey(T value) : m_text(Print(static_cast<int64_t>(value))) {}
    RowKey(const RowKey&) = delete;
    RowKey& operator=(const RowKey&) = delete;

    std::string_view Text() const { return m_text; }

private:
    std::string_view Print(int64_t value);

    char m_digits[20];
    std::string_view m_text;
};

/// The rows of a table by key, in the order of its file, for code that does not know the row's type.
class RowTable
{
public:
    using Row = std::shared_ptr<const void>;

    explicit RowTable(size_t capacity = 0);
    RowTable(const RowTable&);
    ~RowTable();

    /// False, and no change, when the key is there already.
    bool Add(std::string_view key, Row row);
    const Row* Find(std::string_view key) const;
    size_t Size() const;
    const std::string& KeyAt(size_t index) const;
    const Row& RowAt(size_t index) const;
    /// Takes the other table's rows in place of its own.
    void Replace(RowTable&& other);

private:
    struct Map;
    std::unique_ptr<Map> m_map;
};

/// A table's rows: found by key, or walked in the order of the file. Tests false when there is no table at all. Copies
/// share the rows, which stay good whatever happens to the table.
template <class Row>
class TableRows
{
public:
    using Pointer = std::shared_ptr<const Row>;

    class Iterator
    {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Pointer;
        using difference_type = std::ptrdiff_t;
        using pointer = const Pointer*;
        using reference = Pointer;

        Iterator() = default;
        Iterator(const TableRows* rows, size_t index) : m_rows(rows), m_index(index) {}
        Pointer operator*() const { return (*m_rows)[m_index]; }
        Iterator& operator++()
        {
            ++m_index;
            return *this;
        }
        Iterator operator++(int) { return {m_rows, m_index++}; }
        bool operator==(const Iterator& other) const { return m_index == other.m_index; }

    private:
        const TableRows* m_rows = nullptr;
        size_t m_index = 0;
    };

    TableRows() = default;
    explicit TableRows(std::shared_ptr<const RowTable> table) : m_table(std::move(table)) {}

    explicit operator bool() const { return m_table != nullptr; }
    Pointer Find(const RowKey& key) const
    {
        const RowTable::Row* row = m_table ? m_table->Find(key.Text()) : nullptr;
        return row ? std::static_pointer_cast<const Row>(*row) : nullptr;
    }
    size_t size() const { return m_table ? m_table->Size() : 0; }
    bool empty() const { return size() == 0; }
    Pointer operator[](size_t index) const { return std::static_pointer_cast<const Row>(m_table->RowAt(index)); }
    const std::string& KeyAt(size_t index) const { return m_table->KeyAt(index); }
    Iterator begin() const { return {this, 0}; }
    Iterator end() const { return {this, size()}; }
    std::vector<Pointer> ToList() const { return {begin(), end()}; }

private:
    std::shared_ptr<const RowTable> m_table;
};
