/*
 * Manages the buffs of the one unit it is built for. Adding, resetting, disabling and updating
 * change nothing, and a lookup finds no buff even right after AddBuffer.
 */
#include "battle/rules/BuffMgr.h"

BuffMgr::BuffMgr(Character& owner) : m_owner(owner) {}

BuffMgr::~BuffMgr() = default;

void BuffMgr::AddBuffer(Character*, int32_t, int32_t) {}

void BuffMgr::RemoveBuffer(const Buffer&, const CONFIG_battle::BufferCfg&) {}

void BuffMgr::ResetBuffer(const Buffer&) {}

void BuffMgr::DisableBuffer(const Buffer&) {}

BufferOutput BuffMgr::GetBufferWithId(const std::string&) const
{
    return {};
}

int32_t BuffMgr::GetBufferOverlappingCount(BufferOutput&, const CONFIG_battle::BufferCfg&) const
{
    // Zero stacks; the output argument is left as the caller passed it.
    return {};
}

void BuffMgr::OnUpdate() {}

void BuffMgr::DisableAllBuffers() {}

void BuffMgr::DisableDispelBuffers() {}

void BuffMgr::DisableGroupBuffers(int32_t) {}

void BuffMgr::DisableTransformBuffer() {}

bool BuffMgr::HandlerBuffStatus(const CONFIG_battle::BufferCfg&) const
{
    // False for any row, as is the overlap check below.
    return {};
}

bool BuffMgr::HandlerBuffOverlapping(const CONFIG_battle::BufferCfg&)
{
    return {};
}

std::shared_ptr<BaseBuff> BuffMgr::Find(const Buffer&) const
{
    // A null shared pointer, so callers must test it before use.
    return {};
}
