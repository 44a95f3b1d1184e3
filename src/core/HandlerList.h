#pragma once

#include <algorithm>
#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

/// The handlers of one event or stream, in order of registration. Whoever calls them walks a snapshot, so that they may
/// come and go meanwhile; those that went are still called in that walk.
template <class... Args>
class HandlerList
{
public:
    using Handler = std::function<void(Args...)>;
    struct Entry
    {
        uint64_t id;
        Handler handler;
    };
    using Entries = std::vector<Entry>;

    /// The result removes the handler again.
    uint64_t Add(Handler handler)
    {
        Own().push_back({++s_lastId, std::move(handler)});
        return Own().back().id;
    }
    void Remove(uint64_t id)
    {
        if (m_entries && std::any_of(m_entries->begin(), m_entries->end(), [id](const Entry& e) { return e.id == id; }))
        {
            std::erase_if(Own(), [id](const Entry& entry) { return entry.id == id; });
        }
    }
    void Clear() { m_entries.reset(); }

    /// None when there was never a handler.
    std::shared_ptr<const Entries> Snapshot() const { return m_entries; }
    bool IsEmpty() const { return !m_entries || m_entries->empty(); }

private:
    /// The list to change: a new one while somebody walks the present one.
    Entries& Own()
    {
        if (!m_entries)
        {
            m_entries = std::make_shared<Entries>();
        }
        else if (m_entries.use_count() > 1)
        {
            m_entries = std::make_shared<Entries>(*m_entries);
        }
        return *m_entries;
    }

    std::shared_ptr<Entries> m_entries;
    inline static std::atomic<uint64_t> s_lastId = 0; // shared, so that an id stays unique where lists come and go
};
