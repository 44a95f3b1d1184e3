#include "engine/base/Object.h"

namespace engine
{

namespace
{
std::atomic<uint64_t> g_lastId{0};
}

Object::Object() : m_id(++g_lastId) {}

Object::~Object()
{
    Expire();
    if (m_block && m_block->count.fetch_sub(1, std::memory_order_acq_rel) == 1)
    {
        delete m_block;
    }
}

void Object::Expire()
{
    m_expired = true;
    if (m_block)
    {
        m_block->object = nullptr;
    }
}

int32_t Object::HandleCount() const
{
    return m_block ? m_block->count.load(std::memory_order_relaxed) - 1 : 0;
}

detail::RefBlock* Object::Block() const
{
    if (!m_block)
    {
        // The object itself holds one count, so that the block stays equal for all its handles.
        // Whoever gets hold of an object that has ended inside its own creation gets a handle without one.
        m_block = new detail::RefBlock{m_expired ? nullptr : const_cast<Object*>(this), {1}};
    }
    return m_block;
}

} // namespace engine
