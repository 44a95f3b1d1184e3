/*
 * Holds the buffs of one unit from adding to destruction. AddBuffer looks up the configuration,
 * lets immunity and the overlapping rule decide, and only then creates a buff. Taking back or
 * disabling goes to the buff itself and leaves the list alone; OnUpdate is where invalid buffs are
 * destroyed and erased. A Buffer names one entry by its configured id and a running number, so
 * that several of the same id can be told apart.
 */
#include "battle/rules/BuffMgr.h"

#include "battle/rules/BaseBuff.h"
#include "battle/rules/BuffFactory.h"
#include "battle/rules/BuffTables.h"
#include "battle/rules/RoleStatusControl.h"
#include "battle/units/Character.h"
#include "engine/base/Log.h"
#include "util/Numbers.h"

#include <algorithm>
#include <ranges>

/// Whether the table gives the buff a rule for a second one of it; the log says when not.
static bool HasOverlappingRule(const CONFIG_battle::BufferCfg& cfg)
{
    const bool hasRule = cfg.OverlappingType < static_cast<int32_t>(eBuffOverlappingType::MAX);
    if (!hasRule)
    {
        engine::Log::Error("[不存在该BUFF叠加类型！叠加类型 = {}, BuffID = {}]", cfg.OverlappingType, cfg.Id);
    }
    return hasRule;
}

BuffMgr::BuffMgr(Character& owner) : m_owner(owner) {}

BuffMgr::~BuffMgr()
{
    // Buffs that are still in the list, also those already disabled, get their OnDestroy here,
    // since no OnUpdate will follow.
    for (const Entry& entry : m_buffs)
    {
        entry.buff->OnDestroy();
    }
}

void BuffMgr::AddBuffer(Character* grantor, int32_t bufferId, int32_t level)
{
    const auto effect = BuffCfgMgr::GetBuffEffectById(bufferId);
    if (!effect)
    {
        engine::Log::Error("[添加BUFF失败，BufferEffect配置不存在，请检查配置！BufferId = {}]", bufferId);
        return;
    }
    const auto cfg = BuffCfgMgr::GetBuffCfgById(bufferId, level);
    if (!cfg)
    {
        engine::Log::Error("[添加BUFF失败，BufferCfg配置不存在，请检查配置！BufferId = {}_{}]", bufferId, level);
        return;
    }
    const auto type = static_cast<eBuffType>(cfg->Type);
    // Done ahead of the checks, so the old transformation goes even if the new one is then turned
    // down.
    if (type == eBuffType::TRANSFORM)
    {
        DisableTransformBuffer();
    }
    // True means that nothing is left to create. Immunity is asked first, so a unit that is immune
    // gets no further stack either, and its present buffs aren't replaced.
    if (HandlerBuffStatus(*cfg) || HandlerBuffOverlapping(*cfg))
    {
        return;
    }
    const std::shared_ptr<BaseBuff> buff = BuffFactory::BufferFactory(type);
    // Init runs before the buff enters the list, so Find can't reach it yet.
    buff->Init(grantor, m_owner, cfg, effect, level, type);
    m_buffs.push_back({{cfg->Id, m_uuid++}, buff});
}

void BuffMgr::RemoveBuffer(const Buffer& buffer, const CONFIG_battle::BufferCfg& cfg)
{
    const auto buff = Find(buffer);
    if (!buff || !HasOverlappingRule(cfg))
    {
        return;
    }
    const bool isAdding = cfg.OverlappingType == static_cast<int32_t>(eBuffOverlappingType::ADDING);
    // An adding buff with three stacks goes down to two and stays; with one stack left it ends
    // like the other kinds.
    if (isAdding && buff->GetAddingOverlappingCount() > 1)
    {
        buff->RemoveOverlapping();
    }
    else
    {
        buff->DisableBuffer();
    }
}

void BuffMgr::ResetBuffer(const Buffer& buffer)
{
    if (const auto buff = Find(buffer))
    {
        buff->ResetTime();
    }
}

void BuffMgr::DisableBuffer(const Buffer& buffer)
{
    if (const auto buff = Find(buffer))
    {
        buff->DisableBuffer();
    }
}

BufferOutput BuffMgr::GetBufferWithId(const std::string& buffId) const
{
    BufferOutput output;
    for (const Entry& entry : m_buffs)
    {
        if (entry.buffer.buffId == buffId)
        {
            output.buffers.push_back(entry.buffer);
        }
    }
    return output;
}

