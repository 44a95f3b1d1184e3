/*
 * Keeps a table's rows by text key in a tsl::ordered_map whose entries lie in a std::vector in
 * insertion order, so a row can be reached by hash or by position.
 */
#include "tables/TableRows.h"

#include <charconv>
#include <tsl/ordered_map.h>

std::string_view RowKey::Print(int64_t value)
{
    // Twenty characters just hold the longest value, -9223372036854775808; no terminator is
    // written, so the view ends where to_chars stopped.
    return {m_digits, std::to_chars(m_digits, m_digits + sizeof(m_digits), value).ptr};
}

namespace
{
// is_transparent, together with std::equal_to<>, lets Find search by string_view without building
// a std::string.
struct TextHash
{
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};
using Entry = std::pair<std::string, RowTable::Row>;
} // namespace

struct RowTable::Map
    : tsl::ordered_map<std::string, Row, TextHash, std::equal_to<>, std::allocator<Entry>, std::vector<Entry>>
{
};

RowTable::RowTable(size_t capacity) : m_map(std::make_unique<Map>())
{
    m_map->reserve(capacity);
}

RowTable::RowTable(const RowTable& other) : m_map(std::make_unique<Map>(*other.m_map)) {}

// Defined here because unique_ptr needs the complete Map to delete it.
RowTable::~RowTable() = default;

bool RowTable::Add(std::string_view key, Row row)
{
    return m_map->try_emplace(std::string(key), std::move(row)).second;
}

const RowTable::Row* RowTable::Find(std::string_view key) const
{
    const auto found = m_map->find(key);
    return found != m_map->end() ? &found->second : nullptr;
}

size_t RowTable::Size() const
{
    return m_map->size();
}

const std::string& RowTable::KeyAt(size_t index) const
{
    return m_map->values_container()[index].first;
}

const RowTable::Row& RowTable::RowAt(size_t index) const
{
    return m_map->values_container()[index].second;
}

void RowTable::Replace(RowTable&& other)
{
    m_map->swap(*other.m_map);
}
