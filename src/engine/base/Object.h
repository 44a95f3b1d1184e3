#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <string>
#include <type_traits>
#include <utility>

namespace engine
{

class Object;

namespace detail
{
/// What all handles to one object share. It outlives the object for as long as a handle is kept.
struct RefBlock
{
    Object* object;
    std::atomic<int32_t> count;
};
} // namespace detail

/// Whatever a handle can mean: scene objects, components and assets.
class Object
{
public:
    Object();
    virtual ~Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;

    /// Unique in the process, never reused.
    uint64_t InstanceId() const { return m_id; }

    virtual const std::string& Name() const { return m_name; }
    virtual void SetName(std::string name) { m_name = std::move(name); }

    /// Handles kept to this object now (the memory sweep asks).
    int32_t HandleCount() const;

protected:
    /// From now on every handle tests as absent, though the memory stays until it is deleted.
    void Expire();

private:
    template <class T>
    friend class Ref;
    detail::RefBlock* Block() const;

    const uint64_t m_id;
    mutable detail::RefBlock* m_block = nullptr;
    bool m_expired = false;
    std::string m_name;
};

/// A handle that tests false once its object is destroyed. Keep one of these, never a raw pointer.
/// Copies may travel through other threads; only the main thread may look behind them.
template <class T>
class Ref
{
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : m_block(object ? static_cast<const Object*>(object)->Block() : nullptr) { Take(); }
    Ref(const Ref& other) : m_block(other.m_block) { Take(); }
    Ref(Ref&& other) noexcept : m_block(std::exchange(other.m_block, nullptr)) {}
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other) : m_block(other.m_block)
    {
        Take();
    }
    ~Ref() { Drop(); }

    Ref& operator=(Ref other) noexcept
    {
        std::swap(m_block, other.m_block);
        return *this;
    }

    T* Get() const { return m_block ? static_cast<T*>(m_block->object) : nullptr; }
    explicit operator bool() const { return m_block && m_block->object; }
    T* operator->() const { return Get(); }
    T& operator*() const { return *Get(); }

    /// Two handles are equal when they mean the same object, also after its end.
    template <class U>
    bool operator==(const Ref<U>& other) const
    {
        return m_block == other.m_block;
    }
    bool operator==(const T* object) const { return Get() == object; }

    /// Equal handles have equal hashes, for as long as one of them is kept.
    size_t Hash() const { return std::hash<const void*>()(m_block); }

private:
    template <class U>
    friend class Ref;

    void Take()
    {
        if (m_block)
        {
            m_block->count.fetch_add(1, std::memory_order_relaxed);
        }
    }
    void Drop()
    {
        if (m_block && m_block->count.fetch_sub(1, std::memory_order_acq_rel) == 1)
        {
            delete m_block;
        }
    }

    detail::RefBlock* m_block = nullptr;
};

} // namespace engine

template <class T>
struct std::hash<engine::Ref<T>>
{
    size_t operator()(const engine::Ref<T>& ref) const { return ref.Hash(); }
};
