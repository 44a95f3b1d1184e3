#pragma once

#include "engine/base/Object.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace engine
{

class Component;

/// Callbacks of a button, toggle or tween, called in order. May be changed or emptied, and its owner destroyed,
/// from inside a callback. Entries whose owner is gone are passed over.
class CallbackList
{
public:
    using Call = std::function<void()>;
    using Id = uint64_t;

    CallbackList() = default;
    ~CallbackList() { Clear(); }
    CallbackList(const CallbackList&) = delete;
    CallbackList& operator=(const CallbackList&) = delete;

    /// Replaces all entries by this one; none clears the list.
    void Set(Call call);
    Id Add(Call call, bool once = false);
    /// Is passed over once the owner is gone.
    Id Add(const Ref<Object>& owner, Call call, bool once = false);
    void Remove(Id id);
    void Clear();
    bool HasLiveEntry() const;
    /// What throws is logged with the component's path and the list's name, and the next entry has its turn.
    void Run(const Component* owner = nullptr, std::string_view name = "callback");

private:
    struct Entry
    {
        Id id;
        Call call;
        Ref<Object> owner;
        bool hasOwner;
        bool once;
        bool removed = false;

        bool IsLive() const { return !removed && (!hasOwner || owner); }
    };
    Id Add(Entry entry);

    std::vector<std::shared_ptr<Entry>> m_entries;
};

} // namespace engine
