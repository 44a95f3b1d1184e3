/*
 * Keeps a counter node for each row of the red point table and, by type, a chain of nodes that
 * light up together. A record raises or lowers its ids in every node of its type's chain, and each
 * node's listeners are called right after its change. Chains only borrow their nodes, so m_nodes
 * must keep them alive. Listeners are tied to an owner and are dropped once it is gone.
 */
#include "navigation/RedPointManager.h"

#include "core/SafeRun.h"
#include "engine/base/Log.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

using CONFIG_RedPoint::RedPointMap;

bool RedPointNode::IsShow(const std::string& id) const
{
    if (id.empty())
    {
        return false;
    }
    // With a at 1 and b at 0, asking for b gives false, because b is known and unlit; asking for
    // an unknown c gives true, because a is lit.
    return ContainsKey(id) ? IsShowWithId(id)
                           : std::ranges::any_of(m_datas, [](const auto& data) { return data.second > 0; });
}

bool RedPointNode::IsShowWithId(const std::string& id) const
{
    const auto data = m_datas.find(id);
    return data != m_datas.end() && data->second > 0;
}

// Includes ids whose count has dropped to 0, as these stay known until Clean.
std::vector<std::string> RedPointNode::GetNodeIdList() const
{
    std::vector<std::string> ids;
    for (const auto& [id, count] : m_datas)
    {
        ids.push_back(id);
    }
    return ids;
}

void RedPointNode::IncreaseShowOrder(const std::string& id)
{
    if (!id.empty())
    {
        // A new id starts at 0, so its first increase gives 1.
        ++m_datas[id];
    }
}

void RedPointNode::DecreaseShowOrder(const std::string& id)
{
    if (!id.empty())
    {
        // The count stops at 0, so a surplus deletion can't swallow a later addition. An id that
        // was unknown is entered here with 0 and is known from then on.
        int32_t& count = m_datas[id];
        count = std::max(count - 1, 0);
    }
}

void RedPointNode::CleanNodeData()
{
    for (auto data = m_datas.begin(); data != m_datas.end(); ++data)
    {
        data.value() = 0;
    }
}

RedPointManager::RedPointManager()
{
    // The nodes must exist first, since the chains look them up by number.
    GeneralRedPointNodes();
    GeneralRelativeChains();
}

void RedPointManager::GeneralRedPointNodes()
{
    for (const auto& row : RedPointMap::Values())
    {
        // If a number occurs twice, emplace keeps the first row's node.
        m_nodes.emplace(row->RedPointId, std::make_unique<RedPointNode>(row->RedPointTypeField));
    }
}

void RedPointManager::GeneralRelativeChains()
{
    for (const auto& row : RedPointMap::Values())
    {
        // A type whose chain comes out empty gets no entry, and its records then change nothing.
        if (Chain chain = CreateRedPointNodeLinked(row->relativeChain); !chain.empty())
        {
            m_chains.emplace(row->RedPointTypeField, std::move(chain));
        }
    }
}

/// A fault ends the chain; what stands before it counts.
RedPointManager::Chain RedPointManager::CreateRedPointNodeLinked(const std::string& chain)
{
    Chain nodes;
    if (chain.empty())
    {
        return nodes;
    }
    // For "3-7-12" with 7 missing from the table, the chain holds only the node of 3; 12 is no
    // longer looked at.
    for (const std::string& part : StringUtils::Split(chain, '-'))
    {
        const std::optional<int32_t> id = TryParseInt(part);
        if (!id)
        {
            engine::Log::Error("[RedPointManager] 红点父子关系解析错误，错误ID = {}", part);
            break;
        }
        const auto node = m_nodes.find(*id);
        if (node == m_nodes.end())
        {
            engine::Log::Error("[RedPointManager] 不包含该红点Key，错误Key = {}", *id);
            break;
        }
        nodes.push_back(node->second.get());
    }
    return nodes;
}

