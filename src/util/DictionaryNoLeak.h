#pragma once

#include "engine/base/Log.h"

#include <cstdint>
#include <tsl/ordered_map.h>
#include <utility>

/// A map that remembers in which order its keys came, and may change while it is walked.
template <class Key, class Value>
class DictionaryNoLeak
{
public:
    int32_t Count() const { return static_cast<int32_t>(m_entries.size()); }
    bool ContainsKey(const Key& key) const { return m_entries.contains(key); }

    /// A key that is there keeps its place.
    void AddKeyValue(const Key& key, Value value) { m_entries.insert_or_assign(key, std::move(value)); }
    /// Only changes the value of a key that is there.
    void SetValue(const Key& key, Value value)
    {
        if (auto found = m_entries.find(key); found != m_entries.end())
        {
            found.value() = std::move(value);
        }
    }
    void RemoveKeyValue(const Key& key) { m_entries.erase(key); }
    void Clear() { m_entries.clear(); }

    /// The zero of its type, with a line in the log, for a key that isn't there.
    Value GetValueByKey(const Key& key) const
    {
        if (const auto found = m_entries.find(key); found != m_entries.end())
        {
            return found->second;
        }
        if constexpr (fmt::is_formattable<Key>::value)
        {
            engine::Log::Error("DictionaryNoLeak 不存在 key {}", key);
        }
        else
        {
            engine::Log::Error("DictionaryNoLeak 不存在 key ");
        }
        return {};
    }
    /// The zero of its type beyond the end.
    Value GetValueByIndex(int32_t index) const
    {
        return index >= 0 && index < Count() ? m_entries.nth(index)->second : Value{};
    }

    /// Calls action(key, value) for each entry in order, also for those that it adds. When it removes the present
    /// entry, or one before it, the next one is passed over.
    template <class Action>
    void Foreach(Action action) const
    {
        for (int32_t i = 0; i < Count(); ++i)
        {
            const std::pair<Key, Value> entry = *m_entries.nth(i); // it may be gone before the action ends
            action(entry.first, entry.second);
        }
    }

private:
    tsl::ordered_map<Key, Value> m_entries;
};
