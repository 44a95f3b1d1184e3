#pragma once

#include "core/PSingleton.h"
#include "engine/base/Object.h"
#include "tables/RedPoint/RedPointMap.h"

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <tsl/ordered_map.h>
#include <vector>

using RedPointType = CONFIG_RedPoint::RedPointMap::RedPointType;

/// Whether red points light up or go out.
enum class RedPointDataSyncType : int32_t
{
    NONE,
    ADD,
    DEL,
};
ENUM_NAMES(RedPointDataSyncType, NONE, ADD, DEL)

/// By type, the ids of what waits there: single rewards or entries. No ids at all mean the type as a whole.
using RedPointRecords = tsl::ordered_map<RedPointType, std::vector<std::string>>;

/// The place of one red point: a button, a tab, an entry of a list. Counts what lights it, by id.
class RedPointNode
{
public:
    /// What stands for the type as a whole.
    static constexpr const char* Default = "default";

    explicit RedPointNode(RedPointType type) : m_type(type) {}

    RedPointType GetNodeType() const { return m_type; }
    /// Whether something lights it under this id. An id that it doesn't know stands for all.
    bool IsShow(const std::string& id = Default) const;
    /// The same for exactly this id.
    bool IsShowWithId(const std::string& id) const;
    /// Whether it knows the id, lit or not.
    bool ContainsKey(const std::string& id) const { return m_datas.contains(id); }
    std::vector<std::string> GetNodeIdList() const;

    void IncreaseShowOrder(const std::string& id);
    void DecreaseShowOrder(const std::string& id);
    /// Forgets all ids.
    void Clean() { m_datas.clear(); }
    /// Puts them all out, and still knows them.
    void CleanNodeData();

private:
    RedPointType m_type;
    tsl::ordered_map<std::string, int32_t> m_datas;
};

/// The red points of all screens. One that lights up deep in a feature also lights the buttons on the way there.
/// Whoever shows one registers for its type and is called whenever it may have changed:
///
///     RedPointManager::Instance().AddRedPointEvent(RedPointType::HOME_WINDOW_TASK, &button,
///                                                  [badge](const RedPointNode& node) {
///                                                  badge->SetActive(node.IsShow()); });
class RedPointManager : public PSingleton<RedPointManager>
{
public:
    using Callback = std::function<void(const RedPointNode& node)>;

    RedPointManager();

    /// Calls back, at once too, until the owner is gone or the player logs out. An owner's second call for the same
    /// type is passed over.
    void AddRedPointEvent(RedPointType type, engine::Object* owner, Callback callback);
    void RemoveRedPointEvent(RedPointType type, const engine::Object* owner);
    void RemoveRedPointEvent(RedPointType type) { m_listeners.erase(type); }

    /// Puts all red points out, then lights those of the records.
    void ExecuteAllEvent(const RedPointRecords& records);
    /// Lights the records' red points or puts them out.
    void ExecutePortionEvent(const RedPointRecords& records, RedPointDataSyncType kind);
    void ExecuteEventWithType(RedPointType type, const std::vector<std::string>& ids, RedPointDataSyncType kind);
    /// Has everybody who shows this type look at it again.
    void DirectExecuteEventWithType(RedPointType type);

    /// None for a type that the table lacks.
    const RedPointNode* GetRedPointNodeWithType(RedPointType type) const;

private:
    struct Listener
    {
        engine::Ref<engine::Object> owner;
        Callback callback;
    };
    using Chain = std::vector<RedPointNode*>;

    void GeneralRedPointNodes();
    void GeneralRelativeChains();
    Chain CreateRedPointNodeLinked(const std::string& chain);
    void Tell(const RedPointNode& node);
    void CheckInvalidEvent();
    void CleanAllRedPointLinked();

    tsl::ordered_map<int32_t, std::unique_ptr<RedPointNode>> m_nodes; // by the server's number
    std::map<RedPointType, Chain> m_chains;                           // what a record of the type lights
    std::map<RedPointType, std::vector<std::shared_ptr<Listener>>> m_listeners;
};
