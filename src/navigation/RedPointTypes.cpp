/*
 * Registers with the script layer the red-point classes, methods and enums, each under the name
 * that scripts use. Many members are bound directly; elsewhere a lambda or helper first changes
 * the arguments or the result. Records that a script hands to the manager pass through RecordsOf
 * on the way in, and the rows of a table search pass through PairsThat on the way out. Nothing
 * here keeps state of its own.
 */
#include "navigation/RedPointTypes.h"

#include "engine/scene/SceneObject.h"
#include "navigation/RedPointDataSync.h"
#include "navigation/RedPointManager.h"
#include "script/ScriptClass.h"

using CONFIG_RedPoint::RedPointMap;

namespace
{

/// Tables of scripts, from types to lists of ids.
RedPointRecords RecordsOf(const std::map<RedPointType, std::vector<std::string>>& records)
{
    // Built from the map's iterator range, so the entries are copied and the script's map stays as
    // it was. An empty map gives empty records.
    return {records.begin(), records.end()};
}

/// The pairs of key and row that match, in the order of the table.
ScriptValue::List PairsThat(const std::function<bool(const std::string&, const RedPointMap&)>& match)
{
    ScriptValue::List pairs;
    for (const auto& [key, row] : RedPointMap::Get(match))
    {
        // Each match becomes a list of two, so rows under keys a and b come out as [[a, rowA], [b,
        // rowB]]. When nothing matches, the script gets an empty list.
        pairs.push_back(ScriptValue::List{key, row});
    }
    return pairs;
}

} // namespace

void DescribeRedPoints()
{
    ScriptClass<RedPointNode>("Quillmere.RedPointNode")
        .Method("GetNodeType", &RedPointNode::GetNodeType)
        .Method("IsShow", &RedPointNode::IsShow)
        .Method("IsShowWithId", &RedPointNode::IsShowWithId)
        .Method("ContainsKey", &RedPointNode::ContainsKey)
        .Method("GetNodeIdList", &RedPointNode::GetNodeIdList)
        .Method("IncreaseShowOrder", &RedPointNode::IncreaseShowOrder)
        .Method("DecreaseShowOrder", &RedPointNode::DecreaseShowOrder)
        .Method("Clean", &RedPointNode::Clean)
        .Method("CleanNodeData", &RedPointNode::CleanNodeData);
    ScriptClass<RedPointManager>("Quillmere.RedPointManager")
        .Instance("Instance", &RedPointManager::Instance)
        .Method("AddRedPointEvent",
                [](RedPointManager& tree, RedPointType type, engine::SceneObject* owner,
                   std::function<void(RedPointNode*)> callback)
                {
                    // The manager's callback takes a const reference, the script's a plain
                    // pointer, and the cast joins the two. The script gets the address of the very
                    // node passed in, not a copy, so what it changes there is changed in that
                    // node.
                    tree.AddRedPointEvent(type, owner,
                                          [callback = std::move(callback)](const RedPointNode& node)
                                          { callback(const_cast<RedPointNode*>(&node)); });
                })
        .Method("ExecuteAllEvent",
                [](RedPointManager& tree, const std::map<RedPointType, std::vector<std::string>>& records)
                { tree.ExecuteAllEvent(RecordsOf(records)); })
        .Method("ExecutePortionEvent",
                [](RedPointManager& tree, const std::map<RedPointType, std::vector<std::string>>& records,
                   RedPointDataSyncType kind) { tree.ExecutePortionEvent(RecordsOf(records), kind); })
        .Method("DirectExecuteEventWithType", &RedPointManager::DirectExecuteEventWithType);
    ScriptClass<RedPointDataSync>("Quillmere.RedPointDataSync")
        .Instance("Instance", &RedPointDataSync::Instance)
        .Field("Version", &RedPointDataSync::Version)
        .Static("initNetMessageMonitor", &RedPointDataSync::initNetMessageMonitor)
        .Method("ManualSyncTotalRecord", &RedPointDataSync::ManualSyncTotalRecord)
        .Method("ManualSyncWithType", &RedPointDataSync::ManualSyncWithType);
    // All of these are static: scripts call them on the class, without an instance. Get and Values
    // don't bind the C++ function itself, because their results are first turned into script
    // lists.
    ScriptClass<RedPointMap>("CONFIG_RedPoint.RedPointMap")
        .Static("GetByKey", &RedPointMap::GetByKey)
        .Static("Get", PairsThat)
        .Static("Keys", &RedPointMap::Keys)
        .Static("Values", [] { return RedPointMap::Values().ToList(); })
        .Static("LoadAsyn", &RedPointMap::LoadAsyn)
        .Static("GetRedPointTypeById", &RedPointMap::GetRedPointTypeById)
        .Static("GetRedPointTypeByIndex", &RedPointMap::GetRedPointTypeByIndex);
    // Methods bound above take these enums as arguments, such as the kind in ExecutePortionEvent,
    // and this gives scripts the names of their values.
    ScriptTypes::AddEnum("CONFIG_RedPoint.RedPointMap.RedPointType", EnumNamesOf<RedPointType>());
    ScriptTypes::AddEnum("Quillmere.RedPointDataSyncType", EnumNamesOf<RedPointDataSyncType>());
}
