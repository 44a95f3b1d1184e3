#pragma once

#include <cstddef>
#include <utility>
#include <vector>

/// The newest entries of a log, oldest first, and from where on its reader hasn't had them yet.
template <class T>
class MessageLog
{
public:
    explicit MessageLog(size_t limit) : m_limit(limit) {}

    /// The next reader of what is new gets this batch alone.
    void Add(const std::vector<T>& batch)
    {
        if (batch.empty())
        {
            return;
        }
        const size_t before = m_entries.size();
        m_entries.insert(m_entries.end(), batch.begin(), batch.end());
        const size_t surplus = m_entries.size() > m_limit ? m_entries.size() - m_limit : 0;
        m_entries.erase(m_entries.begin(), m_entries.begin() + static_cast<std::ptrdiff_t>(surplus));
        m_firstNew = before > surplus ? before - surplus : 0;
    }

    /// All entries, or what has come since the last call.
    std::vector<T> Read(bool onlyNew)
    {
        const size_t first = onlyNew ? m_firstNew : 0;
        m_firstNew = m_entries.size();
        return {m_entries.begin() + static_cast<std::ptrdiff_t>(first), m_entries.end()};
    }

private:
    size_t m_limit;
    size_t m_firstNew = 0;
    std::vector<T> m_entries;
};