void RedPointManager::AddRedPointEvent(RedPointType type, engine::Object* owner, Callback callback)
{
    if (!owner || !callback)
    {
        return;
    }
    // Clears out entries of vanished owners before the list is searched for this one.
    CheckInvalidEvent();
    auto& listeners = m_listeners[type];
    if (std::ranges::any_of(listeners, [&](const auto& listener) { return listener->owner == owner; }))
    {
        return;
    }
    listeners.push_back(std::make_shared<Listener>(Listener{owner, std::move(callback)}));
    // Tells all listeners of the type, not just the new one, so callbacks must bear being called
    // without a change.
    DirectExecuteEventWithType(type);
}

void RedPointManager::RemoveRedPointEvent(RedPointType type, const engine::Object* owner)
{
    if (const auto listeners = m_listeners.find(type); listeners != m_listeners.end())
    {
        std::erase_if(listeners->second, [&](const auto& listener) { return listener->owner == owner; });
    }
}

void RedPointManager::ExecuteAllEvent(const RedPointRecords& records)
{
    CheckInvalidEvent();
    for (const auto& [id, node] : m_nodes)
    {
        // The counts fall to 0 but the ids stay listed during this call, so a listener can still
        // go through them and put each one out. They are forgotten only after all nodes have been
        // told.
        node->CleanNodeData();
        Tell(*node);
    }
    CleanAllRedPointLinked();
    ExecutePortionEvent(records, RedPointDataSyncType::ADD);
}

void RedPointManager::ExecutePortionEvent(const RedPointRecords& records, RedPointDataSyncType kind)
{
    CheckInvalidEvent();
    for (const auto& [type, ids] : records)
    {
        ExecuteEventWithType(type, ids, kind);
    }
}

void RedPointManager::ExecuteEventWithType(RedPointType type, const std::vector<std::string>& ids,
                                           RedPointDataSyncType kind)
{
    const auto chain = m_chains.find(type);
    if (kind == RedPointDataSyncType::NONE || chain == m_chains.end())
    {
        return;
    }
    const auto change =
        kind == RedPointDataSyncType::ADD ? &RedPointNode::IncreaseShowOrder : &RedPointNode::DecreaseShowOrder;
    // Nodes can belong to several chains. If one type's chain is 3-7 and another's is 5-7, an id a
    // from the first and b from the second both count in 7; when a goes out, 3 turns dark and 7
    // stays lit through b.
    for (RedPointNode* const node : chain->second)
    {
        // Stands in for callers that pass no ids; the change then applies to the type as a whole.
        if (ids.empty())
        {
            (node->*change)(RedPointNode::Default);
        }
        for (const std::string& id : ids)
        {
            (node->*change)(id);
        }
        Tell(*node);
    }
}

void RedPointManager::DirectExecuteEventWithType(RedPointType type)
{
    if (const RedPointNode* const node = GetRedPointNodeWithType(type))
    {
        Tell(*node);
    }
}

const RedPointNode* RedPointManager::GetRedPointNodeWithType(RedPointType type) const
{
    // The map is keyed by the server's number, so a type has to be searched for node by node.
    const auto found =
        std::ranges::find_if(m_nodes, [&](const auto& node) { return node.second->GetNodeType() == type; });
    return found == m_nodes.end() ? nullptr : found->second.get();
}

void RedPointManager::Tell(const RedPointNode& node)
{
    const auto listeners = m_listeners.find(node.GetNodeType());
    if (listeners == m_listeners.end())
    {
        return;
    }
    // One may end others, or itself, or log the player out.
    for (const auto snapshot = listeners->second; const auto& listener : snapshot)
    {
        // An earlier callback in this round may have destroyed this owner, so it is tested right
        // before the call.
        if (listener->owner)
        {
            SafeRun("showing a red point", [&] { listener->callback(node); });
        }
    }
}

void RedPointManager::CheckInvalidEvent()
{
    for (auto& [type, listeners] : m_listeners)
    {
        // Only the listeners go; the type keeps its entry, possibly with an empty list.
        std::erase_if(listeners, [](const auto& listener) { return !listener->owner; });
    }
}

void RedPointManager::CleanAllRedPointLinked()
{
    for (const auto& [type, chain] : m_chains)
    {
        for (RedPointNode* const node : chain)
        {
            // A node shared by several chains is cleared more than once, which makes no
            // difference.
            node->Clean();
        }
    }
}