int32_t BuffMgr::GetBufferOverlappingCount(BufferOutput& output, const CONFIG_battle::BufferCfg& cfg) const
{
    output = GetBufferWithId(cfg.Id);
    const bool isAdding = cfg.OverlappingType == static_cast<int32_t>(eBuffOverlappingType::ADDING);
    // Adding buffs keep their stacks inside one entry, the others have an entry for each: one
    // adding entry with four stacks counts 4, three independent entries count 3. Find can't fail
    // here, as the name has just come from the same list.
    return isAdding && !output.buffers.empty() ? Find(output.buffers.front())->GetAddingOverlappingCount()
                                               : static_cast<int32_t>(output.buffers.size());
}

void BuffMgr::OnUpdate()
{
    std::vector<std::shared_ptr<BaseBuff>> ended;
    // Goes by index and holds its own pointer, because an update may add buffs and move the list's
    // storage.
    for (size_t i = 0; i < m_buffs.size(); ++i)
    {
        const auto buff = m_buffs[i].buff;
        if (buff->IsInvalid())
        {
            ended.push_back(buff);
        }
        else
        {
            buff->OnUpdate();
        }
    }
    for (const auto& buff : ended)
    {
        // Destroyed after the loop, so that erasing doesn't shift entries still to be visited. The
        // search is by pointer, since positions may have changed by then.
        buff->OnDestroy();
        std::erase_if(m_buffs, [&](const Entry& entry) { return entry.buff == buff; });
    }
}

void BuffMgr::DisableAllBuffers()
{
    DisableWhere([](const CONFIG_battle::BufferCfg&) { return true; });
}

void BuffMgr::DisableDispelBuffers()
{
    DisableWhere([](const CONFIG_battle::BufferCfg& cfg) { return cfg.IsCancel != 0; });
}

void BuffMgr::DisableGroupBuffers(int32_t group)
{
    // Groups are bits: a mask of 6 meets group 2 or 4, but not group 1.
    DisableWhere([group](const CONFIG_battle::BufferCfg& cfg) { return (group & cfg.Group) > 0; });
}

void BuffMgr::DisableWhere(const std::function<bool(const CONFIG_battle::BufferCfg&)>& isMeant)
{
    // The loop runs over the list itself, so DisableBuffer must not add or erase entries.
    for (const Entry& entry : m_buffs)
    {
        if (isMeant(entry.buff->GetBufferCfg()))
        {
            entry.buff->DisableBuffer();
        }
    }
}

void BuffMgr::DisableTransformBuffer()
{
    const auto newestFirst = std::views::reverse(m_buffs);
    const auto entry = std::ranges::find_if(newestFirst, [](const Entry& each)
                                            { return each.buff->GetBuffType() == eBuffType::TRANSFORM; });
    if (entry != newestFirst.end())
    {
        // The copy keeps the buff alive should its entry go while it is being cleared.
        const auto buff = entry->buff;
        buff->ClearBuffer();
    }
}

bool BuffMgr::HandlerBuffStatus(const CONFIG_battle::BufferCfg& cfg) const
{
    // The status parameter is a bit mask as text; one that isn't a number counts as 0 and blocks
    // nothing.
    return std::ranges::any_of(m_owner.statusControl->GetStatusList(RoleStatusEnum::GROUP_IMMUNE),
                               [&](const RoleStatus& status)
                               { return (TryParseInt(status.param).value_or(0) & cfg.Group) > 0; });
}

bool BuffMgr::HandlerBuffOverlapping(const CONFIG_battle::BufferCfg& cfg)
{
    if (!HasOverlappingRule(cfg))
    {
        return true;
    }
    BufferOutput present;
    const int32_t count = GetBufferOverlappingCount(present, cfg);
    // The first of its id needs a new entry under any rule.
    if (count < 1)
    {
        return false;
    }
    switch (static_cast<eBuffOverlappingType>(cfg.OverlappingType))
    {
    case eBuffOverlappingType::NONE:
        return true;
    case eBuffOverlappingType::INDEPENDENT:
        // With a maximum of 3, a third is let in at a count of 2 and a fourth is refused.
        return count >= cfg.OverlappingMaxCount;
    case eBuffOverlappingType::ADDING:
        // The present buff takes the new one in and learns whether the maximum has been reached;
        // no second entry appears.
        Find(present.buffers.front())->AddingOverlapping(count >= cfg.OverlappingMaxCount);
        return true;
    case eBuffOverlappingType::REPLACE:
        // Ends the present ones and lets AddBuffer create the successor.
        std::ranges::for_each(present.buffers, [this](const Buffer& buffer) { DisableBuffer(buffer); });
        return false;
    default:
        return false;
    }
}

std::shared_ptr<BaseBuff> BuffMgr::Find(const Buffer& buffer) const
{
    // Compares id and running number; null once the buff has left the list.
    const auto entry = std::ranges::find(m_buffs, buffer, &Entry::buffer);
    return entry == m_buffs.end() ? nullptr : entry->buff;
}
