#pragma once

#include <map>
#include <memory>
#include <mutex>

/// While one of these lives, the rows that its thread makes are for somebody else than the client, such as a server in
/// the same process: they enter none of the client's maps.
class RowsForOthers
{
public:
    RowsForOthers() { ++s_count; }
    ~RowsForOthers() { --s_count; }
    RowsForOthers(const RowsForOthers&) = delete;
    RowsForOthers& operator=(const RowsForOthers&) = delete;
    static bool AreMade() { return s_count > 0; }

private:
    static inline thread_local int s_count = 0;
};

/// For each value the first row ever made with it, kept even when the table is unloaded or refuses the row. Rows enter
/// it in their WhenConstructed.
template <class Value, class Row>
class FirstRows
{
public:
    void Add(const Value& value, const std::shared_ptr<const Row>& row)
    {
        std::lock_guard lock(m_mutex);
        if (!RowsForOthers::AreMade())
        {
            m_rows.try_emplace(value, row);
        }
    }
    std::shared_ptr<const Row> Find(const Value& value) const
    {
        std::lock_guard lock(m_mutex);
        const auto found = m_rows.find(value);
        return found != m_rows.end() ? found->second : nullptr;
    }
    void Clear()
    {
        std::lock_guard lock(m_mutex);
        m_rows.clear();
    }
    size_t Size() const
    {
        std::lock_guard lock(m_mutex);
        return m_rows.size();
    }

private:
    mutable std::mutex m_mutex;
    std::map<Value, std::shared_ptr<const Row>> m_rows;
};
